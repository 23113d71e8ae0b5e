using System.Globalization;

namespace Brambleholt.Core;

/// <summary>The gold that a new park begins with, which may be tried out in groups.</summary>
public sealed class StartingGoldAbTestProperties(IPropertyDictionaryRoot root)
    : LocalAbTestProperties<long>(root.GetPropertyDictionary("startingGoldAbTest"))
{
    public override string ValueToString(long value) => value.ToString(CultureInfo.InvariantCulture);

    public override long StringToValue(string text) =>
        long.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var value) ? value : 0L;
}

public sealed class StartingCurrenciesProperties(IPropertyDictionaryRoot root)
{
    public long CashValue { get; } = root.GetPropertyDictionary("startingCurrencies").GetProperty<long>("cashValue");

    public StartingGoldAbTestProperties StartingGoldAbTestProperties { get; } = new(root);
}

/// <summary>Gives a new park its first coins, once.</summary>
public sealed class StartingCurrenciesManager : IStorable
{
    private const string HasCollectedAllCurrenciesKey = "HasCollectedAllCurrencies";

    private readonly StorageDictionary _storage;

    public StartingCurrenciesManager(
        StorageDictionary storage, GameState gameState, StartingCurrenciesProperties properties, LocalAbTestManager localAbTestManager)
    {
        _storage = storage;
        if (storage.Get(HasCollectedAllCurrenciesKey, false)) return;
        var gold = localAbTestManager.GetValue(properties.StartingGoldAbTestProperties);
        gameState.EarnCurrencies(
            new Currencies(Currency.CashCurrency(properties.CashValue), Currency.GoldCurrency(gold)),
            CurrenciesEarnedReason.StartingCurrencies,
            FlyingCurrenciesData.Default);
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(HasCollectedAllCurrenciesKey, true);
        return _storage;
    }
}
