/*
 * Builds the node tree for one island, connects it to the game's state and tears the connections
 * down again. The template creates the components unconnected; Initialize then hands each one its
 * part of the island, the game and its sibling views, and LoadIslandRoutine passes on the
 * background loader's routine. IslandsManagerView makes these calls in that order, announces the
 * view before and after loading, and destroys its node when another island is opened. Land
 * unlocked in the meantime reaches the ground through an event of the island's ExpansionManager,
 * which is held from Initialize to OnDestroy.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>An island as it is seen: its ground, everything on it, the signs above, and the camera that looks at it.</summary>
public sealed class IslandView : Component
{
    private const int CameraDepth = 0;

    /// <summary>Units of the island for each unit of the interface that hangs over it.</summary>
    private const float OverlayScale = 0.68f;

    private static readonly Color Sea = Color.Hex("3FB4D8");

    /// <summary>
    /// Only objects that are needed at construction are tied together here, such as the one camera
    /// shared by canvas, sorter, camera operator and weather. Nothing knows an island until
    /// Initialize runs.
    /// </summary>
    public static readonly Template<IslandView> Template = new(() =>
    {
        var camera = new Camera { Depth = CameraDepth, Background = Sea };
        camera.Sources.Add(DrawnWorld.Instance);
        camera.Sources.Add(UiScreens.Instance);
        var canvas = new Canvas { IsInWorld = true, Camera = camera, SortingOrder = -1 };
        var sorter = new OverlayLinkSorter { Camera = camera };
        var view = new IslandView
        {
            Camera = camera,
            IslandInput = new IslandInput(),
            OverlayManager = new OverlayManager { Canvas = canvas, OverlayLinkSorter = sorter },
            IslandBackgroundLoader = new IslandBackgroundLoader(),
            CameraOperatorView = new IslandCameraOperatorView { CameraToOperate = camera },
            IsometricGridView = new IslandIsometricGridView(),
            RoadBuilderView = new RoadBuilderView(),
            BuildingBuilderView = new BuildingBuilderView(),
            HabitatObjectBuilderView = new HabitatObjectBuilderView(),
            HabitatObjectInfoManagerView = new HabitatObjectInfoManagerView(),
            ExpansionManagerView = new ExpansionManagerView(),
            GroundTouches = new GroundTouches(),
            RoadAgentManagerView = new RoadAgentManagerView(),
            MapLifeManagerView = new MapLifeManagerView(),
            WeatherManagerView = new WeatherManagerView { Camera = camera },
            GridOverlay = new GridOverlay(),
            GridColorManager = new GridColorManager(),
        };
        // The node is discarded because it stays reachable as the view's own Node, which is what
        // IslandsManagerView destroys. Overlays are scaled down on their own branch: 100 units of
        // interface cover 68 units of the island.
        _ = new Node("Island", view, view.IslandInput, view.CameraOperatorView, view.IslandBackgroundLoader, view.RoadBuilderView, view.HabitatObjectInfoManagerView)
        {
            new Node("Camera", camera) { new Node("Weather", view.WeatherManagerView) },
            new Node("Colors", view.GridOverlay, view.GridColorManager),
            new Node(
                "Grid", view.IsometricGridView, view.BuildingBuilderView, view.HabitatObjectBuilderView, view.ExpansionManagerView, view.RoadAgentManagerView,
                view.MapLifeManagerView, view.GroundTouches),
            new Node("Overlays", canvas, sorter, view.OverlayManager) { LocalScale = new Vector3(OverlayScale, OverlayScale, 1f) },
        };
        return view;
    });

    public required Camera Camera { get; init; }

    public required IslandInput IslandInput { get; init; }

    public required OverlayManager OverlayManager { get; init; }

    public required IslandBackgroundLoader IslandBackgroundLoader { get; init; }

    public required IslandCameraOperatorView CameraOperatorView { get; init; }

    public required IslandIsometricGridView IsometricGridView { get; init; }

    public required RoadBuilderView RoadBuilderView { get; init; }

    public required BuildingBuilderView BuildingBuilderView { get; init; }

    public required HabitatObjectBuilderView HabitatObjectBuilderView { get; init; }

    public required HabitatObjectInfoManagerView HabitatObjectInfoManagerView { get; init; }

    public required ExpansionManagerView ExpansionManagerView { get; init; }

    public required GroundTouches GroundTouches { get; init; }

    public required RoadAgentManagerView RoadAgentManagerView { get; init; }

    public required MapLifeManagerView MapLifeManagerView { get; init; }

    public required WeatherManagerView WeatherManagerView { get; init; }

    public required GridOverlay GridOverlay { get; init; }

    public required GridColorManager GridColorManager { get; init; }

    /// <summary>
    /// Null until Initialize has run, despite its type, which is why OnDestroy checks it.
    /// </summary>
    public Island Island { get; private set; } = null!;

    /// <summary>There as soon as there is an island.</summary>
    public GridObjectOfInterestManager? GridObjectOfInterestManager { get; private set; }

    /// <summary>
    /// Call once for each view, before LoadIslandRoutine. The order matters: the background loader
    /// and the grid view are set up before the builders and managers that receive them.
    /// </summary>
    public void Initialize(Island island, Game game, InputDisableRequestHandler inputDisableRequestHandler)
    {
        Island = island;
        Picker.WorldCamera = Camera;
        var setup = island.IslandSetup;
        OverlayManager.Initialize(inputDisableRequestHandler, InputHandlerFlags.IslandOverlay);
        // On a visit the island's input is held off by a request, so this flag keeps guests in the
        // picker's layers while the other grid objects drop out of them.
        IslandInput.Initialize(inputDisableRequestHandler, mayGreetGuests: game.IsVisited);
        // Whoever looks at nothing but the park finds out of it with a tap.
        IslandInput.PointerClickEvent += _ =>
        {
            // PointerClickEvent comes after the handlers have been offered the click, whether or
            // not one took it, so a tap on a building also closes photo mode. The lambda needs no
            // detaching, since IslandInput belongs to this same view.
            if (game.PopupManager.TopPopupRequest is PhotoModePopupRequest photo) game.PopupManager.ClosePopup(photo);
        };
        IslandBackgroundLoader.Initialize(setup);
        // The setup only tells which blocks are unlocked at the beginning, so the present state of
        // each block is copied over it. The event below reports later unlocks alone; without this
        // loop, land bought earlier would keep its initial state.
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) IslandBackgroundLoader.SetUnlocked(new GridIndex(block.U, block.V), block.IsUnlocked);
        island.ExpansionManager.ExpansionUnlockedEvent += OnExpansionUnlocked;
        // The grid view is passed along before it is initialized, which works because the grid
        // view needs these dependencies for its own Initialize. The same object serves the road
        // agents further down.
        var dependencies = new GridObjectViewDependencies(
            game.Timing, IsometricGridView, OverlayManager, game.GameplayModeManager, game.PopupManager, game.GameState, game.IslandsManager, game.WarehouseManager,
            game.MovieTheaterManager, game.GiftShopManager, game.VisitorQuestManager, game.DailyQuestsManager, game.EventRoster, game.Properties.AllEventsProperties,
            game.BreedingOpportunities, game.SocialManager.FriendsModule);
        IsometricGridView.Initialize(island, IslandInput, dependencies, IslandBackgroundLoader);
        RoadBuilderView.Initialize(
            island.RoadBuilder, game.PopupManager, IsometricGridView, IslandBackgroundLoader, IslandInput, CameraOperatorView, inputDisableRequestHandler);
        var entrance = setup.SpecialBuildings.FirstOrDefault(building => building.Type == SpecialBuildingType.ZooEntrance);
        // The gate is null both when the setup has no entrance and when nothing stands on the grid
        // at its index. The arrival is then (0, 0), but the camera operator is given null in place
        // of that point.
        var gate = entrance is null ? null : island.IsometricGrid.FindGridObject(entrance.Index);
        var arrival = gate is null ? default : GridGeometry.ToPosition(gate.Area.Center);
        // A visit gets a flight built around the arrival point; at home the island's own opening
        // flight is taken instead, and TakeOpeningFlight isn't called at all on a visit.
        CameraOperatorView.Initialize(
            game.Timing, inputDisableRequestHandler, island.CameraOperator, IslandInput, setup.IslandBounds,
            gate is null ? null : new Vector2(arrival.X, arrival.Y),
            game.IsVisited ? VisitingFlight.Over(island, new Vector2(arrival.X, arrival.Y)) : island.TakeOpeningFlight(), new LandOutline(setup));
        // Looks up the object and its view anew at each call, so it follows whatever stands at the
        // point by then. It gives null when the tile is empty or when its object has no view, as
        // with kinds for which CreateView returns null.
        CameraOperatorView.FindPicture = point =>
            island.IsometricGrid.FindGridObject(new GridIndex(point)) is { } thing && IsometricGridView.GetGridObjectView(thing) is { } view ? OverlayLink.FindBounds(view.Node) : null;
        BuildingBuilderView.Initialize(island.BuildingBuilder, IsometricGridView, CameraOperatorView, IslandInput, inputDisableRequestHandler);
        HabitatObjectBuilderView.Initialize(island.HabitatGridObjectBuilder, IsometricGridView, CameraOperatorView, IslandInput, inputDisableRequestHandler);
        HabitatObjectInfoManagerView.Initialize(game.HabitatObjectInfoManager, IslandInput, game.PopupManager, CameraOperatorView);
        GridOverlay.Initialize(setup.Size, SortingLayer.Background);
        // Takes the overlay that was given its size just above, so the two calls belong in this
        // order.
        GridColorManager.Initialize(IsometricGridView, island.BuildingBuilder, island.ExpansionManager, GridOverlay);
        ExpansionManagerView.Initialize(island, IsometricGridView, IslandInput, game.PopupManager, CameraOperatorView);
        GroundTouches.Initialize(IsometricGridView, IslandInput);
        RoadAgentManagerView.Initialize(island, IslandInput, dependencies, CameraOperatorView);
        MapLifeManagerView.Initialize(island.MapLifeManager, IsometricGridView, game.Timing);
        WeatherManagerView.Initialize(island.WeatherManager, game.Timing);
        // The advisor appears only in the player's own park, and its node hangs under the grid's.
        if (!game.IsVisited)
        {
            var advisor = new AdvisorFigureView();
            IsometricGridView.Node.Add(advisor.Node);
            advisor.Initialize(game, island);
        }

        // Made here and not placed in the node tree, so OnDestroy has to release it by hand.
        GridObjectOfInterestManager = new GridObjectOfInterestManager(island, IsometricGridView, game.GameplayModeManager, inputDisableRequestHandler);
    }

    /// <summary>Ends when the island may be shown.</summary>
    public IEnumerator LoadIslandRoutine() => IslandBackgroundLoader.LoadRoutine();

    /// <summary>
    /// Also runs for a view that was never initialized, or whose Initialize stopped halfway, hence
    /// both null checks. The handler must be detached because the island's ExpansionManager would
    /// otherwise keep a reference to the destroyed view and go on calling it.
    /// </summary>
    protected override void OnDestroy()
    {
        GridObjectOfInterestManager?.Release();
        if (Island is not null) Island.ExpansionManager.ExpansionUnlockedEvent -= OnExpansionUnlocked;
    }

    /// <summary>
    /// Handles only unlocks that happen while the island is shown. Initialize copies earlier ones
    /// straight to the loader, so opening an island doesn't play the sound once for each block
    /// already owned.
    /// </summary>
    private void OnExpansionUnlocked(ExpansionBlock block)
    {
        IslandBackgroundLoader.SetUnlocked(new GridIndex(block.U, block.V), unlocked: true);
        AudioManager.PlayClip(Clip.UpgradeBuilding);
    }
}
