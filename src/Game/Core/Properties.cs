/*
 * Reads the game's numbers in a single pass and keeps them as read-only properties. The
 * constructor has the parser load one root, then gives it, or a section of it, to the reader of
 * each feature. Buildings, habitat objects and multipliers are read early because many later
 * readers take them as arguments. Two small searches, for entity currencies and for currency
 * deals, work on what was read. Shipped gives a shared instance built without overrides.
 */
namespace Brambleholt.Core;

/// <summary>
/// Every number of the game, read once when a game begins. Each feature has its own section and adds its line here, in an
/// order in which later ones may use earlier ones.
/// </summary>
public sealed class Properties
{
    /// <summary>
    /// Built with an empty list of providers, so no override reaches the numbers that are shared.
    /// </summary>
    private static readonly Shipped<Properties> Own = new(static () => new Properties([]));

    /// <summary>
    /// Parts and cards together, by their base key; FindEntityCurrency looks here, and a name that
    /// is missing gives null.
    /// </summary>
    private readonly Dictionary<string, EntityCurrencyProperties> _entityCurrencies;

    /// <summary>
    /// The lines run from top to bottom, and a property is null until its own line has run. A
    /// reader moved above something it takes as an argument would be handed null.
    /// </summary>
    public Properties(IReadOnlyList<IPropertyOverrideProvider> propertyOverrideProviders)
    {
        // The overrides go in with the loading, before any reader runs, so all sections below come
        // from the same root.
        IPropertyDictionaryRoot root = PropertiesFileParser.LoadProperties(propertyOverrideProviders);
        MultiplierProperties = new MultiplierProperties(root);
        // Needed by the buildings in the next line, and asked again further down for the chest
        // pictures.
        FeatureFlagProperties = new FeatureFlagProperties(root);
        BuildingPropertiesList = new BuildingPropertiesList(root, MultiplierProperties, FeatureFlagProperties);
        // Must stay above the animals, the cards, and the deals, packs, quests and stories below,
        // which all take this list.
        HabitatGridObjectPropertiesList = new HabitatGridObjectPropertiesList(root, MultiplierProperties);
        AnimalsProperties = new AnimalsProperties(root, HabitatGridObjectPropertiesList);
        // Parts are read with the buildings at hand, so they cannot come before them.
        AllPartProperties = PartProperties.ReadAll(root, BuildingPropertiesList, MultiplierProperties);
        // Copies the cards out of the habitat list into a list of their own; they are not read a
        // second time.
        AllCardProperties = [.. HabitatGridObjectPropertiesList.AllCardProperties];
        // A base key must be unique among parts and cards together: a part and a card with the
        // same key would make ToDictionary throw, and the game's numbers could not be built. Keys
        // are compared ordinally, so case matters. The type is spelled out because the two lists
        // have different element types and meet only in their base.
        _entityCurrencies = AllPartProperties.Concat<EntityCurrencyProperties>(AllCardProperties).ToDictionary(properties => properties.BaseKey, StringComparer.Ordinal);
        GameStateProperties = new GameStateProperties(root);
        RestartAfterReturnFromBackgroundSeconds = root.GetPropertyDictionary("sessionRestarter").GetProperty<float>("restartAfterReturnFromBackgroundSeconds");
        // The section is looked up only if the feature flag is on; with the flag off the answer is
        // false, whatever the section says.
        CanKeepChestPictures = FeatureFlagProperties.NativeSharingButtonsEnabled && root.GetPropertyDictionary("nativeSharingButtons").GetProperty<bool>("chestButtonIsEnabled");
        IsPhotoModeEnabled = root.GetPropertyDictionary("photoMode").GetProperty<bool>("isEnabled");
        SplashScreenTriggerProperties = new SplashScreenTriggerProperties(root);
        // Islands take the building list, whereas the expansions in the next line need nothing but
        // their own section.
        AllIslandProperties = root.GetPropertyDictionariesWithType(IslandProperties.PropertiesTypeKey, section => new IslandProperties(section, BuildingPropertiesList));
        AllExpansionProperties = root.GetPropertyDictionariesWithType(ExpansionProperties.PropertiesTypeKey, section => new ExpansionProperties(section));
        StartingCurrenciesProperties = new StartingCurrenciesProperties(root);
        GoldCostBucketsProperties = new GoldCostBucketsProperties(root, MultiplierProperties);
        CraneManagerProperties = new CraneManagerProperties(root);
        AnalyticsProperties = new AnalyticsProperties(root);
        GameEventSequenceProperties = new GameEventSequenceProperties(root);
        AllRoadLayerProperties = RoadLayerProperties.CreateAll(root);
        CurrencyCollectionPopoutProperties = new CurrencyCollectionPopoutProperties(root);
        AllCurrencyDealProperties = root.GetPropertyDictionariesWithType(CurrencyDealProperties.PropertiesTypeKey, section => new CurrencyDealProperties(section));
        // Research takes the building list as well, and so depends on the lines near the top.
        AllResearchProperties = ResearchProperties.ReadAll(root, BuildingPropertiesList);
        AllPurchasableBoostProperties = root.GetPropertyDictionariesWithType(PurchasableBoostProperties.PropertiesTypeKey, section => new PurchasableBoostProperties(section));
        // Keep this above the content packs, which take the list of walkers out of it.
        WalkersProperties = new WalkersProperties(root);
        ChestManagerProperties = new ChestManagerProperties(root);
        // Read as optional, unlike most lists here, so the data may leave it out.
        EntranceInventory = root.GetPropertyDictionary("entranceInventory").GetOptionalPropertyList<CurrencyType>("displayedCurrencies");
        // The styles are nested in one section and are searched for there, not in the root.
        AllZooEntranceStyleProperties = root.GetPropertyDictionary("zooEntranceStyles")
            .GetAllNestedPropertyDictionariesWithType(ZooEntranceStyleProperties.PropertiesTypeKey, section => new ZooEntranceStyleProperties(section));
        OneTimeOfferManager = new OneTimeOfferManager(root.GetPropertyDictionary(OneTimeOfferManager.PropertiesBaseKey));
        AllFilmsProperties = new AllFilmsProperties(root);
        HUDVideoButtonProperties = new HUDVideoButtonProperties(root.GetPropertyDictionary(HUDVideoButtonProperties.PropertiesBaseKey));
        ShopProperties = new ShopProperties(root);
        // Deals can refer to both buildings and habitat objects, so both lists are passed in.
        SpecialDealsManagerProperties = new SpecialDealsManagerProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        GiftShopManagerProperties = new GiftShopManagerProperties(root.GetPropertyDictionary(GiftShopManagerProperties.PropertiesBaseKey));
        MovieTheaterManagerProperties = new MovieTheaterManagerProperties(root.GetPropertyDictionary(MovieTheaterManagerProperties.PropertiesBaseKey));
        // Depends on three earlier readers. For the walkers it reaches into the object itself, so
        // that one must already be there.
        ContentPacksProperties = new ContentPacksProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList, WalkersProperties.WalkerPropertiesList);
        EarlyPlayerGiftProperties = new EarlyPlayerGiftProperties(
            root.GetPropertyDictionary(EarlyPlayerGiftProperties.PropertiesBaseKey),
            BuildingPropertiesList,
            HabitatGridObjectPropertiesList);
        WeatherProperties = new WeatherProperties(root);
        PerformanceMonitorProperties = new PerformanceMonitorProperties(root);
        RatingRequesterProperties = new RatingRequesterProperties(root);
        OtherGameSchedulerProperties = new OtherGameSchedulerProperties(root);
        TrashManagerProperties = new TrashManagerProperties(root);
        HUDProperties = new HUDProperties(root);
        VatSettingsProperties = new VatSettingsProperties(root);
        // From here on several readers, for stickers, quests, wishes and challenges, take the same
        // pair of lists; they share these instances and do not read their own.
        StickerBookProperties = new StickerBookProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        AllTutorialsProperties = new AllTutorialsProperties(root.GetPropertyDictionary(AllTutorialsProperties.PropertiesKey));
        WalkerBalloonsProperties = new WalkerBalloonsProperties(root);
        VisitorQuestManagerProperties = new VisitorQuestManagerProperties(root);
        AvatarsProperties = new AvatarsProperties(root);
        FriendsProperties = new FriendsProperties(root);
        MonthlyPrizesProperties = new MonthlyPrizesProperties(root);
        GiftsProperties = new GiftsProperties(root);
        AllEventsProperties = new AllEventsProperties(root);
        DigProperties = new DigProperties(root);
        FestivalQuests = FestivalQuestProperties.ReadAll(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        WishesProperties = new WishesProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        ChallengesProperties = new ChallengesProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        DailyQuestsProperties = new DailyQuestsProperties(root, BuildingPropertiesList, HabitatGridObjectPropertiesList);
        AllDialogProperties = DialogProperties.ReadAll(root);
        // The catalogue joins buildings and habitat objects for the reading of the stories; this
        // class keeps no reference to it.
        AllStoryProperties = StorySequenceProperties.ReadAll(root, new StoryCatalogue(BuildingPropertiesList, HabitatGridObjectPropertiesList));
        JournalProperties = new JournalProperties(root);
        DailyBonusProperties = new DailyBonusProperties(root);
        // Held in a variable because two things are read from it: the time of the notice and,
        // nested within, the rewards.
        var comeBack = root.GetPropertyDictionary("comeBackNotification");
        ComeBackNotice = new NoticeTimeProperties(comeBack);
        // Hands over this object while it is still being built. A reward may use during its
        // creation what was assigned above, but RememberedFirstStarts is still 0 and
        // ComeBackRewards still null. The rewards are sorted by days, so their order in the data
        // does not matter, except between two with the same number of days.
        ComeBackRewards = [.. comeBack
            .GetAllNestedPropertyDictionariesWithType(
                ComeBackRewardProperties.PropertiesTypeKey, section => new ComeBackRewardProperties(section, this))
            .OrderBy(static reward => reward.Days)];
        RememberedFirstStarts = root.GetPropertyDictionary("dailyFirstAppOpenTracker").GetProperty<int>("stackSize");
    }

