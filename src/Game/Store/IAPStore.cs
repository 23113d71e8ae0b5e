/*
 * Stands between the game and a payment platform, or the built-in PointsStore when no platform is
 * given. The constructor starts Load, which brings the catalog up to date and then initializes the
 * platform; the platform answers through the IStorePlatformListener methods. InitiatePurchase
 * passes a product on, and the payment comes back through ProcessPurchase. A consumable then waits
 * in _unconsumedPurchases until MarkPurchaseAsConsumed confirms it or TryRefund gives it back,
 * while other products are owned at once. Nothing can be bought or delivered until LoadingError is
 * None.
 */
using System.Collections;

namespace Brambleholt.Store;

/// <summary>
/// The game's side of the store: knows the products, buys them, and keeps what was paid for until it has been handed out.
/// Whoever takes the payment is behind <see cref="IStorePlatform"/>.
/// </summary>
public sealed class IAPStore : IStorable, IStorePlatformListener
{
    private const string CatalogKey = "IAPCatalogStorage";
    private const string PointsStoreKey = "PointsStore";

    private readonly StorageDictionary _storage;
    private readonly IStorePlatform _platform;
    /// <summary>
    /// Set exactly when no platform was passed in; it is then the same object as _platform.
    /// </summary>
    private readonly PointsStore? _pointsStore;
    private readonly IAPCatalog _catalog;
    /// <summary>
    /// Filled by ProcessPurchase, in order of arrival. Serialize doesn't write it.
    /// </summary>
    private readonly List<Purchase> _unconsumedPurchases = [];
    /// <summary>
    /// Holds a product once at most, which Own sees to. It isn't written by Serialize but filled
    /// from what the platform reports as owned and from new purchases.
    /// </summary>
    private readonly List<StoreProduct> _ownedProducts = [];

    /// <param name="platform">None for the game's own store, which takes wildlife points.</param>
    public IAPStore(
        StorageDictionary storage,
        RoutineRunner routineRunner,
        GameState gameState,
        string? packedPricePoints,
        IStorePlatform? platform = null,
        IStoreServer? server = null)
    {
        _storage = storage;
        _pointsStore = platform is null ? new PointsStore(storage.GetStorageDict(PointsStoreKey), gameState) : null;
        // The null-forgiving mark holds because the line above creates the points store in just
        // the case where platform is null.
        _platform = platform ?? _pointsStore!;
        _catalog = new IAPCatalog(storage.GetStorageDict(CatalogKey), server, packedPricePoints);
        // Comes last, since Load uses the catalog and the platform and may begin to run within
        // this call.
        routineRunner.StartRoutine(Load());
    }

    /// <summary>The store has begun, or can't: <see cref="LoadingError"/> says why.</summary>
    public event Action? InitializedEvent;

    public event Action<Purchase>? PurchaseSuccessEvent;

    public event Action<StoreProduct?, IAPStorePurchaseFailedError>? PurchaseFailedEvent;

    public event Action<StoreProduct?>? PurchaseDeferredEvent;

    public event Action<StoreProduct>? NonConsumableProductPurchasedEvent;

    /// <summary>
    /// Goes from ProductsNotLoaded to StoreInitializing in Load, and from there to None or to the
    /// error that the platform reports.
    /// </summary>
    public IAPStoreError LoadingError { get; private set; } = IAPStoreError.ProductsNotLoaded;

    public bool IsLoaded => LoadingError == IAPStoreError.None;

    /// <summary>Paid for, and not yet handed out; the oldest first.</summary>
    public IReadOnlyList<Purchase> UnconsumedPurchases => [.. _unconsumedPurchases];

    /// <summary>
    /// Finds products that are no longer on sale as well, unlike the search by predicate, which
    /// leaves them out unless told otherwise. A late delivery of an old product depends on this.
    /// </summary>
    public StoreProduct? FindProduct(string identifier) => _catalog.FindProduct(identifier);

    public StoreProduct? FindProduct(Func<StoreProduct, bool> predicate, bool includeUnavailable = false) => _catalog.FindProduct(predicate, includeUnavailable);

    public IReadOnlyList<StoreProduct> GetProducts(Func<StoreProduct, bool> predicate, bool includeUnavailable = false) => _catalog.GetProducts(predicate, includeUnavailable);

    /// <summary>
    /// Knows nothing before the platform has initialized or delivered something, so an early false
    /// doesn't prove that the player owns nothing.
    /// </summary>
    public bool HasPurchasedNonConsumableProduct(Func<StoreProduct, bool> predicate) => _ownedProducts.Exists(product => predicate(product));

    public void InitiatePurchase(StoreProduct? product)
    {
        if (product is null)
        {
            Log.Error("Cannot purchase a product which is null.");
            PurchaseFailedEvent?.Invoke(null, IAPStorePurchaseFailedError.ProductNull);
            return;
        }

        if (!IsLoaded)
        {
            Log.Error($"The store can't sell '{product.Identifier}' now: {LoadingError}");
            PurchaseFailedEvent?.Invoke(product, IAPStorePurchaseFailedError.StoreLoadingError);
            return;
        }

        Analytics.PurchaseBegun(product.Identifier);
        // The outcome isn't returned: it arrives through ProcessPurchase, OnPurchaseFailed or
        // OnPurchaseDeferred, and from there through the events.
        _platform.Purchase(product);
    }

