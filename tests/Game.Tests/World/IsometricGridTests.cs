/*
 * Builds small IsometricGrids from text maps and checks how they place, find, move and save what
 * stands on them. MakeGrid parses the rows and subscribes to the grid's three events, which write
 * one line each into _events; a test then adds Things and compares what the grid answers. In a
 * map, the row number is V and the position in the row is U. An area's index is its corner with
 * the highest U and V, so (1,1) with size 2x2 covers tiles 0 to 1 on both axes.
 */
namespace Brambleholt.Tests.World;

public sealed class IsometricGridTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Holds texts and not the objects, because a Thing changes its Area later and the line has to
    /// keep what was true when the event came.
    /// </summary>
    private readonly List<string> _events = [];

    [Fact]
    public void Objects_are_added_moved_and_removed_with_their_tiles()
    {
        var grid = MakeGrid("....", "....", "....", "....");
        var hut = new Thing("hut", new GridArea(1, 1, 2, 2));
        grid.AddGridObject(hut);
        Assert.Same(hut, grid.FindGridObject(0, 1));
        Assert.Same(hut, grid.FindGridObject("hut"));

        // Now covers U 2 to 3 and V 1 to 2, so the point (2.9, 1.5) below lies on the hut while
        // (0,0) has become free.
        hut.MoveTo(new GridArea(3, 2, 2, 2));
        Assert.Null(grid.FindGridObject(0, 0));
        Assert.Same(hut, grid.FindGridObject(new GridPoint(2.9f, 1.5f)));

        grid.RemoveGridObject(hut);
        Assert.False(grid.ContainsGridObject(new GridIndex(0, 0), new GridSize(4, 4)));
        // The moved event hands over the area that was left, so the text names the old place (1,1)
        // and not (3,2).
        Assert.Equal(["added hut", "moved hut from ((1,1);(2x2))", "removed hut"], _events);
    }

    [Fact]
    public void Nothing_stands_on_others_on_water_or_beyond_the_edge()
    {
        var grid = MakeGrid("..~", "..#", "...");
        grid.AddGridObject(new Thing("a", new GridArea(1, 1, 1, 1)));
        // Covers U 0 to 1 and V 0 to 1 and so takes in the tile of "a". Adding doesn't throw here:
        // the refusal arrives as a logged error, which TakeErrors returns at the end.
        grid.AddGridObject(new Thing("b", new GridArea(1, 1, 2, 2)));
        // Covers U 2 to 3, but the map is three tiles wide and ends at U 2.
        grid.AddGridObject(new Thing("c", new GridArea(3, 2, 2, 1)));

        Assert.False(grid.CanPlaceGridObject(new GridArea(2, 0, 1, 1), SurfaceType.AnyTypeOfBuildableLand));
        Assert.False(grid.CanPlaceGridObject(new GridArea(2, 1, 1, 1), SurfaceType.AnyTypeOfBuildableLand));
        // The same tile was refused one line above: '#' is land, but not land to build on, so the
        // answer depends on the surface that is asked for.
        Assert.True(grid.CanPlaceGridObject(new GridArea(2, 1, 1, 1), SurfaceType.AnyTypeOfLand));
        Assert.Equal(
            [
                "[Island01] GridObject's 'b' Area ((1,1);(2x2)) overlaps with existing object or is placed in a non-buildable area.",
                "[Island01] GridObject's 'c' Area ((3,2);(2x1)) is out of bounds.",
            ],
            _app.TakeErrors());
    }

    [Fact]
    public void An_illegal_move_is_refused_and_the_grid_keeps_the_old_place()
    {
        var grid = MakeGrid("...", "...");
        var (a, b) = (new Thing("a", new GridArea(0, 0, 1, 1)), new Thing("b", new GridArea(2, 0, 1, 1)));
        grid.AddGridObject(a);
        grid.AddGridObject(b);

        // MoveTo sets Area first and raises MovedEvent afterwards. The grid's exception comes out
        // of that event, so "a" already claims (2,0) while the grid still finds it at (0,0).
        Assert.Throws<ArgumentException>(() => a.MoveTo(new GridArea(2, 0, 1, 1)));
        Assert.Same(a, grid.FindGridObject(0, 0));
        Assert.Same(b, grid.FindGridObject(2, 0));
    }

    [Fact]
    public void Neighbours_share_a_side_and_come_clockwise()
    {
        var grid = MakeGrid("....", "....", "....", "....");
        // The asked area covers U and V from 1 to 2. "corner" and "far" touch it diagonally and
        // don't count. The others are added in another order than the expected one, so that the
        // order must come from the search.
        foreach (var (name, u, v) in new[] { ("west", 0, 1), ("south", 2, 3), ("east", 3, 2), ("north", 1, 0), ("corner", 0, 0), ("far", 3, 3) })
            grid.AddGridObject(new Thing(name, new GridArea(u, v, 1, 1)));

        var found = grid.GetDirectNeighbours(new GridArea(2, 2, 2, 2)).Select(thing => thing.UniqueIdentifier);
        Assert.Equal(["north", "east", "south", "west"], found);
        Assert.True(grid.ContainsDirectNeighbour(new GridArea(2, 2, 2, 2), thing => thing.UniqueIdentifier == "south"));
        Assert.False(grid.ContainsDirectNeighbour(new GridArea(2, 2, 2, 2), thing => thing.UniqueIdentifier == "corner"));
    }

    [Fact]
    public void Surfaces_are_counted_in_twentieths()
    {
        var grid = MakeGrid("....", ".~s.");
        Assert.Equal(0.75f, grid.SurfaceTypePercentages[SurfaceType.Grass], 0.001f);
        // One sand tile of eight is 0.125, or 2.5 twentieths, and is reported as 2 twentieths,
        // 0.1. The grass with 6 of 8 is exactly 15 twentieths.
        Assert.Equal(0.1f, grid.SurfaceTypePercentages[SurfaceType.Sand], 0.001f);
        Assert.True(grid.HasSurfaceType(SurfaceType.AnyTypeOfLand));
        Assert.False(grid.HasSurfaceType(SurfaceType.Snow));
        Assert.Equal(SurfaceType.None, grid.GetSurfaceType(-1, 0));
    }

    [Fact]
    public void Only_what_the_player_built_is_saved()
    {
        var grid = MakeGrid("...");
        grid.AddGridObject(new Thing("hut", new GridArea(1, 0, 1, 1)));
        grid.AddGridObject(new Tree("tree", new GridArea(2, 0, 1, 1)));

        var saved = grid.Serialize();
        // The tree is left out because it is an IUnsavedGridObject. Thing.Serialize returns an
        // empty dictionary, so the grid itself adds TileBaseKey and Index.
        Assert.Equal(["(1,0)"], saved.InternalDictionary.Keys);
        Assert.Equal("hutKind", saved.GetStorageDict("(1,0)").Get("TileBaseKey", ""));
        Assert.Equal(new GridIndex(1, 0), saved.GetStorageDict("(1,0)").GetGridIndex("Index"));
    }

    public void Dispose() => _app.Dispose();

    private IsometricGrid MakeGrid(params string[] rows)
    {
        var grid = new IsometricGrid(IslandSetups.Parse(IslandId.Island01, $"tiles\n{string.Join('\n', rows)}\n"));
        grid.GridObjectAddedEvent += thing => _events.Add($"added {thing}");
        grid.GridObjectRemovedEvent += thing => _events.Add($"removed {thing}");
        grid.GridObjectMovedEvent += (thing, from) => _events.Add($"moved {thing} from {from}");
        return grid;
    }

    private class Thing(string name, GridArea area) : IGridObject
    {
        public event Action<IGridObject, GridArea>? MovedEvent;

        /// <summary>
        /// The accessors drop their handlers, since IsFlipped stays false and there is nothing to
        /// report.
        /// </summary>
        public event Action<IGridObject>? FlippedEvent
        {
            add { }
            remove { }
        }

        public IslandId IslandId => IslandId.Island01;

        public GridArea Area { get; private set; } = area;

        public bool IsFlipped => false;

        public SurfaceType SurfaceType => SurfaceType.AnyTypeOfBuildableLand;

        public string UniqueIdentifier => name;

        public string BaseKey => $"{name}Kind";

        /// <summary>
        /// The order matters: listeners find the new place in Area and get the old one as the
        /// argument.
        /// </summary>
        public void MoveTo(GridArea to)
        {
            var from = Area;
            Area = to;
            MovedEvent?.Invoke(this, from);
        }

        public StorageDictionary Serialize() => new();

        public override string ToString() => name;
    }

    private sealed class Tree(string name, GridArea area) : Thing(name, area), IUnsavedGridObject;
}
