namespace Brambleholt.Habitats;

/// <summary>
/// Whoever lives in a habitat can be touched: a tap shows an animal, a longer one lifts it, or a thing, to be carried
/// elsewhere.
/// </summary>
public sealed class HabitatContentsBuildingModule(HabitatBuilding habitat, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.HabitatContents;

    /// <summary>On whom the finger lies; null on the bare ground.</summary>
    public HabitatBaseObject? Touched { get; set; }

    public bool OnPressed()
    {
        if (Touched is { Revealed: false } waiting) waiting.OnPressed();
        else if (Touched is Animal animal) popupManager.RequestSinglePopup(new AnimalStatsPopupRequest(animal));
        else return false;
        return true;
    }

    public bool OnLongPressed()
    {
        if (Touched is not { IsRequiredByActiveBreedingProcess: false } touched || habitat.Island is not { } island) return false;
        popupManager.RequestInActiveSequence(new BuildHabitatObjectConfirmPopupRequest(island.HabitatGridObjectBuilder, new MoveHabitatObjectBuilderRequest(touched)));
        return true;
    }
}
