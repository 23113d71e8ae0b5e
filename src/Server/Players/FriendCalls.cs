/*
 * Requests and friendships are the same rows of the friendship table: accepted is 0 while a
 * request waits and 1 once it is a friendship. Who is asker and who is asked matters only while it
 * waits; afterwards queries look both ways. Ask and Accept both go through TryAccept, which turns
 * a waiting request into a friendship, while End and deleteFriend remove rows. List joins each row
 * with the other player and with the gifts from GiftCalls, and GiftCalls in turn uses Find and
 * AreFriends from here.
 */
using System.Data.Common;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Players;

/// <summary>Who asks whom to be his friend, and who is.</summary>
internal static class FriendCalls
{
    /// <summary>
    /// Waiting requests count towards this as well, whoever sent them.
    /// </summary>
    private const int MostFriends = 100;
    private const int MostSuggestions = 50;
    private const int HighestLevel = 10_000;

    private static readonly TimeSpan StillPlays = TimeSpan.FromDays(30);

    public static void Map(CallMap calls)
    {
        calls.MapQuestion("gamefriends/v1/getInviteCode", static call => new GetGameFriendsInviteCodeResponse
        {
            InviteCode = call.Work.First($"SELECT code FROM account WHERE id = {call.Account}", static row => row.GetString(0)) ?? "",
        });
        calls.MapQuestion("gamefriends/v1/getFriendsList", static call => new GetGameFriendsListResponse { Friends = List(call) });
        // The code is trimmed and put in capitals before the search, so " ab12 " finds AB12. An
        // unknown code gives null, which Ask refuses.
        calls.Map("gamefriends/v1/sendFriendRequestToInviteCode", static call =>
        {
            var code = call.Text("inviteCode").Trim().ToUpperInvariant();
            return Ask(call, call.Work.First($"SELECT id FROM account WHERE code = {code}", static row => row.GetString(0)));
        });
        calls.Map("gamefriends/v1/sendFriendRequestToUserId", static call => Ask(call, call.Text("toUserId")));
        calls.Map("gamefriends/v1/acceptFriendRequest", static call => Accept(call, call.Text("targetUserId")));
        // Declining and cancelling delete the same kind of row and differ only in who asked: here
        // the other did, in the next route the caller.
        calls.Map("gamefriends/v1/declineFriendRequest", static call => End(call, call.Text("friendUserId"), wasAsked: true));
        calls.Map("gamefriends/v1/cancelFriendRequest", static call => End(call, call.Text("friendUserId"), wasAsked: false));
        calls.Map("gamefriends/v1/deleteFriend", static call =>
        {
            var other = call.Text("friendUserId");
            // Only accepted rows go, whichever of the two once asked. A request that still waits
            // is left for declining or cancelling.
            var ended = call.Work.Run($"DELETE FROM friendship WHERE accepted = 1 AND (asker = {call.Account} AND asked = {other} OR asker = {other} AND asked = {call.Account})");
            if (ended == 0) throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchFriendship, "They aren't friends.");
            return new DeleteGameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendsFriendDeleted, DeletedFriendUserId = other };
        });
        calls.MapQuestion("gamefriends/v1/getFriendSuggestions", static call =>
            Suggest(call, (int)call.Work.Number($"SELECT level FROM account WHERE id = {call.Account}")));
        // The range isn't a filter: only its middle counts, rounded down, so 10 to 21 looks for
        // players nearest to level 15 and may suggest some outside the range.
        calls.MapQuestion(
            "gamefriends/v1/getFriendSuggestionsWithLevelRange",
            static call => Suggest(call, (call.Number("minLevel", 0, HighestLevel) + call.Number("maxLevel", 0, HighestLevel)) / 2));
    }

    /// <summary>
    /// Reads the caller's whole list and picks one from it, so the entry has its gifts and its
    /// status. Waiting requests are found too; null means that there is no row between the two.
    /// </summary>
    public static NimbalGameFriend? Find(Call call, string other) => List(call).Find(friend => friend.UserId == other);

    public static bool AreFriends(Call call, string other) => call.Work.Number(
        $"SELECT count(*) FROM friendship WHERE accepted = 1 AND (asker = {call.Account} AND asked = {other} OR asker = {other} AND asked = {call.Account})") > 0;

    private static List<NimbalGameFriend> List(Call call)
    {
        // Read once for all friends and then shared out row by row, which saves a query for each
        // friend.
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

    /// <summary>
    /// The order matters: a request that the other has already sent is accepted before CheckRoom
    /// runs. Its row is already counted for both players, so accepting adds nothing, and somebody
    /// with 100 rows can still accept though he can no longer ask.
    /// </summary>
    private static GameFriendResponse Ask(Call call, string? other)
    {
        if (other is null || other == call.Account || Profiles.Find(call.Work, other) is null)
            throw new Refusal(NimbalAPIResponseCode.GameFriendsInviteCodeNotFound, "There is nobody of this code.");
        if (TryAccept(call, other) is { } already) return already;
        CheckRoom(call, other);
        // No row is added if the pair is there already. TryAccept then succeeds only if the
        // other's request is waiting; the caller's own earlier request, or a friendship, ends in
        // the refusal.
        var asked = call.Work.Run($"INSERT INTO friendship (asker, asked, accepted, since) VALUES ({call.Account}, {other}, 0, {call.Seconds}) ON CONFLICT DO NOTHING");
        // Each pair stands there once: the other may have asked in this very moment.
        return asked == 0
            ? TryAccept(call, other) ?? throw new Refusal(NimbalAPIResponseCode.GameFriendRequestExists, "This was asked already.")
            : new GameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendRequestSent, GameFriend = Find(call, other) };
    }

    private static GameFriendResponse Accept(Call call, string other) =>
        TryAccept(call, other) ?? throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchRequest, "Nobody has asked this.");

    /// <summary>Who asks somebody that has asked him already is his friend. Null if he hasn't.</summary>
    private static GameFriendResponse? TryAccept(Call call, string other) =>
        call.Work.Run($"UPDATE friendship SET accepted = 1, since = {call.Seconds} WHERE asker = {other} AND asked = {call.Account} AND accepted = 0") == 0
            ? null
            : new GameFriendResponse { ResponseCode = NimbalAPIResponseCode.GameFriendRequestAccepted, GameFriend = Find(call, other) };

    private static GameFriendRequestEndedResponse End(Call call, string other, bool wasAsked)
    {
        // A waiting request has a direction, so the roles must be right: with them swapped, a
        // player could withdraw only what he was asked and decline only what he asked himself.
        // Friendships aren't touched, as accepted must be 0.
        var (asker, asked) = wasAsked ? (other, call.Account) : (call.Account, other);
        if (call.Work.Run($"DELETE FROM friendship WHERE asker = {asker} AND asked = {asked} AND accepted = 0") == 0)
            throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchRequest, "Nobody has asked this.");
        return new GameFriendRequestEndedResponse { FriendUserId = other };
    }

    /// <summary>
    /// Runs before the insert, hence &gt;=: with 99 rows one more is let in and makes 100. Both
    /// sides need room, and each has a refusal of its own.
    /// </summary>
    private static void CheckRoom(Call call, string other)
    {
        if (Count(call.Account) >= MostFriends) throw new Refusal(NimbalAPIResponseCode.GameFriendsMaxFriendsReachedRequester, "So many friends is as many as there can be.");
        if (Count(other) >= MostFriends) throw new Refusal(NimbalAPIResponseCode.GameFriendsMaxFriendsReachedTarget, "He has as many friends as there can be.");

        long Count(string account) => call.Work.Number($"SELECT count(*) FROM friendship WHERE asker = {account} OR asked = {account}");
    }

    /// <summary>
    /// Players whose level is nearest: a small server knows somebody, too. Both ways lead along the order of levels, so that it doesn't
    /// matter how many others there are.
    /// </summary>
    private static GetGameFriendsSuggestionResponse Suggest(Call call, int level)
    {
        // Only players seen within StillPlays are suggested. Each of the two queries may bring the
        // full amount, since all of the nearest can lie on one side.
        var (since, amount) = ((call.Now - StillPlays).ToUnixTimeSeconds(), call.Number("amount", 1, MostSuggestions));
        var above = call.Work.List(
            $"""
            SELECT id, name, level FROM account WHERE level >= {level} AND id <> {call.Account} AND name <> '' AND seen > {since}
                AND NOT EXISTS (SELECT 1 FROM friendship WHERE asker = id AND asked = {call.Account} OR asker = {call.Account} AND asked = id)
            ORDER BY level, seen DESC LIMIT {amount}
            """,
            Read);
        var below = call.Work.List(
            $"""
            SELECT id, name, level FROM account WHERE level < {level} AND id <> {call.Account} AND name <> '' AND seen > {since}
                AND NOT EXISTS (SELECT 1 FROM friendship WHERE asker = id AND asked = {call.Account} OR asker = {call.Account} AND asked = id)
            ORDER BY level DESC, seen DESC LIMIT {amount}
            """,
            Read);
        // For level 10 and an amount of 2, levels 12 and 15 above and 9 and 4 below are 2, 5, 1
        // and 6 away, so 9 and 12 remain. The sort is stable: at equal distance those from above
        // come first.
        var nearest = above.Concat(below).OrderBy(person => Math.Abs(person.XPLevel - level)).Take(amount);
        return new GetGameFriendsSuggestionResponse { SuggestedFriends = [.. nearest] };

        // The status is None because both queries leave out whoever shares a friendship row with
        // the caller, even a waiting one.
        static NimbalGameFriend Read(DbDataReader row) =>
            new() { UserId = row.GetString(0), DisplayName = row.GetString(1), XPLevel = row.GetInt32(2), FriendStatus = EGameFriendStatus.None };
    }
}
