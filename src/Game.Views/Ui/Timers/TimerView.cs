using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A label that counts down to zero and stays there.</summary>
public abstract class TimerView : ActivatableBehaviour
{
    private Routine? _refreshRoutine;

    public required OMBText TimerLabel { get; init; }

    /// <summary>Only the largest unit.</summary>
    public bool UseShortTimeSpan { get; init; }

    public bool HideWhenZero { get; init; }

    public bool HasTimeRemaining => TimeLeftSeconds > 0f;

    protected abstract float TimeLeftSeconds { get; }

    /// <summary>Seconds on the countdown's own clock between two numbers; the label looks four times as often.</summary>
    protected virtual float RefreshTime => 1f;

    protected override bool CanShow => HasTimeRemaining;

    /// <summary>Also one that has ended, or counts to another moment.</summary>
    public void StartTimer()
    {
        StopTimer();
        Show();
        UpdateTime(TimeLeftSeconds);
    }

    public void StopTimer() => Hide();

    public void SetTimeText(ILocalizedString text) => TimerLabel.LocalizedString = text;

    protected override void ShowInternal()
    {
        _refreshRoutine?.Stop();
        _refreshRoutine = Run(Refresh());
    }

    protected override void HideInternal()
    {
        _refreshRoutine?.Stop();
        _refreshRoutine = null;
    }

    protected virtual void UpdateTime(float seconds) => SetTimeText(UseShortTimeSpan
        ? Localization.TimeSpan(TimeSpan.FromSeconds(seconds), timeSpanFormatting: TimeSpanFormatting.OnePart)
        : GetTimeText(seconds, HideWhenZero));

    protected static ILocalizedString GetTimeText(float seconds, bool hideWhenZero = true) =>
        Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hideWhenZero);

    private IEnumerator Refresh()
    {
        while (HasTimeRemaining)
        {
            UpdateTime(TimeLeftSeconds);
            yield return Wait.Seconds(RefreshTime * 0.25f);
        }

        UpdateTime(0f);
        _refreshRoutine = null;
    }
}
