/*
 * Turns the game's data for special offers into objects that don't change afterwards.
 * SpecialDealsManagerProperties reads the pause between offers from the "specialDeals" section and
 * makes one SpecialDealProperties from each dictionary of the type "specialDeal". Keys of
 * buildings, animals and habitat objects are looked up in the two lists while the objects are
 * built, so those lists must be filled before.
 */
namespace Brambleholt.Store;

public enum SpecialDealAvailabilityType
{
    OnlyIfNoDealPurchased = 0,
    Always = 1,
}

/// <summary>An offer for a few hours, made to whoever has reached a level.</summary>
public sealed class SpecialDealProperties(IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
{
    public const string PropertiesTypeKey = "specialDeal";

    /// <summary>
    /// SpecialDealsManager saves a deal's state under this key, so a changed identifier cuts a
    /// player off from what was saved, and two deals must not share one.
    /// </summary>
    public string Identifier { get; } = properties.GetOptionalProperty("identifier", properties.BaseKey);

    /// <summary>Each that was reached allows one start.</summary>
    public IReadOnlyList<int> UnlockLevels { get; } = properties.GetPropertyList<int>("unlockLevels");

    public double DurationInMinutes { get; } = properties.GetProperty<double>("durationInMinutes");

    /// <summary>
    /// A bought product is matched by its GameProductName against this, not by its Identifier.
    /// </summary>
    public string PriceIdentifier { get; } = properties.GetProperty<string>("priceIdentifier");

    /// <summary>The product that shows what it costs singly.</summary>
    public string OriginalPriceIdentifier { get; } = properties.GetOptionalProperty("originalPriceIdentifier", "");

    public string StringReference { get; } = properties.GetProperty<string>("stringReference");

    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");

    public GiftBoxType GiftBoxType { get; } = properties.GetOptionalProperty("giftBoxType", GiftBoxType.YellowPurple);

    public SpecialDealAvailabilityType AvailabilityType { get; } = properties.GetOptionalProperty("availabilityType", SpecialDealAvailabilityType.OnlyIfNoDealPurchased);

    /// <summary>
    /// Any of the four lists may be left out. OfType drops a building lookup that gives null. When
    /// nothing at all remains the reward is empty, and the manager refuses to consume the purchase.
    /// </summary>
    public Reward Reward { get; } = new(
        new CurrenciesRewardOption(properties.GetOptionalProperty("currencyRewards", Currencies.Empty)),
        new BuildingsRewardOption(properties.GetOptionalPropertyList<string>("buildingRewards").Select(key => buildings.GetBuildingProperties(key)).OfType<BuildingProperties>()),
        new AnimalsRewardOption(habitatGridObjects.GetAllAnimalProperties(properties.GetOptionalPropertyList<string>("animalRewards"))),
        new HabitatObjectsRewardOption(habitatGridObjects.GetAllHabitatObjectProperties(properties.GetOptionalPropertyList<string>("habitatObjectRewards"))));
}

public sealed class SpecialDealsManagerProperties(IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
{
    /// <summary>After a deal has ended nobody is bothered for so long.</summary>
    public double DurationInMinutesBetweenSpecialDeals { get; } = root.GetPropertyDictionary("specialDeals").GetProperty<double>("durationInMinutesBetweenSpecialDeals");

    /// <summary>
    /// The order counts: the manager starts the first deal that can start. Disabled deals are in
    /// here too and are filtered out there.
    /// </summary>
    public IReadOnlyList<SpecialDealProperties> SpecialDeals { get; } = root.GetPropertyDictionariesWithType(
        SpecialDealProperties.PropertiesTypeKey, section => new SpecialDealProperties(section, buildings, habitatGridObjects));
}
