namespace Brambleholt.Habitats;

/// <summary>Leads somebody out of the warehouse and into a habitat. Who lived in one before needs no crate again.</summary>
public sealed class WarehouseHabitatObjectBuilderRequest(WarehouseManager warehouseManager, HabitatObjectWarehouseSlot slot)
    : HabitatObjectBuilderRequest(slot.HabitatGridObjectProperties!, Currencies.Empty, slot.IsReward ? slot.HabitatGridObjectProperties!.UnlockDurationSeconds : 0.0)
{
    public override HabitatBaseObject? HabitatGridObject => slot.HabitatObject;

    public override BuildingAnimationSource Source => BuildingAnimationSource.Warehouse;

    public override GridObjectObtainSource ObtainSource => slot.ObtainSource;

    public override void OnHabitatObjectBuilt(HabitatBaseObject gridObject) => warehouseManager.RemoveSlot(slot);
}
