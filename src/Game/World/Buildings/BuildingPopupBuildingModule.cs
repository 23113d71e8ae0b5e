namespace Brambleholt.World;

/// <summary>A tap that nothing else wanted shows what the building is.</summary>
public sealed class BuildingPopupBuildingModule(Building building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        popupManager.RequestSinglePopup(new BuildingPopupRequest(building));
        return true;
    }
}
