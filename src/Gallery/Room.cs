/*
 * Shows one page, popup or the hud at a time in the host's window and adds a screenshot of it to
 * Sheet. The constructor hangs up the camera and starts a game, which the hud and the popups need;
 * Photograph then builds a root node, lets frames run, takes the picture and destroys the root
 * again. Time passes only in Wait, so whatever needs a frame to take effect needs a Wait after it.
 */
using Brambleholt.Tests.Ui;
using Engine.Host;

namespace Gallery;

/// <summary>Puts one page or popup after the other into the window and takes its picture.</summary>
internal sealed class Room : IDisposable
{
    private const string Hud = "hud";

    /// <summary>Everything has popped up by then.</summary>
    private const int FramesToOpen = 85;

    private readonly DesktopHost _host;
    private readonly Camera _camera = new() { Background = Color.Hex("8FCB6A") };
    private readonly Model _model = new();

    public Room(DesktopHost host)
    {
        _host = host;
        _camera.Sources.Add(UiScreens.Instance);
        Stage.Kept.Add(new Node("Camera", _camera));
        _model.StartGame();
        Brambleholt.Publisher.PublisherAddresses.Use(PopupSamples.Publisher);
    }

    public static IEnumerable<string> Names => Pages.All.Keys.Append(Hud).Concat(PopupSamples.All.Keys);

    public ContactSheet Sheet { get; } = new();

    public void Photograph(string name, LanguageType language, (int Width, int Height) size)
    {
        if (Localization.CurrentCulture.LanguageType != language) Localization.SetCulture(language);
        Raylib_cs.Raylib.SetWindowSize(size.Width, size.Height);
        Wait(3);
        var root = new Node(name);
        Stage.Kept.Add(root);
        // The hud is in neither dictionary, so it is asked for first. A name that is in none of
        // the three throws at the popups.
        if (name == Hud) ShowHud(root);
        else if (Pages.All.TryGetValue(name, out var build)) ShowPage(root, build);
        else ShowPopup(root, PopupSamples.All[name](_model.Game!));
        // At a sixtieth of a second each, 85 frames are about 1.4 seconds.
        Wait(FramesToOpen);
        Sheet.Add($"{name}, {language}, {size.Width}×{size.Height}");
        root.Destroy();
        // Lets a frame pass without the old root before the next one is built.
        Wait(1);
    }

    public void Dispose() => _model.Release();

    private void ShowPage(Node root, Action<Node> build)
    {
        var canvas = new Node("Page", new Canvas { Camera = _camera }, new CanvasFit { MatchWidthOrHeight = 1f });
        build(canvas);
        root.Add(canvas);
    }

    private void ShowHud(Node root)
    {
        var touches = new MultiTouchInputModule();
        var loader = new GameSceneLoader { EventSystem = touches };
        root.Add(new Node("Touches", touches, loader));
        var view = GameInterface.Template.New(root);
        view.Initialize(_model, new InputDisableRequestHandler(), loader);
        ShowEveryButton(_model.Game!.GameState);
        Wait(2);
        // What the game asks and tells at its start would lie above it.
        for (var i = 0; i < 5 && _model.Game.PopupManager.IsShowingPopup; i++)
        {
            // Another popup may follow the closed one, so this is tried up to five times, with two
            // frames in between for it to appear.
            _model.Game.PopupManager.CloseAllPopups(instant: true);
            Wait(2);
        }

        _model.Game!.GameState.EarnCurrencies(
            new Currencies(Currency.CashCurrency(500), Currency.XPCurrency(3), new Currency(CurrencyType.Appeal, 3), new Currency(CurrencyType.Water, 5), new Currency(CurrencyType.Vegetable, 12)), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 9));
    }

    private static void ShowEveryButton(GameState state) => state.VisuallyLevelledUp(state.MaxLevel);

    private void ShowPopup(Node root, PopupRequest request)
    {
        var host = PopupTemplates.Host.New(root);
        host.Initialize(_model.Game!.PopupManager, _model, new PopupViewModel { UICamera = _camera });
        _model.Game.PopupManager.RequestSinglePopup(request);
        // The cards are brought to their end at once instead of being waited for, and only after
        // the request has put them into the tree.
        foreach (var cards in root.AllBelow<RewardsScrollRect>()) cards.FinishAnimation();
    }

    private void Wait(int frames)
    {
        // The count is a minimum: frames go on while the renderer still waits for pictures, so
        // none is missing in the screenshot.
        for (var i = 0; i < frames || _host.Renderer.WaitingPictures > 0; i++) _host.RunFrame();
    }
}
