namespace Balance.Records;

/// <summary>Things without a formula: each column is a setting as it stands. "-" leaves it out.</summary>
internal static class Lists
{
    public static Action<Output, Row> Of(string type) => (output, row) =>
    {
        var section = output.Begin(row, type);
        foreach (var (column, cell) in row.Cells)
            if (cell != "-") section.Set(column, cell);
    };
}
