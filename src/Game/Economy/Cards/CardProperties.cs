/*
 * Describes the card of one species, taking name, rarity and key from the species, and picture and
 * availability from its first animal. The species must therefore have at least one animal before
 * those two are read. Prices and the rest come from EntityCurrencyProperties, which this class
 * tells what is special to cards.
 */
namespace Brambleholt.Economy;

/// <summary>The cards of a species: enough of them, and one of its animals moves in.</summary>
public sealed class CardProperties(IPropertyDictionary properties, SpeciesProperties speciesProperties, MultiplierProperties multiplierProperties)
    : EntityCurrencyProperties(properties, multiplierProperties)
{
    public const string PropertiesBaseKey = "Card";

    public SpeciesProperties SpeciesProperties => speciesProperties;

    /// <summary>Looks out of the card.</summary>
    public AnimalProperties DisplayAnimalProperties => speciesProperties.Animals[0];

    /// <summary>
    /// The key of the species, not of the animal shown.
    /// </summary>
    public override string ObjectBaseKey => speciesProperties.FullBaseKey;

    public override Rarity Rarity => speciesProperties.Rarity;

    public override GridObjectAvailability ObjectAvailability => DisplayAnimalProperties.Availability;

    public override ILocalizedString LocalizedName => speciesProperties.LocalizedName;

    public override string PictureName => DisplayAnimalProperties.PictureName;

    public override bool IsExclusive => AvailabilityType == EntityCurrencyAvailabilityType.Exclusive;

    /// <summary>Whoever had one of its animals knows the species.</summary>
    public override bool IsUnlocked(int level, GameStats gameStats) =>
        gameStats.AllHabitatGridObjectStats.GetAddedAnimals(new AnimalFilter(speciesProperties)).Value > 0 || base.IsUnlocked(level, gameStats);

    public override ILocalizedString GetEntityCurrencyName(long amount) => Localization.PluralKey("x_card", amount);

    /// <summary>
    /// Picks the multiplier for a card's price by the currency it is paid in; null means that cards
    /// have none for that currency.
    /// </summary>
    protected override MultiplierType? GetMultiplierType(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Cash => MultiplierType.CardCashCost,
        CurrencyType.Gold => MultiplierType.CardGoldCost,
        CurrencyType.PurpleGem => MultiplierType.CardPurpleGemCost,
        CurrencyType.CardDust => MultiplierType.CardDustCost,
        _ => null,
    };
}
