using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Players;

/// <summary>Who asks whom to be his friend, and who is.</summary>
internal static class FriendCalls
{
    private const int MostFriends = 100;
    private const int MostSuggestions = 50;

    private static readonly TimeSpan StillPlays = TimeSpan.FromDays(30);

    public static void Map(CallMap calls)
    {
        calls.Map("gamefriends/v1/getInviteCode", static call => new GetGameFriendsInviteCodeResponse
        {
            InviteCode = call.Work.First($"SELECT code FROM account WHERE id = {call.Account}", static row => row.GetString(0)) ?? "",
        });
        calls.Map("gamefriends/v1/getFriendsList", static call => new GetGameFriendsListResponse { Friends = List(call) });
        calls.Map("gamefriends/v1/sendFriendRequestToInviteCode", static call =>
        {
            var code = call.Text("inviteCode").Trim().ToUpperInvariant();
            return Ask(call, call.Work.First($"SELECT id FROM account WHERE code = {code}", static row => row.GetString(0)));
        });
        calls.Map("gamefriends/v1/sendFriendRequestToUserId", static call => Ask(call, call.Text("toUserId")));
        calls.Map("gamefriends/v1/acceptFriendRequest", static call => Accept(call, call.Text("targetUserId")));
        calls.Map("gamefriends/v1/declineFriendRequest", static call => End(call, call.Text("friendUserId"), wasAsked: true));
        calls.Map("gamefriends/v1/cancelFriendRequest", static call => End(call, call.Text("friendUserId"), wasAsked: false));
        calls.Map("gamefriends/v1/deleteFriend", static call =>
        {
            var other = call.Text("friendUserId");
            var ended = call.Work.Run($"DELETE FROM friendship WHERE accepted = 1 AND (asker = {call.Account} AND asked = {other} OR asker = {other} AND asked = {call.Account})");
            if (ended == 0) throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchFriendship, "They aren't friends.");
            return new DeleteGameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendsFriendDeleted, DeletedFriendUserId = other };
        });
        calls.Map("gamefriends/v1/getFriendSuggestions", static call => Suggest(call, 0, int.MaxValue));
        calls.Map(
            "gamefriends/v1/getFriendSuggestionsWithLevelRange",
            static call => Suggest(call, call.Number("minLevel", 0, int.MaxValue), call.Number("maxLevel", 0, int.MaxValue)));
    }

    public static NimbalGameFriend? Find(Call call, string other) => List(call).Find(friend => friend.UserId == other);

    public static bool AreFriends(Call call, string other) => call.Work.Number(
        $"SELECT count(*) FROM friendship WHERE accepted = 1 AND (asker = {call.Account} AND asked = {other} OR asker = {other} AND asked = {call.Account})") > 0;

    private static List<NimbalGameFriend> List(Call call)
    {
        var gifts = GiftCalls.List(call);
        return call.Work.List(
            $"""
            SELECT account.id, account.name, account.level, accepted, asker FROM friendship JOIN account ON account.id = CASE WHEN asker = {call.Account} THEN asked ELSE asker END
            WHERE asker = {call.Account} OR asked = {call.Account} ORDER BY since, account.id
            """,
            row => new NimbalGameFriend
            {
                UserId = row.GetString(0),
                DisplayName = row.GetString(1),
                XPLevel = row.GetInt32(2),
                FriendStatus = row.GetInt64(3) == 1 ? EGameFriendStatus.Friends
                    : row.GetString(4) == call.Account ? EGameFriendStatus.OutgoingPending
                    : EGameFriendStatus.IncomingPending,
                Gifts = gifts.FindAll(gift => gift.InitiatorUserId == row.GetString(0) || gift.TargetUserId == row.GetString(0)),
            });
    }

    private static GameFriendResponse Ask(Call call, string? other)
    {
        if (other is null || other == call.Account || Profiles.Find(call.Work, other) is null)
            throw new Refusal(NimbalAPIResponseCode.GameFriendsInviteCodeNotFound, "There is nobody of this code.");
        // Who asks somebody that has asked him already is his friend.
        if (call.Work.Number($"SELECT count(*) FROM friendship WHERE asker = {other} AND asked = {call.Account} AND accepted = 0") > 0) return Accept(call, other);
        CheckRoom(call, other);
        var asked = AreFriends(call, other)
            ? 0
            : call.Work.Run($"INSERT INTO friendship (asker, asked, accepted, since) VALUES ({call.Account}, {other}, 0, {call.Seconds}) ON CONFLICT DO NOTHING");
        if (asked == 0) throw new Refusal(NimbalAPIResponseCode.GameFriendRequestExists, "This was asked already.");
        return new GameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendRequestSent, GameFriend = Find(call, other) };
    }

    private static GameFriendResponse Accept(Call call, string other)
    {
        if (call.Work.Run($"UPDATE friendship SET accepted = 1, since = {call.Seconds} WHERE asker = {other} AND asked = {call.Account} AND accepted = 0") == 0)
            throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchRequest, "Nobody has asked this.");
        return new GameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendRequestAccepted, GameFriend = Find(call, other) };
    }

    private static GameFriendRequestEndedResponse End(Call call, string other, bool wasAsked)
    {
        var (asker, asked) = wasAsked ? (other, call.Account) : (call.Account, other);
        if (call.Work.Run($"DELETE FROM friendship WHERE asker = {asker} AND asked = {asked} AND accepted = 0") == 0)
            throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchRequest, "Nobody has asked this.");
        return new GameFriendRequestEndedResponse { FriendUserId = other };
    }

    private static void CheckRoom(Call call, string other)
    {
        if (Count(call.Account) >= MostFriends) throw new Refusal(NimbalAPIResponseCode.GameFriendsMaxFriendsReachedRequester, "So many friends is as many as there can be.");
        if (Count(other) >= MostFriends) throw new Refusal(NimbalAPIResponseCode.GameFriendsMaxFriendsReachedTarget, "He has as many friends as there can be.");

        long Count(string account) => call.Work.Number($"SELECT count(*) FROM friendship WHERE asker = {account} OR asked = {account}");
    }

    /// <summary>Players of these levels, and if there are too few, of the nearest others: a small server knows somebody, too.</summary>
    private static GetGameFriendsSuggestionResponse Suggest(Call call, int minLevel, int maxLevel)
    {
        var since = (call.Now - StillPlays).ToUnixTimeSeconds();
        return new GetGameFriendsSuggestionResponse
        {
            SuggestedFriends = call.Work.List(
                $"""
                SELECT id, name, level FROM account
                WHERE id <> {call.Account} AND name <> '' AND seen > {since} AND NOT EXISTS (
                    SELECT 1 FROM friendship WHERE asker = id AND asked = {call.Account} OR asker = {call.Account} AND asked = id)
                ORDER BY CASE WHEN level < {minLevel} THEN {minLevel} - level WHEN level >= {maxLevel} THEN level - {maxLevel} + 1 ELSE 0 END, seen DESC
                LIMIT {call.Number("amount", 1, MostSuggestions)}
                """,
                static row => new NimbalGameFriend { UserId = row.GetString(0), DisplayName = row.GetString(1), XPLevel = row.GetInt32(2), FriendStatus = EGameFriendStatus.None }),
        };
    }
}
