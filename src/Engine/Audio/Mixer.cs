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

    /// <summary>So many at once are a noise, not a sound: the least important gives way, and the oldest among those.</summary>
    private const int MostVoices = 24;

    /// <summary>What is left of a sound when something more important happens in the same instant.</summary>
    private const float Aside = 0.35f;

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

    internal static void Start(Voice voice)
    {
        voice.Sound.Prepare();
        lock (Gate)
        {
            if (voice.IsPrompt && !TryMakeRoom(voice)) return;
            Voices.Add(voice);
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
            Voices.RemoveAll(static voice => voice.IsEnding);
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

    /// <summary>Answers false if everything that is heard is more important.</summary>
    private static bool TryMakeRoom(Voice voice)
    {
        var (count, least) = (0, voice);
        foreach (var other in Voices)
        {
            if (!other.IsPrompt || other.IsEnding) continue;
            count++;
            if (other.Importance < least.Importance || (least == voice && other.Importance == voice.Importance)) least = other;
            if (other.HasJustBegun) Blend(voice, other);
        }

        if (count >= MostVoices) least.End();
        return !voice.IsEnding;
    }

    /// <summary>What begins in one instant is heard as one event.</summary>
    private static void Blend(Voice voice, Voice other)
    {
        // Ten coins that fall together aren't ten times as loud as one.
        if (other.Sound == voice.Sound) voice.Volume *= 0.5f;
        else if (other.Importance < voice.Importance) other.Volume *= Aside;
        else if (other.Importance > voice.Importance) voice.Volume *= Aside;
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
