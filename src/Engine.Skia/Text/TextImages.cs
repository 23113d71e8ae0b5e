using SkiaSharp;

namespace Engine.Skia.Text;

/// <summary>A whole text as one picture.</summary>
internal sealed class TextImage(ShapedText text, TextStyle style, TextAnchor anchor) : PaintedImage
{
    public override Vector2 Size { get; } = new(text.Width, text.Height);

    public override Insets Bleed { get; } = TextPainter.GetBleed(text, style);

    public override PixelImage Paint(float scale) => SkiaPixels.Paint(this, scale, canvas => TextPainter.Draw(canvas, text, style, anchor));
}

/// <summary>One letter, its backing or its fill: what changing numbers and moving letters are made of.</summary>
internal sealed class GlyphImage(LinePiece piece, ShapedText text, TextStyle style, TextParts part) : PaintedImage
{
    public override Vector2 Size { get; } = new(
        Math.Max(1f, piece.Run.Glyphs[piece.First].Advance * piece.Run.Style.Scale * text.FontSize), text.Ascent + text.Descent);

    /// <summary>Letters lean over their edges; a fifth of the size is enough for any of them.</summary>
    public override Insets Bleed
    {
        get
        {
            var bleed = TextPainter.GetBleed(text, style);
            var lean = text.FontSize * 0.2f;
            return new Insets(bleed.Left + lean, bleed.Bottom, bleed.Right + lean, bleed.Top);
        }
    }

    public override PixelImage Paint(float scale) =>
        SkiaPixels.Paint(this, scale, canvas => TextPainter.DrawPiece(canvas, piece, 0f, text.Ascent, text.FontSize, style, part));
}
