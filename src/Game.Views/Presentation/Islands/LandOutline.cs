namespace Brambleholt.Presentation;

/// <summary>A band around all the land of an island: who stays within it never has nothing but sea around him.</summary>
public sealed class LandOutline
{
    /// <summary>Its corners, the other way round than a clock's hands.</summary>
    private readonly List<Vector2> _corners = [];

    private readonly Vector2 _middle;

    public LandOutline(IslandSetup setup)
    {
        _middle = setup.IslandBounds.Center;
        var shore = FindShore(setup).OrderBy(point => point.X).ThenBy(point => point.Y).ToList();
        AddHalf(shore);
        shore.Reverse();
        AddHalf(shore);
    }

    /// <summary>The nearest place within.</summary>
    /// <param name="margin">How far it stays away from the outline, in the island's width.</param>
    public Vector2 Clamp(Vector2 position, float margin)
    {
        var (nearest, distance) = (position, float.PositiveInfinity);
        var isOutside = false;
        for (var i = 0; i < _corners.Count; i++)
        {
            var from = MoveIn(_corners[i], margin);
            var side = MoveIn(_corners[(i + 1) % _corners.Count], margin) - from;
            isOutside |= Cross(side, position - from) < 0f;
            var closest = from + side * Maths.Clamp01(Vector2.Dot(position - from, side) / side.LengthSquared());
            if (Vector2.Distance(closest, position) is var other && other >= distance) continue;
            (nearest, distance) = (closest, other);
        }

        return isOutside ? nearest : position;
    }

    /// <summary>Land is twice as wide as it is high.</summary>
    private Vector2 MoveIn(Vector2 corner, float margin)
    {
        var way = corner - _middle;
        return _middle + way * Math.Max(0.01f, 1f - margin / new Vector2(way.X, way.Y * 2f).Length());
    }

    /// <summary>The first and the last land of each row are enough.</summary>
    private static IEnumerable<Vector2> FindShore(IslandSetup setup)
    {
        for (var v = 0; v < setup.Size.V; v++)
        {
            var land = Enumerable.Range(0, setup.Size.U).Where(u => setup[u, v] != SurfaceType.Water).ToList();
            if (land.Count == 0) continue;
            foreach (var u in (int[])[land[0], land[^1]])
            {
                var position = GridGeometry.ToPosition(new GridIndex(u, v));
                yield return new Vector2(position.X, position.Y);
            }
        }
    }

    /// <summary>Goes along the shore and leaves out every bay.</summary>
    private void AddHalf(List<Vector2> shore)
    {
        var first = _corners.Count;
        foreach (var point in shore)
        {
            while (_corners.Count >= first + 2 && Cross(_corners[^1] - _corners[^2], point - _corners[^2]) <= 0f) _corners.RemoveAt(_corners.Count - 1);
            _corners.Add(point);
        }

        // The other half begins with it.
        if (_corners.Count > first) _corners.RemoveAt(_corners.Count - 1);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
