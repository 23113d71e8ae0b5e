/*
 * Builds tiles 220 units square, each holding two copies of one faint sign; All yields them one by
 * one as it is enumerated, so a second enumeration builds them again.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Faint white patterns that drift over a coloured ground. Each tile fits to itself on all sides.</summary>
internal static class PatternArt
{
    private const float Size = 220f;
    private const string White = "#38FFFFFF";

    public const string Faint = "#2CFFFFFF";

    public static IEnumerable<Sprite> All()
    {
        yield return Tile("paws", static canvas =>
        {
            canvas.Oval(32f, 40f, 13f, 10.5f, Ink.Fill(White));
            // The ink is translucent, so overlapping ovals would show a brighter patch: the upper
            // toes end at 18 + 6.4 = 24.4, clear of the pad at 29.5.
            foreach (var (x, y) in ((float, float)[])[(15f, 27f), (26f, 18f), (38f, 18f), (49f, 27f)]) canvas.Oval(x, y, 4.8f, 6.4f, Ink.Fill(White));
        });
        yield return Tile("leaves", static canvas =>
        {
            canvas.Path("M10 54C8 26 24 8 56 8C56 38 40 56 10 54Z", Ink.Fill(White));
            canvas.Path("M14 50L46 18", Ink.Line("#30000000", 2.4f));
        });
        yield return Tile("gems", static canvas =>
        {
            canvas.Path("M18 12H46L58 27L32 56L6 27Z", Ink.Fill(White));
            canvas.Path("M6 27H58M18 12L24 27L32 56L40 27L46 12", Ink.Line("#28000000", 2f));
        });
        yield return Tile("stars", static canvas => canvas.Path(Ink.Star(32f, 32f, 27f, 0.5f), Ink.Fill(White)));
    }

    /// <summary>Two of a sign, one row set off against the other.</summary>
    public static Sprite Tile(string name, Action<SKCanvas> sign) => VectorArt.Sprite($"pattern/{name}", Size, Size, canvas =>
    {
        // The copies stand at 55, 55 and 165, 165, so repeated tiles keep their rows 110 apart.
        canvas.Put(sign, Size * 0.25f, Size * 0.25f, 62f, -14f);
        canvas.Put(sign, Size * 0.75f, Size * 0.75f, 62f, 14f);
    });
}
