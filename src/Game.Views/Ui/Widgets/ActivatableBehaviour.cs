namespace Brambleholt.Ui;

/// <summary>
/// A view that is shown and hidden by whoever owns it. What it does while shown also rests while its node is off, and goes
/// on when the node comes back.
/// </summary>
public abstract class ActivatableBehaviour : Component
{
    private bool _isShowing;

    /// <summary>Whether there is anything to show now.</summary>
    protected virtual bool CanShow => true;

    public void Show()
    {
        if (_isShowing) return;
        _isShowing = true;
        if (Node.ActiveInTree && CanShow) ShowInternal();
    }

    public void Hide()
    {
        if (!_isShowing) return;
        _isShowing = false;
        HideInternal();
    }

    protected abstract void ShowInternal();

    /// <summary>Also called when there had been nothing to show.</summary>
    protected abstract void HideInternal();

    protected override void OnEnable()
    {
        if (_isShowing) ShowInternal();
    }

    protected override void OnDisable()
    {
        if (_isShowing) HideInternal();
    }
}
