/*
 * Reads the deals for a currency from the properties: a deal names its currency and holds its
 * nested options, each with a cost, a profit and a type. These values are read once, at
 * construction. Only the film source is worked out anew when asked for, from the type of the
 * profit.
 */
namespace Brambleholt.Rewards;

/// <summary>How a player gets more of a currency without paying real money.</summary>
public sealed class CurrencyDealProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "currencyDeal";

    public string CurrencyName { get; } = properties.GetProperty<string>("currencyName");

    public IReadOnlyList<CurrencyDealOptionProperties> DealOptions { get; } =
        properties.GetAllNestedPropertyDictionariesWithType(CurrencyDealOptionProperties.PropertiesTypeKey, section => new CurrencyDealOptionProperties(section));
}

public sealed class CurrencyDealOptionProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "currencyDealOption";

    /// <summary>
    /// The numbers are written out, so changing the order of the names doesn't change their values.
    /// </summary>
    public enum CurrencyDealOptionType
    {
        Buy = 0,
        Sell = 1,
        Video = 2,
    }

    public Currency Cost { get; } = properties.GetProperty<Currency>("cost");

    public Currency Profit { get; } = properties.GetProperty<Currency>("profit");

    /// <summary>
    /// FilmSource doesn't look at this but only at the profit, so it gives an answer for Buy and
    /// Sell too.
    /// </summary>
    public CurrencyDealOptionType DealType { get; } = properties.GetProperty<CurrencyDealOptionType>("dealType");

    /// <summary>What a film for it is watched for.</summary>
    public VideoSource FilmSource => Profit.ToCurrencyType() switch
    {
        CurrencyType.Ticket => VideoSource.GetMoreTickets,
        CurrencyType.MiningMadnessEventFirstMaterial
            or CurrencyType.MiningMadnessEventSecondMaterial
            or CurrencyType.MiningMadnessEventThirdMaterial => VideoSource.GetMoreMiningMaterials,
        _ => VideoSource.GetMorePopup,
    };
}
