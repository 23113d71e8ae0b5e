namespace Brambleholt.Ui;

/// <summary>The gold or the coins at the top of the screen, with a button for more.</summary>
public sealed class HUDCurrencyBar : CurrencyBalanceView
{
    private PopupManager? _popupManager;

    public HUDCurrencyBar(CurrencyType currencyType) => CurrencyType = currencyType;

    public void Initialize(PopupManager popupManager, GameState gameState)
    {
        _popupManager = popupManager;
        Follow(gameState, gameState.Balance.GetValue(CurrencyType));
    }

    /// <summary>Until the shop sells currencies, there is nothing to open.</summary>
    public void OnPlusButtonClicked() => _popupManager?.RequestInActiveSequence(GenericPopupRequest.CreateWIPRequest());
}
