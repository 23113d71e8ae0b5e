namespace Atelier.Modelling;

/// <summary>
/// Space cut into small cells, each with the few shapes that can be nearest in it. Asking for a distance then costs the same
/// for a garden shed and a cathedral.
/// </summary>
public sealed class Field
{
    private const float CellSize = 0.14f;

    /// <summary>From a cell's middle to its corner.</summary>
    private const float CellReach = CellSize * 0.87f;

    private readonly Shape[] _all;
    private readonly Shape[][] _cells;
    private readonly Vector3 _origin;
    private readonly int _width;
    private readonly int _height;
    private readonly int _depth;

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
        }

        Top = maximum.Y;
        _origin = minimum - new Vector3(0.2f);
        var size = (maximum - minimum + new Vector3(0.4f)) / CellSize;
        (_width, _height, _depth) = ((int)size.X + 1, (int)size.Y + 1, (int)size.Z + 1);
        _cells = new Shape[_width * _height * _depth][];
        Parallel.For(0, _depth * _height, FillRow);
    }

    public IReadOnlyList<Shape> Shapes => _all;

    /// <summary>Nothing is higher.</summary>
    public float Top { get; }

    public ReadOnlySpan<Shape> Near(Vector3 point)
    {
        var cell = (point - _origin) / CellSize;
        var (x, y, z) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
        return cell.X < 0f || cell.Y < 0f || cell.Z < 0f || x >= _width || y >= _height || z >= _depth
            ? _all
            : _cells[(z * _height + y) * _width + x];
    }

    public float Distance(Vector3 point) => Surface.Distance(Near(point), point);

    private void FillRow(int row)
    {
        var distances = new float[_all.Length];
        var near = new List<Shape>();
        for (var x = 0; x < _width; x++)
        {
            var middle = _origin + new Vector3(x + 0.5f, row % _height + 0.5f, row / _height + 0.5f) * CellSize;
            var nearest = float.MaxValue;

            // Most shapes are surely too far away: only the others are asked for their exact distance.
            var closest = 0;
            for (var i = 0; i < _all.Length; i++)
            {
                distances[i] = Vector3.Distance(middle, _all[i].Center) - _all[i].Reach;
                if (_all[i].Role == ShapeRole.Solid && (_all[closest].Role != ShapeRole.Solid || distances[i] < distances[closest])) closest = i;
            }

            var limit = Math.Max(0f, _all[closest].Distance(middle)) + 2.3f * CellReach;
            for (var i = 0; i < _all.Length; i++)
            {
                if (distances[i] > limit + _all[i].Blend * 1.5f) continue;
                distances[i] = _all[i].Distance(middle);
                if (_all[i].Role == ShapeRole.Solid) nearest = Math.Min(nearest, distances[i]);
            }

            // Where something is cut away, what lay behind it comes into play.
            for (var i = 0; i < _all.Length; i++)
                if (_all[i].Role == ShapeRole.Cut && -distances[i] > nearest - CellReach) nearest = Math.Max(nearest, -distances[i] + CellReach * 2f);

            near.Clear();
            for (var i = 0; i < _all.Length; i++)
            {
                var matters = _all[i].Role switch
                {
                    ShapeRole.Paint => distances[i] < CellReach + 0.02f,
                    ShapeRole.Cut => distances[i] < CellReach * 2f + 0.05f,
                    _ => distances[i] < Math.Max(nearest, 0f) + 2.3f * CellReach + _all[i].Blend * 1.5f,
                };
                if (matters) near.Add(_all[i]);
            }

            _cells[row * _width + x] = [.. near];
        }
    }
}
