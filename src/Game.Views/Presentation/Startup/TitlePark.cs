namespace Brambleholt.Presentation;

/// <summary>A corner of a park in the sun, for the screens around the game. Its camera drifts a little, as in a light breeze.</summary>
public sealed class TitlePark : Component
{
    private const float HalfHeight = 330f;
    private const float Drift = 26f;
    private const int Strollers = 16;

    /// <summary>Whatever takes more room is a meadow, on which others stand.</summary>
    private const int LargestHouse = 4;

    private static Land? _nextLand;

    private readonly Land _land = _nextLand ?? MakeLand();
    private readonly Camera _camera = new() { OrthographicSize = HalfHeight, Background = Color.Hex("3FB4D8") };

    private sealed record Land(IslandSetup Setup, IslandBackgroundLoader Background);

    /// <summary>The ground takes a moment longer than what stands on it.</summary>
    public bool IsLoading => !_land.Background.IsReady;

    /// <summary>The splash leaves time for the ground: it is begun before the rest is there.</summary>
    public static void Prepare() => _nextLand = MakeLand();

    protected override void OnCreate()
    {
        _nextLand = null;
        _camera.Sources.Add(DrawnWorld.Instance);
        Node.Add(new Node("Camera", _camera));
        Node.Add(_land.Background.Node);
        foreach (var thing in _land.Setup.StartingBuildings) Place(thing);
        Stroller.Add(Node, Strollers, _land.Setup.StartingRoads.Select(road => road.Index).ToHashSet());
        Move();
    }

    protected override void OnFrame() => Move();

    private static Land MakeLand()
    {
        var setup = IslandSetups.Parse(IslandId.None, Resources.ReadText("islands/Title.txt"));
        var background = new IslandBackgroundLoader();
        _ = new Node("Background", background);
        background.Initialize(setup);
        foreach (var road in setup.StartingRoads) background.SetRoad(road.Index, road.RoadType);
        background.Prepare();
        return new Land(setup, background);
    }

    private void Place(IslandSetupStartingBuilding thing)
    {
        var node = new Node(thing.BaseKey) { LocalPosition = GridGeometry.ToPosition(thing.Index) };
        Node.Add(node);
        if (Figures.All.TryGetValue(thing.BaseKey, out var animal))
        {
            var view = Enliven(animal, GridGeometry.GetSortingOrder(new GridPoint(thing.Index), GridSize.One));
            node.Add(new Node("Animal", view) { LocalPosition = GridGeometry.GetMiddle(GridSize.One) });
            return;
        }

        var side = Math.Max(1, (int)MathF.Round(Sprites.Get(thing.BaseKey).Size.X / GridGeometry.ElementSize.X));
        var area = new GridArea(thing.Index, new GridSize(side, side));
        TileLayers.Build(node, thing.BaseKey, area.Size).SetSortingOrder(
            side > LargestHouse ? GridGeometry.GetSortingOrder(area.Top, GridSize.One) - 1 : GridGeometry.GetSortingOrder(new GridPoint(thing.Index), area.Size));
    }

    /// <summary>It looks towards us, one way or the other, and is content.</summary>
    private static FigureView Enliven(Figure animal, int sortingOrder)
    {
        var view = new FigureView { SortingLayer = SortingLayer.GridObjects, SortingOrder = sortingOrder };
        (view.Player.Figure, view.Player.Turn) = (animal, 90 * Rng.Range(0, 2));
        new AnimalAnimator(view.Player, AnimalAnimationDefinition.Usual).Play(AnimalAnimationLoop.Idle);
        return view;
    }

    private void Move()
    {
        var time = (float)Clock.Time;
        var sway = new Vector2(MathF.Sin(time * 0.21f), MathF.Sin(time * 0.16f) * 0.5f) * Drift;
        _camera.Node.LocalPosition = new Vector3(_land.Setup.IslandBounds.Center + sway, 0f);
    }
}
