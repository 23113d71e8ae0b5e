/*
 * Builds trees, bushes, flowers, stones and a log by adding simple shapes to the model that the
 * caller passes in. The public methods that take just a model can be handed to At as they are,
 * which is how other models place a plant at a spot and a scale. Broadleaf, Fir and Boulder hold
 * the forms that several plants share, so a change there alters each kind built on them, and some
 * callers repeat their measures. Leaves, fruits and blades are mostly scattered by index along a
 * spiral, so their places do not change between builds. Crown is the one method that changes a
 * setting of the model: it sets Blend and leaves it at 0.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Everything that grows.</summary>
internal static class Plants
{
    /// <summary>A crown of many small clouds of leaves, lighter towards the top.</summary>
    public static void Crown(this Model model, float y, float radius, int color, int top, int clouds, int seed, float squash = 0.85f)
    {
        // Blend goes back to 0 at the end, not to what it was before, so a caller with a Blend of
        // its own must set it again after the crown.
        model.Blend = 0.02f;
        model.Ellipsoid(0f, y, 0f, radius * 0.8f, radius * 0.8f * squash, radius * 0.8f, color).With(new Foliage());
        for (var i = 0; i < clouds * 2; i++)
        {
            // Equal steps in height cut a sphere into bands of equal area, so the balls spread
            // evenly. The half step keeps them off the poles: with 15 clouds there are 30 balls,
            // and up runs from 0.967 down to -0.967, which also keeps the root below positive.
            var up = 1f - 2f * (i + 0.5f) / (clouds * 2);
            // About 137.5 degrees per ball, so neighbours in height do not line up. The seed is
            // added as radians and turns the whole spiral.
            var angle = i * 2.39996f + seed;
            var outward = MathF.Sqrt(1f - up * up);
            // Squash flattens the heights of the centres while the balls stay round. The limit of
            // 0.25 gives the upper colour to rather more than a third: 11 balls out of 30.
            model.Ball(
                outward * MathF.Cos(angle) * radius * 0.74f, y + up * radius * 0.74f * squash, outward * MathF.Sin(angle) * radius * 0.74f,
                radius * (0.27f + 0.13f * SoftMath.Hash(i, seed)), up > 0.25f ? top : color).With(new Foliage()).With(new Lumps(60f, 0.006f));
        }

        model.Blend = 0f;
    }

    /// <summary>
    /// The seed differs from those of the maple and the apple tree, so the crowns differ in form as
    /// well as in colour.
    /// </summary>
    public static void Oak(Model model) => Broadleaf(model, Leaf, 0x9BD64C, 1);

    public static void Maple(Model model) => Broadleaf(model, 0xE8963F, 0xF7BC55, 7);

    public static void AppleTree(Model model)
    {
        Broadleaf(model, 0x74BE3C, 0x93D452, 3);
        for (var i = 0; i < 11; i++)
        {
            var angle = i * 2.39996f;
            // Runs from 0.55 down to -0.45 over the eleven apples. The floor of 0.1 in the next
            // line matters if more are added: at the seventeenth, up is -1.05 and the root would
            // be taken of a negative number.
            var up = 0.55f - i * 0.1f;
            var reach = 0.54f * MathF.Sqrt(Math.Max(0.1f, 1f - up * up));
            // The height 0.88 is the centre of the crown in Broadleaf, and 0.54 lies a little
            // beyond its radius of 0.50, so the apples hang on the outside. Change these together.
            model.Ball(MathF.Cos(angle) * reach, 0.88f + up * 0.46f, MathF.Sin(angle) * reach, 0.060f, 0xE8402F).Shiny(0.4f);
        }
    }

    public static void CherryTree(Model model)
    {
        // The trunk ends at x 0.06 and height 0.32, where the first branch begins; the second
        // starts just above, inside the wood.
        model.Rod(0f, 0f, 0f, 0.06f, 0.32f, 0f, 0.07f, 0.05f, 0x7A4B42).With(new Bark());
        model.Rod(0.06f, 0.32f, 0f, -0.06f, 0.62f, 0.03f, 0.05f, 0.035f, 0x7A4B42);
        model.Rod(0.06f, 0.34f, 0f, 0.22f, 0.6f, -0.02f, 0.035f, 0.03f, 0x7A4B42);
        model.Crown(0.82f, 0.44f, 0xFBA9C4, 0xFFC9DA, 14, 4, 0.72f);
    }

    public static void Birch(Model model)
    {
        // Pieces 0.14 tall stand 0.13 apart, so they overlap by 0.01 and leave no gap. A piece is
        // 0.002 wider at its top than the next is at its foot, which leaves a fine step at the
        // joint.
        for (var i = 0; i < 6; i++) model.Cone(0f, i * 0.13f, 0f, 0.052f - i * 0.004f, 0.05f - i * 0.004f, 0.14f, 0xF4F0E8, 0.006f);
        for (var i = 0; i < 12; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.39996f);
            model.Ellipsoid(x * 0.050f, 0.06f + i * 0.05f, z * 0.050f, 0.034f, 0.012f, 0.034f, 0x5A5048).Paint();
        }

        // A squash above 1 makes the crown taller than wide. Its core reaches down to 0.58 and so
        // swallows the end of the trunk at 0.79.
        model.Crown(0.94f, 0.36f, 0xA9D65A, 0xC4E87A, 12, 9, 1.25f);
    }

    public static void Pine(Model model) => Fir(model, 0x3F9A62, 0x48A869, 0x62BF78);

    public static void SnowyPine(Model model)
    {
        Fir(model, 0x4F9E7C, 0x459272, Snow);
        // Repeats the tiers of Fir: the same count, radii and spacing of 0.27. The snow starts
        // 0.145 above the foot of a tier, where that tier has narrowed to about 0.72 of its
        // radius, so it lies close on the branches. If Fir changes, this must follow.
        for (var i = 0; i < 4; i++)
        {
            var radius = 0.40f - i * 0.085f;
            model.Cone(0f, 0.345f + i * 0.27f, 0f, radius * 0.72f, radius * 0.22f, 0.27f, Snow, 0.03f).With(new Boughs(9, 0.030f));
        }
    }

    public static void Palm(Model model)
    {
        for (var i = 0; i < 7; i++)
        {
            // Squaring the share bends the trunk more the higher it gets. Carried on to a share of
            // 1 it would arrive at x 0.16, which is where the fronds and nuts are placed.
            var share = i / 7f;
            model.Cone(
                0.16f * share * share, share * 1.05f, 0f, 0.062f - 0.012f * share,
                0.075f - 0.012f * share, 0.165f, i % 2 == 0 ? 0xC79A66 : 0xB88955, 0.012f)
                .Turn(0f, 0f, -share * 16f);
        }

        // Eight steps of 45 degrees close the circle; PalmFrond draws one frond from its origin
        // outwards.
        for (var frond = 0; frond < 8; frond++) model.At(0.16f, 1.10f, 0f, PalmFrond, turn: frond * 45f + 10f);
        for (var i = 0; i < 3; i++) model.Ball(0.16f + 0.07f * MathF.Cos(i * 2.1f), 1.04f, 0.07f * MathF.Sin(i * 2.1f), 0.055f, DarkWood);
    }

    /// <summary>
    /// The core of this crown ends 0.01 above its origin, so lowering it by 0.02 sets it into the
    /// ground.
    /// </summary>
    public static void RoundBush(Model model) => model.At(0f, -0.02f, 0f, static bush => bush.Crown(0.20f, 0.28f, DarkLeaf, 0x62B552, 9, 2));

    public static void FloweringBush(Model model)
    {
        RoundBush(model);
        for (var i = 0; i < 9; i++)
        {
            var angle = i * 2.4f;
            model.Ball(MathF.Cos(angle) * 0.23f, 0.22f + 0.06f * (i % 3), MathF.Sin(angle) * 0.23f, 0.032f, i % 2 == 0 ? White : Coral);
        }
    }

    public static void Lavender(Model model)
    {
        model.Ellipsoid(0f, 0.08f, 0f, 0.32f, 0.13f, 0.26f, 0x6FB058).With(new Lumps(50f, 0.012f));
        for (var i = 0; i < 26; i++)
        {
            var angle = i * 2.39996f;
            // The square root keeps the density even from the middle to the rim; a plain multiple
            // of i would crowd the middle. The last stem stands at 0.26.
            var reach = 0.052f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach * 0.8f);
            model.Rod(x, 0.1f, z, x * 1.35f, 0.33f - reach * 0.25f, z * 1.35f, 0.008f, 0.008f, 0x6F9E5C);
            // The blossom begins 0.06 below the tip of its stem, so the two stay joined at
            // whatever height the reach gives them.
            model.Rod(
                x * 1.3f, 0.27f - reach * 0.25f, z * 1.3f, x * 1.45f, 0.39f - reach * 0.25f,
                z * 1.45f, 0.042f, 0.022f, i % 3 == 0 ? 0xC9A2FA : Purple)
                .With(new Lumps(70f, 0.008f));
        }
    }

    public static void Grass(Model model)
    {
        for (var i = 0; i < 15; i++)
        {
            var angle = i * 2.39996f;
            var reach = 0.035f * MathF.Sqrt(i);
            var (x, z) = (MathF.Cos(angle) * reach, MathF.Sin(angle) * reach);
            // The tip lies 1.9 times as far out as the root, so blades lean more towards the rim.
            // The first has a reach of 0 and stands upright.
            model.Rod(x, 0f, z, x * 1.9f, 0.26f - reach * 0.5f, z * 1.9f, 0.02f, 0.004f, i % 2 == 0 ? 0x9CCB4A : 0x7FB63C);
        }
    }

    public static void Mushrooms(Model model)
    {
        foreach (var (x, z, size, color) in ((float, float, float, int)[])[(0f, 0f, 1f, 0xE8503F), (0.17f, 0.08f, 0.7f, 0xE8503F), (-0.12f, 0.13f, 0.55f, 0xF08A4A)])
        {
            model.At(x, 0f, z, cap =>
            {
                cap.Cone(0f, 0f, 0f, 0.05f, 0.035f, 0.15f, Cream);
                cap.Ellipsoid(0f, 0.16f, 0f, 0.13f, 0.085f, 0.13f, color).With(new Dots(White, 0.085f, 0.26f));
            }, scale: size);
        }
    }

    public static void Rock(Model model) => Boulder(model, 0xC9BDB2, 0xBBAEA6, 0x8FC45A);

    public static void SandRock(Model model) => Boulder(model, 0xE5C99A, 0xD8B784, 0xC9DC8A);

    public static void SnowRock(Model model) => Boulder(model, 0xB4BCC8, 0xA6AFBD, Snow);

    public static void Log(Model model)
    {
        // Built upright and then laid down by the turn of 90 degrees. Its middle is at -0.185 +
        // 0.28 = 0.095, about its own radius, so the log lies on the ground.
        model.Cone(0f, -0.185f, 0f, 0.105f, 0.095f, 0.56f, DarkWood, 0.02f).Turn(0f, 12f, 90f).With(new Bark());
        // The sawn ends follow from the turn of 12 degrees: half the length of 0.56 gives about
        // 0.27 along x and 0.058 along z.
        foreach (var side in (int[])[-1, 1])
            model.Cone(side * 0.272f, 0.080f, side * -0.058f, 0.078f, 0.078f, 0.03f, 0xE5BE88, 0.008f).Turn(0f, 12f, 90f).With(new Rings(0.03f));
        model.Rod(0.04f, 0.16f, 0f, 0.10f, 0.27f, 0.02f, 0.030f, 0.020f, DarkWood);
        model.Ellipsoid(-0.08f, 0.185f, 0.02f, 0.11f, 0.035f, 0.08f, 0x8FC45A).With(new Lumps(50f, 0.012f));
        model.At(-0.18f, 0f, 0.16f, Mushrooms, scale: 0.45f);
    }

    private static void Broadleaf(Model model, int color, int top, int seed)
    {
        model.Rod(0f, 0f, 0f, 0.02f, 0.5f, 0f, 0.085f, 0.06f, DarkWood).With(new Bark());
        model.Rod(0f, 0.35f, 0f, 0.16f, 0.58f, 0.08f, 0.04f, 0.03f, DarkWood);
        // Steps of 1.6 radians are nearly a quarter turn, so four roots go round the trunk.
        for (var i = 0; i < 4; i++)
            model.Rod(0f, 0.04f, 0f, MathF.Cos(i * 1.6f) * 0.13f, 0f, MathF.Sin(i * 1.6f) * 0.13f, 0.05f, 0.02f, DarkWood).Smooth(0.04f);
        model.Crown(0.88f, 0.50f, color, top, 15, seed);
    }

    private static void Fir(Model model, int first, int second, int tip)
    {
        model.Cone(0f, 0f, 0f, 0.075f, 0.05f, 0.3f, DarkWood);
        for (var i = 0; i < 4; i++)
        {
            // Radii of 0.40, 0.315, 0.23 and 0.145. Tiers 0.40 tall stand 0.27 apart, so each
            // covers the top of the one below; the last ends at 1.41, under the ball.
            var radius = 0.40f - i * 0.085f;
            model.Cone(0f, 0.20f + i * 0.27f, 0f, radius, radius * 0.22f, 0.40f, i % 2 == 0 ? first : second, 0.03f).With(new Boughs(9, 0.028f));
        }

        model.Ball(0f, 1.42f, 0f, 0.045f, tip);
    }

    /// <summary>A bent leaf with a notched edge.</summary>
    private static void PalmFrond(Model model)
    {
        var last = Vector3.Zero;
        for (var part = 1; part <= 8; part++)
        {
            var share = part / 8f;
            // The sine lifts the leaf and the cube pulls it down late: the height is about 0.14
            // halfway and -0.18 at the tip.
            var next = new Vector3(0f, 0.20f * MathF.Sin(share * 2.2f) - 0.34f * share * share * share, 0.62f * share);
            model.Rod(last.X, last.Y, last.Z, next.X, next.Y, next.Z, 0.018f, 0.014f, 0x4CA848);
            // The tilt of this piece in degrees, negative while the leaf climbs: the first piece
            // gives about -35. It needs the previous point, so last may move on after the leaflets
            // are placed, not before.
            var slope = -MathF.Atan2(next.Y - last.Y, next.Z - last.Z) * 180f / MathF.PI;
            // Widest near the middle at 0.15, and about 0.06 at the tip.
            var width = 0.15f * MathF.Sin(0.5f + share * 2.2f);
            foreach (var side in (int[])[-1, 1])
                model.Ellipsoid(
                    side * width * 0.48f, next.Y - 0.014f, next.Z, width * 0.60f, 0.014f, 0.052f, part % 2 == 0 ? 0x5DBB4E : 0x6CC957)
                    .Turn(slope, side * -28f, side * -16f);
            last = next;
        }
    }

    /// <summary>Three stones that lean on each other, with what the wind has left on them.</summary>
    private static void Boulder(Model model, int first, int second, int cap)
    {
        // The three blocks start below the ground, so that their tilt does not lift a corner into
        // view.
        model.Box(-0.03f, -0.06f, -0.04f, 0.34f, 0.40f, 0.28f, first, 0.10f).Turn(7f, 24f, 6f).With(new Grain(12f, 0.2f)).With(new Lumps(13f, 0.016f));
        model.Box(0.18f, -0.05f, 0.07f, 0.25f, 0.24f, 0.23f, second, 0.09f).Turn(-6f, 52f, 10f).With(new Grain(12f, 0.2f)).With(new Lumps(15f, 0.012f));
        model.Box(-0.13f, -0.04f, 0.16f, 0.18f, 0.15f, 0.16f, second, 0.06f).Turn(4f, 10f, -8f).With(new Grain(12f, 0.2f));
        // The patches lie at the tops of the two larger blocks, at 0.34 and 0.19, and must move
        // with them.
        model.Ellipsoid(-0.035f, 0.330f, -0.04f, 0.125f, 0.030f, 0.100f, cap).With(new Lumps(34f, 0.012f));
        model.Ellipsoid(0.175f, 0.185f, 0.06f, 0.080f, 0.022f, 0.070f, cap).With(new Lumps(34f, 0.010f));
        for (var i = 0; i < 5; i++)
        {
            // Angles from -0.4 to 1.6 radians, with the sine as x, put the tufts along the front
            // and round to the right side.
            var (x, z) = MathF.SinCos(i * 0.5f - 0.4f);
            model.Ellipsoid(x * 0.24f, 0.01f, 0.02f + z * 0.22f, 0.05f, 0.035f + i % 2 * 0.015f, 0.05f, cap).With(new Lumps(40f, 0.010f));
        }
    }
}
