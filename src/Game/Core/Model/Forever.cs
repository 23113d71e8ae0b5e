namespace Brambleholt.Core;

/// <summary>What outlives a park that is begun anew: everything that belongs to servers.</summary>
public sealed class Forever : IStorable, IReleasable
{
    private const string ServerKey = "NimbalServer";
    private const string NewsKey = "WebService";
    private const string OtherGamesKey = "CrossPromo";
    private const string LooksKey = "RequestableAssets";

    private readonly StorageDictionary _storage;
    private readonly Lazy<Properties>? _properties;
    private readonly PicturePacks? _picturePacks;

    public Forever(StorageController storageController, Device device)
    {
        _storage = storageController.ForeverRoot;
        Server = new NimbalServer(_storage.GetStorageDict(ServerKey), device, storageController);
        News = new PublisherNews(_storage.GetStorageDict(NewsKey), Server, device);
        OtherGames = new OtherGames(_storage.GetStorageDict(OtherGamesKey), device.Consent);
        EventLooks = new RequestableAssets(_storage.GetStorageDict(LooksKey), () => Server.Address);
        _picturePacks = new PicturePacks();
        PropertyOverrideProviders = [News];
        // A publisher's server knows what time it is; a friend's computer knows no more than this one.
        AntiCheatDateTime.TimeAddress = PublisherAddresses.Server is null ? null : $"{Server.Address}/time.html";
        if (AntiCheatDateTime.TimeAddress is not null) AntiCheatDateTime.RefreshTimestamp();
    }

    private Forever(IReadOnlyList<IPropertyOverrideProvider> providers)
    {
        (_storage, PropertyOverrideProviders) = (new StorageDictionary(), providers);
        _properties = new Lazy<Properties>(() => new Properties(providers));
    }

    /// <summary>For parks that are only looked at: no server hears of them, and all have the same numbers.</summary>
    public static Forever ForVisits { get; } = new([new VisitedPark.AtItsBest()]);

    /// <summary>Who may change balance data from afar; who comes first keeps his value.</summary>
    public IReadOnlyList<IPropertyOverrideProvider> PropertyOverrideProviders { get; init; } = [];

    public NimbalServer? Server { get; }

    public PublisherNews? News { get; }

    public OtherGames? OtherGames { get; }

    public RequestableAssets EventLooks { get; } = new();

    public IVisitingApi VisitingApi => Server is null ? new NoVisits() : Server.IslandsVisiting;

    /// <summary>All the game's numbers, as they are now. For visits they can be read ahead, on another thread.</summary>
    public Properties ReadProperties() => _properties?.Value
        ?? (PropertyOverrideProviders.Any(static provider => provider.GetPropertyOverrides() is { Count: > 0 }) ? new Properties(PropertyOverrideProviders) : Properties.Shipped);

    public void Release()
    {
        _picturePacks?.Release();
        EventLooks.Release();
        OtherGames?.Release();
        News?.Release();
        Server?.Release();
    }

    public StorageDictionary Serialize()
    {
        if (Server is not null) _storage.Set(ServerKey, Server);
        if (News is not null) _storage.Set(NewsKey, News);
        if (OtherGames is not null) _storage.Set(OtherGamesKey, OtherGames);
        if (Server is not null) _storage.Set(LooksKey, EventLooks);
        return _storage;
    }
}
