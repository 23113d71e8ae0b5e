/*
 * Gives fixed numbers to the packs, banners, piles, boxes, crates and chests of the shops and
 * rewards. Each enum names one choice at a time, and the numbers don't run without gaps
 * everywhere, nor do they all start at 0.
 */
namespace Brambleholt.Kinds;

public enum ContentPackType
{
    PremiumShop = 0,
    UnderwaterRealmsBundle = 1,
    LostJungleBundle = 2,
    ArcticAuroraBundle = 3,
    AmericanSpiritBundle = 4,
    AustralianOutbackBundle = 5,
    WildWingsBundle = 6,
    OrvaneFestivalBundle = 7,
    GroundhogDayBundle = 8,
    LoversDenBundle = 9,
    OrientalFortuneBundle = 10,
    SpringFeverBundle = 11,
    TropicalTikiBundle = 12,
    DesertOasisBundle = 13,
}

public enum SaleBannerType
{
    Sale = 0,
    Free = 1,
}

public enum IapVisualisationType
{
    SmallPile = 0,
    MediumPile = 1,
    LargePile = 2,
    ExtraLargePile = 3,
    Suitcase = 4,
    Safe = 5,
}

public enum GiftBoxType
{
    BluePink = 0,
    PurpleYellow = 1,
    WhiteGold = 2,
    BlueYellow = 3,
    /// <summary>
    /// The number 4 is left out, so counting from 0 to the last box meets a value without a name.
    /// </summary>
    YellowPurple = 5,
    WhiteRed = 6,
    PinkBlue = 7,
}

public enum RewardHeaderTitleType
{
    Default = 0,
    Congratulations = 1,
    Finish = 2,
}

/// <summary>
/// The number is the length of a side, and 0, which an unset field holds, is no size.
/// </summary>
public enum TransportCrateSizes
{
    Size1x1 = 1,
    Size2x2 = 2,
    Size3x3 = 3,
}

public enum ChestType
{
    Free = 0,
    Silver = 1,
    Golden = 2,
    Diamond = 3,
    Challenge = 4,

    /// <summary>It lay on new land.</summary>
    Land = 5,
}
