namespace Brambleholt.World;

/// <summary>Tells lakes from the sea, and the middle of a water from its shore.</summary>
public sealed class IslandWaters
{
    /// <summary>Further out nobody looks.</summary>
    private const int FarthestFromShore = 9;

    private readonly IsometricGrid _grid;
    private readonly bool[,] _isSea;
    private readonly int[,] _distances;
    private readonly List<GridIndex> _openWater = [];

    public IslandWaters(IsometricGrid grid)
    {
        _grid = grid;
        _isSea = new bool[grid.Size.U, grid.Size.V];
        _distances = new int[grid.Size.U, grid.Size.V];
        FindSea();
        MeasureDistances();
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

    /// <summary>Tiles to the nearest shore; 0 on land and beyond the island.</summary>
    public int GetDistanceToShore(GridIndex index) => _grid.IsWithinBounds(index) ? _distances[index.U, index.V] : 0;

    public bool IsLake(GridIndex index) => IsWater(index.U, index.V) && !_isSea[index.U, index.V];

    private bool IsWater(int u, int v) => _grid.GetSurfaceType(u, v) == SurfaceType.Water;

    /// <summary>All water that reaches the edge of the grid.</summary>
    private void FindSea()
    {
        var next = new Queue<GridIndex>();
        for (var u = 0; u < _grid.Size.U; u++)
            for (var v = 0; v < _grid.Size.V; v++)
                if (u == 0 || v == 0 || u == _grid.Size.U - 1 || v == _grid.Size.V - 1) Flood(new GridIndex(u, v));
        while (next.TryDequeue(out var tile))
            foreach (var direction in DirectionExtensions.OrdinalDirections) Flood(tile.GetNeighbour(direction));

        void Flood(GridIndex tile)
        {
            if (!IsWater(tile.U, tile.V) || _isSea[tile.U, tile.V]) return;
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
