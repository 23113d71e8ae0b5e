/*
 * Pins down the geometry of GridArea and GridIndex. An area is given by its largest corner plus
 * width and height, so (4,7,2,3) covers u 3 to 4 and v 5 to 7, and the expected values follow from
 * that.
 */
using Brambleholt.World;

namespace Brambleholt.Tests.World;

public class GridAreaTests
{
    [Fact]
    public void An_area_names_its_largest_corner_and_lists_its_tiles_row_by_row()
    {
        var area = new GridArea(4, 7, 2, 3);
        Assert.Equal("(3,5) (4,5) (3,6) (4,6) (3,7) (4,7)", string.Join(' ', area.Indices));
        Assert.Equal("((4,7);(2x3))", area.ToString());
        // A tile reaches from its index minus one up to its index, hence the half below on both
        // axes.
        Assert.Equal(new GridPoint(3.5f, 6.5f), new GridArea(4, 7, 1, 1).Center);
        Assert.Empty(new GridArea(4, 7, 0, 3).Indices);
    }

    [Theory]
    [InlineData(4, 7, 1, 1, true, true)]
    [InlineData(3, 5, 1, 1, true, true)]
    [InlineData(2, 5, 1, 1, false, false)]
    [InlineData(5, 7, 2, 1, false, true)]
    [InlineData(9, 9, 9, 9, false, true)]
    [InlineData(6, 9, 2, 2, false, false)]
    public void Areas_hold_and_touch_each_other(int u, int v, int width, int height, bool within, bool overlapping)
    {
        // The case (5,7,2,1) covers u 4 to 5 at v 7: it shares tile (4,7) but sticks out at u 5,
        // so it overlaps without being within.
        var area = new GridArea(4, 7, 2, 3);
        Assert.Equal((within, overlapping), (area.IsWithinBounds(u, v, width, height), area.IsOverlapping(u, v, width, height)));
    }

    [Fact]
    public void Neighbours_are_found_by_direction()
    {
        var here = new GridIndex(5, 5);
        Assert.Equal(new GridIndex(5, 4), here.GetNeighbour(Direction.NE));
        Assert.Equal(new GridIndex(4, 6), here.GetNeighbour(Direction.NW_SW));
        // The way to (8,1) is 3 along u and -4 along v; the step along u wins although that
        // distance is the shorter.
        Assert.Equal(Direction.SE, here.GetSingleMoveDirection(new GridIndex(8, 1)));
        Assert.False(here.IsNeighbour(new GridIndex(6, 6)));
    }

    [Fact]
    public void Walking_over_an_area_allocates_nothing()
    {
        var area = new GridArea(40, 40, 8, 8);
        var tiles = 0;
        // A first pass before measuring, so that one-time allocations do not count. Two passes
        // over 64 tiles make the 128.
        foreach (var _ in area.Indices) tiles++;
        var before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var _ in area.Indices) tiles++;
        Assert.Equal((0, 128), (GC.GetAllocatedBytesForCurrentThread() - before, tiles));
    }
}
