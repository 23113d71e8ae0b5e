namespace Brambleholt.Presentation;

/// <summary>
/// Shows somebody on the paths, and moves him: who isn't seen waits until he is. Parks have dozens of them, so a frame costs
/// each a few numbers and nothing else.
/// </summary>
public sealed class RoadAgentView : SortingOrderBaseView, IClick
{
    private const float FadeInSeconds = 0.7f;
    private const float FadeOutSeconds = 2f;
    private const float CheeringSeconds = 2.13f;

    /// <summary>
    /// Tiles are ordered by the corner nearest to the viewer, people by where they stand: two tiles make them even.
    /// </summary>
    internal static readonly GridSize DepthOfTiles = new(2, 2);

    /// <summary>Somewhat larger than a person: fingers are thick, and he walks.</summary>
    private static readonly Rect TouchArea = new(-24f, -8f, 48f, 68f);

    private static readonly Color Unseen = Color.White with { A = 0f };

    private readonly SpriteView _renderer;
    private readonly RoadAgent _agent;
    private readonly WalkCycle _walkCycle;
    private readonly IsometricGrid _grid;
    private readonly Crowd _crowd;
    private readonly Lane _lane;
    private float? _lookingAt;
    private bool _isLeaving;

    /// <param name="arrives">He comes just now; whoever was there before the player looked is simply there.</param>
    public RoadAgentView(RoadAgent agent, RoadAgentBehaviourSettings settings, IsometricGrid grid, Crowd crowd, bool arrives)
    {
        (_agent, _grid, _crowd, _lane) = (agent, grid, crowd, new Lane(crowd));
        _renderer = new SpriteView { Color = arrives ? Unseen : Color.White };
        _walkCycle = new WalkCycle(_renderer, settings);
    }

    public SpriteView Renderer => _renderer;

    /// <summary>He arrives once more, as somebody else.</summary>
    public void ComeBack(RoadAgentBehaviourSettings settings)
    {
        Node.Name = settings.Name;
        _walkCycle.Begin(settings);
        _lane.Begin();
        _renderer.Color = Unseen;
        (_isLeaving, _lookingAt) = (false, null);
        UpdateAgent();
        Node.SetActive(true);
    }

    /// <summary>He fades, and waits unseen until he comes back.</summary>
    public void Leave()
    {
        _isLeaving = true;
        if (!Node.ActiveInTree) Node.SetActive(false);
    }

    /// <summary>He jumps for joy, both arms up.</summary>
    public void Cheer() => _walkCycle.Cheer(CheeringSeconds);

    public void OnPointerClick(Pointer pointer)
    {
        if (!_isLeaving) _agent.OnClicked();
    }

    protected override void OnCreate()
    {
        if (_agent.IsClickable) Node.Add(new BoxShape { Rect = TouchArea, DrawnWith = _renderer });
        UpdateAgent();
    }

    protected override void OnEnable() => _crowd.Add(_lane);

    protected override void OnDisable() => _crowd.Remove(_lane);

    protected override void OnFrame()
    {
        if (_isLeaving)
        {
            FadeOut();
            return;
        }

        UpdateAgent();
        if (_renderer.Color.A < 1f) _renderer.Color = Color.White with { A = Math.Min(1f, _renderer.Color.A + Clock.Delta / FadeInSeconds) };
    }

    protected override void OnSortingOrderChanged(int sortingOrder) => _renderer.SortingOrder = sortingOrder;

    private void UpdateAgent()
    {
        var speed = _agent.IsWaiting ? 0f : _walkCycle.Speed;
        _agent.Update(speed);
        _lane.SeeksEdge = _walkCycle.IsTired;
        UpdatePosition(_lane.Follow(_agent.Position, isStanding: speed <= 0f), DepthOfTiles);
        if (_walkCycle.Speed > 0f) _lookingAt = null;
        else _lookingAt ??= FindSomethingToLookAt();
        _walkCycle.Step(TimingView.GetDeltaTime(DeltaTimeType.Game), _lookingAt ?? _agent.Angle, _agent.IsWaiting, mayStop: IsBesideTheWay());
        if (_renderer.Enabled != _agent.IsVisible) _renderer.Enabled = _agent.IsVisible;
    }

    /// <summary>No path leads off where he stands.</summary>
    private bool IsBesideTheWay() => _lane.IsAtEdge && _grid.FindGridObject(new GridIndex(_agent.Position) + AtHisRight) is not RoadBase;

    private GridIndex AtHisRight => new((int)MathF.Round(_lane.Right.X), (int)MathF.Round(_lane.Right.Y));

    /// <summary>Who stops beside a shop or an animal's home turns to it, first of all to what he stands at.</summary>
    private float FindSomethingToLookAt()
    {
        var tile = new GridIndex(_agent.Position);
        if (_grid.FindGridObject(tile + AtHisRight) is Building) return RoadAgent.GetAngle(_lane.Right);
        foreach (var direction in DirectionExtensions.OrdinalDirections)
        {
            var beside = tile.GetNeighbour(direction);
            if (_grid.FindGridObject(beside) is Building) return RoadAgent.GetAngle(new Vector2(beside.U - tile.U, beside.V - tile.V));
        }

        return _agent.Angle;
    }

    private void FadeOut()
    {
        _renderer.Color = Color.White with { A = Math.Max(0f, _renderer.Color.A - Clock.Delta / FadeOutSeconds) };
        if (_renderer.Color.A <= 0f) Node.SetActive(false);
    }
}
