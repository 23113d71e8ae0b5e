using System.Collections;

namespace Brambleholt.Store;

/// <summary>
/// Every product that the game knows, with its price: from the list that comes with it, from a server's when there is one, and
/// from what the store itself says. A product that is no longer sold stays, so that who paid for it can still get it.
/// </summary>
public sealed class IAPCatalog : IStorable
{
    public const string FileName = "brmh2.products.txt";

    private const string StoreProductsKey = "StoreProductsKey";
    private const string GameVersionKey = "GameVersionKey";
    private const string CacheDateTimeKey = "CacheDateTimeKey";
    private static readonly TimeSpan CacheLifetime = TimeSpan.FromDays(1);

    private readonly StorageDictionary _storage;
    private readonly IStoreServer? _server;
    private readonly List<StoreProduct> _products = [];
    private DateTime? _cacheTime;
    private string _cacheVersion;

    public IAPCatalog(StorageDictionary storage, IStoreServer? server, string? packedPricePoints)
    {
        (_storage, _server) = (storage, server);
        _cacheTime = storage.GetNullableDateTime(CacheDateTimeKey);
        _cacheVersion = storage.Get(GameVersionKey, "");
        if (PricePoints.Parse(packedPricePoints ?? "") is { IsValid: true } packed) ReplaceProducts(packed.Products);
        else Log.Error("The game comes without a list of products: nothing is on sale.");
        // Without its server an old list must not outlive the game's own.
        if (server is not null && !IsCacheOutdated) ReplaceProducts(storage.GetModels(StoreProductsKey, node => node));
    }

    public IReadOnlyList<StoreProduct> AllProducts => _products;

    private bool IsCacheOutdated => _cacheVersion != OMBGameVersion.Current || _cacheTime is not { } time || AntiCheatDateTime.UtcNow - time > CacheLifetime;

    /// <summary>Asks the server, at most once a day.</summary>
    public IEnumerator UpdatePricePoints()
    {
        if (_server is null || !IsCacheOutdated) yield break;
        string? text = null;
        yield return _server.DownloadPricePoints(reply => text = reply);
        if (text is null) yield break;
        var pricePoints = PricePoints.Parse(text);
        if (!pricePoints.IsValid)
        {
            Log.Error($"The server's price points are of no use:\n{text}");
            yield break;
        }

        ReplaceProducts(pricePoints.Products);
        (_cacheVersion, _cacheTime) = (OMBGameVersion.Current, AntiCheatDateTime.UtcNow);
    }

    /// <summary>The store knows its own prices and words best; what it sells besides is none of the game's.</summary>
    public void UpdateProducts(IEnumerable<PlatformProduct> platformProducts)
    {
        foreach (var known in platformProducts)
        {
            if (FindProduct(known.Identifier) is not { } product) continue;
            var storage = product.Serialize();
            storage.SetOrRemove(StoreProduct.TitleKey, known.Title);
            storage.SetOrRemove(StoreProduct.DescriptionKey, known.Description);
            storage.Set(StoreProduct.CurrencyCodeKey, known.CurrencyCode);
            storage.Set(StoreProduct.FormattedPriceKey, known.FormattedPrice);
            storage.Set(StoreProduct.TypeKey, (int)known.Type);
            storage.Set(StoreProduct.PriceKey, known.Price);
            product.Update(storage);
        }
    }

    public StoreProduct? FindProduct(string identifier) => _products.Find(product => product.Identifier == identifier);

    /// <summary>The cheapest that fits.</summary>
    public StoreProduct? FindProduct(Func<StoreProduct, bool> predicate, bool includeUnavailable = false) => GetProducts(predicate, includeUnavailable).FirstOrDefault();

    /// <summary>The cheapest first.</summary>
    public IReadOnlyList<StoreProduct> GetProducts(Func<StoreProduct, bool> predicate, bool includeUnavailable = false) =>
        [.. _products.AsEnumerable().Where(product => (includeUnavailable || product.Available) && predicate(product)).Order()];

    public StorageDictionary Serialize()
    {
        if (_server is null || _cacheTime is null) return _storage;
        _storage.SetModels(StoreProductsKey, _products);
        _storage.Set(GameVersionKey, _cacheVersion);
        _storage.SetDateTime(CacheDateTimeKey, _cacheTime.Value);
        return _storage;
    }

    private void ReplaceProducts(IEnumerable<StorageDictionary> products)
    {
        foreach (var product in _products)
        {
            var storage = product.Serialize();
            storage.Set(StoreProduct.AvailableKey, false);
            product.Update(storage);
        }

        foreach (var storage in products)
        {
            if (FindProduct(storage.Get(StoreProduct.IdentifierKey, "unknown")) is { } known) known.Update(storage);
            else _products.Add(new StoreProduct(storage));
        }
    }
}
