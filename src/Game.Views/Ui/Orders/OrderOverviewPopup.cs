/*
 * Lists the active centres on the island, each in a row with its state, its progress and a button
 * for what can be done next. Opening takes the centres down in _centres, listens to their order
 * events and starts a routine. From then on there are two paths: a changed order rebuilds all rows
 * through ShowRows, while Refresh only renews texts and bars through ShowTimes. Release ends both,
 * and relies on _centres still holding the centres that were subscribed to.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Every centre that works, with what it orders: what is there is taken in, what takes long can be hurried.</summary>
public sealed class OrderOverviewPopup : Popup<OrderOverviewPopupRequest>
{
    private const float RowWidth = 718f;
    private const float RowHeight = 112f;
    private const float RefreshInterval = 0.5f;

    /// <summary>Half a row says that there are more.</summary>
    private const float MostRows = 3.5f;

    private readonly Node _rows;
    /// <summary>
    /// Holds a line for each row on show, resting centres included, so that ShowTimes can renew
    /// them without building nodes.
    /// </summary>
    private readonly List<(OrderCenterBuilding Centre, OMBText State, ProgressBarWithText Progress)> _running = [];
    private Routine? _refreshRoutine;
    private OrderCenterBuilding[] _centres = [];

    public OrderOverviewPopup() : base(new PopupShell("OrderOverviewPopup", 820f, 0f, "all_orders"))
    {
        var (area, rows) = Kit.ScrollColumn("Centres", 8f);
        _rows = rows;
        Area = area;
        CollectAllButton = Kit.Button("CollectAll", ButtonStyleType.RectangleRoundedGreen, "collect_all");
        CollectAllButton.Clicked += CollectAll;
        Shell.FitHeight(14f, area, CollectAllButton.Node.Preferring(300f, 72f));
        CurrencyBars = Shell.AddPurse();
    }

    public Node Area { get; }

    /// <summary>There while something has arrived.</summary>
    public OMBButton CollectAllButton { get; }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "order_overview";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Taken down once for each opening: a centre that becomes active later is missing until
        // the popup opens again.
        _centres = [.. Game.IslandsManager.FindBuildings<OrderCenterBuilding>(centre => centre.IsActiveAndOnIsland)];
        foreach (var centre in _centres) centre.OrdersModule.OrderStateChangedEvent += ShowRows;
        CurrencyBars.Show(CurrencyType.Gold);
        ShowRows();
        _refreshRoutine = Run(Refresh());
    }

    protected override void Release()
    {
        _refreshRoutine?.Stop();
        foreach (var centre in _centres) centre.OrdersModule.OrderStateChangedEvent -= ShowRows;
        _centres = [];
    }

    private void CollectAll()
    {
        // Asks centres with nothing ready too and leaves the check to TryCollectOrder. The rows
        // aren't touched here; they follow OrderStateChangedEvent.
        foreach (var centre in _centres.ToArray()) centre.OrdersModule.TryCollectOrder();
    }

    /// <summary>What runs comes before what rests, and what arrives first is first.</summary>
    private void ShowRows()
    {
        // Has to be emptied together with the rows, or ShowTimes would go on writing to destroyed
        // texts.
        _running.Clear();
        foreach (var old in _rows.Children.ToArray()) old.Destroy();
        // Compared from left to right, with false first: running orders by time left, then those
        // of suspended centres, then centres without an order. Orders with 90 and 30 seconds left
        // come as 30, 90, even if a suspended centre has only 10.
        foreach (var centre in _centres.OrderBy(centre => (centre.OrdersModule.CurrentOrder is null, centre.IsSuspended, centre.OrdersModule.CurrentOrder?.TimeLeft)))
            _rows.Add(BuildRow(centre));
        // Each row takes 120 with its gap: two centres give 240, five are cut at 3.5 * 120 = 420
        // and scroll.
        Area.Preferring(RowWidth + 12f, Math.Min(_centres.Length, MostRows) * (RowHeight + 8f));
        // Takes at least two orders that can be collected; for a single one the button in its row
        // will do.
        CollectAllButton.Node.SetActive(_centres.Count(centre => centre.OrdersModule.CurrentOrder is { CanCollect: true }) > 1);
        // BuildRow leaves the state texts and bars empty, so they are filled at once instead of at
        // the next refresh.
        ShowTimes();
    }

    private Node BuildRow(OrderCenterBuilding centre)
    {
        var title = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        title.LocalizedString = centre.BuildingProperties.LocalizedName;
        var state = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var progress = Kit.ProgressBar("Progress", "green", TextFormat.Timer);
        var order = centre.OrdersModule.CurrentOrder;
        // Set only while building, so a bar goes away when the rows are rebuilt, not when
        // ShowTimes finds the order finished. Without an order the pattern fails and the bar stays
        // hidden.
        progress.Node.SetActive(order is { CanCollect: false });
        _running.Add((centre, state, progress));
        var row = new Node(centre.BaseKey, Kit.Panel("card/plain"))
        {
            new Node(
                "Picture",
                Kit.Icon(
                    order is null
                        ? Sprites.Get($"building/{centre.BaseKey}")
                        : CurrencySpriteAssetCollection.GetCurrencySprite(order.OrderCurrencyType)))
                .Sized(100f, 88f)
                .At(TextAnchor.MiddleLeft, 14f),
            new Node("Title", title).Sized(330f, 36f).At(TextAnchor.UpperLeft, 128f, -10f),
            new Node("State", state).Sized(330f, 26f).At(TextAnchor.UpperLeft, 128f, -44f),
            progress.Node.Sized(330f, 28f).At(TextAnchor.LowerLeft, 128f, 12f),
            BuildButton(centre, order).Sized(200f, 72f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(RowWidth, RowHeight);
        return row;
    }

    private Node BuildButton(OrderCenterBuilding centre, OrderCenterBuildingOrder? order)
    {
        // A suspended centre isn't offered a speed-up; its unfinished order falls through to the
        // button that shows the building.
        if (order is { CanSpeedUp: true } && !centre.IsSuspended)
        {
            var price = PriceButton.Build("SpeedUp");
            price.Sell(() => order.CanSpeedUp ? order.SpeedUpCost : null);
            price.Watch(Game.GameState);
            price.Button.Clicked += () => order.TrySpeedUp();
            return price.Button.Node;
        }

        // The first match counts. What can be collected comes first, even from a suspended centre;
        // an idle centre that can order opens its cards; whatever remains, such as an idle centre
        // that can't order, leads to the building.
        var (name, textKey, action) = order is { CanCollect: true } ? ("Collect", "rewards.collect", () => { centre.OrdersModule.TryCollectOrder(); })
            : order is null && centre.CanOrder ? ("Order", "order_something", () => PopupManager.RequestInActiveSequence(new OrderCenterPopupRequest(centre)))
            : ("Show", "show_me", (Action)(() => Show(centre)));
        var button = Kit.Button(name, ButtonStyleType.RectangleRoundedGreen, textKey, FontSize.Size22);
        button.Clicked += action;
        return button.Node;
    }

    private void Show(OrderCenterBuilding centre)
    {
        PopupManager.CloseAllOpenPopups();
        Game.IslandsManager.ScrollTo(centre);
    }

    /// <summary>
    /// Never ends by itself; Release has to stop it. It waits before its first round because
    /// ShowRows has just filled the rows.
    /// </summary>
    private IEnumerator Refresh()
    {
        while (true)
        {
            yield return Wait.RealSeconds(RefreshInterval);
            ShowTimes();
        }
    }

    private void ShowTimes()
    {
        foreach (var (centre, state, progress) in _running)
        {
            state.LocalizedString = OrderTexts.GetState(centre);
            // The bar wants the time passed, not the time left: 600 seconds with 150 left give 450
            // of 600. Centres without an order are skipped, as their bar is hidden.
            if (centre.OrdersModule.CurrentOrder is { } order) progress.SetProgress((long)(order.Duration - order.TimeLeft), (long)order.Duration);
        }
    }
}
