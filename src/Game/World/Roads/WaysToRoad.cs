namespace Brambleholt.World;

/// <summary>From where on an island a path can be led to one that is there, and how long it would be. Reads the whole island once, for whoever compares many places.</summary>
public sealed class WaysToRoad
{
    private readonly Island _island;
    private readonly Dictionary<GridIndex, int> _lengths = [];

    public WaysToRoad(Island island)
    {
        _island = island;
        var reached = new Queue<GridIndex>();
        foreach (var road in island.Roads)
            if (Approach.CanJoin(road)) ReachAround(road.Area.Index, 1);
        while (reached.TryDequeue(out var tile)) ReachAround(tile, _lengths[tile] + 1);

        void ReachAround(GridIndex tile, int length)
        {
            foreach (var side in DirectionExtensions.OrdinalDirections)
            {
                var next = tile.GetNeighbour(side);
                if (!_lengths.ContainsKey(next) && Approach.IsFree(island, next) && _lengths.TryAdd(next, length)) reached.Enqueue(next);
            }
        }
    }

    /// <summary>Tiles that are missing between a place and the next path; null when it is walled in.</summary>
    public int? Measure(GridArea place)
    {
        int? least = null;
        foreach (var tile in place.AddRange(1).Indices)
        {
            if (place.GetDistance(tile) != 1) continue;
            if (_island.RoadsGrid.GetRoad(tile) is not null) return 0;
            // The shortest of them never leads through the place itself: it would come out on another side, nearer still.
            if (_lengths.TryGetValue(tile, out var length) && !(length >= least)) least = length;
        }

        return least;
    }
}
