/*
 * Numbers the regions for HUDRegionFlags, which uses each value as a bit position in a ulong:
 * values have to stay distinct and between 0 and 63.
 */
namespace Brambleholt.Popups;

/// <summary>The parts of the park's heads-up display that can be hidden on their own.</summary>
public enum HUDRegionType
{
    /// <summary>
    /// Takes bit 0 like any other region, so HUDRegionFlags.All contains it.
    /// </summary>
    None = 0,
    Level = 1,
    CurrencyBars = 2,
    ShopButton = 3,
    CollectionButton = 4,
    RoadsButton = 5,
    ChallengesButton = 6,
    WarehouseButton = 7,
    StickerBookButton = 8,
    SupplyModeButton = 9,
    SettingsButton = 10,
    MagnifyingGlassToggle = 11,
    UpgradesToggle = 12,
    PhotoModeButton = 13,
    WorldMapButton = 14,
    PersonalizedQuestsButton = 15,
    Appeal = 16,
    StoryChapterButton = 17,
    HUDVideoButton = 18,
    SpecialDealButton = 19,
    EventButtons = 20,
    BoostButtons = 21,
    PremiumShopButton = 22,
    HomeButton = 23,
    AssetPacksButton = 24,
    EntranceButton = 26,
    FeedModeButton = 28,
}
