/*
 * Reads and writes the score table, where rankings lie side by side, told apart by the board
 * column. Rows are ordered by total, highest first, then by since, then by account, which settles
 * what is still equal. Top and Around cut a stretch out of that order and number it from its
 * offset, while Find counts the rows before one player's. Complete adds the ranks, which begin at
 * 0, and profiles if they are asked for.
 */
using System.Data.Common;
using Brambleholt.Server.Calls;
using Brambleholt.Server.Players;

namespace Brambleholt.Server.Rankings;

/// <summary>A ranking: one score for each player, the highest first, of equal ones the earliest.</summary>
internal sealed class Board(Call call, string name)
{
    private const int LongestList = 250;
    private const int Neighbours = 20;

    /// <summary>Takes the place of the last one; scores may fall.</summary>
    public LeaderboardsEntry Post(long total, int first = 0, int second = 0, int third = 0)
    {
        var level = call.Number("xpLevel", 1, 10_000);
        // One row for each board and account. The time stays if the total does, so posting 500
        // twice keeps the place among equals; going from 500 to 600 takes the new time and stands
        // behind those who had 600 before.
        call.Work.Run($"""
            INSERT INTO score (board, account, total, first, second, third, level, since) VALUES ({name}, {call.Account}, {total}, {first}, {second}, {third}, {level}, {call.Now.UtcTicks})
            ON CONFLICT (board, account) DO UPDATE SET first = excluded.first, second = excluded.second, third = excluded.third, level = excluded.level, total = excluded.total,
                since = CASE WHEN score.total = excluded.total THEN score.since ELSE excluded.since END
            """);
        return Find(call.Account)!;
    }

    public List<LeaderboardsEntry> Top(IReadOnlyCollection<string>? profileKeys = null) => Complete(
        call.Work.List(
            $"""
            SELECT account, name, total, score.level, first, second, third FROM score JOIN account ON account.id = account WHERE board = {name}
            ORDER BY total DESC, since, account LIMIT {call.Number("amount", 1, LongestList)}
            """,
            Read),
        firstRank: 0,
        profileKeys);

    /// <summary>Who has a few points more, and who a few less.</summary>
    public List<LeaderboardsEntry> Around(long total, IReadOnlyCollection<string>? profileKeys = null)
    {
        // With 50 players above the total the list begins at offset 30 and holds ranks 30 to 69 at
        // most; with 5 above it begins at 0 rather than -15. The total needn't be anybody's stored
        // score.
        var above = call.Work.Number($"SELECT count(*) FROM score WHERE board = {name} AND total > {total}");
        var from = Math.Max(0, above - Neighbours);
        return Complete(
            call.Work.List(
                $"""
                SELECT account, name, total, score.level, first, second, third FROM score JOIN account ON account.id = account WHERE board = {name}
                ORDER BY total DESC, since, account LIMIT {2 * Neighbours} OFFSET {from}
                """,
                Read),
            from,
            profileKeys);
    }

    public LeaderboardsEntry? Find(string account, IReadOnlyCollection<string>? profileKeys = null)
    {
        var entry = call.Work.First(
            $"SELECT account, name, total, score.level, first, second, third FROM score JOIN account ON account.id = account WHERE board = {name} AND account = {account}", Read);
        if (entry is null) return null;
        // Counts who stands before this player, by the same three columns as ORDER BY in the
        // lists. Change one and the other must follow, or a player's rank differs from call to
        // call.
        var rank = call.Work.Number($"""
            SELECT count(*) FROM score, (SELECT total, since, account FROM score WHERE board = {name} AND account = {account}) AS own
            WHERE board = {name} AND (score.total > own.total OR score.total = own.total AND (score.since < own.since OR score.since = own.since AND score.account < own.account))
            """);
        return Complete([entry], rank, profileKeys)[0];
    }

    private static LeaderboardsEntry Read(DbDataReader row) => new()
    {
        UserId = row.GetString(0),
        DisplayName = row.GetString(1),
        TotalScore = row.GetInt64(2),
        XPLevel = row.GetInt32(3),
        PrimaryScore = row.GetInt32(4),
        SecondaryScore = row.GetInt32(5),
        TertiaryScore = row.GetInt32(6),
        EventScore = (int)Math.Min(int.MaxValue, row.GetInt64(2)),
    };

    /// <summary>
    /// Entries must come in order and without gaps, as a rank is only the place in the list added
    /// to the first rank. Without keys no profile is looked up.
    /// </summary>
    private List<LeaderboardsEntry> Complete(List<LeaderboardsEntry> entries, long firstRank, IReadOnlyCollection<string>? profileKeys) =>
        [.. entries.Select((entry, place) => entry with
        {
            Rank = firstRank + place,
            GameProfile = profileKeys is { Count: > 0 } ? Profiles.Find(call.Work, entry.UserId, profileKeys) : null,
        })];
}
