/*
 * Makes the unpitched instruments that Orchestra lists, each filling the start of the span and
 * returning the frames it took. Only the strength of the note is read, not its pitch or duration.
 * Brush, Shaker and FingerSnap shape their noise through Hiss, while Kick is a falling sine and
 * MutedStrum a bare Touch.
 */
namespace Atelier.Audio;

/// <summary>What keeps time and has no pitch.</summary>
internal static class Percussion
{
    public static int Kick(Span<float> output, in Note note, Chance chance)
    {
        const float length = 0.26f;
        output = output[..Units.Frames(length)];
        var wave = new Wave();
        for (var i = 0; i < output.Length; i++)
        {
            var time = i / (float)Units.Rate;
            // Falls from 142 hertz towards 52; after 26 milliseconds it is near 85.
            wave.Move(52f + 90f * MathF.Exp(-time * 38f));
            // Ramps in over 1.4 milliseconds and out over the last 17, so that neither end clicks.
            var edges = MathF.Min(1f, time * 700f) * MathF.Min(1f, (length - time) * 60f);
            output[i] = wave.Sine * MathF.Exp(-time * 15f) * note.Strength * edges;
        }

        return output.Length;
    }

    /// <summary>A firm stroke taps, a soft one sweeps.</summary>
    public static int Brush(Span<float> output, in Note note, Chance chance) =>
        Hiss(output, chance, note.Strength * 0.8f, 900f, 5200f, note.Strength > 0.75f ? 0.004f : 0.03f, 0.075f);

    public static int Shaker(Span<float> output, in Note note, Chance chance) =>
        Hiss(output, chance, note.Strength * 0.7f, 5200f, 11000f, 0.022f, 0.035f);

    public static int FingerSnap(Span<float> output, in Note note, Chance chance)
    {
        var length = Hiss(output, chance, note.Strength * 0.5f, 1400f, 4200f, 0.001f, 0.045f);
        new Touch(2100f, 5f, 9f, 1.3f).AddTo(output[..length], note.Strength, chance);
        return length;
    }

    /// <summary>Strings that a flat hand keeps from ringing.</summary>
    public static int MutedStrum(Span<float> output, in Note note, Chance chance)
    {
        output = output[..Units.Frames(0.07)];
        // Touch adds to what the span holds, so old samples must go first.
        output.Clear();
        new Touch(1500f, 0.8f, 11f, 0.9f).AddTo(output, note.Strength, chance);
        return output.Length;
    }

    private static int Hiss(Span<float> output, Chance chance, float strength, float from, float to, float swell, float fade)
    {
        output = output[..Math.Min(output.Length, Units.Frames(swell + fade * 5f))];
        var above = new Filter(from, 0.7f);
        var below = new Filter(to, 0.7f);
        for (var i = 0; i < output.Length; i++)
        {
            var time = i / (float)Units.Rate;
            // Squared below: one fade after the peak, 0.37 becomes 0.14. After five fades, where
            // an uncut span ends, about 0.00005 is left.
            var level = time < swell ? time / swell : MathF.Exp(-(time - swell) / fade);
            output[i] = below.Below(above.Above(chance.Noise())) * level * level * strength;
        }

        Shape.FadeOut(output, 0.01);
        return output.Length;
    }
}
