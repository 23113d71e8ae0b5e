/*
 * Makes the sprites for celebrations: a slip of confetti and a music note in each paper colour,
 * and one spark, all yielded lazily by a single iterator.
 */
namespace Atelier.Interface;

/// <summary>What flies about when there is something to celebrate.</summary>
internal static class SparkArt
{
    private static readonly (string Name, string Light, string Dark)[] Papers =
    [
        ("red", "#FF8A78", "#E8402F"), ("gold", "#FFE98A", "#FFB21F"), ("green", "#B8F070", "#55B62B"),
        ("blue", "#8FE0FF", "#2E9CEE"), ("pink", "#FFC2DD", "#F2578F"), ("purple", "#E4C4FF", "#9557E0"),
    ];

    public static IEnumerable<Sprite> All()
    {
        // Each round has its own variables, so a drawing run later still paints in its own
        // colours.
        foreach (var (name, light, dark) in Papers)
            yield return VectorArt.Sprite($"ui/confetti/{name}", 18f, 26f, canvas => canvas.Solid("M2 3L14 1L16 22L4 25Z", light, dark, dark, 0f, shines: false));
        foreach (var (name, light, dark) in Papers)
            yield return VectorArt.Sprite($"ui/note/{name}", 64f, 64f, canvas =>
                canvas.Solid("M24 10L54 5V43A10 8 0 1 1 45 35V20L33 22V49A10 8 0 1 1 24 41Z", light, dark, "#FFFFFF", 7f, shines: false));
        yield return VectorArt.Sprite("ui/spark", 48f, 48f, static canvas =>
        {
            // The translucent, larger star goes first and remains as a glow around the white one.
            canvas.Path(Ink.Star(24f, 24f, 23f, 0.22f, 4), Ink.Fill("#70FFF3B0"));
            canvas.Path(Ink.Star(24f, 24f, 17f, 0.26f, 4), Ink.Fill("#FFFFFF"));
        });
    }
}
