/*
 * Looks for a Road directly beside the building on each island call, and raises its event only
 * when the answer changes.
 */
namespace Brambleholt.World;

/// <summary>Holds a building up until a road leads to it.</summary>
public sealed class RoadBuildingModule(GridTile building) : IBuildingIslandModule, IBuildingSuspensionModule
{
    public event Action? SuspensionChangedEvent;

    public bool IsConnected { get; private set; }

    public bool IsSuspended => !IsConnected;

    public bool CanMoveBuilding => true;

    public void AddToIsland(Island island) => EvaluateIsland();

    public void RemoveFromIsland(Island island) => EvaluateIsland();

    public void EvaluateIsland()
    {
        // Without an island the null compares as false, so the building stays suspended.
        var isConnected = building.Island?.IsometricGrid.ContainsDirectNeighbour(building.Area, neighbour => neighbour is Road) == true;
        if (isConnected == IsConnected) return;
        // Set before the event, so that handlers read the new state.
        IsConnected = isConnected;
        SuspensionChangedEvent?.Invoke();
    }
}
