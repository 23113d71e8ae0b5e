/*
 * Keeps the player's friends, requests and suggestions in step with the server, and remembers
 * which requests and gifts he has seen. His deeds and the ordinary refreshes go through Call,
 * which refuses while IsBusy is set, drops answers meant for a former user and raises
 * StateChangedEvent at the start and the end. LookForNews goes around Call and gives up its answer
 * if a deed came in between. Whole lists arrive in SetFriends, single changes in Replace and
 * Forget. A change of login empties everything shown and asks anew, until Release lets go of that
 * event.
 */
namespace Brambleholt.Friends;

/// <summary>The player's friends, and whoever would like to be one. The sample friend is always the first.</summary>
public sealed partial class FriendsModule : IStorable, IReleasable
{
    /// <summary>
    /// Here it only fills in the messages about a full list; the refusal itself comes from the
    /// server as an error code.
    /// </summary>
    public const int MaxNumFriends = 100;

    private const int NumFriendSuggestions = 10;
    private const string SeenRequestsKey = "SeenIncomingFriendRequestUserIds";
    private const string SeenGiftsKey = "SeenIncomingGiftIds";

    private static readonly TimeSpan MinRefreshInterval = TimeSpan.FromSeconds(10);

    private readonly StorageDictionary _storage;
    /// <summary>
    /// Null makes IsOnline false. API and Create use it without a check, so they may be reached
    /// only after IsOnline was found true.
    /// </summary>
    private readonly NimbalServer? _server;
    private readonly PopupManager _popupManager;
    private readonly Properties _properties;
    private readonly GameState _gameState;
    private readonly SocialStats _stats;
    private readonly HashSet<string> _seenRequests;
    private readonly HashSet<string> _seenGifts;
    private List<Friend> _friends = [Friend.Dummy];
    private DateTime _lastRefresh;

    /// <summary>How often the player has done something here: an answer from before that is old.</summary>
    private int _deeds;

    /// <summary>The list as it came last.</summary>
    private string _lastList = "";

    /// <param name="server">None in a park that is only visited.</param>
    public FriendsModule(StorageDictionary storage, NimbalServer? server, PopupManager popupManager, Properties properties, GameState gameState, SocialStats stats)
    {
        (_storage, _server, _popupManager, _properties, _gameState, _stats) = (storage, server, popupManager, properties, gameState, stats);
        _seenRequests = storage.GetHashSet<string>(SeenRequestsKey);
        _seenGifts = storage.GetHashSet<string>(SeenGiftsKey);
        (_paidGifts, _paidUser) = (storage.GetDictionary<long>(PaidGiftsKey), storage.Get(PaidUserKey, ""));
        // A visited park keeps just the sample friend. The saved sets are read before this,
        // because Serialize needs them in any case.
        if (server is null) return;
        server.API.UsersAPI.AuthenticatingStateChangedEvent += OnLoginStateChanged;
        // Does nothing if nobody is signed in yet; then OnLoginStateChanged asks later.
        RefreshFriends();
    }

    public event Action? StateChangedEvent;

    /// <summary>These people are on a list now: their faces will be wanted.</summary>
    public event Action<IReadOnlyList<string>>? FriendsPulledEvent;

    /// <summary>An answer is awaited; whoever asks something else meanwhile isn't heard.</summary>
    public bool IsBusy { get; private set; }

    public string MyUserId => _server?.UserId ?? "";

    /// <summary>Whoever has it can ask the player. Empty until it is known.</summary>
    public string InviteCode { get; private set; } = "";

    public IReadOnlyList<Friend> FriendSuggestions { get; private set; } = [];

    public IEnumerable<Friend> PendingFriends => _friends.Where(static friend => friend.FriendStatus is EGameFriendStatus.IncomingPending or EGameFriendStatus.OutgoingPending);

    /// <summary>
    /// The sample friend is among them, as his status is Friends too.
    /// </summary>
    public IEnumerable<Friend> ConfirmedFriends => _friends.Where(static friend => friend.FriendStatus == EGameFriendStatus.Friends);

    /// <summary>Requests and gifts that the player doesn't know of yet.</summary>
    public int AllUnseenIncomingMessages =>
        _friends.Count(friend => friend.FriendStatus == EGameFriendStatus.IncomingPending && !_seenRequests.Contains(friend.UserId))
        + _friends.Count(friend => FindIncomingGift(friend) is { } gift && !_seenGifts.Contains(gift.GiftId));

    private bool IsOnline => _server is { IsAuthenticated: true };

    private NimbalGameFriendsAPI API => _server!.API.GameFriendsAPI;

    public Friend? GetFriend(string userId) => _friends.Find(friend => friend.UserId == userId);

