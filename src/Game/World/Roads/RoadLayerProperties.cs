/*
 * Turns each "roadLayer" section into the road type it describes and the level that unlocks it;
 * RoadsManager compares that level with the player's and unlocks the type once it is reached.
 */
namespace Brambleholt.World;

/// <summary>The level that brings a kind of road.</summary>
public sealed class RoadLayerProperties(IPropertyDictionary properties)
{
    private const string PropertiesTypeKey = "roadLayer";

    public string BaseKey { get; } = properties.BaseKey;

    public RoadType RoadType { get; } = properties.GetProperty<RoadType>("roadType");

    public int UnlockLevel { get; } = properties.GetProperty<int>("unlockLevel");

    public static IReadOnlyList<RoadLayerProperties> CreateAll(IPropertyDictionaryRoot propertyDictionaryRoot) =>
        propertyDictionaryRoot.GetPropertyDictionariesWithType(PropertiesTypeKey, section => new RoadLayerProperties(section));
}
