/*
 * Decides what a new park begins with and pays it once. StartingCurrenciesManager restores or
 * creates the two rewards; then it either leaves them open for somebody to offer the doubling, or
 * multiplies and collects them at once. CollectAllCurrencies hands them to GameState and marks
 * them as collected. Until then Serialize stores the rewards themselves, afterwards only the mark.
 */
using System.Globalization;

namespace Brambleholt.Core;

/// <summary>The gold that a new park begins with, which may be tried out in groups.</summary>
public sealed class StartingGoldAbTestProperties(IPropertyDictionaryRoot root)
    : LocalAbTestProperties<long>(root.GetPropertyDictionary("startingGoldAbTest"))
{
    public override string ValueToString(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Text that is no whole number becomes 0 instead of an exception. Group separators are
    /// allowed, so "1,000" reads as 1000 on machines of any language.
    /// </summary>
    public override long StringToValue(string text) =>
        long.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var value) ? value : 0L;
}

public sealed class StartingCurrenciesProperties(IPropertyDictionaryRoot root)
{
    private readonly IPropertyDictionary _section = root.GetPropertyDictionary("startingCurrencies");

    public long CashValue => _section.GetProperty<long>("cashValue");

    /// <summary>Where half of it is paid, and a film brings the other half.</summary>
    public IReadOnlyList<string> DoubleWithVideoActiveInCountries => _section.GetPropertyList<string>("doubleWithVideoActiveInCountries");

    public StartingGoldAbTestProperties StartingGoldAbTestProperties { get; } = new(root);
}

/// <summary>Gives a new park its first coins and diamonds, once. In some countries somebody asks first whether it shall be twice as much.</summary>
public sealed class StartingCurrenciesManager : IStorable
{
    private const string StartingCashKey = "StartingCash";
    private const string StartingGoldKey = "StartingGold";
    private const string HasCollectedAllCurrenciesKey = "HasCollectedAllCurrencies";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;

    /// <param name="isGreeted">Somebody will meet the player, and can ask him.</param>
    public StartingCurrenciesManager(
        StorageDictionary storage, GameState gameState, VideoAdsManager films, GameEventSequenceManager events, StartingCurrenciesProperties properties,
        LocalAbTestManager localAbTestManager, bool isGreeted)
    {
        (_storage, _gameState) = (storage, gameState);
        HasCollectedAllCurrencies = storage.Get(HasCollectedAllCurrenciesKey, false);
        // The amount is passed as a function, so it is worked out only if no reward is stored. An
        // open reward is thus restored from its own node, even if the properties have changed
        // since.
        StartingCashReward = Restore(StartingCashKey, () => Currency.CashCurrency(properties.CashValue));
        // For the same reason the test group is asked for its value only when there is no stored
        // gold reward.
        StartingGoldReward = Restore(StartingGoldKey, () => Currency.GoldCurrency(localAbTestManager.GetValue(properties.StartingGoldAbTestProperties)));
        // Three cases: already collected, nothing to do; greeted in a listed country, the rewards
        // stay open until CollectAllCurrencies is called; otherwise the lines below run. The
        // country alone is not enough, as without a greeter nobody would ask.
        if (HasCollectedAllCurrencies || isGreeted && properties.DoubleWithVideoActiveInCountries.Contains(Machine.Current.Country)) return;
        // Multiplying has to come before collecting, which takes the amounts as they are at that
        // moment.
        StartingCashReward.MultiplyWithoutVideo(byUserInput: false);
        StartingGoldReward.MultiplyWithoutVideo(byUserInput: false);
        CollectAllCurrencies();

        VideoMultipliedReward Restore(string key, Func<Currency> getAmount) => storage.TryGetStorageDict(key, out var node)
            ? new VideoMultipliedReward(node, films, events, VideoSource.DoubleStartingCurrencies)
            : new VideoMultipliedReward(films, events, getAmount(), 2m, VideoSource.DoubleStartingCurrencies, isMultiplied: false);
    }

    public VideoMultipliedReward StartingCashReward { get; }

    public VideoMultipliedReward StartingGoldReward { get; }

    public bool HasCollectedAllCurrencies { get; private set; }

    public void CollectAllCurrencies()
    {
        if (HasCollectedAllCurrencies) return;
        // Set before the payment, so that a listener who calls this again while the money is being
        // earned does not pay twice.
        HasCollectedAllCurrencies = true;
        _gameState.EarnCurrencies(
            new Currencies(StartingCashReward.Currency, StartingGoldReward.Currency),
            CurrenciesEarnedReason.StartingCurrencies,
            FlyingCurrenciesData.Default);
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(HasCollectedAllCurrenciesKey, HasCollectedAllCurrencies);
        if (HasCollectedAllCurrencies)
        {
            // Once paid, the stored rewards are of no more use. The next start builds fresh ones
            // from the properties, but the mark keeps them from being paid.
            _storage.Remove(StartingCashKey);
            _storage.Remove(StartingGoldKey);
        }
        else
        {
            // Still open: the rewards are stored as they stand, so the offer can go on after a
            // restart.
            _storage.Set(StartingCashKey, StartingCashReward.Serialize());
            _storage.Set(StartingGoldKey, StartingGoldReward.Serialize());
        }

        return _storage;
    }
}
