/*
 * Keeps the mode of the display and lets the views follow it. TrySetHUDMode stores a new mode and
 * raises an event, on which HUDControllerView shows the views of that mode and hides the rest.
 * Each BaseHUDView remembers whether it is active, so OnShow and OnHide run only when that
 * changes.
 */
namespace Brambleholt.Ui;

public enum HUDModeType
{
    None = 0,
    Game = 1,
    Visiting = 2,
}

/// <summary>Whether the player is at home or in a friend's park.</summary>
public sealed class HUDController
{
    public event Action? HUDModeChangedEvent;

    public HUDModeType CurrentHUDMode { get; private set; } = HUDModeType.Game;

    public void TrySetHUDMode(HUDModeType mode)
    {
        if (CurrentHUDMode == mode) return;
        CurrentHUDMode = mode;
        HUDModeChangedEvent?.Invoke();
    }
}

/// <summary>Shows the display of the mode and hides the others.</summary>
public sealed class HUDControllerView : Component
{
    private HUDController? _hudController;

    private IReadOnlyList<BaseHUDView> _hudViews = [];

    public void Initialize(HUDController hudController, params IReadOnlyList<BaseHUDView> hudViews)
    {
        (_hudController, _hudViews) = (hudController, hudViews);
        hudController.HUDModeChangedEvent += UpdateViews;
        // The event tells only of later changes, so the mode that already holds is applied here.
        UpdateViews();
    }

    protected override void OnDestroy()
    {
        if (_hudController is not null) _hudController.HUDModeChangedEvent -= UpdateViews;
    }

    private void UpdateViews()
    {
        foreach (var view in _hudViews)
        {
            if (view.HUDMode == _hudController!.CurrentHUDMode) view.Show();
            else view.Hide();
        }
    }
}

/// <summary>One of the displays over the park.</summary>
public abstract class BaseHUDView : Component
{
    /// <summary>
    /// False at the start, so the first UpdateViews calls OnShow on matching views but no OnHide on
    /// the others.
    /// </summary>
    private bool _isActive;

    public abstract HUDModeType HUDMode { get; }

    public void Show()
    {
        if (_isActive) return;
        // Set before OnShow, so a Show called from within it returns at once.
        _isActive = true;
        OnShow();
    }

    public void Hide()
    {
        if (!_isActive) return;
        _isActive = false;
        OnHide();
    }

    protected virtual void OnShow()
    {
    }

    protected virtual void OnHide()
    {
    }
}
