/*
 * Reads an optional factor and an optional blacklist for each MultiplierType when built, and
 * answers GetMultiplier from that table. The section itself must exist, but a family without
 * entries gets the factor 1 and an empty blacklist.
 */
namespace Brambleholt.Data;

/// <summary>The factor of each family, and the buildings that it leaves alone.</summary>
public sealed class MultiplierProperties
{
    public const string PropertiesBaseKey = "multipliers";
    public const string BaseKeyBlacklistSuffix = "BaseKeyBlacklist";

    private readonly Dictionary<MultiplierType, (decimal Multiplier, HashSet<string> Blacklist)> _multipliers = [];

    public MultiplierProperties(IPropertyDictionaryRoot propertyDictionaryRoot) : this(propertyDictionaryRoot.GetPropertyDictionary(PropertiesBaseKey))
    {
    }

    public MultiplierProperties(IPropertyDictionary propertyDictionary)
    {
        foreach (var type in Enum.GetValues<MultiplierType>())
        {
            var name = type.ToString();
            // Only the first letter is lowered, so a member named FooBar reads "fooBar" and
            // "fooBarBaseKeyBlacklist". Renaming a member therefore changes the keys.
            var key = char.ToLowerInvariant(name[0]) + name[1..];
            _multipliers[type] = (
                propertyDictionary.GetOptionalProperty(key, 1m),
                [.. propertyDictionary.GetOptionalPropertyList<string>(key + BaseKeyBlacklistSuffix)]);
        }
    }

    public decimal GetMultiplier(MultiplierType? type, string? baseKey = null)
    {
        if (type is not { } known || !_multipliers.TryGetValue(known, out var settings)) return 1m;
        // Without a base key the blacklist is not asked, and the family's factor applies.
        return baseKey is not null && settings.Blacklist.Contains(baseKey) ? 1m : settings.Multiplier;
    }
}
