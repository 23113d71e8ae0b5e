/*
 * Counts down to a moment on a time group's clock. StartTimer keeps the group and the end time,
 * from which the base class's refresh loop gets the time left and its pace. While shown, it
 * listens for changes of scale to keep the fast-forward sign right.
 */
namespace Brambleholt.Ui;

/// <summary>Counts down on one of the game's times, which may run faster than the player's; a sign then says how much.</summary>
public sealed class TimingTimerView : TimerView
{
    private IBaseTimeGroup? _timeGroup;
    private double _endTime;

    public Node? FastForwardObject { get; init; }

    public OMBText? FastForwardMultiplierText { get; init; }

    protected override float TimeLeftSeconds => _timeGroup is null ? 0f : Math.Max(0f, (float)(_endTime - _timeGroup.GetTime()));

    /// <summary>
    /// At scale 4 this gives 0.25, and the base class waits a quarter of that, 0.0625 seconds.
    /// </summary>
    protected override float RefreshTime => _timeGroup is { Scale: > 1.0 } ? 1f / (float)_timeGroup.Scale : 1f;

    public void StartTimer(IBaseTimeGroup timeGroup, double endTime)
    {
        // Stops while _timeGroup is still the former group, so that HideInternal unsubscribes from
        // the right one.
        StopTimer();
        (_timeGroup, _endTime) = (timeGroup, endTime);
        UpdateFastForwardVisuals();
        StartTimer();
    }

    protected override void ShowInternal()
    {
        base.ShowInternal();
        if (_timeGroup is null) return;
        // Removing first keeps a repeated show from subscribing twice.
        _timeGroup.ScaleChangedEvent -= UpdateFastForwardVisuals;
        _timeGroup.ScaleChangedEvent += UpdateFastForwardVisuals;
    }

    protected override void HideInternal()
    {
        base.HideInternal();
        if (_timeGroup is not null) _timeGroup.ScaleChangedEvent -= UpdateFastForwardVisuals;
    }

    private void UpdateFastForwardVisuals()
    {
        var scale = _timeGroup?.Scale ?? 1.0;
        // The cast drops fractions, so a scale of 2.5 reads as 2.
        if (FastForwardMultiplierText is not null)
            FastForwardMultiplierText.LocalizedString = Localization.Format(Localization.Key("Xtimes"), Localization.Integer((long)scale));
        FastForwardObject?.SetActive(scale > 1.0);
    }
}
