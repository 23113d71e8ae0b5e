namespace Atelier.Audio;

/// <summary>Plays a score: from notes on paper to a finished recording.</summary>
internal static class Performance
{
    private const float Loudest = -4f;
    private const float MusicLoudness = -18f;

    /// <param name="soloist">Only this part, to judge it alone; not brought to the usual loudness.</param>
    public static Tape Play(Score score, string? soloist = null)
    {
        var tempo = new Tempo(score);
        var length = tempo.End + (score.Loops ? 0.0 : score.Tail);
        var tape = new Tape(length + (score.Loops ? 4.0 : 0.5), score.Seed);
        PlayNotes(tape, score, tempo, soloist);
        if (score.Echo > 0f) Echo.Add(tape, 45.0 / score.Tempo, 0.35f, score.Echo);
        Reverb.Add(tape, score.Room, 8000f, 1.6f);
        if (score.Loops) tape.Close(length);
        Mastering.CutRumble(tape, 32f, score.Loops);
        Mastering.Brighten(tape, 1400f, 2.5f, score.Loops);
        if (soloist is null) Mastering.EvenOut(tape, score.Loops);
        if (!score.Loops)
        {
            tape.Length = Math.Min(tape.Length, Units.Frames(length));
            tape.Fade(0.001, 1.2);
        }

        if (soloist is null) Mastering.BringTo(tape, MusicLoudness, Loudness.OfPiece, Loudest, loops: score.Loops);
        return tape;
    }

    private static void PlayNotes(Tape tape, Score score, Tempo tempo, string? soloist)
    {
        var lastNotes = new Dictionary<Part, ScoreNote>();
        var hands = new Dictionary<Part, Hand>();
        foreach (var note in Arrangement.Of(score))
        {
            var part = note.Part;
            if (soloist is not null && part.Name != soloist) continue;
            var shift = part.Kind == PartKind.Drum ? 0 : score.Shift;
            var slurred = lastNotes.TryGetValue(part, out var last)
                && Math.Abs(last.Beat + last.Length - note.Beat) < 0.01 && Math.Abs(last.Key - note.Key) < 6;
            lastNotes[part] = note;

            if (!hands.TryGetValue(part, out var hand)) hands.Add(part, hand = new Hand(tape.Chance));
            // A melody comes last and leads by it.
            var time = tempo.At(note.Beat) + (part.Kind == PartKind.Melody ? 0.006 : 0.0) + hand.FindDelay();
            var duration = (float)(tempo.At(note.Beat + note.Length) - tempo.At(note.Beat)) * 0.97f;
            var sound = new Note(Units.Hertz(note.Key + shift), duration, note.Strength, slurred ? Units.Hertz(last!.Key + shift) : 0f);
            var pan = part.Instrument == "strings" ? part.Pan + (note.Key % 3 - 1) * 0.5f : part.Pan;
            var gain = Units.Gain(part.Volume) * Orchestra.Level(note.Instrument, part.Octave);
            tape.Play(Orchestra.Find(note.Instrument), time, sound, gain, pan, part.Room);
        }
    }

    /// <summary>Nobody plays exactly on the beat: a player lags for a while, notices, and hurries a little.</summary>
    private sealed class Hand(Chance chance)
    {
        private double _lag;

        /// <summary>Seconds; from note to note it hardly changes.</summary>
        public double FindDelay()
        {
            _lag = 0.9 * _lag + 0.003 * chance.Noise();
            return 0.008 + _lag + 0.002 * chance.Noise();
        }
    }
}
