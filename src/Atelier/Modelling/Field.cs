using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>
/// Space cut into small cells, each with the few shapes that can be nearest in it. Asking for a distance then costs the same
/// for a garden shed and a cathedral. A cell is filled when it is first asked, from the larger one around it.
/// </summary>
public sealed class Field
{
    private readonly Shape[] _all;
    private readonly Neighbours _everything;
    private readonly Grid _cells;
    private readonly Vector3 _minimum = new(float.MaxValue);
    private readonly Vector3 _maximum = new(float.MinValue);

    public Field(IEnumerable<Shape> shapes)
    {
        _all = [.. shapes];
        var minimum = new Vector3(float.MaxValue);
        var maximum = new Vector3(float.MinValue);
        foreach (var shape in _all)
        {
            if (shape.Role != ShapeRole.Solid) continue;
            minimum = Vector3.Min(minimum, shape.Center - new Vector3(shape.Reach));
            maximum = Vector3.Max(maximum, shape.Center + new Vector3(shape.Reach));
            _minimum = Vector3.Min(_minimum, shape.Center - shape.Extent);
            _maximum = Vector3.Max(_maximum, shape.Center + shape.Extent);
        }

        minimum -= new Vector3(0.2f);
        maximum += new Vector3(0.2f);
        _everything = new Neighbours(_all);
        var blocks = new Grid(minimum, maximum, 1.12f, _ => _everything);
        var rooms = new Grid(minimum, maximum, 0.42f, blocks.Near);
        _cells = new Grid(minimum, maximum, 0.14f, rooms.Near);
    }

    public IReadOnlyList<Shape> Shapes => _all;

    internal Neighbours Near(Vector3 point) => _cells.Holds(point) ? _cells.Near(point) : _everything;

    public float Distance(Vector3 point) => Near(point).Distance(point);

    /// <summary>The distances of those points for which a comparison holds.</summary>
    internal Vector256<float> Distance(in Points points, Vector256<float> wanted)
    {
        var distances = Vector256<float>.Zero;
        while (NextGroup(points, ref wanted, out var group) is { } near)
            distances = Vector256.ConditionalSelect(group, near.Distance(points.Only(group)), distances);
        return distances;
    }

    /// <summary>The distances where they are small; elsewhere a little less, for a fraction of the work.</summary>
    internal Vector256<float> Clearance(in Points points, Vector256<float> wanted)
    {
        var small = Vector256.Create(0.05f);
        var distances = Vector256<float>.Zero;
        while (NextGroup(points, ref wanted, out var group) is { } near)
        {
            var free = near.Clearance(points);
            var isNear = group & Vector256.LessThanOrEqual(free, small);
            if (isNear != Vector256<float>.Zero) free = Vector256.ConditionalSelect(isNear, near.Distance(points.Only(isNear)), free);
            distances = Vector256.ConditionalSelect(group, free, distances);
        }

        return distances;
    }

    /// <summary>The ways to points from the upright box that holds everything; nothing for points inside.</summary>
    internal Points FromBounds(in Points points) => points - Points.Min(Points.Max(points, new Points(_minimum)), new Points(_maximum));

    internal Neighbours Some(int[] shapes) => _everything.Only(shapes);

    /// <summary>Points side by side mostly share a cell. Answers that of the first, and which others are in it; nothing when none is left.</summary>
    private Neighbours? NextGroup(in Points points, ref Vector256<float> left, out Vector256<float> group)
    {
        group = default;
        var lanes = left.ExtractMostSignificantBits();
        if (lanes == 0) return null;
        var first = BitOperations.TrailingZeroCount(lanes);
        var near = Near(points[first]);
        group = left & (near.Holds(points) | Lanes.Only(first));
        left = Vector256.AndNot(left, group);
        return near;
    }

    /// <param name="wider">Tells for any point shapes among which are all that matter in its cell.</param>
    private sealed class Grid(Vector3 minimum, Vector3 maximum, float step, Func<Vector3, Neighbours> wider)
    {
        private readonly int _width = (int)((maximum.X - minimum.X) / step) + 1;
        private readonly int _height = (int)((maximum.Y - minimum.Y) / step) + 1;
        private readonly Neighbours?[] _cells = new Neighbours[
            ((int)((maximum.X - minimum.X) / step) + 1) * ((int)((maximum.Y - minimum.Y) / step) + 1) * ((int)((maximum.Z - minimum.Z) / step) + 1)];

        public bool Holds(Vector3 point) => Vector3.Clamp(point, minimum, maximum) == point;

        public Neighbours Near(Vector3 point)
        {
            var place = (point - minimum) / step;
            var (x, y, z) = ((int)place.X, (int)place.Y, (int)place.Z);
            ref var cell = ref _cells[(z * _height + y) * _width + x];
            return cell ?? (cell = Fill(minimum + new Vector3(x + 0.5f, y + 0.5f, z + 0.5f) * step));
        }

        private Neighbours Fill(Vector3 middle)
        {
            // The last cells reach beyond the grid, and so may their middles.
            return new Neighbours(wider(Vector3.Min(middle, maximum)), middle, step);
        }
    }
}
