namespace Brambleholt.Habitats;

public sealed class BreedingCenterPopupRequest(BreedingBuildingModule breedingBuildingModule) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public BreedingBuildingModule BreedingBuildingModule => breedingBuildingModule;
}

/// <summary>A room is free: who moves in?</summary>
public sealed class BreedingCenterSelectAnimalPopupRequest(BreedingSlot slot) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public BreedingSlot Slot => slot;
}

/// <param name="mates">Whom she could have it with; only before the start.</param>
public sealed class BreedingProcessPopupRequest(BreedingProcess process, BreedingSlot slot, IReadOnlyList<Animal>? mates = null)
    : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public BreedingProcess Process => process;

    public BreedingSlot Slot => slot;

    public IReadOnlyList<Animal> Mates => mates ?? [];
}
