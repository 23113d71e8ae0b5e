/*
 * Describes the parts of a building as a currency: key, prices and unlock level come from the
 * parts' own section, while rarity, availability, exclusiveness and picture come from the
 * building. ReadAll finds that building by its key and hands it to the private constructor, so no
 * instance is made without one. The base class calls GetMultiplierType and GetEntityCurrencyName
 * when it works out prices and texts.
 */
namespace Brambleholt.Economy;

/// <summary>The parts of a machine: each stage of building it takes some.</summary>
public sealed class PartProperties : EntityCurrencyProperties
{
    public const string PropertiesTypeKey = "part";

    private readonly string _stringReference;

    private PartProperties(IPropertyDictionary properties, BuildingProperties building, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties) =>
        (BuildingProperties, _stringReference) = (building, properties.GetProperty<string>("stringReference"));

    public BuildingProperties BuildingProperties { get; }

    /// <summary>
    /// The building's key, unlike BaseKey, which names the currency that is counted in the balance.
    /// </summary>
    public override string ObjectBaseKey => BuildingProperties.BaseKey;

    public override Rarity Rarity => BuildingProperties.BuildingRarity;

    public override GridObjectAvailability ObjectAvailability => BuildingProperties.Availability;

    public override ILocalizedString LocalizedName => Localization.Key(_stringReference);

    public override string PictureName => $"building/{BuildingProperties.BaseKey}";

    public override bool IsExclusive => BuildingProperties.IsExclusive;

    /// <summary>Parts of a machine that doesn't exist are good for nothing, and left out.</summary>
    public static IReadOnlyList<PartProperties> ReadAll(IPropertyDictionaryRoot root, BuildingPropertiesList buildings, MultiplierProperties multiplierProperties) =>
        [.. root.GetPropertyDictionariesWithType(PropertiesTypeKey, section =>
            buildings.GetBuildingProperties(section.GetProperty<string>("buildingBaseKey")) is { } building
                ? new PartProperties(section, building, multiplierProperties)
                : null).OfType<PartProperties>()];

    public override ILocalizedString GetEntityCurrencyName(long amount) => Localization.PluralKey("building_part", amount);

    /// <summary>
    /// GetPurchaseCost scales a price by this: three parts at 5 gold each cost 15 times the
    /// multiplier for PartGoldCost. Other currencies give null, which is handed to GetMultiplier as
    /// it is.
    /// </summary>
    protected override MultiplierType? GetMultiplierType(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Cash => MultiplierType.PartCashCost,
        CurrencyType.Gold => MultiplierType.PartGoldCost,
        CurrencyType.PurpleGem => MultiplierType.PartPurpleGemCost,
        CurrencyType.Bolt => MultiplierType.PartBoltCost,
        CurrencyType.ResearchToken => MultiplierType.PartResearchTokenCost,
        _ => null,
    };
}
