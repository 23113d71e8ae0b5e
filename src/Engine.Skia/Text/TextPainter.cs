/*
 * Paints shaped letters onto a Skia canvas, shadow and outline below, the letters' own colour
 * above. Draw walks the lines and hands each piece to DrawPiece, which returns the x at which the
 * next piece starts; a single letter's image calls DrawPiece directly. GetBleed reports the room
 * these strokes and shadows need around the text's box, so it must keep step with what DrawBacking
 * paints.
 */
using SkiaSharp;

namespace Engine.Skia.Text;

[Flags]
internal enum TextParts
{
    Fill = 1,
    /// <summary>Shadow and outline: all that lies below the letters themselves.</summary>
    Backing = 2,
    All = Fill | Backing,
}

/// <summary>Draws letters with their shadow, outline and colours.</summary>
internal static class TextPainter
{
    /// <summary>How far marks, outline and shadow reach beyond the lines.</summary>
    public static Insets GetBleed(ShapedText text, TextStyle style)
    {
        // With size 40, outline width 0.1 and shadow offset (0.05, -0.1), the outline needs 4 + 1
        // = 5 and the shadow moves by (2, -4): left 5, bottom 9, right 7, top 5, before marks are
        // added.
        var outline = style.OutlineWidth * text.FontSize + 1f;
        var shadow = style.ShadowOffset * text.FontSize;
        return new Insets(
            outline + Math.Max(0f, -shadow.X),
            outline + Math.Max(0f, -shadow.Y) + text.MarksBelow,
            outline + Math.Max(0f, shadow.X),
            outline + Math.Max(0f, shadow.Y) + text.MarksAbove);
    }

    /// <summary>Draws a whole text whose upper left corner is the canvas's origin.</summary>
    public static void Draw(SKCanvas canvas, ShapedText text, TextStyle style, TextAnchor anchor)
    {
        var width = text.Width;
        // The part is the outer loop, so the backing of a later piece or line cannot cover a fill
        // already painted.
        foreach (var part in (ReadOnlySpan<TextParts>)[TextParts.Backing, TextParts.Fill])
        {
            var baseline = text.Ascent;
            foreach (var line in text.Lines)
            {
                var x = (width - line.Width) * ((int)anchor % 3) * 0.5f;
                foreach (var piece in line.Pieces) x = DrawPiece(canvas, piece, x, baseline, text.FontSize, style, part);
                baseline += text.LineHeight;
            }
        }
    }

    public static float DrawPiece(SKCanvas canvas, LinePiece piece, float x, float baseline, float fontSize, TextStyle style, TextParts part)
    {
        var size = fontSize * piece.Run.Style.Scale;
        var count = piece.End - piece.First;
        var ids = new ushort[count];
        var places = new SKPoint[count];
        for (var i = 0; i < count; i++)
        {
            var glyph = piece.Run.Glyphs[piece.First + i];
            ids[i] = glyph.Id;
            // The offset moves this letter alone, while the advance moves those after it. Offsets
            // count upwards and the canvas downwards, hence the minus.
            places[i] = new SKPoint(x + glyph.Offset.X * size, -glyph.Offset.Y * size);
            x += glyph.Advance * size;
        }

        using var letters = new SKTextBlobBuilder();
        letters.AddPositionedRun(ids, piece.Run.Face.AtSize(size), places);
        using var blob = letters.Build();
        if (blob is null) return x;
        canvas.Save();
        // Moving the origin to the baseline first makes the skew lean letters around it: their
        // feet stay, and a point 10 above moves 2 to the right.
        canvas.Translate(0f, baseline);
        if (piece.Run.Style.Italic) canvas.Skew(-0.2f, 0f);
        if ((part & TextParts.Backing) != 0) DrawBacking(canvas, blob, size, style);
        if ((part & TextParts.Fill) != 0) DrawFill(canvas, blob, size, style, piece.Run.Style.Color);
        canvas.Restore();
        return x;
    }

    private static void DrawBacking(SKCanvas canvas, SKTextBlob blob, float size, TextStyle style)
    {
        var hasOutline = style.OutlineWidth > 0f && style.Outline.A > 0f;
        // A stroke lies half inside the letter's edge, so its width is doubled: at size 40 and
        // outline width 0.1 it is 8 wide, of which 4 show outside. The shadow uses this paint too
        // and so grows with the outline.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = hasOutline ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = style.OutlineWidth * size * 2f,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        if (style.Shadow.A > 0f)
        {
            // Neighbours overlap: their common shadow is drawn solid first and made clear as a whole.
            using var layer = new SKPaint { Color = SKColors.Black.WithAlpha(style.Shadow.ToColor8().A) };
            canvas.SaveLayer(layer);
            // Full alpha here, because the layer brings the shadow's own; applied twice, 0.5 would
            // become 0.25.
            paint.Color = ToSkia(style.Shadow with { A = 1f });
            canvas.DrawText(blob, style.ShadowOffset.X * size, -style.ShadowOffset.Y * size, paint);
            canvas.Restore();
        }

        if (!hasOutline) return;
        paint.Color = ToSkia(style.Outline);
        canvas.DrawText(blob, 0f, 0f, paint);
    }

    private static void DrawFill(SKCanvas canvas, SKTextBlob blob, float size, TextStyle style, Color8? color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ToSkia(color?.ToColor() ?? style.Fill) };
        // A colour set for the letter itself replaces the gradient as well as the plain fill.
        if (color is null && style.FillBelow is { } below)
        {
            paint.Shader = SKShader.CreateLinearGradient(
                new SKPoint(0f, -size * 0.72f), new SKPoint(0f, size * 0.05f), [ToSkia(style.Fill), ToSkia(below)], SKShaderTileMode.Clamp);
            // The paint's alpha also acts on a shader, so an opaque colour keeps the gradient as
            // it is.
            paint.Color = SKColors.White;
        }

        canvas.DrawText(blob, 0f, 0f, paint);
        paint.Shader?.Dispose();
    }

    private static SKColor ToSkia(Color color)
    {
        var bytes = color.ToColor8();
        return new SKColor(bytes.R, bytes.G, bytes.B, bytes.A);
    }
}
