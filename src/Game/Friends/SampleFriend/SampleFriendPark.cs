/*
 * Builds the sample park from a plan among the game's resources and returns it as visiting data.
 * Each planned island gets its roads and then its quarters, through an IslandPlanner and a
 * QuarterBuilder of its own. The random source and the HomeFurnisher are shared, so draws and the
 * turn of species run on from one island to the next.
 */
namespace Brambleholt.Friends;

/// <summary>The park that everybody can visit, without a server and without friends.</summary>
public static class SampleFriendPark
{
    /// <summary>
    /// Fixed, so that the builders draw the same numbers at each build. One draw more or less
    /// shifts all that come after it.
    /// </summary>
    private const int Seed = 20;

    public static IslandsVisitingData Build(Properties properties)
    {
        var (grids, land) = (new Dictionary<IslandId, StorageDictionary>(), new Dictionary<IslandId, IReadOnlyList<GridIndex>>());
        var setups = IslandSetups.Load();
        var random = new SystemRandomProvider(Seed);
        var homes = new HomeFurnisher(properties, random);
        foreach (var planned in new ParkPlan(Resources.ReadText($"islands/{Friend.DummyFriendDisplayName}.txt")).Islands)
        {
            var island = new IslandPlanner(setups.Single(setup => setup.IslandId == planned.Id), properties);
            // Roads go first: a taken tile refuses whatever comes later.
            foreach (var road in planned.Roads) island.BuildRoad(road.Kind, road.From, road.To);
            var builder = new QuarterBuilder(island, homes, properties, random);
            foreach (var quarter in planned.Quarters) builder.Build(quarter);
            (grids[planned.Id], land[planned.Id]) = (island.Grid, island.Land);
        }

        return new IslandsVisitingData(
            Friend.DummyFriendUserId,
            Friend.DummyFriendDisplayName,
            Friend.DummyFriendZooName,
            Friend.DummyFriendXPLevel,
            Friend.DummyFriendZooLevel,
            Likes: 0)
        {
            Grids = grids,
            Land = land,
        };
    }
}
