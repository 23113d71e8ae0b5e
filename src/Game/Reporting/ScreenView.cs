/*
 * Keeps the open screens in a list, the newest last, and writes down each change of the one in
 * front. Both lists are static, so the whole game shares them. The public methods change the open
 * screens, and Update then brings the trail and the metadata for fault reports up to date.
 */
namespace Brambleholt.Reporting;

/// <summary>Which screen is in front, and the last ten that were: the way that led to a fault.</summary>
public static class ScreenView
{
    public const string ScreenNone = "none";

    private const int MaxBreadcrumbTrail = 10;

    private static readonly List<string> Trail = [];
    private static readonly List<string> ScreenViews = [];

    /// <summary>The oldest first.</summary>
    public static IReadOnlyList<string> ScreenBreadcrumbTrail => Trail;

    public static void PushScreenView(string screenName)
    {
        ScreenViews.Add(screenName);
        Update();
    }

    public static void PopScreenView(string screenName)
    {
        if (ScreenViews.Remove(screenName)) Update();
    }

    public static void UpdateScreenView(string oldScreenName, string newScreenName)
    {
        // No Update in between: with A and B open, replacing B by C leaves the trail A, B, C and
        // not A, B, A, C.
        ScreenViews.Remove(oldScreenName);
        PushScreenView(newScreenName);
    }

    private static void Update()
    {
        var current = ScreenViews.Count == 0 ? ScreenNone : ScreenViews[^1];
        // Closing a screen further back leaves the front as it was and adds nothing.
        if (Trail.Count > 0 && Trail[^1] == current) return;
        Trail.Add(current);
        if (Trail.Count > MaxBreadcrumbTrail) Trail.RemoveAt(0);
        LogMetadata.SetUserMetadata("breadcrumbs", string.Join(", ", Trail));
    }
}
