/*
 * Checks the building counters of a running game while buildings are opened, moved, stored,
 * upgraded, destroyed and loaded again. Some counters only follow what stands in the park now,
 * others keep what has ever happened, and the tests set the two side by side. Every test gets its
 * own TestPark with plenty of cash, acts on it through the real managers and builders, and then
 * reads the values through Stats.
 */
namespace Brambleholt.Tests.World;

/// <summary>What quests will ask for is counted from the first day on.</summary>
public sealed class BuildingStatsTests : IDisposable
{
    private readonly TestPark _park = new();

    public BuildingStatsTests() => _park.Earn(CurrencyType.Cash, 1_000_000);

    /// <summary>
    /// Looked up anew on each use, so it belongs to the current game even after the park has been
    /// loaded again.
    /// </summary>
    private AllBuildingStats Stats => _park.Game.GameStats.AllBuildingStats;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void What_stands_is_told_from_what_was_ever_built()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Open<DecorationBuilding>("appleTree").Destroy();
        _park.Buy("windmill");
        // The stand and the tree make 2 built, and only the stand is left. The windmill was bought
        // but not opened, so it doesn't count yet.
        Assert.Equal((2, 1), (Stats.BuildingStats.BuildingStats.NumberOfBuildingsBuilt.Value, Stats.BuildingStats.BuildingStats.NumberOfActiveBuildings.Value));
        // The count by decoration type keeps the destroyed tree, while the count by key drops it.
        Assert.Equal(
            (1, 0),
            (Stats.DecorationBuildingStats.GetBuildingCountPerDecorationTypeProperty(DecorationType.Tree).Value,
             Stats.GetBuildingCountProperty("appleTree").Value));
        Assert.Equal(1, Stats.FacilityBuildingStats.GetBuildingStats(Rarity.Common).NumberOfActiveBuildings.Value);

