namespace Brambleholt.Core;

/// <summary>What is worth a bar of its own for a moment.</summary>
public sealed class CurrencyCollectionPopoutProperties(IPropertyDictionaryRoot root)
{
    public IReadOnlySet<CurrencyType> PopoutCurrencies { get; } =
        root.GetPropertyDictionary("currencyCollectionPopout").GetOptionalPropertyList<CurrencyType>("popoutCurrencies").ToHashSet();
}
