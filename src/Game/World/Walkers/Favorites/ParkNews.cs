namespace Brambleholt.World;

/// <summary>Tells all guests at once when a building opens, or a habitat gets its first animal.</summary>
public sealed class ParkNews
{
    public ParkNews(Island island)
    {
        foreach (var building in island.FindBuildings<Building>()) Follow(building);
        island.BuildingAddedEvent += OnBuildingAdded;
        island.BuildingRemovedEvent += (building, _) => Forget(building);
    }

    public event Action<Building>? OpenedEvent;

    private void OnBuildingAdded(Building building, IslandId islandId)
    {
        Follow(building);
        if (building.IsActive) OpenedEvent?.Invoke(building);
    }

    private void Follow(Building building)
    {
        building.StateChangedEvent += OnStateChanged;
        if (building is not HabitatBuilding habitat) return;
        habitat.GridObjectAddedEvent += FollowAnimal;
        foreach (var animal in habitat.Grid.AllAnimals) FollowAnimal(animal);
    }

    private void Forget(Building building)
    {
        building.StateChangedEvent -= OnStateChanged;
        if (building is not HabitatBuilding habitat) return;
        habitat.GridObjectAddedEvent -= FollowAnimal;
        foreach (var animal in habitat.Grid.AllAnimals) animal.ObjectStateChangedEvent -= OnAnimalChanged;
    }

    private void FollowAnimal(HabitatBaseObject gridObject)
    {
        if (gridObject is Animal { Revealed: false }) gridObject.ObjectStateChangedEvent += OnAnimalChanged;
    }

    private void OnStateChanged(Building building, BuildingState state)
    {
        if (building.IsActive) OpenedEvent?.Invoke(building);
    }

    private void OnAnimalChanged(HabitatBaseObject animal)
    {
        if (!animal.Revealed) return;
        animal.ObjectStateChangedEvent -= OnAnimalChanged;
        if (animal.AssignedBuilding is { IsOnIsland: true } habitat && habitat.Grid.AllAnimals.Count(other => other.Revealed) == 1)
            OpenedEvent?.Invoke(habitat);
    }
}
