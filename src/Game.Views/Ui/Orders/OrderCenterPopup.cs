/*
 * Shows what one centre offers as a scrolling row of order cards. The constructor builds the
 * lasting frame, and OnPopupOpen fills it anew from the request, so cards of the centre shown
 * before don't linger. Starting an order is left to the buttons on the cards; the overview button
 * closes the popups and asks for the overview instead.
 */
namespace Brambleholt.Ui;

/// <summary>What a centre can order, one card for each, the first thing that helps in front.</summary>
public sealed class OrderCenterPopup : Popup<OrderCenterPopupRequest>
{
    private const float CardSpacing = 14f;
    private const float LeastWidth = 620f;
    private const float MostWidth = 1120f;

    private readonly Node _cards;

    public OrderCenterPopup() : base(new PopupShell("OrderCenterPopup", MostWidth, 0f))
    {
        var (area, cards) = Kit.ScrollRow("Orders", CardSpacing, new Insets(4f, 4f, 4f, 4f));
        _cards = cards;
        var overview = Kit.Button("Overview", ButtonStyleType.RectangleBeige, "all_orders", FontSize.Size22);
        overview.Clicked += OnOverviewClicked;
        OverviewButton = overview;
        area.Preferring(MostWidth - Shell.Margins, OrderCard.Height + 8f);
        Shell.FitHeight(12f, new Node("Subtitle", Subtitle), area, overview.Node.Preferring(260f, 54f));
        CurrencyBars = Shell.AddPurse();
        Area = area;
    }

    public OMBText Subtitle { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public Node Area { get; }

    /// <summary>There when there are more centres.</summary>
    public OMBButton OverviewButton { get; }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "order_center";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (centre, orders) = (Request.OrderCenter, Request.OrderCenter.OrdersModule);
        Shell.Title.LocalizedString = centre.BuildingProperties.LocalizedName;
        Subtitle.LocalizedString = Localization.Format(Localization.Key("select_type_to_order_description"), Localization.Key("supply$n"));
        // Destroying goes over a copy, as it may change the list of children.
        foreach (var old in _cards.Children.ToArray()) old.Destroy();
        var options = orders.Offered.ToArray();
        // False sorts before true: the highlighted goods lead, even when locked, then come
        // unlocked options, then the rest. Equals keep the order in which they are offered.
        foreach (var option in options.OrderBy(option => (!option.ToCurrencies[0].IsMatchingName(Request.Highlighted), orders.GetState(option) != OrderOptionState.Unlocked)))
            _cards.Add(OrderCard.Build(centre, option, Game.GameState, PopupManager));
        // Three cards need 3 * 238 + 8 = 722 plus the margins. A single card is held at 620, and a
        // long row stops at 1120 and scrolls.
        Shell.SetWidth(Math.Clamp(options.Length * (OrderCard.Width + CardSpacing) + 8f + Shell.Margins, LeastWidth, MostWidth));
        // Reads the width that the line above has just set, so it has to come second.
        Area.Preferring(Shell.Window.RequireBox().SizeDelta.X - Shell.Margins, OrderCard.Height + 8f);
        OverviewButton.Node.SetActive(Game.IslandsManager.FindBuildings<OrderCenterBuilding>(other => other.IsActive).Skip(1).Any());
        // Gold stands last, so it drops out as soon as the options cost two other currencies.
        CurrencyBars.Show([.. options.Select(option => option.FromCurrencies[0].ToCurrencyType()).Concat([CurrencyType.Gold]).Distinct().Take(2)]);
    }

    private void OnOverviewClicked()
    {
        PopupManager.CloseAllOpenPopups();
        PopupManager.RequestSinglePopup(new OrderOverviewPopupRequest());
    }
}
