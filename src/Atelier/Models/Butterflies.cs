/*
 * Builds butterflies at any phase of a wing beat. All maps a name to an action that Fluttering
 * makes by binding three colours; the action works out one angle for the beat, then adds the body
 * and, for each side, a feeler and two wings. Wing lays three flat ellipsoids over one another and
 * mirrors them by the sign of side. The angle comes from a sine of the phase, so phase 1 joins
 * phase 0.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Butterflies, one beat of their wings.</summary>
internal static class Butterflies
{
    public const int Frames = 6;

    public static IReadOnlyDictionary<string, Action<Model, float>> All { get; } = new Dictionary<string, Action<Model, float>>
    {
        ["orange"] = Fluttering(0xF9913A, 0xA8532C, 0xFFC34D),
        ["blue"] = Fluttering(0x5EB4F5, 0x3F6CC8, 0xBDE6FF),
        ["lemon"] = Fluttering(0xFFE86B, 0xF2B632, 0xFFF6BE),
        ["rose"] = Fluttering(0xFF9FC6, 0xD0609A, 0xFFD9E8),
    };

    private static Action<Model, float> Fluttering(int wings, int rim, int spots) => (model, phase) =>
    {
        // The wings swing between -8 degrees, just below level, and 72 degrees, nearly closed:
        // phase 0.25 gives 72, phase 0.75 gives -8.
        var fold = 32f + 40f * MathF.Sin(phase * MathF.Tau);
        model.Rod(0f, 0f, -0.036f, 0f, 0f, 0.034f, 0.008f, 0.011f, Dark);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            model.Rod(0f, 0.006f, 0.040f, side * 0.020f, 0.030f, 0.062f, 0.003f, 0.004f, Dark);
            Wing(model, side, fold, 0.052f, 0.024f, 0.050f, 0.043f, wings, rim, spots);
            // The hind wing is smaller, lies further back and stays 8 degrees lower than the fore
            // wing, so that the two can be told apart.
            Wing(model, side, fold - 8f, 0.040f, -0.034f, 0.038f, 0.034f, wings, rim, spots);
        }
    };

    /// <summary>
    /// The reach is how far the middle of the wing lies from the body, measured along the wing;
    /// Fluttering keeps it close to the width, so that the wing begins at the body.
    /// </summary>
    private static void Wing(Model model, float side, float fold, float reach, float z, float width, float depth, int color, int rim, int spots)
    {
        var (up, across) = MathF.SinCos(fold * MathF.PI / 180f);
        // The rim is the largest layer and the thinnest. Colour and spot are smaller but thicker,
        // 0.008 and 0.0105 beside 0.005, so they come through on the upper and the lower face and
        // the rim shows only around them.
        model.Ellipsoid(side * across * reach, up * reach, z, width, 0.005f, depth, rim).Turn(0f, 0f, side * fold);
        model.Ellipsoid(side * across * reach * 0.86f, up * reach * 0.86f, z, width * 0.80f, 0.008f, depth * 0.76f, color).Turn(0f, 0f, side * fold);
        // Further out than the middle, at 1.10 of the reach, which puts the spot near the tip.
        model.Ellipsoid(side * across * reach * 1.10f, up * reach * 1.10f, z, width * 0.26f, 0.0105f, depth * 0.28f, spots).Turn(0f, 0f, side * fold);
    }
}
