/*
 * Offers a crane for hire against gold and, if the shop is unlocked and has a product for it, one
 * to keep. Opening notes how many cranes are free; if more are free later, the hire button costs
 * nothing and simply succeeds. Hiring, buying and a crane becoming free all end in Succeed, any
 * other closing in OnPopupClose, and _isAnswered lets just one of the two answer the request.
 */
namespace Brambleholt.Ui;

/// <summary>Another crane: for a day, or for good.</summary>
public sealed class CraneHireBuyPopup : Popup<CraneHireBuyPopupRequest>
{
    private const float OfferWidth = 300f;

    /// <summary>
    /// Set as soon as OnSuccess or OnCancel is due, so that one opening leads to one answer.
    /// Opening resets it.
    /// </summary>
    private bool _isAnswered;
    /// <summary>
    /// The number of free cranes at opening, against which IsSomebodyReady compares.
    /// </summary>
    private int _free;

    public CraneHireBuyPopup() : base(new PopupShell("CraneHireBuyPopup", 780f, 0f, "hire_crane"))
    {
        HireOffer = BuildOffer("Hire", "currency/TempCrane", HireText, HireButton.Button.Node);
        BuyOffer = BuildOffer("Buy", "currency/Crane", BuyText, BuyButton.Button.Node);
        HireButton.Button.Clicked += OnHireClicked;
        var queue = Kit.Button("Queue", ButtonStyleType.RectangleBeige, "what_cranes_do", FontSize.Size22);
        queue.Clicked += OnToolsQueueButtonClicked;
        Shell.FitHeight(18f, new Node("Description", DescriptionText), Kit.Row("Offers", 24f, HireOffer, BuyOffer), Kit.ButtonRow(queue.Node.Fixed(340f, 60f)));
        Shell.AddPurse();
    }

    public OMBText DescriptionText { get; } = Kit.Text("hire_crane_description", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public OMBText HireText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public CurrencyButton HireButton { get; } = PriceButton.Build("Hire");

    public OMBText BuyText { get; } = Kit.Text("crane_for_good", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public ProductButton BuyButton { get; } = ProductButton.Build();

    public Node HireOffer { get; }

    /// <summary>There until the park has as many as it can have.</summary>
    public Node BuyOffer { get; }

    public override string AnalyticsScreenName => "crane_hire";

    /// <summary>That may be before the player has made up his mind, or found the money.</summary>
    private bool IsSomebodyReady => Game.CraneManager.AvailableWorkerCount > _free;

    protected override void OnPopupOpen(PopupRequest request)
    {
        _isAnswered = false;
        var cranes = Game.CraneManager;
        // Whole days are told as days, the rest as hours: 48 becomes two days, 36 stays 36 hours.
        // A fraction of an hour is cut off.
        HireText.LocalizedString = Localization.Format(
            Localization.Key("crane_for_x"),
            cranes.TemporaryCraneTimeHours % 24.0 == 0.0
                ? Localization.Days((int)(cranes.TemporaryCraneTimeHours / 24.0))
                : Localization.Hours((int)cranes.TemporaryCraneTimeHours));
        // Has to be noted before Sell, whose price depends on it through IsSomebodyReady.
        _free = cranes.AvailableWorkerCount;
        // The price is a function because it can change while the popup is open: it becomes null
        // once a crane is free.
        HireButton.Sell(() => IsSomebodyReady ? null : cranes.HireCraneCost, Succeed);
        HireButton.Watch(Game.GameState);
        var product = Game.ShopManager.IsUnlocked ? cranes.GetCraneStoreProduct() : null;
        BuyOffer.SetActive(product is not null);
        Shell.Purse!.Show(product is null ? [CurrencyType.Gold] : [CurrencyType.Gold, CurrencyType.WildlifeToken]);
        // The hire offer is complete by now. What follows needs a product, and the view is counted
        // just when there is one to buy.
        if (product is null) return;
        BuyButton.Show(Game, () => product, collected: _ => Succeed());
        Game.GameStats.IAPStats.IAPViewed();
    }

    protected override void OnPopupClose(bool instant)
    {
        if (_isAnswered) return;
        _isAnswered = true;
        Request.OnCancel?.Invoke();
    }

    private static Node BuildOffer(string name, string icon, OMBText text, Node button) => new Node(name, Kit.Panel("card/common"))
    {
        new Node("Glow", Kit.Icon("ui/glow")).Sized(210f, 210f).At(TextAnchor.UpperCenter, 0f, 6f),
        new Node("Icon", Kit.Icon(icon)).Sized(140f, 140f).At(TextAnchor.UpperCenter, 0f, -18f),
        new Node("Text", text).AlongBottom(44f, 100f, 12f, 12f),
        button.Sized(OfferWidth - 60f, 72f).At(TextAnchor.LowerCenter, 0f, 18f),
    }.Fixed(OfferWidth, 316f);

    private void OnHireClicked()
    {
        // TryHireCrane gets this method as its way to try again, so it may run when the popup has
        // closed meanwhile.
        if (!IsOpen) return;
        if (IsSomebodyReady) Succeed();
        else Game.CraneManager.TryHireCrane(Succeed, again: OnHireClicked);
    }

    private void Succeed()
    {
        // Two offers can both report success; the second report is dropped here.
        if (_isAnswered) return;
        // Has to come before closing, or OnPopupClose would take it for a refusal and call
        // OnCancel.
        _isAnswered = true;
        OnCloseClicked();
        Request.OnSuccess?.Invoke();
    }

    private void OnToolsQueueButtonClicked()
    {
        PopupManager.RequestSinglePopup(new ToolsQueuePopupRequest());
        PopupManager.CloseAllOpenPopups();
    }
}
