namespace Brambleholt.Ui;

/// <summary>
/// The player's purse inside a popup that sells: a bar for each currency that matters there. What is earned meanwhile flies to
/// it, and the display's own bars make room.
/// </summary>
public sealed class PopupCurrencyBarsView : Component, ICurrencyAnimatorTargetFinder
{
    /// <summary>Of four bars; what doesn't fit would leave the screen.</summary>
    private const float Width = 880f;

    /// <summary>Below the upper edge of the screen.</summary>
    public const float LowerEdge = 72f;

    /// <summary>Those of all open windows; only that of the uppermost is seen.</summary>
    private static readonly List<PopupCurrencyBarsView> Open = [];

    private readonly Dictionary<CurrencyType, HUDCurrencyBar> _bars = [];
    private readonly Fade _fade = new();
    private readonly HUDRegionHideRequest _hideRequest = new(HUDRegionHideRequestSource.Popup, new HUDRegionFlags(HUDRegionType.CurrencyBars));
    private CurrencyType[] _shown = [];
    private Game? _game;
    private HUDRegionUpdater? _hudRegionUpdater;

    public required LimitedWorkCurrencyBarHUD CraneCurrencyBar { get; init; }

    public int Priority => 3;

    public bool IsActive => Node.ActiveInTree;

    public static PopupCurrencyBarsView Build()
    {
        var view = new PopupCurrencyBarsView { CraneCurrencyBar = LimitedWorkCurrencyBarHUD.Build() };
        // Where the display has its own bars: the purse only seems to light up.
        _ = new Node("CurrencyBars", view, view._fade, new CultureHorizontalLayoutGroup
        {
            Spacing = 26f,
            ChildAlignment = Localization.ReadsFromRight ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight,
        })
        {
            view.CraneCurrencyBar.Node,
        }.Sized(Width, 56f).At(TextAnchor.UpperRight, -110f, -16f).AtReadingSide();
        return view;
    }

    /// <param name="hudRegionUpdater">Where the display can still be seen behind the popup.</param>
    public void Initialize(Game game, HUDRegionUpdater? hudRegionUpdater = null)
    {
        (_game, _hudRegionUpdater) = (game, hudRegionUpdater);
        CraneCurrencyBar.Initialize(game.CraneManager, game.PopupManager);
        Show(CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Crane);
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance!.RegisterCurrencyAnimationTargetFinder(this);
    }

    /// <summary>Only the bars of these, in their order; cranes come last. What costs nothing has no bar, nor have cards, which are counted kind by kind.</summary>
    public void Show(params ReadOnlySpan<CurrencyType> currencyTypes)
    {
        if (currencyTypes.SequenceEqual(_shown)) return;
        _shown = currencyTypes.ToArray();
        foreach (var bar in _bars.Values) bar.Node.SetActive(false);
        foreach (var type in currencyTypes)
            if (type is not (CurrencyType.Crane or CurrencyType.Unknown or CurrencyType.Card or CurrencyType.Part)) ShowBar(type);
        CraneCurrencyBar.Node.SetActive(currencyTypes.Contains(CurrencyType.Crane));
        CraneCurrencyBar.Node.SiblingIndex = int.MaxValue;
    }

    public CurrencyAnimationTarget? FindCurrencyAnimationTarget(Currency currency)
    {
        var type = currency.ToCurrencyType();
        HUDCurrencyTweenHelper? bar = type is CurrencyType.Crane or CurrencyType.TempCrane ? CraneCurrencyBar : _bars.GetValueOrDefault(type);
        return bar is { Node.Active: true } ? bar.AnimationTarget : null;
    }

    protected override void OnEnable()
    {
        Open.Add(this);
        ShowUppermost();
        _hudRegionUpdater?.RequestHide(_hideRequest, fastDisappear: false);
    }

    protected override void OnDisable()
    {
        Open.Remove(this);
        ShowUppermost();
        _hudRegionUpdater?.RequestShow(_hideRequest);
    }

    private static void ShowUppermost()
    {
        for (var i = 0; i < Open.Count; i++) Open[i]._fade.Opacity = i == Open.Count - 1 ? 1f : 0f;
    }

    private void ShowBar(CurrencyType type)
    {
        if (!_bars.TryGetValue(type, out var bar))
        {
            bar = _bars[type] = HUDCurrencyBar.Build(type);
            Node.Add(bar.Node);
            bar.Initialize(_game!);
        }

        bar.Node.SetActive(true);
        bar.Node.SiblingIndex = int.MaxValue;
    }
}
