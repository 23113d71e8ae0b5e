namespace Brambleholt.Statistics;

/// <summary>All that was ever earned, some of it by how.</summary>
public sealed class CurrenciesEarnedStats : BaseStats
{
    private readonly User _user;
    private readonly AnalyticsProperties _analyticsProperties;
    private readonly TrackedCurrenciesProperty _total;
    private readonly Dictionary<CurrenciesEarnedReason, TrackedCurrenciesProperty> _byReason;

    public CurrenciesEarnedStats(StorageDictionary storage, User user, AnalyticsProperties analyticsProperties) : base(storage)
    {
        _user = user;
        _analyticsProperties = analyticsProperties;
        _total = Total("CurrenciesEarned");
        _byReason = new Dictionary<CurrenciesEarnedReason, TrackedCurrenciesProperty>
        {
            [CurrenciesEarnedReason.WalkerBalloon] = Total("CurrenciesEarnedWalkerBalloons"),
            [CurrenciesEarnedReason.ExpansionChest] = Total("CurrenciesEarnedExpansionChests"),
            [CurrenciesEarnedReason.BuildingUpgrade] = Total("CurrenciesEarnedUpgrades"),
        };
    }

    public TrackedPropertyReadOnly<Currencies> TotalCurrenciesEarned => _total;

    public Currencies CurrenciesEarnedWalkerBalloons => _byReason[CurrenciesEarnedReason.WalkerBalloon].Value;

    public Currencies CurrenciesEarnedExpansionChests => _byReason[CurrenciesEarnedReason.ExpansionChest].Value;

    public Currencies CurrenciesEarnedUpgrades => _byReason[CurrenciesEarnedReason.BuildingUpgrade].Value;

    public void CurrenciesEarned(Currencies currencies, CurrenciesEarnedReason earnedReason, Currencies currentBalance)
    {
        foreach (var currency in currencies)
        {
            var sinks = _analyticsProperties.GetSinks(_user, currency.ToCurrencyType());
            if (sinks == AnalyticsSinks.None) continue;
            Analytics.EarnVirtualCurrency(currency.Name, earnedReason, currency.Value, currentBalance.GetValue(currency.Name), sinks);
        }

        _total.Increment(currencies);
        if (_byReason.TryGetValue(earnedReason, out var total)) total.Increment(currencies);
    }
}
