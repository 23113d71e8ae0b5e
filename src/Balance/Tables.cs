namespace Balance;

/// <summary>
/// Reads tables: "#" begins a comment, the first line names the columns, every other line is one thing. Cells stand between
/// blanks, "-" is the default, and "key=value" at the end sets anything else.
/// </summary>
internal static class Tables
{
    private static readonly char[] Blanks = [' ', '\t'];

    public static IEnumerable<Row> Read(string file)
    {
        string[]? columns = null;
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (line.TrimStart().StartsWith('#') || string.IsNullOrWhiteSpace(line)) continue;
            var words = line.Split(Blanks, StringSplitOptions.RemoveEmptyEntries);
            if (columns is null)
            {
                columns = words;
                continue;
            }

            var cells = words.TakeWhile(word => !word.Contains('=')).ToArray();
            if (cells.Length > columns.Length) throw new SourceException(file, number, $"There are {cells.Length} cells for {columns.Length} columns.");
            var byColumn = new Dictionary<string, string>();
            for (var i = 1; i < cells.Length; i++) byColumn[columns[i]] = cells[i];
            var overrides = words.Skip(cells.Length).Select(word => word.Split('=', 2) is [var key, var value]
                ? KeyValuePair.Create(key, value)
                : throw new SourceException(file, number, $"'{word}' stands after the settings.")).ToList();
            yield return new Row(file, number, cells[0], byColumn, overrides);
        }
    }
}
