namespace Balance.Records;

/// <summary>What players build, priced by the level at which it unlocks.</summary>
internal static class Buildings
{
    private const int ShopUpgrades = 20;

    /// <summary>Great shops are never finished in a month: there must be something left for whoever has built everything.</summary>
    private const int GreatShopUpgrades = 40;

    private const int FirstGreatShop = 12;

    /// <summary>Of so many improvements one brings a key: who opens a chest every few minutes no longer looks what is in it.</summary>
    private const int StepsForKey = 4;

    /// <summary>Haste brings a golden key only if it costs about as much as one.</summary>
    private const int GoldForKey = 5;

    /// <summary>Animals that a small home has room for, and the greatest.</summary>
    private const int Family = 4;
    private const int Herd = 12;

    /// <summary>After so many hours flowers thank for water with what their level says; whoever can wait longer is thanked more.</summary>
    private const double UsualThirst = 4.0;

    /// <summary>Shops: they fill their till, and upgrades fill it faster.</summary>
    public static void WriteFacility(Output output, Row row)
    {
        var (section, price) = Begin(output, row, "commercial");
        section.Set("buildingCategory", row.Text("category", "None"));
        section.Set("powerNeeded", 1);
        var rhythm = Economy.GetRhythm(row.Text("rhythm"));
        WriteLevels(section, row, price, "facilityLevel", row.Level < FirstGreatShop ? ShopUpgrades : GreatShopUpgrades, (step, upgrade) =>
            SetProfit(step, rhythm, "Cash", Economy.Till(row.Level, row.Rarity, rhythm, upgrade)));
    }

    public static void WriteDecoration(Output output, Row row) => SetKind(Begin(output, row, "decoration").Section, row);

    /// <summary>What players save for. Its appeal follows its price, as they would have spent the coins on animals otherwise.</summary>
    public static void WriteSight(Output output, Row row)
    {
        var price = Economy.SightPrice(row.Level);
        SetKind(Begin(output, row, "decoration", price, appeal: price / Economy.CoinsPerAppeal).Section, row);
    }

    /// <summary>Flowers, which want water now and then and thank for it.</summary>
    public static void WriteFlowerBed(Output output, Row row)
    {
        var (section, _) = Begin(output, row, "specialDecoration");
        section.Set("decorationType", "Flower");
        section.Set("buildingCategory", "Flowers");
        section.Set("deteriorationIntervalSeconds", row.Int("hours") * 3600);
        section.SetCurrency("restoreReward", "XP", Economy.Experience(0.12 * Math.Sqrt(row.Int("hours") / UsualThirst), row.Level, row.Rarity));
    }

    public static void WriteHabitat(Output output, Row row)
    {
        var room = row.Int("animals");
        var section = room > Family ? BeginGreatHabitat(output, row, room) : Begin(output, row, "habitat").Section;
        section.Set("biomeType", row.Text("biome"));
        section.Set("maxAnimals", room);
        section.Set("zookeepersNeeded", 1);
    }

    /// <summary>
    /// Where a whole herd lives together. The greatest cost as much as a sight, and are as well loved for it, whoever lives there.
    /// </summary>
    private static Section BeginGreatHabitat(Output output, Row row, int room)
    {
        var price = Economy.Round(Economy.SightPrice(row.Level) * Math.Pow((room - Family) / (double)(Herd - Family), 2.0));
        return Begin(output, row, "habitat", price, appeal: price / Economy.CoinsPerAppeal).Section;
    }

    /// <summary>On a bench a tired guest can rest.</summary>
    private static void SetKind(Section section, Row row)
    {
        section.Set("decorationType", row.Text("kind"));
        if (row.Text("kind") == "Bench") section.Set("buildingCategory", "RestingSpot");
    }

