/*
 * Shows friends, requests and suggestions as one scrolling list, and sends what the player taps on
 * to the friends module. The constructor lays out the fixed parts, Initialize stores the server,
 * and opening subscribes to the events that lead to Refresh. Refresh is the one place that brings
 * the view up to date: it sets the header, the visible bars and the list's top edge, then throws
 * the rows away and builds new ones from the module's current state. While open, OnFrame asks for
 * news at intervals; Release undoes the subscriptions.
 */
namespace Brambleholt.Ui;

/// <summary>The player's friends: a visit, a gift, a request, a code. Without an account it shows the sample friend, and what an account is for.</summary>
public sealed class FriendsPopup : Popup<FriendsPopupRequest>
{
    private const float Width = 900f;
    private const float Height = 640f;
    private const float Header = 96f;
    private const float TabsHeight = 58f;
    private const float CodeHeight = 74f;

    /// <summary>Two people who sit side by side wait no longer for each other.</summary>
    private const double LookSeconds = 15.0;

    private readonly Node _rows;
    private readonly Node _area;
    private readonly Node _codeLine;
    private readonly Node _tabs;
    private NimbalServer? _server;
    /// <summary>
    /// Decides which rows BuildRows makes, and whether the code line is shown.
    /// </summary>
    private FriendsTab _tab;
    /// <summary>
    /// Compared with Clock.UnscaledTime, so the interval doesn't depend on the speed of the game's
    /// clock.
    /// </summary>
    private double _nextLook;

    public FriendsPopup() : base(new PopupShell("FriendsPopup", Width, Height, "friends"))
    {
        var face = new Button();
        var name = new Button();
        var signIn = Kit.Button("SignIn", ButtonStyleType.RectangleRoundedGreen, "sign_in");
        var send = Kit.Button("Send", ButtonStyleType.RectangleRoundedGreen, "send_friend_request", FontSize.Size22);
        (_area, _rows) = Kit.ScrollColumn("Rows", 8f, new Insets(0f, 8f, 0f, 4f));
        Tabs = BadgeTabController<FriendsTab>.Build(
            _tabs = Kit.Row("Tabs", 10f),
            BadgeTabView<FriendsTab>.Build(FriendsTab.Friends, "friends", 230f),
            BadgeTabView<FriendsTab>.Build(FriendsTab.Requests, "friend_requests", 230f),
            BadgeTabView<FriendsTab>.Build(FriendsTab.Add, "add_friends", 230f));
        _codeLine = new Node("CodeLine") { CodeField.Node.Filling(10f, 8f, 250f, 8f), send.Node.Sized(230f, 62f).At(TextAnchor.MiddleRight, -10f) }.InReadingOrder();
        SignInButton = signIn;
        Shell.Content.With(
            new Node("Own", Kit.Panel("note"))
            {
                new Node("YourFace", new GraphicRaycastTarget(), face)
                {
                    // The picture sits inside the button's node, so a tap on the face opens the
                    // avatar choice.
                    AvatarView.Node.At(TextAnchor.MiddleCenter),
                    new Node("Edit", Kit.Icon("ui/sign/pencil")).Sized(30f, 30f).At(TextAnchor.LowerRight, 2f),
                }.Sized(84f, 84f).At(TextAnchor.MiddleLeft, 8f),
                new Node("YourName", new GraphicRaycastTarget(), name) { new Node("Text", NameText).Filling() }.Sized(290f, 56f).At(TextAnchor.MiddleLeft, 106f),
                new Node("Code", CodeText).Sized(370f, 60f).At(TextAnchor.MiddleRight, -20f),
                signIn.Node.Sized(240f, 68f).At(TextAnchor.MiddleRight, -14f),
            }.InReadingOrder().AlongTop(Header),
            _tabs.AlongTop(TabsHeight, Header + 8f),
            _codeLine.AlongTop(CodeHeight, Header + TabsHeight + 12f),
            _area);
        face.Clicked += () => PopupManager.RequestInSequence(Request.ParentPopupSequence, new SelectAvatarPopupRequest());
        name.Clicked += OnNameClicked;
        signIn.Clicked += () => PopupManager.RequestInSequence(Request.ParentPopupSequence, new NimbalLoginPopupRequest());
        send.Clicked += OnSendClicked;
        CodeField.Submitted += _ => OnSendClicked();
        Tabs.TabChangedEvent += tab =>
        {
            _tab = tab;
            // The Add tab needs suggestions, the other two need friends and requests. Refresh
            // follows at once with what is already known; later results arrive through
            // StateChangedEvent.
            if (tab == FriendsTab.Add) Friends.RefreshSuggestedFriends();
            else Friends.LookForNews();
            Refresh();
        };
    }

