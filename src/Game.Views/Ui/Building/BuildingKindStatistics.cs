namespace Brambleholt.Ui;

/// <summary>What a kind of building promises to whoever looks at it in the shop.</summary>
public static class BuildingKindStatistics
{
    public static IEnumerable<Statistic> Get(BuildingProperties properties, FeatureFlagProperties features)
    {
        IEnumerable<Statistic> statistics = properties switch
        {
            FacilityBuildingProperties facility => GetFacility(facility.LevelPropertiesList[0], facility.Needs.IsEnabled(features)),
            ProviderBuildingProperties provider => [Statistic.Provided("provides", provider.Provides), Statistic.Number("reach", "ui/sign/range", provider.GetRange(level: 0))],
            SpecialDecorationBuildingProperties flowers =>
            [
                Statistic.Amount("needs", DeteriorationBuildingModule.DefaultWaterCost),
                Statistic.Amount("restore_reward", flowers.RestoreReward),
                Statistic.Duration("flowers_wither", flowers.DeteriorationIntervalSeconds),
            ],
            TrashCanBuildingProperties trashCan => GetTrash(trashCan.LevelPropertiesList[0]),
            HabitatBuildingProperties habitat => [Statistic.Word("landscape", HabitatBiomeAssetCollection.GetIcon(habitat.BiomeType), habitat.BiomeType.ToLocalizedString())],
            _ => [],
        };
        return properties.ConstructionReward is { IsValid: true } reward ? statistics.Append(Statistic.Amount("construction_reward", reward)) : statistics;
    }

    private static IEnumerable<Statistic> GetFacility(FacilityBuildingLevelProperties level, bool needsPower)
    {
        var profit = level.ProfitPerStack[0];
        if (needsPower) yield return Statistic.Provided("needs", Provision.Power);
        yield return Statistic.Earnings(profit, level.ProfitIntervalSeconds);
        if (level.ProfitMaxStacks > 1) yield return Statistic.Amount("profit_storage", profit * level.ProfitMaxStacks);
    }

    private static IEnumerable<Statistic> GetTrash(TrashCanBuildingLevelProperties level) =>
    [
        Statistic.Number("reach", "ui/sign/range", level.Range),
        Statistic.Amount("profit_per_trash", level.ProfitPerTrash),
        Statistic.Number("trash_capacity", "ui/sign/trash", level.Capacity),
    ];
}
