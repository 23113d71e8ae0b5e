/*
 * Announces chest offers and new chest contents in queued windows that can't be dismissed and hide
 * the whole HUD.
 */
namespace Brambleholt.Popups;

public sealed class OneTimeOfferPopupRequest(OneTimeOfferChestProperties offer)
    : PopupRequest(enqueue: true, dismissable: false, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public OneTimeOfferChestProperties Offer => offer;

    /// <summary>
    /// Sale type and chest type both have to match: the same chest under another sale isn't this
    /// offer.
    /// </summary>
    public override bool Offers(StoreProduct product) => product.SaleType == offer.SaleType && ChestManager.Sells(product, offer.ChestType);
}

/// <summary>Legendary things that chests may hold from now on.</summary>
public sealed class LegendaryBuildingChestUnlockPopupRequest(IReadOnlyList<BuildingProperties> unlockedBuildings)
    : PopupRequest(enqueue: true, dismissable: false, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>
    /// LevelUpNews asks for this window only when there is at least one.
    /// </summary>
    public IReadOnlyList<BuildingProperties> UnlockedBuildings => unlockedBuildings;
}