    /// <summary>
    /// As they came with the game. Nobody changes numbers once they are read, so all parks share these; whoever wants to begin soon has
    /// them read ahead, on another thread.
    /// </summary>
    public static Properties Shipped => Own.Value;

    public MultiplierProperties MultiplierProperties { get; }

    /// <summary>
    /// Also steers the reading itself: CanKeepChestPictures is worked out from it once, in the
    /// constructor.
    /// </summary>
    public FeatureFlagProperties FeatureFlagProperties { get; }

    public BuildingPropertiesList BuildingPropertiesList { get; }

    public HabitatGridObjectPropertiesList HabitatGridObjectPropertiesList { get; }

    public AnimalsProperties AnimalsProperties { get; }

    /// <summary>
    /// These are searched by name through FindEntityCurrency, together with the cards.
    /// </summary>
    public IReadOnlyList<PartProperties> AllPartProperties { get; }

    public IReadOnlyList<CardProperties> AllCardProperties { get; }

    public ChestManagerProperties ChestManagerProperties { get; }

    public OneTimeOfferManager OneTimeOfferManager { get; }

    /// <summary>What the park's card lists, in this order.</summary>
    public IReadOnlyList<CurrencyType> EntranceInventory { get; }

    /// <summary>In the order in which they are offered; the first is the one that every park begins with.</summary>
    public IReadOnlyList<ZooEntranceStyleProperties> AllZooEntranceStyleProperties { get; }

