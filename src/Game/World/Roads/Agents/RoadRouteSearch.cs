namespace Brambleholt.World;

/// <summary>Finds the sides through which to leave each tile on the way to one of several.</summary>
internal static class RoadRouteSearch
{
    /// <summary>Null when no way leads there. The route is empty when the next tile is already one of them.</summary>
    public static Queue<Direction>? Find(RoadsGrid roadsGrid, WalkerType walkerType, RoadAgentPath from, IReadOnlyCollection<GridIndex> destinations)
    {
        if (destinations.Count == 0) return null;
        var visited = new HashSet<GridIndex>();
        var age = 0;
        // Of equally good ones the latest goes first: it follows its way to the end before it tries another.
        var open = new PriorityQueue<Step, (int Heuristic, int Age)>();
        Add(new Step(from.ExitIndex, from.ExitDirection.Opposite(), null, Direction.None, 0));
        while (open.TryDequeue(out var step, out _))
        {
            if (!visited.Add(step.Index)) continue;
            if (destinations.Contains(step.Index)) return step.GetRoute();
            foreach (var path in roadsGrid.GetPathsFromDirectionAtIndex(step.Index, walkerType, step.EntryDirection, turnAround: step.Previous is null))
                if (!visited.Contains(path.ExitIndex)) Add(new Step(path.ExitIndex, path.ExitDirection.Opposite(), step, path.ExitDirection, step.Count + 1));
        }

        return null;

        void Add(Step step) => open.Enqueue(step, (step.Count + destinations.Min(step.DistanceTo), age--));
    }

    /// <param name="Exit">How the tile before was left.</param>
    private sealed record Step(GridIndex Index, Direction EntryDirection, Step? Previous, Direction Exit, int Count)
    {
        public int DistanceTo(GridIndex other) => Math.Abs(other.U - Index.U) + Math.Abs(other.V - Index.V);

        public Queue<Direction> GetRoute()
        {
            var exits = new Direction[Count];
            for (var step = this; step.Previous is not null; step = step.Previous) exits[step.Count - 1] = step.Exit;
            return new Queue<Direction>(exits);
        }
    }
}
