namespace Brambleholt.Store;

/// <summary>More for the same price, or the same for less, while something runs.</summary>
/// <param name="Currency">All packs of this currency, or</param>
/// <param name="GameProductName">one product.</param>
public sealed record Sale(StoreProductSaleType SaleType, CurrencyType? Currency, string? GameProductName, IRoutineAction? EndProcess);

/// <summary>What is on sale just now. Whoever runs a sale adds it and takes it away again.</summary>
public sealed class Sales
{
    private readonly List<Sale> _running = [];

    public event Action? SalesChangedEvent;

    public void Add(Sale sale)
    {
        _running.Add(sale);
        SalesChangedEvent?.Invoke();
    }

    public void Remove(Sale sale)
    {
        if (_running.Remove(sale)) SalesChangedEvent?.Invoke();
    }

    /// <summary>Of several the one that ends first.</summary>
    public Sale? Find(CurrencyType currency, StoreProductSaleType mask = StoreProductSaleType.AnyDiscount | StoreProductSaleType.AnyExtraValue) =>
        Find(sale => sale.Currency == currency && (sale.SaleType & mask) != 0);

    /// <inheritdoc cref="Find(CurrencyType, StoreProductSaleType)"/>
    public Sale? Find(string gameProductName, StoreProductSaleType mask = StoreProductSaleType.AnyDiscount | StoreProductSaleType.AnyExtraValue) =>
        Find(sale => sale.GameProductName == gameProductName && (sale.SaleType & mask) != 0);

    private Sale? Find(Func<Sale, bool> predicate) => _running.AsEnumerable().Where(predicate).MinBy(sale => sale.EndProcess?.EndTime ?? DateTime.MaxValue);
}
