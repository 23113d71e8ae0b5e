/*
 * Builds three coaster models, each from its own list of track points, its colours and its own
 * decoration. The public methods first hand their track to Build, which lays plinth and rails and
 * registers the moving cars, and then add what stands in the garden. The cars' places are computed
 * from the moment and the track's length alone, so no position is stored. The tracks are shared
 * static data that the code here only reads.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Roller coasters: single cars chase each other over hills and around bends.</summary>
internal static class Coasters
{
    private const int Cars = 7;

    private static readonly RideTrack Bramble = new(
        new(-2.2f, 0.45f, 2.3f), new(-0.4f, 0.45f, 2.45f), new(1.2f, 0.6f, 2.4f), new(2.3f, 1.1f, 1.6f), new(2.45f, 2.3f, -0.2f), new(2.2f, 3.0f, -1.8f),
        new(1.0f, 2.9f, -2.45f), new(-0.5f, 1.0f, -2.4f), new(-1.7f, 0.7f, -2.2f), new(-2.45f, 1.5f, -1.0f), new(-1.7f, 1.9f, 0.2f), new(-0.2f, 1.2f, 0.1f),
        new(1.0f, 0.7f, -0.5f), new(1.35f, 0.9f, 0.6f), new(0.3f, 1.35f, 1.25f), new(-1.2f, 1.1f, 1.0f), new(-2.5f, 0.7f, 1.35f));

    private static readonly RideTrack Glacier = new(
        new(-2.3f, 0.6f, 2.2f), new(0f, 0.5f, 2.45f), new(2.2f, 0.8f, 2.1f), new(2.4f, 1.9f, 0.3f), new(1.9f, 3.2f, -1.6f), new(0.4f, 3.4f, -2.3f),
        new(-1.4f, 2.2f, -2.2f), new(-2.4f, 1.0f, -1.2f), new(-1.4f, 0.8f, 0.1f), new(0.3f, 1.8f, -0.3f), new(1.2f, 1.5f, 0.8f), new(-0.2f, 0.8f, 1.3f), new(-1.8f, 1.2f, 0.9f));

    private static readonly RideTrack Firefly = new(
        new(-2.3f, 0.5f, 2.3f), new(-0.6f, 0.5f, 2.45f), new(1.6f, 0.6f, 2.35f), new(2.45f, 1.6f, 1.0f), new(2.3f, 3.0f, -0.9f), new(1.3f, 3.7f, -2.2f),
        new(-0.5f, 3.3f, -2.35f), new(-2.0f, 1.4f, -1.9f), new(-2.3f, 0.7f, -0.3f), new(-1.0f, 1.5f, 0.6f), new(0.6f, 2.2f, 0.1f), new(1.2f, 1.2f, 1.2f), new(-0.4f, 0.8f, 1.4f), new(-2.2f, 1.3f, 1.3f));

    public static void BrambleRacer(Model model)
    {
        Build(model, Bramble, Coral, Wood, 0xE8402F, Mustard);
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.6f, -1.2f, 0.42f), (0.5f, -1.5f, 0.36f), (1.8f, 0.7f, 0.34f), (-1.4f, 1.7f, 0.28f)])
        {
            model.Ball(x, size * 0.7f, z, size, DarkLeaf).With(new Lumps(9f, 0.03f));
            // Steps of 1.9 radians, about 109 degrees, carry the six small balls one and a half
            // times round without two on the same bearing. Heights cycle through 0.7, 0.95 and 1.2
            // of the bush's size.
            for (var i = 0; i < 6; i++)
            {
                var (dx, dz) = MathF.SinCos(i * 1.9f);
                model.Ball(x + dx * size * 0.8f, size * (0.7f + 0.25f * (i % 3)), z + dz * size * 0.8f, 0.05f, i % 2 == 0 ? Purple : Coral).Shiny(0.6f);
            }
        }

        model.At(-0.9f, 0.05f, 2.0f, static hut => hut.TicketBooth(0x4E9A5A));
    }

    public static void GlacierDash(Model model)
    {
        Build(model, Glacier, Sky, White, 0x3F87C8, White);
        foreach (var (x, z, height) in ((float, float, float)[])[(-0.4f, -1.2f, 2.4f), (0.6f, -0.9f, 1.6f), (-1.0f, -0.6f, 1.3f), (1.9f, 1.2f, 0.9f)])
            model.Cone(x, 0.05f, z, height * 0.30f, 0.03f, height, 0xD4EEFA, 0.03f).With(new Lumps(5f, 0.04f)).Shiny(0.5f);
        model.At(-1.1f, 0.05f, 1.9f, static hut => hut.TicketBooth(Sky));
    }

    public static void FireflyComet(Model model)
    {
        Build(model, Firefly, Mustard, Purple, Purple, 0xFFE062);
        for (var i = 0; i < 26; i++)
        {
            // Spaced by distance along the track, not by its points, so the gaps stay equal. The
            // last lamp sits at 25/26 of the length; the loop's count and the divisor must change
            // together.
            var place = Firefly.At(i * Firefly.Length / 26f);
            model.Ball(place.X, place.Y - 0.11f, place.Z, 0.05f, 0xFFF0A0).Glowing(0.9f);
        }

        model.At(0.2f, 0.05f, -0.9f, static jar =>
        {
            jar.Cone(0f, 0f, 0f, 0.50f, 0.50f, 1.15f, 0xCFEFE0, 0.10f).Shiny(0.9f).Glowing(0.15f);
            jar.Cone(0f, 1.12f, 0f, 0.40f, 0.40f, 0.18f, Mustard, 0.03f);
        });
        model.At(-1.0f, 0.05f, 1.9f, static hut => hut.TicketBooth(Purple));
    }

    private static void Build(Model model, RideTrack track, int rails, int posts, int first, int second)
    {
        model.GardenPlinth(5.86f, 5.86f);
        track.Lay(model, 0.22f, rails, posts, 96, 4);
        model.Moving((way, moment) =>
        {
            for (var car = 0; car < Cars; car++)
            {
                // The cars share the length evenly: at moment 0 car 2 is at 2/7 of the track, at
                // moment 1 at 3/7, where car 3 began. A moment running from 0 to 1 thus repeats
                // without a jump.
                track.Put(way, (car + moment) * track.Length / Cars, 0.3f, wagon =>
                {
                    wagon.Box(0f, 0.03f, 0f, 0.30f, 0.15f, 0.42f, first, 0.06f).Shiny(0.4f);
                    wagon.Ball(0f, 0.12f, 0.20f, 0.09f, second).Shiny(0.5f);
                    // The side also picks the rider: -1 gives Rider(1), 1 gives Rider(3).
                    foreach (var side in (int[])[-1, 1]) wagon.At(side * 0.07f, 0.13f, -0.02f, person => person.Rider(2 + side), scale: 0.85f);
                });
            }
        });
    }
}
