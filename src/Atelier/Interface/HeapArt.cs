/*
 * Builds six price pictures for a currency out of one drawing of a single piece. Of takes that
 * drawing as a delegate and yields four piles, a suitcase and a safe, under names made from the
 * currency and the size. Pile, Suitcase and Safe hand the delegate on to Heap, which places many
 * copies through Ink.Put; the piece must therefore be drawn on 64 units. Containers are painted in
 * layers around their heaps, so the order of calls decides what lies inside and what in front.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Riches for sale: heaps of something that grow with the price, then a suitcase and a safe full of it.</summary>
internal static class HeapArt
{
    private const float Width = 200f;
    private const float Height = 160f;
    /// <summary>
    /// Equal to the size Ink.Put assumes for a sign, so pieces in a pile are drawn unscaled.
    /// </summary>
    private const float Piece = 64f;

    public static IEnumerable<Sprite> Of(string name, Action<SKCanvas> drawPiece)
    {
        // The row counts start at the ground: [3, 2, 1] has three pieces at the bottom and one on
        // top.
        foreach (var (size, rows) in ((string, int[])[])[("SmallPile", [2, 1]), ("MediumPile", [3, 2, 1]), ("LargePile", [5, 4, 2, 1]), ("ExtraLargePile", [6, 5, 4, 3, 1])])
            yield return New(size, canvas => Pile(canvas, drawPiece, rows));
        yield return New("Suitcase", canvas => Suitcase(canvas, drawPiece));
        yield return New("Safe", canvas => Safe(canvas, drawPiece));

        // Gives the pictures one size and one pattern of names, such as
        // "currency/{name}/SmallPile".
        Sprite New(string size, Action<SKCanvas> draw) => VectorArt.Sprite($"currency/{name}/{size}", Width, Height, draw, bleed: Insets.All(8f));
    }

    private static void Pile(SKCanvas canvas, Action<SKCanvas> drawPiece, int[] rows)
    {
        // The shadow follows the ground row, so there must be at least one row. Pieces lie 64 *
        // 0.42 = 26.88 apart, here taken as 27: two give 76, six give 184 of the 200 units.
        var width = rows[0] * 27f + 22f;
        canvas.SoftShadow((Width - width) * 0.5f, 136f, width, 18f, 9f, 3f, 5f, 110);
        Heap(canvas, drawPiece, Width * 0.5f, 156f, Piece, rows);
    }

    /// <summary>Rows from the ground up, each in front of the one above it.</summary>
    private static void Heap(SKCanvas canvas, Action<SKCanvas> drawPiece, float middle, float floor, float size, params int[] rows)
    {
        // Runs from the top row down, so that the ground row is drawn last and stands in front.
        for (var row = rows.Length - 1; row >= 0; row--)
        {
            for (var i = 0; i < rows[row]; i++)
            {
                // One of -1.5, -0.5, 0.5 and 1.5, reckoned from the place alone, so the heap looks
                // untidy yet comes out the same each time.
                var wobble = (i * 7 + row * 5) % 4 - 1.5f;
                // Centres the row: three pieces of size 64 around 100 stand at 73.12, 100 and
                // 126.88.
                var x = middle + (i - (rows[row] - 1) * 0.5f) * size * 0.42f;
                // A row rises by 0.36 of a piece. The wobble moves a piece by at most 0.0375 of
                // its size and turns it by up to 13.5 degrees: the first on the ground, with floor
                // 156 and size 64, is centred at 121.6 and turned by -13.5.
                canvas.Put(drawPiece, x, floor - size * (0.5f + row * 0.36f - wobble * 0.025f), size, wobble * 9f);
            }
        }
    }

    private static void Suitcase(SKCanvas canvas, Action<SKCanvas> drawPiece)
    {
        const string edge = "#4A2B14";
        const string lining = "M34 22H166C170 22 172 24 172 28V98H28V28C28 24 30 22 34 22Z";
        canvas.SoftShadow(16f, 108f, 168f, 46f, 12f, 8f, 6f, 120);
        canvas.Solid("M28 10H172C180 10 184 14 184 22V98H16V22C16 14 20 10 28 10Z", "#C07A44", "#7A4422", edge, 6f, false);
        canvas.Path(lining, Ink.Blend(22f, 98f, "#E8506A", "#9A2440"));
        canvas.Within(lining, () =>
        {
            // Crossing slanted lines form the quilting; they begin at -40 so that the left side is
            // covered too, and the clip cuts off the rest.
            for (var x = -40f; x < 220f; x += 24f) canvas.Path(FormattableString.Invariant($"M{x} 18L{x + 80f} 98M{x + 80f} 18L{x} 98"), Ink.Line("#28000000", 2f));
        });
        // Stands between lid and front: its floor at 115 lies below the front's upper edge at 96,
        // so the front drawn next hides the feet of the heap.
        Heap(canvas, drawPiece, 100f, 115f, 44f, 7, 6, 5, 3);
        canvas.Solid("M16 96H184C187 96 189 98 189 101V142C189 149 185 153 178 153H22C15 153 11 149 11 142V101C11 98 13 96 16 96Z", "#E09A5A", "#9A5A2C", edge, 6f, false);
        canvas.Path("M18 103H182M18 146H182", Ink.Line("#70FFE0B0", 2f));
        // The left edges of two straps 20 wide; their middles, 48 and 152, lie evenly around 100.
        foreach (var x in (float[])[38f, 142f])
        {
            canvas.Box(x - 2.5f, 97f, 25f, 56f, 0f, Ink.Fill(edge));
            canvas.Box(x, 97f, 20f, 55f, 0f, Ink.Blend(97f, 152f, "#A8623A", "#6E3A1C"));
            // The buckle runs from 90 to 116 and so bridges the joint between lid and front.
            canvas.Solid(FormattableString.Invariant($"M{x - 2f} 90H{x + 22f}V116H{x - 2f}Z"), "#FFF3A0", "#E8950F", edge, 4f, false);
            canvas.Oval(x + 10f, 106f, 3.4f, 3.4f, Ink.Fill(edge));
        }

        canvas.Rod("M80 114C80 130 120 130 120 114", edge, "#F0BE80", 7f);
        // The studs cover both ends of the handle, so they follow it.
        foreach (var x in (float[])[80f, 120f]) canvas.Ball(x, 113f, 4.6f, 4.6f, "#FFF3A0", "#E8950F", edge, 2f);
    }

    private static void Safe(SKCanvas canvas, Action<SKCanvas> drawPiece)
    {
        const string edge = "#1A2434";
        const string hollow = "M78 20H172C176 20 178 22 178 26V132C178 136 176 138 172 138H78C74 138 72 136 72 132V26C72 22 74 20 78 20Z";
        canvas.SoftShadow(24f, 100f, 164f, 52f, 12f, 8f, 6f, 120);
        // The feet come before the body, which covers their upper halves.
        foreach (var x in (float[])[76f, 174f]) canvas.Ball(x, 151f, 11f, 6f, "#62768E", "#3A4A60", edge, 3f);
        canvas.Solid("M66 4H182C189 4 193 8 193 15V139C193 146 189 150 182 150H66C59 150 57 146 57 139V15C57 8 59 4 66 4Z", "#B4C4D6", "#5E728A", edge, 6f, false);
        canvas.Path(hollow, Ink.Line(edge, 5f));
        canvas.Path(hollow, Ink.Blend(20f, 138f, "#1E2A3E", "#3C4E6A"));
        canvas.Within(hollow, () =>
        {
            // The upper heap stands at 78, and the board drawn after it begins at 76 and hides its
            // lowest edge. The lower heap stands at 139, just past the hollow's floor at 138,
            // where the clip trims it.
            Heap(canvas, drawPiece, 125f, 78f, 36f, 5, 4, 2);
            canvas.Box(70f, 76f, 110f, 7f, 0f, Ink.Blend(76f, 83f, "#C4D2E0", "#7C90A8"));
            Heap(canvas, drawPiece, 125f, 139f, 36f, 6, 5, 4);
            // The shade under the top edge has to follow the heaps to fall on them as well.
            canvas.Path("M72 20H178V28H72Z", Ink.Fill("#50000000"));
        });

        // The door stands open towards us.
        canvas.Solid("M57 6L14 16C9 17 7 20 7 25V135C7 140 9 143 14 144L57 151Z", "#D4E0EC", "#7C90A8", edge, 6f, false);
        canvas.Path("M50 16L20 23C17 24 16 26 16 29V131C16 134 17 136 20 137L50 142Z", Ink.Line("#40203048", 3f));
        // The hinges reach from 54 to 64, across the door's edge at 57, and thus come after both
        // body and door.
        foreach (var y in (float[])[34f, 122f]) canvas.Solid(FormattableString.Invariant($"M54 {y - 6f}H64V{y + 6f}H54Z"), "#FFF3A0", "#E8950F", edge, 4f, false);
        canvas.Path("M33 58V98M19 70L47 86M19 87L47 69", Ink.Line(edge, 8f));
        canvas.Path("M33 58V98M19 70L47 86M19 87L47 69", Ink.Line("#FFC13A", 4f));
        // Narrower than it is high, like the spokes, because the door is seen at a slant.
        canvas.Ball(33f, 78f, 7.5f, 10f, "#FFF3A0", "#E8950F", edge, 3f);
        // Three loose pieces in front of the safe: drawn last and outside the clip, with their
        // floor on the picture's lower edge.
        Heap(canvas, drawPiece, 98f, 160f, 42f, 3);
    }
}
