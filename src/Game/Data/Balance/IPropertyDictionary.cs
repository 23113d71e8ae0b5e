namespace Brambleholt.Data;

/// <summary>A section of the balance data: values by key, and sections within it.</summary>
public interface IPropertyDictionary
{
    /// <summary>The dotted path from the root.</summary>
    string FullBaseKey { get; }

    string BaseKey { get; }

    string? Type { get; }

    bool TryGetNestedPropertyDictionary(string baseKey, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IPropertyDictionary? propertyDictionary);

    T GetNestedPropertyDictionary<T>(string baseKey, Func<IPropertyDictionary, T> converter);

    bool HasNestedPropertyDictionary(string baseKey);

    IReadOnlyList<T> GetAllNestedPropertyDictionariesWithType<T>(string type, Func<IPropertyDictionary, T> converter);

    /// <summary>A value that must be there.</summary>
    T GetProperty<T>(string key);

    /// <summary>A value that may be missing; one that is there but can't be read is a fault all the same.</summary>
    T GetOptionalProperty<T>(string key, T defaultValue);

    IReadOnlyList<T> GetPropertyList<T>(string key);

    IReadOnlyList<T> GetOptionalPropertyList<T>(string key);

    bool HasProperty(string key);
}

/// <summary>The root, whose sections belong to features or, by their type, to catalogues.</summary>
public interface IPropertyDictionaryRoot
{
    bool HasPropertyDictionary(string baseKey);

    bool TryGetPropertyDictionary(string baseKey, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IPropertyDictionary? propertyDictionary);

    IPropertyDictionary GetPropertyDictionary(string baseKey);

    /// <summary>In the order of the file.</summary>
    IReadOnlyList<T> GetPropertyDictionariesWithType<T>(string type, Func<IPropertyDictionary, T> converter);
}

/// <summary>Somebody who may change values of the balance data from afar.</summary>
public interface IPropertyOverrideProvider
{
    /// <summary>Values by dotted path.</summary>
    IReadOnlyDictionary<string, string>? GetPropertyOverrides();
}
