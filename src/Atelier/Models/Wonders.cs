/*
 * Builds the showpieces of a park, from a moon gate to a rainbow of flowers, by adding coloured
 * shapes to the model that is handed in. Larger pieces place smaller builders with At, which
 * moves, turns and scales them: the basin uses Koi and StoneLantern, the village House, the
 * peacock BlueBird. Most of a piece stands still; parts given to Moving are built from a moment
 * between 0 and 1 and are laid out so that the end meets the beginning. Order matters around Cut,
 * which takes away from what was built before it, and around Blend, which holds until it is reset.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What a park has that has everything else. Each was somebody's idea on a rainy day.</summary>
internal static class Wonders
{
    /// <summary>
    /// Not the same tone as Trophies.Gold, which is 0xFFC93C; changing one leaves the other as it
    /// is.
    /// </summary>
    private const int Gold = 0xF2B632;
    private const int Gravel = 0xF3DDB2;

    /// <summary>A round way through a white wall: nobody walks through it without looking up.</summary>
    public static void MoonGate(Model model)
    {
        model.Box(0f, 0f, 0f, 1.84f, 1.14f, 0.13f, 0xFFF6E6, 0.03f);
        model.Box(0f, 0f, 0f, 1.90f, 0.14f, 0.24f, 0xB9B2AC, 0.03f).With(new Bricks(0.16f));
        // The opening is a cylinder laid on its side. Turn works around the middle of the shape,
        // 0.155 + 0.45 = 0.605, which is also the height of the blue rings. It has to follow the
        // wall and the plinth it cuts into and come before the rings, or they would be cut too.
        model.Cone(0f, 0.155f, 0f, 0.43f, 0.43f, 0.90f, 0xC9B8A6, 0.01f).Turn(90f, 0f, 0f).Cut();
        foreach (var z in (float[])[-0.055f, 0.055f]) model.Ring(0f, 0.605f, z, 0.445f, 0.040f, 0x4668B8).Turn(90f, 0f, 0f);
        // The roof is built with its length of 1.98 along z, so a quarter turn is needed to lay it
        // along the wall, which it overhangs by 0.07 at either end.
        model.At(0f, 1.10f, 0f, static roof => roof.TiledRoof(0f, 0f, 0f, 0.48f, 0.19f, 1.98f, 0x4668B8), turn: 90f);
        model.Rod(-0.97f, 1.275f, 0f, 0.97f, 1.275f, 0f, 0.035f, 0.035f, 0x35508F);
        foreach (var side in (int[])[-1, 1]) model.Rod(side * 0.95f, 1.275f, 0f, side * 1.02f, 1.36f, 0f, 0.035f, 0.018f, Gold);

        // Wisteria has taken the right side.
        for (var i = 0; i < 15; i++)
        {
            // Multiples of 0.618 without their whole part jump about evenly between 0 and 1, so
            // the leaves cover 0.26 to 0.94 without a visible order: the first three stand at
            // 0.26, 0.68 and 0.42.
            var (x, z) = (0.26f + 0.68f * ((i * 0.618f) % 1f), 0.15f + 0.10f * (i % 3) / 2f);
            model.Ellipsoid(x, 1.19f + 0.03f * (i % 2), z - 0.05f, 0.105f, 0.060f, 0.10f, i % 3 == 0 ? 0x86C93F : 0x5CB552).With(new Lumps(50f, 0.012f));
            // Gives three to six blooms: 3, 6, 5, 4 and then 3 again. Blooms shrink by 0.007 on
            // the way down and the sixth still has a radius of 0.017; a ninth would fall below
            // zero.
            var length = 3 + (i * 7) % 4;
            for (var bloom = 0; bloom < length; bloom++)
                model.Ball(x, 1.12f - bloom * 0.068f, z + 0.03f, 0.052f - 0.007f * bloom, bloom % 2 == 0 ? 0xA97BE8 : 0xC9A2FA).With(new Lumps(70f, 0.010f));
        }

        // The stem is a chain of three rods. Each of the next two starts at the point and with the
        // thickness where the one before ended, so a moved joint has to be changed in both.
        model.Rod(0.82f, 0.02f, 0.17f, 0.81f, 0.34f, 0.13f, 0.034f, 0.027f, 0x8A6A50).With(new Bark());
        model.Rod(0.81f, 0.34f, 0.13f, 0.76f, 0.66f, 0.14f, 0.027f, 0.024f, 0x8A6A50).With(new Bark());
        model.Rod(0.76f, 0.66f, 0.14f, 0.70f, 1.12f, 0.16f, 0.024f, 0.020f, 0x8A6A50).With(new Bark());
        foreach (var (x, z, size) in ((float, float, float)[])[(0.02f, 0.34f, 0.15f), (0.03f, -0.32f, 0.14f)])
            model.Cone(x, 0f, z, size, size * 0.94f, 0.035f, Stone, 0.012f).With(new Grain(20f, 0.15f));
        model.At(-0.68f, 0f, 0.26f, static bush => bush.At(0f, 0f, 0f, Plants.RoundBush, scale: 0.62f));
        model.At(-0.40f, 0f, 0.33f, static part => part.Blossoms(Pink, 0x4FA848), scale: 0.7f);
        model.At(0.58f, 0f, 0.34f, static part => part.Blossoms(White, 0x4FA848), scale: 0.7f);
    }

    /// <summary>They swim round and round and always meet somebody new.</summary>
    public static void KoiBasin(Model model)
    {
        model.Box(0f, 0f, 0f, 1.90f, 0.04f, 1.90f, 0xC9C2B8, 0.02f).With(new Slabs(0.24f));
        model.Cone(0f, 0.02f, 0f, 0.84f, 0.86f, 0.20f, 0x8E97A3, 0.04f).With(new Grain(16f, 0.2f));
        model.Ring(0f, 0.215f, 0f, 0.81f, 0.060f, 0xB7BEC6);
        model.Cone(0f, 0.19f, 0f, 0.79f, 0.79f, 0.04f, 0x2FA8C4, 0.01f).Shiny(0.9f).With(new Ripples(3.4f));

        model.Moving(static (water, moment) =>
        {
            const int fish = 5;
            // In one run a koi moves on by a fifth of the circle, 72 degrees, and ends where the
            // next one started. As the five look alike, the jump from moment 1 back to 0 cannot be
            // seen. At 0.53 from the middle they pass between the island and the rim.
            for (var i = 0; i < fish; i++) water.At(0f, 0.235f, 0f, place => place.At(0.53f, 0f, 0f, koi => Koi(koi, moment), turn: 180f, scale: 1.5f), turn: -(i + moment) * 360f / fish);
        });

        // An island for a very small maple.
        model.Ellipsoid(-0.06f, 0.20f, -0.08f, 0.21f, 0.11f, 0.20f, 0xA39B93).With(new Grain(14f, 0.25f));
        model.Ellipsoid(-0.06f, 0.285f, -0.08f, 0.16f, 0.045f, 0.15f, 0x8FC45A).With(new Lumps(44f, 0.012f));
        model.Rod(-0.06f, 0.28f, -0.08f, 0.02f, 0.46f, -0.10f, 0.036f, 0.028f, 0x6E4A3A);
        model.Rod(0.02f, 0.46f, -0.10f, -0.08f, 0.62f, -0.08f, 0.028f, 0.020f, 0x6E4A3A);
        // The three crowns sit near the ends and the bend of the little trunk; size sets their
        // width and, through the factor 1.15, their height.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-0.10f, 0.72f, -0.08f, 0.17f), (0.12f, 0.57f, -0.10f, 0.13f), (-0.20f, 0.56f, -0.04f, 0.12f)])
            model.At(x, y, z, cloud => cloud.Crown(0f, size * 1.15f, 0xD93A2F, 0xF4633F, 8, 3, 0.55f));

        // Bamboo that fills, tips and knocks: so nobody falls asleep.
        model.At(0.62f, 0.02f, -0.62f, static spout =>
        {
            foreach (var side in (int[])[-1, 1]) spout.Rod(side * 0.09f, 0f, 0f, side * 0.09f, 0.52f, 0f, 0.030f, 0.028f, 0x8FB84A).With(new Stripes(0xA9CC62, 0.19f, Axis3.Y));
            spout.Rod(-0.13f, 0.42f, 0f, 0.13f, 0.42f, 0f, 0.016f, 0.016f, DarkWood);
            // The bamboo falls from 0.50 at the back to 0.36 at its mouth and rests on the cross
            // rod at 0.42. The water begins just beyond the mouth, so the two rods have to be
            // moved together.
            spout.Rod(0f, 0.50f, -0.16f, 0f, 0.36f, 0.30f, 0.046f, 0.042f, 0xB7D36A).With(new Rings(0.06f));
            spout.Rod(0f, 0.35f, 0.33f, 0f, 0.20f, 0.36f, 0.018f, 0.022f, 0xC4F0FA).Shiny();
        }, turn: -45f);
        model.At(-0.72f, 0.03f, 0.72f, StoneLantern, turn: 45f);
        // A zero in place of a colour means a leaf without a flower. Black could therefore not be
        // used as a flower colour here.
        foreach (var (x, z, flower) in ((float, float, int)[])[(0.10f, 0.30f, Pink), (-0.28f, 0.20f, 0)])
        {
            model.Cone(x, 0.225f, z, 0.10f, 0.10f, 0.014f, 0x5DB84A, 0.005f).With(new Segments(0x6CC957, 4));
            if (flower != 0) model.Ball(x, 0.245f, z, 0.045f, flower).With(new Lumps(60f, 0.010f));
        }
    }

    /// <summary>Its shadow stands at the hour, whatever the sun thinks. The game shows it; here it goes around once.</summary>
    public static void Sundial(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.36f, 0.32f, 0.08f, Stone, 0.02f);
        model.Cone(0f, 0.07f, 0f, 0.15f, 0.11f, 0.30f, 0xF1E7D8, 0.03f);
        model.Around(10, 0.30f, static (flower, i) =>
        {
            flower.Ball(0f, 0.09f, 0f, 0.065f, DarkLeaf).With(new Lumps(50f, 0.012f));
            flower.Ball(0.01f, 0.155f, 0.02f, 0.030f, (i % 3) switch { 0 => Purple, 1 => White, _ => 0xC9A2FA });
        });

        // Tipped towards whoever wants to know.
        var tip = Quaternion.CreateFromYawPitchRoll(MathF.PI / 4f, 0.22f, 0f);
        model.At(new Vector3(0f, 0.42f, 0f), tip, static dial =>
        {
            dial.Cone(0f, -0.05f, 0f, 0.40f, 0.45f, 0.09f, 0x2F7F86, 0.02f);
            dial.Ring(0f, 0.03f, 0f, 0.425f, 0.030f, Gold).Shiny();
            dial.Cone(0f, 0.02f, 0f, 0.40f, 0.40f, 0.03f, 0xFFF3D6, 0.01f);
            dial.Around(12, 0.325f, static (mark, i) =>
            {
                // Mark 6 lies half a circle from mark 0, at the raised edge, and is a ball for
                // twelve o'clock. Marks 0, 3 and 9 are long and coral, the other eight short.
                if (i == 6) mark.Ball(0f, 0.055f, 0f, 0.050f, Coral).Shiny();
                else mark.Box(0f, 0.04f, 0f, i % 3 == 0 ? 0.050f : 0.030f, 0.022f, i % 3 == 0 ? 0.095f : 0.065f, i % 3 == 0 ? Coral : 0x2F7F86, 0.008f);
            });

            // Twelve is where the dial is highest.
            dial.Moving(static (shadow, moment) => shadow.At(0f, 0f, 0f, static hand =>
            {
                // The hand is laid out along positive z from seven boxes that narrow from 0.105 to
                // 0.033. The boxes are deeper than their spacing, 0.038 against 0.034, and so
                // leave no gaps. The turn starts at 180 degrees, on the mark for twelve, and goes
                // around exactly once, so the run closes.
                for (var i = 0; i < 7; i++) hand.Box(0f, 0.043f, 0.04f + i * 0.034f, 0.105f - i * 0.012f, 0.012f, 0.038f, 0x54467A, 0.004f);
            }, turn: 180f - moment * 360f));
            // The pointer that seems to throw the shadow: six steps that rise from 0.05 to 0.21
            // towards the mark for twelve.
            for (var i = 0; i < 6; i++) dial.Box(0f, 0.03f, 0.055f - i * 0.034f, 0.030f, 0.050f + i * 0.032f, 0.040f, Gold, 0.010f).Smooth(0.01f).Shiny(0.7f);
        });
    }

    /// <summary>Rents are paid in hazelnuts.</summary>
    public static void ToadstoolVillage(Model model)
    {
        model.Lawn(1.86f);
        model.Box(0.05f, 0.025f, 0.55f, 0.22f, 0.03f, 0.76f, Gravel, 0.012f).With(new Grain());
        model.Box(0.22f, 0.025f, 0.24f, 1.0f, 0.03f, 0.20f, Gravel, 0.012f).With(new Grain());
        // The two colours are those of the cap and the door. Scale works from the foot of the
        // house, so the three stay on the lawn whatever their size.
        model.At(-0.12f, 0.03f, -0.30f, static house => House(house, 0xE8402F, Teal), turn: 22f, scale: 1.28f);
        model.At(0.60f, 0.03f, -0.16f, static house => House(house, 0xF2A03A, 0x4668B8), turn: 8f, scale: 0.84f);
        model.At(-0.62f, 0.03f, 0.36f, static house => House(house, 0x9A6AD8, Coral), turn: 62f, scale: 0.80f);

        // Monday is washing day.
        foreach (var x in (float[])[0.34f, 0.86f]) model.Rod(x, 0.03f, 0.56f, x, 0.34f, 0.56f, 0.016f, 0.014f, DarkWood);
        model.Rod(0.34f, 0.325f, 0.56f, 0.86f, 0.325f, 0.56f, 0.006f, 0.006f, Cream);
        // A piece of washing starts at 0.215 and is 0.11 high, so its upper edge is at 0.325, the
        // height of the line.
        foreach (var (x, color) in ((float, int)[])[(0.43f, Coral), (0.54f, White), (0.65f, Mustard), (0.76f, Sky)]) model.Box(x, 0.215f, 0.56f, 0.075f, 0.11f, 0.014f, color, 0.006f);
        for (var i = 0; i < 7; i++)
        {
            var x = -0.82f + i * 0.115f;
            model.Box(x, 0.03f, 0.84f, 0.055f, 0.17f, 0.022f, White, 0.010f);
            // The rail runs from one picket to the next, so the seventh has none; without the
            // check a loose end would stick out of the fence.
            if (i < 6) model.Rod(x, 0.13f, 0.835f, x + 0.115f, 0.13f, 0.835f, 0.012f, 0.012f, White);
        }

        foreach (var (x, z, color) in ((float, float, int)[])[(-0.30f, 0.62f, Pink), (0.72f, -0.72f, White), (-0.76f, -0.66f, Mustard)])
            model.At(x, 0.03f, z, part => part.Blossoms(color, 0x4FA848), scale: 0.95f);
        model.At(0.26f, 0.03f, 0.80f, Plants.Mushrooms, scale: 0.42f);
    }

    /// <summary>He spreads his tail from the first crocus to the last aster.</summary>
    public static void FlowerPeacock(Model model)
    {
        model.Box(0f, 0f, 0f, 1.80f, 0.16f, 0.74f, Terracotta, 0.05f);
        model.Box(0f, 0.13f, 0f, 1.86f, 0.05f, 0.80f, 0xF29A6E, 0.02f);
        model.Box(0f, 0.15f, 0f, 1.72f, 0.06f, 0.66f, 0x4E9A4A, 0.03f).With(new Lumps(40f, 0.014f));
        model.Ellipsoid(0f, 0.24f, -0.12f, 0.86f, 0.88f, 0.085f, 0x1F8C86).With(new Foliage()).With(new Lumps(32f, 0.014f));
        // The green fan is a whole ellipsoid that reaches down to -0.64. This box ends at height
        // zero and takes away what lies below the ground, while the trough, which starts at zero,
        // stays whole. It has to come after the fan.
        model.Box(0f, -0.9f, -0.12f, 2.2f, 0.9f, 0.5f, Terracotta, 0f).Cut();

        // Feathers of flowers, each of the longest with an eye.
        foreach (var (count, reach, size) in ((int, float, float)[])[(8, 0.40f, 0.070f), (11, 0.56f, 0.074f), (13, 0.73f, 0.080f)])
        {
            for (var i = 0; i < count; i++)
            {
                // Angle zero points straight up, and the row spreads over 3 radians. Adding a half
                // puts a flower in the middle of its share: with eight of them the angles run from
                // -1.31 to 1.31. The half share left at either end keeps the rows off the trough.
                var (aside, up) = MathF.SinCos(((i + 0.5f) / count - 0.5f) * 3.0f);
                var (x, y) = (aside * reach, 0.27f + up * reach);
                // Only the innermost row, at 0.40, is below the limit and gets the two greens; the
                // outer rows alternate between teal and blue.
                var color = reach < 0.5f ? (i % 2 == 0 ? 0x9CDD5A : 0xD8EE7A) : i % 2 == 0 ? 0x35C4B4 : 0x4FA8F0;
                model.Ball(x, y, -0.035f, size, color).With(new Lumps(60f, 0.010f));
            }
        }

        for (var i = 0; i < 13; i++)
        {
            // Unlike the rows above, i / 12f reaches both ends, so the first and last eyes stand
            // at 1.5 radians, nearly level with the foot of the fan. The radius of 0.885 puts them
            // just on the fan's edge.
            var (aside, up) = MathF.SinCos((i / 12f - 0.5f) * 3.0f);
            model.At(aside * 0.885f, 0.27f + up * 0.885f, -0.05f, static eye =>
            {
                eye.Ellipsoid(0f, 0f, 0f, 0.100f, 0.100f, 0.05f, 0x35C4B4).With(new Lumps(60f, 0.008f));
                eye.Ellipsoid(0f, 0f, 0.035f, 0.070f, 0.070f, 0.035f, Mustard).With(new Lumps(70f, 0.006f));
                eye.Ellipsoid(0f, 0f, 0.062f, 0.040f, 0.040f, 0.025f, 0x6A3FC8);
            });
        }

        model.At(0f, 0.02f, -0.02f, BlueBird, scale: 1.32f);
        for (var i = 0; i < 15; i++)
        {
            var x = (i - 7f) * 0.115f;
            // Leaves out the middle three, at -0.115, 0 and 0.115, to make room for the bird;
            // twelve plants remain.
            if (Math.Abs(x) < 0.2f) continue;
            model.Ball(x, 0.215f, 0.20f + 0.06f * (i % 2), 0.062f, DarkLeaf).With(new Lumps(50f, 0.012f));
            model.Ball(x + 0.01f, 0.275f, 0.22f + 0.06f * (i % 2), 0.036f, (i % 3) switch { 0 => Pink, 1 => White, _ => 0xF0578A });
        }
    }

    private static void BlueBird(Model model)
    {
        const int blue = 0x3E62E0;
        // Body, neck and head are made under one blend so that they flow into one bird. It is
        // cleared before the eyes, beak and crest, which should keep their own outline.
        model.Blend = 0.035f;
        Flowered(model.Ellipsoid(0f, 0.34f, 0.11f, 0.17f, 0.18f, 0.19f, blue));
        Flowered(model.Rod(0f, 0.42f, 0.18f, 0f, 0.68f, 0.20f, 0.10f, 0.066f, blue));
        Flowered(model.Ball(0f, 0.755f, 0.215f, 0.098f, blue));
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.058f, 0.780f, 0.285f, 0.030f, White);
            model.Ball(side * 0.060f, 0.780f, 0.306f, 0.018f, Dark).Shiny();
        }

        model.Rod(0f, 0.745f, 0.30f, 0f, 0.725f, 0.375f, 0.028f, 0.006f, Mustard);
        for (var i = -1; i <= 1; i++)
        {
            model.Rod(i * 0.02f, 0.84f, 0.21f, i * 0.065f, 0.945f, 0.20f, 0.009f, 0.009f, DarkLeaf);
            model.Ball(i * 0.068f, 0.965f, 0.20f, 0.030f, i == 0 ? Coral : Mustard);
        }

        // Gives the three parts of the body the same planting, so that no seam shows where they
        // meet; it hands the shape back like the calls it wraps.
        static Shape Flowered(Shape shape) => shape.With(new Foliage(40f)).With(new Lumps(60f, 0.010f));
    }

    /// <summary>Left open at the best page.</summary>
    public static void PopUpBook(Model model)
    {
        model.Box(0f, 0f, 0f, 1.90f, 0.05f, 1.62f, 0xC8364A, 0.03f);
        foreach (var x in (int[])[-1, 1])
            foreach (var z in (int[])[-1, 1]) model.Box(x * 0.88f, 0.005f, z * 0.74f, 0.17f, 0.06f, 0.17f, Gold, 0.02f).Shiny();
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 0.445f, 0.04f, 0f, 0.87f, 0.10f, 1.48f, 0xF4E6C8, 0.02f).With(new Stripes(0xE4D2AC, 0.024f, Axis3.Y));
            // The page ends at 0.155. What stands on it starts a little lower, mostly at 0.14 or
            // 0.15, so that nothing floats; a change of this height has to be carried to river,
            // castle and rods.
            model.Box(side * 0.44f, 0.13f, 0f, 0.86f, 0.025f, 1.46f, side < 0 ? 0xA9DC6A : 0x8ED35A, 0.01f);
        }

        // A blue river runs from one page to the other, and the story with it.
        for (var i = 0; i < 9; i++)
        {
            var x = -0.80f + i * 0.20f;
            // Nine flat discs make the river. They are 0.27 across but only 0.20 apart, so they
            // overlap into one band, and the sine lets it wind around z = 0.42, where the bridge
            // crosses. They rise just 0.006 above the page.
            model.Cone(x, 0.145f, 0.42f + 0.13f * MathF.Sin(i * 0.9f), 0.135f, 0.135f, 0.016f, 0x5CC8F0, 0.004f);
        }

        model.Box(0f, 0.16f, 0.42f, 0.20f, 0.04f, 0.42f, DarkWood, 0.012f).With(new Planks(0.07f, Axis3.Z));

        // A castle cut out of paper: white where the scissors went.
        Wall(0f, -0.34f, 0.62f, 0.48f, 0xFFB3C4);
        Wall(0f, -0.14f, 0.46f, 0.32f, 0xFFD0DA);
        Tower(-0.36f, -0.32f, 0.20f, 0.74f, 0xF78CA8, 0x6A5AD0);
        Tower(0.36f, -0.32f, 0.20f, 0.74f, 0xF78CA8, 0x6A5AD0);
        Tower(0f, -0.42f, 0.24f, 0.96f, 0xFF9DB8, Teal);
        model.Box(0f, 0.15f, -0.12f, 0.16f, 0.20f, 0.05f, 0x7A3C50, 0.05f);
        foreach (var (x, z, size, color) in ((float, float, float, int)[])[(-0.68f, -0.10f, 0.30f, 0x3FA05A), (-0.78f, 0.16f, 0.22f, 0x62BE62), (0.68f, -0.12f, 0.28f, 0x3FA05A), (0.78f, 0.12f, 0.22f, 0x62BE62)])
        {
            for (var step = 0; step < 3; step++)
            {
                // A tier is 0.72 of the size high but the next starts after 0.42, so the three
                // overlap. For size 0.30 they start at 0.18, 0.306 and 0.432, and the tree ends
                // near 0.65.
                var y = 0.18f + step * size * 0.42f;
                model.Cone(x, y, z, size * (0.62f - step * 0.15f), 0.01f, size * 0.72f, step % 2 == 0 ? color : 0x8ED35A, 0.004f).With(new Segments(White, 1));
            }
        }

        // The rod ends at the x and z of the star, 0.06 below its centre, so it seems to carry it.
        model.Rod(0.56f, 0.15f, -0.56f, 0.62f, 0.98f, -0.52f, 0.010f, 0.010f, White);
        model.At(0.62f, 1.04f, -0.52f, static star => star.Star(0.13f, 0xFFD94A, 0.2f), turn: 45f);
        model.Rod(-0.60f, 0.15f, -0.56f, -0.64f, 0.84f, -0.52f, 0.010f, 0.010f, White);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.74f, 0.86f, 0.085f), (-0.62f, 0.90f, 0.115f), (-0.50f, 0.86f, 0.080f)]) model.Ellipsoid(x, y, -0.52f, size, size * 0.8f, 0.03f, White);

        // The hero, who is a badger.
        model.At(0f, 0.19f, 0.40f, static hero =>
        {
            // The figure stands at 0.19, a touch inside the bridge, whose upper side is at 0.20.
            hero.Ellipsoid(0f, 0.085f, 0f, 0.062f, 0.085f, 0.055f, 0x6E6678);
            hero.Ball(0f, 0.205f, 0.01f, 0.064f, White);
            foreach (var side in (int[])[-1, 1]) hero.Ellipsoid(side * 0.034f, 0.215f, 0.045f, 0.016f, 0.040f, 0.026f, Dark);
            hero.Ball(0f, 0.195f, 0.072f, 0.013f, Dark);
            hero.Cone(0f, 0.25f, 0f, 0.055f, 0.055f, 0.035f, Gold, 0.006f).Shiny();
            hero.Ellipsoid(0f, 0.09f, -0.05f, 0.075f, 0.095f, 0.025f, Coral);
        }, turn: 45f);
        model.Box(0.30f, 0.04f, 0.80f, 0.10f, 0.018f, 0.26f, Teal, 0.004f);

        // The white slab is 0.04 wider and 0.02 higher than the coloured one, which stands a
        // little further forward. What shows of the white is a thin border, like the edge of cut
        // paper.
        void Wall(float x, float z, float width, float height, int color)
        {
            model.Box(x, 0.14f, z, width + 0.04f, height + 0.02f, 0.035f, White, 0.008f);
            model.Box(x, 0.14f, z + 0.014f, width, height, 0.030f, color, 0.006f);
            // Four battlements spread evenly around the middle. For a width of 0.62 they stand at
            // -0.26, -0.09, 0.09 and 0.26, and the outer ones end just inside the wall. They start
            // 0.01 below its top so that they hold on to it.
            for (var i = 0; i < 4; i++) model.Box(x + (i - 1.5f) * width / 3.6f, 0.13f + height, z + 0.007f, width / 7f, 0.075f, 0.045f, color, 0.006f);
        }

        void Tower(float x, float z, float width, float height, int color, int roof)
        {
            model.Box(x, 0.14f, z, width + 0.035f, height, 0.045f, White, 0.008f);
            model.Box(x, 0.14f, z + 0.016f, width, height, 0.040f, color, 0.006f);
            // The roof is 1.35 widths high, while the flagpole starts at 1.2 widths, so its foot
            // is hidden inside the roof. Pole and flag use the same 1.2 and have to be changed
            // together.
            model.Roof(x, 0.14f + height, z, width + 0.12f, width * 1.35f, 0.065f, roof, rounding: 0.01f);
            model.Box(x, 0.14f + height * 0.62f, z + 0.035f, 0.065f, 0.12f, 0.014f, 0xFFE28A, 0.03f).Glowing(0.4f);
            model.Rod(x, 0.14f + height + width * 1.2f, z, x, 0.30f + height + width * 1.2f, z, 0.008f, 0.008f, White);
            model.Box(x + 0.055f, 0.225f + height + width * 1.2f, z, 0.10f, 0.065f, 0.012f, Coral, 0.004f);
        }
    }

    /// <summary>It was back before midnight. Then it took root.</summary>
    public static void PumpkinCoach(Model model)
    {
        model.At(-0.08f, 0f, 0f, static coach =>
        {
            for (var i = 0; i < 11; i++)
            {
                // Eleven ribs stand on an oval, wider along x than along z, and overlap into one
                // pumpkin. Since eleven is odd, the last and the first rib, which are neighbours,
                // have the same colour.
                var (x, z) = MathF.SinCos(i * MathF.Tau / 11f);
                coach.Ellipsoid(x * 0.22f, 0.62f, z * 0.17f, 0.235f, 0.34f, 0.20f, i % 2 == 0 ? 0xF68A2C : 0xFB9F3E).Smooth(0.012f).Shiny(0.25f);
            }

            coach.Rod(0f, 0.90f, 0f, 0.03f, 1.03f, 0.01f, 0.050f, 0.036f, 0x5C9440);
            coach.Rod(0.03f, 1.03f, 0.01f, 0.11f, 1.09f, 0.03f, 0.036f, 0.026f, 0x5C9440);
            foreach (var (x, z, turn) in ((float, float, float)[])[(-0.12f, 0.08f, 30f), (0.13f, -0.06f, -40f), (0.02f, 0.15f, 80f)])
                coach.Ellipsoid(x, 0.955f, z, 0.115f, 0.022f, 0.080f, 0x6FB63C).Turn(0f, turn, 0f);

            // A door with a window: somebody has left the light on.
            coach.Box(0f, 0.36f, 0.345f, 0.30f, 0.46f, 0.08f, Gold, 0.11f).Shiny();
            // Frame, door and window are slabs of the same depth, each set 0.015 further forward
            // than the one before. Without these steps their faces would fall together.
            coach.Box(0f, 0.385f, 0.360f, 0.245f, 0.405f, 0.08f, 0xFFF3E0, 0.09f);
            coach.Box(0f, 0.56f, 0.375f, 0.17f, 0.17f, 0.08f, 0xFFD86A, 0.06f).Glowing(0.5f);
            coach.Ball(0.085f, 0.49f, 0.415f, 0.018f, Gold).Shiny();
            coach.Box(0f, 0.23f, 0.38f, 0.22f, 0.035f, 0.15f, Gold, 0.012f);
        });
        model.Rod(-0.62f, 0.26f, 0f, 0.72f, 0.26f, 0f, 0.038f, 0.038f, Gold).Shiny();
        foreach (var z in (float[])[-0.33f, 0.33f])
        {
            Wheel(-0.52f, z, 0.245f);
            Wheel(0.50f, z, 0.185f);
        }

        // The axles have to meet the hubs, which Wheel sets at radius + 0.025: 0.245 gives 0.27 at
        // the back and 0.185 gives 0.21 at the front. A new wheel size needs a new height here.
        foreach (var x in (float[])[-0.52f, 0.50f]) model.Rod(x, x < 0f ? 0.27f : 0.21f, -0.33f, x, x < 0f ? 0.27f : 0.21f, 0.33f, 0.024f, 0.024f, Gold);

        // The coachman is waiting for somebody with one shoe.
        model.Box(0.56f, 0.36f, 0f, 0.25f, 0.06f, 0.34f, 0xB04A8C, 0.025f);
        model.Rod(0.54f, 0.26f, 0f, 0.54f, 0.38f, 0f, 0.030f, 0.030f, Gold);
        model.At(0.56f, 0.41f, 0.02f, static mouse =>
        {
            mouse.Ellipsoid(0f, 0.09f, 0f, 0.075f, 0.095f, 0.070f, 0x4668B8);
            mouse.Ball(0f, 0.225f, 0.01f, 0.075f, 0xC9BFC6);
            mouse.Rod(0f, 0.21f, 0.05f, 0f, 0.20f, 0.105f, 0.036f, 0.016f, 0xC9BFC6).Smooth(0.02f);
            mouse.Ball(0f, 0.20f, 0.122f, 0.015f, Pink);
            foreach (var side in (int[])[-1, 1])
            {
                mouse.Ellipsoid(side * 0.078f, 0.285f, -0.01f, 0.052f, 0.052f, 0.018f, 0xC9BFC6);
                mouse.Ellipsoid(side * 0.078f, 0.285f, 0.006f, 0.034f, 0.034f, 0.014f, Pink);
                mouse.Ball(side * 0.032f, 0.238f, 0.075f, 0.013f, Dark).Shiny();
            }

            mouse.Cone(0f, 0.285f, 0f, 0.075f, 0.075f, 0.014f, Dark, 0.005f);
            mouse.Cone(0f, 0.295f, 0f, 0.050f, 0.055f, 0.085f, Dark, 0.008f);
        }, turn: 60f);

        // What coaches grow when nobody needs them.
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.80f, 0.26f, 1f), (-0.14f, 0.40f, 0.8f), (0.82f, -0.22f, 0.9f)])
            model.At(x, 0f, z, patch =>
            {
                // The plant, pumpkin and stalk are built once at full size; the scale given to At
                // makes the three patches differ.
                patch.Blossoms(0xFFC233, 0x4FA848);
                patch.Ellipsoid(0.05f, 0.06f, 0.08f, 0.085f, 0.065f, 0.085f, 0xF68A2C).With(new Segments(0xFFB04F, 6));
                patch.Rod(0.05f, 0.12f, 0.08f, 0.06f, 0.155f, 0.08f, 0.014f, 0.010f, 0x5C9440);
            }, scale: size);
        for (var i = 0; i < 9; i++)
        {
            // Runs from 0 to 1 over the nine leaves. The height takes its square, so the tendril
            // creeps along the ground first and climbs later: 0.05 at the start, 0.155 halfway,
            // 0.47 at the end.
            var way = i / 8f;
            model.Ellipsoid(-0.82f + 0.42f * way, 0.05f + 0.42f * way * way, 0.30f - 0.02f * i, 0.055f, 0.024f, 0.045f, i % 2 == 0 ? 0x6FB63C : 0x4E9A4A).Turn(0f, i * 50f, 14f);
        }

        void Wheel(float x, float z, float radius)
        {
            model.Ring(x, radius + 0.025f, z, radius, 0.030f, Gold).Turn(90f, 0f, 0f).Shiny();
            // Four rods go right through the hub at steps of 45 degrees and so make eight spokes;
            // a full circle of steps would lay them double.
            for (var i = 0; i < 4; i++)
            {
                var (aside, up) = MathF.SinCos(i * MathF.PI / 4f);
                model.Rod(x - aside * radius, radius + 0.025f - up * radius, z, x + aside * radius, radius + 0.025f + up * radius, z, 0.014f, 0.014f, 0xFFD86A);
            }

            model.Ball(x, radius + 0.025f, z, 0.046f, Gold).Shiny();
        }
    }

    /// <summary>At its end there really is a pot. Somebody has planted marigolds in it.</summary>
    public static void FlowerRainbow(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 1.86f, 0x77A847, 0.03f).With(new Sward(0x6D9F40, 0x578A38));
        model.Box(0f, 0.015f, 0f, 0.78f, 0.045f, 1.86f, Gravel, 0.02f).With(new Slabs(0.2f));
        var colors = (int[])[0xEE4452, 0xFB8F35, 0xFFD23F, 0x62C45A, 0x45A6EE, 0x9A62DE];
        for (var band = 0; band < colors.Length; band++)
        {
            var reach = 1.27f - band * 0.118f;
            // Keeps the flowers about 0.1 apart whatever the length of the arch: the outer band
            // gets a count of 40, the innermost 21. The loop below includes the count itself, so
            // that both feet of the arch have a flower.
            var count = (int)(reach * MathF.PI / 0.098f);
            for (var i = 0; i <= count; i++)
            {
                // Here the sine is the height and the cosine the side, so the band starts at the
                // right foot, passes the top halfway and ends at the left one.
                var (up, aside) = MathF.SinCos(i * MathF.PI / count);
                // Sets neighbours in turn to the front and the back, and adding the band shifts
                // the pattern from one colour to the next, like a chessboard.
                var depth = (i + band) % 2 == 0 ? 0.035f : -0.035f;
                model.Ball(aside * reach, 0.05f + up * reach * 1.06f, depth, 0.083f, colors[band]).With(new Lumps(62f, 0.012f));
                // One flower in four gets a light centre, on the front only. The band moves the
                // start along: the first band has them at 0, 4, 8, the second at 1, 5, 9.
                if ((i * 3 + band) % 4 == 0) model.Ball(aside * reach, 0.06f + up * reach * 1.06f, depth + 0.080f, 0.022f, 0xFFF6DC);
            }
        }

        // Clouds of white hydrangeas.
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 9; i++)
            {
                var (x, z) = MathF.SinCos(i * 2.39996f);
                var reach = 0.115f * MathF.Sqrt(i);
                // The cloud is centred on 0.97, about the middle of the six bands where they meet
                // the ground. Its balls sink from 0.34 in the middle to about 0.18 at the edge;
                // the greatest reach is 0.325, so the term with 0.34 stays positive.
                model.Ball(side * 0.97f + x * reach * 1.15f, 0.17f + 0.17f * (1f - reach / 0.34f), 0.12f + z * reach * 0.9f, 0.155f, i % 3 == 1 ? 0xE6F0FF : White).With(new Lumps(44f, 0.018f));
            }
        }

        model.At(0.72f, 0.04f, 0.66f, static pot =>
        {
            pot.Ellipsoid(0f, 0.13f, 0f, 0.175f, 0.14f, 0.175f, 0x3E3548).Shiny(0.5f);
            pot.Ring(0f, 0.245f, 0f, 0.135f, 0.030f, 0x55496A).Shiny(0.5f);
            for (var i = 0; i < 12; i++)
            {
                var (x, z) = MathF.SinCos(i * 2.39996f);
                var reach = 0.038f * MathF.Sqrt(i);
                // The furthest flower lies 0.126 from the middle, within the 0.135 of the pot's
                // rim, and lower than the first, which makes a small dome.
                pot.Ball(x * reach, 0.335f - reach * 0.45f, z * reach, 0.048f, i % 3 == 0 ? 0xFF9F2E : 0xFFCB3A).With(new Lumps(90f, 0.008f));
            }
        });
        foreach (var (x, z, color) in ((float, float, int)[])[(-0.72f, 0.70f, Sky), (-1.20f, -0.62f, Pink), (1.20f, -0.62f, Mustard)])
            model.At(x, 0.03f, z, part => part.Blossoms(color, 0x4FA848), scale: 1.05f);
    }

    private static void Koi(Model model, float moment)
    {
        // One full swing in a run, and zero at both ends, so the loop has no jump. Only the tail
        // uses it: its root stays fixed, its end moves by 0.022, and the fins move half as much
        // again.
        var sway = MathF.Sin(moment * MathF.Tau) * 0.022f;
        model.Ellipsoid(0f, 0f, 0.02f, 0.062f, 0.036f, 0.125f, 0xFFF6EA).With(new Dots(0xF2552C, 0.135f, 0.40f)).Shiny(0.5f);
        model.Ellipsoid(0f, 0.014f, 0.085f, 0.042f, 0.026f, 0.045f, 0xF2552C).Shiny(0.5f);
        model.Rod(0f, 0f, -0.08f, sway, 0f, -0.15f, 0.028f, 0.014f, 0xFFF6EA).Smooth(0.02f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(sway * 1.5f + side * 0.026f, 0f, -0.185f, 0.016f, 0.010f, 0.045f, 0xF2552C).Turn(0f, -side * 28f, 0f);
            model.Ellipsoid(side * 0.075f, -0.004f, 0.045f, 0.038f, 0.008f, 0.022f, 0xFFD2BE).Turn(0f, side * 30f, 0f);
        }
    }

    private static void StoneLantern(Model model)
    {
        // The lantern is a stack in which a part starts slightly below the top of the one under
        // it: the foot ends at 0.06 and the shaft starts at 0.05. If one height changes, those
        // above have to follow.
        model.Cone(0f, 0f, 0f, 0.13f, 0.10f, 0.06f, 0xA9A49E, 0.015f);
        model.Cone(0f, 0.05f, 0f, 0.055f, 0.050f, 0.20f, 0xBDB7B0, 0.015f);
        model.Cone(0f, 0.24f, 0f, 0.075f, 0.115f, 0.05f, 0xA9A49E, 0.015f);
        model.Box(0f, 0.285f, 0f, 0.15f, 0.13f, 0.15f, 0xFFE08A, 0.015f).Glowing(0.6f);
        foreach (var x in (int[])[-1, 1])
            foreach (var z in (int[])[-1, 1]) model.Box(x * 0.07f, 0.285f, z * 0.07f, 0.035f, 0.135f, 0.035f, 0xA9A49E, 0.008f);
        model.Cone(0f, 0.41f, 0f, 0.175f, 0.035f, 0.11f, 0xBDB7B0, 0.015f);
        model.Ball(0f, 0.535f, 0f, 0.032f, 0xA9A49E);
    }

    private static void House(Model model, int cap, int door)
    {
        model.Cone(0f, 0f, 0f, 0.215f, 0.165f, 0.44f, 0xFFF1D8, 0.05f);
        model.Ellipsoid(0f, 0.47f, 0f, 0.385f, 0.26f, 0.385f, cap).With(new Dots(White, 0.165f, 0.27f));
        // Takes away the lower part of the cap, from 0.05 to 0.43, and leaves a flat underside. It
        // also goes through the stem, which is why the stem has to be built after it.
        model.Box(0f, 0.05f, 0f, 0.9f, 0.38f, 0.9f, Cream, 0f).Cut();
        model.Cone(0f, 0f, 0f, 0.215f, 0.170f, 0.44f, 0xFFF1D8, 0.05f);
        // A pale disc from 0.415 to 0.445 that covers the cut at 0.43; it is a little narrower
        // than the cap, so the red, orange or violet edge hangs over it.
        model.Cone(0f, 0.415f, 0f, 0.345f, 0.36f, 0.03f, 0xF4DDB8, 0.01f);
        model.Box(0f, 0.01f, 0.185f, 0.165f, 0.25f, 0.06f, DarkWood, 0.07f);
        model.Box(0f, 0.01f, 0.200f, 0.130f, 0.225f, 0.06f, door, 0.06f);
        model.Ball(0.040f, 0.115f, 0.235f, 0.012f, Gold);
        // The outer At turns around the middle of the house and the inner one steps 0.178
        // outwards, so a window always faces away from the wall it sits in. The two angles leave
        // the front free for the door.
        foreach (var turn in (float[])[62f, -58f])
            model.At(0f, 0.235f, 0f, wall => wall.At(0f, 0f, 0.178f, static window =>
            {
                // The disc is centred on its origin before it is tipped on edge, so it reaches
                // 0.198 from the middle, just outside the wall, which is about 0.19 wide at this
                // height.
                window.Cone(0f, -0.02f, 0f, 0.058f, 0.058f, 0.04f, DarkWood, 0.008f).Turn(90f, 0f, 0f);
                window.Cone(0f, -0.02f, 0.012f, 0.042f, 0.042f, 0.04f, 0xFFDF80, 0.008f).Turn(90f, 0f, 0f).Glowing(0.5f);
            }), turn: turn);
        model.Cone(0.15f, 0.60f, -0.08f, 0.045f, 0.045f, 0.20f, Brick, 0.01f);
        // Starts at 0.79, inside the chimney that ends at 0.80. The chimney's own foot, at 0.60,
        // is hidden in the cap.
        model.Cone(0.15f, 0.79f, -0.08f, 0.065f, 0.060f, 0.035f, Stone, 0.01f);
        model.Cone(0f, 0f, 0.28f, 0.075f, 0.07f, 0.025f, Stone, 0.008f);
    }
}
