/*
 * Builds rides along a course, a grotto with boats and a puppet stage. Slide and railway share one
 * scheme: the still parts are laid along a RideTrack once, and inside Moving each tube or wagon is
 * put at (i + moment) / count of its length, so that at moment 1 it is where the next one was at
 * 0. The grotto turns its ring of boats by one gap instead, and the theatre takes its puppets
 * through a whole cycle.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Rides that run along a way: one follows the other, and within twelve moments takes its place.</summary>
internal static partial class Attractions
{
    /// <summary>
    /// Falls from 2.25 to 0.55 and climbs back towards the first point. OtterSlide takes trough and
    /// tubes from it, so both follow a moved point, but the tower under the first point and the
    /// pool have places of their own.
    /// </summary>
    private static readonly RideTrack Slide = new(
        new(-1.2f, 2.25f, -1.2f), new(0.3f, 2.05f, -1.45f), new(1.4f, 1.60f, -0.6f), new(1.1f, 1.15f, 0.7f), new(-0.2f, 0.85f, 0.55f), new(-0.9f, 0.55f, 1.2f), new(-1.55f, 0.75f, 0.3f), new(-1.6f, 1.6f, -0.7f));

    private static readonly RideTrack Railway = new(
        new(-1.9f, 0.95f, 1.7f), new(0f, 0.80f, 2.0f), new(1.8f, 0.95f, 1.7f), new(2.0f, 1.35f, 0f), new(1.7f, 1.70f, -1.8f), new(0f, 1.45f, -1.9f), new(-1.8f, 1.60f, -1.7f), new(-2.0f, 1.30f, 0f));

    /// <summary>Fox, hare and owl: their fur, and whose ears they have.</summary>
    private static readonly (int Fur, int Ears)[] Puppets = [(0xF08A3C, 0), (0xE8DCCB, 1), (0xA67A54, 2)];

    /// <summary>Otters show how it is done: head first, down the wet slide.</summary>
    public static void OtterSlide(Model model)
    {
        model.GardenPlinth(3.86f, 3.86f);
        model.At(-1.0f, 0f, 1.1f, static pool => pool.Basin(0.80f, Stone));
        model.Cone(-1.2f, 0.04f, -1.2f, 0.55f, 0.40f, 2.10f, Wood, 0.04f).With(new Planks(0.16f, Axis3.X));
        model.Cone(-1.2f, 2.75f, -1.2f, 0.70f, 0.03f, 0.55f, Teal, 0.03f).With(new Segments(White, 8));
        foreach (var (x, z) in ((float, float)[])[(-1.55f, -1.55f), (-0.85f, -1.55f), (-1.55f, -0.85f), (-0.85f, -0.85f)])
            model.Rod(x, 2.1f, z, x, 2.78f, z, 0.03f, 0.03f, DarkWood);
        const int pieces = 70;
        for (var i = 0; i < pieces; i++)
        {
            var (from, to) = (Slide.At(i * Slide.Length / pieces), Slide.At((i + 1) * Slide.Length / pieces));
            // Up crossed with the direction of travel is level and at right angles to it, which is
            // why the edges add only X and Z. No piece may be upright: the product would be zero
            // and have no direction to normalise.
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, to - from)) * 0.17f;
            model.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.13f, 0.13f, Sky).Shiny(0.7f);
            foreach (var edge in (Vector3[])[side, -side])
                model.Rod(
                    from.X + edge.X, from.Y + 0.08f, from.Z + edge.Z, to.X + edge.X, to.Y + 0.08f, to.Z + edge.Z, 0.05f, 0.05f, Mustard);
            // A post under every seventh piece from i = 3, ending 0.1 below the middle of the
            // trough; the low stretch gets none.
            if (i % 7 == 3 && from.Y > 0.6f) model.Rod(from.X, 0.03f, from.Z, from.X, from.Y - 0.1f, from.Z, 0.05f, 0.04f, Wood);
        }

        model.Moving(static (way, moment) =>
        {
            const int tubes = 6;
            for (var i = 0; i < tubes; i++)
            {
                Slide.Put(way, (i + moment) * Slide.Length / tubes, 0.3f, static tube =>
                {
                    tube.Ring(0f, 0.16f, 0f, 0.15f, 0.06f, Coral).Shiny(0.4f);
                    tube.At(0f, 0.14f, 0f, static person => person.Rider(3), scale: 0.95f);
                });
            }
        });
        model.At(1.55f, 0.05f, 1.55f, static booth => booth.TicketBooth(Teal));
    }

    /// <summary>A little train from treetop to treetop.</summary>
    public static void TreetopRailway(Model model)
    {
        model.GardenPlinth(4.86f, 4.86f);
        foreach (var (x, z, height, color) in ((float, float, float, int)[])
            [(-1.0f, -0.9f, 2.0f, 0x6DB544), (0.9f, -0.7f, 2.3f, 0x8CCB48), (0f, 0.7f, 1.5f, 0x9BD64C), (-0.9f, 0.5f, 1.2f, 0x7CC046)])
        {
            // The trunk ends 0.3 below the middle of the crown, well inside its radius of 0.50.
            model.Rod(x, 0.05f, z, x, height - 0.3f, z, 0.12f, 0.08f, DarkWood);
            model.Ball(x, height, z, 0.50f, color);
            model.Ball(x + 0.28f, height - 0.2f, z + 0.16f, 0.34f, color);
            model.Ball(x - 0.30f, height - 0.16f, z - 0.06f, 0.32f, color);
        }

        Railway.Lay(model, 0.22f, Terracotta, Wood, 84, 6);
        model.Moving(static (way, moment) =>
        {
            const int wagons = 7;
            for (var i = 0; i < wagons; i++) Railway.Put(way, (i + moment) * Railway.Length / wagons, 0.3f, Wagon);
        });
        model.At(1.2f, 0.05f, 2.0f, static hut => hut.TicketBooth(0x4E9A5A));
        model.At(-2.05f, 0.05f, 2.1f, static pot => pot.Pot(Mustard), scale: 1.3f);
    }

    /// <summary>A grotto of crystals. Boats carry their lamps through it, and every mirror has another one.</summary>
    public static void MirrorGrotto(Model model)
    {
        const int boats = 6;
        model.GardenPlinth(3.86f, 3.86f);
        model.Basin(1.70f, 0x8E86B8);
        // Moment 1 turns the ring by 60 degrees, the gap between two boats. At 1.26 they pass
        // between the rock, which reaches 0.85, and the basin's 1.70.
        model.Moving(static (ring, moment) => ring.At(0f, 0f, 0f, static turning => turning.Around(boats, 1.26f, static (place, _) => place.At(0f, 0.14f, 0f, static boat =>
        {
            boat.Ellipsoid(0f, 0.04f, 0f, 0.15f, 0.09f, 0.27f, Purple).Shiny(0.5f);
            boat.Rod(0f, 0.10f, 0.24f, 0f, 0.36f, 0.28f, 0.014f, 0.012f, Mustard);
            boat.Ball(0f, 0.38f, 0.28f, 0.05f, 0xFFE9A0).Glowing(0.8f);
            boat.At(0f, 0.08f, -0.04f, static person => person.Rider(1));
        }, turn: 90f)), turn: -moment * 360f / boats));
        model.Ellipsoid(0f, 0.25f, 0f, 0.85f, 0.72f, 0.85f, 0x7A72A6).With(new Lumps(5f, 0.06f));
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 9f + 0.3f);
            // 5 and 9 have no common factor, so i * 5 % 9 takes each value from 0 to 8 once, in
            // the order 0, 5, 1, 6 and so on: neighbours differ clearly, and heights stay between
            // 0.9 and 1.34.
            var height = 0.9f + 0.5f * (i * 5 % 9) / 9f;
            model.Cone(
                x * 0.52f, 0.45f, z * 0.52f, 0.15f, 0.02f, height, (i % 3) switch { 0 => 0xB8E8F8, 1 => 0xE0C4F8, _ => 0xC8F4E0 }, 0.02f)
                .Shiny(0.9f).Glowing(0.15f).Turn(z * 16f, 0f, x * -16f);
        }

        model.Cone(0f, 0.8f, 0f, 0.26f, 0.02f, 1.5f, 0xD8F0FC, 0.02f).Shiny(0.9f).Glowing(0.2f);
        model.At(1.58f, 0.05f, 1.58f, static booth => booth.TicketBooth(Purple));
    }

    /// <summary>Fox, hare and owl bow and take turns on a stage that never closes.</summary>
    public static void PuppetTheatre(Model model)
    {
        model.GardenPlinth(3.86f, 3.86f);
        model.Box(0f, 0.05f, -0.9f, 2.7f, 0.42f, 1.3f, Wood, 0.03f).With(new Planks(0.18f, Axis3.X));
        model.Box(0f, 0.45f, -1.42f, 2.5f, 1.55f, 0.12f, 0x6F9FE0, 0.02f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 1.22f, 0.45f, -0.42f, 0.24f, 1.75f, 0.24f, Cream, 0.03f).With(new Segments(Coral, 6));
            model.Ellipsoid(side * 0.93f, 1.20f, -0.40f, 0.24f, 0.74f, 0.09f, 0xD8403F);
        }

        model.Box(0f, 2.10f, -0.55f, 2.9f, 0.34f, 0.62f, Coral, 0.06f);
        model.Roof(0f, 2.44f, -0.70f, 2.9f, 0.50f, 1.2f, 0xD8403F, 0.3f);
        model.At(0f, 2.30f, -0.20f, static star => star.Star(0.16f, Mustard, 0.4f));
        model.Moving(static (stage, moment) =>
        {
            for (var i = 0; i < Puppets.Length; i++)
            {
                var (color, ears) = Puppets[i];
                // The puppets are a third of a cycle apart, and moment 1 adds a whole one, so the
                // play closes.
                var turn = (moment + i / 3f) * MathF.Tau;
                // Each puppet sways 0.10 to either side of its place. The absolute sine makes it
                // hop twice in that time, from 0.66 to 0.76. The callback reads i, so it has to
                // run before the loop moves on.
                stage.At(-0.62f + 0.62f * i + 0.10f * MathF.Sin(turn), 0.66f + 0.10f * MathF.Abs(MathF.Sin(turn)), -0.62f, puppet =>
                {
                    puppet.Cone(0f, -0.16f, 0f, 0.19f, 0.10f, 0.34f, (i % 3) switch { 0 => Teal, 1 => Purple, _ => Mustard }, 0.03f);
                    puppet.Ball(0f, 0.30f, 0f, 0.18f, color);
                    foreach (var side in (int[])[-1, 1])
                    {
                        // Only ears 1, the hare, gets long ones. Fox and owl share the round pair
                        // and differ at the nose, which is Mustard for 2.
                        if (ears == 1) puppet.Rod(side * 0.07f, 0.44f, 0f, side * 0.10f, 0.66f, 0f, 0.040f, 0.030f, color);
                        else puppet.Ball(side * 0.12f, 0.45f, 0f, 0.055f, color);
                        puppet.Ball(side * 0.065f, 0.33f, 0.16f, 0.022f, Dark);
                    }

                    puppet.Ball(0f, 0.27f, 0.18f, 0.028f, ears == 2 ? Mustard : Dark);
                });
            }
        });
        foreach (var (row, count) in ((float, int)[])[(0.75f, 4), (1.35f, 3)])
        {
            model.Box(0f, 0.05f, row, 2.2f, 0.16f, 0.20f, DarkWood, 0.03f);
            for (var i = 0; i < count; i++)
            {
                // Four guests sit at -0.78, -0.26, 0.26 and 0.78, three at -0.52, 0 and 0.52. Both
                // values are locals of the loop body, so each callback keeps its own even if it
                // runs after the loop.
                var (x, guest) = ((i - (count - 1) / 2f) * 0.52f, i + count);
                // Turned by 180 to face the stage, which lies at negative z. The moment is not
                // used, so the guests keep their places.
                model.Moving((bench, _) => bench.At(x, 0.20f, row, person => person.Rider(guest), turn: 180f));
            }
        }
    }

    /// <summary>A small engine with room for one.</summary>
    private static void Wagon(Model model)
    {
        model.Box(0f, 0.04f, 0f, 0.26f, 0.14f, 0.42f, Coral, 0.04f).Shiny(0.3f);
        // The quarter turn lays the boiler on its side, so its height of 0.18 becomes length along
        // z, ahead of the driver.
        model.Cone(0f, 0.12f, 0.12f, 0.09f, 0.09f, 0.18f, DarkLeaf, 0.02f).Turn(90f, 0f, 0f);
        model.Cone(0f, 0.24f, 0.18f, 0.035f, 0.055f, 0.14f, Mustard, 0.01f);
        model.At(0f, 0.15f, -0.08f, static person => person.Rider(1));
    }
}
