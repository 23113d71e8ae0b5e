namespace Brambleholt.World;

/// <summary>Finds the sides through which to leave each tile on the way to something. One search after another uses the same notes.</summary>
public sealed class RoadRouteSearch(RoadsGrid roadsGrid)
{
    /// <summary>The paths of a large park, so that the notes needn't grow while somebody plays.</summary>
    private const int UsualSteps = 1000;

    private readonly List<Step> _steps = new(UsualSteps);
    private readonly HashSet<GridIndex> _visited = new(UsualSteps);

    /// <summary>Of equally good ones the latest goes first: it follows its way to the end before it tries another.</summary>
    private readonly PriorityQueue<int, (int Heuristic, int Age)> _open = new(UsualSteps);

    /// <summary>False when no way leads beside the goal: the route stays as it was. It is empty when the next tile is already there.</summary>
    public bool TryFind(WalkerType walkerType, RoadAgentPath from, GridArea goal, Stack<Direction> route)
    {
        _steps.Clear();
        _visited.Clear();
        _open.Clear();
        Add(new Step(from.ExitIndex, from.ExitDirection.Opposite(), -1, Direction.None, 0), goal);
        while (_open.TryDequeue(out var number, out _))
        {
            var step = _steps[number];
            if (!_visited.Add(step.Index)) continue;
            if (goal.GetDistance(step.Index) == 1 && roadsGrid.GetPathsAtIndex(step.Index, walkerType).Count > 0)
            {
                Trace(step, route);
                return true;
            }

            var paths = roadsGrid.GetPathsFromDirectionAtIndex(step.Index, walkerType, step.EntryDirection, turnAround: step.Previous < 0);
            for (var i = 0; i < paths.Count; i++)
                if (!_visited.Contains(paths[i].ExitIndex))
                    Add(new Step(paths[i].ExitIndex, paths[i].ExitDirection.Opposite(), number, paths[i].ExitDirection, step.Count + 1), goal);
        }

        return false;
    }

    private void Add(Step step, GridArea goal)
    {
        _open.Enqueue(_steps.Count, (step.Count + goal.GetDistance(step.Index), -_steps.Count));
        _steps.Add(step);
    }

    /// <summary>Back from the goal, so that the first exit lies on top.</summary>
    private void Trace(Step step, Stack<Direction> route)
    {
        route.Clear();
        for (; step.Previous >= 0; step = _steps[step.Previous]) route.Push(step.Exit);
    }

    /// <param name="Previous">The step before, by its number; none at the beginning.</param>
    /// <param name="Exit">How the tile before was left.</param>
    /// <param name="Count">Steps so far.</param>
    private readonly record struct Step(GridIndex Index, Direction EntryDirection, int Previous, Direction Exit, int Count);
}
