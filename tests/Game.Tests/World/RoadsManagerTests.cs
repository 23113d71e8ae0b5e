/*
 * Checks which kinds of road the player may build and that they are kept in the save. RoadsManager
 * combines the saved kinds with those that the level brings, so the test builds a GameState and
 * raises its level with XP.
 */
namespace Brambleholt.Tests.World;

public sealed class RoadsManagerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Properties _properties = new([]);

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Levels_bring_kinds_of_road_that_stay_unlocked()
    {
        var stats = new GameStats(new StorageDictionary(), new Device(new StorageDictionary()).User, _properties.AnalyticsProperties);
        var runner = new RoutineRunner("Test");
        var diary = new GameEventSequenceManager(new(), new Timing(new()), _properties.GameEventSequenceProperties, runner);
        var state = new GameState(new(), _properties.MultiplierProperties, _properties.GameStateProperties, stats, diary, runner);
        var storage = new StorageDictionary();
        // Snow path is saved as unlocked beforehand, to show that loading keeps it whatever the
        // level is.
        storage.SetEnum("UnlockedRoadTypes", RoadType.SnowPath);
        var roads = new RoadsManager(storage, state, _properties.AllRoadLayerProperties);
        var woodLevel = roads.GetLevelForRoadType(RoadType.WoodPath);
        Assert.Equal((true, false, true, false), (Has(RoadType.Path), Has(RoadType.WoodPath), Has(RoadType.SnowPath), Has(RoadType.None)));

        state.EarnCurrencies(new Currencies(CurrencyType.XP, state.GetXpForLevel(woodLevel)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        // A crossing is unlocked when both of its kinds are: wood and path are, but the canal is
        // still missing.
        Assert.Equal((true, false), (Has(RoadType.WoodPathOverPath), Has(RoadType.PathOverCanal)));
        Assert.Equal(RoadType.Path | RoadType.WoodPath | RoadType.SnowPath, roads.Serialize().GetEnum("UnlockedRoadTypes", RoadType.None));

        // Only single kinds can be unlocked; a crossing is refused with an error.
        roads.UnlockRoadType(RoadType.PathOverCanal);
        Assert.Single(_app.TakeErrors());

        bool Has(RoadType type) => roads.IsRoadTypeUnlocked(type);
    }
}
