namespace Brambleholt.World;

/// <summary>
/// Somebody on the roads of an island, on foot or in a boat. He walks from tile to tile, wherever it leads or by a route to
/// something he wants to see. Game time moves him, so that he has gone on when the player comes back.
/// </summary>
public abstract class RoadAgent(WalkerType walkerType, Island island, Timing timing)
{
    /// <summary>Seconds; whoever was away longer finds him no further.</summary>
    public const double MaxDeltaTime = 300.0;

    private const float SmoothTime = 0.2f;

    /// <summary>Between the grid's axis and the directions that pictures of walkers are drawn in.</summary>
    private const float AngleOffset = -55f;

    /// <summary>Few walk farther; they need no further room on their way.</summary>
    private const int UsualWay = 64;

    private readonly RoadsGrid _roadsGrid = island.RoadsGrid;
    private readonly Stack<Direction> _plannedPath = new(UsualWay);
    private RoadAgentPath? _currentPath;
    private float _amountTraveledInTile;
    private Vector2 _moveDirection;
    private double _lastUpdateTime = timing.GameTime;
    private IGridObject? _target;
    private bool _isRemoved;

    public event Action<RoadAgent>? RemovedEvent;

    public event Action? ClickableChangedEvent;

    public WalkerType WalkerType => walkerType;

    public IslandId IslandId => island.IslandId;

    public GridPoint Position { get; private set; }

    /// <summary>Degrees.</summary>
    public float Angle { get; private set; }

    /// <summary>Boats can't be seen below bridges.</summary>
    public bool IsVisible { get; private set; } = true;

    public bool HasPlannedPath => _plannedPath.Count > 0;

    /// <summary>Stays where he is until it no longer holds.</summary>
    public virtual bool IsWaiting => false;

    public virtual bool ShouldPlayRemoveAnimation => true;

    public virtual string InteractionLayerName => "GridObjects";

    public abstract bool IsClickable { get; }

    protected Island Island => island;

    /// <summary>Degrees, of a way along u and v.</summary>
    public static float GetAngle(Vector2 way) => Maths.Repeat(MathF.Atan2(way.Y, way.X) * (180f / MathF.PI) + AngleOffset, 360f);

    /// <summary>Puts him somewhere on a road. There may be none.</summary>
    /// <param name="among">Only on one of these tiles, unless there are none.</param>
    public bool TryMoveToRandomPath(IReadOnlyList<GridIndex>? among = null)
    {
        var tiles = among is { Count: > 0 } ? among : _roadsGrid.GetSpawnableIndices(walkerType);
        if (tiles.Count == 0 || _roadsGrid.GetPathsAtIndex(tiles.PickRandom(), walkerType).PickRandom() is not { } path) return false;
        Position = path.Position(0f);
        SetPath(path);
        return true;
    }

    /// <param name="speed">Tiles a second.</param>
    public virtual void Update(float speed)
    {
        var elapsed = timing.GameTime - _lastUpdateTime;
        _lastUpdateTime = timing.GameTime;
        if (elapsed > 0.0 && !TryMove((float)Math.Min(elapsed, MaxDeltaTime), speed)) Remove();
    }

    /// <summary>He is gone, until somebody lets him come back.</summary>
    public void Remove()
    {
        if (_isRemoved) return;
        _isRemoved = true;
        OnRemoved();
        RemovedEvent?.Invoke(this);
    }

    /// <summary>Looks for a way to a road beside something. Without one, everything stays as it was.</summary>
    public bool TrySetDestination(IGridObject gridObject)
    {
        if (_currentPath is null || !_roadsGrid.RouteSearch.TryFind(walkerType, _currentPath, gridObject.Area, _plannedPath)) return false;
        _target = gridObject;
        return true;
    }

    protected bool CanReach(IGridObject gridObject) =>
        _currentPath is not null && _roadsGrid.RouteSearch.TryFind(walkerType, _currentPath, gridObject.Area, new Stack<Direction>());

    public void ResetDestination()
    {
        _plannedPath.Clear();
        _target = null;
        OnDestinationReset();
    }

    public void TryValidateRemovedObject(IGridObject removedObject)
    {
        if (removedObject == _target) ResetDestination();
    }

    public void TryValidateMovedObject(IGridObject movedObject)
    {
        if (movedObject == _target) TryValidateRoads();
    }

    public void TryValidateRoads()
    {
        if (_target is not null && !TrySetDestination(_target)) ResetDestination();
    }

    public abstract void OnClicked();

    protected abstract void OnRemoved();

    /// <summary>He has crossed a tile.</summary>
    protected virtual void OnDestinationReached(GridIndex gridIndex)
    {
    }

    protected virtual void OnDestinationReset()
    {
    }

    protected virtual void OnPathReceived(RoadAgentPath path)
    {
    }

    /// <summary>The roads have changed under his route.</summary>
    protected virtual void OnPlannedPathUnreachable()
    {
    }

    /// <summary>Nothing is left of his last walk.</summary>
    protected void ForgetWalk()
    {
        _plannedPath.Clear();
        (_currentPath, _target, _amountTraveledInTile, _moveDirection) = (null, null, 0f, Vector2.Zero);
        (Position, Angle, IsVisible) = (default, 0f, true);
        _lastUpdateTime = timing.GameTime;
        _isRemoved = false;
    }

    protected void FireClickableChangedEvent() => ClickableChangedEvent?.Invoke();

    private bool TryMove(float seconds, float speed)
    {
        if (_currentPath is null) return false;
        if (speed <= 0f)
        {
            Position = _currentPath.Position(_amountTraveledInTile);
            return true;
        }

        var distance = seconds * speed + _amountTraveledInTile;
        while (distance > 0f)
        {
            if (distance < _currentPath.TotalDistance)
            {
                _amountTraveledInTile = distance;
                MoveTowards(_currentPath.Position(distance), seconds);
                return true;
            }

            distance -= _currentPath.TotalDistance;
            OnDestinationReached(_currentPath.TileIndex);
            if (!TryFindNextPath(_currentPath)) return false;
        }

        return true;
    }

    private void MoveTowards(GridPoint point, float seconds)
    {
        Position = new GridPoint(
            Maths.SmoothDamp(Position.U, point.U, ref _moveDirection.X, SmoothTime, float.PositiveInfinity, seconds),
            Maths.SmoothDamp(Position.V, point.V, ref _moveDirection.Y, SmoothTime, float.PositiveInfinity, seconds));
        Angle = GetAngle(_moveDirection);
    }

    private bool TryFindNextPath(RoadAgentPath finished)
    {
        var (tile, entry) = (finished.ExitIndex, finished.ExitDirection.Opposite());
        _amountTraveledInTile = 0f;
        IsVisible = walkerType != WalkerType.Boat || _roadsGrid.GetRoad(tile)?.RoadTileModule.IsCrossing != true;
        var candidates = _roadsGrid.GetPathsFromDirectionAtIndex(tile, walkerType, entry, turnAround: HasPlannedPath);
        var next = HasPlannedPath ? FollowPlan(candidates) : candidates.PickRandom();
        if (next is null) return false;
        SetPath(next);
        return true;
    }

    private RoadAgentPath? FollowPlan(IReadOnlyList<RoadAgentPath> candidates)
    {
        var exit = _plannedPath.Pop();
        for (var i = 0; i < candidates.Count; i++)
            if (candidates[i].ExitDirection == exit) return candidates[i];
        ResetDestination();
        var path = candidates.PickRandom();
        OnPlannedPathUnreachable();
        return path;
    }

    private void SetPath(RoadAgentPath path)
    {
        _currentPath = path;
        OnPathReceived(path);
    }
}
