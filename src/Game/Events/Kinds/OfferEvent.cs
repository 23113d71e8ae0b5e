namespace Brambleholt.Events;

/// <summary>
/// Something in the store brings more, or costs less, while the event runs. It needs no look of its own: the store shows it. It
/// never ends while somebody looks at a price.
/// </summary>
public abstract class OfferEvent<TSpecs> : EventBase<TSpecs> where TSpecs : EventSpecs
{
    private readonly List<Sale> _sales = [];

    protected OfferEvent(EventSeed seed) : base(seed)
    {
        AddEndCondition(EventConditions.PopupClosed<CurrencyIAPShopPopupRequest>(Dependencies.PopupManager));
        AddEndCondition(EventConditions.PopupClosed<GetMoreCurrencyIAPPopupRequest>(Dependencies.PopupManager));
        AddEndCondition(EventConditions.PopupClosed<ContentPackPopupRequest>(Dependencies.PopupManager));
    }

    public override bool IsOffer => true;

    public override void Initialize()
    {
        // Sales aren't saved: each start of the game begins them anew.
        BeginSales();
        base.Initialize();
    }

    public override void Release()
    {
        EndSales();
        base.Release();
    }

    protected override void OnSpecsChanged()
    {
        EndSales();
        BeginSales();
    }

    protected abstract IEnumerable<Sale> MakeSales();

    private void BeginSales()
    {
        _sales.AddRange(MakeSales());
        foreach (var sale in _sales) Dependencies.Sales.Add(sale);
    }

    private void EndSales()
    {
        foreach (var sale in _sales) Dependencies.Sales.Remove(sale);
        _sales.Clear();
    }
}
