/*
 * Adds up what the player earned, in total, by a few reasons, and by the building, building type,
 * species or food storage it came from. There are two separate ways in: the overload with a reason
 * moves the totals and reports to analytics, while those with a building or species move only the
 * profits by source. Neither calls the other, so an earning that should appear in both needs both
 * calls. Each source is a Profits pair, one dictionary for times and one for sums, and the getters
 * read from the same pairs.
 */
namespace Brambleholt.Statistics;

/// <summary>All that was ever earned, some of it by how.</summary>
public sealed class CurrenciesEarnedStats : BaseStats
{
    private readonly User _user;
    private readonly AnalyticsProperties _analyticsProperties;
    private readonly TrackedCurrenciesProperty _total;
    /// <summary>
    /// Holds only the reasons that have a total of their own. The properties below index it
    /// directly, so each reason they name must be declared in the constructor.
    /// </summary>
    private readonly Dictionary<CurrenciesEarnedReason, TrackedCurrenciesProperty> _byReason;
    private readonly Profits _byBuilding;
    private readonly Profits _byBuildingType;
    private readonly Profits _bySpecies;
    private readonly Profits _byFoodStorage;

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
        // Each call declares two saved dictionaries, here TimesProfitCollectedFromSpecificBuilding
        // and TotalProfitCollectedFromSpecificBuilding.
        _byBuilding = CountProfits("SpecificBuilding");
        _byBuildingType = CountProfits("SpecificBuildingType");
        _bySpecies = CountProfits("SpecificSpecies");
        _byFoodStorage = CountProfits("FoodStorageBuilding");
    }

    public TrackedPropertyReadOnly<Currencies> TotalCurrenciesEarned => _total;

    public Currencies CurrenciesEarnedWalkerBalloons => _byReason[CurrenciesEarnedReason.WalkerBalloon].Value;

    public Currencies CurrenciesEarnedExpansionChests => _byReason[CurrenciesEarnedReason.ExpansionChest].Value;

    public Currencies CurrenciesEarnedUpgrades => _byReason[CurrenciesEarnedReason.BuildingUpgrade].Value;

    /// <summary>
    /// The name must be the building's BaseKey, since that is what the counts are stored under.
    /// </summary>
    public TrackedPropertyReadOnly<int> GetTimesBuildingCurrenciesEarned(string buildingName, CurrencyType currencyType) =>
        _byBuilding.GetTimes(buildingName, currencyType);

    public TrackedPropertyReadOnly<int> GetTimesBuildingCurrenciesEarned(BuildingType buildingType, CurrencyType currencyType) =>
        _byBuildingType.GetTimes(buildingType.ToString(), currencyType);

    public TrackedPropertyReadOnly<int> GetTimesFoodStorageCurrenciesEarned(FoodStorageType foodStorageType, CurrencyType currencyType) =>
        _byFoodStorage.GetTimes(foodStorageType.ToString(), currencyType);

    /// <summary>
    /// Expects the species' FullBaseKey, under which the profits are added.
    /// </summary>
    public TrackedPropertyReadOnly<int> GetTimesSpeciesCurrenciesEarned(string speciesName, CurrencyType currencyType) =>
        _bySpecies.GetTimes(speciesName, currencyType);

    public TrackedPropertyReadOnly<Currencies> GetTotalBuildingCurrenciesEarned(string buildingName) => _byBuilding.Totals.GetValue(buildingName);

    public TrackedPropertyReadOnly<Currencies> GetTotalSpeciesCurrenciesEarned(string speciesName) => _bySpecies.Totals.GetValue(speciesName);

    public TrackedPropertyReadOnly<Currencies> GetTotalCurrenciesEarned(BuildingType buildingType) => _byBuildingType.Totals.GetValue(buildingType.ToString());

    public TrackedPropertyReadOnly<Currencies> GetTotalCurrenciesEarned(FoodStorageType foodStorageType) =>
        _byFoodStorage.Totals.GetValue(foodStorageType.ToString());

    /// <summary>
    /// The balance is only passed on to analytics and changes no count.
    /// </summary>
    public void CurrenciesEarned(Currencies currencies, CurrenciesEarnedReason earnedReason, Currencies currentBalance)
    {
        foreach (var currency in currencies)
        {
            var sinks = _analyticsProperties.GetSinks(_user, currency.ToCurrencyType());
            // Skips the report for this currency alone. The totals below are raised whether or not
            // anything was reported.
            if (sinks == AnalyticsSinks.None) continue;
            Analytics.EarnVirtualCurrency(currency.Name, earnedReason, currency.Value, currentBalance.GetValue(currency.Name), sinks);
        }

        _total.Increment(currencies);
        // A reason without a total of its own is normal and shows up in the overall total only.
        if (_byReason.TryGetValue(earnedReason, out var total)) total.Increment(currencies);
    }

    /// <summary>A till was emptied. Where it holds a heap, its coins are counted; else that it was emptied.</summary>
    public void CurrenciesEarned(Currencies currencies, BuildingProperties building, bool isStackableCurrency)
    {
        _byBuilding.Add(building.BaseKey, currencies, isStackableCurrency);
        _byBuildingType.Add(building.BuildingType.ToString(), currencies, isStackableCurrency);
        // Food storages are counted a third time, by what they store, on top of their building and
        // building type.
        if (building is FoodStorageBuildingProperties foodStorage) _byFoodStorage.Add(foodStorage.FoodStorageType.ToString(), currencies, isStackableCurrency);
    }

    /// <summary>Animals have made the park better known.</summary>
    public void CurrenciesEarned(Currencies currencies, SpeciesProperties species) => _bySpecies.Add(species.FullBaseKey, currencies, countsAmounts: false);

    /// <summary>
    /// The text becomes part of two saved keys, so it must not change for an existing source.
    /// </summary>
    private Profits CountProfits(string from) => new(Counts($"TimesProfitCollectedFrom{from}"), Totals($"TotalProfitCollectedFrom{from}"));

    /// <summary>
    /// Times has an entry for each source and currency, Totals one for each source with all its
    /// currencies together.
    /// </summary>
    private sealed record Profits(TrackedDictionaryIntProperty Times, TrackedDictionaryCurrenciesProperty Totals)
    {
        /// <summary>
        /// Source and currency are joined without a separator. Reading and adding both come through
        /// here, which keeps their keys the same.
        /// </summary>
        public TrackedIntProperty GetTimes(string from, CurrencyType type) => Times.GetValue($"{from}{type}");

        public void Add(string from, Currencies currencies, bool countsAmounts)
        {
            // With 250 coins, Times grows by 250 when amounts count and by 1 when they don't;
            // Totals grows by 250 either way. Every currency in the till raises its own counter.
            // The cap keeps a larger amount within the range of int for the cast, while Totals
            // receives it in full.
            foreach (var currency in currencies) GetTimes(from, currency.ToCurrencyType()).Increment(countsAmounts ? (int)Math.Min(currency.Value, int.MaxValue) : 1);
            Totals.GetValue(from).Increment(currencies);
        }
    }
}
