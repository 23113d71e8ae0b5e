/*
 * Describes two small people and makes three moving pictures of each. A Person holds colours, a
 * hair style and two callbacks, Hat and Wears, which add shapes to head and body; Wears goes
 * through Dress for both. All pairs names with people, and Move wraps each pair in a Movement that
 * builds the figure from phase and gait when it is called. Wren and Alder must stand above All,
 * because static fields are filled from top to bottom and All reads them at once.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Wren and Alder as they stand in the park: no larger than a guest, and known by hat, plait, glasses and scarf.</summary>
internal static class SmallAdvisors
{
    private const float Scale = 1.3f;
    private const int FramesOfLooking = 4;
    private const int FramesOfWaving = 8;

    private static readonly Person Wren = new()
    {
        Skin = 0xFFCFA2, Hair = 0xB4582C, Style = HairStyle.Long, Top = Cream, Bottom = 0x8C6A48, Shoes = 0x6B4630,
        Hat = static head =>
        {
            head.Cone(0f, 0.442f, -0.022f, 0.158f, 0.150f, 0.018f, 0xD9B074, 0.008f).Turn(-17f, 0f, 0f);
            head.Ellipsoid(0f, 0.468f, -0.030f, 0.098f, 0.076f, 0.096f, 0xD9B074);
            head.Cone(0f, 0.454f, -0.026f, 0.104f, 0.098f, 0.024f, Coral, 0.006f).Turn(-17f, 0f, 0f);
            head.Ellipsoid(-0.092f, 0.530f, -0.006f, 0.014f, 0.062f, 0.010f, Teal).Turn(-8f, 0f, 24f);
            // The plait: each ball hangs 0.034 lower and is 0.002 thinner than the last, so the
            // radii run 0.027, 0.025, 0.023, 0.021. The fourth sits at 0.250, just above the band
            // at 0.222; a longer plait needs a lower band.
            for (var i = 0; i < 4; i++) head.Ball(0.098f + 0.004f * i, 0.352f - 0.034f * i, 0.034f + 0.010f * i, 0.027f - 0.002f * i, i % 2 == 0 ? 0xB4582C : 0xA54E26);
            head.Ball(0.114f, 0.222f, 0.074f, 0.016f, Teal);
        },
        Wears = static body => Dress(body, 0x5E9A54, Cream, Coral),
    };

    private static readonly Person Alder = new()
    {
        Skin = 0xA36B45, Hair = 0x35262A, Style = HairStyle.Curls, Top = 0xF0C05A, Bottom = 0x54687C, Shoes = 0x4A3530,
        Hat = static head =>
        {
            head.Ellipsoid(0f, 0.338f, 0.044f, 0.080f, 0.046f, 0.056f, 0x35262A);
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) head.Ring(side * 0.038f, 0.391f, 0.093f, 0.027f, 0.0065f, 0xE9B44C).Turn(90f, 0f, 0f).Shiny(0.5f);
            head.Rod(-0.012f, 0.394f, 0.099f, 0.012f, 0.394f, 0.099f, 0.005f, 0.005f, 0xE9B44C);
        },
        Wears = static body => Dress(body, 0x7A6244, 0xF0C05A, Teal),
    };

    /// <summary>What they do, by the names of their pictures.</summary>
    public static IEnumerable<KeyValuePair<string, Movement>> All { get; } = new[] { ("wren", Wren), ("alder", Alder) }.SelectMany(static one => new[]
    {
        Move(one.Item1, one.Item2, "idle", FramesOfLooking, Gait.Standing),
        Move(one.Item1, one.Item2, "wave", FramesOfWaving, Gait.Waving),
        Move(one.Item1, one.Item2, "jump", People.FramesOfJump, Gait.Cheering),
    });

    /// <summary>
    /// Gives keys such as life/wren/idle. SelectMany is lazy, so going through All again calls this
    /// again and makes new Movements.
    /// </summary>
    private static KeyValuePair<string, Movement> Move(string name, Person person, string move, int frames, Gait gait) =>
        KeyValuePair.Create(
            $"life/{name}/{move}",
            new Movement(frames, (model, phase) =>
                model.At(0f, 0f, 0f, figure => person.Build(figure, phase, gait), turn: Catalogue.TowardViewer, scale: Scale)));

    /// <summary>A vest that is open in front, and a scarf.</summary>
    private static void Dress(Model body, int vest, int shirt, int scarf)
    {
        body.Cone(0f, 0.150f, -0.003f, 0.075f, 0.059f, 0.135f, vest, 0.030f);
        // Reaches 0.074 forward, while the vest's lower edge ends at 0.072, so a strip of shirt
        // shows. Its colour repeats the person's Top: change both together.
        body.Ellipsoid(0f, 0.215f, 0.052f, 0.020f, 0.070f, 0.022f, shirt);
        body.Ring(0f, 0.312f, 0.004f, 0.046f, 0.019f, scarf).Turn(10f, 0f, 0f);
        body.Rod(0f, 0.300f, 0.052f, -0.022f, 0.250f, 0.070f, 0.014f, 0.018f, scarf);
        body.Ball(0.034f, 0.250f, 0.060f, 0.011f, Mustard).Shiny(0.5f);
    }
}
