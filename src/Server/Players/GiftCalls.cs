/*
 * A gift is a row that Send inserts, Redeem marks as opened, and List shows to both sender and
 * receiver. Only friends can send, but opening asks only for the right receiver and a gift that is
 * unopened and in time. Replies carry the friend's entry from FriendCalls, which calls List here,
 * so a gift has to be written before the friend is looked up.
 */
using System.Data.Common;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Players;

/// <summary>What friends send each other. Each gift is opened once.</summary>
internal static class GiftCalls
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(7);

    /// <summary>Opened gifts stay on the list for so long: players count from it whom they have given something today.</summary>
    private static readonly TimeSpan Remembered = TimeSpan.FromHours(48);

    public static void Map(CallMap calls)
    {
        calls.Map("gamefriends/v1/sendGiftToUserId", Send);
        calls.Map("gamefriends/v1/redeemGift", static call =>
        {
            var id = call.Text("giftId");
            return new RedeemGiftRequestResponse { RedeemedGiftId = id, GameFriend = FriendCalls.Find(call, Redeem(call, id)) };
        });
        calls.Map("gamefriends/v1/redeemGifts", static call =>
        {
            // Repeated ids are dropped first, as the second opening of the same gift would be
            // refused and end the whole call.
            List<string> ids = [.. (call.Json<List<string>>("giftIdsJSON") ?? []).Distinct()];
            // The array is filled at once, so all gifts are marked before any friend is read
            // below. Several gifts of one sender give one friend.
            string[] senders = [.. ids.Select(id => Redeem(call, id)).Distinct()];
            return new RedeemGiftsRequestResponse
            {
                ResponseCode = NimbalAPIResponseCode.GameFriendGiftsRedeemed,
                RedeemedGiftIds = ids,
                GameFriends = [.. senders.Select(sender => FriendCalls.Find(call, sender)).OfType<NimbalGameFriend>()],
            };
        });
    }

    public static List<NimbalGameGift> List(Call call)
    {
        // For opened gifts the time runs from when they were created, not from when they were
        // opened. Unopened ones are listed until they expire, however old they are.
        var since = (call.Now - Remembered).ToUnixTimeSeconds();
        return call.Work.List(
            $"""
            SELECT id, sender, receiver, kind, created, redeemed FROM gift
            WHERE (sender = {call.Account} OR receiver = {call.Account}) AND (redeemed = 0 AND expires > {call.Seconds} OR redeemed = 1 AND created > {since}) ORDER BY created, id
            """,
            Read);
    }

    private static NimbalGameGift Read(DbDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetInt64(4), row.GetInt64(5) == 1);

    private static SendGiftToUserIdRequestResponse Send(Call call)
    {
        var (other, kind) = (call.Text("toUserId"), call.Text("giftType", 50));
        if (!FriendCalls.AreFriends(call, other)) throw new Refusal(NimbalAPIResponseCode.GameFriendsNoSuchFriendship, "They aren't friends.");
        // Kept between one second and seven days: 0 becomes 1, and 30 days become 604,800 seconds.
        var expires = call.Seconds + Math.Clamp(call.Number("expireDurationSeconds"), 1L, (long)LongestWait.TotalSeconds);
        // One that nobody has opened in time makes room; of one that waits there is no second.
        call.Work.Run($"DELETE FROM gift WHERE sender = {call.Account} AND receiver = {other} AND kind = {kind} AND redeemed = 0 AND expires <= {call.Seconds}");
        var isSent = call.Work.Run($"""
            INSERT INTO gift (id, sender, receiver, kind, created, expires, redeemed)
            VALUES ({Guid.NewGuid().ToString("N")}, {call.Account}, {other}, {kind}, {call.Seconds}, {expires}, 0) ON CONFLICT DO NOTHING
            """) == 1;
        if (!isSent) throw new Refusal(NimbalAPIResponseCode.GameFriendGiftAlreadyExists, "The last one waits to be opened.");
        return new SendGiftToUserIdRequestResponse { GameFriend = FriendCalls.Find(call, other), SentGiftType = kind };
    }

    /// <returns>Who has sent it.</returns>
    private static string Redeem(Call call, string id)
    {
        // The conditions stand in the update itself, so of two calls for the same gift only one
        // changes a row and gets the sender.
        if (call.Work.Run($"UPDATE gift SET redeemed = 1 WHERE id = {id} AND receiver = {call.Account} AND redeemed = 0 AND expires > {call.Seconds}") == 1)
            return call.Work.First($"SELECT sender FROM gift WHERE id = {id}", static row => row.GetString(0))!;
        // Reached only when nothing was opened, to find the reason. Expiry is what remains once
        // the gift is known to exist, to be the caller's and to be unopened.
        var gift = call.Work.First($"SELECT id, sender, receiver, kind, created, redeemed FROM gift WHERE id = {id}", Read);
        throw new Refusal(
            gift is null ? NimbalAPIResponseCode.GameFriendGiftDoesNotExist
            : gift.TargetUserId != call.Account ? NimbalAPIResponseCode.GameFriendGiftNotForUserId
            : gift.Redeemed ? NimbalAPIResponseCode.GameFriendGiftRedeemed
            : NimbalAPIResponseCode.GameFriendGiftExpired,
            "This gift can't be opened.");
    }
}
