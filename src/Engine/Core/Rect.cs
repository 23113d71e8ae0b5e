/*
 * Describes areas by lower left corner and size, deriving edges and corners from these on each
 * call. Nothing forbids a negative size, so callers must mind the order of edges. Insets only hold
 * margins and their sums per axis.
 */
namespace Engine.Core;

/// <summary>A rectangle whose Y grows upwards: <see cref="Y"/> is its lower edge.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public static Rect FromEdges(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    public float Left => X;

    public float Bottom => Y;

    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Minimum => new(X, Y);

    public Vector2 Maximum => new(X + Width, Y + Height);

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);

    /// <summary>
    /// The right and top edges are outside, so a point on a border shared by two neighbours belongs
    /// to one only.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>
    /// Rectangles that merely touch don't overlap.
    /// </summary>
    public bool Overlaps(Rect other) => other.X < Right && other.Right > X && other.Y < Top && other.Top > Y;

    public Rect Intersect(Rect other)
    {
        var left = Math.Max(X, other.X);
        var bottom = Math.Max(Y, other.Y);
        // Without overlap the size is zero, not negative: spans 0 to 2 and 5 to 7 give left 5,
        // width 0.
        return new Rect(left, bottom, Math.Max(0f, Math.Min(Right, other.Right) - left), Math.Max(0f, Math.Min(Top, other.Top) - bottom));
    }

    public Rect Union(Rect other) =>
        FromEdges(Math.Min(X, other.X), Math.Min(Y, other.Y), Math.Max(Right, other.Right), Math.Max(Top, other.Top));

    /// <summary>
    /// A negative amount shrinks; width 4 grown by -3 becomes -2.
    /// </summary>
    public Rect Grow(float by) => new(X - by, Y - by, Width + by * 2f, Height + by * 2f);
}

/// <summary>Distances from the four edges of a rectangle inwards.</summary>
public readonly record struct Insets(float Left, float Bottom, float Right, float Top)
{
    public static Insets All(float size) => new(size, size, size, size);

    public float Horizontal => Left + Right;

    public float Vertical => Bottom + Top;
}
