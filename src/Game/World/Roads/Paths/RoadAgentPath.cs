namespace Brambleholt.World;

/// <summary>One way through a tile, from a side to a side; it never changes, whatever becomes of the road.</summary>
public sealed class RoadAgentPath
{
    private readonly Waypoint[] _waypoints;

    public RoadAgentPath(GridIndex tileIndex, RoadAgentPathAsset pathAsset)
    {
        (TileIndex, EntryDirection, ExitDirection) = (tileIndex, pathAsset.EntryDirection, pathAsset.ExitDirection);
        ExitIndex = tileIndex.GetNeighbour(ExitDirection);
        _waypoints = new Waypoint[pathAsset.Waypoints.Count];
        for (var i = 0; i < _waypoints.Length; i++)
        {
            var point = new GridPoint(pathAsset.Waypoints[i]) + tileIndex;
            var distance = i == 0 ? 0f : point.DistanceTo(_waypoints[i - 1].GridPoint);
            TotalDistance += distance;
            _waypoints[i] = new Waypoint(point, distance, TotalDistance);
        }
    }

    public GridIndex TileIndex { get; }

    /// <summary>None for one that begins within the tile.</summary>
    public Direction EntryDirection { get; }

    /// <summary>None for one that ends within the tile.</summary>
    public Direction ExitDirection { get; }

    /// <summary>The next tile; this one where the way ends here.</summary>
    public GridIndex ExitIndex { get; }

    /// <summary>In tiles.</summary>
    public float TotalDistance { get; }

    public IReadOnlyList<Waypoint> Waypoints => _waypoints;

    public GridPoint Position(float distance)
    {
        var i = 0;
        while (i + 1 < _waypoints.Length && _waypoints[i + 1].TotalDistance <= distance) i++;
        var from = _waypoints[i];
        if (i == _waypoints.Length - 1) return from.GridPoint;
        var to = _waypoints[i + 1];
        return GridPoint.Lerp(from.GridPoint, to.GridPoint, (distance - from.TotalDistance) / to.DeltaDistance);
    }

    /// <param name="DeltaDistance">From the waypoint before.</param>
    /// <param name="TotalDistance">From the first waypoint.</param>
    public readonly record struct Waypoint(GridPoint GridPoint, float DeltaDistance, float TotalDistance);
}
