/*
 * Describes what a laboratory sells and which slots it has. BoostShopBuildingModule matches the
 * boost keys against the known boosts and makes one BoostSlot for each entry in Slots, where
 * UnlockCost decides whether it starts open.
 */
namespace Brambleholt.World;

/// <summary>A place for one running boost.</summary>
public sealed class BoostSlotProperties(IPropertyDictionary properties)
{
    /// <summary>
    /// Also names the slot's saved state; after a rename, what was saved under the old key is no
    /// longer read.
    /// </summary>
    public string BaseKey => properties.BaseKey;

    /// <summary>Invalid for a place that is open from the start.</summary>
    public Currency UnlockCost { get; } = properties.GetOptionalProperty("unlockCost", Currency.Invalid);
}

/// <summary>Sells boosts.</summary>
public sealed class BoostLaboratoryBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "boostLaboratory";

    public override BuildingType BuildingType => BuildingType.BoostLaboratory;

    public IReadOnlyList<string> PurchasableBoostsBaseKeys { get; } = properties.GetPropertyList<string>("purchasableBoostsBaseKeys");

    public IReadOnlyList<BoostSlotProperties> Slots { get; } =
        properties.GetAllNestedPropertyDictionariesWithType("boostSlot", section => new BoostSlotProperties(section));
}
