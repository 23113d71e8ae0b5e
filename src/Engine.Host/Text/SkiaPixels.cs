using SkiaSharp;

namespace Engine.Host.Text;

/// <summary>Lets Skia draw into the plain pixels that textures are filled with.</summary>
internal static class SkiaPixels
{
    /// <summary>The canvas's origin is the image's upper left corner without its bleed; one unit is one design unit.</summary>
    public static unsafe PixelImage Paint(PaintedImage image, float scale, Action<SKCanvas> draw)
    {
        var left = (int)MathF.Ceiling(image.Bleed.Left * scale);
        var top = (int)MathF.Ceiling(image.Bleed.Top * scale);
        var width = left + (int)MathF.Ceiling((image.Size.X + image.Bleed.Right) * scale);
        var height = top + (int)MathF.Ceiling((image.Size.Y + image.Bleed.Bottom) * scale);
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
