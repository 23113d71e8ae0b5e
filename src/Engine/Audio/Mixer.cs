namespace Engine.Audio;

/// <summary>
/// Adds all voices up to one stream. Levels are decibels by name, −80 for silence. The host takes samples on its own thread;
/// without a sound device nobody does, and playing goes on in silence.
/// </summary>
public static class Mixer
{
    public const string Music = "MusicVolume";
    public const string Effects = "SFXVolume";
    public const float Silence = -80f;

    /// <summary>So many at once are a noise, not a sound: the oldest gives way.</summary>
    private const int MostVoices = 32;

    private static readonly Lock Gate = new();
    private static readonly List<Voice> Voices = [];
    private static readonly Dictionary<string, float> Levels = [];

    /// <summary>Someone listens. Otherwise the frame's time moves the voices on, so that they still end.</summary>
    public static bool HasDevice { get; set; }

    public static int VoiceCount
    {
        get
        {
            lock (Gate) return Voices.Count;
        }
    }

    public static void SetLevel(string name, float decibels)
    {
        lock (Gate) Levels[name] = decibels;
    }

    public static float GetLevel(string name)
    {
        lock (Gate) return Levels.GetValueOrDefault(name);
    }

    /// <summary>Adds the next samples of all voices to a cleared stretch of left and right samples.</summary>
    public static void Mix(Span<float> output)
    {
        lock (Gate)
        {
            foreach (var voice in Voices) voice.AddTo(output, Gain(voice.Level));
            Voices.RemoveAll(static voice => voice.IsDone);
        }

        foreach (ref var sample in output) sample = Soften(sample);
    }

    internal static Voice Start(Sound sound, string level, float volume, bool loops)
    {
        sound.Prepare();
        lock (Gate)
        {
            // Ten coins that fall in one instant aren't ten times as loud as one.
            foreach (var other in Voices)
                if (other.HasJustBegun(sound)) volume *= 0.5f;
            var voice = new Voice(sound, level, loops) { Volume = volume };
            if (Voices.Count >= MostVoices && Voices.Find(static old => !old.Loops) is { } oldest) Voices.Remove(oldest);
            Voices.Add(voice);
            return voice;
        }
    }

    internal static void Stop(Voice voice)
    {
        lock (Gate)
        {
            voice.End();
            if (!HasDevice) Voices.Remove(voice);
        }
    }

    /// <summary>Without a device the voices pass as they would with one.</summary>
    internal static void Pass(float seconds)
    {
        if (HasDevice) return;
        lock (Gate)
        {
            foreach (var voice in Voices) voice.Skip((int)(seconds * SoundData.Rate));
            Voices.RemoveAll(static voice => voice.IsDone);
        }
    }

    internal static void Clear()
    {
        lock (Gate)
        {
            Voices.Clear();
            Levels.Clear();
        }
    }

    private static float Gain(string level)
    {
        var decibels = Levels.GetValueOrDefault(level);
        return decibels <= Silence ? 0f : MathF.Pow(10f, decibels / 20f);
    }

    /// <summary>Loud moments are rounded off instead of cut, which would crackle.</summary>
    private static float Soften(float sample)
    {
        const float knee = 0.8f;
        var size = Math.Abs(sample);
        if (size <= knee) return sample;
        var over = (size - knee) / (1f - knee);
        return Math.Sign(sample) * (knee + (1f - knee) * over / (1f + over));
    }
}
