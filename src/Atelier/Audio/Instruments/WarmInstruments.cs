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
            if (i % 16 == 0) reed.Tune(note.Hertz * (1.3f + 1.8f * level * note.Strength), 0.75f);
            wave.Move(note.Hertz * (1f + 0.003f * Math.Clamp((time - 0.25f) * 3f, 0f, 1f) * MathF.Sin(time * 31f)));
            output[i] = reed.Below(wave.Square + 0.05f * chance.Noise()) * level * note.Strength * 0.8f;
        }

        return output.Length;
    }

    /// <summary>Soft strings: two voices slightly apart, and one an octave below.</summary>
    public static int Strings(Span<float> output, in Note note, Chance chance)
    {
        var envelope = new Envelope(0.55f, 2f, 0.8f, 1.1f);
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + envelope.Fade))];
        var (first, second, low) = (new Wave(chance.Next()), new Wave(chance.Next()), new Tone(note.Hertz * 0.5005f, chance.Next()));
        var drift = chance.Next() * Units.Turn;
        var filter = new Filter(500f, 0.6f);
        var course = new Course(envelope, note.Duration);
        for (var i = 0; i < output.Length; i++)
        {
            var level = course.Next();
            if (i % 32 == 0) filter.Tune(500f + 700f * level * note.Strength + 160f * MathF.Sin(drift + i * (1.1f / Units.Rate)), 0.6f);
            first.Move(note.Hertz * 1.0035f);
            second.Move(note.Hertz * 0.9968f);
            output[i] = filter.Below(first.Saw + second.Saw + 0.4f * low.Next()) * level * note.Strength * 0.4f;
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
            var bark = 1.1f * note.Strength * MathF.Exp(-time * 3f) * sine;
            var body = sine * MathF.Cos(bark) + wave.Cosine * MathF.Sin(bark);
            var bell = tine.Sine * MathF.Exp(-time * 14f) * 0.09f * note.Strength;
            var level = MathF.Exp(-time * 1.3f) * Math.Clamp((note.Duration + fade - time) * 4f, 0f, 1f) * MathF.Min(1f, time * 600f);
            output[i] = (body + bell) * level * note.Strength * 0.8f * (1f - 0.12f * MathF.Sin(sway + time * 24f));
        }

        return output.Length;
    }
}
