/*
 * Carries a content pack and one variant of it to the window, and tells which store products
 * belong to it.
 */
namespace Brambleholt.Popups;

/// <summary>Shows all that is in a bundle.</summary>
public sealed class ContentPackPopupRequest(ContentPackProperties contentPackProperties, ContentPackVariantProperties? variant = null)
    : PopupRequest(enqueue: false)
{
    public ContentPackProperties ContentPackProperties => contentPackProperties;

    /// <summary>
    /// Without a given variant the pack's first is taken, so its list must not be empty then.
    /// </summary>
    public ContentPackVariantProperties Variant { get; } = variant ?? contentPackProperties.ContentPackVariants[0];

    public override bool Offers(StoreProduct product) =>
        product.Category == StoreProductCategory.ContentPack
            && (product.GameProductName == Variant.FullPriceIAPGameProductName || product.GameProductName == Variant.IAPGameProductName);
}
