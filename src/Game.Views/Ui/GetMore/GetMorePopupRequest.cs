namespace Brambleholt.Ui;

/// <summary>Something has run out: offers more of it for gold.</summary>
public sealed class GetMorePopupRequest(CurrencyType currencyType, Action? onPurchaseSuccessful = null) : PopupRequest
{
    public CurrencyType CurrencyType => currencyType;

    /// <summary>The popup then closes by itself.</summary>
    public Action? OnPurchaseSuccessful => onPurchaseSuccessful;
}
