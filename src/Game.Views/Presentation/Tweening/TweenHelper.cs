/*
 * Counts a number from a start to a goal over time and hands each value to UpdateValue, which a
 * derived class shows. TweenTo sets the span, and OnFrame moves the clock on until the finish time
 * is reached. A finish time of 0 means that no count is under way and the goal is the current
 * value.
 */
namespace Brambleholt.Presentation;

/// <summary>Counts a shown number to its new value. What is shown while nobody looks is the new value at once.</summary>
public abstract class TweenHelper : Component
{
    private decimal _startValue;
    private decimal _goalValue;
    private float _finishTime;

    public event Action? FinishedTweeningEvent;

    public Curve Curve { get; init; } = Curve.EaseInOut();

    public float TweenTime { get; init; } = 1f;

    public float CurrentTime { get; private set; }

    public bool Running => CurrentTime < _finishTime;

    /// <summary>
    /// The first case also keeps the division from meeting 0.
    /// </summary>
    public decimal CurrentValue => _finishTime <= 0f
        ? _goalValue
        : _startValue + (decimal)Curve.Evaluate(CurrentTime / _finishTime) * (_goalValue - _startValue);

    /// <summary>
    /// Starts from the value reached so far, so a new goal in the middle of a count causes no jump.
    /// </summary>
    public void TweenTo(decimal goalValue) => TweenTo(CurrentValue, goalValue, TweenTime);

    public void TweenTo(decimal goalValue, float time) => TweenTo(CurrentValue, goalValue, time);

    public void TweenTo(decimal startValue, decimal goalValue, float time)
    {
        (_startValue, _goalValue) = (startValue, goalValue);
        _finishTime = Node.ActiveInTree ? time : 0f;
        CurrentTime = 0f;
        if (_finishTime > 0f) return;
        UpdateValue(goalValue);
        FinishedTweening();
    }

    /// <summary>The number stays as it is shown.</summary>
    public void StopTweening()
    {
        // Has to be read before the finish time is cleared; afterwards CurrentValue would give the
        // old goal. No finish is announced.
        _goalValue = CurrentValue;
        _finishTime = 0f;
    }

    protected abstract void UpdateValue(decimal value);

    protected virtual void FinishedTweening() => FinishedTweeningEvent?.Invoke();

    protected override void OnFrame()
    {
        if (!Running) return;
        CurrentTime += Clock.Delta;
        UpdateValue(CurrentValue);
        // Asked again after the clock has moved, so the end is announced once, in the frame that
        // reaches it.
        if (!Running) FinishedTweening();
    }
}
