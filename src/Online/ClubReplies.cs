/*
 * Plain data for replies about clubs: the club with its members, search results, invites and
 * leaderboards. Lists and dictionaries that have a default start empty, while single objects are
 * nullable and stay null unless filled in.
 */
namespace Brambleholt.Online;

/// <summary>
/// The numbers are fixed because they are the values exchanged; Member is 0 and so also what an
/// unset role becomes.
/// </summary>
public enum ClubRole
{
    Member = 0,
    Leader = 1,
}

public sealed record ClubScore(long Score, int Rank);

/// <summary>
/// Role is an enum but Status a bare number, so the compiler does not check what it is compared
/// with. JoinedTimestamp may be null, which is not the same as 0.
/// </summary>
public sealed record NimbalClubMembership(string InitiatorUserId, string TargetUserId, int Status, ClubRole Role, long? JoinedTimestamp);

public sealed record NimbalClub
{
    public string Id { get; init; } = "";

    public string Name { get; init; } = "";

    public string Tag { get; init; } = "";

    public bool IsPublic { get; init; }

    public int MinLevel { get; init; }

    public Dictionary<string, string> CustomClubData { get; init; } = [];

    public List<NimbalClubMembership> Memberships { get; init; } = [];

    /// <summary>
    /// Null is no score, which differs from a score of 0.
    /// </summary>
    public ClubScore? ClubScoreData { get; init; }
}

/// <summary>Of whatever was done to a club, or asked of it: the one member that fits is filled in.</summary>
public sealed record ClubResponse : NimbalBaseAPIResponse
{
    public NimbalClub? CreatedClub { get; init; }

    public NimbalClub? EditedClub { get; init; }

    public NimbalClub? Club { get; init; }

    public NimbalClub? UserClub { get; init; }

    public NimbalClub? JoinedClub { get; init; }
}

/// <summary>
/// Carries only the number of members; the memberships themselves are in NimbalClub.
/// </summary>
public sealed record NimbalClubsSearchResult(string ClubId, string Name, bool IsPublic, int MinLevel, Dictionary<string, string> CustomClubData, int NumMembers);

public sealed record SearchClubResponse : NimbalBaseAPIResponse
{
    public List<NimbalClubsSearchResult> ClubSearchResults { get; init; } = [];
}

public sealed record NimbalClubInvite(string ClubId, string Name, Dictionary<string, string> CustomClubData);

public sealed record GetUserClubInvitesResponse : NimbalBaseAPIResponse
{
    public List<NimbalClubInvite> Invites { get; init; } = [];
}

public sealed record GetClubInvitesResponse : NimbalBaseAPIResponse
{
    /// <summary>
    /// Only ids, whereas GetUserClubInvitesResponse brings name and data of each club.
    /// </summary>
    public List<string> InvitedUserIds { get; init; } = [];
}

public sealed record NimbalClubLeaderboardEntry(int Rank, string Name, long Score, string Id, Dictionary<string, string> CustomClubData);

public sealed record GetClubsLeaderboardResponse : NimbalBaseAPIResponse
{
    public List<NimbalClubLeaderboardEntry> Leaderboard { get; init; } = [];
}

public sealed record ClubMemberScore(NimbalGameProfile ProfileData, long Score);

/// <summary>
/// ClubId is a Guid here and text in NimbalClub.Id, so one has to be converted before the two are
/// compared.
/// </summary>
public sealed record NimbalClubCCELeaderboard(Guid ClubId, long TotalScore, List<ClubMemberScore> ScoreEntries);

public sealed record GetClubCCELeaderboardResponse : NimbalBaseAPIResponse
{
    /// <summary>
    /// Null when there is no leaderboard, unlike the list in GetClubsLeaderboardResponse, which is
    /// empty by default.
    /// </summary>
    public NimbalClubCCELeaderboard? Leaderboard { get; init; }
}

public sealed record BoxScoreInfo(string BoxIdentifier, int TimesCollected);

/// <summary>
/// Has IsValidUser beside the profile and score that ClubMemberScore also has, so the two are not
/// interchangeable.
/// </summary>
public sealed record ClubsMemberLeaderboardEntry(NimbalGameProfile GameProfile, long Score, bool IsValidUser);

public sealed record NimbalClubScoreInfoWithBoxes(Guid ClubId, long TotalClubScore, List<BoxScoreInfo> Boxes, List<ClubsMemberLeaderboardEntry> Members);

public sealed record GetClubScoreInfoWithBoxesResponse : NimbalBaseAPIResponse
{
    /// <summary>
    /// Check for null before reading Boxes or Members.
    /// </summary>
    public NimbalClubScoreInfoWithBoxes? ClubScoreInfoWithBoxes { get; init; }
}
