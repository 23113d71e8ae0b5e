namespace Brambleholt.Popups;

/// <param name="requestOriginator">The home for which somebody is looked for.</param>
public sealed class PurchaseAnimalPopupRequest(AnimalProperties animal, HabitatBuilding? requestOriginator = null) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public AnimalProperties Animal => animal;

    public HabitatBuilding? RequestOriginator => requestOriginator;
}
