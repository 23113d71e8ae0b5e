/*
 * Builds one island from its setup, its properties and one storage dictionary, and saves it into
 * that same dictionary. The constructor does most of the work in a fixed order: grid and builders,
 * then the land, then what stands on it, and last the managers that are handed the filled island.
 * After that the island answers questions about places and tiles and passes on events, until
 * Release lets its tiles go and stops the wait for unlocking. Whether it is unlocked is not kept
 * here but asked of the islands manager.
 */
namespace Brambleholt.World;

/// <summary>One island of the park: its grid, everything that stands there, and its land.</summary>
public sealed partial class Island : IStorablePart
{
    public const string EntranceLookKey = "EntranceLook";

    /// <summary>
    /// The constructor reads under these keys what Serialize writes. With another name an old entry
    /// would count as missing: without the grid, for instance, the starting tiles would be placed
    /// again in a park long built.
    /// </summary>
    private const string GridKey = "IsometricGrid";
    private const string StateKey = "IslandState";
    private const string ExpansionsKey = "Expansions";
    private const string ScenerySeedKey = "ScenerySeed";
    private const string TrashManagerKey = "TrashManager";
    private const string WalkerManagerKey = "WalkerManager";
    private const string OpeningCinematicShownKey = "OpeningCinematicShown";

    private readonly IslandsManager _islandsManager;
    private readonly GridTileFactory _gridTileFactory;
    private readonly GridTileDependencies _services;
    private readonly GridTileInitializationQueue _initializationQueue;
    /// <summary>
    /// Typed as GridTile, so whoever wants buildings must filter by type, as HasBuilding and the
    /// two finders do.
    /// </summary>
    private readonly List<GridTile> _buildings = [];
    private readonly List<Road> _roads = [];
    private readonly List<Scenery> _scenery = [];
    /// <summary>
    /// Saved with the island, so that scenery is placed from the same seed after each load.
    /// </summary>
    private readonly int _scenerySeed;

