/*
 * Builds a park in one pass: basic services first, then islands and buildings, chests and shops,
 * quests, and the events at the end. Keep notes a feature in _kept, and the keyed Keep also hands
 * it its node; Serialize goes through that list forwards and Release backwards, so the place of a
 * line decides both what a feature can be given and when it is let go. Where two features need
 * each other, the later one reaches the earlier through a closure, an event, a setter or a late
 * Begin or Initialize. If anything throws on the way, what was kept so far is released.
 */
namespace Brambleholt.Core;

/// <summary>
/// One park with everything that runs it. Each feature is one object with a save node of its own; they are made in this
/// order, and each gets only what was made before it. A new feature adds a line here and its property in Game.Features.cs;
/// what is kept is saved and let go with the park.
/// </summary>
public sealed partial class Game
{
    /// <summary>
    /// These two values lie directly in the park's root, beside the nodes of the features, so no
    /// feature may take either name as its key.
    /// </summary>
    private const string FirstVersionKey = "FirstVersion";
    private const string NewGameBuildNumberKey = "NewGameBuildNumber";

    /// <summary>
    /// Holds plain objects because not every feature can be both saved and released: Serialize and
    /// Release each test for the interface they need and pass over the others. The order of adding
    /// is the order of making.
    /// </summary>
    private readonly List<object> _kept = [];
    private readonly StorageDictionary _storage;
    private readonly OMBGameVersion _firstVersion;
    /// <summary>
    /// Read once and written back unchanged at each save, so that it goes on telling where the park
    /// began.
    /// </summary>
    private readonly int _newGameBuildNumber;

