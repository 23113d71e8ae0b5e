/*
 * Builds playthings out of simple solids added to the Model each method is given. Fixed supports
 * stand in the model's own coordinates, while a part that tilts or swings is placed through At
 * with its origin at the pivot, so its pieces keep together. TyreSwing alone moves: it hands
 * Moving a callback that works out the pose from the moment it receives. IceBlock and BeachBall
 * also lay colour on a surface with Paint.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What animals climb, push and swing on.</summary>
internal static class HabitatToys
{
    /// <summary>It never quite stands still: somebody has always just got off.</summary>
    public static void TyreSwing(Model model)
    {
        // The legs, the beam and the pivot of the swing are all measured from this, so the frame
        // can be raised in one place; the ropes and tyre keep their length.
        const float height = 1.22f;
        foreach (var side in (int[])[-1, 1])
        {
            // The legs of a pair lean past each other, crossing z = 0 at about 1.14, just under
            // the beam, so the beam rests in the fork.
            foreach (var foot in (int[])[-1, 1])
                model.Rod(side * 0.86f, 0f, foot * 0.36f, side * 0.70f, height + 0.08f, foot * -0.05f, 0.060f, 0.050f, 0xC08450)
                    .With(new Bark());
            model.Ring(side * 0.70f, height, 0f, 0.075f, 0.028f, Coral).Turn(0f, 0f, 90f);
            model.At(side * 0.86f, 0f, 0.40f, Plants.Grass, scale: 0.5f);
        }

        model.Rod(-0.84f, height, 0f, 0.84f, height, 0f, 0.062f, 0.062f, 0xA86E40).With(new Bark());
        model.Ellipsoid(0f, 0.005f, 0f, 0.40f, 0.012f, 0.26f, 0xC49A66);
        model.Moving((swing, moment) =>
        {
            // A whole sine over moment 0 to 1 ends where it began, so the swing repeats without a
            // jump. At 0.25 the lean is at its widest, 0.20 radians or about 11 degrees.
            var lean = 0.20f * MathF.Sin(moment * MathF.Tau);
            swing.At(new Vector3(0f, height, 0f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, lean), static part =>
            {
                foreach (var side in (int[])[-1, 1]) part.Rod(side * 0.20f, 0f, 0f, side * 0.17f, -0.46f, 0f, 0.020f, 0.020f, Mustard);
                // Heights here count down from the beam. The tyre reaches 0.333 below its centre,
                // so at rest it hangs about 0.19 above the ground.
                part.Ring(0f, -0.70f, 0f, 0.235f, 0.098f, 0x4A4650).Turn(90f, 0f, 0f);
                part.Ring(0f, -0.70f, 0.072f, 0.225f, 0.034f, White).Turn(90f, 0f, 0f);
            });
        });
    }

    /// <summary>Between two posts, wide enough for a race to the bananas.</summary>
    public static void RopeLadder(Model model)
    {
        const float height = 1.30f;
        foreach (var side in (int[])[-1, 1])
        {
            // Segments are 0.29 tall but set 0.28 apart, so each sinks slightly into the next.
            // Five of them end at 1.41, above the beam.
            for (var i = 0; i < 5; i++)
                model.Cone(-0.10f, i * 0.28f, side * 0.70f, 0.072f, 0.062f, 0.29f, i % 2 == 0 ? 0xA9C24E : 0x92AE40, 0.012f);
            for (var leaf = 0; leaf < 5; leaf++)
                model.At(-0.10f, height + 0.06f, side * 0.70f, HabitatObjects.Frond, turn: leaf * 72f + 20f, scale: 0.62f);
            foreach (var place in (float[])[0.30f, 0.0f, -0.30f])
                model.Rod(-0.08f, height - 0.02f, side * place, 0.30f, 0.03f, side * place * 1.25f, 0.020f, 0.020f, 0xF2D8A0);
            model.At(0.06f, 0f, side * 0.76f, Plants.Grass, scale: 0.6f);
        }

        model.Rod(-0.10f, height, -0.86f, -0.10f, height, 0.86f, 0.056f, 0.056f, 0x9A6A42).With(new Bark());
        ReadOnlySpan<int> rungs = [Coral, Mustard, Teal, Pink, Sky];
        for (var i = 0; i < rungs.Length; i++)
        {
            // The offsets 0.7 and 0.4 keep the rungs clear of both rope ends: five rungs fall at
            // 0.13 to 0.87 of the way, and another colour in the list spaces them anew.
            var way = (i + 0.7f) / (rungs.Length + 0.4f);
            // This follows the same slope as the ropes, from 0.30 out at the bottom to -0.08 at
            // the top. Move the rope ends and these numbers must move too, or the rungs will
            // float.
            var (x, y, reach) = (0.30f - 0.38f * way, 0.03f + (height - 0.05f) * way, 0.44f - 0.06f * way);
            model.Rod(x + 0.015f, y, -reach, x + 0.015f, y, reach, 0.040f, 0.040f, rungs[i]).Shiny(0.3f);
        }

        // Five bananas spread from almost one point under the beam, about a fifth of a turn apart,
        // and widen from 0.02 to 0.07 as they hang.
        for (var i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * 1.25f);
            model.Rod(
                0.02f + x * 0.02f, height - 0.05f, z * 0.02f + 0.52f, 0.04f + x * 0.07f, height - 0.24f, 0.52f + z * 0.07f, 0.034f,
                0.022f, 0xFFD84A).Smooth(0.01f);
        }
    }

    /// <summary>A slab that tips whenever somebody jumps on it.</summary>
    public static void BalanceBoulder(Model model)
    {
        model.Ellipsoid(0f, 0.16f, 0f, 0.46f, 0.34f, 0.42f, 0x97A0B4).With(new Lumps(7f, 0.035f)).With(new Grain(14f, 0.18f));
        // The boulder's top is at 0.16 + 0.34 = 0.50, which is where the slab pivots. The roll of
        // -0.17 radians dips the end with the moss, and all that is placed inside tips along with
        // it.
        model.At(new Vector3(0f, 0.50f, 0f), Quaternion.CreateFromYawPitchRoll(0.5f, 0f, -0.17f), static slab =>
        {
            slab.Box(0f, -0.07f, 0f, 1.68f, 0.17f, 0.78f, 0xD2C8BA, 0.08f).With(new Lumps(6f, 0.022f)).With(new Grain(12f, 0.18f));
            slab.Ellipsoid(0.46f, 0.10f, -0.10f, 0.27f, 0.030f, 0.20f, 0x8FC45A).With(new Lumps(40f, 0.012f));
            // The slab's top is at 0.10 and this stone starts at 0.07; each stone above likewise
            // sinks a little into the one below, so the pile shows no gaps.
            slab.Ellipsoid(-0.58f, 0.22f, 0f, 0.20f, 0.15f, 0.19f, 0xC08A6E).With(new Lumps(9f, 0.02f)).With(new Grain(16f, 0.16f));
            slab.Ellipsoid(-0.57f, 0.41f, 0.01f, 0.14f, 0.10f, 0.13f, 0xE2D6C4).With(new Grain(16f, 0.16f));
            slab.Ellipsoid(-0.58f, 0.54f, 0f, 0.085f, 0.065f, 0.08f, 0x97A0B4);
        });
        // With the centre at 0.4 of the size and a half height of 0.75, each pebble is partly
        // buried: one of 0.10 reaches from -0.035 to 0.115.
        foreach (var (x, z, size) in ((float, float, float)[])[(0.46f, 0.50f, 0.10f), (-0.40f, 0.46f, 0.13f), (-0.28f, 0.62f, 0.07f)])
            model.Ellipsoid(x, size * 0.4f, z, size, size * 0.75f, size, 0xB9B4AE).With(new Grain());
        model.At(0.62f, 0f, 0.34f, Plants.Grass, scale: 0.7f);
        model.At(-0.55f, 0f, 0.22f, HabitatObjects.Edelweiss, scale: 0.5f);
    }

    /// <summary>Somebody's supper is in it, and slides away whenever it is nearly reached.</summary>
    public static void IceBlock(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.42f, 0.05f, 0.40f, Snow).With(new Lumps(20f, 0.012f));
        model.Box(0f, 0.02f, 0f, 0.56f, 0.52f, 0.56f, 0x8FD8F6, 0.07f).Shiny(0.8f);
        // The same picture goes on two neighbouring faces. Its z of 0.28 is half the block's width
        // of 0.56, so the two must change together.
        foreach (var turn in (float[])[0f, 90f])
        {
            model.At(0f, 0f, 0f, static side =>
            {
                side.Box(-0.02f, 0.06f, 0.28f, 0.46f, 0.42f, 0.02f, 0xB9ECFC, 0.06f).Paint();
                side.Ellipsoid(-0.03f, 0.27f, 0.28f, 0.125f, 0.080f, 0.05f, 0xFF8A3C).Paint();
                foreach (var tail in (int[])[-1, 1])
                    side.Rod(0.08f, 0.27f, 0.28f, 0.165f, 0.27f + tail * 0.065f, 0.28f, 0.030f, 0.020f, 0xFF8A3C).Paint();
                side.Ellipsoid(-0.01f, 0.27f, 0.28f, 0.022f, 0.078f, 0.05f, White).Paint();
                side.Ball(-0.095f, 0.295f, 0.28f, 0.022f, White).Paint();
                // As a solid, this pupil would vanish inside the larger white ball. It shows
                // because it is painted, and painted after the white.
                side.Ball(-0.098f, 0.295f, 0.28f, 0.013f, Dark).Paint();
                foreach (var (x, y) in ((float, float)[])[(-0.18f, 0.38f), (-0.15f, 0.44f)]) side.Ball(x, y, 0.28f, 0.017f, White).Paint();
            }, turn);
        }

        model.Ellipsoid(-0.03f, 0.54f, -0.03f, 0.25f, 0.045f, 0.23f, Snow).With(new Lumps(22f, 0.012f));
    }

    public static void BeachBall(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.30f, 0.03f, 0.28f, 0xF2D79A).With(new Lumps(24f, 0.008f));
        // The ball's lowest point is at 0.01 and the sand rises to 0.03, so it sits slightly in
        // the sand however it is turned.
        model.At(new Vector3(0f, 0.30f, 0f), Quaternion.CreateFromYawPitchRoll(0.5f, 0.35f, -0.45f), static ball =>
        {
            ball.Ball(0f, 0f, 0f, 0.29f, White).With(new Segments(0x2F9FE0, 3)).Shiny(0.7f);
            // Three panels a third of a turn apart go round the ball's own axis, so they tilt with
            // it. The inner callback uses color from the loop and therefore cannot be static.
            foreach (var (turn, color) in ((float, int)[])[(0f, 0xF2513F), (120f, Mustard), (240f, 0x4CBF6A)])
                ball.At(0f, 0f, 0f, part => part.Ellipsoid(0f, 0f, 0.28f, 0.105f, 0.27f, 0.20f, color).Paint(), turn);
            // The caps come last and sit at 0.285, almost the full radius of 0.29, covering the
            // poles where the panels draw together.
            foreach (var side in (int[])[-1, 1]) ball.Ellipsoid(0f, side * 0.285f, 0f, 0.080f, 0.014f, 0.080f, White).Shiny(0.5f);
        });
    }
}
