namespace Brambleholt.Support;

/// <summary>The pictures of currencies. Parts and cards show what they belong to and have none of their own here.</summary>
public static class CurrencySpriteAssetCollection
{
    /// <summary>What a festival collects has its sign, for as long as it runs.</summary>
    private static readonly Dictionary<CurrencyType, Sprite> Dressed = [];

    /// <param name="sprite">None for its own again.</param>
    public static void Dress(CurrencyType currencyType, Sprite? sprite)
    {
        if (sprite is null) Dressed.Remove(currencyType);
        else Dressed[currencyType] = sprite;
    }

    public static Sprite? GetCurrencySprite(Currency currency) => GetCurrencySprite(currency.ToCurrencyType());

    public static Sprite? GetCurrencySprite(CurrencyType currencyType)
    {
        var sprite = Dressed.GetValueOrDefault(currencyType) ?? Sprites.Find($"currency/{currencyType}");
        if (sprite is null) Log.Error($"No currency sprite available for currencyType: {currencyType}");
        return sprite;
    }

    /// <summary>How much of it there is to buy; what isn't sold in heaps shows its plain picture.</summary>
    public static Sprite? GetCurrencyIapVisualisation(CurrencyType currencyType, IapVisualisationType type) =>
        Sprites.Find($"currency/{currencyType}/{type}") ?? GetCurrencySprite(currencyType);
}
