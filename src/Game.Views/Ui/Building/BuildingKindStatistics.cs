/*
 * Turns the properties of a building kind into a list of statistics, chosen by the type of the
 * properties. Get writes the short lists itself, leaves facilities, rides and trash cans to
 * helpers, and adds the construction reward at the end. Facilities, providers and trash cans are
 * described by their first level, rides by the stage at index 1. GetFacility and GetRide are
 * iterators, so their bodies run only when the result is enumerated, and again for each
 * enumeration.
 */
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
            AttractionBuildingProperties attraction => GetRide(attraction, attraction.Levels[1], features),
            RollerCoasterBuildingProperties coaster => GetRide(coaster, coaster.Levels[1], features),
            TrashCanBuildingProperties trashCan => GetTrash(trashCan.LevelPropertiesList[0]),
            HabitatBuildingProperties habitat =>
            [
                Statistic.Word("landscape", HabitatBiomeAssetCollection.GetIcon(habitat.BiomeType), habitat.BiomeType.ToLocalizedString()),
                Statistic.Number("animals", "ui/sign/paw", habitat.MaxAnimals),
            ],
            _ => [],
        };
        // The reward comes last and only when valid. A kind without an arm above starts from an
        // empty list, so it can still show the reward alone.
        return properties.ConstructionReward is { IsValid: true } reward ? statistics.Append(Statistic.Amount("construction_reward", reward)) : statistics;
    }

    private static IEnumerable<Statistic> GetFacility(FacilityBuildingLevelProperties level, bool needsPower)
    {
        var profit = level.ProfitPerStack[0];
        // A facility names power only if its need is enabled by the feature flags, while GetRide
        // names it for any ride.
        if (needsPower) yield return Statistic.Provided("needs", Provision.Power);
        yield return Statistic.Earnings(profit, level.ProfitIntervalSeconds);
        // With 50 per stack and 4 stacks this shows 200. For a single stack it would repeat the
        // profit, so it is left out.
        if (level.ProfitMaxStacks > 1) yield return Statistic.Amount("profit_storage", profit * level.ProfitMaxStacks);
    }

    /// <param name="stage">The first one that somebody can ride.</param>
    private static IEnumerable<Statistic> GetRide(RideBuildingProperties ride, RideStageProperties stage, FeatureFlagProperties features)
    {
        yield return Statistic.Provided("needs", Provision.Power);
        yield return Statistic.Number("supplies_for_a_round", "currency/Soap", stage.NeedsAmount);
        // The type of the stage decides the middle lines: attractions earn, roller coasters cheer
        // within a reach for as long as supplies last. Another type adds nothing here.
        switch (stage)
        {
            case AttractionBuildingStageProperties attraction:
                yield return Statistic.Earnings(attraction.ProfitPerStack[0], attraction.ProfitIntervalSeconds);
                break;
            case RollerCoasterBuildingStageProperties coaster:
                yield return Statistic.Cheer(BoostGenerationBuildingModule.GetShare(coaster.BoostPercentage, features));
                yield return Statistic.Number("reach", "ui/sign/range", coaster.BoostRange);
                yield return Statistic.Duration("supplies_last", coaster.BoostDurationSeconds);
                break;
        }

        // The stage at index 0 isn't counted, in keeping with Get, which describes the ride by
        // index 1: four stages show as 3.
        yield return Statistic.Number(ride is RollerCoasterBuildingProperties ? "roller_coaster_stage$n" : "attraction_stage$n", "ui/sign/upgrade", ride.Stages.Count - 1);
        if (ride.SpecialEffects.Count == 0) yield break;
        // Effects are added up into one line: strengths 2 and 3 make 5. A roller coaster shows the
        // share that GetShare makes of it as a percentage, an attraction the number itself.
        var strength = ride.SpecialEffects.Sum(static effect => effect.Strength);
        yield return Statistic.Word(
            "special_effect$n",
            Sprites.Get("ui/sign/music"),
            ride is RollerCoasterBuildingProperties
                ? Statistic.PlusPercentage(BoostGenerationBuildingModule.GetShare(strength, features))
                : Localization.Integer(strength, NumberFormatting.PlusX));
    }

    private static IEnumerable<Statistic> GetTrash(TrashCanBuildingLevelProperties level) =>
    [
        Statistic.Number("reach", "ui/sign/range", level.Range),
        Statistic.Amount("profit_per_trash", level.ProfitPerTrash),
        Statistic.Number("trash_capacity", "ui/sign/trash", level.Capacity),
    ];
}
