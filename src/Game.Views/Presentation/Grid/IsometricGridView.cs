/*
 * Maps each grid object to its view and keeps the map in step with the grid. A subclass calls
 * Initialize, which makes views for what already stands there and then follows the grid's added
 * and removed events. Pointer calls from the IslandInput take the opposite way: from the world
 * position to the grid object, from there to its view, and on to the view if it implements the
 * matching interface. TilesHidden and its listeners are static and so shared by all grids.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// Keeps a view for everything on an island's grid, from the moment it is placed until it is gone, and hands touches of a
/// tile to the view of what stands there.
/// </summary>
public abstract class IsometricGridView : Component, IIslandPointerHandler
{
    /// <summary>
    /// Static, so a listener is held beyond the life of any one grid and has to be removed by
    /// whoever added it.
    /// </summary>
    private static readonly Listeners<Action<bool>> TilesHiddenListeners = new();

    private readonly Dictionary<IGridObject, GridObjectView> _views = [];
    private IslandInput? _islandInput;

    /// <summary>The whole island shows where things stand instead of the things.</summary>
    public static event Action<bool>? TilesHiddenChangedEvent
    {
        add => TilesHiddenListeners.Add(value);
        remove => TilesHiddenListeners.Remove(value);
    }

    public event Action<GridObjectView>? GridObjectViewAddedEvent;

    public event Action<GridObjectView>? GridObjectViewRemovedEvent;

    public static bool TilesHidden
    {
        get;
        set
        {
            if (field == value) return;
            // Stored before the listeners run, so one that reads TilesHidden sees the new value.
            field = value;
            foreach (var listener in TilesHiddenListeners.Current) listener(value);
        }
    }

    public IsometricGrid IsometricGrid { get; private set; } = null!;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.IslandIsometricGrid;

    public bool AllowWhileBlocked => false;

    /// <summary>
    /// Makes a new list on each read, so a caller may add or remove grid objects while going
    /// through it.
    /// </summary>
    public List<GridObjectView> GridObjectViews => [.. _views.Values];

    /// <summary>
    /// Grid geometry is relative to the island, so the node's position is added here and subtracted
    /// in the conversions back. That holds as long as Node.Position is the island's place in the
    /// world.
    /// </summary>
    public Vector3 GridPointToWorldPosition(GridPoint point) => GridGeometry.ToPosition(point) + Node.Position;

    public Vector3 GridIndexToWorldPosition(GridIndex index) => GridGeometry.ToPosition(index) + Node.Position;

    public GridPoint WorldPositionToGridPoint(Vector3 position) => GridGeometry.ToPoint(position - Node.Position);

    public GridIndex WorldPositionToGridIndex(Vector3 position) => GridGeometry.ToIndex(position - Node.Position);

    public GridObjectView? GetGridObjectView(IGridObject? gridObject) => gridObject is null ? null : _views.GetValueOrDefault(gridObject);

    /// <summary>
    /// False both when the object has no view and when the view's node lacks the component.
    /// </summary>
    public bool TryGetGridObjectComponent<T>(IGridObject gridObject, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? component)
        where T : class
    {
        component = GetGridObjectView(gridObject)?.Node.Get<T>();
        return component is not null;
    }

    public GridObjectView? FindGridObjectViewFromWorldSpace(Vector3 position) =>
        GetGridObjectView(IsometricGrid.FindGridObject(WorldPositionToGridPoint(position)));

    public void HideGridObject(IGridObject gridObject)
    {
        if (GetGridObjectView(gridObject) is { } view) view.Node.SetActive(false);
        else Log.Error($"GridObject {gridObject} has no View!");
    }

    /// <summary>
    /// Unlike HideGridObject, this passes over an object without a view silently.
    /// </summary>
    public void ShowGridObject(IGridObject gridObject) => GetGridObjectView(gridObject)?.Node.SetActive(true);

    public void AddGridObject(IGridObject gridObject, GridObjectView view)
    {
        // The first view stays when an object is added twice; the second is not entered and no
        // event is raised for it.
        if (!_views.TryAdd(gridObject, view))
        {
            Log.Error($"GridObject {gridObject} was already added!");
            return;
        }

        GridObjectViewAddedEvent?.Invoke(view);
    }

    public void RemoveGridObject(IGridObject gridObject)
    {
        if (!_views.Remove(gridObject, out var view))
        {
            Log.Error($"GridObject {gridObject} has no View!");
            return;
        }

        // The entry is already gone, so lookups by listeners find nothing, but the view itself has
        // not yet been told to go. Its node can still be read here, which would not be certain
        // after the next call.
        GridObjectViewRemovedEvent?.Invoke(view);
        view.OnGridObjectViewRemoved();
    }

    public bool HandlePointerClick(Pointer pointer) => Handle<IClick>(pointer, static (view, pointer) => view.OnPointerClick(pointer));

    public bool HandlePointerDown(Pointer pointer) => Handle<IDown>(pointer, static (view, pointer) => view.OnPointerDown(pointer));

    public bool HandlePointerUp(Pointer pointer) => Handle<IUp>(pointer, static (view, pointer) => view.OnPointerUp(pointer));

    public bool HandleDrag(Pointer pointer) => Handle<IDrag>(pointer, static (view, pointer) => view.OnDrag(pointer));

    /// <summary>
    /// CreateView is called from in here for everything already on the grid, so a subclass must
    /// have set whatever its CreateView needs beforehand. GridObjectViewAddedEvent is raised for
    /// these objects too, but only listeners that subscribed earlier hear it.
    /// </summary>
    protected void Initialize(IsometricGrid isometricGrid, IslandInput islandInput)
    {
        (IsometricGrid, _islandInput) = (isometricGrid, islandInput);
        foreach (var gridObject in isometricGrid.FindGridObjects(static _ => true)) OnAdded(gridObject);
        isometricGrid.GridObjectAddedEvent += OnAdded;
        isometricGrid.GridObjectRemovedEvent += RemoveGridObject;
        islandInput.RegisterPointerHandler(this);
    }

    /// <summary>Makes the view of something below this node and binds it.</summary>
    protected abstract GridObjectView? CreateView(IGridObject gridObject);

    protected override void OnDestroy()
    {
        // The input is set only in Initialize, so null means that nothing was subscribed or
        // registered.
        if (_islandInput is null) return;
        IsometricGrid.GridObjectAddedEvent -= OnAdded;
        IsometricGrid.GridObjectRemovedEvent -= RemoveGridObject;
        _islandInput.UnregisterPointerHandler(this);
    }

    private void OnAdded(IGridObject gridObject)
    {
        if (CreateView(gridObject) is { } view) AddGridObject(gridObject, view);
        else Log.Error("Unexpected IGridObject implementation encountered");
    }

    private bool Handle<T>(Pointer pointer, Action<T, Pointer> call) where T : class, IPointerHandler
    {
        // Returns false for an empty tile, for a view that isn't running and for one that doesn't
        // implement T. The tile is looked up anew on each call, so a drag goes to whatever lies
        // under the pointer now, not to the view where it began.
        if (FindGridObjectViewFromWorldSpace(pointer.Current.Position) is not { IsRunning: true } view || view is not T handler) return false;
        call(handler, pointer);
        return true;
    }
}
