/*
 * Gives the rest of the game its way to each feature of a park, through properties that are set
 * while the park is made and not exchanged afterwards. What may be used when follows from the
 * constructor alone: EventQuerier, for one, is made right after Properties. A getter read too
 * early gives null even where its type promises a value, so code that runs during construction may
 * only touch what already stands. The nullable ones can stay null for the park's whole life, and
 * callers must ask first.
 */
namespace Brambleholt.Core;

/// <summary>All that a park consists of, in the order in which it is made.</summary>
public sealed partial class Game
{
    /// <summary>Somebody else's park that the player only looks at: nobody teaches, asks or rewards him here.</summary>
    public bool IsVisited { get; }

    /// <summary>
    /// The first to be kept and so the last to be released: the other kept features can still reach
    /// it while they let go.
    /// </summary>
    public RoutineRunner GameRoutineRunner { get; }

    public Properties Properties { get; }

    public Timing Timing { get; }

    /// <summary>Whatever makes times run faster adds itself here.</summary>
    public SpeedUps SpeedUps { get; }

    /// <summary>
    /// Not saved. SessionRestarter asks it before leaving the park and listens to its changes; the
    /// film pool and the purchase handler are given the same object.
    /// </summary>
    public CriticalProcesses CriticalProcesses { get; }

    public EngagementTracker EngagementTracker { get; }

    public PopupManager PopupManager { get; }

    public StorageWarningHandler StorageWarningHandler { get; }

    public GameplayModeManager GameplayModeManager { get; }

    public UninvitedOffers UninvitedOffers { get; }

    public GameEventSequenceManager GameEventSequenceManager { get; }

    public AboutYouData AboutYouData { get; }

    /// <summary>
    /// What the player has learnt, saved under the key "TutorialManager". The TutorialManager
    /// property is another object, made last and without a node.
    /// </summary>
    public TutorialProgress TutorialProgress { get; }

    /// <summary>None in a park that is only visited.</summary>
    public Homecoming? Homecoming { get; }

    public GameStats GameStats { get; }

    public GameState GameState { get; }

    public AdProviderPool AdProviderPool { get; }

    /// <summary>For all that isn't another's.</summary>
    public VideoAdsManager VideoAds1Manager { get; }

    /// <summary>For waits.</summary>
    public VideoAdsManager VideoAds2Manager { get; }

    /// <summary>For the cinema.</summary>
    public VideoAdsManager VideoAds3Manager { get; }

    public RewardedInterstitialAdsManager RewardedInterstitialAdsManager { get; }

    public AppOpenAdsManager AppOpenAdsManager { get; }

    public InterstitialAdsManager InterstitialAdsManager { get; }

    public StartingCurrenciesManager StartingCurrenciesManager { get; }

    public RoadsManager RoadsManager { get; }

    public CraneManager CraneManager { get; }

    public ExpansionRequirementManager ExpansionRequirementManager { get; }

    public IslandsManager IslandsManager { get; }

    public ZooEntranceStylesManager ZooEntranceStylesManager { get; }

    public BoostsManager BoostsManager { get; }

    public PurchasableBoostsManager PurchasableBoostsManager { get; }

    public PerformanceMonitor PerformanceMonitor { get; }

    /// <summary>Animals are painted as often as they can be.</summary>
    public PerformanceListener AnimalPicturesPerformanceListener { get; }

    /// <summary>Animals in windows move.</summary>
    public PerformanceListener AnimalUIPerformanceListener { get; }

    public WarehouseManager WarehouseManager { get; }

    public ResearchManager ResearchManager { get; }

    public BuildingsManager BuildingsManager { get; }

    public HabitatGridObjectsManager HabitatGridObjectsManager { get; }

    public BreedingOpportunities BreedingOpportunities { get; }

    public StickerBookManager StickerBookManager { get; }

    public StarterSpeciesManager StarterSpeciesManager { get; }

    public HabitatObjectInfoManager HabitatObjectInfoManager { get; }

    public CardsManager CardsManager { get; }

    public PartsManager PartsManager { get; }

    public RewardDistributor RewardDistributor { get; }

    public ChestCandidates ChestCandidates { get; }

    public ChestManager ChestManager { get; }

    public LevelOffers LevelOffers { get; }

    public MovieTheaterManager MovieTheaterManager { get; }

    public SpecialRewardDistributor SpecialRewardDistributor { get; }

    public IAPStore IAPStore { get; }

    public HUDVideoButtonManager HUDVideoButtonManager { get; }

    public SpecialDealsManager SpecialDealsManager { get; }

    public GiftShopManager GiftShopManager { get; }

    /// <summary>
    /// One object shared by the shop, the content packs and the events; it has no node, so the park
    /// doesn't save it.
    /// </summary>
    public Sales Sales { get; }

    public ShopManager ShopManager { get; }

    public ContentPackShelf ContentPackShelf { get; }

    /// <summary>None in a park that is visited.</summary>
    public RatingRequester? RatingRequester { get; }

    public PurchaseHandler PurchaseHandler { get; }

    public VisitorQuestManager VisitorQuestManager { get; }

    public WalkerBalloonManager WalkerBalloonManager { get; }

    /// <summary>
    /// Set by its initialiser, before the constructor's body runs, so any feature can be given it
    /// without regard to order.
    /// </summary>
    public LessonStatus LessonStatus { get; } = new();

    /// <summary>
    /// Handed out almost at once but filled from EventDirector only near the end of the
    /// constructor, because the events need the whole park and parts of the park need to ask after
    /// events.
    /// </summary>
    public EventQuerier EventQuerier { get; }

    public ActionBasedEventRewardSpawner EventRewardSpawner { get; }

    public EventDirector EventDirector { get; }

    public EventRoster EventRoster { get; }

    public EventCalendarReader EventCalendarReader { get; }

    public LikeRegistrar LikeRegistrar { get; }

    public UniqueVisitRegistrar UniqueVisitRegistrar { get; }

    public ParkVisits ParkVisits { get; }

    public FriendVisitingBalloon FriendVisitingBalloon { get; }

    public SocialManager SocialManager { get; }

    /// <summary>
    /// Story, wishes, challenges, daily quests, journal and events all get this one factory. It
    /// also carries the WayFinder, which has no property of its own here.
    /// </summary>
    public QuestFactory QuestFactory { get; }

    public WishManager WishManager { get; }

    public CutsceneManager CutsceneManager { get; }

    /// <summary>
    /// Gets the whole park instead of single features, and is therefore made after them.
    /// </summary>
    public TutorialManager TutorialManager { get; }

    public StoryManager StoryManager { get; }

    public SuggestActionManager SuggestActionManager { get; }

    public ChallengesManager ChallengesManager { get; }

    public DailyQuestsManager DailyQuestsManager { get; }

    public ComeBackRewards ComeBackRewards { get; }

    public LocalNotificationManager LocalNotificationManager { get; }

    public NoticeQuestion NoticeQuestion { get; }

    public PublisherPost PublisherPost { get; }

    public JournalManager JournalManager { get; }

    /// <summary>None in a park that is only visited.</summary>
    public PlayersRanking? PlayersRanking { get; }

    public DailyFirstAppOpenTracker DailyFirstAppOpenTracker { get; }

    public DailyBonusManager DailyBonusManager { get; }
}
