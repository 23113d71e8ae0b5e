namespace Brambleholt.Popups;

/// <summary>The player has too little gold or coins for something: offers packs that cover it.</summary>
/// <param name="currencyType">What is missing; gold first when both are.</param>
public sealed class GetMoreCurrencyIAPPopupRequest(CurrencyType currencyType, Shortage shortage) : PopupRequest(enqueue: false)
{
    public CurrencyType CurrencyType => currencyType;

    /// <summary>What he wanted it for goes on when he has enough.</summary>
    public Shortage Shortage => shortage;
}
