using System.Globalization;

namespace Balance;

/// <summary>Something that is wrong with the sources, and where.</summary>
internal sealed class SourceException(string file, int line, string message) : Exception($"{file}({line}): error: {message}");

/// <summary>One line of a table: a thing by its key, its cells by their column, and whatever it sets differently.</summary>
internal sealed class Row(string file, int line, string key, Dictionary<string, string> cells, List<KeyValuePair<string, string>> overrides)
{
    public string File => file;

    public int Line => line;

    public string Key => key;

    /// <summary>Stands for a whole series; its own settings then name the thing, as in "level005.reward=[Gold,5]".</summary>
    public bool IsMany => cells.ContainsKey("count");

    /// <summary>Written at the end of the line as "key=value"; they take the place of what the formulas say.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Overrides => overrides;

    public IReadOnlyDictionary<string, string> Cells => cells;

    public int Level => Int("level");

    public string Rarity => Text("rarity", "Common");

    public (int U, int V) Size => Text("size", "1x1").Split('x') is [var u, var v] ? (int.Parse(u, CultureInfo.InvariantCulture), int.Parse(v, CultureInfo.InvariantCulture)) : throw Wrong("A size is written 2x3.");

    public string Text(string column, string? defaultValue = null) =>
        cells.TryGetValue(column, out var cell) && cell != "-" ? cell : defaultValue ?? throw Wrong($"'{key}' needs a value for '{column}'.");

    public int Int(string column, int? defaultValue = null)
    {
        var text = Text(column, defaultValue?.ToString(CultureInfo.InvariantCulture));
        return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : throw Wrong($"'{text}' is no number.");
    }

    public SourceException Wrong(string message) => new(file, line, message);
}
