/*
 * Builds landmark scenes from simple shapes, one scene per public method, by adding them straight
 * to the model it is given. Nothing is kept here between calls: the model carries the shapes and
 * its Blend, so a method that raises Blend puts it back to 0 before adding parts with edges of
 * their own. Smaller figures are built around their own origin and placed with At, as the owl is
 * in the baobab and the octopus beside the boat. Waterfall and AuroraLamp also hand Moving a
 * callback that places their moving parts according to a moment.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Each landscape has one thing that people come for, whoever lives beside it.</summary>
internal static class HabitatWonders
{
    /// <summary>Older than the savanna, and rounder every year. An owl rents the upper floor.</summary>
    public static void Baobab(Model model)
    {
        const int bark = 0xC08E72;
        model.Blend = 0.09f;
        model.Cone(0f, 0f, 0f, 0.62f, 0.44f, 1.28f, bark, 0.12f).With(new Bark());
        model.Ellipsoid(0f, 0.52f, 0f, 0.66f, 0.58f, 0.62f, bark).With(new Bark());
        // SinCos gives the sine as x and the cosine as z, so angle 0 points to +Z. Each direction
        // gets a root and a branch in two pieces; the outer piece starts with the position and
        // thickness at which the inner one ends (0.62 out, 1.62 up, 0.085 thick), so the joint
        // shows no step.
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 7f + 0.2f);
            model.Rod(x * 0.40f, 0.22f, z * 0.40f, x * 0.80f, 0f, z * 0.80f, 0.17f, 0.05f, bark).With(new Bark());
            model.Rod(x * 0.24f, 1.10f, z * 0.24f, x * 0.62f, 1.62f, z * 0.62f, 0.17f, 0.085f, bark).With(new Bark());
            model.Rod(x * 0.62f, 1.62f, z * 0.62f, x * 0.98f, 1.86f + i % 2 * 0.14f, z * 0.98f, 0.085f, 0.045f, bark).With(new Bark());
        }

        // Leaves and fruit wait for a second loop because they must not melt into the bark. It has
        // to repeat the angle and the i % 2 step of the first: branch 1 ends at 1.86 + 0.14 =
        // 2.00, and its foliage is centred just above, at 2.08.
        model.Blend = 0f;
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 7f + 0.2f);
            var y = 1.94f + i % 2 * 0.14f;
            model.Ellipsoid(x * 0.98f, y, z * 0.98f, 0.40f, 0.17f, 0.40f, i % 2 == 0 ? 0x8CC63F : 0xA9D650).With(new Foliage())
                .With(new Lumps(24f, 0.02f));
            // Stalk and fruit hold together by overlapping: the stalk ends at y - 0.34, and the
            // fruit, centred at y - 0.42 with a half height of 0.10, begins at y - 0.32.
            model.Rod(x * 1.06f, y - 0.08f, z * 1.06f, x * 1.06f, y - 0.34f, z * 1.06f, 0.010f, 0.010f, DarkLeaf);
            model.Ellipsoid(x * 1.06f, y - 0.42f, z * 1.06f, 0.070f, 0.100f, 0.070f, i % 3 == 0 ? 0xFFC04A : 0xF08A3C).Shiny(0.4f);
        }

        model.Ellipsoid(0f, 2.02f, 0f, 0.46f, 0.20f, 0.46f, 0xB4DE5C).With(new Foliage()).With(new Lumps(24f, 0.02f));
        // The hollow is cut once the trunk stands and before the owl moves in. At this height the
        // bark lies about 0.50 in front of the axis and the hollow reaches back to 0.36, so an owl
        // at 0.44 sits partly inside.
        model.Ellipsoid(0f, 0.86f, 0.60f, 0.21f, 0.25f, 0.24f, 0x4E3328).Cut();
        model.At(0f, 0.76f, 0.44f, Owl);
        model.At(-0.86f, 0f, 0.84f, HabitatObjects.TallGrass, scale: 0.8f);
        model.At(0.90f, 0f, 0.70f, HabitatObjects.TallGrass, scale: 0.7f);
    }

    /// <summary>Nobody remembers whom it shows. Whoever puts a flower behind its ear is lucky all day.</summary>
    public static void MossyIdol(Model model)
    {
        const int stone = 0xA9B09A, moss = 0x7CBF44;
        // Slabs are a quarter of their step's width, 1.64 / 4 = 0.41 and 1.22 / 4 = 0.305, so
        // change both numbers together. The upper step ends at 0.27 and the idol starts at 0.25,
        // which leaves no gap below it.
        model.Box(0f, 0f, 0f, 1.64f, 0.14f, 1.64f, 0x8F9884, 0.04f).With(new Slabs(0.41f)).With(new Grain(16f, 0.2f));
        model.Box(0f, 0.13f, 0f, 1.22f, 0.14f, 1.22f, 0x9CA58F, 0.04f).With(new Slabs(0.305f)).With(new Grain(16f, 0.2f));
        model.At(0f, 0.25f, 0f, static idol =>
        {
            idol.Blend = 0.04f;
            idol.Ellipsoid(0f, 0.30f, 0f, 0.48f, 0.42f, 0.42f, stone).With(new Grain(16f, 0.18f));
            idol.Ellipsoid(0f, 0.92f, 0.02f, 0.46f, 0.38f, 0.38f, stone).With(new Grain(16f, 0.18f));
            foreach (var side in (int[])[-1, 1])
            {
                idol.Ellipsoid(side * 0.47f, 0.98f, -0.02f, 0.15f, 0.17f, 0.10f, stone).With(new Grain(16f, 0.18f));
                idol.Ellipsoid(side * 0.34f, 0.08f, 0.30f, 0.21f, 0.13f, 0.25f, stone).With(new Grain(16f, 0.18f));
                idol.Rod(side * 0.43f, 0.54f, 0.06f, side * 0.17f, 0.34f, 0.40f, 0.11f, 0.09f, stone).With(new Grain(16f, 0.18f));
            }

            idol.Ellipsoid(0f, 0.83f, 0.28f, 0.27f, 0.19f, 0.19f, 0xC4CAB2).With(new Grain(16f, 0.14f));
            idol.Blend = 0f;
            // The eyes are layered by depth. The rim comes forward to 0.335 + 0.05 = 0.385 and the
            // glowing part to 0.41; being narrower, it leaves the rim visible as a ring.
            foreach (var side in (int[])[-1, 1])
            {
                idol.Ellipsoid(side * 0.17f, 1.04f, 0.335f, 0.095f, 0.095f, 0.05f, 0x6E7866);
                idol.Ellipsoid(side * 0.17f, 1.04f, 0.36f, 0.070f, 0.070f, 0.05f, 0x4FF0D0).Glowing(0.55f);
                idol.Ellipsoid(side * 0.47f, 0.98f, 0.075f, 0.085f, 0.10f, 0.03f, 0x8F9884);
            }

            // The height grows with the square of way, from 0.775 in the middle to 0.825 at the
            // corners, which makes a smile. Dots are about 0.013 apart and 0.017 in radius, so
            // they join into a line.
            for (var way = -1f; way <= 1f; way += 0.08f)
                idol.Ellipsoid(way * 0.165f, 0.775f + 0.050f * way * way, 0.44f, 0.017f, 0.017f, 0.09f, 0x5A6452).Paint();

            idol.Ellipsoid(0f, 0.40f, 0.46f, 0.13f, 0.13f, 0.08f, Mustard).Shiny(0.7f);
            idol.Ball(0f, 0.40f, 0.535f, 0.040f, Coral).Shiny(0.8f);
            idol.Ellipsoid(0f, 1.25f, -0.03f, 0.36f, 0.10f, 0.31f, moss).With(new Foliage()).With(new Lumps(26f, 0.020f));
            // Three strands of moss hang from the cap. Each drops by a quarter of its length per
            // tuft, so 0.34 gives heights of 1.22, 1.135, 1.05 and 0.965, while x and z grow a
            // little to keep the tufts outside the widening head.
            foreach (var (x, z, length) in ((float, float, float)[])[(-0.30f, 0.20f, 0.34f), (0.24f, 0.24f, 0.16f), (0.40f, 0.05f, 0.26f)])
                for (var i = 0; i < 4; i++)
                    idol.Ellipsoid(
                        x * (1f + i * 0.05f), 1.22f - i * length / 4f, z * (1f + i * 0.08f), 0.055f, 0.050f, 0.04f,
                        i % 2 == 0 ? moss : DarkLeaf);
            idol.At(-0.42f, 1.20f, 0.16f, static flower =>
            {
                for (var i = 0; i < 5; i++)
                {
                    var (x, y) = MathF.SinCos(i * MathF.Tau / 5f);
                    flower.Ellipsoid(x * 0.085f, y * 0.085f, 0f, 0.070f, 0.070f, 0.030f, 0xFF5E8E);
                }

                flower.Ball(0f, 0f, 0.04f, 0.038f, Mustard);
            });
        }, turn: 30f);
        // The turn of 30 degrees held for the idol and its flower only. Moss, fern and offerings
        // are placed along the straight edges of the steps.
        foreach (var (x, z, size) in ((float, float, float)[])
            [(-0.66f, 0.58f, 0.20f), (0.70f, 0.30f, 0.17f), (-0.72f, -0.30f, 0.18f), (0.46f, 0.76f, 0.13f)])
            model.Ellipsoid(x, 0.14f, z, size, 0.065f, size * 0.9f, moss).With(new Lumps(30f, 0.014f));
        model.At(0.70f, 0.10f, 0.66f, HabitatObjects.GiantFern, scale: 0.42f);
        // The offerings rest on the lower step, whose top is at 0.14: a ball reaches down to 0.20
        // - 0.075 = 0.125. At z = 0.72 they stay clear of the upper step, which ends at 0.61.
        foreach (var (x, color) in ((float, int)[])
            [(-0.16f, Coral), (0.02f, Mustard), (0.17f, 0x8CC63F)]) model.Ball(x, 0.20f, 0.72f, 0.075f, color).Shiny(0.4f);
    }

    /// <summary>Every squirrel of the park has an uncle who lives here.</summary>
    public static void ElderOak(Model model)
    {
        const int bark = 0x94653F;
        model.Blend = 0.07f;
        model.Cone(0f, 0f, 0f, 0.50f, 0.32f, 1.25f, bark, 0.08f).With(new Bark());
        for (var i = 0; i < 8; i++)
        {
            // 0.785 is about an eighth of a full turn. All eight directions get a root, but only
            // the even ones a branch, so four branches carry the crown.
            var (x, z) = MathF.SinCos(i * 0.785f + 0.4f);
            model.Rod(x * 0.30f, 0.26f, z * 0.30f, x * 0.78f, 0f, z * 0.78f, 0.16f, 0.06f, bark).With(new Bark());
            if (i % 2 == 0) model.Rod(x * 0.15f, 1.05f, z * 0.15f, x * 0.66f, 1.60f, z * 0.66f, 0.14f, 0.07f, bark).With(new Bark());
        }

        model.Blend = 0f;
        model.At(0f, 1.66f, 0f, static crown => crown.Crown(0.16f, 0.86f, 0x5FA83C, 0x8FCB48, 20, 3, 0.62f));
        // These lambdas take size from the loop and so can't be static, unlike the one for the
        // main crown.
        foreach (var (x, z, y, size) in ((float, float, float, float)[])
            [(-0.78f, 0.34f, 1.52f, 0.42f), (0.72f, 0.46f, 1.46f, 0.40f), (0.70f, -0.56f, 1.56f, 0.42f), (-0.58f, -0.66f, 1.60f, 0.42f)])
            model.At(x, y, z, cloud => cloud.Crown(0f, size, 0x6DB340, 0xA4D854, 9, 8, 0.7f));
        for (var i = 0; i < 14; i++)
        {
            // 2.39996 radians is the golden angle, which scatters the acorns around the crown
            // without lining them up in rows. Reach and height use different second arguments for
            // Hash, so that one doesn't follow from the other.
            var (x, z) = MathF.SinCos(i * 2.39996f);
            var reach = 0.72f + 0.22f * SoftMath.Hash(i, 4f);
            model.Ellipsoid(x * reach, 1.78f + 0.25f * SoftMath.Hash(i, 2f), z * reach, 0.050f, 0.065f, 0.050f, 0xE8A24A).Shiny(0.4f);
        }

        model.At(0f, 0.03f, 0.47f, static door =>
        {
            door.Ellipsoid(0f, 0.26f, -0.02f, 0.235f, 0.325f, 0.09f, 0x6E4527);
            door.Ellipsoid(0f, 0.25f, 0.03f, 0.180f, 0.265f, 0.07f, 0xD9483A).With(new Planks(0.09f, Axis3.X));
            door.Ball(0.10f, 0.24f, 0.105f, 0.024f, Mustard).Shiny();
            // The whole door is lifted by 0.03; starting at -0.03 brings its step back down to the
            // ground.
            door.Box(0f, -0.03f, 0.16f, 0.44f, 0.055f, 0.20f, Stone, 0.02f);
        });
        model.At(0.02f, 0.92f, 0.36f, static window => window.RoundWindow(0.10f, Mustard));
        model.At(0.30f, 0.48f, 0.44f, static lamp => lamp.PaperLamp(0xFFD060, 0.080f));
        // Each cord runs 0.28 up from its lamp into the leaf cloud on that side: the left one ends
        // at 1.44, near the cloud centred at 1.52. If a cloud moves, its lamp has to follow.
        foreach (var (x, z, height, color) in ((float, float, float, int)[])[(-0.90f, 0.62f, 1.16f, Coral), (0.88f, 0.72f, 1.08f, Mustard)])
        {
            model.Rod(x, height, z, x, height + 0.28f, z, 0.010f, 0.010f, DarkWood);
            model.At(x, height - 0.05f, z, lamp => lamp.PaperLamp(color, 0.095f));
        }

        model.At(-0.72f, 0f, 0.90f, Plants.Mushrooms, scale: 1.15f);
        model.At(0.80f, 0f, 0.86f, Plants.Grass, scale: 1.1f);
    }

    /// <summary>It comes from nowhere and goes nowhere, and is never late.</summary>
    public static void Waterfall(Model model)
    {
        model.Blend = 0.04f;
        foreach (var (x, z, width, height, color) in ((float, float, float, float, int)[])
            [(-0.52f, 0f, 0.56f, 1.42f, 0x9AA0AE), (-0.50f, -0.72f, 0.52f, 1.70f, 0x8C92A4), (-0.46f, 0.76f, 0.52f, 1.16f, 0xA4A9B6),
             (-0.02f, -1.08f, 0.34f, 0.66f, 0x9AA0AE), (0.02f, 1.06f, 0.36f, 0.50f, 0x8C92A4)])
            model.Box(x, -0.04f, z, width * 1.4f, height, width * 1.5f, color, 0.14f).Turn(4f, z * 18f, 3f).With(new Lumps(7f, 0.04f))
                .With(new Grain(10f, 0.2f));
        model.Blend = 0f;
        model.Ellipsoid(0.40f, 0f, 0f, 0.60f, 0.09f, 0.88f, 0xB9B4AE);
        // 0.262 is about a twelfth of half a turn, so thirteen stones close a half circle. Their
        // sine is never clearly below zero, which keeps them on the +X side; the rocks close the
        // other.
        for (var i = 0; i < 13; i++)
        {
            var (x, z) = MathF.SinCos(i * 0.262f);
            model.Ellipsoid(0.36f + x * 0.53f, 0.06f, z * 0.82f, 0.13f, 0.10f, 0.13f, i % 2 == 0 ? 0xC9BDB2 : 0xAEB2BC).With(new Grain());
        }

        // Each cushion lies on top of a rock from the first list: rocks start at -0.04, so one of
        // height 1.70 ends at 1.66. A new rock height needs a new height here, and for the pine or
        // edelweiss above it. The middle rock gets none, as the water runs over it.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-0.50f, 1.66f, -0.74f, 0.34f), (-0.46f, 1.12f, 0.80f, 0.32f), (-0.02f, 0.62f, -1.08f, 0.22f), (0.02f, 0.46f, 1.08f, 0.23f)])
            model.Ellipsoid(x, y, z, size, 0.075f, size, 0x7FC24A).With(new Foliage()).With(new Lumps(24f, 0.018f));
        model.At(-0.52f, 1.66f, -0.86f, Plants.Pine, scale: 0.50f);
        model.At(-0.46f, 1.14f, 0.90f, HabitatObjects.Edelweiss, scale: 0.62f);
        model.Ellipsoid(0.40f, 0.05f, 0f, 0.50f, 0.07f, 0.76f, 0x4CC4EE).Shiny(0.8f).With(new Ripples(6f));
        model.Box(-0.24f, 1.34f, 0f, 0.62f, 0.08f, 0.52f, 0x7FDCF6, 0.04f).Shiny(0.7f);
        model.Moving(static (water, moment) =>
        {
            for (var strand = 0; strand < 7; strand++)
            {
                var z = (strand - 3) * 0.085f;
                water.Rod(0.08f, 1.38f, z, 0.16f, 0.08f, z * 1.25f, 0.060f, 0.075f, strand % 2 == 0 ? 0x7FDCF6 : 0xA9ECFB).Smooth(0.03f);
                for (var i = 0; i < 3; i++)
                {
                    // Three streaks share a strand, a third of the fall apart. When moment grows
                    // by 1, each takes the place of the next and the last wraps to the top, so the
                    // picture repeats without a jump. For strand 0 at moment 0 they start at 1.34,
                    // 0.94 and 0.54.
                    var way = (i + moment + strand * 0.37f) / 3f % 1f;
                    var y = 1.34f - 1.20f * way;
                    // Near the bottom y - 0.16 would fall below the ground; Max stops the streak
                    // at 0.08, where the strand ends too.
                    water.Rod(0.125f + 0.08f * way, y, z, 0.130f + 0.08f * way, Math.Max(0.08f, y - 0.16f), z, 0.034f, 0.018f, 0xF4FDFF)
                        .Smooth(0.01f);
                }
            }

            for (var i = 0; i < 9; i++)
            {
                // The foam swells between 0.05 and 0.12 and never vanishes. Moment is multiplied
                // by a full turn, so it repeats in step with the streaks.
                var size = 0.085f + 0.035f * MathF.Sin((moment + i * 0.31f) * MathF.Tau);
                water.Ball(0.22f + i % 2 * 0.07f, 0.10f, (i - 4) * 0.085f, size, White).Smooth(0.03f);
            }
        });
    }

    /// <summary>It keeps a little of the sky of every clear night.</summary>
    public static void AuroraLamp(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.72f, 0.10f, 0.68f, Snow).With(new Lumps(14f, 0.015f));
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 9f);
            var height = 0.26f + 0.20f * SoftMath.Hash(i, 5f);
            // Turning about (z, 0, -x) tips the crystal outward, away from the lamp, by 0.32
            // radians or about 18 degrees. The axis has length 1, as a rotation from axis and
            // angle requires, because x and z are a sine and a cosine.
            model.At(new Vector3(x * 0.44f, 0.02f, z * 0.42f), Quaternion.CreateFromAxisAngle(new Vector3(z, 0f, -x), 0.32f), crystal =>
            {
                crystal.Cone(0f, 0f, 0f, 0.070f, 0.105f, height * 0.45f, 0x8FD3F2, 0.005f).Shiny(0.7f);
                crystal.Cone(0f, height * 0.44f, 0f, 0.105f, 0.005f, height * 0.85f, 0xD4F3FD, 0.004f).Shiny(0.7f);
            });
        }

        model.Cone(0f, 0f, 0f, 0.20f, 0.11f, 0.82f, 0x5F7FD0, 0.02f).Shiny(0.6f);
        model.Cone(0f, 0.80f, 0f, 0.13f, 0.33f, 0.13f, Mustard, 0.02f).Shiny(0.6f);
        model.Ball(0f, 1.16f, 0f, 0.28f, 0x7CFFD0).Glowing(0.55f).Shiny(0.6f);
        for (var i = 0; i < 6; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 6f);
            // The bars bend at 0.33 from the axis. With their thickness of 0.026 they stay just
            // outside the glowing ball, whose radius is 0.28.
            model.Rod(x * 0.31f, 0.90f, z * 0.31f, x * 0.33f, 1.16f, z * 0.33f, 0.026f, 0.026f, Mustard).Shiny(0.6f);
            model.Rod(x * 0.33f, 1.16f, z * 0.33f, x * 0.10f, 1.46f, z * 0.10f, 0.026f, 0.026f, Mustard).Shiny(0.6f);
        }

        model.Moving(static (sky, moment) =>
        {
            // A curtain of light, as broad as it can be seen.
            const int folds = 10;
            ReadOnlySpan<int> colors = [0x38FFA0, 0x5CC8F0, 0xA868FF];
            for (var strand = 0; strand < colors.Length; strand++)
                for (var fold = 0; fold < folds; fold++)
                {
                    // Neighbouring rods ask Along for the same step and so meet exactly. Ten folds
                    // need eleven points, from step 0 at way -1 to step 10 at way 1.
                    var (from, to) = (Along(fold), Along(fold + 1));
                    sky.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.060f, 0.060f, colors[strand]).Glowing(0.6f).Faint(0.85f);

                    Vector3 Along(int step)
                    {
                        var way = step * 2f / folds - 1f;
                        var phase = (way * 0.8f + moment) * MathF.Tau;
                        // Strand 0 has height 0 and is the lower hem; the others float above it in
                        // proportion to their number. The last factor falls from 1 in the middle
                        // to 0.4 at both ends, where the strands draw together.
                        var height = strand * (0.105f + 0.02f * MathF.Cos(phase)) * (1f - 0.6f * way * way);
                        return new Vector3(way * 0.32f, 1.56f + 0.05f * MathF.Sin(phase) + height, way * -0.32f);
                    }
                }
        });
    }

    /// <summary>The treasure is still there. The captain has eight arms and doesn't share.</summary>
    public static void SunkenBoat(Model model)
    {
        const int hull = 0xA8643C;
        model.Ellipsoid(0f, 0f, 0f, 1.34f, 0.12f, 1.20f, 0xF0D294).With(new Grain(26f, 0.12f)).With(new Lumps(9f, 0.02f));
        // This rotation takes radians, so the wreck leans by 7 to 9 degrees; Turn and turn
        // elsewhere take degrees.
        model.At(new Vector3(0f, 0.24f, -0.10f), Quaternion.CreateFromYawPitchRoll(0.12f, 0.16f, 0.15f), static boat =>
        {
            boat.Ellipsoid(0f, 0.34f, 0f, 1.24f, 0.66f, 0.60f, hull).With(new Planks(0.15f, Axis3.Y));
            // The hull begins as a whole ellipsoid. The box takes off everything above 0.40 and
            // the next cut hollows out the inside; both come before cabin and mast, which stand in
            // the space they clear.
            boat.Box(0f, 0.40f, 0f, 2.7f, 0.9f, 1.5f, 0x6E4128, 0.02f).Cut();
            boat.Ellipsoid(0f, 0.42f, 0f, 1.06f, 0.26f, 0.46f, 0x6E4128).Cut();
            foreach (var side in (int[])[-1, 1])
                for (var i = 0; i < 12; i++)
                {
                    // The rail follows an ellipse slightly smaller than the hull, in twelve pieces
                    // a side. From and to stay within -1 and 1, so the roots are never taken of a
                    // negative number; piece 5 runs from z = 0.577 to 0.585.
                    var (from, to) = ((i - 6) / 6f, (i - 5) / 6f);
                    boat.Rod(
                        from * 1.22f, 0.41f, side * 0.585f * MathF.Sqrt(1f - from * from), to * 1.22f, 0.41f,
                        side * 0.585f * MathF.Sqrt(1f - to * to), 0.050f, 0.050f, Mustard).Smooth(0.01f);
                }

            boat.Box(0.66f, 0.30f, 0f, 0.62f, 0.34f, 0.72f, 0xC07A48, 0.04f).With(new Planks(0.12f, Axis3.X));
            boat.Box(0.66f, 0.62f, 0f, 0.74f, 0.07f, 0.84f, Teal, 0.03f);
            boat.At(0.66f, 0.47f, 0.37f, static window => window.RoundWindow(0.095f, Mustard));
            boat.Rod(-0.16f, 0.10f, 0f, -0.20f, 1.62f, 0f, 0.070f, 0.055f, 0x8F5A38).With(new Bark());
            boat.Rod(-0.20f, 1.36f, -0.58f, -0.20f, 1.36f, 0.58f, 0.040f, 0.040f, 0x8F5A38);
            // Whatever i % 3 adds to the lower edge it takes from the height, so each strip ends
            // at 1.36, on the yard, while the hem hangs ragged. Strips are 0.16 wide at steps of
            // 0.15 and leave no slits.
            for (var i = 0; i < 7; i++)
                boat.Box(
                    -0.14f + 0.05f * MathF.Sin(i * 0.5f + 0.4f), 0.66f + i % 3 * 0.09f, (i - 3) * 0.15f, 0.035f, 0.70f - i % 3 * 0.09f,
                    0.16f, i % 2 == 0 ? Coral : White, 0.015f);
            boat.Rod(-1.16f, 0.46f, 0f, -1.52f, 0.70f, 0f, 0.055f, 0.035f, 0x8F5A38);
            boat.Ellipsoid(-0.55f, 0.00f, 0.53f, 0.14f, 0.12f, 0.20f, 0x3E2A3A).Cut();
        });
        model.At(0.06f, 0.18f, 0.84f, Octopus);
        model.At(-0.72f, 0f, 0.86f, static chest =>
        {
            chest.Box(0f, 0f, 0f, 0.40f, 0.20f, 0.28f, 0x9A5A34, 0.03f).With(new Planks(0.10f, Axis3.X));
            chest.Box(0f, 0.20f, -0.17f, 0.42f, 0.26f, 0.09f, 0x9A5A34, 0.03f).Turn(-18f, 0f, 0f);
            chest.Box(0f, 0.02f, 0.135f, 0.08f, 0.14f, 0.03f, Mustard, 0.01f);
            // Twelve coins fill four columns and three rows: i % 4 picks the column and the
            // whole-number division i / 4 the row. Coins 4 and 9 are coral.
            for (var i = 0; i < 12; i++)
                chest.Ball(
                    (i % 4 - 1.5f) * 0.09f, 0.21f + i % 3 * 0.025f, (i / 4 - 1) * 0.075f, 0.052f,
                    i % 5 == 4 ? Coral : 0xFFD040).Shiny(0.8f);
        }, turn: 20f);
        foreach (var (x, z, color) in ((float, float, int)[])
            [(1.08f, 0.62f, 0xFF6FA8), (-1.10f, 0.34f, 0xFF8A4A), (0.84f, 0.84f, 0x9A7AE0)])
            for (var i = 0; i < 5; i++)
            {
                var (aside, ahead) = MathF.SinCos(i * 1.3f);
                model.Rod(x, 0.04f, z, x + aside * 0.15f, 0.28f + i % 3 * 0.07f, z + ahead * 0.15f, 0.050f, 0.036f, color).Smooth(0.02f);
            }
    }

    /// <summary>
    /// The origin lies inside the body, which reaches 0.095 below it, so place the owl higher than
    /// the spot it sits on.
    /// </summary>
    private static void Owl(Model model)
    {
        model.Ellipsoid(0f, 0.07f, 0f, 0.135f, 0.165f, 0.11f, 0xE0B07A).With(new Dots(White, 0.06f, 0.014f));
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.055f, 0.125f, 0.085f, 0.052f, White);
            model.Ball(side * 0.052f, 0.125f, 0.125f, 0.026f, Dark).Shiny();
            model.Rod(side * 0.06f, 0.20f, 0.02f, side * 0.10f, 0.27f, 0.02f, 0.030f, 0.010f, 0xB98A52);
        }

        model.Rod(0f, 0.10f, 0.115f, 0f, 0.065f, 0.135f, 0.020f, 0.008f, Mustard);
    }

    private static void Octopus(Model model)
    {
        const int skin = 0x9A6AF0;
        model.Blend = 0.02f;
        model.Ellipsoid(0f, 0.20f, 0f, 0.19f, 0.22f, 0.18f, skin).With(new Dots(0xC4A2FF, 0.10f, 0.02f));
        for (var i = 0; i < 7; i++)
        {
            // Angles run from -1.56 to 1.56, nearly a quarter turn each way, so the arms fan out
            // over the front half only. Each goes down to -0.04 and curls up again from the same
            // point.
            var (x, z) = MathF.SinCos((i - 3) * 0.52f);
            model.Rod(x * 0.10f, 0.08f, z * 0.10f, x * 0.25f, -0.04f, z * 0.25f, 0.055f, 0.045f, skin);
            model.Rod(x * 0.25f, -0.04f, z * 0.25f, x * 0.34f, 0.05f, z * 0.32f, 0.045f, 0.020f, skin);
        }

        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.075f, 0.20f, 0.155f, 0.055f, White);
            model.Ball(side * 0.070f, 0.20f, 0.200f, 0.028f, Dark).Shiny();
        }

        model.Cone(0f, 0.36f, -0.01f, 0.14f, 0.14f, 0.03f, Dark, 0.01f);
        model.Cone(0f, 0.385f, -0.01f, 0.095f, 0.085f, 0.09f, Dark, 0.02f);
        model.Ball(0f, 0.43f, 0.075f, 0.025f, Mustard).Shiny();
    }
}