    public Game(StorageController storageController, Device device, Forever forever)
    {
        _storage = storageController.GameRoot;
        // Compared by reference: only the one shared ForVisits instance makes a visited park. That
        // instance has no server, news or other games, so the null checks on these further down
        // leave out their features as well.
        IsVisited = forever == Forever.ForVisits;
        _firstVersion = _storage.GetVersion(FirstVersionKey);
        // A park without the number takes that of the running build. One begun in build 120 and
        // opened in build 150 still reads 120, since Serialize wrote it down; a new one in build
        // 150 gets 150.
        _newGameBuildNumber = _storage.Get(NewGameBuildNumberKey, OMBGameVersion.BuildNumber);
        UserProperties.SetNewGameBuildNumber(_newGameBuildNumber);
        // Asked before any feature fetches its node, so the answer tells of the save as it was
        // loaded. A visited park counts as known whatever its save holds.
        var isKnownPark = IsVisited || _storage.Contains("GameStats");
        GameRoutineRunner = Keep(new RoutineRunner("GameRoutineRunner"));
        try
        {
            // Read once for the whole life of the park: overrides that come later don't exchange
            // this object. A visit gets the one instance that Forever keeps for all visits, the
            // player's own park either the shipped numbers or a new set with the overrides
            // applied.
            Properties = forever.ReadProperties();
            EventQuerier = new EventQuerier();
            SpeedUps = new SpeedUps();
            // Takes the querier while it is still unfilled. It must hold on to the object itself,
            // for the events are put into that same object at the end of the constructor.
            var timeGroupMultipliers = new EventTimeGroupMultipliers(EventQuerier, SpeedUps);
            Timing = Keep("Timing", node => new Timing(node, timeGroupMultipliers));
            CriticalProcesses = new CriticalProcesses();
            EngagementTracker = new EngagementTracker(GameRoutineRunner, isAtHome: !IsVisited);
            PopupManager = Keep(new PopupManager());
            StorageWarningHandler = Keep(new StorageWarningHandler(PopupManager, storageController));
            GameEventSequenceManager = Keep("GameEventSequenceManager", node => new GameEventSequenceManager(
                node, Timing, Properties.GameEventSequenceProperties, GameRoutineRunner));
            AboutYouData = Keep("AboutYouData", node => new AboutYouData(node));
            // The key names the tutorial's manager, but the node belongs to the progress. Keys are
            // what finds an old save again: renaming one to match its class would cut existing
            // parks off from what they had stored there.
            TutorialProgress = Keep("TutorialManager", node => new TutorialProgress(node, isKnownPark));
            // The first to speak: whoever else has news at the start is told of in the same window.
            if (!IsVisited) Homecoming = Keep("Homecoming", node => new Homecoming(node, PopupManager, TutorialProgress, GameRoutineRunner));
            GameStats = Keep("GameStats", node => new GameStats(node, device.User, Properties.AnalyticsProperties));
            GameState = Keep("GameState", node => new GameState(
                node, Properties.MultiplierProperties, Properties.GameStateProperties, GameStats, GameEventSequenceManager, GameRoutineRunner));
            var films = Properties.AllFilmsProperties;
            // IslandsManager doesn't exist yet when the pool is made. The closure reads the
            // property only when a film is wanted, and the question mark covers the time before;
            // caching is started further down, once the islands stand.
            AdProviderPool = Keep(new AdProviderPool(
                GameRoutineRunner, CriticalProcesses, new FilmStudio(PopupManager, () => Film.Make(IslandsManager?.CurrentIsland), films.Formats)));
            // One bundle for all the kinds of films: they share pool, runner and statistics, while
            // each manager below adds its own node and its own numbers.
            var filmServices = new FilmServices(AdProviderPool, CriticalProcesses, GameRoutineRunner, films.Films, GameStats);
            VideoAds1Manager = Keep("VideoAds1Manager", node => new VideoAdsManager(node, filmServices, films.VideoAds1, PopupManager));
            VideoAds2Manager = Keep("VideoAds2Manager", node => new VideoAdsManager(node, filmServices, films.VideoAds2, PopupManager));
            VideoAds3Manager = Keep("VideoAds3Manager", node => new VideoAdsManager(node, filmServices, films.VideoAds3, PopupManager));
            RewardedInterstitialAdsManager = Keep("RewardedInterstitialManager", node => new RewardedInterstitialAdsManager(node, filmServices, films.RewardedInterstitial));
            AppOpenAdsManager = Keep("AppOpenAdsManager", node => new AppOpenAdsManager(node, filmServices, films.AppOpen));
            EventRewardSpawner = new ActionBasedEventRewardSpawner(GameState, GameStats.Deeds);
            // The greeting is the opposite of a finished introduction: a park still in its
            // introduction passes true, and one that has it behind it, false.
            StartingCurrenciesManager = Keep("StartingCurrenciesManagerStorageKey", node => new StartingCurrenciesManager(
                node, GameState, VideoAds1Manager, GameEventSequenceManager, Properties.StartingCurrenciesProperties, device.LocalAbTestManager,
                isGreeted: !TutorialProgress.IsIntroductionFinished));
            RoadsManager = Keep("RoadsManager", node => new RoadsManager(node, GameState, Properties.AllRoadLayerProperties));
            // Without a platform store and a store server when the park is visited; the shop's
            // object itself is still made, because many features below take it as a dependency.
            IAPStore = Keep("IAPStore", node => new IAPStore(
                node,
                GameRoutineRunner,
                GameState,
                Engine.Data.Resources.TryReadText(IAPCatalog.FileName),
                IsVisited ? null : PublisherStore.Platform,
                IsVisited ? null : PublisherStore.Server));
            InterstitialAdsManager = Keep("InterstitialAdsManager", node => new InterstitialAdsManager(
                node, filmServices, films.Interstitial, GameState, PopupManager, IAPStore, LessonStatus));
            // Made early because the special rewards and the grid tiles are given it; its
            // Initialize waits until the story, the quests and the rest that comes before the
            // purchases are there.
            CraneManager = Keep("CraneManager", node => new CraneManager(
                node, Properties.CraneManagerProperties, device.LocalAbTestManager, GameRoutineRunner, GameState, GameEventSequenceManager, PopupManager, IAPStore));
            // Parks of older versions have cranes in their purse, and work that needs them.
            SpecialRewardDistributor = new SpecialRewardDistributor(GameState, CraneManager);
            ExpansionRequirementManager = Keep("ExpansionCostManager", node => new ExpansionRequirementManager(
                node, Properties.AllExpansionProperties, Properties.FeatureFlagProperties));
            HabitatObjectInfoManager = new HabitatObjectInfoManager();
            BoostsManager = Keep("BoostsManager", node => new BoostsManager(node, GameRoutineRunner));
            PurchasableBoostsManager = new PurchasableBoostsManager(Properties.AllPurchasableBoostProperties, BoostsManager, GameState, SpeedUps);
            ResearchManager = Keep("ResearchManager", node => new ResearchManager(node, Properties.AllResearchProperties, GameRoutineRunner, GameState));
            // Made empty here because the tiles need it in their bundle; the story and the
            // islands, which come later, are handed over with Begin.
            var rideStories = new RideStories(PopupManager);
            var currencySanitizer = new CurrencyRewardLevelSanitizer(GameState, Properties.BuildingPropertiesList);
            // Belongs to the tiles' bundle and so comes before the chest manager that opens its
            // chests. The two are joined afterwards through OpenedEvent.
            var landChests = Keep("LandChests", node => new LandChests(node, Properties.BuildingPropertiesList, GameState, currencySanitizer));
            // All that a tile may need, gathered once for the islands, the warehouse and the
            // breeding. Whatever is added here must already be made at this point; an unmade
            // property would be passed on as null.
            var services = new GridTileDependencies(
                Properties,
                PopupManager,
                GameRoutineRunner,
                GameState,
                GameStats,
                GameEventSequenceManager,
                Timing,
                PurchasableBoostsManager,
                ResearchManager,
                CraneManager,
                currencySanitizer,
                HabitatObjectInfoManager,
                EventQuerier,
                timeGroupMultipliers,
                TutorialProgress,
                VideoAds1Manager,
                rideStories,
                landChests);
            // Gets the park's whole root besides its own node, so it can reach saved data that
            // lies outside that node. Most of what follows is given this object, which is why
            // little that depends on islands can move above this line.
            IslandsManager = Keep("IslandsManager", node => new IslandsManager(node, _storage, IslandSetups.Load(), ExpansionRequirementManager, services));
            // They may live on any island: at leisure the player hears of all whom he hasn't asked for himself.
            PopupManager.PopupClosedEvent += (request, _) =>
            {
                // Both flags must fit: a daily bonus that wasn't a homecoming, or a homecoming at
                // which the player has already asked for the grown babies, passes without a
                // further question. Closing other popups does nothing here.
                if (request is DailyBonusPopupRequest { IsHomecoming: true, HasAskedForGrownBabies: false }) AnimalsMaturePopupRequest.AskLater(PopupManager, IslandsManager);
            };
            ZooEntranceStylesManager = Keep("ZooEntranceStylesManager", node => new ZooEntranceStylesManager(
                node, Properties.AllZooEntranceStyleProperties, GameState, IAPStore, IslandsManager));
            PerformanceMonitor = new PerformanceMonitor(Properties.PerformanceMonitorProperties);
            AnimalPicturesPerformanceListener = Keep("AntiAliasingPerformanceListener", node => new PerformanceListener(node, Timing));
            AnimalUIPerformanceListener = Keep("AnimalUIPerformanceListener", node => new PerformanceListener(node, Timing));
            // In the order in which they are switched off.
            PerformanceListener[] listeners =
                [AnimalPicturesPerformanceListener, AnimalUIPerformanceListener, IslandsManager.WeatherSystemPerformanceListener];
            // The order of registration is the order of switching off, so the order of the array
            // matters: first the painting of animals, then the moving ones in windows, then the
            // weather.
            foreach (var listener in listeners) PerformanceMonitor.RegisterPerformanceListener(listener);
            GameplayModeManager = Keep(new GameplayModeManager(Properties.FeatureFlagProperties, IslandsManager));
            UninvitedOffers = new UninvitedOffers(
                PopupManager, GameplayModeManager, LessonStatus, GameStats.Deeds, IAPStore, GameState, GameRoutineRunner);
            // The warehouse needs the factory of the islands, and the islands need the warehouse.
            // So the islands come first, and the next line gives them the warehouse through a
            // setter.
            WarehouseManager = Keep("BuildingWarehouseManager", node => new WarehouseManager(node, services, IslandsManager.GridTileFactory));
            IslandsManager.Warehouse = WarehouseManager;
            // Buildings that the islands could not leave in place are taken over into the
            // warehouse, once it stands and before the managers that count on both are made. No
            // animation is shown, since the player did nothing to cause it.
            foreach (var building in IslandsManager.TakeDisplacedBuildings()) WarehouseManager.AddBuilding(building, showAddedAnimationPling: false);
            BuildingsManager = Keep("BuildingsManager", node => new BuildingsManager(
                node,
                GameState,
                IslandsManager,
                WarehouseManager,
                ResearchManager,
                PurchasableBoostsManager,
                Properties.BuildingPropertiesList,
                Properties.GoldCostBucketsProperties));
            // Lends parts of itself to later features: its census to the breeding opportunities,
            // its trackers to the journal.
            HabitatGridObjectsManager = Keep("HabitatGridObjectsManager", node => new HabitatGridObjectsManager(
                node, GameState, GameStats, IslandsManager, WarehouseManager, Properties));
            BreedingOpportunities = new BreedingOpportunities(IslandsManager, services, HabitatGridObjectsManager.Census);
            StickerBookManager = Keep("StickerBookManager", node => new StickerBookManager(node, Properties, GameState, GameStats.Deeds, IslandsManager));
            StarterSpeciesManager = Keep("StarterSpeciesManager", node => new StarterSpeciesManager(
                node, GameState, GameStats.Deeds, WarehouseManager, IslandsManager, Properties));
            CardsManager = Keep("CardsManager", node => new CardsManager(node, Properties.AllCardProperties, GameState, GameStats));
            PartsManager = Keep("PartsManager", node => new PartsManager(node, Properties.AllPartProperties, GameState, GameStats, IslandsManager));
            RewardDistributor = Keep("RewardDistributor", node => new RewardDistributor(node, GameState, WarehouseManager, IslandsManager, Properties));
            // Nobody asks for this object by name. Keeping it is enough for it to be saved and
            // released; the same holds for the other calls of Keep whose result isn't used.
            if (!IsVisited) Keep("UnseenPresents", node => new UnseenPresents(node, PopupManager, Properties));
            ChestCandidates = new ChestCandidates(Properties, GameState, GameStats, EventQuerier);
            ChestManager = Keep("ChestManager", node => new ChestManager(
                node, Properties, new ChestGenerator(ChestCandidates, IslandsManager, WarehouseManager), GameState, GameStats, GameRoutineRunner, PopupManager,
                VideoAds1Manager, RewardDistributor, IAPStore));
            // Only now is there someone to open a land chest; a chest opened before this line
            // would raise the event unheard.
            landChests.OpenedEvent += ChestManager.OpenLandChest;
            // The closure does two things: it asks for a save soon, not at once, and tells the
            // cloud storage that the park was played. Without a server the second is left out and
            // the first still happens.
            UrgentSaves.Watch(GameState, RewardDistributor, ChestManager, () =>
            {
                storageController.SaveSoon();
                forever.Server?.CloudStorage.SetPlayed();
            });
            LevelOffers = Keep("OneTimeOffers", node => new LevelOffers(node, Properties.OneTimeOfferManager, UninvitedOffers, GameState));
            MovieTheaterManager = Keep("MovieTheaterManager", node => new MovieTheaterManager(
                node, Properties.MovieTheaterManagerProperties, VideoAds3Manager, PopupManager, GameRoutineRunner, GameState, GameStats));
            HUDVideoButtonManager = Keep("HUDVideoManager", node => new HUDVideoButtonManager(
                node, Properties, VideoAds1Manager, GameState, PopupManager, GameRoutineRunner, services.CurrencyRewardLevelSanitizer, UninvitedOffers));
            SpecialDealsManager = Keep("SpecialDealsManager", node => new SpecialDealsManager(
                node, Properties.SpecialDealsManagerProperties, GameRoutineRunner, PopupManager, GameState, UninvitedOffers));
            GiftShopManager = Keep("GiftShopManager", node => new GiftShopManager(
                node, Properties, GameState, GameStats, services.CurrencyRewardLevelSanitizer, VideoAds1Manager, RewardDistributor,
                PurchasableBoostsManager.GetDiscountFactor(PurchasableBoostBoostingType.GiftShop)));
            Sales = new Sales();
            ShopManager = Keep("ShopManager", node => new ShopManager(
                node, IAPStore, Sales, PopupManager, Properties, VideoAds1Manager, GameRoutineRunner, GameState, EventQuerier));
            ContentPackShelf = new ContentPackShelf(
                Properties.ContentPacksProperties, IAPStore, Sales, GameState, IslandsManager, RewardDistributor, PopupManager);
            VisitorQuestManager = Keep("VisitorQuestManager", node => new VisitorQuestManager(
                node, IslandsManager, GameState, GameStats, PurchasableBoostsManager, Properties.VisitorQuestManagerProperties, GameRoutineRunner));
            // Without a server, VisitingApi makes a new NoVisits at each reading. This registrar,
            // the next and ParkVisits then hold different objects, so nothing may count on their
            // sharing one.
            LikeRegistrar = Keep("LikeRegistrar", node => new LikeRegistrar(node, forever.VisitingApi, GameStats.SocialStats));
            UniqueVisitRegistrar = Keep("UniqueVisitRegistrar", node => new UniqueVisitRegistrar(node, forever.VisitingApi, GameStats.SocialStats));
            SocialManager = Keep("SocialManager", node => new SocialManager(
                node, forever.Server, PopupManager, Properties, AboutYouData, GameState, GameStats, IslandsManager, GameRoutineRunner));
            // A visited park has no server in its Forever and is therefore never published from
            // here, just like a park of one's own that runs without a server.
            if (forever.Server is { } server) Keep(new ParkPublisher(IslandsManager, server.IslandsVisiting));
            ParkVisits = Keep(new ParkVisits(IslandsManager, PopupManager, GameRoutineRunner, Properties, device, forever.VisitingApi, UniqueVisitRegistrar));
            if (!IsVisited) Keep("NeighbourInvitation", node => new NeighbourInvitation(node, GameState, ParkVisits, PopupManager, UninvitedOffers));
            FriendVisitingBalloon = Keep("FriendVisitingBalloon", node => new FriendVisitingBalloon(node, Properties.FriendsProperties.VisitReward, GameState));
            // Has no property: whoever needs it later takes it from QuestFactory.WayFinder, as the
            // suggestions do.
            var wayFinder = new WayFinder(
                IslandsManager, WarehouseManager, BuildingsManager, HabitatGridObjectsManager, PopupManager, GameState, Properties);
            QuestFactory = new QuestFactory(
                GameState, GameStats, GameEventSequenceManager, IslandsManager, Properties, wayFinder, VideoAds1Manager);
            StoryManager = Keep("StoryChaptersManager", node => new StoryManager(node, Properties.AllStoryProperties, QuestFactory, RewardDistributor));
            WishManager = Keep("PersonalizedQuestsManager", node => new WishManager(node, Properties.WishesProperties, new WishDependencies(
                QuestFactory,
                GameState,
                GameStats,
                IslandsManager,
                BuildingsManager,
                HabitatGridObjectsManager,
                StarterSpeciesManager,
                RewardDistributor,
                services.CurrencyRewardLevelSanitizer,
                StoryManager,
                EventQuerier,
                VisitorQuestManager,
                Properties)));
            // Wishes rest during the introduction. In a new park this sets true and the event
            // below lifts it; in a park past the introduction it sets false at once, and the event
            // isn't needed.
            WishManager.IsPaused = !TutorialProgress.IsIntroductionFinished;
            TutorialProgress.IntroductionFinishedEvent += () => WishManager.IsPaused = false;
            CutsceneManager = new CutsceneManager(PopupManager);
            // Three conditions together: the island's opening hasn't been shown, it isn't the
            // first island, and the introduction is finished. The last is asked at each change and
            // not once, so the same handler serves before and after the introduction.
            IslandsManager.IslandChangedEvent += island =>
            {
                // The first has its own beginning.
                if (island is { OpeningCinematicShown: false, IslandId: not IslandId.Island01 } && TutorialProgress.IsIntroductionFinished)
                    CutsceneManager.Play(Cutscene.Arrive(island, TutorialProgress.TutorialCharacterType));
            };
            // In a park that is older than the story nobody is interrupted: it waits in the book.
            if (TutorialProgress.IsIntroductionFinished) StoryManager.Begin();
            else TutorialProgress.IntroductionFinishedEvent += StoryManager.Begin;
            // Completes what was made before the islands. It comes after the story has begun or
            // has been set to begin with the end of the introduction.
            rideStories.Begin(StoryManager, IslandsManager);
            Keep("StoryTeller", node => new StoryTeller(node, StoryManager, Properties.AllDialogProperties, CutsceneManager, PopupManager));
            SuggestActionManager = new SuggestActionManager(
                StoryManager, Properties.BuildingPropertiesList, GameState, BuildingsManager, IslandsManager, CraneManager, PopupManager, QuestFactory.WayFinder);
            // Given just the method that opens its chest, not the chest manager, so ChestManager
            // has to exist before this line.
            ChallengesManager = Keep("QuestsManager", node => new ChallengesManager(node, Properties, QuestFactory, ChestManager.OpenChallengesChest));
            DailyQuestsManager = Keep("DailyGoalsManager", node => new DailyQuestsManager(
                node, Properties.DailyQuestsProperties, QuestFactory, IslandsManager, RewardDistributor, GameRoutineRunner));
            JournalManager = Keep("JournalQuestsManager", node => new JournalManager(node, Properties, QuestFactory, HabitatGridObjectsManager.StatsTrackers));
            // Depends on the server, not on IsVisited: the ranking is missing in visited parks and
            // also in a park of one's own without a server. Callers must expect null in both.
            if (forever.Server is { } rankingServer)
            {
                PlayersRanking = Keep("MonthlyLeaderboardManager", node => new PlayersRanking(
                    node, rankingServer, JournalManager, AboutYouData, GameState, Properties.MonthlyPrizesProperties, PopupManager, RewardDistributor, GameRoutineRunner));
            }

            DailyFirstAppOpenTracker = Keep("DailyFirstAppOpenTracker", node => new DailyFirstAppOpenTracker(node, Properties.RememberedFirstStarts));
            DailyBonusManager = Keep("DailyBonusManager", node => new DailyBonusManager(
                node, Properties, GameState, GameStats, PopupManager, RewardDistributor, services.CurrencyRewardLevelSanitizer, GameRoutineRunner, isAtHome: !IsVisited));
            ComeBackRewards = Keep("ComeBackNotificationStorage", node => new ComeBackRewards(node, Properties, GameStats, PopupManager, RewardDistributor, DailyFirstAppOpenTracker));
            LocalNotificationManager = Keep("LocalNotificationManager", node => new LocalNotificationManager(node, device.Settings, GameRoutineRunner));
            // The key says nothing of gifts, but it is the one under which they are saved. News is
            // null in a visited park, so what takes it here must do without.
            Keep("GameServer", node => new PublisherGifts(node, forever.News, Properties, RewardDistributor, PopupManager));
            PublisherPost = new PublisherPost(forever.News, GameStats.SocialStats, PopupManager, GameRoutineRunner);
            if (!IsVisited)
            {
                RatingRequester = Keep("RatingRequester", node => new RatingRequester(
                    node, forever.News, Properties.RatingRequesterProperties, GameState, LessonStatus, PopupManager));
            }

            // Forever uses the same key for its own OtherGames, but under its own root. This node
            // lies in the park's root and ends with the park, while the other outlives it.
            if (forever.OtherGames is { } otherGames)
            {
                Keep("CrossPromo", node => new OtherGameScheduler(
                    node, otherGames, Properties.OtherGameSchedulerProperties, GameState, LessonStatus, PopupManager, GameRoutineRunner));
            }

            NoticeQuestion = Keep("LocalNotificationPermissionRequester", node => new NoticeQuestion(node, device.Settings, PopupManager, GameState));
            // The second step of the crane manager, taken before the purchase handler gets it as
            // one of those that hand out bought goods.
            CraneManager.Initialize();
            var earlyPlayerGift = Keep("PreOrderRewardDistributor", node => new EarlyPlayerGift(
                node, Properties, PopupManager, GameState, GameStats, TutorialProgress, StoryManager));
            var contentPacks = new ContentPackProductConsumer(Properties.ContentPacksProperties, PopupManager);
            // The closure forces a save straight away, unlike the urgent saves above, which only
            // ask for one soon. Everybody who hands out goods must exist before this line, since
            // the handler gets them all at once.
            PurchaseHandler = Keep(new PurchaseHandler(
                IAPStore, PopupManager, CriticalProcesses, GameStats, GameState, GameEventSequenceManager, GameRoutineRunner,
                new ProductConsumers(earlyPlayerGift, CraneManager, ChestManager, ShopManager, SpecialDealsManager, contentPacks),
                () => storageController.Save(SaveContext.ForceSave)));
            // Now there is a park to film.
            AdProviderPool.StartCaching();
            // The last: they work with the whole park, and it asks after them through the querier and the spawner.
            var eventDependencies = new EventDependencies(
                Properties,
                GameRoutineRunner,
                forever.EventLooks,
                PopupManager,
                LessonStatus,
                TutorialProgress,
                GameState,
                GameStats,
                IslandsManager,
                ParkVisits,
                RewardDistributor,
                EventRewardSpawner,
                QuestFactory,
                BoostsManager,
                VideoAds1Manager,
                SocialManager.Avatars,
                Sales,
                UninvitedOffers,
                ZooEntranceStylesManager,
                forever.Server);
            // The director comes first because the roster is given it. Both are made before either
            // is initialised; then the roster is initialised before the director and advanced only
            // after both. Keep these steps in this order when adding to them.
            EventDirector = Keep("EventDirector", node => new EventDirector(node, eventDependencies));
            EventRoster = Keep("EventRoster", node => new EventRoster(node, EventDirector, eventDependencies));
            EventRoster.Initialize();
            EventDirector.Initialize();
            EventRoster.Advance();
            // From here on, those who were given the querier at the start can ask after events.
            // What is made above this line may keep the querier but can't expect events from it
            // while it is being made.
            EventQuerier.Fill(EventDirector);
            WalkerBalloonManager = Keep("WalkerBalloonSpawner", node => new WalkerBalloonManager(
                node, Properties.WalkerBalloonsProperties, IslandsManager, VisitorQuestManager, EventDirector, GameState, GameStats, GameEventSequenceManager,
                GameRoutineRunner, isAtHome: !IsVisited));
            EventCalendarReader = Keep(new EventCalendarReader(EventRoster, eventDependencies));
            // Both this and the notices below get the park itself and may read any of its
            // properties, so a new feature belongs above them. Neither is kept here: the park's
            // own Serialize and Release don't reach them.
            TutorialManager = new TutorialManager(this);
            ParkNotices.Register(this);
        }
        catch
        {
            // What outlives a park must not hold on to one that never began.
            Release();
            // The caller learns of the failure and never gets a half-made park. Release has then
            // gone through just those features that were finished, because one enters the list
            // only after its constructor has returned.
            throw;
        }
    }

