/*
 * Adds small building parts to a Model through extension methods, each written around a local
 * origin so that callers can place, turn and scale it. Larger parts are put together from smaller
 * ones: ShutteredWindow goes through WindowWithFlowers to Window and FlowerBox, Door hangs a
 * Lantern, Hatch an Awning, and Chimney gives off Steam. GardenPlinth and Lawn share Edging for
 * their overgrown border. Flag, Pool, Jets and Steam hand a callback to Model.Moving, which builds
 * their shapes from a given moment; the formulas in Flag, Jets and Steam are made to join up when
 * it passes from 1 back to 0. The class keeps no state, but Flag and Heart set Blend while they
 * build and put it back to 0.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>
/// The vocabulary of our buildings: windows, doors, awnings, roofs, pots. Each faces +Z and stands on its own origin, to be
/// put in place with <see cref="Model.At"/>.
/// </summary>
internal static class Details
{
    /// <summary>
    /// The origin is the middle of the lower edge, and the outside measures width + 0.07 by height
    /// + 0.07. The glass starts 0.035 up, which leaves an even border, and each layer stands a
    /// little further forward than the one behind, so that none is hidden.
    /// </summary>
    public static void Window(this Model model, float width, float height, int frame = White)
    {
        model.Box(0f, 0f, 0f, width + 0.07f, height + 0.07f, 0.05f, frame);
        model.Box(0f, 0.035f, 0.012f, width, height, 0.05f, Glass, 0.01f).Shiny(0.5f).With(new Reflection(0.16f));
        model.Box(0f, 0.035f, 0.03f, 0.018f, height, 0.03f, frame, 0.004f);
        model.Box(0f, 0.035f + height * 0.55f, 0.03f, width, 0.018f, 0.03f, frame, 0.004f);
    }

    /// <summary>
    /// Unlike Window, this one is centred on its origin: the discs start half their thickness below
    /// it and are then turned to face forwards.
    /// </summary>
    public static void RoundWindow(this Model model, float radius, int frame = White)
    {
        model.Cone(0f, -0.025f, 0f, radius + 0.035f, radius + 0.035f, 0.05f, frame, 0.01f).Turn(90f, 0f, 0f);
        model.Cone(0f, -0.025f, 0.02f, radius, radius, 0.05f, Glass, 0.01f).Turn(90f, 0f, 0f).Shiny();
    }

    public static void FlowerBox(this Model model, float width)
    {
        model.Box(0f, 0f, 0.05f, width, 0.07f, 0.09f, DarkWood, 0.015f);
        // The division is cut down to a whole number: a width of 0.35 gives 5 plants, with centres
        // from -0.14 to 0.14. Below 0.06 there are none, and the loop with its division by plants
        // is skipped.
        var plants = (int)(width / 0.06f);
        for (var i = 0; i < plants; i++)
        {
            var x = (i + 0.5f) / plants * width - width / 2f;
            model.Ball(x, 0.085f, 0.05f, 0.042f, DarkLeaf);
            model.Ball(x + 0.01f, 0.12f, 0.075f, 0.026f, (i % 3) switch { 0 => Pink, 1 => Mustard, _ => Coral });
        }
    }

    public static void WindowWithFlowers(this Model model, float width, float height, int frame = White)
    {
        model.Window(width, height, frame);
        // The box is 0.07 high, so its top at 0.01 just overlaps the bottom of the frame, and it
        // is slightly wider than the frame.
        model.At(0f, -0.06f, 0f, box => box.FlowerBox(width + 0.08f));
    }

    /// <summary>
    /// Frame, door and pane are boxes set further and further forward, so each shows in front of
    /// the last. The origin is on the ground in the middle of the doorway.
    /// </summary>
    public static void Door(this Model model, int color)
    {
        model.Box(0f, 0f, 0f, 0.34f, 0.58f, 0.05f, White, 0.03f);
        model.Box(0f, 0f, 0.015f, 0.27f, 0.535f, 0.05f, color, 0.03f).With(new Planks(0.09f, Axis3.X));
        model.Box(0f, 0.30f, 0.03f, 0.15f, 0.15f, 0.04f, Glass, 0.03f).Shiny();
        model.Ball(0.09f, 0.24f, 0.05f, 0.017f, Mustard).Shiny();
        model.Box(0f, 0f, 0.08f, 0.40f, 0.035f, 0.14f, Stone, 0.01f);
        // The frame ends at x = 0.17, so the lamp hangs clear of it. Its bracket reaches back to
        // -0.04 in its own space, which puts the wall end at z = 0.02.
        model.At(0.235f, 0.40f, 0.06f, Lantern);
    }

    /// <summary>A small lamp on a wall that somebody always leaves on.</summary>
    public static void Lantern(this Model model)
    {
        model.Rod(0f, 0.10f, -0.04f, 0f, 0.11f, 0.015f, 0.010f, 0.010f, Dark);
        // Glass, lid and base overlap by a few thousandths, so no gap opens between them.
        model.Cone(0f, 0.005f, 0.015f, 0.024f, 0.034f, 0.075f, 0xFFDF80, 0.008f).Glowing(0.7f);
        model.Cone(0f, 0.075f, 0.015f, 0.045f, 0.008f, 0.035f, Dark, 0.004f);
        model.Cone(0f, -0.01f, 0.015f, 0.030f, 0.030f, 0.018f, Dark, 0.004f);
    }

    /// <summary>Striped cloth with a scalloped hem; its origin is where it meets the wall.</summary>
    public static void Awning(this Model model, float width, int first, int second)
    {
        // One stripe for about each 0.13 of width, at least three, and the final bit set to make
        // the number odd, so that both outer stripes get the first colour. A width of 0.52 gives
        // 4, which becomes 5 stripes of 0.104.
        var stripes = Math.Max(3, (int)MathF.Round(width / 0.13f)) | 1;
        var stripe = width / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var x = (i + 0.5f) * stripe - width / 2f;
            var color = i % 2 == 0 ? first : second;
            model.Box(x, -0.02f, 0.135f, stripe * 0.995f, 0.035f, 0.33f, color, 0.006f).Turn(27f, 0f, 0f);
            // These discs stand upright under the front edge of the sloping cloth and form the
            // scallops. Their height and depth are matched by hand to the 27 degree slope, so
            // change them together.
            model.Cone(x, -0.115f, 0.275f, stripe * 0.49f, stripe * 0.49f, 0.035f, color, 0.008f).Turn(90f, 0f, 0f);
        }
    }

    public static void Pot(this Model model, int flowers = Pink)
    {
        model.Cone(0f, 0f, 0f, 0.065f, 0.095f, 0.13f, Terracotta);
        model.Ring(0f, 0.125f, 0f, 0.088f, 0.016f, Terracotta);
        model.Ball(0f, 0.20f, 0f, 0.11f, DarkLeaf).With(new Lumps(50f, 0.012f));
        for (var i = 0; i < 7; i++)
        {
            // 2.4 radians is close to the golden angle of 137.5 degrees, so the blossoms spread
            // round the pot without lining up.
            var angle = i * 2.4f;
            model.Ball(MathF.Cos(angle) * 0.075f, 0.235f + 0.027f * (i % 3), MathF.Sin(angle) * 0.075f, 0.028f, i % 3 == 2 ? White : flowers);
        }
    }

    /// <summary>A table with stools under a parasol.</summary>
    public static void Parasol(this Model model, int first, int second = White)
    {
        model.Cone(0f, 0f, 0f, 0.014f, 0.014f, 0.62f, White, 0.002f);
        // The canopy's radius of 0.34 covers the stools below, whose outer edges lie at 0.23 +
        // 0.055 = 0.285.
        model.Cone(0f, 0.52f, 0f, 0.34f, 0.03f, 0.17f, first, 0.01f).With(new Segments(second, 5));
        model.Ball(0f, 0.70f, 0f, 0.026f, Mustard);
        model.Cone(0f, 0.21f, 0f, 0.15f, 0.15f, 0.025f, White, 0.01f);
        model.Cone(0f, 0f, 0f, 0.07f, 0.05f, 0.02f, DarkWood, 0.005f);
        for (var i = 0; i < 3; i++)
        {
            // 2.09 radians is a third of a circle; the 0.6 only turns the whole group.
            var angle = i * 2.09f + 0.6f;
            model.Cone(MathF.Cos(angle) * 0.23f, 0f, MathF.Sin(angle) * 0.23f, 0.035f, 0.055f, 0.12f, i == 0 ? first : Wood, 0.01f);
        }

        // The table top ends at 0.21 + 0.025 = 0.235, and what stands on it is placed from that
        // height.
        model.Cone(0.06f, 0.235f, 0.05f, 0.018f, 0.024f, 0.05f, Coral, 0.004f);
        model.Ball(-0.05f, 0.25f, 0.06f, 0.03f, Mustard);
    }

    /// <summary>Paving with a kerb.</summary>
    public static void Plinth(this Model model, float width, float depth, int color = Stone)
    {
        model.Box(0f, 0f, 0f, width, 0.045f, depth, 0xC9B49A, 0.02f);
        // The paving is inset by 0.045 on each side and stands 0.01 higher than the box below,
        // which stays visible as the kerb. Both measures must be above 0.09, or nothing is left
        // for the paving.
        model.Box(0f, 0f, 0f, width - 0.09f, 0.055f, depth - 0.09f, color, 0.02f).With(new Slabs(0.2f));
    }

    /// <summary>The same in the green, which grows over its edge.</summary>
    public static void GardenPlinth(this Model model, float width, float depth, int color = 0xEBDABF)
    {
        model.Plinth(width, depth, color);
        model.Edging(width, depth);
    }

    /// <summary>Mown grass; its edge is lost in that around it.</summary>
    public static void Lawn(this Model model, float width)
    {
        model.Box(0f, 0f, 0f, width, 0.04f, width, 0x77A847, 0.03f).With(new Sward(0x6D9F40, 0x578A38));
        model.Edging(width, width);
    }

    /// <summary>Tufts and small flowers along the edge of a square.</summary>
    private static void Edging(this Model model, float width, float depth)
    {
        // A plot of 2 by 2 gets 12 tufts. They are dealt out to the four sides in turn, so each
        // side has three whatever its length, and on an oblong the short sides look fuller.
        var count = (int)((width + depth) * 3f);
        for (var i = 0; i < count; i++)
        {
            // For a hash between 0 and 1 this runs from -0.47 to 0.47 of a side, which keeps the
            // tufts off the corners. It depends only on i and the width, so plots of equal width
            // share a pattern.
            var way = (SoftMath.Hash(i, width * 10f) - 0.5f) * 0.94f;
            var (x, z) = (i % 4) switch { 0 => (way * width, depth / 2f), 1 => (width / 2f, way * depth), 2 => (way * width, -depth / 2f), _ => (-width / 2f, way * depth) };
            var size = 0.7f + 0.5f * SoftMath.Hash(i, 3f);
            model.Ellipsoid(x, 0.015f, z, 0.075f * size, 0.055f * size, 0.075f * size, i % 3 == 0 ? DarkLeaf : 0x74BE3C).With(new Lumps(60f, 0.012f));
            // Tufts with i % 3 == 1 stay without a flower. Of the rest, even ones are white, odd
            // multiples of five coral and the others mustard: 2 is white, 3 mustard, 5 coral. The
            // height grows with the tuft, so the flower stays on top.
            if (i % 3 != 1) model.Ball(x + 0.02f, 0.07f * size, z + 0.02f, 0.020f, i % 2 == 0 ? White : i % 5 == 0 ? Coral : Mustard);
        }
    }

    public static void Deck(this Model model, float width, float depth) =>
        model.Box(0f, 0f, 0f, width, 0.07f, depth, Wood, 0.03f).With(new Planks(0.14f, Axis3.X));

    /// <summary>A roof of tiles; the ridge runs along Z unless it is turned.</summary>
    public static Shape TiledRoof(this Model model, float x, float y, float z, float width, float height, float depth, int color, float hip = 0f) =>
        model.Roof(x, y, z, width, height, depth, color, hip, 0.04f).With(new RoofTiles(0.14f)).With(new Steps(0.14f));

    /// <summary>A slate on a stand, for the day's offers.</summary>
    public static void Slate(this Model model)
    {
        model.Box(0f, 0f, 0f, 0.2f, 0.28f, 0.03f, Wood, 0.01f).Turn(-12f, 0f, 0f);
        model.Box(0f, 0.03f, 0.012f, 0.15f, 0.2f, 0.03f, Dark, 0.01f).Turn(-12f, 0f, 0f);
        // Each box is turned by itself, so the writing has to follow the slant through its own
        // depth: the lower line, 0.05 further down, sits 0.008 further forward.
        model.Box(-0.01f, 0.15f, 0.032f, 0.09f, 0.014f, 0.01f, White, 0.004f).Turn(-12f, 0f, 0f);
        model.Box(0.01f, 0.10f, 0.040f, 0.10f, 0.014f, 0.01f, Mustard, 0.004f).Turn(-12f, 0f, 0f);
    }

    /// <summary>It flutters.</summary>
    public static void Flag(this Model model, float height, int color)
    {
        model.Rod(0f, 0f, 0f, 0f, height, 0f, 0.013f, 0.013f, White);
        model.Moving((cloth, moment) =>
        {
            const int strips = 6;
            cloth.Blend = 0.02f;
            for (var i = 0; i < strips; i++)
            {
                // One pass of the moment from 0 to 1 shifts the wave by a whole period, so the
                // loop has no jump. Subtracting it makes the wave run away from the pole.
                var wave = (i * 0.17f - moment) * MathF.Tau;
                // Grows from 0 at the pole to 1 at the free end, so the first strip stays fixed
                // and the last one swings the most.
                var reach = i / (strips - 1f);
                // The strips are 0.064 wide but only 0.044 apart, so they overlap into one cloth.
                // The depth follows the sine and the turn its cosine, which is the slope, so each
                // strip lies along the wave.
                cloth.Box(0.035f + i * 0.044f, height - 0.145f + 0.022f * reach * MathF.Cos(wave), 0.045f * reach * MathF.Sin(wave), 0.064f, 0.14f, 0.022f, color, 0.010f)
                    .Turn(0f, -30f * reach * MathF.Cos(wave), 0f);
            }

            cloth.Blend = 0f;
        });
    }

    /// <summary>A small pointed flag that hangs from a line: wide at the line, pointed below.</summary>
    public static void Pennant(this Model model, float x, float y, float z, float width, float height, int color, float turn = 0f) =>
        model.Roof(x, y, z, width, height, 0.02f, color, rounding: 0.004f).Turn(0f, turn, 180f);

    /// <summary>Water in a round basin, with rings that run outwards.</summary>
    public static void Pool(this Model model, float radius, float depth, float density) =>
        model.Moving((water, moment) => water.Cone(0f, 0f, 0f, radius, radius, depth, Water, 0.01f).Shiny(0.9f).With(new Ripples(density, moment)));

    /// <summary>Water that falls in bows from a bowl into the one below.</summary>
    public static void Jets(this Model model, int count, float from, float to, float fall) => model.Moving((water, moment) =>
    {
        const int drops = 13;
        for (var jet = 0; jet < count; jet++)
        {
            var (x, z) = MathF.SinCos(jet * MathF.Tau / count);
            for (var i = 0; i < drops; i++)
            {
                // While the moment goes from 0 to 1, each drop moves exactly to where the next one
                // began, so a few drops look like an endless stream.
                var way = (i + moment) / drops;
                var reach = from + (to - from) * way;
                // The height is 0 at the start and -fall at the end, since 0.16 - 1.16 = -1. In
                // between it rises slightly, highest at way = 0.07, which gives the bow. The
                // origin is thus the lip of the upper bowl.
                water.Ball(x * reach, fall * (0.16f * way - 1.16f * way * way), z * reach, 0.032f - 0.008f * way, 0xC4F0FA).Smooth(0.03f).Shiny(0.6f);
            }
        }
    });

    /// <summary>A plume that curls as it rises from something hot.</summary>
    public static void Steam(this Model model, float height, float size = 0.10f) => model.Moving((air, moment) =>
    {
        const int puffs = 5;
        for (var i = 0; i < puffs; i++)
        {
            var way = (i + moment) / puffs;
            var radius = size * (0.5f + 0.9f * way);
            // The swing is multiplied by way, so a puff starts right above the source and sways
            // more as it climbs.
            var curl = size * 1.3f * way * MathF.Sin(way * 6f + 0.4f);
            // Opacity is 0 at both ends of the way: it comes in over the first fifth and fades
            // from 0.45 on. This hides the moment when a puff at the top starts again at the
            // bottom.
            var opacity = 0.85f * SoftMath.Step(0f, 0.2f, way) * (1f - SoftMath.Step(0.45f, 1f, way));
            air.Ball(curl, way * height, curl * 0.4f, radius, White).Smooth(size * 0.25f).Glowing(0.25f).Faint(opacity);
            air.Ball(curl + radius * 0.6f, way * height - radius * 0.35f, curl * 0.4f, radius * 0.7f, White).Smooth(size * 0.25f).Glowing(0.25f).Faint(opacity);
        }
    });

    /// <summary>Of bricks; there is always a fire below.</summary>
    public static void Chimney(this Model model, float height, float width = 0.19f)
    {
        model.Box(0f, 0f, 0f, width, height, width, Brick, 0.02f).With(new Bricks(0.08f));
        // The cap sinks 0.02 into the bricks and ends at height + 0.04; the steam begins just
        // above it.
        model.Box(0f, height - 0.02f, 0f, width + 0.06f, 0.06f, width + 0.06f, Stone, 0.015f);
        model.At(0f, height + 0.06f, 0f, static smoke => smoke.Steam(0.42f, 0.085f));
    }

    /// <summary>A window between shutters.</summary>
    public static void ShutteredWindow(this Model model, float width, float height, int shutters)
    {
        model.WindowWithFlowers(width, height);
        // A shutter's inner edge lies at 0.54 * width + 0.045 and the frame's outer edge at 0.5 *
        // width + 0.035, so they never touch. For a width of 0.3 the gap is 0.022.
        foreach (var side in (int[])[-1, 1])
            model.Box(side * (width * 0.75f + 0.045f), 0.01f, 0.01f, width * 0.42f, height + 0.05f, 0.035f, shutters, 0.012f).With(new Planks(0.055f, Axis3.Y));
    }

    public static void Heart(this Model model, float size, int color)
    {
        // Size is a scale and not a measure: at 1 the heart is about 0.27 wide. Building it inside
        // At keeps the numbers below fixed.
        model.At(0f, 0f, 0f, heart =>
        {
            // Merges the middle, the two lobes and the rods that run down to the point into one
            // body, and is set back at the end.
            heart.Blend = 0.035f;
            heart.Ellipsoid(0f, -0.015f, 0f, 0.070f, 0.080f, 0.045f, color).Shiny(0.3f);
            foreach (var side in (int[])[-1, 1])
            {
                heart.Ellipsoid(side * 0.060f, 0.045f, 0f, 0.074f, 0.070f, 0.048f, color).Shiny(0.3f);
                heart.Rod(side * 0.070f, 0.010f, 0f, 0f, -0.120f, 0f, 0.045f, 0.016f, color).Shiny(0.3f);
            }

            heart.Blend = 0f;
        }, scale: size);
    }

    public static void Star(this Model model, float radius, int color, float light = 0f)
    {
        for (var i = 0; i < 5; i++)
        {
            // Angle 0 points straight up, so one arm stands on top. The arms are thick at the
            // centre, where they grow together, and their measures follow the radius.
            var (x, y) = MathF.SinCos(i * MathF.Tau / 5f);
            model.Rod(0f, 0f, 0f, x * radius, y * radius, 0f, radius * 0.42f, radius * 0.12f, color).Smooth(radius * 0.1f).Glowing(light);
        }
    }

    public static void Barrel(this Model model, int color = Wood)
    {
        // Two mirrored cones meet at their widest, 0.115 at height 0.11, to form the belly. Both
        // need the same number of segments for the staves to run through, and the hoops sit 0.07
        // above and below that line.
        model.Cone(0f, 0f, 0f, 0.095f, 0.115f, 0.11f, color, 0.01f).With(new Segments(DarkWood, 9));
        model.Cone(0f, 0.11f, 0f, 0.115f, 0.095f, 0.11f, color, 0.01f).With(new Segments(DarkWood, 9));
        model.Ring(0f, 0.04f, 0f, 0.103f, 0.012f, Dark);
        model.Ring(0f, 0.18f, 0f, 0.103f, 0.012f, Dark);
    }

    public static void Crate(this Model model, int fruit, float size = 0.24f)
    {
        model.Box(0f, 0f, 0f, size, size * 0.55f, size * 0.8f, Wood, 0.012f).With(new Planks(size * 0.18f, Axis3.Y));
        // i % 3 picks the column and i / 3, a whole-number division, the row of a three by three
        // grid. Odd ones sit a little higher: i = 5 goes to the right of the middle row at 0.63 *
        // size. The box is solid, so the fruit is sunk into its top.
        for (var i = 0; i < 9; i++)
            model.Ball((i % 3 - 1) * size * 0.28f, size * (0.58f + 0.05f * (i % 2)), (i / 3 - 1) * size * 0.23f, size * 0.145f, fruit).Shiny(0.35f);
    }

    /// <summary>The same thing again and again around the middle, each facing outwards.</summary>
    public static void Around(this Model model, int count, float radius, Action<Model, int> build, float from = 0f)
    {
        for (var i = 0; i < count; i++)
        {
            // A for loop has one variable for its whole run, so the callback captures this copy
            // and keeps its own number. With a count of 4 and from = 45 the turns are 45, 135, 225
            // and 315 degrees.
            var (number, turn) = (i, from + i * 360f / count);
            var (x, z) = MathF.SinCos(turn * MathF.PI / 180f);
            model.At(x * radius, 0f, z * radius, part => build(part, number), turn);
        }
    }

    /// <summary>An opening to sell through, with a shelf and an awning; its origin is on the wall, at the height of the shelf.</summary>
    public static void Hatch(this Model model, float width, int first, int second = White)
    {
        // The wall must already be there to be cut. The box reaches from 0.15 behind its surface
        // to 0.05 in front, so the opening breaks through cleanly; shelf and awning come
        // afterwards, as the shelf overlaps that space.
        model.Box(0f, 0f, -0.05f, width, 0.34f, 0.2f, 0x5A3A2E, 0.03f).Cut();
        model.Box(0f, -0.04f, 0.05f, width + 0.12f, 0.045f, 0.24f, Wood, 0.015f);
        model.At(0f, 0.42f, 0.01f, awning => awning.Awning(width + 0.24f, first, second));
    }

    /// <summary>Thick walls of one colour with a skirting of another, standing on the floor.</summary>
    public static void Walls(this Model model, float width, float height, float depth, int color, int skirting)
    {
        model.Box(0f, 0f, 0f, width, height, depth, color, 0.05f);
        // The skirting stands out by 0.015 on each side and is 0.24 high whatever the height of
        // the walls, so low walls would vanish behind it.
        model.Box(0f, 0f, 0f, width + 0.03f, 0.24f, depth + 0.03f, skirting, 0.04f);
    }

    public static void PaperLamp(this Model model, int color, float size = 0.1f)
    {
        // The origin is the middle of the lamp, so a caller that hangs it must allow for the upper
        // cap, which ends one size above. The caps start inside the paper, whose half height is
        // 0.9 of the size.
        model.Ellipsoid(0f, 0f, 0f, size, size * 0.9f, size, color).With(new Rings(size * 0.28f)).Glowing(0.3f);
        model.Cone(0f, size * 0.75f, 0f, size * 0.4f, size * 0.4f, size * 0.25f, Dark, 0.006f);
        model.Cone(0f, -size, 0f, size * 0.4f, size * 0.4f, size * 0.25f, Dark, 0.006f);
    }
}
