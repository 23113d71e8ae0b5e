namespace Brambleholt.Presentation;

/// <summary>Everything of the interface that lies over the park: display, popups, and what flies between them.</summary>
public sealed class GameInterface : Component
{
    private const int CameraDepth = 10;

    /// <summary>Above every popup.</summary>
    private const int FlyingSortingOrder = 1000;

    private Game? _game;

    public static readonly Template<GameInterface> Template = new(() =>
    {
        var camera = new Camera { Depth = CameraDepth };
        camera.Sources.Add(UiScreens.Instance);
        var root = new Node("Interface") { new Node("Camera", camera) };
        var spawner = new CurrencyAnimationSpawner();
        var animator = new CurrencyAnimator { CurrencyAnimationSpawner = spawner };
        var buildingAnimator = new BuildingCurrencyAnimator { CurrencyAnimationSpawner = spawner };
        root.Add(new Node("Flying", new Canvas { Camera = camera, SortingOrder = FlyingSortingOrder, TakesTouches = false }, new OMBCanvasScaler(), animator, buildingAnimator)
        {
            new Node("Spawner", spawner).At(TextAnchor.MiddleCenter),
        });
        var view = new GameInterface
        {
            UICamera = camera,
            HUDView = HUDView.Template.New(root),
            PopupManagerView = PopupTemplates.Host.New(root),
            CurrencyAnimationSpawner = spawner,
            CurrencyAnimator = animator,
            BuildingCurrencyAnimator = buildingAnimator,
            BackButtonHandler = new BackButtonHandlerViewGame(),
            AwayNotifications = new AwayNotifications(),
        };
        root.Add(view);
        root.Add(view.BackButtonHandler);
        root.Add(view.AwayNotifications);
        return view;
    });

    public required Camera UICamera { get; init; }

    public required HUDView HUDView { get; init; }

    public required PopupManagerView PopupManagerView { get; init; }

    public required CurrencyAnimationSpawner CurrencyAnimationSpawner { get; init; }

    public required CurrencyAnimator CurrencyAnimator { get; init; }

    public required BuildingCurrencyAnimator BuildingCurrencyAnimator { get; init; }

    public required BackButtonHandlerViewGame BackButtonHandler { get; init; }

    public required AwayNotifications AwayNotifications { get; init; }

    public void Initialize(Model model, InputDisableRequestHandler inputDisableRequestHandler, SceneLoader sceneLoader)
    {
        var game = model.Game!;
        // The animator comes first: who is flown to tells it so.
        CurrencyAnimationSpawner.Initialize(UICamera);
        CurrencyAnimator.Initialize(game.GameState, game.CraneManager, HUDView.CurrencyCollectionPopout);
        BuildingCurrencyAnimator.Initialize(game, HUDView.ShopButton.Landing.Target, HUDView.WarehouseButton.Landing.Target);
        HUDView.Initialize(game, UICamera);
        HUDView.Show();
        PopupManagerView.Initialize(game.PopupManager, model, new PopupViewModel
        {
            UICamera = UICamera,
            HUDRegionUpdater = HUDView.HUDRegionUpdater,
            InputDisableRequestHandler = inputDisableRequestHandler,
            SceneLoader = sceneLoader,
        });
        BackButtonHandler.Initialize(model.GameQuitter, PopupManagerView);
        AwayNotifications.Initialize(game.CraneManager, model.Device.Settings);
        _game = game;
        game.GameState.CurrenciesMissingEvent += OnCurrenciesMissing;
    }

    protected override void OnDestroy()
    {
        if (_game is not null) _game.GameState.CurrenciesMissingEvent -= OnCurrenciesMissing;
    }

    /// <summary>Once for all the flowers that a finger passes without water.</summary>
    private void OnCurrenciesMissing(Currencies price, Currencies missing)
    {
        var (popups, type) = (_game!.PopupManager, missing[0].ToCurrencyType());
        if (popups.IsPopupRequested<GetMorePopupRequest>(request => request.CurrencyType == type) || popups.IsPopupRequested<NotEnoughPopupRequest>(request => request.CurrencyType == type)) return;
        popups.RequestInActiveSequence(MoreCurrency.GetRequest(_game, type, missing[0].Value));
    }
}
