namespace Brambleholt.Popups;

/// <summary>Opens the shop: on its overview, on a tab, or at one of its buildings.</summary>
public sealed class ShopPopupRequest : PopupRequest
{
    public ShopPopupRequest(ContentTab? tab = null, bool firstInQueue = false)
        : base(enqueue: true, showModalBackground: false, firstInQueue: firstInQueue, hiddenHudRegions: HUDRegionFlags.All) => Tab = tab;

    /// <param name="requestOriginator">The habitat for which the player came.</param>
    public ShopPopupRequest(ContentTab tab, Building requestOriginator) : this(tab) => RequestOriginator = requestOriginator;

    public ShopPopupRequest(BuildingType buildingType, bool firstInQueue = false) : this(tab: null, firstInQueue) => BuildingType = buildingType;

    public ShopPopupRequest(BuildingProperties buildingProperties, bool firstInQueue = false) : this(buildingProperties.BuildingType, firstInQueue) =>
        BuildingProperties = buildingProperties;

    private ShopPopupRequest(HabitatGridObjectProperties habitatGridObjectProperties, Building? requestOriginator, bool firstInQueue) : this(tab: null, firstInQueue) =>
        (HabitatGridObjectProperties, RequestOriginator) = (habitatGridObjectProperties, requestOriginator);

    /// <summary>To its shelf; what the shop doesn't sell is shown with all the ways to get it.</summary>
    public static PopupRequest For(BuildingProperties building) =>
        building.Availability.HasFlag(GridObjectAvailability.Shop) ? new ShopPopupRequest(building) : new GridObjectInformationPopupRequest(building);

    /// <inheritdoc cref="For(BuildingProperties)"/>
    /// <param name="requestOriginator">The habitat for which the player came.</param>
    public static PopupRequest For(HabitatGridObjectProperties thing, Building? requestOriginator, bool firstInQueue = false) =>
        thing.Availability.HasFlag(GridObjectAvailability.Shop) ? new ShopPopupRequest(thing, requestOriginator, firstInQueue) : new GridObjectInformationPopupRequest(thing);

    /// <summary>Leads to those who would like to live there: first of all to whoever waits for a home already.</summary>
    public static PopupRequest ForHabitat(HabitatBuilding habitat, WarehouseManager? warehouse)
    {
        var suggested = habitat.GetSuggestedAnimal();
        var waiting = warehouse?.HabitatObjectSlots
            .Where(slot => slot.HabitatGridObjectProperties is AnimalProperties animal && habitat.HasRoomFor(animal))
            .MaxBy(slot => slot.HabitatGridObjectProperties == suggested);
        return waiting is not null ? new WarehousePopupRequest(waiting, habitat)
            : suggested is not null ? For(suggested, habitat)
            : new ShopPopupRequest(ContentTab.Animals, habitat);
    }

    public ContentTab? Tab { get; }

    public BuildingType BuildingType { get; }

    public BuildingProperties? BuildingProperties { get; }

    public HabitatGridObjectProperties? HabitatGridObjectProperties { get; }

    /// <summary>The one thing for which the player came; none where he just looks around.</summary>
    public object? Wanted => BuildingProperties ?? (object?)HabitatGridObjectProperties;

    public Building? RequestOriginator { get; }

    /// <summary>What isn't sold here can't be shown.</summary>
    public override bool IsValid => BuildingProperties?.Availability.HasFlag(GridObjectAvailability.Shop) ?? true;
}
