namespace Atelier.Audio;

/// <summary>Lips that buzz into a horn: the harder they blow, the brighter it rings.</summary>
/// <param name="Ring">How many partials are heard when it is blown hard.</param>
internal sealed record BrassInstrument(Envelope Envelope, float Ring)
{
    /// <summary>Frames in which the player's lips don't move.</summary>
    private const int SlowStep = 16;

    public int Play(Span<float> output, in Note note, Chance chance)
    {
        output = output[..Math.Min(output.Length, Units.Frames(note.Duration + Envelope.Fade))];
        var (first, second) = (new Wave(chance.Next()), new Wave(chance.Next()));
        var horn = new Filter(note.Hertz, 0.7f);
        var course = new Course(Envelope, note.Duration);
        var start = note.GlideFrom > 0f ? note.GlideFrom / note.Hertz : 0.97f;
        var tremble = 4.6f + chance.Next();
        var pitch = note.Hertz;
        for (var i = 0; i < output.Length; i++)
        {
            var level = course.Next();
            if (i % SlowStep == 0)
            {
                var time = i / (float)Units.Rate;
                var held = Math.Clamp((time - 0.3f) * 2.5f, 0f, 1f);
                pitch = note.Hertz * (1f + (start - 1f) * MathF.Exp(-time / 0.018f) + 0.004f * held * MathF.Sin(time * tremble * Units.Turn));
                horn.Tune(note.Hertz * (1.2f + Ring * level * level * (0.35f + 0.65f * note.Strength)), 0.7f);
            }

            first.Move(pitch);
            second.Move(pitch * 1.003f);
            output[i] = horn.Below(0.7f * first.Saw + 0.4f * second.Saw + 0.02f * chance.Noise()) * level * note.Strength * 0.7f;
        }

        return output.Length;
    }
}
