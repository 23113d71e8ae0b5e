namespace Brambleholt.Core;

/// <summary>
/// One park with everything that runs it. Each feature is one object with a save node of its own; they are made in this
/// order, and each gets only what was made before it. A new feature adds its property, its line in the constructor and, if it
/// is saved or must let go of something, its line in the two lists below.
/// </summary>
public sealed class Game
{
    private const string FirstVersionKey = "FirstVersion";
    private const string NewGameBuildNumberKey = "NewGameBuildNumber";

    private readonly StorageDictionary _storage;
    private readonly OMBGameVersion _firstVersion;
    private readonly int _newGameBuildNumber;

    public Game(StorageController storageController, Device device, Forever forever)
    {
        _storage = storageController.GameRoot;
        _firstVersion = _storage.GetVersion(FirstVersionKey);
        _newGameBuildNumber = _storage.Get(NewGameBuildNumberKey, OMBGameVersion.BuildNumber);
        UserProperties.SetNewGameBuildNumber(_newGameBuildNumber);
        GameRoutineRunner = new RoutineRunner("GameRoutineRunner");
        try
        {
            Properties = new Properties(forever.PropertyOverrideProviders);
            Timing = new Timing(Node("Timing"));
            CriticalProcesses = new CriticalProcesses();
            EngagementTracker = new EngagementTracker(GameRoutineRunner);
            PopupManager = new PopupManager();
            StorageWarningHandler = new StorageWarningHandler(PopupManager, storageController);
            GameEventSequenceManager = new GameEventSequenceManager(
                Node("GameEventSequenceManager"), Timing, Properties.GameEventSequenceProperties, GameRoutineRunner);
            AboutYouData = new AboutYouData(Node("AboutYouData"));
            GameStats = new GameStats(Node("GameStats"), device.User, Properties.AnalyticsProperties);
            GameState = new GameState(
                Node("GameState"), Properties.MultiplierProperties, Properties.GameStateProperties, GameStats, GameEventSequenceManager, GameRoutineRunner);
            StartingCurrenciesManager = new StartingCurrenciesManager(
                Node("StartingCurrenciesManagerStorageKey"), GameState, Properties.StartingCurrenciesProperties, device.LocalAbTestManager);
            RoadsManager = new RoadsManager(Node("RoadsManager"), GameState, Properties.AllRoadLayerProperties);
            CraneManager = new CraneManager(
                Node("CraneManager"), Properties.CraneManagerProperties, device.LocalAbTestManager, GameRoutineRunner, GameState, GameEventSequenceManager, PopupManager);
            // Parks of older versions have cranes in their purse, and work that needs them.
            SpecialRewardDistributor = new SpecialRewardDistributor(GameState, CraneManager);
            ExpansionRequirementManager = new ExpansionRequirementManager(
                Node("ExpansionCostManager"), Properties.AllExpansionProperties, Properties.FeatureFlagProperties);
            HabitatObjectInfoManager = new HabitatObjectInfoManager();
            var services = new GridTileDependencies(
                Properties,
                PopupManager,
                GameRoutineRunner,
                GameState,
                GameStats,
                GameEventSequenceManager,
                Timing,
                CraneManager,
                new CurrencyRewardLevelSanitizer(GameState, Properties.BuildingPropertiesList),
                HabitatObjectInfoManager);
            IslandsManager = new IslandsManager(Node("IslandsManager"), _storage, IslandSetups.Load(), ExpansionRequirementManager, services);
            PerformanceMonitor = new PerformanceMonitor(Properties.PerformanceMonitorProperties);
            PerformanceMonitor.RegisterPerformanceListener(IslandsManager.WeatherSystemPerformanceListener);
            GameplayModeManager = new GameplayModeManager(Properties.FeatureFlagProperties, IslandsManager);
            WarehouseManager = new WarehouseManager(Node("BuildingWarehouseManager"), services, IslandsManager.GridTileFactory);
            foreach (var building in IslandsManager.TakeDisplacedBuildings()) WarehouseManager.AddBuilding(building, showAddedAnimationPling: false);
            BuildingsManager = new BuildingsManager(
                Node("BuildingsManager"), GameState, IslandsManager, WarehouseManager, Properties.BuildingPropertiesList, Properties.GoldCostBucketsProperties);
            HabitatGridObjectsManager = new HabitatGridObjectsManager(Node("HabitatGridObjectsManager"), GameState, IslandsManager, WarehouseManager, Properties);
            RewardDistributor = new RewardDistributor(Node("RewardDistributor"), GameState, WarehouseManager, IslandsManager, Properties);
            VisitorQuestManager = new VisitorQuestManager(
                Node("VisitorQuestManager"), IslandsManager, GameState, GameStats, Properties.VisitorQuestManagerProperties, GameRoutineRunner);
            CraneManager.Initialize();
        }
        catch
        {
            // What outlives a park must not hold on to one that never began.
            StorageWarningHandler?.Release();
            GameRoutineRunner.Release();
            throw;
        }
    }

    public RoutineRunner GameRoutineRunner { get; }

    public Properties Properties { get; }

    public Timing Timing { get; }

    public CriticalProcesses CriticalProcesses { get; }

    public EngagementTracker EngagementTracker { get; }

    public PopupManager PopupManager { get; }

    public StorageWarningHandler StorageWarningHandler { get; }

    public GameplayModeManager GameplayModeManager { get; }

    public GameEventSequenceManager GameEventSequenceManager { get; }

    public AboutYouData AboutYouData { get; }

    public GameStats GameStats { get; }

    public GameState GameState { get; }

    public StartingCurrenciesManager StartingCurrenciesManager { get; }

    public RoadsManager RoadsManager { get; }

    public CraneManager CraneManager { get; }

    public ExpansionRequirementManager ExpansionRequirementManager { get; }

    public IslandsManager IslandsManager { get; }

    public PerformanceMonitor PerformanceMonitor { get; }

    public WarehouseManager WarehouseManager { get; }

    public BuildingsManager BuildingsManager { get; }

    public HabitatGridObjectsManager HabitatGridObjectsManager { get; }

    public HabitatObjectInfoManager HabitatObjectInfoManager { get; }

    public RewardDistributor RewardDistributor { get; }

    public SpecialRewardDistributor SpecialRewardDistributor { get; }

    public VisitorQuestManager VisitorQuestManager { get; }

    /// <summary>Everything writes itself into its own node; what fails to is saved as it last was.</summary>
    public void Serialize()
    {
        _storage.Set(FirstVersionKey, _firstVersion);
        _storage.Set(NewGameBuildNumberKey, _newGameBuildNumber);
        Timing.TrySerialize();
        AboutYouData.TrySerialize();
        GameStats.TrySerialize();
        GameState.TrySerialize();
        StartingCurrenciesManager.TrySerialize();
        GameEventSequenceManager.TrySerialize();
        RoadsManager.TrySerialize();
        CraneManager.TrySerialize();
        ExpansionRequirementManager.TrySerialize();
        IslandsManager.TrySerialize();
        WarehouseManager.TrySerialize();
        BuildingsManager.TrySerialize();
        HabitatGridObjectsManager.TrySerialize();
        RewardDistributor.TrySerialize();
        VisitorQuestManager.TrySerialize();
    }

    public void Release()
    {
        StorageWarningHandler.Release();
        GameplayModeManager.Release();
        VisitorQuestManager.Release();
        WarehouseManager.Release();
        IslandsManager.Release();
        Timing.Release();
        GameRoutineRunner.Release();
    }

    private StorageDictionary Node(string key) => _storage.GetStorageDict(key);
}
