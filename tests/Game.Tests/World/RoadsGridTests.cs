/*
 * Checks the grid that joins neighbouring road tiles and derives from them the ways that walkers
 * can take. Lay puts tiles around Middle and lets the neighbours adjust. The ways are a separate
 * step: RefreshWalkerPaths builds them and UpdateWalkerPaths renews the given tiles, so a test has
 * to call one of them before it relies on a changed layout. The last tests need no roads and
 * examine the path assets alone.
 */
using static Brambleholt.World.Direction;

namespace Brambleholt.Tests.World;

public sealed class RoadsGridTests : IDisposable
{
    private static readonly GridIndex Middle = new(5, 5);

    private readonly HeadlessApp _app = new();
    private readonly RoadsGrid _grid = new();
    private readonly RoadProperties _properties = new Properties([]).BuildingPropertiesList.RoadProperties;

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Adds the road to the grid, gives it its layers and then updates the four neighbours. The
    /// neighbours come last because they read the new tile's layers; a tile laid earlier would
    /// otherwise not know of the join.
    /// </summary>
    private RoadTileModule Lay(GridIndex index, params RoadType[] types)
    {
        var road = new RoadPreview(_properties, null, index, _grid);
        _grid.AddRoad(index, road);
        road.RoadTileModule.SetRoadLayers(types.SelectMany(type => type.CreateLayers()));
        foreach (var side in DirectionExtensions.OrdinalDirections) _grid.GetNeighbourRoad(index, side)?.RoadTileModule.UpdateWithNeighbours();
        return road.RoadTileModule;
    }

    /// <summary>
    /// Writes a way as entry&gt;exit, both as sides of the tile, so "NW&gt;SE" comes in from the NW
    /// and leaves to the SE, and "NW&gt;NW" turns back.
    /// </summary>
    private static string Describe(IEnumerable<RoadAgentPath> paths) => string.Join(' ', paths.Select(path => $"{path.EntryDirection}>{path.ExitDirection}"));

    /// <summary>
    /// Kinds of footpath join although they differ, and the side then shows the neighbour's kind
    /// together with Path. A canal beside a footpath stays unjoined.
    /// </summary>
    [Fact]
    public void Footpaths_join_each_other_and_canals_only_canals()
    {
        var stone = Lay(Middle, RoadType.StonePath);
        var mud = Lay(Middle.GetNeighbour(SE), RoadType.MudPath);
        var canal = Lay(Middle.GetNeighbour(SW), RoadType.Canal);
        Assert.Equal(new RoadTile(0, 0, 0, RoadType.MudPath | RoadType.Path), stone.RoadTile);
        Assert.Equal(new RoadLayerConnection(RoadType.StonePath | RoadType.Path, true, true), mud.RoadLayers[0].Connections.NW);
        Assert.Equal(RoadTile.Empty, canal.RoadTile);

        var bridge = Lay(canal.Area.Index.GetNeighbour(SW), RoadType.Path, RoadType.Canal);
        // On a crossing each layer joins for itself: the path layer finds no partner in the canal
        // to the NE, while the canal layer does.
        Assert.Equal(RoadLayerConnections.Empty, bridge.RoadLayers[0].Connections);
        Assert.Equal(RoadType.Canal, bridge.RoadTile.NE);
    }

    [Fact]
    public void One_way_roads_join_only_along_their_flow()
    {
        // Both roads flow to the SE, and the second lies SE of the first. The first can therefore
        // be left on that side but not entered from it.
        var data = new BaseRoadTypeData(RoadType.Path, RoadType.Path, IsOneWay: true, IsTrashable: true);
        var (first, second) = (Lay(Middle), Lay(Middle.GetNeighbour(SE)));
        second.SetRoadLayers([new RoadLayer(data, SE)]);
        first.SetRoadLayers([new RoadLayer(data, SE)]);
        Assert.Equal((false, true), (first.RoadLayers[0].Connections.SE.CanEnter, first.RoadLayers[0].Connections.SE.CanExit));
        // Now the two flow against each other, so the join disappears. The first tile is updated
        // by hand, since it has to read its neighbour's new layers.
        second.SetRoadLayers([new RoadLayer(data, NW)]);
        first.UpdateWithNeighbours();
        Assert.Equal(RoadLayerConnection.Empty, first.RoadLayers[0].Connections.SE);
    }

    [Fact]
    public void A_tile_tells_only_when_it_looks_different()
    {
        var changes = 0;
        var road = Lay(Middle, RoadType.Path);
        road.RoadTileChangedEvent += () => changes++;
        Lay(Middle.GetNeighbour(NE), RoadType.Path);
        // The new neighbour has already raised the event once through Lay. This update finds the
        // same look and must stay silent.
        road.UpdateWithNeighbours();
        Assert.Equal(1, changes);
    }

