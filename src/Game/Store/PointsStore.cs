/*
 * Sells products for points and keeps its own book of what was paid. Initialize must come before
 * Purchase, as it sets the listener that hears each answer. A purchase takes the points, writes
 * the product down as owned or as pending, and hands it to the listener, all within the same call.
 * A pending payment stays until the listener takes it, it is confirmed or it is refunded; what is
 * left is delivered again at the next Initialize. Serialize writes the book back into the storage
 * it was read from.
 */
using System.Globalization;

namespace Brambleholt.Store;

/// <summary>
/// Takes wildlife points, and nothing else. What was paid for stands in the same save as the points: neither can be lost, or
/// come back, without the other.
/// </summary>
public sealed class PointsStore : IStorePlatform, IStorable
{
    private const string PendingKey = "Pending";
    private const string OwnedKey = "Owned";
    private const string LastTransactionKey = "LastTransaction";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    /// <summary>
    /// Keyed by transaction id. Consumable products wait here; what is bought for good goes to the
    /// owned set and can't be delivered again or refunded.
    /// </summary>
    private readonly Dictionary<string, Payment> _pending;
    private readonly HashSet<string> _owned;
    private IStorePlatformListener? _listener;
    /// <summary>
    /// Saved too, so that a new id can't meet that of a payment still pending from an earlier
    /// session.
    /// </summary>
    private int _lastTransaction;

    public PointsStore(StorageDictionary storage, GameState gameState)
    {
        (_storage, _gameState) = (storage, gameState);
        _pending = storage.GetDictionaryModels(PendingKey, node => new Payment(node));
        _owned = storage.GetHashSet<string>(OwnedKey);
        _lastTransaction = storage.Get(LastTransactionKey, 0);
    }

    public void Initialize(IReadOnlyList<StoreProduct> products, IStorePlatformListener listener)
    {
        _listener = listener;
        // The listener hears of the products first, since the deliveries below name them by
        // identifier.
        listener.OnInitialized(products.Select(product => new PlatformProduct(
            product.Identifier,
            product.Type,
            product.Price,
            product.CurrencyCode,
            product.FormattedPrice,
            product.Title,
            product.Description,
            _owned.Contains(product.Identifier))));
        // Runs over a copy, because Deliver takes entries out of the dictionary on the way.
        foreach (var (transactionId, payment) in _pending.ToArray()) Deliver(payment.ProductIdentifier, transactionId);
    }

    public void RestoreTransactions(Action<bool, string> callback) => callback(true, "");

    public void Purchase(StoreProduct product)
    {
        if (!product.Points.IsValid)
        {
            Fail(IAPStorePurchaseFailedError.ProductUnavailable);
            return;
        }

        if (_owned.Contains(product.Identifier))
        {
            Fail(IAPStorePurchaseFailedError.DuplicateTransaction);
            return;
        }

        // Checks and pays in one step; on false nothing has been written down yet, so there is
        // nothing to undo.
        if (!_gameState.SpendCurrencies(product.Points, CurrenciesSpentReason.StorePurchase, deed: null))
        {
            Fail(IAPStorePurchaseFailedError.PaymentDeclined);
            return;
        }

        // After a last transaction of 7 the id is "8", in the same digits under any culture.
        var transactionId = (++_lastTransaction).ToString(CultureInfo.InvariantCulture);
        // Written down before the delivery, so that a listener which confirms or refunds during it
        // finds the entry.
        if (product.Type == IAPType.NonConsumable) _owned.Add(product.Identifier);
        else _pending[transactionId] = new Payment(product.Identifier, product.Points.Value);
        Deliver(product.Identifier, transactionId);

        void Fail(IAPStorePurchaseFailedError error) => _listener!.OnPurchaseFailed(product.Identifier, error, null);
    }

    public void ConfirmPendingPurchase(string transactionId) => _pending.Remove(transactionId);

    public bool TryRefund(string transactionId)
    {
        // Removing comes first and decides: a second call for the same id finds nothing, returns
        // false and pays nothing.
        if (!_pending.Remove(transactionId, out var payment)) return false;
        _gameState.EarnCurrencies(new Currency(CurrencyType.WildlifeToken, payment.Points), CurrenciesEarnedReason.StoreRefund, FlyingCurrenciesData.Default);
        return true;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(PendingKey, _pending);
        _storage.SetCollection(OwnedKey, _owned);
        _storage.Set(LastTransactionKey, _lastTransaction);
        return _storage;
    }

    private void Deliver(string productIdentifier, string transactionId)
    {
        // False from the listener keeps the entry for a later confirmation, refund or new
        // delivery.
        if (_listener!.ProcessPurchase(new PlatformPurchase(productIdentifier, transactionId))) _pending.Remove(transactionId);
    }

    /// <summary>The price may be another one by the time it is paid back.</summary>
    private sealed record Payment(string ProductIdentifier, long Points) : IStorable
    {
        public Payment(StorageDictionary storage) : this(storage.Get(nameof(ProductIdentifier), ""), storage.Get(nameof(Points), 0L))
        {
        }

        public StorageDictionary Serialize()
        {
            var storage = new StorageDictionary();
            storage.Set(nameof(ProductIdentifier), ProductIdentifier);
            storage.Set(nameof(Points), Points);
            return storage;
        }
    }
}
