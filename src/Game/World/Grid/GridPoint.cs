/*
 * Holds a place on the grid in fractions of tiles, with the arithmetic to move, blend and measure
 * it; each operator gives a new point and leaves its operands as they are.
 */
namespace Brambleholt.World;

/// <summary>A position between the tiles.</summary>
public readonly record struct GridPoint(float U, float V)
{
    public static readonly GridPoint One = new(1f, 1f);
    public static readonly GridPoint Zero;

    public GridPoint(GridIndex index) : this(index.U, index.V)
    {
    }

    public GridPoint(Vector2 vector) : this(vector.X, vector.Y)
    {
    }

    /// <summary>Of length 1; the tiny addend keeps zero what it is.</summary>
    public GridPoint Normalized => this / (MathF.Sqrt(U * U + V * V) + 0.00005f);

    public Vector2 ToVector2() => new(U, V);

    /// <summary>
    /// In a straight line, not in steps as GridArea.GetDistance counts: (0,0) to (3,4) is 5.
    /// </summary>
    public float DistanceTo(GridPoint other) => Vector2.Distance(ToVector2(), other.ToVector2());

    /// <summary>
    /// With t kept between 0 and 1 the result stays between the two: from (0,0) to (4,2), 0.25
    /// gives (1,0.5).
    /// </summary>
    public static GridPoint Lerp(GridPoint from, GridPoint to, float t) => from + (to - from) * Maths.Clamp01(t);

    public static GridPoint operator +(GridPoint a, GridPoint b) => new(a.U + b.U, a.V + b.V);

    public static GridPoint operator +(GridPoint a, GridIndex b) => new(a.U + b.U, a.V + b.V);

    public static GridPoint operator +(GridIndex a, GridPoint b) => b + a;

    public static GridPoint operator -(GridPoint a, GridPoint b) => new(a.U - b.U, a.V - b.V);

    public static GridPoint operator *(GridPoint point, float factor) => new(point.U * factor, point.V * factor);

    public static GridPoint operator *(float factor, GridPoint point) => point * factor;

    /// <summary>
    /// Zero as divisor doesn't throw but gives infinity or NaN, hence the addend in Normalized.
    /// </summary>
    public static GridPoint operator /(GridPoint point, float divisor) => new(point.U / divisor, point.V / divisor);

    public override string ToString() => $"({U}, {V})";
}
