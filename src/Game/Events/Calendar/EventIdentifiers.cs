using System.Globalization;

namespace Brambleholt.Events;

/// <summary>Names of events: "R-7" stands in the calendar, "L-7" in the game's own data.</summary>
public static class EventIdentifiers
{
    private const string Separator = "-";
    private const string LiveOpsPrefix = "R";
    private const string LocalPrefix = "L";

    public static string CreateFromLiveOpsID(long identifier) => CreateID(LiveOpsPrefix, identifier);

    public static string CreateFromLocalID(long identifier) => CreateID(LocalPrefix, identifier);

    public static bool IsLiveOpsID(string identifier) => identifier.StartsWith(LiveOpsPrefix + Separator, StringComparison.Ordinal);

    /// <summary>The number that a server knows the event by.</summary>
    public static int GetNumber(string identifier) =>
        long.TryParse(identifier.AsSpan(identifier.IndexOf('-') + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? unchecked((int)number)
            : 0;

    private static string CreateID(string prefix, long identifier) => prefix + Separator + identifier.ToString(CultureInfo.InvariantCulture);
}
