/*
 * Puts a gate style on show in the park and sells it, for store products or for the game's
 * currencies. Opening tries the style out, turns the camera to the gate, holds back input to the
 * island and follows the sales; Release takes back the trial, the input block and the
 * subscription. Both ways of paying end in Choose, which puts the style up for good and closes the
 * window.
 */
namespace Brambleholt.Ui;

/// <summary>The gate in another look, with its price below it. Who closes the window without buying finds the old one again.</summary>
public sealed class PreviewModePopup : Popup<PreviewModePopupRequest>
{
    /// <summary>The bar covers the lowest part of the island.</summary>
    private const float AboveBar = 30f;

    /// <summary>
    /// The same object goes into the request to disable and the one to enable, so that the handler
    /// can tell which block is lifted.
    /// </summary>
    private readonly InputDisableRequest _inputDisableRequest = new(InputDisableRequestSource.PreviewModePopup, InputHandlerFlags.Island);
    /// <summary>
    /// Comes with the view model in Initialize. Without one, the window works but leaves the
    /// island's input alone.
    /// </summary>
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    public PreviewModePopup() : base(PopupShell.Bar("PreviewModePopup", 820f, 168f))
    {
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 84f);
        cancel.Clicked += OnCloseClicked;
        CurrencyButton.Button.Clicked += OnPurchaseWithCurrencyClicked;
        var row = Kit.Row(
            "Row", 22f,
            new Node("Description", Kit.Text("gate_preview", FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Preferring(300f, 76f).Flexible(),
            BuyButton.Button.Node.Fixed(210f, 76f), CurrencyButton.Button.Node.Fixed(210f, 76f), cancel.Node.Fixed(84f, 84f)).AlongBottom(88f);
        Shell.Content.Add(row);
        Shell.AddPurse();
    }

    public ProductButton BuyButton { get; } = ProductButton.Build();

    /// <summary>For a look that the game's own currencies buy.</summary>
    public CurrencyButton CurrencyButton { get; } = PriceButton.Build("Pay");

    public override string AnalyticsScreenName => "preview_mode_popup";

    private ZooEntranceStyle Style => Request.ZooEntranceStyle;

    /// <summary>
    /// Looked up at each read and not kept, so it follows a sale that starts or ends while the
    /// window is open.
    /// </summary>
    private bool HasDiscount => Game.Sales.Find(Style.Properties.SaleName, StoreProductSaleType.AnyDiscount) is not null;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _inputDisableRequestHandler = popupViewModel.InputDisableRequestHandler;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.ZooEntranceStylesManager.TryOut(Style);
        Shell.Title.LocalizedString = Style.Style.ToLocalizedString();
        // The purse shows the currency that matters for this style: wildlife tokens if the store
        // sells it, otherwise the currency of its cost.
        Shell.Purse!.Show(Style.Properties.IsSoldInStore ? CurrencyType.WildlifeToken : Style.Properties.CurrencyCost.ToCurrencyType());
        ShowPrices();
        // Without a current island, or without a gate on it, the camera stays where it is.
        if (Game.IslandsManager.CurrentIsland is { } island && island.FindBuilding<ZooEntranceBuilding>() is { } gate) island.CameraOperator.LookCloselyAt(gate.Area, AboveBar);
        _inputDisableRequestHandler?.RequestDisableInput(_inputDisableRequest);
        Game.Sales.SalesChangedEvent += ShowPrices;
    }

    protected override void Release()
    {
        // What OnPopupOpen starts has to end here, or the handler would outlive the window and the
        // island would stay deaf to taps.
        Game.Sales.SalesChangedEvent -= ShowPrices;
        _inputDisableRequestHandler?.RequestEnableInput(_inputDisableRequest);
        Game.ZooEntranceStylesManager.EndTryingOut();
    }

    /// <summary>
    /// Runs at opening and again at each change of the sales, so it has to set both buttons anew
    /// each time. A style may show either button, or both.
    /// </summary>
    private void ShowPrices()
    {
        var properties = Style.Properties;
        BuyButton.Button.Node.SetActive(properties.IsSoldInStore);
        CurrencyButton.Button.Node.SetActive(properties.CurrencyCost.IsValid);
        if (properties.IsSoldInStore)
        {
            DiscountableShopProductBundle? Find() =>
                Game.ShopManager.FindBundle(StoreProductCategory.ZooEntranceStyle, properties.PriceIdentifier);
            // The bundle is searched for whenever the button asks, not once beforehand, so a
            // changed shop is noticed; if none is found, both products are null.
            BuyButton.Show(Game, () => Find()?.ActiveProduct, () => Find()?.NormalStoreProduct, _ => Choose());
        }

        if (!properties.CurrencyCost.IsValid) return;
        CurrencyButton.Initialize(HasDiscount ? properties.DiscountedCurrencyCost : properties.CurrencyCost);
        CurrencyButton.Watch(Game.GameState);
    }

    private void OnPurchaseWithCurrencyClicked()
    {
        // Hands itself over as a callback, so it can run again without a new tap. IsOpen is asked
        // first, so that nothing is paid once the window has closed.
        if (IsOpen && Style.TryPurchaseWithCurrency(HasDiscount, OnPurchaseWithCurrencyClicked)) Choose();
    }

    private void Choose()
    {
        // The store's answer can come after the window has closed; then the gate is left as it is.
        if (!IsOpen) return;
        Game.ZooEntranceStylesManager.Choose(Style);
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        OnCloseClicked();
    }
}
