/*
 * Supplies the weather sprites as one lazy sequence: soft shapes first, then drawings in code,
 * then a leaf for each entry of the colour table. Enumerating only hands over drawing callbacks,
 * which run when a sprite is painted at some scale. Each new enumeration creates new sprites.
 */
namespace Atelier.Interface;

/// <summary>What falls, blows and drifts over the islands.</summary>
internal static class WeatherArt
{
    /// <summary>
    /// Name ends the sprite's name, so "gold" gives "weather/leaf/gold"; names must stay distinct.
    /// </summary>
    private static readonly (string Name, string Light, string Dark)[] Leaves =
        [("green", "#B4E86A", "#6DB83A"), ("gold", "#FFE07A", "#F0A62E"), ("red", "#FFB070", "#E0683A")];

    public static IEnumerable<Sprite> All()
    {
        yield return SoftArt.Sprite(
            "weather/cloud", 240, 130, "1E2A5A",
            (78f, 70f, 74f, 52f, 0.9f), (128f, 56f, 70f, 54f, 0.9f), (172f, 74f, 66f, 48f, 0.9f), (122f, 84f, 96f, 44f, 0.8f));
        yield return SoftArt.Sprite("weather/ray", 34, 160, "FFEBB0", (17f, 70f, 16f, 90f, 1f), (17f, 70f, 12f, 86f, 0.6f));
        yield return SoftArt.Sprite(
            "weather/dust", 220, 60, "FFEFCB", (70f, 32f, 68f, 20f, 0.9f), (130f, 26f, 76f, 18f, 0.9f), (168f, 36f, 50f, 14f, 0.8f), (110f, 30f, 106f, 26f, 0.5f));
        yield return VectorArt.Sprite("weather/drop", 3f, 44f, static canvas => canvas.Box(0.5f, 0f, 2f, 44f, 1f, Ink.Blend(0f, 44f, "#00EAF6FF", "#D8EAF6FF")));
        yield return VectorArt.Sprite("weather/splash", 30f, 16f, static canvas =>
        {
            // Half the line lies outside the oval: 13 + 0.8 = 13.8 stays within the half width of
            // 15.
            canvas.Oval(15f, 8f, 13f, 6f, Ink.Line("#C8F2FAFF", 1.6f));
            canvas.Oval(15f, 8f, 6f, 2.8f, Ink.Line("#90F2FAFF", 1.2f));
        });
        yield return VectorArt.Sprite("weather/flake", 16f, 16f, static canvas =>
        {
            canvas.Oval(8f, 8f, 7.5f, 7.5f, Ink.Fill("#50FFFFFF"));
            canvas.Oval(8f, 8f, 5f, 5f, Ink.Fill("#F4FFFFFF"));
        });
        foreach (var (name, light, dark) in Leaves)
        {
            // Not static, as it captures this turn's light and dark for painting later.
            yield return VectorArt.Sprite($"weather/leaf/{name}", 30f, 20f, canvas =>
            {
                canvas.Path("M2 14C4 3 16 0 28 5C25 16 13 21 2 14Z", Ink.Blend(2f, 18f, light, dark));
                // The vein joins the outline's two tips, (2, 14) and (28, 5); move them together.
                canvas.Path("M2 14C10 12 18 9 28 5", Ink.Line(dark, 1.3f));
            });
        }
    }
}
