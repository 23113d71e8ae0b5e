/*
 * Delivers a purchased content pack. It finds the variant by the product's name, presents its
 * reward, and reports the purchase and success only from the callback given to Present.
 */
namespace Brambleholt.Store;

/// <summary>Hands out bundles, whichever of their prices was paid.</summary>
public sealed class ContentPackProductConsumer(ContentPacksProperties contentPacksProperties, PopupManager popupManager) : IProductConsumer
{
    public bool ShouldConsumeProduct(StoreProduct product) => product.Category == StoreProductCategory.ContentPack;

    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        var name = product.GameProductName;
        // Either product name leads to the same variant and reward. An unknown name or an empty
        // reward returns false, without calling the callback.
        if (contentPacksProperties.GetContentPackVariant(variant =>
            variant.IAPGameProductName == name || variant.FullPriceIAPGameProductName == name) is not { Reward.IsEmpty: false } bought)
        {
            return false;
        }

        ProductConsumers.Present(
            popupManager, GiftBoxType.PurpleYellow, bought.Reward, CurrenciesEarnedReason.IAP, WarehouseSource.IAP, () =>
            {
                Analytics.ContentPackPurchased(name);
                productConsumedCallback(true);
            });
        return true;
    }
}
