namespace Brambleholt.Statistics;

/// <summary>
/// Counts of one feature, in a save node of their own. A count is declared once, with its key: it is read then, and written
/// with all others, in the order of declaration.
/// </summary>
public abstract class BaseStats(StorageDictionary storage) : IStorable
{
    private readonly List<Action> _writers = [];

    public StorageDictionary Serialize()
    {
        foreach (var write in _writers) write();
        return storage;
    }

    protected static string ConcatenateAmount(string identifier, int amount) =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{identifier}_{amount}");

    /// <summary>A part of the feature with a node of its own below this one.</summary>
    protected T Part<T>(string key, Func<StorageDictionary, T> create) where T : BaseStats
    {
        var part = create(storage.GetStorageDict(key));
        _writers.Add(() => storage.Set(key, part));
        return part;
    }

    protected TrackedIntProperty Count(string key)
    {
        var count = new TrackedIntProperty(storage.Get(key, 0));
        _writers.Add(() => storage.Set(key, count.Value));
        return count;
    }

    protected TrackedDecimalProperty Amount(string key)
    {
        var amount = new TrackedDecimalProperty(storage.Get(key, 0m));
        _writers.Add(() => storage.Set(key, amount.Value));
        return amount;
    }

    protected TrackedCurrenciesProperty Total(string key)
    {
        var total = new TrackedCurrenciesProperty(storage.GetCurrencies(key));
        _writers.Add(() => storage.Set(key, total.Value));
        return total;
    }

    protected TrackedDictionaryIntProperty Counts(string key)
    {
        var counts = new TrackedDictionaryIntProperty(storage.GetDictionary<int>(key));
        _writers.Add(() => storage.SetDictionary(key, counts.ToDictionary()));
        return counts;
    }

    protected TrackedDictionaryCurrenciesProperty Totals(string key)
    {
        var totals = new TrackedDictionaryCurrenciesProperty(storage.GetDictionaryModels(key, node => new Currencies(node)));
        _writers.Add(() => storage.SetModels(key, totals.ToDictionary()));
        return totals;
    }
}
