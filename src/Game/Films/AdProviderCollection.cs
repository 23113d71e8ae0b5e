namespace Brambleholt.Films;

/// <summary>Everybody who has films of one format; whoever is asked first changes each time.</summary>
public sealed class AdProviderCollection
{
    private readonly AdProviderPool _pool;
    private readonly List<IAdProvider> _providers;

    public AdProviderCollection(AdProviderPool pool, AdType adType)
    {
        (_pool, _providers) = (pool, pool.GetAdProviders(adType));
        foreach (var provider in _providers) provider.AvailabilityChangedEvent += () => AvailabilityChangedEvent?.Invoke();
    }

    public event Action? AvailabilityChangedEvent;

    public bool IsReady => _providers.Exists(provider => provider.IsReady);

    /// <summary>The callback hears of a film that can't be shown, too.</summary>
    public bool ShowAd(Action<bool>? callback, VideoSource source)
    {
        var ready = _providers.Find(provider => provider.IsReady);
        _providers.ShuffleNonAlloc();
        if (ready is not null && _pool.ShowAd(ready, callback, source)) return true;
        callback?.Invoke(false);
        return false;
    }
}
