namespace Brambleholt.Popups;

/// <summary>Shows all that is in a bundle.</summary>
public sealed class ContentPackPopupRequest(ContentPackProperties contentPackProperties) : PopupRequest(enqueue: false)
{
    public ContentPackProperties ContentPackProperties => contentPackProperties;

    public override bool Offers(StoreProduct product) =>
        contentPackProperties.ContentPackVariants.Any(variant => variant.FullPriceIAPGameProductName == product.GameProductName);
}
