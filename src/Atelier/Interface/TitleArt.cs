/*
 * Draws the game's logo, its icon and two clouds for the title. DrawLogo settles the font size,
 * has Place work out one matrix per letter, and then paints the same letters many times through
 * Draw: shadow, wooden depth, cream rim, coloured face and shine. Vine, Leaf and Berry are shared
 * by the logo and the icon. Fonts, paints, shaders and blurs are native Skia objects, so each is
 * disposed by the method that uses it.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>The game's name as it stands over the gate: fat letters on a bow, with a bramble growing through them.</summary>
internal static class TitleArt
{
    private const string Name = "Brambleholt";
    private const string Wood = "#5B3216";
    private const float Width = 980f;
    private const float Height = 330f;
    private const float LetterSize = 150f;

    /// <summary>Letters stand on a circle of this radius.</summary>
    private const float Bow = 1500f;

    /// <summary>
    /// The list is made anew on each call, while the drawings are only handed over as delegates.
    /// The logo's bleed leaves room for the blurred shadow and for leaves close to its border.
    /// </summary>
    public static IEnumerable<Sprite> All() =>
    [
        VectorArt.Sprite("ui/title/logo", Width, Height, DrawLogo, bleed: Insets.All(24f), isSlow: true),
        VectorArt.Sprite("ui/gameicon", 128f, 128f, DrawIcon),
        VectorArt.Sprite("ui/title/cloud1", 360f, 130f, static canvas => Cloud(canvas,
        [
            (54f, 92f, 30f), (104f, 72f, 44f), (172f, 56f, 52f), (238f, 70f, 45f), (292f, 90f, 32f),
            (136f, 94f, 32f), (206f, 96f, 30f), (326f, 102f, 18f), (26f, 104f, 16f),
        ]), bleed: Insets.All(8f)),
        VectorArt.Sprite("ui/title/cloud2", 260f, 100f, static canvas => Cloud(canvas,
        [
            (48f, 70f, 26f), (94f, 50f, 36f), (150f, 44f, 40f), (200f, 66f, 28f),
            (118f, 74f, 24f), (168f, 76f, 22f), (232f, 78f, 15f), (22f, 80f, 14f),
        ]), bleed: Insets.All(8f)),
    ];

    private static void DrawLogo(SKCanvas canvas)
    {
        using var typeface = LoadTypeface();
        using var font = new SKFont(typeface, LetterSize) { Edging = SKFontEdging.Antialias, Subpixel = true };
        // Fonts that stand in for ours may be wider.
        font.Size *= Math.Min(1f, (Width - 50f) / MeasureName(font));
        // Only after the size is final, because the places are built from measured letter widths.
        var letters = Place(font);
        // Painted before the letters so that they stand in front of it; Decorate adds leaves and
        // berries on top at the end.
        Vine(canvas, "M40 296C120 226 190 292 290 256C390 222 420 268 500 246C590 222 640 276 730 262C800 250 860 238 940 296", 9f);
        Draw(canvas, font, letters, 14f, static () => new SKPaint
        {
            IsAntialias = true,
            Color = Ink.Color("#66241204"),
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 26f,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7f),
        });
        // Seven passes from 9 down to 0, the lowest first, so that each covers the one below and
        // the stack reads as thick wood. Steps of 1.5 are exact in a float, so the last depth is
        // exactly 0 and gets the lighter colour.
        for (var depth = 9f; depth >= 0f; depth -= 1.5f)
        {
            var color = depth > 0f ? "#3C1E0B" : Wood;
            Draw(canvas, font, letters, depth, () => Ink.Line(color, 28f));
        }

        Draw(canvas, font, letters, 0f, static () => Ink.Line("#FFF9E6", 9f));
        // The blend is in the letter's own coordinates, with the baseline at 0 and up being
        // negative: -150 × 0.72 = -108. Each letter therefore gets the full run of colours
        // wherever it stands on the bow.
        Draw(canvas, font, letters, 0f, static () => Ink.Blend(-LetterSize * 0.72f, 0f, "#FFF3B8", "#FFD23F", "#F79A1C"));
        Shine(canvas, font, letters);
        Decorate(canvas);
    }

    /// <summary>A friendly face looks out of the bramble.</summary>
    private static void DrawIcon(SKCanvas canvas)
    {
        canvas.Box(0f, 0f, 128f, 128f, 30f, Ink.Fill("#2C4A12"));
        // Inset by 4, which leaves the dark box visible as a frame. Vine, leaves and berries come
        // after the face so that it looks out from behind them.
        canvas.Within(4f, 4f, 120f, 120f, 26f, () =>
        {
            canvas.Box(0f, 0f, 128f, 128f, 0f, Ink.Blend(0f, 128f, "#8FE8FF", "#D8F8E0"));
            canvas.Oval(64f, 132f, 92f, 48f, Ink.Blend(84f, 128f, "#A9E05A", "#5CB034"));
            canvas.Save();
            canvas.Translate(9f, 10f);
            canvas.Scale(1.1f);
            AvatarArt.RedPanda(new FacePen(canvas));
            canvas.Restore();
            Vine(canvas, "M-6 112C30 96 50 122 82 110C104 102 116 106 136 116", 7f);
            Leaf(canvas, 24f, 108f, -34f, 0.62f);
            Leaf(canvas, 104f, 106f, 40f, 0.62f);
            Berry(canvas, 46f, 112f, 0.72f);
            Berry(canvas, 84f, 112f, 0.6f);
        });
    }

    /// <summary>
    /// Without the font file beside the program, the system's default bold face is used. The caller
    /// disposes the result.
    /// </summary>
    private static SKTypeface LoadTypeface()
    {
        var path = System.IO.Path.Combine(AppContext.BaseDirectory, "fonts", "Fredoka_700Bold.ttf");
        return File.Exists(path) ? SKTypeface.FromFile(path) : SKTypeface.FromFamilyName(null, SKFontStyle.Bold);
    }

    /// <summary>
    /// Letters are measured singly, each with a gap of 5, just as Place advances; change the gap in
    /// both or the name is no longer centred.
    /// </summary>
    private static float MeasureName(SKFont font) => Name.Sum(letter => font.MeasureText(letter.ToString()) + 5f);

    private static List<(string Letter, SKMatrix Place)> Place(SKFont font)
    {
        var letters = new List<(string, SKMatrix)>();
        var x = (Width - MeasureName(font)) * 0.5f;
        foreach (var letter in Name)
        {
            var advance = font.MeasureText(letter.ToString());
            var fromMiddle = x + advance * 0.5f - Width * 0.5f;
            // Distance along the bow divided by its radius is the angle in radians. A letter 300
            // right of the middle turns by 0.2, about 11 degrees, and drops by 1500 × (1 - cos
            // 0.2), about 30, to y 226.
            var turn = fromMiddle / Bow;
            var y = 196f + Bow * (1f - MathF.Cos(turn));
            // Turned around the start of its baseline first and moved afterwards; the other way
            // round, the letter would swing around the canvas's corner.
            letters.Add((letter.ToString(), SKMatrix.CreateRotation(turn, 0f, 0f).PostConcat(SKMatrix.CreateTranslation(x, y))));
            x += advance + 5f;
        }

        return letters;
    }

    /// <summary>
    /// Takes a factory, so that each pass creates its paint here and disposes it once all letters
    /// are drawn.
    /// </summary>
    private static void Draw(SKCanvas canvas, SKFont font, List<(string Letter, SKMatrix Place)> letters, float lower, Func<SKPaint> makePaint)
    {
        using var paint = makePaint();
        foreach (var (letter, place) in letters)
        {
            canvas.Save();
            // Set before the letter's matrix, so the shift goes straight down the canvas and not
            // along the tilted letter.
            canvas.Translate(0f, lower);
            canvas.Concat(place);
            canvas.DrawText(letter, 0f, 0f, SKTextAlign.Left, font, paint);
            canvas.Restore();
        }
    }

    /// <summary>Light on the upper half of each letter.</summary>
    private static void Shine(SKCanvas canvas, SKFont font, List<(string Letter, SKMatrix Place)> letters) =>
        Draw(canvas, font, letters, 0f, static () => Ink.Blend(-LetterSize * 0.74f, -LetterSize * 0.36f, "#B0FFFFFF", "#00FFFFFF"));

    private static void Decorate(SKCanvas canvas)
    {
        foreach (var (x, y, turn, size) in ((float, float, float, float)[])
                 [(36f, 268f, -50f, 1.1f), (88f, 300f, 24f, 0.95f), (318f, 262f, -14f, 0.85f), (600f, 262f, 26f, 0.85f), (892f, 300f, -28f, 0.95f), (944f, 268f, 50f, 1.1f)])
            Leaf(canvas, x, y, turn, size);
        foreach (var (x, y, size) in ((float, float, float)[])[(52f, 300f, 1f), (126f, 300f, 0.7f), (928f, 300f, 1f), (854f, 302f, 0.7f), (470f, 268f, 0.8f)])
            Berry(canvas, x, y, size);
    }

    private static void Vine(SKCanvas canvas, string path, float width)
    {
        // Three strokes over one path: for width 9 they are 15, 9 and 2.7 wide, giving a dark rim
        // of 3 and a light core.
        canvas.Path(path, Ink.Line("#2C4A12", width + 6f));
        canvas.Path(path, Ink.Line("#6FA32E", width));
        canvas.Path(path, Ink.Line("#A9D65A", width * 0.3f));
    }

    private static void Leaf(SKCanvas canvas, float x, float y, float turn, float size)
    {
        canvas.Save();
        // Points are scaled, turned and then moved, so the leaf's own 0, 0 lands on x, y. Its line
        // widths shrink or grow with it.
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Solid(
            "M0 -34C12 -30 20 -22 22 -12C30 -8 30 6 22 12C18 24 8 30 0 34C-8 30 -18 24 -22 12C-30 6 -30 -8 -22 -12C-20 -22 -12 -30 0 -34Z",
            "#B4E35A",
            "#4E9A2B",
            "#2C4A12",
            6f);
        canvas.Path("M0 -24V30M0 -8L-12 -14M0 -8L12 -14M0 8L-13 3M0 8L13 3", Ink.Line("#2F7A22", 2.6f));
        canvas.Restore();
    }

    private static void Berry(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        (float X, float Y)[] drops = [(-9f, -8f), (9f, -8f), (0f, -13f), (-13f, 3f), (13f, 3f), (0f, 0f), (-7f, 13f), (7f, 13f), (0f, 19f)];
        // All dark discs come before any coloured one, so the drops share one outline of about 3
        // and no rim cuts into a neighbour.
        foreach (var drop in drops) canvas.Oval(drop.X, drop.Y, 11.5f, 11.5f, Ink.Fill("#2B0D33"));
        foreach (var drop in drops)
        {
            canvas.Oval(drop.X, drop.Y, 8.4f, 8.4f, Ink.Blend(drop.Y - 8f, drop.Y + 8f, "#B45BC8", "#5E2277"));
            canvas.Oval(drop.X - 2.4f, drop.Y - 3f, 2.4f, 2f, Ink.Fill("#CCFFE6FF"));
        }

        canvas.Solid("M0 -26L6 -18L16 -19L10 -11L0 -14L-10 -11L-16 -19L-6 -18Z", "#B4E35A", "#5EA633", "#2C4A12", 3f, false);
        canvas.Restore();
    }

    /// <summary>Cotton wool in the sun: every tuft has its own light side, and all of them one soft edge.</summary>
    private static void Cloud(SKCanvas canvas, (float X, float Y, float Radius)[] tufts)
    {
        using var edge = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3f);
        // The shade of every tuft lies beneath all the light ones, shifted by 2 and 4, so it shows
        // only along the cloud's lower right.
        using (var shade = new SKPaint { IsAntialias = true, Color = Ink.Color("#BBD6EA"), MaskFilter = edge })
            foreach (var (x, y, radius) in tufts) canvas.DrawCircle(x + 2f, y + 4f, radius, shade);
        foreach (var (x, y, radius) in tufts)
        {
            // The light's middle sits up and to the left: the tuft 104, 72 with radius 44 is lit
            // from 90.8, 52.2, stays white for 33 and reaches the blue tone at 66. Later tufts
            // cover earlier ones, so the order of the array shapes the cloud.
            using var light = SKShader.CreateRadialGradient(
                new SKPoint(x - radius * 0.3f, y - radius * 0.45f), radius * 1.5f, [SKColors.White, SKColors.White, Ink.Color("#D3E6F3")], [0f, 0.5f, 1f], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = light, MaskFilter = edge };
            canvas.DrawCircle(x, y, radius - 1f, paint);
        }
    }
}
