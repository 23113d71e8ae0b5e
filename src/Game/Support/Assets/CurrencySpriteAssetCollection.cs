namespace Brambleholt.Support;

/// <summary>The pictures of currencies. Parts and cards show what they belong to and have none of their own here.</summary>
public static class CurrencySpriteAssetCollection
{
    public static Sprite? GetCurrencySprite(Currency currency) => GetCurrencySprite(currency.ToCurrencyType());

    public static Sprite? GetCurrencySprite(CurrencyType currencyType)
    {
        var sprite = Sprites.Find($"currency/{currencyType}");
        if (sprite is null) Log.Error($"No currency sprite available for currencyType: {currencyType}");
        return sprite;
    }

    /// <summary>How much of it there is to buy; what isn't sold in heaps shows its plain picture.</summary>
    public static Sprite? GetCurrencyIapVisualisation(CurrencyType currencyType, IapVisualisationType type) =>
        Sprites.Find($"currency/{currencyType}/{type}") ?? GetCurrencySprite(currencyType);
}
