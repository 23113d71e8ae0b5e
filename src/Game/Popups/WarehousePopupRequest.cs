namespace Brambleholt.Popups;

public enum WarehouseContentTab
{
    Animals = 0,
    HabitatItems = 1,
    Habitats = 2,
    Facilities = 3,
    Decorations = 4,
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
