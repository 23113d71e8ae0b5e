/*
 * Builds the things that stand in a habitat: feeding trays, a crate and its raft, a shed, toys,
 * rocks, water and plants. Each public method adds its shapes to the model it gets, around the
 * origin and with the ground at height 0, and several call others here, as the filled trays do
 * with EmptyTray. The order of shapes matters where Cut is used: hollows are made first and their
 * contents added afterwards. Blend is raised for parts that should grow together and put back to
 * zero before separate details. Positions come from index arithmetic or SoftMath.Hash, so the same
 * object is built the same way each time.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What animals eat from, play with, sleep in and hide behind.</summary>
internal static class HabitatObjects
{
    public static void FeedingTray(Model model)
    {
        // The tray comes first because it ends with a cut, and the fruit lies in the very space
        // that is cut away.
        EmptyTray(model);
        // The fruit runs from -0.66 to 0.66 along a hollow that ends at 0.74. Multiplying by 7 and
        // taking the remainder by 5 gives 0, 2, 4, 1, 3, so z jumps between -0.09 and 0.09 and the
        // pieces look tipped in, not lined up. With its radius of 0.055 each stays within the
        // hollow's half depth of 0.16.
        for (var i = 0; i < 22; i++)
            model.Ball(
                -0.66f + i * 0.063f,
                0.19f + (i % 3) * 0.018f,
                (i * 7 % 5 - 2) * 0.045f,
                0.055f,
                (i % 4) switch { 0 => 0xE8402F, 1 => Leaf, 2 => 0xF08A30, _ => 0xB8DC5A })
                .Shiny(0.2f);
    }

    public static void TrayOfMeat(Model model)
    {
        EmptyTray(model);
        for (var i = 0; i < 7; i++)
        {
            // Seven legs lie 0.19 apart, from -0.57 to 0.57. Turning every second one by 165
            // instead of 25 sends its bone to the other side, so that neighbours fit together.
            model.At(-0.57f + i * 0.19f, 0.22f, i % 2 * 0.05f - 0.03f, static leg =>
            {
                leg.Ellipsoid(0f, 0.02f, 0.03f, 0.085f, 0.075f, 0.115f, 0xC8553A).Smooth(0.02f).Shiny(0.3f);
                leg.Rod(0f, 0.03f, -0.06f, 0f, 0.07f, -0.19f, 0.024f, 0.022f, Cream);
                foreach (var side in (int[])[-1, 1]) leg.Ball(side * 0.022f, 0.072f, -0.20f, 0.028f, Cream);
            }, turn: i % 2 == 0 ? 25f : 165f);
        }
    }

    public static void TrayOfFish(Model model)
    {
        EmptyTray(model);
        for (var i = 0; i < 8; i++)
        {
            // The colour is declared inside the loop, so each fish's lambda holds its own and not
            // one shared by them all.
            var color = i % 2 == 0 ? 0x6FA8D8 : 0x9CC4DC;
            // Fish 1, 4 and 7 are turned nearly the other way, which breaks up the row.
            model.At(-0.58f + i * 0.165f, 0.23f + i % 2 * 0.025f, 0f, fish =>
            {
                fish.Ellipsoid(0f, 0f, 0.02f, 0.060f, 0.050f, 0.130f, color).Shiny(0.7f);
                // The white belly is smaller than the body but set lower, so it shows only
                // underneath, where it reaches 0.008 farther down.
                fish.Ellipsoid(0f, -0.018f, 0.03f, 0.050f, 0.040f, 0.105f, White);
                foreach (var side in (int[])[-1, 1])
                {
                    fish.Rod(0f, 0f, -0.10f, side * 0.055f, 0.01f, -0.18f, 0.022f, 0.014f, color);
                    fish.Ball(side * 0.045f, 0.018f, 0.095f, 0.015f, Dark);
                }
            }, turn: i % 3 == 1 ? 200f : 15f);
        }
    }

    public static void EmptyTray(Model model)
    {
        foreach (var x in (float[])[-0.7f, 0.7f]) model.Box(x, 0f, 0f, 0.12f, 0.16f, 0.46f, DarkWood, 0.03f);
        model.Box(0f, 0.08f, 0f, 1.6f, 0.16f, 0.44f, Wood, 0.05f).With(new Planks(0.15f, Axis3.Z));
        // The hollow starts at 0.15 in a board that reaches from 0.08 to 0.24, which leaves a
        // floor 0.07 thick and a rim 0.09 high. Contents placed by the other trays rely on this
        // floor.
        model.Box(0f, 0.15f, 0f, 1.48f, 0.2f, 0.32f, DarkWood, 0.04f).Cut();
    }

    /// <summary>In which everything arrives, with holes to breathe and peep through.</summary>
    /// <summary>For crates that are put down in a pool.</summary>
    public static void Raft(Model model)
    {
        model.Box(0f, 0f, 0f, 1.08f, 0.008f, 1.08f, 0xF4FCFF, 0.08f).Glowing(0.25f);
        // Seven logs, 0.145 apart and 0.15 thick, overlap slightly and leave no gaps. They are
        // centred at 0.015, so most of each log lies below the waterline at 0.
        for (var i = -3; i <= 3; i++) model.Rod(i * 0.145f, 0.015f, -0.46f, i * 0.145f, 0.015f, 0.46f, 0.075f, 0.075f, i % 2 == 0 ? Wood : 0xC98F58).With(new Bark());
    }

    public static void Crate(Model model)
    {
        // The body ends at 0.56, where the lid begins. Posts and rails go on to 0.60 and so reach
        // into the lid, which hides their ends.
        model.Box(0f, 0f, 0f, 0.74f, 0.56f, 0.74f, 0xE7B877, 0.03f).With(new Planks(0.14f, Axis3.Y));
        foreach (var x in (float[])[-0.35f, 0.35f])
            foreach (var z in (float[])[-0.35f, 0.35f]) model.Box(x, 0f, z, 0.11f, 0.60f, 0.11f, DarkWood, 0.02f);
        foreach (var side in (float[])[-0.36f, 0.36f])
        {
            model.Box(side, 0.50f, 0f, 0.08f, 0.10f, 0.78f, DarkWood, 0.02f);
            model.Box(0f, 0.50f, side, 0.78f, 0.10f, 0.08f, DarkWood, 0.02f);
        }

        // Only two neighbouring sides get a paw and breathing holes, the one facing z and the one
        // facing x. The holes are dark balls set into the wall at 0.37, half the width of the
        // body, and nothing is cut.
        foreach (var turn in (float[])[0f, 90f])
        {
            model.At(0f, 0f, 0f, side =>
            {
                side.At(0f, 0.24f, 0.375f, Gate.Paw, scale: 1.25f);
                foreach (var x in (float[])[-0.17f, 0f, 0.17f]) side.Ball(x, 0.43f, 0.37f, 0.030f, 0x4A3020);
            }, turn);
        }

        model.Box(0f, 0.56f, 0f, 0.80f, 0.05f, 0.80f, 0xF0C88A, 0.02f).With(new Planks(0.2f, Axis3.X));
        foreach (var x in (float[])[-0.24f, 0.24f]) model.Box(x, 0.60f, 0f, 0.10f, 0.035f, 0.82f, DarkWood, 0.015f);
        // The pitch of minus a quarter turn lays the heart on its back so that it faces up, and
        // the yaw then turns it towards the corner between the two decorated sides.
        model.At(new Vector3(0f, 0.625f, 0f), Quaternion.CreateFromYawPitchRoll(MathF.PI / 4f, -MathF.PI / 2f, 0f), static heart => heart.Heart(0.95f, Coral));
    }

    /// <summary>
    /// The centre is as high as the radius, so the ball just touches the ground. Change both
    /// together.
    /// </summary>
    public static void RubberBall(Model model) => model.Ball(0f, 0.20f, 0f, 0.20f, Coral).With(new Segments(Mustard, 4)).Shiny(0.7f);

    public static void FlatStone(Model model)
    {
        // Two slabs are blended into one stone. Its top is at 0.11 plus 0.07, or 0.18, and the
        // lizard is set at 0.175 to lie on it without a gap.
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.04f, 0f, 0.40f, 0.10f, 0.34f, 0xC9BDB2).With(new Grain());
        model.Ellipsoid(0.06f, 0.11f, -0.04f, 0.28f, 0.07f, 0.24f, 0xD6CBC0).With(new Grain());
        model.Blend = 0f;
        model.Ellipsoid(-0.21f, 0.125f, 0.06f, 0.11f, 0.030f, 0.09f, 0x9CCB4A).With(new Lumps(50f, 0.006f));
        model.At(-0.34f, 0f, 0.34f, Plants.Grass, scale: 0.6f);
        model.At(0.08f, 0.175f, 0.02f, Lizard, turn: 60f, scale: 1.25f);
    }

    /// <summary>Lies wherever the sun does.</summary>
    private static void Lizard(Model model)
    {
        model.Blend = 0.012f;
        model.Ellipsoid(0f, 0.022f, 0f, 0.036f, 0.026f, 0.080f, 0x4FB04A).With(new Stripes(0x3C9440, 0.05f, Axis3.Z));
        model.Ellipsoid(0f, 0.032f, 0.100f, 0.034f, 0.026f, 0.046f, 0x66C455);
        // The tail is two pieces that share a point and a thickness of 0.013 there, so it bends
        // without a step. The head is at positive z.
        model.Rod(0f, 0.020f, -0.06f, 0.035f, 0.016f, -0.15f, 0.020f, 0.013f, 0x4FB04A);
        model.Rod(0.035f, 0.016f, -0.15f, 0.005f, 0.012f, -0.23f, 0.013f, 0.005f, 0x4FB04A);
        foreach (var side in (int[])[-1, 1])
            foreach (var z in (float[])[0.045f, -0.045f]) model.Rod(side * 0.02f, 0.018f, z, side * 0.072f, 0.006f, z + 0.022f, 0.011f, 0.010f, 0x66C455);
        // The eyes come after the blending is switched off, because at 0.011 they are small enough
        // to be lost in the head.
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.025f, 0.048f, 0.112f, 0.011f, Dark).Shiny();
    }

    public static void TallGrass(Model model)
    {
        // Thirty blades in a spiral with the golden angle, the last one 0.28 from the middle.
        // Outer blades are shorter, 0.45 against 0.62, and lean out to 1.7 times their distance,
        // which rounds the clump.
        for (var i = 0; i < 30; i++)
        {
            var angle = i * 2.39996f;
            var reach = 0.052f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach);
            var height = 0.62f - reach * 0.6f;
            model.Rod(x, 0f, z, x * 1.7f, height, z * 1.7f, 0.022f, 0.006f, (i % 3) switch { 0 => 0xD9C25A, 1 => 0xB8C24A, _ => 0xE8D27A });
            // Every fourth blade carries an ear that starts 0.05 below its tip and ends 0.1 above
            // it.
            if (i % 4 == 0) model.Rod(x * 1.6f, height - 0.05f, z * 1.6f, x * 1.85f, height + 0.1f, z * 1.85f, 0.025f, 0.01f, 0xE8C88A);
        }
    }

    /// <summary>A bed of logs: soft inside, with the moon over the door.</summary>
    public static void WoodenShed(Model model)
    {
        const int log = 0xC08450, roof = 0x6F93DC;
        model.Ellipsoid(0f, 0.99f, 0.80f, 0.15f, 0.15f, 0.05f, Mustard).Glowing(0.35f);
        // Cutting a ball out of the disc, a little up and to the side, leaves a crescent. This is
        // done before there are walls and a roof: the ball reaches back to z 0.68, while the roof
        // comes forward to about 0.76 and must not lose a piece.
        model.Ellipsoid(0.075f, 1.03f, 0.80f, 0.12f, 0.12f, 0.12f, Mustard).Cut();
        model.Box(0f, 0f, -0.05f, 1.42f, 0.74f, 1.24f, log, 0.03f);
        for (var i = 0; i < 5; i++)
        {
            // The logs are 0.145 apart and 0.152 thick, so the courses close. Those along the
            // sides lie 0.05 higher than those in front and behind, and so cross at the corners as
            // stacked logs do.
            var (y, color) = (0.08f + i * 0.145f, i % 2 == 0 ? log : 0xAD7443);
            foreach (var side in (int[])[-1, 1])
            {
                model.Rod(-0.80f, y, side * 0.62f - 0.05f, 0.80f, y, side * 0.62f - 0.05f, 0.076f, 0.076f, color).With(new Bark());
                model.Rod(side * 0.71f, y + 0.05f, -0.76f, side * 0.71f, y + 0.05f, 0.66f, 0.076f, 0.076f, color).With(new Bark());
            }
        }

        // The doorway is a lying cylinder for the arch and a box of the same width, 0.66, for the
        // part below it. Both cuts follow the walls, which they have to open, and precede the
        // bedding, which lies in the hollow.
        model.Rod(0f, 0.34f, 0.30f, 0f, 0.34f, 1.2f, 0.33f, 0.33f, 0x5A3A2A).Cut();
        model.Box(0f, 0.02f, 0.70f, 0.66f, 0.32f, 0.9f, 0x5A3A2A, 0.02f).Cut();
        for (var i = 0; i <= 8; i++)
        {
            // Here the sine is x and the cosine is y, so the angles from -90 to 90 degrees lead
            // over the top, with stone 4 as the keystone. The stones sit at 0.37, just outside the
            // opening's radius of 0.33.
            var (x, y) = MathF.SinCos((i - 4) * MathF.PI / 8f);
            model.Ball(x * 0.37f, 0.34f + y * 0.37f, 0.66f, 0.062f, Stone).With(new Grain(18f, 0.2f));
        }

        model.Ellipsoid(0f, 0.07f, 0.56f, 0.33f, 0.10f, 0.26f, 0xF2CB5E).With(new Thatch());
        model.Ellipsoid(-0.05f, 0.15f, 0.48f, 0.20f, 0.09f, 0.16f, Coral).With(new Dots(White, 0.09f, 0.02f));
        model.TiledRoof(0f, 0.74f, -0.05f, 1.94f, 0.56f, 1.62f, roof);
        // The ridge beam follows from the roof, which starts at 0.74 and is 0.56 high. The white
        // boards below run down both slopes to x 0.95, close to half the roof's width of 1.94.
        model.Rod(0f, 1.31f, -0.86f, 0f, 1.31f, 0.78f, 0.055f, 0.055f, White);
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(0f, 1.29f, 0.77f, side * 0.95f, 0.75f, 0.77f, 0.046f, 0.046f, White);
            model.At(side * 0.30f, 0.86f, 0.77f, static star => star.Star(0.075f, Mustard, 0.3f));
        }

        model.At(0.80f, 0.44f, -0.1f, static window => window.RoundWindow(0.15f), turn: 90f);
        model.At(0.60f, 0f, 0.86f, static bowl => bowl.Cone(0f, 0f, 0f, 0.11f, 0.08f, 0.08f, Teal, 0.02f).Shiny(0.3f));
    }

    public static void TermiteMound(Model model)
    {
        model.Blend = 0.05f;
        // The tuples hold x, z, foot radius and height. Blending turns the five cones into one
        // mound, and those taller than 0.6, which are 0.86 and 0.62, get the lighter colour.
        foreach (var (x, z, radius, height) in ((float, float, float, float)[])
            [(0f, -0.04f, 0.26f, 0.86f), (0.19f, 0.06f, 0.16f, 0.52f), (-0.18f, 0.08f, 0.15f, 0.40f),
             (0.05f, -0.18f, 0.18f, 0.62f), (0.04f, 0.19f, 0.14f, 0.26f)])
            model.Cone(x, 0f, z, radius, 0.05f, height, height > 0.6f ? 0xB87C52 : 0xA8704A, 0.04f).With(new Lumps(15f, 0.035f)).With(new Grain(14f, 0.22f));
        model.Blend = 0f;
        foreach (var (x, y, z) in ((float, float, float)[])
            [(-0.06f, 0.34f, 0.17f), (0.10f, 0.52f, 0.10f), (0.23f, 0.22f, 0.18f), (-0.17f, 0.17f, 0.20f), (0.01f, 0.66f, 0.06f)])
            model.Ball(x, y, z, 0.052f, 0x5E3218).Paint();

        // Everybody is out to fetch something.
        for (var i = 0; i < 7; i++)
        {
            // Seven ants walk in a wavy line that drifts towards the mound's z. Ants 0, 2, 4 and 6
            // carry a leaf, held at 0.040, just above a back that ends at 0.027.
            var (x, z) = (0.10f + i * 0.052f, 0.33f - 0.045f * MathF.Sin(i * 0.9f) - i * 0.018f);
            model.Ellipsoid(x, 0.014f, z, 0.020f, 0.013f, 0.014f, 0x5E2A18);
            if (i % 2 == 0) model.Ellipsoid(x, 0.040f, z, 0.026f, 0.010f, 0.017f, Leaf).Turn(0f, 0f, 20f);
        }

        model.At(-0.30f, 0f, 0.24f, Plants.Grass, scale: 0.5f);
    }

    /// <summary>An old stump with an arm, and everything that grows on it.</summary>
    public static void HangingVine(Model model)
    {
        model.Blend = 0.05f;
        // Stump and arm are three pieces, each starting where the one before ends and a little
        // thinner, so that they blend into one bent limb. The vines below hang from the last of
        // them.
        model.Rod(-0.24f, 0f, 0f, -0.16f, 0.62f, 0f, 0.12f, 0.085f, 0x8A5E42).With(new Bark());
        model.Rod(-0.16f, 0.62f, 0f, 0.04f, 1.02f, 0.02f, 0.08f, 0.06f, 0x8A5E42).With(new Bark());
        model.Rod(0.04f, 1.02f, 0.02f, 0.38f, 1.10f, 0.04f, 0.058f, 0.035f, 0x8A5E42).With(new Bark());
        foreach (var (x, z) in ((float, float)[])[(-0.40f, 0.10f), (-0.18f, 0.20f), (-0.34f, -0.14f), (-0.06f, -0.06f)])
            model.Rod(-0.24f, 0.08f, 0f, x, 0f, z, 0.07f, 0.03f, 0x8A5E42).With(new Bark());
        model.Blend = 0f;
        for (var vine = 0; vine < 5; vine++)
        {
            var x = -0.02f + vine * 0.085f;
            // The length comes from a hash of the vine's number, so the vines are uneven but the
            // same each time. It also places the blossom, which keeps it 0.03 below the lowest
            // leaf.
            var length = 0.46f + 0.26f * SoftMath.Hash(vine, 2f);
            for (var i = 0; i < 7; i++)
            {
                // Seven leaves divide the length into six steps, from 1.06 down to 1.06 less the
                // length. Odd and even leaves go to opposite sides and tilt by 35 degrees each
                // way.
                var y = 1.06f - length * i / 6f;
                model.Ellipsoid(
                    x + (i % 2 * 2 - 1) * 0.028f, y, 0.06f + vine % 2 * 0.05f, 0.048f,
                    0.05f, 0.018f, (i + vine) % 2 == 0 ? 0x74BE3C : DarkLeaf)
                    .Turn(0f, 0f, i % 2 * 70f - 35f);
            }

            // Vines 0, 2 and 4 end in a blossom, and the middle one is yellow. Its fixed z of 0.07
            // suits just these vines, as the odd ones hang 0.05 farther forward.
            if (vine % 2 == 0) model.Ball(x, 1.03f - length, 0.07f, 0.038f, vine == 2 ? Mustard : Coral);
        }

        foreach (var (x, y, size) in ((float, float, float)[])
            [(-0.14f, 0.70f, 0.12f), (-0.10f, 1.06f, 0.20f), (0.10f, 1.18f, 0.24f), (0.32f, 1.13f, 0.17f), (-0.24f, 0.30f, 0.09f)])
            model.Ellipsoid(x, y, 0.02f, size, size * 0.5f, size * 0.9f, 0x6CB83E).With(new Lumps(40f, 0.014f));
    }

    public static void OldTyre(Model model)
    {
        model.Ring(0f, 0.10f, 0f, 0.26f, 0.10f, 0x4A4650).With(new Segments(0x57525E, 16));
        model.Ring(0f, 0.17f, 0f, 0.25f, 0.025f, White);
        model.At(0f, 0.02f, 0f, Plants.Grass, scale: 0.8f);
        model.At(0.02f, 0.08f, 0.03f, static inside => inside.Blossoms(Pink, 0x6CB040), scale: 0.9f);
    }

    public static void HollowLog(Model model)
    {
        model.Rod(-0.62f, 0.25f, 0f, 0.62f, 0.25f, 0f, 0.25f, 0.24f, DarkWood).With(new Bark()).With(new Lumps(9f, 0.014f));
        for (var i = 0; i < 11; i++)
        {
            var (y, z) = MathF.SinCos(i * 0.42f - 0.5f);
            // Where a strip of bark starts depends on the remainder by 3 and where it ends on the
            // remainder by 4. That pair repeats only after 12 strips, so the 11 here all differ.
            var (from, to) = (-0.58f + i % 3 * 0.12f, 0.60f - i % 4 * 0.11f);
            model.Rod(from, 0.25f + y * 0.243f, z * 0.243f, to, 0.25f + y * 0.238f, z * 0.238f, 0.022f, 0.018f, i % 2 == 0 ? 0x7C4A2C : 0xA06A42).Smooth(0.02f);
        }

        model.Rod(-0.25f, 0.42f, 0.10f, -0.36f, 0.66f, 0.16f, 0.055f, 0.042f, DarkWood).With(new Bark()).Smooth(0.05f);
        model.Ellipsoid(-0.365f, 0.675f, 0.165f, 0.036f, 0.016f, 0.036f, 0xE5BE88);
        // These boxes cut away whatever lies beyond 0.62 on either side, which turns the round
        // ends of the log into flat sawn faces.
        model.Box(0.82f, 0f, 0f, 0.4f, 0.6f, 0.6f, 0xE5BE88, 0.01f).Cut();
        model.Box(-0.82f, 0f, 0f, 0.4f, 0.6f, 0.6f, 0xE5BE88, 0.01f).Cut();
        // The bore comes after the strips and the broken branch, whose root reaches down to about
        // 0.365 while the bore goes up to 0.42. Made earlier, it would have wood sticking into it.
        model.Rod(-0.8f, 0.25f, 0f, 0.8f, 0.25f, 0f, 0.17f, 0.17f, 0x6A4028).Cut();
        foreach (var (x, size) in ((float, float)[])[(-0.08f, 0.13f), (0.16f, 0.17f), (0.40f, 0.10f)])
            model.Ellipsoid(x, 0.485f, 0.02f, size, 0.040f, size * 0.9f, 0x8FC45A).With(new Lumps(50f, 0.012f));
        model.At(0.45f, 0f, 0.3f, Plants.Mushrooms, scale: 0.7f);
        model.At(-0.50f, 0f, 0.27f, Plants.Grass, scale: 0.7f);
        // The snail sits on the largest cushion of moss, whose top is at 0.485 plus 0.040, or
        // 0.525.
        model.At(0.16f, 0.52f, 0.04f, Snail, turn: 60f);
    }

    private static void Snail(Model model)
    {
        model.Rod(0f, 0.018f, -0.09f, 0f, 0.022f, 0.08f, 0.020f, 0.026f, 0xF2D2A0).Smooth(0.01f);
        model.Rod(0f, 0.022f, 0.08f, 0f, 0.075f, 0.11f, 0.024f, 0.020f, 0xF2D2A0).Smooth(0.01f);
        foreach (var side in (int[])[-1, 1]) model.Rod(side * 0.010f, 0.085f, 0.11f, side * 0.026f, 0.135f, 0.125f, 0.007f, 0.011f, 0xF2D2A0);
        model.Ellipsoid(0f, 0.085f, -0.01f, 0.050f, 0.072f, 0.072f, Coral).Shiny(0.4f);
        // The lighter discs reach 0.060 to each side and the shell 0.050, so they stand out just
        // enough to show.
        foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * 0.036f, 0.085f, -0.01f, 0.024f, 0.040f, 0.040f, 0xFFB08A).Shiny(0.4f);
    }

    /// <summary>Dry, dense and full of thorns, with berries for those who dare.</summary>
    public static void ThornBush(Model model)
    {
        model.At(0f, -0.02f, 0f, static bush => bush.Crown(0.20f, 0.27f, 0x5F8F3E, 0x86AE4C, 9, 5, 0.8f));
        for (var i = 0; i < 30; i++)
        {
            var angle = i * 2.39996f;
            // 7 and 30 share no factor, so the remainder takes each value from 0 to 29 once, in
            // mixed order. Heights spread evenly between 0.1 and 0.92 without climbing along the
            // spiral: thorn 1 gets 7/30, which makes about 0.30.
            var up = 0.1f + 0.85f * ((i * 7 % 30) / 30f);
            // This makes up and outward a direction of length one. With these numbers up stays
            // below 1, and the maximum guards the root should rounding or other constants push it
            // past.
            var outward = MathF.Sqrt(Math.Max(0f, 1f - up * up));
            var way = new Vector3(MathF.Cos(angle) * outward, up * 0.85f, MathF.Sin(angle) * outward);
            // A thorn starts at 0.22, inside leaves with a radius of 0.27, and ends at 0.34,
            // outside them. The berries at 0.28 lie right at the surface.
            var (from, to) = (way * 0.22f + new Vector3(0f, 0.18f, 0f), way * 0.34f + new Vector3(0f, 0.18f, 0f));
            model.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, 0.022f, 0.004f, 0xF2E2B4);
            if (i % 4 == 0) model.Ball(way.X * 0.28f, way.Y * 0.28f + 0.18f, way.Z * 0.28f, 0.034f, 0xE8503F).Shiny(0.4f);
        }
    }

    public static void GiantFern(Model model)
    {
        // Nine fronds, 40 degrees apart, close the circle. The odd ones are smaller and fill in
        // between, and because nine is odd, the first and last are two large neighbours.
        for (var frond = 0; frond < 9; frond++) model.At(0f, 0f, 0f, Frond, turn: frond * 40f, scale: frond % 2 == 0 ? 1f : 0.78f);
        foreach (var (x, z) in ((float, float)[])[(0.03f, 0.03f), (-0.04f, 0.02f)])
        {
            model.Rod(x, 0f, z, x * 1.4f, 0.34f, z * 1.4f, 0.016f, 0.013f, 0x86C242);
            // The ring is centred one radius beside the tip of its stem, so the stem runs into its
            // edge and the shoot looks curled up.
            model.Ring(x * 1.4f + 0.028f, 0.35f, z * 1.4f, 0.028f, 0.014f, 0x86C242).Turn(90f, 0f, 0f);
        }
    }

    /// <summary>An arching stem with leaflets on both sides, shorter towards its tip.</summary>
    public static void Frond(Model model)
    {
        const int parts = 9;
        var last = Vector3.Zero;
        for (var i = 1; i <= parts; i++)
        {
            var share = i / (float)parts;
            // The stem climbs to 0.44 at two thirds of its way and then sinks to about 0.31 at the
            // tip. Counting starts at 1 because each piece joins the last point to the next one.
            var next = new Vector3(0f, 0.44f * MathF.Sin(share * 2.35f), 0.50f * share);
            model.Rod(last.X, last.Y, last.Z, next.X, next.Y, next.Z, 0.014f, 0.010f, DarkLeaf);
            // The leaflets are longest near the middle: about 0.095 at the first piece, 0.145 at
            // the fourth and 0.042 at the tip.
            var length = 0.145f * MathF.Sin(0.45f + share * 2.4f);
            foreach (var side in (int[])[-1, 1])
                model.Ellipsoid(
                    side * length * 0.52f, next.Y - 0.012f, next.Z + 0.012f,
                    length * 0.60f, 0.011f, 0.030f, i % 2 == 0 ? 0x5DBB4E : 0x4CAA46)
                    .Turn(0f, side * -24f, side * -12f);
            last = next;
        }
    }

    /// <summary>What fell from the crag, large and small, with a little green between.</summary>
    public static void Scree(Model model)
    {
        for (var i = 0; i < 19; i++)
        {
            var angle = i * 2.39996f;
            var reach = 0.088f * MathF.Sqrt(i);
            // Stones shrink with distance, and the hash varies them. The first factor falls from
            // 0.20 to 0.09 over these 19 stones; it would drop below zero from index 58 on, so a
            // much larger count needs a gentler slope.
            var size = (0.20f - reach * 0.30f) * (0.75f + 0.5f * SoftMath.Hash(i, 4f));
            model.Ellipsoid(
                MathF.Cos(angle) * reach, size * 0.30f, MathF.Sin(angle) * reach, size * 0.78f,
                size * 0.56f, size * 0.62f, (i % 3) switch { 0 => 0xB9B4AE, 1 => 0xA8A39E, _ => 0xC8C2BA })
                .Turn(0f, i * 40f, i * 17f % 24f - 12f).With(new Grain(22f, 0.16f)).With(new Lumps(14f, 0.020f));
        }

        foreach (var (x, z) in ((float, float)[])[(0.30f, 0.18f), (-0.24f, 0.28f)]) model.At(x, 0f, z, Plants.Grass, scale: 0.5f);
    }

    public static void SmallPond(Model model)
    {
        model.Ellipsoid(0f, -0.01f, 0f, 0.86f, 0.06f, 0.78f, 0xD9C08A);
        model.Pool(0.70f, 0.06f, 7f);
        // Fifteen stones hide the rim of the water. As the count is odd, the first and the last
        // are neighbours of the same colour.
        for (var i = 0; i < 15; i++)
        {
            var angle = i * MathF.Tau / 15f;
            model.Ellipsoid(0.76f * MathF.Cos(angle), 0.05f, 0.72f * MathF.Sin(angle), 0.13f, 0.085f, 0.11f, i % 2 == 0 ? 0xC9BDB2 : 0xB8ACA2).With(new Grain());
        }

        // The lily pads lie at 0.06, the height that is also passed to Pool, and the blossom
        // belongs to the first pad. A new water level means changing them all.
        foreach (var (x, z, size) in ((float, float, float)[])[(0.25f, 0.2f, 0.13f), (0.4f, -0.05f, 0.09f), (-0.3f, -0.2f, 0.12f)])
            model.Cone(x, 0.06f, z, size, size, 0.015f, Leaf, 0.005f);
        model.Ellipsoid(0.25f, 0.10f, 0.2f, 0.06f, 0.045f, 0.06f, Pink);
        for (var i = 0; i < 7; i++)
        {
            // The tips are 0.055 apart and the feet 0.050, so the reeds open slightly like a fan.
            model.Rod(-0.5f + i * 0.05f, 0f, -0.45f + i % 3 * 0.05f, -0.52f + i * 0.055f, 0.55f + i % 2 * 0.1f, -0.48f + i % 3 * 0.05f, 0.013f, 0.009f, DarkLeaf);
            if (i % 2 == 0) model.Rod(-0.52f + i * 0.055f, 0.46f, -0.48f, -0.52f + i * 0.055f, 0.60f, -0.48f, 0.028f, 0.028f, 0x8A5230);
        }
    }

    public static void Edelweiss(Model model)
    {
        model.At(0f, 0f, 0f, Plants.Rock, scale: 0.75f);
        foreach (var (x, z, height) in ((float, float, float)[])[(0.22f, 0.18f, 0.24f), (0.32f, 0f, 0.30f), (-0.05f, 0.3f, 0.20f), (0.1f, 0.28f, 0.28f), (-0.24f, 0.2f, 0.24f)])
        {
            model.Rod(x, 0f, z, x, height, z, 0.018f, 0.014f, 0x7FB070);
            foreach (var side in (int[])[-1, 1]) model.Ellipsoid(x + side * 0.045f, 0.07f, z, 0.065f, 0.014f, 0.028f, 0x8FBF78).Turn(0f, 0f, side * 40f);
            // Seven petals, 0.9 radians apart, make 6.3 and so just about fill the circle of 6.28.
            // A different count needs a different step.
            for (var i = 0; i < 7; i++) model.Rod(x, height, z, x + 0.105f * MathF.Cos(i * 0.9f), height + 0.01f, z + 0.105f * MathF.Sin(i * 0.9f), 0.028f, 0.014f, White);
            model.Ball(x, height + 0.022f, z, 0.036f, Mustard);
        }
    }

    /// <summary>
    /// The branches start at 0.72, just below the top of the trunk, and carry five flat cushions of
    /// leaves. The two above 1.29, at 1.30 and 1.40, get the lighter green. A tuft of TallGrass is
    /// part of the tree, so it comes along wherever the tree is placed and shrinks with it.
    /// </summary>
    public static void Acacia(Model model)
    {
        model.Rod(0f, 0f, 0f, 0.05f, 0.75f, 0f, 0.10f, 0.07f, 0x9A6A42).With(new Bark());
        foreach (var (x, z) in ((float, float)[])[(-0.5f, 0.1f), (0.55f, -0.1f), (0.1f, 0.45f), (0.05f, -0.45f)]) model.Rod(0.05f, 0.72f, 0f, x, 1.22f, z, 0.05f, 0.03f, 0x9A6A42);
        foreach (var (x, y, z, radius) in ((float, float, float, float)[])
            [(-0.45f, 1.26f, 0.1f, 0.42f), (0.5f, 1.28f, -0.1f, 0.44f), (0.1f, 1.24f, 0.42f, 0.40f),
             (0.05f, 1.30f, -0.40f, 0.42f), (0.02f, 1.40f, 0f, 0.46f)])
            model.Ellipsoid(x, y, z, radius, 0.13f, radius, y > 1.29f ? 0x9CCB4A : 0x86B83E).With(new Foliage()).With(new Lumps(26f, 0.018f));
        model.At(0.5f, 0f, 0.5f, TallGrass, scale: 0.6f);
    }
}
