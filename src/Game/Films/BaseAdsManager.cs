using System.Collections;

namespace Brambleholt.Films;

/// <summary>What every manager of films needs.</summary>
public sealed record FilmServices(AdProviderPool Pool, CriticalProcesses CriticalProcesses, RoutineRunner RoutineRunner, FilmsProperties Films, GameStats GameStats);

/// <summary>Shows films for features that ask for them, and minds how many are good for a player.</summary>
public abstract class BaseAdsManager : IStorable
{
    private const string UnlockStartTimeStorageKey = "UnlockStartTime";
    private const string WatchedVideoTimestampsStorageKey = "WatchedVideoTimestamps";

    /// <summary>At most so often it looks whether there is a film by now.</summary>
    private const float ProviderAvailabilityValidationDelayInSeconds = 30f;

    private readonly StorageDictionary _storage;
    private readonly FilmServices _services;
    private readonly VideoAdsProperties _properties;
    private readonly AdProviderCollection _providers;
    private readonly DateTime _unlockStartTime;

    /// <summary>When films ended, the oldest first.</summary>
    private readonly List<DateTime> _watchedVideoTimestamps;

    private IEnumerator? _availabilityRoutine;

    protected BaseAdsManager(StorageDictionary storage, FilmServices services, VideoAdsProperties properties, AdType adType)
    {
        (_storage, _services, _properties, _providers) = (storage, services, properties, new AdProviderCollection(services.Pool, adType));
        _unlockStartTime = storage.GetDateTime(UnlockStartTimeStorageKey, AntiCheatDateTime.UtcNow);
        _watchedVideoTimestamps = storage.GetDateTimes(WatchedVideoTimestampsStorageKey);
        _providers.AvailabilityChangedEvent += () => AvailabilityChangedEvent?.Invoke();
        if (!IsReady) StartAvailabilityRoutine(ProviderAvailabilityValidationDelayInSeconds);
    }

    /// <summary>Ask again whether there is a film.</summary>
    public event Action? AvailabilityChangedEvent;

    public bool IsReady => HasFilm && RemainingSecondsUntilNextVideo <= 0.0;

    /// <summary>Infinite where the data allow none.</summary>
    public double RemainingSecondsUntilNextVideo
    {
        get
        {
            if (_properties.MaxVideosPerTimespan == 0) return double.PositiveInfinity;
            var now = AntiCheatDateTime.UtcNow;
            var unlock = _properties.UnlockSeconds - (now - _unlockStartTime).TotalSeconds;
            if (_watchedVideoTimestamps.Count == 0) return Math.Max(0.0, unlock);
            var timeout = _properties.TimeoutSeconds - (now - _watchedVideoTimestamps[^1]).TotalSeconds;
            var timespan = _watchedVideoTimestamps.Count < _properties.MaxVideosPerTimespan
                ? 0.0
                : TimeSpan.FromHours(_properties.TimespanDurationHours).TotalSeconds - (now - _watchedVideoTimestamps[^_properties.MaxVideosPerTimespan]).TotalSeconds;
            return Math.Max(0.0, Math.Max(unlock, Math.Max(timeout, timespan)));
        }
    }

    protected AdStats AdStats => _services.GameStats.AdStats;

    private bool HasFilm => !_services.CriticalProcesses.HasCriticalProcess && _providers.IsReady;

    /// <summary>Whether a button offers a film for this at all.</summary>
    public bool IsOffered(VideoSource source) => !_services.Films.IsHidden(source);

    /// <summary>What the player gets without a film counts as watched at once.</summary>
    public bool IsFree(VideoSource source) => _services.Films.IsPaid(source);

    /// <summary>A tap on the button would bring what it promises.</summary>
    public bool CanShow(VideoSource source) => IsFree(source) || IsOffered(source) && IsReadyFor(source);

    /// <summary>When the player may watch the next one, if it is only too early for it.</summary>
    public DateTime? GetEndOfPause(VideoSource source) =>
        IsOffered(source) && !IsFree(source) && !_services.Films.IsUnlimited(source) && RemainingSecondsUntilNextVideo is > 0.0 and < double.PositiveInfinity and var seconds
            ? AntiCheatDateTime.UtcNow.AddSeconds(seconds)
            : null;

