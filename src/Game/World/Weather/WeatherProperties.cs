/*
 * Reads the weather section once into values that do not change afterwards. WeatherManager takes
 * the types its island lists, and from the general and the per-type ranges it draws how long
 * pauses and weather last.
 */
namespace Brambleholt.World;

/// <summary>Which weather there is, where, and how long it lasts. All times are seconds.</summary>
public sealed class WeatherProperties
{
    public WeatherProperties(IPropertyDictionaryRoot root)
    {
        var weather = root.GetPropertyDictionary("weather");
        // The level itself is enough: with 5, weather can begin at level 5.
        MinimumLevel = weather.GetProperty<int>("minimumLevel");
        MinCooldown = weather.GetProperty<float>("minCooldown");
        MaxCooldown = weather.GetProperty<float>("maxCooldown");
        Islands = weather.GetAllNestedPropertyDictionariesWithType(WeatherIslandProperties.PropertiesTypeKey, section => new WeatherIslandProperties(section));
        Types = weather.GetAllNestedPropertyDictionariesWithType(WeatherTypeProperties.PropertiesTypeKey, section => new WeatherTypeProperties(section));
    }

    public int MinimumLevel { get; }

    /// <summary>The shortest time without any weather.</summary>
    public float MinCooldown { get; }

    /// <summary>
    /// Upper end of the range from which each pause is drawn anew, so pauses differ in length.
    /// </summary>
    public float MaxCooldown { get; }

    public IReadOnlyList<WeatherIslandProperties> Islands { get; }

    public IReadOnlyList<WeatherTypeProperties> Types { get; }
}

/// <summary>
/// An island without such a section has no weather at all.
/// </summary>
public sealed class WeatherIslandProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "islandWeather";

    public IslandId IslandId { get; } = properties.GetProperty<IslandId>("id");

    /// <summary>
    /// Only names the types; duration and weight come from the entry in Types with the same
    /// WeatherType. A name without such an entry adds nothing.
    /// </summary>
    public IReadOnlyList<WeatherType> WeatherTypes { get; } = properties.GetPropertyList<WeatherType>("weatherTypes");
}

public sealed class WeatherTypeProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "weatherType";

    public WeatherType WeatherType { get; } = properties.GetProperty<WeatherType>("weatherType");

    public float MinDuration { get; } = properties.GetProperty<float>("minDuration");

    public float MaxDuration { get; } = properties.GetProperty<float>("maxDuration");

    /// <summary>
    /// Handed with the type to the weighted list of each island that names it, so it counts only
    /// beside the other types there.
    /// </summary>
    public float Weight { get; } = properties.GetProperty<float>("weight");
}
