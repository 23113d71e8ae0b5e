/*
 * Checks how walkers move on the park's roads: wandering, following a route to a building, and
 * vanishing when the roads do. Tests spawn a Stroller through the island's RoadAgentManager, then
 * step the app's clock and call Update themselves. Both are needed, because Update catches up with
 * the time that the clock has gained.
 */
namespace Brambleholt.Tests.World;

public sealed class RoadAgentTests : IDisposable
{
    private readonly TestPark _park = new();

    private Island Island => _park.Island;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Somebody_walks_the_roads_without_leaving_them_and_goes_on_while_the_player_is_away()
    {
        var walker = Spawn();
        var tiles = new HashSet<GridIndex>();
        // Collects the tiles visited over many frames, so that a walker who stands still or strays
        // from the road is caught.
        for (var frame = 0; frame < 3000; frame++)
        {
            _park.App.Step();
            walker.Update(1.5f);
            tiles.Add(new GridIndex(walker.Position));
        }

        Assert.True(tiles.Count > 5);
        Assert.All(tiles, tile => Assert.NotNull(Island.RoadsGrid.GetRoad(tile)));
        Assert.InRange(walker.Angle, 0f, 360f);

        // One Update after a long gap must make up for the whole absence, so the counter is reset
        // first and then counts the tiles crossed in that single call.
        _park.App.Step(1000f);
        walker.Crossed = 0;
        walker.Update(1f);
        Assert.InRange(walker.Crossed, 150, 500);
        Assert.Contains(walker, Island.RoadAgentManager.RoadAgents);
    }

    [Fact]
    public void A_route_leads_to_a_road_beside_the_goal_and_ends_with_the_goal()
    {
        var shop = _park.Buy("roundBush")!;
        var walker = Spawn();
        Assert.True(walker.TrySetDestination(shop));
        // The frame limit ends the test if the walker never arrives.
        for (var frame = 0; frame < 20_000 && walker.HasPlannedPath; frame++)
        {
            _park.App.Step();
            walker.Update(2f);
        }

        _park.App.Step(0.3f);
        walker.Update(2f);
        Assert.True(shop.Area.AddRange(2).IsOverlapping(new GridIndex(walker.Position)));

        // A second route is planned so that there is one to drop when its goal is destroyed.
        Assert.True(walker.TrySetDestination(shop));
        shop.Destroy();
        walker.TryValidateRemovedObject(shop);
        Assert.False(walker.HasPlannedPath);
    }

    /// <summary>
    /// The new park has no way for a boat, so spawning one fails. A pedestrian whose roads are all
    /// destroyed is removed, and the event is raised just once.
    /// </summary>
    [Fact]
    public void Who_finds_no_road_does_not_appear_and_who_loses_it_is_gone()
    {
        Assert.False(Island.RoadAgentManager.TrySpawnRoadAgent(new Stroller(WalkerType.Boat, Island, _park.Game.Timing)));
        var walker = Spawn();
        var removed = 0;
        Island.RoadAgentManager.RoadAgentRemovedEvent += _ => removed++;
        foreach (var road in Island.Roads.ToArray()) road.Destroy();
        _park.App.Step(5f);
        walker.Update(1f);
        Assert.Equal(1, removed);
        Assert.DoesNotContain(walker, Island.RoadAgentManager.RoadAgents);
    }

    private Stroller Spawn()
    {
        var walker = new Stroller(WalkerType.Pedestrian, Island, _park.Game.Timing);
        Assert.True(Island.RoadAgentManager.TrySpawnRoadAgent(walker));
        return walker;
    }

    private sealed class Stroller(WalkerType type, Island island, Timing timing) : RoadAgent(type, island, timing)
    {
        public int Crossed { get; set; }

        public override bool IsClickable => false;

        public override void OnClicked()
        {
        }

        protected override void OnRemoved()
        {
        }

        /// <summary>
        /// Counts arrivals at the end of a tile, the measure of how far the walker went.
        /// </summary>
        protected override void OnDestinationReached(GridIndex gridIndex) => Crossed++;
    }
}
