/*
 * Holds the balance data as a tree: each node keeps its own texts, its type and its child
 * sections. AddProperty builds the tree along dotted paths, and AddPropertyOverrides must come
 * after it, because it accepts changes only for keys already there. Reads go through Read, which
 * tries the override first and then the file's text, parsing anew at each call. The same class
 * serves as root and as section; the root has an empty full key.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>One section while it is being read and afterwards. Texts become values when they are asked for.</summary>
public sealed class PropertyDictionary(string baseKey, string fullBaseKey) : IPropertyDictionary, IPropertyDictionaryRoot
{
    public const string TypeKey = "type";

    private readonly Dictionary<string, string> _properties = new(StringComparer.Ordinal);
    /// <summary>
    /// Holds the same sections as the dictionary below, in the order they were first met;
    /// GetOrCreateChild must add to both.
    /// </summary>
    private readonly List<PropertyDictionary> _children = [];
    /// <summary>
    /// Kept apart from the file's texts so that Read can fall back on them when an override can't
    /// be parsed.
    /// </summary>
    private Dictionary<string, string>? _propertyOverrides;
    private Dictionary<string, PropertyDictionary>? _nestedPropertyDictionaries;

    public string FullBaseKey => fullBaseKey;

    public string BaseKey => baseKey;

    public string? Type { get; private set; }

    /// <summary>For those who check the data: every key, and every section in the order of the file.</summary>
    public IReadOnlyDictionary<string, string> Properties => _properties;

    public IReadOnlyList<PropertyDictionary> Children => _children;

    /// <summary>Stores a value under a dotted path, and makes the sections on the way.</summary>
    public void AddProperty(string key, string value)
    {
        // One section is peeled off at each level: "a.b.c" goes to child "a" as "b.c", then to its
        // child "b" as "c", where it is stored.
        if (TrySplitKey(key, out var section, out var rest)) GetOrCreateChild(section).AddProperty(rest, value);
        else if (key == TypeKey) Type = value;
        else if (!_properties.TryAdd(key, value)) throw new InvalidDataException($"The balance data has '{GetFullKey(key)}' twice.");
    }

    /// <summary>Takes a provider's values for keys that exist; who comes first keeps his.</summary>
    public void AddPropertyOverrides(IPropertyOverrideProvider provider)
    {
        foreach (var (key, value) in provider.GetPropertyOverrides() ?? new Dictionary<string, string>())
            AddPropertyOverride(provider.GetType().Name, key, value);
    }

    public bool TryGetNestedPropertyDictionary(string baseKey, [NotNullWhen(true)] out IPropertyDictionary? propertyDictionary)
    {
        // The dictionary is null until the first child is made, which counts as not found.
        propertyDictionary = _nestedPropertyDictionaries?.GetValueOrDefault(baseKey);
        return propertyDictionary is not null;
    }

    public T GetNestedPropertyDictionary<T>(string baseKey, Func<IPropertyDictionary, T> converter) => converter(GetPropertyDictionary(baseKey));

    public bool HasNestedPropertyDictionary(string baseKey) => TryGetNestedPropertyDictionary(baseKey, out _);

    public IReadOnlyList<T> GetAllNestedPropertyDictionariesWithType<T>(string type, Func<IPropertyDictionary, T> converter)
    {
        var results = new List<T>();
        // Looks at direct children only, not at sections deeper down. The converter runs at once,
        // so what it throws ends the whole call.
        foreach (var child in _children)
            if (child.Type == type) results.Add(converter(child));
        return results;
    }

    public T GetProperty<T>(string key) => Read(key, PropertiesParser.Parse<T>, typeof(T).Name);

    /// <summary>
    /// The default stands in only for an absent key; a text that can't be parsed still throws from
    /// Read.
    /// </summary>
    public T GetOptionalProperty<T>(string key, T defaultValue) => HasProperty(key) ? GetProperty<T>(key) : defaultValue;

    public IReadOnlyList<T> GetPropertyList<T>(string key) => Read(key, PropertiesParser.ParseList<T>, $"list of {typeof(T).Name}");

    public IReadOnlyList<T> GetOptionalPropertyList<T>(string key) => HasProperty(key) ? GetPropertyList<T>(key) : [];

    public bool HasProperty(string key) => _properties.ContainsKey(key);

    bool IPropertyDictionaryRoot.HasPropertyDictionary(string baseKey) => HasNestedPropertyDictionary(baseKey);

    bool IPropertyDictionaryRoot.TryGetPropertyDictionary(string baseKey, [NotNullWhen(true)] out IPropertyDictionary? propertyDictionary) =>
        TryGetNestedPropertyDictionary(baseKey, out propertyDictionary);

    public IPropertyDictionary GetPropertyDictionary(string baseKey) =>
        TryGetNestedPropertyDictionary(baseKey, out var child)
            ? child
            : throw new KeyNotFoundException($"Nested property dictionary does not exist '{GetFullKey(baseKey)}'");

    IReadOnlyList<T> IPropertyDictionaryRoot.GetPropertyDictionariesWithType<T>(string type, Func<IPropertyDictionary, T> converter) =>
        GetAllNestedPropertyDictionariesWithType(type, converter);

    private static bool TrySplitKey(string key, out string section, out string rest)
    {
        // Cuts at the first dot. A key without one, or with one at its very start, stays whole and
        // belongs to the current section.
        var dot = key.IndexOf('.');
        (section, rest) = dot > 0 ? (key[..dot], key[(dot + 1)..]) : ("", key);
        return dot > 0;
    }

    private PropertyDictionary GetOrCreateChild(string key)
    {
        _nestedPropertyDictionaries ??= new Dictionary<string, PropertyDictionary>(StringComparer.Ordinal);
        if (_nestedPropertyDictionaries.TryGetValue(key, out var child)) return child;
        // A child of the root takes its own key as full key, so that paths don't begin with a dot.
        child = new PropertyDictionary(key, fullBaseKey.Length == 0 ? key : $"{fullBaseKey}.{key}");
        _nestedPropertyDictionaries.Add(key, child);
        _children.Add(child);
        return child;
    }

    private void AddPropertyOverride(string context, string key, string value)
    {
        // Goes down only into sections that exist and makes none. If "x" is unknown, "x.y" stays
        // whole, is not found among the properties and ends in the warning below.
        if (TrySplitKey(key, out var section, out var rest) && _nestedPropertyDictionaries?.GetValueOrDefault(section) is { } child)
        {
            child.AddPropertyOverride(context, rest, value);
            return;
        }

        // Ends with the closing quote; the messages below supply the opening one.
        var place = $"{fullBaseKey}.{key} = {value}'";
        // Must come before the check for existence, because the type is not among the properties
        // and would be reported as an unknown key.
        if (key == TypeKey)
        {
            Log.Error($"Property override from '{context}' will be ignored. The key 'type' can not be overridden: '{place}");
        }
        else if (!_properties.ContainsKey(key))
        {
            Log.Warning($"Property override from '{context}' will be ignored. The key does not exist in the balance: '{place}");
        }
        else if (!(_propertyOverrides ??= new Dictionary<string, string>(StringComparer.Ordinal)).TryAdd(key, value))
        {
            Log.Warning($"Property override from '{context}' will be ignored. The key has already been overriden: '{place}");
        }
    }

    private T Read<T>(string key, Func<string, T> parse, string typeName)
    {
        // The key must be in the file even where an override is wanted, so this check comes first.
        if (!_properties.TryGetValue(key, out var text)) throw new KeyNotFoundException($"Property does not exist '{GetFullKey(key)}'");
        if (_propertyOverrides?.GetValueOrDefault(key) is { } changed)
        {
            try
            {
                return parse(changed);
            }
            catch (Exception exception)
            {
                // A bad override is logged and not thrown, and the file's text is used instead. As
                // nothing is cached, the message comes again at each read.
                Log.Error($"Failed to parse '{changed}' to '{typeName}': {exception.Message}");
            }
        }

        try
        {
            return parse(text);
        }
        catch (Exception exception)
        {
            // Adds the full path and the text, which the parser's own message may lack, and keeps
            // the cause as inner exception.
            throw new FormatException($"'{GetFullKey(key)} = {text}' is no {typeName}: {exception.Message}", exception);
        }
    }

    private string GetFullKey(string key) => $"{fullBaseKey}.{key}";
}