    public void RefreshFriends()
    {
        // Call would check the first two as well, but by then API would have been touched and
        // _lastRefresh moved for nothing. After a refresh at 12:00:00 one at 12:00:09 is skipped
        // and one at 12:00:10 goes out.
        if (!IsOnline || IsBusy || AntiCheatDateTime.UtcNow - _lastRefresh < MinRefreshInterval) return;
        // Counts from the asking, not from the answer, so a refresh that fails also has to wait
        // out the interval.
        _lastRefresh = AntiCheatDateTime.UtcNow;
        Call<GetGameFriendsListResponse>(API.GetFriendsList, reply =>
        {
            SetFriends(reply);
            // IsBusy is still set here and Call would refuse, so the code is asked for directly.
            // If that fails, the next refresh tries again; once known, it is kept until the login
            // changes.
            if (InviteCode.Length == 0) API.GetFriendInviteCode(SetInviteCode, null);
        });
    }

    /// <summary>For who looks at the list: others may have asked him meanwhile. Nothing that he does has to wait for it.</summary>
    public void LookForNews()
    {
        if (!IsOnline || IsBusy) return;
        var (caller, deeds) = (MyUserId, _deeds);
        API.GetFriendsList(
            reply =>
            {
                // An answer is dropped if the user is another, if a deed began after the asking,
                // or if it says the same as the last list. Asked at deed 4 and answered at deed 5,
                // the list may lack what the player has just done and would overwrite it.
                if (caller != MyUserId || deeds != _deeds || OnlineJson.Write(reply.Friends) == _lastList) return;
                SetFriends(reply);
                StateChangedEvent?.Invoke();
            },
            null);
    }

    public void RefreshSuggestedFriends()
    {
        // The lower end is held at 1: level 3 with 5 below and 5 above asks for levels 1 to 8.
        var (level, range) = (_gameState.Level, _properties.FriendsProperties.SuggestionsRange);
        Call<GetGameFriendsSuggestionResponse>(
            (onSuccess, onError) => API.GetFriendSuggestionsWithLevelRange(NumFriendSuggestions, Math.Max(1, level - range.Minimum), level + range.Maximum, onSuccess, onError),
            reply =>
            {
                FriendSuggestions = [.. reply.SuggestedFriends.Select(Create)];
                TellPulled(reply.SuggestedFriends);
            });
    }

    /// <summary>
    /// If Call refuses or the server says no, onSuccess isn't called. When it is called, IsBusy is
    /// still set, so a request begun inside it would be refused.
    /// </summary>
    public void InviteFriend(string inviteCode, Action? onSuccess = null) =>
        Call<GameFriendResponse>((onReply, onError) => API.SendFriendRequestToInviteCode(inviteCode, onReply, onError), reply => OnFriendRequestSent(reply, onSuccess));

    public void InviteFriendSuggestion(string userId, Action? onSuccess = null) => Call<GameFriendResponse>(
        (onReply, onError) => API.SendFriendRequestToUserId(userId, onReply, onError), reply => OnFriendRequestSent(reply, onSuccess));

    public void AcceptFriendRequest(Friend friend) =>
        Call<GameFriendResponse>((onReply, onError) => API.AcceptFriendRequest(friend.UserId, onReply, onError), reply => Replace(reply.GameFriend));

    /// <summary>Whatever he is: no friend any more, not asked any more, or not welcome.</summary>
    public void RemoveFriend(Friend friend)
    {
        // The status in the object handed over picks the request. The sample friend has the status
        // Friends and would reach the last case, so IsRealFriend keeps him from being deleted at
        // the server. For any other status nothing is sent.
        switch (friend.FriendStatus)
        {
            case EGameFriendStatus.OutgoingPending:
                Call<GameFriendRequestEndedResponse>((onReply, onError) => API.CancelFriendRequest(friend.UserId, onReply, onError), _ => Forget(friend));
                break;
            case EGameFriendStatus.IncomingPending:
                Call<GameFriendRequestEndedResponse>((onReply, onError) => API.DeclineFriendRequest(friend.UserId, onReply, onError), _ => Forget(friend));
                break;
            case EGameFriendStatus.Friends when friend.IsRealFriend:
                Call<DeleteGameFriendResponse>((onReply, onError) => API.DeleteFriend(friend.UserId, onReply, onError), _ => Forget(friend));
                break;
        }
    }

    /// <summary>
    /// Marks only what is in the list now; what arrives later counts as unseen again. Forget takes
    /// a request's id out of its set, Pay a gift's.
    /// </summary>
    public void MarkIncomingMessagesAsSeen()
    {
        _seenRequests.UnionWith(_friends.Where(static friend => friend.FriendStatus == EGameFriendStatus.IncomingPending).Select(static friend => friend.UserId));
        _seenGifts.UnionWith(_friends.Select(FindIncomingGift).OfType<FriendGift>().Select(static gift => gift.GiftId));
        StateChangedEvent?.Invoke();
    }

    public void Release()
    {
        // Otherwise the server's event would hold on to this module and go on calling it.
        if (_server is not null) _server.API.UsersAPI.AuthenticatingStateChangedEvent -= OnLoginStateChanged;
    }

    /// <summary>
    /// Writes into the dictionary that the module was built from. The friends themselves aren't
    /// saved, since each start fetches them anew.
    /// </summary>
    public StorageDictionary Serialize()
    {
        _storage.SetCollection(SeenRequestsKey, _seenRequests);
        _storage.SetCollection(SeenGiftsKey, _seenGifts);
        _storage.SetDictionary(PaidGiftsKey, _paidGifts);
        _storage.Set(PaidUserKey, _paidUser);
        return _storage;
    }

