/*
 * Builds garden and seabed scenery out of simple solids: each public method adds its shapes to the
 * Model it is given and returns nothing. Parts that belong together go through At, whose callback
 * works in coordinates of its own, so a group is placed and turned as one. Loops turn an index
 * into a fraction or an angle, and position, size and colour follow from that. Blend is the one
 * setting carried from shape to shape, so it has to be put back to zero before the next crisp
 * ones.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What grows or lies about in a home, and is enough of a sight for those who pass.</summary>
internal static class HabitatPlants
{
    /// <summary>They have leaned on each other since they were twigs.</summary>
    public static void BirchPair(Model model)
    {
        // Side by side as they are seen, with the hammock before them.
        model.At(0f, 0f, 0f, static pair =>
        {
            foreach (var side in (int[])[-1, 1])
                pair.At(
                    new Vector3(side * 0.62f, 0f, -0.10f), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * -0.10f),
                    tree => tree.At(0f, 0f, 0f, Plants.Birch, turn: side * 50f, scale: 1.42f + side * 0.10f));
            // Eleven beads make the hammock, and the loop includes 10 so that way reaches 1 and
            // both ends hang alike. The half sine is 0 at the ends and 1 in the middle, so the
            // height falls from 0.54 to 0.24 at i = 5. Beads sit 0.112 apart and reach 0.075 to
            // either side, which leaves no gaps.
            for (var i = 0; i <= 10; i++)
            {
                var way = i / 10f;
                pair.Ellipsoid(
                    -0.56f + 1.12f * way, 0.54f - 0.30f * MathF.Sin(way * MathF.PI), 0.02f, 0.075f,
                    0.030f, 0.05f + 0.16f * MathF.Sin(way * MathF.PI), i % 2 == 0 ? Coral : Cream);
            }

            pair.At(0.30f, 0f, 0.34f, Plants.Mushrooms, scale: 0.7f);
            pair.At(-0.66f, 0f, 0.14f, Plants.Grass, scale: 0.8f);
            pair.At(0.74f, 0f, 0.10f, Plants.Grass, scale: 0.7f);
        }, turn: 45f);
    }

    /// <summary>Whoever looks twice sees that it looks back.</summary>
    public static void Snowdrift(Model model)
    {
        // Blend stays on the model until it is changed, so it covers both drifts and the rod
        // across them, and is cleared before the hare is set down.
        model.Blend = 0.07f;
        model.Ellipsoid(-0.04f, 0f, -0.06f, 0.40f, 0.36f, 0.32f, Snow);
        model.Ellipsoid(0.16f, 0f, 0.10f, 0.28f, 0.18f, 0.26f, Snow);
        model.Rod(-0.16f, 0.24f, -0.08f, 0.02f, 0.44f, -0.06f, 0.13f, 0.045f, 0xE4F1FB);
        model.Blend = 0f;
        model.At(0.07f, 0.14f, 0.25f, static hare =>
        {
            hare.Ball(0f, 0f, 0f, 0.125f, 0xFFFDFA);
            foreach (var side in (int[])[-1, 1])
            {
                hare.Rod(side * 0.045f, 0.08f, -0.02f, side * 0.075f, 0.27f, -0.04f, 0.036f, 0.026f, 0xFFFDFA);
                // The pink is thinner than the ear but lies further forward: at the foot its front
                // reaches z 0.024 against 0.016, so just a strip of it shows.
                hare.Rod(side * 0.048f, 0.12f, 0.006f, side * 0.074f, 0.25f, -0.012f, 0.018f, 0.014f, Pink);
                hare.Ball(side * 0.052f, 0.022f, 0.108f, 0.020f, Dark).Shiny();
            }

            hare.Ellipsoid(0f, -0.020f, 0.122f, 0.020f, 0.015f, 0.012f, Coral);
        }, turn: 35f);
        // Heaped before the hare to a height of about 0.105, this hides the lower part of a body
        // that is no more than a ball.
        model.Ellipsoid(0.16f, 0.02f, 0.32f, 0.18f, 0.085f, 0.12f, Snow).With(new Lumps(20f, 0.010f));
    }

    /// <summary>The frost has been at it all night.</summary>
    public static void FrozenPine(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.66f, 0.09f, 0.62f, Snow).With(new Lumps(14f, 0.015f));
        model.Cone(0f, 0f, 0f, 0.12f, 0.08f, 0.4f, 0x8A7A86);
        for (var i = 0; i < 5; i++)
        {
            // Tiers shrink from 0.68 to 0.20 and rise by 0.32 while each is 0.48 tall, so
            // neighbours overlap by 0.16. The last one ends at 2.04, and the star's height of 2.12
            // has to follow if these numbers change.
            var (radius, y) = (0.68f - i * 0.12f, 0.28f + i * 0.32f);
            model.Cone(0f, y, 0f, radius, radius * 0.2f, 0.48f, i % 2 == 0 ? 0x5FBBDC : 0x74CBE8, 0.03f).With(new Boughs(9, 0.045f))
                .Shiny(0.7f);
            // The snow starts a quarter of the way up the green cone, which has narrowed there to
            // 0.80 of its radius. At 0.84 the snow lies just outside it; a smaller factor would
            // sink it into the green.
            model.Cone(0f, y + 0.12f, 0f, radius * 0.84f, radius * 0.18f, 0.40f, 0xF0FAFF, 0.03f).With(new Boughs(9, 0.040f));
            for (var tip = 0; tip < 9; tip++)
            {
                // SinCos gives the sine first, so angle zero points along z. Nine tips stand 40
                // degrees apart, and odd tiers shift by 20 so that icicles do not hang in line
                // with the tier below.
                var (x, z) = MathF.SinCos((tip + i % 2 * 0.5f) * MathF.Tau / 9f);
                model.Rod(
                    x * radius * 0.93f, y + 0.03f, z * radius * 0.93f, x * radius * 0.93f, y - 0.12f, z * radius * 0.93f, 0.026f, 0.004f,
                    0xC4F2FF).Shiny(0.8f);
            }
        }

        model.At(0f, 2.12f, 0f, static star => star.Star(0.13f, 0xE4FBFF, 0.35f), turn: 45f);
    }

    /// <summary>It stands on land as if the tide had only just gone out.</summary>
    public static void Kelp(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.28f, 0.09f, 0.26f, 0x8FA3AE).With(new Lumps(12f, 0.02f)).With(new Grain());
        for (var blade = 0; blade < 6; blade++)
        {
            // 1.05 radians is close to a sixth of a turn, so six blades go round once. Blades
            // three apart stand opposite each other and share a colour.
            var (aside, ahead) = MathF.SinCos(blade * 1.05f);
            var height = 0.72f + 0.34f * SoftMath.Hash(blade, 6f);
            var color = (blade % 3) switch { 0 => 0x4E9A3C, 1 => 0x86B83A, _ => 0x2F8A5C };
            for (var i = 0; i < 8; i++)
            {
                var way = i / 7f;
                var sway = 0.040f * MathF.Sin(way * 5f + blade);
                var reach = 0.10f + 0.12f * way;
                // The tilt takes the cosine of the very phase whose sine gives the sway, so each
                // segment leans along the curve. Change one phase and the other must follow.
                model.Ellipsoid(
                    aside * reach + sway, 0.07f + way * height, ahead * reach, 0.078f * (1.15f - 0.6f * way), 0.118f, 0.030f, color)
                    .Turn(0f, blade * 35f, MathF.Cos(way * 5f + blade) * -16f).Smooth(0.02f).Shiny(0.3f);
            }

            if (blade % 2 == 0) model.Ball(aside * 0.17f + 0.03f, 0.07f + height * 0.45f, ahead * 0.17f + 0.03f, 0.042f, 0xD9C23F)
                .Shiny(0.5f);
        }

        model.At(0.10f, 0.42f, 0.22f, Seahorse, turn: 50f);
    }

    /// <summary>It waves to whoever swims by.</summary>
    public static void CoralFan(Model model)
    {
        model.Ellipsoid(0f, 0.02f, 0f, 0.30f, 0.13f, 0.24f, 0x9FB0BC).With(new Lumps(11f, 0.025f)).With(new Grain());
        model.At(0f, 0f, 0f, static fan =>
        {
            for (var i = 0; i < 9; i++)
            {
                // The ribs spread from -0.92 to 0.92 radians with zero straight up, and shorten
                // from 0.76 in the middle to 0.60 at the edges, which rounds the fan.
                var angle = (i - 4) * 0.23f;
                var (x, y) = MathF.SinCos(angle);
                var length = 0.76f - 0.040f * Math.Abs(i - 4);
                fan.Rod(0f, 0.08f, 0f, x * length, 0.10f + y * length, 0f, 0.040f, 0.024f, i % 2 == 0 ? 0xE8489A : 0xFF78B4).Smooth(0.02f);
                foreach (var side in (int[])[-1, 1])
                {
                    var (twigX, twigY) = MathF.SinCos(angle + side * 0.42f);
                    fan.Rod(
                        x * length * 0.58f, 0.10f + y * length * 0.58f, 0f, x * length * 0.58f + twigX * 0.23f,
                        0.10f + y * length * 0.58f + twigY * 0.23f, 0f, 0.024f, 0.020f, 0xFF9CC8).Smooth(0.015f);
                }
            }

            for (var ring = 1; ring <= 3; ring++)
                for (var i = 0; i < 16; i++)
                {
                    // Centring on 7.5 spreads sixteen beads evenly to 0.94 radians either way,
                    // just past the outer ribs. The widest arc, at 0.51, stays within the shortest
                    // rib.
                    var (x, y) = MathF.SinCos((i - 7.5f) * 0.125f);
                    fan.Ball(x * ring * 0.17f, 0.10f + y * ring * 0.17f, 0f, 0.024f, 0xFF78B4);
                }
        }, turn: 45f);
        // Each cluster has three tubes, 0.14, 0.18 and 0.22 tall, the taller ones further back so
        // that the front ones do not hide them.
        foreach (var (x, z, color) in ((float, float, int)[])[(0.22f, 0.16f, Mustard), (-0.14f, 0.24f, 0xFF8A4A), (0.06f, 0.27f, 0x8F7AF0)])
            for (var i = 0; i < 3; i++) model.Cone(x + i % 2 * 0.06f, 0f, z - i * 0.03f, 0.030f, 0.042f, 0.14f + i * 0.04f, color, 0.012f);
    }

    /// <summary>
    /// Built around its own belly at the origin, so the caller chooses place and turn.
    /// </summary>
    private static void Seahorse(Model model)
    {
        const int color = 0xFF9A3C;
        model.Blend = 0.012f;
        model.Ellipsoid(0f, 0f, 0f, 0.050f, 0.082f, 0.062f, color).With(new Stripes(0xFFC06A, 0.035f, Axis3.Y));
        model.Ellipsoid(0f, 0.115f, 0.022f, 0.042f, 0.042f, 0.052f, color);
        model.Rod(0f, 0.110f, 0.055f, 0f, 0.095f, 0.115f, 0.020f, 0.017f, color);
        model.Rod(0f, -0.06f, 0f, 0f, -0.14f, 0.025f, 0.034f, 0.022f, color);
        // The curl's centre lies about one ring radius from the end of the tail, so the tail runs
        // straight into it.
        model.Ring(0f, -0.150f, 0.058f, 0.032f, 0.014f, color).Turn(0f, 0f, 90f);
        model.Blend = 0f;
        model.Ellipsoid(0f, 0.01f, -0.065f, 0.012f, 0.042f, 0.030f, Mustard);
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.034f, 0.128f, 0.040f, 0.013f, Dark).Shiny();
    }
}
