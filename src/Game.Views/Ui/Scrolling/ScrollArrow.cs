/*
 * Switches one arrow image on or off each time the scroll area reports a position. The content
 * must be larger than the view along the arrow's axis, and the position must not have reached that
 * end yet.
 */
namespace Brambleholt.Ui;

/// <summary>An arrow that is there as long as the area can scroll its way.</summary>
public sealed class ScrollArrow : Component
{
    public enum ArrowDirection
    {
        Up = 0,
        Down = 1,
        Left = 2,
        Right = 3,
    }

    public required ScrollArea ScrollRect { get; init; }

    public required Graphic Image { get; init; }

    public required ArrowDirection Direction { get; init; }

    protected override void OnCreate() => ScrollRect.Scrolled += OnScrolled;

    protected override void OnDestroy() => ScrollRect.Scrolled -= OnScrolled;

    private void OnScrolled(Vector2 position)
    {
        // Content 900 high in a view of 600 leaves 300. Up then shows while position.Y is below 1,
        // the top end.
        var overflow = ScrollRect.Content.Size - ScrollRect.View.Size;
        Image.Node.SetActive(Direction switch
        {
            ArrowDirection.Up => overflow.Y > 0f && IsBelow(position.Y, 1f),
            ArrowDirection.Down => overflow.Y > 0f && IsBelow(0f, position.Y),
            ArrowDirection.Left => overflow.X > 0f && IsBelow(0f, position.X),
            _ => overflow.X > 0f && IsBelow(position.X, 1f),
        });
    }

    /// <summary>
    /// A position of 0.9999999 counts as the end, so rounding doesn't keep an arrow on.
    /// </summary>
    private static bool IsBelow(float a, float b) => a < b && !Maths.Approximately(a, b);
}
