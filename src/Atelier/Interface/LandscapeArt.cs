using SkiaSharp;

namespace Atelier.Interface;

/// <summary>
/// Where animals feel at home, behind them in windows: sky, hills, and a round clearing on which somebody can stand. All of it is
/// soft, so that nobody looks at it first.
/// </summary>
internal static class LandscapeArt
{
    /// <summary>What stands in it repeats beyond the middle part, which is all that a narrow window shows.</summary>
    private const float Width = 640f;
    private const float Height = 400f;
    private const float Middle = 400f;

    private sealed record Colors(string Sky, string Horizon, string Far, string Near, string Ground, string Clearing, string Edge);

    public static IEnumerable<Sprite> All() =>
    [
        Sprite("Savanna", new Colors("#8FD6FF", "#FFF0C0", "#F2D08A", "#E3B964", "#D9A94E", "#F6DC98", "#C18C38"), static canvas =>
        {
            Acacia(canvas, 66f, 226f, 1f);
            Acacia(canvas, 340f, 214f, 0.62f);
        }),
        Sprite("Jungle", new Colors("#9FE7E0", "#E4FBD2", "#7FCF8E", "#4FB06A", "#3E9A52", "#A6DE78", "#2E7C40"), static canvas =>
        {
            foreach (var (x, size) in ((float, float)[])[(20f, 1.1f), (92f, 0.66f), (322f, 0.7f), (392f, 1.1f)])
                foreach (var turn in (float[])[-74f, 74f, -40f, 40f, 0f]) PalmLeaf(canvas, x, 244f, size, turn);
        }),
        Sprite("Forest", new Colors("#A5DDFF", "#F3FBD6", "#A2D98A", "#74C060", "#5FAF4A", "#BFE889", "#478C36"), static canvas =>
        {
            foreach (var (x, y, size) in ((float, float, float)[])[(42f, 232f, 1.1f), (104f, 214f, 0.7f), (356f, 232f, 1.15f), (298f, 212f, 0.7f)]) RoundTree(canvas, x, y, size);
        }),
        Sprite("Mountains", new Colors("#8CCBFA", "#EAF7FF", "#A9C3DA", "#8FC37C", "#79B062", "#C4E394", "#5C8E49"), static canvas =>
        {
            foreach (var (x, y, size) in ((float, float, float)[])[(34f, 236f, 1f), (74f, 244f, 0.72f), (364f, 238f, 1.05f)]) Fir(canvas, x, y, size);
        }, static canvas =>
        {
            Peak(canvas, 110f, 84f, 150f);
            Peak(canvas, 290f, 112f, 130f);
        }),
        Sprite("Arctic", new Colors("#86C9F5", "#F4FBFF", "#C9E4F5", "#DDEFFA", "#E9F6FF", "#FFFFFF", "#B4D4EA"), static canvas =>
        {
            canvas.Path("M22 236L52 176L86 196L112 238Z", Ink.Blend(176f, 238f, "#F8FDFF", "#A9D3EE"));
            canvas.Path("M300 232L330 190L352 168L384 234Z", Ink.Blend(168f, 234f, "#F8FDFF", "#B4DAF0"));
            foreach (var (x, y) in ((float, float)[])[(60f, 60f), (130f, 110f), (210f, 50f), (280f, 120f), (350f, 70f), (176f, 150f)])
                canvas.Oval(x, y, 3.5f, 3.5f, Ink.Fill("#CCFFFFFF"));
        }),
        Sprite("SeaLife", new Colors("#8ED8FF", "#E9FBFF", "#6CC6EA", "#4FB4E0", "#F0D9A0", "#FBEDC4", "#D9B570"), static canvas =>
        {
            foreach (var (x, y, length) in ((float, float, float)[])[(50f, 206f, 40f), (150f, 222f, 54f), (290f, 204f, 46f), (330f, 230f, 34f)])
                canvas.Path(FormattableString.Invariant($"M{x} {y}h{length}"), Ink.Line("#88FFFFFF", 4f));
            canvas.Path("M340 200L352 160L368 200Z", Ink.Fill("#FFFFFF"));
            canvas.Path("M330 202H378L368 214H340Z", Ink.Fill("#E2694A"));
        }),
    ];