    public AllFilmsProperties AllFilmsProperties { get; }

    /// <summary>
    /// Made from its own section alone, so it knows nothing of the films' other numbers.
    /// </summary>
    public HUDVideoButtonProperties HUDVideoButtonProperties { get; }

    public ShopProperties ShopProperties { get; }

    public SpecialDealsManagerProperties SpecialDealsManagerProperties { get; }

    public GiftShopManagerProperties GiftShopManagerProperties { get; }

    public MovieTheaterManagerProperties MovieTheaterManagerProperties { get; }

    public ContentPacksProperties ContentPacksProperties { get; }

    public EarlyPlayerGiftProperties EarlyPlayerGiftProperties { get; }

    public GameStateProperties GameStateProperties { get; }

    /// <summary>Who was away for longer finds the park begun afresh.</summary>
    public float RestartAfterReturnFromBackgroundSeconds { get; }

    /// <summary>
    /// A plain switch from its own section; no feature flag has a say in it, as one does for the
    /// chest pictures.
    /// </summary>
    public bool IsPhotoModeEnabled { get; }

    /// <summary>An opened chest has a button that takes a picture of what was in it.</summary>
    public bool CanKeepChestPictures { get; }

    public SplashScreenTriggerProperties SplashScreenTriggerProperties { get; }

