namespace Brambleholt.Habitats;

/// <summary>Leads somebody out of the warehouse and into a habitat. Who lived in one before needs no crate again.</summary>
public sealed class WarehouseHabitatObjectBuilderRequest(WarehouseManager warehouseManager, HabitatObjectWarehouseSlot slot)
    : HabitatObjectBuilderRequest(slot.HabitatGridObjectProperties!, Currencies.Empty, NeedsCrate(slot) ? slot.HabitatGridObjectProperties!.UnlockDurationSeconds : 0.0)
{
    public override HabitatBaseObject? HabitatGridObject => slot.HabitatObject;

    public override BuildingAnimationSource Source => BuildingAnimationSource.Warehouse;

    public override GridObjectObtainSource ObtainSource => slot.ObtainSource;

    /// <summary>The first pair is impatient.</summary>
    private static bool NeedsCrate(HabitatObjectWarehouseSlot slot) => slot is { IsReward: true, Source: not WarehouseSource.StarterSpecies };

    public override void OnHabitatObjectBuilt(HabitatBaseObject gridObject) => warehouseManager.RemoveSlot(slot);
}
