namespace Brambleholt.Popups;

/// <summary>Shows a building that stands on an island, or a kind that can be bought.</summary>
public sealed class BuildingPopupRequest : PopupRequest
{
    /// <param name="habitatOptionsTab">What a habitat tells of first.</param>
    public BuildingPopupRequest(Building building, HabitatOptionsTab habitatOptionsTab = HabitatOptionsTab.Animals) : base(hiddenHudRegions: HUDRegionFlags.All) =>
        (Building, BuildingProperties, HabitatOptionsTab) = (building, building.BuildingProperties, habitatOptionsTab);

    public BuildingPopupRequest(BuildingProperties buildingProperties) => BuildingProperties = buildingProperties;

    public Building? Building { get; }

    public BuildingProperties BuildingProperties { get; }

    public HabitatOptionsTab HabitatOptionsTab { get; }

    public override bool IsValid => Building is null or { IsOnIsland: true };
}
