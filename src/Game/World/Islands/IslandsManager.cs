using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// All islands of the park: which ones the player has, which one is open, and what happens on any of them. The gate's income
/// and the park's name are theirs together.
/// </summary>
public sealed class IslandsManager : IStorable, IReleasable
{
    public const int MaxZooNameCharacters = 24;

    private const string UnlockedIslandsKey = "UnlockedIslands";
    private const string UnseenIslandsKey = "UnseenIslands";
    private const string LastOpenedIslandKey = "LastOpenedIsland";
    private const string EntranceTimingKey = "ZooEntranceSuspendableTimingModule";
    private const string EntranceProfitKey = "ZooEntranceProfitModule";
    private const string ZooNameKey = "ZooName";
    private const string WeatherSystemPerformanceListenerKey = "WeatherSystemPerformanceListener";

    private static readonly IslandId[] InitiallyUnlockedIslands = [IslandId.Island01];

    private readonly StorageDictionary _storage;
    private readonly StorageDictionary _gameStorage;
    private readonly GridTileDependencies _services;
    private readonly ZooEntranceDependencies _zooEntrance;
    private readonly HashSet<IslandId> _unlockedIslands;
    private readonly List<Island> _islands = [];

    /// <summary>Ships have found the way there, and the player has neither heard of it nor been there.</summary>
    private readonly HashSet<IslandId> _unseenIslands;
    private string? _chosenName;
    private IslandId? _wantedIsland;

    /// <param name="gameStorage">The game's root: each island has its node there, under its own name.</param>
    public IslandsManager(
        StorageDictionary storage,
        StorageDictionary gameStorage,
        IReadOnlyList<IslandSetup> islandSetups,
        ExpansionRequirementManager requirements,
        GridTileDependencies services)
    {
        (_storage, _gameStorage, _services) = (storage, gameStorage, services);
        _unlockedIslands = [.. storage.GetList<int>(UnlockedIslandsKey).Select(id => (IslandId)id)];
        _unseenIslands = [.. storage.GetList<int>(UnseenIslandsKey).Select(id => (IslandId)id)];
        LastOpenedIsland = storage.GetEnum(LastOpenedIslandKey, IslandId.Island01);
        ZooName = storage.Get(ZooNameKey, "");
        var timing = new SuspendableTimingBuildingModule(storage.GetStorageDict(EntranceTimingKey));
        _zooEntrance = new ZooEntranceDependencies(
            new ZooEntranceLevelsProfitBuildingModule(
                storage.GetStorageDict(EntranceProfitKey), timing.TimeGroup, services, services.Properties.GameStateProperties.AllParkLevelProperties)
            {
                Boost = new BoostModule(services, PurchasableBoostBoostingType.EntranceProfit),
            },
            timing);
        _zooEntrance.LevelsProfitModule.ProfitCollectedEvent += (profit, _) =>
            services.GameStats.Deeds.Report(new Deed(DeedType.ProfitCollected, _zooEntrance.LevelsProfitModule, profit));
        GridTileFactory = new GridTileFactory(services, _zooEntrance);
        WeatherSystemPerformanceListener = new PerformanceListener(storage.GetStorageDict(WeatherSystemPerformanceListenerKey), services.Timing);
        foreach (var setup in islandSetups) _islands.Add(CreateIsland(setup, requirements));
        foreach (var id in InitiallyUnlockedIslands) UnlockIsland(id, instant: true);
        _unseenIslands.IntersectWith(_islands.Where(static island => island.IsUnlocked).Select(static island => island.IslandId));
        foreach (var id in _unseenIslands) TellOfUnseen(id);
        OpenIsland(IsUnlocked(LastOpenedIsland) ? LastOpenedIsland : IslandId.Island01);
        services.GameStats.AllBuildingStats.CorrectRoads(_islands.Sum(island => island.Roads.Sum(road => road.RoadLayers.Count)));
        services.GameState.CorrectGlobalIslandStatsIfNeeded(
            Sum(state => state.Population), Sum(state => state.Housing), Sum(state => state.Happiness), Sum(state => state.Employees), Sum(state => state.Jobs));
    }

    public event Action<IslandId>? IslandUnlockStartedEvent;

    public event Action<IslandId>? IslandUnlockedEvent;

    /// <summary>Another island is open.</summary>
    public event Action<Island?>? IslandChangedEvent;

