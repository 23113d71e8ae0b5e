/*
 * Sorts the animals and things the player has into one tracker per kind, and within each tracker
 * by whereabouts: in a habitat on an island, in a habitat that is itself stored, or alone in a
 * warehouse slot. The constructor first counts what already stands there, then follows buildings,
 * habitat contents and warehouse slots through their events. Each event ends in an Add or Remove
 * on the tracker of that kind, which changes one list and then tells its listeners. Counts are
 * read from the lists on demand, so every arrival needs exactly one matching departure.
 */
namespace Brambleholt.Habitats;

/// <summary>All copies of one kind of animal or thing that the player has, in its crate or out of it.</summary>
public sealed class HabitatGridObjectStatsTracker(HabitatGridObjectProperties properties)
{
    private readonly List<HabitatBaseObject> _onIslands = [];
    private readonly List<HabitatBaseObject> _inStoredHabitats = [];
    /// <summary>
    /// Slots rather than objects: a slot carries its own obtain source, and its HabitatObject may
    /// be null, which CountOpened filters out.
    /// </summary>
    private readonly List<HabitatObjectWarehouseSlot> _inWarehouse = [];

    /// <summary>A copy came or went; one that is carried to the warehouse does both.</summary>
    public event Action? CountChangedEvent;

    public HabitatGridObjectProperties HabitatGridObjectProperties => properties;

    public int TotalCountOnIsland => _onIslands.Count;

    /// <summary>
    /// Adds up all three places, so a copy bought in the shop still counts towards that source
    /// after it is stored.
    /// </summary>
    public int GetObtainedCount(GridObjectObtainSource obtainSource) =>
        _onIslands.Count(gridObject => gridObject.ObtainSource == obtainSource)
        + _inStoredHabitats.Count(gridObject => gridObject.ObtainSource == obtainSource)
        + _inWarehouse.Count(slot => slot.ObtainSource == obtainSource);

    /// <summary>In a habitat: first on the islands, then in the warehouse.</summary>
    public HabitatBaseObject? FindHabitatGridObject(Predicate<HabitatBaseObject> predicate) => _onIslands.Find(predicate) ?? _inStoredHabitats.Find(predicate);

    /// <summary>Out of their crates, without what a habitat begins with.</summary>
    internal int CountOpened() =>
        _onIslands.Concat(_inStoredHabitats).Concat(_inWarehouse.Select(slot => slot.HabitatObject).OfType<HabitatBaseObject>())
            .Count(gridObject => gridObject is { Revealed: true, ObtainSource: not GridObjectObtainSource.Initial });

    internal void Add(HabitatBaseObject gridObject, bool isStored) => Change(() => (isStored ? _inStoredHabitats : _onIslands).Add(gridObject));

    internal void Remove(HabitatBaseObject gridObject, bool isStored) => Change(() => (isStored ? _inStoredHabitats : _onIslands).Remove(gridObject));

    internal void Add(HabitatObjectWarehouseSlot slot) => Change(() => _inWarehouse.Add(slot));

    internal void Remove(HabitatObjectWarehouseSlot slot) => Change(() => _inWarehouse.Remove(slot));

    /// <summary>
    /// The list changes before the event is raised, so a listener that asks for a count gets the
    /// new one.
    /// </summary>
    private void Change(Action change)
    {
        change();
        CountChangedEvent?.Invoke();
    }
}

/// <summary>Knows of every animal and thing that the player has, on all islands and in the warehouse, by its kind.</summary>
public sealed class HabitatGridObjectStatsTrackers
{
    /// <summary>
    /// Filled on demand by GetTracker, so a kind is here once it was owned or asked for, and stays
    /// with empty lists when the last copy goes.
    /// </summary>
    private readonly Dictionary<HabitatGridObjectProperties, HabitatGridObjectStatsTracker> _trackers = [];

