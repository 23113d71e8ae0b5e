using System.Buffers;

namespace Atelier.Modelling;

/// <summary>
/// The shapes that matter in one part of space, in their order. Beside each lies a ball around it: most are passed without a
/// look at the shape itself.
/// </summary>
internal sealed class Neighbours
{
    private const float Far = 1e3f;

    private Shape[] _shapes;

    /// <summary>Middles and, as the fourth number, from how far away the shape can change the surface.</summary>
    private Vector4[] _balls;

    private int _count;

    public Neighbours(params Shape[] shapes)
    {
        _shapes = shapes;
        _balls = Array.ConvertAll(shapes, BallAround);
        _count = shapes.Length;
    }

    public ReadOnlySpan<Shape> Shapes => _shapes.AsSpan(0, _count);

    public float Distance(Vector3 point)
    {
        var distance = Far;
        var balls = _balls.AsSpan(0, _count);
        for (var i = 0; i < balls.Length; i++)
        {
            var limit = distance + balls[i].W;
            if (limit <= 0f || Vector3.DistanceSquared(point, balls[i].AsVector3()) > limit * limit) continue;
            var shape = _shapes[i];
            distance = shape.Role == ShapeRole.Cut
                ? Math.Max(distance, -shape.Distance(point))
                : SoftMath.Minimum(distance, shape.Distance(point), shape.Blend);
        }

        return distance;
    }

    /// <summary>Becomes those of others that matter to any point within reach of a middle.</summary>
    public void Choose(Neighbours others, Vector3 middle, float reach)
    {
        var shapes = others.Shapes;
        var balls = others._balls;
        var distances = ArrayPool<float>.Shared.Rent(shapes.Length);
        var chosen = ArrayPool<int>.Shared.Rent(shapes.Length);

        // Most shapes are surely too far away: only the others are asked for their exact distance.
        var closest = 0;
        for (var i = 0; i < shapes.Length; i++)
        {
            distances[i] = Vector3.Distance(middle, balls[i].AsVector3()) - shapes[i].Reach;
            if (shapes[i].Role == ShapeRole.Solid && (shapes[closest].Role != ShapeRole.Solid || distances[i] < distances[closest])) closest = i;
        }

        var (nearest, blend) = (float.MaxValue, 0f);
        var limit = Math.Max(0f, shapes[closest].Distance(middle)) + 2.3f * reach;
        for (var i = 0; i < shapes.Length; i++)
        {
            if (distances[i] > limit + shapes[i].Blend * 1.5f) continue;
            distances[i] = shapes[i].Distance(middle);
            if (shapes[i].Role != ShapeRole.Solid || distances[i] >= nearest) continue;
            (nearest, blend) = (distances[i], shapes[i].Blend);
        }

        // Where something is cut away, what lay behind it comes into play.
        for (var i = 0; i < shapes.Length; i++)
            if (shapes[i].Role == ShapeRole.Cut && -distances[i] > nearest - reach) nearest = Math.Max(nearest, -distances[i] + reach * 2f);

        var count = 0;
        for (var i = 0; i < shapes.Length; i++)
        {
            var matters = shapes[i].Role switch
            {
                ShapeRole.Paint => distances[i] < reach + 0.02f,
                ShapeRole.Cut => distances[i] < reach * 2f + 0.05f,
                _ => distances[i] < Math.Max(nearest, 0f) + 2.3f * reach + Math.Max(blend, shapes[i].Blend) * 1.5f,
            };
            if (matters) chosen[count++] = i;
        }

        if (_shapes.Length < count) (_shapes, _balls) = (new Shape[count], new Vector4[count]);
        _count = count;
        for (var i = 0; i < count; i++) (_shapes[i], _balls[i]) = (shapes[chosen[i]], balls[chosen[i]]);
        ArrayPool<int>.Shared.Return(chosen);
        ArrayPool<float>.Shared.Return(distances);
    }

    private static Vector4 BallAround(Shape shape) => new(shape.Center, shape.Role switch
    {
        ShapeRole.Solid => shape.Reach + shape.Blend,
        ShapeRole.Cut => float.PositiveInfinity,
        _ => float.NegativeInfinity,
    });
}
