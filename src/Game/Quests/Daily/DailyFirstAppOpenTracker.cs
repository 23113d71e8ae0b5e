namespace Brambleholt.Quests;

public enum NotificationMode
{
    /// <summary>At noon.</summary>
    Default = 0,

    /// <summary>When the player usually comes.</summary>
    Mean = 1,
    Median = 2,
}

/// <summary>At which time of day a player is called.</summary>
/// <param name="SubtractSeconds">A little earlier than he would come.</param>
public sealed record NoticeTimeProperties(NotificationMode Mode, double SubtractSeconds = 0.0)
{
    public NoticeTimeProperties(IPropertyDictionary section)
        : this(section.GetProperty<NotificationMode>("notificationMode"), section.GetOptionalProperty("notificationTimeSubtractSeconds", 0.0))
    {
    }
}

/// <summary>Remembers at what time the player first came on each of the last days.</summary>
public sealed class DailyFirstAppOpenTracker : IStorable
{
    private const string StackKey = "Stack";

    private readonly StorageDictionary _storage;
    private readonly List<DateTime> _starts;

    /// <param name="days">So many are remembered.</param>
    public DailyFirstAppOpenTracker(StorageDictionary storage, int days)
    {
        (_storage, _starts) = (storage, storage.GetDateTimes(StackKey));
        var now = AntiCheatDateTime.UtcNow;
        if (_starts.Exists(start => start.Date == now.Date)) return;
        _starts.Add(now);
        if (_starts.Count > Math.Max(1, days)) _starts.RemoveRange(0, _starts.Count - Math.Max(1, days));
    }

    /// <summary>The next moment from that one on when clocks, where the player is, show that time.</summary>
    public static DateTime FindNext(DateTime from, TimeSpan timeOfDay)
    {
        var day = from.ToLocalTime().Date;
        var moment = (day + timeOfDay).ToUniversalTime();
        return moment >= from ? moment : (day.AddDays(1.0) + timeOfDay).ToUniversalTime();
    }

    /// <summary>The first moment from that one on at which to call the player.</summary>
    public DateTime GetNoticeTime(DateTime from, NoticeTimeProperties properties)
    {
        var time = properties.Mode switch
        {
            NotificationMode.Mean => TimeSpan.FromMinutes(Minutes.Average()),
            NotificationMode.Median => GetMedian(),
            _ => TimeSpan.FromHours(12.0),
        };
        return FindNext(from, time - TimeSpan.FromSeconds(properties.SubtractSeconds));
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTimes(StackKey, _starts);
        return _storage;
    }

    /// <summary>Of the player's own day: the same hour for him may be another date elsewhere.</summary>
    private IEnumerable<double> Minutes => _starts.Select(static start => Math.Floor(start.ToLocalTime().TimeOfDay.TotalMinutes));

    private TimeSpan GetMedian()
    {
        var sorted = Minutes.Order().ToArray();
        return TimeSpan.FromMinutes((sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) * 0.5);
    }
}
