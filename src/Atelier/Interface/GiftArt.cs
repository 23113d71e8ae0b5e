/*
 * Draws wrapped gifts from a table of colour pairs. For each entry All yields three sprites: the
 * small closed gift, and a large lid and a large box as separate pictures. Small, Box and Lid take
 * the same four colours, a light and a dark one for the paper and for the ribbon, and paint from
 * back to front. Box and Lid clip their pattern and ribbon to their own outline and share Print
 * for the dots.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Wrapped gifts in the colours of their givers.</summary>
internal static class GiftArt
{
    /// <summary>
    /// The names go into the sprite names as they stand. Light is the upper end of a blend and Dark
    /// the lower one.
    /// </summary>
    private static readonly (string Name, string Light, string Dark, string BowLight, string BowDark)[] Gifts =
    [
        ("BluePink", "#8FE0FF", "#2E8FE0", "#FFC2DD", "#EE5A9C"),
        ("PurpleYellow", "#D3A2FF", "#8A4AD8", "#FFF08A", "#FFB021"),
        ("WhiteGold", "#FFFFFF", "#E4DACB", "#FFE98A", "#E8950F"),
        ("BlueYellow", "#7FB8FF", "#2A62D0", "#FFF08A", "#FFB021"),
        ("YellowPurple", "#FFF08A", "#FFB021", "#D3A2FF", "#8A4AD8"),
        ("WhiteRed", "#FFFFFF", "#E6DED6", "#FF9180", "#DE3B30"),
        ("PinkBlue", "#FFC2DD", "#F2578F", "#8FE0FF", "#2E8FE0"),
    ];

    private const string Edge = "#3A2440";

    public static IEnumerable<Sprite> All()
    {
        foreach (var gift in Gifts)
        {
            // For "BluePink" the three names are "gift/BluePink", "gift/BluePink/lid" and
            // "gift/BluePink/box".
            yield return VectorArt.Sprite($"gift/{gift.Name}", 64f, 64f, canvas => Small(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark), bleed: Insets.All(3f));
            yield return VectorArt.Sprite($"gift/{gift.Name}/lid", 220f, 130f, canvas => Lid(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark), bleed: Insets.All(8f));
            yield return VectorArt.Sprite(
                $"gift/{gift.Name}/box",
                200f, 130f,
                canvas => Box(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark),
                bleed: new Insets(8f, 14f, 8f, 8f));
        }
    }

    /// <summary>
    /// Needs no table entry, only four colours and a canvas on which 64 units are the full size.
    /// </summary>
    public static void Small(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        canvas.Solid("M9 30H55V58H9Z", light, dark, Edge, 5f, false);
        canvas.Path("M26 30H38V58H26Z", Ink.Blend(30f, 58f, bowLight, bowDark));
        // A shade below the lid. The lid's edge reaches down to 34.5, so only a narrow strip of it
        // remains visible.
        canvas.Path("M9 30H55V36H9Z", Ink.Fill("#30201030"));
        canvas.Solid("M5 20H59V32H5Z", light, dark, Edge, 5f, false);
        canvas.Path("M26 20H38V32H26Z", Ink.Blend(20f, 32f, bowLight, bowDark));
        // Both loops are one path, so they share a single blend and outline; the knot drawn last
        // covers the place where they meet.
        canvas.Solid("M32 19C26 6 12 2 11 11C10 18 22 20 32 19ZM32 19C38 6 52 2 53 11C54 18 42 20 32 19Z", bowLight, bowDark, Edge, 5f, false);
        canvas.Path("M28 17C24 11 17 8 15 12C16 15 22 17 28 17ZM36 17C40 11 47 8 49 12C48 15 42 17 36 17Z", Ink.Fill("#38000000"));
        canvas.Ball(32f, 17f, 4.5f, 4.5f, bowLight, bowDark, Edge, 2f);
    }

    private static void Box(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        const string box = "M6 4H194L186 118C186 122 182 126 178 126H22C18 126 14 122 14 118Z";
        canvas.SoftShadow(12f, 76f, 176f, 50f, 14f, 8f, 6f, 110);
        canvas.Solid(box, light, dark, Edge, 6f, false);
        // The clip uses the outline of the box itself, so the pattern and shades may overshoot its
        // slanted sides.
        canvas.Within(box, () =>
        {
            // The dots come before the ribbon, which has to cover those in the middle.
            Print(canvas, bowLight, 4f, 126f);
            // A dark band 3 wider than the ribbon on both sides gives it a soft edge. Both taper
            // downwards with the box.
            canvas.Path("M79 4H121L119 126H81Z", Ink.Fill("#50201030"));
            canvas.Path("M82 4H118L116 126H84Z", Ink.Blend(4f, 126f, bowLight, bowDark));
            canvas.Path("M88 4H91L92 126H89Z", Ink.Fill("#70FFFFFF"));
            canvas.Path("M170 4H196V128H164Z", Ink.Fill("#20201030"));
            // Darkens the uppermost 20 units, ribbon included, and therefore comes after it.
            canvas.Path("M4 4H196V24H4Z", Ink.Fill("#40201030"));
        });
    }

    private static void Lid(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        // The lid takes up only the heights from 84 to 126; the room above belongs to the bow.
        const string lid = "M10 84H210C214 84 216 87 216 90V120C216 124 214 126 210 126H10C6 126 4 124 4 120V90C4 87 6 84 10 84Z";
        canvas.Solid(lid, light, dark, Edge, 6f, false);
        canvas.Within(lid, () =>
        {
            Print(canvas, bowLight, 84f, 126f);
            canvas.Box(89f, 84f, 42f, 42f, 0f, Ink.Fill("#50201030"));
            // As wide as the top of the ribbon on the box, 36, and likewise centred (110 of 220,
            // 100 of 200), so the two line up when lid and box share a middle.
            canvas.Box(92f, 84f, 36f, 42f, 0f, Ink.Blend(84f, 126f, bowLight, bowDark));
            canvas.Box(4f, 84f, 212f, 7f, 0f, Ink.Fill("#60FFFFFF"));
        });
        // The bow is built from the back: tails, loops, their dark insides, highlights, and
        // finally the knot, which hides the joints.
        canvas.Solid("M102 80L72 112L84 111L88 121L116 88ZM118 80L148 112L136 111L132 121L104 88Z", bowLight, bowDark, Edge, 5f, false);
        canvas.Solid("M106 82C88 34 40 8 30 34C20 60 66 86 106 82ZM114 82C132 34 180 8 190 34C200 60 154 86 114 82Z", bowLight, bowDark, Edge, 6f, false);
        canvas.Path("M100 74C86 48 58 34 48 42C44 56 70 72 100 74ZM120 74C134 48 162 34 172 42C176 56 150 72 120 74Z", Ink.Fill("#38000000"));
        canvas.Path("M36 36C40 24 52 23 62 28M184 36C180 24 168 23 158 28", Ink.Line("#80FFFFFF", 4.5f));
        canvas.Ball(110f, 74f, 17f, 16f, bowLight, bowDark, Edge, 3.5f);
        canvas.Oval(105f, 67f, 6f, 3.6f, Ink.Fill("#80FFFFFF"));
    }

    /// <summary>Dots in the colour of the ribbon.</summary>
    private static void Print(SKCanvas canvas, string color, float top, float bottom)
    {
        // Rows start 18 below the top and lie 24 apart as long as they stay above the bottom: 4 to
        // 126 gives five rows, from 22 to 118, while 84 to 126 gives one at 102, as the next would
        // fall on 126 itself. Odd rows shift by half a gap. The colour must have six digits, since
        // the alpha is put in front: "#FFC2DD" becomes "#A0FFC2DD".
        for (var row = 0; top + 18f + row * 24f < bottom; row++)
            for (var x = 20f + row % 2 * 15f; x < 220f; x += 30f) canvas.Oval(x, top + 18f + row * 24f, 4.6f, 4.6f, Ink.Fill(color.Replace("#", "#A0")));
    }
}
