/*
 * Exercises accounts, sessions, link codes, friendships and cloud saves through the client API
 * against a test server. Each test signs its players in first, then makes calls through two
 * helpers: Ask hands back the reply of a call that is to succeed, Refused hands back the response
 * code to compare. The xUnit runner builds a new instance for each test and disposes it
 * afterwards, so accounts made in one test are not there in the next.
 */
namespace Brambleholt.Tests.Server;

public sealed class AccountTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Nobody_gets_in_without_the_right_name_and_password()
    {
        _server.SignIn("Marla");
        var stranger = _server.NewPlayer();
        // Each pair has one half right: the first a known name with a wrong password, the second a
        // password in use with a name nobody has. Both must give the same code, so the reply does
        // not tell which half was wrong.
        foreach (var (name, password) in new[] { ("marla", "guessed"), ("nobody", "Marla's secret") })
        {
            Assert.Equal(NimbalAPIResponseCode.InvalidCredential, _server.Refused<UserAuthenticateUsernamePasswordResponse>(
                (onSuccess, onError) => stranger.UsersAPI.Authenticate(name, password, onSuccess, onError)));
        }

        // Names count as equal whatever their case: "MARLA" is taken because "Marla" has signed
        // in.
        Assert.Equal(NimbalAPIResponseCode.AccountExists, _server.Refused<NimbalBaseAPIResponse>(
            (onSuccess, onError) => stranger.UsersAPI.RegisterAccountWithUsernamePassword("MARLA", "secret", onSuccess, onError)));
        Assert.Equal(NimbalAPIResponseCode.Unauthorized, _server.Refused<GetGameFriendsListResponse>(stranger.GameFriendsAPI.GetFriendsList));
        // Neither the failed sign-ins nor the failed registration may leave credentials behind in
        // the client.
        Assert.False(stranger.IsAuthenticated);
    }

    [Fact]
    public void A_session_ends_after_a_month_by_whatever_clock()
    {
        var player = _server.SignIn("Marla");
        // Shows that the session is good before the clock moves, so that the refusal below can
        // only come from the 31 days.
        _server.Ask<GetMasterUserAccountResponse>(player.UsersAPI.GetActiveMasterAccountData);
        _server.Time.Ahead = TimeSpan.FromDays(31);
        Assert.Equal(NimbalAPIResponseCode.Unauthorized, _server.Refused<GetMasterUserAccountResponse>(player.UsersAPI.GetActiveMasterAccountData));
    }

    [Fact]
    public void A_code_leads_a_second_computer_to_the_same_account()
    {
        var (old, other) = (_server.SignIn("Marla"), _server.SignIn("Tablet"));
        var code = _server.Ask<GetAccountLinkCodeResponse>(old.UsersAPI.GetAccountLinkCode).LinkCode!.Code;
        // Reading what a code leads to does not use it up: the same code still links the accounts
        // in the next step.
        Assert.Equal(
            "MARLA",
            _server.Ask<GetAccountLinkMetadataResponse>((onSuccess, onError) =>
                other.UsersAPI.GetAccountLinkMetadata(code, onSuccess, onError))
                .AccountLinkMetadata!.DisplayName);
        _server.Ask<UserLinkAccountResponse>((onSuccess, onError) => other.UsersAPI.LinkAccount(code, onSuccess, onError));
        // Linking swaps the account in the second client's own credentials at once, without a new
        // sign-in.
        Assert.Equal(old.Credentials.Account!.UserId, other.Credentials.Account!.UserId);
        // It works once, and its name and password lead there from now on.
        Assert.Equal(
            NimbalAPIResponseCode.LinkCodeInvalidOrExpired,
            _server.Refused<UserLinkAccountResponse>((onSuccess, onError) => old.UsersAPI.LinkAccount(code, onSuccess, onError)));
        // Signs in with the second computer's old name and password, and the reply must carry the
        // first account's id.
        var again = _server.Ask<UserAuthenticateUsernamePasswordResponse>((onSuccess, onError) => other.UsersAPI.Authenticate("tablet", "Tablet's secret", onSuccess, onError));
        Assert.Equal(old.Credentials.Account.UserId, again.MasterAccountUserId);
    }

    [Fact]
    public void Whoever_deletes_his_account_leaves_nothing()
    {
        var (player, friend) = (_server.SignIn("Marla"), _server.SignIn("Otto"));
        var code = _server.Ask<GetGameFriendsInviteCodeResponse>(friend.GameFriendsAPI.GetFriendInviteCode).InviteCode;
        // The request is sent but not accepted, so what must vanish from the friend's list is an
        // open request from the deleted account.
        _server.Ask<GameFriendResponse>((onSuccess, onError) => player.GameFriendsAPI.SendFriendRequestToInviteCode(code, onSuccess, onError));
        _server.Ask<NimbalBaseAPIResponse>(player.UsersAPI.DeleteAccount);
        Assert.Empty(_server.Ask<GetGameFriendsListResponse>(friend.GameFriendsAPI.GetFriendsList).Friends);
        // The client still holds its old session, which must have ended together with the account.
        Assert.Equal(NimbalAPIResponseCode.Unauthorized, _server.Refused<GetMasterUserAccountResponse>(player.UsersAPI.GetActiveMasterAccountData));
    }

    [Fact]
    public void Two_computers_never_replace_each_others_game_in_silence()
    {
        // A push is taken only if the state that the server holds is the one last seen by the
        // sender, or one that the sender has tried to push. Traced: the server holds state 1, B
        // names it and puts state 2 there; A still names state 1 and is refused, and so is B with
        // state 3, although B pushed last. With state 2 among the tried ones the push passes.
        var player = _server.SignIn("Marla");
        Assert.Equal(NimbalAPIResponseCode.CloudStorageNotFound, Ask(player.CloudSavingAPI.GetCloudStorageMetadata).ResponseCode);
        Assert.Equal(NimbalAPIResponseCode.OK, Push("A", "state 1", lastSeen: ""));
        Assert.Equal(NimbalAPIResponseCode.CloudStorageError, Push("B", "state 2", lastSeen: ""));
        Assert.Equal(NimbalAPIResponseCode.OK, Push("B", "state 2", lastSeen: "state 1"));
        Assert.Equal(NimbalAPIResponseCode.CloudStorageError, Push("A", "state 3", lastSeen: "state 1"));
        // Nor do copies of one game, which have the same number, or a letter that was long on its way.
        Assert.Equal(NimbalAPIResponseCode.CloudStorageError, Push("B", "state 3", lastSeen: "state 1"));
        // Of state 2 its sender may never have heard that it has arrived.
        Assert.Equal(NimbalAPIResponseCode.OK, Push("B", "state 2", lastSeen: "state 1", "state 0", "state 2"));
        // The refused pushes must have left no trace: state 2 is still there, and its payload
        // unpacks to what was packed.
        var save = Ask(player.CloudSavingAPI.GetCloudStorage).CloudSaveData!;
        Assert.Equal(("state 2", "the park"), (save.SaveStateGuid, NimbalStringCompression.Unpack(save.GamePayloadBase64)));

        NimbalGetCloudStorageResponse Ask(Action<string, Action<NimbalGetCloudStorageResponse>?, Action<NimbalErrorResponse>?> call) =>
            _server.Ask<NimbalGetCloudStorageResponse>((onSuccess, onError) => call("A", onSuccess, onError));

        // Goes through Refused for accepted pushes as well, since the code is wanted in either
        // case and OK is one of them. Only device, state and history vary; the payload is the same
        // each time.
        NimbalAPIResponseCode Push(string device, string state, string lastSeen, params string[] tried)
        {
            var pushed = new NimbalCloudSaveData
            {
                LastPushedDeviceId = device,
                SaveStateGuid = state,
                SaveGuid = "park",
                GameVersion = "1.10.0",
                PlayerLevel = 7,
                GamePayloadBase64 = NimbalStringCompression.Pack("the park"),
            };
            return _server.Refused<NimbalBaseAPIResponse>((onSuccess, onError) =>
                player.CloudSavingAPI.PushCloudStorage(pushed, lastSeen, tried, onSuccess, onError));
        }
    }

    [Fact]
    public void Only_who_was_appointed_administers()
    {
        // An ordinary signed-in player asks about his own account, and even that is refused.
        var player = _server.SignIn("Marla");
        Assert.Equal(
            NimbalAPIResponseCode.Unauthorized,
            _server.Refused<GetMasterAccountMetadataResponse>((onSuccess, onError) =>
                player.AdminAPI.PostGetUserMetadataByUsername("marla", onSuccess, onError)));
    }
}
