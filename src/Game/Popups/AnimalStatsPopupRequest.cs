/*
 * Holds the animal to show, valid only while it has a building.
 */
namespace Brambleholt.Popups;

public sealed class AnimalStatsPopupRequest(Animal animal) : PopupRequest
{
    public Animal Animal => animal;

    public override bool IsValid => animal.AssignedBuilding is not null;
}
