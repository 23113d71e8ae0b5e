/*
 * Builds a carousel out of simple shapes that are added one by one to a Model. LeafCarousel lays
 * the plinth and the floor, hands the ring of seats to Moving, and then adds what stands still:
 * trunk, umbrella, ticket stump and pots. Umbrella, Ladybird and TicketStump each build one part
 * around their own origin, and At puts that part in its place. The heights of the parts depend on
 * one another, because the poles of the seats run from the floor up into the umbrella.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What guests ride on.</summary>
internal static partial class Attractions
{
    /// <summary>
    /// Sets both how many seats Around places and how far the ring turns in one loop, so the two
    /// cannot drift apart.
    /// </summary>
    private const int Seats = 8;

    /// <summary>Ladybirds fly in a ring below an umbrella of leaves.</summary>
    public static void LeafCarousel(Model model)
    {
        model.GardenPlinth(3.86f, 3.86f);
        model.Cone(0f, 0.04f, 0f, 1.62f, 1.58f, 0.12f, DarkWood, 0.03f);
        // The floor ends at y 0.14 + 0.06 = 0.20, and the poles of the ladybirds come down to 0.34
        // - 0.15 = 0.19, just inside it.
        model.Cone(0f, 0.14f, 0f, 1.52f, 1.52f, 0.06f, Cream, 0.02f).With(new Segments(0xF7D79A, 12));
        // An even number of lamps lets the two colours alternate all the way round; with 15, two
        // yellow ones would meet.
        model.Around(16, 1.58f, static (lamp, i) => lamp.Ball(0f, 0.13f, 0f, 0.045f, i % 2 == 0 ? Mustard : White).Glowing(0.3f));
        // A moment of 1 turns the ring by 360 / 8 = 45 degrees, which is one seat. As the seats
        // are all alike, the ring then looks as it did at moment 0, and the loop closes without a
        // jump. Seats that differ from one another would need a whole turn.
        model.Moving(static (ring, moment) => ring.At(
            0f, 0f, 0f,
            static turning => turning.Around(Seats, 1.08f, static (seat, _) => seat.At(0f, 0.34f, 0f, Ladybird, turn: 90f)),
            turn: -moment * 360f / Seats));

        // The trunk in the middle, with a little mirror and a heart on each side.
        model.Cone(0f, 0.18f, 0f, 0.42f, 0.34f, 1.50f, Wood, 0.04f).With(new Planks(0.12f, Axis3.X));
        model.Ring(0f, 0.26f, 0f, 0.42f, 0.05f, Coral);
        model.Ring(0f, 1.52f, 0f, 0.36f, 0.05f, Coral);
        // Two turns are enough here, because a mirror sits on the front and on the side a quarter
        // turn from it.
        foreach (var turn in (float[])[0f, 90f])
        {
            model.At(0f, 0.92f, 0f, static side =>
            {
                side.Ellipsoid(0f, 0f, 0.36f, 0.17f, 0.25f, 0.05f, White);
                // Smaller than the white oval but 0.025 further out, so that white is left around
                // it as a frame.
                side.Ellipsoid(0f, 0f, 0.385f, 0.13f, 0.20f, 0.045f, 0xBFE8F2).Shiny(0.8f);
            }, turn: turn);
        }

        // At this height the thick underside of the umbrella spans 1.46 to 1.71. The poles, 1.08
        // from the middle, end at 0.34 + 1.36 = 1.70, hidden inside it. Whoever moves the umbrella
        // has to change the poles in Ladybird too.
        model.At(0f, 1.72f, 0f, Umbrella);
        model.At(1.55f, 0.05f, 1.55f, TicketStump);
        foreach (var (x, z) in ((float, float)[])[(-1.62f, 1.62f), (1.62f, -1.62f)]) model.At(x, 0.05f, z, static pot => pot.Pot(Coral), scale: 1.2f);
    }

    /// <summary>Broad leaves, light and dark, that hang down at their tips; an acorn holds them together.</summary>
    private static void Umbrella(Model model)
    {
        // Keep it even: colours and tips alternate by i % 2, and the last leaf lies beside the
        // first.
        const int leaves = 12;
        // Thick below, where nobody sees it: only what is thick throws an even shadow.
        model.Cone(0f, -0.26f, 0f, 1.14f, 1.30f, 0.25f, 0x5FA83C, 0.03f);
        // Starts at -0.04, a little below the top of the cone beneath it (-0.01), so that no gap
        // shows between them.
        model.Cone(0f, -0.04f, 0f, 1.28f, 0.10f, 0.42f, 0x5FA83C, 0.03f);
        for (var i = 0; i < leaves; i++)
        {
            var color = i % 2 == 0 ? 0x9BD64C : 0x6DB544;
            // The leaf reads i itself and not a copy, so it counts on At running it before the
            // loop goes on. Run later, each leaf would find i at 12 and get a Coral tip.
            model.At(0f, 0f, 0f, leaf =>
            {
                leaf.Ellipsoid(0f, 0.235f, 0.72f, 0.34f, 0.05f, 0.74f, color).Turn(19f, 0f, 0f);
                // The rib falls 0.405 over a length of 1.20, which is about 18.6 degrees, and so
                // it follows the leaf with its tilt of 19. Change both together.
                leaf.Rod(0f, 0.465f, 0.16f, 0f, 0.06f, 1.36f, 0.022f, 0.014f, 0xD2EE94);
                leaf.Ball(0f, -0.07f, 1.38f, 0.06f, i % 2 == 0 ? Coral : Mustard).Shiny(0.4f);
            }, turn: i * 360f / leaves);
        }

        model.Ellipsoid(0f, 0.50f, 0f, 0.15f, 0.18f, 0.15f, 0xD99A4E).Shiny(0.3f);
        model.Ellipsoid(0f, 0.42f, 0f, 0.20f, 0.09f, 0.20f, DarkWood).With(new Lumps(50f, 0.012f));
        model.At(0f, 0.62f, 0f, static flag => flag.Flag(0.42f, Coral));
    }

    /// <summary>
    /// Its origin is the middle of the seat and its head points to +z; LeafCarousel gives it a
    /// quarter turn to bring it along the ring.
    /// </summary>
    private static void Ladybird(Model model)
    {
        model.Rod(0f, -0.15f, 0f, 0f, 1.36f, 0f, 0.022f, 0.022f, Mustard).Shiny(0.5f);
        model.Ellipsoid(0f, 0.06f, 0f, 0.20f, 0.16f, 0.27f, 0xE8402F).With(new Dots(Dark, 0.14f, 0.26f)).Shiny(0.4f);
        model.Box(0f, 0.19f, 0.02f, 0.20f, 0.05f, 0.22f, Cream, 0.03f);
        model.At(0f, 0.24f, -0.02f, static seat => seat.Rider(0));
        model.Ball(0f, 0.10f, 0.27f, 0.115f, Dark);
        // The side is a factor for x, so eye, feeler and feeler's tip are written once and
        // mirrored.
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.05f, 0.14f, 0.36f, 0.035f, White);
            model.Rod(side * 0.04f, 0.18f, 0.30f, side * 0.09f, 0.29f, 0.34f, 0.010f, 0.010f, Dark);
            model.Ball(side * 0.09f, 0.30f, 0.34f, 0.024f, Mustard);
        }
    }

    /// <summary>Where the tickets are: a hollow stump with a roll of them.</summary>
    private static void TicketStump(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.22f, 0.19f, 0.42f, DarkWood, 0.03f).With(new Bark());
        // Narrower than the top of the stump (0.18 beside 0.19) and slightly higher, so that a rim
        // of bark is left around the cut wood.
        model.Cone(0f, 0.41f, 0f, 0.18f, 0.18f, 0.03f, 0xE8C28C, 0.01f).With(new Rings(0.05f));
        model.Ring(0f, 0.50f, 0f, 0.08f, 0.035f, Coral);
        // Lies at 0.44, which is where the cut wood ends: 0.41 + 0.03.
        model.Box(0.10f, 0.44f, 0.10f, 0.16f, 0.02f, 0.08f, White, 0.005f).Turn(0f, 30f, 0f);
    }
}
