/*
 * Lets one panel serve many entries by moving it under whichever was tapped. Toggle normally runs
 * Switch, which hides the panel, waits for the animation, then moves, fills and shows it again.
 * _currentTarget tells a second tap from a move and is cleared once hiding ends. The node has to
 * stay active while Switch waits.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>One tooltip for a whole list. A tap on an entry brings it there, another tap on the same one sends it away.</summary>
public abstract class BaseMultiTargetTooltipView : BaseTooltipView
{
    private Node? _originalParent;
    private Node? _currentTarget;
    private Routine? _toggleRoutine;

    public required Canvas Canvas { get; init; }

    public override bool IsActive => IsSwitching;

    private bool IsSwitching => _toggleRoutine is { IsDone: false };

    public override void Initialize()
    {
        base.Initialize();
        _originalParent = Node.Parent;
    }

    /// <summary>Above the popup that it belongs to.</summary>
    public void UpdateSortingOrder(int popupSortingOrder) => Canvas.SortingOrder = popupSortingOrder + 1;

    /// <summary>
    /// The switch routine is dropped before the base call, because that runs OnFinishedHiding,
    /// which deactivates the node only when no switch is under way.
    /// </summary>
    public override void ResetView(bool automaticallyReset)
    {
        if (!automaticallyReset && _originalParent is { Alive: true }) Node.SetParent(_originalParent);
        _toggleRoutine?.Stop();
        _toggleRoutine = null;
        _currentTarget = null;
        base.ResetView(automaticallyReset);
    }

    protected void Toggle(Node target, Action updateTooltip)
    {
        if (ShowTweener.IsPlaying) return;
        Node.SetActive(true);
        if (Node.ActiveInTree)
        {
            _toggleRoutine?.Stop();
            _toggleRoutine = Run(Switch(target, updateTooltip));
            return;
        }

        MoveTo(target, updateTooltip);
        ShowTooltip();
    }

    protected override void OnBeginDrag()
    {
        _toggleRoutine?.Stop();
        _toggleRoutine = null;
        HideTooltip();
    }

    protected override void OnFinishedHiding(Tweener tweener)
    {
        base.OnFinishedHiding(tweener);
        // During a switch the node stays active so that Switch can go on; after a plain hide it
        // goes off.
        if (!IsSwitching) Node.SetActive(false);
        _currentTarget = null;
    }

    private IEnumerator Switch(Node target, Action updateTooltip)
    {
        if (target == _currentTarget)
        {
            HideTooltip();
            yield break;
        }

        HideTooltip();
        // HideTooltip stops watching for drags, but a scroll during the wait must still be able to
        // cancel the switch.
        WatchDrag(true);
        yield return Wait.While(() => ShowTweener.IsPlaying);
        MoveTo(target, updateTooltip);
        // The new words need a frame to find their place.
        yield return null;
        ShowTooltip();
    }

    private void MoveTo(Node target, Action updateTooltip)
    {
        _currentTarget = target;
        Node.SetParent(target, keepWorld: true);
        Node.LocalPosition = Vector3.Zero;
        updateTooltip();
    }
}
