namespace Engine.Audio;

/// <summary>Plays one clip at a time, and any number of single shots over it.</summary>
public sealed class Source(string level = Mixer.Effects)
{
    private Voice? _voice;
    private float _volume = 1f;

    public Sound? Clip { get; set; }

    public bool Loop { get; set; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            if (_voice is not null) _voice.Volume = value;
        }
    }

    public bool IsPlaying => _voice is { IsEnding: false };

    public void Play()
    {
        Stop();
        if (Clip is null) return;
        _voice = new Voice(Clip, level, Loop) { Volume = _volume, Seed = (int)(Clock.UnscaledTime * 1000.0) };
        Mixer.Start(_voice);
    }

    public void Stop()
    {
        if (_voice is not null) Mixer.Stop(_voice);
        _voice = null;
    }

    /// <param name="importance">Of what begins together, the most important is heard best; it is also the last to give way.</param>
    public void PlayOneShot(Sound sound, float volumeScale = 1f, float pitch = 1f, int importance = 0) =>
        Mixer.Start(new Voice(sound, level, loops: false, pitch, importance) { Volume = _volume * volumeScale, IsPrompt = true });
}
