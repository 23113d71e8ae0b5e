/*
 * Binds a label to one timed action and rewrites it about once a second while time is left. Show
 * subscribes to the action's two ending events, and either of them sets the label to zero and lets
 * go of the action. _routineAction tells both what is subscribed to and whether the routine goes
 * on. Disabling stops the routine but keeps the action, so that enabling can take up the countdown
 * again.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>How much of a time is written out.</summary>
public enum TimeSpanType
{
    Normal = 0,
    Short = 1,
    Full = 2,
}

/// <summary>Shows how long a timed action still takes, and lets go of it when it is over.</summary>
public sealed class RoutineActionView : Component
{
    private IRoutineAction? _routineAction;
    private Routine? _timerRoutine;
    /// <summary>
    /// The cut-down time that the label shows now; null makes the next update write in any case.
    /// </summary>
    private TimeSpan? _written;

    public required OMBText TimerLabel { get; init; }

    public bool HideWhenZero { get; init; }

    public TimeSpanType TimeSpanType { get; init; }

    /// <summary>A sentence with a place for the time.</summary>
    public string? FormatLocalizationKey { get; init; }

    public void Show(IRoutineAction? routineAction, bool updateObject)
    {
        // Comes first, because UpdateTimer starts the routine only on a node that is active in the
        // tree.
        if (updateObject) Node.SetActive(true);
        StopRoutine();
        // Has to run before the field is replaced, or the handlers would stay on the former
        // action.
        Deinit();
        _routineAction = routineAction;
        _written = null;
        if (routineAction is not null)
        {
            routineAction.CompletedEvent += OnActionEnded;
            routineAction.CancelledEvent += OnActionEnded;
        }

        UpdateTimer();
    }

    public void Hide(bool updateObject)
    {
        // This leaves the routine to itself: it finds no action when it next wakes, and ends.
        Deinit();
        if (updateObject) Node.SetActive(false);
    }

    protected override void OnEnable()
    {
        if (_routineAction is not null) UpdateTimer();
    }

    protected override void OnDisable() => StopRoutine();

    protected override void OnDestroy() => Deinit();

    private void Deinit()
    {
        if (_routineAction is null) return;
        _routineAction.CompletedEvent -= OnActionEnded;
        _routineAction.CancelledEvent -= OnActionEnded;
        _routineAction = null;
    }

    private void OnActionEnded(IRoutineAction action)
    {
        StopRoutine();
        UpdateTimerLabel(TimeSpan.Zero);
        Deinit();
    }

    private void UpdateTimer()
    {
        if (_routineAction is { HasTimeLeft: true })
        {
            // An inactive node gets no routine here; OnEnable calls this again. The null check
            // keeps a second routine from running beside the first.
            if (_timerRoutine is null && Node.ActiveInTree) _timerRoutine = Run(RefreshTimer());
            return;
        }

        StopRoutine();
        UpdateTimerLabel(TimeSpan.Zero);
    }

    private void StopRoutine()
    {
        _timerRoutine?.Stop();
        _timerRoutine = null;
    }

    private IEnumerator RefreshTimer()
    {
        yield return null;
        var next = 0.0;
        // The lambda reads the variable itself, so moving next a second ahead renews the condition
        // of this one wait.
        var untilNext = Wait.Until(() => Clock.Time >= next);
        while (_routineAction is { } action)
        {
            UpdateTimerLabel(TimeSpan.FromSeconds(action.RemainingTimeSeconds));
            next = Clock.Time + 1.0;
            yield return untilNext;
        }

        _timerRoutine = null;
    }

    private void UpdateTimerLabel(TimeSpan remaining)
    {
        // Seconds don't show beside hours, nor minutes beside days: most of the time there is nothing new to write.
        var unit = remaining.Days > 0 ? TimeSpan.TicksPerHour : remaining.Hours > 0 ? TimeSpan.TicksPerMinute : TimeSpan.TicksPerSecond;
        // Whole division drops what is below the unit: 1 h 5 min 42 s becomes 1 h 5 min, so the
        // label is written once a minute, and 45.8 s becomes 45 s.
        var shown = new TimeSpan(remaining.Ticks / unit * unit);
        if (shown == _written) return;
        _written = shown;
        var time = TimeSpanType == TimeSpanType.Short
            ? Localization.TimeSpan(remaining, timeSpanFormatting: TimeSpanFormatting.OnePart)
            : Localization.TimeSpan(remaining, HideWhenZero);
        TimerLabel.LocalizedString = string.IsNullOrEmpty(FormatLocalizationKey)
            ? time
            : Localization.Format(Localization.Key(FormatLocalizationKey), time);
    }
}