    /// <summary>
    /// In the middle of a road, turning back is offered only on request. At the end tile it is the
    /// only way, so it is given even when turnAround is false.
    /// </summary>
    [Fact]
    public void Wanderers_go_on_and_turn_back_only_where_the_road_ends()
    {
        Lay(Middle.GetNeighbour(NW), RoadType.Path);
        Lay(Middle, RoadType.Path);
        Lay(Middle.GetNeighbour(SE), RoadType.WoodPath);
        _grid.RefreshWalkerPaths();
        Assert.Equal("NW>NW NW>SE SE>NW SE>SE", Describe(_grid.GetPathsAtIndex(Middle, WalkerType.Pedestrian)));
        Assert.Equal("NW>SE", Describe(_grid.GetPathsFromDirectionAtIndex(Middle, WalkerType.Pedestrian, NW, turnAround: false)));
        Assert.Equal("NW>NW NW>SE", Describe(_grid.GetPathsFromDirectionAtIndex(Middle, WalkerType.Pedestrian, NW, turnAround: true)));
        Assert.Equal("NW>NW", Describe(_grid.GetPathsFromDirectionAtIndex(Middle.GetNeighbour(SE), WalkerType.Pedestrian, NW, turnAround: false)));
        Assert.Empty(_grid.GetPathsAtIndex(Middle, WalkerType.Boat));
        Assert.Empty(_grid.GetPathsFromDirectionAtIndex(new GridIndex(0, 0), WalkerType.Pedestrian, NW, turnAround: true));
    }

    [Fact]
    public void Paths_follow_a_change_when_they_are_told_of_it()
    {
        var end = Middle.GetNeighbour(SE);
        Lay(Middle, RoadType.Path);
        Lay(end, RoadType.Path);
        _grid.RefreshWalkerPaths();
        var spawnable = _grid.GetSpawnableIndices(WalkerType.Pedestrian);
        Assert.Equal([Middle, end], spawnable);

        // The list of spawnable tiles is live and loses the tile at once. The way at Middle is
        // still the old one until the road is joined anew and the paths are updated, in that
        // order.
        _grid.RemoveRoad(end);
        Assert.Equal([Middle], spawnable);
        Assert.Equal("SE>SE", Describe(_grid.GetPathsAtIndex(Middle, WalkerType.Pedestrian)));

        _grid.GetRoad(Middle)!.RoadTileModule.UpdateWithNeighbours();
        _grid.UpdateWalkerPaths([end, Middle]);
        Assert.Empty(_grid.GetPathsAtIndex(Middle, WalkerType.Pedestrian));
        Assert.Equal([Middle], spawnable);
    }

    /// <summary>
    /// Tries each style with every pair of entry and exit. Leaving to the SE means entering the
    /// next tile from its NW, and both positions must meet there, or walkers would jump at the
    /// border.
    /// </summary>
    [Fact]
    public void Every_way_ends_where_the_next_tiles_begin()
    {
        foreach (var style in Enum.GetValues<WalkerPathType>())
        {
            var assets = RoadPathAssetCollection.GetAsset(style)!;
            foreach (var entry in DirectionExtensions.OrdinalDirections)
            {
                foreach (var exit in DirectionExtensions.OrdinalDirections)
                {
                    var path = new RoadAgentPath(Middle, assets.GetPathAsset((entry, exit))!);
                    var next = new RoadAgentPath(path.ExitIndex, assets.GetPathAsset((exit.Opposite(), exit))!);
                    // A distance beyond the end is held at the end, so adding 1 still gives the
                    // last position.
                    Assert.Equal(0f, path.Position(path.TotalDistance + 1f).DistanceTo(next.Position(0f)), 1e-4f);
                    // A step of 0.05 along the way may move the walker by no more than that, apart
                    // from rounding. Less is allowed, since a bend shortens the straight distance.
                    for (var distance = 0f; distance < path.TotalDistance; distance += 0.05f)
                        Assert.InRange(path.Position(distance).DistanceTo(path.Position(distance + 0.05f)), 0f, 0.0501f);
                }
            }
        }
    }

    [Fact]
    public void A_pattern_that_hugs_an_edge_needs_it_free()
    {
        // Only SE is set to Block. NW keeps Ignore, but NW_SE, which includes SE, also reads
        // Block.
        var asset = new RoadAgentPathAsset(NW, NW, []) { SE = NeighbourType.Block };
        Assert.Equal([NeighbourType.Ignore, NeighbourType.Block, NeighbourType.Block],
            [asset.GetNeighbourType(NW), asset.GetNeighbourType(SE), asset.GetNeighbourType(NW_SE)]);
    }
}
