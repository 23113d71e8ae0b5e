/*
 * Lets two signed-in players, Marla at level 9 and Otto at level 12, use one test server through
 * the client's own API, and checks the rules it keeps for friends, gifts, visits, rankings, clubs
 * and texts. Ask returns the answer to a call that succeeds; Refused returns the response code,
 * which is OK if nothing was refused. xUnit makes a new instance for each test, and so a new
 * server, while the steps inside a test build on one another. PostgresTests finds these tests by
 * reflection and invokes them without arguments, so they must stay public and take none.
 */
namespace Brambleholt.Tests.Server;

public sealed class PlayersTests : IDisposable
{
    private readonly TestServer _server = new();
    private readonly NimbalBackendInstance _marla;
    private readonly NimbalBackendInstance _otto;

    public PlayersTests() => (_marla, _otto) = (_server.SignIn("Marla", 9), _server.SignIn("Otto", 12));

    /// <summary>
    /// The constructor has signed both players in, which is why Account can't be null here.
    /// </summary>
    private string Otto => _otto.Credentials.Account!.UserId;

    private string Marla => _marla.Credentials.Account!.UserId;

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Friends_are_made_by_a_code_and_a_yes()
    {
        var code = _server.Ask<GetGameFriendsInviteCodeResponse>(_otto.GameFriendsAPI.GetFriendInviteCode).InviteCode;
        var asked = Ask(_marla, code);
        // One request looks different from its two ends: outgoing for Marla, who asked, and
        // incoming for Otto.
        Assert.Equal((NimbalAPIResponseCode.GameFriendRequestSent, EGameFriendStatus.OutgoingPending), (asked.ResponseCode, asked.GameFriend!.FriendStatus));
        Assert.Equal(EGameFriendStatus.IncomingPending, List(_otto).Single().FriendStatus);
        // Otto tries his own code and hears that there is no such code.
        Assert.Equal(
            NimbalAPIResponseCode.GameFriendsInviteCodeNotFound,
            _server.Refused<GameFriendResponse>((onSuccess, onError) =>
                _otto.GameFriendsAPI.SendFriendRequestToInviteCode(code, onSuccess, onError)));
        // A request is accepted by the user id of whoever asked, not by the code.
        _server.Ask<GameFriendResponse>((onSuccess, onError) => _otto.GameFriendsAPI.AcceptFriendRequest(Marla, onSuccess, onError));
        // Signed in as Otto, he is listed as OTTO, as long as no profile has given him another
        // name. The level is that of his sign-in.
        Assert.Equal(("OTTO", 12, EGameFriendStatus.Friends), List(_marla).ConvertAll(static friend => (friend.DisplayName, friend.XPLevel, friend.FriendStatus)).Single());
        // One side is enough to end it: Marla deletes, and Otto's list is empty too.
        _server.Ask<DeleteGameFriendResponse>((onSuccess, onError) => _marla.GameFriendsAPI.DeleteFriend(Otto, onSuccess, onError));
        Assert.Empty(List(_otto));
    }

    [Fact]
    public void A_gift_goes_to_friends_only_and_is_opened_once()
    {
        Assert.Equal(NimbalAPIResponseCode.GameFriendsNoSuchFriendship, Give());
        BeFriends();
        // Tuples are evaluated from left to right, so the first gift goes out and the second,
        // equal one meets it still unopened.
        Assert.Equal((NimbalAPIResponseCode.OK, NimbalAPIResponseCode.GameFriendGiftAlreadyExists), (Give(), Give()));
        var gift = List(_otto).Single().Gifts.Single();
        // Tried before Otto opens it, so the refusal is about the person and not about a gift
        // already used.
        Assert.Equal(NimbalAPIResponseCode.GameFriendGiftNotForUserId, Redeem(_marla, gift.GiftId));
        Assert.Equal((NimbalAPIResponseCode.OK, NimbalAPIResponseCode.GameFriendGiftRedeemed), (Redeem(_otto, gift.GiftId), Redeem(_otto, gift.GiftId)));
        // It stays on the list, for the day's count.
        Assert.True(List(_marla).Single().Gifts.Single().Redeemed);

        // Returns the code whether or not the gift went out, so the same helper serves for success
        // and refusal. Kind and duration stay the same, which makes repeated gifts equal.
        NimbalAPIResponseCode Give() =>
            _server.Refused<SendGiftToUserIdRequestResponse>((onSuccess, onError) =>
                _marla.GameFriendsAPI.SendGiftToUserId(Otto, "ResearchToken", 3600, onSuccess, onError));
        NimbalAPIResponseCode Redeem(NimbalBackendInstance player, string id) =>
            _server.Refused<RedeemGiftRequestResponse>((onSuccess, onError) => player.GameFriendsAPI.RedeemGift(id, onSuccess, onError));
    }

