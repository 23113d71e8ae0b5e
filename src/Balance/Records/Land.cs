namespace Balance.Records;

/// <summary>Islands, the land on them, and what grows on it before anybody builds.</summary>
internal static class Land
{
    public static void WriteIsland(Output output, Row row)
    {
        var section = output.Begin(row, "island");
        section.Set("islandId", row.Text("id"));
        section.Set("unlockCostCash", row.Int("cash"));
        section.Set("unlockCostGold", row.Int("gold"));
        section.Set("unlockTimeSeconds", row.Int("hours") * 3600);
        section.Set("shovelCost", row.Int("shovels"));
        section.Set("appealLevelRequired", row.Int("parkLevel"));
        section.Set("applicableScenery", $"[{row.Text("scenery")}]");
    }

    /// <summary>
    /// Land gets dearer with every piece, over all islands. The game never takes a price below 50,000 before its own factor, so
    /// prices are written fifty times too high and the factor brings them back.
    /// </summary>
    public static void WriteExpansions(Output output, Row row)
    {
        for (var n = 0; n < row.Int("count"); n++)
        {
            var section = output.Begin(row, "expansion", $"expansion{n:000}");
            var growth = Math.Pow(1.14, Math.Min(n, 30)) * Math.Pow(1.045, Math.Clamp(n - 30, 0, 50)) * Math.Pow(1.018, Math.Max(0, n - 80));
            var price = Economy.Round(1000.0 * growth);
            section.Set("cashCost", Math.Max(50_000, 50 * price));
            section.Set("leastGoldCost", Math.Max(10, Economy.GoldInPlaceOf(price)));
            section.Set("shovelCost", n < 3 ? 0 : Math.Min(1 + n / 14, Math.Min(3 + n * n / 8_000, 16)));
            section.Set("appealLevelRequired", 1 + Math.Min(n, 60) / 5 + Math.Max(0, n - 60) / 7);
            // Who buys it at the beginning of an evening still builds on it that evening.
            section.Set("unlockTimeSeconds", Economy.Round(Math.Min(Math.Min(600.0 + 20.0 * n, 3600.0), 60.0 * Math.Pow(1.25, n))));
        }
    }

    public static void WriteScenery(Output output, Row row)
    {
        var section = output.Begin(row, "scenery");
        SetGridTile(section, row);
    }

    public static void WriteRoadLayer(Output output, Row row)
    {
        var section = output.Begin(row, "roadLayer");
        section.Set("roadType", row.Text("roadType"));
        section.Set("unlockLevel", row.Level);
    }

    /// <summary>Things of which there is one kind: their type is their key.</summary>
    public static void WriteGridTile(Output output, Row row)
    {
        var section = output.Begin(row, row.Text("type", row.Key));
        SetGridTile(section, row);
    }

    public static void SetGridTile(Section section, Row row)
    {
        section.Set("blocksX", row.Size.U);
        section.Set("blocksY", row.Size.V);
        section.Set("surface", row.Text("surface", "AnyTypeOfBuildableLand"));
    }
}
