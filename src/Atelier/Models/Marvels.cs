/*
 * Builds four large sights, each by a public method that fills the Model it is given: a whale's
 * skeleton, a sleeping stone giant, an orrery and a floating isle. Bigger parts have private
 * builders, which work around their own origin and are set in place, turned and scaled by At;
 * Cottage serves both the giant and the isle. Curved lines are chains of short rods, and each rod
 * must start where the one before it ended. What moves is built inside Moving from a moment that
 * runs from 0 to 1, and has to look the same at both ends for the loop to close. Blend is set for
 * shapes that should grow together and put back to 0 for details.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Sights that nobody would believe in a letter. One has to come and see.</summary>
internal static class Marvels
{
    private const int Bone = 0xFBF1DC;
    private const int OldBone = 0xEADCC0;
    private const int Gold = 0xF2B632;
    private const int Boulder = 0xB8B2B4;
    private const int Ivy = 0x4FA848;

    /// <summary>Ivy keeps his ribs warm, and guests walk where songs used to be.</summary>
    public static void IvyWhale(Model model)
    {
        model.Lawn(3.86f);
        model.Box(-0.2f, 0.02f, 0f, 2.7f, 0.03f, 0.72f, Sand, 0.02f).With(new Slabs(0.24f));
        Spine(model);
        // The ribs run from x = -1.08 to 0.705. Rib gets the index too, because colour and ivy
        // depend on it.
        for (var rib = 0; rib < 8; rib++) Rib(model, -1.08f + rib * 0.255f, rib);
        model.At(1.06f, 0f, 0f, Skull);
        foreach (var side in (int[])[-1, 1])
            for (var finger = 0; finger < 4; finger++)
            {
                // Each finger bends at a knuckle half way between the wrist at x = 0.72 and its
                // tip. For the first that is (0.72 + 0.52) / 2 = 0.62. The second rod repeats the
                // end of the first, so change both together.
                var (x, z) = (0.52f - finger * 0.17f, side * (1.46f - finger * 0.05f));
                model.Rod(0.72f, 0.16f, side * 0.86f, (0.72f + x) / 2f, 0.10f, side * 1.18f, 0.055f, 0.045f, Bone);
                model.Rod((0.72f + x) / 2f, 0.10f, side * 1.18f, x, 0.07f, z, 0.040f, 0.030f, Bone);
            }

        // The lamps hang in the gaps between ribs: -0.70 lies between those at -0.825 and -0.57.
        // Their cords end at 1.16 + 0.42 = 1.58, inside the backbone, so a change to the spine's
        // curve or the ribs' spacing has to be followed here.
        foreach (var (x, color) in ((float, int)[])[(-0.70f, Mustard), (-0.19f, Coral), (0.32f, Mustard)])
            model.At(x, 1.16f, 0f, lamp =>
            {
                lamp.Rod(0f, 0.05f, 0f, 0f, 0.42f, 0f, 0.010f, 0.010f, Dark);
                lamp.PaperLamp(color, 0.11f);
            });
        foreach (var (x, z) in ((float, float)[])[(-1.62f, 1.45f), (1.60f, 1.55f), (1.62f, -1.50f)]) model.At(x, 0.03f, z, Plants.FloweringBush, scale: 0.8f);
        foreach (var (x, z) in ((float, float)[])[(-0.95f, 1.45f), (0.10f, 1.62f), (0.9f, 1.55f)]) model.At(x, 0.03f, z, static bed => bed.Blossoms(Pink, Ivy), scale: 1.2f);
    }

    /// <summary>He lay down for a moment when the island was young.</summary>
    public static void SleepingGiant(Model model)
    {
        model.Lawn(3.86f);
        // The giant is built facing along z and turned by 45° as a whole. The numbers inside are
        // therefore from before the turn, while the lawn and the two bushes outside keep to the
        // plot.
        model.At(0f, 0f, 0f, static giant =>
        {
            giant.Blend = 0.10f;
            Stone(giant.Ellipsoid(0f, 0.42f, -0.62f, 1.42f, 0.98f, 1.18f, Boulder));
            foreach (var side in (int[])[-1, 1])
            {
                Stone(giant.Ellipsoid(side * 1.02f, 0.42f, 0.24f, 0.46f, 0.50f, 0.50f, Boulder));
                Stone(giant.Rod(side * 1.10f, 0.24f, 0.42f, side * 0.62f, 0.16f, 1.42f, 0.27f, 0.23f, Boulder));
                // The forearm starts where the upper arm ended and crosses the middle, from 0.62
                // on its own side to 0.30 on the other, so the arms lie folded under the chin.
                Stone(giant.Rod(side * 0.62f, 0.16f, 1.42f, side * -0.30f, 0.15f, 1.62f, 0.22f, 0.19f, Boulder));
            }

            giant.Blend = 0.04f;
            giant.At(new Vector3(0f, 0.82f, 1.02f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.50f), Face, scale: 1.12f);
            giant.Blend = 0f;
            // The trees and the cottage are placed by hand slightly below the surface of this
            // green mound, so that their feet are sunk in it. At the cottage the mound is about
            // 1.48 high and the cottage stands at 1.42. A new shape for the mound means new
            // heights for them.
            giant.Ellipsoid(0f, 0.66f, -0.66f, 1.28f, 0.82f, 1.02f, 0x7CC046).With(new Foliage(8f)).With(new Lumps(9f, 0.03f));
            giant.At(-0.78f, 1.20f, -0.62f, Plants.CherryTree, scale: 0.85f);
            giant.At(0.88f, 1.14f, -0.62f, Plants.AppleTree, scale: 0.80f);
            giant.At(0.62f, 1.18f, -1.18f, Plants.Pine, scale: 0.62f);
            giant.At(-0.34f, 1.30f, -1.18f, Plants.Pine, scale: 0.55f);
            giant.At(0.06f, 1.42f, -0.60f, Cottage);
            foreach (var (x, y, z) in ((float, float, float)[])[(-0.46f, 1.26f, 0.02f), (0.44f, 1.27f, 0.02f), (0f, 1.33f, 0.02f), (-1.08f, 0.96f, -0.20f), (1.10f, 0.94f, -0.20f)])
                giant.At(x, y, z, static bed => bed.Blossoms(Pink, Ivy), scale: 0.95f);
        }, turn: 45f);
        foreach (var (x, z) in ((float, float)[])[(1.66f, -0.4f), (-0.4f, 1.66f)]) model.At(x, 0.03f, z, Plants.FloweringBush, scale: 0.8f);

        static Shape Stone(Shape shape) => shape.With(new Grain(7f, 0.20f)).With(new Lumps(6f, 0.03f));
    }

    /// <summary>Small worlds run around a sun, and all of them are punctual.</summary>
    public static void GreatOrrery(Model model)
    {
        model.Cone(0f, 0f, 0f, 1.42f, 1.40f, 0.07f, 0xD9D2EC, 0.02f).With(new Slabs(0.2f));
        model.Cone(0f, 0.05f, 0f, 1.20f, 1.16f, 0.16f, White, 0.03f);
        model.Cone(0f, 0.20f, 0f, 1.10f, 1.10f, 0.03f, 0x3B4A9E, 0.01f).With(new Dots(0xFFE9A8, 0.16f, 0.16f));
        model.Ring(0f, 0.22f, 0f, 1.12f, 0.045f, Gold).Shiny();
        model.Cone(0f, 0.2f, 0f, 0.44f, 0.16f, 0.42f, Gold, 0.04f).Shiny(0.7f);
        model.Cone(0f, 0.6f, 0f, 0.10f, 0.08f, 0.72f, Gold, 0.02f).Shiny(0.7f);
        model.At(0f, 1.72f, 0f, static sun =>
        {
            sun.Ball(0f, 0f, 0f, 0.40f, 0xFFC93A).Glowing(0.40f);
            for (var ray = 0; ray < 14; ray++)
            {
                // The sine goes to x and the cosine to y, so the first ray points straight up.
                // Long and short rays take turns, which needs an even number of them to close the
                // circle.
                var (x, y) = MathF.SinCos(ray * MathF.Tau / 14f);
                var reach = ray % 2 == 0 ? 0.70f : 0.60f;
                sun.Rod(x * 0.42f, y * 0.42f, 0f, x * reach, y * reach, 0f, 0.075f, 0.014f, 0xFF9A36).Glowing(0.25f);
            }

            foreach (var side in (int[])[-1, 1])
            {
                sun.Ball(side * 0.13f, 0.13f, 0.365f, 0.038f, Dark).Shiny(0.9f);
                sun.Ellipsoid(side * 0.22f, 0.02f, 0.33f, 0.06f, 0.045f, 0.03f, Coral);
            }

            // Four pieces of a parabola make the smile: its ends at part -2 and 2 lie 0.012 * 4 =
            // 0.048 above its middle.
            for (var part = -2; part < 2; part++)
                sun.Rod(part * 0.045f, -0.01f + 0.012f * part * part, 0.40f, (part + 1) * 0.045f, -0.01f + 0.012f * (part + 1) * (part + 1), 0.40f, 0.016f, 0.016f, Dark);
        }, turn: 45f);
        // In one loop each ring turns by a single place, 360 / 5 = 72° for the inner one and 360 /
        // 7, about 51°, for the outer one. At the end each world stands where its neighbour began,
        // so the worlds within a ring must look alike.
        model.Moving(static (sky, moment) =>
        {
            Worlds(sky, 5, 0.72f, 1.02f, moment, static world =>
            {
                world.Ball(0f, 0f, 0f, 0.14f, 0xF0705A).Shiny(0.4f);
                world.Ball(0.18f, 0.09f, 0f, 0.045f, White);
            });
            Worlds(sky, 7, 1.24f, 0.74f, moment, static world =>
            {
                world.Ball(0f, 0f, 0f, 0.185f, 0x4FB8DC).With(new Stripes(0x8FDCC0, 0.13f, Axis3.Y)).Shiny(0.4f);
                world.Cone(0f, -0.012f, 0f, 0.31f, 0.31f, 0.026f, 0xFFE0A0, 0.01f).Turn(16f, 0f, 12f);
            });
        });
    }

    /// <summary>It would like to see the world. The ropes are only there to remind it of home.</summary>
    public static void RunawayIsle(Model model)
    {
        model.Lawn(3.86f);
        model.Ellipsoid(0f, 0.015f, 0f, 1.30f, 0.08f, 1.30f, 0xE8D2A0);
        model.Ellipsoid(0f, 0.045f, 0f, 1.16f, 0.075f, 1.16f, Water).Shiny(0.9f).With(new Ripples(4f));
        model.Around(22, 1.24f, static (stone, i) => stone.Ellipsoid(0f, 0.06f, 0f, 0.14f + 0.03f * (i % 3), 0.10f, 0.12f, i % 2 == 0 ? Boulder : 0xA49A96).With(new Grain()));
        model.At(0f, 2.02f, 0f, static isle =>
        {
            // These cones stand on their tips: 0.10 wide below and widening up to a common top at
            // 0.30. The longest reaches down to 0.30 - 1.20 = -0.90, which is 1.12 above the lawn
            // once the isle is lifted by 2.02.
            foreach (var (x, z, top, length, width) in ((float, float, float, float, float)[])
                [(0f, 0f, 0.30f, 1.20f, 0.98f), (0.50f, 0.16f, 0.30f, 0.88f, 0.64f), (-0.48f, 0.26f, 0.30f, 0.78f, 0.62f), (0.10f, -0.50f, 0.30f, 0.70f, 0.66f), (0.10f, 0.54f, 0.30f, 0.84f, 0.60f)])
                isle.Cone(x, top - length, z, 0.10f, width, length, 0xB08E78, 0.05f).Smooth(0.06f).With(new Grain(7f, 0.24f)).With(new Lumps(8f, 0.04f));
            isle.Ellipsoid(0f, 0.31f, 0f, 1.12f, 0.17f, 1.08f, 0x7CC046).With(new Foliage(9f)).With(new Lumps(14f, 0.025f));
            isle.At(-0.34f, 0.42f, -0.22f, Cottage, turn: 45f, scale: 1.5f);
            isle.At(0.48f, 0.42f, -0.48f, Plants.AppleTree, scale: 0.95f);
            isle.At(-0.72f, 0.38f, 0.36f, Plants.Pine, scale: 0.55f);
            isle.At(0.66f, 0.40f, 0.34f, static bed => bed.Blossoms(Pink, Ivy), scale: 1.1f);
        });
        foreach (var (x, z) in ((float, float)[])[(1f, -0.12f), (-1f, 0.12f), (-0.12f, 1f), (0.12f, -1f)])
        {
            model.Rod(x * 1.66f, 0.02f, z * 1.66f, x * 1.72f, 0.30f, z * 1.72f, 0.07f, 0.06f, DarkWood);
            // The rope leaves the peg a little below its head and ends at 2.24, which is 0.22
            // above the isle's own origin and close to the rim of its green. Raise the isle and
            // this end must rise with it.
            model.Rod(x * 1.70f, 0.24f, z * 1.70f, x * 0.96f, 2.24f, z * 0.96f, 0.022f, 0.022f, 0xE0BC7C);
        }

        model.At(0f, 0.08f, 0f, RisingWater, turn: 45f);
        foreach (var (x, z) in ((float, float)[])[(1.60f, 1.60f), (1.60f, -1.55f), (-1.55f, 1.60f)]) model.At(x, 0.03f, z, Plants.FloweringBush, scale: 0.7f);
    }

    /// <summary>Vertebrae from the head to the flukes, where the last of them rise once more.</summary>
    private static void Spine(Model model)
    {
        // The vertebrae shrink from 0.135 to about 0.055 on their way to the tail. Ivy skips 3, 8
        // and 13 and stops before 17, so the tail stays bare; the flowers follow a rhythm of their
        // own and so may sit on a bone without ivy.
        const int parts = 22;
        for (var i = 0; i < parts; i++)
        {
            var (x, y) = At(i);
            var size = 0.135f - 0.0038f * i;
            model.Ball(x, y, 0f, size, i % 2 == 0 ? Bone : OldBone);
            model.Rod(x, y, 0f, x - 0.05f, y + size * 1.75f, 0f, size * 0.34f, size * 0.22f, Bone);
            if (i % 5 != 3 && i < 17) model.Ellipsoid(x, y + size * 0.9f, 0.02f, 0.15f, 0.085f, 0.16f, i % 2 == 0 ? Ivy : Leaf).With(new Lumps(34f, 0.02f));
            if (i % 3 == 1 && i < 17) model.Ball(x + 0.03f, y + size + 0.08f, 0.10f, 0.045f, i % 2 == 0 ? Pink : White);
        }

        // Asking the curve for the last vertebra keeps the flukes attached when the curve or the
        // number of parts changes.
        var (tail, height) = At(parts - 1);
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(tail, height, 0f, tail - 0.06f, height + 0.10f, side * 0.34f, 0.07f, 0.06f, Bone);
            model.Rod(tail - 0.06f, height + 0.10f, side * 0.34f, tail - 0.24f, height + 0.18f, side * 0.62f, 0.06f, 0.025f, Bone);
        }

        static (float X, float Y) At(int part)
        {
            var x = 0.96f - part * 0.133f;
            // This is 0 until x passes -0.75, so only the tail bends away from the gentle arch.
            // The linear term pulls it down and the cubic one lifts it again: the second to last
            // vertebra is lowest at about 0.79, and the last is back at 0.84.
            var back = Math.Max(0f, -0.75f - x);
            return (x, 1.62f - 0.16f * x * x - 0.95f * back + 0.62f * back * back * back);
        }
    }

    private static void Rib(Model model, float x, int number)
    {
        const int parts = 9;
        // Both shrink with the distance from x = 0, as the spine does, so the rib cage is widest
        // in the middle. The rib at -1.08 is about 1.36 high and 0.63 wide, against nearly 1.52
        // and 0.98 at -0.06.
        var (height, width) = (1.52f - 0.14f * x * x, 0.98f - 0.30f * x * x);
        foreach (var side in (int[])[-1, 1])
        {
            var last = new Vector2(0f, height);
            for (var part = 1; part <= parts; part++)
            {
                // The angle starts at the top of the rib and ends at 2.55, short of half a turn.
                // The rib swells outwards, draws in again to 0.56 of its width and stops at about
                // 0.085 of its height, clear of the ground. At angle 0 the formula gives (0,
                // height), which is where the chain begins.
                var (across, up) = MathF.SinCos(part * 2.55f / parts);
                var next = new Vector2(width * across, height * (0.5f + 0.5f * up));
                // Each piece moves back by 0.02, so the foot of a rib ends 0.18 behind its top.
                model.Rod(x - 0.02f * (part - 1), last.Y, side * last.X, x - 0.02f * part, next.Y, side * next.X, 0.062f, 0.060f, number % 2 == 0 ? Bone : OldBone);
                // Some have been climbed half way, some to the top.
                if (number % 3 != 1 && (part < 4 || part > 9 - number % 4 * 2))
                    model.Ellipsoid(x - 0.02f * part, next.Y, side * (next.X + 0.03f), 0.085f, 0.085f, 0.075f, part % 2 == 0 ? Ivy : Leaf).With(new Lumps(40f, 0.018f));
                last = next;
            }
        }
    }

    /// <summary>Its chin rests on the grass; there is room on it for a blackbird.</summary>
    private static void Skull(Model model)
    {
        // Brow, snout and jaws grow together with this blend. It goes back to 0 before the eye
        // sockets are cut and the chin, moss and bird are added.
        model.Blend = 0.06f;
        model.Ellipsoid(0.06f, 1.10f, 0f, 0.34f, 0.32f, 0.40f, Bone);
        model.Rod(0.16f, 1.02f, 0f, 0.74f, 0.42f, 0f, 0.24f, 0.08f, Bone);
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(0.10f, 0.98f, side * 0.30f, 0.70f, 0.44f, side * 0.10f, 0.11f, 0.06f, Bone);
            model.Rod(-0.02f, 0.86f, side * 0.40f, 0.22f, 0.30f, side * 0.56f, 0.10f, 0.10f, OldBone);
            model.Rod(0.22f, 0.30f, side * 0.56f, 0.80f, 0.11f, side * 0.14f, 0.10f, 0.07f, OldBone);
        }

        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1]) model.Ball(0.14f, 1.04f, side * 0.46f, 0.13f, 0x6A5148).Cut();
        // The chin closes the gap between the two jaws, which end at exactly these points.
        model.Rod(0.80f, 0.11f, -0.14f, 0.80f, 0.11f, 0.14f, 0.07f, 0.07f, OldBone);
        model.Ellipsoid(-0.02f, 1.40f, 0f, 0.26f, 0.10f, 0.30f, Ivy).With(new Lumps(30f, 0.02f));
        model.At(0.10f, 1.46f, 0.05f, static bird =>
        {
            bird.Ellipsoid(0f, 0.06f, 0f, 0.07f, 0.07f, 0.11f, Dark);
            bird.Ball(0f, 0.15f, 0.07f, 0.058f, Dark);
            bird.Rod(0f, 0.15f, 0.11f, 0f, 0.14f, 0.17f, 0.020f, 0.008f, Mustard);
            bird.Rod(0f, 0.06f, -0.08f, 0f, 0.10f, -0.20f, 0.035f, 0.020f, Dark);
        }, turn: 60f);
    }

    private static void Face(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.66f, 0.56f, 0.50f, Boulder).With(new Grain(7f, 0.20f));
        model.Ellipsoid(0f, -0.08f, 0.48f, 0.15f, 0.14f, 0.16f, 0xCDC0BE);
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1])
        {
            // Closed, with lashes of grass.
            for (var part = 0; part < 5; part++)
            {
                // Five pieces run from -2.5 to 2.5 along the lid, and neighbours share their ends.
                // The range is even on both sides of 0, so one formula without a mirror serves
                // both eyes.
                var (from, to) = (Lid(side, part - 2.5f), Lid(side, part - 1.5f));
                model.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.030f, 0.030f, Dark);
            }

            model.Ellipsoid(side * 0.28f, 0.22f, 0.40f, 0.17f, 0.05f, 0.09f, 0x6DB544).Turn(0f, 0f, side * -10f).With(new Lumps(30f, 0.015f));
            model.Ellipsoid(side * 0.40f, -0.14f, 0.34f, 0.10f, 0.07f, 0.05f, 0xF2A8A0);
            model.Ellipsoid(side * 0.68f, 0f, -0.04f, 0.13f, 0.20f, 0.12f, Boulder);
        }

        for (var part = 0; part < 6; part++)
        {
            // Six pieces from -3 to 3; the corners of the mouth end up 0.009 * 9 = 0.081 above its
            // middle.
            var (from, to) = (part - 3f, part - 2f);
            model.Rod(from * 0.05f, -0.30f + 0.009f * from * from, 0.42f, to * 0.05f, -0.30f + 0.009f * to * to, 0.42f, 0.020f, 0.020f, Dark);
        }

        // Moss for hair, combed by the wind.
        for (var curl = 0; curl < 9; curl++)
        {
            // The curls fan out evenly to both sides of the crown, about 62° each way, with the
            // fifth at the very top.
            var (x, y) = MathF.SinCos((curl - 4) * 0.27f);
            model.Ellipsoid(x * 0.58f, y * 0.52f, -0.06f, 0.19f, 0.13f, 0.28f, curl % 2 == 0 ? 0x6DB544 : 0x86C94A).With(new Lumps(24f, 0.02f));
        }
    }

    /// <summary>On the skin of the face.</summary>
    private static Vector3 Lid(int side, float along)
    {
        // The lid is a shallow curve with its lowest point in the middle. Its depth comes from the
        // ellipsoid of the head: 0.4356 and 0.3136 are the squares of 0.66 and 0.56, and 0.50 is
        // the third radius, with 0.01 added to stay in front of the skin. Reshape the head in Face
        // and these must change too. A point outside the head's outline would put a negative
        // number under the root and give NaN; at the ends of the lid about 0.55 is left.
        var (x, y) = (side * 0.27f + along * 0.058f, 0.04f + 0.014f * along * along);
        return new Vector3(x, y, 0.01f + 0.50f * MathF.Sqrt(1f - x * x / 0.4356f - y * y / 0.3136f));
    }

    /// <summary>Somebody lives there who is not afraid of heights.</summary>
    private static void Cottage(Model model)
    {
        // The walls start below the origin, so the house can be sunk into uneven ground. Door and
        // windows are only on the z and x sides, standing out of the walls by a hair.
        model.Box(0f, -0.06f, 0f, 0.38f, 0.34f, 0.32f, Cream, 0.02f);
        model.Roof(0f, 0.26f, 0f, 0.54f, 0.28f, 0.46f, 0xE8503F, 0f, 0.02f).With(new RoofTiles(0.08f));
        model.Box(0.13f, 0.32f, -0.06f, 0.08f, 0.26f, 0.08f, Brick, 0.01f);
        model.Box(-0.06f, -0.03f, 0.165f, 0.12f, 0.21f, 0.02f, Teal, 0.01f);
        model.Box(0.10f, 0.05f, 0.165f, 0.10f, 0.10f, 0.02f, 0xFFE08A, 0.01f).Glowing(0.45f);
        model.Box(0.195f, 0.05f, 0f, 0.02f, 0.10f, 0.12f, 0xFFE08A, 0.01f).Glowing(0.45f);
    }

    /// <summary>Alike, so that each may take the next one's place.</summary>
    private static void Worlds(Model model, int count, float radius, float height, float moment, Action<Model> build) => model.At(
        0f, 0f, 0f,
        turning => turning.Around(count, radius, (arm, _) =>
        {
            // Around sets each arm at its place on the circle, so seen from there the axis is at z
            // = -radius. One rod runs out from the axis and another climbs the last 0.24 to the
            // world.
            arm.Rod(0f, height - 0.24f, -radius, 0f, height - 0.24f, 0f, 0.022f, 0.018f, Gold).Shiny();
            arm.Rod(0f, height - 0.24f, 0f, 0f, height, 0f, 0.018f, 0.018f, Gold).Shiny();
            arm.At(0f, height, 0f, build);
        }),
        turn: -moment * 360f / count);

    /// <summary>From the pond to the isle above, against all custom.</summary>
    private static void RisingWater(Model model) => model.Moving(static (water, moment) =>
    {
        const int parts = 9;
        for (var part = 0; part < parts; part++)
        {
            for (var strand = 0; strand < 5; strand++)
            {
                // Every fourth piece of a strand is light, and the pattern climbs one piece with
                // each twelfth of the loop. Twelve is a multiple of four, so it ends as it began.
                // Adding 48 changes nothing in the pattern but keeps the sum positive: the
                // smallest case is 0 - 12 - 11 + 48 = 25, and % would otherwise give negative
                // remainders.
                var light = (part - strand * 3 - (int)(moment * 12f) + 48) % 4 == 0;
                var (from, to) = (Spread(part), Spread(part + 1));
                water.Rod((strand - 2) * from, part * 0.125f, 0f, (strand - 2) * to, (part + 1) * 0.125f, 0f, 0.062f, 0.062f, light ? 0xF2FCFF : strand % 2 == 0 ? 0x8FDDF4 : 0x74CFEE)
                    .Smooth(0.03f).Shiny(0.5f);
            }
        }

        for (var i = 0; i < 9; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 9f);
            // Each bubble swells and sinks once in a loop, between 0 and 1; the 0.37 makes
            // neighbours do so at different times without breaking the loop.
            var pulse = 0.5f + 0.5f * MathF.Sin((moment + i * 0.37f) * MathF.Tau);
            water.Ball(x * 0.34f, 0.02f + 0.04f * pulse, z * 0.26f, 0.065f + 0.025f * pulse, 0xF4FDFF).Smooth(0.04f);
        }

        // The stream is narrowest at 0.55 of its way, with strands 0.052 apart, and opens to about
        // 0.088 at the pond and 0.076 at the isle.
        static float Spread(int part) => 0.052f + 0.030f * MathF.Pow(Math.Abs(part / (float)parts - 0.55f) * 2f, 2f);
    });
}