    /// <param name="callback">Called once, at once if there is no film: whether it was watched to its end.</param>
    public void ShowAd(Action<bool>? callback, VideoSource source)
    {
        if (IsFree(source) || !IsReadyFor(source))
        {
            callback?.Invoke(IsFree(source));
            return;
        }

        if (_providers.ShowAd(success => OnVideoWatched(source, success, callback), source)) TrackAdOpen(source);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(UnlockStartTimeStorageKey, _unlockStartTime);
        _storage.SetDateTimes(WatchedVideoTimestampsStorageKey, _watchedVideoTimestamps);
        return _storage;
    }

    protected abstract void TrackAdOpen(VideoSource source);

    protected abstract void TrackAdWatch(VideoSource source, bool completed);

    private bool IsReadyFor(VideoSource source) => _services.Films.IsUnlimited(source) ? HasFilm : IsReady;

    /// <summary>One that was broken off counts as well.</summary>
    private void OnVideoWatched(VideoSource source, bool success, Action<bool>? callback)
    {
        var now = AntiCheatDateTime.UtcNow;
        _watchedVideoTimestamps.RemoveAll(watched => (now - watched).TotalHours >= _properties.TimespanDurationHours);
        _watchedVideoTimestamps.Add(now);
        TrackAdWatch(source, success);
        StartAvailabilityRoutine(0.0);
        callback?.Invoke(success);
    }

    private void StartAvailabilityRoutine(double shortestDelay)
    {
        if (_availabilityRoutine is not null) _services.RoutineRunner.StopRoutine(_availabilityRoutine);
        _availabilityRoutine = AwaitAvailability(shortestDelay);
        _services.RoutineRunner.StartRoutine(_availabilityRoutine);
    }

    private IEnumerator AwaitAvailability(double shortestDelay)
    {
        while (RemainingSecondsUntilNextVideo is var remaining && !double.IsInfinity(remaining))
        {
            yield return new WaitUntilUTCDateTime(AntiCheatDateTime.UtcNow.AddSeconds(Math.Max(remaining, shortestDelay)));
            if (IsReady) break;
            shortestDelay = ProviderAvailabilityValidationDelayInSeconds;
        }

        _availabilityRoutine = null;
        if (IsReady) AvailabilityChangedEvent?.Invoke();
    }
}

/// <summary>Films that a player asks for. There are three, with limits of their own: for waits, for the cinema, and for the rest.</summary>
public sealed class VideoAdsManager(StorageDictionary storage, FilmServices services, VideoAdsProperties properties, PopupManager popupManager)
    : BaseAdsManager(storage, services, properties, AdType.Video)
{
    /// <summary>Asks the player first. Who says no hears nothing more of it.</summary>
    public void ShowAdWithConfirmation(Action<bool>? callback, VideoSource source, PopupSequence? activeSequence, Currency reward) =>
        popupManager.RequestInSequence(activeSequence, new WatchVideoAdConfirmationPopupRequest(reward, () => ShowAd(callback, source)));

    protected override void TrackAdOpen(VideoSource source) => AdStats.VideoOpened(source);

    protected override void TrackAdWatch(VideoSource source, bool completed) => AdStats.VideoWatched(source, completed);
}

/// <summary>Films that come by themselves, but bring something.</summary>
public sealed class RewardedInterstitialAdsManager(StorageDictionary storage, FilmServices services, RewardedInterstitialAdsProperties properties)
    : BaseAdsManager(storage, services, properties, AdType.RewardedInterstitial)
{
    /// <summary>So long the player may say no.</summary>
    public int CountdownSeconds => properties.CountdownSeconds;

    protected override void TrackAdOpen(VideoSource source) => AdStats.RewardedInterstitialOpened(source);

    protected override void TrackAdWatch(VideoSource source, bool completed) => AdStats.RewardedInterstitialWatched(source, completed);
}

/// <summary>Films for those who come back to an open game.</summary>
public sealed class AppOpenAdsManager(StorageDictionary storage, FilmServices services, VideoAdsProperties properties)
    : BaseAdsManager(storage, services, properties, AdType.AppOpen)
{
    public void ApplicationReturned()
    {
        if (IsReady) ShowAd(null, VideoSource.AppOpen);
    }

    protected override void TrackAdOpen(VideoSource source) => AdStats.AppOpenAdOpened(source);

    protected override void TrackAdWatch(VideoSource source, bool completed) => AdStats.AppOpenAdWatched(source, completed);
}
