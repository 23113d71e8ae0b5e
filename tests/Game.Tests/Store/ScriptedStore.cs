namespace Brambleholt.Tests.Store;

/// <summary>A store that takes money, and answers when the test wants it to.</summary>
/// <param name="isPrompt">Delivers at once, and again after each start until it is confirmed.</param>
/// <param name="isSlow">Waits with its products until it is opened.</param>
internal sealed class ScriptedStore(bool isPrompt = false, bool isSlow = false) : IStorePlatform
{
    private readonly Dictionary<string, string> _pending = [];
    private int _transactions;

    public Action Open { get; private set; } = static () => { };

    public IStorePlatformListener Listener { get; private set; } = null!;

    /// <summary>Asked for, and not yet answered.</summary>
    public StoreProduct? Asked { get; private set; }

    public List<string> Confirmed { get; } = [];

    public void Initialize(IReadOnlyList<StoreProduct> products, IStorePlatformListener listener)
    {
        Listener = listener;
        Open = () => listener.OnInitialized(
            products.Select(product => new PlatformProduct(product.Identifier, product.Type, 4.99m, "EUR", "4,99 €")));
        if (!isSlow) Open();
        foreach (var (id, product) in _pending.ToArray()) Listener.ProcessPurchase(new PlatformPurchase(product, id));
    }

    public void RestoreTransactions(Action<bool, string> callback) => callback(true, "");

    public void Purchase(StoreProduct product)
    {
        Asked = product;
        if (isPrompt) Deliver();
    }

    public void ConfirmPendingPurchase(string transactionId)
    {
        Confirmed.Add(transactionId);
        _pending.Remove(transactionId);
    }

    public bool TryRefund(string transactionId) => false;

    /// <summary>Some stores tell more than once.</summary>
    public void Deliver(int times = 1)
    {
        var id = $"t{++_transactions}";
        _pending.Add(id, Asked!.Identifier);
        for (var i = 0; i < times; i++)
            if (Listener.ProcessPurchase(new PlatformPurchase(Asked.Identifier, id))) _pending.Remove(id);
    }
}
