namespace Brambleholt.Ui;

/// <summary>A festival: its track of gifts, and the animal to which it leads.</summary>
public sealed class MilestonesEventPopup : Popup<MilestonesEventPopupRequest>
{
    private readonly FestivalTrack _track = new();
    private readonly FestivalPrize _prize = new();
    private readonly RoutineActionView _end = EventTimer.Build();
    private readonly Picture _pointIcon = Kit.Icon();
    private readonly OMBText _points = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
    private readonly OMBText _next = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _where = Kit.Text("festival_where", FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBButton _skip = Kit.Button("Skip", ButtonStyleType.RectangleRoundedGold, "festival_buy_way", FontSize.Size22);
    private MilestonesEvent? _event;

    public MilestonesEventPopup() : base(PopupShell.Page("MilestonesEventPopup", "park_festival_event_title"))
    {
        Shell.Ribbon.Sized(460f, 72f);
        var purse = new Node("Points", Kit.Panel("pill"))
        {
            new Node("Icon", _pointIcon).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Amount", _points).Filling(56f, 2f, 14f, 0f),
        }.InReadingOrder();
        Shell.Window.With(purse.Sized(184f, 52f).At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide(), _end.Node.Sized(200f, 44f).At(TextAnchor.UpperRight, -310f, -28f).AtReadingSide());
        var way = new Node("Way")
        {
            new Node("Next", _next).AlongTop(38f, 0f, 12f, 230f),
            new Node("Where", _where).AlongTop(30f, 38f, 12f, 230f),
            _skip.Node.Sized(210f, 60f).At(TextAnchor.MiddleRight, -8f),
        }.InReadingOrder();
        Shell.Content.With(
            new Node("Gifts") { _track.Node.AlongTop(FestivalTrack.Height), way.AlongTop(72f, FestivalTrack.Height + 14f) }.Filling(24f, 12f, FestivalPrize.Width + 40f, 8f).AtReadingSide(),
            new Node("PrizePlace") { _prize.Node.Sized(FestivalPrize.Width, 520f).At(TextAnchor.UpperRight, -24f, -8f).AtReadingSide() }.Filling());
        _skip.Clicked += OnSkipClicked;
    }

    public override string AnalyticsScreenName => "milestones_event";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.MilestonesEvent;
        _event.ProgressChangedEvent += UpdateVisuals;
        _event.StateChangedEvent += OnStateChanged;
        Shell.Title.LocalizedString = EventUtils.GetEventTitle(_event);
        _pointIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(_event.Kind.Points);
        _end.Show(_event.EventProcess, updateObject: false);
        _track.Fill(_event, OnGiftClicked);
        _prize.Show(_event, Game.GameState);
        UpdateVisuals();
    }

    protected override void Release()
    {
        if (_event is null) return;
        _event.ProgressChangedEvent -= UpdateVisuals;
        _event.StateChangedEvent -= OnStateChanged;
        _end.Hide(updateObject: false);
        _event = null;
    }

    private void UpdateVisuals()
    {
        if (_event is not { } festival) return;
        _track.Update(festival);
        _prize.Update();
        _points.LocalizedString = Localization.Integer(festival.Points);
        var next = festival.NextMilestone;
        _next.LocalizedString = next is null
            ? Localization.Key("festival_all_reached")
            : Localization.Format(Localization.Key("festival_to_go"), Localization.Integer(next.Target - festival.Points));
        _skip.Node.SetActive(next is { CanSkip: true });
    }

    private void OnGiftClicked(MilestonesEventMilestoneReward gift)
    {
        if (gift.CanCollect) _event?.Collect(gift);
        else if (gift is { NeedsGoldPass: true, IsCollected: false, Milestone.IsReached: true }) _event?.TryBuyGoldPass();
    }

    private void OnSkipClicked()
    {
        if (_event is not { NextMilestone: { CanSkip: true } next } festival) return;
        var (missing, cost) = (Localization.Integer(next.Target - festival.Points), next.SkipCost);
        Game.PopupManager.RequestInActiveSequence(new GenericPopupRequest("skip_milestone")
            .SetTexts(Localization.Key("festival_buy_way"), Localization.Format(Localization.Key("festival_buy_way_question"), missing, Localization.Integer(cost.Value)))
            .SetGoldButton(new ButtonSettings(Localization.Key("festival_buy_way"), () => festival.TrySkip(next), UpperCurrency: cost)));
    }

    private void OnStateChanged(EventBase liveEvent) => ClosePopup();
}
