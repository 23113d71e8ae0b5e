/*
 * Lets the player place stored buildings in a row. The current slot supplies the building and
 * where it came from; OnBuildingBuilt uses that slot up and fetches another with the same base
 * key, until none is found and CanBuildMore turns false.
 */
namespace Brambleholt.World;

/// <summary>Takes a building out of the warehouse, then the next one of its kind.</summary>
public sealed class WarehouseBuildingBuilderRequest(WarehouseManager warehouseManager, BuildingWarehouseSlot slot, int durationSeconds)
    : BuildingBuilderRequest(slot.BuildingProperties!, Currency.Invalid, durationSeconds)
{
    private BuildingWarehouseSlot? _slot = slot;

    public override Building? Building => _slot?.Building;

    /// <summary>What stood before needs no building again.</summary>
    public override bool IsInstantBuild => base.IsInstantBuild || _slot is { IsReward: false };

    public override bool CanBuildMore => _slot is not null;

    public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Warehouse;

    public override GridObjectObtainSource ObtainSource => _slot?.ObtainSource ?? GridObjectObtainSource.Unknown;

    public override void OnBuildingBuilt(Building building)
    {
        if (_slot is null) return;
        if (_slot.Building == building) building.PlacedFromWarehouse();
        warehouseManager.RemoveSlot(_slot);
        // Searched only after the removal, so that the slot just emptied can't come up again.
        _slot = warehouseManager.FindBuilding(BuildingProperties.BaseKey);
    }
}
