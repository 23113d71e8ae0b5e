/*
 * Builds five larger display pieces, each by a public method that lays its own ground on the given
 * Model and then adds shapes and plants. Main figures are often turned by 45, so they look towards
 * the corner between x and z, and small things are set around them. Joined bodies rely on Blend,
 * which stays in force until it is set back, so the order of the calls counts. Tables of numbers
 * in the loops hold place and size for repeated parts. The bell is the one thing that depends on
 * the moment.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What each island hides in the first chest on its new land. Nobody sells it.</summary>
internal static class LandTreasures
{
    private const int Gold = 0xF2B632;

    /// <summary>Home Meadow: somebody small lives in the old oak, and is at home.</summary>
    public static void OwlOak(Model model)
    {
        model.Lawn(1.86f);
        // Lets trunk, roots and the two branches grow into one another. It has to be 0 again
        // before the leaves, the door and the owl, which should keep their own outlines.
        model.Blend = 0.06f;
        model.Cone(0f, 0f, 0f, 0.44f, 0.30f, 0.92f, 0xA0693F, 0.05f).With(new Bark()).With(new Lumps(9f, 0.02f));
        for (var i = 0; i < 7; i++)
        {
            // SinCos gives the sine first, so x is the sine and z the cosine, and the angle counts
            // from the z axis. Seven steps of 0.9 make 6.3, almost exactly a full circle, so the
            // roots are spread evenly.
            var (x, z) = MathF.SinCos(i * 0.9f + 0.3f);
            model.Rod(x * 0.34f, 0.16f, z * 0.34f, x * 0.66f, 0f, z * 0.66f, 0.13f, 0.05f, 0x8F5A38);
        }

        model.Rod(0f, 0.80f, 0f, -0.34f, 1.12f, 0.10f, 0.15f, 0.09f, 0x8F5A38);
        model.Rod(0f, 0.80f, 0f, 0.30f, 1.14f, -0.12f, 0.15f, 0.09f, 0x8F5A38);
        model.Blend = 0f;
        model.At(-0.30f, 0.42f, 0.06f, static crown => crown.Crown(0.90f, 0.46f, 0x6DB83C, 0x9BD64C, 12, 3, 0.8f));
        model.At(0.32f, 0.46f, -0.14f, static crown => crown.Crown(0.90f, 0.50f, 0x6DB83C, 0x9BD64C, 13, 6, 0.8f));
        // Door, hollow and owl are built facing z and turned together here, which keeps the owl
        // above the door whatever the angle.
        model.At(0f, 0f, 0f, static front =>
        {
            front.At(0f, 0.03f, 0.43f, static door => door.Door(Coral), scale: 0.82f);
            // The hollow is a dark, flattened ball sunk into the trunk, not a cut. The owl is
            // placed near its front surface so that face and belly stick out.
            front.Ellipsoid(0f, 0.74f, 0.30f, 0.135f, 0.15f, 0.08f, 0x4A2E20);
            front.At(0f, 0.64f, 0.375f, static owl =>
            {
                owl.Ellipsoid(0f, 0.08f, 0f, 0.085f, 0.11f, 0.06f, 0xB98A5E);
                owl.Ellipsoid(0f, 0.05f, 0.03f, 0.055f, 0.07f, 0.045f, Cream);
                foreach (var side in (int[])[-1, 1])
                {
                    owl.Ball(side * 0.036f, 0.125f, 0.045f, 0.034f, White);
                    owl.Ball(side * 0.034f, 0.125f, 0.070f, 0.018f, Dark).Shiny();
                    owl.Rod(side * 0.055f, 0.17f, 0.01f, side * 0.075f, 0.215f, 0.01f, 0.020f, 0.006f, 0xB98A5E);
                }

                owl.Rod(0f, 0.105f, 0.07f, 0f, 0.08f, 0.085f, 0.014f, 0.004f, Mustard);
            });
        }, turn: 45f);
        model.At(0.74f, 0.03f, 0.10f, Plants.Mushrooms, scale: 1.1f);
        model.At(-0.10f, 0.03f, 0.78f, static part => part.Blossoms(Pink, 0x4FA848), scale: 1.1f);
    }

    /// <summary>Shell Bay: it has grown for a hundred years around one pearl.</summary>
    public static void GiantShell(Model model)
    {
        model.Ellipsoid(0f, -0.02f, 0f, 0.94f, 0.12f, 0.94f, Sand).With(new Grain(26f, 0.12f)).With(new Lumps(14f, 0.014f));
        model.At(0f, 0.08f, 0f, static shell =>
        {
            for (var i = 0; i < 11; i++)
            {
                // The eleven ribs fan out from -77.5 to 77.5 degrees, with number 5 standing
                // upright in the middle.
                var angle = (i - 5) * 15.5f;
                var color = i % 2 == 0 ? 0xFFC2B0 : 0xFFE3D0;
                // The length falls with the square of the distance from the middle: the upper end
                // is at 0.72 for rib 5, 0.63 for rib 2 and 0.47 for the outermost, which rounds
                // the edge of the shell. The lambda reads i itself, and a for loop has a single i
                // for all its rounds, so it counts on being run before the next one.
                shell.At(new Vector3(0f, 0.04f, -0.20f), Quaternion.CreateFromYawPitchRoll(0f, 0f, angle * MathF.PI / 180f), rib =>
                    rib.Rod(0f, 0.10f, 0f, 0f, 0.72f - 0.010f * Math.Abs(i - 5) * Math.Abs(i - 5), -0.16f, 0.07f, 0.125f, color).Smooth(0.02f).Shiny(0.35f));
                // The lower half uses the same angles but lies almost flat and spreads forwards,
                // with ribs of equal length. Its colours alternate in step with the upper half.
                var (x, z) = MathF.SinCos(angle * MathF.PI / 180f);
                shell.Rod(x * 0.08f, 0.05f, -0.12f + z * 0.08f, x * 0.62f, 0.10f, -0.12f + z * 0.62f, 0.07f, 0.115f, i % 2 == 0 ? 0xF7A98E : 0xFFD3C0).Smooth(0.02f).Shiny(0.35f);
            }

            shell.Ellipsoid(0f, 0.15f, 0.12f, 0.40f, 0.06f, 0.34f, 0xFFF1EA).Shiny(0.8f);
            // The pearl's underside is at 0.13 and the soft bed below it rises to 0.21, so the
            // pearl lies a little sunk in.
            shell.Ball(0f, 0.32f, 0.14f, 0.19f, 0xF8F4FF).Shiny(0.95f).Glowing(0.15f);
        }, turn: 45f, scale: 1.05f);
        foreach (var (x, z, color) in ((float, float, int)[])[(0.78f, 0.12f, Coral), (-0.02f, 0.82f, Mustard)])
            model.At(x, 0.09f, z, star => star.Around(5, 0.06f, (arm, _) => arm.Rod(0f, 0f, -0.04f, 0f, 0f, 0.08f, 0.045f, 0.018f, color).Smooth(0.02f)));
        model.At(-0.72f, 0.05f, 0.20f, Wilds.BeachGrass, scale: 0.7f);
    }

    /// <summary>Fern Deep: a frog of stone. Whoever waits long enough hears him swallow.</summary>
    public static void MossFrog(Model model)
    {
        const int Worn = 0xB3B09A;
        model.Lawn(1.86f);
        model.Cone(0f, 0.02f, 0f, 0.74f, 0.68f, 0.14f, 0xA8A58C, 0.03f).With(new Slabs(0.2f));
        model.At(0f, 0.15f, -0.04f, static frog =>
        {
            // Set on the group itself, so that body, head, legs and eye sockets become one block
            // of stone. Mouth, eyes, jewel and moss follow after it is 0 again and stay sharp.
            frog.Blend = 0.05f;
            Carved(frog.Ellipsoid(0f, 0.30f, -0.05f, 0.36f, 0.32f, 0.36f, Worn));
            Carved(frog.Ellipsoid(0f, 0.58f, 0.12f, 0.33f, 0.20f, 0.27f, Worn));
            foreach (var side in (int[])[-1, 1])
            {
                Carved(frog.Ellipsoid(side * 0.36f, 0.18f, 0.02f, 0.15f, 0.20f, 0.26f, Worn));
                Carved(frog.Rod(side * 0.19f, 0.30f, 0.24f, side * 0.20f, 0.04f, 0.34f, 0.085f, 0.075f, Worn));
                Carved(frog.Ball(side * 0.18f, 0.76f, 0.10f, 0.115f, Worn));
            }

            frog.Blend = 0f;
            frog.Ellipsoid(0f, 0.54f, 0.36f, 0.24f, 0.022f, 0.05f, 0x6E6C58);
            // The golden eyes sit further forward than their sockets and reach z 0.242, against
            // 0.215 for the stone; otherwise they would be swallowed by it.
            foreach (var side in (int[])[-1, 1]) frog.Ball(side * 0.19f, 0.78f, 0.18f, 0.062f, Gold).Shiny(0.8f);
            frog.Ball(0f, 0.83f, 0.02f, 0.07f, Teal).Shiny(0.9f).Glowing(0.3f);
            // The fourth number is the radius of a moss cushion. Its height is 0.45 of that, so
            // 0.17 gives a cushion of about 0.08 above and below its middle.
            foreach (var (x, y, z, size) in ((float, float, float, float)[])
                [(-0.26f, 0.64f, 0.00f, 0.17f), (0.38f, 0.38f, 0.04f, 0.14f), (-0.38f, 0.37f, 0.10f, 0.12f), (0.20f, 0.67f, 0.02f, 0.12f)])
                frog.Ellipsoid(x, y, z, size, size * 0.45f, size, 0x7FB545).With(new Foliage()).With(new Lumps(26f, 0.014f));
        }, turn: 45f, scale: 1.12f);
        foreach (var (x, z, scale) in ((float, float, float)[])[(0.74f, -0.30f, 0.62f), (-0.66f, 0.62f, 0.55f), (-0.70f, -0.62f, 0.75f)])
            model.At(x, 0.03f, z, Wilds.Fern, scale: scale);
        model.At(0.66f, 0.03f, 0.66f, Wilds.Hibiscus, scale: 0.5f);

        // Gives the stone parts the same grain. Unlike a helper that returns its shape, it ends
        // the chain, so anything else must be set on the shape before it is passed in.
        static void Carved(Shape stone) => stone.With(new Grain(16f, 0.22f));
    }

    /// <summary>Frostholm: it fell one winter night, and the ice has not let go of it since.</summary>
    public static void IceStar(Model model)
    {
        model.Ellipsoid(0f, -0.02f, 0f, 0.94f, 0.16f, 0.94f, Snow).With(new Lumps(13f, 0.018f));
        // The lean has the same sign as x throughout the table, so the crystals tip away from the
        // middle to their side. The last number is their turn around the upright axis.
        foreach (var (x, z, height, width, lean, turn) in ((float, float, float, float, float, float)[])[
            (-0.30f, -0.34f, 1.02f, 0.24f, -10f, 20f), (0.34f, -0.36f, 0.90f, 0.22f, 12f, 50f), (-0.52f, 0.16f, 0.62f, 0.19f, -20f, 0f), (0.16f, -0.58f, 0.66f, 0.19f, 4f, 35f),
            (0.56f, 0.06f, 0.54f, 0.17f, 22f, 15f), (-0.22f, 0.56f, 0.36f, 0.15f, -14f, 70f), (0.44f, 0.44f, 0.32f, 0.14f, 16f, 40f)])
        {
            // Lean and turn are degrees and become radians here. The lean is negated because a
            // positive roll would tip the top towards negative x. The roll is applied before the
            // yaw, so turning a crystal also turns the direction it leans in.
            model.At(new Vector3(x, 0.02f, z), Quaternion.CreateFromYawPitchRoll(turn * MathF.PI / 180f, 0f, -lean * MathF.PI / 180f), crystal =>
            {
                crystal.Box(0f, 0f, 0f, width, height, width, 0x9ADCF6, 0.03f).Shiny(0.9f).With(new Reflection(0.22f));
                // The tip is measured from the width, so thin crystals get short tips: 0.24 gives
                // 0.216. It starts 0.01 inside the shaft to close the joint.
                crystal.Roof(0f, height - 0.01f, 0f, width, width * 0.9f, width, 0xC8F0FF, width * 0.5f, 0.02f).Shiny(0.9f);
            });
        }

        model.Ellipsoid(0.04f, 0.10f, 0.04f, 0.34f, 0.24f, 0.34f, 0xB4E8FA).Shiny(0.9f).With(new Reflection(0.2f));
        model.At(0.04f, 0.60f, 0.04f, static star => star.Star(0.40f, 0xFFE27A, 0.45f), turn: 45f);
        // Six drifts stand around the rim, starting at 10 degrees. i % 2 makes them 0.16 and 0.19
        // wide in turn, so the ring looks less regular.
        model.Around(6, 0.62f, static (drift, i) => drift.Ellipsoid(0f, 0.06f, 0f, 0.16f + 0.03f * (i % 2), 0.09f, 0.13f, Snow), from: 10f);
    }

    /// <summary>Stormhead: it rings by itself before the weather turns.</summary>
    public static void StormBell(Model model)
    {
        model.Lawn(1.86f);
        // The columns form two groups in opposite corners. The tallest in each, 1.02 high, carries
        // the beam: with its cap it reaches 1.04, and the beam's underside is at 1.025. Lower
        // these two and the beam hangs in the air.
        foreach (var (x, z, height) in ((float, float, float)[])[
            (-0.50f, 0.50f, 1.02f), (-0.66f, 0.28f, 0.62f), (-0.28f, 0.68f, 0.46f), (0.50f, -0.50f, 1.02f),
            (0.28f, -0.68f, 0.70f), (0.70f, -0.30f, 0.40f), (-0.56f, 0.72f, 0.78f), (0.72f, -0.56f, 0.76f)])
        {
            model.Cone(x, 0f, z, 0.17f, 0.16f, height, 0x8D8FA0, 0.02f).With(new Segments(0x7A7C8E, 3));
            model.Cone(x, height - 0.02f, z, 0.15f, 0.14f, 0.04f, 0xB4B6C4, 0.015f);
        }

        model.Rod(-0.54f, 1.10f, 0.54f, 0.54f, 1.10f, -0.54f, 0.075f, 0.075f, DarkWood).With(new Bark());
        // The axis runs the same way as the beam, so the bell swings across it. It is normalised
        // because a rotation from axis and angle needs an axis of length 1. The angle goes up to
        // 0.24 radians, nearly 14 degrees, to either side and is back at 0 when moment reaches 1.
        static Quaternion Swung(float moment) =>
            Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(1f, 0f, -1f)), 0.24f * MathF.Sin(moment * MathF.Tau));
        // The group's origin is the pivot, just below the middle of the beam, and the parts hang
        // from it at negative heights. That is what makes them swing from the top; yoke, bell and
        // clapper turn as one.
        model.Moving(static (bell, moment) => bell.At(new Vector3(0f, 1.06f, 0f), Swung(moment), static swing =>
        {
            swing.Cone(0f, -0.14f, 0f, 0.06f, 0.05f, 0.14f, DarkWood, 0.01f);
            swing.Cone(0f, -0.56f, 0f, 0.29f, 0.15f, 0.44f, 0xC9954A, 0.05f).Shiny(0.7f);
            swing.Ring(0f, -0.54f, 0f, 0.285f, 0.040f, Gold).Shiny(0.8f);
            swing.Ring(0f, -0.26f, 0f, 0.19f, 0.020f, 0x7FA890);
            swing.Ball(0f, -0.60f, 0f, 0.07f, Dark);
        }));
        // The two larger plants fill the corners that the columns leave free.
        foreach (var (x, z, scale) in ((float, float, float)[])[(0.62f, 0.60f, 0.62f), (-0.62f, -0.60f, 0.6f), (0.10f, 0.78f, 0.42f)])
            model.At(x, 0.03f, z, Wilds.Heather, scale: scale);
    }
}
