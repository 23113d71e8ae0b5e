/*
 * Names the formats, the states of a provider and the purposes of a film, which the providers,
 * managers and settings share. The numbers are written out, so a new entry need not shift the
 * others.
 */
namespace Brambleholt.Films;

/// <summary>How a film comes to be seen: asked for, or by itself.</summary>
public enum AdType
{
    Video = 0,
    Interstitial = 1,
    RewardedInterstitial = 2,
    AppOpen = 3,
}

public enum AdState
{
    /// <summary>
    /// The state of a new provider, being the default value.
    /// </summary>
    None = 0,
    Requesting = 1,
    Available = 2,
    /// <summary>
    /// Set when a film begins; FilmProvider refuses to refill until it ends.
    /// </summary>
    Showing = 3,
}

/// <summary>What a film is watched for.</summary>
public enum VideoSource
{
    Unknown = 0,
    CheatMenu = 1,
    Interstitial = 2,
    CurrencyConversionSpeedup = 3,
    SpeedupTimerButton = 4,
    ClaimFreeOffer = 5,
    GiftShopBonusReward = 6,
    DailyBonusReward = 7,
    DoubleOngoingQuestReward = 8,
    DailyQuest = 9,
    ExtendBabyPhase = 10,
    DoubleStartingCurrencies = 11,
    MultiplyCashProfit = 12,
    CollectAllProfit = 13,
    DoubleWeeklyChallengeReward = 14,
    WeeklyChallengeSpeedupCooldown = 15,
    HUDVideoButton = 16,
    OpenFreeChest = 17,
    BonusFreeChestReward = 18,
    AppOpen = 19,
    MovieTheater = 20,
    EventBoost = 21,
    MilestonesEventTaskQuest = 22,
    GetMorePopup = 23,
    /// <summary>
    /// The gaps in the numbers, as before this one, leave the other values as they are.
    /// </summary>
    GetMoreTickets = 25,
    StoryChapterTaskQuest = 27,
    GetMoreMiningMaterials = 28,
    InstantOrder = 29,
}
