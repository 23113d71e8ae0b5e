/*
 * Each account has at most one park to visit, and each pair of visitor and host one visit row with
 * two flags, seen and liked. Uploads replace the park, while Leave only ever raises flags.
 * Profiles counts these flags as hearts and visitors, so no totals are kept here that could drift
 * from the rows.
 */
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Players;

/// <summary>Parks that are open to everybody who has signed in, and what their visitors leave.</summary>
internal static class VisitCalls
{
    public static void Map(CallMap calls)
    {
        // This route takes up to 4 << 20 = 4,194,304 bytes, as a park can outgrow the 262,144 that
        // the server allows otherwise.
        calls.Map("visiting/v1/updateVisitingData", static call =>
        {
            var (version, format, guid, payload) = (call.Text("gameVersion"), call.Number("dataVersion", 0, int.MaxValue), call.Text("saveGuid"), call.Bytes("visitingDataBlob"));
            call.Work.Run($"""
                INSERT INTO park (account, guid, version, format, payload) VALUES ({call.Account}, {guid}, {version}, {format}, {payload})
                ON CONFLICT (account) DO UPDATE SET guid = excluded.guid, version = excluded.version, format = excluded.format, payload = excluded.payload
                """);
            // The same level column that profiles show and friend suggestions search, so an upload
            // changes both.
            call.Work.Run($"UPDATE account SET level = {call.Number("playerLevel", 1, 10_000)} WHERE id = {call.Account}");
            return new NimbalBaseAPIResponse();
        }, largestBody: ParkServer.LargestPark);
        calls.MapQuestion("visiting/v1/getVisitingData", static call =>
        {
            var host = call.Text("userId");
            // A host who has never uploaded a park is refused here, before his profile is looked
            // up.
            return new NimbalGetVisitingDataResponse
            {
                VisitingData = call.Work.First(
                    $"SELECT account, version, format, guid, payload FROM park WHERE account = {host}",
                    static row => new NimbalVisitingData(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3), Convert.ToBase64String((byte[])row[4])))
                    ?? throw new Refusal(NimbalAPIResponseCode.Visiting_GetVisitingDataError, "This park can't be visited."),
                GameProfile = Profiles.Find(call.Work, host, call.Json<List<string>>("optionalCustomProfileKeysJson")),
            };
        });
        calls.Map("visiting/v1/addLike", static call => Leave(call, seen: 0, liked: 1, NimbalAPIResponseCode.Visiting_AddLikeError));
        calls.Map("visiting/v1/addUniqueVisit", static call => Leave(call, seen: 1, liked: 0, NimbalAPIResponseCode.Visiting_AddUniqueVisitError));
    }

    /// <summary>Each visitor counts once, however often he says so, and nobody for himself.</summary>
    private static NimbalVisitingGameProfileResponse Leave(Call call, int seen, int liked, NimbalAPIResponseCode refusal)
    {
        var host = call.Text("userId");
        // Looked up first, so that no visit is written for a host who doesn't exist.
        if (host == call.Account || Profiles.Find(call.Work, host) is null) throw new Refusal(refusal, "There is no such park.");
        // A flag that is 1 stays 1: a visit (1, 0) followed by a like (0, 1) gives (1, 1), and
        // repeating either changes nothing.
        call.Work.Run($"""
            INSERT INTO visit (visitor, host, seen, liked) VALUES ({call.Account}, {host}, {seen}, {liked})
            ON CONFLICT (visitor, host) DO UPDATE SET seen = CASE WHEN excluded.seen = 1 THEN 1 ELSE visit.seen END, liked = CASE WHEN excluded.liked = 1 THEN 1 ELSE visit.liked END
            """);
        // Read after the write, so the counts in the reply include this visit or like.
        return new NimbalVisitingGameProfileResponse { GameProfile = Profiles.Find(call.Work, host) };
    }
}
