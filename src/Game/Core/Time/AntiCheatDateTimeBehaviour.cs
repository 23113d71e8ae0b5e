namespace Brambleholt.Core;

/// <summary>Counts the time in which somebody plays, in seconds since the program started.</summary>
internal sealed class AntiCheatDateTimeBehaviour : Component
{
    private const double SecondsBetweenChecks = 1.0;

    private bool _skipDelta;
    private double _nextCheck;

    public event Action<bool>? FocusChangedEvent;

    /// <summary>Now and then, while somebody plays.</summary>
    public event Action? SecondPassedEvent;

    /// <summary>In double precision: a session of days must still tell milliseconds apart.</summary>
    public double CurrentPlayTime { get; private set; }

    protected override void OnFrame()
    {
        // The frame in which the player comes back spans the time away, which the device's own count brings in.
        if (_skipDelta) _skipDelta = false;
        else CurrentPlayTime += Clock.UnscaledDelta;
        if (CurrentPlayTime < _nextCheck) return;
        _nextCheck = CurrentPlayTime + SecondsBetweenChecks;
        SecondPassedEvent?.Invoke();
    }

    protected override void OnFocus(bool focused)
    {
        _skipDelta = focused;
        FocusChangedEvent?.Invoke(focused);
    }

    /// <summary>Before anybody else asks how long the player was away.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused) OnFocus(true);
    }
}
