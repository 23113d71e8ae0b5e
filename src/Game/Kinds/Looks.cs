/*
 * Numbers the looks that the game can choose from: sprites, particles, floating signs, materials,
 * fonts, weather and entrance styles. The numbers are written out and some have gaps, so a value
 * can't be found by counting members, and a loop from zero to the last number meets undefined
 * ones.
 */
namespace Brambleholt.Kinds;

/// <summary>
/// Unused numbers lie between the members, such as 7, 52 and 60.
/// </summary>
public enum UISpriteType
{
    GameIcon = 0,
    BoostMedium = 1,
    Crane = 2,
    RedCross = 3,
    SpecialEffectMusic = 4,
    SpecialEffectShow = 5,
    Habitat = 6,
    CitizensIcon = 8,
    JobsIcon = 9,
    HappinessIcon = 10,
    BalloonIcon = 11,
    GoldBackgroundOutlineShop1 = 12,
    LandmarkBackgroundOutlineShop1 = 13,
    LandmarkBuildingFrame = 14,
    ExpansionChest = 15,
    DemolishIcon = 16,
    DemolishCancelIcon = 17,
    WaitIcon = 18,
    UpgradeIcon = 19,
    WaitIconSmall = 20,
    LevelUp = 21,
    GoldFrameOutline = 22,
    LandmarkFrameOutline = 23,
    GoldFrameOutlineShop2 = 24,
    LandmarkFrameOutlineShop2 = 25,
    DefaultAvatar = 26,
    NoAnimal = 27,
    AdultMale = 28,
    AdultFemale = 29,
    BabyMale = 30,
    BabyFemale = 31,
    VideoSmallest = 32,
    GoldFrameOutlineStorage = 33,
    LandmarkFrameOutlineStorage = 34,
    ExclamationBalloonIcon = 35,
    FillBarCommon = 36,
    FillBarRare = 37,
    FillBarLegendary = 38,
    WarehouseSlot = 39,
    AnimalBorderRare = 40,
    AnimalBorderLegendary = 41,
    FreeChest = 42,
    SilverChest = 43,
    GoldenChest = 44,
    DiamondChest = 45,
    SleepingHut = 46,
    Toy = 47,
    Decoration = 48,
    LikesReceived = 49,
    PlayDaysStreak = 50,
    BuyExpansion = 51,
    TrashIcon = 53,
    WateringCan = 58,
    ChallengeChest = 59,
    AnimalBorderRareSmall = 61,
    AnimalBorderLegendarySmall = 62,
    Alert = 63,
}

public enum ParticleType
{
    GoldFountain = 0,
    CashFountain = 1,
    SceneryDestroy = 2,
    UICashReward = 3,
    UIGoldReward = 4,
    UIXpReward = 5,
    UISilverKeyReward = 6,
    UIGoldKeyReward = 7,
    UIDiamondKeyReward = 8,
    RoadPlacement = 9,
}

/// <summary>What rises from an object when something has been gained.</summary>
public enum PlingType
{
    Currency = 0,
    TrashCollected = 4,
    Text = 5,
    EventCurrency = 7,
}

/// <summary>What floats over an object of the island.</summary>
public enum OverlayType
{
    Progress = 0,
    Countdown = 2,
    Profit = 3,
    OrderCenterProgress = 4,
    EmotionParticle = 5,
    RoutineAction = 6,
    RadialProgress = 7,
}

/// <summary>How colours are drawn.</summary>
public enum MaterialType
{
    /// <summary>
    /// Lies below zero, so a field that was never set holds UITransparent and not None.
    /// </summary>
    None = -1,
    UITransparent = 0,
    UIClip = 1,
    /// <summary>
    /// The grey materials are also listed in IsGrayscale; a new one has to be entered there as
    /// well.
    /// </summary>
    UIClipGreyscale = 2,
    SpriteTransparent = 3,
    SpriteGreyScale = 4,
    SpriteAddColor = 5,
    SpriteGreyscaleTint = 6,
    UITransparentGreyscale = 7,
    SpriteTransparentTintLighten = 8,
    UITransparentLocked = 9,
    UIClipLocked = 10,
    WaterCaustics = 11,
    WaterCausticsGrayscale = 12,
    UISticker = 13,
    UIStickerLocked = 14,
}

public enum SpriteSize
{
    Smallest = 0,
    Medium = 1,
    Large = 2,
    Special = 3,
    /// <summary>
    /// Comes after Special, so comparing numbers doesn't compare sizes.
    /// </summary>
    ExtraLarge = 4,
}

public enum FontType
{
    /// <summary>
    /// Starts at 1, so a value that was never set is 0 and matches no font.
    /// </summary>
    Default = 1,
    ThaiSupported = 2,
}

public enum WeatherType
{
    Default = 0,
    RaysOfSunshine = 1,
    LightRain = 2,
    LeafsBlowing = 3,
    DustWaves = 4,
    LightSnow = 5,
}

/// <summary>
/// Each style needs a name in ToLocalizedString, which throws for those it doesn't know.
/// </summary>
public enum ZooEntranceStyleType
{
    Default = 0,
    Roses = 1,
    Lanterns = 2,
}

public enum ZooEntranceSpriteType
{
    /// <summary>
    /// Must be set on purpose, since the default value 0 is ZooEntrance.
    /// </summary>
    None = -1,
    ZooEntrance = 0,
    Expansion = 1,
    Tree = 2,
}
