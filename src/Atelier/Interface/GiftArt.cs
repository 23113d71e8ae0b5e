using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Boxes to open: wrapped gifts in the colours of their givers, and chests of growing worth.</summary>
internal static class GiftArt
{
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

    private static readonly (string Name, string Light, string Dark, string Band, string BandDark, string Stone)[] Chests =
    [
        ("Free", "#E8B070", "#A86A34", "#D4DEE8", "#8796A6", "#7CD44A"),
        ("Silver", "#B8C8DC", "#6E84A0", "#FFFFFF", "#AEBCCB", "#5CC4F2"),
        ("Golden", "#FF9A70", "#C9442A", "#FFF08A", "#F5A11E", "#FFD23F"),
        ("Diamond", "#C79AFF", "#6A35C8", "#BDF5FF", "#4FB4E8", "#8FF0FF"),
        ("Challenge", "#8AD86A", "#2F8A3A", "#FFE08A", "#D98C1E", "#FF7A6B"),
    ];

    public static IEnumerable<Sprite> All()
    {
        foreach (var gift in Gifts)
        {
            yield return VectorArt.Sprite($"gift/{gift.Name}", 64f, 64f, canvas => Small(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark), bleed: Insets.All(3f));
            yield return VectorArt.Sprite($"gift/{gift.Name}/lid", 220f, 130f, canvas => Lid(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark), bleed: Insets.All(8f));
            yield return VectorArt.Sprite($"gift/{gift.Name}/box", 200f, 130f, canvas => Box(canvas, gift.Light, gift.Dark, gift.BowLight, gift.BowDark), bleed: new Insets(8f, 14f, 8f, 8f));
        }

        foreach (var chest in Chests)
        {
            yield return VectorArt.Sprite($"chest/{chest.Name}", 160f, 140f, canvas => Chest(canvas, chest, isOpen: false), bleed: new Insets(8f, 14f, 8f, 8f));
            yield return VectorArt.Sprite($"chest/{chest.Name}/open", 160f, 184f, canvas => Chest(canvas, chest, isOpen: true), bleed: new Insets(8f, 14f, 8f, 8f));
        }
    }

    public static void Small(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        const string edge = "#3A2440";
        canvas.Solid("M9 30H55V58H9Z", light, dark, edge, 5f, false);
        canvas.Path("M26 30H38V58H26Z", Ink.Blend(30f, 58f, bowLight, bowDark));
        canvas.Solid("M5 20H59V32H5Z", light, dark, edge, 5f, false);
        canvas.Path("M26 20H38V32H26Z", Ink.Blend(20f, 32f, bowLight, bowDark));
        canvas.Solid("M32 19C26 6 12 2 11 11C10 18 22 20 32 19ZM32 19C38 6 52 2 53 11C54 18 42 20 32 19Z", bowLight, bowDark, edge, 5f, false);
        canvas.Ball(32f, 17f, 4.5f, 4.5f, bowLight, bowDark, edge, 2f);
    }

    private static void Box(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        const string edge = "#3A2440";
        canvas.SoftShadow(4f, 60f, 192f, 66f, 14f, 8f, 6f, 110);
        canvas.Solid("M6 4H194L186 118C186 122 182 126 178 126H22C18 126 14 122 14 118Z", light, dark, edge, 6f, false);
        canvas.Path("M6 4H194L193 24H7Z", Ink.Fill("#30201030"));
        canvas.Path("M80 4H120L118 126H82Z", Ink.Blend(4f, 126f, bowLight, bowDark));
        foreach (var (x, y) in ((float, float)[])[(38f, 50f), (58f, 92f), (146f, 48f), (164f, 90f)]) canvas.Path(Ink.Star(x, y, 9f, 0.5f), Ink.Fill("#60FFFFFF"));
    }

