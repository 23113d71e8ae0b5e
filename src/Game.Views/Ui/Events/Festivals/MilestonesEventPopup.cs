/*
 * Hosts a festival's main window with up to three pages: the track of gifts, the tasks and, where
 * there is one, the dig. OnPopupOpen takes the festival from the request, subscribes to it, fills
 * the views and opens a tab; from then on ProgressChangedEvent leads to UpdateVisuals, which
 * redraws all that depends on progress. Tab changes reach ShowPage, which switches the pages and
 * remembers the choice. Release undoes the subscriptions and clears _event, and most handlers
 * check that field before acting. Layout by width happens in OnFrame, apart from all this.
 */
namespace Brambleholt.Ui;

/// <summary>A festival: its track of gifts, what it asks for, and with some the dig.</summary>
public sealed class MilestonesEventPopup : Popup<MilestonesEventPopupRequest>, ISecondaryClick
{
    public const float TabsHeight = 80f;

    private const float PagesHeight = 612f;
    private const float Edge = 24f;
    private const float TabWidth = 150f;
    private const float SkipWidth = 210f;

    private readonly FestivalBackdrop _backdrop = new();
    private readonly FestivalTrack _track = new();
    private readonly FestivalPrize _prize = new();
    private readonly FestivalNextGift _nextGift = new();
    private readonly FestivalTaskList _tasks = new();
    private readonly RoutineActionView _end = EventTimer.Build();
    private readonly Picture _pointIcon = Kit.Icon();
    private readonly OMBText _points = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
    private readonly OMBText _next = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _where = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBButton _skip = Kit.Button("Skip", ButtonStyleType.RectangleRoundedGold, "festival_buy_way", FontSize.Size22);
    private readonly OMBButton _getPass = Kit.Button("GetPass", ButtonStyleType.RectangleRoundedGold, "festival_activate_pass", FontSize.Size22);
    private readonly OMBButton _morePoints = Kit.SignButton("MorePoints", ButtonStyleType.HomeButton, "plus", 44f);
    private readonly BadgeTabController<MilestonesEventTab> _tabs;
    private readonly EventPurse _purse = new() { Priority = 4 };
    private readonly LandingPunch _landing;
    private readonly Node _trackPage;
    private readonly Node _digPage;
    private readonly DigView _dig;
    /// <summary>
    /// Set from opening to Release and null otherwise. Callbacks wired in the constructor read it
    /// when they run, so they follow whichever festival is shown.
    /// </summary>
    private MilestonesEvent? _event;
    /// <summary>
    /// The last question about skipping a milestone, kept so that Release can withdraw it together
    /// with this window.
    /// </summary>
    private PopupRequest? _question;
    /// <summary>
    /// Width the dig page was last laid out for. It starts at 0, so the first frame with a real
    /// width lays it out.
    /// </summary>
    private float _width;
    /// <summary>
    /// Whether the pass was owned at the last look. UpdateVisuals compares against it to notice a
    /// purchase made while the window is open.
    /// </summary>
    private bool _hadPass;

