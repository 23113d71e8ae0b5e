namespace Brambleholt.Popups;

public enum CurrencyIAPShopPopupTabType
{
    Events = 0,
    CombiDeals = 1,
    Gold = 2,
    Cash = 3,
}

/// <summary>Opens the Rangers' Store where a currency, or a product, is sold.</summary>
public sealed class CurrencyIAPShopPopupRequest : PopupRequest
{
    public CurrencyIAPShopPopupRequest(CurrencyIAPShopPopupTabType tab) : base(enqueue: false) => Tab = tab;

    public CurrencyIAPShopPopupRequest(CurrencyType? currencyType)
        : this(currencyType switch
        {
            CurrencyType.Cash => CurrencyIAPShopPopupTabType.Cash,
            CurrencyType.Gold => CurrencyIAPShopPopupTabType.Gold,
            _ => CurrencyIAPShopPopupTabType.Events,
        })
    {
    }

    public CurrencyIAPShopPopupRequest(string gameProductName) : this(CurrencyIAPShopPopupTabType.Events) => GameProductName = gameProductName;

    public CurrencyIAPShopPopupTabType Tab { get; }

    /// <summary>What the player was told of; empty when he merely looks around.</summary>
    public string GameProductName { get; } = "";
}
