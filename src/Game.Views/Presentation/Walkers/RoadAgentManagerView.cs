/*
 * Keeps one view for each agent that has an asset and decides whose card is open. Initialize shows
 * those already there, then listens for arrivals, departures, clicks and popups; OnDestroy undoes
 * the listening. Arrivals go through Show, which either wakes a known view or builds a node, with
 * icons and texts added for guests. Requests to open or close a card all pass through
 * UpdateActiveGuestWalker, which holds the one active guest.
 */
namespace Brambleholt.Presentation;

/// <summary>Gives everybody on an island's paths a view, as they come. One guest at a time tells about himself.</summary>
public sealed class RoadAgentManagerView : Component
{
    private const float ScrollTime = 0.6f;

    /// <summary>His card hangs so far above his feet.</summary>
    private const float CardRise = 70f;

    private const int StrollersOnThePlaza = 12;

    /// <summary>Of those, too, who have gone home: they come back.</summary>
    private readonly Dictionary<RoadAgent, RoadAgentView> _views = [];

    /// <summary>
    /// Shared by all views made here, so that their walkers can feel each other's pressure.
    /// </summary>
    private readonly Crowd _crowd = new();

    private RoadAgentManager? _roadAgentManager;
    private GridObjectViewDependencies _dependencies = null!;
    private IslandInput _islandInput = null!;
    private IslandCameraOperator _cameraOperator = null!;
    private IslandCameraOperatorView _camera = null!;
    private GuestWalker? _activeGuestWalker;

    public void Initialize(Island island, IslandInput islandInput, GridObjectViewDependencies dependencies, IslandCameraOperatorView camera)
    {
        (_roadAgentManager, _islandInput, _dependencies, _camera) = (island.RoadAgentManager, islandInput, dependencies, camera);
        _cameraOperator = island.CameraOperator;
        // Goes through a copy, so the loop doesn't depend on the manager's own list staying
        // unchanged. These agents were here before the view, hence arrives is false.
        foreach (var agent in _roadAgentManager.RoadAgents.ToArray()) Show(agent, arrives: false);
        Stroller.Add(Node, StrollersOnThePlaza, FindFreePlaza(island.IsometricGrid));
        _roadAgentManager.RoadAgentSpawnedEvent += OnSpawned;
        _roadAgentManager.RoadAgentRemovedEvent += OnRemoved;
        islandInput.PointerClickEvent += OnIslandClicked;
        dependencies.PopupManager.PopupOpenedEvent += OnPopupOpened;
    }

    /// <summary>Whoever told about himself falls silent; the other, if it isn't the same, begins.</summary>
    public void UpdateActiveGuestWalker(GuestWalker? guestWalker)
    {
        // The field is emptied before the toggle, so a call that comes back in from there finds
        // nobody to switch off twice. With A open, naming A closes him and ends; naming B closes A
        // and opens B; null just closes A.
        var previous = _activeGuestWalker;
        _activeGuestWalker = null;
        previous?.ToggleInformation();
        if (guestWalker is null || guestWalker == previous) return;
        _activeGuestWalker = guestWalker;
        guestWalker.ToggleInformation();
        ShowCard(guestWalker);
    }

    protected override void OnDestroy()
    {
        // Without Initialize nothing was subscribed, and the other fields are still null.
        if (_roadAgentManager is null) return;
        _roadAgentManager.RoadAgentSpawnedEvent -= OnSpawned;
        _roadAgentManager.RoadAgentRemovedEvent -= OnRemoved;
        _islandInput.PointerClickEvent -= OnIslandClicked;
        _dependencies.PopupManager.PopupOpenedEvent -= OnPopupOpened;
        UpdateActiveGuestWalker(null);
    }

    /// <summary>What stands there stays: nobody builds on the plaza.</summary>
    private static HashSet<GridIndex> FindFreePlaza(IsometricGrid grid)
    {
        var free = new HashSet<GridIndex>();
        for (var u = 0; u < grid.Size.U; u++)
        {
            for (var v = 0; v < grid.Size.V; v++)
            {
                var tile = new GridIndex(u, v);
                if (grid.GetSurfaceType(tile) == SurfaceType.Plaza && grid.FindGridObject(tile) is null) free.Add(tile);
            }
        }

        return free;
    }

