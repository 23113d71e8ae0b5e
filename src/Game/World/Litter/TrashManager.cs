namespace Brambleholt.World;

/// <summary>
/// Decides where an island's litter ends: in a bin nearby, or on the road as long as not too many are littered. What guests
/// drop while nobody plays is dropped when the park is loaded.
/// </summary>
public sealed class TrashManager : IStorable
{
    private const string LastTrashSpawnAttemptTimeKey = "LastTrashSpawnAttemptTime";

    private readonly StorageDictionary _storage;
    private readonly Island _island;
    private readonly GridTileDependencies _services;
    private readonly List<TrashCanBuilding> _trashCollectors = [];
    private DateTime _lastTrashSpawnAttemptTime = AntiCheatDateTime.UtcNow;

    public TrashManager(StorageDictionary storage, Island island, GridTileDependencies services)
    {
        (_storage, _island, _services) = (storage, island, services);
        if (!LevelRequirementMet) services.GameState.LevelUpEvent += OnLevelUp;
        else if (TryInitializeTrashHandling()) SimulateTrashSpawned();
    }

    public bool TrashSystemEnabled => _services.Properties.FeatureFlagProperties.TrashSystemEnabled;

    public bool LevelRequirementMet => _services.GameState.Level >= Properties.UnlockLevel;

    public bool TrashSpawningAllowed => LevelRequirementMet && TrashSystemEnabled;

    public IReadOnlyList<TrashCanBuilding> TrashCollectors => _trashCollectors;

    public bool CanSpawnTrashOnRoads
    {
        get
        {
            var (trashable, trashed) = (0, 0);
            for (var i = 0; i < _island.Roads.Count; i++)
            {
                if (!_island.Roads[i].IsTrashable) continue;
                trashable++;
                if (_island.Roads[i].TrashSpawnerModule.HasTrash) trashed++;
            }

            return trashable > 0 && trashed / (float)trashable < Properties.MaxRoadTrashedPercentage;
        }
    }

    public bool CanCollectTrashInTrashCans => _trashCollectors.Exists(bin => bin.TrashCollectorModule.CanCollectTrash);

    private TrashManagerProperties Properties => _services.Properties.TrashManagerProperties;

    public void OnSpawnTrash(TrashSpawnerBuildingModule spawner)
    {
        if (!TryUseBin(spawner.Area) && CanSpawnTrashOnRoads) spawner.SpawnTrash();
        _lastTrashSpawnAttemptTime = AntiCheatDateTime.UtcNow;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(LastTrashSpawnAttemptTimeKey, TrashSpawningAllowed ? _lastTrashSpawnAttemptTime : null);
        return _storage;
    }

    /// <summary>
    /// False when there is none near by. Somebody who sees a bin uses it, even if it runs over: then the keepers have more to
    /// carry, but the road is clean.
    /// </summary>
    /// <param name="area">Where he stands; any bin will do when he is nowhere.</param>
    private bool TryUseBin(GridArea? area)
    {
        var (isNear, chosen) = (false, new RandomChoice<TrashCollectorBuildingModule>());
        foreach (var bin in _trashCollectors)
        {
            var collector = bin.TrashCollectorModule;
            if (area is { } place && !collector.IsApplicableCollector(place)) continue;
            isNear = true;
            if (collector.CanCollectTrash) chosen.Offer(collector);
        }

        chosen.Picked?.CollectTrash();
        return isNear;
    }

    private void OnLevelUp(int previousLevel, int level)
    {
        if (!LevelRequirementMet) return;
        _services.GameState.LevelUpEvent -= OnLevelUp;
        TryInitializeTrashHandling();
    }

    private bool TryInitializeTrashHandling()
    {
        if (!TrashSpawningAllowed) return false;
        foreach (var road in _island.Roads) OnRoadAdded(road, _island.IslandId);
        _trashCollectors.AddRange(_island.FindBuildings<TrashCanBuilding>());
        _island.RoadAddedEvent += OnRoadAdded;
        _island.BuildingAddedEvent += OnBuildingAdded;
        _island.BuildingRemovedEvent += OnBuildingRemoved;
        return true;
    }

    /// <summary>It goes with its road; there is nothing to let go of.</summary>
    private void OnRoadAdded(Road road, IslandId islandId)
    {
        if (road.IsTrashable) road.TrashSpawnerModule.SpawnTrashEvent += OnSpawnTrash;
    }

    private void OnBuildingAdded(Building building, IslandId islandId)
    {
        if (building is TrashCanBuilding bin) _trashCollectors.Add(bin);
    }

    private void OnBuildingRemoved(Building building, IslandId islandId)
    {
        if (building is TrashCanBuilding bin) _trashCollectors.Remove(bin);
    }

    private void SimulateTrashSpawned()
    {
        var since = _storage.GetDateTime(LastTrashSpawnAttemptTimeKey, AntiCheatDateTime.UtcNow);
        var interval = TimeSpan.FromSeconds(_services.Properties.WalkersProperties.GuestSpawnTrashIntervalOfflineInSeconds);
        var attempts = Math.Max(0.0, Math.Floor((AntiCheatDateTime.UtcNow - since) / interval));
        var spawners = _island.Roads.Where(road => road.IsTrashable).Select(road => road.TrashSpawnerModule).ToList();
        for (var i = 0; i < attempts && spawners.Count > 0; i++)
        {
            var canSpawnOnRoads = CanSpawnTrashOnRoads;
            if (!canSpawnOnRoads && !CanCollectTrashInTrashCans) break;
            if (Rng.Value > _services.Properties.WalkersProperties.GuestSpawnTrashChance) continue;
            if (canSpawnOnRoads) OnSpawnTrash(spawners.PickRandom()!);
            else TryUseBin(area: null);
        }

        // The same hours never litter twice, and what is left of the last interval counts the next time.
        _lastTrashSpawnAttemptTime = since + attempts * interval;
    }
}
