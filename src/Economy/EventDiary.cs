/*
 * Gathers what festivals and tournaments brought the simulated player and gives it out as lines of
 * text. FestivalGoer calls Note at each look, and Diary sets Today before each day and reads Lines
 * at its end. Festivals are measured against the totals found at first sight, while a tournament
 * simply overwrites its earlier line.
 */
namespace Economy;

/// <summary>Writes down how long festivals lasted, and which places tournaments led to.</summary>
public sealed class EventDiary(PlayedPark park)
{
    private readonly List<Festival> _festivals = [];
    private readonly Dictionary<string, string> _tournaments = [];

    public int Today { get; set; }

    /// <summary>
    /// Worked out at each enumeration, so a caller who wants to keep a day's state has to copy it.
    /// </summary>
    public IEnumerable<string> Lines => _festivals.Select(static festival => festival.ToString()).Concat(_tournaments.Values);

    /// <summary>Before its gifts are collected: some festivals go with the last one.</summary>
    public void Note(MilestonesEvent festival)
    {
        var known = _festivals.Find(other => other.Identifier == festival.Identifier);
        // The totals so far become the baseline: with 300 earned before and 420 now, the festival
        // has brought 120.
        if (known is null) _festivals.Add(known = new Festival(festival.Identifier, Today, CountEarned(festival, _ => true), CountEarned(festival, IsChest)));
        // Once the final milestone was reached the figures stay as they were on that look, even if
        // the festival runs on.
        if (known.LastGiftDay is not null) return;
        known.Gifts = festival.Milestones.Count(static milestone => milestone.IsReached);
        known.Points = festival.Points;
        known.Earned = CountEarned(festival, _ => true) - known.EarnedBefore;
        known.FromChests = CountEarned(festival, IsChest) - known.FromChestsBefore;
        if (festival.FinalMilestone.IsReached) known.LastGiftDay = Today;
    }

    /// <summary>What counts is the last time that he looks.</summary>
    public void Note(LeaderboardEvent tournament)
    {
        // The rank counts from 0, as GetLeague takes it; only the printed place adds 1.
        var place = tournament.OwnRank;
        _tournaments[tournament.Identifier] = $"tournament of {tournament.EventProperties.ActionBasedReward.ActionType}: {tournament.Score} points,"
            + $" place {place + 1}, {tournament.EventProperties.GetLeague(place).LeagueType}";
    }

    private static bool IsChest(CurrenciesEarnedReason reason) => reason is CurrenciesEarnedReason.FreeChest or CurrenciesEarnedReason.SilverChest
        or CurrenciesEarnedReason.GoldenChest or CurrenciesEarnedReason.DiamondChest;

    private long CountEarned(MilestonesEvent festival, Func<CurrenciesEarnedReason, bool> isCounted) =>
        park.Earned.Where(earned => earned.Key.Type == festival.Kind.Earned && isCounted(earned.Key.Reason)).Sum(static earned => earned.Value);

    private sealed record Festival(string Identifier, int FirstDay, long EarnedBefore, long FromChestsBefore)
    {
        public int Gifts { get; set; }

        public long Points { get; set; }

        /// <summary>
        /// Null until the final milestone is reached; ToString then gives the number of gifts
        /// instead.
        /// </summary>
        public int? LastGiftDay { get; set; }

        public long Earned { get; set; }

        public long FromChests { get; set; }

        /// <summary>
        /// The first day counts as 1: begun on day 5 and ended on day 7 reads "its day 3". With 30
        /// of 120 from chests it says 25%, and with nothing earned 0%.
        /// </summary>
        public override string ToString() =>
            $"{Identifier}, from day {FirstDay}: {(LastGiftDay is { } last ? $"last gift on its day {last - FirstDay + 1}" : $"{Gifts} gifts")},"
            + $" {Points} points; {FromChests / (float)Math.Max(1L, Earned):0%} came from chests";
    }
}
