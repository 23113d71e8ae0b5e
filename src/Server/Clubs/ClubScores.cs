/*
 * Club scores are added up at the moment of asking. The score table holds one row per board and
 * account, and the boards of club events share the prefix in Boards. An update writes only the
 * caller's own row, and a club's points are the sum over whoever is a member now, so points go
 * along with a player who changes clubs. Own settles the caller's club for the routes about his
 * own club, ListMembers adds up by member, and List adds up by club for both Rank and Find.
 */
using Brambleholt.Server.Calls;
using Brambleholt.Server.Players;

namespace Brambleholt.Server.Clubs;

/// <summary>What the members of a club have scored together, in all events or in one.</summary>
internal static class ClubScores
{
    private const string Boards = "club/";

    public static void Map(CallMap calls)
    {
        calls.Map("clubs/v1/getGlobalClubLeaderboard", Rank, "GET");
        calls.Map("clubs/v1/getClubScoreInfoWithBoxes", static call =>
        {
            var club = Own(call, NimbalAPIResponseCode.Clubs_GetScoreInfoWithBoxes_Error);
            var members = ListMembers(call, club, $"{Boards}%", "extraMemberProfileDataKeys");
            return new GetClubScoreInfoWithBoxesResponse
            {
                ClubScoreInfoWithBoxes = new NimbalClubScoreInfoWithBoxes(
                    Guid.Parse(club),
                    members.Sum(static member => member.Score),
                    [],
                    [.. members.Select(
                        static member => new ClubsMemberLeaderboardEntry(member.ProfileData, member.Score, IsValidUser: true))]),
            };
        });
        calls.Map("clubs/cce/v1/updateScoreForUser", static call =>
        {
            // What all members have scored together must still be a number.
            var (board, total) = ($"{Boards}{call.Number("LiveOpsEventId")}", call.Number("NewTotalScore", 0, int.MaxValue));
            // Called only for its refusal: a player without a club can't score here. The club
            // itself isn't stored with the score.
            Own(call, NimbalAPIResponseCode.Clubs_CCE_UpdateUserScore_Error);
            // The new total replaces the old one and isn't added to it: 500 and then 300 leaves
            // 300. On a conflict the columns other than total and since keep what they hold.
            call.Work.Run($"""
                INSERT INTO score (board, account, total, first, second, third, level, since) VALUES ({board}, {call.Account}, {total}, 0, 0, 0, 1, {call.Seconds})
                ON CONFLICT (board, account) DO UPDATE SET total = excluded.total, since = excluded.since
                """);
            return new NimbalBaseAPIResponse();
        });
        calls.Map("clubs/cce/v1/getScoreForClub", static call =>
        {
            var club = Own(call, NimbalAPIResponseCode.Clubs_CCE_GetScoreInfo_Error);
            var members = ListMembers(call, club, $"{Boards}{call.Number("LiveOpsEventId")}", "OptionalMemberProfilesExtraKeys");
            return new GetClubCCELeaderboardResponse { Leaderboard = new NimbalClubCCELeaderboard(Guid.Parse(club), members.Sum(static member => member.Score), members) };
        });
    }

    public static ClubScore Find(Call call, string club)
    {
        var ranking = List(call);
        // The place counts from 0. The club must exist: a missing one gives -1, and the indexer
        // below throws.
        var place = ranking.FindIndex(entry => entry.Id == club);
        return new ClubScore(ranking[place].Score, place);
    }

    private static string Own(Call call, NimbalAPIResponseCode refusal) => ClubCalls.ClubOf(call.Work, call.Account) ?? throw new Refusal(refusal, "Who asks is in no club.");

    /// <summary>
    /// The pattern decides what is summed: club/% takes in all club events, club/7 only event 7.
    /// Members without a matching row stay on the list with 0 points.
    /// </summary>
    private static List<ClubMemberScore> ListMembers(Call call, string club, string boards, string keyField)
    {
        // Keys come as separate fields, keyField[0] to keyField[19]; gaps are skipped and higher
        // indexes aren't read. If none is sent, Profiles.Find gives all values.
        string[] keys = [.. Enumerable.Range(0, 20).Select(i => call.Optional($"{keyField}[{i}]")).OfType<string>()];
        return call.Work.List(
            $"""
            SELECT member.account, coalesce((SELECT sum(total) FROM score WHERE score.account = member.account AND board LIKE {boards}), 0) AS points FROM member
            WHERE club = {club} ORDER BY points DESC, joined, member.account
            """,
            static row => (Account: row.GetString(0), Points: Convert.ToInt64(row[1], System.Globalization.CultureInfo.InvariantCulture)))
            .ConvertAll(member => new ClubMemberScore(Profiles.Find(call.Work, member.Account, keys)!, member.Points));
    }

    private static GetClubsLeaderboardResponse Rank(Call call)
    {
        // Pages count from 0: page 2 of size 10 skips 20 clubs. A missing or unreadable pageSize
        // is read as 0 and so becomes 1.
        var (page, size) = (Math.Max(0, Query(call, "page")), Math.Clamp(Query(call, "pageSize"), 1, 100));
        // Other than with profiles, no keys means no values: the filter below then keeps nothing.
        string?[] keys = [.. call.Request.Query["extraClubDataKeys"]];
        return new GetClubsLeaderboardResponse
        {
            Leaderboard = [.. List(call).Skip(page * size).Take(size).Select(entry => entry with
            {
                CustomClubData = entry.CustomClubData.Where(value => keys.Contains(value.Key)).ToDictionary(),
            })],
        };
    }

    private static int Query(Call call, string name) => int.TryParse(call.Request.Query[name], out var number) ? number : 0;

    private static List<NimbalClubLeaderboardEntry> List(Call call)
    {
        var boards = $"{Boards}%";
        // Counts up as the sorted rows are read, so ranks start at 0 and belong to the whole list,
        // not to a page. Clubs with equal points get different ranks, by name.
        var rank = 0;
        return call.Work.List(
            $"""
            SELECT club.written, club.id, club.custom, coalesce((SELECT sum(total) FROM score JOIN member ON member.account = score.account WHERE member.club = club.id AND board LIKE {boards}), 0) AS points
            FROM club ORDER BY points DESC, club.name
            """,
            row => new NimbalClubLeaderboardEntry(
                rank++, row.GetString(0), Convert.ToInt64(row[3], System.Globalization.CultureInfo.InvariantCulture), row.GetString(1), OwnWords.Read(row.GetString(2))));
    }
}
