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

    /// <summary>The moment on that day at which to call the player.</summary>
    /// <param name="otherwise">For those whose habits don't matter.</param>
    public DateTime GetNoticeTime(DateTime day, NoticeTimeProperties properties, TimeSpan otherwise)
    {
        var time = properties.Mode switch
        {
            NotificationMode.Mean => TimeSpan.FromMinutes(Minutes.Average()),
            NotificationMode.Median => GetMedian(),
            _ => otherwise,
        };
        return day.Date + time - TimeSpan.FromSeconds(properties.SubtractSeconds);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTimes(StackKey, _starts);
        return _storage;
    }

    private IEnumerable<double> Minutes => _starts.Select(start => start.Hour * 60.0 + start.Minute);

    private TimeSpan GetMedian()
    {
        var sorted = Minutes.Order().ToArray();
        return TimeSpan.FromMinutes((sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) * 0.5);
    }
}
