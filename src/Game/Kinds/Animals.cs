/*
 * Sorts animals and habitat things by biome, use, gender and age; a thing of biome Any fits every
 * habitat.
 */
namespace Brambleholt.Kinds;

public enum HabitatBiomeType
{
    Any = 0,
    Arctic = 1,
    Savanna = 2,
    Forest = 3,
    Jungle = 4,
    SeaLife = 5,
    Mountains = 6,
}

public enum HabitatObjectType
{
    Decoration = 0,
    SleepingHut = 1,
    Toy = 2,
    FoodTray = 3,
}

public enum AnimalGender
{
    Male = 0,
    Female = 1,
}

public enum AnimalAge
{
    Adult = 0,
    Baby = 1,
}
