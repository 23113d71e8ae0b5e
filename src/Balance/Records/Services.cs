/*
 * Writes service buildings, the orders of an order centre and the boosts that can be bought.
 * WriteService finds the writer for the row's type in Writers, opens the section with
 * Buildings.Begin and passes section, row and price on. Writers of buildings with upgrades give
 * Buildings.WriteLevels a callback for what changes with each upgrade; the laboratory and the
 * breeding centre write slots instead. WriteOrder and WriteBoost stand apart, and each opens a
 * section directly from its own kind of row.
 */
namespace Balance.Records;

/// <summary>Buildings that keep the park running. Each type has something of its own, given in the columns "gives" and "amount".</summary>
internal static class Services
{
    /// <summary>
    /// Goes to Buildings.WriteLevels for power, keepers, trash cans and order centres; storages
    /// have their own number.
    /// </summary>
    private const int Upgrades = 5;

    /// <summary>Great herds eat much: whoever grows their food can go on improving that.</summary>
    private const int StorageUpgrades = 14;

    /// <summary>
    /// The key is also the section type given to Buildings.Begin. An empty writer means that the
    /// building needs nothing beyond what Begin does; without its entry the type would be refused.
    /// </summary>
    private static readonly Dictionary<string, Action<Section, Row, long>> Writers = new()
    {
        ["powerGenerator"] = static (section, row, price) => WriteReach(section, row, price, "powerGeneratorLevel"),
        ["zookeeperProvider"] = static (section, row, price) => WriteReach(section, row, price, "zookeeperProviderLevel"),
        ["trashCan"] = WriteTrashCan,
        ["foodStorage"] = WriteFoodStorage,
        ["waterStorage"] = static (section, row, price) => WriteStorage(section, row, price, "cistern"),
        ["orderCenter"] = WriteOrderCenter,
        ["breedingCenter"] = WriteBreedingCenter,
        ["boostLaboratory"] = WriteBoostLaboratory,
        ["rollerCoasterResearch"] = static (_, _, _) => { },
        ["orvaneHq"] = static (_, _, _) => { },
        ["movieTheater"] = static (_, _, _) => { },
    };

    public static void WriteService(Output output, Row row)
    {
        var type = row.Text("type");
        // Looked up before the section is opened, so a misspelt type stops with the row's file and
        // line and leaves no half-written building.
        if (!Writers.TryGetValue(type, out var write)) throw row.Wrong($"There is no service '{type}'.");
        var (section, price) = Buildings.Begin(output, row, type);
        write(section, row, price);
    }

    /// <summary>What an order centre can get, at which of its levels, and how long that takes.</summary>
    public static void WriteOrder(Output output, Row row)
    {
        var section = output.Begin(row, "orderCenterOrder");
        section.Set("playerUnlockLevel", row.Level);
        section.Set("buildingUnlockLevel", row.Int("buildingLevel"));
        // What the row "takes" is the price as it stands. Without it the order costs cash,
        // reckoned from a tenth of its minutes, and 10.0 keeps the fraction: 45 minutes give 4.5.
        // The rarity is Common whatever the row says.
        section.Set("fromCurrencies", row.Text("takes", "") is { Length: > 0 } price ? $"[{price}]" : $"[Cash,{Economy.Price(row.Int("minutes") / 10.0, row.Level, "Common")}]");
        section.Set("toCurrencies", $"[{row.Text("gives")},{row.Int("amount")}]");
        section.Set("orderDurationSeconds", row.Int("minutes") * 60);
        // Nobody pays more for hurrying a load than for having it from the shop.
        var singly = (long)Math.Ceiling(row.Int("amount") * output.SinglePrices[row.Text("gives")]);
        // One gold, and one more for each full quarter of an hour: 60 minutes give 5. Four pieces
        // at 0.5 are worth only 2, so 2 is the cost then. The lookup above throws if there is no
        // single price for what the order gives.
        section.SetCurrency("speedUpCost", "Gold", Math.Min(1 + row.Int("minutes") / 15, singly));
    }

