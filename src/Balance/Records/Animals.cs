/*
 * Turns one table row into the settings of a species or of an object in a habitat. A species gets
 * four animals, grown and baby of each gender, then its card and its breeding option, all as
 * sections nested in its own. Lives supplies what depends on rarity alone, while Economy scales
 * prices, waits and rewards by level and rarity. Animals and habitat objects both pass through
 * SetHabitatGridObject for what they share. Output refuses a key that is set twice, so a helper
 * may not set a key that another has set in the same section.
 */
namespace Balance.Records;

/// <summary>Animals and what stands in their habitats.</summary>
internal static class Animals
{
    /// <summary>An animal is paid for with this many of its cards.</summary>
    public const int CardsPerAnimal = 10;

    /// <summary>A baby costs little: it has cost a fee, a wait and some luck already, and begins with a third of the charm.</summary>
    private const int CardsPerBaby = 3;

    /// <summary>The nursery opens then.</summary>
    private const int FirstBabyLevel = 4;

    /// <param name="Joy">How many times the experience of a common baby: rare ones are waited for.</param>
    private sealed record Life(int BreedingMinutes, double LowestChance, double HighestChance, string Gem, int ChildhoodHours, int Dust, int Wildlife, double Joy);

    /// <summary>
    /// Looked up by the exact rarity of a species row. Minutes and hours become seconds where they
    /// are written: a Rare animal breeds for 120 × 60 = 7200 seconds and grows up in 36 × 3600 =
    /// 129600.
    /// </summary>
    private static readonly Dictionary<string, Life> Lives = new()
    {
        ["Common"] = new(20, 0.5, 0.8, "PurpleGem", 30, 1, 1, 1.0),
        ["Rare"] = new(120, 0.35, 0.7, "GreenGem", 36, 4, 3, 3.0),
        ["Legendary"] = new(480, 0.2, 0.6, "OrangeGem", 48, 20, 10, 8.0),
    };

    public static void WriteSpecies(Output output, Row row)
    {
        // A rarity without an entry stops the row here, before its section is begun.
        var life = Lives.GetValueOrDefault(row.Rarity) ?? throw row.Wrong($"There is no rarity '{row.Rarity}'.");
        var section = output.Begin(row, "species");
        section.Set("assetIdentifier", row.Key);
        section.Set("needsType", row.Text("food"));
        section.Set("profitIntervalSeconds", Economy.MealSeconds(row.Level, row.Rarity));
        section.Set("profitMaxStacks", 1);
        section.Set("wildlifePoints", life.Wildlife);
        section.Set("descriptionStringReference", $"species_{row.Key}_description");
        section.Set("stringReference", $"species_{row.Key}");
        section.Set("biomeType", row.Text("biome"));
        section.Set("rarity", row.Rarity);
        // Grown animals first: the first one stands for its species.
        WriteAnimal(section, row, life, "Adult", "Male");
        WriteAnimal(section, row, life, "Adult", "Female");
        WriteAnimal(section, row, life, "Baby", "Male");
        WriteAnimal(section, row, life, "Baby", "Female");
        WriteCard(section, row, life);
        WriteBreeding(section, row, life);
    }

    public static void WriteHabitatObject(Output output, Row row)
    {
        var section = output.Begin(row, "habitatObject");
        SetHabitatGridObject(section, row, "habitatObject", $"[Appeal,{GetCharm(row)}]", row.Text("availability", "Shop,Chest"));
        section.Set("objectType", row.Text("kind"));
        section.SetCurrency("timedUnlockCost", "Cash", Economy.Price(Economy.GetEffort("habitatObject").Minutes, row.Level, row.Rarity));
        section.Set("stringReference", $"habitatObject_{row.Key}");
        section.Set("biomeType", row.Text("biome"));
        section.Set("rarity", row.Rarity);
    }

    /// <summary>What is dearer charms more: a finer hut or another toy is worth its room beside the first.</summary>
    private static long GetCharm(Row row)
    {
        var tiles = row.Size.U * row.Size.V;
        // Runs from 1 to 4: a toy on 2 by 3 tiles gets 1 + 1 + 1 + 1 = 4, a single tile that is no
        // toy gets 1. Up to level 10 the level changes nothing below; at level 25 it multiplies by
        // 2.5.
        var splendour = 1 + (tiles > 1 ? 1 : 0) + (tiles > 4 ? 1 : 0) + (row.Text("kind") == "Toy" ? 1 : 0);
        return Economy.Round(splendour * Economy.Worth(row.Rarity) * Math.Max(1.0, row.Level / 10.0));
    }

