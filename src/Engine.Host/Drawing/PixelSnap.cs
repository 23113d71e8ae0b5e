namespace Engine.Host.Drawing;

/// <summary>
/// Puts a resting, upright quad onto whole pixels. Where an image is shown at the size it was painted for, each of its
/// pixels lands exactly on one of the screen's: letters and fine lines stay crisp.
/// </summary>
internal static class PixelSnap
{
    public static void Apply(Span<GpuVertex> quad, ReadOnlySpan<Vertex> corners, in ImagePlace image)
    {
        var size = quad[2].Position - quad[0].Position;
        var texels = (corners[2].Uv - corners[0].Uv) * image.Texels;
        var origin = quad[0].Position - corners[0].Uv * image.Texels;
        // Images are painted from their upper left corner: that is where a pixel begins.
        origin = new Vector2(MathF.Round(origin.X), MathF.Round(origin.Y + image.Texels.Y) - image.Texels.Y);
        for (var i = 0; i < 4; i++)
        {
            ref var position = ref quad[i].Position;
            position.X = IsExact(size.X, texels.X) ? origin.X + corners[i].Uv.X * image.Texels.X : MathF.Round(position.X);
            position.Y = IsExact(size.Y, texels.Y) ? origin.Y + corners[i].Uv.Y * image.Texels.Y : MathF.Round(position.Y);
        }
    }

    private static bool IsExact(float size, float texels) => texels > 0f && Math.Abs(size - texels) < 0.6f;
}
