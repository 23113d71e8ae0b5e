namespace Brambleholt.Presentation;

/// <summary>One movement within a <see cref="Tweener"/>: when it begins, how long it takes, and how it eases.</summary>
public abstract class TweenerTrackBase
{
    private bool _initialized;
    private bool _didFireCompleteEvent;

    /// <summary>The movement has come to its end; with a looping curve, at every look after that.</summary>
    public event Action<WrapMode>? OnTweenerTrackComplete;

    public float Delay { get; init; }

    public float Duration { get; init; }

    /// <summary>From progress to how much of the way is done. Past 1 it goes on as its wrap mode says.</summary>
    public Curve Curve { get; init; } = Curve.EaseInOut();

    public float EndTime => Delay + Duration;

    /// <summary>The target can be moved now.</summary>
    public abstract bool IsValid { get; }

    private bool RepeatsBeyondEnd => Curve.PostWrap is WrapMode.Loop or WrapMode.PingPong;

    /// <summary>Shows the movement at a time. False when the target can't be moved any more.</summary>
    internal bool TryUpdate(float time, bool isReversed, bool isTweenerEnd)
    {
        if (time < Delay) return !isReversed || TryUpdateComponentValue(0f);
        if (!_initialized) InitializeTrack();
        var progress = Duration > 0f ? (time - Delay) / Duration : 1f;
        if (progress >= 1f && !isTweenerEnd) FireComplete();
        return TryUpdateComponentValue(Curve.Evaluate(GetCurveTime(progress)));
    }

    public void ResetTrack()
    {
        _initialized = false;
        ResetComponentValue();
    }

    /// <summary>0 is the start, 1 the end; a curve may go beyond both.</summary>
    protected abstract bool TryUpdateComponentValue(float evaluatedTime);

    protected abstract void ResetComponentValue();

    private void InitializeTrack()
    {
        ResetComponentValue();
        _initialized = true;
        _didFireCompleteEvent = false;
    }

    private void FireComplete()
    {
        if (_didFireCompleteEvent && !RepeatsBeyondEnd) return;
        _didFireCompleteEvent = true;
        OnTweenerTrackComplete?.Invoke(Curve.PostWrap);
    }

    private float GetCurveTime(float progress) => Curve.PostWrap switch
    {
        WrapMode.Loop => progress,
        WrapMode.PingPong => Maths.PingPong(progress, 1f),
        _ => Maths.Clamp01(progress),
    };
}
