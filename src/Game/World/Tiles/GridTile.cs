/*
 * Sorts a tile's modules by the interfaces they implement and passes island, area, level,
 * suspension and touch changes on to the matching lists. The order of calls matters: the
 * constructor and AddModule come first, then InitializeState, AddToIsland and TryEvaluateIsland,
 * which also starts listening to the grid. From then on, changes on the grid reach the area
 * modules when they touch an area of effect. RemoveFromIsland undoes the placing and leaves the
 * tile reusable, while Destroy also releases the kept modules. Serialize writes back into the same
 * Storage that the tile was made from.
 */
namespace Brambleholt.World;

/// <summary>
/// Anything that stands on an island. What it does is in its modules: each kind adds its own, and the tile tells them of the
/// island, the neighbours, its level, and touches. It decides nothing itself.
/// </summary>
public abstract class GridTile : IGridObject, IStorablePart
{
    private readonly List<IBuildingIslandModule> _islandModules = [];
    /// <summary>
    /// Kept in ascending Priority, since the touch handlers stop at the first module that answers
    /// true.
    /// </summary>
    private readonly List<IBuildingInputModule> _inputModules = [];
    private readonly List<IBuildingSuspensionModule> _suspensionModules = [];
    private readonly List<IBuildingSuspendableModule> _suspendableModules = [];
    private readonly List<IBuildingAreaModule> _areaModules = [];
    private readonly List<IBuildingLevelModule> _levelModules = [];
    private readonly List<(string Key, IStorable Module)> _keptModules = [];
    /// <summary>
    /// Guards against subscribing twice, which would evaluate the areas twice for one change.
    /// </summary>
    private bool _hasSubscribedToGrid;

    protected GridTile(StorageDictionary storage, GridTileProperties properties, GridIndex index)
    {
        Storage = storage;
        Properties = properties;
        UniqueIdentifier = storage.GetIdentifier("UniqueIdentifier");
        Area = new GridArea(index, properties.Size);
        IsFlipped = storage.Get("Mirrored", false);
    }

    public event Action<IGridObject, GridArea>? MovedEvent;

    public event Action<IGridObject>? FlippedEvent;

    public event Action<GridTile>? UpgradedEvent;

    public event Action? SuspensionRefreshedEvent;

    public event Action? IslandChangedEvent;

    public StorageDictionary Storage { get; }

    public GridTileProperties Properties { get; }

    public string UniqueIdentifier { get; }

    public GridArea Area { get; private set; }

    public bool IsFlipped { get; private set; }

    public Island? Island { get; private set; }

    public IBuildingUpgradeModule? BuildingUpgradeModule { get; private set; }

    public IslandId IslandId => Island?.IslandId ?? IslandId.None;

    public bool IsOnIsland => Island is not null;

    public SurfaceType SurfaceType => Properties.SurfaceType;

    public string BaseKey => Properties.BaseKey;

    /// <summary>Stands still: off the island, or held up by one of its modules.</summary>
    public virtual bool IsSuspended => !IsOnIsland || _suspensionModules.Exists(module => module.IsSuspended);

    public virtual bool CanMove => Properties.Movable && IsOnIsland;

    /// <summary>
    /// One module may implement several interfaces and then lands in several lists. Nothing is
    /// caught up later, apart from the area: a module added after InitializeState or AddToIsland
    /// misses the level or the island that was announced there.
    /// </summary>
    public void AddModule(object module)
    {
        if (module is IBuildingIslandModule islandModule) _islandModules.Add(islandModule);
        if (module is IBuildingInputModule inputModule)
        {
            // Finds the first module with a higher priority and goes before it, so equal
            // priorities keep the order in which they were added. With 1, 3, 3 in the list, a 2
            // goes in at index 1; another 3 finds nothing higher, gets -1 and goes to the end.
            var after = _inputModules.FindIndex(other => other.Priority > inputModule.Priority);
            _inputModules.Insert(after < 0 ? _inputModules.Count : after, inputModule);
        }

        if (module is IBuildingSuspensionModule suspensionModule)
        {
            _suspensionModules.Add(suspensionModule);
            suspensionModule.SuspensionChangedEvent += UpdateSuspensionStatus;
        }

        if (module is IBuildingSuspendableModule suspendableModule) _suspendableModules.Add(suspendableModule);
        if (module is IBuildingAreaModule areaModule)
        {
            areaModule.UpdateBuildingArea(Area);
            _areaModules.Add(areaModule);
        }

        if (module is IBuildingLevelModule levelModule) _levelModules.Add(levelModule);
        // Leaves early for modules that cannot upgrade, so handling for a further interface has to
        // stand above this line.
        if (module is not IBuildingUpgradeModule upgradeModule) return;
        if (BuildingUpgradeModule is not null)
            Log.Error($"This building '{BaseKey}' already has an IBuildingUpgradeModule module. The previous module will be overridden!");
        BuildingUpgradeModule = upgradeModule;
        upgradeModule.UpgradedEvent += OnUpgraded;
    }

