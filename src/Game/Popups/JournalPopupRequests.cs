namespace Brambleholt.Popups;

/// <summary>Tells what there are medals for, and leads there.</summary>
public sealed class AchievementsInformationPopupRequest() : PopupRequest(enqueue: false, hiddenHudRegions: HUDRegionFlags.All);

/// <summary>Shows who has the most medals.</summary>
public sealed class LeaderboardPopupRequest() : PopupRequest(enqueue: false);

/// <summary>Tells what medals are worth, and how many there are.</summary>
public sealed class LeaderboardScoreInformationPopupRequest(bool isOfThisMonth) : PopupRequest(enqueue: false)
{
    public bool IsOfThisMonth => isOfThisMonth;
}
