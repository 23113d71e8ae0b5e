using SkiaSharp;

namespace Engine.Skia;

/// <summary>Lets Skia draw into the plain pixels that textures are filled with.</summary>
public static class SkiaPixels
{
    /// <summary>The canvas's origin is the image's upper left corner without its bleed; one unit is one design unit.</summary>
    public static PixelImage Paint(PaintedImage image, float scale, Action<SKCanvas> draw) => Paint(image.Size, image.Bleed, scale, draw);

    public static unsafe PixelImage Paint(Vector2 size, Insets bleed, float scale, Action<SKCanvas> draw)
    {
        var left = (int)MathF.Ceiling(bleed.Left * scale);
        var top = (int)MathF.Ceiling(bleed.Top * scale);
        var width = left + (int)MathF.Ceiling((size.X + bleed.Right) * scale);
        var height = top + (int)MathF.Ceiling((size.Y + bleed.Bottom) * scale);
        var pixels = PixelImage.Blank(Math.Max(1, width), Math.Max(1, height));
        fixed (byte* data = pixels.Pixels)
        {
            var info = new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (IntPtr)data, pixels.Width * 4);
            surface.Canvas.Translate(left, top);
            surface.Canvas.Scale(scale);
            draw(surface.Canvas);
        }

        return pixels;
    }
}
