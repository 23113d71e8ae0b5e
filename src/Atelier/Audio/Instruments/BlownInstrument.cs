namespace Atelier.Audio;

/// <summary>A nearly pure tone in a stream of breath, which begins to tremble when it is held.</summary>
/// <param name="Overtones">From the octave up, when it is blown hard.</param>
/// <param name="Scoop">How many keys too low a note begins that isn't slurred.</param>
internal sealed record BlownInstrument(Envelope Envelope, float[] Overtones, float Breath, float Tremble, float Scoop)
{
    private const float GlideTime = 0.022f;

    /// <summary>Frames in which neither breath nor lips move.</summary>
    private const int SlowStep = 8;

    public int Play(Span<float> output, in Note note, Chance chance)
    {
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + Envelope.Fade))];
        var start = note.GlideFrom > 0f ? note.GlideFrom / note.Hertz : MathF.Pow(2f, -Scoop / 12f);
        var breath = new Filter(note.Hertz, 9f);
        var tremble = 4.8f + chance.Next() * 0.6f;
        var wave = new Wave();
        var course = new Course(Envelope, note.Duration);
        var (sway, glide, held) = (0f, start, 0f);
        for (var i = 0; i < output.Length; i++)
        {
            if (i % SlowStep == 0)
            {
                var time = i / (float)Units.Rate;
                held = Math.Clamp((time - 0.22f) * 3f, 0f, 1f);
                sway = MathF.Sin(time * tremble * Units.Turn) * held;
                glide = 1f + (start - 1f) * MathF.Exp(-time / GlideTime);
            }

            wave.Move(note.Hertz * glide * (1f + Tremble * sway));
            var (sine, cosine) = wave.Both;
            var level = course.Next() * (1f + 0.06f * sway);
            var tone = sine;
            var (before, last, blow) = (0f, sine, level * (0.4f + 0.6f * note.Strength));
            foreach (var overtone in Overtones)
            {
                (before, last) = (last, 2f * cosine * last - before);
                tone += overtone * blow * last;
            }

            var air = Breath * breath.Around(chance.Noise()) * (1.2f - 0.3f * held);
            output[i] = (tone + air) * level * note.Strength;
        }

        return output.Length;
    }
}
