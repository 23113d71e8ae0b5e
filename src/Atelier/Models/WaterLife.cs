/*
 * Holds short animations of water animals, which All offers by name. A builder works out the whole
 * pose from the phase alone, so nothing is carried over from one frame to the next. Enlarged wraps
 * a builder with the common scale and the water footing, LeapingFish and Seal do the posing, and
 * Circle draws the rings of foam around the leap. The times are fractions of a run from 0 to 1,
 * and heights below zero are under water.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Who comes up from the water for a moment, and is gone again.</summary>
internal static class WaterLife
{
    private const int Foam = 0xF4FCFF;

    /// <summary>Than life, as everything small that shall be seen from above.</summary>
    private const float Larger = 1.4f;

    public static IReadOnlyDictionary<string, Movement> All { get; } = new Dictionary<string, Movement>
    {
        ["fish"] = Enlarged(18, (model, phase) => LeapingFish(model, phase, 0x9CC4DE, 0x4E7EA8, Snow)),
        ["goldfish"] = Enlarged(18, (model, phase) => LeapingFish(model, phase, 0xFF9A3D, 0xF26B2B, 0xFFE3A8)),
        ["seal"] = Enlarged(26, Seal),
    };

    private static Movement Enlarged(int frames, Action<Model, float> build) =>
        new(frames, (model, phase) => model.At(0f, 0f, 0f, animal => build(animal, phase), scale: Larger), Footing.Water);

    /// <summary>Out of the water in a bow and back into it; circles spread where it broke through.</summary>
    private static void LeapingFish(Model model, float phase, int color, int fins, int belly)
    {
        const float start = 0.06f;
        const float end = 0.66f;
        const float reach = 0.24f;
        Circle(model, -reach * 0.8f, (phase - start) / 0.42f);
        // Starts at phase 0.60, before the leap ends at 0.66: the middle of the fish is then still
        // 0.048 up, but its nose already dips through the surface.
        Circle(model, reach * 0.8f, (phase - end + 0.06f) / 0.38f);
        // Goes from 0 at phase 0.06 to 1 at 0.66 and is not clamped. Outside that span the bow
        // turns negative and carries the fish under: at phase 0, way is -0.1 and height about
        // -0.19.
        var way = (phase - start) / (end - start);
        var height = 0.30f * 4f * way * (1f - way) - 0.06f;
        var dive = Quaternion.CreateFromAxisAngle(Vector3.UnitX, (way - 0.5f) * 130f * MathF.PI / 180f);
        model.At(new Vector3(0f, height, (way * 2f - 1f) * reach), dive, fish =>
        {
            fish.Blend = 0.012f;
            fish.Ellipsoid(0f, 0f, 0f, 0.036f, 0.048f, 0.100f, color).Shiny(0.5f);
            fish.Ellipsoid(0f, -0.020f, 0.014f, 0.030f, 0.032f, 0.078f, belly);
            fish.Blend = 0f;
            fish.Ellipsoid(0f, 0.022f, -0.118f, 0.009f, 0.042f, 0.024f, fins).Turn(-38f, 0f, 0f);
            fish.Ellipsoid(0f, -0.022f, -0.118f, 0.009f, 0.042f, 0.024f, fins).Turn(38f, 0f, 0f);
            fish.Ellipsoid(0f, 0.050f, -0.006f, 0.008f, 0.022f, 0.038f, fins);
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) fish.Ball(side * 0.026f, 0.012f, 0.066f, 0.011f, 0x2E2430);
        });
    }

    /// <summary>Foam that widens and sinks.</summary>
    private static void Circle(Model model, float z, float age)
    {
        // Callers pass ages outside the ring's life and rely on this check; far beyond 1 the
        // thickness would turn negative.
        if (age is <= 0f or >= 1f) return;
        model.Ring(0f, -0.004f, z, 0.045f + 0.13f * age, 0.016f * (1f - age) + 0.004f, Foam).Glowing(0.25f);
        if (age < 0.5f) model.Ring(0f, -0.004f, z, 0.03f + 0.07f * age, 0.014f * (1f - 2f * age) + 0.004f, Foam).Glowing(0.25f);
    }

    /// <summary>It comes up, looks to both sides, and sinks.</summary>
    private static void Seal(Model model, float phase)
    {
        const int fur = 0x8A8FA3;
        const int muzzle = 0xD9D6DA;
        var up = SoftMath.Step(0f, 0.18f, phase) * (1f - SoftMath.Step(0.80f, 0.97f, phase));
        // The clamp keeps the head straight before 0.24 and after 0.74. In between it is turned 42
        // degrees to one side at 0.365 and to the other at 0.615.
        var look = MathF.Sin(Math.Clamp((phase - 0.24f) / 0.5f, 0f, 1f) * MathF.Tau) * 42f;
        // Fully up, the origin lies at about -0.085; fully down at -0.385, which takes the top of
        // the head, 0.293 above the origin, under the surface. Three whole bobs fit into a run, so
        // its end meets its beginning.
        var depth = -0.085f - 0.30f * (1f - up) + 0.008f * MathF.Sin(phase * MathF.Tau * 3f);
        var circle = 0.5f + 0.5f * MathF.Sin(phase * MathF.Tau * 3f);
        if (up > 0.05f) model.Ring(0f, -0.004f, 0f, 0.125f + 0.035f * circle, 0.014f - 0.004f * circle, Foam).Glowing(0.25f);
        model.At(0f, depth, 0f, seal =>
        {
            seal.Blend = 0.035f;
            seal.Ellipsoid(0f, 0.02f, -0.01f, 0.105f, 0.15f, 0.105f, fur).Shiny(0.35f);
            seal.Ellipsoid(0f, 0.205f, 0.008f, 0.098f, 0.088f, 0.100f, fur).Shiny(0.35f);
            seal.Blend = 0f;
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                seal.Ellipsoid(side * 0.030f, 0.178f, 0.094f, 0.038f, 0.030f, 0.034f, muzzle);
                seal.Ellipsoid(side * 0.048f, 0.224f, 0.084f, 0.017f, 0.021f, 0.013f, 0x2E2430).Shiny(0.9f);
                seal.Ball(side * 0.044f, 0.231f, 0.096f, 0.005f, White);
            }

            seal.Ellipsoid(0f, 0.198f, 0.124f, 0.017f, 0.012f, 0.012f, 0x2E2430).Shiny(0.6f);
        }, turn: 18f + look);
    }
}
