/*
 * Changes loudness in place, over a whole span or along a ramp at one end.
 */
namespace Atelier.Audio;

/// <summary>Small changes to finished samples.</summary>
internal static class Shape
{
    public static void Scale(Span<float> samples, float gain)
    {
        foreach (ref var sample in samples) sample *= gain;
    }

    public static void FadeIn(Span<float> samples, double seconds)
    {
        // A fade longer than the sound shrinks to fit it.
        var count = Math.Min(samples.Length, Units.Frames(seconds));
        for (var i = 0; i < count; i++) samples[i] *= i / (float)count;
    }

    public static void FadeOut(Span<float> samples, double seconds)
    {
        var count = Math.Min(samples.Length, Units.Frames(seconds));
        // Counts back from the last sample: over four frames the gains run 0.75, 0.5, 0.25, 0.
        for (var i = 0; i < count; i++) samples[^(i + 1)] *= i / (float)count;
    }

    /// <summary>A fade without corners, for the end of a whole piece.</summary>
    public static void FadeOutSoftly(Span<float> samples, double seconds)
    {
        var count = Math.Min(samples.Length, Units.Frames(seconds));
        // Half a cosine swing, level at both ends: 0 at the last sample, 0.5 halfway.
        for (var i = 0; i < count; i++) samples[^(i + 1)] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / count);
    }
}
