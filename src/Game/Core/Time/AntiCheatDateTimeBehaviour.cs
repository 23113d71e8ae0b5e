namespace Brambleholt.Core;

/// <summary>Counts the time in which somebody plays, in seconds since the program started.</summary>
internal sealed class AntiCheatDateTimeBehaviour : Component
{
    private bool _skipDelta;

    public event Action<bool>? FocusChangedEvent;

    /// <summary>In double precision: a session of days must still tell milliseconds apart.</summary>
    public double CurrentPlayTime { get; private set; }

    protected override void OnFrame()
    {
        // The frame in which the player comes back spans the time away, which the device's own count brings in.
        if (_skipDelta) _skipDelta = false;
        else CurrentPlayTime += Clock.UnscaledDelta;
    }

    protected override void OnFocus(bool focused)
    {
        _skipDelta = focused;
        FocusChangedEvent?.Invoke(focused);
    }
}
