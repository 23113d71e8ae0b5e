namespace Brambleholt.World;

/// <summary>Tells lakes from the sea, and the middle of a water from its shore.</summary>
public sealed class IslandWaters
{
    /// <summary>Further out nobody looks.</summary>
    private const int FarthestFromShore = 9;

    /// <summary>Tiles to the shore from which on the sea comes in.</summary>
    private const int WideWater = 4;

    /// <summary>Tiles that it comes into narrower waters.</summary>
    private const int Estuary = 5;

    private readonly IsometricGrid _grid;
    private readonly bool[,] _isSea;
    private readonly int[,] _distances;
    private readonly List<GridIndex> _openWater = [];

    public IslandWaters(IsometricGrid grid)
    {
        _grid = grid;
        _isSea = new bool[grid.Size.U, grid.Size.V];
        _distances = new int[grid.Size.U, grid.Size.V];
        MeasureDistances();
        FindSea();
        for (var u = 0; u < grid.Size.U; u++)
        {
            for (var v = 0; v < grid.Size.V; v++)
            {
                if (_distances[u, v] is >= 2 and <= FarthestFromShore) _openWater.Add(new GridIndex(u, v));
            }
        }
    }

    /// <summary>Tiles off the coast and in lakes, with nothing but water around them.</summary>
    public IReadOnlyList<GridIndex> OpenWater => _openWater;

    /// <summary>Tiles to the nearest shore, 0 on land. Beyond the grid the sea goes on.</summary>
    public int GetDistanceToShore(GridIndex index)
    {
        var nearest = new GridIndex(Math.Clamp(index.U, 0, _grid.Size.U - 1), Math.Clamp(index.V, 0, _grid.Size.V - 1));
        return _distances[nearest.U, nearest.V] + Math.Max(Math.Abs(index.U - nearest.U), Math.Abs(index.V - nearest.V));
    }

    public bool IsLake(GridIndex index) => IsWater(index.U, index.V) && !_isSea[index.U, index.V];

    /// <summary>Where a pier stands, nobody swims.</summary>
    private bool IsWater(int u, int v) => _grid.GetSurfaceType(u, v) == SurfaceType.Water && !_grid.ContainsGridObject(u, v);

    /// <summary>All water that reaches the edge of the grid over wide waters: a lake stays one though a river leaves it.</summary>
    private void FindSea()
    {
        var reach = new int[_grid.Size.U, _grid.Size.V];
        var next = new Queue<GridIndex>();
        for (var u = 0; u < _grid.Size.U; u++)
            for (var v = 0; v < _grid.Size.V; v++)
                if (u == 0 || v == 0 || u == _grid.Size.U - 1 || v == _grid.Size.V - 1) Flood(new GridIndex(u, v), Estuary);
        while (next.TryDequeue(out var tile))
            foreach (var direction in DirectionExtensions.OrdinalDirections) Flood(tile.GetNeighbour(direction), reach[tile.U, tile.V] - 1);

        void Flood(GridIndex tile, int steps)
        {
            if (!IsWater(tile.U, tile.V)) return;
            if (_distances[tile.U, tile.V] >= WideWater) steps = Estuary;
            if (steps <= reach[tile.U, tile.V]) return;
            reach[tile.U, tile.V] = steps;
            _isSea[tile.U, tile.V] = true;
            next.Enqueue(tile);
        }
    }

    private void MeasureDistances()
    {
        var next = new Queue<GridIndex>();
        for (var u = 0; u < _grid.Size.U; u++)
            for (var v = 0; v < _grid.Size.V; v++)
                if (!IsWater(u, v)) next.Enqueue(new GridIndex(u, v));
        while (next.TryDequeue(out var tile))
        {
            for (var u = tile.U - 1; u <= tile.U + 1; u++)
            {
                for (var v = tile.V - 1; v <= tile.V + 1; v++)
                {
                    if (!IsWater(u, v) || _distances[u, v] > 0) continue;
                    _distances[u, v] = _distances[tile.U, tile.V] + 1;
                    next.Enqueue(new GridIndex(u, v));
                }
            }
        }
    }
}
