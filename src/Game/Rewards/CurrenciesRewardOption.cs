/*
 * Holds the money part of a reward as one Currencies value. Whatever changes it, be it Add, Remove
 * or Multiply, puts the result of a calculation in its place. The constructors start from an empty
 * value and go through Add, so they follow the same rules as later additions. Serialize writes
 * under the key that the storage constructor reads.
 */
namespace Brambleholt.Rewards;

public sealed class CurrenciesRewardOption : IRewardOption
{
    private const string CurrenciesStorageKey = "Currencies";

    public CurrenciesRewardOption(params ReadOnlySpan<Currency> currencies)
    {
        foreach (var currency in currencies) Add(currency);
    }

    public CurrenciesRewardOption(Currencies currencies) => Add(currencies);

    public CurrenciesRewardOption(StorageDictionary storage) => Add(storage.GetCurrencies(CurrenciesStorageKey));

    public Currencies Rewards { get; private set; } = new();

    public bool IsEmpty => Rewards.IsEmpty();

    /// <summary>
    /// Counts kinds of currency, not amounts: 100 gold and 2500 cash make 2.
    /// </summary>
    public int RewardCount => Rewards.KeyCount;

    public int DistinctRewardCount => Rewards.KeyCount;

    public bool HasLegendaryReward => false;

    public static CurrenciesRewardOption operator +(CurrenciesRewardOption a, CurrenciesRewardOption b) => new((a.Rewards + b.Rewards)!);

    public static CurrenciesRewardOption operator -(CurrenciesRewardOption a, CurrenciesRewardOption b) => new((a.Rewards - b.Rewards)!);

    /// <summary>What is no currency is left out.</summary>
    public void Add(Currency currency)
    {
        if (currency.IsValid) Rewards = (Rewards + currency)!;
    }

    public void Add(Currencies currencies) => Rewards = (Rewards + currencies)!;

    public void Remove(Currency currency)
    {
        // TryGetFirstReward relies on this check: with nothing left it passes the invalid currency
        // here.
        if (currency.IsValid) Rewards = (Rewards - currency)!;
    }

    public void Multiply(decimal multiplier) => Rewards = (Rewards * multiplier)!;

    /// <summary>
    /// Goes by type alone, so a listed currency disappears whatever its amount.
    /// </summary>
    public void Remove(IReadOnlyCollection<CurrencyType> types) =>
        Rewards = new Currencies([.. Rewards.Where(currency => !types.Contains(currency.ToCurrencyType()))]);

    /// <summary>Always answers: nobody gets nothing from money, only the invalid currency.</summary>
    public bool TryGetFirstReward(out object? reward, bool removeReward = false)
    {
        // The index is read only when there is a key. What comes out is the whole amount of that
        // currency, not a single coin.
        var first = Rewards.KeyCount > 0 ? Rewards[0] : Currency.Invalid;
        reward = first;
        if (removeReward) Remove(first);
        return true;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(CurrenciesStorageKey, Rewards);
        return storage;
    }
}
