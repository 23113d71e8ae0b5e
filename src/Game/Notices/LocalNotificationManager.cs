using System.Collections;

namespace Brambleholt.Notices;

/// <summary>
/// Calls the player while he looks at something else, and remembers what for. What there will be to tell is asked for when he leaves
/// and after each call; a game that is closed leaves the list to whoever waits in its place, if the player has agreed to that.
/// </summary>
public sealed class LocalNotificationManager : IStorable, IReleasable
{
    private const string ChannelsKey = "NotificationChannels";

    private readonly StorageDictionary _storage;
    private readonly Settings _settings;
    private readonly RoutineRunner _routineRunner;
    private readonly NotificationChannel[] _channels;
    private readonly List<NotificationData> _called = [];
    private bool _isAway;

    public LocalNotificationManager(StorageDictionary storage, Settings settings, RoutineRunner routineRunner)
    {
        (_storage, _settings, _routineRunner) = (storage, settings, routineRunner);
        var saved = storage.GetStorageDict(ChannelsKey);
        _channels =
        [
            .. ((ReadOnlySpan<NotificationChannelSettings>)
            [
                new(NotificationChannelId.General, Localization.Key("settings_notifications"), Localization.LiteralEmpty, ShowInSettings: false),
                Describe(NotificationChannelId.ZooEntrance, "park_entrance", "full_register"),
                Describe(NotificationChannelId.Kiosk, "kiosk", "available_guide_requests"),
                Describe(NotificationChannelId.DailyBonus, "daily_bonus", "ready_to_collect"),
                Describe(NotificationChannelId.Expansion, "shop_expansions", "ready_to_unlock"),
                Describe(NotificationChannelId.FreeRewards, "free_rewards", "ready_to_collect"),
                Describe(NotificationChannelId.Events, "events", "events_starting_soon"),
            ]).ToArray().Select(settings => new NotificationChannel(saved.GetStorageDict(settings.ChannelId.ToString()), settings)),
        ];
        // What a closed game has left behind is for the player who isn't here.
        Notifier.CancelLater();
    }

    /// <summary>The player is back, and this is what called him.</summary>
    public event Action<NotificationData>? PlayerWasCalledEvent;

    public IReadOnlyList<NotificationChannel> AllNotificationChannels => _channels;

    /// <param name="getNotifications">Asked whenever the player has just left.</param>
    public void Register(NotificationChannelId channel, Func<IEnumerable<NotificationData>> getNotifications) =>
        Array.Find(_channels, one => one.Settings.ChannelId == channel)!.Add(getNotifications);

    public void ApplicationFocused(bool hasFocus)
    {
        if (_isAway != hasFocus) return;
        _isAway = !hasFocus;
        if (_isAway) _routineRunner.StartRoutine(CallPlayer());
        else
        {
            foreach (var notification in _called) PlayerWasCalledEvent?.Invoke(notification);
            _called.Clear();
        }
    }

    /// <summary>The game ends: what is still to come is told without it.</summary>
    public void ApplicationQuit()
    {
        if (!_settings.NotificationsEnabled || _settings.CallsWhenClosed != true) return;
        Notifier.NotifyLater([.. GetNotifications().DistinctBy(static one => one.Id).Select(static one => new LaterNotice(one.Seconds, Localization.Translate(one.Description)))]);
    }

    public void Release() => _isAway = false;

    public StorageDictionary Serialize()
    {
        foreach (var channel in _channels) _storage.GetStorageDict(ChannelsKey).Set(channel.Settings.ChannelId.ToString(), channel);
        return _storage;
    }

    private static NotificationChannelSettings Describe(NotificationChannelId id, string name, string action) => new(id, Localization.Key(name), Localization.Key(action));

    /// <summary>In the order in which they will call. When several have waited for the same noon, only the last channel's is heard: nobody is called twice at once.</summary>
    private IEnumerable<NotificationData> GetNotifications()
    {
        var all = _channels
            .SelectMany(static channel => channel.GetNotifications())
            .Where(one => one.Seconds > 0.0 && !_called.Exists(called => called.Id == one.Id))
            .OrderBy(static one => one.Seconds)
            .ToArray();
        return all.Where((one, i) => i == all.Length - 1 || all[i + 1].Seconds - one.Seconds >= 1.0);
    }

    private IEnumerator CallPlayer()
    {
        while (_isAway && GetNotifications().FirstOrDefault() is { } next)
        {
            for (var due = AntiCheatDateTime.UtcNow.AddSeconds(next.Seconds); AntiCheatDateTime.UtcNow < due;)
            {
                yield return null;
                if (!_isAway) yield break;
            }

            _called.Add(next);
            if (_settings.NotificationsEnabled) Notifier.Notify(Localization.Translate(next.Description));
        }
    }
}