    public AvatarView AvatarView { get; } = AvatarView.Build(84f);

    public OMBText NameText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>To be told to friends, so that they can ask.</summary>
    public OMBText CodeText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BordeauxSh, TextAnchor.MiddleRight, FontSize.Size18);

    public OMBButton SignInButton { get; }

    public TextField CodeField { get; } = Kit.Field("FriendCode", "friends_code");

    public BadgeTabController<FriendsTab> Tabs { get; }

    public override string AnalyticsScreenName => "friends";

    private FriendsModule Friends => Game.SocialManager.FriendsModule;

    /// <summary>
    /// Needs Initialize to have run with a model that has a server.
    /// </summary>
    private bool IsSignedIn => _server!.IsAuthenticated;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _server = model.Forever.Server;
        Tabs.Initialize();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // These four subscriptions must match those in Release. One missing there would keep
        // calling Refresh on a popup that is gone.
        Friends.StateChangedEvent += Refresh;
        Game.SocialManager.SyncingChangedEvent += Refresh;
        Game.SocialManager.Avatars.AvatarElementChangedEvent += Refresh;
        Game.AboutYouData.PlayerNameSetEvent += Refresh;
        // The field is assigned before SelectTab runs, so a Refresh set off by the selection
        // already sees the requested tab.
        Tabs.SelectTab(_tab = Request.Tab);
        Friends.RefreshFriends();
        // The list has just been requested, so the first look for news can wait a full interval.
        _nextLook = Clock.UnscaledTime + LookSeconds;
        Refresh();
    }

    protected override void OnFrame()
    {
        if (!IsOpen || Clock.UnscaledTime < _nextLook) return;
        // Counted from now and not from the missed moment: opened at 100, the popup looks at 115;
        // if that frame comes at 115.4, the next look is due at 130.4.
        _nextLook = Clock.UnscaledTime + LookSeconds;
        Friends.LookForNews();
    }

    protected override void Release()
    {
        Friends.StateChangedEvent -= Refresh;
        Game.SocialManager.SyncingChangedEvent -= Refresh;
        Game.SocialManager.Avatars.AvatarElementChangedEvent -= Refresh;
        Game.AboutYouData.PlayerNameSetEvent -= Refresh;
    }

    /// <summary>
    /// Messages count as seen when the popup closes, not when it opens.
    /// </summary>
    protected override void OnPopupClose(bool instant) => Friends.MarkIncomingMessagesAsSeen();

    private void Refresh()
    {
        // The events can arrive while the popup isn't open; there is nothing to draw then.
        if (!IsOpen) return;
        var avatars = Game.SocialManager.Avatars;
        AvatarView.UpdateVisuals(avatars.ActiveAvatarPortrait.PortraitType, avatars.ActiveAvatarBackground.BackgroundType);
        NameText.LocalizedString = Localization.Literal(Game.AboutYouData.PlayerName);
        SignInButton.Node.SetActive(!IsSignedIn);
        CodeText.Node.SetActive(IsSignedIn);
        if (IsSignedIn)
        {
            // An account can be signed in before its code is known. The text stays blank until
            // then instead of showing the phrase without a code.
            CodeText.LocalizedString = Friends.InviteCode.Length == 0
                ? Localization.Literal("")
                : Localization.Format(Localization.Key("your_friend_code"), Localization.Literal(Friends.InviteCode));
        }

        _tabs.SetActive(IsSignedIn);
        // Has to be set before the list's top edge is worked out, because that reads the line's
        // Active flag.
        _codeLine.SetActive(IsSignedIn && _tab == FriendsTab.Add);
        // The list starts below whatever is visible above it. Signed out: 96 + 8 = 104. Signed in:
        // 96 + 58 + 12 = 166. On the Add tab: 166 + 74 + 4 = 244, just under the code line, which
        // reaches from 166 to 240.
        var top = Header + (IsSignedIn ? TabsHeight + 12f : 8f) + (_codeLine.Active ? CodeHeight + 4f : 0f);
        _area.Filling(0f, 0f, 0f, top);
        // Requests the player has sent himself are left out; the badge counts those that wait for
        // his answer.
        Tabs.GetTab(FriendsTab.Requests)!.Badge.SetAmount(Friends.PendingFriends.Count(static friend => friend.FriendStatus == EGameFriendStatus.IncomingPending));
        // The children are copied first, so that destroying them can't disturb the loop.
        foreach (var old in _rows.Children.ToArray()) old.Destroy();
        foreach (var row in BuildRows()) _rows.Add(row);
    }

    private IEnumerable<Node> BuildRows()
    {
        // Being signed out outweighs the selected tab: the confirmed friends are shown, followed
        // by the hint on what an account is for.
        if (!IsSignedIn || _tab == FriendsTab.Friends)
        {
            foreach (var friend in Friends.ConfirmedFriends) yield return BuildFriend(friend);
            if (!IsSignedIn) yield return BuildHint("friends_intro");
        }
        else if (_tab == FriendsTab.Requests)
        {
            foreach (var friend in Friends.PendingFriends) yield return BuildRequest(friend);
            if (!Friends.PendingFriends.Any()) yield return BuildHint("no_friend_requests");
        }
        else
        {
            foreach (var person in Friends.FriendSuggestions) yield return BuildSuggestion(person);
        }
    }

    private Node BuildFriend(Friend friend)
    {
        var visit = PersonRow.Button("Visit", ButtonStyleType.VisitButton, "visit", () => Game.ParkVisits.StartVisiting(friend.UserId));
        // Somebody who isn't a real friend can be visited, but gets neither gifts nor a remove
        // button.
        if (!friend.IsRealFriend) return PersonRow.Build(friend, Profile(friend), null, visit);
        // One place in the row serves three cases, in this order: a gift waiting to be opened, a
        // countdown to the next reset once all gifts have been sent, and otherwise the button for
        // sending one. That button's last argument tells whether this friend can get a gift now.
        var gift = Friends.FindIncomingGift(friend) is { } incoming
            ? PersonRow.Button("Open", ButtonStyleType.RectangleRoundedGold, "open_gift", () => Friends.RedeemGift(incoming), 118f)
            : Friends.HasSentAllGifts(FriendGiftType.ResearchToken) ? PersonRow.Countdown(FriendsModule.NextGiftsResetTime)
            : PersonRow.SignButton(
                "Gift",
                ButtonStyleType.StoreButton,
                "gift",
                () => Friends.SendGift(friend, FriendGiftType.ResearchToken),
                Friends.CanSendGiftToFriend(FriendGiftType.ResearchToken, friend));
        return PersonRow.Build(friend, Profile(friend), null, gift, visit, PersonRow.SignButton("Remove", ButtonStyleType.EditButton, "cross", () => AskToRemove(friend)));
    }

    private Node BuildRequest(Friend friend)
    {
        // The same call withdraws a request the player has sent and turns down one he has
        // received. Neither asks for confirmation, unlike the removal of a friend in AskToRemove.
        var remove = PersonRow.SignButton("Remove", ButtonStyleType.CloseButton, "close", () => Friends.RemoveFriend(friend));
        // Any status other than OutgoingPending gets the row with the accept button.
        return friend.FriendStatus == EGameFriendStatus.OutgoingPending
            ? PersonRow.Build(friend, Profile(friend), Localization.Key("friend_was_asked"), remove)
            : PersonRow.Build(
                friend,
                Profile(friend),
                Localization.Key("wants_to_be_friends"),
                PersonRow.SignButton("Accept", ButtonStyleType.HomeButton, "check", () => Friends.AcceptFriendRequest(friend)),
                remove);
    }

    private Node BuildSuggestion(Friend person) => PersonRow.Build(
        person,
        Profile(person),
        null,
        PersonRow.Button("Visit", ButtonStyleType.VisitButton, "visit", () => Game.ParkVisits.StartVisiting(person.UserId)),
        PersonRow.SignButton("Ask", ButtonStyleType.HomeButton, "plus", () => Friends.InviteFriendSuggestion(person.UserId)));

    private static Node BuildHint(string key) =>
        new Node("Hint", Kit.Text(key, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
            .Fixed(PersonRow.Width - 60f, 130f);

    private ProfileData Profile(Friend friend) => Game.SocialManager.GetProfileData(friend.UserId);

    /// <summary>
    /// The friend is removed from the red button's callback; the green one has no action attached.
    /// </summary>
    private void AskToRemove(Friend friend) => PopupManager.RequestInSequence(Request.ParentPopupSequence, new GenericPopupRequest("remove_friend")
        .SetTexts(Localization.Literal(friend.DisplayName), Localization.Key("remove_friend_question"))
        .SetRedButton(new ButtonSettings(Localization.Key("remove_friend"), () => Friends.RemoveFriend(friend)))
        .SetGreenButton(new ButtonSettings(Localization.Key("cancel"))));

    private void OnNameClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, NameInputPopupRequest.ForPlayer(
        Game.AboutYouData, Game.AboutYouData.PlayerName));

    private void OnSendClicked()
    {
        var code = EasternDigits.Undo(CodeField.Text).Trim();
        // Blank input is dropped without a message. The field is emptied when InviteFriend calls
        // back, so until then the typed code stays and can be corrected.
        if (code.Length > 0) Friends.InviteFriend(code, () => CodeField.Text = "");
    }
}
