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
        if (Clip is not null) _voice = Mixer.Start(Clip, level, _volume, Loop);
    }

    public void Stop()
    {
        if (_voice is not null) Mixer.Stop(_voice);
        _voice = null;
    }

    public void PlayOneShot(Sound sound, float volumeScale = 1f) => Mixer.Start(sound, level, _volume * volumeScale, loops: false);
}
