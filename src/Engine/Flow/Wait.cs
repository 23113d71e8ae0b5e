namespace Engine.Flow;

/// <summary>
/// What a routine may yield, besides null (one frame) and another enumerator (runs to its end first).
/// It is asked when it is yielded and then once a frame; the routine goes on in the frame in which it stops waiting.
/// </summary>
public abstract class Wait
{
    public abstract bool KeepWaiting { get; }

    /// <summary>Seconds of the scaled frame clock, counted from now.</summary>
    public static Wait Seconds(float seconds) => new ScaledWait(Clock.Time + seconds);

    /// <summary>Seconds of the unscaled frame clock, counted from now.</summary>
    public static Wait RealSeconds(float seconds) => new UnscaledWait(Clock.UnscaledTime + seconds);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition, holdsWhile: false);

    public static Wait While(Func<bool> condition) => new ConditionWait(condition, holdsWhile: true);

    /// <summary>Goes on in this same frame, after it has been drawn.</summary>
    public static Wait FrameEnd { get; } = new FrameEndWait();

    private sealed class ScaledWait(double end) : Wait
    {
        public override bool KeepWaiting => Clock.Time < end;
    }

    private sealed class UnscaledWait(double end) : Wait
    {
        public override bool KeepWaiting => Clock.UnscaledTime < end;
    }

    private sealed class ConditionWait(Func<bool> condition, bool holdsWhile) : Wait
    {
        public override bool KeepWaiting => condition() == holdsWhile;
    }

    /// <summary>Only the scheduler ends it.</summary>
    private sealed class FrameEndWait : Wait
    {
        public override bool KeepWaiting => true;
    }
}
