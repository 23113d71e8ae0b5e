namespace Brambleholt.Support;

public static class FileSizeUtils
{
    private static readonly (long Divisor, string Unit)[] Units = [(1L << 30, "GB"), (1L << 20, "MB"), (1L << 10, "KB")];

    /// <summary>How much of a download is there, both numbers in the unit that suits the whole.</summary>
    public static (decimal Current, decimal Maximum, string Unit) CalcSize(long currentBytes, long maxBytes)
    {
        foreach (var (divisor, unit) in Units)
            if (maxBytes >= divisor) return ((decimal)currentBytes / divisor, (decimal)maxBytes / divisor, unit);
        return (currentBytes, maxBytes, "B");
    }
}