    /// <summary>The rarer the gem that it costs, the more it does.</summary>
    public static void WriteBoost(Output output, Row row)
    {
        var section = output.Begin(row, "purchasableBoost");
        var (type, boosting) = (row.Text("boostType"), row.Text("boosts"));
        section.Set("identifier", row.Key);
        section.Set("unlockLevel", row.Int("level"));
        section.Set("boostType", type);
        section.Set("boostingType", boosting);
        section.Set("rarity", row.Rarity);
        section.Set("durationSeconds", row.Int("minutes") * 60);
        section.Set("stringReference", $"boost_{boosting}");
        // A row without a rarity is Common and costs PurpleGem. Whatever is neither Common nor
        // Rare falls to OrangeGem, even a misspelt rarity.
        section.SetCurrency("cost", row.Rarity switch { "Common" => "PurpleGem", "Rare" => "GreenGem", _ => "OrangeGem" }, row.Int("gems"));
        // The strength is read for these two types only, so a row of another type can leave it
        // out.
        if (type is "Discount") section.Set("discountPercentage", row.Text("strength"));
        if (type is "Multiplier") section.Set("multiplier", row.Text("strength"));
    }

    /// <summary>Nobody goes without keepers or power because a hut gets a better roof.</summary>
    private static void WriteReach(Section section, Row row, long price, string type) =>
        Buildings.WriteLevels(section, row, price, type, Upgrades, (step, upgrade) =>
        {
            step.Set("range", row.Int("amount") + upgrade);
            step.Set("suspendBuildingWhileUpgrading", "false");
        });

    /// <summary>
    /// With an amount of 3, upgrade 2 has range 5, capacity 40 and 3 Cash for each piece of trash.
    /// </summary>
    private static void WriteTrashCan(Section section, Row row, long price)
    {
        section.Set("buildingCategory", "TrashCan");
        Buildings.WriteLevels(section, row, price, "trashCanLevel", Upgrades, (step, upgrade) =>
        {
            step.Set("range", row.Int("amount") + upgrade);
            step.Set("capacity", 20 + 10 * upgrade);
            step.SetCurrency("profitPerTrash", "Cash", 1 + upgrade);
        });
    }

    private static void WriteFoodStorage(Section section, Row row, long price)
    {
        // A new food needs an arm here, or its row is refused. WriteStorage then uses the same
        // "gives" as the currency that the building brings.
        section.Set("foodStorageType", row.Text("gives") switch
        {
            "Vegetable" => "VegetableGarden",
            "Meat" => "MeatLaboratory",
            "Fish" => "FishFarm",
            var food => throw row.Wrong($"Nothing stores '{food}'."),
        });
        WriteStorage(section, row, price, "pantry");
    }

    private static void WriteStorage(Section section, Row row, long price, string rhythm)
    {
        section.Set("powerNeeded", 1);
        // Each upgrade adds a third of the amount, cut to a whole number after multiplying: 10
        // becomes 13, 16 and 20 at upgrades 1 to 3, and 56 at upgrade 14.
        Buildings.WriteLevels(section, row, price, "facilityLevel", StorageUpgrades, (step, upgrade) =>
            Buildings.SetProfit(step, Economy.GetRhythm(rhythm), row.Text("gives"), row.Int("amount") * (3 + upgrade) / 3));
    }

    private static void WriteOrderCenter(Section section, Row row, long price)
    {
        section.Set("powerNeeded", 1);
        section.Set("descriptionStringReference", $"building_{row.Key}_description");
        // The levels set nothing of their own; WriteOrder ties orders to them through
        // buildingUnlockLevel.
        Buildings.WriteLevels(section, row, price, "orderCenterLevel", Upgrades, static (_, _) => { });
    }

    /// <summary>One idea at a time at first.</summary>
    private static void WriteBoostLaboratory(Section section, Row row, long price)
    {
        for (var place = 0; place < row.Int("amount"); place++)
        {
            var slot = section.Begin($"slot{place:00}", "boostSlot");
            // The first slot has no cost. The next ones cost 15, 60 and 135 gold, growing with the
            // square of their place.
            if (place > 0) slot.SetCurrency("unlockCost", "Gold", 15 * place * place);
        }
    }

    /// <summary>One pair at a time at first; more rooms can be opened for gold.</summary>
    private static void WriteBreedingCenter(Section section, Row row, long price)
    {
        // Somebody may be expecting.
        section.Set("destructible", false);
        for (var room = 0; room < row.Int("amount"); room++)
        {
            var slot = section.Begin($"slot{room:00}", "breedingSlot");
            // Room 0 is open from the start; rooms 1 to 3 cost 10, 40 and 90 gold.
            if (room > 0) slot.SetCurrency("unlockCost", "Gold", 10 * room * room);
        }
    }
}
