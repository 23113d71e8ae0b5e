/*
 * Lays out deals, gold and coins as three sections of one scrolling shelf, with a tab for each.
 * Opening subscribes to the game's events, fills the shelf and scrolls to the requested tab; each
 * later change runs Refresh, which builds all the cards anew, and Release undoes the
 * subscriptions. Tabs and shelf drive each other: choosing a tab runs ScrollTo, and scrolling by
 * hand runs SelectVisibleTab. _scrollRoutine and _isFollowing keep these two from answering one
 * another.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>The Rangers' Store: all that wildlife points buy, side by side. Tabs lead along the shelf.</summary>
public sealed class CurrencyIAPShopPopup : Popup<CurrencyIAPShopPopupRequest>
{
    private const float ScrollSeconds = 0.4f;
    private const float GlideSeconds = 3f;
    private const float GlideDelay = 1f;

    /// <summary>Which tab stands for a part of the shelf.</summary>
    private static readonly Dictionary<CurrencyIAPShopPopupTabType, StoreTab> TabOf = new()
    {
        [CurrencyIAPShopPopupTabType.Events] = StoreTab.Deals,
        [CurrencyIAPShopPopupTabType.CombiDeals] = StoreTab.Deals,
        [CurrencyIAPShopPopupTabType.Gold] = StoreTab.Gold,
        [CurrencyIAPShopPopupTabType.Cash] = StoreTab.Coins,
    };

    /// <summary>
    /// Filled in the order of the enum's values, which is thereby the order along the shelf.
    /// </summary>
    private readonly Dictionary<StoreTab, Node> _sections = [];
    private readonly Dictionary<StoreTab, SaleBannerView> _banners = new() { [StoreTab.Gold] = SaleBannerView.Build(104f), [StoreTab.Coins] = SaleBannerView.Build(104f) };
    private readonly ScrollArea _scroll;
    private readonly Fade _cards = new();
    /// <summary>
    /// Not null while the shelf moves by itself. SelectVisibleTab keeps still for that time, so
    /// whoever ends a movement has to clear it.
    /// </summary>
    private Routine? _scrollRoutine;
    /// <summary>
    /// Kept when the popup closes, so the long glide comes once in the life of this object and not
    /// at each opening.
    /// </summary>
    private bool _hasShownBundles;

    /// <summary>A finger has stopped the shelf.</summary>
    private bool _isStopped;

    /// <summary>The player scrolls by himself, and the tabs only tell where he is.</summary>
    private bool _isFollowing;

    public CurrencyIAPShopPopup() : base(PopupShell.Page("CurrencyIAPShopPopup", "rangers_store"))
    {
        var (area, shelf) = Kit.ScrollRow("Shelf", 26f, new Insets(30f, 0f, 30f, 20f));
        _scroll = area.Get<DynamicScrollRect>()!;
        shelf.Add(_cards);
        foreach (var tab in Enum.GetValues<StoreTab>())
        {
            var section = _sections[tab] = Kit.Row(tab.ToString(), 18f);
            shelf.Add(section);
        }

        Tabs = BadgeTabController<StoreTab>.Build(
            Kit.Row("Tabs", 14f),
            BadgeTabView<StoreTab>.Build(StoreTab.Deals, "deals", 220f),
            BadgeTabView<StoreTab>.Build(StoreTab.Gold, "gold_capital$n", 220f),
            BadgeTabView<StoreTab>.Build(StoreTab.Coins, "iap.tab.cash", 220f));
        // The banner hangs on its tab and moves with it. First throws if a banner's tab isn't
        // among those built above.
        foreach (var (tab, banner) in _banners) Tabs.Tabs.First(view => view.TabId == tab)!.Node.Add(banner.Node.At(TextAnchor.UpperCenter, 0f, 26f));
        Shell.Content.With(Tabs.Node.AlongTop(56f, 8f), area.Filling(0f, 0f, 0f, 84f));
        Shell.AddPurseToPage();
    }

    private enum StoreTab
    {
        Deals = 0,
        Gold = 1,
        Coins = 2,
    }

    public override string AnalyticsScreenName => "currency_iap_shop";

    private BadgeTabController<StoreTab> Tabs { get; }

    /// <summary>
    /// A touch counts until the next glide begins, a drag as long as it lasts.
    /// </summary>
    private bool IsHeld => _isStopped || _scroll.IsDragging;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Tabs.Initialize();
        // These handlers sit on the popup's own parts and stay. Those on the game and the popup
        // manager are added at opening and taken off in Release.
        Tabs.TabChangedEvent += ScrollTo;
        _scroll.Scrolled += _ => SelectVisibleTab();
        _scroll.Touched += () => _isStopped = true;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.CurrencyIAPShopPopup);
        Shell.Purse!.Show(CurrencyType.Cash, CurrencyType.Gold, CurrencyType.WildlifeToken);
        Game.ShopManager.ShopProductBundlesChangedEvent += Refresh;
        // Whoever buys the pass finds it bought.
        PopupManager.PopupClosedEvent += OnPopupClosed;
        Game.EventDirector.EventStateChangedEvent += OnEventChanged;
        Game.ShopManager.FreeOfferAvailabilityChangedEvent += Refresh;
        Game.ShopManager.CombiDeals.ActiveRotationalCombiDealChangedEvent += Refresh;
        // The cards have to be there before anything scrolls, since the target is measured from
        // the sections they fill.
        Refresh();
        // Each tab type that FindTab can return needs an entry in TabOf, or this throws.
        var tab = TabOf[FindTab()];
        Tabs.SelectTab(tab);
        // Called outright, so that the shelf scrolls even if selecting the tab raises no change.
        // If it did, this merely starts the scrolling over.
        ScrollTo(tab);
        // The glide is for those who arrive at the deals without asking for gold or coins, and
        // needs at least two bundles to pass.
        if (tab != StoreTab.Deals || _hasShownBundles || Game.ContentPackShelf.Offers.Count() < 2) return;
        _hasShownBundles = true;
        // Stops the scrolling begun just above; otherwise two routines would set the position in
        // turn.
        _scrollRoutine?.Stop();
        _scrollRoutine = Run(GlidePastBundles());
    }

    protected override void Release()
    {
        // Takes back the request pushed at opening. A subscription added there needs its
        // counterpart here, or a closed popup would go on rebuilding its cards.
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.CurrencyIAPShopPopup);
        Game.ShopManager.ShopProductBundlesChangedEvent -= Refresh;
        Game.ShopManager.FreeOfferAvailabilityChangedEvent -= Refresh;
        Game.ShopManager.CombiDeals.ActiveRotationalCombiDealChangedEvent -= Refresh;
        PopupManager.PopupClosedEvent -= OnPopupClosed;
        Game.EventDirector.EventStateChangedEvent -= OnEventChanged;
        _scrollRoutine?.Stop();
        foreach (var section in _sections.Values) Clear(section);
    }

    /// <summary>
    /// Fast at first, then slowing down: after half the time 1 - 0.5³ = 0.875 of the way is done.
    /// </summary>
    private static float EaseOut(float progress) => 1f - MathF.Pow(1f - progress, 3f);

    private static void Clear(Node section)
    {
        foreach (var card in section.Children.ToArray()) card.Destroy();
    }

    /// <summary>
    /// A product's name goes before the requested tab. A product that gives neither gold nor cash
    /// leads to the deals.
    /// </summary>
    private CurrencyIAPShopPopupTabType FindTab() => Request.GameProductName.Length == 0
        ? Request.Tab
        : Game.ShopManager.GetCurrencyType(Request.GameProductName) switch
        {
            CurrencyType.Gold => CurrencyIAPShopPopupTabType.Gold,
            CurrencyType.Cash => CurrencyIAPShopPopupTabType.Cash,
            _ => CurrencyIAPShopPopupTabType.CombiDeals,
        };

    private void OnPopupClosed(PopupRequest request, bool isInstant)
    {
        if (request is GoldPassPopupRequest) Refresh();
    }

    /// <summary>Its pass and its bundle go with it.</summary>
    private void OnEventChanged(EventBase liveEvent) => Refresh();

    private void Refresh()
    {
        // Runs on through all three sections, so that the cards appear one after another along the
        // whole shelf: after four deals the first gold pack has index 4.
        var index = 0;
        var shop = Game.ShopManager;
        Fill(StoreTab.Deals, GetDeals());
        Fill(StoreTab.Gold, GetPacks(CurrencyType.Gold));
        Fill(StoreTab.Coins, GetPacks(CurrencyType.Cash));
        _banners[StoreTab.Gold].Show(shop, CurrencyType.Gold);
        _banners[StoreTab.Coins].Show(shop, CurrencyType.Cash);

        void Fill(StoreTab tab, IEnumerable<Node> cards)
        {
            // The old cards go before the new ones are built, because GetDeals and GetPacks are
            // iterators and do their work in the loop below.
            Clear(_sections[tab]);
            foreach (var card in cards)
            {
                _sections[tab].Add(card);
                StoreCard.Appear(card, index++);
            }
        }

        IEnumerable<Node> GetDeals()
        {
            foreach (var festival in Game.EventDirector.Events.OfType<MilestonesEvent>().Where(static festival => festival.State == EventState.Active))
                yield return FestivalPassCard.Build(festival);

            foreach (var offer in Game.ContentPackShelf.Offers) yield return ContentPackView.Build(Game, offer);
            // Needs a bundle, while the process may be null; the card then has no countdown.
            if (shop.CombiDeals.ActiveRotationalCombiDeal is { ShopProductBundle: { } deal, ActiveProcess: var process }) yield return CombiDealView.Build(Game, deal, process);
            foreach (var permanent in shop.CombiDeals.PermanentCombiDeals) yield return CombiDealView.Build(Game, permanent, null);
        }

        // What is free comes first, then what stands out, then the others as the data have them.
        IEnumerable<Node> GetPacks(CurrencyType type)
        {
            // The free pack stands just in the section of the currency it gives.
            if (shop.FreeOfferAvailable && shop.Properties.FreeOffer.ToCurrencyType() == type) yield return CurrencyPackView.BuildFree(Game);
            // Packs with a value type come first, the dearest of them leading. The others share
            // the key 0 and keep their order because the sort is stable.
            var packs = shop.GetShopBundles(type)
                .AsEnumerable()
                .OrderByDescending(pack => pack.Properties.IapValueType != IapValueType.None)
                .ThenByDescending(pack => pack.Properties.IapValueType == IapValueType.None ? 0 : pack.ActiveProduct.LocalPrice);
            foreach (var pack in packs) yield return CurrencyPackView.Build(Game, pack);
        }
    }

    private void ScrollTo(StoreTab tab)
    {
        // SelectVisibleTab changes the tab while the player scrolls. Without this the shelf would
        // jump to the section's beginning under his finger.
        if (_isFollowing) return;
        _scrollRoutine?.Stop();
        _scrollRoutine = Run(Scroll());

        IEnumerator Scroll()
        {
            // The cards have no place before they were laid out.
            yield return null;
            yield return null;
            yield return Glide(_scroll.NormalizedPosition.X, GetPosition(tab), ScrollSeconds);
        }
    }

    /// <summary>
    /// The first time one sees how much there is. Whoever touches the shelf goes on by himself, and buys nothing by it: what he meant
    /// has moved on.
    /// </summary>
    private IEnumerator GlidePastBundles()
    {
        // Cards let touches through during the glide, so that a tap reaches the shelf and stops
        // it.
        _cards.BlocksTouches = false;
        try
        {
            yield return null;
            yield return null;
            // Forgets earlier touches; from here on one ends the glide.
            _isStopped = false;
            // Starts where gold begins, past the last deal, and travels back to the first one.
            var far = GetPosition(StoreTab.Gold);
            _scroll.NormalizedPosition = new Vector2(far, 0f);
            for (var time = 0f; time < GlideDelay && !_isStopped; time += Clock.UnscaledDelta) yield return null;
            if (!_isStopped) yield return Glide(far, GetPosition(StoreTab.Deals), GlideSeconds);
        }
        finally
        {
            // Stands in finally so that the cards can be touched again after an exception or when
            // the iterator is disposed, too.
            _cards.BlocksTouches = true;
            _scrollRoutine = null;
        }
    }

    private IEnumerator Glide(float from, float to, float seconds)
    {
        _isStopped = false;
        // Unscaled time keeps the shelf moving when game time is slowed or stopped. A touch or
        // drag ends the loop and leaves the shelf where it is.
        for (var time = 0f; time < seconds && !IsHeld; time += Clock.UnscaledDelta)
        {
            _scroll.NormalizedPosition = new Vector2(Maths.Lerp(from, to, EaseOut(time / seconds)), 0f);
            yield return null;
        }

        // The last step of the loop falls short of the full time, so the exact target is set here.
        if (!IsHeld) _scroll.NormalizedPosition = new Vector2(to, 0f);
        // From now on scrolling selects tabs again.
        _scrollRoutine = null;
    }

    /// <summary>Brings the section's beginning to where one begins to read.</summary>
    private float GetPosition(StoreTab tab)
    {
        // Works with world coordinates and returns the share of the hidden width to scroll by.
        // With content from 0 to 3000, a view 1000 wide and a section starting at 1230, the margin
        // is 30 and 2000 are hidden: (1230 - 30) / 2000 = 0.6. Reading from the right, a section
        // ending at 1970 gives (1970 + 30 - 1000) / 2000 = 0.5.
        var ((left, right), (start, end)) = (GetSides(_scroll.Content), GetSides(_sections[tab].RequireBox()));
        var (viewLeft, viewRight) = GetSides(_scroll.View);
        var (width, margin) = (viewRight - viewLeft, 0.03f * (viewRight - viewLeft));
        var hidden = right - left - width;
        // If all of it fits there is nowhere to scroll, and the division below would have no
        // sensible divisor.
        if (hidden <= 0f) return 0f;
        var wanted = Localization.ReadsFromRight ? end + margin - width : start - margin;
        // The margin would lead beyond the edge at the first section, and a short last one can't
        // reach the reading side; both stop at the end of the shelf.
        return Maths.Clamp01((wanted - left) / hidden);
    }

    private void SelectVisibleTab()
    {
        if (_scrollRoutine is not null || !IsOpen) return;
        // Tells ScrollTo that the coming tab change follows the shelf and is not a wish to go
        // there.
        _isFollowing = true;
        var (left, right) = GetSides(_scroll.View);
        var middle = 0.5f * (left + right);
        foreach (var (tab, section) in _sections)
        {
            var (start, end) = GetSides(section.RequireBox());
            // The section under the middle of the view wins. In a gap between two sections none
            // matches, and the tab stays as it was.
            if (middle >= start && middle <= end) Tabs.SelectTab(tab);
        }

        _isFollowing = false;
    }

    private static (float Left, float Right) GetSides(Box box)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        box.GetWorldCorners(corners);
        // Corners 0 and 2 lie diagonally opposite; taking the smaller and the larger keeps left
        // below right even for a mirrored box.
        return (Math.Min(corners[0].X, corners[2].X), Math.Max(corners[0].X, corners[2].X));
    }
}
