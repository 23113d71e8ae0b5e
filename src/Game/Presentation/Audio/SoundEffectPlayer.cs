/*
 * Sound effects and ambience both obey one setting, SfxEnabled, and nothing is heard until
 * Initialize has supplied the settings. One-shot clips go from PlayClip to Play, directly or
 * through a delayed routine. Ambience is chosen from a main scene and a list of overrides, and
 * SwitchAmbience alone changes the active source. The chosen scenes are recorded even while sound
 * is off, so that OnSettingsChanged can bring back the right loop when it is turned on.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Plays short sounds, and the loop that a place is heard by.</summary>
public sealed class SoundEffectPlayer : Component
{
    private readonly Source _sfxAudioSource = new();
    /// <summary>
    /// Keyed by sound name, so two Sound objects with the same name share one entry.
    /// </summary>
    private readonly Dictionary<string, double> _clipLastPlayTime = [];
    private readonly List<(MusicScene Scene, int Priority)> _ambienceOverrides = [];
    private AudioPlayerSettings? _settings;
    private MusicScene _mainAmbience = MusicScene.Disabled;
    private MusicAudioSource? _activeAmbience;

    public required MusicAudioSource GameAmbientAudioSource { get; init; }

    public required MusicAudioSource WorldMapAmbientAudioSource { get; init; }

    public void Initialize(AudioPlayerSettings settings)
    {
        // Dropping the old subscription first lets Initialize run again without the handler being
        // attached twice.
        Deinitialize();
        _settings = settings;
        settings.SettingsChangedEvent += OnSettingsChanged;
    }

    public void PlayClip(Sound sound, bool playOneAtATime, float volumeScale, float delay)
    {
        if (_settings is not { SfxEnabled: true }) return;
        // The test for a clip that is still playing is made in Play, after the delay has passed,
        // not at the time of the request.
        if (delay > 0f) Run(PlayLater(sound, playOneAtATime, volumeScale, delay));
        else Play(sound, playOneAtATime, volumeScale);
    }

    public void PlayAmbience(MusicScene musicScene)
    {
        // Kept even when an override is in force, because the last pop falls back to it.
        _mainAmbience = musicScene;
        if (_ambienceOverrides.Count == 0) SwitchAmbience(musicScene);
    }

    /// <summary>The highest priority is heard until it is taken back.</summary>
    public void PushAmbienceOverride(MusicScene musicScene, int priority)
    {
        // A scene stands in the list at most once; pushing it again replaces its priority and
        // moves it to the end.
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

    private IEnumerator PlayLater(Sound sound, bool playOneAtATime, float volumeScale, float delay)
    {
        yield return Wait.Seconds(delay);
        Play(sound, playOneAtATime, volumeScale);
    }

    private void Play(Sound sound, bool playOneAtATime, float volumeScale)
    {
        var now = Clock.UnscaledTime;
        // With a length of 2 and a last start at 10, a request at 11.5 is dropped and one at 12.5
        // plays. A dropped request leaves the recorded start alone, while a play without the flag
        // still updates it.
        if (playOneAtATime && _clipLastPlayTime.TryGetValue(sound.Name, out var last) && now - last <= sound.Length) return;
        _clipLastPlayTime[sound.Name] = now;
        _sfxAudioSource.PlayOneShot(sound, volumeScale);
    }

    /// <summary>
    /// On equal priorities MaxBy takes the earlier entry in the list.
    /// </summary>
    private void SwitchToFirstAmbience() =>
        SwitchAmbience(_ambienceOverrides.Count == 0 ? _mainAmbience : _ambienceOverrides.MaxBy(pushed => pushed.Priority).Scene);

    private void SwitchAmbience(MusicScene musicScene)
    {
        if (_settings is not { SfxEnabled: true }) return;
        var source = GetAmbience(musicScene);
        // Scenes that share a source pass from one to the other without a break in the loop.
        if (source == _activeAmbience) return;
        _activeAmbience?.FadeOut();
        _activeAmbience = source;
        source?.FadeIn();
    }

    private void OnSettingsChanged()
    {
        if (!_settings!.SfxEnabled)
        {
            // The active source stays recorded, although it is silent, so that it can be resumed.
            _activeAmbience?.FadeOut();
            return;
        }

        // The place may have changed while nobody could hear it.
        SwitchToFirstAmbience();
        // If the scene is still the same, SwitchAmbience has returned early, and this call is what
        // makes the loop audible again.
        _activeAmbience?.FadeIn();
    }

    private MusicAudioSource? GetAmbience(MusicScene musicScene)
    {
        if (musicScene == MusicScene.Disabled) return null;
        if (musicScene == MusicScene.WorldMap) return WorldMapAmbientAudioSource;
        // Any other scene is logged and then gets the game's ambience, so the caller still
        // receives a source.
        if (musicScene != MusicScene.Game) Log.Error($"Cannot determine music clip for {nameof(MusicScene)}: {musicScene}");
        return GameAmbientAudioSource;
    }
}
