namespace Brambleholt.Habitats;

public sealed class BreedingCenterPopupRequest(BreedingBuildingModule breedingBuildingModule) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public BreedingBuildingModule BreedingBuildingModule => breedingBuildingModule;
}
