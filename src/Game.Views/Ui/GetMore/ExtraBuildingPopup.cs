/*
 * Offers a building beyond the limit of the player's level, beside a card that names the level at
 * which another is unlocked. OnPopupOpen builds the cards anew from the building in the request,
 * and BuildItem gives both the same shape with a different footer. The price button leads to Buy,
 * which hands the purchase to the buildings manager.
 */
namespace Brambleholt.Ui;

/// <summary>Sells one more of a building than the player's level allows, and tells when the next one comes by itself.</summary>
public sealed class ExtraBuildingPopup : Popup<ExtraBuildingPopupRequest>
{
    public ExtraBuildingPopup() : base(new PopupShell("ExtraBuildingPopup", 700f, 0f))
    {
        Shell.Title.LocalizedString = Localization.Key("get_extra");
        var subtitle = Kit.Text("building_limit_reached_buy_extra", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        Shell.FitHeight(12f, new Node("Subtitle", subtitle), Items);
        CurrencyBars = Shell.AddPurse();
    }

    /// <summary>
    /// Empty until OnPopupOpen fills it. Two cards of 232 with a gap of 18 take 482 of the 700 that
    /// the popup is wide.
    /// </summary>
    public Node Items { get; } = Kit.Row("Items", 18f);

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "currency_deals";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.Gold);
        // Clears the cards of an earlier opening. The copy is needed because destroying a child
        // changes the list that is being walked.
        foreach (var old in Items.Children.ToArray()) old.Destroy();
        var price = PriceButton.Build("Buy");
        price.OnlyLeadsOn = true;
        price.Initialize(Game.BuildingsManager.GetConstructionCost(Request.Building).DiscountedCurrency);
        price.Watch(Game.GameState);
        price.Button.Clicked += Buy;
        Items.Add(BuildItem("Extra", isLocked: false, price.Button.Node));
        // With no further unlock level there is nothing to wait for, and the card for sale stands
        // alone.
        if (Request.Building.GetNextUnlockLevel(Game.GameState.Level) is not { } level) return;
        var when = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        when.LocalizedString = Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(level));
        Items.Add(BuildItem("Next", isLocked: true, new Node("Level", when)));
    }

    /// <summary>
    /// Works out the cost again at the press, so a discount that began or ended since the popup
    /// opened counts in the purchase.
    /// </summary>
    private void Buy() =>
        Game.BuildingsManager.TryPurchaseBuilding(Request.Building, Game.BuildingsManager.GetConstructionCost(Request.Building).DiscountedCurrency, instant: false);

    /// <summary>
    /// The footer is the only part that callers bring: a price button or the line about the level.
    /// A locked card has a plain panel and a picture at half opacity.
    /// </summary>
    private Node BuildItem(string name, bool isLocked, Node footer)
    {
        var title = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        title.LocalizedString = Request.Building.LocalizedName;
        var picture = Kit.Icon($"building/{Request.Building.BaseKey}");
        if (isLocked) picture.Color = Color.White.WithAlpha(0.5f);
        return new Node(name, Kit.Panel(isLocked ? "card/plain" : "card/common"))
        {
            new Node("Picture", picture).Sized(180f, 130f).At(TextAnchor.UpperCenter, 0f, -20f),
            new Node("Name", title).Sized(204f, 44f).At(TextAnchor.UpperCenter, 0f, -156f),
            footer.Sized(200f, 72f).At(TextAnchor.LowerCenter, 0f, 14f),
        }.Fixed(232f, 284f);
    }
}
