/*
 * Builds the interface that lies over a running park and ties it to the game. The template makes
 * one camera, hangs the flying currencies, the photographer, the HUDs and the popups under one
 * root, and returns a view that knows its parts but no game yet. Initialize then passes the game
 * or model on to those parts and subscribes to two game events. From there, a visit that begins or
 * ends changes the mode of the HUD, and a shortage of currencies goes on to MoreCurrency.
 * OnDestroy takes these two subscriptions back.
 */
namespace Brambleholt.Presentation;

/// <summary>Everything of the interface that lies over the park: display, popups, and what flies between them.</summary>
public sealed class GameInterface : Component
{
    private const int CameraDepth = 10;

    /// <summary>Above every popup.</summary>
    private const int FlyingSortingOrder = 1000;

    private readonly HUDController _hudController = new();
    /// <summary>
    /// Null until Initialize has nearly run through, which tells OnDestroy whether there is
    /// anything to unsubscribe.
    /// </summary>
    private Game? _game;

    public static readonly Template<GameInterface> Template = new(() =>
    {
        var camera = new Camera { Depth = CameraDepth };
        camera.Sources.Add(UiScreens.Instance);
        var root = new Node("Interface") { new Node("Camera", camera) };
        // One spawner serves both animators, so a single Initialize with the camera prepares it
        // for the two of them.
        var spawner = new CurrencyAnimationSpawner();
        var animator = new CurrencyAnimator { CurrencyAnimationSpawner = spawner };
        var buildingAnimator = new BuildingCurrencyAnimator { CurrencyAnimationSpawner = spawner };
        // Drawn at order 1000, over the popups, this canvas must let touches through, or it would
        // keep them from what lies beneath.
        root.Add(new Node("Flying", new Canvas { Camera = camera, SortingOrder = FlyingSortingOrder, TakesTouches = false }, new OMBCanvasScaler(), animator, buildingAnimator)
        {
            new Node("Spawner", spawner).At(TextAnchor.MiddleCenter),
        });
        var photographer = ParkPhotographer.Build(camera);
        root.Add(new Node(
            "Photographer",
            new Canvas { Camera = camera, SortingOrder = FlyingSortingOrder, TakesTouches = false },
            new OMBCanvasScaler(),
            photographer)
        {
            photographer.Flash.Node,
        });
        // The HUD is made beforehand because the back button handler below needs its level card as
        // well.
        var hud = HUDView.Template.New(root);
        var view = new GameInterface
        {
            UICamera = camera,
            HUDView = hud,
            VisitingHUDView = VisitingHUDView.Template.New(root),
            PopupManagerView = PopupTemplates.Host.New(root),
            CurrencyAnimationSpawner = spawner,
            CurrencyAnimator = animator,
            BuildingCurrencyAnimator = buildingAnimator,
            BackButtonHandler = new BackButtonHandlerViewGame { Photographer = photographer, LevelCard = hud.XPNeededView },
            AwayNotifications = new AwayNotifications(),
            TutorialView = new TutorialView(),
            CutsceneView = new CutsceneView(),
            HUDControllerView = new HUDControllerView(),
            CloudSaveResolver = new CloudSaveResolver(),
        };
        // The view becomes a component of the root itself; the tutorial and cutscene views bring
        // nodes of their own, which are hung in instead.
        root.Add(view);
        root.Add(view.TutorialView.Node);
        root.Add(view.CutsceneView.Node);
        root.Add(view.HUDControllerView);
        root.Add(view.CloudSaveResolver);
        root.Add(view.BackButtonHandler);
        root.Add(view.AwayNotifications);
        return view;
    });

    public required Camera UICamera { get; init; }

    public required HUDView HUDView { get; init; }

    public required VisitingHUDView VisitingHUDView { get; init; }

    public required PopupManagerView PopupManagerView { get; init; }

    public required HUDControllerView HUDControllerView { get; init; }

    public required CloudSaveResolver CloudSaveResolver { get; init; }

    public required CurrencyAnimationSpawner CurrencyAnimationSpawner { get; init; }

    public required CurrencyAnimator CurrencyAnimator { get; init; }

    public required BuildingCurrencyAnimator BuildingCurrencyAnimator { get; init; }

    public required BackButtonHandlerViewGame BackButtonHandler { get; init; }

    public required AwayNotifications AwayNotifications { get; init; }

    public required TutorialView TutorialView { get; init; }

    public required CutsceneView CutsceneView { get; init; }

    /// <summary>
    /// Call it once the model holds a game, since the first line takes model.Game for granted.
    /// </summary>
    public void Initialize(Model model, InputDisableRequestHandler inputDisableRequestHandler, SceneLoader sceneLoader)
    {
        var game = model.Game!;
        // The animator comes first: who is flown to tells it so.
        CurrencyAnimationSpawner.Initialize(UICamera);
        CurrencyAnimator.Initialize(game.GameState, game.CraneManager, HUDView.CurrencyCollectionPopout);
        BuildingCurrencyAnimator.Initialize(game, HUDView.ShopButton.Landing.Target, HUDView.WarehouseButton.Landing.Target);
        HUDView.Initialize(game, UICamera);
        // The handler asks about the visit when the picture is taken, not now, so the same
        // subscription serves both HUDs.
        BackButtonHandler.Photographer!.PictureTakenEvent += file => (game.ParkVisits.IsVisiting ? VisitingHUDView.PictureBanner : HUDView.PictureBanner).Tell(file);
        VisitingHUDView.Initialize(game, UICamera);
        HUDControllerView.Initialize(_hudController, HUDView, VisitingHUDView);
        PopupManagerView.Initialize(game.PopupManager, model, new PopupViewModel
        {
            UICamera = UICamera,
            HUDRegionUpdater = HUDView.HUDRegionUpdater,
            InputDisableRequestHandler = inputDisableRequestHandler,
            SceneLoader = sceneLoader,
        });
        BackButtonHandler.Initialize(model, PopupManagerView);
        AwayNotifications.Initialize(game);
        CloudSaveResolver.Initialize(model, sceneLoader);
        // Set before the subscriptions, because both handlers read it without a test for null.
        _game = game;
        game.GameState.CurrenciesMissingEvent += OnCurrenciesMissing;
        game.ParkVisits.VisitChangedEvent += OnVisitChanged;
    }

    /// <summary>
    /// Without a game nothing was subscribed; otherwise the game, which may outlive this view,
    /// would keep calling a destroyed one.
    /// </summary>
    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.GameState.CurrenciesMissingEvent -= OnCurrenciesMissing;
        _game.ParkVisits.VisitChangedEvent -= OnVisitChanged;
    }

    private void OnVisitChanged() => _hudController.TrySetHUDMode(_game!.ParkVisits.IsVisiting ? HUDModeType.Visiting : HUDModeType.Game);

    private void OnCurrenciesMissing(Shortage shortage) => MoreCurrency.Tell(_game!, shortage);
}
