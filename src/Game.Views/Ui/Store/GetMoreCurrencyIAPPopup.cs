/*
 * Shows how much of a currency is missing for a purchase and offers packs or deals that make up
 * for it. Opening subscribes to bundle changes and draws; UpdateVisuals then rebuilds the cards
 * from the current shortage, with the main offer from FindMainOffer first and up to three packs
 * after it. Each card reports a purchase to OnBought, which either draws again or closes the popup
 * and resumes the interrupted action. The shortage is worked out anew from price and balance each
 * time and never stored.
 */
namespace Brambleholt.Ui;

/// <summary>Names what is missing and offers what covers it. Whoever buys goes on with what he was about to do.</summary>
public sealed class GetMoreCurrencyIAPPopup : Popup<GetMoreCurrencyIAPPopupRequest>
{
    private const int MaxShownIAPs = 3;

    public GetMoreCurrencyIAPPopup() : base(PopupShell.Page("GetMoreCurrencyIAPPopup", "rangers_store"))
    {
        var (others, all) = (
            Kit.Button("Ways", ButtonStyleType.RectangleBeige, "how_to_earn_it", FontSize.Size22),
            Kit.Button("All", ButtonStyleType.RectangleRoundedBlue, "all_offers", FontSize.Size22));
        // GetMissing runs at the click, so the ways are asked for with the amount that is missing
        // then.
        others.Clicked += () => PopupManager.RequestInActiveSequence(MoreCurrency.GetWays(Game, Request.CurrencyType, GetMissing()));
        all.Clicked += OnViewAllOffersClicked;
        Offers.Get<CultureHorizontalLayoutGroup>()!.ChildAlignment = TextAnchor.MiddleCenter;
        Shell.Content.With(
            new Node("Description", DescriptionText).AlongTop(44f, 0f, 40f, 40f),
            Offers.Filling(20f, 84f, 20f, 56f),
            Kit.ButtonRow(others.Node.Fixed(300f, 60f), all.Node.Fixed(300f, 60f)).AlongBottom(60f, 16f));
        Shell.AddPurseToPage();
    }

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public Node Offers { get; } = Kit.Row("Offers", 18f);

