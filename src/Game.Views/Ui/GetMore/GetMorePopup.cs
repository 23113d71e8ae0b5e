/*
 * Sells packs of one currency and shows a free source of it below them. OnPopupOpen clears and
 * refills the popup for the requested currency; BuildItem makes a card for each pack, and
 * BuildButton gives it a price or a film to watch. Both kinds of button end in Buy. If the request
 * carries a shortage, Buy closes the popup and goes on with the interrupted purchase as soon as
 * there is enough of that currency.
 */
namespace Brambleholt.Ui;

/// <summary>Sells what has run out, in three sizes, and tells who makes it for nothing.</summary>
public sealed class GetMorePopup : Popup<GetMorePopupRequest>
{
    private const int MaxShownDealOptions = 3;

    private readonly OMBText _subtitle = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public GetMorePopup() : base(new PopupShell("GetMorePopup", 820f, 0f))
    {
        Shell.FitHeight(12f, new Node("Subtitle", _subtitle), Items, Source);
        CurrencyBars = Shell.AddPurse();
    }

    public Node Items { get; } = Kit.Row("Items", 18f);

    public Node Source { get; } = Kit.Column("Source", 0f);

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "currency_deals";

    /// <summary>
    /// The free source is added before the deal is looked up, so a currency without a deal still
    /// shows its text and source, only without packs.
    /// </summary>
    protected override void OnPopupOpen(PopupRequest request)
    {
        var type = Request.CurrencyType;
        Shell.Title.LocalizedString = Localization.Format(Localization.Key("get_more_0"), MoreCurrency.GetName(Game, type));
        _subtitle.LocalizedString = MoreCurrency.FindEvent(Game, type) is { } liveEvent
            ? EventUtils.GetTooltipDescription(liveEvent, type)
            : Localization.Key("collect_more_in_the_game");
        foreach (var old in Items.Children.ToArray()) old.Destroy();
        foreach (var old in Source.Children.ToArray()) old.Destroy();
        if (MoreCurrency.FindSource(Game, type) is { } source) Source.Add(NotEnoughPopup.BuildOption(source, PopupManager));
        if (Game.Properties.FindCurrencyDeal(type) is not { } deal) return;
        // The second bar shows what the last option costs, so a deal needs at least one option.
        CurrencyBars.Show(type, deal.DealOptions[^1].Cost.ToCurrencyType());
        var films = Game.VideoAds1Manager;
        // Paid packs always pass. A film passes only if it is offered and can either be shown now
        // or has a known end to its pause, which the card can count down to.
        var options = deal.DealOptions.Where(
            option => option.DealType != CurrencyDealOptionProperties.CurrencyDealOptionType.Video
                || films.IsOffered(option.FilmSource)
                    && (films.CanShow(option.FilmSource) || films.GetEndOfPause(option.FilmSource) is not null));
        // The cut to three comes after the filter, so a film left out makes room. Of a film and
        // packs A, B and C, a missing film leaves A, B and C with heaps of 1, 2 and 3; otherwise C
        // drops out.
        foreach (var (i, option) in options.Take(MaxShownDealOptions).Index()) Items.Add(BuildItem(option, i + 1));
    }

    /// <param name="heap">The more there is in it, the more of it is seen.</param>
    private Node BuildItem(CurrencyDealOptionProperties option, int heap)
    {
        var profit = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault) };
        profit.Initialize(option.Profit);
        return new Node(option.Profit.ToString(), Kit.Panel("card/common"), profit)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Sized(190f, 190f).At(TextAnchor.UpperCenter, 0f, -2f),
            BuildHeap(profit.Icon, heap),
            new Node("Amount", profit.AmountText).Sized(180f, 64f).At(TextAnchor.UpperCenter, 0f, -132f),
            BuildButton(option).Sized(200f, 72f).At(TextAnchor.LowerCenter, 0f, 14f),
        }.Fixed(232f, 284f);
    }

    private Node BuildButton(CurrencyDealOptionProperties option)
    {
        if (option.DealType == CurrencyDealOptionProperties.CurrencyDealOptionType.Video)
        {
            var film = FilmOffer.Build("Watch", "watch_film");
            var time = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
            film.Pause = new DateTimeTimerView { TimerLabel = time };
            // Button and countdown fill the same place, and film.Show is given both to work with.
            var place = new Node("Film") { film.Button.Node.Filling(), new Node("Pause", film.Pause, time).Filling() };
            film.Show(Game.VideoAds1Manager, option.FilmSource, () => Buy(option));
            return place;
        }

        var cost = PriceButton.Build("Buy");
        // The price is a function, so it can turn to null when the currency stops being sold while
        // the popup is open.
        cost.Sell(() => Game.EventDirector.IsCurrencySold(option.Profit.ToCurrencyType()) ? option.Cost : null, OnCloseClicked);
        cost.Watch(Game.GameState);
        cost.Button.Clicked += () => Buy(option);
        return cost.Button.Node;
    }

    private static Node BuildHeap(Picture front, int heap)
    {
        const float apart = 38f;
        // Pictures shrink as the heap grows: 112 for one, 102 for two, 92 for three.
        var size = 122f - 10f * heap;
        var node = new Node("Heap").Sized(200f, 120f).At(TextAnchor.UpperCenter, 0f, -22f);
        // Back pictures go in before the front one. For three, i = 1 and 2 give offsets of -38 and
        // 38 around a front at 0; for two, the back is at 19 and the front at -19.
        for (var i = 1; i < heap; i++)
            node.Add(new Node("Back", Kit.Icon(front.Sprite)).Sized(size, size).At(TextAnchor.MiddleCenter, heap == 2 ? apart * 0.5f : (i * 2 - 3) * apart, 14f));
        node.Add(new Node("Front", front).Sized(size, size).At(TextAnchor.MiddleCenter, heap == 2 ? -apart * 0.5f : 0f, heap == 1 ? 0f : -6f));
        return node;
    }

    private void Buy(CurrencyDealOptionProperties option)
    {
        // A press that arrives when the popup is not open buys nothing.
        if (!IsOpen) return;
        // Taken now because the callback may run later, for instance when a film has ended.
        var shortage = Request.Shortage;
        option.TryBuy(Game.GameState, Game.EventDirector, () =>
        {
            AudioManager.PlayClip(option.Profit.ToCurrencyType().ToCollectedClip());
            // Compares with the full price in this currency, not with the missing part. With a
            // price of 100 and 30 in hand, a pack of 50 makes 80 and the popup stays; a second
            // makes 130, so it closes and GoOn runs.
            if (shortage is null || !Game.GameState.CanAfford(new Currency(option.Profit.Name, shortage.Price.GetValue(option.Profit.Name)))) return;
            OnCloseClicked();
            shortage.GoOn();
        });
    }
}
