/*
 * Paints six kinds of chest, which share their outlines and differ in the colours and crest of
 * their Look. All makes six sprites of each: the closed chest, the open one, and four layers for
 * putting an open chest together piece by piece. Open calls Lining, Heap and Front in that order,
 * from back to front. The layers share one canvas size and one set of coordinates with the open
 * chest, so they fit on each other without any offset.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Chests of growing worth: each is told by its crest before its colours are seen.</summary>
internal static class ChestArt
{
    private const string Edge = "#2E1A10";
    private const string Lid = "M9 66V48C9 23 26 14 48 14H112C134 14 151 23 151 48V66Z";
    private const string Body = "M12 62H148V124C148 130 145 133 139 133H21C15 133 12 130 12 124Z";

    /// <summary>
    /// The crests are looked up while this type initializes, so a key missing from
    /// CurrencyArt.Icons would make the whole class unusable, not one chest. Mind the order of the
    /// arguments: six of them are colours that the compiler cannot tell apart.
    /// </summary>
    private static readonly Look[] Chests =
    [
        new("Free", "#EDB878", "#A5652F", "#DCE6F0", "#8796A6", "#B8E070", "#4F9A3A", NatureArt.Signs["leaf"]),
        new("Silver", "#9CC4EE", "#4A6FA8", "#FFFFFF", "#A9BBCE", "#D3E4F8", "#5F82B4", RewardArt.Signs["medal/silver"]),
        new("Golden", "#FF9A78", "#C23A2C", "#FFF3A0", "#F0981A", "#FFC27A", "#A8281E", RewardArt.Signs["crown"]),
        new("Diamond", "#CDA2FF", "#6330C0", "#D4F8FF", "#4FB4E8", "#F0B8FF", "#5A26A8", CurrencyArt.Icons["Gold"]),
        new("Challenge", "#8EDC6C", "#2B8438", "#FFE89A", "#DA8E1E", "#FFC07A", "#C4542A", RewardArt.Signs["trophy"]),
        new("Land", "#B9CF74", "#5B7A35", "#F3DCA4", "#B4843E", "#FFD79A", "#B5652E", NatureArt.Signs["tree"]),
    ];

    /// <summary>What shines out of an open one, from the back to the front.</summary>
    private static readonly (string Name, float X, float Y, float Size, float Turn)[] Treasure =
    [
        ("PurpleGem", 44f, 78f, 30f, -18f), ("Cash", 62f, 72f, 34f, -8f), ("Gold", 88f, 68f, 36f, 10f), ("Cash", 114f, 76f, 33f, 14f),
        ("Cash", 32f, 94f, 33f, -14f), ("GreenGem", 128f, 92f, 29f, 16f), ("Cash", 56f, 92f, 36f, 6f), ("OrangeGem", 80f, 88f, 31f, -10f), ("Cash", 104f, 94f, 36f, -6f),
    ];

    /// <param name="Cloth">With which it is lined, as is <paramref name="Fold"/>.</param>
    private sealed record Look(string Name, string Light, string Dark, string Band, string BandDark, string Cloth, string Fold, Action<SKCanvas> Crest);

    public static IEnumerable<Sprite> All() => Chests.SelectMany(static chest => (Sprite[])
    [
        VectorArt.Sprite($"chest/{chest.Name}", 160f, 140f, canvas => Closed(canvas, chest), bleed: new Insets(8f, 14f, 8f, 8f)),
        Layer(chest, "open", Open),
        // What moves by itself when a chest springs open, each in its place.
        Layer(chest, "lining", Lining),
        Layer(chest, "treasure", static (canvas, _) => Heap(canvas)),
        Layer(chest, "trunk", Front),
        Layer(chest, "lid", static (canvas, look) =>
        {
            // Brings the lid from y 14 to 66 in its path down to 58 to 110, where it overlaps the
            // trunk that Front starts at 106. So this layer shows the lid still shut.
            canvas.Translate(0f, OpenRise);
            ClosedLid(canvas, look);
            canvas.Put(look.Crest, 80f, 12f, 42f);
        }),
    ]);

    /// <summary>An open chest is so much higher.</summary>
    private const float OpenRise = 44f;

    /// <summary>
    /// The height is the 140 of a closed chest plus OpenRise; change one and the other must follow.
    /// </summary>
    private static Sprite Layer(Look chest, string name, Action<SKCanvas, Look> draw) =>
        VectorArt.Sprite($"chest/{chest.Name}/{name}", 160f, 184f, canvas => draw(canvas, chest), bleed: new Insets(8f, 14f, 8f, 8f));

    private static void Closed(SKCanvas canvas, Look chest)
    {
        // The lid reaches down to 66 and the trunk begins at 62, so the lid comes second to hide
        // the joint. The lock comes third because its strip from 58 to 72 lies over both.
        Trunk(canvas, chest);
        ClosedLid(canvas, chest);
        Lock(canvas, chest);
        canvas.Put(chest.Crest, 80f, 12f, 42f);
    }

    private static void ClosedLid(SKCanvas canvas, Look chest)
    {
        canvas.Solid(Lid, chest.Light, chest.Dark, Edge, 6f, false);
        canvas.Within(Lid, () =>
        {
            canvas.Path("M8 34C40 28 120 28 152 34M8 50C40 46 120 46 152 50", Ink.Line("#28000000", 3f));
            canvas.Path("M20 36C24 26 34 21 48 21H112", Ink.Line("#70FFFFFF", 5f));
            Bands(canvas, chest, 10f, 66f);
        });
    }

    private static void Open(SKCanvas canvas, Look chest)
    {
        Lining(canvas, chest);
        Heap(canvas);
        Front(canvas, chest);
    }

    /// <summary>The lid, tilted back: what is in the chest throws its light on it.</summary>
    private static void Lining(SKCanvas canvas, Look chest)
    {
        const string lining = "M19 62V50C19 31 33 24 50 24H110C127 24 141 31 141 50V62Z";
        canvas.Solid(Lid, chest.Dark, chest.Dark, Edge, 6f, false);
        canvas.Path(lining, Ink.Blend(24f, 62f, chest.Fold, chest.Cloth));
        canvas.Within(lining, () =>
        {
            // Crosses 44 wide stand 22 apart and overlap into a lattice. The first has its middle
            // at -20 + 22 = 2, and the first stud of the next loop sits at -9 + 11 = 2, so the
            // studs stay on crossings as long as both steps are equal.
            for (var x = -20f; x < 170f; x += 22f) canvas.Path(FormattableString.Invariant($"M{x} 20L{x + 44f} 64M{x + 44f} 20L{x} 64"), Ink.Line("#30000000", 2f));
            for (var x = -9f; x < 170f; x += 22f) canvas.Oval(x + 11f, 42f, 2.4f, 2.4f, Ink.Fill(chest.Band));
        });
        canvas.Put(chest.Crest, 80f, 11f, 36f);
    }

    private static void Heap(SKCanvas canvas)
    {
        // The dark inside runs from 60 to 112 and so fills the gap between the raised lid, which
        // ends at 66, and the trunk, which Front moves down to 106.
        canvas.Solid("M15 60H145V112H15Z", "#6A3A1C", "#3A1E10", Edge, 6f, false);
        canvas.Oval(80f, 80f, 66f, 30f, Ink.Fill("#90FFE98A"));
        foreach (var (name, x, y, size, turn) in Treasure) canvas.Put(CurrencyArt.Icons[name], x, y, size, turn);
    }

    private static void Front(SKCanvas canvas, Look chest)
    {
        canvas.Save();
        canvas.Translate(0f, OpenRise);
        Trunk(canvas, chest);
        Lock(canvas, chest);
        canvas.Restore();
    }

    /// <summary>The lower half, on its feet.</summary>
    private static void Trunk(SKCanvas canvas, Look chest)
    {
        canvas.SoftShadow(10f, 78f, 140f, 58f, 14f, 8f, 6f, 120);
        // The feet reach from 127 to 139 and the body ends at 133, so painting the body afterwards
        // leaves their lower halves in sight.
        foreach (var x in (float[])[28f, 132f]) canvas.Ball(x, 133f, 10f, 6f, chest.Band, chest.BandDark, Edge, 3f);
        canvas.Solid(Body, chest.Light, chest.Dark, Edge, 6f, false);
        canvas.Within(Body, () =>
        {
            canvas.Path("M10 88H150M10 109H150", Ink.Line("#28000000", 3f));
            canvas.Path("M12 62H148V78H12Z", Ink.Fill("#28000000"));
            Bands(canvas, chest, 62f, 134f);
            canvas.Path("M12 133V112C24 114 33 122 34 133ZM148 133V112C136 114 127 122 126 133Z", Ink.Line(Edge, 5f));
            canvas.Path("M12 133V112C24 114 33 122 34 133ZM148 133V112C136 114 127 122 126 133Z", Ink.Blend(112f, 133f, chest.Band, chest.BandDark));
        });
    }

    /// <summary>
    /// These are plain rectangles, so the callers clip to the lid or the trunk first and pass a
    /// range that covers that shape. The metal is 16 wide from x, which puts its middles at 44 and
    /// 116, mirrored about 80, where Lock sets two of its rivets.
    /// </summary>
    private static void Bands(SKCanvas canvas, Look chest, float top, float bottom)
    {
        foreach (var x in (float[])[36f, 108f])
        {
            canvas.Box(x - 2.5f, top, 21f, bottom - top, 0f, Ink.Fill(Edge));
            canvas.Box(x, top, 16f, bottom - top, 0f, Ink.Blend(top, bottom, chest.Band, chest.BandDark));
            canvas.Box(x + 2.5f, top, 3f, bottom - top, 0f, Ink.Fill("#70FFFFFF"));
        }
    }

    private static void Lock(SKCanvas canvas, Look chest)
    {
        canvas.Solid("M9 58H151C154 58 155 60 155 62V68C155 70 154 72 151 72H9C6 72 5 70 5 68V62C5 60 6 58 9 58Z", chest.Band, chest.BandDark, Edge, 5f, false);
        canvas.Box(12f, 60f, 136f, 3f, 1.5f, Ink.Fill("#80FFFFFF"));
        foreach (var x in (float[])[20f, 44f, 116f, 140f]) canvas.Ball(x, 65.5f, 2.8f, 2.8f, "#FFFFFF", chest.BandDark, Edge, 1.4f);
        canvas.Solid("M63 52H97C100 52 101 54 101 57V78C101 91 91 98 80 101C69 98 59 91 59 78V57C59 54 60 52 63 52Z", chest.Band, chest.BandDark, Edge, 5f);
        canvas.Oval(80f, 71f, 6f, 6f, Ink.Fill(Edge));
        canvas.Path("M77.5 72H82.5L85 87H75Z", Ink.Fill(Edge));
    }
}
