using System.Collections;
using System.Globalization;

namespace Brambleholt.Core;

public enum TimestampSource
{
    Guess = 0,
    Device = 1,
    Server = 2,
}

/// <summary>
/// What time it is in the game. It starts from the device's date, once; from then on the device's count of time moves it, so
/// that setting the date neither grows a tree nor loses a day. A server may confirm it. Between confirmations it runs with
/// the frames, and stands still while the player is away.
/// </summary>
public static class AntiCheatDateTime
{
    public const int MaxRequestsPerSession = 100;

    /// <summary>The end of all dates is no time to go on from.</summary>
    private const int LastYear = 9000;

    /// <summary>More than a slow computer loses between two looks.</summary>
    private const double MaxSecondsLost = 5.0;

    private const string FileName = "progress.dat";
    private const string LastConfirmedDateTimeKey = "LastConfirmedDateTime";
    private const string LastConfirmedSystemDateTimeKey = "LastConfirmedSystemDateTime";
    private const string LastConfirmedDeviceUptimeKey = "LastConfirmedDeviceUptime";
    private const string LastConfirmedPlayTimeKey = "LastConfirmedPlayTime";
    private const string LastConfirmedBootKey = "LastConfirmedBoot";

    private static AntiCheatDateTimeBehaviour? _behaviour;
    private static SaveFile _saveFile = new(null, FileName);
    private static DateTime _lastConfirmedDateTime;
    private static DeviceDates _deviceDates = new(new StorageDictionary());
    private static TimeSpan _lastConfirmedDeviceUptime;
    private static string _lastConfirmedBoot = "";
    private static double _lastConfirmedPlayTime;
    private static Routine? _serverRoutine;
    private static int _requestsThisSession;

    public static event Action<TimestampSource>? LastConfirmedTimestampUpdateEvent;

    public static TimestampSource LastConfirmedTimestampSource { get; private set; }

    /// <summary>A page of which only the reply's date is read; without one the clock goes by the device alone.</summary>
    public static string? TimeAddress { get; set; }

    public static DateTime UtcNow
    {
        get
        {
            var playTime = Behaviour.CurrentPlayTime;
            return _lastConfirmedDateTime.AddSeconds(playTime - _lastConfirmedPlayTime);
        }
    }

    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>The player's date. It is no moment: written down, it stays the same day when he travels.</summary>
    public static DateTime Today => DateTime.SpecifyKind(Now.Date, DateTimeKind.Unspecified);

    public static TimeSpan TimeTillMidnightUtc
    {
        get
        {
            var now = UtcNow;
            return now.Date.AddDays(1) - now;
        }
    }

    /// <summary>Its count of time has begun anew, even if it has come further by now than it had then.</summary>
    private static bool HasDeviceRestarted =>
        Clock.Device.Uptime < _lastConfirmedDeviceUptime
        || _lastConfirmedBoot.Length > 0 && Clock.Device.BootId.Length > 0 && Clock.Device.BootId != _lastConfirmedBoot;

    /// <summary>The first use in a run starts the clock. One that was started while the last run was being cleared away never ticks.</summary>
    private static AntiCheatDateTimeBehaviour Behaviour => _behaviour is { Alive: true } running && running.Node.Parent == Stage.Kept ? running : Start();

    /// <summary>When the device will show the moment at which the game shows this one.</summary>
    public static DateTime ConvertToSystemDateTime(DateTime dateTime, DateTimeKind dateTimeKind)
    {
        var deviceNow = Clock.Device.UtcNow;
        return dateTimeKind == DateTimeKind.Local ? deviceNow.ToLocalTime() + (dateTime - Now) : deviceNow + (dateTime - UtcNow);
    }

    public static void RefreshTimestamp()
    {
        var behaviour = Behaviour;
        UpdateDeviceTime();
        if (TimeAddress is not { } address || _serverRoutine is { IsDone: false } || _requestsThisSession >= MaxRequestsPerSession) return;
        _requestsThisSession++;
        _serverRoutine = behaviour.Run(UpdateServerTime(address));
    }

    /// <summary>A park never begins before it was left, whatever has become of the clock's own file.</summary>
    public static void GoOnFrom(DateTime left)
    {
        if (left > UtcNow && left.Year < LastYear) Confirm(left, TimestampSource.Guess);
    }

