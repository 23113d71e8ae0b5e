/*
 * Reads the sticker book's settings: the level that opens it and its pages, each with its species
 * and a building as reward. Species and buildings are looked up in the lists handed in, so those
 * must be filled first.
 */
namespace Brambleholt.Habitats;

/// <summary>The pages of the sticker book. Without any it stays closed.</summary>
public sealed class StickerBookProperties
{
    public StickerBookProperties(IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        var properties = root.GetPropertyDictionary("stickerBook");
        UnlockLevel = properties.GetProperty<int>("unlockLevel");
        // A missing section gives an empty list, which keeps StickerBookManager.IsUnlocked false
        // at every level.
        StickerCollections = properties.TryGetNestedPropertyDictionary("stickerCollections", out var pages)
            ? pages.GetAllNestedPropertyDictionariesWithType(
                StickerCollectionProperties.PropertiesTypeKey,
                section => new StickerCollectionProperties(section, buildings, habitatGridObjects))
            : [];
    }

    public int UnlockLevel { get; }

    public IReadOnlyList<StickerCollectionProperties> StickerCollections { get; }
}

public sealed class StickerCollectionProperties(IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
{
    public const string PropertiesTypeKey = "stickerCollection";

    /// <summary>
    /// StickerBookManager saves a page under this name, so changing it parts the page from its
    /// saved reward mark.
    /// </summary>
    public string Identifier { get; } = properties.GetOptionalProperty("identifier", properties.FullBaseKey);

    public string LocalizationKey { get; } = properties.GetProperty<string>("localizationKey");

    public IReadOnlyList<SpeciesProperties> Species { get; } = habitatGridObjects.GetAllSpeciesProperties(properties.GetPropertyList<string>("species"));

    public BuildingProperties BuildingReward { get; } = buildings.GetBuildingProperties(properties.GetProperty<string>("buildingReward"))!;

    /// <summary>
    /// Disabled pages are still read in full; StickerBookManager leaves them out.
    /// </summary>
    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");
}
