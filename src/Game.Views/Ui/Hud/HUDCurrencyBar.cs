namespace Brambleholt.Ui;

/// <summary>How much there is of a currency, with a button for more: at the top of the screen, and above popups that sell.</summary>
public sealed class HUDCurrencyBar : CurrencyBalanceView
{
    private Game? _game;
    private SaleBannerView? _banner;

    public HUDCurrencyBar(CurrencyType currencyType) => CurrencyType = currencyType;

    public required Picture Icon { get; init; }

    public static HUDCurrencyBar Build(CurrencyType type)
    {
        var pill = new CurrencyPill(type.ToString(), $"currency/{type}");
        var bar = new HUDCurrencyBar(type) { Icon = pill.Icon, Landing = pill.Landing, CurrencyLabel = pill.Amount };
        pill.Plus.Clicked += bar.OnPlusButtonClicked;
        pill.Node.Explaining(type).Add(bar);
        pill.Plus.Node.SiblingIndex = int.MaxValue;
        return bar;
    }

    public void Initialize(Game game)
    {
        _game = game;
        Follow(game.GameState, game.GameState.GetBalance(CurrencyType));
    }

    /// <summary>Tells below the bar what the store has for it just now: a sale, or something for nothing.</summary>
    public void ShowOffers()
    {
        _banner = SaleBannerView.Build(104f);
        var touch = new Button();
        touch.Clicked += OnPlusButtonClicked;
        _banner.Node.Add(touch);
        Node.Add(_banner.Node.At(TextAnchor.LowerCenter, 0f, -24f));
        _game!.ShopManager.ShopProductBundlesChangedEvent += UpdateBanner;
        _game.ShopManager.FreeOfferAvailabilityChangedEvent += UpdateBanner;
        UpdateBanner();
    }

    public void OnPlusButtonClicked()
    {
        var popups = _game!.PopupManager;
        if (!popups.IsPopupRequested<GetMorePopupRequest>(open => open.CurrencyType == CurrencyType)
            && !popups.IsPopupRequested<NotEnoughPopupRequest>(open => open.CurrencyType == CurrencyType))
        {
            popups.RequestInActiveSequence(MoreCurrency.GetRequest(_game, CurrencyType));
        }
    }

    /// <summary>What a festival collects looks different at the next one.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(CurrencyType);
    }

    protected override void OnDestroy()
    {
        if (_banner is not null)
        {
            _game!.ShopManager.ShopProductBundlesChangedEvent -= UpdateBanner;
            _game.ShopManager.FreeOfferAvailabilityChangedEvent -= UpdateBanner;
        }

        base.OnDestroy();
    }

    private void UpdateBanner() => _banner!.Show(_game!.ShopManager, CurrencyType);
}
