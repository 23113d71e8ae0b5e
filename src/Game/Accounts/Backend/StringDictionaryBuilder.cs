using System.Globalization;

namespace Brambleholt.Accounts;

/// <summary>The fields of a call, or what a player shows of himself: texts by name.</summary>
public sealed class StringDictionaryBuilder
{
    private readonly Dictionary<string, string> _data = [];

    public bool IsEmpty => _data.Count == 0;

    public StringDictionaryBuilder SetString(string key, string value)
    {
        _data[key] = value;
        return this;
    }

    public StringDictionaryBuilder SetLong(string key, long value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public StringDictionaryBuilder SetBool(string key, bool value) => SetString(key, value ? "true" : "false");

    public StringDictionaryBuilder SetEnum<T>(string key, T value) where T : struct, Enum => SetLong(key, Convert.ToInt64(value, CultureInfo.InvariantCulture));

    /// <summary>As a save writes it.</summary>
    public StringDictionaryBuilder SetDateTime(string key, DateTime value) => SetLong(key, value.ToBinary());

    public StringDictionaryBuilder SetJson<T>(string key, T value) => SetString(key, OnlineJson.Write(value));

    /// <summary>Only where there is something to say.</summary>
    public StringDictionaryBuilder SetKeys(string key, IReadOnlyCollection<string>? keys) => keys is { Count: > 0 } ? SetJson(key, keys) : this;

    public void Remove(string key) => _data.Remove(key);

    public Dictionary<string, string> Build() => new(_data);
}
