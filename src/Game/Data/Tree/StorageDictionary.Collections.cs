namespace Brambleholt.Data;

/// <summary>Lists and maps of values and of model objects. Readers answer copies, so a result may be changed freely.</summary>
public sealed partial class StorageDictionary
{
    public delegate bool TryDeserializeDelegate<TModel>(StorageDictionary storage, out TModel? model);

    public void SetCollection<T>(string key, IEnumerable<T> values)
    {
        CheckKind<T>(key);
        var list = new List<object?>();
        foreach (var value in values ?? throw Absent(key)) list.Add(value ?? throw Absent($"{key}[{list.Count}]"));
        Put(key, list);
    }

    public List<T> GetList<T>(string key)
    {
        var stored = GetOrAdd(key, static () => new List<object?>());
        var list = new List<T>(stored.Count);
        for (var i = 0; i < stored.Count; i++)
            list.Add(stored[i] is T value ? value : throw WrongKind($"{key}[{i}]", stored[i], typeof(T)));
        return list;
    }

    public HashSet<T> GetHashSet<T>(string key) => [.. GetList<T>(key)];

    public void SetDictionary<T>(string key, IEnumerable<KeyValuePair<string, T>> values)
    {
        CheckKind<T>(key);
        var map = new Dictionary<string, object?>(StringComparer.Ordinal);
        foreach (var (name, value) in values ?? throw Absent(key)) map.Add(name, value ?? throw Absent($"{key}[{name}]"));
        Put(key, map);
    }

    public Dictionary<string, T> GetDictionary<T>(string key)
    {
        var stored = GetOrAdd(key, static () => new Dictionary<string, object?>(StringComparer.Ordinal));
        var map = new Dictionary<string, T>(stored.Count);
        foreach (var (name, value) in stored) map.Add(name, value is T typed ? typed : throw WrongKind($"{key}[{name}]", value, typeof(T)));
        return map;
    }

    public void SetModels<T>(string key, IEnumerable<T> values) where T : IStorable =>
        SetCollection(key, values.Select(value => Write(value)));

    /// <summary>Each model under a key of its own; two with the same key are a fault and change nothing.</summary>
    public void SetModels<T>(string key, IEnumerable<T> values, Func<T, string> getKey) where T : IStorable =>
        SetDictionary(key, values.Select(value => KeyValuePair.Create(getKey(value), Write(value))));

    public void SetModels<T>(string key, IReadOnlyDictionary<string, T> values) where T : IStorable =>
        SetDictionary(key, values.Select(pair => KeyValuePair.Create(pair.Key, Write(pair.Value))));

    public TModel? GetModelOrDefault<TModel>(string key, Func<StorageDictionary, TModel> factoryMethod) =>
        TryGetStorageDict(key, out var node) ? factoryMethod(node) : default;

    public TModel GetOrCreateModel<TModel>(string key, Func<StorageDictionary, TModel> factoryMethod, Func<TModel> createNew) =>
        TryGetStorageDict(key, out var node) ? factoryMethod(node) : createNew();

    /// <summary>
    /// A building, an animal: something that makes sense without its neighbours. One that can't be read is made anew, where it was,
    /// and takes nothing else with it.
    /// </summary>
    public TModel GetPart<TModel>(string key, Func<StorageDictionary, TModel> factoryMethod)
    {
        try
        {
            return factoryMethod(GetStorageDict(key));
        }
        catch (Exception exception)
        {
            Log.Error($"A {typeof(TModel).Name} can't be read and is made anew: {exception}");
            var made = new StorageDictionary();
            Set(key, made);
            return factoryMethod(made);
        }
    }

    public List<TModel> GetModels<TModel>(string key, Func<StorageDictionary, TModel> factoryMethod) =>
        GetList<Dictionary<string, object?>>(key).ConvertAll(map => factoryMethod(new StorageDictionary(map)));

    /// <summary>Leaves out what can't be read any more.</summary>
    public List<TModel> GetModelsWithoutNulls<TModel>(string key, TryDeserializeDelegate<TModel> factoryMethod)
    {
        var models = new List<TModel>();
        foreach (var map in GetList<Dictionary<string, object?>>(key))
            if (factoryMethod(new StorageDictionary(map), out var model) && model is not null) models.Add(model);
        return models;
    }

    public Dictionary<string, TModel> GetDictionaryModels<TModel>(string key, Func<StorageDictionary, TModel> factoryMethod) =>
        GetDictionary<Dictionary<string, object?>>(key).ToDictionary(pair => pair.Key, pair => factoryMethod(new StorageDictionary(pair.Value)));

    /// <summary>One model for each item of a list, from the child node that the item's key names.</summary>
    public List<TField> Get<T, TField>(
        string key, IReadOnlyList<T> list, Func<T, string> getKey, Func<StorageDictionary, T, TField?> factoryMethod)
    {
        var node = GetStorageDict(key);
        var fields = new List<TField>();
        foreach (var item in list)
            if (factoryMethod(node.GetStorageDict(getKey(item)), item) is { } field) fields.Add(field);
        return fields;
    }

    /// <summary>Told to whoever stores it: once it lies in the tree, nothing at all could be saved.</summary>
    private static void CheckKind<T>(string key)
    {
        if (!TreeWriter.CanWrite(typeof(T))) throw new ArgumentException($"'{key}' can't hold values of type {typeof(T)}: it is not a storable type.");
    }
}
