/*
 * Lays out sprites in rows from left to right on a sheet of fixed width and saves it as a PNG.
 * Write goes through the sprites once to find their places, since the height of the bitmap is
 * known only after the last row, and then has Draw paint each one and puts its name below. Sizes
 * are multiplied by the scale asked for, even where a sprite is painted at a stored one.
 */
using Engine.Skia;
using SkiaSharp;

namespace Atelier;

/// <summary>Contact sheets: many pictures side by side, with their names, to be judged at a glance.</summary>
public static class Sheets
{
    private const int Width = 1600;
    private const float Gap = 14f;
    private const float NameHeight = 16f;

    /// <summary>Writes a PNG file and answers how many pictures are on it.</summary>
    public static int Write(string path, IEnumerable<Sprite> sprites, float scale = 1f)
    {
        // With no sprites this stays empty, and a blank sheet is still written and 0 returned.
        var places = new List<(Sprite Sprite, float X, float Y)>();
        var (x, y, rowHeight) = (Gap, Gap, 0f);
        foreach (var sprite in sprites)
        {
            // At least 90 wide, to leave room for the name: fifteen such sprites fill a row.
            var width = Math.Max(sprite.Size.X * scale, 90f) + Gap;
            if (x + width > Width)
            {
                (x, y, rowHeight) = (Gap, y + rowHeight + NameHeight + Gap, 0f);
            }

            places.Add((sprite, x, y));
            x += width;
            rowHeight = Math.Max(rowHeight, sprite.Size.Y * scale);
        }

        using var bitmap = new SKBitmap(Width, (int)(y + rowHeight + NameHeight + Gap * 2f), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColor.Parse("#9DBF7A"));
        using var ink = new SKPaint { Color = SKColor.Parse("#2A1608"), IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 11f);
        foreach (var (sprite, left, top) in places)
        {
            Draw(canvas, sprite, left, top, scale);
            // Drops what comes before the first slash. Without one IndexOf gives -1, so the name
            // is kept from 0, whole.
            canvas.DrawText(sprite.Name[(sprite.Name.IndexOf('/') + 1)..], left, top + sprite.Size.Y * scale + 13f, SKTextAlign.Left, font, ink);
        }

        // Replaces a file that is already there.
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
        return places.Count;
    }

    private static unsafe void Draw(SKCanvas canvas, Sprite sprite, float left, float top, float scale)
    {
        var image = sprite.Paint(sprite.StoredScale ?? scale);
        var density = sprite.StoredScale ?? scale;
        // A sprite stored at 2 and wanted at 1 is painted at 2 and drawn at half size.
        var shrink = scale / density;
        fixed (byte* pixels = image.Pixels)
        {
            // Copies the pixels, so the picture doesn't depend on the pinned array. The rows must
            // follow each other without padding, four bytes a pixel.
            using var picture = SKImage.FromPixelCopy(
                new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (IntPtr)pixels, image.Width * 4);
            // Moves the picture out by its bleed, so that the sprite itself starts at left. The
            // bleed is rounded up in painted pixels before shrinking: 3.2 at density 2 is 7
            // pixels, or 3.5 at half size.
            var x = left - MathF.Ceiling(sprite.Bleed.Left * density) * shrink;
            var y = top - MathF.Ceiling(sprite.Bleed.Top * density) * shrink;
            canvas.DrawImage(
                picture, SKRect.Create(x, y, image.Width * shrink, image.Height * shrink), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    }
}
