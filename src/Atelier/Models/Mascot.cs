/*
 * Draws a waving badger as he is at one phase of the wave. Waving takes a single sine from the
 * phase, and the raised arm, its paw and the nodding head follow it while the rest stands still.
 * Phases 0 and 1 give the same pose, so frames spread over that range can loop without a jump.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The park's badger, who waves at everybody who comes.</summary>
internal static class Mascot
{
    public const int Frames = 10;

    private const int Fur = 0x7A7488;
    private const int Black = 0x40384A;

    public static void Waving(Model model, float phase)
    {
        var wave = MathF.Sin(phase * MathF.Tau);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) model.Ellipsoid(side * 0.075f, 0.045f, 0.020f, 0.062f, 0.045f, 0.085f, Black);
        model.Blend = 0.02f;
        model.Ellipsoid(0f, 0.225f, 0f, 0.160f, 0.175f, 0.140f, Fur);
        model.Ellipsoid(0f, 0.210f, 0.055f, 0.118f, 0.135f, 0.098f, White);
        model.Blend = 0f;
        model.Cone(0f, 0.335f, 0f, 0.125f, 0.112f, 0.055f, Coral, 0.02f);
        model.Ellipsoid(-0.055f, 0.300f, 0.125f, 0.030f, 0.060f, 0.020f, Coral).Turn(0f, 0f, 14f);
        model.Rod(-0.135f, 0.300f, 0.010f, -0.195f, 0.185f, 0.060f, 0.046f, 0.042f, Fur);
        model.Ball(-0.198f, 0.175f, 0.065f, 0.045f, Black);
        // The angle is counted from straight up, as the sine goes sideways: 38° at rest, swinging
        // between 18° and 58°. The paw uses the same direction with 0.195 instead of 0.175, so it
        // stays at the end of the arm.
        var (aside, up) = MathF.SinCos((38f + 20f * wave) * MathF.PI / 180f);
        model.Rod(0.135f, 0.310f, 0.010f, 0.135f + aside * 0.175f, 0.310f + up * 0.175f, 0.030f, 0.046f, 0.042f, Fur);
        model.Ball(0.135f + aside * 0.195f, 0.310f + up * 0.195f, 0.032f, 0.048f, Black);
        // Without its sign the sine lifts the head twice in every wave, by 0.012 at most.
        model.At(0f, 0.012f * MathF.Abs(wave), 0f, Head, turn: 14f);
    }

    private static void Head(Model model)
    {
        model.Ellipsoid(0f, 0.480f, 0f, 0.158f, 0.135f, 0.142f, White);
        model.Ellipsoid(0f, 0.445f, 0.130f, 0.060f, 0.046f, 0.060f, White);
        model.Ball(0f, 0.462f, 0.188f, 0.025f, Black).Shiny();
        for (var i = -4; i <= 4; i++) model.Ellipsoid(i * 0.0075f, 0.424f + i * i * 0.0008f, 0.176f, 0.0055f, 0.0050f, 0.040f, Black).Paint();
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            model.Ellipsoid(side * 0.078f, 0.492f, 0.020f, 0.044f, 0.118f, 0.134f, Black).Turn(0f, 0f, side * -10f);
            model.Ellipsoid(side * 0.074f, 0.500f, 0.147f, 0.030f, 0.035f, 0.013f, White).Turn(-4f, side * 16f, 0f);
            model.Ellipsoid(side * 0.074f, 0.500f, 0.155f, 0.022f, 0.027f, 0.011f, 0x1E1620).Turn(-4f, side * 16f, 0f).Shiny(0.4f);
            // The glint is shifted by the same 0.007 in both eyes, not mirrored, as if lit from
            // one side.
            model.Ball(side * 0.074f + 0.007f, 0.511f, 0.165f, 0.0075f, White).Glowing(0.4f);
            model.Ball(side * 0.118f, 0.590f, -0.020f, 0.042f, Black);
            model.Ball(side * 0.124f, 0.602f, -0.002f, 0.024f, White);
        }
    }
}
