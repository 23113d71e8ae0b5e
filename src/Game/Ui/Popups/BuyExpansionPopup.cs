/*
 * Sells one block of land, which can be swapped for another while the popup is open. The request
 * holds the chosen block and raises an event when it changes; the popup redraws on that event and
 * on every change of balance. UpdateVisuals first fills the three requirement views, then uses
 * their verdicts to choose which buttons to show. The buttons end in Block.TryUnlock. From opening
 * until closing or destruction the popup holds two subscriptions and an input request, which
 * StopOffering gives up together.
 */
namespace Brambleholt.Ui;

/// <summary>Offers a piece of land, which the player sees meanwhile.</summary>
public sealed class BuyExpansionPopupRequest(ExpansionBlock block)
    : PopupRequest(typeof(BuyExpansionPopup), enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>
    /// Raised after Block has been replaced, so listeners already read the new land. Choosing the
    /// same block again raises nothing.
    /// </summary>
    public event Action? SelectedExpansionChangedEvent;

    public ExpansionBlock Block { get; private set; } = block;

    /// <summary>
    /// Follows the block chosen now, not the one the request began with.
    /// </summary>
    public override bool IsValid => Block.State == ExpansionBlockUnlockState.CanUnlock;

    /// <summary>The player has found other land that he likes better.</summary>
    public void SelectExpansion(ExpansionBlock expansion)
    {
        if (Block == expansion) return;
        Block = expansion;
        SelectedExpansionChangedEvent?.Invoke();
    }
}

/// <summary>
/// What a piece of land demands of the park and its owner. Who has it all pays and lets it be cleared, or has it at once for
/// some gold; everybody else can have it for more gold.
/// </summary>
public sealed class BuyExpansionPopup : Popup
{
    /// <summary>Taps on the island choose other land; nothing else there is touched meanwhile.</summary>
    private static readonly InputDisableRequest InputRequest =
        new(InputDisableRequestSource.ExpansionPopup, InputHandlerFlags.IslandInput | InputHandlerFlags.IslandOverlay);

