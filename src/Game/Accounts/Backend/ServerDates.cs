namespace Brambleholt.Accounts;

/// <summary>Reads the moments that servers name. They may write any number, and dates have an end.</summary>
public static class ServerDates
{
    /// <summary>The year 2100.</summary>
    private const long LatestSecond = 4_102_444_800L;

    public static DateTime FromSeconds(long seconds) => DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, 0L, LatestSecond));

    public static DateTime FromMilliseconds(long milliseconds) => FromSeconds(milliseconds / 1000L);
}
