/*
 * Checks how animals appear on the map and leave it, and how water is sorted into lake, sea and
 * open water. The constructor subscribes to the manager's spawn and despawn events, so _came and
 * _left list the animals in the order of the events. A test sets a delay function for a type, lets
 * time pass with Step and compares these lists with the manager's own.
 */
namespace Brambleholt.Tests.World;

public sealed class MapLifeTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly List<MapLifeAnimal> _came = [];
    private readonly List<MapLifeAnimal> _left = [];

    public MapLifeTests()
    {
        Life.MapLifeSpawnedEvent += _came.Add;
        Life.MapLifeDespawnedEvent += _left.Add;
    }

    private MapLifeManager Life => _park.Island.MapLifeManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Creatures_come_one_after_another_until_they_are_stopped()
    {
        Life.SpawnAfterDelay(MapLifeAnimalType.Bird, () => 1.0);
        Life.SpawnAfterDelay(MapLifeAnimalType.Bird, () => 2.0);
        // 25 steps of 0.25 seconds are 6.25 seconds. Waits of 2 seconds give three birds; had the
        // second call started a row of its own beside the first, there would be 6 + 3 = 9.
        _park.App.Step(0.25f, 25);
        Assert.Equal(3, _came.Count);
        Assert.Equal(_came, Life.MapLifeAnimals);

        Life.StopSpawningMapLife(MapLifeAnimalType.Bird);
        _park.App.Step(0.25f, 25);
        Assert.Equal(3, _came.Count);

        Life.DespawnMapLife(_came[0]);
        Life.DespawnAll();
        // The first bird was sent away by hand and is reported once: DespawnAll reports those that
        // are left, in the order they came.
        Assert.Equal(_came, _left);
        Assert.Empty(Life.MapLifeAnimals);
    }

    [Fact]
    public void Flocks_come_in_over_the_edge_that_they_turn_their_back_to()
    {
        Life.SpawnAfterDelay(MapLifeAnimalType.Bird, () => 0.5);
        _park.App.Step(0.25f, 100);
        var size = _park.Island.IsometricGrid.Size;
        Assert.All(_came.Cast<Bird>(), bird =>
        {
            var (near, far) = (-0.1f * size.U, 1.1f * size.U);
            Assert.Equal(new Range<float>(near, far), bird.MapRange);
            // NW has to start with U at the far edge, NE with V at the far edge, SE with U at the
            // near edge, and any other direction with V at the near edge. Both limits come from
            // size.U, also where V is compared.
            Assert.Equal(bird.Direction is Direction.NW or Direction.NE ? far : near, bird.Direction is Direction.NW or Direction.SE ? bird.Point.U : bird.Point.V);
        });
    }

    [Fact]
    public void Butterflies_live_around_decorations_and_are_told_how_many_there_are()
    {
        var bed = _park.Open<SpecialDecorationBuilding>("daisyBed");
        var told = 0;
        // The assignment is also the value of the lambda, so the count of 1 serves as the delay,
        // and 2.5 seconds are enough for a butterfly.
        Life.SpawnAfterDelayDecoration(MapLifeAnimalType.Butterfly, decorations => told = decorations);
        _park.App.Step(0.25f, 10);
        Assert.Equal(1, told);
        Assert.All(_came.Cast<Butterfly>(), butterfly => Assert.Equal(bed.Area.Center, butterfly.Point));
        Assert.NotEmpty(_came);
    }

    [Fact]
    public void Lakes_are_no_sea_and_shores_no_open_water()
    {
        var tiles = """
            ~~~~~~~~~~
            ~........~
            ~.~~~~~..~
            ~.~~~~~..~
            ~.~~~~~..~
            ~........~
            ~~~~~~~~~~
            """;
        var waters = new IslandWaters(new IsometricGrid(IslandSetups.Parse(IslandId.Island01, $"tiles\n{tiles}\n")));
        Assert.True(waters.IsLake(new GridIndex(2, 2)));
        Assert.False(waters.IsLake(new GridIndex(0, 3)));
        Assert.False(waters.IsLake(new GridIndex(1, 1)));
        // The lake covers U 2 to 6 and V 2 to 4. Without the tiles that touch land, the middle row
        // from 3 to 5 remains; the sea is one tile wide and adds none.
        Assert.Equal([new GridIndex(3, 3), new GridIndex(4, 3), new GridIndex(5, 3)], waters.OpenWater);
    }
}
