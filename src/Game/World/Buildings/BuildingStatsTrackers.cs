namespace Brambleholt.World;

/// <summary>All copies of one kind of building that the player has, finished or not.</summary>
public sealed class BuildingStatsTracker(BuildingProperties properties)
{
    private readonly List<Building> _onIslands = [];
    private readonly List<BuildingWarehouseSlot> _inWarehouse = [];

    /// <summary>A copy came or went; one that is carried to the warehouse does both.</summary>
    public event Action? CountChangedEvent;

    public BuildingProperties BuildingProperties => properties;

    public int TotalCount => _onIslands.Count + _inWarehouse.Count;

    public int GetObtainedCount(GridObjectObtainSource obtainSource) =>
        _onIslands.Count(building => building.ObtainSource == obtainSource) + _inWarehouse.Count(slot => slot.ObtainSource == obtainSource);

    public int CountOn(IslandId island) => _onIslands.Count(building => building.IslandId == island);

    internal void Add(Building building) => Change(() => _onIslands.Add(building));

    internal void Remove(Building building) => Change(() => _onIslands.Remove(building));

    internal void Add(BuildingWarehouseSlot slot) => Change(() => _inWarehouse.Add(slot));

    internal void Remove(BuildingWarehouseSlot slot) => Change(() => _inWarehouse.Remove(slot));

    private void Change(Action change)
    {
        change();
        CountChangedEvent?.Invoke();
    }
}

/// <summary>Knows of every building that the player has, on all islands and in the warehouse, by its kind.</summary>
public sealed class BuildingStatsTrackers
{
    private readonly Dictionary<BuildingProperties, BuildingStatsTracker> _trackers = [];

    public BuildingStatsTrackers(IslandsManager islandsManager, WarehouseManager warehouseManager)
    {
        foreach (var building in islandsManager.Islands.SelectMany(island => island.Buildings).OfType<Building>()) GetTracker(building.BuildingProperties).Add(building);
        foreach (var slot in warehouseManager.BuildingSlots) GetTracker(slot.BuildingProperties!).Add(slot);
        islandsManager.BuildingAddedEvent += (building, _) => GetTracker(building.BuildingProperties).Add(building);
        islandsManager.BuildingRemovedEvent += (building, _) => GetTracker(building.BuildingProperties).Remove(building);
        warehouseManager.WarehouseSlotAddedEvent += slot =>
        {
            if (slot is BuildingWarehouseSlot { BuildingProperties: { } kind } added) GetTracker(kind).Add(added);
        };
        warehouseManager.WarehouseSlotRemovedEvent += slot =>
        {
            if (slot is BuildingWarehouseSlot { BuildingProperties: { } kind } removed) GetTracker(kind).Remove(removed);
        };
    }

    /// <summary>The same for as long as the park is played, also for what the player never had.</summary>
    public BuildingStatsTracker GetTracker(BuildingProperties properties)
    {
        if (!_trackers.TryGetValue(properties, out var tracker)) _trackers[properties] = tracker = new BuildingStatsTracker(properties);
        return tracker;
    }
}
