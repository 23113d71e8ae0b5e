namespace Brambleholt.Core;

/// <summary>What outlives a park that is begun anew: everything that belongs to servers.</summary>
public sealed class Forever : IStorable, IReleasable
{
    private const string ServerKey = "NimbalServer";
    private const string NewsKey = "WebService";

    private readonly StorageDictionary _storage;

    public Forever(StorageController storageController, Device device)
    {
        _storage = storageController.ForeverRoot;
        Server = new NimbalServer(_storage.GetStorageDict(ServerKey), device, storageController);
        News = new PublisherNews(_storage.GetStorageDict(NewsKey), Server);
        PropertyOverrideProviders = [News];
    }

    private Forever() => _storage = new StorageDictionary();

    /// <summary>For parks that are only looked at: no server hears of them.</summary>
    public static Forever ForVisits { get; } = new() { PropertyOverrideProviders = [new VisitedPark.AtItsBest()] };

    /// <summary>Who may change balance data from afar; who comes first keeps his value.</summary>
    public IReadOnlyList<IPropertyOverrideProvider> PropertyOverrideProviders { get; init; } = [];

    /// <summary>A publisher's store, which takes money. Without it the game's own takes wildlife points.</summary>
    public IStorePlatform? StorePlatform { get; init; }

    /// <summary>May change what the store sells, and for how much.</summary>
    public IStoreServer? StoreServer { get; init; }

    public NimbalServer? Server { get; }

    public PublisherNews? News { get; }

    public IVisitingApi VisitingApi => Server is null ? new NoVisits() : Server.IslandsVisiting;

    public void Release()
    {
        News?.Release();
        Server?.Release();
    }

    public StorageDictionary Serialize()
    {
        if (Server is not null) _storage.Set(ServerKey, Server);
        if (News is not null) _storage.Set(NewsKey, News);
        return _storage;
    }
}
