namespace Brambleholt.Presentation;

/// <summary>The one way to be heard. Without an instance, as in most tests, the game is silent.</summary>
public sealed class AudioManager : SingletonBehaviour<AudioManager>
{
    private const float LowVolumeMusicScale = 0.2f;

    /// <summary>A fourth.</summary>
    private const float BabyPitch = 4f / 3f;

    private AudioPlayerSettings _settings = new FallbackAudioPlayerSettings();

    public required SoundEffectPlayer SoundEffectPlayer { get; init; }

    public required MusicPlayer MusicPlayer { get; init; }

    private static AudioManager? Current => IsAvailable ? Instance : null;

    /// <summary>Follows the settings of a device; without them, the choices of the last time.</summary>
    public static void Initialize(Settings? settings) =>
        Current?.Follow(settings is null ? new FallbackAudioPlayerSettings() : new SettingsAudioPlayerSettings(settings));

    /// <param name="playOneAtATime">Not while the same sound is still to be heard.</param>
    public static void PlayClip(Clip clip, bool playOneAtATime = false, float volumeScale = 1f, float delay = 0f)
    {
        if (Current is { } manager && FindSound(clip) is { } sound) manager.SoundEffectPlayer.PlayClip(clip, sound, playOneAtATime, volumeScale, delay);
    }

    /// <summary>An animal says something, in the few notes that its species has. The young speak higher.</summary>
    public static void PlayVoice(AnimalProperties animal, float volumeScale = 1f)
    {
        if (Current is { } manager && Sounds.Find(animal.SpeciesProperties.AssetName) is { } sound)
            manager.SoundEffectPlayer.PlayVoice(sound, volumeScale, animal.IsBaby ? BabyPitch : 1f);
    }

    /// <summary>A ride's organ begins, unless another one plays. The park's music steps back for it.</summary>
    /// <returns>How many seconds it takes; 0 if it doesn't begin.</returns>
    public static float PlayTune(string name, float volumeScale)
    {
        if (Current is not { } manager || Sounds.Find($"tune/{name}") is not { } sound || !manager.SoundEffectPlayer.PlayTune(sound, volumeScale)) return 0f;
        manager.MusicPlayer.SetVolume(1f - 0.8f * volumeScale, sound.Length);
        return sound.Length;
    }

    /// <summary>What was asked for can't be.</summary>
    public static void PlayRefusal() => PlayClip(Clip.Refusal);

    /// <summary>The music steps back for as long as the sound lasts.</summary>
    public static void PlayClipWithLowerMusicVolume(
        Clip clip, bool playOneAtATime = false, float volumeScale = 1f, float musicVolumeScale = LowVolumeMusicScale)
    {
        if (Current is not { } manager || FindSound(clip) is not { } sound) return;
        manager.SoundEffectPlayer.PlayClip(clip, sound, playOneAtATime, volumeScale, 0f);
        manager.MusicPlayer.SetVolume(musicVolumeScale, Math.Max(1f, sound.Length));
    }

    public static void LowerMusicVolumeScale(float duration, float musicVolumeScale = LowVolumeMusicScale) =>
        Current?.MusicPlayer.SetVolume(musicVolumeScale, duration);

    public static void PlayMusic(MusicScene musicScene) => Current?.MusicPlayer.PlayMusic(musicScene);

    public static void PlayAmbience(MusicScene musicScene) => Current?.SoundEffectPlayer.PlayAmbience(musicScene);

    public static void PushAmbienceOverride(MusicScene musicScene, int priority) =>
        Current?.SoundEffectPlayer.PushAmbienceOverride(musicScene, priority);

    public static void PopAmbienceOverride(MusicScene musicScene) => Current?.SoundEffectPlayer.PopAmbienceOverride(musicScene);

    public static void Mute(AudioTypeFlags audioTypeFlags)
    {
        if (Current is null) return;
        if (audioTypeFlags.HasFlag(AudioTypeFlags.Music)) Mixer.SetLevel(Mixer.Music, Mixer.Silence);
        if (audioTypeFlags.HasFlag(AudioTypeFlags.SoundEffect)) Mixer.SetLevel(Mixer.Effects, Mixer.Silence);
    }

    public static void Unmute() => Current?.ApplyLevels();

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!Node.Alive) return;
        Follow(new FallbackAudioPlayerSettings());
        Button.AnyClicked += AnswerTap;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _settings.Release();
        Button.AnyClicked -= AnswerTap;
    }

    private void Follow(AudioPlayerSettings settings)
    {
        _settings.Release();
        _settings = settings;
        MusicPlayer.Initialize(settings);
        SoundEffectPlayer.Initialize(settings);
        ApplyLevels();
        settings.SettingsChangedEvent += ApplyLevels;
    }

    private void ApplyLevels()
    {
        Mixer.SetLevel(Mixer.Effects, GetLevel(_settings.SfxEnabled, _settings.SfxVolumeRange));
        Mixer.SetLevel(Mixer.Music, GetLevel(_settings.MusicEnabled, _settings.MusicVolumeRange));
    }

    /// <summary>A button whose work makes no sound of its own clicks.</summary>
    private void AnswerTap()
    {
        if (!SoundEffectPlayer.HasJustPlayed) PlayClip(Clip.Click);
    }

    private static float GetLevel(bool isEnabled, float range) =>
        isEnabled && range > 0f ? Math.Max(Mixer.Silence, 20f * MathF.Log(range)) : Mixer.Silence;

    private static Sound? FindSound(Clip clip) => Sounds.Find($"clip/{clip}");
}
