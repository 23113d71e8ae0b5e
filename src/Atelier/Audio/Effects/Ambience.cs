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
        var waves = Enumerable.Range(0, 3).Select(static i => Record(110u + (uint)i, 9, -21f, 0.9f, static nature => nature.AddWave()));
        var gusts = Enumerable.Range(0, 2).Select(static i => Record(120u + (uint)i, 7, -32f, 0.9f, static nature => nature.AddGust()));
        var birds = BirdCall.Songs.Select(static (song, i) => Record(130u + (uint)i, 4, -23f, 1.5f, nature => nature.AddBird(song)));
        SoundData[] sea = [.. waves];
        SoundData[] songs = [.. birds];
        var bed = RecordBed(77, 17, -37f, static (_, nature) =>
        {
            nature.AddWind(350f, 650f, 0.5f, -22f, 2, 0.3f, 0f);
            nature.AddWind(1800f, 3200f, 0.8f, -40f, 3, 0.5f, 1f);
        });
        return bed with
        {
            Calls =
            [
                new Calls(sea, 1f, 6f) { Detune = 0.12f, Farthest = 0.5f },
                new Calls(sea, 4f, 15f) { Detune = 0.12f, Farthest = 0.3f },
                new Calls([.. gusts], 4f, 16f) { Detune = 0.15f },
                new Calls(songs, 1.5f, 9f) { Farthest = 0.25f, Width = 0.9f },
                new Calls(songs, 4f, 18f) { Farthest = 0.12f, Width = 0.9f },
                new Calls([Record(150, 5, -27f, 1.5f, static nature => nature.AddBird(BirdCall.Dove))], 14f, 45f) { Farthest = 0.4f },
            ],
        };
    }

    /// <summary>High above the islands: wind, slow chords, and a kalimba that drops a note now and then.</summary>
    public static SoundData WorldMap()
    {
        const double length = 48;
        string[] chords = ["F3 C4 A4 E5", "C3 G3 E4 D5", "D3 A3 F4 C5", "C3 G3 G4 E5"];
        var bed = RecordBed(78, length, -31f, (tape, nature) =>
        {
            nature.AddWind(300f, 650f, 0.9f, -24f, 4, 0.7f, 0f);
            nature.AddWind(700f, 1300f, 2f, -36f, 5, 0.9f, 1.5f);
            for (var i = 0; i < chords.Length; i++)
            {
                foreach (var key in chords[i].Split(' ').Select(Chord.ParseKey))
                {
                    var gain = Orchestra.Level("strings", 4) * Units.Gain(-6f);
                    var note = new Note(Units.Hertz(key), 12.2f, 0.5f);
                    tape.Play(Orchestra.Find("strings"), i * length / chords.Length, note, gain, (key % 3 - 1) * 0.6f, 0.5f);
                }
            }
        });
        var drops = "C5 D5 E5 G5 A5 C6 E6".Split(' ').Select(static (key, i) => Record(160u + (uint)i, 4, -24f, 2.4f, nature => nature.AddDrop(key)));
        return bed with
        {
            Calls =
            [
                new Calls([.. drops], 0f, 3.5f) { Detune = 0f, Farthest = 0.3f },
                new Calls([Record(170, 5, -31f, 2.4f, static nature => nature.AddBird(BirdCall.Dove))], 8f, 25f),
            ],
        };
    }

    private static SoundData RecordBed(uint seed, double length, float loudness, Action<Tape, Nature> play)
    {
        var tape = new Tape(length + 4, seed);
        play(tape, new Nature(tape, length));
        Reverb.Add(tape, 1.6f);
        tape.Close(length);
        Mastering.CutRumble(tape, 60f, loops: true);
        Mastering.BringTo(tape, loudness, Loudness.OfPiece, -6f, loops: true);
        return tape.ToSound();
    }

    /// <param name="loudness">Of its loudest moment, when it is near.</param>
    private static SoundData Record(uint seed, double longest, float loudness, float room, Action<Nature> play)
    {
        var tape = new Tape(longest, seed);
        play(new Nature(tape, longest));
        Reverb.Add(tape, room, 4200f);
        Mastering.CutRumble(tape, 60f);
        tape.Trim(42f, 0.2);
        Mastering.BringTo(tape, loudness, Loudness.Loudest, -6f);
        return tape.ToSound();
    }
}
