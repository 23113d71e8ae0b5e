namespace Brambleholt.Economy;

/// <summary>What has to be drawn up before a roller coaster can be built: what each try costs, and how likely it works.</summary>
public sealed class ResearchProperties(IPropertyDictionary properties, BuildingProperties building)
{
    private const string PropertiesTypeKey = "research";

    /// <summary>By which a park remembers how far it is.</summary>
    public string Identifier { get; } = properties.GetProperty<string>("identifier");

    public Currency ResearchCost { get; } = properties.GetProperty<Currency>("researchCost");

    public double ResearchDurationSeconds { get; } = properties.GetProperty<double>("researchDurationSeconds");

    /// <summary>Of the first try. Like all chances, 1 is certain.</summary>
    public float BaseChance { get; } = properties.GetProperty<float>("baseSuccessPercentage");

    /// <summary>What a failure teaches.</summary>
    public float ChancePerFailure { get; } = properties.GetProperty<float>("failedAttemptSuccessPercentageIncreaseAmount");

    public float ChancePerPurchase { get; } = properties.GetProperty<float>("purchaseSuccessPercentageIncreaseAmount");

    /// <summary>Any of them buys the same.</summary>
    public IReadOnlyList<Currency> PurchaseOptions { get; } = properties.GetPropertyList<Currency>("increaseSuccessRateCostOptions");

    public BuildingProperties Building => building;

    public static IReadOnlyList<ResearchProperties> ReadAll(IPropertyDictionaryRoot root, BuildingPropertiesList buildings) =>
    [
        .. root.GetPropertyDictionariesWithType(PropertiesTypeKey, section =>
            buildings.GetBuildingProperties(section.GetProperty<string>("buildingBaseKey")) is { } building
                ? new ResearchProperties(section, building)
                : null).OfType<ResearchProperties>(),
    ];
}
