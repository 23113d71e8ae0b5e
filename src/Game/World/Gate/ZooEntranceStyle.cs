namespace Brambleholt.World;

/// <summary>A look for the gate that the player has, or could have.</summary>
public sealed class ZooEntranceStyle : IStorable, IReleasable
{
    private const string IsPurchasedKey = "IsPurchased";

    private readonly GameState _gameState;
    private readonly IAPStore _store;

    public ZooEntranceStyle(StorageDictionary storage, ZooEntranceStyleProperties properties, GameState gameState, IAPStore store)
    {
        (Properties, _gameState, _store) = (properties, gameState, store);
        IsPurchased = storage.Get(IsPurchasedKey, false) || properties.IsUnlockedByDefault || store.HasPurchasedNonConsumableProduct(IsOwnProduct);
        store.NonConsumableProductPurchasedEvent += OnProductPurchased;
    }

    public event Action<ZooEntranceStyle>? PurchasedEvent;

    public ZooEntranceStyleProperties Properties { get; }

    public ZooEntranceStyleType Style => Properties.Style;

    public bool IsPurchased { get; private set; }

    /// <summary>False when the player can't pay; he hears how to come by what is missing.</summary>
    /// <param name="again">Once more, when he has covered it.</param>
    public bool TryPurchaseWithCurrency(bool hasDiscount, Action? again)
    {
        if (IsPurchased
            || !_gameState.SpendCurrencies(
                hasDiscount ? Properties.DiscountedCurrencyCost : Properties.CurrencyCost, CurrenciesSpentReason.ZooEntranceStyle, again))
        {
            return false;
        }

        SetPurchased();
        return true;
    }

    public void Release() => _store.NonConsumableProductPurchasedEvent -= OnProductPurchased;

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(IsPurchasedKey, IsPurchased);
        return storage;
    }

    private bool IsOwnProduct(StoreProduct product) => product.ZooEntranceStyleType == Style;

    /// <summary>The store also tells at each start what has been bought earlier.</summary>
    private void OnProductPurchased(StoreProduct product)
    {
        if (!IsPurchased && IsOwnProduct(product)) SetPurchased();
    }

    private void SetPurchased()
    {
        IsPurchased = true;
        PurchasedEvent?.Invoke(this);
    }
}
