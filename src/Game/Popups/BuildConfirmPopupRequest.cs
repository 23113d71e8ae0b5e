namespace Brambleholt.Popups;

/// <summary>Lets the player find a place for a building, or another one.</summary>
public sealed class BuildConfirmPopupRequest(
    BuildingBuilder buildingBuilder, BuildingBuilderRequest buildingBuilderRequest, bool moveCameraToTarget = false, GridIndex? desiredIndex = null)
    : PopupRequest(enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: AllButMagnifyingGlass)
{
    public BuildingBuilder BuildingBuilder => buildingBuilder;

    public BuildingBuilderRequest BuildingBuilderRequest => buildingBuilderRequest;

    public bool MoveCameraToTarget => moveCameraToTarget;

    /// <summary>The tile that the player has pointed at; otherwise a good one is proposed near what he looks at.</summary>
    public GridIndex? DesiredIndex => desiredIndex;
}
