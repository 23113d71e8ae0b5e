/*
 * Sorts what stands on the island by purpose, look and facing. Only BuildingType is a set of
 * flags, whose groups can be tested with a bitwise and; the other enums hold one value at a time.
 */
namespace Brambleholt.Kinds;

/// <summary>What a building is for. Groups are made of the single kinds.</summary>
[Flags]
public enum BuildingType
{
    None = 0,
    Decoration = 1,
    Attraction = 2,
    PowerGenerator = 4,
    OrderCenter = 8,
    Commercial = 16,
    SpecialDecoration = 32,
    TrashCan = 64,
    RollerCoaster = 128,
    RollerCoasterResearch = 256,
    MovieTheater = 512,
    BoostLaboratory = 1024,
    OrvaneHq = 2048,
    Habitat = 4096,
    FoodStorage = 8192,
    WaterStorage = 16384,
    ZookeeperProvider = 32768,
    BreedingCenter = 65536,
    AllFacilities = Commercial,
    /// <summary>
    /// Leaves out attractions, commercial buildings, roller coasters, habitats and both kinds of
    /// decoration.
    /// </summary>
    AllSpecialBuildings = PowerGenerator | OrderCenter | TrashCan | RollerCoasterResearch | MovieTheater | BoostLaboratory | OrvaneHq
        | FoodStorage | WaterStorage | ZookeeperProvider | BreedingCenter,
    AllDecorations = Decoration | SpecialDecoration,
    AllSpecial = AllSpecialBuildings | SpecialDecoration,
    /// <summary>
    /// Equals 2 to the 17th less 1, which is every bit from Decoration up to BreedingCenter. It is
    /// a plain number, so a further kind at 131072 would not be included until this is raised.
    /// </summary>
    AllBuildings = 131071,
    AllSupplyBuildings = Attraction | OrderCenter | RollerCoaster,
    AllPowerBuildings = Attraction | PowerGenerator | OrderCenter | Commercial | RollerCoaster,
    AllBoostBuildings = Attraction | Commercial,
    /// <summary>
    /// Everything but habitats and the two kinds of decoration.
    /// </summary>
    AllLevelBuildings = AllSpecialBuildings | Attraction | Commercial | RollerCoaster,
    AllStorageBuildings = FoodStorage | WaterStorage,
    AllZookeeperBuildings = Habitat | ZookeeperProvider,
}

/// <summary>What a new level brings, as the player reads it.</summary>
public enum LevelupBuildingType
{
    None = 0,
    Attraction = 1,
    AttractionStage = 2,
    SpecialFacility = 3,
    Facility = 4,
    Decoration = 5,
    /// <summary>
    /// A value of its own and not a mask: 6 has no bitwise relation to the members around it.
    /// </summary>
    All = 6,
    RollerCoaster = 7,
    RollerCoasterStage = 8,
}

/// <summary>Which of a guest's wishes a building answers.</summary>
public enum BuildingCategory
{
    None = 0,
    Flowers = 1,
    Food = 2,
    Drinks = 3,
    Toilets = 4,
    FirstAid = 5,
    TrashCan = 6,
    RestingSpot = 7,
}

public enum DecorationType
{
    Miscellaneous = 0,
    Tree = 1,
    Bush = 2,
    Lantern = 3,
    Bench = 4,
    Park = 5,
    Fountain = 6,
    Flower = 7,
    Statue = 8,
    Plaza = 9,
    Sign = 10,
    TrashCan = 11,
}

public enum FoodStorageType
{
    VegetableGarden = 0,
    MeatLaboratory = 1,
    FishFarm = 2,
}

public enum AttractionSpecialEffectType
{
    Music = 0,
    Show = 1,
}

/// <summary>Which way an object on the island faces.</summary>
public enum GridObjectDirection
{
    /// <summary>
    /// Each step up is a quarter turn clockwise on the compass, and after SouthEast the circle
    /// closes at 0.
    /// </summary>
    SouthWest = 0,
    NorthWest = 1,
    NorthEast = 2,
    SouthEast = 3,
}
