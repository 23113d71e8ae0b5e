namespace Engine.Ground;

/// <summary>Shows an island's ground below everything else; its node stands at the island's top corner.</summary>
public sealed class GroundView : Drawn
{
    private GroundShape? _shape;

    public GroundView() => SortingLayer = SortingLayer.Ground;

    public required GroundMap Map { get; init; }

    /// <summary>The island can be seen as it is.</summary>
    public bool IsReady => _shape?.IsReady == true;

    protected internal override SpecialShape? Special => _shape;

    /// <summary>The sea has no end.</summary>
    protected override Rect SpecialBounds => new(-1e6f, -1e6f, 2e6f, 2e6f);

    /// <summary>Has the ground made, on other threads, before anybody sees it.</summary>
    public void Prepare() => _shape ??= new GroundShape(Map);

    protected override void OnCreate() => Prepare();
}
