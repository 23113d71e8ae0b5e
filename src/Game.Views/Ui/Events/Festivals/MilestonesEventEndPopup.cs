/*
 * Makes up to two last offers when a festival is over: the pass with the rewards it would still
 * release, and the next milestone with its rewards. UpdateVisuals runs on opening and on each
 * ProgressChangedEvent; it hides an offer that has nothing to give, fits the window to what is
 * left, and closes it when both are empty. Opening subscribes to the festival and Release
 * unsubscribes, so the two must stay paired. Closing by hand goes through a warning first.
 */
namespace Brambleholt.Ui;

/// <summary>A festival says goodbye: what the pass would still bring, and the gift that was nearly reached.</summary>
public sealed class MilestonesEventEndPopup : Popup<MilestonesEventEndPopupRequest>
{
    private const float OfferWidth = 440f;
    private const float Gap = 20f;

    private readonly OMBText _over = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Offer _pass = new("GoldPass", "gold_pass");
    private readonly Offer _next = new("Next", "festival_buy_way");
    private MilestonesEvent? _event;

    public MilestonesEventEndPopup() : base(new PopupShell("MilestonesEventEndPopup", OfferWidth * 2f + Gap, 0f, "festival_farewell"))
    {
        Shell.FitHeight(14f, new Node("Over", _over).Preferring(OfferWidth - 40f, 40f), Kit.Row("Offers", Gap, _pass.Node, _next.Node));
        Shell.AddPurse();
        // The results are ignored here. What a purchase changes on screen arrives only through
        // ProgressChangedEvent and UpdateVisuals.
        _pass.Price.Button.Clicked += () => _event?.TryBuyGoldPass();
        _next.Price.Button.Clicked += () => _event?.TryBuyNextMilestone();
    }

    public override string AnalyticsScreenName => "milestones_event_end";

    public override void OnCloseClicked()
    {
        // Doesn't close yet: the normal closing is passed to the warning as its action. The IsOpen
        // check keeps a popup that isn't open from asking. ClosePopup in UpdateVisuals doesn't
        // come through here, so emptied offers raise no question.
        if (IsOpen) PopupManager.RequestInActiveSequence(GenericPopupRequest.CreateLimitedTimeOfferWarningRequest(AnalyticsScreenName, base.OnCloseClicked));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.MilestonesEvent;
        _event.ProgressChangedEvent += UpdateVisuals;
        _over.LocalizedString = Localization.Format(Localization.Key("festival_over"), EventUtils.GetEventTitle(_event));
        _pass.Price.Watch(Game.GameState);
        _next.Price.Watch(Game.GameState);
        Shell.Purse!.Show(_event.GoldPassCost.ToCurrencyType(), CurrencyType.Gold);
        // Comes last because it may close the popup at once if there is nothing to offer.
        UpdateVisuals();
    }

    protected override void Release()
    {
        // The field is empty if no festival was taken up or it was already released, and then
        // there is nothing to unsubscribe.
        if (_event is not null) _event.ProgressChangedEvent -= UpdateVisuals;
        _event = null;
    }

    private void UpdateVisuals()
    {
        if (_event is not { } festival) return;
        var (waiting, next) = (festival.WaitingGoldPassRewards, festival.NextRewards);
        var order = Game.Properties.AllEventsProperties.RewardOrder;
        _pass.Show(waiting, order, festival.GoldPassCost, Localization.Key("festival_farewell_pass"));
        // With no next milestone the missing points are given as 0. Otherwise a target of 500 with
        // 420 points says 80.
        _next.Show(
            next,
            order,
            festival.LastChanceCost,
            Localization.Format(
                Localization.Key("festival_farewell_next"),
                Localization.Integer(festival.NextMilestone is { } milestone ? milestone.Target - festival.Points : 0L)));
        // Has to follow both Show calls, which set the row counts that the heights depend on. Both
        // cards get the taller height so that they line up: one row against two gives 294 and 402,
        // so both become 402.
        var height = Math.Max(_pass.Height, _next.Height);
        foreach (var offer in (Offer[])[_pass, _next]) offer.Node.Fixed(OfferWidth, height);
        // One offer needs 440 besides the margins, two need 440 * 2 + 20 = 900.
        Shell.SetWidth(Shell.Margins + (waiting.IsEmpty || next.IsEmpty ? OfferWidth : OfferWidth * 2f + Gap));
        if (waiting.IsEmpty && next.IsEmpty) ClosePopup();
    }

    private sealed class Offer
    {
        private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        private readonly GiftTiles _gifts = new(rows: 2, inRow: 4);

        public Offer(string name, string actionKey)
        {
            Price = PriceButton.Build("Buy", actionKey);
            Node = new Node(name, Kit.Panel("card/plain"))
            {
                new Node("Text", _text).AlongTop(58f, 12f, 18f, 18f),
                _gifts.Node.AlongTop(212f, 74f, 12f, 12f),
                Price.Node.Sized(250f, 92f).At(TextAnchor.LowerCenter, 0f, 14f),
            }.Fixed(OfferWidth, 0f);
        }

        public Node Node { get; }

        public CurrencyButton Price { get; }

        /// <summary>
        /// 186 covers the 74 above the tiles and the 92 high button with its offset of 14, with 6
        /// to spare. Each row adds a tile's 100 and the gap of 8. A hidden offer counts as 0 and so
        /// never decides the shared height.
        /// </summary>
        public float Height => Node.Active ? 186f + _gifts.UsedRows * 108f : 0f;

        public void Show(Reward reward, RewardOrder order, Currency price, ILocalizedString text)
        {
            // An empty reward only hides the card. Its old text, tiles and price stay unseen until
            // a later Show with something in it replaces them.
            Node.SetActive(!reward.IsEmpty);
            if (reward.IsEmpty) return;
            _text.LocalizedString = text;
            _gifts.Show(reward, order);
            Price.Initialize(new DiscountableCurrency(price));
        }
    }
}
