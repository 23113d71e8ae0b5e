namespace Brambleholt.Habitats;

/// <summary>A home for one species of its biome. Its size on the island is the room inside.</summary>
public sealed class HabitatBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "habitat";

    private const int SmallFamily = 4;

    public HabitatBiomeType BiomeType { get; } = properties.GetProperty<HabitatBiomeType>("biomeType");

    /// <summary>One more may be born there.</summary>
    public int MaxAnimals { get; } = properties.GetProperty<int>("maxAnimals");

    /// <summary>That is what it costs so much for.</summary>
    public bool IsForLargeFamily => MaxAnimals > SmallFamily;

    public override BuildingType BuildingType => BuildingType.Habitat;

    public override Provision Needs => Provision.Zookeepers;
}
