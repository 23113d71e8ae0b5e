/*
 * Checks the balance text against a tab-separated schema and lists what doesn't fit. The
 * constructor turns the schema into definitions, parses the balance and remembers under which
 * source comment each setting stood. Check then walks the sections twice: first to collect their
 * names, then to test their settings, with FindFault calling itself for lists, ranges, pairs and
 * nested properties. Faults gather in one list on the instance, so a second call of Check would
 * add them again.
 */
using System.Text.RegularExpressions;

namespace Brambleholt.Tests.Data;

/// <summary>
/// Holds the joined balance data against <c>content/balance/schema.tsv</c>: settings that nobody knows, that are missing, that
/// can't be read, or that name something that isn't there. Each fault comes with the source and line where it can be mended.
/// </summary>
internal sealed partial class BalanceSchema
{
    /// <summary>
    /// Words of the schema that aren't found here are looked up by FindKind among the game's enums.
    /// </summary>
    private static readonly Dictionary<string, Type> Kinds = new()
    {
        ["bool"] = typeof(bool), ["int"] = typeof(int), ["long"] = typeof(long), ["float"] = typeof(float), ["double"] = typeof(double),
        ["decimal"] = typeof(decimal), ["date"] = typeof(DateTime), ["Currency"] = typeof(Currency), ["Currencies"] = typeof(Currencies),
        ["DayOfWeek"] = typeof(DayOfWeek),
    };

    /// <summary>
    /// Several names can share one Definition object, and Collect relies on that identity to find
    /// the names again.
    /// </summary>
    private readonly Dictionary<string, Definition> _definitions = [];
    /// <summary>
    /// Maps the full path of a setting to the latest "# " line above it in the balance text.
    /// </summary>
    private readonly Dictionary<string, string> _sources = [];
    /// <summary>
    /// Maps a lower-case definition name to the full keys of the sections that count as one, for
    /// settings that refer to another section.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _names = [];
    private readonly List<string> _faults = [];
    private readonly PropertyDictionary _root;
    private readonly LocalizationTable _texts = LocalizationTable.Load("English");

    public BalanceSchema(string schema, string balance)
    {
        Read(schema);
        _root = PropertiesFileParser.ParsePropertyFileFormat(balance);
        var source = "";
        // The parser's result isn't enough here, because the source comments are needed as well.
        // The path is what stands before the first " = ", so a value may contain that sign too.
        foreach (var line in balance.Split('\n'))
        {
            if (line.StartsWith("# ")) source = line[2..];
            else if (line.Contains(" = ")) _sources[line[..line.IndexOf(" = ", StringComparison.Ordinal)]] = source;
        }
    }

    public IReadOnlyList<string> Check()
    {
        // Names are collected from the whole tree first, as a setting may refer to a section that
        // comes later.
        foreach (var section in _root.Children) Collect(section);
        foreach (var section in _root.Children) Check(section);
        return _faults;
    }

