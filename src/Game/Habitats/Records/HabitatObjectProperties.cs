/*
 * Describes the things in a habitat that are not animals. Biome, rarity and name come from their
 * own data, not from a species, and ObjectType decides what a thing may do, such as going into the
 * warehouse or making breeding possible.
 */
namespace Brambleholt.Habitats;

/// <summary>Trays, toys, huts and whatever makes a habitat pretty.</summary>
public sealed class HabitatObjectProperties(IPropertyDictionary properties) : HabitatGridObjectProperties(properties)
{
    public const string PropertiesTypeKey = "habitatObject";

    public HabitatObjectType ObjectType { get; } = properties.GetProperty<HabitatObjectType>("objectType");

    public Currency TimedUnlockCost { get; } = properties.GetProperty<Currency>("timedUnlockCost");

    public override string StringReference { get; } = properties.GetProperty<string>("stringReference");

    public override HabitatBiomeType BiomeType { get; } = properties.GetProperty<HabitatBiomeType>("biomeType");

    public override Rarity Rarity { get; } = properties.GetProperty<Rarity>("rarity");

    /// <summary>
    /// Built from the key, so a new key in the data needs a picture of the same name.
    /// </summary>
    public override string PictureName => $"habitatObject/{FullBaseKey}";

    /// <summary>
    /// Paid with the price in the data, where animals ask for cards.
    /// </summary>
    public override Currency PurchaseCost => TimedUnlockCost;

    public override ILocalizedString LocalizedSubtitle => BiomeType.ToLocalizedString();

    /// <summary>The tray belongs to the habitat.</summary>
    public override bool CanBeStoredInWarehouse => ObjectType != HabitatObjectType.FoodTray;

    /// <summary>
    /// Only huts count; a toy or a tray makes no difference to this.
    /// </summary>
    public bool RequiredForBreeding => ObjectType == HabitatObjectType.SleepingHut;

    public override ILocalizedString GetPluralLocalizedType(long amount) => Localization.PluralKey("item", amount);
}
