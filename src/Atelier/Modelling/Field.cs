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

    /// <summary>The distance where it is small; elsewhere a little less, for a fraction of the work.</summary>
    public float Clearance(Vector3 point)
    {
        const float small = 0.05f;
        var near = Near(point);
        var free = near.Clearance(point);
        return free > small ? free : near.Distance(point);
    }

    /// <summary>The way to a point from the upright box that holds everything; nothing for points inside.</summary>
    public Vector3 FromBounds(Vector3 point) => point - Vector3.Clamp(point, _minimum, _maximum);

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
            var cell = new Neighbours();
            // From the middle to a corner. The last cells reach beyond the grid, and so may their middles.
            cell.Choose(wider(Vector3.Min(middle, maximum)), middle, step * 0.87f);
            return cell;
        }
    }
}
