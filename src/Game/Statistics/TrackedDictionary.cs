/*
 * Maps string keys to tracked values, for figures whose keys aren't fixed beforehand. Saved values
 * are wrapped at construction, GetValue adds what is missing, and ToDictionary turns it all back
 * into plain values.
 */
namespace Brambleholt.Statistics;

/// <summary>One tracked value for each key. Asking for a key makes its entry, so that a listener never comes too early.</summary>
public abstract class TrackedDictionary<TProperty, TValue> where TProperty : TrackedPropertyReadOnly<TValue>
{
    private readonly Dictionary<string, TProperty> _values = new(StringComparer.Ordinal);
    /// <summary>
    /// Called once per missing key, so each key gets an object of its own and listeners of one
    /// don't hear another.
    /// </summary>
    private readonly Func<TProperty> _createEmpty;

    protected TrackedDictionary(IReadOnlyDictionary<string, TValue> values, Func<TValue, TProperty> create, Func<TProperty> createEmpty)
    {
        _createEmpty = createEmpty;
        foreach (var (key, value) in values) _values.Add(key, create(value));
    }

    public TProperty GetValue(string key)
    {
        if (!_values.TryGetValue(key, out var property)) _values[key] = property = _createEmpty();
        return property;
    }

    /// <summary>
    /// Keys that were only asked for are included too, with their empty value, such as 0 for
    /// numbers.
    /// </summary>
    public Dictionary<string, TValue> ToDictionary() => _values.ToDictionary(pair => pair.Key, pair => pair.Value.Value);
}

public sealed class TrackedDictionaryIntProperty(IReadOnlyDictionary<string, int> values)
    : TrackedDictionary<TrackedIntProperty, int>(values, value => new(value), () => new(0));

public sealed class TrackedDictionaryCurrenciesProperty(IReadOnlyDictionary<string, Currencies> values)
    : TrackedDictionary<TrackedCurrenciesProperty, Currencies>(values, value => new(value), () => new(new Currencies()));
