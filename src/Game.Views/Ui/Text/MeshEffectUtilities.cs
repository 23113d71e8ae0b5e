namespace Brambleholt.Ui;

/// <summary>Where the first colour of a gradient ends up: it is named after the way from the first colour to the second.</summary>
public enum GradientDirection
{
    TopToBottom = 0,
    LeftToRight = 1,
    BottomToTop = 2,
    RightToLeft = 3,
}

/// <summary>What shadows, outlines and gradients do with the vertices of a graphic.</summary>
public static class MeshEffectUtilities
{
    /// <summary>Moves a stretch of vertices and paints it in the shadow's colour; what it was comes back on top of everything.</summary>
    public static void ApplyShadow(Pen pen, Color color, int start, int end, Vector2 offset)
    {
        pen.Repeat(start, end - start);
        var shadow = color.ToColor8();
        foreach (ref var vertex in pen.Vertices[start..end])
        {
            vertex.Position += offset;
            vertex.Color = shadow.WithAlpha((byte)(shadow.A * vertex.Color.A / 255));
        }
    }

    /// <summary>Four shadows, one to each corner.</summary>
    public static void ApplyOutline(Pen pen, Color color, Vector2 size)
    {
        var count = pen.VertexCount;
        ReadOnlySpan<Vector2> corners = [size, size with { Y = -size.Y }, size with { X = -size.X }, -size];
        for (var i = 0; i < corners.Length; i++) ApplyShadow(pen, color, i * count, (i + 1) * count, corners[i]);
    }

    /// <summary>Paints all vertices by where they are between the outermost ones. An offset pushes everything to the far colour.</summary>
    public static void ApplyGradient(Pen pen, GradientDirection direction, Color topColor, Color bottomColor, float colorFadeOffset)
    {
        var vertices = pen.Vertices;
        var (minimum, maximum) = FindExtents(vertices);
        var size = maximum - minimum;
        foreach (ref var vertex in vertices)
        {
            var place = (vertex.Position - minimum) / size;
            vertex.Color = (direction switch
            {
                GradientDirection.TopToBottom => Color.Lerp(bottomColor, topColor, place.Y + colorFadeOffset),
                GradientDirection.LeftToRight => Color.Lerp(topColor, bottomColor, place.X + colorFadeOffset),
                GradientDirection.BottomToTop => Color.Lerp(topColor, bottomColor, place.Y + colorFadeOffset),
                GradientDirection.RightToLeft => Color.Lerp(bottomColor, topColor, place.X + colorFadeOffset),
                _ => new Color(1f, 0f, 1f),
            }).ToColor8();
        }
    }

    private static (Vector2 Minimum, Vector2 Maximum) FindExtents(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty) return (Vector2.Zero, Vector2.One);
        var (minimum, maximum) = (vertices[0].Position, vertices[0].Position);
        foreach (ref readonly var vertex in vertices)
        {
            minimum = Vector2.Min(minimum, vertex.Position);
            maximum = Vector2.Max(maximum, vertex.Position);
        }

        return (minimum, maximum);
    }
}
