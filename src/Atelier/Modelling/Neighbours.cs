using System.Buffers;

namespace Atelier.Modelling;

/// <summary>
/// The shapes that matter in one part of space, in their order. Beside each lies a ball around it: most are passed without a
/// look at the shape itself.
/// </summary>
internal sealed class Neighbours
{
    private const float Far = 1e3f;

    /// <summary>All shapes of the model: many small lists of numbers take less room than lists of what they stand for.</summary>
    private Shape[] _all;

    /// <summary>Middles and, as the fourth number, from how far away the shape can change the surface.</summary>
    private Vector4[] _balls;

    private int[] _chosen;

    private Vector3 _middle;
    private float _free = float.NegativeInfinity;

    public Neighbours(params Shape[] shapes)
    {
        _all = shapes;
        _balls = Array.ConvertAll(shapes, BallAround);
        _chosen = [.. Enumerable.Range(0, shapes.Length)];
        Count = shapes.Length;
    }

    public int Count { get; private set; }

    public Shape this[int index] => _all[_chosen[index]];

    public float Distance(Vector3 point)
    {
        var distance = Far;
        var balls = _balls;
        foreach (var i in _chosen.AsSpan(0, Count))
        {
            var limit = distance + balls[i].W;
            if (limit <= 0f || Vector3.DistanceSquared(point, balls[i].AsVector3()) > limit * limit) continue;
            var shape = _all[i];
            distance = shape.Role == ShapeRole.Cut
                ? Math.Max(distance, -shape.Distance(point))
                : SoftMath.Minimum(distance, shape.Distance(point), shape.Blend);
        }

        return distance;
    }

    /// <summary>How far it is at least from a point to the surface, by what is known of the middle of this part of space.</summary>
    public float Clearance(Vector3 point) => _free - Vector3.Distance(point, _middle);

    /// <summary>Becomes those of others that matter to any point within reach of a middle.</summary>
    public void Choose(Neighbours others, Vector3 middle, float reach)
    {
        var distances = ArrayPool<float>.Shared.Rent(others.Count);
        var chosen = ArrayPool<int>.Shared.Rent(others.Count);

        // Most shapes are surely too far away: only the others are asked for their exact distance.
        var closest = 0;
        for (var i = 0; i < others.Count; i++)
        {
            distances[i] = Vector3.Distance(middle, others[i].Center) - others[i].Reach;
            if (others[i].Role == ShapeRole.Solid && (others[closest].Role != ShapeRole.Solid || distances[i] < distances[closest])) closest = i;
        }

        var (nearest, blend) = (float.MaxValue, 0f);
        var limit = Math.Max(0f, others[closest].Distance(middle)) + 2.3f * reach;
        for (var i = 0; i < others.Count; i++)
        {
            if (distances[i] > limit + others[i].Blend * 1.5f) continue;
            distances[i] = others[i].Distance(middle);
            if (others[i].Role != ShapeRole.Solid || distances[i] >= nearest) continue;
            (nearest, blend) = (distances[i], others[i].Blend);
        }

        // Where something is cut away, what lay behind it comes into play.
        for (var i = 0; i < others.Count; i++)
            if (others[i].Role == ShapeRole.Cut && -distances[i] > nearest - reach) nearest = Math.Max(nearest, -distances[i] + reach * 2f);

        var count = 0;
        for (var i = 0; i < others.Count; i++)
        {
            var matters = others[i].Role switch
            {
                ShapeRole.Paint => distances[i] < reach + 0.02f,
                ShapeRole.Cut => distances[i] < reach * 2f + 0.05f,
                _ => distances[i] < Math.Max(nearest, 0f) + 2.3f * reach + Math.Max(blend, others[i].Blend) * 1.5f,
            };
            if (matters) chosen[count++] = others._chosen[i];
        }

        if (_chosen.Length < count) _chosen = new int[count];
        chosen.AsSpan(0, count).CopyTo(_chosen);
        (_all, _balls, Count) = (others._all, others._balls, count);
        (_middle, _free) = (middle, Distance(middle));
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