    private void ShowCard(GuestWalker guest)
    {
        var him = _views[guest].Node;
        // Another icon may be the current one, or none; then there is no card to frame and the
        // camera stays where it is.
        if (him.Get<GridTileIconManager>()?.CurrentIcon is not GuestWalkerInfoGridTileIcon card) return;
        // Measured at its largest, so the card still fits the picture when the help row joins
        // later. At a scale of 1 and with two favorites that is 470 by 354: the frame begins 235
        // left of his feet and reaches 70 + 354 = 424 up.
        var (feet, size) = (him.Position, card.LargestSize * card.Node.Parent!.WorldScale.X);
        _camera.StopAllAnimations();
        _camera.BringIntoPicture(new Rect(feet.X - size.X * 0.5f, feet.Y, size.X, CardRise + size.Y), ScrollTime);
    }

    private void OnIslandClicked(Pointer pointer)
    {
        // A click on the island closes the open card first, whether or not a tile is being chosen.
        UpdateActiveGuestWalker(null);
        if (_dependencies.GameplayModeManager.TileChosen is not { } choose) return;
        var view = Picker.PickWorld(pointer.Position, IslandInput.GridObjectsLayer).Node?.GetAbove<GridTileView>();
        // Paths are found by the ground: they have no height.
        var touched = view ?? _dependencies.IsometricGridView.FindGridObjectViewFromWorldSpace(pointer.Current.Position);
        if (touched?.GridObject is not GridTile tile) return;
        // A tile found by the ground alone has no view here, so it is chosen without a hop or
        // sparkles. The hop answers the touch; sparkles come when choose accepts the tile.
        view?.PlayHop();
        if (choose(tile)) view?.PlaySparkles();
    }

    private void OnPopupOpened(PopupRequest request) => UpdateActiveGuestWalker(null);

    private void OnSpawned(RoadAgent agent) => Show(agent, arrives: true);

    private void OnRemoved(RoadAgent agent)
    {
        // An agent without an asset never got a view. The entry stays in the dictionary after he
        // leaves, which is how Show recognises him later.
        if (!_views.TryGetValue(agent, out var view)) return;
        view.Node.Get<GuestWalkerView>()?.Leave();
        view.Leave();
    }

    private void Show(RoadAgent agent, bool arrives)
    {
        // Agents must be Walkers: any other kind makes this cast throw.
        var baseKey = ((Walker)agent).WalkerProperties.BaseKey;
        if (RoadAgentAssetCollection.GetAsset(baseKey) is not { } settings) return;
        if (_views.TryGetValue(agent, out var known))
        {
            // His node still has its icons and subscriptions. A second GuestWalkerView would
            // answer each of his events twice.
            known.ComeBack(settings);
            return;
        }

        var view = new RoadAgentView(agent, settings, _dependencies.IsometricGridView.IsometricGrid, _crowd, arrives);
        var node = new Node(settings.Name, view.Renderer, view) { Layer = Layer.Named(agent.InteractionLayerName) };
        if (agent is GuestWalker guest)
        {
            var iconManager = new GridTileIconManager { Walks = true };
            iconManager.Initialize(_dependencies.OverlayManager, _dependencies.GameplayModeManager);
            var plingManager = new SpriteRendererPlingManager { Renderer = view.Renderer };
            plingManager.Initialize(_dependencies.Timing);
            node.Add(iconManager);
            node.Add(plingManager);
            CurrencyAnimationSource.AddTo(node, guest);
            // Gets UpdateActiveGuestWalker as its way to ask for the card, so that opening one
            // guest's closes another's.
            node.Add(new GuestWalkerView(guest, iconManager, plingManager, _dependencies.OverlayManager.Node, _cameraOperator, UpdateActiveGuestWalker));
        }

        _views.Add(agent, view);
        Node.Add(node);
    }
}
