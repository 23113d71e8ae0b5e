namespace Brambleholt.Habitats;

/// <summary>Childhood is over: shall it grow up, or stay small a little longer?</summary>
public sealed class AnimalMaturesPopupRequest(Animal animal) : PopupRequest(dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public Animal Animal => animal;

    /// <summary>It may have grown up, or moved out, before its turn came.</summary>
    public override bool IsValid => animal is { IsBaby: true, AssignedBuilding: not null };
}

/// <summary>Enough families for one life.</summary>
public sealed class AnimalHasRetiredPopupRequest(Animal animal) : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public Animal Animal => animal;
}

/// <summary>From now on there may be babies of a kind that lives in the park.</summary>
public sealed class AnimalBreedingUnlockedPopupRequest(AnimalProperties baby) : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public AnimalProperties Baby => baby;
}

/// <summary>Nobody is sent away by mistake.</summary>
public sealed class AnimalReleaseToWildlifePopupRequest(Animal animal) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public Animal Animal => animal;

    public override bool IsValid => animal.CanBeReleasedToWildlife;
}

/// <summary>Somebody of a kind, to be looked at from all sides.</summary>
public sealed class AnimalPreviewPopupRequest(AnimalProperties animal) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public AnimalProperties Animal => animal;
}
