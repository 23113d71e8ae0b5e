namespace Brambleholt.Habitats;

/// <summary>Where pairs become families. It has so many rooms, one for each pair.</summary>
public sealed class BreedingCenterBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "breedingCenter";

    public IReadOnlyList<BreedingSlotProperties> BreedingSlots { get; } =
        properties.GetAllNestedPropertyDictionariesWithType(BreedingSlotProperties.PropertiesTypeKey, section => new BreedingSlotProperties(section));

    public override BuildingType BuildingType => BuildingType.BreedingCenter;

    /// <summary>It opens its own window.</summary>
    public override bool ShowBuildingPopup => false;
}

public sealed class BreedingSlotProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "breedingSlot";

    public string Identifier { get; } = properties.FullBaseKey;

    /// <summary>Rooms without a price are open from the start.</summary>
    public Currency UnlockCost { get; } = properties.GetOptionalProperty("unlockCost", Currency.Invalid);

    public bool IsFree => !UnlockCost.IsValid || UnlockCost.Value <= 0;
}
