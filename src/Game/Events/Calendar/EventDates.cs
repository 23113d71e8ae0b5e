namespace Brambleholt.Events;

/// <summary>How a calendar writes its dates: in the world's time, in the player's, or as days that come again each year.</summary>
internal sealed class EventDates
{
    private const string Local = "local";
    private const string Universal = "UTC";
    private const string Yearly = EventNumber.Yearly;

    private readonly string _format;
    private readonly DateTime _now;

    public EventDates(string format, DateTime now)
    {
        if (format is not (Local or Universal or Yearly)) throw new FormatException($"Unknown date_format '{format}'");
        (_format, _now) = (format, now);
    }

    /// <summary>From when to when it takes place; what comes each year, the next time that isn't over yet.</summary>
    public (DateTime Start, DateTime End, int Year) GetOccurrence(long start, long end)
    {
        var year = _now.Year;
        if (_format == Yearly && Get(end, year) <= _now) year++;
        return (Get(start, year), Get(end, year), year);
    }

    /// <param name="year">In which the dates of 1970 are meant.</param>
    public DateTime Get(long timestamp, int year)
    {
        var date = DateTime.UnixEpoch.AddSeconds(timestamp);
        return _format switch
        {
            Local => DateTime.SpecifyKind(date, DateTimeKind.Local).ToUniversalTime(),
            // By month and day, so that leap years move nothing.
            Yearly => new DateTime(date.Year - DateTime.UnixEpoch.Year + year, date.Month, date.Day, 0, 0, 0, DateTimeKind.Utc) + date.TimeOfDay,
            _ => date,
        };
    }

    public long GetIdentifier(long id, int year) => _format == Yearly ? EventNumber.OfYear(id, year) : id;
}
