/*
 * Builds rides whose seats go round an axle or a tower. Each method adds what stands still
 * straight to the model, then hands Moving a callback that places the seats for a given moment.
 * While moment goes from 0 to 1 the ring moves on by one seat, so the end looks like the
 * beginning; this holds only as long as the seats are alike and the step is the full circle
 * divided by their number. Swan and Whale model a single boat, facing along z.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Rides that go round. Within twelve moments each seat takes the place of the one before it, so the ring never ends.</summary>
internal static partial class Attractions
{
    /// <summary>Swans swim around a little island with a willow.</summary>
    public static void SwanBoats(Model model)
    {
        // A const, so that the static callbacks can read it without capturing anything.
        const int boats = 6;
        model.GardenPlinth(3.86f, 3.86f);
        model.Basin(1.70f, Stone);
        // With six boats, moment 1 means a turn of 60 degrees, the gap between two boats. Around
        // spreads them on a circle of 1.20, and the turn of 90 sets each swan along the water
        // instead of outwards.
        model.Moving(static (ring, moment) => ring.At(
            0f, 0f, 0f,
            static turning => turning.Around(boats, 1.20f, static (boat, _) => boat.At(0f, 0.15f, 0f, Swan, turn: 90f)),
            turn: -moment * 360f / boats));
        model.Cone(0f, 0.06f, 0f, 0.72f, 0.56f, 0.20f, Leaf, 0.06f);
        model.Rod(0f, 0.2f, 0f, 0.06f, 0.95f, 0f, 0.10f, 0.07f, DarkWood);
        for (var i = 0; i < 11; i++)
        {
            // SinCos gives the sine first, so x is the sine and branch 0 points along z.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 11f);
            model.Rod(x * 0.30f, 1.28f, z * 0.30f, x * 0.58f, 0.62f, z * 0.58f, 0.12f, 0.03f, i % 2 == 0 ? 0x9BD64C : 0x7CC046);
        }

        model.Ellipsoid(0.03f, 1.30f, 0f, 0.46f, 0.20f, 0.46f, 0x9BD64C).With(new Lumps(8f, 0.04f));
        model.At(1.60f, 0.05f, 1.60f, static booth => booth.TicketBooth(Sky));
        model.At(-1.62f, 0.05f, 1.62f, static pot => pot.Pot(), scale: 1.2f);
    }

    /// <summary>Seats fly out on chains below a kite of many colours.</summary>
    public static void KiteSwing(Model model)
    {
        const int seats = 8;
        model.GardenPlinth(3.86f, 3.86f);
        model.Cone(0f, 0.04f, 0f, 0.78f, 0.70f, 0.20f, Teal, 0.04f).With(new Segments(White, 12));
        model.Lamps(12, 0.74f, 0.24f);
        model.Cone(0f, 0.2f, 0f, 0.26f, 0.18f, 2.10f, Cream, 0.03f).With(new Segments(Coral, 8));
        model.Moving(static (ring, moment) => ring.At(0f, 0f, 0f, static turning => turning.Around(seats, 0.86f, static (arm, _) =>
        {
            // The chain goes 0.62 outwards while it falls 1.22. The seat hangs just past its lower
            // end, so the two have to be moved together.
            arm.Rod(0f, 2.20f, 0f, 0f, 0.98f, 0.62f, 0.012f, 0.012f, Dark);
            // The quarter turn about the upright axis makes the rider look along the circle, not
            // out along the chain.
            arm.At(new Vector3(0f, 0.86f, 0.66f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f), static seat =>
            {
                seat.Box(0f, 0f, 0f, 0.22f, 0.05f, 0.18f, Coral, 0.02f);
                seat.Box(0f, 0.02f, -0.08f, 0.22f, 0.16f, 0.03f, Mustard, 0.015f);
                seat.At(0f, 0.05f, 0f, static person => person.Rider(1));
            });
        }), turn: -moment * 360f / seats));
        model.Cone(0f, 2.16f, 0f, 1.00f, 0.86f, 0.14f, Coral, 0.04f).With(new Segments(Cream, 16));
        model.Cone(0f, 2.30f, 0f, 0.92f, 0.04f, 0.62f, Sky, 0.03f).With(new Segments(Mustard, 8));
        model.Lamps(16, 1.00f, 2.20f);
        model.At(0f, 2.90f, 0f, static flag => flag.Flag(0.40f, Pink));
        model.At(1.55f, 0.05f, 1.55f, static booth => booth.TicketBooth(Coral));
    }

    /// <summary>A great wheel of paper lanterns; each has room for two.</summary>
    public static void LanternWheel(Model model)
    {
        const int cabins = 8;
        model.GardenPlinth(3.86f, 3.86f);
        // The legs stand 0.95 to either side on the ground and meet in pairs at 1.95, the height
        // of the hub.
        foreach (var side in (float[])[-0.46f, 0.46f])
            foreach (var foot in (float[])[-0.95f, 0.95f]) model.Rod(foot, 0.05f, side * 1.5f, 0f, 1.95f, side, 0.06f, 0.05f, Purple);
        model.Moving(static (wheel, moment) =>
        {
            var turn = moment * MathF.Tau / cabins;
            // Only positions go round, not the space they are in, so the cabins hang upright
            // without being turned back. The callback reads turn and therefore cannot be static.
            wheel.At(new Vector3(0f, 1.95f, 0f), Quaternion.Identity, hub =>
            {
                hub.Rod(0f, 0f, -0.46f, 0f, 0f, 0.46f, 0.10f, 0.10f, Mustard).Shiny();
                for (var i = 0; i < cabins; i++)
                {
                    var angle = turn + i * MathF.Tau / cabins;
                    var (x, y) = (MathF.Cos(angle) * 1.36f, MathF.Sin(angle) * 1.36f);
                    // The rim consists of straight pieces from one joint to the next: at moment 0
                    // the first goes from (1.36, 0) to (0.96, 0.96).
                    var (nextX, nextY) = (MathF.Cos(angle + MathF.Tau / cabins) * 1.36f, MathF.Sin(angle + MathF.Tau / cabins) * 1.36f);
                    foreach (var side in (float[])[-0.30f, 0.30f])
                    {
                        hub.Rod(0f, 0f, side, x, y, side, 0.020f, 0.020f, White);
                        hub.Rod(x, y, side, nextX, nextY, side, 0.030f, 0.030f, Purple);
                    }

                    hub.Ball(x, y, 0.33f, 0.045f, Mustard).Glowing(0.5f);
                    // Hangs 0.30 under its joint. At the bottom of the wheel that leaves 1.95 -
                    // 1.36 - 0.30 = 0.29 for its height, so a larger rim or cabin needs a higher
                    // hub.
                    hub.At(new Vector3(x, y - 0.30f, 0f), Quaternion.Identity, static cabin =>
                    {
                        cabin.Ellipsoid(0f, -0.10f, 0f, 0.22f, 0.13f, 0.22f, Coral).Shiny(0.3f);
                        cabin.Ellipsoid(0f, 0.20f, 0f, 0.21f, 0.09f, 0.21f, Mustard).Glowing(0.15f);
                        cabin.At(0.03f, -0.08f, 0.05f, static person => person.Rider(3), scale: 0.9f);
                    });
                }
            });
        });
        model.At(1.50f, 0.05f, 1.62f, static booth => booth.TicketBooth(Purple));
        model.At(-1.62f, 0.05f, 1.62f, static pot => pot.Pot(Coral), scale: 1.2f);
    }

    /// <summary>A big friendly whale swims its rounds, with a small one in its wake and guests on their backs.</summary>
    public static void WhaleRide(Model model)
    {
        const int whales = 4;
        model.GardenPlinth(4.86f, 4.86f);
        model.Basin(2.16f, Sand);
        // Works as in SwanBoats; four whales make the step 90 degrees.
        model.Moving(static (ring, moment) => ring.At(
            0f, 0f, 0f,
            static turning => turning.Around(whales, 1.42f, static (place, _) => place.At(0f, 0.16f, 0f, Whale, turn: 90f)),
            turn: -moment * 360f / whales));
        model.Cone(0f, 0.1f, 0f, 0.50f, 0.34f, 0.60f, Stone, 0.06f);
        model.At(0f, 0.95f, 0f, static fountain => fountain.Jets(7, 0.06f, 0.62f, 0.8f));
        model.At(2.02f, 0.05f, 2.02f, static booth => booth.TicketBooth(Sky));
        model.At(-2.06f, 0.05f, 2.06f, static pot => pot.Pot(Sky), scale: 1.3f);
    }

    /// <summary>Baskets rise below glowing lanterns and sink again while the tower turns.</summary>
    public static void SkyLanternTower(Model model)
    {
        const int baskets = 6;
        model.GardenPlinth(3.86f, 3.86f);
        model.Cone(0f, 0.04f, 0f, 0.90f, 0.72f, 0.34f, Purple, 0.05f).With(new Segments(Cream, 10));
        model.Lamps(14, 0.80f, 0.36f);
        model.Cone(0f, 0.3f, 0f, 0.34f, 0.22f, 3.30f, Cream, 0.03f).With(new Segments(Pink, 6));
        foreach (var height in (float[])[1.1f, 2.0f, 2.9f]) model.Ring(0f, height, 0f, 0.34f, 0.05f, Mustard).Shiny();
        model.Moving(static (ring, moment) =>
        {
            for (var i = 0; i < baskets; i++)
            {
                // The baskets follow one path and differ in their share of it. At moment 1 basket
                // i has the share that i + 1 had at 0, and the last reaches 1, which is the start
                // again.
                var share = (i + moment) / baskets;
                var (x, z) = MathF.SinCos(-share * MathF.Tau);
                // Doubling the angle gives two climbs in a round, between 0.60 and 2.30; it takes
                // a whole number, or the path would not close. At moment 0 basket 0 is at 2.30 and
                // basket 1, with a cosine of -0.5, at 1.025.
                ring.At(x * 0.96f, 1.45f + 0.85f * MathF.Cos(share * MathF.Tau * 2f), z * 0.96f, static basket =>
                {
                    basket.PaperLamp(Coral, 0.26f);
                    foreach (var side in (float[])[-0.12f, 0.12f]) basket.Rod(side, -0.22f, 0f, side, -0.50f, 0f, 0.010f, 0.010f, Dark);
                    basket.Cone(0f, -0.66f, 0f, 0.15f, 0.19f, 0.18f, Wood, 0.03f).With(new Segments(DarkWood, 8));
                    basket.At(0f, -0.52f, 0f, static person => person.Rider(0), scale: 0.9f);
                });
            }
        });
        model.Cone(0f, 3.58f, 0f, 0.62f, 0.03f, 0.56f, Coral, 0.03f).With(new Segments(Mustard, 10));
        model.At(0f, 4.10f, 0f, static star => star.Star(0.16f, Mustard, 0.6f));
        model.At(1.55f, 0.05f, 1.55f, static booth => booth.TicketBooth(Purple));
    }

    private static void Swan(Model model)
    {
        model.Ellipsoid(0f, 0.05f, 0f, 0.21f, 0.13f, 0.34f, White);
        model.Cone(0f, 0.12f, -0.02f, 0.14f, 0.14f, 0.04f, Coral, 0.015f);
        foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * 0.19f, 0.12f, -0.06f, 0.05f, 0.11f, 0.24f, White).Turn(0f, side * 12f, side * -14f);
        model.Rod(0f, 0.10f, 0.28f, 0f, 0.36f, 0.36f, 0.060f, 0.045f, White);
        model.Rod(0f, 0.36f, 0.36f, 0f, 0.44f, 0.30f, 0.045f, 0.042f, White);
        model.Ball(0f, 0.45f, 0.33f, 0.068f, White);
        model.Rod(0f, 0.44f, 0.39f, 0f, 0.42f, 0.46f, 0.028f, 0.014f, Mustard);
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.045f, 0.47f, 0.37f, 0.013f, Dark);
        model.At(0f, 0.15f, -0.04f, static person => person.Rider(2));
    }

    /// <summary>
    /// Faces along z like the swan, with its tail at negative z, so the turn of 90 in WhaleRide
    /// sets it along its round.
    /// </summary>
    private static void Whale(Model model)
    {
        const int skin = 0x4F8FD8;
        model.Ellipsoid(0f, 0.12f, 0.06f, 0.38f, 0.30f, 0.62f, skin).Shiny(0.4f);
        // Smaller than the body but 0.08 lower and 0.06 further forward, so the white comes
        // through only below and in front.
        model.Ellipsoid(0f, 0.04f, 0.12f, 0.34f, 0.22f, 0.56f, White);
        model.Rod(0f, 0.14f, -0.45f, 0f, 0.38f, -0.78f, 0.16f, 0.06f, skin).Smooth(0.05f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.15f, 0.42f, -0.84f, 0.17f, 0.035f, 0.09f, skin).Turn(0f, side * -24f, side * 14f);
            model.Ellipsoid(side * 0.42f, 0.04f, 0.16f, 0.16f, 0.03f, 0.09f, skin).Turn(0f, side * 26f, side * -16f);
            model.Ball(side * 0.26f, 0.18f, 0.50f, 0.030f, Dark);
        }

        model.Box(0f, 0.36f, -0.04f, 0.30f, 0.07f, 0.34f, Mustard, 0.03f);
        model.At(0f, 0.42f, 0.05f, static person => person.Rider(1));
        model.At(0f, 0.42f, -0.14f, static person => person.Rider(4), scale: 0.9f);
    }
}
