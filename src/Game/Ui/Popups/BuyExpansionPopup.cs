namespace Brambleholt.Ui;

public sealed class BuyExpansionPopupRequest(ExpansionBlock block) : PopupRequest(typeof(BuyExpansionPopup))
{
    public ExpansionBlock Block => block;

    public override bool IsValid => block.State == ExpansionBlockUnlockState.CanUnlock;
}

/// <summary>Sells a piece of land: for coins or for gold, with shovels, cleared by a crane; or for more gold at once.</summary>
public sealed class BuyExpansionPopup : Popup
{
    private GameState? _gameState;

    public static readonly Template<BuyExpansionPopup> Template = new(() =>
    {
        var shell = new PopupShell("BuyExpansionPopup", 760f, 0f, "buy_expansion");
        var time = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        var requirement = Kit.Text(FontSize.Size22, TextStyleType.RedDefault);
        var shovels = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size30, TextStyleType.BrownSh) };
        var shovelRow = Kit.Row("Shovels", 8f, new Node("Icon", shovels.Icon).Fixed(52f, 52f), new Node("Amount", shovels.AmountText));
        shovelRow.Add(shovels);
        var cash = PriceButton.Build("Cash", "buy");
        var gold = PriceButton.Build("Gold", "buy");
        var instant = PriceButton.Build("Instant", "finish_now");
        shell.FitHeight(
            18f,
            new Node("Text", Kit.Text("buy_expansion_description", FontSize.Size30, TextStyleType.BrownDefault)),
            Kit.Row("Needs", 28f, shovelRow, new Node("Time", time)),
            new Node("Requirement", requirement),
            Kit.ButtonRow(cash.Button.Node, gold.Button.Node, instant.Button.Node));
        var popup = shell.Complete(new BuyExpansionPopup
        {
            Shell = shell,
            TimeText = time,
            RequirementText = requirement,
            ShovelView = shovels,
            CashButton = cash,
            GoldButton = gold,
            InstantButton = instant,
        });
        cash.Button.Clicked += () => popup.Buy(popup.Prices.CashPrice, instant: false);
        gold.Button.Clicked += () => popup.Buy(popup.Prices.GoldPrice, instant: false);
        instant.Button.Clicked += () => popup.Buy(popup.InstantPrice, instant: true);
        return popup;
    });

    public required OMBText TimeText { get; init; }

    public required OMBText RequirementText { get; init; }

    public required CurrencyView ShovelView { get; init; }

    public required CurrencyButton CashButton { get; init; }

    public required CurrencyButton GoldButton { get; init; }

    public required CurrencyButton InstantButton { get; init; }

    public override string AnalyticsScreenName => "buy_expansion";

    private ExpansionBlock Block => GetRequest<BuyExpansionPopupRequest>().Block;

    private ExpansionPrices Prices => Block.Prices;

    /// <summary>The land itself, and the time.</summary>
    private Currency InstantPrice => Currency.GoldCurrency(Prices.GoldPrice.Value + Prices.InstantUnlockGoldPrice.Value);

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameState = model.Game!.GameState;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var prices = Prices;
        var isKnownEnough = _gameState!.ParkLevel >= prices.AppealLevelRequired;
        TimeText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(prices.UnlockTimeSeconds));
        RequirementText.Node.SetActive(!isKnownEnough);
        RequirementText.LocalizedString = Localization.Format(Localization.Key("park_level_required"), Localization.Integer(prices.AppealLevelRequired));
        ShovelView.Node.SetActive(prices.ShovelPrice.Value > 0);
        ShovelView.Initialize(prices.ShovelPrice);
        CashButton.Initialize(prices.CashPrice, isKnownEnough);
        GoldButton.Initialize(prices.GoldPrice, isKnownEnough);
        InstantButton.Initialize(InstantPrice, isKnownEnough);
    }

    private void Buy(Currency price, bool instant)
    {
        var toSpend = new Currencies(price);
        if (Prices.ShovelPrice.Value > 0) toSpend += Prices.ShovelPrice;
        Block.TryUnlock(toSpend, instant, OnCloseClicked);
    }
}
