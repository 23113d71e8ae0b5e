using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>
/// The shapes that matter in one part of space, in their order. Beside them lie balls around them: most shapes are passed
/// without a look, eight at a time.
/// </summary>
internal sealed class Neighbours
{
    private const float Far = 1e3f;
    private const float FromMiddleToCorner = 0.87f;

    /// <summary>All shapes of the model: many small lists of numbers take less room than lists of what they stand for.</summary>
    private readonly Shape[] _all;
    private readonly int[] _chosen;
    private readonly Balls[] _balls;

    /// <summary>Of the cell in which these are all that matter.</summary>
    private readonly float _side = float.PositiveInfinity;
    private readonly Vector3 _middle;

    /// <summary>How far the surface is from the middle.</summary>
    private readonly float _free = float.NegativeInfinity;

    public Neighbours(params Shape[] shapes)
        : this(shapes, [.. Enumerable.Range(0, shapes.Length)])
    {
    }

    /// <summary>Those of others that matter to any point in a cell.</summary>
    public Neighbours(Neighbours others, Vector3 middle, float side)
        : this(others._all, others.Choose(middle, side * FromMiddleToCorner))
    {
        (_middle, _side, _free) = (middle, side, Distance(middle));
    }

    private Neighbours(Shape[] all, int[] chosen)
    {
        (_all, _chosen, _balls) = (all, chosen, new Balls[(chosen.Length + Points.Count - 1) / Points.Count]);
        for (var i = 0; i < _balls.Length * Points.Count; i++)
            _balls[i / Points.Count].Set(i % Points.Count, i < chosen.Length ? all[chosen[i]] : null);
    }

    public IEnumerable<Shape> All => _chosen.Select(i => _all[i]);

    /// <summary>Some of these shapes, by their places in the list.</summary>
    public Neighbours Only(int[] chosen) => new(_all, chosen);

    public float Distance(Vector3 point) => Distance(new Points(point)).ToScalar();

    public Vector256<float> Distance(in Points points)
    {
        var distance = Vector256.Create(Far);
        var (middle, spread) = (new Points(points[0]), (points - new Points(points[0])).Length());
        for (var group = 0; group < _balls.Length; group++)
        {
            var reach = Vector256.Create(SoftMath.Greatest(distance + spread));
            foreach (var i in Lanes.Of(Vector256.LessThanOrEqual(_balls[group].Distance(middle), reach)))
            {
                // Far from a flat shape its distance is too small: there, the ball around it knows better.
                var isNear = _balls[group].IsWithin(distance, i, points);
                if (isNear == Vector256<float>.Zero) continue;
                var shape = Shape(group * Points.Count + i);
                if (shape.Role == ShapeRole.Paint) continue;
                var own = shape.Distance(points);
                var changed = shape.Role == ShapeRole.Cut ? Vector256.MaxNative(distance, -own) : SoftMath.Minimum(distance, own, shape.Blend);
                distance = Vector256.ConditionalSelect(isNear, changed, distance);
            }
        }

        return distance;
    }

    /// <summary>How far it is at least from points to the surface, by what is known of the cell's middle.</summary>
    public Vector256<float> Clearance(in Points points) => Vector256.Create(_free) - (points - new Points(_middle)).Length();

    /// <summary>Which points lie in the cell.</summary>
    public Vector256<float> Holds(in Points points) =>
        Vector256.LessThanOrEqual(Points.Abs(points - new Points(_middle)).Greatest(), Vector256.Create(_side / 2f));

    /// <summary>Shapes that may be within given distances of points, and those that cut something away.</summary>
    public Nearby Near(in Points points, Vector256<float> distances)
    {
        var first = points[0];
        var reaches = (points - new Points(first)).Length() + distances;
        return new Nearby(this, first, SoftMath.Greatest(reaches));
    }

    /// <summary>The places, among all, of those that matter to any point within reach of a middle.</summary>
    private int[] Choose(Vector3 middle, float reach)
    {
        var count = _chosen.Length;
        var distances = Scratch<float>.Pool.Rent(_balls.Length * Points.Count);
        var chosen = Scratch<int>.Pool.Rent(count);

        // Most shapes are surely too far away: only the others are asked for their exact distance.
        var point = new Points(middle);
        for (var i = 0; i < _balls.Length; i++) _balls[i].Distance(point).CopyTo(distances, i * Points.Count);
        var closest = -1;
        for (var i = 0; i < count; i++)
            if ((closest < 0 || distances[i] < distances[closest]) && Shape(i).Role == ShapeRole.Solid) closest = i;

        var (nearest, blend, cut) = (float.MaxValue, 0f, float.MinValue);
        var limit = 2.3f * reach + (closest < 0 ? 0f : Math.Max(0f, Shape(closest).Distance(middle)));
        for (var i = 0; i < count; i++)
        {
            if (distances[i] > limit) continue;
            var shape = Shape(i);
            var distance = shape.Distance(middle);
            distances[i] = shape.Role == ShapeRole.Solid ? distance - shape.Blend : distance;
            if (shape.Role == ShapeRole.Cut) cut = Math.Max(cut, -distance);
            if (shape.Role == ShapeRole.Solid && distance < nearest) (nearest, blend) = (distance, shape.Blend);
        }

        // Where something is cut away, what lay behind it comes into play.
        if (cut > nearest - reach) nearest = Math.Max(nearest, cut + reach * 2f);
        limit = Math.Max(nearest, 0f) + 2.3f * reach;
        var found = 0;
        for (var i = 0; i < count; i++)
        {
            if (distances[i] > limit + blend) continue;
            var shape = Shape(i);
            var matters = shape.Role switch
            {
                ShapeRole.Paint => distances[i] < reach + 0.02f,
                ShapeRole.Cut => distances[i] < reach * 2f + 0.05f,
                _ => distances[i] < limit + Math.Max(blend - shape.Blend, 0f),
            };
            if (matters) chosen[found++] = _chosen[i];
        }

        var result = chosen.AsSpan(0, found).ToArray();
        Scratch<int>.Pool.Return(chosen);
        Scratch<float>.Pool.Return(distances);
        return result;
    }

    private Shape Shape(int index) => _all[_chosen[index]];

    /// <summary>Goes through the shapes whose balls come near a point.</summary>
    public ref struct Nearby(Neighbours neighbours, Vector3 point, float reach)
    {
        private readonly Points _point = new(point);
        private int _group = -1;
        private uint _rest;

        public Shape Current { get; private set; } = null!;

        public readonly Nearby GetEnumerator() => this;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool MoveNext()
        {
            while (_rest == 0)
            {
                if (++_group >= neighbours._balls.Length) return false;
                _rest = Vector256.LessThanOrEqual(neighbours._balls[_group].Distance(_point), Vector256.Create(reach)).ExtractMostSignificantBits();
            }

            Current = neighbours._all[neighbours._chosen[_group * Points.Count + BitOperations.TrailingZeroCount(_rest)]];
            _rest &= _rest - 1;
            return true;
        }
    }
}
