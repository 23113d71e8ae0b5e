namespace Brambleholt.Store;

/// <summary>
/// Who takes the payment. The game comes with <see cref="PointsStore"/>; a publisher may hand in another, which takes money.
/// Everything may be answered at once or much later.
/// </summary>
public interface IStorePlatform
{
    /// <summary>Answers once, whether it went well. Then it delivers again what was paid for and never confirmed.</summary>
    void Initialize(IReadOnlyList<StoreProduct> products, IStorePlatformListener listener);

    /// <summary>Looks for what was bought for good on another device.</summary>
    void RestoreTransactions(Action<bool, string> callback);

    /// <summary>Ends with a delivery, a failure or a postponement.</summary>
    void Purchase(StoreProduct product);

    /// <summary>It has been handed out, and needn't be delivered again.</summary>
    void ConfirmPendingPurchase(string transactionId);

    /// <summary>Gives back what was paid for something that nobody can hand out. False leaves it pending.</summary>
    bool TryRefund(string transactionId);
}

public interface IStorePlatformListener
{
    void OnInitialized(IReadOnlyList<PlatformProduct> products);

    void OnInitializeFailed(IAPStoreError error, string? message);

    /// <summary>Answers whether it is done with. Otherwise it is delivered again at the next start, until it is confirmed.</summary>
    bool ProcessPurchase(PlatformPurchase delivered);

    void OnPurchaseFailed(string productIdentifier, IAPStorePurchaseFailedError error, string? message);

    /// <summary>Somebody else has to agree first; it may take days.</summary>
    void OnPurchaseDeferred(string productIdentifier);
}

/// <summary>What the store itself says of a product.</summary>
/// <param name="IsOwned">It was bought for good.</param>
public sealed record PlatformProduct(
    string Identifier, IAPType Type, decimal Price, string CurrencyCode, string FormattedPrice, string? Title = null, string? Description = null, bool IsOwned = false);

public sealed record PlatformPurchase(string ProductIdentifier, string TransactionId, string Receipt = "");

/// <summary>A purchase as the game sees it.</summary>
public sealed record Purchase(StoreProduct Product, string TransactionId, bool ShouldBeConsumed, string Receipt);

public enum IAPStoreError
{
    None = 0,
    ProductsNotLoaded = 1,
    StoreInitializing = 2,
    PurchasingUnavailable = 3,
    NoProductsAvailable = 4,
    AppNotKnown = 5,
    StoreInitializeFailed = 6,
}

public enum IAPStorePurchaseFailedError
{
    ProductNull = 0,
    StoreLoadingError = 1,
    StoreNull = 2,
    PurchasingUnavailable = 3,
    ExistingPurchasePending = 4,
    ProductUnavailable = 5,
    SignatureInvalid = 6,
    UserCancelled = 7,
    PaymentDeclined = 8,
    DuplicateTransaction = 9,
    Unknown = 10,
}
