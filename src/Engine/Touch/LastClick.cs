namespace Engine.Touch;

/// <summary>
/// Many people click everything twice. What the first click has closed or opened isn't what the second one meant: it reaches the
/// same window or the same world, or nothing.
/// </summary>
internal sealed class LastClick
{
    private const double LongestPause = 0.4;

    /// <summary>The two halves lie no farther apart, in ways that a finger may stray.</summary>
    private const float Spread = 4f;

    private Vector2 _position;
    private Canvas? _window;
    private double _time = double.NegativeInfinity;

    /// <summary>Before the click does anything: what it reaches may be gone afterwards.</summary>
    public void Note(Pointer pointer) => (_position, _window, _time) = (pointer.Position, FindWindow(pointer.Press), Clock.UnscaledTime);

    /// <summary>The last frame doesn't count: it may have taken long to show what the click has done.</summary>
    public bool LetsThrough(Vector2 position, in Hit hit) =>
        Clock.UnscaledTime - Clock.UnscaledDelta - _time > LongestPause
        || Vector2.Distance(position, _position) > Spread * Touches.DragThreshold
        || FindWindow(hit) == _window;

    /// <summary>None for the world, and for the signs that stand in it.</summary>
    private static Canvas? FindWindow(in Hit hit) => hit.Node?.GetAbove<Canvas>() is { IsInWorld: false } canvas ? canvas : null;
}