    public IReadOnlyList<IslandProperties> AllIslandProperties { get; }

    public IReadOnlyList<ExpansionProperties> AllExpansionProperties { get; }

    public StartingCurrenciesProperties StartingCurrenciesProperties { get; }

    public GoldCostBucketsProperties GoldCostBucketsProperties { get; }

    public CraneManagerProperties CraneManagerProperties { get; }

    public AnalyticsProperties AnalyticsProperties { get; }

    public GameEventSequenceProperties GameEventSequenceProperties { get; }

    public IReadOnlyList<RoadLayerProperties> AllRoadLayerProperties { get; }

    public CurrencyCollectionPopoutProperties CurrencyCollectionPopoutProperties { get; }

    /// <summary>
    /// FindCurrencyDeal goes through this list from the front, so the order decides if a currency
    /// has two deals.
    /// </summary>
    public IReadOnlyList<CurrencyDealProperties> AllCurrencyDealProperties { get; }

    public IReadOnlyList<PurchasableBoostProperties> AllPurchasableBoostProperties { get; }

    public IReadOnlyList<ResearchProperties> AllResearchProperties { get; }

    public WalkersProperties WalkersProperties { get; }

    public WeatherProperties WeatherProperties { get; }

    public PerformanceMonitorProperties PerformanceMonitorProperties { get; }

    public RatingRequesterProperties RatingRequesterProperties { get; }

    public OtherGameSchedulerProperties OtherGameSchedulerProperties { get; }

    public TrashManagerProperties TrashManagerProperties { get; }

    public AllTutorialsProperties AllTutorialsProperties { get; }

    public WalkerBalloonsProperties WalkerBalloonsProperties { get; }

    public VisitorQuestManagerProperties VisitorQuestManagerProperties { get; }

    public AvatarsProperties AvatarsProperties { get; }

    public FriendsProperties FriendsProperties { get; }

    public MonthlyPrizesProperties MonthlyPrizesProperties { get; }

    public GiftsProperties GiftsProperties { get; }

    public AllEventsProperties AllEventsProperties { get; }

    public DigProperties DigProperties { get; }

    /// <summary>From which the tasks of festivals choose.</summary>
    public IReadOnlyList<FestivalQuestProperties> FestivalQuests { get; }

    public WishesProperties WishesProperties { get; }

    public ChallengesProperties ChallengesProperties { get; }

    public DailyQuestsProperties DailyQuestsProperties { get; }

    public IReadOnlyList<DialogProperties> AllDialogProperties { get; }

    public IReadOnlyList<StorySequenceProperties> AllStoryProperties { get; }

    public JournalProperties JournalProperties { get; }

    public DailyBonusProperties DailyBonusProperties { get; }

    /// <summary>For so many days it is known when the player came.</summary>
    public int RememberedFirstStarts { get; }

    /// <summary>
    /// Rises by days, say 3, 7, 14. Whoever looks for the longest absence reached can stop at the
    /// first entry that is too long.
    /// </summary>
    public IReadOnlyList<ComeBackRewardProperties> ComeBackRewards { get; }

    public NoticeTimeProperties ComeBackNotice { get; }

    /// <summary>What cards or parts such a currency is; none for money.</summary>
    public EntityCurrencyProperties? FindEntityCurrency(string currencyName) => _entityCurrencies.GetValueOrDefault(currencyName);

    public StickerBookProperties StickerBookProperties { get; }

    public VatSettingsProperties VatSettingsProperties { get; }

    public HUDProperties HUDProperties { get; }

    /// <summary>
    /// Compares the names of currencies, not the types themselves. The first match counts, and a
    /// currency without a deal gives null, which callers must expect.
    /// </summary>
    public CurrencyDealProperties? FindCurrencyDeal(CurrencyType type) =>
        AllCurrencyDealProperties.FirstOrDefault(deal => deal.CurrencyName == type.ToCurrencyString());
}
