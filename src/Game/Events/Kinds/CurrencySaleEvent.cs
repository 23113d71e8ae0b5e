/*
 * Offers a sale on the store's products for one currency. The specs save the currency and the kind
 * of sale, the event makes a single sale of them, and the organizer opens the currency shop at
 * that currency when the event starts, unless the shop is already requested.
 */
namespace Brambleholt.Events;

/// <summary>All packs of coins, or of gold, bring more or cost less.</summary>
public sealed record CurrencySaleEventSpecs(EventIdentity Identity, CurrencyType Currency, StoreProductSaleType SaleType) : EventSpecs(Identity)
{
    private const string CurrencyKey = "CurrencyType";
    private const string SaleTypeKey = "SaleType";

    /// <summary>
    /// Storage without these entries reads as gold with 20 extra, so a missing value doesn't stop
    /// the event from loading.
    /// </summary>
    public CurrencySaleEventSpecs(StorageDictionary storage)
        : this(new EventIdentity(storage), storage.GetEnum(CurrencyKey, CurrencyType.Gold), storage.GetEnum(SaleTypeKey, StoreProductSaleType.ExtraValue20))
    {
    }

    public override bool NeedsLook => false;

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.SetEnum(CurrencyKey, Currency);
        storage.SetEnum(SaleTypeKey, SaleType);
    }
}

public sealed class CurrencySaleEvent(EventSeed seed) : OfferEvent<CurrencySaleEventSpecs>(seed)
{
    public override EventType EventType => EventType.CurrencyIAPSale;

    /// <summary>
    /// Here the currency is given and the product name is null, so the sale isn't tied to one named
    /// product.
    /// </summary>
    protected override IEnumerable<Sale> MakeSales() => [new Sale(Specs.SaleType, Specs.Currency, null, EventProcess)];
}

public sealed class CurrencySaleEventOrganizer(EventOrganizerSeed seed) : EventOrganizer(seed)
{
    public override EventType EventType => EventType.CurrencyIAPSale;

    /// <summary>Whoever is in the store already sees it there.</summary>
    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        Dependencies.PopupManager.IsPopupRequested<CurrencyIAPShopPopupRequest>() ? null : new CurrencyIAPShopPopupRequest(((CurrencySaleEvent)liveEvent).Specs.Currency);
}