    private static void WriteAnimal(Section species, Row row, Life life, string age, string gender)
    {
        var isAdult = age == "Adult";
        var section = species.Begin($"{age.ToLowerInvariant()}{gender}", "animal");
        // A baby's meal counts 0.4 of a grown animal's. Charm, experience and food are all
        // multiplied by it, so they shrink alike before they are rounded.
        var meal = Economy.MealWorth(Economy.MealSeconds(row.Level, row.Rarity)) * (isAdult ? 1.0 : 0.4);
        var charm = 5.0 * Economy.Worth(row.Rarity) * (1.0 + row.Level / 10.0) * meal;
        // Who cares for animals rises: each meal brings experience.
        var experience = 0.05 * Economy.Care(row.Level) * meal * Economy.Experience(1.0, row.Level, row.Rarity);
        // The type given here only picks effort and supply from Economy; the section itself is an
        // "animal" at either age. Charm and experience are at least 1, even where rounding leaves
        // 0.
        SetHabitatGridObject(
            section,
            row,
            isAdult ? "animal" : "babyAnimal",
            $"[Appeal,{Math.Max(1, Economy.Round(charm))},XP,{Math.Max(1, Economy.Round(experience))}]",
            isAdult ? row.Text("availability", "Shop,Chest,DailyBonus") : "BreedingCenter",
            isAdult ? 1.0 : life.Joy * Economy.Care(row.Level));
        section.Set("gender", gender);
        section.Set("age", age);
        // Names the section that WriteCard begins under the same species, so "Card" must be spelt
        // alike in both places.
        section.SetCurrency("cardCost", $"{row.Key}.Card", isAdult ? CardsPerAnimal : CardsPerBaby);
        // At least 3 however small the meal is: 0.25 would give 2 and is raised to 3.
        section.Set("needsAmount", Math.Max(3, Economy.Round(8.0 * meal)));
        section.Set("previewScale", 1);
        section.Set("worldScale", 1);
        var settings = section.Begin("AgeGenderSettings", $"animal{age}{gender}");
        // Only grown animals get breeding limits and only babies get the times and costs of
        // growing up, so the grown ones leave here.
        if (isAdult)
        {
            settings.Set("maxSuccessfulBreedingAttempts", gender == "Male" ? 12 : 8);
            if (gender == "Female") settings.Set("breedingAttemptFailedChanceIncreaseStep", 0.1);
            return;
        }

        settings.Set("matureDurationInSeconds", life.ChildhoodHours * 3600);
        settings.SetCurrency("matureCost", "Gold", 2);
        settings.Set("matureMaxCost", 10);
        settings.Set("extendBabyLifetimeCost", 1);
        // A quarter of the childhood, as 900 seconds are a quarter of an hour: 30 hours give 27000
        // seconds.
        settings.Set("videoExtendMatureDurationInSeconds", life.ChildhoodHours * 900);
        settings.Set("breedingChance", 1);
    }

    private static void WriteCard(Section species, Row row, Life life)
    {
        // Whole-number division drops the remainder: an animal for 1239 makes a card cost 123. A
        // price below 10 would give 0, so it is raised to 1.
        var price = Math.Max(1, Economy.Price(Economy.GetEffort("animal").Minutes, row.Level, row.Rarity) / CardsPerAnimal);
        var card = species.Begin("Card", "card");
        card.Set("unlockLevel", row.Level);
        // Animals that no shop sells can't be pieced together either.
        if (row.Text("availability", "Shop") == "Nowhere") card.Set("availabilityType", "Exclusive");
        card.Set("convertableCurrencyType", "CardDust");
        card.SetCurrency("sellValue", "CardDust", life.Dust);
        // Dust buys a card for five times what its sale brings, 20 against 4 for a Rare one, so
        // buying and selling in turn uses dust up.
        var prices = new List<string> { $"Cash,{price}", $"CardDust,{life.Dust * 5}" };
        if (row.Rarity == "Legendary") prices.Add("WildlifeToken,2");
        // Each price holds a comma itself, so another separator must part them, as in
        // [Cash,123|CardDust,20].
        card.SetList("purchaseCosts", prices, '|');
    }

    private static void WriteBreeding(Section species, Row row, Life life)
    {
        var option = species.Begin("breeding", "speciesBreedingOption");
        option.SetCurrency("breedingCost", "Cash", Economy.Price(1.0, row.Level, row.Rarity));
        option.Set("breedingDurationInSeconds", life.BreedingMinutes * 60);
        option.Set("minBaseBreedingChance", life.LowestChance);
        option.Set("maxBaseBreedingChance", life.HighestChance);
        option.Set("purchaseChanceIncreaseStep", 0.1);
        // Rarer gems are worth more: whichever he takes, a treat costs about the same.
        option.SetList("increaseChanceCostOptions", [$"{life.Gem},{(life.Gem == "PurpleGem" ? 2 : 1)}", "Gold,3"], '|');
    }

    /// <summary>
    /// The harvest arrives as finished text; joy multiplies only the experience for unlocking.
    /// </summary>
    private static void SetHabitatGridObject(Section section, Row row, string type, string harvest, string availability, double joy = 1.0)
    {
        var (effort, supply) = (Economy.GetEffort(type), Economy.GetSupply(type));
        section.SetCurrency("instantUnlockCost", "Gold", Economy.InstantGold(row.Level));
        section.Set("unlockDurationSeconds", Economy.WorkSeconds(effort.Seconds, row.Level));
        section.SetCurrency("unlockReward", "XP", Economy.Experience(joy * effort.Experience, row.Level, row.Rarity));
        // SetCurrency writes 0 as "empty", so a type without a limit gets no price here.
        section.SetCurrency("costAtMax", "Gold", supply.IsLimited ? Economy.ExtraGold(row.Level) : 0);
        section.Set("costAtMaxPenaltyAmount", 1);
        section.Set("profitPerStack", harvest);
        section.Set("availability", availability);
        // Its parents are known for a level before there is talk of babies.
        var first = type == "babyAnimal" ? Math.Max(FirstBabyLevel, row.Level + 1) : row.Level;
        // Each later level is an offset from the first. A baby of a level 2 species begins at 4,
        // one of a level 7 species at 8, where an offset of 3 gives 11.
        section.SetList("unlockLevel", supply.LaterLevels.Select(later => $"{first + later}"));
        section.Set("blocksX", row.Size.U);
        section.Set("blocksY", row.Size.V);
    }
}
