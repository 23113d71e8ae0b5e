/*
 * Saves a quest subject to a storage node and builds it again from there. Read and Write mirror
 * each other: enums go in as values, while buildings, species, animals and habitat objects go in
 * as keys that Read looks up in the balance data. The property names serve as storage keys, so
 * renaming a property also changes where its saved value is looked for. A value added to one
 * method needs its counterpart in the other.
 */
namespace Brambleholt.Quests;

/// <summary>What was chosen for a player stays what it is, whatever the balance data say later.</summary>
public sealed partial record QuestSubject
{
    public static QuestSubject Read(StorageDictionary storage, Properties properties)
    {
        var (buildings, habitatGridObjects) = (properties.BuildingPropertiesList, properties.HabitatGridObjectPropertiesList);
        // What isn't listed here, such as UpgradeLevel, FoodStorageType or GiftCode, comes back
        // with its default, as Write doesn't store it either.
        return new QuestSubject
        {
            Building = buildings.GetBuildingProperties(GetKey(nameof(Building)), allowNull: true),
            BuildingType = storage.GetNullableEnum<BuildingType>(nameof(BuildingType)),
            DecorationType = storage.GetNullableEnum<DecorationType>(nameof(DecorationType)),
            Rarity = storage.GetNullableEnum<Rarity>(nameof(Rarity)),
            Species = habitatGridObjects.GetSpeciesProperties(GetKey(nameof(Species))),
            Animal = habitatGridObjects.GetAnimalProperties(GetKey(nameof(Animal))),
            Gender = storage.GetNullableEnum<AnimalGender>(nameof(Gender)),
            Age = storage.GetNullableEnum<AnimalAge>(nameof(Age)),
            BiomeType = storage.GetNullableEnum<HabitatBiomeType>(nameof(BiomeType)),
            HabitatObject = habitatGridObjects.GetHabitatObjectProperties(GetKey(nameof(HabitatObject))),
            HabitatObjectType = storage.GetNullableEnum<HabitatObjectType>(nameof(HabitatObjectType)),
            Currency = storage.GetNullableEnum<CurrencyType>(nameof(Currency)),
            Island = storage.GetNullableEnum<IslandId>(nameof(Island)),
        };

        // Tells a missing key from a stored one: missing gives null, which stands for a subject
        // that doesn't name the thing.
        string? GetKey(string name) => storage.Contains(name) ? storage.Get(name, "") : null;
    }

    public void Write(StorageDictionary storage)
    {
        storage.SetOrRemove(nameof(Building), Building?.BaseKey);
        storage.SetOrRemoveEnum(nameof(BuildingType), BuildingType);
        storage.SetOrRemoveEnum(nameof(DecorationType), DecorationType);
        storage.SetOrRemoveEnum(nameof(Rarity), Rarity);
        // Species, animals and habitat objects are stored by FullBaseKey but buildings by BaseKey;
        // the lookups in Read are handed these same strings.
        storage.SetOrRemove(nameof(Species), Species?.FullBaseKey);
        storage.SetOrRemove(nameof(Animal), Animal?.FullBaseKey);
        storage.SetOrRemoveEnum(nameof(Gender), Gender);
        storage.SetOrRemoveEnum(nameof(Age), Age);
        storage.SetOrRemoveEnum(nameof(BiomeType), BiomeType);
        storage.SetOrRemove(nameof(HabitatObject), HabitatObject?.FullBaseKey);
        storage.SetOrRemoveEnum(nameof(HabitatObjectType), HabitatObjectType);
        storage.SetOrRemoveEnum(nameof(Currency), Currency);
        storage.SetOrRemoveEnum(nameof(Island), Island);
    }
}
