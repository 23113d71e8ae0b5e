/*
 * Wraps SkiaSharp in brief helpers for the art classes. Fill, Blend and Line make paints from hex
 * colours; Box, Oval and Path draw with a paint and dispose it, so a paint serves for one call
 * only. Rod, Ball, SoftShadow and Solid combine these steps into shaded shapes, while Within and
 * Put change the clip or the transform around a delegate and restore the canvas afterwards. Star
 * and Cog draw nothing, but return path text for Path, Solid or Within.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Short words for drawing: colours as "#RRGGBB" or "#AARRGGBB", shapes filled, outlined and shaded.</summary>
internal static class Ink
{
    public const string Shadow = "#2A1608";

    /// <summary>
    /// With eight digits the alpha comes first, so "#80FFFFFF" is half transparent white. Text that
    /// is no colour throws.
    /// </summary>
    public static SKColor Color(string hex) => SKColor.Parse(hex);

    /// <summary>
    /// The caller owns the new paint, and usually passes it straight to Box, Oval or Path, which
    /// dispose it.
    /// </summary>
    public static SKPaint Fill(string hex) => new() { IsAntialias = true, Color = Color(hex) };

    /// <summary>Blends from the first colour at the top to the last at the bottom.</summary>
    public static SKPaint Blend(float top, float bottom, params string[] hexes) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(
            new SKPoint(0f, top), new SKPoint(0f, bottom), [.. hexes.Select(Color)], SKShaderTileMode.Clamp),
    };

    /// <summary>
    /// The line lies half on either side of its path. Round joins and caps keep corners soft and
    /// let open ends reach half the width further.
    /// </summary>
    public static SKPaint Line(string hex, float width) => new()
    {
        IsAntialias = true,
        Color = Color(hex),
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>
    /// Here x and y are the upper left corner. The paint is disposed after drawing and cannot be
    /// used again.
    /// </summary>
    public static void Box(this SKCanvas canvas, float x, float y, float width, float height, float radius, SKPaint paint)
    {
        // Keeps the radius between 0 and half the shorter side: 30 on a box of 18 by 10 becomes 5.
        radius = Math.Max(0f, Math.Min(radius, Math.Min(width, height) * 0.5f));
        using (paint) canvas.DrawRoundRect(x, y, width, height, radius, radius, paint);
    }

    /// <summary>
    /// Unlike in Box, x and y are the middle, and the radii are half the width and height.
    /// </summary>
    public static void Oval(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, SKPaint paint)
    {
        using (paint) canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    /// <summary>
    /// Numbers in the text need a point as decimal sign, so callers that compute them format with
    /// the invariant culture.
    /// </summary>
    public static void Path(this SKCanvas canvas, string svg, SKPaint paint)
    {
        using (paint)
        using (var path = SKPath.ParseSvgPathData(svg)) canvas.DrawPath(path, paint);
    }

    /// <summary>A bent rod: a line with an edge on both sides.</summary>
    public static void Rod(this SKCanvas canvas, string svg, string edge, string fill, float width, float edgeWidth = 2.2f)
    {
        // The edge is added on both sides: a width of 7 with 2.2 makes a lower line of 11.4, of
        // which the upper one leaves 2.2 on each side.
        canvas.Path(svg, Line(edge, width + 2f * edgeWidth));
        canvas.Path(svg, Line(fill, width));
    }

    /// <summary>A ball or a ring's face: an oval with an edge, shaded from top to bottom.</summary>
    public static void Ball(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, string top, string bottom, string edge, float edgeWidth = 2.5f)
    {
        // The edge lies wholly outside the radii: a ball of 8 with an edge of 2.5 takes up 10.5
        // from its middle.
        canvas.Oval(x, y, radiusX + edgeWidth, radiusY + edgeWidth, Fill(edge));
        // The blend ends exactly at the top and bottom of the ball, so both colours are reached.
        canvas.Oval(x, y, radiusX, radiusY, Blend(y - radiusY, y + radiusY, top, bottom));
    }

    /// <summary>A soft shadow below a rounded box.</summary>
    public static void SoftShadow(this SKCanvas canvas, float x, float y, float width, float height, float radius, float drop, float blur, byte strength)
    {
        // Made here because the blur needs a mask filter, which Fill does not set. The strength
        // replaces the colour's alpha, from 0 for nothing to 255 for full.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = Color(Shadow).WithAlpha(strength),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur),
        };
        radius = Math.Min(radius, Math.Min(width, height) * 0.5f);
        // Only the height is shifted by the drop. The blur spreads beyond the box, so the picture
        // needs some room around it.
        canvas.DrawRoundRect(x, y + drop, width, height, radius, radius, paint);
    }

    /// <summary>Whatever is drawn meanwhile stays inside a rounded box.</summary>
    public static void Within(this SKCanvas canvas, float x, float y, float width, float height, float radius, Action draw)
    {
        // A clip can only be narrowed, never widened, so the state is saved first and Restore
        // brings the former clip back. Nested calls therefore draw only where their shapes
        // overlap.
        canvas.Save();
        using (var path = new SKPathBuilder())
        {
            path.AddRoundRect(new SKRoundRect(new SKRect(x, y, x + width, y + height), radius, radius));
            using var outline = path.Detach();
            canvas.ClipPath(outline, antialias: true);
        }

        draw();
        canvas.Restore();
    }

    /// <summary>Whatever is drawn meanwhile stays inside a shape.</summary>
    public static void Within(this SKCanvas canvas, string svg, Action draw)
    {
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(svg)) canvas.ClipPath(path, antialias: true);
        // The delegate has to draw on this same canvas and before Restore, or the clip does not
        // apply to it.
        draw();
        canvas.Restore();
    }

    /// <summary>A sign as part of something larger, around a point.</summary>
    public static void Put(this SKCanvas canvas, Action<SKCanvas> sign, float x, float y, float size, float turn = 0f)
    {
        // The square on which a sign must be drawn, whatever size it gets in the end.
        const float ownSize = 64f;
        canvas.Save();
        // A point passes through these steps from the last to the first: the sign's middle (32,
        // 32) moves to the origin, then it is scaled, turned and set at (x, y). With size 44 and
        // no turn, the scale is 0.6875 and the point (64, 32) lands at (x + 22, y).
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size / ownSize);
        canvas.Translate(-ownSize * 0.5f, -ownSize * 0.5f);
        sign(canvas);
        canvas.Restore();
    }

    /// <summary>A shape with an outline, shaded from top to bottom, and a shine on its upper left.</summary>
    public static void Solid(this SKCanvas canvas, string svg, string top, string bottom, string edge, float edgeWidth = 5f, bool shines = true)
    {
        using var path = SKPath.ParseSvgPathData(svg);
        // Bounds counts the control points of curves too, so it can be larger than the visible
        // shape, and the blend and the shine stretch with it.
        var bounds = path.Bounds;
        // The edge comes first and the fill covers its inner half, so a width of 5 shows as 2.5.
        // Zero is left out because Skia would still draw a hairline for it.
        if (edgeWidth > 0f)
            using (var line = Line(edge, edgeWidth)) canvas.DrawPath(path, line);
        using (var fill = Blend(bounds.Top, bounds.Bottom, top, bottom)) canvas.DrawPath(path, fill);
        if (!shines) return;
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // An oval a tenth of the width left of the middle and close to the top, cut off by the
        // shape: on a shape of 100 by 50 its middle is 40 from the left and 4 from the top, and it
        // reaches down to 19.
        canvas.Oval(bounds.MidX - bounds.Width * 0.1f, bounds.Top + bounds.Height * 0.08f, bounds.Width * 0.52f, bounds.Height * 0.3f, Fill("#55FFFFFF"));
        canvas.Restore();
    }

    public static string Star(float x, float y, float radius, float waist, int points = 5)
    {
        var path = new System.Text.StringBuilder();
        // Tips and notches take turns, so there are twice as many corners as points.
        for (var i = 0; i < points * 2; i++)
        {
            // Starts straight up and goes round clockwise, as y grows downwards; with 12 points
            // the corners lie 15 degrees apart.
            var angle = -MathF.PI / 2f + i * MathF.PI / points;
            // The waist is a share of the radius: 1 would put the notches as far out as the tips,
            // and smaller values cut deeper.
            var reach = i % 2 == 0 ? radius : radius * waist;
            path.Append(FormattableString.Invariant($"{(i == 0 ? 'M' : 'L')}{x + reach * MathF.Cos(angle):F2} {y + reach * MathF.Sin(angle):F2}"));
        }

        return path.Append('Z').ToString();
    }

    /// <summary>A wheel with blunt teeth.</summary>
    public static string Cog(float x, float y, float hollow, float tip, int teeth)
    {
        var path = new System.Text.StringBuilder();
        for (var tooth = 0; tooth < teeth; tooth++)
        {
            // The turns are shares of the distance between two teeth: a tooth takes up 0.52 at its
            // foot and 0.34 at its tip. With 8 teeth, 45 degrees apart, the tip is 15.3 degrees
            // wide.
            foreach (var (turn, radius) in ((float, float)[])[(-0.26f, hollow), (-0.17f, tip), (0.17f, tip), (0.26f, hollow)])
            {
                // Tooth 0 is centred on angle 0 and so points to the right.
                var angle = (tooth + turn) * MathF.Tau / teeth;
                // Only the very first corner finds the text empty and gets M; the lines from one
                // tooth to the next form the hollows.
                path.Append(FormattableString.Invariant($"{(path.Length == 0 ? 'M' : 'L')}{x + radius * MathF.Cos(angle):F2} {y + radius * MathF.Sin(angle):F2}"));
            }
        }

        return path.Append('Z').ToString();
    }
}
