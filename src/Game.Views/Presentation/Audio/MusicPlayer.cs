/*
 * Keeps one music source active and fades from it to another when the scene changes. PlayMusic
 * remembers the source even while music is switched off, so that OnSettingsChanged can start it
 * later. Initialize has to come first, since without settings PlayMusic starts nothing.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Chooses the music of a scene and lets one pass into the other.</summary>
public sealed class MusicPlayer : Component
{
    private AudioPlayerSettings? _settings;
    private MusicAudioSource? _active;

    public required MultiTrackMusicAudioSource GameMusicAudioSource { get; init; }

    public required MusicAudioSource WelcomeMusicAudioSource { get; init; }

    public void Initialize(AudioPlayerSettings settings)
    {
        // Lets go of the old settings first, or their changes would still reach this player.
        Deinitialize();
        _settings = settings;
        settings.SettingsChangedEvent += OnSettingsChanged;
    }

    public void PlayMusic(MusicScene musicScene)
    {
        var source = GetSource(musicScene);
        if (source == _active) return;
        _active?.FadeOut();
        _active = source;
        if (_settings is not { MusicEnabled: true }) return;
        source?.FadeIn();
        if (musicScene == MusicScene.Welcome) Run(PrepareFirstSong());
    }

    public void SetVolume(float volume, float duration) => _active?.SetVolume(volume, duration);

    protected override void OnDestroy() => Deinitialize();

    private void Deinitialize()
    {
        if (_settings is not null) _settings.SettingsChangedEvent -= OnSettingsChanged;
        _settings = null;
    }

    /// <summary>While the title sounds, there is time to record what the park begins with.</summary>
    private IEnumerator PrepareFirstSong()
    {
        while (_active == WelcomeMusicAudioSource && _active.AudioSource?.Clip is { IsReady: false }) yield return null;
        // Also reached when another scene has cut the wait short.
        GameMusicAudioSource.AudioSource?.Clip?.Prepare();
    }

    private void OnSettingsChanged()
    {
        // Effect changes lead here too; a source that is fading in or playing ignores FadeIn.
        // _settings is set, because Deinitialize unsubscribes before it clears the field.
        if (_settings!.MusicEnabled) _active?.FadeIn();
        else _active?.FadeOut();
    }

    private MusicAudioSource? GetSource(MusicScene musicScene)
    {
        if (musicScene == MusicScene.Disabled) return null;
        if (musicScene == MusicScene.Welcome) return WelcomeMusicAudioSource;
        // WorldMap and Dig are logged here and get the game's songs.
        if (musicScene != MusicScene.Game) Log.Error($"Cannot determine music clip for {nameof(MusicScene)}: {musicScene}");
        return GameMusicAudioSource;
    }
}
