namespace Brambleholt.Popups;

/// <summary>Shows what may be in a chest, and sells it.</summary>
/// <param name="saleType">How the store sells it, for an offer.</param>
public sealed class ChestContentsPopupRequest(Chest chest, StoreProductSaleType saleType = StoreProductSaleType.Default) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public Chest Chest => chest;

    public StoreProductSaleType SaleType => saleType;
}
