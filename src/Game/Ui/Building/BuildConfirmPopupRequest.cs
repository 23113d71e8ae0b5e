namespace Brambleholt.Ui;

/// <summary>Lets the player find a place for a building, or another one.</summary>
public sealed class BuildConfirmPopupRequest(
    BuildingBuilder buildingBuilder, BuildingBuilderRequest buildingBuilderRequest, bool moveCameraToTarget = false, GridIndex? desiredIndex = null)
    : PopupRequest(typeof(BuildConfirmPopup), enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: AllButMagnifyingGlass)
{
    public BuildingBuilder BuildingBuilder => buildingBuilder;

    public BuildingBuilderRequest BuildingBuilderRequest => buildingBuilderRequest;

    public bool MoveCameraToTarget => moveCameraToTarget;

    /// <summary>Where to begin; otherwise what the player looks at.</summary>
    public GridIndex? DesiredIndex => desiredIndex;
}
