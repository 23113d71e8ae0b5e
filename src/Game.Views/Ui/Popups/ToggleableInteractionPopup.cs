/*
 * Ties the closing of a popup to a single flag that also switches its buttons. Opening sets the
 * flag and closing clears it; in between a subclass turns it off while it waits, and the ordinary
 * close is ignored until it is on again.
 */
namespace Brambleholt.Ui;

/// <summary>A popup that can't be used while it is waiting for something.</summary>
public abstract class ToggleableInteractionPopup<T>(PopupShell shell) : Popup<T>(shell) where T : PopupRequest
{
    private bool _interactable = true;

    /// <summary>All that rest together.</summary>
    protected abstract IReadOnlyList<OMBButton> InteractionButtons { get; }

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            // The buttons are read afresh on each change, so the subclass must have its list ready
            // before the popup first opens.
            foreach (var button in InteractionButtons) button.Interactable = value;
        }
    }

    public override void OnCloseClicked()
    {
        if (Interactable) ForceClose();
    }

    /// <summary>
    /// Skips the check on the flag, for closing while the buttons are still off.
    /// </summary>
    public void ForceClose() => base.OnCloseClicked();

    protected override void OnPopupOpen(PopupRequest request) => Interactable = true;

    protected override void OnPopupClose(bool instant) => Interactable = false;
}
