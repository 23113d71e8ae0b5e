namespace Brambleholt.World;

/// <summary>From where on an island a path can be led to one that is there, and how long it would be. Reads the whole island once, for whoever compares many places.</summary>
public sealed class WaysToRoad
{
    /// <summary>So few tiles in a corner nobody misses.</summary>
    private const int Scrap = 3;

    private readonly Island _island;
    private readonly Dictionary<GridIndex, int> _lengths = [];
    private readonly HashSet<GridIndex> _remaining = [];
    private readonly Queue<GridIndex> _open = new();
    private readonly Lazy<GridArea[]> _nextLand;

    /// <param name="moved">A building, as if it stood elsewhere.</param>
    public WaysToRoad(Island island, IGridObject? moved = null, GridArea? to = null)
    {
        _island = island;
        _nextLand = new Lazy<GridArea[]>(() =>
        [
            .. island.ExpansionManager.AllExpansionBlocks
                .Where(static block => block is { IsOnOffer: true, AvailableIndices.Count: > 0 })
                .Select(static block => block.Area)
                .Where(land => Measure(land) > 0),
        ]);
        var reached = new Queue<GridIndex>();
        foreach (var road in island.Roads)
            if (Approach.CanJoin(road)) ReachAround(road.Area.Index, 1);
        while (reached.TryDequeue(out var tile)) ReachAround(tile, _lengths[tile] + 1);

        void ReachAround(GridIndex tile, int length)
        {
            foreach (var side in DirectionExtensions.OrdinalDirections)
            {
                var next = tile.GetNeighbour(side);
                if (!_lengths.ContainsKey(next) && Approach.IsFree(island, next, moved) && to?.IsOverlapping(next) != true && _lengths.TryAdd(next, length)) reached.Enqueue(next);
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

    /// <summary>There is free land on its other side, where no path can come.</summary>
    public bool IsBarredBy(Building building)
    {
        var (isReached, isLocked) = (false, false);
        foreach (var tile in building.Area.AddRange(1).Indices)
        {
            if (building.Area.GetDistance(tile) != 1) continue;
            if (IsOpen(tile)) isReached = true;
            else if (Approach.IsFree(_island, tile)) isLocked = true;
        }

        return isReached && isLocked;
    }

    /// <summary>Something that stood there would wall in free land, or land that is yet to be bought.</summary>
    public bool LosesLandTo(GridArea place)
    {
        var isSplit = IsBetweenLands(place);
        if (isSplit && CountLost(place) > Scrap) return true;
        foreach (var land in _nextLand.Value)
            if ((isSplit || land.AddRange(1).IsOverlapping(place)) && !HasWayTo(land, place, isSplit)) return true;
        return false;
    }

    /// <summary>Whoever walks around it comes to free land more than once, with something else between. Asked first: it is seldom so.</summary>
    private bool IsBetweenLands(GridArea place)
    {
        var (from, to) = (place.Index - new GridIndex(place.Size.U, place.Size.V), place.Index + new GridIndex(1, 1));
        var (edges, tile, wasFree) = (0, from, IsOpen(from));
        foreach (var (step, end) in (ReadOnlySpan<(GridIndex, GridIndex)>)
            [(new(1, 0), new(to.U, from.V)), (new(0, 1), to), (new(-1, 0), new(from.U, to.V)), (new(0, -1), from)])
        {
            while (tile != end)
            {
                tile += step;
                var isFree = IsOpen(tile);
                if (isFree != wasFree) edges++;
                wasFree = isFree;
            }
        }

        return edges > 2;
    }

    private bool IsOpen(GridIndex tile) => _lengths.ContainsKey(tile) || _island.RoadsGrid.GetRoad(tile) is not null;

    private int CountLost(GridArea place)
    {
        _remaining.Clear();
        foreach (var (tile, length) in _lengths)
            if (length == 1) Keep(tile);
        while (_open.TryDequeue(out var tile))
            foreach (var side in DirectionExtensions.OrdinalDirections) Keep(tile.GetNeighbour(side));
        var lost = _lengths.Count - _remaining.Count;
        foreach (var tile in place.Indices)
            if (_lengths.ContainsKey(tile)) lost--;
        return lost;

        void Keep(GridIndex tile)
        {
            if (_lengths.ContainsKey(tile) && !place.IsOverlapping(tile) && _remaining.Add(tile)) _open.Enqueue(tile);
        }
    }

    private bool HasWayTo(GridArea land, GridArea place, bool isSplit)
    {
        foreach (var tile in land.AddRange(1).Indices)
        {
            if (land.GetDistance(tile) != 1 || place.IsOverlapping(tile)) continue;
            if (isSplit ? _remaining.Contains(tile) : _lengths.ContainsKey(tile)) return true;
        }

        return false;
    }
}
