/*
 * Paints push buttons for the skins in Skin.All, raised and pressed, and hands them out as named
 * sprites. All walks skin, then state, then shape, which makes twelve sprites a skin: five
 * stretchable ones through Frame and one circle. Both ways end in Draw, which paints from back to
 * front, so the order of its calls decides what stays visible.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Buttons like pieces of a wooden toy: a face with a shine, a lip below it that vanishes when it is pressed.</summary>
internal static class ButtonArt
{
    private const float Edge = 2.5f;

    /// <summary>Room for the shadow around each button.</summary>
    private static readonly Insets Bleed = new(6f, 12f, 6f, 4f);

    private static readonly (string Ending, float Width, float Height, float Radius)[] Shapes =
        [("", 96f, 64f, 22f), ("/square", 96f, 64f, 11f), ("/large", 120f, 72f, 31f), ("/small", 64f, 44f, 15f), ("/pill", 64f, 44f, 21f)];

    public static IEnumerable<Sprite> All()
    {
        foreach (var skin in Skin.All)
        {
            foreach (var pressed in (bool[])[false, true])
            {
                var end = pressed ? "/pressed" : "";
                foreach (var shape in Shapes) yield return Frame($"ui/button/{skin.Name}{shape.Ending}{end}", shape.Width, shape.Height, skin, pressed, shape.Radius);
                yield return VectorArt.Sprite(
                    $"ui/round/{skin.Name}{end}", 72f, 72f, canvas => Draw(canvas, 72f, 72f, skin, pressed, 36f), bleed: Bleed);
            }
        }
    }

    public static void Draw(SKCanvas canvas, float width, float height, Skin skin, bool pressed, float radius)
    {
        var lip = Math.Min(7f, height * 0.11f);
        var sunk = pressed ? lip * 0.7f : 0f;
        // Both branches come to the same height, since 0.3 and 0.7 of the lip add up to one whole
        // lip. At height 64 the lip is 7 and the face 52 either way; pressed, the face starts 4.9
        // lower and leaves 2.1 of the lip in sight.
        var faceHeight = pressed ? height - 2f * Edge - lip * 0.3f - sunk : height - 2f * Edge - lip;
        canvas.SoftShadow(2f, 2f, width - 4f, height - 4f, radius, 4f, 4f, (byte)(pressed ? 60 : 110));
        canvas.Box(0f, sunk, width, height - sunk, radius, Ink.Fill(skin.Edge));
        canvas.Box(Edge, Edge + sunk, width - 2f * Edge, height - 2f * Edge - sunk, radius - Edge, Ink.Fill(skin.Lip));
        canvas.Box(
            Edge, Edge + sunk, width - 2f * Edge, faceHeight, radius - Edge, Ink.Blend(Edge, Edge + faceHeight, pressed ? skin.Bottom : skin.Top, skin.Bottom));
        canvas.Within(Edge, Edge + sunk, width - 2f * Edge, faceHeight, radius - Edge, () =>
        {
            if (pressed)
            {
                canvas.Box(Edge, Edge + sunk, width - 2f * Edge, faceHeight, 0f, Ink.Blend(Edge + sunk, Edge + faceHeight * 0.5f, "#38000000", "#00000000"));
            }
            else
            {
                canvas.Box(
                    Edge + 5f, Edge + 4f, width - 2f * Edge - 10f, faceHeight * 0.42f, (radius - Edge) * 0.7f,
                    Ink.Blend(Edge + 4f, Edge + faceHeight * 0.46f, "#8CFFFFFF", "#1EFFFFFF"));
            }

            // This rim is 4 taller than the face, so its lower line falls outside the clip and
            // only the top and the sides show.
            canvas.Box(
                Edge + 1f, Edge + sunk + 1f, width - 2f * Edge - 2f, faceHeight + 4f, radius - Edge - 1f, Ink.Line(pressed ? "#30000000" : "#90FFFFFF", 2f));
        });
    }

    /// <summary>
    /// The borders leave a strip 4 high in the middle, and as wide as the radius allows: 96 - 2 *
    /// 27 = 42 for the plain shape.
    /// </summary>
    private static Sprite Frame(string name, float width, float height, Skin skin, bool pressed, float radius) => VectorArt.Sprite(
        name, width, height, canvas => Draw(canvas, width, height, skin, pressed, radius),
        border: new Insets(radius + 5f, height * 0.5f - 2f, radius + 5f, height * 0.5f - 2f), bleed: Bleed);
}
