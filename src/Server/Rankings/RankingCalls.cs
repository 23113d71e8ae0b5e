using System.Globalization;
using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Rankings;

/// <summary>Rankings of all time, of each month, and of each event.</summary>
internal static class RankingCalls
{
    private const string MonthFormat = "yyyy-MM";

    public static void Map(CallMap calls)
    {
        calls.Map("simpleLeaderboards/postscore", static call =>
        {
            var (first, second, third) = (
                call.Number("primaryScore", 0, LeaderboardsUtils.MaxPrimaryScore), call.Number("secondaryScore", 0, LeaderboardsUtils.MaxSecondaryScore),
                call.Number("tertiaryScore", 0, LeaderboardsUtils.MaxTertiaryScore));
            return new PostLeaderboardScoreResponse { UpdatedEntry = AllTime(call).Post(LeaderboardsUtils.CalcTotalScore(first, second, third), first, second, third) };
        });
        calls.Map("simpleLeaderboards/getTopX", static call => new GetLeaderboardEntriesResponse { Entries = AllTime(call).Top(Keys(call)) });
        calls.Map("simpleLeaderboards/getAround40", static call => Around(AllTime(call).Around(call.Number("totalScore"), Keys(call))));
        calls.Map("simpleLeaderboards/getUserRankAndScore", static call => new GetLeaderboardScoreResponse
        {
            LeaderboardEntry = AllTime(call).Find(call.Text("userId"), Keys(call)) ?? throw new Refusal(NimbalAPIResponseCode.LeaderboardsError, "There is no such score."),
        });

        calls.Map("monthlyleaderboards/v1/postscore", static call =>
        {
            var month = Month(call, months: 0);
            return new PostLeaderboardScoreResponse
            {
                LeaderboardId = month.LeaderboardId,
                LeaderboardStartDateTimeUTC = month.StartedDateTimeUTC,
                LeaderboardEndDateTimeUTC = month.ArchiveDateTimeUTC,
                UpdatedEntry = new Board(call, $"month/{month.LeaderboardId}").Post(call.Number("score")),
            };
        });
        calls.Map("monthlyleaderboards/v1/getTopX", static call => new GetLeaderboardEntriesResponse { LeaderboardId = MonthId(call), Entries = Monthly(call).Top() });
        calls.Map("monthlyleaderboards/v1/getAround40", static call => Around(Monthly(call).Around(call.Number("score"))) with { LeaderboardId = MonthId(call) });
        calls.Map("monthlyleaderboards/v1/getUserRankAndScore", static call => new GetLeaderboardScoreResponse { LeaderboardEntry = Monthly(call).Find(call.Account) });
        calls.Map("monthlyleaderboards/v1/getCurrentAndPreviousLeaderboards", static call => new GetMonthlyLeaderboardsDataResponse
        {
            ActiveLeaderboardSetting = Month(call, months: 0),
            PreviousLeaderboardSetting = Month(call, months: -1),
        });

        calls.Map("eventleaderboards/v1/postscore", static call => new PostLeaderboardScoreResponse { UpdatedEntry = Event(call).Post(call.Number("score")) });
        calls.Map("eventleaderboards/v1/getTopX", static call => new GetLeaderboardEntriesResponse { Entries = Event(call).Top() });
        calls.Map("eventleaderboards/v1/getAround40", static call => Around(Event(call).Around(call.Number("score"))));
    }

    private static Board AllTime(Call call) => new(call, call.Optional("optionalLeaderboardKey") is { Length: > 0 } key ? $"all/{key}" : "all");

    private static Board Monthly(Call call) => new(call, $"month/{MonthId(call)}");

    private static string MonthId(Call call) => DateTime.TryParseExact(call.Text("leaderboardId"), MonthFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var month)
        ? month.ToString(MonthFormat, CultureInfo.InvariantCulture)
        : throw new Refusal(NimbalAPIResponseCode.MonthlyLeaderboardsError, "There is no such month.");

    private static Board Event(Call call) => new(call, $"event/{call.Number("eventId")}");

    private static List<string>? Keys(Call call) => call.Json<List<string>>("optionalProfileKeysJson");

    private static GetLeaderboardEntriesResponse Around(List<LeaderboardsEntry> entries) => new() { Entries = entries, ResultMode = ELeaderboardAroundMode.FortyMaxAround };

    private static MonthlyLeaderboardSettingResponseObject Month(Call call, int months)
    {
        var begins = new DateTimeOffset(call.Now.Year, call.Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(months);
        return new MonthlyLeaderboardSettingResponseObject(
            begins.ToString(MonthFormat, CultureInfo.InvariantCulture), begins.ToUnixTimeSeconds(), begins.AddMonths(1).ToUnixTimeSeconds());
    }
}
