/*
 * Plays clips, voices and tunes through one shared source, and fades between the ambience loops of
 * the scenes. Clips pass from PlayClip, at once or after a delay, to Play, which drops unwanted
 * repeats and adds pitch and importance. The ambience is the main scene's unless overrides are
 * pushed; then the highest priority wins. Nothing sounds before Initialize has supplied settings,
 * nor while effects are switched off.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Plays short sounds, and the loop that a place is heard by.</summary>
public sealed class SoundEffectPlayer : Component
{
    private readonly Source _sfxAudioSource = new();
    private readonly Dictionary<Clip, double> _clipLastPlayTime = [];
    private readonly ClipRepeats _repeats = new();
    /// <summary>
    /// Holds at most one entry per scene, since a push removes the scene's earlier one.
    /// </summary>
    private readonly List<(MusicScene Scene, int Priority)> _ambienceOverrides = [];
    private AudioPlayerSettings? _settings;
    private MusicScene _mainAmbience = MusicScene.Disabled;
    private MusicAudioSource? _activeAmbience;
    private int _lastPlayedFrame = -1;
    /// <summary>
    /// In unscaled time, as is the clock it is compared with. A tune of 12 seconds begun at 100
    /// keeps others out until 112.
    /// </summary>
    private double _tuneEnds;

    public required MusicAudioSource GameAmbientAudioSource { get; init; }

    public required MusicAudioSource WorldMapAmbientAudioSource { get; init; }

    public required MusicAudioSource DigAmbientAudioSource { get; init; }

    /// <summary>Something was to be heard in this very frame.</summary>
    public bool HasJustPlayed => _lastPlayedFrame == Clock.Frame;

    public void Initialize(AudioPlayerSettings settings)
    {
        Deinitialize();
        _settings = settings;
        settings.SettingsChangedEvent += OnSettingsChanged;
    }

    public void PlayClip(Clip clip, Sound sound, bool playOneAtATime, float volumeScale, float delay)
    {
        if (_settings is not { SfxEnabled: true }) return;
        // Marked before a delay or a refused repeat is considered, so a button whose clip comes
        // later, or is dropped in Play, doesn't click as well.
        _lastPlayedFrame = Clock.Frame;
        if (delay > 0f) Run(PlayLater(clip, sound, playOneAtATime, volumeScale, delay));
        else Play(clip, sound, playOneAtATime, volumeScale);
    }

    public void PlayVoice(Sound sound, float volumeScale, float pitch)
    {
        if (_settings is not { SfxEnabled: true }) return;
        _lastPlayedFrame = Clock.Frame;
        _sfxAudioSource.PlayOneShot(sound, volumeScale, pitch, ClipExtensions.EventImportance);
    }

    /// <summary>One at a time. One that isn't recorded yet is got ready for the next time.</summary>
    public bool PlayTune(Sound sound, float volumeScale)
    {
        if (_settings is not { SfxEnabled: true } || Clock.UnscaledTime < _tuneEnds) return false;
        sound.Prepare();
        // AudioManager then returns 0 seconds and leaves the music's volume alone. _tuneEnds is
        // still untouched, so the next request isn't held up.
        if (!sound.IsReady) return false;
        _tuneEnds = Clock.UnscaledTime + sound.Length;
        _sfxAudioSource.PlayOneShot(sound, volumeScale);
        return true;
    }

    public void PlayAmbience(MusicScene musicScene)
    {
        // Noted even under an override, because the last pop returns to it.
        _mainAmbience = musicScene;
        if (_ambienceOverrides.Count == 0) SwitchAmbience(musicScene);
    }

    /// <summary>The highest priority is heard until it is taken back.</summary>
    public void PushAmbienceOverride(MusicScene musicScene, int priority)
    {
        // Pushing a scene again replaces its priority instead of adding a second entry.
        _ambienceOverrides.RemoveAll(pushed => pushed.Scene == musicScene);
        _ambienceOverrides.Add((musicScene, priority));
        SwitchToFirstAmbience();
    }

    public void PopAmbienceOverride(MusicScene musicScene)
    {
        _ambienceOverrides.RemoveAll(pushed => pushed.Scene == musicScene);
        SwitchToFirstAmbience();
    }

    protected override void OnDestroy() => Deinitialize();

    private void Deinitialize()
    {
        if (_settings is not null) _settings.SettingsChangedEvent -= OnSettingsChanged;
        _settings = null;
    }

    private IEnumerator PlayLater(Clip clip, Sound sound, bool playOneAtATime, float volumeScale, float delay)
    {
        yield return Wait.Seconds(delay);
        Play(clip, sound, playOneAtATime, volumeScale);
    }

    private void Play(Clip clip, Sound sound, bool playOneAtATime, float volumeScale)
    {
        var now = Clock.UnscaledTime;
        // Measured from the last start: a sound of 0.8 seconds begun at 10.0 is refused up to and
        // including 10.8. A refusal leaves the noted time as it was, so steady requests can't put
        // off the next play for ever.
        if (playOneAtATime && _clipLastPlayTime.TryGetValue(clip, out var last) && now - last <= sound.Length) return;
        _clipLastPlayTime[clip] = now;
        // FindPitch also counts the clip in its series, so it is asked only for what is really
        // played.
        _sfxAudioSource.PlayOneShot(sound, volumeScale, _repeats.FindPitch(clip, now), clip.GetImportance());
    }

    /// <summary>
    /// MaxBy throws on an empty list of tuples, hence the count. Among equal priorities the one
    /// pushed earliest wins.
    /// </summary>
    private void SwitchToFirstAmbience() =>
        SwitchAmbience(_ambienceOverrides.Count == 0 ? _mainAmbience : _ambienceOverrides.MaxBy(pushed => pushed.Priority).Scene);

    private void SwitchAmbience(MusicScene musicScene)
    {
        // While effects are off, _activeAmbience stays as it is; OnSettingsChanged catches up once
        // they are on again.
        if (_settings is not { SfxEnabled: true }) return;
        var source = GetAmbience(musicScene);
        // Keeps a loop running without a break when a push or pop ends at the same source.
        if (source == _activeAmbience) return;
        _activeAmbience?.FadeOut();
        _activeAmbience = source;
        source?.FadeIn();
    }

    private void OnSettingsChanged()
    {
        if (!_settings!.SfxEnabled)
        {
            // The field keeps its source, so that the same loop can be faded in again later.
            _activeAmbience?.FadeOut();
            return;
        }

        // The place may have changed while nobody could hear it.
        SwitchToFirstAmbience();
        // If the place is still the same, the switch above returned early and the loop that was
        // faded out needs this call.
        _activeAmbience?.FadeIn();
    }

    private MusicAudioSource? GetAmbience(MusicScene musicScene)
    {
        if (musicScene == MusicScene.Disabled) return null;
        if (musicScene == MusicScene.WorldMap) return WorldMapAmbientAudioSource;
        if (musicScene == MusicScene.Dig) return DigAmbientAudioSource;
        // Welcome ends here: it is logged and gets the island's loop.
        if (musicScene != MusicScene.Game) Log.Error($"Cannot determine music clip for {nameof(MusicScene)}: {musicScene}");
        return GameAmbientAudioSource;
    }
}
