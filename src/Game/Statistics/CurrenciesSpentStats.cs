/*
 * Adds up what the player spent, in total and by groups of reasons, and counts the speedups.
 * CurrenciesSpent is the only way in: it reports each currency that has a sink to analytics, then
 * raises the overall total and every group that lists the reason. The groups overlap, so their sum
 * can be more than the total.
 */
namespace Brambleholt.Statistics;

/// <summary>All that was ever spent, some of it by what for.</summary>
public sealed class CurrenciesSpentStats : BaseStats
{
    private readonly User _user;
    private readonly AnalyticsProperties _analyticsProperties;
    private readonly TrackedCurrenciesProperty _total;
    private readonly TrackedIntProperty _speedupsExecuted;
    /// <summary>
    /// A list and not a dictionary by reason, because one reason may belong to several totals and
    /// one total may have several reasons.
    /// </summary>
    private readonly (TrackedCurrenciesProperty Total, CurrenciesSpentReason[] Reasons)[] _byReason;

    public CurrenciesSpentStats(StorageDictionary storage, User user, AnalyticsProperties analyticsProperties) : base(storage)
    {
        _user = user;
        _analyticsProperties = analyticsProperties;
        _total = Total("CurrenciesSpent");
        _byReason =
        [
            (Total("CurrenciesSpentMoreCashGoldPopup"), [CurrenciesSpentReason.CashExchange]),
            (Total("CurrenciesSpentExpansions"), [CurrenciesSpentReason.Expansion]),
            (Total("CurrenciesSpentInstantBuild"), [CurrenciesSpentReason.GoldBuildingInstant, CurrenciesSpentReason.CashBuildingInstant]),
            (Total("CurrenciesSpentCraneHire"), [CurrenciesSpentReason.CraneHire]),
            (Total("CurrenciesSpentInstantUpgrades"), [CurrenciesSpentReason.BuildingUpgradeInstant]),
            (Total("CurrenciesSpentSpeedups"), SpeedupReasons),
            (Total("CurrenciesSpentBuildSpeedups"), [CurrenciesSpentReason.SpeedupBuild]),
            (Total("CurrenciesSpentUpgradeSpeedups"), [CurrenciesSpentReason.SpeedupUpgrade]),
            (Total("CurrenciesSpentDemolishSpeedups"), [CurrenciesSpentReason.SpeedupDemolish]),
            (Total("CurrenciesSpentGoldBuildings"), [CurrenciesSpentReason.GoldBuilding, CurrenciesSpentReason.GoldBuildingInstant]),
            (Total("CurrenciesSpentCashBuildings"), [CurrenciesSpentReason.CashBuilding, CurrenciesSpentReason.CashBuildingInstant]),
        ];
        // Counts calls and not amounts: a speedup adds one, whatever it cost.
        _speedupsExecuted = Count("SpeedupsExecuted");
    }

    public TrackedPropertyReadOnly<Currencies> TotalCurrenciesSpent => _total;

    public TrackedPropertyReadOnly<int> SpeedupsExecuted => _speedupsExecuted;

    /// <summary>
    /// Serves both the speedup total and the speedup counter, so a reason added here reaches both.
    /// It would still need an entry of its own for a separate total.
    /// </summary>
    private static CurrenciesSpentReason[] SpeedupReasons { get; } =
        [CurrenciesSpentReason.SpeedupUpgrade, CurrenciesSpentReason.SpeedupBuild, CurrenciesSpentReason.SpeedupDemolish];

    public void CurrenciesSpent(Currencies currencies, CurrenciesSpentReason spentReason)
    {
        foreach (var currency in currencies)
        {
            var sinks = _analyticsProperties.GetSinks(_user, currency.ToCurrencyType());
            if (sinks != AnalyticsSinks.None) Analytics.SpendVirtualCurrency(currency.Name, spentReason, currency.Value, sinks);
        }

        _total.Increment(currencies);
        // Doesn't stop at the first match. 50 spent on GoldBuildingInstant add 50 to
        // CurrenciesSpentInstantBuild and 50 to CurrenciesSpentGoldBuildings, but only once 50 to
        // the overall total. A reason found in no group is in the overall total alone.
        foreach (var (total, reasons) in _byReason)
            if (reasons.Contains(spentReason)) total.Increment(currencies);
        if (SpeedupReasons.Contains(spentReason)) _speedupsExecuted.Increment(1);
    }
}
