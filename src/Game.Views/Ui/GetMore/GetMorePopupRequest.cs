namespace Brambleholt.Ui;

/// <summary>Something has run out: offers more of it for gold.</summary>
public sealed class GetMorePopupRequest(CurrencyType currencyType, Shortage? shortage = null) : PopupRequest
{
    public CurrencyType CurrencyType => currencyType;

    /// <summary>What the player was about to buy. It goes on when he has enough.</summary>
    public Shortage? Shortage => shortage;
}
