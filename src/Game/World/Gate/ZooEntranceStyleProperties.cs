namespace Brambleholt.World;

/// <summary>One way for the gate to look, and what it costs. Without a price everybody has it.</summary>
public sealed class ZooEntranceStyleProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "zooEntranceStyle";

    public string FullBaseKey { get; } = properties.FullBaseKey;

    public ZooEntranceStyleType Style { get; } = properties.GetProperty<ZooEntranceStyleType>("style");

    /// <summary>The store's product; nothing when the store doesn't sell it.</summary>
    public string PriceIdentifier { get; } = properties.GetOptionalProperty("priceIdentifier", "");

    public Currency CurrencyCost { get; } = properties.GetOptionalProperty("currencyCost", Currency.Invalid);

    public Currency DiscountedCurrencyCost { get; } = properties.GetOptionalProperty("discountedCurrencyCost", Currency.Invalid);

    public bool IsSoldInStore => PriceIdentifier.Length > 0;

    public bool IsUnlockedByDefault => !IsSoldInStore && !CurrencyCost.IsValid;

    /// <summary>What a sale of it names.</summary>
    public string SaleName => IsSoldInStore ? PriceIdentifier : FullBaseKey;
}
