namespace Brambleholt.Quests;

/// <summary>What a wish asks for. Saves know it by number.</summary>
public enum ObjectiveType
{
    BuildBuilding = 0,
    TotalBuildings = 1,
    UpgradeBuilding = 2,
    AddAnimal = 3,
    TotalAnimals = 4,
    BreedAnimal = 5,
    FeedAnimal = 6,
    AddHabitatObject = 7,
    TotalHabitatObjects = 8,
    CollectFacilityProfit = 9,
    CollectHabitatProfit = 10,
    GuideVisitors = 11,
    WaterFlowers = 12,
}

public enum ProfitMeasurementType
{
    NumberOfTimes = 0,
    TotalAmount = 1,
}

/// <summary>Which place a wish is made for.</summary>
public enum Priority
{
    Primary = 0,
    Secondary = 1,
    Tertiary = 2,
}
