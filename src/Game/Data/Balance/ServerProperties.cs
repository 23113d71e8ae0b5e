/*
 * Parses the reply into a map when built, then picks out the entries that begin with "property."
 * and strips that prefix. A null text gives empty maps, and lines without "=" are passed over.
 */
namespace Brambleholt.Data;

/// <summary>A server's reply of "key = value" lines, and the changes to the balance data in it.</summary>
public sealed class ServerProperties
{
    public const string OverriddenPropertiesPrefix = "property.";
    public const string ABGroupKey = "abgroup";
    public const string DefaultABGroupValue = "notset";

    private readonly Dictionary<string, string> _properties = new(StringComparer.Ordinal);

    /// <param name="context">Names the server in the log.</param>
    public ServerProperties(string? text, string context)
    {
        foreach (var line in (text ?? "").Split('\n'))
        {
            var equals = line.IndexOf('=');
            if (equals < 0) continue;
            var key = line[..equals].Trim();
            var value = line[(equals + 1)..].Trim();
            // The first value of a key stays; later ones are only logged.
            if (!_properties.TryAdd(key, value))
                Log.Warning($"Duplicate key in '{context}' server response. This value will be ignored: '{key} = {value}'");
        }

        // "property.hud.photoModeUnlockLevel = 7" becomes "hud.photoModeUnlockLevel" with "7", the
        // dotted path that PropertyDictionary expects of overrides. Keys were distinct before the
        // cut and remain so, hence ToDictionary meets no duplicates.
        OverrideProperties = _properties
            .Where(pair => pair.Key.StartsWith(OverriddenPropertiesPrefix, StringComparison.Ordinal))
            .ToDictionary(pair => pair.Key[OverriddenPropertiesPrefix.Length..], pair => pair.Value);
    }

    public IReadOnlyDictionary<string, string> Properties => _properties;

    public IReadOnlyDictionary<string, string> OverrideProperties { get; }

    public string ABGroup => _properties.GetValueOrDefault(ABGroupKey, DefaultABGroupValue);
}
