/*
 * Runs the island's wild animals through their view and checks that views are reused and that
 * destroying the view ends the life. The constructor subscribes before the view is initialized, so
 * _came also holds the animals that appear during Initialize.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class MapLifeViewTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly List<MapLifeAnimal> _came = [];
    private readonly List<MapLifeAnimal> _left = [];

    public MapLifeViewTests()
    {
        Life.MapLifeSpawnedEvent += _came.Add;
        Life.MapLifeDespawnedEvent += _left.Add;
    }

    private MapLifeManager Life => _park.Island.MapLifeManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_has_left_makes_room_for_the_next()
    {
        var (grid, view) = (new IslandIsometricGridView(), new MapLifeManagerView());
        _park.App.Root.Add(new Node("Grid", grid, view));
        view.Initialize(Life, grid, _park.Game.Timing);
        Assert.NotEmpty(_came);
        var made = CountViews();
        // 1500 steps of 0.2 seconds make 300 seconds, in which birds, butterflies and water
        // animals must all have left at least once.
        _park.App.Step(0.2f, 1500);
        Assert.Contains(_left, animal => animal is AquaticAnimal);
        Assert.Contains(_left, animal => animal is Bird);
        Assert.Contains(_left, animal => animal is Butterfly);
        Assert.InRange(Life.MapLifeAnimals.Count, 1, 40);
        // Nobody is made while the player looks.
        Assert.Equal(made, CountViews());
        // Animals are reused as well: no more different ones may have come than there were views
        // at the start.
        Assert.InRange(_came.Distinct().Count(), 1, made);

        view.Node.Destroy();
        _park.App.Step();
        Assert.Empty(Life.MapLifeAnimals);
        var count = _came.Count;
        // Another 40 seconds in which nobody new may come.
        _park.App.Step(0.2f, 200);
        Assert.Equal(count, _came.Count);

        int CountViews() => grid.Node.AllBelow<MapLifeViewBase>().Count();
    }

    [Fact]
    public void Every_weather_has_its_look()
    {
        foreach (var type in _park.Game.Properties.WeatherProperties.Types) Assert.NotEmpty(WeatherAssetCollection.GetAsset(type.WeatherType)!);
    }
}