        // Turning a building on the spot counts as a move. Putting it into the warehouse adds
        // none, and the count outlives the building's stay in the park.
        _park.Island.MoveBuilding(stand, stand.Area.Index, isFlipped: true);
        stand.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.Equal((1, 0, 0), (Stats.GetMoveCountPerBuilding("lemonadeStand").Value, Stats.GetBuildingCountProperty("lemonadeStand").Value, Connected("lemonadeStand")));
        PlaceFromWarehouse("lemonadeStand");
        Assert.Equal((1, 1), (Stats.GetBuildingCountProperty("lemonadeStand").Value, Connected("lemonadeStand")));
    }

    [Fact]
    public void A_thing_won_counts_once_when_it_is_placed()
    {
        _park.Game.WarehouseManager.AddBuilding(_park.Kind<BuildingProperties>("appleTree"), WarehouseSource.Chest, GridObjectObtainSource.Chest, false);
        PlaceFromWarehouse("appleTree");
        // Lying in the warehouse counted for nothing, and placing it counts once.
        Assert.Equal((1, 1), (Stats.GetBuildingCountProperty("appleTree").Value, Stats.BuildingStats.BuildingStats.NumberOfActiveBuildings.Value));
    }

    [Fact]
    public void Upgrades_go_with_their_building_and_come_back_with_it()
    {
        _park.Earn(CurrencyType.Gold, 100);
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        stand.UpgradeModule.UpgradeImmediately();
        stand.UpgradeModule.UpgradeImmediately();
        // A building counts at every level it has reached: at level 2 the stand appears under both
        // 1 and 2.
        Assert.Equal((1, 1, 2), (AtLevel(1), AtLevel(2), Stats.GetActiveUpgradeCountPerBuildingBaseKey("lemonadeStand").Value));
        stand.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.Equal((0, 0, 0), (AtLevel(1), AtLevel(2), Stats.GetActiveUpgradeCountPerBuildingBaseKey("lemonadeStand").Value));
        PlaceFromWarehouse("lemonadeStand");
        // The last value is the count of upgrades ever made. It is 2 and not 4, so bringing the
        // stand back doesn't count its upgrades a second time.
        Assert.Equal((1, 1, 2), (AtLevel(1), AtLevel(2), Stats.GetUpgradeCountPerBuildingBaseKey("lemonadeStand").Value));
        Assert.Equal((2, 0), (Stats.FacilityBuildingStats.NumberOfUpgrades.Value, Stats.FacilityBuildingStats.NumberOfMaxLevelUpgrades.Value));

        int AtLevel(int level) => Stats.GetActiveBuildingTypeCountPerUpgradeLevel(BuildingType.Commercial, level).Value;
    }

    [Fact]
    public void A_park_that_is_loaded_again_and_again_keeps_its_counts()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Open<ProviderBuilding>("windmill");
        // Counters that added loaded buildings to saved numbers would grow with every round, so
        // three rounds make such a mistake plain.
        for (var i = 0; i < 3; i++) _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal(
            (1, 1, 2),
            (Stats.GetBuildingProvidedWithPowerCountPropertyBaseKey("lemonadeStand").Value,
             Connected("lemonadeStand"),
             Stats.BuildingStats.BuildingStats.NumberOfActiveBuildings.Value));
        // Searched for again, because the windmill returned by Open belongs to the park before it
        // was loaded.
        _park.Island.FindBuilding<ProviderBuilding>()!.Destroy();
        Assert.Equal(0, Stats.GetBuildingProvidedWithPowerCountPropertyBaseKey("lemonadeStand").Value);
    }

    [Fact]
    public void Coins_are_counted_one_by_one_and_the_gates_till_by_the_time()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Open<ProviderBuilding>("windmill");
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        // The stand is looked up after the return for the same reason, and the cash is noted
        // before the press to measure what it brings.
        var (cash, stand) = (_park.Balance.GetValue(CurrencyType.Cash), _park.Island.FindBuilding<FacilityBuilding>()!);
        stand.OnPressed();
        // The counter grows by the amount of cash, not by one for each press.
        Assert.Equal(_park.Balance.GetValue(CurrencyType.Cash) - cash, Stats.NumberOfTimesCashProfitCollected.Value);
        Assert.True(_park.Game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit());
        // The gate adds one per collection, however much it holds. A whole day has filled it to
        // its maximum, so the second counter goes up too.
        Assert.Equal((1, 1), (Stats.NumberOfTimesEntranceProfitCollected.Value, Stats.NumberOfTimesEntranceMaxProfitCollected.Value));
    }

    [Fact]
    public void Roads_count_until_they_are_taken_away()
    {
        var before = Stats.NumberOfRoadsBuilt.Value;
        // A new park already has roads, and they are counted by layer across all islands. The test
        // therefore compares with this start value, not with zero.
        Assert.Equal(_park.Game.IslandsManager.Islands.Sum(island => island.Roads.Sum(road => road.RoadLayers.Count)), before);
        var road = _park.Island.AddRoad(new GridIndex(90, 100), RoadType.Path);
        Assert.Equal(before + 1, Stats.NumberOfRoadsBuilt.Value);
        road.Destroy();
        Assert.Equal(before, Stats.NumberOfRoadsBuilt.Value);
    }

    [Fact]
    public void Only_shops_count_as_perfect_shops()
    {
        // Fetched once, before anything is built, so the checks below also show that the value
        // keeps itself up to date.
        var count = QuestKinds.Find(QuestType.ActiveMaximumUpgradedFacilities)!.Count(_park.Game.QuestFactory.Sources, QuestSubject.Anything)!;
        _park.Earn(CurrencyType.Gold, 1000);
        var (mill, stand) = (_park.Open<ProviderBuilding>("windmill"), _park.Open<FacilityBuilding>("lemonadeStand"));
        // Both buildings go to their highest level, yet the count is 1: the windmill is a
        // provider, not a facility. Destroying it must therefore change nothing.
        foreach (var module in (UpgradeBuildingModule[])[mill.UpgradeModule, stand.UpgradeModule])
            while (!module.IsMaxLevel) module.UpgradeImmediately();
        Assert.Equal(1, count.Value);
        mill.Destroy();
        Assert.Equal(1, count.Value);
        stand.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.Equal(0, count.Value);
        PlaceFromWarehouse("lemonadeStand");
        Assert.Equal(1, count.Value);
    }

    private int Connected(string baseKey) => Stats.GetBuildingConnectedToRoadCountProperty(baseKey).Value;

    /// <summary>
    /// The building has to be in the warehouse already, since a failed search isn't handled. The
    /// spot is fixed, so it must be free, and it lies by a road: the first test expects a stand
    /// placed here to be connected.
    /// </summary>
    private void PlaceFromWarehouse(string baseKey)
    {
        var (builder, warehouse) = (_park.Island.BuildingBuilder, _park.Game.WarehouseManager);
        builder.StartBuilding(new WarehouseBuildingBuilderRequest(warehouse, warehouse.FindBuilding(baseKey)!, 0), new GridIndex(85, 107), moveCameraToTarget: false);
        builder.FinishProcess();
    }
}