    public MilestonesEventPopup() : base(PopupShell.Page("MilestonesEventPopup", "park_festival_event_title"))
    {
        Shell.Window.Add(_backdrop.Node);
        // Added to a window that already has children, so it is moved to the front of their order
        // to be drawn behind them.
        _backdrop.Node.SiblingIndex = 0;
        var purse = new Node("Points", Kit.Panel("pill"))
        {
            new Node("Icon", _pointIcon).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Amount", _points).Filling(56f, 2f, 14f, 0f),
        }.InReadingOrder().Sized(176f, 52f).At(TextAnchor.UpperRight, -110f, -24f).AtReadingSide();
        // Flying points end here: its target is given to the purse on opening, and it belongs to
        // the pill that shows the amount.
        _landing = LandingPunch.AddTo(purse);
        purse.Add(_purse);
        purse.Add(_morePoints.Node.At(TextAnchor.MiddleRight, 10f).AtReadingSide());
        var info = Kit.SignButton("Info", ButtonStyleType.EditButton, "info", 60f);
        Shell.Window.With(purse, _end.Node.Sized(170f, 44f).At(TextAnchor.UpperRight, -304f, -28f).AtReadingSide(), info.Node.At(TextAnchor.UpperLeft, 20f, -18f).AtReadingSide());

        _tabs = BadgeTabController<MilestonesEventTab>.Build(
            Kit.Row("Tabs", 10f),
            Tab(MilestonesEventTab.Mining, "dig_start"),
            Tab(MilestonesEventTab.Rewards, "festival_gifts"),
            Tab(MilestonesEventTab.Tasks, "festival_tasks"));
        _tabs.Initialize();
        // Subscribed only after Initialize. ShowPage needs _event, which is still null in the
        // constructor, so a tab change raised any earlier would fail.
        _tabs.TabChangedEvent += ShowPage;

        // Both buttons take the same spot on the right, and UpdateVisuals turns each on or off by
        // its own condition. The two texts leave SkipWidth + 20 free there so that they don't run
        // beneath them.
        var way = new Node("Way", Kit.Panel("card/plain"))
        {
            new Node("Next", _next).AlongTop(36f, 5f, 18f, SkipWidth + 20f),
            new Node("Where", _where).AlongTop(28f, 40f, 18f, SkipWidth + 20f),
            _skip.Node.Sized(SkipWidth, 56f).At(TextAnchor.MiddleRight, -10f),
            _getPass.Node.Sized(SkipWidth, 56f).At(TextAnchor.MiddleRight, -10f),
        }.InReadingOrder();
        _trackPage = new Node("TrackPage")
        {
            new Node("Gifts")
            {
                _track.Node.AlongTop(FestivalTrack.Height),
                way.AlongTop(74f, FestivalTrack.Height + 8f),
            }.Filling(Edge, TabsHeight, FestivalPrize.Width + Edge + 16f, 0f).AtReadingSide(),
            new Node("PrizePlace") { _prize.Node.At(TextAnchor.UpperRight, -Edge).AtReadingSide() }.Filling(),
        }.Filling();
        // The dig gets functions instead of the festival, since it is built once and the festival
        // changes with each opening.
        _dig = new DigView(OfferMore, () => _event?.GoToSupplyBarn(), _purse.Find);
        _digPage = new Node("DigPage") { _dig.Node, _nextGift.Node }.Filling();
        Shell.Content.Add(
            InTheMiddle(new Node("Pages")).With(
                _trackPage,
                _tasks.Node,
                _digPage,
                _tabs.Node.Sized(TabWidth * 3f + 20f, 58f).At(TextAnchor.LowerRight, -Edge, 14f).AtReadingSide()));

        info.Clicked += () => _event?.RequestEventInfoPopup(new EventPopupRequestData(Request.ParentPopupSequence));
        _skip.Clicked += OnSkipClicked;
        _getPass.Clicked += () => _event?.OfferGoldPass();
        _morePoints.Clicked += () => OfferMore(_event!.Kind.Points);
    }

