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

    /// <summary>Begins with an animal, or a thing for a home.</summary>
    /// <param name="requestOriginator">The habitat for which the player came.</param>
    public WarehousePopupRequest(HabitatObjectWarehouseSlot wanted, HabitatBuilding? requestOriginator = null)
        : this(wanted.HabitatGridObjectProperties is AnimalProperties ? WarehouseContentTab.Animals : WarehouseContentTab.HabitatItems) =>
        (Wanted, RequestOriginator) = (wanted, requestOriginator);

    /// <summary>The one thing for which the player came; none where he just looks around.</summary>
    public HabitatObjectWarehouseSlot? Wanted { get; }

    public HabitatBuilding? RequestOriginator { get; }

    /// <summary>Where to begin.</summary>
    public WarehouseContentTab? WarehouseContent => warehouseContent;
}
