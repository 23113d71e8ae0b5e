namespace Brambleholt.Store;

/// <summary>An offer and its products, of which one is sold at a time.</summary>
public abstract class ShopProductBundleBase(StoreProduct normalStoreProduct)
{
    public StoreProduct NormalStoreProduct => normalStoreProduct;

    /// <summary>The one that is sold now.</summary>
    public virtual StoreProduct ActiveProduct => normalStoreProduct;
}

/// <summary>A pack of coins or gold. While there is a sale it may bring more.</summary>
public sealed class CurrencyShopProductBundle(
    StoreProduct normalStoreProduct, IReadOnlyList<StoreProduct> saleStoreProducts, CurrencyIapProperties properties, Sales sales, GameState gameState)
    : ShopProductBundleBase(normalStoreProduct)
{
    public CurrencyIapProperties Properties => properties;

    public Currency NormalCurrency => NormalStoreProduct.GetCurrencies(gameState)[0];

    public Currency ActiveCurrency => ActiveProduct.GetCurrencies(gameState)[0];

    /// <summary>A sale of the whole currency comes before one of this pack, and less to pay before more to get.</summary>
    public override StoreProduct ActiveProduct
    {
        get
        {
            var currency = NormalCurrency.ToCurrencyType();
            return FindOnSale(sales.Find(currency, StoreProductSaleType.AnyDiscount)) ?? FindOnSale(sales.Find(currency, StoreProductSaleType.AnyExtraValue))
                ?? FindOnSale(sales.Find(properties.Identifier, StoreProductSaleType.AnyDiscount))
                ?? FindOnSale(sales.Find(properties.Identifier, StoreProductSaleType.AnyExtraValue))
                ?? NormalStoreProduct;
        }
    }

    private StoreProduct? FindOnSale(Sale? sale) => sale is null ? null : saleStoreProducts.FirstOrDefault(product => product.SaleType == sale.SaleType);
}

/// <summary>Something that costs less for some days, like a look of the gate.</summary>
public sealed class DiscountableShopProductBundle(StoreProduct normalStoreProduct, StoreProduct? discountedStoreProduct, Sales sales) : ShopProductBundleBase(normalStoreProduct)
{
    public override StoreProduct ActiveProduct => Sale is null ? NormalStoreProduct : discountedStoreProduct ?? NormalStoreProduct;

    public Sale? Sale => sales.Find(NormalStoreProduct.GameProductName, StoreProductSaleType.AnyDiscount);
}

public sealed class CombiDealShopProductBundle(StoreProduct normalStoreProduct, CombiDealIapProperties properties) : ShopProductBundleBase(normalStoreProduct)
{
    public CombiDealIapProperties Properties => properties;

    /// <summary>How much more it is worth than it costs: 1 is twice as much.</summary>
    public decimal FindDealAmount(ShopManager shopManager, IAPStore store) => properties.BonusCalculationType switch
    {
        CombiDealBonusCalculationType.OriginalPrice => FindRatioToOriginalPrice(store) - 1m,
        CombiDealBonusCalculationType.CalculatedValue => Math.Max(0m, FindWorth(shopManager) / Math.Max(1m, NormalStoreProduct.LocalPrice) - 1m),
        _ => 0m,
    };

    private decimal FindRatioToOriginalPrice(IAPStore store)
    {
        var original = properties.OriginalPriceIdentifier.Length == 0 ? null : store.FindProduct(product => product.GameProductName == properties.OriginalPriceIdentifier);
        if (original is null) return 1m;
        var deal = NormalStoreProduct;
        if (original.Price > 0 && deal.Price > 0) return original.Price / deal.Price;
        if (original.EuroPrice > 0 && deal.EuroPrice > 0) return original.EuroPrice / deal.EuroPrice;
        return original.DollarPrice > 0 && deal.DollarPrice > 0 ? original.DollarPrice / deal.DollarPrice : 1m;
    }

    /// <summary>What its coins and gold cost in the first packs of these.</summary>
    private decimal FindWorth(ShopManager shopManager)
    {
        var currencies = shopManager.GetCurrencies(NormalStoreProduct);
        return Worth(CurrencyType.Cash) + Worth(CurrencyType.Gold);

        decimal Worth(CurrencyType type) => shopManager.GetShopBundles(type).FirstOrDefault() is { NormalCurrency.Value: > 0 } pack
            ? currencies.GetValue(type) / (decimal)pack.NormalCurrency.Value * pack.NormalStoreProduct.LocalPrice
            : 0m;
    }
}
