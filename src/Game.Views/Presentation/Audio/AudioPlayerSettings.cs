/*
 * Supplies the switches and volumes for music and effects that the audio players go by, from one
 * of two places. The class backed by Settings reads them live and passes on changes of the two
 * sound types; the fallback reads LastSoundChoices and raises no event. No value is kept here, so
 * a listener told of a change reads the properties again. AudioManager calls Release on the old
 * object before it follows a new one.
 */
namespace Brambleholt.Presentation;

/// <summary>What the player wants to hear, and how loud.</summary>
public abstract class AudioPlayerSettings
{
    public event Action? SettingsChangedEvent;

    public abstract bool MusicEnabled { get; }

    public abstract float MusicVolumeRange { get; }

    public abstract bool SfxEnabled { get; }

    public abstract float SfxVolumeRange { get; }

    public virtual void Release()
    {
    }

    protected void FireSettingsChangedEvent() => SettingsChangedEvent?.Invoke();
}

public sealed class SettingsAudioPlayerSettings : AudioPlayerSettings
{
    private readonly Settings _settings;

    public SettingsAudioPlayerSettings(Settings settings)
    {
        _settings = settings;
        settings.SettingChangedEvent += OnSettingChanged;
    }

    public override bool MusicEnabled => _settings.MusicEnabled;

    public override float MusicVolumeRange => _settings.MusicVolumeRange;

    public override bool SfxEnabled => _settings.SoundEffectsEnabled;

    public override float SfxVolumeRange => _settings.SoundEffectsVolumeRange;

    /// <summary>
    /// Ends the subscription made in the constructor; until then the Settings object keeps this one
    /// reachable and goes on calling it.
    /// </summary>
    public override void Release() => _settings.SettingChangedEvent -= OnSettingChanged;

    private void OnSettingChanged(SettingType settingType)
    {
        if (settingType is SettingType.Music or SettingType.SoundEffects) FireSettingsChangedEvent();
    }
}

/// <summary>What was chosen the last time, for as long as nothing has been loaded.</summary>
public sealed class FallbackAudioPlayerSettings : AudioPlayerSettings
{
    public override bool MusicEnabled => LastSoundChoices.MusicEnabled;

    public override float MusicVolumeRange => LastSoundChoices.MusicVolume;

    public override bool SfxEnabled => LastSoundChoices.SoundEffectsEnabled;

    public override float SfxVolumeRange => LastSoundChoices.SoundEffectsVolume;
}
