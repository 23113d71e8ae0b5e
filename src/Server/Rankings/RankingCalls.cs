/*
 * Connects the ranking calls of games to Board. Each call first settles which board is meant;
 * AllTime, Monthly and Event do so from its fields and refuse months that can't be read and events
 * that the calendar doesn't know. Names such as "all", "all/R-12" and "event/12" keep the kinds
 * apart in one table. Points go through Score before they are posted, and calls that only read are
 * mapped as questions.
 */
using System.Globalization;
using Brambleholt.Server.Calls;
using Brambleholt.Server.Publisher;

namespace Brambleholt.Server.Rankings;

/// <summary>Rankings of all time, of each month, and of each event.</summary>
internal static class RankingCalls
{
    /// <summary>
    /// Month ids are written and read back in this one format, and they are part of the stored
    /// board names: with another, scores already kept would no longer be found.
    /// </summary>
    private const string MonthFormat = "yyyy-MM";

    /// <summary>As events of the calendar are named in the game.</summary>
    private const string TournamentPrefix = "R-";

    /// <summary>Many times what all medals together are worth, or a week of play.</summary>
    private const int HighestScore = 1_000_000;

    /// <param name="calendar">Only its events have a ranking.</param>
    public static void Map(CallMap calls, string calendar)
    {
        calls.Map("simpleLeaderboards/postscore", call =>
        {
            // Each part has to be within the limit before the total is reckoned from the three.
            var (first, second, third) = (Score(call, "primaryScore"), Score(call, "secondaryScore"), Score(call, "tertiaryScore"));
            return new PostLeaderboardScoreResponse { UpdatedEntry = AllTime(call, calendar).Post(LeaderboardsUtils.CalcTotalScore(first, second, third), first, second, third) };
        });
        calls.MapQuestion("simpleLeaderboards/getTopX", call => new GetLeaderboardEntriesResponse { Entries = AllTime(call, calendar).Top(Keys(call)) });
        // The total is the one that the game names, not the stored score, so this also works for
        // somebody who has posted none.
        calls.MapQuestion("simpleLeaderboards/getAround40", call => Around(AllTime(call, calendar).Around(call.Number("totalScore"), Keys(call))));
        // Somebody without a score is refused here, while the monthly call answers with a null
        // entry.
        calls.MapQuestion("simpleLeaderboards/getUserRankAndScore", call => new GetLeaderboardScoreResponse
        {
            LeaderboardEntry = AllTime(call, calendar).Find(call.Text("userId"), Keys(call)) ?? throw new Refusal(NimbalAPIResponseCode.LeaderboardsError, "There is no such score."),
        });

        calls.Map("monthlyleaderboards/v1/postscore", static call =>
        {
            // The month comes from the time of the call, not from a field that the game sends, so
            // a score can't go into a past month.
            var month = Month(call, months: 0);
            return new PostLeaderboardScoreResponse
            {
                LeaderboardId = month.LeaderboardId,
                LeaderboardStartDateTimeUTC = month.StartedDateTimeUTC,
                LeaderboardEndDateTimeUTC = month.ArchiveDateTimeUTC,
                UpdatedEntry = new Board(call, $"month/{month.LeaderboardId}").Post(Score(call, "score")),
            };
        });
        calls.MapQuestion("monthlyleaderboards/v1/getTopX", static call => new GetLeaderboardEntriesResponse { LeaderboardId = MonthId(call), Entries = Monthly(call).Top() });
        calls.MapQuestion("monthlyleaderboards/v1/getAround40", static call => Around(Monthly(call).Around(call.Number("score"))) with { LeaderboardId = MonthId(call) });
        calls.MapQuestion("monthlyleaderboards/v1/getUserRankAndScore", static call => new GetLeaderboardScoreResponse { LeaderboardEntry = Monthly(call).Find(call.Account) });
        calls.MapQuestion("monthlyleaderboards/v1/getCurrentAndPreviousLeaderboards", static call => new GetMonthlyLeaderboardsDataResponse
        {
            ActiveLeaderboardSetting = Month(call, months: 0),
            PreviousLeaderboardSetting = Month(call, months: -1),
        });

        calls.Map("eventleaderboards/v1/postscore", call => new PostLeaderboardScoreResponse { UpdatedEntry = Event(call, calendar).Post(Score(call, "score")) });
        calls.MapQuestion("eventleaderboards/v1/getTopX", call => new GetLeaderboardEntriesResponse { Entries = Event(call, calendar).Top() });
        calls.MapQuestion("eventleaderboards/v1/getAround40", call => Around(Event(call, calendar).Around(call.Number("score"))));
    }

    private static Board AllTime(Call call, string calendar)
    {
        // No key means the common board. Otherwise "R-12" is split into the prefix and 12, and the
        // calendar has to know 12.
        if (call.Optional("optionalLeaderboardKey") is not { Length: > 0 } key) return new Board(call, "all");
        return key.StartsWith(TournamentPrefix, StringComparison.Ordinal) && long.TryParse(key.AsSpan(TournamentPrefix.Length), CultureInfo.InvariantCulture, out var id)
            && CalendarCalls.Knows(calendar, id, call.Now.Year)
            ? new Board(call, $"all/{key}")
            : throw new Refusal(NimbalAPIResponseCode.LeaderboardsError, "There is no such event.");
    }

    /// <summary>Players are told of each other's scores: nobody gets anywhere with one that can't be played for.</summary>
    private static int Score(Call call, string name) => call.Number(name) is >= 0 and <= HighestScore and var score
        ? (int)score
        : throw new Refusal(NimbalAPIResponseCode.LeaderboardsError, "Nobody has so many points.");

    private static Board Monthly(Call call) => new(call, $"month/{MonthId(call)}");

    /// <summary>
    /// Parsed and written again rather than used as it came, so that a month's board has a single
    /// name. A month without scores is no error: its lists are empty.
    /// </summary>
    private static string MonthId(Call call) => DateTime.TryParseExact(call.Text("leaderboardId"), MonthFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var month)
        ? month.ToString(MonthFormat, CultureInfo.InvariantCulture)
        : throw new Refusal(NimbalAPIResponseCode.MonthlyLeaderboardsError, "There is no such month.");

    /// <summary>
    /// The pattern "is var id" always matches and only gives the number a name; the calendar
    /// decides.
    /// </summary>
    private static Board Event(Call call, string calendar) => call.Number("eventId") is var id && CalendarCalls.Knows(calendar, id, call.Now.Year)
        ? new Board(call, $"event/{id}")
        : throw new Refusal(NimbalAPIResponseCode.EventLeaderboardsError, "There is no such event.");

    private static List<string>? Keys(Call call) => call.Json<List<string>>("optionalProfileKeysJson");

    private static GetLeaderboardEntriesResponse Around(List<LeaderboardsEntry> entries) => new() { Entries = entries, ResultMode = ELeaderboardAroundMode.FortyMaxAround };

    private static MonthlyLeaderboardSettingResponseObject Month(Call call, int months)
    {
        // Begins at midnight UTC on the first. AddMonths crosses the turn of the year: in January,
        // -1 gives December of the year before. The end is the start of the next month, so there
        // is no gap between two.
        var begins = new DateTimeOffset(call.Now.Year, call.Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(months);
        return new MonthlyLeaderboardSettingResponseObject(
            begins.ToString(MonthFormat, CultureInfo.InvariantCulture), begins.ToUnixTimeSeconds(), begins.AddMonths(1).ToUnixTimeSeconds());
    }
}
