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

/// <summary>
/// Saves power while the player does something else. Whoever is in the middle of an animation may ask for the full frame rate
/// even then.
/// </summary>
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
        UpdateFrameRate();
    }

    public static void PopUnlimitedFPSRequest(FPSLimitRequestSource requester)
    {
        UnlimitedFPSRequesters.Remove(requester);
        UpdateFrameRate();
    }

    private static void UpdateFrameRate() =>
        App.TargetFrameRate = App.HasFocus || UnlimitedFPSRequesters.Count > 0 ? UnlimitedFPS : LimitedFPS;

    /// <summary>Tells the limiter when the player turns away.</summary>
    public sealed class FocusListener : Component
    {
        protected override void OnFocus(bool focused) => UpdateFrameRate();
    }
}