    public override string AnalyticsScreenName => "milestones_event";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        // Done here and not in OnPopupOpen, so that opening again doesn't register the purse
        // again; each opening only exchanges its targets.
        _purse.Register();
    }

    /// <summary>Whoever has a tool in hand wants to be rid of that first.</summary>
    public override void OnBackButtonPressed()
    {
        // The first press only lays the tool down; the window closes on a press when no tool is in
        // hand.
        if (!_dig.TryLayDown()) base.OnBackButtonPressed();
    }

    public void OnSecondaryClick(Pointer pointer) => _dig.TryLayDown();

    /// <summary>What a lesson points at; none while it can't be seen.</summary>
    public Node? FindTab(MilestonesEventTab tab) => _tabs.GetTab(tab)?.Node;

    public Node? FindGift(bool needsGoldPass) => _track.Find(needsGoldPass);

    public Node? FindBlock(DigTile tile) => _dig.FindBlock(tile);

    /// <summary>
    /// Layout is redone only when the window's width differs from the last one. The loop takes all
    /// text waiting in this frame, not just one piece, and hands it to the dig only while the
    /// window has focus and the dig page is visible. Otherwise the text is left for others to take.
    /// </summary>
    protected override void OnFrame()
    {
        if (Shell.Window.RequireBox().Rect.Width is var width && width != _width) FitTo(width);
        while (IsInFocus && _dig.Node.ActiveInTree && Input.TryTakeText(out var typed)) _dig.OnTyped(typed);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.MilestonesEvent;
        // Must be noted before UpdateVisuals runs below. Otherwise a pass bought long ago would
        // look like a new purchase and force the gifts tab open.
        _hadPass = _event.IsGoldPassPurchased;
        _event.ProgressChangedEvent += UpdateVisuals;
        _backdrop.Show(_event.Properties.MilestonesEventType);
        Shell.Title.LocalizedString = EventUtils.GetEventTitle(_event);
        _pointIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(_event.Kind.Points);
        _end.Show(_event.EventProcess, updateObject: false);
        _track.Fill(_event, OnGiftClicked);
        _prize.Show(_event);
        _nextGift.Show(_event);
        // The purse outlives a festival, so targets of the previous one are removed before this
        // one's are added.
        _purse.Clear();
        _purse.Add(_event.Kind.Points, _landing.Target);
        _tabs.ToggleVisibility(MilestonesEventTab.Mining, _event.Dig is not null);
        // Only a dig cares about the balance, as its tools are refreshed when it changes. The tab
        // is hidden for festivals without one.
        if (_event.Dig is not null)
        {
            _dig.AddTargets(_purse);
            _dig.Show(_event);
            Game.GameState.BalanceChangedEvent += OnBalanceChanged;
        }

        // The first answer wins: the tab asked for, then the page last open for this festival,
        // then a default. That default is the dig if there is one and no gift waits; with a dig
        // and two gifts waiting it is the gifts. Opening the tab runs ShowPage, which needs _event
        // to be set already.
        _tabs.OpenTab(Request.Tab ?? _event.Page ?? (_event is { Dig: not null, WaitingGifts: 0 } ? MilestonesEventTab.Mining : MilestonesEventTab.Rewards));
        UpdateVisuals();
    }

    protected override void Release()
    {
        // Without a festival nothing was subscribed or shown, so a second call does nothing.
        if (_event is null) return;
        _event.ProgressChangedEvent -= UpdateVisuals;
        // Removed even if there was no dig to subscribe it for; removing a handler that isn't
        // there has no effect in C#.
        Game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        _end.Hide(updateObject: false);
        _dig.Release();
        _tasks.Forget();
        _digPage.SetActive(false);
        _event = null;
        // An open question would otherwise outlast the window, and its button could still skip a
        // milestone of the festival just left.
        PopupManager.RemovePopupRequest(_question);
    }

    /// <summary>A high window has room above and below.</summary>
    private static Node InTheMiddle(Node node)
    {
        // Anchors at both sides and at half height make a strip as wide as its parent: a size
        // delta of 0 adds nothing to that width, while PagesHeight is the full height because both
        // vertical anchors are the same.
        var box = node.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum, box.Pivot) = (new Vector2(0f, 0.5f), new Vector2(1f, 0.5f), new Vector2(0.5f, 0.5f));
        (box.AnchoredPosition, box.SizeDelta) = (Vector2.Zero, new Vector2(0f, PagesHeight));
        return node;
    }

    private static BadgeTabView<MilestonesEventTab> Tab(MilestonesEventTab tab, string textKey)
    {
        var view = BadgeTabView<MilestonesEventTab>.Build(tab, textKey, TabWidth);
        view.Node.Fixed(TabWidth, 58f);
        return view;
    }

    /// <summary>In a wide window the next gift stands beside the shaft.</summary>
    private void FitTo(float width)
    {
        _width = width;
        // What remains beside the shaft after three edges of 24: left of it, between the two, and
        // right of the next gift. Below FestivalNextGift.Least the gift is hidden and the shaft
        // moves to the middle.
        var room = width - DigShaft.Width - Edge * 3f;
        var isWide = room >= FestivalNextGift.Least;
        _nextGift.Node.SetActive(isWide);
        _nextGift.Node.Sized(room, DigShaft.Height).At(TextAnchor.UpperRight, -Edge).AtReadingSide();
        // Taller than the shaft by 96, so the dig view has room for more than the shaft itself.
        _dig.Node.Sized(DigShaft.Width, DigShaft.Height + 96f);
        if (isWide) _dig.Node.At(TextAnchor.UpperLeft, Edge).AtReadingSide();
        else _dig.Node.At(TextAnchor.UpperCenter);
    }

    private void UpdateVisuals()
    {
        // Reads all it needs from the festival afresh and keeps no totals of its own, so it can
        // run at any time and as often as progress changes.
        if (_event is not { } festival) return;
        _track.Update(festival);
        _prize.Update();
        _nextGift.Update();
        _points.LocalizedString = Localization.Integer(festival.Points);
        var next = festival.NextMilestone;
        // Shows what is missing, not the target: with a target of 500 and 420 points it says 80.
        // No next milestone means that all are reached.
        _next.LocalizedString = next is null
            ? Localization.Key("festival_all_reached")
            : Localization.Format(Localization.Key("festival_to_go"), Localization.Integer(next.Target - festival.Points));
        // False when there is no next milestone, as the pattern doesn't match null. So the pass
        // button shows only if a milestone is ahead that doesn't lead to a gift as things stand.
        var needsPass = next is { LeadsToGift: false };
        _where.LocalizedString = next is null ? festival.LastUse ?? Localization.LiteralEmpty
            : needsPass ? FestivalPrize.ComesWithPass
            : Localization.Key("festival_where");
        _skip.Node.SetActive(next is { CanSkip: true });
        _getPass.Node.SetActive(needsPass);
        _morePoints.Node.SetActive(festival.SellsCurrencies);
        // These two tabs are never hidden by this class, unlike the dig's, so the lookup is taken
        // to succeed.
        _tabs.GetTab(MilestonesEventTab.Rewards)!.Badge.SetAmount(festival.WaitingGifts);
        _tabs.GetTab(MilestonesEventTab.Tasks)!.Badge.SetAmount(festival.Tasks.AchievedCount);
        _tasks.Show(festival);
        _dig.UpdateTools();
        // Everything below happens only when the pass has been bought since opening. Setting
        // _hadPass first keeps later updates, and any caused by the tab change, from pulling the
        // player back to the gifts.
        if (festival.IsGoldPassPurchased == _hadPass) return;
        // What he has just bought is worth a look.
        _hadPass = true;
        _tabs.SelectTab(MilestonesEventTab.Rewards);
        _track.ShowAll();
    }

    private void ShowPage(MilestonesEventTab tab)
    {
        // Remembered twice: in the request, for when this same request opens again, and in the
        // festival, for a later request that names no tab.
        Request.Tab = _event!.Page = tab;
        _trackPage.SetActive(tab == MilestonesEventTab.Rewards);
        _tasks.Node.SetActive(tab == MilestonesEventTab.Tasks);
        _digPage.SetActive(tab == MilestonesEventTab.Mining);
    }

    /// <summary>
    /// Goes into the sequence this window was requested from, so the offer belongs to the same
    /// chain of popups.
    /// </summary>
    private void OfferMore(CurrencyType type) => PopupManager.RequestInSequence(Request.ParentPopupSequence, MoreCurrency.GetRequest(Game, type));

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => _dig.UpdateTools();

    private void OnGiftClicked(MilestonesEventMilestoneReward gift)
    {
        // A gift that can be collected is collected. One held back only by the pass, its milestone
        // reached, leads to the pass offer. Any other not yet collected, such as a pass gift on an
        // unreached milestone, gets a tooltip. One already collected does nothing.
        if (_event is not { } festival) return;
        if (gift.CanCollect) festival.Collect(gift);
        else if (gift is { NeedsGoldPass: true, IsCollected: false, Milestone.IsReached: true }) festival.OfferGoldPass();
        else if (!gift.IsCollected) _track.Explain(festival, gift);
    }

    private void OnSkipClicked()
    {
        // Checked again at the click, since progress may have moved on after the button was shown.
        // The pattern also captures this milestone, so the answer below skips the one that was
        // asked about and not whichever is next by then.
        if (_event is not { NextMilestone: { CanSkip: true } next } festival) return;
        // The cost is read once, so the question's text and the price on its button agree.
        var (missing, cost) = (Localization.Integer(next.Target - festival.Points), next.SkipCost);
        // The request is kept in _question so that Release can withdraw it. Its picture is the
        // first item of the free gift, or of the pass gift when the milestone has no valid free
        // one.
        Game.PopupManager.RequestInActiveSequence(_question = new GenericPopupRequest("skip_milestone")
            .SetTexts(
                Localization.Key("festival_buy_way"),
                Localization.Format(Localization.PluralKey("festival_buy_way_question", cost.Value), missing, Localization.Integer(cost.Value)))
            .SetIcon(RewardPicture.OfFirst((next.FreeReward.IsValid ? next.FreeReward : next.GoldPassReward).Reward).Picture)
            .SetGoldButton(new ButtonSettings(Localization.Key("festival_buy_way"), () => festival.TrySkip(next), UpperCurrency: cost)));
    }
}
