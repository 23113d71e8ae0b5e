/*
 * Builds one breeding room for each configured slot and puts them all behind a single input
 * module, which the building keeps under its own storage key. A tap hands that module to a popup
 * request, and a state change in any room is passed on as the module's own event. Pairs are not
 * looked up during construction: BreedingOpportunities calls FindPairs afterwards, with a lookup
 * that searches the habitats.
 */
namespace Brambleholt.Habitats;

/// <summary>The nursery: its rooms, and a tap that opens the door.</summary>
public sealed class BreedingCenterBuilding : Building
{
    private const string ModuleKey = "BreedingModule";

    public BreedingCenterBuilding(
        StorageDictionary storage, BreedingCenterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        BreedingModule = KeepModule(ModuleKey, node => new BreedingBuildingModule(node, properties.BreedingSlots, services));
    }

    public BreedingBuildingModule BreedingModule { get; }

    /// <summary>Somebody may be expecting.</summary>
    public override bool CanMoveToWarehouse => false;
}

public sealed class BreedingBuildingModule : IBuildingInputModule, IStorable, IReleasable
{
    private const string SlotsKey = "BreedingSlots";

    private readonly StorageDictionary _storage;
    private readonly PopupManager _popupManager;

    public BreedingBuildingModule(StorageDictionary storage, IReadOnlyList<BreedingSlotProperties> slots, GridTileDependencies services)
    {
        (_storage, _popupManager) = (storage, services.PopupManager);
        var nodes = storage.GetStorageDict(SlotsKey);
        // The slot's identifier, its full property key, is also its storage key here and in
        // Serialize, so renaming a slot in the properties parts the room from its saved state.
        BreedingSlots = [.. slots.Select(slot => new BreedingSlot(nodes.GetStorageDict(slot.Identifier), slot, services))];
        // The lambda reads the event when a room changes, not now, so whoever subscribes after
        // construction is still told.
        foreach (var slot in BreedingSlots) slot.StateChangedEvent += () => StateChangedEvent?.Invoke();
    }

    /// <summary>Of any room.</summary>
    public event Action? StateChangedEvent;

    public IReadOnlyList<BreedingSlot> BreedingSlots { get; }

    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    /// <summary>A basket to look into, or a baby without a home.</summary>
    public bool HasNews => BreedingSlots.Any(static slot => slot.State >= BreedingSlotState.ReadyToReveal);

    public bool HasFreeRoom => BreedingSlots.Any(static slot => slot.State == BreedingSlotState.Free);

    public bool OnPressed()
    {
        _popupManager.RequestSinglePopup(new BreedingCenterPopupRequest(this));
        // True whatever state the rooms are in, since the popup is requested even when nothing is
        // new.
        return true;
    }

    /// <inheritdoc cref="BreedingSlot.FindPair"/>
    public void FindPairs(Func<string, Animal?> findAnimal)
    {
        foreach (var slot in BreedingSlots) slot.FindPair(findAnimal);
    }

    public void Release()
    {
        foreach (var slot in BreedingSlots) slot.Release();
    }

    public StorageDictionary Serialize()
    {
        var nodes = _storage.GetStorageDict(SlotsKey);
        foreach (var slot in BreedingSlots) nodes.Set(slot.Identifier, slot);
        return _storage;
    }
}
