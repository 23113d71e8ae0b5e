namespace Brambleholt.Presentation;

/// <summary>
/// Plays a few movements against one clock: forwards or backwards, once or again and again, or in step with every other
/// tweener of the same interval. Where several move the same thing, the one that begins later has the last word.
/// </summary>
public sealed class Tweener : Component
{
    private TweenerTrackBase[] _tracks = [];

    /// <summary>A play has ended.</summary>
    public event Action<Tweener>? FinishedPlaying;

    public IReadOnlyList<TweenerTrackBase> Tracks
    {
        get => _tracks;
        set => _tracks = [.. value.OrderBy(track => track.Delay)];
    }

    public bool PlayOnStart { get; init; }

    public bool Loop { get; set; }

    /// <summary>Seconds; together with <see cref="PlayOnStart"/> the play begins anew at each multiple of the time since the start.</summary>
    public float? SyncInterval { get; init; }

    public DeltaTimeType DeltaTimeType { get; init; }

    /// <summary>Seconds since the play began, also when it runs backwards.</summary>
    public float Time { get; private set; }

    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaybackReversed { get; private set; }

    public bool IsAtStart { get; private set; }

    public bool IsAtEnd { get; private set; }

    public bool CanPlay => IsAtStart || (IsPlaying && IsPlaybackReversed);

    public bool CanPlayReverse => IsAtEnd || (IsPlaying && !IsPlaybackReversed);

    public float AnimationTime
    {
        get
        {
            var end = 0f;
            foreach (var track in _tracks) end = Math.Max(end, track.EndTime);
            return end;
        }
    }

    private bool IsSynced => PlayOnStart && SyncInterval is > 0f;

    private float TrackTime => IsPlaybackReversed ? AnimationTime - Time : Time;

    public void Play() => Play(false, 0f);

    public void PlayReverse() => Play(true, 0f);

    public void PlayWithOffset(float offset) => Play(false, FitOffset(offset));

    public void PlayReverseWithOffset(float offset) => Play(true, FitOffset(offset));

    public void PlayFromStart()
    {
        StopAndReset(false);
        Play();
    }

    public void PlayReverseFromEnd()
    {
        StopAndReset(true);
        PlayReverse();
    }

    public void PlayIfStopped()
    {
        if (!IsPlaying) Play();
    }

    /// <summary>Everything stays where it is.</summary>
    public void Stop()
    {
        if (!IsPlaying) Log.Warning("Tweener isn't playing.");
        IsPlaying = false;
    }

    public void StopIfPlaying()
    {
        if (IsPlaying) Stop();
    }

    public void StopAndReset(bool resetToEnd)
    {
        StopIfPlaying();
        Reset(resetToEnd);
    }

    public void Reset(bool resetToEnd)
    {
        if (IsPlaying)
        {
            Log.Warning("Can't reset while playing.");
            return;
        }

        ResetTracks();
        if (resetToEnd) TryUpdateTrackComponentValues(AnimationTime, isTweenerEnd: true);
        IsAtEnd = resetToEnd;
        IsAtStart = !resetToEnd;
    }

    public void TogglePause() => IsPaused = !IsPaused;

    /// <summary>Shows every movement at a time. The first whose target is gone ends the look.</summary>
    public bool TryUpdateTrackComponentValues(float trackTime, bool isTweenerEnd)
    {
        foreach (var track in _tracks)
            if (!track.TryUpdate(trackTime, IsPlaybackReversed, isTweenerEnd)) return false;
        return true;
    }

    protected override void OnStart()
    {
        if (PlayOnStart && !IsSynced) PlayIfStopped();
    }

    protected override void OnEnable()
    {
        if (!IsSynced) return;
        var offset = (float)(Clock.UnscaledTime % SyncInterval!.Value);
        Play(false, offset);
        ActionInvoker.Invoke(this, PlayInStep, SyncInterval.Value - offset, realtime: true);
    }

    protected override void OnDisable()
    {
        if (!IsSynced) return;
        StopAndReset(false);
        ActionInvoker.CancelInvoke(PlayInStep);
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || IsPaused) return;
        if (Loop && Time >= AnimationTime)
        {
            Time = 0f;
            if (!TryUpdateTrackComponentValues(TrackTime, isTweenerEnd: false)) Finish();
        }

        Time += TimingView.GetDeltaTime(DeltaTimeType);
        if (!TryUpdateTrackComponentValues(TrackTime, isTweenerEnd: false) || (!Loop && Time >= AnimationTime)) Finish();
    }

    private void Play(bool reversed, float offset)
    {
        if (IsPlaying)
        {
            Log.Warning("Tweener is already playing.");
            return;
        }

        IsPlaybackReversed = reversed;
        IsPlaying = true;
        IsPaused = IsAtStart = IsAtEnd = false;
        Time = offset;
        ResetTracks();
        TryUpdateTrackComponentValues(TrackTime, isTweenerEnd: true);
    }

    private void PlayInStep()
    {
        StopAndReset(false);
        Play();
        var interval = SyncInterval!.Value;
        ActionInvoker.Invoke(this, PlayInStep, interval - (float)(Clock.UnscaledTime % interval), realtime: true);
    }

    /// <summary>From the last to the first, so that what begins first has set its start last.</summary>
    private void ResetTracks()
    {
        for (var i = _tracks.Length - 1; i >= 0; i--) _tracks[i].ResetTrack();
    }

    private void Finish()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        Reset(!IsPlaybackReversed);
        FinishedPlaying?.Invoke(this);
    }

    private float FitOffset(float offset) => Loop && AnimationTime > 0f ? offset % AnimationTime : Math.Clamp(offset, 0f, AnimationTime);
}
