namespace Brambleholt.Popups;

public enum HUDRegionHideRequestSource
{
    PhotoMode = 0,
    Popup = 1,
    HUD = 2,
    Cheater = 3,
    StoryChapterButton = 4,
    Tutorial = 5,
    Cutscene = 6,
    HUDVideoButton = 7,
    SpecialDealButton = 8,
    NewMessagesButton = 9,
    PremiumShopButton = 10,
    PersonalizedQuestsButton = 11,
    QuestButton = 12,
    CollectionButton = 13,
    StickerBookButton = 14,
    Visiting = 15,
}

/// <summary>
/// Somebody's wish to have regions out of the way. A region comes back when the last request that names it is withdrawn;
/// whoever files a request withdraws that same object.
/// </summary>
public sealed class HUDRegionHideRequest(HUDRegionHideRequestSource source, HUDRegionFlags flags)
{
    public HUDRegionHideRequestSource Source => source;

    public ulong Flags => flags.Flags;
}
