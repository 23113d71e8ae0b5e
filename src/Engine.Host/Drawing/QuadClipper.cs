namespace Engine.Host.Drawing;

/// <summary>
/// Cuts quads off at an upright rectangle before they are sent, so that scroll areas don't break the run of quads. Upright
/// quads stay one; a turned one becomes a fan of as many as its new corners need.
/// </summary>
internal static class QuadClipper
{
    public static bool IsUpright(ReadOnlySpan<GpuVertex> quad) =>
        quad[0].Position.X == quad[1].Position.X && quad[2].Position.X == quad[3].Position.X
        && quad[0].Position.Y == quad[3].Position.Y && quad[1].Position.Y == quad[2].Position.Y;

    /// <summary>Cuts an upright quad in place; false when nothing of it is left.</summary>
    public static bool CutUpright(Span<GpuVertex> quad, Rect clip)
    {
        var (left, right) = (quad[0].Position.X, quad[3].Position.X);
        var (bottom, top) = (quad[0].Position.Y, quad[1].Position.Y);
        if (Math.Max(left, right) <= clip.Left || Math.Min(left, right) >= clip.Right) return false;
        if (Math.Max(bottom, top) <= clip.Bottom || Math.Min(bottom, top) >= clip.Top) return false;
        if (Math.Min(left, right) >= clip.Left && Math.Max(left, right) <= clip.Right
            && Math.Min(bottom, top) >= clip.Bottom && Math.Max(bottom, top) <= clip.Top) return true;

        var (lowerLeft, upperLeft, upperRight, lowerRight) = (quad[0], quad[1], quad[2], quad[3]);
        var from = new Vector2(Share(left, right, Math.Clamp(left, clip.Left, clip.Right)), Share(bottom, top, Math.Clamp(bottom, clip.Bottom, clip.Top)));
        var to = new Vector2(Share(left, right, Math.Clamp(right, clip.Left, clip.Right)), Share(bottom, top, Math.Clamp(top, clip.Bottom, clip.Top)));
        quad[0] = At(from.X, from.Y);
        quad[1] = At(from.X, to.Y);
        quad[2] = At(to.X, to.Y);
        quad[3] = At(to.X, from.Y);
        return true;

        GpuVertex At(float x, float y) => Mix(Mix(lowerLeft, lowerRight, x), Mix(upperLeft, upperRight, x), y);
    }

    /// <summary>Cuts any quad, edge by edge; answers how many corners are left in <paramref name="corners"/>.</summary>
    public static int CutTurned(ReadOnlySpan<GpuVertex> quad, Rect clip, Span<GpuVertex> corners)
    {
        Span<GpuVertex> other = stackalloc GpuVertex[12];
        quad.CopyTo(corners);
        var count = 4;
        for (var edge = 0; edge < 4 && count > 0; edge++)
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                ref readonly var here = ref corners[i];
                ref readonly var next = ref corners[(i + 1) % count];
                var (a, b) = (Inside(here.Position, clip, edge), Inside(next.Position, clip, edge));
                if (a >= 0f) other[kept++] = here;
                if (a >= 0f != b >= 0f) other[kept++] = Mix(here, next, a / (a - b));
            }

            other[..kept].CopyTo(corners);
            count = kept;
        }

        return count;
    }

    /// <summary>How far inside one edge a point lies; negative beyond it.</summary>
    private static float Inside(Vector2 point, Rect clip, int edge) => edge switch
    {
        0 => point.X - clip.Left,
        1 => clip.Right - point.X,
        2 => point.Y - clip.Bottom,
        _ => clip.Top - point.Y,
    };

    private static float Share(float from, float to, float value) => from == to ? 0f : (value - from) / (to - from);

    private static GpuVertex Mix(in GpuVertex a, in GpuVertex b, float t) => new()
    {
        Position = Vector2.Lerp(a.Position, b.Position, t),
        Uv = Vector2.Lerp(a.Uv, b.Uv, t),
        Uv2 = Vector2.Lerp(a.Uv2, b.Uv2, t),
        Color = a.Color == b.Color ? a.Color : Color.Lerp(a.Color.ToColor(), b.Color.ToColor(), t).ToColor8(),
    };
}
