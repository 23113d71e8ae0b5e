using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine.Skia;

/// <summary>Lets Skia draw into the plain pixels that textures are filled with. They are lent: see <see cref="PixelImage.Lend"/>.</summary>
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
        var pixels = PixelImage.Lend(Math.Max(1, width), Math.Max(1, height));
        fixed (byte* data = pixels.Pixels)
        {
            // Skia draws letters ten times faster in its own order of colours.
            var info = new SKImageInfo(pixels.Width, pixels.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (IntPtr)data, pixels.Width * 4);
            surface.Canvas.Translate(left, top);
            surface.Canvas.Scale(scale);
            draw(surface.Canvas);
        }

        if (SKImageInfo.PlatformColorType == SKColorType.Bgra8888) SwapRedAndBlue(pixels.Bytes);
        return pixels;
    }

    private static void SwapRedAndBlue(Span<byte> pixels)
    {
        var order = Vector128.Create((byte)2, 1, 0, 3, 6, 5, 4, 7, 10, 9, 8, 11, 14, 13, 12, 15);
        foreach (ref var four in MemoryMarshal.Cast<byte, Vector128<byte>>(pixels)) four = Vector128.Shuffle(four, order);
        for (var i = pixels.Length & ~15; i < pixels.Length; i += 4) (pixels[i], pixels[i + 2]) = (pixels[i + 2], pixels[i]);
    }
}
