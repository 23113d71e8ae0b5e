/*
 * Wraps a parsed JSON object and answers typed questions about its members. The type of the out
 * argument or of the default picks the overload, and the overloads end in two lookups: an exact
 * type match, or the floating one that also accepts whole numbers. The narrower number types are
 * converted from the long or double found there. A failed lookup gives false or the caller's
 * default.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>A JSON object that is asked for members of a kind. What is missing or of another kind is never an error.</summary>
public sealed class MiniJsonDictionary(Dictionary<string, object?> jsonDictionary)
{
    /// <summary>
    /// The wrapped dictionary itself, not a copy, so later changes to it show here and in every
    /// lookup.
    /// </summary>
    public IReadOnlyDictionary<string, object?> Dictionary => jsonDictionary;

    public static bool TryParseJson(string? json, [NotNullWhen(true)] out MiniJsonDictionary? dictionary) =>
        TryCastObject(Json.Deserialize(json), out dictionary);

    public static bool TryCastObject(object? value, [NotNullWhen(true)] out MiniJsonDictionary? dictionary)
    {
        // Null and every other type give false. The wrapper is new on each call but shares the
        // members it is given.
        dictionary = value is Dictionary<string, object?> members ? new MiniJsonDictionary(members) : null;
        return dictionary is not null;
    }

    public static bool TryCast<T>(object? value, [MaybeNullWhen(false)] out T result) => MiniJSONHelper.TryCast(value, out result);

    public static bool TryCastList<T>(IReadOnlyList<object?> list, [NotNullWhen(true)] out List<T>? result) =>
        MiniJSONHelper.TryCastList(list, out result);

    /// <summary>The value as it was read, if it is exactly of that kind.</summary>
    public bool TryGetValue<T>(string key, [MaybeNullWhen(false)] out T value) => MiniJSONHelper.TryGetFromDictionary(key, jsonDictionary, out value);

    /// <summary>
    /// The explicit type argument matters: without it the call would bind to this same overload and
    /// never return.
    /// </summary>
    public bool TryGetValue(string key, [NotNullWhen(true)] out string? value) => TryGetValue<string>(key, out value);

    public bool TryGetValue(string key, out bool value) => TryGetValue<bool>(key, out value);

    public bool TryGetValue(string key, out long value) => TryGetIntegerNumber(key, out value);

    /// <summary>The low half of the number.</summary>
    public bool TryGetValue(string key, out int value)
    {
        var isFound = TryGetIntegerNumber(key, out var number);
        // Cuts without failing: 4294967297, which is 2^32 + 1, gives 1 and still counts as found.
        // A missing member leaves 0.
        value = unchecked((int)number);
        return isFound;
    }

    public bool TryGetValue(string key, out double value) => TryGetFloatingPointNumber(key, out value);

    public bool TryGetValue(string key, out float value)
    {
        var isFound = TryGetFloatingPointNumber(key, out var number);
        // A double beyond the range of float becomes an infinity and still counts as found.
        value = (float)number;
        return isFound;
    }

    public bool TryGetValue(string key, out decimal value)
    {
        var isFound = TryGetFloatingPointNumber(key, out var number);
        value = ToDecimal(number);
        return isFound;
    }

    public string GetValue(string key, string defaultValue) => TryGetValue(key, out string? value) ? value : defaultValue;

    public bool GetValue(string key, bool defaultValue) => TryGetValue(key, out bool value) ? value : defaultValue;

    public long GetValue(string key, long defaultValue) => GetIntegerNumber(key, defaultValue);

    /// <summary>
    /// A whole default such as 1 selects this overload, so a member read as 5.0 isn't found and the
    /// answer is 1. With 1.0 as the default the double overload would return 5.
    /// </summary>
    public int GetValue(string key, int defaultValue) => TryGetValue(key, out int value) ? value : defaultValue;

    public double GetValue(string key, double defaultValue) => GetFloatingPointNumber(key, defaultValue);

    public float GetValue(string key, float defaultValue) => TryGetValue(key, out float value) ? value : defaultValue;

    public decimal GetValue(string key, decimal defaultValue) => TryGetValue(key, out decimal value) ? value : defaultValue;

    /// <summary>5 is one; 5.0 is none.</summary>
    public bool TryGetIntegerNumber(string key, out long value) => TryGetValue<long>(key, out value);

    public long GetIntegerNumber(string key, long defaultValue) => TryGetIntegerNumber(key, out var value) ? value : defaultValue;

    /// <summary>
    /// Takes a double as it is and widens a long, so both 5.0 and 5 are found as 5.0.
    /// </summary>
    public bool TryGetFloatingPointNumber(string key, out double value) => MiniJSONHelper.TryGetFromDictionary(key, jsonDictionary, out value);

    public double GetFloatingPointNumber(string key, double defaultValue) => TryGetFloatingPointNumber(key, out var value) ? value : defaultValue;

    public bool TryGetNestedDictionary(string key, [NotNullWhen(true)] out MiniJsonDictionary? value) =>
        TryCastObject(jsonDictionary.GetValueOrDefault(key), out value);

    public bool TryGetList(string key, [NotNullWhen(true)] out List<string>? value)
    {
        // Needed because the cast is skipped when the member is missing or no list.
        value = null;
        // One item that isn't a string, null included, fails the whole list: ["a", 1] gives false
        // and null. An empty list succeeds.
        return TryGetValue<List<object?>>(key, out var list) && TryCastList(list, out value);
    }

    /// <summary>
    /// Clamps first, since the cast throws on overflow; 1e30 gives decimal.MaxValue. The
    /// comparisons include equality because decimal.MaxValue rounds up to 2^96 as a double, one
    /// more than a decimal can hold.
    /// </summary>
    private static decimal ToDecimal(double number) =>
        number >= (double)decimal.MaxValue ? decimal.MaxValue : number <= (double)decimal.MinValue ? decimal.MinValue : (decimal)number;
}
