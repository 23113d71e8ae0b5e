/*
 * Opens the warehouse, if wanted on a given tab, which can also be derived from a building type.
 */
namespace Brambleholt.Ui;

public enum WarehouseMode
{
    /// <summary>Won, and never placed.</summary>
    Rewarded = 0,

    /// <summary>Taken off an island.</summary>
    Stored = 1,
}

public enum WarehouseContentTab
{
    Animals = 0,
    HabitatItems = 1,
    Habitats = 2,
    Facilities = 3,
    Decorations = 4,
}

public sealed class WarehousePopupRequest(WarehouseContentTab? warehouseContent = null)
    : PopupRequest(typeof(WarehousePopup), enqueue: true, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>
    /// The order decides: a type that is both decoration and habitat opens Decorations, and
    /// whatever is neither falls to Facilities.
    /// </summary>
    public WarehousePopupRequest(BuildingType buildingType) : this(
        buildingType.IsDecoration() ? WarehouseContentTab.Decorations
        : buildingType.HasFlag(BuildingType.Habitat) ? WarehouseContentTab.Habitats
        : WarehouseContentTab.Facilities)
    {
    }

    /// <summary>Where to begin.</summary>
    public WarehouseContentTab? WarehouseContent => warehouseContent;
}
