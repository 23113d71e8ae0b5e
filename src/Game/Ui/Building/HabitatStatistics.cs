/*
 * Turns the state of one habitat into lines for display, read from the habitat while the caller
 * enumerates and kept nowhere. GetAnimals goes from the landscape to the keepers and then the
 * meals, and may end early, so the number of its lines varies. GetObjects gives one line for each
 * row of ObjectTypes and then a total, whatever stands there.
 */
namespace Brambleholt.Ui;

/// <summary>What a habitat is like for those who live there, and for those who come to see them.</summary>
public static class HabitatStatistics
{
    /// <summary>
    /// The order here is the order of the lines. A type without a row gets no line of its own, yet
    /// its charm still counts in the total.
    /// </summary>
    private static readonly (HabitatObjectType Type, string NameKey, string Icon)[] ObjectTypes =
    [
        (HabitatObjectType.SleepingHut, "habitat_hut", "ui/sign/hut"),
        (HabitatObjectType.Toy, "habitat_toy", "ui/sign/toy"),
        (HabitatObjectType.Decoration, "decorations", "ui/sign/leaf"),
    ];

    /// <summary>What they need, and what they give for it.</summary>
    public static IEnumerable<Statistic> GetAnimals(HabitatBuilding habitat)
    {
        yield return Statistic.Word("landscape", HabitatBiomeAssetCollection.GetIcon(habitat.BiomeType), habitat.BiomeType.ToLocalizedString());
        if (habitat.ZookeepersModule is { RequiresProvision: true, IsProvided: true })
            yield return Statistic.Provided("needs", Provision.Zookeepers, isThere: true);
        // Without a species there are no meals to tell of, so an empty habitat ends with the
        // landscape and, if provided, the keepers.
        if (habitat.CurrentSpecies is null) yield break;
        var (needs, profit) = (habitat.NeedsModule, habitat.ProfitModule);
        if (needs.MaximumNeeds > 0) yield return Statistic.Amount("food_per_meal", needs.MaximumNeedsCost) with { ShowCheckmark = needs.IsFulfilled };
        yield return Statistic.Amount("appeal_per_meal", profit.ProfitPerStack[0]);
        // Time left means something only while a meal is at work: the needs are met and the profit
        // still has room.
        if (needs.IsFulfilled && !profit.IsFull) yield return Statistic.Duration("feeding_time", profit.StackingProfitProcess.TimeLeft);
    }

    /// <summary>How many of each, and the charm that they add.</summary>
    public static IEnumerable<Statistic> GetObjects(HabitatBuilding habitat)
    {
        var all = habitat.Grid.AllHabitatObjects.Where(gridObject => gridObject.Revealed).ToArray();
        foreach (var (type, nameKey, icon) in ObjectTypes)
        {
            var objects = Array.FindAll(all, gridObject => gridObject.Properties.ObjectType == type);
            var charm = objects.Sum(gridObject => gridObject.Properties.ProfitPerStack.SumValues);
            // Decorations are a plain count; huts and toys are measured against one, so a single
            // hut reads as 1 of 1.
            var statistic = type == HabitatObjectType.Decoration
                ? Statistic.Number(nameKey, icon, objects.Length, charm)
                : Statistic.OutOf(nameKey, Sprites.Get(icon), objects.Length, 1, charm);
            yield return statistic with { IsLocked = objects.Length == 0 };
        }

        // Sums over all revealed objects, not over the lines above.
        yield return Statistic.Amount("habitat_charm", new Currency(CurrencyType.Appeal, all.Sum(gridObject => gridObject.Properties.ProfitPerStack.SumValues)));
    }
}
