/*
 * Keeps the surfaces and the occupants of one island in step. The constructor reads the surfaces
 * once; after that objects come through AddGridObject, go through RemoveGridObject, and are
 * followed by OnMoved when they raise their MovedEvent. Register and Unregister change the tile
 * array, the lookup by identifier, the remembered areas and the save nodes together. The grid's
 * own events come after that, so listeners see it as it now is.
 */
namespace Brambleholt.World;

/// <summary>
/// The tiles of one island: what each is made of, and what stands on it. It alone decides whether something may stand
/// somewhere. Questions about tiles beyond its edge are answered with nothing.
/// </summary>
public sealed partial class IsometricGrid : IStorable
{
    public const string BaseKeyKey = "TileBaseKey";
    public const string GridTileKey = "GridTile";
    public const string GridTileIndexKey = "Index";

    private const float PercentageStep = 0.05f;

    private readonly IGridObject?[,] _grid;
    private readonly SurfaceType[,] _surfaceTypes;
    private readonly Dictionary<string, IGridObject> _gridObjects = [];

    /// <summary>Where each object was when it was last looked at: what a removal must clear.</summary>
    private readonly Dictionary<IGridObject, GridArea> _gridAreas = [];

    /// <summary>What a save says of each object: it stays the same while the object stands where it is.</summary>
    private readonly Dictionary<IGridObject, StorageDictionary> _nodes = [];

    private readonly Dictionary<SurfaceType, float> _surfaceTypePercentages = [];
    /// <summary>
    /// Tiles of None are listed here too, though they have no share in the percentages.
    /// </summary>
    private readonly Dictionary<SurfaceType, List<GridIndex>> _surfaceTypePositions = [];
    private readonly IslandId _islandId;
    private readonly bool _isVisiting;
    private bool _containsLand;

    /// <param name="isVisiting">A friend's park is shown as it is, whatever its objects should stand on.</param>
    public IsometricGrid(IslandSetup islandSetup, bool isVisiting = false)
    {
        (_islandId, _isVisiting, Size) = (islandSetup.IslandId, isVisiting, islandSetup.Size);
        _grid = new IGridObject?[Size.U, Size.V];
        _surfaceTypes = new SurfaceType[Size.U, Size.V];
        ReadSurfaces(islandSetup);
    }

    public event Action<IGridObject>? GridObjectAddedEvent;

    public event Action<IGridObject>? GridObjectRemovedEvent;

    /// <summary>With where it stood before.</summary>
    public event Action<IGridObject, GridArea>? GridObjectMovedEvent;

    public GridSize Size { get; }

    /// <summary>The share of each surface, to the nearest twentieth.</summary>
    public IReadOnlyDictionary<SurfaceType, float> SurfaceTypePercentages => _surfaceTypePercentages;

    public IReadOnlyDictionary<SurfaceType, List<GridIndex>> SurfaceTypePositions => _surfaceTypePositions;

    public void AddGridObject(IGridObject gridObject)
    {
        // CanPlaceGridObject would refuse this as well; asking first gives the log the exact
        // cause.
        if (!IsWithinBounds(gridObject.Area))
        {
            Log.Error($"[{_islandId}] GridObject's '{gridObject}' Area {gridObject.Area} is out of bounds.");
            return;
        }

        if (!CanPlaceGridObject(gridObject.Area, gridObject.SurfaceType))
        {
            Log.Error(
                $"[{_islandId}] GridObject's '{gridObject}' Area {gridObject.Area} overlaps with existing object or is placed in a non-buildable area.");
            return;
        }

        Register(gridObject);
        GridObjectAddedEvent?.Invoke(gridObject);
    }

    public void RemoveGridObject(IGridObject gridObject)
    {
        if (!_gridAreas.ContainsKey(gridObject))
        {
            Log.Error($"[{_islandId}] Grid does not contain {gridObject} at {gridObject.Area}.");
            return;
        }

        Unregister(gridObject);
        GridObjectRemovedEvent?.Invoke(gridObject);
    }

