namespace Brambleholt.Ui;

/// <summary>What a building that stands in the park does just now, and what improving it would change.</summary>
public static class BuildingStatistics
{
    public static IEnumerable<Statistic> Get(Building building)
    {
        var statistics = building switch
        {
            FacilityBuilding facility => GetFacility(facility),
            ProviderBuilding provider => GetReach(provider),
            TrashCanBuilding trashCan => GetTrash(trashCan.TrashCollectorModule),
            _ => [],
        };
        return building.BuildingUpgradeModule is UpgradeBuildingModule { CurrentLevelProperties.UpgradeCompletionReward: { IsValid: true } reward } module && module.Level < module.MaxLevel
            ? statistics.Append(Statistic.Amount("upgrade_reward", reward))
            : statistics;
    }

    private static IEnumerable<Statistic> GetFacility(FacilityBuilding facility)
    {
        var module = facility.ProfitModule;
        var (profit, process) = (module.ProfitPerStack[0], module.StackingProfitProcess);
        if (facility.PowerModule is { RequiresProvision: true, IsProvided: true })
            yield return Statistic.Provided("needs", Provision.Power, isThere: true);
        yield return Statistic.Earnings(profit, module.CurrentLevelProperties.ProfitIntervalSeconds, module.ExtraBaseProfitNextLevel.Value);
        yield return Statistic.OutOf(
            "profit_waiting",
            CurrencySpriteAssetCollection.GetCurrencySprite(profit),
            module.AvailableProfit.Value,
            module.CurrentCapacity,
            module.ExtraCapacityNextLevel);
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
        yield return Statistic.Number("reach", "ui/sign/range", module.Range, module.ExtraRangeNextLevel);
        yield return Statistic.Amount("profit_per_trash", module.ProfitPerTrash, module.ExtraProfitPerTrashNextLevel);
        yield return Statistic.OutOf("trash_capacity", Sprites.Get("ui/sign/trash"), module.TrashCollected, module.Capacity, module.ExtraCapacityNextLevel);
    }
}
