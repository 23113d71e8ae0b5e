/*
 * Carries what the server answers about leaderboards: pages of entries, one player's entry, the
 * result of posting a score, and the months of the ranking. Each reply adds its own members to
 * NimbalBaseAPIResponse, so a code and a message come along. LeaderboardsUtils stands beside them
 * and packs three scores into one long.
 */
namespace Brambleholt.Online;

/// <summary>A place on a board. Ranks count from 0.</summary>
public record LeaderboardsEntry
{
    public string UserId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    public long TotalScore { get; init; }

    public long Rank { get; init; }

    public int XPLevel { get; init; }

    public int PrimaryScore { get; init; }

    public int SecondaryScore { get; init; }

    public int TertiaryScore { get; init; }

    /// <summary>On the boards of events.</summary>
    public int EventScore { get; init; }

    public NimbalGameProfile? GameProfile { get; init; }
}

/// <summary>
/// Travels as its number, since OnlineJson adds no converter for names; changing a value changes
/// what the other side reads.
/// </summary>
public enum ELeaderboardAroundMode
{
    Unknown = 0,
    FortyMaxAround = 1,
}

public sealed record GetLeaderboardEntriesResponse : NimbalBaseAPIResponse
{
    public string LeaderboardId { get; init; } = "";

    public List<LeaderboardsEntry> Entries { get; init; } = [];

    public ELeaderboardAroundMode ResultMode { get; init; }
}

public sealed record GetLeaderboardScoreResponse : NimbalBaseAPIResponse
{
    public LeaderboardsEntry? LeaderboardEntry { get; init; }
}

public sealed record PostLeaderboardScoreResponse : NimbalBaseAPIResponse
{
    public string LeaderboardId { get; init; } = "";

    public long LeaderboardStartDateTimeUTC { get; init; }

    public long LeaderboardEndDateTimeUTC { get; init; }

    public LeaderboardsEntry? UpdatedEntry { get; init; }
}

/// <summary>A month of the ranking.</summary>
public sealed record MonthlyLeaderboardSettingResponseObject(string LeaderboardId, long StartedDateTimeUTC, long ArchiveDateTimeUTC);

public sealed record GetMonthlyLeaderboardsDataResponse : NimbalBaseAPIResponse
{
    public MonthlyLeaderboardSettingResponseObject? ActiveLeaderboardSetting { get; init; }

    public MonthlyLeaderboardSettingResponseObject? PreviousLeaderboardSetting { get; init; }
}

/// <summary>Three scores in one number that sorts by the first, then the second, then the third.</summary>
public static class LeaderboardsUtils
{
    public const int MaxPrimaryScore = (1 << 22) - 1;
    public const int MaxSecondaryScore = (1 << 21) - 1;
    public const int MaxTertiaryScore = (1 << 21) - 1;

    /// <summary>
    /// Tertiary starts at bit 0, secondary at bit 21, primary at bit 42: (1, 2, 3) gives
    /// 4398046511104 + 4194304 + 3 = 4398050705411. Nothing is clamped here, so a secondary score
    /// of 1 &lt;&lt; 21 would land in the primary's lowest bit.
    /// </summary>
    public static long CalcTotalScore(int primary, int secondary, int tertiary) => (long)primary << 42 | (long)secondary << 21 | (uint)tertiary;
}