    public HabitatGridObjectStatsTrackers(IslandsManager islandsManager, WarehouseManager warehouseManager)
    {
        foreach (var habitat in islandsManager.Islands.SelectMany(island => island.FindBuildings<HabitatBuilding>())) Follow(habitat);
        foreach (var slot in warehouseManager.Slots) OnSlotAdded(slot);
        islandsManager.BuildingAddedEvent += OnBuildingAdded;
        islandsManager.BuildingRemovedEvent += OnBuildingRemoved;
        warehouseManager.WarehouseSlotAddedEvent += OnSlotAdded;
        warehouseManager.WarehouseSlotRemovedEvent += OnSlotRemoved;
    }

    /// <inheritdoc cref="BuildingStatsTrackers.GetTracker"/>
    public HabitatGridObjectStatsTracker GetTracker(HabitatGridObjectProperties properties)
    {
        if (!_trackers.TryGetValue(properties, out var tracker)) _trackers[properties] = tracker = new HabitatGridObjectStatsTracker(properties);
        return tracker;
    }

    /// <summary>For parks that were begun before anybody counted.</summary>
    public void CountAsAdded(AllHabitatGridObjectStats stats)
    {
        // Three opened copies of a kind give three calls. Nothing called from here may ask
        // GetTracker for a kind not yet known, as a new entry would break the enumeration.
        foreach (var (properties, tracker) in _trackers)
            for (var count = tracker.CountOpened(); count > 0; count--) stats.HandleObjectAdded(properties);
    }

    private void OnBuildingAdded(Building building, IslandId islandId)
    {
        if (building is HabitatBuilding habitat) Follow(habitat);
    }

    private void OnBuildingRemoved(Building building, IslandId islandId)
    {
        if (building is not HabitatBuilding habitat) return;
        // Unhooked before the contents are taken off, so that a habitat which is gone can't change
        // the island lists any more.
        habitat.GridObjectAddedEvent -= OnObjectAdded;
        habitat.GridObjectRemovedEvent -= OnObjectRemoved;
        foreach (var gridObject in habitat.Grid.AllGridObjects) OnObjectRemoved(gridObject);
    }

    private void Follow(HabitatBuilding habitat)
    {
        // The lists don't check for duplicates: following a habitat twice would count its contents
        // twice.
        foreach (var gridObject in habitat.Grid.AllGridObjects) OnObjectAdded(gridObject);
        habitat.GridObjectAddedEvent += OnObjectAdded;
        habitat.GridObjectRemovedEvent += OnObjectRemoved;
    }

    private void OnObjectAdded(HabitatBaseObject gridObject) => GetTracker(gridObject.HabitatGridObjectProperties).Add(gridObject, isStored: false);

    private void OnObjectRemoved(HabitatBaseObject gridObject) => GetTracker(gridObject.HabitatGridObjectProperties).Remove(gridObject, isStored: false);

    private void OnSlotAdded(WarehouseSlot slot)
    {
        // A slot holds either a single object or a whole building; a stored building that is no
        // habitat matches neither case and is ignored.
        if (slot is HabitatObjectWarehouseSlot { HabitatGridObjectProperties: { } kind } stored) GetTracker(kind).Add(stored);
        else if (slot is BuildingWarehouseSlot { Building: HabitatBuilding habitat })
            foreach (var gridObject in habitat.Grid.AllGridObjects) GetTracker(gridObject.HabitatGridObjectProperties).Add(gridObject, isStored: true);
    }

    /// <summary>
    /// Mirrors OnSlotAdded. Changes inside a stored habitat aren't followed, so its grid must hold
    /// the same objects now as when the slot was added, or the lists go wrong.
    /// </summary>
    private void OnSlotRemoved(WarehouseSlot slot)
    {
        if (slot is HabitatObjectWarehouseSlot { HabitatGridObjectProperties: { } kind } stored) GetTracker(kind).Remove(stored);
        else if (slot is BuildingWarehouseSlot { Building: HabitatBuilding habitat })
            foreach (var gridObject in habitat.Grid.AllGridObjects) GetTracker(gridObject.HabitatGridObjectProperties).Remove(gridObject, isStored: true);
    }
}
