/*
 * Paints one sprite of 600 by 170 units: a podium of three steps, with a garland across the front
 * of each of the two lower ones. All hands Draw to VectorArt; Draw walks Steps twice, with the
 * garlands in between, so that the number discs end up above the garlands.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Three wooden steps for the best, with garlands between them.</summary>
internal static class PodiumArt
{
    private const string Edge = "#4A2B14";
    private const float Width = 600f;
    private const float Height = 170f;
    private const float StepWidth = 186f;

    private static readonly (float Left, float Top, string Number)[] Steps = [(20f, 52f, "2"), (394f, 74f, "3"), (207f, 8f, "1")];

    public static IEnumerable<Sprite> All() => [VectorArt.Sprite("ui/podium", Width, Height, Draw)];

    private static void Draw(SKCanvas canvas)
    {
        foreach (var (left, top, _) in Steps) DrawStep(canvas, left, top);
        // Each garland hangs 30 below its step's top, here 52 + 30 = 82, and sags 30 more, so its
        // lowest point lies behind the number disc at top + 60.
        DrawGarland(canvas, 26f, 82f, 206f);
        DrawGarland(canvas, 394f, 104f, 574f);
        foreach (var (left, top, number) in Steps) DrawNumber(canvas, left + StepWidth * 0.5f, top + 60f, number);
    }

    private static void DrawStep(SKCanvas canvas, float left, float top)
    {
        const float width = StepWidth;
        canvas.Box(left, top, width, Height - top, 10f, Ink.Fill(Edge));
        canvas.Box(left + 4f, top + 22f, width - 8f, Height - top - 26f, 6f, Ink.Blend(top, Height, "#E9A75E", "#B9702F"));
        // With top at 8 the seams fall at 60, 90, 120 and 150, short of the bottom edge.
        for (var y = top + 52f; y < Height - 10f; y += 30f) canvas.Box(left + 6f, y, width - 12f, 3f, 1.5f, Ink.Fill("#8A4F20"));
        canvas.Box(left + 4f, top + 4f, width - 8f, 22f, 7f, Ink.Blend(top, top + 26f, "#FFD79A", "#E9A75E"));
    }

    private static void DrawNumber(SKCanvas canvas, float x, float y, string number)
    {
        canvas.Ball(x, y, 24f, 24f, "#FFF6DF", "#FFE0A8", Edge, 4f);
        // For the highest step the centre is 300, 68 and the path M295 61L301 56V80. Number draws
        // a three for any text other than "1" and "2".
        canvas.Path(Number(number, x, y), Ink.Line("#B5482E", 6f));
    }

    /// <summary>Drawn, so that it needs no letters.</summary>
    private static string Number(string number, float x, float y) => FormattableString.Invariant(number switch
    {
        "1" => (FormattableString)$"M{x - 5f} {y - 7f}L{x + 1f} {y - 12f}V{y + 12f}",
        "2" => $"M{x - 8f} {y - 6f}C{x - 6f} {y - 15f} {x + 8f} {y - 14f} {x + 7f} {y - 5f}C{x + 6f} {y + 2f} {x - 5f} {y + 5f} {x - 8f} {y + 11f}H{x + 8f}",
        _ => $"M{x - 7f} {y - 11f}H{x + 7f}L{x} {y - 2f}C{x + 10f} {y - 2f} {x + 9f} {y + 11f} {x} {y + 11f}C{x - 4f} {y + 11f} {x - 7f} {y + 9f} {x - 8f} {y + 7f}",
    });

    private static void DrawGarland(SKCanvas canvas, float from, float y, float to)
    {
        const int flags = 7;
        var colors = (string[])["#F0614F", "#FFC93A", "#5BB8F0", "#7CCB4A"];
        canvas.Path(FormattableString.Invariant($"M{from} {y}Q{(from + to) * 0.5f} {y + 60f} {to} {y}"), Ink.Line(Edge, 3f));
        for (var i = 0; i < flags; i++)
        {
            var t = (i + 0.5f) / flags;
            // This is the string's own curve: a control point 60 down and midway gives y + 2t(1 -
            // t) * 60, while x moves evenly with t. If the 60 above changes, this 120 must change
            // too.
            var (x, top) = (from + (to - from) * t, y + 120f * t * (1f - t));
            canvas.Path(FormattableString.Invariant($"M{x - 10f} {top}H{x + 10f}L{x} {top + 20f}Z"), Ink.Fill(colors[i % colors.Length]));
        }
    }
}
