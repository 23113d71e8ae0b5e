namespace Brambleholt.Online;

/// <summary>Each year's event is one of its own, and its row in the calendar keeps its number.</summary>
public static class EventNumber
{
    /// <summary>As calendars write that a row is for each year.</summary>
    public const string Yearly = "yearly";

    /// <summary>Makes room for so many rows in each year.</summary>
    private const int RowsPerYear = 1000;

    public static long OfYear(long row, int year) => (long)year * RowsPerYear + row;
}