    [Fact]
    public void A_park_that_was_published_can_be_visited_and_gets_one_heart_from_each()
    {
        // Before Otto has published anything there is nothing to visit, and that is an error
        // rather than an empty park.
        Assert.Equal(
            NimbalAPIResponseCode.Visiting_GetVisitingDataError,
            _server.Refused<NimbalGetVisitingDataResponse>((onSuccess, onError) =>
                _marla.VisitingAPI.GetVisitingData(Otto, 0, null, onSuccess, onError)));
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _otto.VisitingAPI.PushVisitingData(0, "park", 13, NimbalStringCompression.Pack("islands"), onSuccess, onError));
        // Repeated hearts are accepted without an error but count once: three calls end as the 1
        // in LikeAmount below.
        for (var i = 0; i < 3; i++) _server.Ask<NimbalVisitingGameProfileResponse>((onSuccess, onError) => _marla.VisitingAPI.AddLike(Otto, onSuccess, onError));
        _server.Ask<NimbalVisitingGameProfileResponse>((onSuccess, onError) => _marla.VisitingAPI.AddUniqueVisit(Otto, onSuccess, onError));
        Assert.Equal(
            NimbalAPIResponseCode.Visiting_AddLikeError,
            _server.Refused<NimbalVisitingGameProfileResponse>((onSuccess, onError) =>
                _otto.VisitingAPI.AddLike(Otto, onSuccess, onError)));
        // Nobody makes himself popular.
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _otto.GameProfileAPI.UpdateGameProfile(
            "Otto", 13, new StringDictionaryBuilder().SetString("LikeAmount", "999").SetString("ZooName", "Ottery"), null, onSuccess, onError));
        // Passing ProfileData.Keys brings the profile along with the park, so one answer serves
        // both checks.
        var visit = _server.Ask<NimbalGetVisitingDataResponse>((onSuccess, onError) => _marla.VisitingAPI.GetVisitingData(Otto, 0, ProfileData.Keys, onSuccess, onError));
        Assert.Equal("islands", NimbalStringCompression.Unpack(visit.VisitingData!.VisitingDataPayloadBase64));
        var profile = new ProfileData(visit.GameProfile);
        // The 999 hearts that Otto claimed are ignored in favour of the one counted by the server.
        // ZooName is his to choose and is kept, and level 13 has replaced the 12 of his sign-in.
        Assert.Equal((1, 1, "Ottery", 13), (profile.GetInt("LikeAmount", 0), profile.GetInt("UniqueVisits", 0), profile.GetString("ZooName", ""), profile.PlayerLevel));
    }

    [Fact]
    public void Rankings_know_who_was_first()
    {
        // The server counts ranks from 0. Marla leads alone with 50, Otto passes her with 80, and
        // when she reaches 80 too she is second, because he was there before her.
        Assert.Equal(0, Post(_marla, 50).Rank);
        Assert.Equal(0, Post(_otto, 80).Rank);
        Assert.Equal(1, Post(_marla, 80).Rank);
        // LeaderboardId is the month written as yyyy-MM. The loop further down compares it with
        // the server's clock and adds days until they differ: from 3 March, 25 days lead to the
        // 28th and four more to 1 April.
        var month = _server.Ask<GetMonthlyLeaderboardsDataResponse>(_marla.MonthlyLeaderboardsAPI.GetCurrentAndPreviousLeaderboards).ActiveLeaderboardSetting!;
        var top = _server.Ask<GetLeaderboardEntriesResponse>((onSuccess, onError) => _marla.MonthlyLeaderboardsAPI.GetTopX(10, month.LeaderboardId, onSuccess, onError));
        Assert.Equal([("OTTO", 80L, 0L), ("MARLA", 80L, 1L)], top.Entries.Select(static entry => (entry.DisplayName, entry.TotalScore, entry.Rank)));
        // A new month begins with nobody.
        _server.Time.Ahead = TimeSpan.FromDays(25);
        while (_server.Time.GetUtcNow().ToString("yyyy-MM") == month.LeaderboardId) _server.Time.Ahead += TimeSpan.FromDays(1);
        // Even a 1 is first, as the scores of 80 belong to the month before.
        Assert.Equal(0, Post(_marla, 1).Rank);
        var all = _server.Ask<PostLeaderboardScoreResponse>((onSuccess, onError) => _otto.SimpleLeaderboardsAPI.PostLeaderboardScore(12, 1, 2, 3, onSuccess, onError));
        // Three numbers share one long, 21 bits apart: 1, 2 and 3 give 4398046511104 + 4194304 + 3
        // = 4398050705411. An earlier number outweighs the later ones as long as these stay below
        // 2097152.
        Assert.Equal((1L << 42) + (2L << 21) + 3, all.UpdatedEntry!.TotalScore);

        // Nobody is first by what he says, nor where nothing is played.
        Assert.Equal(NimbalAPIResponseCode.LeaderboardsError, _server.Refused<PostLeaderboardScoreResponse>((onSuccess, onError) =>
            _otto.MonthlyLeaderboardsAPI.PostScore(12, long.MaxValue, onSuccess, onError)));
        // The score of 1 is modest; what is refused is the named leaderboard, which isn't being
        // played.
        Assert.Equal(NimbalAPIResponseCode.LeaderboardsError, _server.Refused<PostLeaderboardScoreResponse>((onSuccess, onError) =>
            _otto.SimpleLeaderboardsAPI.PostLeaderboardScore(12, 1, 0, 0, onSuccess, onError, "R-1000000")));

        // UpdatedEntry is the player's line after the score was taken in, so its rank already
        // reflects the new order.
        LeaderboardsEntry Post(NimbalBackendInstance player, long score) =>
            _server.Ask<PostLeaderboardScoreResponse>((onSuccess, onError) => player.MonthlyLeaderboardsAPI.PostScore(5, score, onSuccess, onError)).UpdatedEntry!;
    }

    [Fact]
    public void A_club_lives_by_its_leader()
    {
        // With false the club takes nobody without an invitation. The next test passes true, and
        // there Otto joins without one.
        var club = _server.Ask<ClubResponse>((onSuccess, onError) => _marla.ClubsAPI.CreateClub("Night Owls", false, 1, null, onSuccess, onError)).CreatedClub!;
        Assert.Equal(NimbalAPIResponseCode.Clubs_JoinClub_Error, _server.Refused<ClubResponse>((onSuccess, onError) => _otto.ClubsAPI.JoinClub(club.Id, onSuccess, onError)));
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _marla.ClubsAPI.InviteUser(club.Id, Otto, onSuccess, onError));
        Assert.Equal("Night Owls", _server.Ask<GetUserClubInvitesResponse>(_otto.ClubsAPI.GetUserClubInvites).Invites.Single().Name);
        // The same call that was refused above succeeds once Marla has invited him, and the answer
        // lists both members.
        Assert.Equal(2, _server.Ask<ClubResponse>((onSuccess, onError) => _otto.ClubsAPI.JoinClub(club.Id, onSuccess, onError)).JoinedClub!.Memberships.Count);
        // A plain member can't edit the club. The same call succeeds below, when Otto has become
        // its leader, so it is the role that decides.
        Assert.Equal(
            NimbalAPIResponseCode.Clubs_EditClub_Error,
            _server.Refused<ClubResponse>((onSuccess, onError) =>
                _otto.ClubsAPI.EditClub(club.Id, true, 1, null, null, onSuccess, onError)));
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _otto.ClubsAPI.UpdateScoreForUser(7, 40, onSuccess, onError));
        // Otto's 40 is read by Marla as the total of the club, to which she herself has added
        // nothing.
        Assert.Equal(40, _server.Ask<GetClubCCELeaderboardResponse>((onSuccess, onError) => _marla.ClubsAPI.GetScoreForClub(7, [], onSuccess, onError)).Leaderboard!.TotalScore);
        // Whoever stays leads it on, and the last one takes it along.
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _marla.ClubsAPI.RemoveUserFromClub(club.Id, Marla, onSuccess, onError));
        Assert.Equal(
            ClubRole.Leader,
            _server.Ask<ClubResponse>((onSuccess, onError) => _otto.ClubsAPI.EditClub(club.Id, true, 1, null, null, onSuccess, onError))
                .EditedClub!.Memberships.Single().Role);
        // Otto is the last member, so the club ends with his leaving and the search finds nothing.
        _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) => _otto.ClubsAPI.RemoveUserFromClub(club.Id, Otto, onSuccess, onError));
        Assert.Empty(_server.Ask<SearchClubResponse>((onSuccess, onError) => _otto.ClubsAPI.SearchClubs(10, "owl", null, null, null, onSuccess, onError)).ClubSearchResults);
    }

    [Fact]
    public void A_club_outlives_the_account_of_its_leader_and_any_score()
    {
        var club = _server.Ask<ClubResponse>((onSuccess, onError) => _marla.ClubsAPI.CreateClub("Night Owls", true, 1, null, onSuccess, onError)).CreatedClub!;
        _server.Ask<ClubResponse>((onSuccess, onError) => _otto.ClubsAPI.JoinClub(club.Id, onSuccess, onError));
        // Both report the largest long there is. Each counts for no more than int.MaxValue, so the
        // sum can't overflow.
        foreach (var member in new[] { _marla, _otto })
            _server.Ask<NimbalBaseAPIResponse>((onSuccess, onError) =>
                member.ClubsAPI.UpdateScoreForUser(7, long.MaxValue, onSuccess, onError));
        // Twice 2147483647 is 4294967294, too much for an int, hence the long in the expected
        // value.
        Assert.Equal(
            2L * int.MaxValue,
            _server.Ask<GetClubsLeaderboardResponse>((onSuccess, onError) =>
                _otto.ClubsAPI.GetGlobalClubsLeaderboard(0, 10, [], onSuccess, onError))
                .Leaderboard.Single().Score);

        // Deleting the account has to hand on the lead just as leaving the club does; otherwise
        // Otto would be left in a club without a leader.
        _server.Ask<NimbalBaseAPIResponse>(_marla.UsersAPI.DeleteAccount);
        Assert.Equal(
            ClubRole.Leader,
            _server.Ask<ClubResponse>((onSuccess, onError) => _otto.ClubsAPI.GetClub(club.Id, false, onSuccess, onError))
                .Club!.Memberships.Single().Role);
        // With both accounts gone neither player can ask any more, so Nina signs in to do the
        // search.
        _server.Ask<NimbalBaseAPIResponse>(_otto.UsersAPI.DeleteAccount);
        Assert.Empty(
            _server.Ask<SearchClubResponse>((onSuccess, onError) =>
                _server.SignIn("Nina").ClubsAPI.SearchClubs(10, "owl", null, null, null, onSuccess, onError))
                .ClubSearchResults);
    }

    [Fact]
    public void Nobody_fills_others_lists_with_novels_or_turns_their_letters_around()
    {
        // A single value of 501 characters is too long for a club's data and for a profile alike.
        var novel = new StringDictionaryBuilder().SetString("motto", new string('x', 501));
        Assert.Equal(
            NimbalAPIResponseCode.Clubs_CreateClub_Error,
            _server.Refused<ClubResponse>((onSuccess, onError) =>
                _marla.ClubsAPI.CreateClub("Novelists", true, 1, novel, onSuccess, onError)));
        Assert.Equal(NimbalAPIResponseCode.GameProfile_UpdateProfileError, Present("Marla", novel));
        // The name holds a mark that reverses the reading direction and a space of no width. It
        // isn't refused; both characters are dropped, and plain Marla is what others see.
        Assert.Equal(NimbalAPIResponseCode.OK, Present("\u202EMarla\u200B", new StringDictionaryBuilder()));
        Assert.Equal("Marla", _server.Ask<GetMasterUserAccountResponse>(_marla.UsersAPI.GetActiveMasterAccountData).MasterAccountData!.DisplayName);

        NimbalAPIResponseCode Present(string name, StringDictionaryBuilder words) =>
            _server.Refused<NimbalBaseAPIResponse>((onSuccess, onError) => _marla.GameProfileAPI.UpdateGameProfile(name, 9, words, null, onSuccess, onError));
    }

    private GameFriendResponse Ask(NimbalBackendInstance player, string code) =>
        _server.Ask<GameFriendResponse>((onSuccess, onError) => player.GameFriendsAPI.SendFriendRequestToInviteCode(code, onSuccess, onError));

    private List<NimbalGameFriend> List(NimbalBackendInstance player) => _server.Ask<GetGameFriendsListResponse>(player.GameFriendsAPI.GetFriendsList).Friends;

    /// <summary>
    /// Each asks the other by user id. The second request meets the first and makes the friendship,
    /// with no separate acceptance.
    /// </summary>
    private void BeFriends()
    {
        _server.Ask<GameFriendResponse>((onSuccess, onError) => _marla.GameFriendsAPI.SendFriendRequestToUserId(Otto, onSuccess, onError));
        _server.Ask<GameFriendResponse>((onSuccess, onError) => _otto.GameFriendsAPI.SendFriendRequestToUserId(Marla, onSuccess, onError));
    }
}
