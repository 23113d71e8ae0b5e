namespace Brambleholt.Ui;

/// <summary>Trades cards for dust or parts for bolts, and the other way round.</summary>
public sealed class ConvertEntityCurrencyPopupRequest(EntityCurrency entityCurrency) : PopupRequest
{
    public EntityCurrency EntityCurrency => entityCurrency;

    public string AnalyticsScreenName => entityCurrency is Part ? "convert_part" : "convert_card";
}
