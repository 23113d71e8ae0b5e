/*
 * Maps each type of request to the function that builds its window, and builds the host in which
 * windows and shade live. PopupManagerView gets the table through its PopupTemplates property,
 * looks up a request's type, calls the function with its own node as parent, then initializes the
 * window and keeps it for later requests. The windows therefore leave this code without a Game or
 * a PopupManager. Host puts shade and windows below one node, because the order of siblings there
 * decides what covers what.
 */
namespace Brambleholt.Ui;

/// <summary>Every popup of the game, and how its window is built.</summary>
public static class PopupTemplates
{
    /// <summary>
    /// Looked up with the request's exact type: a subclass of a listed request doesn't find its
    /// parent's entry, and a type without an entry is logged as an error and shows nothing. The
    /// function is also the key under which PopupManagerView keeps the window. Delegates for the
    /// same static method are equal, so two requests that name New with the same window type would
    /// share one window, while a separate lambda in each entry would give each its own. A type
    /// listed twice doesn't throw here: the later entry wins.
    /// </summary>
    public static IReadOnlyDictionary<Type, Func<Node, Popup>> All { get; } = new Dictionary<Type, Func<Node, Popup>>
    {
        [typeof(AnimalBreedingUnlockedPopupRequest)] = New<AnimalBreedingUnlockedPopup>,
        [typeof(AnimalCollectionPopupRequest)] = New<AnimalCollectionPopup>,
        [typeof(AnimalHasRetiredPopupRequest)] = New<AnimalHasRetiredPopup>,
        [typeof(AnimalMaturesPopupRequest)] = New<AnimalMaturesPopup>,
        [typeof(AnimalsMaturePopupRequest)] = New<AnimalsMaturePopup>,
        [typeof(AnimalPreviewPopupRequest)] = New<AnimalPreviewPopup>,
        [typeof(AnimalReleaseToWildlifePopupRequest)] = New<AnimalReleaseToWildlifePopup>,
        [typeof(AchievementsInformationPopupRequest)] = New<AchievementsInformationPopup>,
        [typeof(ActivateBoostPopupRequest)] = New<ActivateBoostPopup>,
        [typeof(AdventCalendarPopupRequest)] = New<AdventCalendarPopup>,
        [typeof(AnimalStatsPopupRequest)] = New<AnimalStatsPopup>,
        [typeof(AppealLevelUpPopupRequest)] = New<AppealLevelUpPopup>,
        [typeof(BirthPopupRequest)] = New<BirthPopup>,
        [typeof(BreedingCenterPopupRequest)] = New<BreedingCenterPopup>,
        [typeof(BreedingCenterSelectAnimalPopupRequest)] = New<BreedingCenterSelectAnimalPopup>,
        [typeof(BreedingProcessPopupRequest)] = New<BreedingProcessPopup>,
        [typeof(BoostLaboratoryPopupRequest)] = New<BoostLaboratoryPopup>,
        [typeof(BuildConfirmPopupRequest)] = New<BuildConfirmPopup>,
        [typeof(BuildHabitatObjectConfirmPopupRequest)] = New<BuildHabitatObjectConfirmPopup>,
        [typeof(BuildingPopupRequest)] = New<BuildingPopup>,
        [typeof(BuyExpansionPopupRequest)] = New<BuyExpansionPopup>,
        [typeof(ChestContentsPopupRequest)] = New<ChestContentsPopup>,
        [typeof(ChestGrandPrizeOverviewPopupRequest)] = New<ChestGrandPrizeOverviewPopup>,
        [typeof(ChestPopupRequest)] = New<ChestPopup>,
        [typeof(CloudStorageConflictPopupRequest)] = New<CloudStorageConflictPopup>,
        [typeof(EmergencyExpansionsEventAnnouncementPopupRequest)] = New<EmergencyExpansionEventAnnouncementPopup>,
        [typeof(EventCalendarPopupRequest)] = New<EventCalendarPopup>,
        [typeof(ContentPackPopupRequest)] = New<ContentPackPopup>,
        [typeof(ConsentSettingsPopupRequest)] = New<ConsentSettingsPopup>,
        [typeof(ConvertEntityCurrencyPopupRequest)] = New<ConvertEntityCurrencyPopup>,
        [typeof(CraneHireBuyPopupRequest)] = New<CraneHireBuyPopup>,
        [typeof(CurrencyIAPShopPopupRequest)] = New<CurrencyIAPShopPopup>,
        [typeof(FilmPopupRequest)] = New<FilmPopup>,
        [typeof(CleanTrashModePopupRequest)] = New<CleanTrashModePopup>,
        [typeof(DailyBonusPopupRequest)] = New<DailyBonusPopup>,
        [typeof(DailyQuestsPopupRequest)] = New<DailyQuestsPopup>,
        [typeof(FeedModePopupRequest)] = New<FeedModePopup>,
        [typeof(FriendsPopupRequest)] = New<FriendsPopup>,
        [typeof(GenericPopupRequest)] = New<GenericPopup>,
        [typeof(GetMoreCurrencyIAPPopupRequest)] = New<GetMoreCurrencyIAPPopup>,
        [typeof(ExtraBuildingPopupRequest)] = New<ExtraBuildingPopup>,
        [typeof(GetMorePopupRequest)] = New<GetMorePopup>,
        [typeof(GiftShopPopupRequest)] = New<GiftShopPopup>,
        [typeof(GiftBoxRewardPopupRequest)] = New<GiftBoxRewardPopup>,
        [typeof(GridObjectInformationPopupRequest)] = New<GridObjectInformationPopup>,
        [typeof(IslandLoadingPopupRequest)] = New<IslandLoadingPopup>,
        [typeof(LanguageSelectPopupRequest)] = New<LanguageSelectPopup>,
        [typeof(LegendaryBuildingChestUnlockPopupRequest)] = New<LegendaryBuildingChestUnlockPopup>,
        [typeof(LeaderboardPopupRequest)] = New<LeaderboardPopup>,
        [typeof(LeaderboardScoreInformationPopupRequest)] = New<LeaderboardScoreInformationPopup>,
        [typeof(LeaderboardEventEndPopupRequest)] = New<LeaderboardEventEndPopup>,
        [typeof(LeaderboardEventInfoPopupRequest)] = New<LeaderboardEventInfoPopup>,
        [typeof(LeaderboardEventPopupRequest)] = New<LeaderboardEventPopup>,
        [typeof(MilestonesEventPopupRequest)] = New<MilestonesEventPopup>,
        [typeof(MilestonesEventEndPopupRequest)] = New<MilestonesEventEndPopup>,
        [typeof(MilestonesEventInfoPopupRequest)] = New<MilestonesEventInfoPopup>,
        [typeof(GoldPassPopupRequest)] = New<GoldPassPopup>,
        [typeof(LevelUpPopupRequest)] = New<LevelUpPopup>,
        [typeof(MovieTheaterPopupRequest)] = New<MovieTheaterPopup>,
        [typeof(LinkDevicePopupRequest)] = New<LinkDevicePopup>,
        [typeof(NotificationChannelPopupRequest)] = New<NotificationChannelPopup>,
        [typeof(NewsletterPopupRequest)] = New<NewsletterPopup>,
        [typeof(OtherGamePopupRequest)] = New<OtherGamePopup>,
        [typeof(OtherGamesPopupRequest)] = New<OtherGamesPopup>,
        [typeof(CommunityPopupRequest)] = New<CommunityPopup>,
        [typeof(RideEffectPopupRequest)] = New<RideEffectPopup>,
        [typeof(RateUsPopupRequest)] = New<RateUsPopup>,
        [typeof(SubmitFeedbackPopupRequest)] = New<SubmitFeedbackPopup>,
        [typeof(NameInputPopupRequest)] = New<NameInputPopup>,
        [typeof(NimbalLoginPopupRequest)] = New<NimbalLoginPopup>,
        [typeof(NimbalRegisterPopupRequest)] = New<NimbalRegisterPopup>,
        [typeof(MunchingMadnessEventAnnouncementPopupRequest)] = New<MunchingMadnessEventAnnouncementPopup>,
        [typeof(NotEnoughPopupRequest)] = New<NotEnoughPopup>,
        [typeof(OneTimeOfferPopupRequest)] = New<OneTimeOfferPopup>,
        [typeof(PersonalizedQuestsPopupRequest)] = New<PersonalizedQuestsPopup>,
        [typeof(PartsPopupRequest)] = New<PartsPopup>,
        [typeof(PurchaseAnimalPopupRequest)] = New<PurchaseAnimalPopup>,
        [typeof(PreviewModePopupRequest)] = New<PreviewModePopup>,
        [typeof(QuestPopupRequest)] = New<QuestPopup>,
        [typeof(PhotoModePopupRequest)] = New<PhotoModePopup>,
        [typeof(QuitGamePopupRequest)] = New<QuitGamePopupGame>,
        [typeof(OrderCenterPopupRequest)] = New<OrderCenterPopup>,
        [typeof(OrderOverviewPopupRequest)] = New<OrderOverviewPopup>,
        [typeof(ReceiveRewardPopupRequest)] = New<ReceiveRewardPopup>,
        [typeof(SelectAvatarPopupRequest)] = New<SelectAvatarPopup>,
        [typeof(ResearchBuildingPopupRequest)] = New<ResearchBuildingPopup>,
        [typeof(ResearchPopupRequest)] = New<ResearchPopup>,
        [typeof(SellBuildingPopupRequest)] = New<SellBuildingPopup>,
        [typeof(SettingsPopupRequest)] = New<SettingsPopup>,
        [typeof(RoadSelectionPopupRequest)] = New<RoadSelectionPopup>,
        [typeof(ShopPopupRequest)] = New<ShopPopup>,
        [typeof(SimpleAnnouncementPopupRequest)] = New<SimpleAnnouncementPopup>,
        [typeof(SpecialDealPopupRequest)] = New<SpecialDealPopup>,
        [typeof(SpeedUpPopupRequest)] = New<SpeedUpPopup>,
        [typeof(StickerBookPopupRequest)] = New<StickerBookPopup>,
        [typeof(StarterSpeciesPopupRequest)] = New<StarterSpeciesPopup>,
        [typeof(SpinnerPopupRequest)] = New<SpinnerPopup>,
        [typeof(StartingCurrenciesPopupRequest)] = New<StartingCurrenciesPopup>,
        [typeof(StoryChapterPopupRequest)] = New<StoryChapterPopup>,
        [typeof(SupplyModePopupRequest)] = New<SupplyModePopup>,
        [typeof(ToolsQueuePopupRequest)] = New<ToolsQueuePopup>,
        [typeof(TutorialCharacterSelectionPopupRequest)] = New<TutorialCharacterSelectionPopup>,
        [typeof(VisitorCenterInfoPopupRequest)] = New<VisitorCenterInfoPopup>,
        [typeof(VisitorCenterPopupRequest)] = New<VisitorCenterPopup>,
        [typeof(GuideGuestPopupRequest)] = New<GuideGuestPopup>,
        [typeof(VisitorQuestPopupRequest)] = New<VisitorQuestPopup>,
        [typeof(WaterModePopupRequest)] = New<WaterModePopup>,
        [typeof(WarehousePopupRequest)] = New<WarehousePopup>,
        [typeof(WateringInfoPopupRequest)] = New<WateringInfoPopup>,
        [typeof(UnlockIslandPopupRequest)] = New<UnlockIslandPopup>,
        [typeof(WatchVideoAdConfirmationPopupRequest)] = New<WatchVideoAdConfirmationPopup>,
        [typeof(WorldMapPopupRequest)] = New<WorldMapPopup>,
        [typeof(XPInfoPopupRequest)] = New<XPInfoPopup>,
        [typeof(ZooEntranceInfoPopupRequest)] = New<ZooEntranceInfoPopup>,
        [typeof(ZooEntrancePopupRequest)] = New<ZooEntrancePopup>,
    };

