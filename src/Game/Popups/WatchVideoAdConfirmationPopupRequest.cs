namespace Brambleholt.Popups;

/// <summary>Asks whether the player wants to watch a film for something.</summary>
public sealed class WatchVideoAdConfirmationPopupRequest(Currency reward, Action onConfirm) : PopupRequest
{
    public Currency Reward => reward;

    public Action OnConfirm => onConfirm;
}