    /// <summary>Adds a module that remembers something: it is saved with the tile.</summary>
    protected T KeepModule<T>(string key, Func<StorageDictionary, T> make) where T : IStorable
    {
        // The key names both the part of Storage that the module reads from and the slot that
        // Serialize writes to. It must be unique within the tile and stay the same between saves.
        var module = make(Storage.GetStorageDict(key));
        _keptModules.Add((key, module));
        AddModule(module);
        return module;
    }

    /// <summary>Once, after the tile was made.</summary>
    public virtual void InitializeState()
    {
        // The tile is not on an island yet, so unless a subclass overrides IsSuspended the modules
        // start out suspended.
        UpdateSuspensionStatus();
        if (BuildingUpgradeModule is { } upgrades) SetLevel(upgrades.Level);
    }

    /// <summary>Takes its place. The island then lets everything that arrived together look around.</summary>
    public void AddToIsland(Island island)
    {
        if (IsOnIsland) RemoveFromIsland();
        // Set before the grid takes the tile, so that whoever reacts to the grid call already
        // finds IsOnIsland true.
        Island = island;
        island.IsometricGrid.AddGridObject(this);
        UpdateSuspensionStatus();
        foreach (var module in _islandModules) module.AddToIsland(island);
        IslandChangedEvent?.Invoke();
    }

    public void RemoveFromIsland()
    {
        if (Island is { } island)
        {
            // Stops listening first, so the tile's own removal and whatever follows from it no
            // longer reach its area modules.
            UnsubscribeFromGrid(island.IsometricGrid);
            // Subclasses get their turn while Island is still set and the tile still stands on the
            // grid.
            OnRemovedFromIsland(island);
            Island = null;
            island.IsometricGrid.RemoveGridObject(this);
            UpdateSuspensionStatus();
            // The modules are handed the island because the tile's own Island is already null
            // here.
            foreach (var module in _islandModules) module.RemoveFromIsland(island);
        }

        // Raised even if the tile was on no island. A change of islands raises it twice: here with
        // Island null, and again at the end of AddToIsland.
        IslandChangedEvent?.Invoke();
    }

    public void Destroy()
    {
        RemoveFromIsland();
        Release();
    }

    /// <summary>Lets go of everything it listens to; it is never used again.</summary>
    public virtual void Release()
    {
        // Reaches the modules from KeepModule that are IReleasable. One that was added through
        // AddModule alone is not in this list.
        foreach (var (_, module) in _keptModules) (module as IReleasable)?.Release();
    }

    public void TryEvaluateIsland()
    {
        if (Island is null) return;
        EvaluateIsland(Island);
        // Listens only after the first look around, so tiles that were placed earlier in the same
        // batch cause no extra evaluations. Calling this again is harmless, because the flag stops
        // a second subscription.
        TrySubscribeToGrid(Island.IsometricGrid);
    }

    public void MoveTo(GridIndex gridIndex)
    {
        // Remembered for MovedEvent, whose listeners need the area that was left as well as the
        // new one.
        var from = Area;
        Area = new GridArea(gridIndex, Area.Size);
        // The grid first: whoever looks around must find it where it is.
        MovedEvent?.Invoke(this, from);
        OnMoved();
    }

    public void Flip(bool flipped)
    {
        if (IsFlipped == flipped) return;
        IsFlipped = flipped;
        FlippedEvent?.Invoke(this);
    }

