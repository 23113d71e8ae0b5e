namespace Brambleholt.Core;

/// <summary>Who may want the full frame rate.</summary>
public enum FPSLimitRequestSource
{
    BuildingBuilder,
    CameraOperator,
    BasePopup,
    BuildingWarehousePopup,
    LanguageSelectPopup,
    LevelUpPopup,
    QuestPopup,
    ReceiveRewardPopup,
    ShopPopup,
    PartsPopup,
    CurrencyDealsPopup,
    ChestPopup,
    ChestContentsPopup,
    AppealLevelUpPopup,
    GiftBoxRewardPopup,
    CurrencyIAPShopPopup,
    ContentPacksOverviewPopup,
    NotificationChannelPopup,
    MilestonesEventPopup,
    PremiumShopPopup,
    SocialPopup,
    StoryChapterPopup,
    XPInfoPopup,
    ToolsQueuePopup,
    WorldMapPopup,
    RollerCoasterResearchPopup,
    ActivateBoostPopup,
    VisitorCenterInfoPopup,
    DailyQuestsPopup,
    HabitatObjectBuilder,
    AnimalPreview,
    CardsPopup,
}

/// <summary>Saves power while nothing much moves: the full frame rate is for those who ask for it.</summary>
public static class FPSLimiter
{
    public const int LimitedFPSDefault = 30;
    public const int UnlimitedFPSDefault = 60;

    private static readonly HashSet<FPSLimitRequestSource> UnlimitedFPSRequesters = [];

    public static int LimitedFPS { get; set; } = LimitedFPSDefault;

    public static int UnlimitedFPS { get; set; } = UnlimitedFPSDefault;

    public static void PushUnlimitedFPSRequest(FPSLimitRequestSource requester)
    {
        UnlimitedFPSRequesters.Add(requester);
        App.TargetFrameRate = UnlimitedFPS;
    }

    public static void PopUnlimitedFPSRequest(FPSLimitRequestSource requester)
    {
        UnlimitedFPSRequesters.Remove(requester);
        if (UnlimitedFPSRequesters.Count == 0) App.TargetFrameRate = LimitedFPS;
    }
}
