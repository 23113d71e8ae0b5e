namespace Brambleholt.Popups;

/// <summary>Tells where something can be had that isn't for sale just now.</summary>
public sealed class GridObjectInformationPopupRequest : PopupRequest
{
    public GridObjectInformationPopupRequest(BuildingProperties buildingProperties) => BuildingProperties = buildingProperties;

    public GridObjectInformationPopupRequest(HabitatGridObjectProperties habitatGridObjectProperties) => HabitatGridObjectProperties = habitatGridObjectProperties;

    public BuildingProperties? BuildingProperties { get; }

    public HabitatGridObjectProperties? HabitatGridObjectProperties { get; }
}

/// <summary>Tells what brings experience.</summary>
public sealed class XPInfoPopupRequest : PopupRequest;

/// <summary>Tells where water comes from.</summary>
public sealed class WateringInfoPopupRequest : PopupRequest;

/// <summary>Tells what makes a park famous.</summary>
public sealed class ZooEntranceInfoPopupRequest : PopupRequest;
