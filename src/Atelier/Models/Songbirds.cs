/*
 * Draws two kinds of small bird from one set of shapes, which differ in three colours. Sitting
 * keeps the colours and returns a callback; when that runs, it turns the phase into an index for
 * Looks and hands the pose to Build. Feet, body and wings stay still from picture to picture, and
 * the head alone moves.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Small birds that sit on trees and roofs: they look around, peck, and sing.</summary>
internal static class Songbirds
{
    /// <summary>
    /// Has to match the number of entries in Looks: the index is taken modulo Frames, so a larger
    /// value would reach past the end of the array.
    /// </summary>
    public const int Frames = 8;

    private const float Size = 0.62f;

    /// <summary>Where the head looks at each moment, in degrees to the side and down.</summary>
    private static readonly (float Aside, float Down)[] Looks = [(0f, 0f), (34f, 0f), (48f, -8f), (10f, 0f), (-38f, 0f), (-30f, -26f), (0f, 34f), (0f, 50f)];

    public static IReadOnlyDictionary<string, Action<Model, float>> All { get; } = new Dictionary<string, Action<Model, float>>
    {
        ["robin"] = Sitting(0x9A7B5E, 0xF2733A, 0x7C6148),
        ["bluetit"] = Sitting(0x5D9FE0, 0xFFE069, 0x3F74BE),
    };

    /// <summary>
    /// Rounding absorbs float error: a phase of 0.375 gives 3, and so would 0.3749. A phase close
    /// to 1 rounds to 8, and the modulo brings it back to the first look.
    /// </summary>
    private static Action<Model, float> Sitting(int back, int breast, int wings) => (model, phase) =>
        model.At(0f, 0f, 0f, bird => Build(bird, back, breast, wings, Looks[(int)MathF.Round(phase * Frames) % Frames]), scale: Size);

    private static void Build(Model model, int back, int breast, int wings, (float Aside, float Down) look)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) model.Rod(side * 0.030f, 0f, 0.01f, side * 0.028f, 0.05f, 0f, 0.007f, 0.007f, DarkWood);
        model.Blend = 0.02f;
        model.Ellipsoid(0f, 0.105f, -0.005f, 0.078f, 0.078f, 0.098f, back);
        model.Ellipsoid(0f, 0.100f, 0.030f, 0.066f, 0.068f, 0.074f, breast);
        model.Blend = 0f;
        model.Ellipsoid(0f, 0.095f, -0.130f, 0.028f, 0.012f, 0.070f, wings).Turn(-18f, 0f, 0f);
        foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) model.Ellipsoid(side * 0.070f, 0.108f, -0.030f, 0.018f, 0.044f, 0.078f, wings).Turn(-14f, 0f, 0f);
        // Looks are in degrees, the quaternion wants radians: 50 becomes about 0.87. A positive
        // pitch tips the beak, which points along +Z, downwards. The head's shapes are measured
        // from the neck, so they swing around it together.
        var turn = Quaternion.CreateFromYawPitchRoll(look.Aside * MathF.PI / 180f, look.Down * MathF.PI / 180f, 0f);
        model.At(new Vector3(0f, 0.178f, 0.040f), turn, head =>
        {
            head.Ball(0f, 0.012f, 0f, 0.062f, back);
            head.Ellipsoid(0f, -0.006f, 0.022f, 0.048f, 0.044f, 0.046f, breast);
            head.Rod(0f, 0.004f, 0.058f, 0f, 0f, 0.094f, 0.013f, 0.004f, Mustard);
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) head.Ball(side * 0.043f, 0.022f, 0.038f, 0.012f, 0x2E2430).Shiny(0.8f);
        });
    }
}
