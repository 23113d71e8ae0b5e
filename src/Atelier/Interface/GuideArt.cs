using SkiaSharp;

namespace Atelier.Interface;

/// <summary>What points at things: a plump arrow, and a hand that shows how to drag.</summary>
internal static class GuideArt
{
    private const string Outline = "#7A3405";

    public static IEnumerable<Sprite> All() =>
    [
        VectorArt.Sprite("ui/guide/arrow", 92f, 104f, Arrow, bleed: Insets.All(8f)),
        VectorArt.Sprite("ui/guide/hand", 92f, 112f, Hand, bleed: Insets.All(8f)),
        VectorArt.Sprite("ui/guide/ring", 100f, 100f, static canvas => canvas.Oval(50f, 50f, 44f, 44f, Ink.Line("#FFE45E", 8f)), bleed: Insets.All(6f)),
    ];

    /// <summary>Its tip is the middle of its lower edge.</summary>
    private static void Arrow(SKCanvas canvas)
    {
        const string shape = "M32 8H60C64 8 66 10 66 14V44H80C88 44 90 50 85 56L52 94C49 98 43 98 40 94L7 56C2 50 4 44 12 44H26V14C26 10 28 8 32 8Z";
        canvas.Path(shape, Ink.Line("#FFFFFF", 18f));
        canvas.Path(shape, Ink.Line(Outline, 9f));
        canvas.Path(shape, Ink.Blend(8f, 98f, "#FFE76A", "#FF9A1F"));
        canvas.Path("M35 16V50M24 53L40 71", Ink.Line("#B3FFFBE0", 5f));
    }

    /// <summary>The finger's tip is the middle of its upper edge.</summary>
    private static void Hand(SKCanvas canvas)
    {
        const string shape = "M38 14C38 3 54 3 54 14V46C57 41 67 42 68 49C71 45 80 46 81 54C86 51 92 55 91 62C90 80 84 88 78 96H42C36 86 22 74 14 64C8 56 18 47 26 53L38 62Z";
        canvas.Box(38f, 92f, 44f, 16f, 7f, Ink.Fill("#2E5A2A"));
        canvas.Box(42f, 95f, 36f, 10f, 5f, Ink.Fill("#7CD44A"));
        canvas.Path(shape, Ink.Line(Outline, 8f));
        canvas.Path(shape, Ink.Blend(6f, 96f, "#FFFFFF", "#FFE3C2"));
        canvas.Path("M54 48V62M68 52V64M81 58V66", Ink.Line("#D9A878", 3.4f));
    }
}
