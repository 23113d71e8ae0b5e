namespace Brambleholt.Events;

/// <summary>Where events get their looks from. Those that come with the game are always there.</summary>
public sealed class RequestableAssets
{
    public IEventLook? FindLook(string assetKey) => new PackedEventLook(assetKey) is { Exists: true } packed ? packed : null;

    /// <summary>A handle on a look; none for an event without one.</summary>
    public RequestableAsset? CreateHandle(string assetKey) => assetKey.Length == 0 ? null : new RequestableAsset(this, assetKey);
}

/// <summary>A look by its name. It doesn't tell where it comes from, nor whether that takes a while.</summary>
public sealed class RequestableAsset(RequestableAssets assets, string key) : IDisposable
{
    private LoadedAsset? _loadedAsset;

    public event Action? AssetDownloadedEvent;

    public string Key => key;

    public bool Downloaded => assets.FindLook(key) is not null;

    public void DownloadAsset()
    {
        if (Downloaded) AssetDownloadedEvent?.Invoke();
    }

    public LoadedAsset? LoadAsset() => _loadedAsset ??= assets.FindLook(key) is { } look ? new LoadedAsset(look) : null;

    public void Dispose()
    {
        _loadedAsset?.Dispose();
        _loadedAsset = null;
    }
}
