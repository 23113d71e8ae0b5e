/*
 * Works out, before anything is painted, which rectangle of pixels a photograph or a shadow needs.
 * Both factories stretch two corners over the solid shapes and round the result outward.
 * Photographer then offsets its pixels by Left and Top, and negates them to get the picture's
 * origin.
 */
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>The part of the picture plane that holds everything, in pixels from the origin's own.</summary>
internal readonly record struct Frame(int Left, int Top, int Width, int Height)
{
    /// <summary>
    /// Rounds up, so a last block that is only partly filled still counts.
    /// </summary>
    public int BlocksAcross => (Width + Block.Size - 1) / Block.Size;

    public int BlocksDown => (Height + Block.Size - 1) / Block.Size;

    public static Frame Around(IEnumerable<Shape> shapes, View view)
    {
        var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var shape in shapes)
        {
            if (shape.Role != ShapeRole.Solid) continue;
            Grow(ref minimum, ref maximum, view.Project(shape.Center), view.SizeOf(shape.Extent + new Vector3(shape.Blend)));
        }

        return From(minimum, maximum);
    }

    public static Frame AroundShadow(Field field, View view, Sun sun)
    {
        var light = sun.ShadowDirection;
        var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var shape in field.Shapes)
        {
            if (shape.Role != ShapeRole.Solid) continue;
            var foot = shape.Center with { Y = 0f };
            var reach = (shape.Reach + 0.25f) * view.Scale;
            // The second point follows the light from the centre to the ground: at height 4 with
            // light.Y at -2, it lies two light vectors further on.
            foreach (var end in (ReadOnlySpan<Vector3>)[foot, shape.Center - light * (shape.Center.Y / light.Y), foot - light * ((shape.Center.Y + shape.Reach) / light.Y)])
                Grow(ref minimum, ref maximum, view.Project(end), new Vector2(reach, reach * 0.6f));
        }

        return From(minimum, maximum);
    }

    private static void Grow(ref Vector2 minimum, ref Vector2 maximum, Vector2 point, Vector2 reach)
    {
        minimum = Vector2.Min(minimum, point - reach);
        maximum = Vector2.Max(maximum, point + reach);
    }

    private static Frame From(Vector2 minimum, Vector2 maximum)
    {
        // Floor, because a cast would round negative edges inward: -3.5 becomes -4, and with the
        // margin -6.
        var (left, top) = ((int)MathF.Floor(minimum.X) - 2, (int)MathF.Floor(minimum.Y) - 2);
        return new Frame(left, top, (int)(maximum.X - left) + 4, (int)(maximum.Y - top) + 4);
    }
}
