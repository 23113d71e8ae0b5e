namespace Brambleholt.Ui;

/// <summary>Shows a building that stands on an island, or a kind that can be bought.</summary>
public sealed class BuildingPopupRequest : PopupRequest
{
    public BuildingPopupRequest(Building building) : base(typeof(BuildingPopup), hiddenHudRegions: HUDRegionFlags.All) =>
        (Building, BuildingProperties) = (building, building.BuildingProperties);

    public BuildingPopupRequest(BuildingProperties buildingProperties) : base(typeof(BuildingPopup)) => BuildingProperties = buildingProperties;

    public Building? Building { get; }

    public BuildingProperties BuildingProperties { get; }

    public override bool IsValid => Building is null or { IsOnIsland: true };
}
