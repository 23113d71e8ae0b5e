namespace Brambleholt.Tests.Store;

/// <summary>A store that takes money, and answers when the test says so.</summary>
internal sealed class ScriptedStore : IStorePlatform
{
    private int _transactions;

    public IStorePlatformListener Listener { get; private set; } = null!;

    /// <summary>Asked for, and not yet answered.</summary>
    public StoreProduct? Asked { get; private set; }

    public List<string> Confirmed { get; } = [];

    public void Initialize(IReadOnlyList<StoreProduct> products, IStorePlatformListener listener)
    {
        Listener = listener;
        listener.OnInitialized(products.Select(product => new PlatformProduct(product.Identifier, product.Type, 4.99m, "EUR", "4,99 €")));
    }

    public void RestoreTransactions(Action<bool, string> callback) => callback(true, "");

    public void Purchase(StoreProduct product) => Asked = product;

    public void ConfirmPendingPurchase(string transactionId) => Confirmed.Add(transactionId);

    public bool TryRefund(string transactionId) => false;

    /// <summary>Some stores tell more than once.</summary>
    public void Deliver(int times = 1)
    {
        var id = $"t{++_transactions}";
        for (var i = 0; i < times; i++) Listener.ProcessPurchase(new PlatformPurchase(Asked!.Identifier, id));
    }
}
