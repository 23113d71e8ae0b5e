namespace Atelier.Interface;

/// <summary>
/// Something without edges, like a cloud's shadow: a few pixels are enough for any size. Made of soft ovals, each with its
/// middle, its radii and how dense it is.
/// </summary>
internal sealed class SoftArt(int width, int height, Color color, (float X, float Y, float RadiusX, float RadiusY, float Density)[] ovals) : SpriteArt
{
    public override float? StoredScale => 1f;

    public static Sprite Sprite(string name, int width, int height, string color, params (float, float, float, float, float)[] ovals) =>
        new(name, new Vector2(width, height), new SoftArt(width, height, Color.Hex(color), ovals));

    public override PixelImage Paint(float scale)
    {
        var image = PixelImage.Blank(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var opacity = GetOpacity(x + 0.5f, y + 0.5f) * 255f;
                var at = (y * width + x) * 4;
                image.Pixels[at] = (byte)(color.R * opacity);
                image.Pixels[at + 1] = (byte)(color.G * opacity);
                image.Pixels[at + 2] = (byte)(color.B * opacity);
                image.Pixels[at + 3] = (byte)opacity;
            }
        }

        return PixelScaling.Shrink(image, 1f, scale);
    }

    private float GetOpacity(float x, float y)
    {
        var clear = 1f;
        foreach (var oval in ovals)
        {
            var inside = Math.Clamp(1f - new Vector2((x - oval.X) / oval.RadiusX, (y - oval.Y) / oval.RadiusY).Length(), 0f, 1f);
            clear *= 1f - oval.Density * inside * inside * (3f - 2f * inside);
        }

        return 1f - clear;
    }
}
