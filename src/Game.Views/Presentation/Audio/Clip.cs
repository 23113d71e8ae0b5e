/*
 * Names the short sounds, the scenes and the kinds of audio that the players work with, and ranks
 * the clips by importance. AudioManager finds a clip's sound under "clip/" plus the member's name,
 * so renaming a member changes which sound is looked up. SoundEffectPlayer hands the importance on
 * with the clip it plays.
 */
namespace Brambleholt.Presentation;

/// <summary>Every short sound of the game.</summary>
public enum Clip
{
    LevelUp = 0,
    PlaceRoad = 2,
    ButtonClick = 3,
    QuestComplete = 4,
    Demolish = 5,
    Speedup = 6,
    UpgradeBuilding = 7,
    CollectXP = 8,
    LiftBuilding = 9,
    DropBuilding = 10,
    MoveBuilding = 11,
    NewBuilding = 12,
    FlipBuilding = 13,
    SceneryDestroy = 14,
    ChestAppear = 15,
    ChestHitFloor = 16,
    ChestCoins = 17,
    ChestClose = 18,
    ChestDisappear = 19,
    ChestCollect = 20,
    Woosh = 21,
    PopupOpen = 24,
    PopupClose = 25,
    IAPCompleted = 26,
    CollectCoinsCash = 27,
    ToggleClick = 28,
    ConstructionFinished = 29,
    CoinsCashSpent = 30,
    TreasureChestItemDrop = 32,
    TreasureChestOpenTap = 33,
    TreasureChestEnter = 34,
    TreasureChestClose = 35,
    TreasureChestIdleWiggle = 36,
    TreasureChestBurstOpen = 37,
    TreasureChestBurstOpen2 = 38,
    CollectCurrency = 39,
    ShowReward = 42,
    OpenGiftBoxPling = 47,
    Click = 59,
    SplashScreen = 63,
    CollectAppeal = 64,
    MiningMadnessPickaxe = 65,
    MiningMadnessDynamite = 66,
    MiningMadnessTNT = 67,
    MiningMadnessTileBreak = 68,
    MiningMadnessFind = 69,
    MiningMadnessClink = 70,
    MiningMadnessCrate = 71,
    Refusal = 80,
    Projector = 81,
    BoxOnWood = 82,
    Stamp = 83,
    GuestCheerChild = 100,
    GuestCheerHigh = 101,
    GuestCheerLow = 102,
    GuestHm = 103,
    Speech = 104,
    Firework = 105,
    Heart = 106,
    ShipsBell = 107,
    Shutter = 108,
    Basket = 109,
    HeldBreath = 110,
    Birth = 111,
    NotYet = 112,
    Sticker = 113,
    Coaster = 114,
    BarnDoor = 115,
}

/// <summary>
/// A clip without an arm of its own ranks as an event: Click gives 0, PopupOpen 2, Stamp 3 by the
/// default arm, and LevelUp 3 + 1 = 4.
/// </summary>
public static class ClipExtensions
{
    /// <summary>Of whatever happens in the park.</summary>
    public const int EventImportance = 3;

    /// <summary>
    /// Of what happens in one instant, the most telling is heard best: a tap that opens a window as the window, and a window that
    /// brings news as the news.
    /// </summary>
    public static int GetImportance(this Clip clip) => clip switch
    {
        Clip.Click or Clip.ButtonClick or Clip.ToggleClick or Clip.MoveBuilding => 0,
        Clip.PopupClose => 1,
        Clip.PopupOpen => 2,
        Clip.LevelUp or Clip.SplashScreen => EventImportance + 1,
        _ => EventImportance,
    };
}

/// <summary>
/// Music and ambience share these scenes but don't cover the same ones: WorldMap and Dig have only
/// an ambience, Welcome only music. Asking for the kind that is lacking logs an error and gives
/// that of Game.
/// </summary>
public enum MusicScene
{
    Welcome = 0,
    Game = 1,
    WorldMap = 2,
    Disabled = 3,
    Dig = 4,
}

[Flags]
public enum AudioTypeFlags
{
    None = 0,
    SoundEffect = 1,
    Music = 2,
    /// <summary>
    /// 1 | 2 = 3, so both tests in AudioManager.Mute pass.
    /// </summary>
    All = SoundEffect | Music,
}