    private static Sprite Sprite(string name, Colors colors, Action<SKCanvas> middle, Action<SKCanvas>? behind = null) =>
        VectorArt.Sprite($"ui/landscape/{name}", Width, Height, canvas =>
        {
            canvas.Box(0f, 0f, Width, Height, 0f, Ink.Blend(0f, 230f, colors.Sky, colors.Horizon));
            foreach (var (x, y, size) in ((float, float, float)[])[(40f, 96f, 0.8f), (216f, 66f, 1f), (370f, 40f, 0.7f), (520f, 84f, 0.9f)]) Cloud(canvas, x, y, size);
            if (behind is not null) Repeat(canvas, behind);
            canvas.Path("M0 196C96 168 176 176 272 190C384 206 464 164 640 186V400H0Z", Ink.Blend(170f, 260f, colors.Far, colors.Near));
            Repeat(canvas, middle);
            canvas.Path("M0 248C128 226 240 238 336 240C448 242 528 224 640 244V400H0Z", Ink.Blend(226f, 400f, colors.Near, colors.Ground));
            canvas.Oval(320f, 346f, 184f, 46f, Ink.Fill(colors.Edge));
            canvas.Oval(320f, 340f, 184f, 46f, Ink.Blend(294f, 386f, colors.Clearing, colors.Ground));
            canvas.Oval(308f, 330f, 136f, 26f, Ink.Fill("#33FFFFFF"));
        }, finest: 1.5f);

    private static void Repeat(SKCanvas canvas, Action<SKCanvas> draw)
    {
        foreach (var offset in (float[])[-Middle, Middle, 0f])
        {
            canvas.Save();
            canvas.Translate((Width - Middle) * 0.5f + offset, 0f);
            draw(canvas);
            canvas.Restore();
        }
    }

    private static void Cloud(SKCanvas canvas, float x, float y, float size)
    {
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(0f, 0f, 24f), (28f, -8f, 30f), (60f, 2f, 22f)])
            canvas.Oval(x + dx * size, y + dy * size, radius * size, radius * 0.72f * size, Ink.Fill("#66FFFFFF"));
    }

    private static void Acacia(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Path("M0 0C4 -30 -2 -44 -26 -66M2 -34C8 -50 18 -58 34 -68", Ink.Line("#A8743C", 7f));
        canvas.Oval(-28f, -72f, 44f, 13f, Ink.Fill("#8FB04A"));
        canvas.Oval(30f, -78f, 46f, 14f, Ink.Fill("#A2C257"));
        canvas.Restore();
    }

    private static void PalmLeaf(SKCanvas canvas, float x, float y, float size, float turn)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Path("M0 0C-26 -34 -22 -92 0 -124C22 -92 26 -34 0 0Z", Ink.Blend(-124f, 0f, "#6CC96A", "#2F8F4C"));
        canvas.Path("M0 -6V-108M0 -40L-13 -56M0 -40L13 -56M0 -66L-11 -80M0 -66L11 -80", Ink.Line("#55FFFFFF", 3f));
        canvas.Restore();
    }

    private static void RoundTree(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Path("M0 0V-44", Ink.Line("#9A6B3C", 10f));
        foreach (var (dx, dy, radius, color) in ((float, float, float, string)[])[(-22f, -60f, 26f, "#57A644"), (22f, -62f, 26f, "#62B24C"), (0f, -84f, 32f, "#77C45B")])
            canvas.Oval(dx, dy, radius, radius, Ink.Fill(color));
        canvas.Restore();
    }

    private static void Fir(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Path("M0 0V-20", Ink.Line("#8A6040", 8f));
        foreach (var (top, bottom, half) in ((float, float, float)[])[(-62f, -12f, 30f), (-88f, -40f, 24f), (-110f, -70f, 17f)])
            canvas.Path(FormattableString.Invariant($"M0 {top}L{half} {bottom}H{-half}Z"), Ink.Line("#4E9457", 6f));
        foreach (var (top, bottom, half) in ((float, float, float)[])[(-62f, -12f, 30f), (-88f, -40f, 24f), (-110f, -70f, 17f)])
            canvas.Path(FormattableString.Invariant($"M0 {top}L{half} {bottom}H{-half}Z"), Ink.Blend(top, bottom, "#6DB873", "#4E9457"));
        canvas.Restore();
    }

    private static void Peak(SKCanvas canvas, float x, float top, float half)
    {
        canvas.Path(FormattableString.Invariant($"M{x} {top}L{x + half} 240H{x - half}Z"), Ink.Blend(top, 240f, "#B9CCE0", "#92AECB"));
        canvas.Path(
            FormattableString.Invariant(
                $"M{x} {top}L{x + half * 0.3f} {top + 46f}L{x + 10f} {top + 36f}L{x - 8f} {top + 52f}L{x - half * 0.3f} {top + 46f}Z"),
            Ink.Fill("#FFFFFF"));
    }
}