    /// <summary>Who signs in wants to see his friends at once, however lately he has seen others.</summary>
    private void OnLoginStateChanged()
    {
        (_friends, FriendSuggestions, InviteCode, _lastRefresh, IsBusy) = ([Friend.Dummy], [], "", default, false);
        // Works only because IsBusy and _lastRefresh were reset above. An answer still on its way
        // for the former user is dropped in Call without clearing IsBusy, which would otherwise
        // stay set and block every request.
        RefreshFriends();
        StateChangedEvent?.Invoke();
    }

    private void SetFriends(GetGameFriendsListResponse reply)
    {
        // Kept as text, so that LookForNews can tell a list with news from one without.
        _lastList = OnlineJson.Write(reply.Friends);
        _friends = [Friend.Dummy, .. reply.Friends.Select(Create)];
        _stats.UpdateTotalFriends(_friends.Count);
        // Looks through _friends for opened gifts that weren't paid, so the new list must be in
        // place first.
        PayOpenedGifts();
        TellPulled(reply.Friends);
    }

    private void SetInviteCode(GetGameFriendsInviteCodeResponse reply)
    {
        InviteCode = reply.InviteCode;
        StateChangedEvent?.Invoke();
    }

    private Friend Create(NimbalGameFriend friend) => Friend.Create(friend, _server!.API.Webservice.ToGameTime);

    private void TellPulled(IEnumerable<NimbalGameFriend> friends) => FriendsPulledEvent?.Invoke([.. friends.Select(static friend => friend.UserId)]);

    private void OnFriendRequestSent(GameFriendResponse reply, Action? onSuccess)
    {
        _stats.FriendRequestSent();
        // Whoever was asked is no longer suggested; he goes on in _friends with the status the
        // server gave him.
        FriendSuggestions = [.. FriendSuggestions.Where(friend => friend.UserId != reply.GameFriend?.UserId)];
        Replace(reply.GameFriend);
        onSuccess?.Invoke();
    }

    /// <summary>
    /// A reply without a friend changes nothing. Somebody new goes to the end, so the sample friend
    /// stays first. A known friend gets a new object, and one that was fetched earlier keeps
    /// showing the old state.
    /// </summary>
    private void Replace(NimbalGameFriend? friend)
    {
        if (friend is null) return;
        var index = _friends.FindIndex(known => known.UserId == friend.UserId);
        if (index < 0) _friends.Add(Create(friend));
        else _friends[index] = Create(friend);
        TellPulled([friend]);
    }

    private void Forget(Friend friend)
    {
        _friends.RemoveAll(known => known.UserId == friend.UserId);
        // If the same person asks again later, his request counts as unseen.
        _seenRequests.Remove(friend.UserId);
    }

    /// <summary>
    /// A refused call is silent: neither onSuccess nor an error message follows. One that goes out
    /// raises _deeds, which makes older LookForNews answers void, and empties _lastList, so that
    /// the next list is taken even if its text is the same as before.
    /// </summary>
    private void Call<T>(Action<Action<T>, Action<NimbalErrorResponse>> call, Action<T> onSuccess) where T : NimbalBaseAPIResponse
    {
        if (!IsOnline || IsBusy) return;
        var caller = MyUserId;
        (_deeds, _lastList) = (_deeds + 1, "");
        SetBusy(true);
        call(
            reply =>
            {
                // He may be somebody else by now.
                if (caller != MyUserId) return;
                // Comes before SetBusy, so that listeners of the closing StateChangedEvent find
                // the new data.
                onSuccess(reply);
                SetBusy(false);
            },
            error =>
            {
                error.LogErrorResponse(nameof(FriendsModule), "Failed friend operation");
                // IsBusy may belong to a request of the new user by now, so a late error for the
                // former one must leave it alone.
                if (caller != MyUserId) return;
                SetBusy(false);
                // Lists that come by themselves fail by themselves.
                if (typeof(T) != typeof(GetGameFriendsListResponse) && typeof(T) != typeof(GetGameFriendsSuggestionResponse)) TellFailure(error);
            });
    }

    private void SetBusy(bool isBusy)
    {
        IsBusy = isBusy;
        StateChangedEvent?.Invoke();
    }

    private void TellFailure(NimbalErrorResponse error) => _popupManager.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(error.ErrorCode switch
    {
        NimbalAPIResponseCode.GameFriendsInviteCodeNotFound => Localization.Key("friend_id_incorrect_try_again"),
        NimbalAPIResponseCode.GameFriendRequestExists => Localization.Key("friend_invite_code_error"),
        NimbalAPIResponseCode.GameFriendsMaxFriendsReachedTarget =>
            Localization.Format(Localization.Key("other_player_x_maximum_friends_reached"), Localization.Integer(MaxNumFriends)),
        NimbalAPIResponseCode.GameFriendsMaxFriendsReachedRequester => Localization.Format(Localization.Key("you_x_maximum_friends_reached"), Localization.Integer(MaxNumFriends)),
        _ => Localization.Key("orvworks.general_error"),
    }));
}
