namespace Brambleholt.Economy;

/// <summary>The cards of a species: enough of them, and one of its animals moves in.</summary>
public sealed class CardProperties(IPropertyDictionary properties, SpeciesProperties speciesProperties, MultiplierProperties multiplierProperties)
    : EntityCurrencyProperties(properties, multiplierProperties)
{
    public const string PropertiesBaseKey = "Card";

    public SpeciesProperties SpeciesProperties => speciesProperties;

    public override string ObjectBaseKey => speciesProperties.FullBaseKey;

    public override Rarity Rarity => speciesProperties.Rarity;

    public override ILocalizedString LocalizedName => speciesProperties.LocalizedName;

    public bool IsExclusive => AvailabilityType == EntityCurrencyAvailabilityType.Exclusive;

    public override ILocalizedString GetEntityCurrencyName(long amount) => Localization.PluralKey("x_card", amount);

    protected override MultiplierType? GetMultiplierType(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Cash => MultiplierType.CardCashCost,
        CurrencyType.Gold => MultiplierType.CardGoldCost,
        CurrencyType.PurpleGem => MultiplierType.CardPurpleGemCost,
        CurrencyType.CardDust => MultiplierType.CardDustCost,
        _ => null,
    };
}
