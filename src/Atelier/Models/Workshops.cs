/*
 * Assembles miniature workshop buildings and their yards from simple solids such as boxes, cones,
 * rods and balls. A caller hands a Model to one of the public methods, which lays the ground first
 * and then adds building and props to that same model. Groups opened with At take coordinates
 * relative to their own place, so moving a group carries its contents along. The class holds no
 * state, and the public methods don't depend on one another. The private helpers draw details for
 * two of them: bulb wire and cogs for the laboratory, drawing board and planning table for the
 * office.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Where a grown park cooks, invents, repairs and plans.</summary>
internal static class Workshops
{
    /// <summary>A pot on the stove, large enough for every lion.</summary>
    public static void ProteinKitchen(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        // The static lambdas here capture nothing, so the compiler rejects any use of a local or
        // parameter inside them. A part that needs an outside value, such as the flower height in
        // SunGarden, has to drop the word static.
        model.At(-0.1f, 0.05f, -0.35f, static house =>
        {
            house.Walls(2.1f, 0.95f, 1.5f, 0xF2D6C4, 0x8E5A94);
            house.TiledRoof(0f, 0.94f, 0f, 2.50f, 0.46f, 1.90f, 0x8E5A94, 0.72f);
            house.At(0.78f, 1.02f, -0.42f, static chimney => chimney.Chimney(0.62f, 0.22f));
            // Half of the wall size 2.1 by 1.5 gives 1.05 and 0.75: hatch and door sit on the
            // front at z 0.75, the window on the side at x 1.05 with a quarter turn. Resize the
            // walls and these offsets must follow.
            house.At(0.35f, 0.40f, 0.75f, static hatch => hatch.Hatch(0.95f, 0x8E5A94));
            house.At(-0.62f, 0f, 0.75f, static door => door.Door(0x8E5A94), scale: 1.15f);
            house.At(1.05f, 0.38f, 0f, static window => window.ShutteredWindow(0.34f, 0.30f, 0x8E5A94), turn: 90f);
            house.At(-0.15f, 1.22f, 0.05f, static pot =>
            {
                // Twelve is even, so the two flame colours alternate all the way round without two
                // equal neighbours where the circle closes.
                pot.Around(12, 0.40f, static (flame, i) => flame.Cone(0f, 0f, 0f, 0.07f, 0.01f, 0.15f, i % 2 == 0 ? 0xF7922A : Mustard, 0.01f).Glowing(0.4f));
                pot.Cone(0f, 0.08f, 0f, 0.52f, 0.60f, 0.56f, 0x8C98A8, 0.08f).Shiny(0.8f);
                pot.Ring(0f, 0.64f, 0f, 0.59f, 0.045f, 0xB8C4D0).Shiny(0.8f);
                // The broth ends at 0.60 + 0.06 = 0.66, just above the pot wall's 0.64 but below
                // the top of the rim ring, 0.64 + 0.045 = 0.685. It therefore looks full without
                // spilling over.
                pot.Cone(0f, 0.60f, 0f, 0.55f, 0.55f, 0.06f, 0xC9683A, 0.01f).Shiny(0.4f);
                // Each handle reaches inwards to 0.66 - 0.12 = 0.54, while the pot is about 0.57
                // wide at this height, so the ring's inner side disappears into the wall and looks
                // fastened.
                foreach (var side in (int[])[-1, 1]) pot.Ring(side * 0.66f, 0.46f, 0f, 0.12f, 0.035f, Dark).Turn(90f, 0f, 0f);
                pot.Rod(-0.05f, 0.66f, 0.12f, 0.28f, 0.74f, -0.1f, 0.09f, 0.08f, Cream);
                // Two knobs for either end of the bone. Its rod climbs from 0.66 on the left to
                // 0.74 on the right, so the sign of x picks the matching height.
                foreach (var (x, z) in ((float, float)[])[(0.30f, -0.16f), (0.34f, -0.06f), (-0.08f, 0.18f), (-0.11f, 0.08f)])
                    pot.Ball(x, x > 0f ? 0.75f : 0.66f, z, 0.085f, Cream);
                pot.Rod(-0.25f, 0.55f, -0.15f, -0.55f, 1.25f, -0.3f, 0.035f, 0.035f, Wood);
                pot.Ellipsoid(-0.3f, 0.62f, 0.15f, 0.13f, 0.08f, 0.1f, 0xE8704A);
                pot.At(0.05f, 0.72f, 0f, static steam => steam.Steam(0.7f, 0.14f));
            });
        });
        model.At(1.05f, 0.05f, 1.0f, static crate => crate.Crate(0xE8806A, 0.42f));
        model.At(-1.08f, 0.05f, 1.0f, static barrel => barrel.Barrel(), scale: 1.6f);
    }

    /// <summary>When somebody inside has an idea, everybody sees it.</summary>
    public static void BrightIdeasLab(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.05f, 0.05f, -0.3f, static house =>
        {
            // The round house is stacked with small overlaps so that no gap shows: walls end at
            // 0.95 and the roof starts at 0.90, the roof ends at 1.24 and the socket starts at
            // 1.20, the socket ends at 1.50 and the bulb starts at 1.46.
            house.Cone(0f, 0f, 0f, 1.0f, 0.96f, 0.95f, 0xF4ECFF, 0.05f);
            house.Cone(0f, 0f, 0f, 1.03f, 1.02f, 0.26f, Purple, 0.03f).With(new Bricks(0.15f));
            house.Cone(0f, 0.90f, 0f, 1.20f, 0.55f, 0.34f, Purple, 0.04f).With(new RoofTiles(0.15f));
            house.At(0f, 0f, 0.97f, static door => door.Door(Teal), scale: 1.2f);
            // Dividing by 57.3 turns degrees into radians. Sine gives x and cosine gives z, so 0
            // degrees is the front, where the door is, and the same angle passed as turn makes the
            // window face outwards. For 50 degrees the place is about x 0.74, z 0.62.
            foreach (var turn in (float[])[-50f, 50f, 95f])
                house.At(
                    0.97f * MathF.Sin(turn / 57.3f),
                    0.50f,
                    0.97f * MathF.Cos(turn / 57.3f),
                    static window => window.RoundWindow(0.17f, Mustard),
                    turn);
            house.Cone(0f, 1.20f, 0f, 0.48f, 0.42f, 0.30f, Mustard, 0.03f).With(new Stripes(0xE09A2A, 0.12f, Axis3.Y)).Shiny(0.6f);

            // An idea glows for a moment, and then again.
            house.Moving(static (bulb, moment) =>
            {
                // The glow runs between 0.18 and 0.40. Moment 0 gives 0.40, a quarter gives 0.235
                // and a half gives 0.18; squaring shortens the bright part. Moment 1 equals moment
                // 0, so the cycle closes without a jump.
                var light = 0.18f + 0.22f * MathF.Pow(0.5f + 0.5f * MathF.Cos(moment * MathF.Tau), 2f);
                // Neck and ball share colour, smoothing, shine and glow so that they read as one
                // piece of glass; change them together.
                bulb.Cone(0f, 1.46f, 0f, 0.40f, 0.60f, 0.32f, 0xFFE676, 0.05f).Smooth(0.12f).Shiny(0.8f).Glowing(light);
                bulb.Ball(0f, 2.06f, 0f, 0.64f, 0xFFE676).Smooth(0.12f).Shiny(0.8f).Glowing(light);
                // The wire is bent over a sphere of 0.675 around y 2.0, a little larger than the
                // glass ball of 0.64 around 2.06. Its points thus lie just outside the glass and
                // stay visible.
                bulb.At(0f, 2.0f, 0f, static wire => Filament(wire, 0.675f), turn: 45f);
            });

            // Wheels on the wall, of which nobody knows what they drive.
            foreach (var (turn, y, radius, color, teeth) in ((float, float, float, int, int)[])[(22f, 0.62f, 0.15f, Coral, 8), (72f, 0.58f, 0.19f, Teal, 10)])
                house.At(1.0f * MathF.Sin(turn / 57.3f), y, 1.0f * MathF.Cos(turn / 57.3f), wheel => Cog(wheel, radius, color, teeth), turn);
            // The two pipe pieces meet at (-0.72, 1.16, 0.62). That point stands in both lines and
            // has to be moved in both.
            house.Rod(-0.72f, 0.30f, 0.80f, -0.72f, 1.16f, 0.62f, 0.045f, 0.045f, 0xE8924A).Shiny(0.6f);
            house.Rod(-0.72f, 1.16f, 0.62f, -0.40f, 1.32f, 0.30f, 0.045f, 0.045f, 0xE8924A).Shiny(0.6f);
        });
        model.At(1.0f, 0.05f, 0.98f, static bench =>
        {
            bench.Box(0f, 0.3f, 0f, 0.76f, 0.05f, 0.36f, Wood, 0.01f);
            foreach (var x in (float[])[-0.3f, 0.3f]) bench.Rod(x, 0f, 0f, x, 0.3f, 0f, 0.03f, 0.03f, DarkWood);
            foreach (var (x, color) in ((float, int)[])[(-0.24f, 0x5FD08A), (0.02f, Coral), (0.25f, 0x5BA8F0)])
            {
                // The flask starts on the bench top, 0.30 + 0.05 = 0.35, and ends at 0.50, where
                // the neck from 0.48 already covers the joint.
                bench.Cone(x, 0.35f, 0f, 0.095f, 0.028f, 0.15f, color, 0.02f).Shiny(0.9f);
                bench.Cone(x, 0.48f, 0f, 0.026f, 0.03f, 0.07f, 0xE4F4FA, 0.006f).Shiny(0.9f);
            }

            bench.Moving(static (bubbles, moment) =>
            {
                for (var i = 0; i < 4; i++)
                {
                    // Each bubble runs a quarter of the way ahead of the one before, and the
                    // remainder sends it back to the start. One whole moment later the four stand
                    // exactly as before.
                    var way = (moment + i * 0.25f) % 1f;
                    // Bubbles climb from 0.56, just over the middle flask's mouth at 0.55, towards
                    // 0.90. The sine argument stays between 0.15 and 0.95 of a half turn, so the
                    // radius grows from about 0.016 to 0.036 and shrinks to about 0.006 without
                    // reaching zero.
                    bubbles.Ball(0.02f + 0.04f * MathF.Sin(way * 6f + i), 0.56f + way * 0.34f, 0f, 0.036f * MathF.Sin(MathF.PI * (0.15f + 0.8f * way)), Pink).Shiny(0.8f);
                }
            });
        }, turn: 20f);
        model.At(-1.08f, 0.05f, 1.0f, static coil =>
        {
            coil.Cone(0f, 0f, 0f, 0.20f, 0.16f, 0.12f, Dark);
            // The rings are 0.07 thick and 0.08 apart, which leaves a thin gap so the windings can
            // be told apart.
            for (var i = 0; i < 5; i++) coil.Ring(0f, 0.16f + i * 0.08f, 0f, 0.10f, 0.035f, 0xE8924A).Shiny(0.6f);
            coil.Ball(0f, 0.64f, 0f, 0.13f, 0xC4CED8).Shiny(0.9f);
        }, scale: 1.2f);
    }

    /// <summary>Every tooth is like the next: a turn by one of them is a whole round.</summary>
    /// <summary>The bright wire in a bulb, as it shows through the glass in front.</summary>
    private static void Filament(Model model, float radius)
    {
        // Eight corners, mirrored about x 0, seen from the front and measured from the centre of
        // the sphere. Every corner must stay closer to the centre than radius; the farthest is
        // about 0.39 away.
        ReadOnlySpan<Vector2> bends =
        [
            new(-0.20f, -0.34f), new(-0.24f, 0.12f), new(-0.12f, 0.30f), new(-0.04f, 0.08f),
            new(0.04f, 0.08f), new(0.12f, 0.30f), new(0.24f, 0.12f), new(0.20f, -0.34f),
        ];
        // Starts at 1 because each rod joins a corner to the one before it: eight corners make
        // seven rods, and neighbours share an end point.
        for (var i = 1; i < bends.Length; i++)
        {
            var (from, to) = (OnGlass(bends[i - 1]), OnGlass(bends[i]));
            model.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.034f, 0.034f, 0xF08A30).Glowing(0.5f);
        }

        // Lifts a flat point onto the front of the sphere by Pythagoras. With radius 0.675 the
        // corner (0.20, -0.34) gets z = sqrt(0.4556 - 0.1556), about 0.55. A point beyond the
        // radius would take the root of a negative number and yield NaN.
        Vector3 OnGlass(Vector2 at) => new(at, MathF.Sqrt(radius * radius - at.LengthSquared()));
    }

    /// <summary>
    /// Turns by only one tooth per whole moment: with eight teeth that is 45 degrees, after which
    /// tooth i stands where tooth i + 1 began. The cycle closes without a jump only while the teeth
    /// are identical, so don't mark out a single one.
    /// </summary>
    private static void Cog(Model model, float radius, int color, int teeth) => model.Moving((wheel, moment) =>
    {
        // Cones stand upright, and the quarter turn lays this one down as a disc facing the front.
        // Starting at minus half its height puts its middle at y 0, on the same axis as the teeth.
        wheel.Cone(0f, -0.03f, 0.03f, radius, radius, 0.06f, color, 0.012f).Turn(90f, 0f, 0f);
        for (var i = 0; i < teeth; i++)
        {
            // SinCos returns the sine first, so tooth 0 points straight up at moment 0 and the
            // wheel runs clockwise seen from the front.
            var (x, y) = MathF.SinCos((i + moment) * MathF.Tau / teeth);
            // Teeth begin at 0.8 of the radius, inside the disc, so their roots are hidden, and
            // stick out to 1.16.
            wheel.Rod(x * radius * 0.8f, y * radius * 0.8f, 0.03f, x * radius * 1.16f, y * radius * 1.16f, 0.03f, 0.030f, 0.024f, color);
        }

        wheel.Cone(0f, -0.035f, 0.04f, radius * 0.36f, radius * 0.36f, 0.07f, Mustard, 0.01f).Turn(90f, 0f, 0f);
    });

    /// <summary>Flowers that drink the sun and give power.</summary>
    public static void SunGarden(Model model)
    {
        model.Lawn(2.86f);
        model.Box(0f, 0.02f, 0.7f, 2.4f, 0.035f, 0.5f, Stone, 0.02f).With(new Slabs(0.22f));
        foreach (var (x, z, height) in ((float, float, float)[])[(-0.78f, -0.62f, 1.30f), (0.72f, -0.78f, 1.55f), (0.05f, 0.0f, 1.05f)])
        {
            model.At(x, 0.03f, z, flower =>
            {
                flower.Rod(0f, 0f, 0f, 0f, height, 0f, 0.05f, 0.04f, DarkLeaf);
                // The leaves hang at 36 percent of the stem, so they move up with taller flowers;
                // side mirrors both place and tilt.
                foreach (var side in (int[])[-1, 1]) flower.Ellipsoid(side * 0.22f, height * 0.36f, 0.02f, 0.22f, 0.035f, 0.11f, Leaf).Turn(0f, 0f, side * 28f);
                flower.At(0f, height, 0.04f, static head =>
                {
                    for (var i = 0; i < 13; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 13f);
                        // The petals form a circle of about 0.50 leaning back 32 degrees: 0.42
                        // upwards and 0.26 backwards make a slope of nearly that angle, and the
                        // turn of -32 lays the petals into it. Each step of 27.7 degrees is 360 /
                        // 13, which points a petal outwards.
                        head.Ellipsoid(cos * 0.50f, sin * 0.42f, -sin * 0.26f, 0.17f, 0.09f, 0.04f, i % 2 == 0 ? Mustard : 0xFFD65E).Turn(-32f, 0f, i * 27.7f);
                    }

                    // 58 is 90 less the petals' 32 degrees, so the disc lies in their plane.
                    // Change one angle and the other has to change with it.
                    head.Cone(0f, -0.05f, 0f, 0.44f, 0.44f, 0.10f, White, 0.02f).Turn(58f, 0f, 0f);
                    // Tilting the whole group lets the cells and their grid be laid out flat in x
                    // and z. The small offset lifts the blue disc out of the white one, whose
                    // wider edge remains as a rim.
                    head.At(new Vector3(0f, 0.03f, 0.02f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, 58f * MathF.PI / 180f), static cells =>
                    {
                        cells.Cone(0f, -0.05f, 0f, 0.39f, 0.39f, 0.10f, 0x2D59B4, 0.01f).Shiny(0.9f).With(new Reflection(0.2f));
                        foreach (var place in (float[])[-0.26f, -0.13f, 0f, 0.13f, 0.26f])
                        {
                            // Length of a chord in a circle of 0.37, kept inside the disc's 0.39
                            // so that the lines end before the edge. At place 0 it is 0.74, at
                            // 0.26 about 0.53. Places must stay within 0.37 of the middle.
                            var reach = 2f * MathF.Sqrt(0.37f * 0.37f - place * place);
                            cells.Box(place, 0.045f, 0f, 0.014f, 0.012f, reach, 0xA9CBF5, 0.003f);
                            cells.Box(0f, 0.045f, place, reach, 0.012f, 0.014f, 0xA9CBF5, 0.003f);
                        }
                    });
                }, turn: 10f);
            });
        }

        model.At(0.92f, 0.03f, 0.72f, static box =>
        {
            box.Box(0f, 0f, 0f, 0.50f, 0.50f, 0.34f, 0x7FCFC0, 0.05f);
            box.TiledRoof(0f, 0.49f, 0f, 0.62f, 0.16f, 0.46f, Coral);
            box.Cone(0f, 0.20f, 0.17f, 0.11f, 0.11f, 0.03f, White, 0.01f).Turn(90f, 0f, 0f);
            // The needle lies at z 0.20, in front of the dial, whose face ends at 0.17 + 0.015 =
            // 0.185.
            box.Rod(0f, 0.21f, 0.20f, 0.05f, 0.27f, 0.20f, 0.012f, 0.01f, Coral);
        });
        model.At(-1.1f, 0.03f, 0.95f, Plants.FloweringBush, scale: 0.8f);
        model.At(-0.3f, 0.03f, 1.15f, static bed => FlowerBeds.Daisies(bed, Mustard, White), scale: 0.6f);
    }

    /// <summary>Everything that ever broke comes here.</summary>
    public static void ToolYard(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f, 0xDCCDB8);
        model.At(-0.2f, 0.05f, -0.4f, static hall =>
        {
            hall.Walls(2.0f, 1.0f, 1.45f, 0x6FB0D8, 0x4A6E88);
            hall.Roof(0f, 0.98f, 0f, 2.3f, 0.52f, 1.75f, 0xF2A03A, 0f, 0.04f).With(new Stripes(0xE08E2A, 0.2f, Axis3.Z));
            hall.Box(-0.25f, 0f, 0.74f, 1.1f, 0.78f, 0.06f, White, 0.02f);
            // The gate stands 0.015 in front of the white panel and is 0.10 narrower and 0.05
            // lower, so the panel shows as a frame at both sides and above.
            hall.Box(-0.25f, 0f, 0.755f, 1.0f, 0.73f, 0.06f, 0xB9C6D2, 0.01f).With(new Planks(0.12f, Axis3.Y));
            hall.At(0.68f, 0.38f, 0.73f, static window => window.Window(0.34f, 0.32f));
            hall.At(1.0f, 0.38f, 0f, static window => window.Window(0.7f, 0.32f), turn: 90f);
            hall.At(0f, 1.62f, 0.25f, static sign =>
            {
                sign.At(0f, 0f, 0f, static spanner =>
                {
                    spanner.Rod(-0.36f, -0.30f, 0f, 0.36f, 0.30f, 0f, 0.075f, 0.075f, 0xC8D2DC).Shiny(0.8f);
                    foreach (var side in (int[])[-1, 1])
                    {
                        spanner.Cone(side * 0.42f, side * 0.35f - 0.07f, 0f, 0.19f, 0.19f, 0.14f, 0xC8D2DC, 0.03f).Turn(90f, 0f, 0f).Shiny(0.8f);
                        // The cut opens the jaw. It sits outwards from the head, turned 40 degrees
                        // to follow the handle's slope of 0.30 to 0.36, and is 0.3 deep against
                        // the head's 0.14 so that it goes right through.
                        spanner.Box(side * 0.54f, side * 0.45f - 0.08f, 0f, 0.22f, 0.16f, 0.3f, 0x8C98A8, 0.01f).Turn(0f, 0f, 40f).Cut();
                    }
                });
                sign.Rod(-0.40f, 0.34f, 0.13f, 0.34f, -0.28f, 0.13f, 0.055f, 0.065f, DarkWood);
                // The handle falls at about 40 degrees, so a turn of 50 sets the hammer's head
                // square to it.
                sign.Box(-0.42f, 0.27f, 0.13f, 0.52f, 0.20f, 0.20f, Coral, 0.05f).Turn(0f, 0f, 50f);
            }, turn: 14f, scale: 1.15f);
        });
        model.At(1.12f, 0.05f, 0.75f, static planks =>
        {
            // The remainder picks one of two columns and the whole-number division one of three
            // layers: plank 5 lies at x 0.09, y 0.14. Writing i / 2f would turn the layers into a
            // staircase.
            for (var i = 0; i < 6; i++) planks.Box(i % 2 * 0.17f - 0.08f, i / 2 * 0.07f, 0f, 0.15f, 0.065f, 1.0f, i % 3 == 0 ? 0xE0AA6A : Wood, 0.01f);
        });
        model.At(-0.95f, 0.05f, 0.95f, static barrow =>
        {
            barrow.Box(0f, 0.18f, 0f, 0.46f, 0.18f, 0.34f, Green, 0.05f);
            // The load ends at 0.45, above the tub's edge at 0.36, and is narrower than the tub,
            // so it shows as a heap with a rim around it.
            barrow.Box(0f, 0.25f, 0f, 0.38f, 0.2f, 0.26f, 0x9A6A42, 0.04f).With(new Lumps(30f, 0.015f));
            barrow.Cone(-0.32f, 0.10f, 0f, 0.11f, 0.11f, 0.06f, Dark, 0.02f).Turn(90f, 0f, 0f);
            // The shafts close in on the wheel: 0.4 of z leaves them 0.052 from the middle there,
            // against 0.13 at the grips.
            foreach (var z in (float[])[-0.13f, 0.13f]) barrow.Rod(-0.3f, 0.12f, z * 0.4f, 0.5f, 0.30f, z, 0.02f, 0.02f, Wood);
        }, turn: 20f, scale: 1.2f);
        model.At(0.2f, 0.05f, 1.1f, static barrel => barrel.Barrel(0xF2A03A), scale: 1.3f);
    }

    /// <summary>Fish for everybody who likes fish, fresh from a pond with a hut.</summary>
    public static void TroutPond(Model model)
    {
        model.Lawn(2.86f);
        model.Ellipsoid(0.15f, 0.01f, 0.2f, 1.20f, 0.09f, 1.08f, 0xE8D2A0);
        model.At(0.15f, 0.02f, 0.2f, static pond => pond.Pool(1.02f, 0.075f, 6f));
        // The move repeats the pond's centre, x 0.15 and z 0.2, and the circle of 1.08 lies just
        // outside the water's 1.02. Shift or resize the pond and both numbers must follow.
        model.Around(17, 1.08f, static (stone, i) => stone.Ellipsoid(0f, 0.05f, 0f, 0.15f, 0.09f, 0.12f, i % 2 == 0 ? 0xC9BDB2 : 0xB8ACA2).Move(0.15f, 0f, 0.2f).With(new Grain()));
        model.At(-0.78f, 0.03f, -0.85f, static hut =>
        {
            foreach (var x in (float[])[-0.45f, 0.45f])
                foreach (var z in (float[])[-0.35f, 0.35f]) hut.Rod(x, 0f, z, x, 0.3f, z, 0.05f, 0.05f, DarkWood);
            // The floor reaches forward to z 0.65 but the hut's front stands at 0.26, which leaves
            // a landing before the door.
            hut.Box(0f, 0.2f, 0.1f, 1.1f, 0.06f, 1.1f, Wood, 0.02f).With(new Planks(0.12f, Axis3.X));
            hut.Box(0f, 0.25f, -0.08f, 0.92f, 0.62f, 0.68f, 0x5FAFD8, 0.04f).With(new Planks(0.1f, Axis3.Y));
            hut.TiledRoof(0f, 0.85f, -0.08f, 1.2f, 0.42f, 0.95f, Coral);
            hut.At(-0.16f, 0.26f, 0.26f, static door => door.Door(White), scale: 0.95f);
        });
        model.At(0.35f, 0.08f, 0.25f, static fish =>
        {
            // Blend is a setting of the model and not of one shape. It is switched on for the two
            // body halves, which meet at (0.08, 0.66) with the same thickness, so that they flow
            // together.
            fish.Blend = 0.03f;
            fish.Rod(-0.20f, 0.42f, 0f, 0.08f, 0.66f, 0f, 0.15f, 0.17f, 0x7FB4C8).Shiny(0.6f);
            fish.Rod(0.08f, 0.66f, 0f, 0.36f, 0.52f, 0f, 0.17f, 0.09f, 0x7FB4C8).Shiny(0.6f);
            // Back to 0 before belly, fins and eyes, which should keep crisp edges.
            fish.Blend = 0f;
            fish.Ellipsoid(-0.06f, 0.47f, 0.03f, 0.22f, 0.10f, 0.13f, 0xF7A9A0).Turn(0f, 0f, 35f);
            fish.Box(0.46f, 0.30f, 0f, 0.19f, 0.19f, 0.05f, 0x5A94AC, 0.02f).Turn(0f, 0f, 18f);
            fish.Ellipsoid(0.06f, 0.86f, 0f, 0.12f, 0.08f, 0.03f, 0x5A94AC);
            fish.Ball(-0.22f, 0.49f, 0.11f, 0.038f, White);
            fish.Ball(-0.23f, 0.49f, 0.14f, 0.02f, Dark);
            // Heights step through three and four values. That pairing repeats only after twelve,
            // so the eleven splashes all differ.
            fish.Around(11, 0.30f, static (drops, i) =>
            {
                drops.Ellipsoid(0f, 0.015f, 0f, 0.095f, 0.05f, 0.08f, 0xF4FCFF).Smooth(0.05f).Glowing(0.4f);
                drops.Ball(0f, 0.13f + i % 3 * 0.05f, 0.06f, 0.040f, 0xD8F4FF).Shiny(0.8f);
                drops.Ball(0.03f, 0.24f + i % 4 * 0.05f, 0.13f, 0.024f, 0xD8F4FF).Shiny(0.8f);
            });
            fish.Ellipsoid(0f, 0.01f, 0f, 0.30f, 0.035f, 0.30f, 0x9CE6FA).Glowing(0.35f);
        }, turn: 25f, scale: 1.15f);
        // Leaves float at 0.095, the pond's own height of 0.02 plus the pool's 0.075.
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.4f, 0.7f, 0.15f), (0.85f, -0.2f, 0.12f), (-0.2f, 0.95f, 0.1f)])
            model.Cone(x, 0.095f, z, size, size, 0.015f, Leaf, 0.005f);
        model.At(1.15f, 0.03f, -1.1f, Plants.Birch, scale: 0.95f);
        model.At(-1.2f, 0.03f, 1.1f, Plants.Grass, scale: 1.3f);
    }

    /// <summary>Logs, a chimney, and boots for twelve.</summary>
    public static void KeepersLodge(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(0f, 0.05f, -0.3f, static house =>
        {
            house.Box(0f, 0f, 0f, 2.0f, 1.0f, 1.4f, 0xA86E42, 0.03f);
            for (var i = 0; i < 6; i++)
            {
                // Logs are 0.176 thick and 0.17 apart, so they overlap slightly and no chink
                // shows. Only the front and the right side are clad; the side rows start higher
                // and swap the two colours, so the courses interlock at the corner.
                house.Rod(-1.06f, 0.09f + i * 0.17f, 0.72f, 1.06f, 0.09f + i * 0.17f, 0.72f, 0.088f, 0.088f, i % 2 == 0 ? 0xC08450 : 0xB47A48);
                house.Rod(1.02f, 0.16f + i * 0.165f, -0.72f, 1.02f, 0.16f + i * 0.165f, 0.80f, 0.088f, 0.088f, i % 2 == 0 ? 0xB47A48 : 0xC08450);
            }

            // The quarter turn swaps the roof's measures: 1.95 spans the depth of 1.4 and 2.5 the
            // width of 2.0, with eaves on every side.
            house.At(0f, 0.98f, 0f, static roof => roof.TiledRoof(0f, 0f, 0f, 1.95f, 0.95f, 2.5f, 0x55804A), turn: 90f);
            house.At(0f, 0.02f, 0.80f, static door => door.Door(0x3F6E3A), scale: 1.2f);
            foreach (var x in (float[])[-0.64f, 0.64f]) house.At(x, 0.38f, 0.80f, static window => window.WindowWithFlowers(0.34f, 0.30f));
            house.Box(0.62f, 1.2f, -0.3f, 0.32f, 0.95f, 0.32f, 0xB8ACA2, 0.03f).With(new Bricks(0.14f));
            house.At(0f, 1.36f, 0.86f, static paw =>
            {
                paw.Cone(0f, -0.04f, 0f, 0.26f, 0.26f, 0.07f, Cream, 0.02f).Turn(90f, 0f, 0f);
                paw.Ellipsoid(0f, -0.05f, 0.05f, 0.11f, 0.085f, 0.03f, 0x55804A);
                foreach (var (x, y) in ((float, float)[])[(-0.13f, 0.045f), (-0.045f, 0.11f), (0.045f, 0.11f), (0.13f, 0.045f)]) paw.Ball(x, y, 0.05f, 0.038f, 0x55804A);
            });
        });
        model.At(1.05f, 0.05f, 1.05f, static logs =>
        {
            // Three, two and one: each layer is shifted by half a log and raised by 0.16, about
            // what round logs of radius 0.09 need to rest in the hollows below.
            foreach (var (x, y) in ((float, float)[])[(-0.18f, 0.09f), (0f, 0.09f), (0.18f, 0.09f), (-0.09f, 0.25f), (0.09f, 0.25f), (0f, 0.41f)])
            {
                logs.Rod(x, y, -0.2f, x, y, 0.2f, 0.09f, 0.09f, DarkWood).With(new Bark());
                logs.Cone(x, y - 0.02f, 0.28f, 0.07f, 0.07f, 0.04f, 0xE5BE88, 0.01f).Turn(90f, 0f, 0f);
            }
        }, turn: 20f);
        model.At(-1.05f, 0.05f, 1.0f, static bench => Decorations.Bench(bench), scale: 0.95f);
    }

    /// <summary>Its roof is a drawing board, on which somebody is just planning the next carousel.</summary>
    public static void DrawingOffice(Model model)
    {
        // In degrees, and shared by the cut through the walls and the board laid on it, so that
        // both keep the same tilt. Being a constant, it may be used in the static lambda.
        const float slope = 23f;
        model.GardenPlinth(3.9f, 3.9f);
        model.At(-0.1f, 0.05f, -0.55f, static house =>
        {
            house.Box(0f, 0f, 0f, 3.0f, 2.05f, 2.1f, Cream, 0.04f);
            // Slices the box off at a slant. Turned and moved, the underside passes near y 1.48 at
            // z 0.03, where the board is placed below. The walls keep about 1.05 at the front and
            // 1.94 at the back; a lower box would no longer reach the slope everywhere.
            house.Box(0f, 1.40f, 0f, 4f, 2f, 4f, Cream, 0f).Turn(slope, 0f, 0f).Move(0f, 0f, 0.42f).Cut();
            house.Box(0f, 0f, 0f, 3.04f, 0.22f, 2.14f, 0x4F86C0, 0.04f);
            house.At(-0.95f, 0f, 1.05f, static door => door.Door(0xF2A03A), scale: 1.3f);
            foreach (var x in (float[])[-0.05f, 0.85f]) house.At(x, 0.36f, 1.05f, static window => window.WindowWithFlowers(0.60f, 0.40f));
            // The window further back may be taller, because the wall rises towards the back.
            foreach (var (z, height) in ((float, float)[])[(0.50f, 0.45f), (-0.35f, 0.85f)]) house.At(1.5f, 0.36f, z, window => window.Window(0.60f, height), turn: 90f);
            house.At(new Vector3(0f, 1.50f, 0.02f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, slope * MathF.PI / 180f), Board);
        });
        model.At(1.25f, 0.05f, 1.25f, Plans);
        model.At(-1.55f, 0.05f, 1.15f, static pot => pot.Pot(), scale: 1.6f);
    }

    /// <summary>
    /// Laid out flat, as the caller tilts the whole board: z runs down the slope to the front and y
    /// is the height above the wood. Layers rise in small steps, wood to 0.07, paper to 0.09 and
    /// white lines to 0.105, so that none is buried.
    /// </summary>
    private static void Board(Model model)
    {
        model.Box(0f, -0.06f, 0f, 3.35f, 0.13f, 2.65f, Wood, 0.04f).With(new Planks(0.28f, Axis3.X));
        model.Box(0.05f, 0.06f, 0f, 2.85f, 0.03f, 2.2f, 0x3D78CC, 0.01f).With(new Slabs(0.2f));
        model.Rod(-1.40f, 0.16f, -1.04f, -1.40f, 0.16f, 1.04f, 0.10f, 0.10f, 0x5C96E0);
        model.Box(1.52f, 0.06f, 0f, 0.20f, 0.04f, 2.45f, Mustard, 0.01f).With(new Stripes(0xE09A28, 0.2f, Axis3.Z));

        // The carousel from above, and its measure.
        model.At(-0.25f, 0f, 0f, static carousel =>
        {
            foreach (var radius in (float[])[0.24f, 0.82f]) carousel.Ring(0f, 0.09f, 0f, radius, 0.028f, White);
            // Spokes of 0.56 centred at 0.53 run from 0.25 to 0.81 and so join the two rings.
            // Change a ring and both numbers must change.
            carousel.Around(8, 0.53f, static (spoke, _) => spoke.Box(0f, 0.075f, 0f, 0.035f, 0.03f, 0.56f, White, 0.005f));
        });
        // The measuring line is as long as the outer ring is wide, twice 0.82, and the end marks
        // stand at that radius.
        model.Box(0.95f, 0.075f, 0f, 0.035f, 0.03f, 1.65f, White, 0.005f);
        foreach (var z in (float[])[-0.82f, 0.82f]) model.Box(0.95f, 0.075f, z, 0.26f, 0.03f, 0.035f, White, 0.005f);

        // Built upwards from its point at the origin, so the place given here is where it writes:
        // about 0.82 from the carousel's centre, on the outer ring. These angles are radians,
        // unlike the degrees of turn.
        model.At(new Vector3(0.48f, 0.08f, 0.38f), Quaternion.CreateFromYawPitchRoll(0.5f, -0.62f, -0.42f), static pencil =>
        {
            pencil.Cone(0f, 0f, 0f, 0.010f, 0.06f, 0.12f, Dark, 0.004f);
            pencil.Cone(0f, 0.09f, 0f, 0.05f, 0.17f, 0.28f, 0xF7DCB0, 0.01f);
            pencil.Cone(0f, 0.36f, 0f, 0.17f, 0.17f, 1.20f, Coral, 0.02f).With(new Segments(0xE05548, 3));
            pencil.Cone(0f, 1.54f, 0f, 0.18f, 0.18f, 0.14f, 0xD8DEE6, 0.02f).Shiny();
            pencil.Cone(0f, 1.66f, 0f, 0.165f, 0.15f, 0.18f, Pink, 0.05f);
        });
    }

    /// <summary>A table outside with a small model of what will be, and rolls of paper beside it.</summary>
    private static void Plans(Model model)
    {
        // Feet stand wider than the tops, which come in to 0.85 of the distance and end inside the
        // table top.
        foreach (var (x, z) in ((float, float)[])[(-0.36f, -0.24f), (0.36f, -0.24f), (-0.36f, 0.24f), (0.36f, 0.24f)])
            model.Rod(x, 0f, z, x * 0.85f, 0.34f, z * 0.85f, 0.028f, 0.028f, DarkWood);
        model.Box(0f, 0.32f, 0f, 0.92f, 0.06f, 0.66f, White, 0.015f);
        model.Cone(0.12f, 0.38f, 0f, 0.22f, 0.22f, 0.04f, Wood, 0.01f);
        model.Cone(0.12f, 0.42f, 0f, 0.03f, 0.03f, 0.20f, Cream, 0.005f);
        model.Cone(0.12f, 0.58f, 0f, 0.25f, 0.02f, 0.16f, Coral, 0.01f).With(new Segments(White, 6));
        for (var i = 0; i < 5; i++)
        {
            // 1.257 is about a fifth of a full circle in radians, which spaces the five seats
            // evenly around the post at x 0.12.
            var (x, z) = MathF.SinCos(i * 1.257f);
            model.Ball(0.12f + x * 0.16f, 0.48f, z * 0.16f, 0.034f, i % 2 == 0 ? Mustard : Teal);
        }

        model.Cone(-0.62f, 0f, 0.05f, 0.12f, 0.14f, 0.24f, 0xC99A5C, 0.02f).With(new Rings(0.04f));
        // The rolls start inside the basket and lean outwards, since their upper ends are scaled
        // away from the table's middle: z 0.10 becomes 0.14, while z 0 stays.
        foreach (var (x, z, color) in ((float, float, int)[])[(-0.66f, 0f, White), (-0.58f, 0.02f, 0x5C96E0), (-0.62f, 0.10f, Cream)])
            model.Rod(x, 0.1f, z, x * 1.08f, 0.46f, z * 1.4f, 0.038f, 0.038f, color);
    }
}
