namespace Atelier.Baking;

/// <summary>A finished picture, and the pixel in it on which the object's origin lies (from the upper left).</summary>
public sealed record Photograph(PixelImage Image, Vector2 Origin)
{
    /// <summary>The same with the light from the other side, for where it is drawn mirrored.</summary>
    public Photograph? Mirrored { get; init; }

    /// <param name="wanted">Half as many pixels a unit, or a quarter.</param>
    public Photograph Shrunk(float density, float wanted) => new(PixelScaling.Shrink(Image, density, wanted), Origin * wanted / density);

    /// <summary>Without the empty margins, except for one pixel.</summary>
    public Photograph Trimmed()
    {
        var (left, top, right, bottom) = (Image.Width, Image.Height, -1, -1);
        for (var y = 0; y < Image.Height; y++)
        {
            for (var x = 0; x < Image.Width; x++)
            {
                if (Image.Pixels[(y * Image.Width + x) * 4 + 3] == 0) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y));
            }
        }

        if (right < 0) return this with { Image = PixelImage.Blank(1, 1), Origin = Vector2.Zero };
        (left, top) = (Math.Max(0, left - 1), Math.Max(0, top - 1));
        var width = Math.Min(Image.Width, right + 2) - left;
        var height = Math.Min(Image.Height, bottom + 2) - top;
        var cut = PixelImage.Blank(width, height);
        for (var y = 0; y < height; y++) Array.Copy(Image.Pixels, ((y + top) * Image.Width + left) * 4, cut.Pixels, y * width * 4, width * 4);
        return new Photograph(cut, Origin - new Vector2(left, top));
    }
}