    public static readonly Template<BuyExpansionPopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("BuyExpansionPopup", 760f, 236f);
        shell.Title.LocalizedString = Localization.Key("buy_expansion");
        var (level, shovels, cash) =
            (ExpansionRequirementView.Build("ParkLevel"), ExpansionRequirementView.Build("Shovels"), ExpansionRequirementView.Build("Cash"));
        var options = PurchaseOptionsView.Build();
        var unlockNow = PriceButton.Build("UnlockNow", "unlock_now");
        // Sits in the same node as the timed and instant buttons, since it takes their place when
        // a requirement isn't met.
        options.Node.Add(unlockNow.Button.Node);
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 64f);
        shell.Content.Add(Kit.Column("Column", 12f, Kit.Row("Needs", 24f, level.Node, shovels.Node, cash.Node), options.Node).Filling());
        shell.Window.Add(cancel.Node.At(TextAnchor.UpperRight, 14f, 14f));
        var purse = PopupCurrencyBarsView.Build();
        shell.Root.Add(purse.Node);
        var popup = shell.Complete(new BuyExpansionPopup
        {
            Shell = shell,
            AppealLevelRequirementView = level,
            ShovelPriceRequirementView = shovels,
            CashPriceRequirementView = cash,
            PurchaseOptions = options,
            UnlockNowButton = unlockNow,
            CurrencyBars = purse,
        });
        // Reads Prices at the click and not while building, so it charges for the block that is
        // chosen at that moment.
        unlockNow.Button.Clicked += () => popup.BuyWith(popup.Prices.GoldPrice, instant: true);
        cancel.Clicked += popup.OnCloseClicked;
        return popup;
    });

    private Game? _game;
    private InputDisableRequestHandler? _inputDisableRequestHandler;
    /// <summary>
    /// Set exactly while the subscriptions and the input request are held; StopOffering relies on
    /// this to know whether there is anything to release.
    /// </summary>
    private BuyExpansionPopupRequest? _request;

    public required ExpansionRequirementView AppealLevelRequirementView { get; init; }

    public required ExpansionRequirementView ShovelPriceRequirementView { get; init; }

    public required ExpansionRequirementView CashPriceRequirementView { get; init; }

    public required PurchaseOptionsView PurchaseOptions { get; init; }

    /// <summary>For whoever doesn't have what it takes.</summary>
    public required CurrencyButton UnlockNowButton { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => "buy_expansion";

    /// <summary>
    /// Looked up in the request each time, so a new choice needs no copying into the popup.
    /// </summary>
    private ExpansionBlock Block => GetRequest<BuyExpansionPopupRequest>().Block;

    private ExpansionPrices Prices => Block.Prices;

    /// <summary>
    /// Only as fresh as the views: each sets its flag in UpdateVisuals, so they must be updated
    /// before this is read.
    /// </summary>
    private bool MeetsRequirements =>
        AppealLevelRequirementView.MeetsRequirement && ShovelPriceRequirementView.MeetsRequirement && CashPriceRequirementView.MeetsRequirement;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game!;
        _inputDisableRequestHandler = popupViewModel.InputDisableRequestHandler;
        CurrencyBars.Initialize(_game);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _request = (BuyExpansionPopupRequest)request;
        // Everything taken here has its counterpart in StopOffering; whatever is added to one
        // belongs in the other.
        _request.SelectedExpansionChangedEvent += UpdateVisuals;
        _game!.GameState.BalanceChangedEvent += OnBalanceChanged;
        _inputDisableRequestHandler?.RequestDisableInput(InputRequest);
        UpdateVisuals();
    }

    /// <summary>
    /// Released when closing begins, so a late change of land or balance no longer redraws the
    /// popup.
    /// </summary>
    protected override void OnPopupClose(bool instant) => StopOffering();

    protected override void OnDestroy()
    {
        // Covers a popup that is destroyed while still open; after a normal close it does nothing.
        StopOffering();
        base.OnDestroy();
    }

    private void StopOffering()
    {
        // Makes a second call harmless, as closing and destruction both come here.
        if (_request is null) return;
        _request.SelectedExpansionChangedEvent -= UpdateVisuals;
        _request = null;
        _game!.GameState.BalanceChangedEvent -= OnBalanceChanged;
        _inputDisableRequestHandler?.RequestEnableInput(InputRequest);
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => UpdateVisuals();

    private void UpdateVisuals()
    {
        var (prices, state) = (Prices, _game!.GameState);
        AppealLevelRequirementView.UpdateVisuals(Sprites.Get("currency/Appeal"), state.ParkLevel, prices.AppealLevelRequired);
        ShowPrice(ShovelPriceRequirementView, prices.ShovelPrice);
        ShowPrice(CashPriceRequirementView, prices.CashPrice);
        // Has to follow the three updates above, which set the flags it reads.
        var isMet = MeetsRequirements;
        // The two callbacks keep the prices of this redraw. That holds because each new choice of
        // land redraws and hands over new callbacks.
        PurchaseOptions.Show(
            "clear_land", prices.CashPrice, prices.UnlockTimeSeconds, () => BuyWith(AllPrices(prices), instant: false),
            prices.InstantUnlockGoldPrice, () => BuyWith(prices.InstantUnlockGoldPrice, instant: true));
        // With all met and an unlock time of 60 seconds, the timed and the instant button show.
        // With all met and a time of 0 only the timed one does, as there is no wait to skip. With
        // anything unmet only UnlockNow shows, at GoldPrice.
        PurchaseOptions.TimedButton.Button.Node.SetActive(isMet);
        PurchaseOptions.InstantButton.Button.Node.SetActive(isMet && prices.UnlockTimeSeconds > 0);
        UnlockNowButton.Button.Node.SetActive(!isMet);
        UnlockNowButton.Initialize(prices.GoldPrice);

        // Compares the player's balance of the price's own currency with the price. A price of 0
        // hides the view and counts as met.
        void ShowPrice(ExpansionRequirementView view, Currency price) =>
            view.UpdateVisuals(CurrencySpriteAssetCollection.GetCurrencySprite(price), state.Balance.GetValue(price.Name), price.Value);
    }

    private static Currencies AllPrices(ExpansionPrices prices)
    {
        // Cash is the base, and shovels are added only when they cost something: 500 cash with 3
        // shovels gives both, 500 cash with 0 shovels gives cash alone.
        var all = new Currencies(prices.CashPrice);
        return prices.ShovelPrice.Value > 0 ? (all + prices.ShovelPrice)! : all;
    }

    private void BuyWith(Currency price, bool instant) => BuyWith(new Currencies(price), instant);

    /// <summary>
    /// Closing is left to TryUnlock, which gets OnCloseClicked as its callback; this method doesn't
    /// close the popup itself.
    /// </summary>
    private void BuyWith(Currencies toSpend, bool instant) => Block.TryUnlock(toSpend, instant, OnCloseClicked);
}
