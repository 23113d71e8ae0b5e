/*
 * Reads a language's text file into a dictionary and answers lookups from it. Load fetches the
 * file by identifier and throws when there is none; Parse takes it line by line, cuts each at its
 * equals sign and sends the value through Unescape. Find and FindPlural return null for what is
 * missing, which lets Localization turn to the fallback table.
 */
namespace Brambleholt.Support;

/// <summary>
/// The texts of one language, a "key = value" line each; \n, \t and \\ stand for a line break, a tab and a backslash.
/// A line that can't be read is reported with its place and costs only itself.
/// </summary>
public sealed class LocalizationTable
{
    private readonly Dictionary<string, string> _translations;

    private LocalizationTable(Dictionary<string, string> translations) => _translations = translations;

    public IReadOnlyDictionary<string, string> Translations => _translations;

    public static LocalizationTable Load(string identifier)
    {
        var path = $"text/{identifier}.txt";
        return Parse(
            Resources.TryReadText(path)
            ?? throw new ArgumentNullException("translationsText", $"Failed to load TextAsset for culture identifier {identifier}"),
            path);
    }

    public static LocalizationTable Parse(string text, string path)
    {
        var translations = new Dictionary<string, string>(StringComparer.Ordinal);
        var number = 0;
        foreach (var line in text.ReplaceLineEndings("\n").AsSpan().EnumerateLines())
        {
            // Counted before empty lines are skipped, so that the number matches the file.
            number++;
            if (line.Length == 0) continue;
            // The first equals sign divides: a = b = c gives the key a and the value b = c.
            var equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Warning($"{Localization.LogTag} No equals character found in translation ({path} at line {number})");
                continue;
            }

            var key = line[..equals].Trim().ToString();
            // The first of two equal keys stays. Trimming comes before unescaping, so a \t or \n
            // written at the end of a value survives.
            if (!translations.TryAdd(key, Unescape(line[(equals + 1)..].Trim().ToString(), path, number)))
                Log.Warning($"{Localization.LogTag} Duplicate translation found for '{key}' ({path} at line {number})");
        }

        return new LocalizationTable(translations);
    }

    public bool Contains(string key) => _translations.ContainsKey(key);

    public string? Find(string key) => _translations.GetValueOrDefault(key);

    /// <summary>The text for just this number, else the one for many, else the one for any.</summary>
    public string? FindPlural(string key, long count) =>
        Find(FormattableString.Invariant($"{key}${count}")) ?? Find($"{key}$n") ?? Find(key);

    private static string Unescape(string value, string path, int number)
    {
        var at = value.IndexOf('\\');
        if (at < 0) return value;
        // The result can't outgrow the value, so the value's length is capacity enough.
        var text = new System.Text.StringBuilder(value, 0, at, value.Length);
        for (; at < value.Length; at++)
        {
            // A backslash at the very end has nothing to escape and stays.
            if (value[at] != '\\' || at + 1 == value.Length)
            {
                text.Append(value[at]);
                continue;
            }

            var meant = value[at + 1] switch { '\\' => '\\', 'n' => '\n', 't' => '\t', _ => '\0' };
            // An unknown escape stays as written: the backslash goes in here, the letter on the
            // next turn.
            if (meant == '\0')
            {
                Log.Warning($"{Localization.LogTag} Found unknown escape sequence \\{value[at + 1]} ({path} at line {number})");
                text.Append('\\');
                continue;
            }

            text.Append(meant);
            // Skips the character just used; otherwise two backslashes and an n would yield a line
            // break.
            at++;
        }

        return text.ToString();
    }
}
