namespace Brambleholt.Tutorials;

/// <summary>Every lesson there is, in the order in which they are tried. Saved as a number.</summary>
public enum TutorialType
{
    Introduction = 1,
    BuildFirstZookeeperProvider = 2,
    FeedFirstSpecies = 3,
    BuildFirstFoodStorage = 4,
    BuildFirstPowerGenerator = 5,
    CollectFirstAppeal = 6,
    BuildFirstFacility = 7,
    BuildFirstDecoration = 8,
    BuildFirstBreedingCenter = 9,
    BuildFirstFlower = 10,
    UpgradeFirstFacility = 11,
    AddFirstAdultAnimal = 12,
    AddFirstSleepingHut = 13,
    AddFirstToy = 14,
    AddFirstDecoration = 15,
    BreedFirstSpecies = 17,
    HighlightChest = 18,
    HighlightFestivalTerrain = 19,
    GiftShop = 20,
    WorldMap = 21,
    GetMoreXP = 22,
    Tournament = 26,
    ParkFestivalEvent = 23,
    MiningMadnessEvent = 24,
    AdventureLandEvent = 25,
    HighlightPersonalizedQuests = 32,
    NextDeed = 33,
    StoryReward = 34,
    FirstBirth = 35,
    FirstFind = 36,
    FirstMap = 37,
    ManyTills = 38,
}

public static class TutorialTypes
{
    private static readonly Dictionary<TutorialType, string> Sequences = Enum.GetValues<TutorialType>().ToDictionary(static type => type, static type => $"{type}Sequence");

    /// <summary>By this name wishes and the story ask for a lesson.</summary>
    public static string GetSequence(this TutorialType type) => Sequences[type];
}
