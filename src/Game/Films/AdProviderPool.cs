/*
 * Keeps the groups of film providers loaded and guards the showing of a film. StartCaching runs a
 * routine that asks the groups in turn until all have succeeded, waiting longer after each failed
 * round. ShowAd marks a film as running and registers a critical process; when the film ends, both
 * are undone, the caller hears the result and caching starts again.
 */
using System.Collections;

namespace Brambleholt.Films;

/// <summary>
/// All films go through here: it keeps them ready, tries again with growing patience when there is none, and lets one be shown
/// at a time.
/// </summary>
public sealed class AdProviderPool : IReleasable
{
    private const float RetryDurationIncrementSeconds = 10f;
    private const float MaxRetryDurationSeconds = 120f;

    private readonly RoutineRunner _routineRunner;
    private readonly CriticalProcesses _criticalProcesses;
    private readonly IReadOnlyList<IAdProviderGroup> _groups;
    private IEnumerator? _cacheRoutine;
    /// <summary>
    /// Outlives a restart of the routine, so the waits go on growing until a round succeeds.
    /// </summary>
    private float _retryCacheDelay;
    private bool _watchingAd;

    public AdProviderPool(RoutineRunner routineRunner, CriticalProcesses criticalProcesses, params IReadOnlyList<IAdProviderGroup> groups) =>
        (_routineRunner, _criticalProcesses, _groups) = (routineRunner, criticalProcesses, groups);

    /// <summary>At most one of each group.</summary>
    public List<IAdProvider> GetAdProviders(AdType adType) =>
        [.. _groups.Select(group => group.Providers.FirstOrDefault(provider => provider.AdType == adType)).OfType<IAdProvider>()];

    public void StartCaching()
    {
        // Two loops at once would both raise the shared delay, so the old one is stopped first.
        if (_cacheRoutine is not null) _routineRunner.StopRoutine(_cacheRoutine);
        _cacheRoutine = Cache();
        _routineRunner.StartRoutine(_cacheRoutine);
    }

    /// <returns>Whether the film has begun.</returns>
    public bool ShowAd(IAdProvider provider, Action<bool>? callback, VideoSource source)
    {
        // The callback isn't called when this returns false; telling whoever asked is left to the
        // caller.
        if (_watchingAd || !provider.IsReady || !provider.ShowAd(source, success => OnAdWatched(success, callback)))
        {
            Log.Error($"No film can be shown for {source}: {(_watchingAd ? "another is being shown" : "there is none")}.");
            return false;
        }

        _watchingAd = true;
        _criticalProcesses.RegisterCriticalProcess(this);
        return true;
    }

    public void Release()
    {
        foreach (var group in _groups) group.Release();
    }

    private void OnAdWatched(bool success, Action<bool>? callback)
    {
        _watchingAd = false;
        _criticalProcesses.UnregisterCriticalProcess(this);
        // The flag is cleared before this, so the callback may already ask for another film.
        callback?.Invoke(success);
        StartCaching();
    }

    private IEnumerator Cache()
    {
        while (true)
        {
            foreach (var group in _groups) yield return group.StartCaching();
            // One group without success is enough for another round, in which all are asked again.
            if (_groups.All(group => group.HasCachedSuccessfully)) break;
            // Waits 10 seconds, then 20, and so on up to 120 from the twelfth failure.
            _retryCacheDelay = Math.Min(_retryCacheDelay + RetryDurationIncrementSeconds, MaxRetryDurationSeconds);
            yield return Wait.RealSeconds(_retryCacheDelay);
        }

        _retryCacheDelay = 0f;
        _cacheRoutine = null;
    }
}
