using System.Buffers;

namespace Atelier.Modelling;

/// <summary>
/// Space cut into small cells, each with the few shapes that can be nearest in it. Asking for a distance then costs the same
/// for a garden shed and a cathedral. A cell is filled when it is first asked, from a block that was filled in the same way.
/// </summary>
public sealed class Field
{
    private const float CellSize = 0.14f;

    /// <summary>Cells along each side of a block.</summary>
    private const int BlockCells = 8;

    private readonly Shape[] _all;
    private readonly Vector3 _origin;
    private readonly Grid _cells;
    private readonly Grid _blocks;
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

        _origin = minimum - new Vector3(0.2f);
        var size = maximum - minimum + new Vector3(0.4f);
        _cells = new Grid(size, CellSize);
        _blocks = new Grid(size, CellSize * BlockCells);
    }

    public IReadOnlyList<Shape> Shapes => _all;

    public ReadOnlySpan<Shape> Near(Vector3 point)
    {
        var place = point - _origin;
        if (!_cells.Holds(place)) return _all;
        ref var cell = ref _cells.At(place, out var middle);
        return cell ??= Choose(NearBlock(place), _origin + middle, _cells.Reach);
    }

    public float Distance(Vector3 point) => Surface.Distance(Near(point), point);

    /// <summary>The way to a point from the upright box that holds everything; nothing for points inside.</summary>
    public Vector3 FromBounds(Vector3 point) => point - Vector3.Clamp(point, _minimum, _maximum);

    private Shape[] NearBlock(Vector3 place)
    {
        ref var block = ref _blocks.At(place, out var middle);
        return block ??= Choose(_all, _origin + middle, _blocks.Reach);
    }

    private static Shape[] Choose(Shape[] shapes, Vector3 middle, float reach)
    {
        var near = new List<Shape>();
        Choose(shapes, middle, reach, near);
        return [.. near];
    }

    /// <summary>Those that matter to any point within reach of the middle.</summary>
    internal static void Choose(ReadOnlySpan<Shape> shapes, Vector3 middle, float reach, List<Shape> near)
    {
        var distances = ArrayPool<float>.Shared.Rent(shapes.Length);
        var (nearest, pull) = (float.MaxValue, 0f);

        // Most shapes are surely too far away: only the others are asked for their exact distance.
        var closest = 0;
        for (var i = 0; i < shapes.Length; i++)
        {
            distances[i] = Vector3.Distance(middle, shapes[i].Center) - shapes[i].Reach;
            if (shapes[i].Role == ShapeRole.Solid && (shapes[closest].Role != ShapeRole.Solid || distances[i] < distances[closest])) closest = i;
        }

        var limit = Math.Max(0f, shapes[closest].Distance(middle)) + 2.3f * reach;
        for (var i = 0; i < shapes.Length; i++)
        {
            if (distances[i] > limit + shapes[i].Pull) continue;
            distances[i] = shapes[i].Distance(middle);
            if (shapes[i].Role != ShapeRole.Solid || distances[i] >= nearest) continue;
            (nearest, pull) = (distances[i], shapes[i].Pull);
        }

        // Where something is cut away, what lay behind it comes into play.
        for (var i = 0; i < shapes.Length; i++)
            if (shapes[i].Role == ShapeRole.Cut && -distances[i] > nearest - reach) nearest = Math.Max(nearest, -distances[i] + reach * 2f);

        for (var i = 0; i < shapes.Length; i++)
        {
            var matters = shapes[i].Role switch
            {
                ShapeRole.Paint => distances[i] < reach + 0.02f,
                ShapeRole.Cut => distances[i] < reach * 2f + 0.05f,
                _ => distances[i] < Math.Max(nearest, 0f) + 2.3f * reach + Math.Max(pull, shapes[i].Pull),
            };
            if (matters) near.Add(shapes[i]);
        }

        ArrayPool<float>.Shared.Return(distances);
    }

    /// <summary>Lists of shapes for equal parts of space; places are counted from its corner.</summary>
    private sealed class Grid
    {
        private readonly float _step;
        private readonly int _width;
        private readonly int _height;
        private readonly int _depth;
        private readonly Shape[]?[] _lists;

        public Grid(Vector3 size, float step)
        {
            _step = step;
            size /= step;
            (_width, _height, _depth) = ((int)size.X + 1, (int)size.Y + 1, (int)size.Z + 1);
            _lists = new Shape[_width * _height * _depth][];
        }

        /// <summary>From a part's middle to its corner.</summary>
        public float Reach => _step * 0.87f;

        public bool Holds(Vector3 place)
        {
            place /= _step;
            return place.X >= 0f && place.Y >= 0f && place.Z >= 0f && (int)place.X < _width && (int)place.Y < _height && (int)place.Z < _depth;
        }

        public ref Shape[]? At(Vector3 place, out Vector3 middle)
        {
            place /= _step;
            var (x, y, z) = ((int)place.X, (int)place.Y, (int)place.Z);
            middle = new Vector3(x + 0.5f, y + 0.5f, z + 0.5f) * _step;
            return ref _lists[(z * _height + y) * _width + x];
        }
    }
}