    private static AntiCheatDateTimeBehaviour Start()
    {
        _saveFile = SaveFile.Open(PlayerFolder.Files, FileName);
        _lastConfirmedPlayTime = 0.0;
        _requestsThisSession = 0;
        _serverRoutine = null;
        _behaviour = new AntiCheatDateTimeBehaviour();
        _behaviour.FocusChangedEvent += OnFocusChanged;
        _behaviour.SecondPassedEvent += CatchUpAfterSleep;
        Stage.Kept.Add(new Node(nameof(AntiCheatDateTime), _behaviour));
        try
        {
            Read(_saveFile.Root);
            RefreshTimestamp();
            if (UtcNow.Year >= LastYear) throw new ArgumentOutOfRangeException(LastConfirmedDateTimeKey);
        }
        catch (Exception exception) when (exception is InvalidCastException or ArgumentOutOfRangeException or OverflowException)
        {
            // Without a time no park can be opened, and the device has one.
            Log.Warning($"The last known time makes no sense, so time begins anew: {exception.Message}");
            Read(new StorageDictionary());
            RefreshTimestamp();
        }

        return _behaviour;
    }

    private static void Read(StorageDictionary root)
    {
        _lastConfirmedDateTime = root.GetDateTime(LastConfirmedDateTimeKey, DateTime.MinValue);
        _deviceDates = new DeviceDates(root);
        // Older files know only the last one.
        if (root.GetNullableDateTime(LastConfirmedSystemDateTimeKey) is { } device) _deviceDates.Add(device, _lastConfirmedDateTime);
        _lastConfirmedDeviceUptime = TimeSpan.FromSeconds(root.Get(LastConfirmedDeviceUptimeKey, 0L));
        _lastConfirmedBoot = root.Get(LastConfirmedBootKey, "");
    }

    private static void OnFocusChanged(bool focus)
    {
        if (focus) RefreshTimestamp();
        else _serverRoutine?.Stop();
    }

    /// <summary>A laptop that was closed over the running game tells nobody that it slept.</summary>
    private static void CatchUpAfterSleep()
    {
        var onDevice = (Clock.Device.Uptime - _lastConfirmedDeviceUptime).TotalSeconds;
        if (onDevice - (Behaviour.CurrentPlayTime - _lastConfirmedPlayTime) > MaxSecondsLost) RefreshTimestamp();
    }

    private static void UpdateDeviceTime()
    {
        if (_lastConfirmedDateTime == DateTime.MinValue)
        {
            Confirm(DeviceDates.IsSensible(Clock.Device.UtcNow) ? Clock.Device.UtcNow : DeviceDates.Earliest, TimestampSource.Guess);
            return;
        }

        // After a restart of the device only its date can tell how long it was off.
        if (HasDeviceRestarted) Confirm(_deviceDates.Guess(Clock.Device.UtcNow) ?? UtcNow, TimestampSource.Guess);
        else Confirm(_lastConfirmedDateTime + (Clock.Device.Uptime - _lastConfirmedDeviceUptime), TimestampSource.Device);
    }

    private static IEnumerator UpdateServerTime(string address)
    {
        using var request = WebRequest.Head(address);
        yield return request;
        if (request.Result != WebResult.Success || !request.ResponseHeaders.TryGetValue("Date", out var date)) yield break;
        const DateTimeStyles Universal = DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal;
        if (DateTime.TryParse(date, CultureInfo.InvariantCulture, Universal, out var time)) Confirm(time, TimestampSource.Server);
        else Log.Warning($"[AntiCheatDateTime] Could not parse '{date}' to a 'DateTime'.");
    }

    /// <summary>Whatever anybody says, time never runs backwards: all that grows would stand still.</summary>
    private static void Confirm(DateTime dateTime, TimestampSource source)
    {
        var now = UtcNow;
        _lastConfirmedDateTime = DateTime.SpecifyKind(dateTime > now ? dateTime : now, DateTimeKind.Utc);
        _deviceDates.Add(Clock.Device.UtcNow, _lastConfirmedDateTime);
        _lastConfirmedDeviceUptime = Clock.Device.Uptime;
        _lastConfirmedBoot = Clock.Device.BootId;
        _lastConfirmedPlayTime = Behaviour.CurrentPlayTime;
        var root = _saveFile.Root;
        root.SetDateTime(LastConfirmedDateTimeKey, _lastConfirmedDateTime);
        _deviceDates.Save(root);
        root.Remove(LastConfirmedSystemDateTimeKey);
        root.Set(LastConfirmedDeviceUptimeKey, (long)_lastConfirmedDeviceUptime.TotalSeconds);
        root.Set(LastConfirmedPlayTimeKey, (float)_lastConfirmedPlayTime);
        root.Set(LastConfirmedBootKey, _lastConfirmedBoot);
        _saveFile.Save();
        LastConfirmedTimestampSource = source;
        LastConfirmedTimestampUpdateEvent?.Invoke(source);
    }
}