    /// <summary>The player is to see this island of his, whether it is open already or not. Whoever has taken him elsewhere brings him back.</summary>
    public event Action<IslandId>? CalledToIslandEvent;

    public event Action<Building, IslandId>? BuildingAddedEvent;

    public event Action<Building, IslandId>? BuildingRemovedEvent;

    public event Action<Road, IslandId>? RoadAddedEvent;

    public event Action<Road, IslandId>? RoadRemovedEvent;

    public event Action? AnyExpansionUnlockedEvent;

    public event Action<ExpansionBlock>? ExpansionPurchasedEvent;

    public event Action? ZooNameChangedEvent;

    public static string DefaultZooName => Localization.Translate(Localization.Key("my_park"));

    public IReadOnlyList<Island> Islands => _islands;

    /// <summary>Keeps what was taken off the islands. It opens when they are there.</summary>
    public WarehouseManager? Warehouse { get; set; }

    public Island? CurrentIsland { get; private set; }

    /// <summary>Whoever shows the open island is still busy with it.</summary>
    public bool IsLoadingIsland { get; private set; }

    public IslandId LastOpenedIsland { get; private set; }

    /// <summary>A park that nobody has named is called the same in the player's language, whichever that is just now.</summary>
    public string ZooName
    {
        get => _chosenName ?? DefaultZooName;
        private set => _chosenName = string.IsNullOrWhiteSpace(value) || value == DefaultZooName ? null : value;
    }

    public GridTileFactory GridTileFactory { get; }

    /// <summary>Slow machines do without weather, on all islands.</summary>
    public PerformanceListener WeatherSystemPerformanceListener { get; }

    public ZooEntranceLevelsProfitBuildingModule ZooEntranceProfitModule => _zooEntrance.LevelsProfitModule;

    /// <summary>There is no land left on any of the player's islands.</summary>
    public bool HasUnlockedAllExpansions => _islands.TrueForAll(static island => !island.IsUnlocked || island.ExpansionManager.GetLockedExpansionCount() == 0);

    public int IslandsUnlocked => _islands.Count(island => island.IsUnlocked);

    public bool AnyIslandUnlocking => _islands.Exists(island => island.UnlockInProgress);

    /// <summary>Of the islands that are being made ready, the one that is there first.</summary>
    public UpspeedableProcess? FindUnlockInProgress() =>
        _islands.Where(island => island.UnlockInProgress).MinBy(island => island.UnlockTimeRemaining)?.UnlockUpspeedableProcess;

    public bool IsUnlocked(IslandId id) => _unlockedIslands.Contains(id);

    public Island? GetIsland(IslandId id) => _islands.Find(island => island.IslandId == id);

    /// <summary>During a voyage the next one waits until the first has ended; of several wishes the last counts.</summary>
    public void OpenIsland(IslandId id)
    {
        _wantedIsland = IsLoadingIsland ? id : null;
        if (IsLoadingIsland || GetIsland(id) is not { } island) return;
        if (CurrentIsland != island)
        {
            (CurrentIsland, LastOpenedIsland) = (island, id);
            _unseenIslands.Remove(id);
            island.WalkerSpawnerManager.SpawnRoadAgents();
            IslandChangedEvent?.Invoke(island);
        }

        CalledToIslandEvent?.Invoke(id);
    }

    public void UnlockIsland(IslandId id, bool instant)
    {
        if (!_unlockedIslands.Add(id)) return;
        var island = GetIsland(id)!;
        island.Unlock();
        _services.GameStats.IslandsStats.IslandUnlocked();
        _services.GameEventSequenceManager.LogUnlockIsland(id, instant);
        IslandUnlockedEvent?.Invoke(id);
        if (instant) return;
        _unseenIslands.Add(id);
        TellOfUnseen(id);
    }

    public void UnlockWalkerType(WalkerUnlockType unlockType)
    {
        foreach (var island in _islands) island.WalkerManager.UnlockWalkerType(unlockType);
    }

    /// <summary>A name without letters changes nothing.</summary>
    public void SetZooName(string name)
    {
        if (!string.IsNullOrWhiteSpace(name)) ZooName = OMBUtilities.Truncate(name, MaxZooNameCharacters);
        ZooNameChangedEvent?.Invoke();
    }

    /// <summary>On all islands that the player has.</summary>
    public IEnumerable<T> FindBuildings<T>(Func<T, bool>? predicate = null) where T : class =>
        _islands.Where(island => island.IsUnlocked).SelectMany(island => island.FindBuildings(predicate));

