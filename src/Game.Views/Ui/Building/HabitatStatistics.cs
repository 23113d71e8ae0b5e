namespace Brambleholt.Ui;

/// <summary>What a habitat is like for those who live there, and for those who come to see them.</summary>
public static class HabitatStatistics
{
    private static readonly (HabitatObjectType Type, string NameKey, string Icon)[] ObjectTypes =
    [
        (HabitatObjectType.SleepingHut, "habitat_hut", "ui/sign/hut"),
        (HabitatObjectType.Toy, "habitat_toy", "ui/sign/toy"),
        (HabitatObjectType.Decoration, "decorations", "ui/sign/leaf"),
    ];

    /// <summary>What they need, and what they give for it.</summary>
    public static IEnumerable<Statistic> GetAnimals(HabitatBuilding habitat)
    {
        var (needs, profit) = (habitat.NeedsModule, habitat.ProfitModule);
        // What else they lack comes first.
        if ((needs.MaximumNeeds == 0 || needs.IsFulfilled) && habitat.ZookeepersModule is { RequiresProvision: true, IsProvided: true })
            yield return Statistic.Provided("needs", Provision.Zookeepers, isThere: true);
        // Nobody lives here, or everybody is still in a crate.
        if (needs.MaximumNeeds == 0) yield break;
        yield return Statistic.Amount("food_per_meal", needs.MaximumNeedsCost) with { ShowCheckmark = needs.IsFulfilled };
        yield return Statistic.Amount("appeal_per_meal", profit.ProfitPerStack[0]);
        if (profit.ProfitPerStack.GetValue(CurrencyType.XP) is > 0 and var experience) yield return Statistic.Amount("experience", Currency.XPCurrency(experience));
        if (needs.IsFulfilled && !profit.IsFull) yield return Statistic.Duration("feeding_time", profit.StackingProfitProcess.TimeLeft);
    }

    /// <summary>How many of each, and the charm that they add.</summary>
    public static IEnumerable<Statistic> GetObjects(HabitatBuilding habitat)
    {
        foreach (var (type, nameKey, icon) in ObjectTypes)
        {
            var furnishing = habitat.GetFurnishing(type);
            yield return Statistic.Number(nameKey, icon, furnishing.Count, furnishing.Charm) with { IsLocked = furnishing.Count == 0 };
        }

        yield return Statistic.Amount("habitat_charm", new Currency(CurrencyType.Appeal, habitat.GetTotalCharm()));
    }

    /// <summary>What somebody who would live there needs and gives, or what a thing would add.</summary>
    public static IEnumerable<Statistic> Get(HabitatGridObjectProperties properties)
    {
        if (properties.BiomeType != HabitatBiomeType.Any)
            yield return Statistic.Word("landscape", HabitatBiomeAssetCollection.GetIcon(properties.BiomeType), properties.BiomeType.ToLocalizedString());
        if (properties is AnimalProperties animal) yield return Statistic.Amount("food_per_meal", new Currency(animal.SpeciesProperties.NeedsType, animal.NeedsAmount));
        if (properties.ProfitPerStack.SumValues > 0) yield return Statistic.Amount("appeal_per_meal", properties.ProfitPerStack[0]);
    }
}