    /// <summary>
    /// Exists stops at the first module that returns true, so modules with a higher Priority number
    /// never hear of a touch that was taken before them.
    /// </summary>
    public virtual bool OnPressDown(Vector2 pointerPosition) => _inputModules.Exists(module => module.OnPressDown(pointerPosition));

    public virtual bool OnPressUp() => _inputModules.Exists(module => module.OnPressUp());

    public virtual bool OnPressed() => _inputModules.Exists(module => module.OnPressed());

    public virtual bool OnLongPressed() => _inputModules.Exists(module => module.OnLongPressed());

    public virtual bool OnDrag(Vector2 pointerPosition) => _inputModules.Exists(module => module.OnDrag(pointerPosition));

    public virtual StorageDictionary Serialize()
    {
        Storage.Set("Mirrored", IsFlipped);
        Storage.Set("UniqueIdentifier", UniqueIdentifier);
        foreach (var (key, module) in _keptModules) Storage.Set(key, module);
        return Storage;
    }

    public override string ToString() => BaseKey;

    protected void UpdateSuspensionStatus()
    {
        // Read once, so that every module is given the same answer. The event below follows each
        // refresh, even if nothing changed.
        var isSuspended = IsSuspended;
        foreach (var module in _suspendableModules) module.SetSuspensionStatus(isSuspended);
        SuspensionRefreshedEvent?.Invoke();
    }

    protected virtual void OnRemovedFromIsland(Island island)
    {
    }

    /// <summary>
    /// Calls the island modules only; EvaluateArea is left to EvaluateAreas, which runs on changes
    /// in the grid.
    /// </summary>
    protected virtual void EvaluateIsland(Island island)
    {
        foreach (var module in _islandModules) module.EvaluateIsland();
    }

    protected virtual void OnMoved()
    {
        // The areas must be up to date before the island is evaluated, or modules would look
        // around at the old place.
        foreach (var module in _areaModules) module.UpdateBuildingArea(Area);
        TryEvaluateIsland();
    }

    private void OnUpgraded(int level)
    {
        // The modules get the level before the event, so listeners see a tile that is already
        // upgraded.
        SetLevel(level);
        UpgradedEvent?.Invoke(this);
    }

    private void SetLevel(int level)
    {
        foreach (var module in _levelModules) module.SetBuildingLevel(level);
    }

    private void TrySubscribeToGrid(IsometricGrid grid)
    {
        // A tile without area modules has no use for news from the grid and never subscribes.
        if (_hasSubscribedToGrid || _areaModules.Count == 0) return;
        _hasSubscribedToGrid = true;
        grid.GridObjectAddedEvent += OnGridObjectChanged;
        grid.GridObjectRemovedEvent += OnGridObjectChanged;
        grid.GridObjectMovedEvent += OnGridObjectMoved;
    }

    private void UnsubscribeFromGrid(IsometricGrid grid)
    {
        if (!_hasSubscribedToGrid) return;
        _hasSubscribedToGrid = false;
        grid.GridObjectAddedEvent -= OnGridObjectChanged;
        grid.GridObjectRemovedEvent -= OnGridObjectChanged;
        grid.GridObjectMovedEvent -= OnGridObjectMoved;
    }

    private void OnGridObjectChanged(IGridObject gridObject)
    {
        // Thousands of plants come up at every start, and mean nothing to any building.
        if (gridObject != this && gridObject is not Scenery) EvaluateAreas(gridObject.Area, gridObject.Area);
    }

    private void OnGridObjectMoved(IGridObject gridObject, GridArea from)
    {
        // Both areas count: something that moves out of reach matters as much as something that
        // moves in.
        if (gridObject != this) EvaluateAreas(from, gridObject.Area);
    }

    private void EvaluateAreas(GridArea first, GridArea second)
    {
        // One area of effect that overlaps either place is enough, and then all area modules
        // evaluate again, not just the one that was touched.
        if (!_areaModules.Exists(module => module.AreaOfEffect.IsOverlapping(first) || module.AreaOfEffect.IsOverlapping(second))) return;
        foreach (var module in _areaModules) module.EvaluateArea();
    }
}
