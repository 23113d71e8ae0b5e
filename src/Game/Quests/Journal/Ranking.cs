namespace Brambleholt.Quests;

/// <summary>A place in a ranking.</summary>
/// <param name="IsMine">The one that the player looks for.</param>
public sealed record RankingEntry(int Rank, ILocalizedString Name, long Score, bool IsMine)
{
    /// <summary>Of another player; empty for a month.</summary>
    public string UserId { get; init; } = "";
}

/// <summary>Whoever can be ranked by medals: other players, or the player's own months.</summary>
public interface IRanking
{
    /// <summary>The best first.</summary>
    IReadOnlyList<RankingEntry> GetEntries();
}

/// <summary>Who plays alone competes with himself: his months, of which this one isn't over yet.</summary>
public sealed class OwnMonthsRanking(JournalManager journal) : IRanking
{
    public IReadOnlyList<RankingEntry> GetEntries()
    {
        var now = AntiCheatDateTime.UtcNow;
        return
        [
            .. journal.Entries.GroupBy(JournalManager.GetMonth)
                .Select(month => (Month: month.Key, Score: journal.GetScore(month.Value)))
                .OrderByDescending(month => month.Score).ThenByDescending(month => month.Month)
                .Select((month, i) => new RankingEntry(
                    i + 1,
                    Localization.Date(month.Month, DateFormatting.MonthYear),
                    month.Score,
                    (month.Month.Year, month.Month.Month) == (now.Year, now.Month))),
        ];
    }
}
