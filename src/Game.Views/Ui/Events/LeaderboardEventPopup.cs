/*
 * Runs the main window of a tournament, which shows one of three pages: invitation, standings or
 * prizes. OnPopupOpen stores request and event, subscribes to both and fills the parts that stay
 * the same; UpdateContent then picks the page and the buttons. Buttons don't switch pages
 * themselves: they change the request or the event, whose notifications lead back to
 * UpdateContent. OnFrame refreshes the standings now and then, and Release undoes the
 * subscriptions and clears both fields.
 */
namespace Brambleholt.Ui;

/// <summary>A tournament: how to take part, then how everybody is doing; and, on its second page, what each league wins.</summary>
public sealed class LeaderboardEventPopup : Popup<LeaderboardEventPopupRequest>
{
    private const float Width = 880f;
    private const float SecondsBetweenLooks = 5f;

    private readonly TournamentInvitation _invitation = new();
    private readonly TournamentBoard _board = new(Width - 90f);
    private readonly TournamentPrizes _prizes = new();
    private readonly RoutineActionView _end = EventTimer.Build();
    private readonly OMBButton _prizesButton = Kit.Button("Prizes", ButtonStyleType.RectangleRoundedGold, "tournament_prizes");
    private readonly OMBButton _earnButton = Kit.Button("Earn", ButtonStyleType.RectangleRoundedGreen, "show_me");
    private readonly OMBButton _joinButton = Kit.Button("Join", ButtonStyleType.RectangleLargeRoundedGreen, "tournament_join");
    private readonly OMBButton _signInButton = Kit.Button("SignIn", ButtonStyleType.RectangleRoundedBlue, "tournament_sign_in");
    private readonly TournamentTask _task = new();
    /// <summary>
    /// Set and cleared together with _event, so where one is present the other is too. Both are
    /// null outside an opening, which is why the button handlers check for null.
    /// </summary>
    private LeaderboardEventPopupRequest? _request;
    private LeaderboardEvent? _event;
    private double _nextLook;

    public LeaderboardEventPopup() : base(new PopupShell("LeaderboardEventPopup", Width, 640f))
    {
        var footer = Kit.ButtonRow(_prizesButton.Node, _joinButton.Node, _signInButton.Node, _earnButton.Node);
        // The pages lie on top of each other in the same space, between the 56 of the task row and
        // the 76 of the footer, so only one may be active at a time.
        Shell.Content.With(
            Kit.Row("Task", 14f, _task.Node.Preferring(540f, 56f), _end.Node.Fixed(190f, 44f)).AlongTop(56f),
            new Node("Pages") { _invitation.Node.Filling(), _board.Node.Filling(), _prizes.Node.Filling() }.Filling(0f, 84f, 0f, 66f),
            footer.AlongBottom(76f));
        _prizesButton.Clicked += () => _request?.RequestContentSwitch(LeaderboardEventPopupContentType.League);
        _joinButton.Clicked += () => _event?.UnlockEvent();
        _signInButton.Clicked += () => PopupManager.RequestInActiveSequence(new NimbalLoginPopupRequest());
        _earnButton.Clicked += OnEarnClicked;
    }

    /// <summary>What a lesson points at, as the next three.</summary>
    public Node PrizesButton => _prizesButton.Node;

    public Node JoinButton => _joinButton.Node;

    public Node Task => _task.Node;

    public Node SignInButton => _signInButton.Node;

    public override string AnalyticsScreenName => "leaderboard_event";

    /// <summary>From the prizes back to the tournament.</summary>
    public override void OnCloseClicked()
    {
        // Closing on the prize page only goes back a page, even if the window was opened there; a
        // second click then really closes it.
        if (_request is { ContentType: LeaderboardEventPopupContentType.League }) _request.RequestContentSwitch(LeaderboardEventPopupContentType.Participation);
        else base.OnCloseClicked();
    }

    /// <summary>The others go on while somebody looks at the list.</summary>
    protected override void OnFrame()
    {
        // A hidden list isn't refreshed. As _nextLook starts at zero, the first look comes right
        // away and the following ones at least five seconds apart.
        if (_event is null || !_board.Node.Active || Clock.Time < _nextLook) return;
        _nextLook = Clock.Time + SecondsBetweenLooks;
        _board.Update(_event);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        (_request, _event) = (Request, Request.LeaderboardEvent);
        // Each subscription made here needs its counterpart in Release, or a later opening would
        // run UpdateContent twice for one change.
        _request.ContentSwitchRequestedEvent += UpdateContent;
        _event.ParticipationStateChangedEvent += UpdateContent;
        _end.Show(_event.EventProcess, updateObject: false);
        _task.Show(_event);
        // Whoever looks at the prizes first may still join.
        _prizes.Show(_event.EventProperties, _event.GetLeaderboard().Count + (_event.HasUnlockedEvent ? 0 : 1));
        // Comes last, since it reads the fields set above and is otherwise called only when page
        // or participation changes.
        UpdateContent();
    }

    protected override void Release()
    {
        // Nothing was subscribed if the popup has not been opened since the last release.
        if (_request is null || _event is null) return;
        _request.ContentSwitchRequestedEvent -= UpdateContent;
        _event.ParticipationStateChangedEvent -= UpdateContent;
        _end.Hide(updateObject: false);
        (_request, _event) = (null, null);
    }

    /// <summary>
    /// Sets every page and button anew from the two states, the page asked for and the
    /// participation, so it can be called at any time and in any order.
    /// </summary>
    private void UpdateContent()
    {
        if (_event is not { } tournament) return;
        var isOnPrizes = _request!.ContentType == LeaderboardEventPopupContentType.League;
        var participation = tournament.GetParticipationState();
        var takesPart = participation == LeaderboardEventParticipationState.Eligible;
        Shell.Title.LocalizedString = isOnPrizes ? Localization.Key("all_prizes_title") : EventUtils.GetEventTitle(tournament);
        // Prizes win over the other two; otherwise an eligible player sees the standings and
        // everybody else the invitation. Exactly one page is active.
        _prizes.Node.SetActive(isOnPrizes);
        _board.Node.SetActive(!isOnPrizes && takesPart);
        _invitation.Node.SetActive(!isOnPrizes && !takesPart);
        _prizesButton.Node.SetActive(!isOnPrizes);
        _joinButton.Node.SetActive(!isOnPrizes && participation == LeaderboardEventParticipationState.EventLocked);
        // The "or" belongs to the pattern, so the test reads: not on the prizes, and either
        // eligible or below the level. A player who is only locked out gets the join button
        // instead.
        _earnButton.Node.SetActive(!isOnPrizes && participation is LeaderboardEventParticipationState.Eligible or LeaderboardEventParticipationState.BelowUnlockLevel);
        _signInButton.Node.SetActive(!isOnPrizes && takesPart && tournament.MaySignIn);
        // Only the page in view is filled; a hidden one gets its content when it is switched on.
        if (_board.Node.Active) _board.Show(tournament);
        else if (_invitation.Node.Active) _invitation.Show(tournament);
    }

    /// <summary>Points for who takes part, experience for who may not yet.</summary>
    private void OnEarnClicked()
    {
        if (_event is not { } tournament) return;
        // The state is asked again at the click, so the way offered fits the present state and not
        // the one at the last update.
        if (tournament.GetParticipationState() == LeaderboardEventParticipationState.BelowUnlockLevel) PopupManager.RequestInActiveSequence(new XPInfoPopupRequest());
        else tournament.HandleLeaderboardAction();
    }
}
