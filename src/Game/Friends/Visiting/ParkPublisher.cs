/*
 * Tells NimbalIslandVisiting that the park has changed whenever a building is added, removed or
 * moved, a road is added or removed, or an island's entrance gets another look. The constructor
 * does all the work by subscribing to these events.
 */
namespace Brambleholt.Friends;

/// <summary>Notices when visitors would see something new.</summary>
public sealed class ParkPublisher
{
    public ParkPublisher(IslandsManager islandsManager, NimbalIslandVisiting visiting)
    {
        islandsManager.BuildingAddedEvent += (_, _) => visiting.SetChanged();
        islandsManager.BuildingRemovedEvent += (_, _) => visiting.SetChanged();
        islandsManager.RoadAddedEvent += (_, _) => visiting.SetChanged();
        islandsManager.RoadRemovedEvent += (_, _) => visiting.SetChanged();
        foreach (var island in islandsManager.Islands)
        {
            island.BuildingMovedEvent += (_, _) => visiting.SetChanged();
            island.EntranceLook.ChangedEvent += visiting.SetChanged;
        }
    }
}
