/*
 * Builds round flower beds, four in bloom and one dry, by adding simple shapes to the Model that
 * is passed in. Each public method first calls Ground for the earth and its stones, then sets the
 * plants on top, so a change in Ground is felt in all five beds. Places, heights and colours come
 * from loop numbers and constants, with no chance and no stored state, so a bed looks the same
 * each time it is built. Heights count from the foot of the bed, where the earth ends at about
 * 0.05.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Flowers that want water. All stand in the same ring of stones, so that any of them may wither in it.</summary>
internal static class FlowerBeds
{
    /// <summary>
    /// In radians, about 137.5 degrees. Turning by this much from plant to plant, while the
    /// distance grows with the square root of the number, fills a disc evenly without rows or
    /// spokes.
    /// </summary>
    private const float GoldenAngle = 2.39996f;

    public static void Daisies(Model model, int first = White, int second = Mustard)
    {
        Ground(model, 0x9A6B4A);
        for (var i = 0; i < 22; i++)
        {
            var angle = i * GoldenAngle;
            // The last flower, i = 21, stands at 0.075 * 4.58 = 0.344, just within the stones,
            // whose inner edge is at 0.41 - 0.06 = 0.35. More flowers need a smaller factor.
            var reach = 0.075f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach);
            // Makes a low dome: 0.16 in the middle, about 0.105 at the rim, so that the outer
            // flowers do not hide the inner ones.
            var height = 0.16f - reach * 0.16f;
            model.Ball(x, 0.06f, z, 0.05f, DarkLeaf);
            model.Rod(x, 0.05f, z, x, height + 0.05f, z, 0.01f, 0.01f, DarkLeaf);
            model.Ellipsoid(x, height + 0.07f, z, 0.05f, 0.032f, 0.05f, i % 3 == 0 ? second : first);
            model.Ball(x, height + 0.10f, z, 0.02f, Mustard);
        }
    }

    /// <summary>In rings of one colour each, as straight as tulips like to stand.</summary>
    public static void Tulips(Model model)
    {
        Ground(model, 0x9A6B4A);
        // The count shrinks with the radius to keep the tulips about equally far apart: 13 on
        // 0.315 leaves 0.152 each, 3 on 0.062 leaves 0.130.
        foreach (var (count, radius, color, edge) in ((int, float, int, int)[])
            [(13, 0.315f, 0xF4475A, 0xFF7A6B), (8, 0.185f, 0xFFC233, 0xFFE070), (3, 0.062f, 0xB060E0, 0xD59AF5)])
        {
            model.Around(count, radius, (tulip, i) =>
            {
                // Inner rings stand higher: 0.2255 at radius 0.315, 0.332 at 0.062. Odd tulips get
                // 0.012 more, so that a ring is not quite level.
                var height = 0.215f + (0.34f - radius) * 0.42f + 0.012f * (i % 2);
                tulip.Rod(0f, 0.04f, 0f, 0f, height, 0f, 0.013f, 0.012f, 0x5CB04A);
                foreach (var side in (int[])[-1, 1]) tulip.Rod(side * 0.012f, 0.05f, 0f, side * 0.052f, height * 0.72f, 0.01f, 0.020f, 0.005f, side < 0 ? 0x4FA34A : 0x74C052);
                tulip.Ellipsoid(0f, height + 0.035f, 0f, 0.044f, 0.055f, 0.044f, color);
                tulip.Around(3, 0.022f, (petal, _) => petal.Rod(0f, height + 0.035f, 0f, 0f, height + 0.095f, 0.012f, 0.027f, 0.007f, edge));
            });
        }
    }

    /// <summary>Each as large as a cabbage, and much better dressed.</summary>
    public static void Peonies(Model model)
    {
        Ground(model, 0x8A5E42);
        for (var i = 0; i < 12; i++)
        {
            var (x, z) = MathF.SinCos(i * GoldenAngle);
            var reach = 0.10f * MathF.Sqrt(i);
            model.Ball(x * reach, 0.095f, z * reach, 0.105f, i % 2 == 0 ? 0x3F9440 : 0x57AC45).With(new Lumps(40f, 0.016f));
        }

        foreach (var (x, y, z, size, outer, inner) in ((float, float, float, float, int, int)[])[
            (0f, 0.29f, 0f, 0.125f, 0xFF9CC0, 0xF0578F), (0.21f, 0.215f, 0.05f, 0.108f, 0xFFF1F0, 0xFFC9D6), (0.02f, 0.205f, 0.225f, 0.112f, 0xF0578F, 0xCE3272),
            (-0.205f, 0.215f, 0.10f, 0.108f, 0xFFC3D6, 0xFF8AB4), (-0.14f, 0.225f, -0.18f, 0.105f, 0xFFF1F0, 0xFFC9D6), (0.15f, 0.225f, -0.19f, 0.105f, 0xF0578F, 0xCE3272)])
        {
            // All measures inside are multiples of size, so that one number scales the whole
            // flower. The turn is taken from x, in degrees (0.21 gives 105), to keep the six from
            // showing the same petals.
            model.At(x, y, z, flower =>
            {
                flower.Around(7, size * 0.58f, (petal, i) => petal.Ellipsoid(0f, -size * 0.10f, 0f, size * 0.46f, size * 0.36f, size * 0.42f, outer).Turn(-26f, 0f, 0f));
                flower.Around(5, size * 0.34f, (petal, i) => petal.Ellipsoid(0f, size * 0.24f, 0f, size * 0.34f, size * 0.30f, size * 0.26f, i % 2 == 0 ? inner : outer).Turn(-20f, 0f, 0f), from: 20f);
                flower.Ball(0f, size * 0.42f, 0f, size * 0.25f, 0xFFD65A).With(new Lumps(90f, 0.006f));
            }, turn: x * 500f);
        }
    }

    /// <summary>They lean out of the moss to see who has come, and take their time to wither.</summary>
    public static void Orchids(Model model)
    {
        Ground(model, 0x6E5A48);
        model.Ellipsoid(0f, 0.05f, 0f, 0.27f, 0.10f, 0.27f, 0x8FC45A).With(new Lumps(40f, 0.016f));
        model.Around(11, 0.22f, static (leaf, i) => leaf.Ellipsoid(0f, 0.13f, 0.01f, 0.050f, 0.020f, 0.125f, i % 2 == 0 ? 0x3F9440 : 0x5CB552).Turn(-30f, 0f, 0f));
        foreach (var (turn, height, reach, petals, lip) in ((float, float, float, int, int)[])[
            (225f, 0.62f, 0.12f, 0xC55BE8, 0xFFD65A), (135f, 0.50f, 0.27f, 0xFF8AC0, 0xB8308A), (-45f, 0.50f, 0.27f, 0xFFF6F0, 0xF0578F),
            (80f, 0.34f, 0.30f, 0xFFF6F0, 0xF0578F), (10f, 0.34f, 0.30f, 0xC55BE8, 0xFFD65A)])
        {
            // The sine comes first, so 0 degrees points along +Z and 90 along +X.
            var (outX, outZ) = MathF.SinCos(turn * MathF.PI / 180f);
            var last = new Vector3(0f, 0.10f, 0f);
            for (var i = 1; i <= 7; i++)
            {
                var way = i / 7f;
                // The square keeps the stem upright at first and then carries it outwards. The
                // sine peaks at i = 5, where 5/7 * 2.2 is about a quarter turn, and the tip sinks
                // again: with height 0.62 from 0.72 down to 0.60.
                var next = new Vector3(outX * reach * way * way, 0.10f + height * MathF.Sin(way * 2.2f), outZ * reach * way * way);
                model.Rod(last.X, last.Y, last.Z, next.X, next.Y, next.Z, 0.013f, 0.012f, 0x6FA548);
                // Has to come before the continue, or the next piece of stem would not start where
                // this one ends.
                last = next;
                if (i < 3) continue;
                // Flowers sit at joints 3 to 7, by turns on either side of the stem.
                var side = (i % 2 == 0 ? 1f : -1f) * 0.034f;
                // The side goes to x and, reversed, to z, which is a step across the diagonal. The
                // 0.025 on both is a step forward, the way the yaw of 45 degrees makes the flower
                // look; the pitch lifts its face a little.
                model.At(
                    new Vector3(next.X + side + 0.025f, next.Y, next.Z - side + 0.025f), Quaternion.CreateFromYawPitchRoll(MathF.PI / 4f, -0.4f, 0f),
                    flower => Orchid(flower, petals, lip), 1.15f);
            }
        }

        static void Orchid(Model model, int petals, int lip)
        {
            foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * 0.043f, 0.012f, 0f, 0.044f, 0.036f, 0.012f, petals);
            foreach (var angle in (float[])[0f, 130f, -130f])
            {
                // Angles run from the top, so 0 is the upper petal and 130 and -130 the lower two.
                // The turn by -angle points the long axis of each outwards.
                var (x, y) = MathF.SinCos(angle * MathF.PI / 180f);
                model.Ellipsoid(x * 0.042f, y * 0.042f, -0.006f, 0.022f, 0.040f, 0.010f, petals).Turn(0f, 0f, -angle);
            }

            model.Ellipsoid(0f, -0.012f, 0.018f, 0.019f, 0.024f, 0.017f, lip);
        }
    }

    /// <summary>Nobody has watered it.</summary>
    public static void Withered(Model model)
    {
        Ground(model, 0xB08A66, new Grain(20f, 0.15f));
        for (var i = 0; i < 15; i++)
        {
            var angle = i * GoldenAngle;
            var reach = 0.08f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach);
            // The bend follows i in radians, not the angle of the plant, so that the heads droop
            // in unrelated directions. The outermost still ends within 0.30 + 0.07 = 0.37.
            var (bentX, bentZ) = (x + 0.07f * MathF.Cos(i), z + 0.07f * MathF.Sin(i));
            model.Rod(x, 0.05f, z, x, 0.15f, z, 0.011f, 0.01f, 0x9C8A4E);
            model.Rod(x, 0.15f, z, bentX, 0.11f, bentZ, 0.01f, 0.009f, 0x9C8A4E);
            model.Ellipsoid(bentX, 0.09f, bentZ, 0.034f, 0.028f, 0.034f, i % 2 == 0 ? 0xB08A5A : 0x8F6E48);
        }
    }

    private static void Ground(Model model, int soil, Pattern? pattern = null)
    {
        var earth = model.Cone(0f, 0f, 0f, 0.40f, 0.38f, 0.05f, soil, 0.02f);
        // The result is dropped: this counts on With changing the shape itself. Without a pattern
        // the earth stays plain.
        if (pattern is not null) earth.With(pattern);
        for (var i = 0; i < 14; i++)
        {
            // An even number of stones lets the two colours alternate all the way round; with an
            // odd one, two alike would meet.
            var angle = i * MathF.Tau / 14f;
            model.Ball(MathF.Cos(angle) * 0.41f, 0.03f, MathF.Sin(angle) * 0.41f, 0.06f, i % 2 == 0 ? Stone : 0xD2C4B0);
        }
    }
}
