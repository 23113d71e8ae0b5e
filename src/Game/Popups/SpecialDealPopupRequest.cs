/*
 * Carries one special deal to its popup, and is valid only while that deal is an active one.
 */
namespace Brambleholt.Popups;

/// <summary>Shows a special offer while it runs.</summary>
public sealed class SpecialDealPopupRequest(SpecialDeal specialDeal) : PopupRequest
{
    public SpecialDeal SpecialDeal => specialDeal;

    public override bool IsValid => specialDeal.IsValidActiveDeal;

    /// <summary>
    /// Compares the product's name with the deal's price identifier.
    /// </summary>
    public override bool Offers(StoreProduct product) => product.GameProductName == specialDeal.Properties.PriceIdentifier;
}
