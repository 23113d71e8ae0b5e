namespace Brambleholt.Ui;

/// <summary>Shows a building that stands on an island, or a kind that can be bought.</summary>
public sealed class BuildingPopupRequest : PopupRequest
{
    public BuildingPopupRequest(Building building) : this(building.BuildingProperties) => Building = building;

    public BuildingPopupRequest(BuildingProperties buildingProperties) : base(typeof(BuildingPopup)) => BuildingProperties = buildingProperties;

    public Building? Building { get; }

    public BuildingProperties BuildingProperties { get; }

    public override bool IsValid => Building is null or { IsOnIsland: true };
}
