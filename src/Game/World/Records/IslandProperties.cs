namespace Brambleholt.World;

/// <summary>What it takes to reach an island, and what grows there.</summary>
public sealed class IslandProperties(IPropertyDictionary properties, BuildingPropertiesList buildingPropertiesList)
{
    public const string PropertiesTypeKey = "island";

    public IslandId IslandId { get; } = properties.GetProperty<IslandId>("islandId");

    public Currency CashCost { get; } = Currency.CashCurrency(properties.GetProperty<long>("unlockCostCash"));

    public Currency GoldCost { get; } = Currency.GoldCurrency(properties.GetProperty<long>("unlockCostGold"));

    public Currency ShovelCost { get; } = Currency.ShovelCurrency(properties.GetProperty<long>("shovelCost"));

    public double UnlockTimeSeconds { get; } = properties.GetProperty<double>("unlockTimeSeconds");

    public int AppealLevelRequired { get; } = properties.GetProperty<int>("appealLevelRequired");

    public IReadOnlyList<SceneryProperties> ApplicableScenery { get; } =
        buildingPropertiesList.GetAllSceneryProperties(properties.GetPropertyList<string>("applicableScenery"));
}

/// <summary>What one more piece of land costs, counted over all islands.</summary>
public sealed class ExpansionProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "expansion";

    public long CashCost { get; } = properties.GetProperty<long>("cashCost");

    /// <summary>In place of coins: at least as much as those are worth.</summary>
    public int LeastGoldCost { get; } = properties.GetOptionalProperty("leastGoldCost", 10);

    public int ShovelCost { get; } = properties.GetProperty<int>("shovelCost");

    public int AppealLevelRequired { get; } = properties.GetProperty<int>("appealLevelRequired");

    public int UnlockTimeSeconds { get; } = properties.GetProperty<int>("unlockTimeSeconds");
}
