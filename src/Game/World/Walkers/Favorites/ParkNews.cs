/*
 * Gathers the events of an island's buildings, and of the animals in its habitats, into two
 * signals: OpenedEvent names the building, LostEvent only says that something has gone. The
 * constructor follows what already stands, and later buildings are followed when they are added
 * and forgotten when they are removed. Losses are gathered behind a flag and told by a routine,
 * while openings are told at once.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>Tells all guests at once what opens in the park, and when something of it has gone: a building, or the last animal of a home.</summary>
public sealed class ParkNews
{
    private readonly RoutineRunner _routineRunner;
    /// <summary>
    /// True from the first loss until the routine tells it, so that several losses in between raise
    /// a single LostEvent.
    /// </summary>
    private bool _isLossToBeTold;

    public ParkNews(Island island, RoutineRunner routineRunner)
    {
        _routineRunner = routineRunner;
        // What stands already is followed but not announced.
        foreach (var building in island.FindBuildings<Building>()) Follow(building);
        island.BuildingAddedEvent += OnBuildingAdded;
        island.BuildingRemovedEvent += OnBuildingRemoved;
    }

    public event Action<Building>? OpenedEvent;

    public event Action? LostEvent;

    private void OnBuildingAdded(Building building, IslandId islandId)
    {
        Follow(building);
        if (building.IsActive) OpenedEvent?.Invoke(building);
    }

    private void OnBuildingRemoved(Building building, IslandId islandId)
    {
        Forget(building);
        TellLoss();
    }

    private void Follow(Building building)
    {
        building.StateChangedEvent += OnStateChanged;
        if (building is RideBuilding) building.UpgradedEvent += OnStageOpened;
        if (building is not HabitatBuilding habitat) return;
        habitat.GridObjectAddedEvent += OnMovedIn;
        habitat.GridObjectRemovedEvent += OnMovedOut;
        foreach (var animal in habitat.Grid.AllAnimals) Await(animal);
    }

    private void Forget(Building building)
    {
        building.StateChangedEvent -= OnStateChanged;
        // Only rides were subscribed to this one; taking off a handler that isn't there does
        // nothing.
        building.UpgradedEvent -= OnStageOpened;
        if (building is not HabitatBuilding habitat) return;
        habitat.GridObjectAddedEvent -= OnMovedIn;
        habitat.GridObjectRemovedEvent -= OnMovedOut;
        foreach (var animal in habitat.Grid.AllAnimals) animal.ObjectStateChangedEvent -= OnAnimalChanged;
    }

    private void OnStateChanged(Building building, BuildingState state)
    {
        if (building.IsActive) OpenedEvent?.Invoke(building);
    }

    /// <summary>Rides open with their first stage; later ones are no news.</summary>
    private void OnStageOpened(GridTile ride)
    {
        if (ride is RideBuilding { StagesModule.Level: 1 } opened) OpenedEvent?.Invoke(opened);
    }

    private void OnMovedIn(HabitatBaseObject gridObject)
    {
        if (gridObject is not Animal animal) return;
        if (animal.Revealed) TellFirst(animal);
        else Await(animal);
    }

    private void OnMovedOut(HabitatBaseObject gridObject)
    {
        if (gridObject is not Animal animal) return;
        animal.ObjectStateChangedEvent -= OnAnimalChanged;
        // An animal that was never revealed is no loss to anybody.
        if (animal.Revealed) TellLoss();
    }

    private void Await(Animal animal)
    {
        if (!animal.Revealed) animal.ObjectStateChangedEvent += OnAnimalChanged;
    }

    private void OnAnimalChanged(HabitatBaseObject animal)
    {
        // Other changes of state pass, and the listener stays until the reveal, which is told
        // once.
        if (!animal.Revealed) return;
        animal.ObjectStateChangedEvent -= OnAnimalChanged;
        TellFirst(animal);
    }

    private void TellFirst(HabitatBaseObject animal)
    {
        // The new animal is counted too: 1 means that it is the first to be seen, while with one
        // revealed before it the count is 2 and nothing is told.
        if (animal.AssignedBuilding is { IsOnIsland: true } habitat && habitat.Grid.AllAnimals.Count(static other => other.Revealed) == 1)
            OpenedEvent?.Invoke(habitat);
    }

    private void TellLoss()
    {
        if (_isLossToBeTold) return;
        _isLossToBeTold = true;
        _routineRunner.StartRoutine(TellLossSoon());
    }

    /// <summary>Whoever moves from one home to another, or grows up, is gone for a moment only.</summary>
    private IEnumerator TellLossSoon()
    {
        yield return null;
        // Cleared before the event, so that a loss caused by a listener starts a routine of its
        // own instead of being swallowed.
        _isLossToBeTold = false;
        LostEvent?.Invoke();
    }
}
