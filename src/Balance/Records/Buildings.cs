namespace Balance.Records;

/// <summary>What players build, priced by the level at which it unlocks.</summary>
internal static class Buildings
{
    private const int UpgradeCount = 8;
    private static readonly int[] CopyLevels = [0, 4, 10, 18, 28];

    /// <summary>Shops: they fill their till, and upgrades fill it faster.</summary>
    public static void WriteFacility(Output output, Row row)
    {
        var (level, rarity) = (row.Level, row.Rarity);
        var section = output.Begin(row, "commercial");
        var price = WriteBuilding(section, row, minutes: 6.0, experience: 1.5, workSeconds: 300.0);
        section.Set("buildingCategory", row.Text("category", "None"));
        section.Set("powerNeeded", 1);
        for (var upgrade = 0; upgrade <= UpgradeCount; upgrade++)
        {
            var step = section.Begin($"level{upgrade:00}", "facilityLevel");
            var next = upgrade + 1;
            step.Set("upgradeDurationSeconds", Economy.Round(60.0 * Math.Pow(2.2, upgrade) * Math.Min(1.0, Economy.Pace(level))));
            step.SetCurrency("instantUpgradeCost", "Gold", 1 + next * next);
            step.SetCurrency("instantUpgradeReward", "GoldKey", 1);
            step.SetCurrency("timedUpgradeCost", "Cash", Economy.Round(0.4 * price * Math.Pow(1.6, next)));
            step.SetCurrency("timedUpgradeReward", "SilverKey", 1);
            step.SetCurrency("upgradeCompletionReward", "XP", Economy.Experience(1.0, level, rarity));
            var (seconds, stacks, coins) = Economy.Till(level, rarity, row.Text("rhythm"), upgrade);
            step.Set("profitMaxStacks", stacks);
            step.Set("profitIntervalSeconds", seconds);
            step.Set("profitPerStack", $"[Cash,{coins}]");
        }
    }

    public static void WriteDecoration(Output output, Row row)
    {
        var section = output.Begin(row, "decoration");
        WriteBuilding(section, row, minutes: 2.5, experience: 0.5, workSeconds: 30.0);
        section.Set("decorationType", row.Text("kind"));
    }

    /// <summary>What every building has; answers the price of the first.</summary>
    private static long WriteBuilding(Section section, Row row, double minutes, double experience, double workSeconds)
    {
        var (level, rarity) = (row.Level, row.Rarity);
        var price = Economy.Price(minutes, level, rarity);
        Land.SetGridTile(section, row);
        section.Set("movable", true);
        section.Set("constructionDurationSeconds", Economy.WorkSeconds(workSeconds, level, rarity));
        section.Set("demolishDurationSeconds", Math.Min(60, Economy.WorkSeconds(workSeconds / 10.0, level, rarity)));
        section.Set("stringReference", $"building_{row.Key}");
        section.Set("buildingRarity", rarity);
        section.Set("availability", row.Text("availability", "Shop"));
        section.SetList("constructionCost", CopyLevels.Select((_, copy) => $"Cash,{Economy.Round(price * Math.Pow(1.35, copy))}"), '|');
        section.Set("goldCostAtMax", 2 + level / 2);
        section.Set("constructionInstantGold", 1 + level / 4);
        section.SetCurrency("constructionReward", "XP", Economy.Experience(experience, level, rarity));
        section.SetCurrency("sellValue", "Cash", Economy.Round(price / 4.0));
        section.SetList("unlocks", CopyLevels.Select(later => $"{level + later}"));
        return price;
    }
}
