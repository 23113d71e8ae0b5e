/*
 * Ties a button to an enum value and shows whether that value is selected. A click only plays a
 * sound and passes TabId to the callback from Initialize; the look changes when ToggleSelection
 * compares ids and goes on to Select or Deselect.
 */
namespace Brambleholt.Ui;

/// <summary>A button that stands for a page. With flags it stands for every page that its id holds.</summary>
public abstract class TabView<TTabId> : ActivatableBehaviour where TTabId : struct, Enum
{
    private Action<TTabId>? _onClicked;
    private bool _isSelected;

    public required TTabId TabId { get; init; }

    public bool AllowFlags { get; init; }

    /// <summary>The selected tab's button rests.</summary>
    public required OMBButton Button { get; init; }

    public Tweener? SelectedTweener { get; init; }

    public bool IsVisible => Node.ActiveInTree;

    public virtual void Initialize(Action<TTabId> onClicked) => _onClicked = onClicked;

    public void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        _onClicked?.Invoke(TabId);
    }

    /// <summary>
    /// With flags, a TabId of 6 matches 2 and 4 but not 1 or 3, as all the asked bits must be
    /// there; a tabId of zero matches whatever TabId is.
    /// </summary>
    public bool CheckTabId(TTabId tabId) => AllowFlags ? TabId.HasFlag(tabId) : EqualityComparer<TTabId>.Default.Equals(TabId, tabId);

    /// <summary>Answers whether the tab is the one.</summary>
    public virtual bool ToggleSelection(TTabId tabId)
    {
        var isSelected = CheckTabId(tabId);
        if (isSelected) Select();
        else Deselect();
        return isSelected;
    }

    public void TryToggleVisibility(TTabId tabId, bool visible)
    {
        if (CheckTabId(tabId)) Node.SetActive(visible);
    }

    public virtual void Refresh()
    {
    }

    public void Select()
    {
        Button.Interactable = false;
        // Read before it is set, so that selecting a selected tab doesn't start the tween over.
        if (!_isSelected) SelectedTweener?.PlayFromStart();
        _isSelected = true;
    }

    public void Deselect()
    {
        Button.Interactable = true;
        if (_isSelected) SelectedTweener?.PlayReverseFromEnd();
        _isSelected = false;
    }

    protected override void ShowInternal()
    {
    }

    protected override void HideInternal()
    {
    }
}
