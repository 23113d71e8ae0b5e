/*
 * Makes three sustained voices sample by sample from the note's pitch, strength and duration. Each
 * method first cuts the output to the duration plus a fade, then runs one loop that moves its
 * oscillators, shapes the tone and scales it by level and strength. Samples are assigned, not
 * added, so whatever the buffer held before is replaced up to the returned count of frames; beyond
 * that it is left as it was.
 */
namespace Atelier.Audio;

/// <summary>Reeds, strings and bells of electric kinds, which fill the middle.</summary>
internal static class WarmInstruments
{
    public static int Clarinet(Span<float> output, in Note note, Chance chance)
    {
        var envelope = new Envelope(0.05f, 0.3f, 0.85f, 0.1f);
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + envelope.Fade))];
        var wave = new Wave();
        var reed = new Filter(note.Hertz, 0.75f);
        var course = new Course(envelope, note.Duration);
        for (var i = 0; i < output.Length; i++)
        {
            var time = i / (float)Units.Rate;
            var level = course.Next();
            // Louder means brighter: the cutoff climbs from 2 to 5.2 times the pitch as level
            // times strength goes from 0 to 1. Frame 0 retunes too, so the first sample already
            // uses this.
            if (i % 16 == 0) reed.Tune(note.Hertz * (2f + 3.2f * level * note.Strength), 0.75f);
            // Vibrato of 0.3 percent, about 5 a second, is absent for the first 0.25 seconds and
            // full after about 0.58.
            wave.Move(note.Hertz * (1f + 0.003f * Math.Clamp((time - 0.25f) * 3f, 0f, 1f) * MathF.Sin(time * 31f)));
            output[i] = reed.Below(wave.Square + 0.05f * chance.Noise()) * level * note.Strength * 0.8f;
        }

        return output.Length;
    }

    /// <summary>Soft strings: four players who are never quite together, and one an octave below.</summary>
    public static int Strings(Span<float> output, in Note note, Chance chance)
    {
        var envelope = new Envelope(0.28f, 2f, 0.85f, 0.9f);
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + envelope.Fade))];
        Span<Wave> players = stackalloc Wave[4];
        Span<float> pitches = stackalloc float[players.Length];
        Span<float> hands = stackalloc float[players.Length];
        for (var i = 0; i < players.Length; i++) (players[i], hands[i]) = (new Wave(chance.Next()), chance.Next() * Units.Turn);
        var low = new Tone(note.Hertz * 0.5005f, chance.Next());
        var filter = new Filter(2200f, 0.5f);
        var course = new Course(envelope, note.Duration);
        for (var i = 0; i < output.Length; i++)
        {
            var level = course.Next();
            // Pitches and cutoff change slowly, so every 32nd frame is enough; frame 0 must be
            // among them, since it fills the pitches before their first use.
            if (i % 32 == 0)
            {
                var time = i / (float)Units.Rate;
                filter.Tune(2200f + 1600f * level * note.Strength, 0.5f);
                for (var k = 0; k < players.Length; k++)
                    pitches[k] = note.Hertz * (1f + 0.0024f * (k - 1.5f) + 0.0028f * MathF.Sin(hands[k] + time * (30f + 2.3f * k)));
            }

            var sum = 0f;
            for (var k = 0; k < players.Length; k++)
            {
                players[k].Move(pitches[k]);
                sum += players[k].Saw;
            }

            output[i] = filter.Below(sum + 0.5f * low.Next() + 0.06f * chance.Noise()) * level * note.Strength * 0.3f;
        }

        return output.Length;
    }

    public static int ElectricPiano(Span<float> output, in Note note, Chance chance)
    {
        const float fade = 0.25f;
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + fade))];
        var sway = chance.Next() * Units.Turn;
        var wave = new Wave();
        var tine = new Wave(0.05f);
        for (var i = 0; i < output.Length; i++)
        {
            var time = i / (float)Units.Rate;
            wave.Move(note.Hertz);
            tine.Move(note.Hertz * 7f);
            var sine = wave.Sine;
            var bark = 1.7f * note.Strength * MathF.Exp(-time * 1.6f) * sine;
            // By the sum rule this is the sine of the phase plus bark, so the wave bends its own
            // phase: rich at first, nearly pure as bark dies away.
            var body = sine * MathF.Cos(bark) + wave.Cosine * MathF.Sin(bark);
            var bell = tine.Sine * MathF.Exp(-time * 14f) * 0.09f * note.Strength;
            // The 4 is 1 / fade: the ramp stays at 1 until the duration ends and reaches 0 at the
            // cut. Change both together, or the note ends in a click.
            var level = MathF.Exp(-time * 0.8f) * Math.Clamp((note.Duration + fade - time) * 4f, 0f, 1f) * MathF.Min(1f, time * 600f);
            output[i] = (body + bell) * level * note.Strength * 0.8f * (1f - 0.12f * MathF.Sin(sway + time * 24f));
        }

        return output.Length;
    }
}