    public Island(
        StorageDictionary storage,
        IslandSetup islandSetup,
        IslandProperties islandProperties,
        IslandsManager islandsManager,
        ExpansionRequirementManager requirements,
        GridTileFactory gridTileFactory,
        GridTileDependencies services)
    {
        (Storage, IslandSetup, IslandProperties) = (storage, islandSetup, islandProperties);
        (_islandsManager, _gridTileFactory, _services) = (islandsManager, gridTileFactory, services);
        (CashPrice, GoldPrice, ShovelPrice) = (
            new ModifiableCurrency(islandProperties.CashCost),
            new ModifiableCurrency(islandProperties.GoldCost),
            new ModifiableCurrency(islandProperties.ShovelCost));
        IsometricGrid = new IsometricGrid(islandSetup);
        // From here on helpers are given this island while it is still being built: whatever one
        // of them reads in its own constructor has to be assigned above it.
        _initializationQueue = new GridTileInitializationQueue(this);
        BuildingBuilder = new BuildingBuilder(this);
        HabitatGridObjectBuilder = new HabitatGridObjectBuilder(this, services);
        RoadBuilder = new RoadBuilder(this, services.Properties.BuildingPropertiesList.RoadProperties, services.PopupManager);
        RoadBuilder.RoadsAppliedEvent += () => RoadsChangedEvent?.Invoke();
        IslandState = new IslandState(storage.GetStorageDict(StateKey), services.GameState);
        ExpansionManager = new ExpansionManager(storage.GetStorageDict(ExpansionsKey), islandSetup, this, requirements, services);
        // A save without this entry takes the default: an island already unlocked counts as seen,
        // a locked one still has its flight to come.
        OpeningCinematicShown = storage.Get(OpeningCinematicShownKey, IsUnlocked);
        EntranceLook = new EntranceLook(storage.GetEnum(EntranceLookKey, ZooEntranceStyleType.Default));
        // Runs on each load, before the saved grid is read, unlike the starting tiles, which only
        // an island without a saved grid gets.
        SpecialBuildingManager.PlaceBuildings(this, services.Properties.BuildingPropertiesList);
        // What a new park begins with is placed once; afterwards the save alone says what stands here.
        if (storage.TryGetStorageDict(GridKey, out var grid)) DeserializeGrid(grid);
        else PlaceStartingTiles();
        // Comes after both ways of filling the grid, so that the paths take in the roads placed
        // there, and before the agents' manager is given them.
        RoadsGrid.RefreshWalkerPaths();
        RoadAgentManager = new RoadAgentManager(RoadsGrid);
        // Hooked up only now, so these handlers don't hear the grid's events for the special
        // buildings and the restored or starting tiles, but do hear those for whatever is added
        // later.
        IsometricGrid.GridObjectAddedEvent += OnGridObjectAdded;
        IsometricGrid.GridObjectRemovedEvent += OnGridObjectRemoved;
        ExpansionManager.UpdateExpansionBlocks();
        // Must be set before PlaceScenery uses it. The random number is drawn even when a seed is
        // stored, but counts only when none is; Serialize then keeps it.
        _scenerySeed = storage.Get(ScenerySeedKey, Rng.Range(int.MinValue, int.MaxValue));
        // A locked island gets its scenery later, from Unlock.
        if (IsUnlocked) PlaceScenery();
        // Takes up a wait that was still running at the last save; without a stored one it does
        // nothing.
        RestoreUnlocking();
        TrashManager = new TrashManager(storage.GetStorageDict(TrashManagerKey), this, services);
        WalkerManager = new WalkerManager(storage.GetStorageDict(WalkerManagerKey), services.Properties.WalkersProperties.WalkerPropertiesList);
        WalkerSpawnerManager = new WalkerSpawnerManager(
            new WalkerDependencies(this, islandsManager, WalkerManager, services.Properties.WalkersProperties, services));
        WalkerSpawnerManager.SpawnRoadAgents();
        MapLifeManager = new MapLifeManager(IsometricGrid, services.Timing, services.RoutineRunner, this);
        WeatherManager = new WeatherManager(
            services.Timing, services.RoutineRunner, islandsManager.WeatherSystemPerformanceListener, services.GameState, services.Properties.WeatherProperties, IslandId);
    }

    public event Action<Building, IslandId>? BuildingAddedEvent;

    public event Action<Building, IslandId>? BuildingRemovedEvent;

    public event Action<Building, GridIndex>? BuildingMovedEvent;

    public event Action<Road, IslandId>? RoadAddedEvent;

    public event Action<Road, IslandId>? RoadRemovedEvent;

    /// <summary>The player has drawn roads: whoever is on his way looks whether it still leads there.</summary>
    public event Action? RoadsChangedEvent;

    public IslandSetup IslandSetup { get; }

    public IslandProperties IslandProperties { get; }

    public IslandId IslandId => IslandSetup.IslandId;

    public IslandState IslandState { get; }

    public IsometricGrid IsometricGrid { get; }

    public BoostGrid BoostGrid { get; } = new();

    public ExpansionManager ExpansionManager { get; }

    public BuildingBuilder BuildingBuilder { get; }

    /// <summary>For what goes into habitats.</summary>
    public HabitatGridObjectBuilder HabitatGridObjectBuilder { get; }

    public RoadBuilder RoadBuilder { get; }

    /// <summary>Which road joins which, and the ways of those who walk there.</summary>
    public RoadsGrid RoadsGrid { get; } = new();

    public RoadAgentManager RoadAgentManager { get; }

    public TrashManager TrashManager { get; }

    public WalkerManager WalkerManager { get; }

    public WalkerSpawnerManager WalkerSpawnerManager { get; }

    public MapLifeManager MapLifeManager { get; }

    public WeatherManager WeatherManager { get; }

    public EntranceLook EntranceLook { get; }

    public IslandCameraOperator CameraOperator { get; } = new();

    /// <summary>Everything but roads and what grows by itself.</summary>
    public IReadOnlyList<GridTile> Buildings => _buildings;

