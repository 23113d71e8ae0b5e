/*
 * Simulates a player who spends what the park earns. Each call of Play collects first, then starts
 * work for as long as a crane worker is free, with a new building preferred to an upgrade.
 * Purchases go through the static Buy, which tests can also call without a player. The only state
 * carried between rounds is the last level whose reward was taken.
 */
namespace Brambleholt.Tests;

/// <summary>
/// Plays by the numbers that are in the game: he taps what is ready, builds what is new, then a second one of what he has the
/// fewest of, else improves his cheapest shop.
/// </summary>
public sealed class CarefulPlayer(Game game)
{
    /// <summary>
    /// Starts at the current level, so earlier rewards are not claimed. Created at level 3 with the
    /// game now at 5, the player takes those for 4 and 5.
    /// </summary>
    private int _rewardedLevel = game.GameState.Level;

    /// <summary>Guests pay there too.</summary>
    public bool CollectsAtTheGate { get; init; } = true;

    private Island Island => game.IslandsManager.GetIsland(IslandId.Island01)!;

    /// <summary>Chooses in the shop, and agrees to the place that is proposed.</summary>
    public static Building? Buy(Game game, string baseKey, bool instant = false)
    {
        var kind = game.Properties.BuildingPropertiesList.GetBuildingProperties(baseKey)!;
        var island = game.IslandsManager.GetIsland(IslandId.Island01)!;
        // Needs at least one road, since the search starts there. An instant purchase drops the
        // building time but costs the same.
        island.BuildingBuilder.StartBuilding(
            new ShopBuildingBuilderRequest(
                kind,
                game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency,
                instant ? 0 : kind.ConstructionDurationSeconds,
                GridObjectObtainSource.ShopPurchase),
            island.Roads[0].Area.Index,
            moveCameraToTarget: false);
        Building? built = null;
        // The result stays null unless the callback runs before this method returns, and callers
        // read null as a failed purchase.
        island.BuildingBuilder.FinishProcess(building => built = building);
        island.BuildingBuilder.CancelProcess();
        return built;
    }

    /// <summary>One look at the park; true when there was something to begin.</summary>
    public bool Play()
    {
        // Collecting comes before building so that the income can be spent in the same round.
        TapWhatIsReady();
        TakeLevelRewards();
        var worked = false;
        while (game.CraneManager.AvailableWorkerCount > 0 && (Build() || Improve())) worked = true;
        return worked;
    }

    public void TakeLevelRewards()
    {
        // The level is read again on each pass, so one gained through a reward is served too.
        while (_rewardedLevel < game.GameState.Level)
            game.GameState.EarnCurrencies(game.GameState.GetLevelReward(++_rewardedLevel), CurrenciesEarnedReason.LevelUp, FlyingCurrenciesData.Default);
    }

    public void TapWhatIsReady()
    {
        // Works on a copy, because a tap may change the list being walked.
        foreach (var building in Island.Buildings.OfType<Building>().ToArray())
        {
            var isDone = building.State == BuildingState.WaitingForConstructionFinish
                || building is UpgradableBuilding { UpgradeModule.UpgradeState: UpgradeState.WaitingForUpgradeFinish };
            if (isDone) building.OnPressed();
            else if (building is FacilityBuilding shop) shop.ProfitModule.TryCollectProfit();
        }

        if (CollectsAtTheGate) game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit();
    }

    private bool Build()
    {
        var isDark = Island.FindBuildings<FacilityBuilding>().Any(shop => shop.IsActive && shop.PowerModule.IsSuspended);
        // The & binds tighter than the |, so trash cans are masked out of the special buildings
        // only. While a running shop lacks power, nothing but generators is considered.
        var wanted = isDark ? BuildingType.PowerGenerator : BuildingType.AllFacilities | BuildingType.AllSpecialBuildings & ~BuildingType.TrashCan;
        // Sorts by number owned, then by price: a kind not yet owned at 500 goes before one owned
        // once at 100. Any stops at the first purchase that succeeds, so a call builds at most
        // one.
        return game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, wanted)
            .Where(kind => kind.IsUnlocked(game.GameState.Level) && !game.BuildingsManager.IsBuildingLimitReached(kind))
            .Where(kind => game.GameState.CanAfford(game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency))
            .OrderBy(kind => (game.BuildingsManager.GetTotalBuildingCount(kind), game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency.Value))
            .Any(kind => Buy(game, kind.BaseKey) is not null);
    }

    /// <summary>
    /// MinBy gives null when no shop qualifies, which makes the result false. If the cheapest
    /// refuses to start, no dearer one is tried.
    /// </summary>
    private bool Improve() => Island.FindBuildings<FacilityBuilding>()
        .Where(shop => shop.UpgradeModule.CanUpgrade && game.GameState.CanAfford(shop.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost))
        .MinBy(shop => shop.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost.Value) is { } cheapest && cheapest.UpgradeModule.StartUpgrade();
}
