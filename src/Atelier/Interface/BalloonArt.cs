/*
 * Makes sprites for the signs that hang over the park and for the opening of something new: drops,
 * a loose gold disc, ribbon, bow, scissors, balloons and a puff. All names them and hands each a
 * method that draws on its canvas in fixed coordinates. Drop and Adrift lay down a shadow and a
 * dark edge, and then both leave the round inside to Face.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What hangs over things in the park: drops with a sign in them, and the ribbon of something new.</summary>
internal static class BalloonArt
{
    /// <summary>
    /// The drawings use fixed numbers around a middle of 60, so another size here changes the
    /// canvas but not the picture.
    /// </summary>
    private const float Size = 120f;
    private const float RibbonWidth = 130f;
    private const float RibbonHeight = 44f;
    /// <summary>
    /// The three gold colours are shared by the gold drop and the one adrift, so that they stay
    /// alike.
    /// </summary>
    private const string GoldEdge = "#7A4205";
    private const string GoldTop = "#FFF0A0";
    private const string GoldBottom = "#FFB424";

    /// <summary>
    /// Room for shadows and thick edges: the tails of the bow end at y = 84, right on the border of
    /// its canvas, so part of their edge falls outside.
    /// </summary>
    private static readonly Insets Bleed = new(8f, 10f, 8f, 6f);

    public static IEnumerable<Sprite> All()
    {
        foreach (var (name, edge, top, bottom) in ((string, string, string, string)[])
        [
            ("white", "#7A4A22", "#FFFFFF", "#FFF0D2"), ("green", "#1F5210", "#C6F58A", "#63C53A"),
            ("red", "#7A1A14", "#FFB2A2", "#EE5142"), ("gold", GoldEdge, GoldTop, GoldBottom),
        ])
        {
            // Each round of the loop has its own edge, top and bottom, so the drawing keeps the
            // right colours even if it runs later.
            yield return VectorArt.Sprite($"ui/balloon/{name}", Size, 132f, canvas => Drop(canvas, edge, top, bottom), bleed: Bleed);
        }

        yield return VectorArt.Sprite("ui/balloon/adrift", Size, Size, Adrift, bleed: Bleed);
        yield return VectorArt.Sprite("ui/opening/ribbon", RibbonWidth, RibbonHeight, Ribbon, bleed: Bleed);
        yield return VectorArt.Sprite("ui/opening/bow", 96f, 84f, Bow, bleed: Bleed);
        yield return VectorArt.Sprite("ui/opening/scissors", 64f, 64f, Scissors, bleed: Insets.All(3f));
        foreach (var (name, top, bottom) in ((string, string, string)[])[("red", "#FF8A7A", "#DE3424"), ("blue", "#8FE0FF", "#2E8FE0"), ("yellow", "#FFF0A0", "#FFB021")])
            yield return VectorArt.Sprite($"ui/opening/balloon/{name}", 48f, 110f, canvas => Balloon(canvas, top, bottom), bleed: Insets.All(3f));
        yield return VectorArt.Sprite("ui/puff", 64f, 64f, Puff);
    }

    private static void Drop(SKCanvas canvas, string edge, string top, string bottom)
    {
        // A round of radius 57 about (60, 60) that runs out into a tip at y = 131. Adrift draws
        // the same round without the tip, so Face fits both.
        const string outline = "M60 3C92 3 117 28 117 60C117 88 97 110 74 115L60 131L46 115C23 110 3 88 3 60C3 28 28 3 60 3Z";
        canvas.SoftShadow(8f, 10f, 104f, 100f, 52f, 5f, 5f, 90);
        canvas.Path(outline, Ink.Fill(edge));
        Face(canvas, top, bottom);
    }

    /// <summary>Gold that belongs to nothing below it.</summary>
    private static void Adrift(SKCanvas canvas)
    {
        canvas.SoftShadow(8f, 10f, 104f, 100f, 52f, 5f, 5f, 90);
        canvas.Oval(60f, 60f, 57f, 57f, Ink.Fill(GoldEdge));
        Face(canvas, GoldTop, GoldBottom);
    }

    private static void Face(SKCanvas canvas, string top, string bottom)
    {
        // White of 52 leaves 5 units of the dark edge, and the colour of 46 leaves a white ring of
        // 6.
        canvas.Oval(60f, 60f, 52f, 52f, Ink.Fill("#FFFFFF"));
        // The blend runs from 60 - 46 = 14 to 60 + 46 = 106, just the height of this oval; change
        // them together.
        canvas.Oval(60f, 60f, 46f, 46f, Ink.Blend(14f, 106f, top, bottom));
        canvas.Oval(52f, 32f, 27f, 12f, Ink.Fill("#70FFFFFF"));
    }

    /// <summary>One half; the other is its mirror image.</summary>
    private static void Ribbon(SKCanvas canvas)
    {
        // Both ends lie on the borders, at x = 0 and 130, so the halves can meet without a gap.
        canvas.Solid("M0 8C40 20 90 20 130 14V40C90 46 40 46 0 34Z", "#FF8A66", "#DE3C26", "#7A1F14", 6f, false);
        canvas.Path("M2 14C42 26 90 26 128 20", Ink.Line("#80FFE3C0", 2.5f));
    }

    private static void Bow(SKCanvas canvas)
    {
        // The tails come first, then the loops, then the knot, which hides where they all meet.
        canvas.Solid("M40 44L22 82L38 74L46 84L50 46Z", "#F0644A", "#C23422", "#7A1F14", 6f, false);
        canvas.Solid("M56 44L74 82L58 74L50 84L46 46Z", "#F0644A", "#C23422", "#7A1F14", 6f, false);
        canvas.Solid("M48 38C30 6 4 4 4 30C4 54 30 56 48 38Z", "#FFA27E", "#E8462E", "#7A1F14", 6f);
        canvas.Solid("M48 38C66 6 92 4 92 30C92 54 66 56 48 38Z", "#FFA27E", "#E8462E", "#7A1F14", 6f);
        canvas.Oval(48f, 36f, 14f, 13f, Ink.Fill("#7A1F14"));
        canvas.Oval(48f, 36f, 11f, 10f, Ink.Blend(26f, 46f, "#FFB594", "#EE5138"));
    }

    private static void Scissors(SKCanvas canvas)
    {
        // The dark, wide stroke goes first and the pale, narrow one over it, which leaves a rim of
        // 3 on both sides. The handles work the same way.
        foreach (var (color, width) in ((string, float)[])[("#24384E", 12f), ("#E8F2FA", 6f)]) canvas.Path("M16 6L38 42M48 6L26 42", Ink.Line(color, width));
        foreach (var x in (float[])[20f, 44f])
        {
            canvas.Oval(x, 50f, 12f, 11f, Ink.Line("#7A1F14", 10f));
            canvas.Oval(x, 50f, 12f, 11f, Ink.Line("#F0644A", 5f));
        }
    }

    private static void Balloon(SKCanvas canvas, string top, string bottom)
    {
        // The string starts at y = 60, behind the knot that reaches down to 65, and so has to be
        // drawn first.
        canvas.Path("M24 60C30 74 18 88 24 108", Ink.Line("#80644020", 2f));
        canvas.Solid("M24 3C38 3 46 14 46 28C46 44 34 56 27 59L31 65H17L21 59C14 56 2 44 2 28C2 14 10 3 24 3Z", top, bottom, "#5A1A14", 3f, false);
        canvas.Oval(16f, 20f, 5f, 9f, Ink.Fill("#90FFFFFF"));
    }

    private static void Puff(SKCanvas canvas)
    {
        // The gradient ends at the radius of the circle, where it is fully clear, so no hard edge
        // shows. It stays rather dense up to 0.55 of the way, about 17 units from the middle.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new SKPoint(32f, 32f), 31f, [SKColors.White, SKColors.White.WithAlpha(210), SKColors.White.WithAlpha(0)], [0f, 0.55f, 1f], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(32f, 32f, 31f, paint);
    }
}
