namespace Brambleholt.Presentation;

/// <summary>
/// Shows somebody on the paths, and moves him: who isn't seen waits until he is. Parks have dozens of them, so a frame costs
/// each a few numbers and nothing else.
/// </summary>
public sealed class RoadAgentView : SortingOrderBaseView, IClick
{
    private const float FadeInSeconds = 0.7f;
    private const float FadeOutSeconds = 2f;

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
    private float? _lookingAt;
    private bool _isLeaving;

    /// <param name="arrives">He comes just now; whoever was there before the player looked is simply there.</param>
    public RoadAgentView(RoadAgent agent, RoadAgentBehaviourSettings settings, IsometricGrid grid, bool arrives)
    {
        (_agent, _grid) = (agent, grid);
        _renderer = new SpriteView { Color = arrives ? Unseen : Color.White };
        _walkCycle = new WalkCycle(_renderer, settings);
    }

    public SpriteView Renderer => _renderer;

    /// <summary>He arrives once more, as somebody else.</summary>
    public void ComeBack(RoadAgentBehaviourSettings settings)
    {
        Node.Name = settings.Name;
        _walkCycle.Begin(settings);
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

    public void OnPointerClick(Pointer pointer)
    {
        if (!_isLeaving) _agent.OnClicked();
    }

    protected override void OnCreate()
    {
        if (_agent.IsClickable) Node.Add(new BoxShape { Rect = TouchArea, DrawnWith = _renderer });
        UpdateAgent();
    }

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
        _agent.Update(_agent.IsWaiting ? 0f : _walkCycle.Speed);
        UpdatePosition(_agent.Position, DepthOfTiles);
        if (_walkCycle.Speed > 0f) _lookingAt = null;
        else _lookingAt ??= FindSomethingToLookAt();
        _walkCycle.Step(TimingView.GetDeltaTime(DeltaTimeType.Game), _lookingAt ?? _agent.Angle, _agent.IsWaiting);
        if (_renderer.Enabled != _agent.IsVisible) _renderer.Enabled = _agent.IsVisible;
    }

    /// <summary>Who stops beside a shop or an animal's home turns to it.</summary>
    private float FindSomethingToLookAt()
    {
        var tile = new GridIndex(_agent.Position);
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
