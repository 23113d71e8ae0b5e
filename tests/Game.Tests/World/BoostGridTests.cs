/*
 * Checks that the grid adds up boosts by giver, replaces a giver's old area when it moves, and
 * reports changed cells through its event.
 */
namespace Brambleholt.Tests.World;

public sealed class BoostGridTests
{
    private readonly BoostGrid _grid = new();
    private readonly List<GridIndex> _changed = [];

    public BoostGridTests() => _grid.BoostChangedEvent += _changed.Add;

    [Fact]
    public void Each_giver_counts_once_and_takes_its_boost_along()
    {
        _grid.SetBoost("carousel", new GridArea(4, 4, 3, 3), 10);
        _grid.SetBoost("wheel", new GridArea(5, 5, 3, 3), 25);
        // Several cells of the area lie under both givers, yet each adds its boost once: 10 + 25.
        Assert.Equal((35, 0), (_grid.GetBoostInArea(new GridArea(5, 5, 4, 4)), _grid.GetBoostInArea(new GridArea(20, 20, 4, 4))));
        _changed.Clear();
        _grid.SetBoost("carousel", new GridArea(4, 4, 3, 3), 10);
        Assert.Empty(_changed);

        _grid.SetBoost("carousel", new GridArea(5, 4, 3, 3), 10);
        // One step sideways frees a column of 3 cells and enters another 3; the 6 in between keep
        // their boost and aren't reported.
        Assert.Equal(6, _changed.Count);
        Assert.Equal(0, _grid.GetBoostInArea(new GridArea(2, 4, 1, 3)));
        _grid.RemoveBoost("carousel");
        Assert.Equal(25, _grid.GetBoostInArea(new GridArea(5, 5, 4, 4)));
    }
}
