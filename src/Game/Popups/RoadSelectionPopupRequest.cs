/*
 * Carries a road builder process to its popup, valid until that finishes, hiding every HUD region
 * but the magnifying glass toggle.
 */
namespace Brambleholt.Popups;

public sealed class RoadSelectionPopupRequest(RoadBuilderProcess roadBuilderProcess) : PopupRequest(
    enqueue: true,
    showModalBackground: false,
    fastDisappear: true,
    hiddenHudRegions: AllButMagnifyingGlass)
{
    public RoadBuilderProcess RoadBuilderProcess => roadBuilderProcess;

    public override bool IsValid => !roadBuilderProcess.IsFinished;
}
