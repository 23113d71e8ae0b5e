/*
 * Loads a small all-water island from text and checks through its ground map which tiles are
 * closed, before and after a plot is unlocked.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class IslandBackgroundTests
{
    [Fact]
    public void Bought_land_opens_with_the_coast_beside_it()
    {
        using var app = new HeadlessApp();
        var loader = new IslandBackgroundLoader();
        app.Root.Add(new Node("Background", loader));
        var water = string.Join('\n', Enumerable.Repeat(new string('.', 24), 16));
        loader.Initialize(IslandSetups.Parse(IslandId.Island01, $"land\no 3 -\n- 3 -\n\ntiles\n{water}\n"));
        var map = loader.Node.GetBelow<GroundView>()!.Map;

        Assert.False(map.IsClosed(3, 3));
        Assert.False(map.IsClosed(3, 12));
        Assert.True(map.IsClosed(12, 3));
        Assert.True(map.IsClosed(20, 3));

        // With 24 by 16 tiles on 3 by 2 plots a plot is 8 wide: plot (1, 0) holds U 8 to 15, and U
        // 20 lies in the coast plot beside it.
        loader.SetUnlocked(new GridIndex(1, 0), true);
        Assert.False(map.IsClosed(12, 3));
        Assert.False(map.IsClosed(20, 3));
        Assert.True(map.IsClosed(20, 12));

        loader.SetRoad(new GridIndex(5, 5), RoadType.WoodPathOverCanal);
        Assert.Equal(Paving.WoodPath, map.GetPaving(5, 5));
    }
}