    public override string AnalyticsScreenName => "more_cash_gold";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release takes this handler off again. Without that pair a closed popup would go on
        // rebuilding its cards.
        Game.ShopManager.ShopProductBundlesChangedEvent += UpdateVisuals;
        Shell.Purse!.Show(Request.CurrencyType, CurrencyType.WildlifeToken);
        UpdateVisuals();
    }

    protected override void Release() => Game.ShopManager.ShopProductBundlesChangedEvent -= UpdateVisuals;

    /// <summary>
    /// A price of 500 with a balance of 350 leaves 150 missing; a balance of 600 gives 0 and not
    /// -100. OnBought relies on 0 meaning that the purchase is covered.
    /// </summary>
    private long GetMissing() => Math.Max(0L, Request.Shortage.Price.GetValue(Request.CurrencyType) - Game.GameState.GetBalance(Request.CurrencyType));

    private void UpdateVisuals()
    {
        var (type, missing) = (Request.CurrencyType, GetMissing());
        Shell.Title.LocalizedString = Localization.Format(Localization.Key("get_more_0"), type.ToLocalizationInSentence(Localization.Many));
        DescriptionText.LocalizedString = Localization.Format(
            Localization.Key("need_more_currency_for_purchase"), Localization.Integer(missing), type.ToLocalizationInSentence(missing));
        // Walks a copy, so the loop doesn't depend on what Destroy does to Children.
        foreach (var old in Offers.Children.ToArray()) old.Destroy();
        var main = FindMainOffer(type, missing);
        foreach (var offer in main) Offers.Add(offer);
        // Only packs that cover the shortage alone, smallest first, without one that is already
        // the main offer. With 150 missing, packs of 100, 200, 500, 1000 and 2000 give 200, 500
        // and 1000. The limit doesn't count the main offer.
        var others = Game.ShopManager.GetShopBundles(type)
            .AsEnumerable()
            .Where(pack => pack.ActiveCurrency.Value >= missing && !main.Exists(node => node.Name == pack.Properties.Identifier))
            .OrderBy(pack => pack.ActiveCurrency.Value)
            .Take(MaxShownIAPs);
        foreach (var pack in others) Offers.Add(CurrencyPackView.Build(Game, pack, OnBought));
        // The index sets the delay: the first card comes at once, the third after 0.1 seconds.
        foreach (var (index, card) in Offers.Children.Index()) StoreCard.Appear(card, index);
    }

    /// <summary>
    /// For gold the pack that most take, or the largest when that isn't enough; for coins the smallest deal that covers it. Where
    /// nothing does, the one that brings the most is better than nothing.
    /// </summary>
    private List<Node> FindMainOffer(CurrencyType type, long missing)
    {
        var shop = Game.ShopManager;
        if (type == CurrencyType.Gold)
        {
            // Dearest first, so each Find below takes the dearest match, and the last resort is
            // the dearest pack of all.
            var packs = shop.GoldBundles.AsEnumerable().OrderByDescending(pack => pack.ActiveProduct.LocalPrice).ToList();
            // Only the most popular pack is tested against the shortage. The best value pack and
            // the dearest one are taken even when they don't cover it, and OnBought then keeps the
            // popup open.
            var pack = packs.Find(pack => pack.Properties.IapValueType == IapValueType.MostPopular && pack.ActiveCurrency.Value >= missing)
                ?? packs.Find(pack => pack.Properties.IapValueType == IapValueType.BestValue) ?? packs.FirstOrDefault();
            return pack is null ? [] : [CurrencyPackView.Build(Game, pack, OnBought)];
        }

        // Fewest coins first: the first deal that covers the shortage is the smallest, and the
        // last in the list brings the most. With 150 missing, deals of 100, 200 and 400 lead to
        // the one of 200.
        var deals = shop.CombiDeals.PermanentCombiDeals.AsEnumerable().OrderBy(GetCoins).ToList();
        if (deals.Find(deal => GetCoins(deal) >= missing) is { } enough) return [CombiDealView.Build(Game, enough, null, OnBought)];
        // Reached only when no permanent deal covers the shortage. This deal has a process of its
        // own, which is passed on to its card.
        if (shop.CombiDeals.ActiveRotationalCombiDeal is { ShopProductBundle: { } rotational, ActiveProcess: var process } && GetCoins(rotational) >= missing)
            return [CombiDealView.Build(Game, rotational, process, OnBought)];
        // When a plain coin pack covers the shortage, a deal that falls short isn't put before it,
        // and the packs in UpdateVisuals stand alone. Otherwise the largest deal is offered
        // although it isn't enough.
        return deals.Count == 0 || shop.CashBundles.Exists(pack => pack.ActiveCurrency.Value >= missing) ? [] : [CombiDealView.Build(Game, deals[^1], null, OnBought)];

        long GetCoins(CombiDealShopProductBundle deal) => shop.GetCurrencies(deal.ActiveProduct).GetValue(CurrencyType.Cash);
    }

    /// <summary>Not yet enough: the window stays and counts again.</summary>
    private void OnBought(Purchase purchase)
    {
        // A purchase may finish after the player has closed the popup; then the interrupted action
        // isn't resumed.
        if (!IsOpen) return;
        if (GetMissing() > 0)
        {
            UpdateVisuals();
            return;
        }

        // Kept before closing, so that nothing reads Request afterwards. The action goes on only
        // once this popup has been told to close.
        var shortage = Request.Shortage;
        OnCloseClicked();
        shortage.GoOn();
    }

    private void OnViewAllOffersClicked()
    {
        // Passes on the currency alone. The shortage stays behind, so this way out doesn't call
        // GoOn.
        PopupManager.RequestInActiveSequence(new CurrencyIAPShopPopupRequest(Request.CurrencyType));
        OnCloseClicked();
    }
}
