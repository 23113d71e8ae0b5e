namespace Brambleholt.Ui;

/// <summary>A festival says goodbye: what the pass would still bring, and the gift that was nearly reached.</summary>
public sealed class MilestonesEventEndPopup : Popup<MilestonesEventEndPopupRequest>
{
    private const float Width = 620f;

    private readonly Offer _pass = new("GoldPass", "gold_pass");
    private readonly Offer _next = new("Next", "festival_buy_way");
    private MilestonesEvent? _event;

    public MilestonesEventEndPopup() : base(new PopupShell("MilestonesEventEndPopup", Width + 90f, 0f, "festival_farewell"))
    {
        Shell.FitHeight(16f, _pass.Node, _next.Node);
        Shell.AddPurse();
        _pass.Price.Button.Clicked += () => _event?.TryBuyGoldPass();
        _next.Price.Button.Clicked += () => _event?.TryBuyNextMilestone();
    }

    public override string AnalyticsScreenName => "milestones_event_end";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.MilestonesEvent;
        _event.ProgressChangedEvent += UpdateVisuals;
        _pass.Price.Watch(Game.GameState);
        _next.Price.Watch(Game.GameState);
        UpdateVisuals();
    }

    protected override void Release()
    {
        if (_event is not null) _event.ProgressChangedEvent -= UpdateVisuals;
        _event = null;
    }

    private void UpdateVisuals()
    {
        if (_event is not { } festival) return;
        var (waiting, next) = (festival.WaitingGoldPassRewards, festival.NextRewards);
        _pass.Show(waiting, festival.GoldPassCost, Localization.Key("festival_farewell_pass"));
        _next.Show(next, festival.LastChanceCost, Localization.Format(Localization.Key("festival_farewell_next"), Localization.Integer(festival.NextMilestone is { } milestone ? milestone.Target - festival.Points : 0L)));
        if (waiting.IsEmpty && next.IsEmpty) ClosePopup();
    }

    private sealed class Offer
    {
        private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        private readonly Node[] _gifts = [Kit.Row("Gifts", 8f), Kit.Row("MoreGifts", 8f)];

        public Offer(string name, string actionKey)
        {
            Price = PriceButton.Build("Buy", actionKey);
            Node = new Node(name, Kit.Panel("card/common"))
            {
                new Node("Text", _text).AlongTop(58f, 10f, 16f, 16f),
                _gifts[0].AlongTop(44f, 70f, 12f, 12f),
                _gifts[1].AlongTop(44f, 114f, 12f, 12f),
                Price.Node.Sized(250f, 92f).At(TextAnchor.LowerCenter, 0f, 14f),
            }.Fixed(Width, 272f);
        }

        public Node Node { get; }

        public CurrencyButton Price { get; }

        public void Show(Reward reward, Currency price, ILocalizedString text)
        {
            Node.SetActive(!reward.IsEmpty);
            if (reward.IsEmpty) return;
            _text.LocalizedString = text;
            foreach (var old in _gifts.SelectMany(row => row.Children).ToArray()) old.Destroy();
            var gifts = RewardRow.BuildAll(reward, (Width - 110f) * 2f).ToArray();
            foreach (var (place, gift) in gifts.Index()) _gifts[place * 2 / Math.Max(2, gifts.Length + 1)].Add(gift);
            Price.Initialize(new DiscountableCurrency(price));
        }
    }
}
