/*
 * Lets dictionaries be searched, filtered, mapped and filled by key and value together. The
 * searches scan in enumeration order, and the lookups of a single key or value rest on Find, whose
 * pair of defaults stands for no match. Filtering rests on RemoveAll, which changes the dictionary
 * it is given; Where spares its source by working on a copy. Get creates missing entries, and the
 * Add for lists builds on it to collect values under a key.
 */
namespace Brambleholt.Support;

/// <summary>Questions to dictionaries, and changes that lists already have.</summary>
public static class DictionaryQueries
{
    public static int Count<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate) where TKey : notnull
    {
        var count = 0;
        foreach (var (key, value) in dictionary)
            if (predicate(key, value)) count++;
        return count;
    }

    public static bool Exists<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate) where TKey : notnull
    {
        foreach (var (key, value) in dictionary)
            if (predicate(key, value)) return true;
        return false;
    }

    /// <summary>
    /// Ends at the first match. Without one the answer is a pair of defaults, which a caller can't
    /// tell from a stored pair that holds the same values.
    /// </summary>
    public static KeyValuePair<TKey, TValue> Find<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate) where TKey : notnull
    {
        foreach (var pair in dictionary)
            if (predicate(pair.Key, pair.Value)) return pair;
        return default;
    }

    /// <summary>
    /// With int keys, 0 means either that key 0 matched or that nothing did.
    /// </summary>
    public static TKey? FindKey<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate)
        where TKey : notnull => dictionary.Find(predicate).Key;

    public static TValue? FindValue<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate)
        where TKey : notnull => dictionary.Find(predicate).Value;

    /// <summary>
    /// Copies first and removes from the copy, so the source keeps its entries, and a null
    /// predicate still gives a separate dictionary.
    /// </summary>
    public static Dictionary<TKey, TValue> Where<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool>? predicate) where TKey : notnull =>
        new Dictionary<TKey, TValue>(dictionary).WhereNonAlloc(predicate);

    /// <summary>
    /// Removes what fails the predicate from the given dictionary and returns that same instance; a
    /// null predicate keeps everything.
    /// </summary>
    public static Dictionary<TKey, TValue> WhereNonAlloc<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool>? predicate) where TKey : notnull =>
        predicate is null ? dictionary : dictionary.RemoveAll((key, value) => !predicate(key, value));

    public static Dictionary<TKey, TValue> RemoveAll<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, bool> predicate) where TKey : notnull
    {
        // A dictionary allows removals while it is being read.
        foreach (var (key, value) in dictionary)
            if (predicate(key, value)) dictionary.Remove(key);
        return dictionary;
    }

    public static TKey? GetKey<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value) where TKey : notnull =>
        dictionary.FindKey((_, other) => EqualityComparer<TValue>.Default.Equals(other, value));

    public static bool TryGetKey<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value, out TKey? key) where TKey : notnull
    {
        key = dictionary.GetKey(value);
        // The key can't show a miss, because it is then just the default, so a second scan for the
        // value decides. Both scans use the default equality of TValue.
        return dictionary.ContainsValue(value);
    }

    /// <summary>The value under a key; a missing one is made and stored first.</summary>
    public static TValue Get<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key) where TKey : notnull where TValue : new() =>
        dictionary.Get(key, static () => new TValue());

    public static TValue Get<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key, Func<TValue> createValue) where TKey : notnull
    {
        // createValue runs only for a missing key, and its result is stored before it is returned.
        // A stored null counts as present.
        if (!dictionary.TryGetValue(key, out var value)) dictionary[key] = value = createValue();
        return value;
    }

    public static List<T> Select<TKey, TValue, T>(this Dictionary<TKey, TValue> dictionary, Func<TKey, TValue, T> selector) where TKey : notnull
    {
        var results = new List<T>(dictionary.Count);
        foreach (var (key, value) in dictionary) results.Add(selector(key, value));
        return results;
    }

    public static Dictionary<TKey, TValue> AddRange<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary, IEnumerable<KeyValuePair<TKey, TValue>> others) where TKey : notnull
    {
        // Add throws on a key that is already there; the pairs added before it stay in.
        foreach (var (key, value) in others) dictionary.Add(key, value);
        return dictionary;
    }

    /// <summary>Appends to the list under a key, which is made when it is missing.</summary>
    public static List<TValue> Add<TKey, TValue>(this Dictionary<TKey, List<TValue>> dictionary, TKey key, TValue value) where TKey : notnull
    {
        // Get has already stored the list it returns, so appending to it is enough.
        var list = dictionary.Get(key);
        list.Add(value);
        return list;
    }
}
