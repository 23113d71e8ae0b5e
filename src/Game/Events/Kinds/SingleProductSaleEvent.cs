/*
 * Puts a single store pack on sale while its event runs. The specs name the pack and the kind of
 * sale, and the event turns them into one Sale. OfferEvent adds that to the store's sales on
 * Initialize and takes it out on Release. The organizer opens the store at the pack, unless the
 * store is already requested.
 */
namespace Brambleholt.Events;

/// <summary>One pack of coins or gold brings more, or costs less.</summary>
/// <param name="GameProductName">The pack's name in the store.</param>
public sealed record SingleProductSaleEventSpecs(EventIdentity Identity, string GameProductName, StoreProductSaleType SaleType) : EventSpecs(Identity)
{
    private const string GameProductNameKey = "GameProductName";
    private const string SaleTypeKey = "SaleType";

    public SingleProductSaleEventSpecs(StorageDictionary storage)
        : this(new EventIdentity(storage), storage.Get(GameProductNameKey, ""), storage.GetEnum(SaleTypeKey, StoreProductSaleType.ExtraValue20))
    {
    }

    public override bool NeedsLook => false;

    /// <summary>
    /// Gold and cash packs both count, and the name must equal an identifier exactly, including its
    /// case; otherwise a FormatException is thrown.
    /// </summary>
    public override void Check(Properties properties)
    {
        var shop = properties.ShopProperties;
        if (!shop.GoldIaps.Concat(shop.CashIaps).Any(pack => pack.Identifier == GameProductName)) throw new FormatException($"There is no pack '{GameProductName}'.");
    }

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.Set(GameProductNameKey, GameProductName);
        storage.SetEnum(SaleTypeKey, SaleType);
    }
}

public sealed class SingleProductSaleEvent(EventSeed seed) : OfferEvent<SingleProductSaleEventSpecs>(seed)
{
    public override EventType EventType => EventType.SingleIAPSale;

    /// <summary>
    /// Specs are read at each call, so when they change OfferEvent removes the old sale and gets
    /// one for the new pack here.
    /// </summary>
    protected override IEnumerable<Sale> MakeSales() => [new Sale(Specs.SaleType, null, Specs.GameProductName, EventProcess)];
}

public sealed class SingleProductSaleEventOrganizer(EventOrganizerSeed seed) : EventOrganizer(seed)
{
    public override EventType EventType => EventType.SingleIAPSale;

    /// <summary>Whoever is in the store already sees it there.</summary>
    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        Dependencies.PopupManager.IsPopupRequested<CurrencyIAPShopPopupRequest>()
            ? null
            : new CurrencyIAPShopPopupRequest(((SingleProductSaleEvent)liveEvent).Specs.GameProductName);
}
