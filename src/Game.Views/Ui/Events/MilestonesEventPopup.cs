/*
 * Runs the window of a festival with three pages, of which one is visible: the track of gifts with
 * its prize, the tasks, and a dig if the festival has one. OnPopupOpen binds the window to the
 * event, fills it and chooses the first page; from then on ProgressChangedEvent leads to
 * UpdateVisuals, which redraws all that depends on points, gifts and tasks. ShowPage only switches
 * visibility. Release unsubscribes and clears _event, on whose presence most handlers depend.
 */
namespace Brambleholt.Ui;

/// <summary>A festival: its track of gifts, and the animal to which it leads.</summary>
public sealed class MilestonesEventPopup : Popup<MilestonesEventPopupRequest>, ISecondaryClick
{
    private readonly FestivalTrack _track = new();
    private readonly FestivalPrize _prize = new();
    private readonly RoutineActionView _end = EventTimer.Build();
    private readonly Picture _pointIcon = Kit.Icon();
    private readonly OMBText _points = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
    private readonly OMBText _next = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _where = Kit.Text("festival_where", FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBButton _skip = Kit.Button("Skip", ButtonStyleType.RectangleRoundedGold, "festival_buy_way", FontSize.Size22);
    private readonly OMBButton _toDig = Kit.Button("ToDig", ButtonStyleType.RectangleRoundedGreen, "dig_start");
    private readonly OMBButton _toGifts = Kit.Button("ToGifts", ButtonStyleType.RectangleRoundedGold, "festival_gifts");
    private readonly OMBButton _toTasks = Kit.Button("ToTasks", ButtonStyleType.RectangleRoundedBlue, "festival_tasks");
    private readonly OMBButton _fromTasks = Kit.Button("FromTasks", ButtonStyleType.RectangleRoundedGold, "festival_gifts");
    private readonly BadgeView _doneTasks = Kit.Badge("DoneTasks");
    private readonly FestivalTaskList _tasks;
    private readonly BadgeView _gifts = Kit.Badge("GiftsWaiting");
    private readonly EventPurse _purse = new() { Priority = 4 };
    private readonly CurrencyAnimationTarget _pointTarget;
    private readonly Node _trackPage;
    private readonly DigView _dig;
    private readonly OMBButton _morePoints = Kit.SignButton("MorePoints", ButtonStyleType.HomeButton, "plus", 44f);
    /// <summary>
    /// Null outside an opening; Release also takes it as the sign that there is something to undo.
    /// </summary>
    private MilestonesEvent? _event;

    public MilestonesEventPopup() : base(PopupShell.Page("MilestonesEventPopup", "park_festival_event_title"))
    {
        Shell.Ribbon.Sized(460f, 72f);
        var purse = new Node("Points", Kit.Panel("pill"))
        {
            new Node("Icon", _pointIcon).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Amount", _points).Filling(56f, 2f, 14f, 0f),
        }.InReadingOrder();
        // Counted from the right edge, the points take 110 to 294 and the timer begins at 310,
        // which leaves 16 between them.
        Shell.Window.With(purse.Sized(184f, 52f).At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide(), _end.Node.Sized(200f, 44f).At(TextAnchor.UpperRight, -310f, -28f).AtReadingSide());
        // Skip and dig buttons share the same spot at the right. UpdateVisuals must never show
        // both.
        var way = new Node("Way")
        {
            new Node("Next", _next).AlongTop(38f, 0f, 12f, 230f),
            new Node("Where", _where).AlongTop(30f, 38f, 12f, 230f),
            _skip.Node.Sized(210f, 60f).At(TextAnchor.MiddleRight, -8f),
            _toDig.Node.Sized(210f, 72f).At(TextAnchor.MiddleRight, -8f),
        }.InReadingOrder();
        // Points that fly in end at the pill. OnPopupOpen ties this target to the festival's own
        // currency, which isn't known yet here.
        _pointTarget = new CurrencyAnimationTarget { Destination = purse.RequireBox() };
        purse.Add(_pointTarget);
        purse.Add(_purse);
        purse.Add(_morePoints.Node.At(TextAnchor.MiddleRight, 10f));
        // The dig view gets OfferMore as a callback, so a currency missing there is offered the
        // same way as through the plus button.
        _dig = new DigView(OfferMore);
        _toGifts.Node.Add(_gifts.Node.At(TextAnchor.UpperRight, 6f, 6f));
        _dig.Node.Add(_toGifts.Node.Sized(210f, 72f).At(TextAnchor.LowerRight, -8f, 6f));
        _toTasks.Node.Add(_doneTasks.Node.At(TextAnchor.UpperRight, 6f, 6f));
        _tasks = new FestivalTaskList(_fromTasks.Node);
        // The gifts leave the prize's width plus 40 free at the right; the prize stands 24 from
        // the edge, so 16 remain between. The prize ends at 8 + 520 = 528 from the top, and the
        // tasks button follows at 536.
        _trackPage = new Node("TrackPage").Filling().With(
            new Node("Gifts") { _track.Node.AlongTop(FestivalTrack.Height), way.AlongTop(72f, FestivalTrack.Height + 14f) }.Filling(24f, 12f, FestivalPrize.Width + 40f, 8f).AtReadingSide(),
            new Node("PrizePlace") { _prize.Node.Sized(FestivalPrize.Width, 520f).At(TextAnchor.UpperRight, -24f, -8f).AtReadingSide(), _toTasks.Node.Sized(210f, 64f).At(TextAnchor.UpperRight, -60f, -536f).AtReadingSide() }.Filling());
        Shell.Content.With(_trackPage, _tasks.Node, _dig.Node.At(TextAnchor.UpperCenter, 0f, -2f));
        _toDig.Clicked += () => ShowPage(MilestonesEventTab.Mining);
        _toTasks.Clicked += () => ShowPage(MilestonesEventTab.Tasks);
        _fromTasks.Clicked += () => ShowPage(MilestonesEventTab.Rewards);
        _toGifts.Clicked += () => ShowPage(MilestonesEventTab.Rewards);
        _skip.Clicked += OnSkipClicked;
        _morePoints.Clicked += () => OfferMore(_event!.Kind.Points);
    }

    public override string AnalyticsScreenName => "milestones_event";

    /// <summary>Whoever has a tool in hand wants to be rid of that first.</summary>
    public override void OnBackButtonPressed()
    {
        // Only when there was no tool to lay down does the press go on to the usual handling.
        if (!_dig.TryLayDown()) base.OnBackButtonPressed();
    }

    public void OnSecondaryClick(Pointer pointer) => _dig.TryLayDown();

    /// <summary>
    /// Takes all text typed since the last frame. Focus and visibility are tested first, so that
    /// text is left untouched while the dig isn't in use.
    /// </summary>
    protected override void OnFrame()
    {
        while (IsInFocus && _dig.Node.ActiveInTree && Input.TryTakeText(out var typed)) _dig.OnTyped(typed);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.MilestonesEvent;
        _event.ProgressChangedEvent += UpdateVisuals;
        // Any change of the event's state closes the window, through OnStateChanged.
        _event.StateChangedEvent += OnStateChanged;
        Shell.Title.LocalizedString = EventUtils.GetEventTitle(_event);
        _pointIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(_event.Kind.Points);
        _end.Show(_event.EventProcess, updateObject: false);
        _track.Fill(_event, OnGiftClicked);
        _prize.Show(_event, Game.GameState);
        // The purse outlives an opening, so targets of the festival shown before are removed
        // before the new ones are added.
        _purse.Clear();
        _purse.Add(_event.Kind.Points, _pointTarget);
        _purse.Register();
        // Only a dig has tools that depend on the balance, so only then are its targets added and
        // the balance followed.
        if (_event.Dig is { } dig)
        {
            _dig.AddTargets(_purse);
            _dig.Show(dig);
            Game.GameState.BalanceChangedEvent += OnBalanceChanged;
        }

        // A tab in the request decides. Without one, a festival with a dig opens on it if no gift
        // is waiting; with two gifts waiting, say, it opens on the track.
        ShowPage(Request.Tab ?? (_event is { Dig: not null, WaitingGifts: 0 } ? MilestonesEventTab.Mining : MilestonesEventTab.Rewards));
        UpdateVisuals();
    }

    protected override void Release()
    {
        if (_event is null) return;
        _event.ProgressChangedEvent -= UpdateVisuals;
        _event.StateChangedEvent -= OnStateChanged;
        // Also runs for a festival without a dig; removing a handler that was never added does
        // nothing.
        Game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        _end.Hide(updateObject: false);
        _dig.Release();
        _tasks.Forget();
        _event = null;
    }

    /// <summary>
    /// Called once at opening and then at each progress. Everything is read from the event again,
    /// so no earlier call matters.
    /// </summary>
    private void UpdateVisuals()
    {
        if (_event is not { } festival) return;
        _track.Update(festival);
        _prize.Update();
        _points.LocalizedString = Localization.Integer(festival.Points);
        // Null once there is no further milestone; then the text says so and the skip button stays
        // hidden. Otherwise a target of 100 with 70 points shows 30 to go.
        var next = festival.NextMilestone;
        _next.LocalizedString = next is null
            ? Localization.Key("festival_all_reached")
            : Localization.Format(Localization.Key("festival_to_go"), Localization.Integer(next.Target - festival.Points));
        // Skipping needs a festival without a dig, the dig button one with it, so the two never
        // meet in their common spot.
        _skip.Node.SetActive(festival.Dig is null && next is { CanSkip: true });
        _toDig.Node.SetActive(festival.Dig is not null);
        _morePoints.Node.SetActive(festival.CanEarnEventCurrency);
        _gifts.SetAmount(festival.WaitingGifts);
        _doneTasks.SetAmount(festival.Tasks.AchievedCount);
        _tasks.Show(festival);
    }

    private void ShowPage(MilestonesEventTab tab)
    {
        // Asking for the dig where there is none falls back to the track, so exactly one page is
        // visible whatever the tab.
        var isDig = tab == MilestonesEventTab.Mining && _event?.Dig is not null;
        _trackPage.SetActive(!isDig && tab != MilestonesEventTab.Tasks);
        _tasks.Node.SetActive(tab == MilestonesEventTab.Tasks);
        _dig.Node.SetActive(isDig);
    }

    /// <summary>
    /// Goes into the sequence this popup belongs to, not simply the active one as in OnSkipClicked.
    /// </summary>
    private void OfferMore(CurrencyType type) => PopupManager.RequestInSequence(Request.ParentPopupSequence, MoreCurrency.GetRequest(Game, type));

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => _dig.UpdateTools();

    private void OnGiftClicked(MilestonesEventMilestoneReward gift)
    {
        // A gift that can be collected is collected. One that is reached but held back by the gold
        // pass leads to its purchase; a click on any other does nothing.
        if (gift.CanCollect) _event?.Collect(gift);
        else if (gift is { NeedsGoldPass: true, IsCollected: false, Milestone.IsReached: true }) _event?.TryBuyGoldPass();
    }

    private void OnSkipClicked()
    {
        // Checked again at the click, because progress may have changed the next milestone since
        // the button was shown.
        if (_event is not { NextMilestone: { CanSkip: true } next } festival) return;
        // Missing points and price are fixed when the question is asked. The confirm button keeps
        // this festival and milestone as well, so it doesn't depend on _event still being set.
        var (missing, cost) = (Localization.Integer(next.Target - festival.Points), next.SkipCost);
        Game.PopupManager.RequestInActiveSequence(new GenericPopupRequest("skip_milestone")
            .SetTexts(Localization.Key("festival_buy_way"), Localization.Format(Localization.Key("festival_buy_way_question"), missing, Localization.Integer(cost.Value)))
            .SetGoldButton(new ButtonSettings(Localization.Key("festival_buy_way"), () => festival.TrySkip(next), UpperCurrency: cost)));
    }

    private void OnStateChanged(EventBase liveEvent) => ClosePopup();
}
