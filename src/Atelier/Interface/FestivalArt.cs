/*
 * Paints festival signs and the faint patterns for festival pages. Outlines that are needed more
 * than once are kept as SVG path strings, some written out and some computed by Circle and
 * Ink.Star. Points pairs a picture name with a delegate that paints in colour on 64 units, while
 * Patterns pairs a look with a bare outline and says whether it is stroked or filled. All turns
 * both tables into sprites, the first through VectorArt and the second through PatternArt.
 */
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Every festival has a sign of its own: it is what one collects, and lies faintly on the festival's page.</summary>
internal static class FestivalArt
{
    private const string Heart = "M32 56C8 40 4 26 8 17C13 6 27 7 32 18C37 7 51 6 56 17C60 26 56 40 32 56Z";
    private const string Feather = "M8 58C10 34 20 10 56 6C60 28 46 50 20 50Z";
    private const string Leaf = "M8 56C4 26 22 6 58 6C60 40 40 60 8 56Z";
    private const string Lantern = "M20 15H44C60 24 60 44 44 53H20C4 44 4 24 20 15Z";
    /// <summary>
    /// Made of open strokes, so it has to be drawn with Ink.Line; a fill would lose the straight
    /// arms and close the small angles into triangles. That is why its pattern has IsLine set.
    /// </summary>
    private const string Flake = "M32 5V59M8.6 18.5L55.4 45.5M8.6 45.5L55.4 18.5M24 11L32 19L40 11M24 53L32 45L40 53M9.800 29L20 25L18 14.500M54.200 35L44 39L46 49.500M9.800 35L20 39L18 49.500M54.200 29L44 25L46 14.500";
    /// <summary>
    /// An arc that ends where it starts is not drawn at all, so this one stops 0.1 short of a full
    /// circle and Z closes the gap.
    /// </summary>
    private const string Bauble = "M32 17A21 21 0 1 1 31.9 17Z";
    private const string Fish = "M4 32C14 13 36 12 47 28L60 18V46L47 36C36 52 14 51 4 32Z";
    private const string Pennant = "M8 9H56L32 58Z";

    /// <summary>
    /// Five circles of radius 13, set 15 from the middle and 1.2566 radians (72 degrees) apart:
    /// petal 0 is centred on (32, 17), petal 1 on about (46.3, 27.4). They leave a small gap in the
    /// middle. Static fields are set in the order of the text, and Patterns copies Blossom, Sun and
    /// Paw, so these three must stay above it.
    /// </summary>
    private static readonly string Blossom = string.Concat(
        Enumerable.Range(0, 5)
            .Select(static petal => Circle(32f + 15f * MathF.Sin(petal * 1.2566f), 32f - 15f * MathF.Cos(petal * 1.2566f), 13f)));
    /// <summary>
    /// Twelve rays: tips at 30 from the middle, notches at 30 * 0.74 = 22.2.
    /// </summary>
    private static readonly string Sun = Ink.Star(32f, 32f, 30f, 0.74f, 12);
    /// <summary>
    /// Whole subpaths can simply be joined, as each circle starts with its own M and ends with Z.
    /// </summary>
    private static readonly string Paw = Circle(32f, 41f, 14f) + Circle(13f, 27f, 6.5f) + Circle(25f, 15f, 7f) + Circle(39f, 15f, 7f) + Circle(51f, 27f, 6.5f);

