/*
 * Gives a league its display name, reward line and gift box through stateless extension methods.
 */
namespace Brambleholt.Events;

/// <summary>How the leagues of a tournament present themselves.</summary>
public static class LeaderboardLeagues
{
    /// <summary>
    /// The key is the member's name in lower case, so Gold looks up league_gold.
    /// </summary>
    public static ILocalizedString ToLocalization(this LeaderboardLeagueType league) => Localization.Key($"league_{league.ToString().ToLowerInvariant()}");

    public static ILocalizedString GetRewardSubtitle(this LeaderboardLeagueType league) => Localization.Format(Localization.Key("league_reward"), league.ToLocalization());

    /// <summary>
    /// Bronze and unlisted values share the last arm.
    /// </summary>
    public static GiftBoxType GetGiftBoxType(this LeaderboardLeagueType league) => league switch
    {
        LeaderboardLeagueType.Diamond => GiftBoxType.BluePink,
        LeaderboardLeagueType.Gold => GiftBoxType.WhiteGold,
        LeaderboardLeagueType.Silver => GiftBoxType.BlueYellow,
        _ => GiftBoxType.WhiteRed,
    };
}
