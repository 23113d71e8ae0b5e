namespace Atelier.Audio;

/// <summary>The places themselves, as loops too long to be noticed.</summary>
internal static class Ambience
{
    private const double Length = 48;
    private const float PlayedLoudness = -30f;

    /// <summary>The sea all around, leaves, and birds that answer each other.</summary>
    public static SoundData Island()
    {
        var tape = new Tape(Length + 12, 77);
        var nature = new Nature(tape, Length);
        var chance = tape.Chance;
        nature.AddWind(350f, 650f, 0.5f, -22f, 3, 0.4f, 0f);
        nature.AddWind(1800f, 3200f, 0.8f, -38f, 5, 0.8f, 1f);
        for (var time = 0.0; time < Length - 3; time += chance.Between(5.5f, 9f))
            nature.AddWave(time, chance.Between(0.18f, 0.4f), chance.Noise() * 0.4f);
        for (var time = 1.0; time < Length - 1; time += chance.Between(1.8f, 5f))
        {
            var call = BirdCall.All[chance.Below(BirdCall.All.Length)];
            var volume = chance.Between(-27f, -18f);
            var pan = chance.Noise() * 0.8f;
            nature.AddBird(time, call, volume, pan);
            if (chance.Next() < 0.4f) nature.AddBird(time + 1.1, call, volume - 5f, -pan);
        }

        return Finish(tape, 1.6f, 5200f, 60f);
    }

    /// <summary>High above the islands: wind, slow chords, and a kalimba that drops a note now and then.</summary>
    public static SoundData WorldMap()
    {
        var tape = new Tape(Length + 6, 78);
        var nature = new Nature(tape, Length);
        var chance = tape.Chance;
        nature.AddWind(300f, 650f, 0.9f, -24f, 4, 0.7f, 0f);
        nature.AddWind(700f, 1300f, 2f, -36f, 5, 0.9f, 1.5f);
        string[] chords = ["F3 C4 A4 E5", "C3 G3 E4 D5", "D3 A3 F4 C5", "C3 G3 G4 E5"];
        for (var i = 0; i < chords.Length; i++)
        {
            foreach (var key in chords[i].Split(' ').Select(Chord.ParseKey))
            {
                var gain = Orchestra.Level("strings", 4) * Units.Gain(-6f);
                var note = new Note(Units.Hertz(key), 12.2f, 0.5f);
                tape.Play(Orchestra.Find("strings"), i * Length / chords.Length, note, gain, (key % 3 - 1) * 0.6f, 0.5f);
            }
        }

        int[] drops = [72, 74, 76, 79, 81, 84, 88];
        for (var time = 2.0; time < Length - 1; time += chance.Between(1.8f, 5f))
        {
            var note = new Note(Units.Hertz(drops[chance.Below(drops.Length)]), 1f, 0.4f);
            tape.Play(Orchestra.Find("kalimba"), time, note, Orchestra.Level("kalimba", 5) * Units.Gain(1f), chance.Noise() * 0.7f, 1f);
        }

        for (var i = 0; i < 4; i++) nature.AddBird(5 + i * 11.3, BirdCall.Dove, -29f, i % 2 - 0.5f);
        return Finish(tape, 2.8f, 4200f, 45f);
    }

    private static SoundData Finish(Tape tape, float room, float brightness, float rumble)
    {
        Reverb.Add(tape, room, brightness);
        tape.Close(Length);
        Mastering.CutRumble(tape, rumble, loops: true);
        Mastering.BringTo(tape, PlayedLoudness, Loudness.OfPiece, -6f, loops: true);
        return tape.ToSound();
    }
}
