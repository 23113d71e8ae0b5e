/*
 * Collects screenshots with their names and writes them as one PNG. Add takes the window as it
 * looks at that moment, so the frame wanted must have been drawn before; Save comes last and joins
 * the pictures in rows of up to three, or writes a single one as it is.
 */
using Engine.Host;
using SkiaSharp;

namespace Gallery;

/// <summary>Pictures of the window side by side, with what they show written below.</summary>
internal sealed class ContactSheet
{
    private const int Columns = 3;
    private const int Height = 400;
    private const int Caption = 20;

    private readonly List<(string Name, SKBitmap Picture)> _pictures = [];

    public void Add(string name)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Path.GetRandomFileName()}.png");
        DesktopHost.SaveScreenshot(file);
        _pictures.Add((name, SKBitmap.Decode(file)));
        File.Delete(file);
    }

    /// <summary>A single picture keeps its size.</summary>
    public void Save(string path)
    {
        if (_pictures.Count == 0) return;
        // The using also disposes a single picture that the list still holds, so nothing may use
        // it after this.
        using var sheet = _pictures.Count == 1 ? _pictures[0].Picture : Join();
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    private SKBitmap Join()
    {
        var columns = Math.Min(Columns, _pictures.Count);
        // Each picture is scaled to a height of 400, and the widest sets the cell: 1280 by 720
        // becomes 711 wide, and 721 with the gap.
        var width = _pictures.Max(shown => shown.Picture.Width * Height / shown.Picture.Height) + 10;
        // The division rounds the rows up: four pictures in three columns need (4 + 3 - 1) / 3 =
        // 2.
        var sheet = new SKBitmap(columns * width, (_pictures.Count + columns - 1) / columns * (Height + Caption + 6));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 14f);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Black);
        for (var i = 0; i < _pictures.Count; i++)
        {
            var (name, picture) = _pictures[i];
            var (x, y) = (i % columns * width, i / columns * (Height + Caption + 6));
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(
                image, SKRect.Create(x, y, picture.Width * Height / (float)picture.Height, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(name, x + 4f, y + Height + 15f, SKTextAlign.Left, font, ink);
        }

        return sheet;
    }
}
