namespace Brambleholt.Ui;

/// <summary>A decoration that moves a little more or less than what it lies on.</summary>
public sealed class ScrollRectParallax : Component
{
    private ScrollArea? _scrollRect;
    private Vector3 _parallaxOffset;

    public float ParallaxStrength { get; set; }

    public Vector2 ParallaxScale { get; init; } = Vector2.One;

    /// <summary>Where it would be without the effect.</summary>
    public Vector2 LocalPosition => new(Node.LocalPosition.X - _parallaxOffset.X, Node.LocalPosition.Y - _parallaxOffset.Y);

    public void Initialize(ScrollArea scrollRect, float strength)
    {
        ParallaxStrength = strength;
        Initialize(scrollRect);
    }

    public void Initialize(ScrollArea scrollRect)
    {
        Deinitialize();
        _scrollRect = scrollRect;
        scrollRect.Scrolled += RefreshParallax;
        RefreshParallax(default);
    }

    public void Deinitialize()
    {
        if (_scrollRect is null) return;
        _scrollRect.Scrolled -= RefreshParallax;
        _scrollRect = null;
        MoveBy(Vector3.Zero);
    }

    protected override void OnDestroy() => Deinitialize();

    private void RefreshParallax(Vector2 scrollPosition)
    {
        MoveBy(Vector3.Zero);
        // Measured in the view, so that it doesn't depend on the size of the screen.
        var place = _scrollRect!.View.Node.ToLocal(Node.Position);
        MoveBy(new Vector3(new Vector2(place.X, place.Y) * ParallaxScale * ParallaxStrength, 0f));
    }

    private void MoveBy(Vector3 offset)
    {
        Node.LocalPosition += offset - _parallaxOffset;
        _parallaxOffset = offset;
    }
}
