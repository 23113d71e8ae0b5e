/*
 * Collects the figures shown for a building, chosen by its type: a facility's profit, a provider's
 * reach or a trash can's load. Where improvement matters, a statistic also carries the gain, which
 * is the next level's value minus the present one. Get adds the upgrade reward at the end, so a
 * caller that takes only the first few may drop it.
 */
namespace Brambleholt.Ui;

/// <summary>What a building that stands in the park does just now, and what improving it would change.</summary>
public static class BuildingStatistics
{
    public static IEnumerable<Statistic> Get(Building building)
    {
        // Other kinds give an empty list, to which the reward can still be added.
        var statistics = building switch
        {
            FacilityBuilding facility => GetFacility(facility),
            ProviderBuilding provider => GetReach(provider),
            TrashCanBuilding trashCan => GetTrash(trashCan.TrashCollectorModule),
            _ => [],
        };
        // The reward is added only below the top level and if it is valid.
        return building.BuildingUpgradeModule is UpgradeBuildingModule { IsMaxLevel: false, CurrentLevelProperties.UpgradeCompletionReward: { IsValid: true } reward }
            ? statistics.Append(Statistic.Amount("upgrade_reward", reward))
            : statistics;
    }

    private static IEnumerable<Statistic> GetFacility(FacilityBuilding facility)
    {
        // Reads the first entry of ProfitPerStack, so the list must not be empty.
        var (module, profit) = (facility.ProfitModule, facility.ProfitModule.ProfitPerStack[0]);
        var (now, next) = (module.CurrentLevelProperties, module.NextLevelProperties);
        var process = module.StackingProfitProcess;
        if (facility.PowerModule is { RequiresProvision: true, IsProvided: true })
            yield return Statistic.Provided("needs", Provision.Power, isThere: true);
        yield return Statistic.Amount("profit_amount", profit, next.ProfitPerStack[0].Value - profit.Value);
        // Amounts are stacks times profit. With 10 per stack, 3 stacks waiting and room for 5, it
        // shows 30 out of 50; if the next level gives 12 and holds 6, the gain is 72 - 50 = 22.
        yield return Statistic.OutOf(
            "profit_waiting",
            CurrencySpriteAssetCollection.GetCurrencySprite(profit),
            profit.Value * process.CurrentStacks,
            profit.Value * now.ProfitMaxStacks,
            next.ProfitPerStack[0].Value * next.ProfitMaxStacks - profit.Value * now.ProfitMaxStacks);
        // A full till has no next profit to wait for, so a word takes the place of the time left.
        yield return module.IsFull
            ? Statistic.Word("profit_next", Sprites.Get("ui/sign/clock"), Localization.Key("till_full"))
            : Statistic.Duration("profit_next", process.TimeLeft);
    }

    private static IEnumerable<Statistic> GetReach(ProviderBuilding building) =>
    [
        Statistic.Provided("provides", building.Provides),
        Statistic.Number("reach", "ui/sign/range", building.ProviderModule.ProvisionRange, building.ProviderModule.ExtraRangeNextLevel),
        Statistic.Number("provides_for", "ui/sign/target", building.ProviderModule.ProvidedBuildings.Count),
    ];

    private static IEnumerable<Statistic> GetTrash(TrashCollectorBuildingModule module)
    {
        var (now, next) = (module.CurrentLevelProperties, module.NextLevelProperties);
        // The last argument is the difference and not the next value: a range of 3 that grows to 5
        // passes 2.
        yield return Statistic.Number("reach", "ui/sign/range", now.Range, next.Range - now.Range);
        yield return Statistic.Amount("profit_per_trash", now.ProfitPerTrash, next.ProfitPerTrash.Value - now.ProfitPerTrash.Value);
        yield return Statistic.OutOf("trash_capacity", Sprites.Get("ui/sign/trash"), module.TrashCollected, now.Capacity, next.Capacity - now.Capacity);
    }
}
