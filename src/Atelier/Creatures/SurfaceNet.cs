/*
 * Turns a field of signed distances, negative inside, into a triangle mesh. The constructor does
 * all the work in a fixed order: it boxes the solid shapes, fills _distances with a sample for
 * each grid corner, then places points and triangles from those samples. Triangles holds indices
 * into Points. Samples run along x first, then y, then z, and a cell goes by the index of its
 * lowest corner.
 */
using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>
/// Covers shapes with triangles: one point in each cell of a grid that the surface crosses, and two triangles around each edge
/// of the grid that goes through it.
/// </summary>
internal sealed class SurfaceNet
{
    /// <summary>Cells that are judged by one look at their middle, where nothing is near.</summary>
    private const int Block = 6;

    private readonly Field _field;
    private readonly float _step;
    private readonly Vector3 _corner;
    private readonly int _width;
    private readonly int _height;
    private readonly int _depth;
    private readonly float[] _distances;

    public SurfaceNet(Field field, float step)
    {
        _field = field;
        _step = step;
        var (minimum, maximum) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var shape in field.Shapes)
        {
            if (shape.Role != ShapeRole.Solid) continue;
            minimum = Vector3.Min(minimum, shape.Center - new Vector3(shape.Reach));
            maximum = Vector3.Max(maximum, shape.Center + new Vector3(shape.Reach));
        }

        // This margin and the 3 added to each count put samples beyond the box on all sides, so
        // that shapes within their reach are closed before the grid ends. A size of 10.4 steps
        // gives 13 samples, the last at 12.
        _corner = minimum - new Vector3(step * 1.5f);
        var size = (maximum - _corner) / step;
        (_width, _height, _depth) = ((int)size.X + 3, (int)size.Y + 3, (int)size.Z + 3);
        _distances = new float[_width * _height * _depth];
        for (var z = 0; z < _depth; z += Block)
            for (var y = 0; y < _height; y += Block)
                for (var x = 0; x < _width; x += Block) Measure(x, y, z);
        PlacePoints();
    }

    public List<Vector3> Points { get; } = [];

    /// <summary>Three points each.</summary>
    public List<int> Triangles { get; } = [];

    private void Measure(int left, int low, int front)
    {
        var (right, high, back) = (Math.Min(left + Block, _width), Math.Min(low + Block, _height), Math.Min(front + Block, _depth));
        var middle = _field.Distance(_corner + new Vector3(left + Block / 2f, low + Block / 2f, front + Block / 2f) * _step);
        // No sample is more than 3 steps from the middle on any axis, about 5.2 in all. From 9
        // steps on, the block counts as lying on one side of the surface, and one value does for
        // all of it.
        var isNear = Math.Abs(middle) < Block * _step * 1.5f;
        for (var z = front; z < back; z++)
        {
            for (var y = low; y < high; y++)
            {
                var row = _distances.AsSpan((z * _height + y) * _width + left, right - left);
                if (isNear) MeasureRow(row, _corner + new Vector3(left, y, z) * _step);
                else row.Fill(middle);
            }
        }
    }

    private void MeasureRow(Span<float> distances, Vector3 from)
    {
        var across = Vector256<float>.Indices * _step;
        var points = new Points(from) + new Points(across, Vector256<float>.Zero, Vector256<float>.Zero);
        // A row has at most 6 samples, the vector 8 lanes. The half step keeps rounding out of the
        // choice: for 6 samples the limit is 5.5 steps, which takes lanes 0 to 5.
        var wanted = Vector256.LessThan(across, Vector256.Create((distances.Length - 0.5f) * _step));
        var found = _field.Distance(points, wanted);
        for (var i = 0; i < distances.Length; i++) distances[i] = found[i];
    }

    private void PlacePoints()
    {
        var points = new int[_distances.Length];
        ReadOnlySpan<int> axes = [1, _width, _width * _height];
        for (var z = 0; z < _depth - 1; z++)
        {
            for (var y = 0; y < _height - 1; y++)
            {
                for (var x = 0; x < _width - 1; x++)
                {
                    var cell = (z * _height + y) * _width + x;
                    if (MiddleOfCrossings(cell, axes) is not { } middle) continue;
                    points[cell] = Points.Count;
                    Points.Add(_corner + (new Vector3(x, y, z) + middle) * _step);
                    // Joining looks back at lower neighbours, which these cells lack. The others
                    // find theirs already placed, because the loops run upwards.
                    if (x == 0 || y == 0 || z == 0) continue;
                    for (var axis = 0; axis < 3; axis++) JoinAround(cell, points, axes[axis], axes[(axis + 1) % 3], axes[(axis + 2) % 3]);
                }
            }
        }
    }

    /// <summary>Where the surface goes through a cell; nothing when it doesn't.</summary>
    private Vector3? MiddleOfCrossings(int cell, ReadOnlySpan<int> axes)
    {
        Span<float> corners = stackalloc float[8];
        var inside = 0;
        for (var i = 0; i < 8; i++)
        {
            corners[i] = _distances[cell + (i & 1) * axes[0] + (i >> 1 & 1) * axes[1] + (i >> 2) * axes[2]];
            if (corners[i] < 0f) inside++;
        }

        if (inside is 0 or 8) return null;
        var (sum, count) = (Vector3.Zero, 0);
        for (var i = 0; i < 8; i++)
        {
            for (var axis = 0; axis < 3; axis++)
            {
                var other = i | 1 << axis;
                // A bit that was already set gives the same corner again, so each of the 12 edges
                // counts once.
                if (other == i || corners[i] < 0f == corners[other] < 0f) continue;
                var point = new Vector3(i & 1, i >> 1 & 1, i >> 2);
                // Distances of -0.2 and 0.6 cross at 0.25 of the edge. The signs differ, so the
                // divisor can't be 0.
                point[axis] = corners[i] / (corners[i] - corners[other]);
                sum += point;
                count++;
            }
        }

        return sum / count;
    }

    /// <summary>
    /// The edge starts at the cell's lowest corner. If it crosses the surface, so do all four cells
    /// that share it, and each has a point.
    /// </summary>
    private void JoinAround(int cell, int[] points, int along, int aside, int across)
    {
        var isInside = _distances[cell] < 0f;
        if (isInside == _distances[cell + along] < 0f) return;
        var (a, b, c, d) = (points[cell - aside - across], points[cell - across], points[cell], points[cell - aside]);
        // The order of the corners flips with the side that is inside, so that all triangles face
        // outwards.
        Triangles.AddRange(isInside ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
    }
}
