/*
 * Moves a habitat's objects to the warehouse, singly or all that can be stored; both ways run
 * through StoreObject, which detaches an object from the habitat before handing it over.
 */
namespace Brambleholt.Habitats;

/// <summary>What becomes of a habitat's inhabitants when it goes.</summary>
public sealed partial class HabitatBuilding
{
    /// <summary>Something besides the tray that it began with.</summary>
    public bool HasPlacedObject => Grid.AllGridObjects.Any(gridObject => gridObject.ObtainSource != GridObjectObtainSource.Initial);

    public bool StoreObject(HabitatBaseObject gridObject, WarehouseManager warehouseManager)
    {
        if (!gridObject.CanBeStoredInWarehouse || !Grid.ContainsGridObject(gridObject)) return false;
        RemoveHabitatObject(gridObject);
        warehouseManager.AddHabitatObject(gridObject, showAddedAnimationPling: true);
        return true;
    }

    protected override void StoreContents(WarehouseManager warehouseManager)
    {
        // ToArray takes a snapshot first, because StoreObject removes objects from the grid that
        // is being walked.
        foreach (var gridObject in Grid.AllGridObjects.Where(each => each.CanBeStoredInWarehouse).ToArray()) StoreObject(gridObject, warehouseManager);
    }
}
