namespace Brambleholt.Tests.Core;

/// <summary>
/// A careful player's first hour, by the numbers that are in the game: he taps what is ready, builds what is new, then a second
/// one of what he has the fewest of, else improves his cheapest shop.
/// </summary>
public sealed class FirstHourTests : IDisposable
{
    private const int SecondsPerLook = 10;

    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void There_is_always_something_to_do_and_soon_something_new()
    {
        Game.GameState.LevelUpEvent += TakeLevelRewards;
        var (waited, longestWait, levelAfterTenMinutes) = (0, 0, 0);
        for (var second = 0; second < 3600; second += SecondsPerLook)
        {
            _park.App.Step(1f, SecondsPerLook);
            TapWhatIsReady();
            var worked = false;
            while (Game.CraneManager.AvailableWorkerCount > 0 && (Build() || Improve())) worked = true;
            waited = worked || Game.CraneManager.AvailableWorkerCount == 0 ? 0 : waited + SecondsPerLook;
            longestWait = Math.Max(longestWait, waited);
            if (second <= 600) levelAfterTenMinutes = Game.GameState.Level;
        }

        Assert.InRange(longestWait, 0, 240);
        Assert.InRange(levelAfterTenMinutes, 3, 5);
        Assert.InRange(Game.GameState.Level, 6, 9);
    }

    private void TakeLevelRewards(int from, int to)
    {
        for (var level = from + 1; level <= to; level++)
            Game.GameState.EarnCurrencies(Game.GameState.GetLevelReward(level), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
    }

    private void TapWhatIsReady()
    {
        foreach (var building in _park.Island.Buildings.OfType<Building>().ToArray())
        {
            var isDone = building.State == BuildingState.WaitingForConstructionFinish
                || building is FacilityBuilding { UpgradeModule.UpgradeState: UpgradeState.WaitingForUpgradeFinish };
            if (isDone) building.OnPressed();
            else if (building is FacilityBuilding shop) shop.ProfitModule.TryCollectProfit();
        }

        Game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit();
    }

    private bool Build()
    {
        var isDark = _park.Island.FindBuildings<FacilityBuilding>().Any(shop => shop.IsActive && shop.PowerModule.IsSuspended);
        var wanted = isDark ? BuildingType.PowerGenerator : BuildingType.AllFacilities | BuildingType.AllSpecialBuildings & ~BuildingType.TrashCan;
        return Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, wanted)
            .Where(kind => kind.IsUnlocked(Game.GameState.Level) && !Game.BuildingsManager.IsBuildingLimitReached(kind))
            .Where(kind => Game.GameState.CanAfford(Game.BuildingsManager.GetConstructionCost(kind)))
            .OrderBy(kind => (Game.BuildingsManager.GetTotalBuildingCount(kind), Game.BuildingsManager.GetConstructionCost(kind).Value))
            .Any(kind => _park.Buy(kind.BaseKey) is not null);
    }

    private bool Improve() => _park.Island.FindBuildings<FacilityBuilding>()
        .Where(shop => shop.UpgradeModule.CanUpgrade && Game.GameState.CanAfford(shop.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost))
        .MinBy(shop => shop.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost.Value) is { } cheapest && cheapest.UpgradeModule.StartUpgrade();
}