    private static void Lid(SKCanvas canvas, string light, string dark, string bowLight, string bowDark)
    {
        const string edge = "#3A2440";
        canvas.Solid("M10 84H210C214 84 216 87 216 90V120C216 124 214 126 210 126H10C6 126 4 124 4 120V90C4 87 6 84 10 84Z", light, dark, edge, 6f, false);
        canvas.Path("M90 84H130V126H90Z", Ink.Blend(84f, 126f, bowLight, bowDark));
        canvas.Box(12f, 89f, 72f, 8f, 4f, Ink.Fill("#60FFFFFF"));
        canvas.Solid("M106 82C88 34 40 8 30 34C20 60 66 86 106 82ZM114 82C132 34 180 8 190 34C200 60 154 86 114 82Z", bowLight, bowDark, edge, 6f, false);
        canvas.Path("M100 74C86 48 58 34 48 42C44 56 70 72 100 74ZM120 74C134 48 162 34 172 42C176 56 150 72 120 74Z", Ink.Fill("#38000000"));
        canvas.Ball(110f, 74f, 17f, 16f, bowLight, bowDark, edge, 3.5f);
        canvas.Oval(105f, 67f, 6f, 3.6f, Ink.Fill("#80FFFFFF"));
    }

    private static void Chest(SKCanvas canvas, (string Name, string Light, string Dark, string Band, string BandDark, string Stone) chest, bool isOpen)
    {
        const string edge = "#2E1A10";
        const string lid = "M8 62V44C8 18 26 6 48 6H112C134 6 152 18 152 44V62Z";
        var low = isOpen ? 44f : 0f;
        canvas.SoftShadow(10f, 70f + low, 140f, 62f, 14f, 8f, 6f, 120);
        canvas.Save();
        if (isOpen)
        {
            // The lid is tilted back: seen from below, and less of it.
            canvas.Save();
            canvas.Scale(1f, 0.92f);
            canvas.Solid(lid, chest.Dark, "#3A2010", edge, 6f, false);
            canvas.Path("M18 62V46C18 26 32 16 50 16H110C128 16 142 26 142 46V62Z", Ink.Fill("#50000000"));
            canvas.Restore();
            canvas.Solid("M14 54H146V108H14Z", "#5A2E14", "#2E1A10", edge, 6f, false);
            canvas.Oval(80f, 84f, 62f, 30f, Ink.Fill("#80FFE98A"));
            foreach (var (x, y, size) in ((float, float, float)[])[(36f, 90f, 15f), (124f, 90f, 15f), (64f, 82f, 17f), (98f, 82f, 17f), (80f, 74f, 16f), (52f, 96f, 14f), (108f, 96f, 14f)])
                canvas.Ball(x, y, size, size, "#FFF3A0", "#FFB021", "#8A4B08", 2.5f);
        }

        canvas.Translate(0f, low);
        canvas.Solid("M8 58H152V126C152 131 149 134 144 134H16C11 134 8 131 8 126Z", chest.Light, chest.Dark, edge, 6f, false);
        canvas.Path("M10 82H150M10 108H150", Ink.Line("#30000000", 3f));
        if (!isOpen)
        {
            canvas.Solid(lid, chest.Light, chest.Dark, edge, 6f, false);
            canvas.Path("M12 40C16 22 30 12 48 12H112C130 12 144 22 148 40", Ink.Line("#50FFFFFF", 5f));
        }

        var top = isOpen ? 58f : 8f;
        foreach (var x in (float[])[24f, 116f])
        {
            canvas.Solid(FormattableString.Invariant($"M{x} {top}H{x + 20f}V134H{x}Z"), chest.Band, chest.BandDark, edge, 4f, false);
            foreach (var y in (float[])[72f, 122f]) canvas.Ball(x + 10f, y, 3.4f, 3.4f, "#FFFFFF", chest.BandDark, edge, 1.4f);
        }

        canvas.Solid("M6 56H154V68H6Z", chest.Band, chest.BandDark, edge, 4f, false);
        canvas.Solid("M64 50H96V76C96 88 88 94 80 94C72 94 64 88 64 76Z", chest.Band, chest.BandDark, edge, 5f, false);
        canvas.Ball(80f, 71f, 8f, 8f, "#FFFFFF", chest.Stone, edge, 3f);
        canvas.Restore();
    }
}
