/*
 * Holds the warehouse's slots in one list, rebuilt from storage at the start and written back by
 * Serialize. Each slot enters through Append, which also listens for its being viewed, and leaves
 * through RemoveSlot, which stops listening, so that list and handlers stay in step. Selling and
 * readding build on these two. Listeners hear of slots added, removed and viewed through three
 * separate events.
 */
namespace Brambleholt.World;

/// <summary>Keeps what stands on no island, in the order in which it came.</summary>
public sealed class WarehouseManager : IStorable, IReleasable
{
    private const string StoredBuildingsKey = "StoredBuildings";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly List<WarehouseSlot> _slots = [];

    public WarehouseManager(StorageDictionary storage, GridTileDependencies services, GridTileFactory gridTileFactory)
    {
        (_storage, _gameState) = (storage, services.GameState);
        // Uses Append and not AddSlot, so loading raises no event. Slots of an unknown kind are
        // left out, which lets the searches below read the properties of loaded slots without a
        // null check.
        foreach (var slot in storage.GetModels(StoredBuildingsKey, Deserialize))
            if (slot.IsValid) Append(slot);

        // Only the habitat type is tested for: a node with another type, or with none, is read as
        // a building.
        WarehouseSlot Deserialize(StorageDictionary node) =>
            node.Get(WarehouseSlot.TypeStorageKey, "") == HabitatObjectWarehouseSlot.HabitatObjectTypeKey
                ? new HabitatObjectWarehouseSlot(node, services)
                : new BuildingWarehouseSlot(node, services.Properties.BuildingPropertiesList, gridTileFactory);
    }

    public event Action<WarehouseSlot>? WarehouseSlotAddedEvent;

    public event Action<WarehouseSlot>? WarehouseSlotRemovedEvent;

    /// <summary>
    /// Passes on the HasBeenViewedEvent of the slots held here. Adding and removing do not raise
    /// it, so whoever shows NewSlotCount has to listen to all three events.
    /// </summary>
    public event Action? ViewedSlotsChangedEvent;

    public IReadOnlyList<WarehouseSlot> Slots => _slots;

    /// <summary>
    /// A live view of the list and no copy: adding or removing a slot inside a foreach over it
    /// makes the loop throw at its next step.
    /// </summary>
    public IEnumerable<BuildingWarehouseSlot> BuildingSlots => _slots.OfType<BuildingWarehouseSlot>();

    public IEnumerable<HabitatObjectWarehouseSlot> HabitatObjectSlots => _slots.OfType<HabitatObjectWarehouseSlot>();

    public int NewSlotCount => _slots.Count(static slot => slot.IsNew);

    /// <summary>The player is taking things out one after another: the list comes back after each.</summary>
    public bool IsBuildingFromWarehouse { get; set; }

    public WarehouseSlot AddBuilding(Building building, bool showAddedAnimationPling) => AddSlot(new BuildingWarehouseSlot(building, showAddedAnimationPling));

    /// <summary>
    /// Keeps only the kind and no building, so the slot counts as a reward and is new until it is
    /// viewed.
    /// </summary>
    public WarehouseSlot AddBuilding(
        BuildingProperties properties, WarehouseSource source, GridObjectObtainSource obtainSource, bool showAddedAnimationPling) =>
        AddSlot(new BuildingWarehouseSlot(properties, source, obtainSource, showAddedAnimationPling));

    public WarehouseSlot AddHabitatObject(HabitatBaseObject habitatObject, bool showAddedAnimationPling) =>
        AddSlot(new HabitatObjectWarehouseSlot(habitatObject, showAddedAnimationPling));

    public WarehouseSlot AddHabitatObject(
        HabitatGridObjectProperties properties, WarehouseSource source, GridObjectObtainSource obtainSource, bool showAddedAnimationPling) =>
        AddSlot(new HabitatObjectWarehouseSlot(properties, source, obtainSource, showAddedAnimationPling));

    public WarehouseSlot AddSlot(WarehouseSlot slot)
    {
        Append(slot);
        WarehouseSlotAddedEvent?.Invoke(slot);
        return slot;
    }

    /// <summary>
    /// Does not release the building in the slot, so it can go on to an island; SellSlot does that
    /// itself. False, with no event, when the slot is not in the list.
    /// </summary>
    public bool RemoveSlot(WarehouseSlot slot)
    {
        if (!_slots.Remove(slot)) return false;
        slot.HasBeenViewedEvent -= OnSlotViewed;
        WarehouseSlotRemovedEvent?.Invoke(slot);
        return true;
    }

    /// <summary>Keeps something else in place of what was there, as a grown animal in place of the young one that it was.</summary>
    public WarehouseSlot ReaddHabitatGridObject(WarehouseSlot slot, HabitatBaseObject habitatObject)
    {
        // The new slot goes to the end of the list, not to the old one's place, and it is added
        // even if the old one was no longer there.
        RemoveSlot(slot);
        return AddHabitatObject(habitatObject, showAddedAnimationPling: true);
    }

    /// <summary>Once: who sells the same thing again gets nothing.</summary>
    public void SellSlot(BuildingWarehouseSlot slot)
    {
        if (!RemoveSlot(slot)) return;
        // Null for a reward, which is still paid for: the price comes from the kind, not from the
        // building.
        slot.Building?.Release();
        _gameState.EarnCurrencies(slot.BuildingProperties!.SellValue, CurrenciesEarnedReason.SellBuilding, new FlyingCurrenciesData(this));
    }

    public BuildingWarehouseSlot? FindBuilding(string baseKey) => FindBuilding(slot => slot.BuildingProperties!.BaseKey == baseKey);

    /// <summary>
    /// The list is in order of arrival, so among several that match, the one that came first is
    /// returned, or null if none does.
    /// </summary>
    public BuildingWarehouseSlot? FindBuilding(Func<BuildingWarehouseSlot, bool> predicate) => BuildingSlots.FirstOrDefault(predicate);

    public int GetBuildingCount(Func<BuildingWarehouseSlot, bool> predicate) => BuildingSlots.Count(predicate);

    public HabitatObjectWarehouseSlot? FindHabitatObjectSlot(string fullBaseKey) =>
        HabitatObjectSlots.FirstOrDefault(slot => slot.HabitatGridObjectProperties!.FullBaseKey == fullBaseKey);

    public void Release()
    {
        foreach (var slot in BuildingSlots) slot.Building?.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(StoredBuildingsKey, _slots);
        return _storage;
    }

    private void Append(WarehouseSlot slot)
    {
        _slots.Add(slot);
        slot.HasBeenViewedEvent += OnSlotViewed;
    }

    private void OnSlotViewed() => ViewedSlotsChangedEvent?.Invoke();
}
