namespace Brambleholt.Support;

/// <summary>
/// Looks by key: what a rarity, a currency or a season looks like is written down in one collection of its own and found
/// through the collection's class. An entry that is missing is named in the log and answers nothing.
/// </summary>
public abstract class AssetCollection<TKey, TValue, TSelf>
    where TKey : notnull
    where TSelf : AssetCollection<TKey, TValue, TSelf>, new()
{
    private static Dictionary<TKey, TValue>? _cache;

    /// <summary>In the order in which they are written; the first of a key counts.</summary>
    protected abstract IEnumerable<(TKey Key, TValue Value)> Assets { get; }

    private static Dictionary<TKey, TValue> Cache => _cache ??= BuildAssetCache();

    public static bool ContainsAsset(TKey key) => Cache.ContainsKey(key);

    public static TValue? GetAsset(TKey key)
    {
        if (Cache.TryGetValue(key, out var value)) return value;
        Log.Warning($"Couldn't find asset '{key}' in '{typeof(TSelf).Name}' Asset Collection");
        return default;
    }

    /// <summary>Another look for a key, for as long as the program runs.</summary>
    public static void UpdateAsset(TKey key, TValue value) => Cache[key] = value;

    private static Dictionary<TKey, TValue> BuildAssetCache()
    {
        var cache = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in new TSelf().Assets)
            if (!cache.TryAdd(key, value)) Log.Error($"Duplicate asset '{key}' in '{typeof(TSelf).Name}'");
        return cache;
    }
}
