using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Songs one after another, with a rest between them.</summary>
public sealed class MultiTrackMusicAudioSource : MusicAudioSource
{
    private const float DelayBetweenSongs = 15f;
    private const string FirstSongKey = "Music_FirstSong";

    private readonly List<Source> _audioSources = [];
    private int _currentSource;
    private Routine? _waitRoutine;

    public IReadOnlyList<Sound> InitialClips { get; init; } = [];

    public override Source? AudioSource => _audioSources.Count > 0 ? _audioSources[_currentSource] : null;

    public void LoadClip(Sound clip) => _audioSources.Add(new Source(Mixer.Music) { Clip = clip });

    public void InstantlyStopCurrentSong()
    {
        AudioSource?.Stop();
        CurrentState = State.Stopped;
    }

    /// <summary>Between two songs the next one follows when the interruption is over.</summary>
    public override void SetVolume(float volume, float duration)
    {
        var isBetweenSongs = CurrentState == State.Waiting;
        if (isBetweenSongs) _waitRoutine?.Stop();
        Dip(volume, duration, isBetweenSongs ? () => FadeIn() : null);
    }

    protected override void OnCreate()
    {
        foreach (var clip in InitialClips) LoadClip(clip);
        if (_audioSources.Count == 0) return;
        // Whoever often looks in for a few minutes would otherwise hear one song only.
        _currentSource = PlayerProjectPrefs.GetInt(FirstSongKey, 0) % _audioSources.Count;
        PlayerProjectPrefs.SetInt(FirstSongKey, _currentSource + 1);
    }

    /// <summary>Songs pass into each other and their dips are short: they fade evenly.</summary>
    protected override float GetPerceivedVolume(float volume) => volume;

    protected override void OnFadeIn(float duration)
    {
        base.OnFadeIn(duration);
        _waitRoutine?.Stop();
        _waitRoutine = Run(PlayNextAfterwards());
    }

    protected override void OnFadeOut(float duration, bool stopWaitRoutine)
    {
        if (stopWaitRoutine) _waitRoutine?.Stop();
        base.OnFadeOut(duration, stopWaitRoutine);
    }

    private IEnumerator PlayNextAfterwards()
    {
        var clip = AudioSource?.Clip;
        if (clip is not null) yield return Wait.Until(() => clip.IsReady);
        var end = Clock.Time + Math.Max(0f, (clip?.Length ?? 0f) - FadeTime);
        // A song that was about to fall silent goes on where it was, and is over sooner.
        yield return Wait.Until(() => Clock.Time >= end || AudioSource is not { IsPlaying: true });
        FadeOut(stopWaitRoutine: false);
        yield return Wait.Until(() => CurrentState == State.Stopped);
        CurrentState = State.Waiting;
        clip?.Forget();
        _currentSource = _currentSource + 1 < _audioSources.Count ? _currentSource + 1 : 0;
        AudioSource?.Clip?.Prepare();
        yield return Wait.Seconds(DelayBetweenSongs);
        FadeIn();
    }
}
