/*
 * Renders a sound, writes it as a 16-bit stereo WAV file and answers its length, peak and loudness
 * in one line of text. A sound whose data carries calls is first played through the shared Mixer,
 * and that mix replaces the bare clip. The file and the figures come from the same samples.
 */
namespace Atelier.Audio;

/// <summary>Sounds as files, to be heard and judged outside the game.</summary>
public static class Recordings
{
    /// <summary>Writes a WAV file and answers what there is to know about the sound.</summary>
    public static string Write(string folder, Sound sound)
    {
        var data = sound.Render();
        if (data.Calls.Count > 0) data = Listen(sound);
        // Names such as "clip/SplashScreen" hold a slash, which would otherwise point into a
        // subfolder.
        var path = Path.Combine(folder, sound.Name.Replace('/', '-') + ".wav");
        using (var file = new BinaryWriter(File.Create(path))) Write(file, data.Samples);
        var left = Measure(data, 0);
        var right = Measure(data, 1);
        var peak = Units.Decibels(left.Concat(right).Max(MathF.Abs));
        var whole = Loudness.OfPiece(left, right, left.Length);
        var loudest = Loudness.Loudest(left, right, left.Length);
        return FormattableString.Invariant(
            $"{sound.Name,-32} {data.FrameCount / (float)SoundData.Rate,7:F2} s   peak {peak,6:F1} dB   whole {whole,6:F1}   loudest {loudest,6:F1}");
    }

    /// <summary>Two minutes in a place, as a player hears them.</summary>
    private static SoundData Listen(Sound place)
    {
        const int minutes = 2;
        // This shared flag stays set afterwards; SoundArt.Register reads it to choose between real
        // sounds and silence.
        Mixer.HasDevice = true;
        var source = new Source { Clip = place, Loop = true };
        source.Play();
        var samples = new float[minutes * 60 * SoundData.Rate * 2];
        // Counts the values of both channels, so a block lasts a fiftieth of a second.
        const int step = SoundData.Rate / 25;
        for (var i = 0; i < samples.Length; i += step) Mixer.Mix(samples.AsSpan(i, step));
        source.Stop();
        return new SoundData([.. samples.Select(static sample => (short)(sample * short.MaxValue))]);
    }

    private static float[] Measure(SoundData data, int side)
    {
        var samples = new float[data.FrameCount];
        // Left and right alternate: the right value of frame 3 is at index 7.
        for (var i = 0; i < samples.Length; i++) samples[i] = data.Samples[2 * i + side] / (float)short.MaxValue;
        return samples;
    }

    private static void Write(BinaryWriter file, short[] samples)
    {
        const short channels = 2;
        const short bytesEach = sizeof(short);
        var bytes = samples.Length * bytesEach;
        file.Write("RIFF"u8);
        // The size leaves out the first eight bytes; 36 bytes of header follow this field before
        // the samples.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write(channels);
        file.Write(SoundData.Rate);
        file.Write(SoundData.Rate * channels * bytesEach);
        file.Write((short)(channels * bytesEach));
        file.Write((short)(8 * bytesEach));
        file.Write("data"u8);
        file.Write(bytes);
        file.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
