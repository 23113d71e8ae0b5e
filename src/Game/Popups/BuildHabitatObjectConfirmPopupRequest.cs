namespace Brambleholt.Popups;

/// <summary>Lets the player lead an animal, or carry a thing, to its place in a habitat.</summary>
public sealed class BuildHabitatObjectConfirmPopupRequest(
    HabitatGridObjectBuilder habitatGridObjectBuilder, HabitatObjectBuilderRequest habitatObjectBuilderRequest, bool moveCameraToTarget = false,
    GridIndex? desiredIndex = null)
    : PopupRequest(enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: AllButMagnifyingGlass)
{
    public HabitatGridObjectBuilder HabitatGridObjectBuilder => habitatGridObjectBuilder;

    public HabitatObjectBuilderRequest HabitatObjectBuilderRequest => habitatObjectBuilderRequest;

    public bool MoveCameraToTarget => moveCameraToTarget;

    /// <summary>The tile that the player has pointed at; otherwise a home is proposed that would have it.</summary>
    public GridIndex? DesiredIndex => desiredIndex;
}
