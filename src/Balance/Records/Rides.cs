/*
 * Writes the sections of attractions and roller coasters. Each of the two writers lets
 * Buildings.Begin open the building's section and derives the costs of stages, effects and parts
 * from the price that it returns. WriteStages does what both kinds share and calls back for the
 * settings that differ, while SetCosts puts the same costs and rewards on stages and effects.
 * Stages ask for parts by the row's key with "Part" behind it, and WritePart must use the same
 * name.
 */
namespace Balance.Records;

/// <summary>Rides are laid out under a canvas first. Three more stages make them run, shine and famous; music and a show add to that.</summary>
internal static class Rides
{
    /// <summary>
    /// Stages after the canvas: the loop runs from 0 to 3 and writes four.
    /// </summary>
    private const int Stages = 3;

    /// <summary>Guests ride for an hour.</summary>
    private const int RoundSeconds = 3600;

    /// <summary>
    /// The order matters: the index sets price and duration, and index 0 gets the musicKey.
    /// </summary>
    private static readonly string[] Effects = ["Music", "Show"];

    public static void WriteAttraction(Output output, Row row)
    {
        var (section, price) = Buildings.Begin(output, row, "attraction");
        section.Set("powerNeeded", 1);
        // Every level adds a tenth of the base, so level 10 doubles it. The result is multiplied
        // by the stage, which leaves the canvas, stage 0, without any profit.
        var appeal = 8.0 * Economy.Worth(row.Rarity) * (1.0 + row.Level / 10.0);
        WriteStages(section, row, price, "attractionStage", (step, stage) =>
        {
            step.Set("profitIntervalSeconds", RoundSeconds);
            step.Set("profitPerStack", $"[Appeal,{Economy.Round(appeal * stage)}]");
        });
        WriteEffects(section, row, price, "attractionSpecialEffect", Economy.Round(appeal / 2.0));
        WritePart(output, row, price);
    }

    /// <summary>They earn nothing themselves, but make everybody around them spend more.</summary>
    public static void WriteCoaster(Output output, Row row)
    {
        var (section, price) = Buildings.Begin(output, row, "rollerCoaster");
        section.Set("powerNeeded", 1);
        WriteStages(section, row, price, "rollerCoasterStage", (step, stage) =>
        {
            // Integer division cuts halves: a boost of 25 gives 12, 25, 37 and 50 at stages 0 to
            // 3, so the table's figure is that of stage 1.
            step.Set("boostPercentage", row.Int("boost") * (1 + stage) / 2);
            step.Set("boostRange", row.Int("range") + stage);
            step.Set("boostDurationSeconds", 4 * RoundSeconds);
        });
        WriteEffects(section, row, price, "rollerCoasterSpecialEffect", 5);
        WritePart(output, row, price);
        WriteResearch(output, row);
    }

    /// <summary>Who fails every time has the plans with the fourth try at the latest.</summary>
    private static void WriteResearch(Output output, Row row)
    {
        var tokens = row.Int("tokens");
        var research = output.Begin(row, "research", $"{row.Key}Research");
        research.Set("identifier", row.Key);
        research.SetCurrency("researchCost", "ResearchToken", tokens);
        research.Set("researchDurationSeconds", tokens * RoundSeconds);
        // The fourth try is certain only if the chance is at least 0.25, because three failures
        // add 0.75.
        research.Set("baseSuccessPercentage", row.Text("chance"));
        research.Set("failedAttemptSuccessPercentageIncreaseAmount", "0.25");
        research.Set("purchaseSuccessPercentageIncreaseAmount", "0.1");
        // Each option has a comma inside, so '|' has to separate them.
        research.SetList("increaseSuccessRateCostOptions", [$"Gold,{tokens}", "GreenGem,2"], '|');
        research.Set("buildingBaseKey", row.Key);
    }

    /// <summary>
    /// At a price of 1,000 the stages cost 250, 750, 1,250 and 1,750 before rounding and take 300,
    /// 1,800, 6,300 and 13,800 seconds. They need 5, 10, 15 and 20 parts, 50 altogether.
    /// </summary>
    private static void WriteStages(Section section, Row row, long price, string type, Action<Section, int> write)
    {
        for (var stage = 0; stage <= Stages; stage++)
        {
            var step = section.Begin($"stage{stage}", type);
            // The first one that runs is there on the evening that brings the ride; the others take their time.
            SetCosts(step, row, (long)(price * (0.25 + 0.5 * stage)), 300 * (1 + 5 * stage * stage));
            step.Set("unlockLevel", row.Level + stage * 3);
            step.SetCurrency("partCost", $"{row.Key}Part", 5 * (stage + 1));
            step.Set("needsAmount", stage == 0 ? 0 : 4 + 2 * stage);
            write(step, stage);
        }
    }

    /// <summary>
    /// Music costs half the price and Show three quarters. The price is multiplied before it is
    /// divided, since 2 / 4 alone would be 0 in integers.
    /// </summary>
    private static void WriteEffects(Section section, Row row, long price, string type, long strength)
    {
        foreach (var (i, effect) in Effects.Index())
        {
            var step = section.Begin(effect.ToLowerInvariant(), type);
            SetCosts(step, row, price * (i + 2) / 4, 1800 * (i + 1));
            step.Set("specialEffectType", effect);
            step.Set("strength", strength);
            if (i == 0) step.Set("musicKey", row.Text("tune", row.Key));
        }
    }

    /// <summary>
    /// Gold and cash are both worked out from the same price, so a change to it moves the two ways
    /// of paying together.
    /// </summary>
    private static void SetCosts(Section step, Row row, long price, int seconds)
    {
        step.Set("upgradeDurationSeconds", seconds);
        step.SetCurrency("instantUpgradeCost", "Gold", Economy.GoldInPlaceOf(price));
        step.SetCurrency("instantUpgradeReward", "GoldKey", 1);
        step.SetCurrency("timedUpgradeCost", "Cash", Economy.Round(price));
        step.SetCurrency("timedUpgradeReward", "SilverKey", 1);
        step.SetCurrency("upgradeCompletionReward", "XP", Economy.Experience(2.0, row.Level, row.Rarity));
    }

    /// <summary>What chests don't bring can be paid for.</summary>
    private static void WritePart(Output output, Row row, long price)
    {
        var part = output.Begin(row, "part", $"{row.Key}Part");
        part.Set("buildingBaseKey", row.Key);
        part.Set("stringReference", $"building_{row.Key}");
        part.Set("unlockLevel", row.Level);
        part.Set("convertableCurrencyType", "Bolt");
        part.SetCurrency("sellValue", "Bolt", 1);
        // One part costs a fiftieth of the price, so the 50 parts of all stages come to about the
        // price once more.
        part.SetList("purchaseCosts", [$"Cash,{Economy.Round(price / 50.0)}", "Gold,1", "Bolt,5"], '|');
    }
}