    /// <summary>By the names of the looks' pictures.</summary>
    private static readonly (string Name, Action<SKCanvas> Paint)[] Points =
    [
        ("loveSeason/AdventureLandEventPoint", static canvas => canvas.Solid(Heart, "#FFB0CC", "#F0508C", "#8A1846", 5f)),
        ("springSeason/AdventureLandEventPoint", static canvas =>
        {
            canvas.Solid(Blossom, "#FFE0F0", "#FF9AC8", "#8A2C64", 5f, false);
            // Covers the gap that the petals leave in the middle.
            canvas.Ball(32f, 32f, 8f, 8f, "#FFF0A0", "#FFC02E", "#8A4A10");
        }),
        ("featherFlight/ParkFestivalEventPoint", static canvas =>
        {
            canvas.Solid(Feather, "#A8E0FF", "#3C90E8", "#123C7A", 5f, false);
            canvas.Path("M8 58L46 18M20 44L18 30M30 34L28 20M26 48L40 44M36 38L50 34", Ink.Line("#E8F8FF", 3f));
        }),
        ("rainforest/AdventureLandEventPoint", static canvas =>
        {
            canvas.Solid(Leaf, "#A8EC78", "#3CA044", "#14501E", 5f, false);
            canvas.Path("M10 54L48 16M20 44V26M31 33V17M20 44H38M31 33H47", Ink.Line("#DCFFB8", 3.2f));
        }),
        ("savannaSafari/ParkFestivalEventPoint", static canvas =>
        {
            canvas.Solid(Sun, "#FFE070", "#FF9A20", "#8A3C08", 5f, false);
            // With its edge the disc reaches 16.5, short of the notches at 22.2, so a ring of the
            // star stays visible around it.
            canvas.Ball(32f, 32f, 14f, 14f, "#FFF4B0", "#FFC83C", "#C86A10");
        }),
        ("orientTales/AdventureLandEventPoint", static canvas =>
        {
            // The cords come first, so that the lantern and its caps cover their inner ends.
            canvas.Path("M32 4V12M32 54V62", Ink.Line("#7A3A08", 5f));
            canvas.Solid(Lantern, "#FF9A6A", "#E0382C", "#701414", 5f, false);
            canvas.Path("M23 18C17 27 17 41 23 50M41 18C47 27 47 41 41 50M32 16V52", Ink.Line("#FFD27A", 2.800f));
            // The caps span 11 to 18 and 50 to 57, over the lantern's edges at 15 and 53, and hide
            // the ends of the ribs as well.
            foreach (var y in (float[])[11f, 50f]) canvas.Box(19f, y, 26f, 7f, 3f, Ink.Fill("#F5B52E"));
        }),
        ("polarExpedition/AdventureLandEventPoint", static canvas =>
        {
            // Two strokes stand in for Ink.Solid, which would fill the outline: 10 under 5 leaves
            // an edge of 2.5.
            canvas.Path(Flake, Ink.Line("#1C4C8A", 10f));
            canvas.Path(Flake, Ink.Line("#BEEBFF", 5f));
        }),
        ("holidaySeason/AdventureLandEventPoint", static canvas =>
        {
            canvas.Solid(Bauble, "#FF8A7A", "#D62438", "#6E0C1C", 5f);
            // T mirrors the control point before it, so the band rises in its left half and dips
            // in its right.
            canvas.Path("M13 36Q22 30 32 36T51 36", Ink.Line("#FFE9A0", 4f));
            // The second box is inset by 2 on every side, which turns the first into an edge; both
            // cover the top of the ball.
            canvas.Box(25f, 7f, 14f, 12f, 3f, Ink.Fill("#7A4A08"));
            canvas.Box(27f, 9f, 10f, 8f, 2f, Ink.Fill("#FFD24A"));
        }),
    ];

    /// <summary>What lies on the page, as an outline; by the names of the looks themselves.</summary>
    private static readonly (string Look, string Path, bool IsLine)[] Patterns =
    [
        ("AdventureLandLoveSeason", Heart, false),
        ("AdventureLandSpringSeason", Blossom, false),
        ("AdventureLandRainforestRumble", Leaf, false),
        ("AdventureLandOrientTales", Lantern, false),
        ("AdventureLandPolarExpedition", Flake, true),
        ("AdventureLandHolidaySeason", Bauble, false),
        ("MiningMadnessDefault", "M32 32C36 28 40 34 35 38C27 43 20 35 23 27C28 16 44 17 49 29C54 44 41 56 27 53C10 49 5 30 15 16", true),
        ("ParkFestivalDefault", Pennant, false),
        ("ParkFestivalFaunaFestival", Paw, false),
        ("ParkFestivalFeatherFlight", Feather, false),
        ("ParkFestivalMarineMarvels", Fish, false),
        ("ParkFestivalSavannaSafari", Sun, false),
    ];

    /// <summary>
    /// A name becomes, for example, "event/loveSeason/AdventureLandEventPointMediumIcon", so a
    /// change in the tables renames the sprite. Patterns hand over their look instead, and take a
    /// line or a fill in the same faint colour according to IsLine.
    /// </summary>
    public static IEnumerable<Sprite> All() =>
    [
        .. Points.Select(static point => VectorArt.Sprite($"event/{point.Name}MediumIcon", 64f, 64f, point.Paint, bleed: Insets.All(3f))),
        .. Patterns.Select(static pattern =>
            PatternArt.Tile(pattern.Look, canvas =>
                canvas.Path(pattern.Path, pattern.IsLine ? Ink.Line(PatternArt.Faint, 5f) : Ink.Fill(PatternArt.Faint)))),
    ];

    /// <summary>
    /// Two half circles, from the left end to the right and back, since one arc cannot return to
    /// its own start. Circle(32, 41, 14) runs from 18.0 to 46.0 at height 41.0.
    /// </summary>
    private static string Circle(float x, float y, float radius) =>
        FormattableString.Invariant($"M{x - radius:F1} {y:F1}A{radius} {radius} 0 1 1 {x + radius:F1} {y:F1}A{radius} {radius} 0 1 1 {x - radius:F1} {y:F1}Z");
}