    /// <summary>The player has what he paid for.</summary>
    public void MarkPurchaseAsConsumed(Purchase purchase)
    {
        // To be called after the goods were handed out, because this tells the platform that the
        // transaction is finished. Removing the purchase first means that a second call for it
        // confirms nothing and is logged.
        if (_unconsumedPurchases.Remove(purchase)) _platform.ConfirmPendingPurchase(purchase.TransactionId);
        else Log.Error($"The purchase {purchase.TransactionId} of '{purchase.Product.Identifier}' isn't waiting to be handed out.");
    }

    /// <summary>Gives back what was paid for something that nobody can hand out. False when the store doesn't do such things.</summary>
    public bool TryRefund(Purchase purchase) => _unconsumedPurchases.Contains(purchase) && _platform.TryRefund(purchase.TransactionId) && _unconsumedPurchases.Remove(purchase);

    public StorageDictionary Serialize()
    {
        // The results aren't needed: the catalog and the points store were built on dictionaries
        // taken from _storage, which is what is returned.
        _catalog.Serialize();
        _pointsStore?.Serialize();
        return _storage;
    }

    void IStorePlatformListener.OnInitialized(IReadOnlyList<PlatformProduct> products)
    {
        _platform.RestoreTransactions((success, message) =>
        {
            if (!success) Log.Error($"Earlier purchases can't be restored: {message}");
        });
        // Must precede the loop below: it writes the platform's own type into the products, and
        // the loop goes by that type to pick the non-consumables.
        _catalog.UpdateProducts(products);
        foreach (var known in products.AsEnumerable().Where(known => known.IsOwned))
        {
            if (_catalog.FindProduct(known.Identifier) is { Type: IAPType.NonConsumable } product) Own(product);
        }

        // Set before the event, so that whoever listens finds IsLoaded true and can buy at once.
        LoadingError = IAPStoreError.None;
        InitializedEvent?.Invoke();
    }

    void IStorePlatformListener.OnInitializeFailed(IAPStoreError error, string? message)
    {
        LoadingError = error;
        Log.Warning($"The store can't begin: {error} {message}");
        // The same event as for success, so listeners have to look at IsLoaded or LoadingError.
        InitializedEvent?.Invoke();
    }

    /// <summary>
    /// The answer tells the platform whether the transaction is finished. True is given for
    /// something owned; false leaves it open, either because the product can't be handled now or
    /// because a consumable is confirmed later by MarkPurchaseAsConsumed.
    /// </summary>
    bool IStorePlatformListener.ProcessPurchase(PlatformPurchase delivered)
    {
        if (!IsLoaded || _catalog.FindProduct(delivered.ProductIdentifier) is not { } product)
        {
            Log.Error($"'{delivered.ProductIdentifier}' was paid for and is unknown; it is kept.");
            return false;
        }

        // Everything that isn't of the type Consumable is treated as something to own for good.
        var purchase = new Purchase(product, delivered.TransactionId, product.Type == IAPType.Consumable, delivered.Receipt);
        if (purchase.ShouldBeConsumed)
        {
            // The platform may deliver a transaction again while it is open. The first delivery
            // still waits, so this one is neither listed nor announced, or the player would get
            // the goods twice.
            if (_unconsumedPurchases.Exists(known => known.TransactionId == purchase.TransactionId)) return false;
            _unconsumedPurchases.Add(purchase);
        }
        else if (!Own(product))
        {
            // Owned already, perhaps from OnInitialized: the transaction is finished and nobody is
            // told a second time.
            return true;
        }

        // The purchase is in its list by now, so a listener may call MarkPurchaseAsConsumed from
        // within this event.
        PurchaseSuccessEvent?.Invoke(purchase);
        return !purchase.ShouldBeConsumed;
    }

    void IStorePlatformListener.OnPurchaseFailed(string productIdentifier, IAPStorePurchaseFailedError error, string? message)
    {
        var text = $"'{productIdentifier}' wasn't bought: {error} {message}";
        // A cancelled or declined payment is an everyday outcome and rates a warning; other
        // failures are logged as errors.
        if (error is IAPStorePurchaseFailedError.UserCancelled or IAPStorePurchaseFailedError.PaymentDeclined) Log.Warning(text);
        else Log.Error(text);
        PurchaseFailedEvent?.Invoke(FindLoaded(productIdentifier), error);
    }

    void IStorePlatformListener.OnPurchaseDeferred(string productIdentifier) => PurchaseDeferredEvent?.Invoke(FindLoaded(productIdentifier));

    /// <summary>
    /// Null before the store has loaded and for unknown identifiers, so listeners to the failed and
    /// deferred events must bear a null product.
    /// </summary>
    private StoreProduct? FindLoaded(string identifier) => IsLoaded ? _catalog.FindProduct(identifier) : null;

    private bool Own(StoreProduct product)
    {
        // False means that nothing changed; ProcessPurchase uses this to keep quiet about repeats.
        if (_ownedProducts.Contains(product)) return false;
        _ownedProducts.Add(product);
        NonConsumableProductPurchasedEvent?.Invoke(product);
        return true;
    }

    private IEnumerator Load()
    {
        // Steps through the catalog's update by hand and passes on whatever it yields, so the
        // platform isn't initialized before the update has ended. Without a server, or when the
        // download brings nothing, the loop just ends and the products known so far are used.
        var update = _catalog.UpdatePricePoints();
        while (update.MoveNext()) yield return update.Current;
        // Set before Initialize, because a platform that answers within that call would otherwise
        // have its result overwritten.
        LoadingError = IAPStoreError.StoreInitializing;
        _platform.Initialize(_catalog.AllProducts, this);
    }
}
