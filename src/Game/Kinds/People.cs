/*
 * Gives fixed numbers to the kinds of walkers, what they feel and carry, and the faces and
 * backgrounds of characters and avatars. WalkerGender and WalkerUnlockType are sets of bits that
 * can be joined with |, while the other enums name one choice at a time. A field that was never
 * set reads as the member with number 0, which is None in some enums and a real choice in others,
 * such as Cash or Mascot.
 */
namespace Brambleholt.Kinds;

/// <summary>Who is on the way; saves know them by number.</summary>
public enum WalkerType
{
    Pedestrian = 0,
    Car = 1,
    Boat = 2,
}

/// <summary>What guests bring along over their heads.</summary>
public enum WalkerBalloonType
{
    Cash = 0,
    XP = 1,
    SilverKey = 2,
    VisitorQuest = 3,
    Event = 4,
}

public enum WalkerPathType
{
    Straight = 0,
    Rounded = 1,
    Sidewalk = 2,
    Centered = 3,
}

public enum WalkerEmotionType
{
    None = 0,
    Happy = 1,
    Nauseous = 2,
    Tired = 3,
    Angry = 4,
    Hungry = 5,
    Thirsty = 6,
    ToiletUrge = 7,
}

public enum EntrancePersonType
{
    Mascot = 0,
    Visitor = 1,
    Beach = 2,
    Harbour = 3,
}

public enum DialogCharacterType
{
    None = 0,
    CharacterFemale = 1,
    CharacterMale = 2,
}

public enum TutorialCharacterType
{
    Unknown = 0,
    CharacterFemale = 1,
    CharacterMale = 2,
}

public enum AvatarBackgroundType
{
    Blue = 0,
    Green = 1,
    Pink = 2,
    Gold = 3,
    Purple = 4,
}

public enum AvatarPortraitType
{
    Avatar00 = 0,
    Avatar01 = 1,
    Avatar02 = 2,
    Avatar03 = 3,
    Avatar04 = 4,
    Avatar05 = 5,
    Avatar06 = 6,
    Avatar07 = 7,
    Avatar08 = 8,
    Avatar09 = 9,
    Avatar10 = 10,
    Avatar11 = 11,
    Avatar12 = 12,
    Avatar13 = 13,
    Avatar14 = 14,
    Avatar15 = 15,
    Avatar16 = 16,
    Avatar17 = 17,
    Avatar18 = 18,
    Avatar19 = 19,
    Avatar20 = 20,
    Avatar21 = 21,
    Avatar22 = 22,
    Avatar23 = 23,
    Avatar24 = 24,
    Avatar25 = 25,
    Avatar26 = 26,
    Avatar27 = 27,
    Avatar28 = 28,
    Avatar29 = 29,
    Avatar30 = 30,

    /// <summary>The sample friend's; nobody else can have it.</summary>
    DummyAvatar = 31,
}

public enum WalkerRole
{
    Guest = 0,
    Employee = 1,
}

/// <summary>
/// Both bits together make All, 1 | 2 = 3, so asking whether Male is among them takes a mask and
/// not ==.
/// </summary>
[Flags]
public enum WalkerGender
{
    None = 0,
    Male = 1,
    Female = 2,
    All = Male | Female,
}

/// <summary>Themes whose people come once the player has them.</summary>
[Flags]
public enum WalkerUnlockType
{
    None = 0,
    UnderwaterRealmsBundle = 1,
    LostJungleBundle = 2,
    ArcticAuroraBundle = 4,
    AmericanSpiritBundle = 8,
    AustralianOutbackBundle = 16,
    WildWingsBundle = 32,
    /// <summary>
    /// Up to WildWingsBundle the bit is 1 &lt;&lt; (number in ContentPackType - 1). From here on
    /// that breaks, as some packs there have no bit: this one is number 8 there, and the shift
    /// would give 128, which is OrientalFortuneBundle.
    /// </summary>
    GroundhogDayBundle = 64,
    OrientalFortuneBundle = 128,
    SpringFeverBundle = 256,
    TropicalTikiBundle = 512,
}