    /// <summary>Where popups open, with the shade below them.</summary>
    public static readonly Template<PopupManagerView> Host = new(() =>
    {
        // Made first, since the host needs it twice: as a property, to show and hide it, and as a
        // child, to be ordered among the windows.
        var background = BuildModalBackground();
        var host = new PopupManagerView { PopupTemplates = All, ModalBackground = background };
        // The node isn't lost though the result is discarded: host.Node leads to it, and GetPopup
        // adds the windows there later. The shade must be their sibling, because ModalBackground
        // moves it by SiblingIndex to just below the newest popup that asked for it.
        _ = new Node("Popups", host) { background.Node };
        return host;
    });

    /// <summary>
    /// Fits the table's delegate type although it returns T, since a delegate's method may return a
    /// more derived class. The window needs a public constructor without parameters, and that
    /// constructor has to build the layout without Game or PopupManager: Initialize sets them only
    /// after this method has returned, and until then PopupManager throws.
    /// </summary>
    private static T New<T>(Node parent) where T : Popup, new()
    {
        var popup = new T();
        // The root goes directly below the parent, because UpdatePopupDepth looks for popups only
        // among the direct children of the host's node.
        parent.Add(popup.Shell.Root);
        return popup;
    }

    /// <summary>
    /// Makes a new shade with its parts wired, but still active and without a camera.
    /// ModalBackground.Initialize sets the camera, switches the node off and starts listening for
    /// the end of the fade, so it has to run before the first Show.
    /// </summary>
    public static ModalBackground BuildModalBackground()
    {
        // The tweener's track changes this object and the node carries it, so both must get the
        // same instance. It runs from 0 to 1, and back on hiding, while the picture keeps its own
        // alpha of 0.62: after 0.1 of the 0.2 s the fade stands at 0.5 and the shade at about
        // 0.31.
        var fade = new Fade();
        var shade = new Picture { Color = Color.Hex("2A1608").WithAlpha(0.62f) };
        var touch = new Button { IsBackground = true };
        var background = new ModalBackground
        {
            Canvas = new Canvas(),
            ShowTweener = new Tweener
            {
                Tracks = [new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.2f, Curve = Curve.Linear() }],
            },
        };
        // No popup is bound here: OnBackgroundClicked looks up the newest one at the time of the
        // tap, so this one subscription serves them all.
        touch.Clicked += background.OnBackgroundClicked;
        // Canvas, tweener and fade sit on the same node as the ModalBackground, so switching that
        // node off takes away shade and touch together. Picture and button share a child that
        // fills it, so the area that is darkened is also the area that takes taps.
        _ = new Node("ModalBackground", background.Canvas, new CanvasFit(), background, background.ShowTweener, fade)
        {
            new Node("Shade", shade, touch).Filling(),
        };
        return background;
    }
}
