using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>
/// Questions to what <see cref="Json"/> has read. A value counts only as the kind that it was read as, so no number is an
/// <see cref="int"/>, and a whole one is no <see cref="double"/> unless a floating number is asked for.
/// </summary>
public static class MiniJSONHelper
{
    public static bool TryDeserializeJson<T>(string? json, [MaybeNullWhen(false)] out T value) => TryCast(Json.Deserialize(json), out value);

    public static bool TryGetFromDictionary<T>(string key, IReadOnlyDictionary<string, object?> dictionary, [MaybeNullWhen(false)] out T value) =>
        TryCast(dictionary.GetValueOrDefault(key), out value);

    public static T GetFromDictionary<T>(string key, IReadOnlyDictionary<string, object?> dictionary, T defaultValue) =>
        TryGetFromDictionary(key, dictionary, out T? value) ? value! : defaultValue;

    public static bool TryGetFromDictionary(string key, IReadOnlyDictionary<string, object?> dictionary, out double value)
    {
        var found = dictionary.GetValueOrDefault(key);
        value = found switch { double floating => floating, long integer => integer, _ => 0.0 };
        return found is double or long;
    }

    public static double GetFromDictionary(string key, IReadOnlyDictionary<string, object?> dictionary, double defaultValue) =>
        TryGetFromDictionary(key, dictionary, out var value) ? value : defaultValue;

    public static bool TryCast<T>(object? value, [MaybeNullWhen(false)] out T result)
    {
        result = value is T typed ? typed : default;
        return value is T;
    }

    /// <summary>All items or none.</summary>
    public static bool TryCastList<T>(IReadOnlyList<object?> list, [NotNullWhen(true)] out List<T>? result)
    {
        result = list.All(item => item is T) ? [.. list.Cast<T>()] : null;
        return result is not null;
    }
}