    /// <summary>What every building has; answers also the price of the first.</summary>
    /// <param name="ownPrice">In place of what its level and rarity say.</param>
    /// <param name="appeal">What it brings if it only adorns the park.</param>
    public static (Section Section, long Price) Begin(Output output, Row row, string type, long? ownPrice = null, long? appeal = null)
    {
        var section = output.Begin(row, type);
        var (level, rarity, effort, supply) = (row.Level, row.Rarity, Economy.GetEffort(type), Economy.GetSupply(type));
        var price = ownPrice ?? Economy.Round(Economy.Price(effort.Minutes, level, rarity) * Economy.Dearness(level));
        Land.SetGridTile(section, row);
        section.Set("movable", true);
        // Nobody needs a path to a tree.
        if (type is "decoration" or "specialDecoration") section.Set("checkForRoad", false);
        section.Set("constructionDurationSeconds", Economy.WorkSeconds(effort.Seconds, level));
        section.Set("demolishDurationSeconds", Math.Min(60, Economy.WorkSeconds(effort.Seconds / 10.0, level)));
        section.Set("stringReference", $"building_{row.Key}");
        section.Set("buildingRarity", rarity);
        section.Set("availability", row.Text("availability", "Shop"));
        section.SetList("constructionCost", Enumerable.Range(0, supply.Prices).Select(copy => $"Cash,{Economy.Round(price * Math.Pow(supply.Growth, copy))}"), '|');
        // Each place of a home is worth a diamond, or small ones would be cheaper than any for coins.
        section.Set("goldCostAtMax", supply.IsLimited ? Math.Max(Economy.ExtraGold(level), type is "habitat" ? row.Int("animals") : 0) : 0);
        if (supply.IsFinal) section.Set("isLimitedBuilding", true);
        section.Set("constructionInstantGold", Economy.GoldInPlaceOf(price));
        // What only adorns a park makes it better loved. It brings no experience, or levels could be bought with shrubs.
        if (effort.Experience > 0.0 && appeal is null)
            section.SetCurrency("constructionReward", "XP", Economy.Experience(effort.Experience, level, rarity));
        else section.SetCurrency("constructionReward", "Appeal", appeal ?? Charm(price, row.Size.U * row.Size.V));
        section.SetCurrency("sellValue", "Cash", Economy.Round(price / 4.0));
        section.Set("moreForEachIsland", supply.ForEachIsland);
        section.SetList("unlocks", supply.LaterLevels.Select(later => $"{level + later}"));
        return (section, price);
    }

    /// <summary>
    /// What everybody can afford pleases a little, whatever it cost. Dearer things bring more, but for the same coins never as much as
    /// a sight: saving is worth while.
    /// </summary>
    private static long Charm(long price, int tiles) => (tiles > 1 ? 2 : 1) + Economy.Round(Math.Floor(Math.Pow((double)price / Economy.CoinsPerAppeal, 0.9)));

    /// <summary>The levels of a building that can be improved. Each says what it takes to leave it.</summary>
    public static void WriteLevels(Section section, Row row, long price, string type, int upgrades, Action<Section, int> write)
    {
        // Once it stands, it grows as easily as any other.
        var plainPrice = (long)(price / Economy.Dearness(row.Level));
        for (var upgrade = 0; upgrade <= upgrades; upgrade++)
        {
            var step = section.Begin($"level{upgrade:00}", type);
            var (upgradePrice, seconds) = Economy.Upgrade(plainPrice, upgrade);
            step.Set("upgradeDurationSeconds", seconds);
            var gold = Economy.GoldInPlaceOf(upgradePrice);
            step.SetCurrency("instantUpgradeCost", "Gold", gold);
            SetKey(step, "instantUpgradeReward", "GoldKey", isEarned: upgrade % StepsForKey == StepsForKey - 1 && gold >= GoldForKey);
            step.SetCurrency("timedUpgradeCost", "Cash", upgradePrice);
            SetKey(step, "timedUpgradeReward", "SilverKey", isEarned: upgrade % StepsForKey == 0);
            step.SetCurrency("upgradeCompletionReward", "XP", Economy.Experience(Economy.UpgradeExperience, row.Level, row.Rarity));
            write(step, upgrade);
        }
    }

    private static void SetKey(Section step, string reward, string key, bool isEarned)
    {
        if (isEarned) step.SetCurrency(reward, key, 1);
        else step.Set(reward, "empty");
    }

    public static void SetProfit(Section section, Rhythm rhythm, string currency, long amount)
    {
        section.Set("profitMaxStacks", rhythm.Stacks);
        section.Set("profitIntervalSeconds", rhythm.Seconds);
        section.Set("profitPerStack", $"[{currency},{amount}]");
    }
}