    private void Read(string schema)
    {
        Definition? current = null;
        foreach (var line in schema.Split('\n'))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            var cells = line.Split('\t');
            // A line without a leading space opens a definition, "name, name : base"; indented
            // lines below it add settings as key, kind and "!" for required, parted by tabs. A
            // base has to stand above what derives from it, or the lookup throws, and a name given
            // twice throws in Add. Lines must end in a bare line feed, since a carriage return
            // would stay in the last cell and spoil the "!".
            if (line[0] != ' ')
            {
                var names = cells[0].Split(" : ");
                current = new Definition(names.Length > 1 ? _definitions[names[1]] : null);
                foreach (var name in names[0].Split(", ")) _definitions.Add(name, current);
                continue;
            }

            foreach (var key in Expand(cells[0].Trim())) current!.Settings.Add(key, new Setting(cells[1], cells[2] == "!"));
        }
    }

    /// <summary>"{Kind}Price" is a setting for each word of the kind.</summary>
    private static IEnumerable<string> Expand(string key)
    {
        var kind = Braces().Match(key);
        if (!kind.Success) return [key];
        // The "$'" in the pattern stands for the text after the braces. "{DayOfWeek}Price" gives
        // "sundayPrice", "mondayPrice" and so on; text before the braces would be dropped, so they
        // belong at the start of the key.
        return Enum.GetNames(FindKind(kind.Groups[1].Value)!).Select(word => kind.Result($"{char.ToLowerInvariant(word[0])}{word[1..]}$'"));
    }

    /// <summary>
    /// The declared type goes first; a section without a known type is looked up by its own key.
    /// </summary>
    private Definition? Find(PropertyDictionary section) =>
        _definitions.GetValueOrDefault(section.Type ?? "") ?? _definitions.GetValueOrDefault(section.BaseKey);

    private void Collect(PropertyDictionary section)
    {
        // Climbs the chain of bases, so a section also counts as an instance of what its
        // definition derives from, and a setting that asks for the base accepts it.
        for (var definition = Find(section); definition is not null; definition = definition.Base)
            foreach (var (name, known) in _definitions)
                if (known == definition) (_names.TryGetValue(name.ToLowerInvariant(), out var names) ? names : _names[name.ToLowerInvariant()] = []).Add(section.FullBaseKey);
        foreach (var child in section.Children) Collect(child);
    }

    private void Check(PropertyDictionary section)
    {
        var path = section.FullBaseKey;
        if (Find(section) is { } definition) Check(path, section.Type ?? section.BaseKey, definition, section.Properties);
        else Report(path, $"nobody knows a section of type '{section.Type}'");
        // Children are checked even when their parent is unknown.
        foreach (var child in section.Children) Check(child);
    }

    /// <summary>
    /// Serves whole sections and the properties written inside one value alike; type only labels
    /// the nested definition.
    /// </summary>
    private void Check(string path, string type, Definition definition, IReadOnlyDictionary<string, string> values)
    {
        var settings = definition.All();
        foreach (var (key, text) in values)
        {
            if (settings.TryGetValue(key, out var setting))
            {
                if (FindFault(setting.Kind, text, $"{type}.{key}", $"{path}.{key}") is { } fault) Report($"{path}.{key}", $"'{text}' {fault}");
                continue;
            }

            // Compares the first five letters without regard to case: "cashCosts" looks for
            // "cashC" and so suggests "cashCost".
            var similar = settings.Keys.FirstOrDefault(known => known.StartsWith(key[..Math.Min(key.Length, 5)], StringComparison.OrdinalIgnoreCase));
            Report($"{path}.{key}", similar is null ? "nobody knows this setting" : $"nobody knows this setting; is '{similar}' meant?");
        }

        foreach (var (key, setting) in settings)
            if (setting.IsRequired && !values.ContainsKey(key)) Report(path, $"'{key}' is missing");
    }

    /// <summary>
    /// Returns null for a readable text, otherwise the end of a sentence about it. The order of the
    /// tests matters: "list of " and "range of " are peeled off before the comma is looked for,
    /// since the kind inside may itself be a pair.
    /// </summary>
    private string? FindFault(string kind, string text, string definition, string path)
    {
        if (kind.StartsWith("list of "))
        {
            var item = kind["list of ".Length..];
            if (text is not ['[', .., ']']) return "is no list";
            // Items that contain a comma themselves, Currency and pairs, are parted by '|' and
            // others by ','. Empty entries are dropped, so "[]" is a valid list.
            return text[1..^1].Split(item is "Currency" || item.Contains(',') ? '|' : ',', StringSplitOptions.RemoveEmptyEntries)
                .Select(one => FindFault(item, one.Trim(), definition, path)).FirstOrDefault(fault => fault is not null);
        }

        if (kind.StartsWith("range of "))
        {
            var ends = text.Split('~');
            if (ends.Length > 2) return "is no range";
            // The ends are compared only once both can be read. "7~3" runs backwards, while a
            // single "5" is both first and last end and passes.
            return ends.Select(end => FindFault(kind["range of ".Length..], end, definition, path)).FirstOrDefault(fault => fault is not null)
                ?? (PropertiesParser.Parse<double>(ends[0]) > PropertiesParser.Parse<double>(ends[^1]) ? "runs backwards" : null);
        }

        if (kind.Contains(','))
        {
            var pair = text.Split(',');
            return pair.Length != 2 ? "is no pair" : kind.Split(',').Zip(pair, (one, part) => FindFault(one, part, definition, path)).FirstOrDefault(fault => fault is not null);
        }

        switch (kind)
        {
            case "text": return null;
            case "text key": return _texts.Contains(text) || _texts.FindPlural(text, 1) is not null ? null : "has no text";
            case "properties":
                var values = PropertyString().Matches(text).ToDictionary(match => match.Groups[1].Value, match => match.Groups[2].Value);
                // Faults inside the parentheses are reported directly, under the longer path; the
                // return value speaks only of the parentheses. The schema must hold a definition
                // named "type.key" for this, or the lookup throws.
                Check(path, definition, _definitions[definition], values);
                return text is ['(', .., ')'] ? null : "doesn't stand in parentheses";
        }

        var type = FindKind(kind);
        // A lower-case word that is no type names a definition, and the text must then be the full
        // key of a section collected under it.
        if (type is null && char.IsLower(kind[0])) return _names.GetValueOrDefault(kind.ToLowerInvariant())?.Contains(text) == true ? null : $"names no {kind}";
        try
        {
            // An upper-case kind without a type lets any text pass.
            if (type is not null) PropertiesParser.Parse(type, text);
            return null;
        }
        catch (Exception)
        {
            return $"is no {kind}";
        }
    }

    /// <summary>Null for the words of features that the game doesn't have yet.</summary>
    private static Type? FindKind(string name) =>
        Kinds.GetValueOrDefault(name) ?? typeof(Properties).Assembly.GetTypes().FirstOrDefault(type => type.IsEnum && type.Name == name);

    private void Report(string path, string fault)
    {
        // A missing setting is reported with its section's path, which has no line of its own, so
        // the first setting below it lends its source. The dot keeps "level1" from matching
        // "level10".
        var source = _sources.FirstOrDefault(known => known.Key == path || known.Key.StartsWith($"{path}.", StringComparison.Ordinal)).Value;
        _faults.Add($"{source}: {path}: {fault}");
    }

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Braces();

    /// <summary>
    /// Splits "(a=1&amp;b=2)" into a = 1 and b = 2; a value ends at the next '&amp;' or ')'.
    /// </summary>
    [GeneratedRegex(@"[(&](\w+)=([^&)]*)")]
    private static partial Regex PropertyString();

    private readonly record struct Setting(string Kind, bool IsRequired);

    private sealed class Definition(Definition? parent)
    {
        public Definition? Base => parent;

        public Dictionary<string, Setting> Settings { get; } = [];

        public Dictionary<string, Setting> All()
        {
            // The root of the chain supplies a new dictionary, so overlaying settings here doesn't
            // change any definition. A setting of the same key replaces the inherited one.
            var all = Base?.All() ?? [];
            foreach (var (key, setting) in Settings) all[key] = setting;
            return all;
        }
    }
}