    /// <summary>Everything writes itself into its own node; what fails to is saved as it last was.</summary>
    public void Serialize()
    {
        _storage.Set(FirstVersionKey, _firstVersion);
        _storage.Set(NewGameBuildNumberKey, _newGameBuildNumber);
        // Features kept without a key are in the list too; those that can't be stored, become null
        // in the cast and are skipped.
        foreach (var feature in _kept) (feature as IStorable)?.TrySerialize();
    }

    /// <summary>The last one first: it may still use the others.</summary>
    public void Release()
    {
        // Made as A, B, C, they are let go as C, B, A. As a feature gets only what was made before
        // it, its dependencies are still alive when its turn comes. Those that have nothing to
        // release are passed over.
        for (var i = _kept.Count - 1; i >= 0; i--) (_kept[i] as IReleasable)?.Release();
    }

    /// <summary>Whoever gets a node is saved with the park.</summary>
    private T Keep<T>(string key, Func<StorageDictionary, T> make) where T : class, IStorable => Keep(make(_storage.GetStorageDict(key)));

    /// <summary>Ends with the park.</summary>
    private T Keep<T>(T feature) where T : class
    {
        // With a key, make has already run by now, so anything kept while a feature was being made
        // would stand before it in the list.
        _kept.Add(feature);
        return feature;
    }
}
