namespace Engine.Host.Drawing;

/// <summary>
/// Puts a resting, upright quad onto whole pixels. Where an image is shown at the size it was painted for, each of its
/// pixels lands exactly on one of the screen's: letters and fine lines stay crisp. Edges go by their place alone, so quads
/// that touched still do.
/// </summary>
internal static class PixelSnap
{
    public static void Apply(Span<GpuVertex> quad, ReadOnlySpan<Vertex> corners, in ImagePlace image)
    {
        var size = quad[2].Position - quad[0].Position;
        var texels = (corners[2].Uv - corners[0].Uv) * image.Texels;
        // Images are painted from their upper left corner: that is where a pixel begins.
        var origin = quad[0].Position - corners[0].Uv * image.Texels;
        origin = new Vector2(MathF.Round(origin.X), MathF.Round(origin.Y + image.Texels.Y) - image.Texels.Y);
        var (isExactX, isExactY) = (IsExact(size.X, texels.X), IsExact(size.Y, texels.Y));
        for (var i = 0; i < 4; i++)
        {
            ref var position = ref quad[i].Position;
            position = new Vector2(MathF.Round(position.X), MathF.Round(position.Y));
            var uv = (position - origin) / image.Texels;
            quad[i].Uv = image.Map(new Vector2(isExactX ? uv.X : corners[i].Uv.X, isExactY ? uv.Y : corners[i].Uv.Y));
        }
    }

    private static bool IsExact(float size, float texels) => texels > 0f && Math.Abs(size - texels) < 0.6f;
}
