/*
 * Runs a timed panel with one routine: ShowForAWhile plays the opening, waits until _targetEndTime
 * and calls HideTooltip, which plays the same animation backwards. Toggle, a drag or ResetView can
 * end it earlier. IsShowing follows the routine, not the animation, so it is already false while
 * the panel closes. Initialize puts the panel into its hidden starting state.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// A small panel that opens at a tap, stays for a while of the player's own time, and goes as it came. Whoever begins to
/// scroll has read enough.
/// </summary>
public abstract class BaseTooltipView : Component
{
    private Routine? _tooltipRoutine;
    private double _targetEndTime;

    public event Action? StateChangedEvent;

    public required Tweener ShowTweener { get; init; }

    public float ActiveTime { get; init; } = 3f;

    public ScrollDragChecker? ScrollDragChecker { get; init; }

    public virtual bool IsActive => IsShowing;

    protected bool IsShowing => _tooltipRoutine is { IsDone: false };

    public virtual void Initialize()
    {
        ShowTweener.StopAndReset(resetToEnd: false);
        Node.SetActive(false);
    }

    /// <summary>A movement under way isn't interrupted.</summary>
    public void Toggle()
    {
        if (ShowTweener.IsPlaying) return;
        if (IsShowing) HideTooltip();
        else ShowTooltip();
    }

    public virtual void ShowTooltip()
    {
        Node.SetActive(true);
        WatchDrag(true);
        _tooltipRoutine?.Stop();
        _tooltipRoutine = Run(ShowForAWhile());
        FireStateChangedEvent();
    }

    public void HideTooltip()
    {
        if (!IsShowing) return;
        var routine = _tooltipRoutine;
        // Cleared before the event below, so listeners already find IsShowing false. The routine
        // itself may be the caller, when its time is up.
        _tooltipRoutine = null;
        routine!.Stop();
        // Removing first keeps a single subscription however often this runs.
        ShowTweener.FinishedPlaying -= OnFinishedHiding;
        ShowTweener.FinishedPlaying += OnFinishedHiding;
        ShowTweener.PlayReverseFromEnd();
        WatchDrag(false);
        FireStateChangedEvent();
    }

    /// <summary>
    /// With an ActiveTime of 3, an extension at 12 moves the end to 15. One made during the opening
    /// is replaced when the routine sets the time after it.
    /// </summary>
    public void TryExtendTooltip()
    {
        if (IsShowing) SetTooltipTime();
    }

    public virtual void ResetView(bool automaticallyReset)
    {
        _tooltipRoutine?.Stop();
        _tooltipRoutine = null;
        WatchDrag(false);
        // Hiding may be cut short here, so its clean-up is called directly, overrides included.
        OnFinishedHiding(ShowTweener);
        ShowTweener.StopAndReset(resetToEnd: false);
    }

    protected virtual void FireStateChangedEvent() => StateChangedEvent?.Invoke();

    /// <summary>Whatever has to be ready before the panel appears.</summary>
    protected virtual IEnumerator ApplySettings()
    {
        yield break;
    }

    protected virtual void OnBeginDrag() => HideTooltip();

    protected virtual void OnFinishedHiding(Tweener tweener) => tweener.FinishedPlaying -= OnFinishedHiding;

    protected override void OnDisable() => ResetView(automaticallyReset: true);

    protected void WatchDrag(bool watches)
    {
        if (ScrollDragChecker is null) return;
        // The handler is removed even when watching is wanted, so repeated calls don't add it
        // twice.
        ScrollDragChecker.OnBeginDragEvent -= OnBeginDrag;
        if (watches) ScrollDragChecker.OnBeginDragEvent += OnBeginDrag;
    }

    private void SetTooltipTime() => _targetEndTime = Clock.UnscaledTime + ActiveTime;

    private IEnumerator ShowForAWhile()
    {
        ShowTweener.StopAndReset(resetToEnd: false);
        yield return ApplySettings();
        ShowTweener.Play();
        yield return Wait.While(() => ShowTweener.IsPlaying);
        SetTooltipTime();
        yield return Wait.While(() => Clock.UnscaledTime < _targetEndTime);
        HideTooltip();
    }
}
