namespace Atelier.Audio;

/// <summary>
/// The places themselves. Each is a quiet bed that runs on into itself, and over it whatever calls, breaks or rustles by chance: nobody
/// hears the same minute twice.
/// </summary>
internal static class Ambience
{
    /// <summary>The sea all around, leaves, and birds that answer each other.</summary>
    public static SoundData Island()
    {
        SoundData[] waves = [.. Enumerable.Range(0, 3).Select(static i => Record(110 + i, seconds: 9, loudness: -21f, room: 0.9f, static nature => nature.AddWave()))];
        SoundData[] gusts = [.. Enumerable.Range(0, 2).Select(static i => Record(120 + i, seconds: 7, loudness: -32f, room: 0.9f, static nature => nature.AddGust()))];
        SoundData[] songs = [.. BirdCall.Songs.Select(static (song, i) => Record(130 + i, seconds: 4, loudness: -23f, room: 1.5f, nature => nature.AddBird(song)))];
        var dove = Record(150, seconds: 5, loudness: -27f, room: 1.5f, static nature => nature.AddBird(BirdCall.Dove));
        var bed = RecordBed(77, seconds: 17, loudness: -37f, static nature =>
        {
            nature.AddWind(350f, 650f, 0.5f, -22f, 2, 0.3f, 0f);
            nature.AddWind(1800f, 3200f, 0.8f, -40f, 3, 0.5f, 1f);
        });
        return bed with
        {
            Calls =
            [
                new Calls(waves, 1f, 6f) { Detune = 0.12f, Farthest = 0.5f },
                new Calls(waves, 4f, 15f) { Detune = 0.12f, Farthest = 0.3f },
                new Calls(gusts, 4f, 16f) { Detune = 0.15f },
                new Calls(songs, 1.5f, 9f) { Farthest = 0.25f, Width = 0.9f },
                new Calls(songs, 4f, 18f) { Farthest = 0.12f, Width = 0.9f },
                new Calls([dove], 14f, 45f) { Farthest = 0.4f },
            ],
        };
    }

    /// <summary>High above the islands: wind, and a kalimba that drops a note now and then. The chords are the music's.</summary>
    public static SoundData WorldMap()
    {
        var bed = RecordBed(78, seconds: 23, loudness: -35f, static nature =>
        {
            nature.AddWind(300f, 650f, 0.9f, -24f, 4, 0.7f, 0f);
            nature.AddWind(700f, 1300f, 2f, -36f, 5, 0.9f, 1.5f);
        });
        var dove = Record(170, seconds: 5, loudness: -31f, room: 2.4f, static nature => nature.AddBird(BirdCall.Dove));
        var drops = "C5 D5 E5 G5 A5 C6 E6".Split(' ').Select(static (key, i) => Record(160 + i, seconds: 4, loudness: -24f, room: 2.4f, nature => nature.AddDrop(key)));
        return bed with
        {
            Calls =
            [
                new Calls([.. drops], 0f, 3.5f) { Detune = 0f, Farthest = 0.3f },
                new Calls([dove], 8f, 25f),
            ],
        };
    }

    /// <summary>Under the ground: a breath of air from far below, drops that fall into the dark, and a stone that rolls somewhere.</summary>
    public static SoundData Cave()
    {
        var bed = RecordBed(79, seconds: 19, loudness: -33f, static nature =>
        {
            nature.AddWind(120f, 260f, 0.8f, -18f, 2, 0.6f, 0f);
            nature.AddWind(420f, 760f, 1.6f, -34f, 3, 0.8f, 1f);
        });
        var drops = Enumerable.Range(0, 7).Select(static i => Record(180 + i, seconds: 5, loudness: -20f, room: 3.2f, static nature => nature.AddWaterDrop()));
        var stones = Enumerable.Range(0, 3).Select(static i => Record(190 + i, seconds: 5, loudness: -28f, room: 3.2f, static nature => nature.AddRollingStone()));
        return bed with
        {
            Calls =
            [
                new Calls([.. drops], 0.6f, 3.4f) { Detune = 0.2f, Farthest = 0.2f, Width = 0.9f },
                new Calls([.. drops], 2f, 8f) { Detune = 0.3f, Farthest = 0.1f, Width = 0.9f },
                new Calls([.. stones], 12f, 35f) { Detune = 0.2f, Farthest = 0.3f },
            ],
        };
    }

    private static SoundData RecordBed(int seed, double seconds, float loudness, Action<Nature> play)
    {
        var tape = new Tape(seconds + 4, (uint)seed);
        play(new Nature(tape, seconds));
        Reverb.Add(tape, 1.6f);
        tape.Close(seconds);
        Mastering.CutRumble(tape, 60f, loops: true);
        Mastering.BringTo(tape, loudness, Loudness.OfPiece, -6f, loops: true);
        return tape.ToSound();
    }

    /// <param name="seconds">It ends by itself before that.</param>
    /// <param name="loudness">Of its loudest moment, when it is near.</param>
    private static SoundData Record(int seed, double seconds, float loudness, float room, Action<Nature> play)
    {
        var tape = new Tape(seconds, (uint)seed);
        play(new Nature(tape, seconds));
        Reverb.Add(tape, room, 4200f);
        Mastering.CutRumble(tape, 60f);
        tape.Trim(42f, 0.2);
        Mastering.BringTo(tape, loudness, Loudness.Loudest, -6f);
        return tape.ToSound();
    }
}
