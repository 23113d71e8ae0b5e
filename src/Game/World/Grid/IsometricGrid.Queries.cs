/*
 * Answers what lies and stands on the tiles of an island without changing the grid. Questions
 * about a single tile pass the bounds check before they touch the arrays, so a tile beyond the
 * edge has no object and the surface None. Questions about an area go through it tile by tile, and
 * their lists hold an object once, however many tiles it covers. Neighbours are found on four
 * strips, one tile deep, laid along the sides of an area.
 */
namespace Brambleholt.World;

public sealed partial class IsometricGrid
{
    public bool IsWithinBounds(int u, int v) => u >= 0 && v >= 0 && u < Size.U && v < Size.V;

    public bool IsWithinBounds(GridIndex index) => IsWithinBounds(index.U, index.V);

    /// <summary>An area without tiles lies within.</summary>
    public bool IsWithinBounds(GridArea area)
    {
        foreach (var tile in area.Indices)
            if (!IsWithinBounds(tile)) return false;
        return true;
    }

    public IGridObject? GetGridObject(int u, int v) => IsWithinBounds(u, v) ? _grid[u, v] : null;

    public IGridObject? FindGridObject(int u, int v) => GetGridObject(u, v);

    public IGridObject? FindGridObject(GridIndex index) => GetGridObject(index.U, index.V);

    /// <summary>
    /// The fraction is cut off, as touching counts tiles: (3.9, 2.1) asks for tile (3,2).
    /// </summary>
    public IGridObject? FindGridObject(GridPoint point) => GetGridObject((int)point.U, (int)point.V);

    public IGridObject? FindGridObject(string uniqueIdentifier) => _gridObjects.GetValueOrDefault(uniqueIdentifier);

    public IGridObject? FindGridObject(Predicate<IGridObject>? predicate)
    {
        if (predicate is null) return null;
        foreach (var gridObject in _gridObjects.Values)
            if (predicate(gridObject)) return gridObject;
        return null;
    }

    /// <summary>
    /// The list is new, so the caller may add or remove grid objects while going through it.
    /// </summary>
    public List<IGridObject> FindGridObjects(Predicate<IGridObject>? predicate) =>
        predicate is null ? [] : [.. _gridObjects.Values.Where(gridObject => predicate(gridObject))];

    public SurfaceType GetSurfaceType(int u, int v) => IsWithinBounds(u, v) ? _surfaceTypes[u, v] : SurfaceType.None;

    public SurfaceType GetSurfaceType(GridIndex index) => GetSurfaceType(index.U, index.V);

    public bool IsBuildable(int u, int v, SurfaceType mask)
    {
        if (!IsWithinBounds(u, v)) return false;
        var surface = _surfaceTypes[u, v];
        // Each part of the surface must be in the mask: Grass (1) fits AnyTypeOfLand, while Water
        // (4) leaves 4 over and doesn't. A tile of None would leave nothing over for any mask, so
        // it is handled first and takes only an object whose mask is None too.
        return surface == SurfaceType.None ? mask == SurfaceType.None : (surface & ~mask) == 0;
    }

    public bool ContainsGridObject(int u, int v) => GetGridObject(u, v) is not null;

    public bool ContainsGridObject(GridIndex index) => ContainsGridObject(index.U, index.V);

    /// <summary>Whether anything stands on the tiles from a smallest corner on.</summary>
    public bool ContainsGridObject(GridIndex origin, GridSize size)
    {
        // Counts up from the smallest corner, where a GridArea is named by its largest: origin
        // (2,3) with size 2x1 asks for (2,3) and (3,3).
        for (var u = origin.U; u < origin.U + size.U; u++)
            for (var v = origin.V; v < origin.V + size.V; v++)
                if (ContainsGridObject(u, v)) return true;
        return false;
    }

    public bool ContainsGridObject(IGridObject gridObject) => _gridObjects.ContainsKey(gridObject.UniqueIdentifier);

    /// <summary>Any of several, where several are asked for.</summary>
    public bool HasSurfaceType(SurfaceType surfaceType) =>
        surfaceType == SurfaceType.AnyTypeOfLand ? _containsLand : _surfaceTypePercentages.Keys.Any(type => surfaceType.Contains(type));

    /// <summary>Everything that stands there, each once.</summary>
    public List<IGridObject> GetInArea(GridArea area)
    {
        var found = new List<IGridObject>();
        foreach (var tile in area.Indices)
            if (FindGridObject(tile) is { } occupant && !found.Contains(occupant)) found.Add(occupant);
        return found;
    }

    public List<IGridObject> GetDirectNeighbours(GridArea area, Predicate<IGridObject>? predicate = null)
    {
        var found = new List<IGridObject>();
        GetDirectNeighbours(area, found, predicate);
        return found;
    }

    /// <summary>
    /// Adds to the result without clearing it; what the list holds already isn't added again.
    /// </summary>
    public void GetDirectNeighbours(GridArea area, List<IGridObject> result, Predicate<IGridObject>? predicate = null)
    {
        // Corners don't count as neighbours. For an area at (5,5) of 2x2 the strips are (4..5,3),
        // (6,4..5), (4..5,6) and (3,4..5).
        foreach (var side in (ReadOnlySpan<GridArea>)[NorthEast(area), SouthEast(area), SouthWest(area), NorthWest(area)])
        {
            // A strip that leaves the columns, even in part, is skipped whole. Beyond the rows
            // FindGridObject answers null by itself.
            if (!IsInColumns(side)) continue;
            // Without a predicate the comparison is null != false, which is true, so any occupant
            // is taken.
            foreach (var tile in side.Indices)
                if (FindGridObject(tile) is { } occupant && predicate?.Invoke(occupant) != false && !result.Contains(occupant)) result.Add(occupant);
        }
    }

    public bool ContainsDirectNeighbour(GridArea area, Predicate<IGridObject>? predicate = null)
    {
        foreach (var side in (ReadOnlySpan<GridArea>)[NorthEast(area), SouthEast(area), SouthWest(area), NorthWest(area)])
        {
            if (!IsInColumns(side)) continue;
            foreach (var tile in side.Indices)
                if (FindGridObject(tile) is { } occupant && predicate?.Invoke(occupant) != false) return true;
        }

        return false;
    }

    private static GridArea NorthEast(GridArea area) => new(area.Index.U, area.Index.V - area.Size.V, area.Size.U, 1);

    private static GridArea SouthEast(GridArea area) => new(area.Index.U + 1, area.Index.V, 1, area.Size.V);

    private static GridArea SouthWest(GridArea area) => new(area.Index.U, area.Index.V + 1, area.Size.U, 1);

    private static GridArea NorthWest(GridArea area) => new(area.Index.U - area.Size.U, area.Index.V, 1, area.Size.V);

    private bool IsInColumns(GridArea side) => side.Top.U >= 0f && side.Index.U < Size.U;
}
