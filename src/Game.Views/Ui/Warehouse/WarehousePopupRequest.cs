namespace Brambleholt.Ui;

public enum WarehouseMode
{
    /// <summary>Won, and never placed.</summary>
    Rewarded = 0,

    /// <summary>Taken off an island.</summary>
    Stored = 1,
}

public sealed class WarehousePopupRequest(WarehouseContentTab? warehouseContent = null)
    : PopupRequest(enqueue: true, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>Begins where buildings of a type are kept.</summary>
    public WarehousePopupRequest(BuildingType buildingType) : this(
        (buildingType & BuildingType.AllDecorations) != 0 ? WarehouseContentTab.Decorations
        : buildingType.HasFlag(BuildingType.Habitat) ? WarehouseContentTab.Habitats
        : WarehouseContentTab.Facilities)
    {
    }

    /// <summary>Where to begin.</summary>
    public WarehouseContentTab? WarehouseContent => warehouseContent;
}
