/*
 * Asks for the road selection popup without a modal background, and is valid only as long as the
 * road builder process it carries hasn't finished.
 */
namespace Brambleholt.Ui;

public sealed class RoadSelectionPopupRequest(RoadBuilderProcess roadBuilderProcess) : PopupRequest(
    typeof(RoadSelectionPopup),
    enqueue: true,
    showModalBackground: false,
    fastDisappear: true,
    hiddenHudRegions: AllButMagnifyingGlass)
{
    public RoadBuilderProcess RoadBuilderProcess => roadBuilderProcess;

    public override bool IsValid => !roadBuilderProcess.IsFinished;
}
