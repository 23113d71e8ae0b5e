/*
 * Builds six small places for guests, each from a public method that fills the model it is given,
 * with the ground first and the house, furniture and decoration on top. Parts that share a
 * position or a turn go into a nested At, whose callback works in its own coordinates. Duck,
 * Hammock and PaperWindmill are such parts: the washroom carries a Duck on its roof, the grove
 * hangs three Hammocks, and the barrow holds six windmills. Most shapes stand still; the cart's
 * lamp and the balloons are built inside Moving, because they depend on the moment.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Smaller comforts for guests: to wash, to rest, to be patched up.</summary>
internal static class Stalls
{
    /// <summary>A bathing hut with tiles, and a duck that would like to swim.</summary>
    public static void Washroom(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(-0.05f, 0.05f, -0.20f, static house =>
        {
            house.Box(0f, 0f, 0f, 1.36f, 0.86f, 1.0f, 0xE6F7FA, 0.05f).With(new Stripes(0x8FD4E8, 0.34f, Axis3.X));
            house.Box(0f, 0f, 0f, 1.39f, 0.22f, 1.03f, White, 0.03f).With(new Bricks(0.16f));
            house.TiledRoof(0f, 0.86f, 0f, 1.70f, 0.60f, 1.36f, 0x3FA8D8, 0.40f);
            foreach (var (x, color) in ((float, int)[])[(-0.34f, Teal), (0.34f, Coral)])
            {
                house.At(x, 0f, 0.50f, door => door.Door(color), scale: 1.05f);
                house.At(x, 0.70f, 0.53f, sign =>
                {
                    sign.Cone(0f, -0.02f, 0f, 0.10f, 0.10f, 0.04f, White, 0.012f).Turn(90f, 0f, 0f);
                    sign.Ball(0f, 0.045f, 0.025f, 0.028f, color);
                    // The two figures on the door signs differ here: the Coral one gets a wide
                    // skirt of 0.052, the other a foot of 0.034. The colour decides the shape, so
                    // a new colour in the list above would change the figure too.
                    sign.Cone(0f, -0.055f, 0.025f, color == Coral ? 0.052f : 0.034f, 0.018f, 0.075f, color, 0.006f);
                });
            }

            foreach (var z in (float[])[-0.22f, 0.22f]) house.At(0.69f, 0.54f, z, static window => window.RoundWindow(0.10f), turn: 90f);
            // The roof ends at 0.86 + 0.60 = 1.46, so at 1.38 the duck sinks a little into the
            // ridge and doesn't balance on an edge.
            house.At(0f, 1.38f, 0.02f, Duck, turn: 38f, scale: 1.25f);
        });
        model.At(0.74f, 0.05f, 0.64f, static basin =>
        {
            basin.Cone(0f, 0f, 0f, 0.07f, 0.05f, 0.26f, White, 0.015f);
            basin.Cone(0f, 0.24f, 0f, 0.08f, 0.17f, 0.09f, White, 0.02f).Shiny();
            basin.At(0f, 0.305f, 0f, static water => water.Pool(0.135f, 0.03f, 14f));
            basin.Rod(0f, 0.32f, -0.13f, 0f, 0.46f, -0.12f, 0.014f, 0.014f, Mustard).Shiny();
            // Starts where the upright pipe ends, at 0.46 and -0.12, so the two rods read as one
            // bent tap. Move both points together.
            basin.Rod(0f, 0.46f, -0.12f, 0f, 0.44f, -0.02f, 0.014f, 0.014f, Mustard).Shiny();
        });
        model.At(-0.74f, 0.05f, 0.68f, static pot => pot.Pot(Sky));
    }

    /// <summary>Where it sits there is water, and soap.</summary>
    public static void Duck(Model model)
    {
        const int yellow = 0xFFD23F;
        // While Blend is above zero, body, tail and head flow into one another. It returns to 0
        // before beak, wings and eyes, which should keep their own outlines.
        model.Blend = 0.04f;
        model.Ellipsoid(0f, 0.11f, 0f, 0.17f, 0.13f, 0.22f, yellow).Shiny(0.4f);
        model.Ellipsoid(0f, 0.19f, -0.19f, 0.07f, 0.06f, 0.08f, yellow).Turn(30f, 0f, 0f).Shiny(0.4f);
        model.Ball(0f, 0.33f, 0.11f, 0.125f, yellow).Shiny(0.4f);
        model.Blend = 0f;
        model.Ellipsoid(0f, 0.30f, 0.235f, 0.065f, 0.024f, 0.055f, 0xF5832A);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.15f, 0.14f, -0.02f, 0.04f, 0.07f, 0.12f, 0xF7C02E).Turn(12f, 0f, 0f);
            model.Ball(side * 0.062f, 0.365f, 0.205f, 0.024f, Dark).Shiny();
        }
    }

    /// <summary>A cup as high as a house, with cream.</summary>
    public static void CocoaCorner(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        // A cone takes the height of its foot, then the lower radius, the upper radius and its own
        // height. The cup therefore widens from 0.50 to 0.64 and ends at 0.97, which is why the
        // rim lies at 0.96 and the cocoa fills 0.90 to 0.96.
        model.Cone(0f, 0.05f, -0.12f, 0.50f, 0.64f, 0.92f, Coral, 0.05f).Shiny(0.3f);
        model.Cone(0f, 0.30f, -0.12f, 0.585f, 0.60f, 0.10f, White, 0.02f);
        model.Ring(0f, 0.96f, -0.12f, 0.61f, 0.05f, White);
        model.Cone(0f, 0.90f, -0.12f, 0.57f, 0.57f, 0.06f, 0x7A4226, 0.02f);
        // Turned upright, the ring spans 0.46 to 0.86 sideways. The cup is about 0.58 wide at this
        // height, so the inner part of the ring vanishes in the wall and the rest is the handle.
        model.Ring(0.66f, 0.58f, -0.12f, 0.20f, 0.06f, Coral).Turn(90f, 0f, 0f).Shiny(0.3f);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-0.2f, 1.0f, -0.2f, 0.24f), (0.18f, 1.0f, -0.25f, 0.25f), (0f, 1.02f, 0.08f, 0.25f),
             (0f, 1.18f, -0.12f, 0.20f), (0.02f, 1.34f, -0.1f, 0.10f)])
            model.Ball(x, y, z, size, Cream).Smooth(0.05f).With(new Lumps(20f, 0.008f));
        model.At(-0.28f, 1.30f, -0.2f, static steam => steam.Steam(0.5f, 0.09f));
        model.Rod(0.30f, 1.05f, -0.05f, 0.48f, 1.55f, -0.1f, 0.045f, 0.045f, 0x9C5A34).With(new Rings(0.08f));
        // Hollows out the serving hatch. The box starts at a depth of 0.27, while the cup's front
        // lies between about 0.44 and 0.48 here, so the opening goes roughly 0.2 deep. The counter
        // and the small cups come after the cut, since they reach into the same space.
        model.Box(0f, 0.42f, 0.42f, 0.56f, 0.30f, 0.3f, 0x5A2A2E, 0.03f).Cut();
        model.Box(0f, 0.38f, 0.50f, 0.68f, 0.04f, 0.2f, Wood, 0.015f);
        foreach (var x in (float[])[-0.18f, 0.02f, 0.2f]) model.Cone(x, 0.42f, 0.51f, 0.035f, 0.05f, 0.07f, White, 0.01f);
        model.At(0f, 0.80f, 0.42f, static awning => awning.Awning(0.82f, 0x9C5A34, Cream));
        model.At(-0.68f, 0.05f, 0.62f, static parasol => parasol.Parasol(Mustard), scale: 0.9f);
        model.At(0.72f, 0.05f, 0.66f, static slate => slate.Slate(), turn: -14f);
    }

    /// <summary>
    /// Three hammocks around a table, the third turned by a quarter to close the right side. Palms
    /// take three corners and leave the front right one free. Their turn is worked out from their
    /// place, so that they don't look alike: -115.5, 29.5 and -35 degrees.
    /// </summary>
    public static void HammockGrove(Model model)
    {
        model.Lawn(2.86f);

        // Palms stand behind: nothing hangs over those who sleep in front.
        foreach (var (x, z) in ((float, float)[])[(-1.05f, -1.05f), (1.05f, -1.1f), (-1.1f, 1.05f)]) model.At(x, 0.03f, z, Plants.Palm, turn: x * 70f + z * 40f, scale: 1.12f);
        model.At(-0.10f, 0.03f, -0.62f, static bed => Hammock(bed, Mustard));
        model.At(0.22f, 0.03f, 0.98f, static bed => Hammock(bed, Coral));
        model.At(1.02f, 0.03f, -0.02f, static bed => Hammock(bed, Teal), turn: 90f);
        model.At(0.05f, 0.03f, 0.18f, static table =>
        {
            table.Cone(0f, 0f, 0f, 0.13f, 0.11f, 0.20f, DarkWood).With(new Bark());
            table.Cone(0f, 0.19f, 0f, 0.25f, 0.25f, 0.04f, Wood, 0.01f).With(new Rings(0.05f));
            table.Ball(-0.08f, 0.31f, 0.04f, 0.09f, 0x8A5A36).With(new Bark());
            table.Rod(-0.06f, 0.38f, 0.04f, 0.0f, 0.51f, 0.06f, 0.012f, 0.012f, Coral);
            table.Cone(0.12f, 0.23f, 0f, 0.04f, 0.055f, 0.11f, Mustard).Shiny();
        });
    }

    /// <summary>Striped cloth between two posts, with a pillow and somebody's hat.</summary>
    private static void Hammock(Model model, int color)
    {
        const int strips = 11;
        const float length = 1.06f;
        for (var i = 0; i < strips; i++)
        {
            // Runs from -0.909 for the first strip through 0 for the sixth to 0.909 for the last:
            // the middle of each strip, as a share of half the length.
            var way = (i + 0.5f) / strips * 2f - 1f;
            // The cloth sags as a parabola: 0.27 high in the middle, about 0.485 at the outer
            // strips. Strips are a fifth wider than their spacing, so no gaps open between them.
            // The tilt follows the slope of the curve: 2 * 0.26 / 0.53 is 0.98, which leans the
            // outer strips by about 42 degrees. A new length or sag needs a new 0.98.
            model.Box(way * length / 2f, 0.27f + 0.26f * way * way, 0f, length / strips * 1.2f, 0.045f, 0.50f, i % 2 == 0 ? color : White, 0.015f)
                .Turn(0f, 0f, MathF.Atan(way * 0.98f) * 180f / MathF.PI);
        }

        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(side * 0.80f, 0f, 0f, side * 0.80f, 0.80f, 0f, 0.045f, 0.040f, DarkWood);
            model.Ball(side * 0.80f, 0.83f, 0f, 0.058f, color).Shiny();
            // Three cords gather the cloth's edge to one point on the post. They start at 0.53,
            // the height the parabola reaches at its very end, 0.27 + 0.26.
            foreach (var edge in (float[])[-0.22f, 0f, 0.22f]) model.Rod(side * length * 0.49f, 0.53f, edge, side * 0.78f, 0.74f, 0f, 0.012f, 0.012f, Cream);
        }

        // Pillow and hat lie on the cloth by fixed heights: at -0.34 the curve stands at about
        // 0.38, and the cloth is 0.045 thick. If the sag changes, these have to follow.
        model.Ellipsoid(-0.34f, 0.42f, 0f, 0.10f, 0.06f, 0.18f, Cream);
        model.Cone(0.04f, 0.31f, 0.02f, 0.15f, 0.15f, 0.02f, 0xF4DC92, 0.008f);
        model.Cone(0.04f, 0.32f, 0.02f, 0.085f, 0.07f, 0.08f, 0xF4DC92, 0.02f);
        model.Ring(0.04f, 0.335f, 0.02f, 0.080f, 0.014f, color);
    }

    /// <summary>
    /// A yellow house at the back of a deck, with a hatch, a door and a thatched roof that carries
    /// a stack of pancakes. House, roof and stack share a centre near -0.2 and -0.55, so moving one
    /// means moving all of them.
    /// </summary>
    public static void PancakePorch(Model model)
    {
        model.Deck(2.86f, 2.86f);
        model.Box(-0.2f, 0.07f, -0.55f, 1.9f, 0.92f, 1.3f, 0xFFD98A, 0.05f);
        model.Box(-0.2f, 0.07f, -0.55f, 1.93f, 0.26f, 1.33f, DarkWood, 0.04f).With(new Planks(0.12f, Axis3.X));
        // The front wall stands at -0.55 + 0.65 = 0.10. This cut runs from -0.04 to 0.16, so it
        // breaks through the surface and leaves a niche 0.14 deep; the counter is added
        // afterwards.
        model.Box(0.1f, 0.44f, 0.06f, 0.9f, 0.36f, 0.2f, 0x5A3A2E, 0.03f).Cut();
        model.Box(0.1f, 0.40f, 0.15f, 1.02f, 0.045f, 0.22f, Wood, 0.015f);
        model.At(-0.8f, 0.07f, 0.11f, static door => door.Door(Coral), scale: 1.15f);
        model.At(0.1f, 0.90f, 0.10f, static awning => awning.Awning(1.2f, Coral, White));
        model.At(0.75f, 0.46f, -0.55f, static window => window.ShutteredWindow(0.36f, 0.32f, Coral), turn: 90f);
        model.Roof(-0.2f, 0.97f, -0.55f, 2.2f, 0.36f, 1.6f, 0xE8B45A, 0.6f, 0.04f).With(new Thatch());

        // The stack on the roof, with butter and syrup.
        for (var i = 0; i < 4; i++) model.Cone(-0.2f + (i % 2) * 0.04f, 1.24f + i * 0.13f, -0.55f, 0.60f, 0.60f, 0.13f, i % 2 == 0 ? 0xE8A24A : 0xF2B860, 0.06f);
        // Four pancakes of 0.13 starting at 1.24 end at 1.76. The syrup begins at 1.75 and ends at
        // 1.80, and the butter at 1.79 sinks slightly into it. Another pancake would lift all
        // three numbers.
        model.Cone(-0.19f, 1.75f, -0.55f, 0.44f, 0.40f, 0.05f, 0xB45A1E, 0.02f).Shiny();
        // Syrup runs down at uneven angles, in radians. Each run starts inside the pool at 0.42
        // and ends at 0.64, just outside the pancakes' radius of 0.60, while it falls from 1.76 to
        // 1.48. The first three have a positive sine and come down in front, the last at the back.
        foreach (var angle in (float[])[0.4f, 1.5f, 2.6f, 4.4f])
            model.Rod(
                -0.19f + 0.42f * MathF.Cos(angle), 1.76f, -0.55f + 0.42f * MathF.Sin(angle),
                -0.19f + 0.64f * MathF.Cos(angle), 1.48f, -0.55f + 0.64f * MathF.Sin(angle), 0.06f, 0.05f, 0xB45A1E)
                .Shiny();
        model.Box(-0.19f, 1.79f, -0.55f, 0.26f, 0.10f, 0.26f, 0xFFF0A0, 0.04f).Turn(0f, 25f, 0f);
        model.At(0.95f, 0.07f, 0.95f, static parasol => parasol.Parasol(Mustard), scale: 1.25f);
        model.At(-0.75f, 0.07f, 1.05f, static parasol => parasol.Parasol(Coral), scale: 1.25f);
        model.At(1.2f, 0.07f, -1.0f, static pot => pot.Pot(), scale: 1.3f);
    }

    /// <summary>A house that has been patched up itself, and a little cart that comes for whoever can't walk.</summary>
    public static void PlasterPost(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(-0.08f, 0.05f, -0.22f, static house =>
        {
            house.Walls(1.30f, 0.84f, 0.98f, White, 0x7CCFC6);
            house.TiledRoof(0f, 0.84f, 0f, 1.62f, 0.56f, 1.32f, Coral, 0.40f);
            house.At(-0.34f, 0f, 0.49f, static door => door.Door(Teal), scale: 1.05f);
            house.At(0.30f, 0.36f, 0.49f, static window => window.ShutteredWindow(0.27f, 0.27f, Coral));
            house.At(0.66f, 0.36f, 0f, static window => window.ShutteredWindow(0.27f, 0.27f, Coral), turn: 90f);

            // A plaster that could mend a giant.
            house.At(new Vector3(0.02f, 1.18f, 0.34f), Quaternion.CreateFromYawPitchRoll(0f, -0.75f, 0.35f), static plaster =>
            {
                // A rod with thick round ends makes the plaster; most of it disappears in the
                // roof. The pad reaches 0.18 forward, a hair beyond the rod's radius of 0.17, so
                // it shows as a raised square.
                plaster.Rod(-0.34f, 0f, 0f, 0.34f, 0f, 0f, 0.17f, 0.17f, 0xF7C592);
                plaster.Box(0f, -0.135f, 0.10f, 0.27f, 0.27f, 0.16f, Cream, 0.05f);
                // Holes on both sides of the pad. At 0.06 above or below the middle the rod's
                // surface lies 0.159 forward, so balls at 0.155 look like dots sunk into it.
                foreach (var x in (float[])[-0.37f, -0.25f, 0.25f, 0.37f])
                    foreach (var y in (float[])[-0.06f, 0.06f]) plaster.Ball(x, y, 0.155f, 0.018f, 0xC98A52);
            });
            house.At(0f, 1.42f, -0.1f, static sign =>
            {
                sign.Rod(0f, -0.1f, 0f, 0f, 0.10f, 0f, 0.03f, 0.03f, White);
                sign.Cone(0f, 0.14f, 0f, 0.20f, 0.20f, 0.08f, White, 0.02f).Turn(90f, 0f, 0f);
                sign.At(0f, 0.18f, 0.05f, static heart => heart.Heart(0.85f, Coral));
            }, turn: 45f);
        });
        model.At(0.48f, 0.05f, 0.64f, static cart =>
        {
            cart.Box(-0.06f, 0.09f, 0f, 0.46f, 0.26f, 0.30f, White, 0.06f);
            cart.Box(-0.06f, 0.17f, 0f, 0.47f, 0.06f, 0.31f, Coral, 0.01f);
            cart.Box(0.24f, 0.09f, 0f, 0.20f, 0.17f, 0.28f, White, 0.05f);
            cart.Box(0.17f, 0.20f, 0f, 0.06f, 0.12f, 0.26f, Glass, 0.02f).Shiny();
            cart.At(-0.10f, 0.25f, 0.155f, static heart => heart.Heart(0.36f, 0xE8402F));
            // The lamp blinks once in a round: light blue and glowing while the moment is below
            // 0.5, darker and without glow from 0.5 on. Colour and glow test the same limit and
            // should change together.
            cart.Moving(static (lamp, moment) =>
                lamp.Cone(-0.06f, 0.34f, 0f, 0.045f, 0.035f, 0.06f, moment < 0.5f ? 0x6FC4FF : 0x3A86D8, 0.015f)
                    .Glowing(moment < 0.5f ? 0.8f : 0f));
            foreach (var x in (float[])[-0.19f, 0.22f])
                foreach (var z in (float[])[-0.14f, 0.14f])
                {
                    cart.Cone(x, 0.045f, z, 0.075f, 0.075f, 0.05f, Dark, 0.015f).Turn(90f, 0f, 0f);
                    // The hub is pushed out by the factor 1.12, from 0.14 to about 0.157, so it
                    // shows on the outer side of the wheel on both sides of the cart.
                    cart.Ball(x, 0.07f, z * 1.12f, 0.03f, Mustard);
                }
        }, turn: -8f);
        model.At(-0.76f, 0.05f, 0.70f, static pot => pot.Pot(Coral));
    }

    /// <summary>So many balloons that the barrow would like to fly.</summary>
    public static void BalloonBarrow(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(0f, 0.05f, 0.02f, static barrow =>
        {
            barrow.Box(0f, 0.24f, 0f, 1.02f, 0.34f, 0.66f, Purple, 0.06f).With(new Stripes(0xBFA6F4, 0.204f, Axis3.X));
            barrow.Box(0f, 0.55f, 0f, 1.12f, 0.06f, 0.76f, White, 0.02f);
            foreach (var x in (float[])[-0.50f, 0.50f]) barrow.Rod(x, 0.58f, -0.30f, x, 1.10f, -0.30f, 0.022f, 0.022f, White);
            barrow.Rod(-0.50f, 1.10f, -0.30f, 0.50f, 1.10f, -0.30f, 0.022f, 0.022f, White);
            // The callback holds the loop's one variable, not a copy, so it relies on At running
            // it before the next pass. Run later, it would read 6, and the windmill has six
            // colours, 0 to 5.
            for (var i = 0; i < 6; i++) barrow.At(-0.42f + i * 0.168f, 0.94f, -0.28f, wind => PaperWindmill(wind, i));
            foreach (var x in (float[])[-0.32f, 0.32f]) barrow.At(x, 0.20f, 0.37f, static wheel => wheel.Wheel(0.20f));
            foreach (var z in (float[])[-0.22f, 0.22f]) barrow.Rod(0.50f, 0.40f, z, 0.86f, 0.50f, z, 0.026f, 0.026f, DarkWood);
            barrow.Box(0.30f, 0.60f, 0.16f, 0.26f, 0.12f, 0.22f, Mustard, 0.02f);
            // The remainder picks the column and the whole division the row, which gives two rows
            // of three: ball 4 lands at 0.30 and 0.20.
            for (var i = 0; i < 6; i++) barrow.Ball(0.23f + i % 3 * 0.07f, 0.73f, 0.11f + i / 3 * 0.09f, 0.045f, i % 2 == 0 ? Coral : Teal).Shiny();
        });
        // Stands outside the barrow's At, so these positions are measured from the plinth's origin
        // and don't follow the barrow if it moves.
        model.Moving(static (bunch, moment) =>
        {
            var colors = (int[])[Coral, Mustard, Teal, Pink, Sky, Purple, 0x86C93F];
            for (var i = 0; i < 17; i++)
            {
                // Each balloon goes about 137.5 degrees further round than the last, and the
                // square root below widens the circle ever more slowly: 0 for the first, 0.62 for
                // the last. Together they spread the bunch evenly, without visible rows.
                var angle = i * 2.39996f;
                var reach = 0.155f * MathF.Sqrt(i);
                // One full sine wave per round, so the end meets the beginning without a jump. The
                // 0.13 per balloon shifts their swings against each other; without it the bunch
                // would sway as one block.
                var swing = 0.035f * MathF.Sin((moment + i * 0.13f) * MathF.Tau);
                // Balloons further out hang lower, which rounds the bunch into a dome, and odd
                // ones sit 0.10 higher so that neighbours overlap less stiffly. The last, at 0.62,
                // comes to about 1.45.
                var (x, y, z) = (MathF.Cos(angle) * reach - 0.12f + swing, 1.98f - reach * 0.85f + i % 2 * 0.10f, MathF.Sin(angle) * reach * 0.85f + swing * 0.5f);
                // All strings leave one fixed point above the barrow. The upper end stops 0.18
                // below the balloon's centre, inside its half height of 0.20, so no gap shows
                // while it swings.
                bunch.Rod(-0.14f, 0.66f, 0.06f, x, y - 0.18f, z, 0.007f, 0.007f, White);
                bunch.Ellipsoid(x, y, z, 0.165f, 0.20f, 0.165f, colors[i % colors.Length]).Shiny(0.8f);
                bunch.Cone(x, y - 0.225f, z, 0.03f, 0.008f, 0.03f, colors[i % colors.Length], 0.004f);
            }
        });
        model.At(-0.70f, 0.05f, 0.66f, static slate => slate.Slate(), turn: 16f);
    }

    /// <summary>
    /// Number picks the colour, so it must lie between 0 and 5, and it also turns the wheel by as
    /// many radians, so that no two in the row stand alike.
    /// </summary>
    private static void PaperWindmill(Model model, int number)
    {
        var colors = (int[])[Coral, Mustard, Teal, Pink, Sky, 0x86C93F];
        model.Rod(0f, -0.32f, 0f, 0f, 0f, 0f, 0.008f, 0.008f, White);
        for (var i = 0; i < 4; i++)
        {
            // SinCos gives the sine first, so x takes the sine and the angle counts clockwise from
            // the top. For number 0, blade 1 points right at x = 1, and the turn below comes to 90
            // - 90 + 25 = 25 degrees: along its own direction, plus the slant that makes it a
            // windmill. The factor 57.3 brings number from radians to degrees.
            var (x, y) = MathF.SinCos(i * MathF.PI / 2f + number);
            model.Ellipsoid(x * 0.042f, y * 0.042f, 0.012f, 0.042f, 0.022f, 0.008f, i % 2 == 0 ? colors[number] : White).Turn(0f, 0f, 90f - (i * 90f + number * 57.3f) + 25f);
        }

        model.Ball(0f, 0f, 0.022f, 0.012f, Mustard);
    }
}
