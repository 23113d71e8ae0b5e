namespace Brambleholt.Kinds;

/// <summary>Where a player can get a thing.</summary>
[Flags]
public enum GridObjectAvailability
{
    Nowhere = 0,
    Shop = 1,
    Chest = 2,
    DailyBonus = 4,
    ResearchCenter = 8,
    BreedingCenter = 16,
    StickerBook = 32,
    All = 63,
}

/// <summary>How the player came by a thing. Saves know it by number.</summary>
public enum GridObjectObtainSource
{
    Unknown = 0,
    Console = 1,
    Initial = 2,
    ShopPurchase = 3,
    GoldPurchaseExtra = 4,
    Reward = 5,
    Chest = 6,
    RoadBuilder = 7,
    Tutorial = 8,
    Breeding = 9,
    StarterSpecies = 10,
}
