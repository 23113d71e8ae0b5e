/*
 * Turns the present state of a building into the lines that its popup lists. Get chooses a helper
 * by the type of the building, then may append a line for a running boost and one for the reward
 * of the next improvement. The helpers that use yield read their modules only when the result is
 * walked through, whereas the boost, the reward and the reach of a provider are read as soon as
 * Get runs. Nothing is kept between calls, so fresh numbers need a new call.
 */
namespace Brambleholt.Ui;

/// <summary>What a building that stands in the park does just now, and what improving it would change.</summary>
public static class BuildingStatistics
{
    public static IEnumerable<Statistic> Get(Building building)
    {
        // The first matching type wins. A type without an arm starts with an empty list but can
        // still receive the boost and the reward below.
        var statistics = building switch
        {
            FacilityBuilding facility => GetFacility(facility),
            ProviderBuilding provider => GetReach(provider),
            AttractionBuilding attraction => GetRide(attraction).Concat(GetAppeal(attraction)),
            RollerCoasterBuilding coaster => GetRide(coaster).Concat(GetCheer(coaster.BoostGenerationModule)),
            TrashCanBuilding trashCan => GetTrash(trashCan.TrashCollectorModule),
            SpecialDecorationBuilding flowers => GetThirst(flowers),
            _ => [],
        };
        // The multiplier includes the base, so 1 is taken off: 1.25 is passed on as 0.25, the part
        // that the boost adds.
        if (building is IGenerateProfit { ProfitModule.Boost: { IsBoosted: true } boost })
            statistics = statistics.Append(Statistic.Word("boosted", Sprites.Get("ui/sign/boost"), Statistic.PlusPercentage(boost.BoostMultiplier - 1m)));
        // All three conditions must hold. At level 2 of 5 a valid reward is listed; at 5 of 5 it
        // is left out, even if the properties of that level still name one.
        return building.BuildingUpgradeModule is UpgradeBuildingModule module
            && module.CurrentLevelProperties.UpgradeCompletionReward is { IsValid: true } reward
            && module.Level < module.MaxLevel
            ? statistics.Append(Statistic.Amount("upgrade_reward", reward))
            : statistics;
    }

    private static IEnumerable<Statistic> GetFacility(FacilityBuilding facility)
    {
        var module = facility.ProfitModule;
        // Only the first currency of a stack is shown, and there must be at least one.
        var (profit, process) = (module.ProfitPerStack[0], module.StackingProfitProcess);
        // While a fair is on everything grows faster.
        var pace = Math.Max(1.0, process.TimeGroup.Scale);
        // Listed only while power is needed and present; a facility without its power gets no line
        // for it here.
        if (facility.PowerModule is { RequiresProvision: true, IsProvided: true })
            yield return Statistic.Provided("needs", Provision.Power, isThere: true);
        // At a scale of 2 an interval of 60 seconds is given as 30. The pace is at least 1, so a
        // scale of 0 can't divide by zero and a slow one doesn't lengthen the interval.
        yield return Statistic.Earnings(profit, module.CurrentLevelProperties.ProfitIntervalSeconds / pace, module.ExtraBaseProfitNextLevel.Value);
        yield return Statistic.OutOf(
            "profit_waiting",
            CurrencySpriteAssetCollection.GetCurrencySprite(profit),
            module.AvailableProfit.Value,
            module.CurrentCapacity,
            module.ExtraCapacityNextLevel);
        // A full store has no next profit to count down to, so words take the place of the time.
        // The time left is divided by the same pace as the interval, which keeps both in step.
        yield return module.IsFull
            ? Statistic.Word("profit_next", Sprites.Get("ui/sign/clock"), Localization.Key("till_full"))
            : Statistic.Duration("profit_next", process.TimeLeft / pace);
    }

    private static IEnumerable<Statistic> GetRide(RideBuilding ride)
    {
        var (stages, needs) = (ride.StagesModule, ride.NeedsModule);
        // Drops out at the last stage, and also when the next one has no valid cost in parts.
        if (stages.Level < stages.MaxLevel && stages.PartCost.IsValid)
            yield return Statistic.OutOf("parts_for_next_stage", Sprites.Get("currency/Part"), stages.OwnedParts, stages.PartCost.Value);
        // Until the first stage stands there are no rounds to supply, so such a ride lists its
        // parts alone.
        if (stages.IsOperational)
        {
            yield return Statistic.OutOf(
                "supplies_for_a_round",
                CurrencySpriteAssetCollection.GetCurrencySprite(needs.CurrentNeedsType),
                needs.CurrentNeeds,
                needs.MaximumNeeds);
        }
    }

    private static IEnumerable<Statistic> GetAppeal(AttractionBuilding attraction)
    {
        var module = attraction.ProfitModule;
        // The gain is the difference between two levels: 10 now and 12 next give 2. The level
        // isn't checked, so the next properties must be readable at the highest level too.
        var next = module.NextLevelProperties.ProfitPerStack[0].Value - module.CurrentLevelProperties.ProfitPerStack[0].Value;
        yield return Statistic.Amount("profit_amount", module.ProfitPerStack[0], next);
        // The countdown appears only while the ride runs.
        if (attraction.IsRunning) yield return Statistic.Duration("profit_next", module.StackingProfitProcess.TimeLeft);
    }

    private static IEnumerable<Statistic> GetCheer(BoostGenerationBuildingModule module)
    {
        yield return Statistic.Cheer(module.BoostPercentage, module.ExtraPercentageNextLevel);
        // The module gives the whole reach of the next level, so the present one is subtracted:
        // from 3 to 5 shows a gain of 2.
        yield return Statistic.Number("reach", "ui/sign/range", module.BoostRange, module.NextLevel.BoostRange - module.BoostRange);
        // Once the supplies are used up the line disappears instead of standing at zero.
        if (module.TimeLeft > 0.0) yield return Statistic.Duration("supplies_last", module.TimeLeft);
        yield return Statistic.Number("provides_for", "ui/sign/target", module.BoostedBuildings);
    }

    /// <summary>
    /// Built as a complete list at once, unlike the helpers with yield. The module already gives
    /// its extra range as a difference, so nothing is subtracted.
    /// </summary>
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

    private static IEnumerable<Statistic> GetThirst(SpecialDecorationBuilding flowers)
    {
        // While withering is suspended no countdown is listed; the reward below is shown either
        // way.
        if (!flowers.DeteriorationModule.IsSuspended) yield return Statistic.Duration("flowers_wither", flowers.DeteriorationModule.TimeLeft);
        yield return Statistic.Amount("restore_reward", flowers.DeteriorationModule.Thanks);
    }
}