    /// <summary>
    /// With ignoreObject a moving object may overlap its own former tiles. Visiting lifts only the
    /// surface rule: bounds and occupants are still checked.
    /// </summary>
    public bool CanPlaceGridObject(GridArea area, SurfaceType mask, IGridObject? ignoreObject = null)
    {
        // Must come first, as the loop reads _grid without a bounds check of its own.
        if (!IsWithinBounds(area)) return false;
        foreach (var tile in area.Indices)
        {
            if (!_isVisiting && !IsBuildable(tile.U, tile.V, mask)) return false;
            if (_grid[tile.U, tile.V] is { } occupant && occupant != ignoreObject) return false;
        }

        return true;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        // By their places, whatever came first: the same park is the same file.
        foreach (var (gridObject, node) in _nodes.OrderBy(static pair => (pair.Key.Area.Index.U, pair.Key.Area.Index.V)))
        {
            // Place and kind are in the node since Register; the object's own state is written
            // only now.
            node.Set(GridTileKey, gridObject);
            storage.Set(gridObject.Area.Index.ToString(), node);
        }

        return storage;
    }

    private void ReadSurfaces(IslandSetup islandSetup)
    {
        var counts = new Dictionary<SurfaceType, int>();
        for (var u = 0; u < Size.U; u++)
        {
            for (var v = 0; v < Size.V; v++)
            {
                var surface = _surfaceTypes[u, v] = islandSetup[u, v];
                if (!_surfaceTypePositions.TryGetValue(surface, out var positions)) _surfaceTypePositions[surface] = positions = [];
                positions.Add(new GridIndex(u, v));
                if (surface == SurfaceType.None) continue;
                counts[surface] = counts.GetValueOrDefault(surface) + 1;
                // True once a tile has nothing but land in it; Water, or a mix with it, leaves a
                // bit over.
                _containsLand |= (surface & ~SurfaceType.AnyTypeOfLand) == 0;
            }
        }

        // On an island of None alone the total is 0, but then counts is empty and nothing is
        // divided. Otherwise 37 of 100 tiles give 7.4 steps, rounded to 7, so 0.35; 1 of 100 gives
        // 0 but keeps its key, which HasSurfaceType looks for.
        var total = counts.Values.Sum();
        foreach (var (surface, count) in counts)
            _surfaceTypePercentages[surface] = MathF.Round(count / (float)total / PercentageStep, MidpointRounding.ToEven) * PercentageStep;
    }

    private void Register(IGridObject gridObject)
    {
        // Throws when the identifier is taken already, before anything has changed.
        _gridObjects.Add(gridObject.UniqueIdentifier, gridObject);
        _gridAreas.Add(gridObject, gridObject.Area);
        foreach (var tile in gridObject.Area.Indices) _grid[tile.U, tile.V] = gridObject;
        gridObject.MovedEvent += OnMoved;
        // Without a node, Serialize passes it over.
        if (gridObject is IUnsavedGridObject) return;
        var node = _nodes[gridObject] = new StorageDictionary();
        node.Set(GridTileIndexKey, gridObject.Area.Index);
        node.Set(BaseKeyKey, gridObject.BaseKey);
    }

    private void Unregister(IGridObject gridObject)
    {
        gridObject.MovedEvent -= OnMoved;
        // The remembered area, as after a move the object's own Area already names the new place.
        foreach (var tile in _gridAreas[gridObject].Indices) _grid[tile.U, tile.V] = null;
        _gridAreas.Remove(gridObject);
        _nodes.Remove(gridObject);
        _gridObjects.Remove(gridObject.UniqueIdentifier);
    }

    private void OnMoved(IGridObject gridObject, GridArea previousArea)
    {
        // The object's Area is already the new one here, so a mover has to ask before moving: an
        // illegal place throws, and the grid keeps its old entries.
        if (!CanPlaceGridObject(gridObject.Area, gridObject.SurfaceType, gridObject))
            throw new ArgumentException("GridObject moved to illegal position, Overlaps with other object!");
        // Out first, then in: Register would throw on the identifier that is still there, and
        // clearing afterwards would empty tiles that the old and new place share. The node is made
        // anew too, with the new index.
        Unregister(gridObject);
        Register(gridObject);
        GridObjectMovedEvent?.Invoke(gridObject, previousArea);
    }
}