    /// <summary>By far the most of all that stands here: who looks for something else mustn't go through it.</summary>
    public IReadOnlyList<Scenery> Wilderness => _scenery;

    public IReadOnlyList<Road> Roads => _roads;

    public FeatureFlagProperties Features => _services.Properties.FeatureFlagProperties;

    /// <summary>
    /// Asked anew each time. The constructor asks too, so the manager must be able to answer for
    /// this id before the island is finished.
    /// </summary>
    public bool IsUnlocked => _islandsManager.IsUnlocked(IslandId);

    /// <summary>The flight over the island when it is first seen.</summary>
    public bool OpeningCinematicShown { get; private set; }

    public StorageDictionary Storage { get; }

    /// <summary>
    /// Pass as ignoreObject the thing that is to be moved, or its present tiles may bar the new
    /// place: a building two tiles wide that moves by one still overlaps itself. FindObstacleBefore
    /// does so.
    /// </summary>
    public bool CanPlaceGridObject(GridArea area, SurfaceType surfaceType, IGridObject? ignoreObject = null) =>
        IsAreaUnlocked(area) && IsometricGrid.CanPlaceGridObject(area, surfaceType, ignoreObject);

    public bool IsAreaUnlocked(GridArea area) => ExpansionManager.IsAreaUnlocked(area);

    /// <summary>
    /// Compares the base key alone, so a building that isn't active counts as well.
    /// </summary>
    public bool HasBuilding(BuildingProperties properties) => _buildings.Exists(tile => tile is Building && tile.BaseKey == properties.BaseKey);

    /// <summary>
    /// Nothing is searched until the result is enumerated, and adding or removing a building during
    /// that makes the enumeration throw. Copy the result first if the loop changes the island.
    /// Without a predicate each tile of the type passes, since null is not false.
    /// </summary>
    public IEnumerable<T> FindBuildings<T>(Func<T, bool>? predicate = null) where T : class =>
        _buildings.OfType<T>().Where(building => predicate?.Invoke(building) != false);

    /// <summary>
    /// Stops at the first match in list order; null when there is none.
    /// </summary>
    public T? FindBuilding<T>(Func<T, bool>? predicate = null) where T : class
    {
        foreach (var tile in _buildings)
            if (tile is T building && predicate?.Invoke(building) != false) return building;
        return null;
    }

    /// <summary>How the camera shows the island to who comes for the first time; nothing later.</summary>
    public IReadOnlyList<IslandAnimationSettings> TakeOpeningFlight()
    {
        // Handing out the flight already marks it as shown, so a caller that drops the result
        // can't get it a second time.
        if (OpeningCinematicShown) return [];
        OpeningCinematicShown = true;
        return IslandSetup.AnimationSettings;
    }

    public void Release()
    {
        ExpansionManager.Release();
        foreach (var tile in _buildings) tile.Release();
        foreach (var road in _roads) road.Release();
        foreach (var scenery in _scenery) scenery.Release();
        // Otherwise the routine could run on and announce the unlocking of an island that has been
        // let go.
        ReleaseUnlocking();
    }

    /// <summary>
    /// Changes and returns the dictionary the island was built from, not a new one.
    /// </summary>
    public StorageDictionary Serialize()
    {
        Storage.Set(GridKey, IsometricGrid);
        Storage.Set(StateKey, IslandState);
        Storage.Set(ExpansionsKey, ExpansionManager);
        Storage.Set(TrashManagerKey, TrashManager);
        Storage.Set(WalkerManagerKey, WalkerManager);
        // The process is null before a wait and after it. The entry must not outlive it, or
        // RestoreUnlocking would start a wait again on the next load.
        Storage.SetOrRemove(UnlockProcessKey, UnlockUpspeedableProcess);
        Storage.Set(ScenerySeedKey, _scenerySeed);
        Storage.Set(OpeningCinematicShownKey, OpeningCinematicShown);
        Storage.SetEnum(EntranceLookKey, EntranceLook.Chosen);
        return Storage;
    }

    private void PlaceScenery() => SceneryManager.PlaceScenery(this, _scenerySeed);
}