    public bool HasBuilding(BuildingProperties properties) => _islands.Exists(island => island.IsUnlocked && island.HasBuilding(properties));

    /// <summary>Shows the building on the open island, for the player to find its place. Nothing is paid yet.</summary>
    /// <param name="getNextCost">For those of which one after another is placed.</param>
    public void TryPurchaseBuilding(
        BuildingProperties properties, Currency purchaseCost, bool instant, GridObjectObtainSource obtainSource, Func<Currency> getNextCost)
    {
        var duration = instant ? 0 : properties.ConstructionDurationSeconds;
        LookForPlace(new ShopBuildingBuilderRequest(properties, purchaseCost, duration, obtainSource, getNextCost));
    }

    /// <param name="place">The tile that the player has pointed at; otherwise a good one is proposed.</param>
    public void LookForPlace(BuildingBuilderRequest request, GridIndex? place = null) => ComeHome(island =>
    {
        if (!TryMakeRoomFor(request.BuildingProperties)) return;
        LookForPlace(
            new BuildConfirmPopupRequest(island.BuildingBuilder, request, moveCameraToTarget: place is null, place),
            request.IsInstantBuild ? 0 : request.BuildingProperties.ConstructionCranes);
    });

    /// <summary>In a home on the open island.</summary>
    /// <inheritdoc cref="LookForPlace(BuildingBuilderRequest, GridIndex?)"/>
    public void LookForPlace(HabitatObjectBuilderRequest request, GridIndex? place = null) => ComeHome(island => LookForPlace(
        new BuildHabitatObjectConfirmPopupRequest(island.HabitatGridObjectBuilder, request, moveCameraToTarget: place is null, place),
        request.IsInstantBuild ? 0 : 1));

    /// <summary>Nobody is sent to look for a place that the open island doesn't have: he hears what would help.</summary>
    public bool TryMakeRoomFor(BuildingProperties building)
    {
        if (CurrentIsland is { } island && island.IsometricGrid.HasSurfaceType(building.SurfaceType))
        {
            if (island.MakeRoomFor(building)) return true;
            _services.PopupManager.RequestInActiveSequence(ExplainLackOfRoom(island, building));
        }
        else
        {
            _services.PopupManager.RequestInActiveSequence(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(_services.PopupManager, building));
        }

        return false;
    }

    /// <summary>Buildings that found no place when the park was loaded. Whoever asks must keep them.</summary>
    public IReadOnlyList<Building> TakeDisplacedBuildings()
    {
        Building[] displaced = [.. _islands.SelectMany(island => island.DisplacedBuildings)];
        foreach (var island in _islands) island.DisplacedBuildings.Clear();
        return displaced;
    }

    /// <inheritdoc cref="ScrollTo(IslandId, GridPoint, Action?)"/>
    public void ScrollTo(IGridObject gridObject, Action? arrived = null) => ScrollTo(gridObject.IslandId, gridObject.Area.Center, arrived);

    /// <summary>On another island as soon as that is there.</summary>
    /// <param name="arrived">Happens when the island is open and the camera on its way; never when the player has gone elsewhere meanwhile.</param>
    public void ScrollTo(IslandId islandId, GridPoint point, Action? arrived = null) => Visit(islandId, island =>
    {
        island.CameraOperator.ScrollTo(point);
        arrived?.Invoke();
    });

    /// <param name="arrived">As above.</param>
    public void VisitIsland(IslandId islandId, Action arrived) => Visit(islandId, _ => arrived());

    /// <summary>To the island where the player was last: at once, unless he is in somebody else's park.</summary>
    public void ComeHome(Action<Island> arrived) => Visit(LastOpenedIsland, arrived);

    /// <summary>Shows the land for sale that is nearest.</summary>
    public void ScrollToExpansion(IslandId islandId, PopupSequence? popupSequence = null) =>
        Visit(islandId, island => island.CameraOperator.ScrollToClosestExpansion(popupSequence));

    public void SetIsIslandLoading(bool isLoading)
    {
        IsLoadingIsland = isLoading;
        if (!isLoading && _wantedIsland is { } wanted) OpenIsland(wanted);
    }

