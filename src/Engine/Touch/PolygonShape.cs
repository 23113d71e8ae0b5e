/*
 * Tests points against closed paths by counting edge crossings, after a quick check against a
 * rectangle that is worked out whenever the paths are set.
 */
namespace Engine.Touch;

/// <summary>An outline of one or more closed paths; where they overlap an even number of times is a hole.</summary>
public sealed class PolygonShape : Shape
{
    private IReadOnlyList<Vector2[]> _paths = [];
    private Rect _bounds;

    public IReadOnlyList<Vector2[]> Paths
    {
        get => _paths;
        set
        {
            // The list is kept, not copied: points changed in place later would leave the bounds
            // stale, so assign the paths anew.
            _paths = value;
            var minimum = new Vector2(float.MaxValue);
            var maximum = new Vector2(float.MinValue);
            foreach (var path in value)
            {
                foreach (var point in path)
                {
                    minimum = Vector2.Min(minimum, point);
                    maximum = Vector2.Max(maximum, point);
                }
            }

            _bounds = value.Count == 0 ? default : Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
        }
    }

    public override Rect LocalBounds => _bounds;

    public override bool ContainsLocal(Vector2 point)
    {
        if (!_bounds.Contains(point)) return false;
        var inside = false;
        foreach (var path in _paths)
        {
            // Starting with the last point closes the path without repeating its first one.
            for (int i = 0, last = path.Length - 1; i < path.Length; last = i++)
            {
                var (a, b) = (path[i], path[last]);
                // Counts edges crossed to the right of the point. In a square from 0 to 4, the
                // point (1, 2) crosses only the edge at x = 4, so it is inside. A level edge fails
                // the first test, which also keeps the division from zero.
                if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
            }
        }

        return inside;
    }
}
