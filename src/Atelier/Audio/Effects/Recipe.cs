namespace Atelier.Audio;

/// <summary>How a short sound is made, and how loud it plays in the game, in decibels: all are recorded equally loud.</summary>
internal sealed record Recipe(float Volume, Action<Foley> Build)
{
    private const float RecordedLoudness = -11.5f;

    /// <summary>At most.</summary>
    public double Seconds { get; init; } = 4.0;

    public SoundData Record(uint seed)
    {
        var tape = new Tape(Seconds, seed);
        var foley = new Foley(tape);
        Build(foley);
        if (foley.Room > 0f) Reverb.Add(tape, foley.Room, 6000f, 0.55f, 0.004f);
        Mastering.CutRumble(tape, 45f);
        tape.Trim(38f, 0.07);
        Mastering.BringTo(tape, RecordedLoudness, Loudness.Loudest, -3f, 0.03f, 8);
        tape.Amplify(Units.Gain(Volume));
        return tape.ToSound();
    }
}
