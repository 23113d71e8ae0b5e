using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// Lets everybody on an island's paths live, and tells them when their ways or their goals change. One routine and one listener
/// serve all: who comes or goes needn't be entered anywhere.
/// </summary>
public sealed class LifeOnThePaths
{
    private readonly IReadOnlyList<RoadAgent> _people;

    public LifeOnThePaths(Island island, RoutineRunner routineRunner)
    {
        _people = island.RoadAgentManager.RoadAgents;
        island.RoadsChangedEvent += () => Tell(static agent => agent.TryValidateRoads());
        island.BuildingMovedEvent += (building, _) => Tell(agent => agent.TryValidateMovedObject(building));
        island.BuildingRemovedEvent += (building, _) => Tell(agent => agent.TryValidateRemovedObject(building));
        routineRunner.StartRoutine(Live());
    }

    private IEnumerator Live()
    {
        while (true)
        {
            yield return null;
            var now = AntiCheatDateTime.UtcNow;
            // From the last to the first: who leaves makes room for somebody whose life begins in the next frame.
            for (var i = _people.Count - 1; i >= 0; i--)
                if (i < _people.Count && _people[i] is Walker walker) walker.Live(now);
        }
    }

    private void Tell(Action<RoadAgent> news)
    {
        foreach (var agent in _people.ToArray()) news(agent);
    }
}