    public void Release()
    {
        foreach (var island in _islands) island.Release();
        _zooEntrance.LevelsProfitModule.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(UnlockedIslandsKey, _unlockedIslands.Select(id => (int)id));
        _storage.SetCollection(UnseenIslandsKey, _unseenIslands.Select(id => (int)id));
        _storage.SetEnum(LastOpenedIslandKey, LastOpenedIsland);
        _storage.Set(EntranceProfitKey, _zooEntrance.LevelsProfitModule);
        _storage.Set(EntranceTimingKey, _zooEntrance.SuspendableTimingBuildingModule);
        _storage.SetOrRemove(ZooNameKey, _chosenName);
        _storage.Set(WeatherSystemPerformanceListenerKey, WeatherSystemPerformanceListener);
        foreach (var island in _islands) _gameStorage.Set(island.IslandId.ToString(), island);
        return _storage;
    }

    /// <summary>Whoever has no builder free hears it now, not when he has found the place.</summary>
    private void LookForPlace(PopupRequest search, int builders)
    {
        if (builders == 0) Look();
        else _services.CraneManager.CheckCraneAvailable(Look, requiredCraneCount: builders);

        void Look()
        {
            // It follows when the shop has closed. Whoever was brought home for it has no shop before him any more.
            var popups = _services.PopupManager;
            var isChoosing = popups.IsShowingPopup;
            popups.RequestInActiveSequence(search);
            if (isChoosing) popups.CloseAllOpenPopups();
        }
    }

    private PopupRequest ExplainLackOfRoom(Island island, BuildingProperties building)
    {
        // Nobody is sold more land while his own is being cleared.
        if (island.ExpansionManager.AllExpansionBlocks.FirstOrDefault(static block => block.State == ExpansionBlockUnlockState.Unlocking) is { } clearing)
            return new SpeedUpPopupRequest(clearing, building);
        if (island.FindWalledInRoomFor(building) is { } walledIn)
            return GenericPopupRequest.RoomIsWalledInPopupRequest(_services.PopupManager, island, building, walledIn);
        return island.ExpansionManager.HasExpansionsLeft
            ? GenericPopupRequest.LandIsFullPopupRequest(_services.PopupManager, island, building)
            : GenericPopupRequest.IslandIsFullPopupRequest(_services.PopupManager, building);
    }

    private void Visit(IslandId islandId, Action<Island> arrived)
    {
        OpenIsland(islandId);
        _services.RoutineRunner.StartRoutine(Arrive());

        // The first step is taken at once: on the open island nobody waits.
        IEnumerator Arrive()
        {
            while (IsLoadingIsland) yield return null;
            if (CurrentIsland?.IslandId == islandId) arrived(CurrentIsland);
        }
    }

    private void TellOfUnseen(IslandId id)
    {
        var news = GenericPopupRequest.IslandIsReachedPopup(GetIsland(id)!, this);
        var isTold = false;
        // Whoever has been there meanwhile knows it.
        news.SetValidCheck(() => isTold || _unseenIslands.Contains(id));
        news.Told = () => isTold = _unseenIslands.Remove(id);
        _services.PopupManager.TellLater(news);
    }

    private int Sum(Func<IslandState, int> counter) => _islands.Sum(island => counter(island.IslandState));

    private Island CreateIsland(IslandSetup setup, ExpansionRequirementManager requirements)
    {
        var properties = _services.Properties.AllIslandProperties.Single(island => island.IslandId == setup.IslandId);
        var island = new Island(_gameStorage.GetStorageDict(setup.IslandId.ToString()), setup, properties, this, requirements, GridTileFactory, _services);
        island.BuildingAddedEvent += (building, id) => BuildingAddedEvent?.Invoke(building, id);
        island.BuildingRemovedEvent += (building, id) => BuildingRemovedEvent?.Invoke(building, id);
        island.RoadAddedEvent += (road, id) => RoadAddedEvent?.Invoke(road, id);
        island.RoadRemovedEvent += (road, id) => RoadRemovedEvent?.Invoke(road, id);
        island.IslandUnlockStartedEvent += id => IslandUnlockStartedEvent?.Invoke(id);
        island.IslandUnlockFinishedEvent += UnlockIsland;
        island.ExpansionManager.ExpansionUnlockedEvent += _ => AnyExpansionUnlockedEvent?.Invoke();
        island.ExpansionManager.ExpansionPurchasedEvent += block => ExpansionPurchasedEvent?.Invoke(block);
        return island;
    }
}
