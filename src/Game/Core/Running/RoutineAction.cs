/*
 * Waits for a moment of the clock by looking each frame, then completes the action. EndTime is the
 * central state: it tells whether the action runs, may be moved while the routine waits, and is
 * cleared by Stop. Completing and cancelling both go through Stop, but only completing calls the
 * action that was handed in. Serialize stores absolute times, so time away needs no counting.
 */
using System.Collections;

namespace Brambleholt.Core;

public interface IRoutineAction
{
    event Action<IRoutineAction>? CompletedEvent;

    event Action<IRoutineAction>? CancelledEvent;

    event Action<IRoutineAction>? RescheduledEvent;

    DateTime? EndTime { get; }

    TimeSpan TimeLeft { get; }

    bool HasTimeLeft { get; }

    bool IsRunning { get; }

    double RemainingTimeSeconds { get; }

    void Reschedule(DateTime endTime);

    void Reschedule(double delay);

    void CancelAction();

    void CompleteAction();
}

/// <summary>
/// Work that ends at a moment of the game's clock, also when nobody plays then: an end that has passed in the meantime is
/// caught up with when the action is loaded.
/// </summary>
public sealed class RoutineAction : IRoutineAction, IStorable, IProgressTime
{
    private const string StartTimeKey = "StartTime";
    private const string EndTimeKey = "EndTime";

    private readonly RoutineRunner _routineRunner;
    private readonly Action? _completeAction;
    private IEnumerator? _actionRoutine;

    public RoutineAction(RoutineRunner routineRunner, double delayInSeconds, Action? completeAction)
        : this(routineRunner, AntiCheatDateTime.UtcNow.AddSeconds(delayInSeconds), completeAction)
    {
    }

    public RoutineAction(RoutineRunner routineRunner, DateTime endTime, Action? completeAction)
        : this(routineRunner, AntiCheatDateTime.UtcNow, endTime, completeAction)
    {
    }

    /// <summary>
    /// An end that has already passed leaves no time, so the action completes after the first
    /// waited frame, not inside the constructor.
    /// </summary>
    public RoutineAction(StorageDictionary storage, RoutineRunner routineRunner, Action? completeAction)
        : this(routineRunner, storage.GetNullableDateTime(StartTimeKey), storage.GetNullableDateTime(EndTimeKey), completeAction)
    {
    }

    private RoutineAction(RoutineRunner routineRunner, DateTime? startTime, DateTime? endTime, Action? completeAction)
    {
        _routineRunner = routineRunner;
        _completeAction = completeAction;
        StartTime = startTime;
        EndTime = endTime;
        _actionRoutine = WaitForEnd();
        _routineRunner.StartRoutine(_actionRoutine);
    }

    public event Action<IRoutineAction>? CompletedEvent;

    public event Action<IRoutineAction>? CancelledEvent;

    public event Action<IRoutineAction>? RescheduledEvent;

    /// <summary>
    /// Rescheduling leaves it alone, so Duration then runs from the first start to the new end.
    /// </summary>
    public DateTime? StartTime { get; }

    public DateTime? EndTime { get; private set; }

    public bool IsRunning => EndTime is not null;

    /// <summary>Negative once the end has passed. There is none when nothing runs.</summary>
    public TimeSpan TimeLeft => (EndTime ?? throw new InvalidOperationException("The action doesn't run.")) - AntiCheatDateTime.UtcNow;

    /// <summary>
    /// TimeLeft throws when nothing runs, hence the check before it. A passed end counts as 0.
    /// </summary>
    public double RemainingTimeSeconds => IsRunning ? Math.Max(0.0, TimeLeft.TotalSeconds) : 0.0;

    public bool HasTimeLeft => RemainingTimeSeconds > 0.0;

    public double Duration => StartTime is { } start && EndTime is { } end ? (end - start).TotalSeconds : 0.0;

    /// <summary>
    /// With a start at 12:00 and an end at 12:10, 150 of 600 seconds remain at 12:07:30, which
    /// gives 1 - 0.25 = 0.75. A duration of zero or less counts as complete.
    /// </summary>
    public float CompletionPercentage => Duration > 0.0 ? 1f - (float)Math.Clamp(RemainingTimeSeconds / Duration, 0.0, 1.0) : 1f;

    IBaseTimeGroup? IProgressTime.TimeGroup => null;

    double IProgressTime.TimeLeft => RemainingTimeSeconds;

    public void Reschedule(DateTime endTime)
    {
        // Moving the end is enough, because the waiting routine reads it anew each frame.
        EndTime = endTime;
        RescheduledEvent?.Invoke(this);
    }

    public void Reschedule(double delay) => Reschedule(AntiCheatDateTime.UtcNow.AddSeconds(delay));

    public void CancelAction()
    {
        Stop();
        CancelledEvent?.Invoke(this);
    }

    public void CompleteAction()
    {
        // Completing and cancelling clear EndTime, so a further call then does nothing.
        if (IsRunning) Complete();
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.SetOrRemove(StartTimeKey, StartTime);
        storage.SetOrRemove(EndTimeKey, EndTime);
        return storage;
    }

    private IEnumerator WaitForEnd()
    {
        // Whoever makes the action must have it in hand before it can end.
        yield return null;
        while (HasTimeLeft) yield return null;
        // Cleared first, so that Stop, called by Complete, doesn't try to stop the routine that is
        // executing this.
        _actionRoutine = null;
        Complete();
    }

    private void Complete()
    {
        // Comes before the callbacks, so that they see IsRunning as false and a CompleteAction
        // from within them has no effect.
        Stop();
        _completeAction?.Invoke();
        CompletedEvent?.Invoke(this);
    }

    private void Stop()
    {
        if (_actionRoutine is not null) _routineRunner.StopRoutine(_actionRoutine);
        _actionRoutine = null;
        EndTime = null;
    }
}
