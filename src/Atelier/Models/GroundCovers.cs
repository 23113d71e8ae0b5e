/*
 * Adds small, flat decorations such as clover, pebbles, puddles and paw prints to a model, around
 * its origin and close to the ground. Each public method builds one kind and is complete in
 * itself. Tuft and Stones hold the shapes that several kinds share in different colours, and
 * Scatter spreads clover, blades and jungle leaves in a spiral by calling back with an index and a
 * position. Puddle and IcePatch raise the model's Blend for their water and reset it before they
 * add anything else.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Small things that lie and grow on open land, so low that whatever is built there covers them.</summary>
internal static class GroundCovers
{
    private const int Ice = 0xBFE4F7;

    /// <summary>
    /// The leaves come from Scatter, the last of them at 0.062 times the root of 14, or 0.23 from
    /// the middle. The three flowers are placed by hand.
    /// </summary>
    public static void Clover(Model model)
    {
        Scatter(15, 0.062f, (i, x, z) => model.Ellipsoid(x, 0.018f, z, 0.046f, 0.020f, 0.042f, i % 3 == 0 ? 0x74BE3C : 0x8CCB48).With(new Lumps(60f, 0.006f)));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0.05f, -0.08f), (-0.13f, 0.03f), (0.14f, 0.09f)])
        {
            model.Rod(x, 0.02f, z, x, 0.09f, z, 0.007f, 0.007f, 0x68B53A);
            model.Ball(x, 0.10f, z, 0.036f, 0xFFF1F4).With(new Lumps(70f, 0.008f));
        }
    }

    public static void Daisies(Model model)
    {
        model.At(0.02f, 0f, -0.04f, static tuft => Tuft(tuft, 0x8CCB48, 0x74BE3C), scale: 0.7f);
        foreach (var (x, z, height, color) in (ReadOnlySpan<(float, float, float, int)>)
            [(-0.14f, 0.02f, 0.11f, White), (0.02f, 0.12f, 0.09f, White), (0.15f, -0.02f, 0.13f, 0xFFD9E4), (0.00f, -0.13f, 0.12f, White)])
        {
            model.Rod(x, 0f, z, x, height, z, 0.008f, 0.007f, 0x68B53A);
            // Six petals, a step of 1.047 radians or 60 degrees apart, stand around the top of the
            // stalk. The yellow middle sits 0.012 higher, so the petals do not cover it.
            for (var petal = 0; petal < 6; petal++)
                model.Ball(x + 0.030f * MathF.Cos(petal * 1.047f), height, z + 0.030f * MathF.Sin(petal * 1.047f), 0.019f, color);
            model.Ball(x, height + 0.012f, z, 0.019f, Mustard);
        }
    }

    /// <summary>
    /// Tuft leans each blade out to 2.4 times its distance from the middle and makes it shorter the
    /// farther out it stands. The first rises straight up to 0.20; the eighth starts 0.09 out, ends
    /// 0.22 out and is about 0.14 high.
    /// </summary>
    public static void GreenTuft(Model model) => Tuft(model, 0xA6E05A, 0x8ACF48);

    public static void DryTuft(Model model) => Tuft(model, 0xF6DC8C, 0xE0C66C);

    /// <summary>Blades that look out of the snow.</summary>
    public static void FrostyTuft(Model model)
    {
        // The top of this mound is at 0.035, so it hides the feet of the blades, which start at 0.
        model.Ellipsoid(0f, -0.01f, 0f, 0.15f, 0.045f, 0.13f, Snow);
        Tuft(model, 0xD2E0B0, 0xA9C8A6);
    }

    public static void Pebbles(Model model) => Stones(model, 0xC4BCB6, 0xAFA7A4, 0xD6CFC8);

    public static void SandPebbles(Model model) => Stones(model, 0xE3C596, 0xCFAE80, 0xF1DDB8);

    public static void SnowPebbles(Model model)
    {
        Stones(model, 0xA9B3C2, 0x97A2B3, 0xB9C2CF);
        // The two caps repeat x and z of the two largest stones in Stones and are centred just
        // under their tops (0.072 under 0.078, and 0.052 under 0.056). Whoever moves those stones
        // has to move the caps too.
        model.Ellipsoid(-0.07f, 0.072f, -0.02f, 0.062f, 0.022f, 0.052f, Snow);
        model.Ellipsoid(0.10f, 0.052f, 0.04f, 0.042f, 0.016f, 0.036f, Snow);
    }

    public static void Shells(Model model)
    {
        model.At(-0.08f, 0f, -0.03f, static shell =>
        {
            // Five ribs spread from one point. The outer ones are shorter, 0.069 against 0.085 in
            // the middle, which rounds the edge of the shell.
            for (var rib = -2; rib <= 2; rib++)
                shell.Rod(0f, 0.014f, 0f, rib * 0.026f, 0.018f, 0.085f - 0.008f * Math.Abs(rib), 0.010f, 0.018f, rib % 2 == 0 ? 0xFFE3D2 : 0xF7B59C);
        }, turn: 30f);
        model.At(0.10f, 0f, 0.05f, static star =>
        {
            // Five arms, 72 degrees apart, sink from 0.014 to 0.008 and so lie against the ground
            // at their tips.
            for (var arm = 0; arm < 5; arm++)
                star.Rod(0f, 0.014f, 0f, MathF.Cos(arm * 1.2566f) * 0.062f, 0.008f, MathF.Sin(arm * 1.2566f) * 0.062f, 0.020f, 0.009f, 0xFF8A5C).Smooth(0.012f);
        });
    }

    public static void FernSprout(Model model)
    {
        // Five fronds, 72 degrees apart. The frond is the one that GiantFern uses, so a change to
        // it shows in both.
        for (var frond = 0; frond < 5; frond++) model.At(0f, 0f, 0f, HabitatObjects.Frond, turn: frond * 72f + 15f, scale: 0.40f);
    }

    public static void JungleBloom(Model model)
    {
        Scatter(9, 0.055f, (i, x, z) => model.Ellipsoid(x, 0.024f, z, 0.070f, 0.016f, 0.034f, i % 2 == 0 ? 0x4CAA46 : 0x6CC04E).Turn(0f, i * 137f, 14f));
        foreach (var (x, z, color) in (ReadOnlySpan<(float, float, int)>)[(-0.06f, 0.02f, 0xFF7FA6), (0.08f, -0.05f, 0xFFB14A), (0.06f, 0.09f, 0xFF7FA6)])
        {
            model.Ellipsoid(x, 0.058f, z, 0.042f, 0.024f, 0.042f, color).With(new Lumps(60f, 0.008f));
            model.Ball(x, 0.082f, z, 0.014f, Mustard);
        }
    }

    public static void FallenLeaves(Model model)
    {
        ReadOnlySpan<int> colors = [0xF0A23C, 0xD9703A, 0xE8C04A, 0xB98A4A];
        for (var i = 0; i < 8; i++)
        {
            // The same turning angle as in Scatter, but the added half keeps the first leaf out of
            // the middle: reach runs from 0.048 to 0.186. Eight leaves use each of the four
            // colours twice.
            var reach = 0.068f * MathF.Sqrt(i + 0.5f);
            model.Ellipsoid(MathF.Cos(i * 2.39996f) * reach, 0.012f, MathF.Sin(i * 2.39996f) * reach, 0.044f, 0.009f, 0.024f, colors[i % colors.Length]).Turn(0f, i * 71f, 8f);
        }
    }

    public static void Puddle(Model model)
    {
        // Blending joins the three discs into one uneven pool. It has to be off again before the
        // reeds, or their blades would run together as well.
        model.Blend = 0.03f;
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0f, 0f, 0.20f), (0.17f, -0.07f, 0.12f), (-0.15f, 0.08f, 0.11f)])
            model.Ellipsoid(x, 0f, z, size, 0.010f, size * 0.80f, 0x8FA9AE).Shiny(0.8f);
        model.Blend = 0f;
        model.At(-0.24f, 0f, -0.06f, static reeds => Tuft(reeds, 0x9CC860, 0x7DB04C), scale: 0.8f);
    }

    public static void IcePatch(Model model)
    {
        model.Blend = 0.03f;
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0f, 0f, 0.22f), (0.19f, -0.09f, 0.13f), (-0.17f, 0.09f, 0.14f)])
            model.Ellipsoid(x, 0f, z, size, 0.010f, size * 0.78f, Ice).Shiny(0.8f);
        model.Blend = 0f;
        // The first crack ends at (0.03, -0.02), where the other two begin, so together they read
        // as one crack that forks. They lie at 0.009, about level with the top of the ice.
        foreach (var (x, z, toX, toZ) in (ReadOnlySpan<(float, float, float, float)>)
            [(-0.15f, 0.05f, 0.03f, -0.02f), (0.03f, -0.02f, 0.09f, 0.11f), (0.03f, -0.02f, 0.17f, -0.10f)])
            model.Rod(x, 0.009f, z, toX, 0.009f, toZ, 0.004f, 0.004f, White);
    }

    /// <summary>Somebody small has walked here at night.</summary>
    public static void PawPrints(Model model)
    {
        for (var step = 0; step < 4; step++)
        {
            // The track leads towards negative z, left and right in turn, and drifts by 0.02 a
            // step: x is -0.035 - 0.02, so -0.055, then 0.075, -0.015 and 0.115.
            model.At((step % 2 == 0 ? -0.055f : 0.055f) + 0.02f * step, 0f, 0.27f - 0.18f * step, static paw =>
            {
                const int dent = 0xB4C8EA;
                paw.Ellipsoid(0f, 0f, 0f, 0.030f, 0.006f, 0.026f, dent);
                // The toes lie on the negative z side, the way the track goes, with the middle one
                // foremost at -0.040 and the others at -0.031.
                for (var toe = -1; toe <= 1; toe++) paw.Ellipsoid(toe * 0.026f, 0f, -0.040f + 0.009f * Math.Abs(toe), 0.012f, 0.005f, 0.014f, dent);
            });
        }
    }

    public static void BerryTwig(Model model)
    {
        model.Ellipsoid(0f, -0.01f, 0f, 0.13f, 0.04f, 0.11f, Snow);
        for (var twig = 0; twig < 5; twig++)
        {
            var (x, z) = (MathF.Cos(twig * 1.2566f), MathF.Sin(twig * 1.2566f));
            // Five twigs rise from one point, by turns 0.13 and 0.15 high. The upper berry adds
            // the same 0.02, so it stays on its tip.
            model.Rod(0f, 0.01f, 0f, x * 0.09f, 0.13f + 0.02f * (twig % 2), z * 0.09f, 0.010f, 0.006f, DarkWood);
            model.Ball(x * 0.095f, 0.145f + 0.02f * (twig % 2), z * 0.095f, 0.022f, 0xE8402F).Shiny(0.4f);
            model.Ball(x * 0.055f, 0.085f, z * 0.055f + 0.02f, 0.017f, 0xE8402F).Shiny(0.4f);
        }
    }

    public static void HeatherSprig(Model model) => model.At(0f, 0f, 0f, Wilds.Heather, scale: 0.55f);

    /// <summary>Broad, light blades: thin ones would be nothing but their dark outline.</summary>
    private static void Tuft(Model model, int light, int dark) => Scatter(8, 0.034f, (i, x, z) =>
        model.Rod(x, 0f, z, x * 2.4f, 0.20f - 0.7f * MathF.Sqrt(x * x + z * z), z * 2.4f, 0.026f, 0.010f, i % 2 == 0 ? light : dark));

    /// <summary>
    /// The order of the colours matters: the first goes to the largest stone, the second to the
    /// next and the third to both small ones.
    /// </summary>
    private static void Stones(Model model, int first, int second, int third)
    {
        model.Ellipsoid(-0.07f, 0.020f, -0.02f, 0.075f, 0.058f, 0.062f, first).With(new Lumps(16f, 0.010f));
        model.Ellipsoid(0.10f, 0.014f, 0.04f, 0.052f, 0.042f, 0.046f, second).With(new Lumps(16f, 0.008f));
        model.Ellipsoid(-0.01f, 0.010f, 0.11f, 0.034f, 0.026f, 0.030f, third);
        model.Ellipsoid(0.05f, 0.008f, -0.10f, 0.026f, 0.020f, 0.024f, third);
    }

    /// <summary>Evenly around the middle, each a little farther out than the one before.</summary>
    private static void Scatter(int count, float spread, Action<int, float, float> place)
    {
        // The angle is the golden angle, about 137.5 degrees, so no two items line up. Growing
        // with the root of the index keeps the density even. Item 0 is exactly in the middle, and
        // a count of zero places nothing.
        for (var i = 0; i < count; i++)
            place(i, MathF.Cos(i * 2.39996f) * spread * MathF.Sqrt(i), MathF.Sin(i * 2.39996f) * spread * MathF.Sqrt(i));
    }
}
