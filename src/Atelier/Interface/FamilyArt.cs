/*
 * Draws family pictures as vector art in two groups. Signs maps a name to a delegate that paints a
 * small picture on a square of 64 units, the size Ink.Put reckons with. All builds two larger
 * sprites, the empty basket and the cloth, which are kept apart so that something can lie between
 * them. The painting goes through the Ink extension methods, which dispose the paint they are
 * handed, so a new paint is made for each call. Later calls cover earlier ones, so their order is
 * the order of depth.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Around families: the basket in which babies arrive, and the signs that tell of them.</summary>
internal static class FamilyArt
{
    private const string Wicker = "#5E3A14";
    private const string Wine = "#7A1A4C";

    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["basket"] = static canvas =>
        {
            // The same curve is stroked twice: 9 wide in the dark colour, then 4.5 wide in the
            // light one, which leaves an edge of 2.25 on either side.
            canvas.Path("M13 36C14 4 50 4 51 36", Ink.Line(Wicker, 9f));
            canvas.Path("M13 36C14 4 50 4 51 36", Ink.Line("#E0A552", 4.5f));
            canvas.Solid("M8 34C12 20 22 24 32 19C42 24 52 20 56 34C50 42 14 42 8 34Z", "#FFD6E6", "#F58AB4", Wine, 5f);
            // Comes after the pink cloth and hides its lower part, so that the cloth seems to lie
            // in the basket.
            canvas.Solid("M9 35H55L49 57H15Z", "#F3C177", "#C9822F", Wicker, 5f, false);
            canvas.Path("M14 43H50M16 50H48M24 37L26 56M32 37V56M40 37L38 56", Ink.Line("#A0651F", 2.4f));
        },
        ["nursery"] = static canvas =>
        {
            canvas.Solid("M32 22L60 43L54 49L32 33L10 49L4 43Z", "#FFC07A", "#E58A35", Wicker, 5f, false);
            canvas.Solid("M14 48L32 35L50 48V59H14Z", "#FFF3DC", "#F0CF9C", Wicker, 5f, false);
            canvas.Solid("M32 27C20 18 19 11 21 7C24 2 30 3 32 8C34 3 40 2 43 7C45 11 44 18 32 27Z", "#FF9FAE", "#E8304A", "#7A1020", 4f);
        },
        ["album"] = static canvas =>
        {
            canvas.Solid("M5 14C14 9 24 10 32 15C40 10 50 9 59 14V53C50 49 40 50 32 55C24 50 14 49 5 53Z", "#FFFFFF", "#F6E3BE", "#5A2E08", 5f, false);
            canvas.Path("M32 16V53", Ink.Line("#B98A52", 3f));
            // The left edges of two pictures 16 wide: 11 to 27 and 37 to 53, one on either side of
            // the fold at 32.
            foreach (var x in (float[])[11f, 37f])
            {
                canvas.Box(x, 20f, 16f, 20f, 2f, Ink.Fill("#8FD0F0"));
                // Four closed triangles in one path, one for each corner of the picture; at x = 11
                // the first runs 10,25 to 10,19 to 16,19.
                canvas.Path(
                    FormattableString.Invariant(
                        $"M{x - 1f} {25f}V19H{x + 5f}ZM{x + 11f} 19H{x + 17f}V25ZM{x + 17f} 35V41H{x + 11f}ZM{x + 5f} 41H{x - 1f}V35Z"),
                    Ink.Fill("#D98A3A"));
                canvas.Oval(x + 8f, 32f, 4.5f, 3.6f, Ink.Fill("#7A4A1E"));
                // Here dx counts from the picture's left edge, but dy is a height on the canvas
                // itself.
                foreach (var (dx, dy) in ((float, float)[])[(3f, 28f), (6.5f, 25.5f), (10f, 25.5f), (13f, 28f)]) canvas.Oval(x + dx, dy, 1.6f, 2f, Ink.Fill("#7A4A1E"));
            }
        },
    };

    public static IEnumerable<Sprite> All() =>
    [
        VectorArt.Sprite("ui/family/basket", 260f, 220f, static canvas => Basket(canvas), bleed: Insets.All(8f)),
        VectorArt.Sprite("ui/family/cloth", 260f, 130f, Cloth, bleed: Insets.All(8f)),
    ];

    /// <summary>Empty: who lies in it, or the cloth over it, comes in front.</summary>
    private static void Basket(SKCanvas canvas)
    {
        canvas.Oval(130f, 204f, 112f, 15f, Ink.Fill("#402A1608"));
        canvas.Path("M34 106C34 -20 226 -20 226 106", Ink.Line(Wicker, 22f));
        canvas.Path("M34 106C34 -20 226 -20 226 106", Ink.Line("#D99A48", 13f));
        // Fifteen bindings along the handle. The half step keeps them off its ends: step 0 stands
        // at 6 degrees, about (34.5, 96.2), step 7 at the top, (130, 12). The radii 96 and 94
        // follow the curve drawn above, so they must change with it.
        for (var step = 0; step < 15; step++)
        {
            var angle = MathF.PI * (step + 0.5f) / 15f;
            var (x, y) = (130f - 96f * MathF.Cos(angle), 106f - 94f * MathF.Sin(angle));
            // One decimal and the invariant culture keep a decimal comma out of the path, where it
            // would split a number in two.
            canvas.Path(FormattableString.Invariant($"M{x - 5f:F1} {y - 4f:F1}L{x + 5f:F1} {y + 4f:F1}"), Ink.Line("#A9692A", 3f));
        }

        // Rim, hollow and bedding lie inside one another; the front wall, drawn next, covers their
        // lower edge and gives the basket its depth.
        canvas.Oval(130f, 108f, 114f, 30f, Ink.Fill(Wicker));
        canvas.Oval(130f, 108f, 104f, 23f, Ink.Blend(85f, 131f, "#8A5522", "#5E3A14"));
        canvas.Oval(130f, 116f, 92f, 16f, Ink.Blend(100f, 132f, "#FFF6E4", "#F2D9B0"));
        const string front = "M18 112C40 142 220 142 242 112L224 188C214 210 46 210 36 188Z";
        canvas.Path(front, Ink.Line(Wicker, 9f));
        canvas.Path(front, Ink.Blend(112f, 205f, "#F0BC70", "#C07C2C"));
        canvas.Within(front, () =>
        {
            for (var row = 0; row < 6; row++)
            {
                for (var column = -1; column < 12; column++)
                {
                    // Odd rows shift by 11, half a column, as in a wall of bricks. Column -1 is
                    // needed for them: it starts at 5 and fills the left edge of the front, which
                    // begins at 18. What juts out is clipped.
                    var (x, y) = (16f + column * 22f + row % 2 * 11f, 128f + row * 14f);
                    canvas.Box(x, y, 18f, 10f, 5f, Ink.Blend(y, y + 10f, "#FFD898", "#D9983F"));
                }
            }
        });
        // Repeats the upper curve of the front, and comes last to cover the cut edge of the weave;
        // change both curves together.
        canvas.Path("M18 112C40 142 220 142 242 112", Ink.Line("#8A5522", 12f));
        canvas.Path("M18 112C40 142 220 142 242 112", Ink.Line("#EBB25E", 6f));
    }

    private static void Cloth(SKCanvas canvas)
    {
        const string cloth = "M12 74C30 22 84 34 128 14C178 32 232 24 248 74C252 96 240 112 226 100C212 118 196 118 182 104C166 122 146 122 130 106C114 122 94 122 80 104C64 118 46 116 34 100C18 112 8 94 12 74Z";
        // The fill on top hides the inner half of this line, so 4.5 of its 9 units remain as the
        // edge.
        canvas.Path(cloth, Ink.Line(Wine, 9f));
        canvas.Path(cloth, Ink.Blend(14f, 120f, "#FFE3EE", "#FF9CC2"));
        canvas.Within(cloth, () =>
        {
            // The grid of dots runs past the cloth on purpose, as far as x = 273 in odd rows; the
            // clip cuts the dots at the hem.
            for (var row = 0; row < 5; row++)
                for (var column = 0; column < 9; column++) canvas.Oval(18f + column * 30f + row % 2 * 15f, 26f + row * 22f, 4.6f, 4.6f, Ink.Fill("#CCFFFFFF"));
            canvas.Path("M70 96C76 76 90 60 112 46M190 96C182 78 172 66 152 50M130 100C128 84 130 70 132 56", Ink.Line("#44C23A78", 4f));
        });
    }
}
