namespace Brambleholt.Core;

/// <summary>What a level takes, counted from the beginning, and what it brings. The order in the data is the order of the levels.</summary>
public sealed class LevelProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "level";

    public long XpNeeded { get; } = properties.GetProperty<long>("xpNeeded");

    public Currencies Reward { get; } = properties.GetProperty<Currencies>("reward");

    /// <summary>So many coins are here what one is to a beginner.</summary>
    public double CoinWorth { get; } = properties.GetOptionalProperty("coinWorth", 1.0);
}

/// <summary>A level of the park as a whole: how much appeal it takes, who comes then, and what the entrance earns.</summary>
public sealed class ParkLevelProperties(IPropertyDictionary properties) : IProfitLevelProperties
{
    public const string PropertiesTypeKey = "parkLevel";

    public int Guests { get; } = properties.GetProperty<int>("guests");

    public int Employees { get; } = properties.GetProperty<int>("employees");

    public long AppealNeeded { get; } = properties.GetProperty<long>("appealNeeded");

    public int ProfitMaxStacks { get; } = properties.GetProperty<int>("profitMaxStacks");

    public double ProfitIntervalSeconds { get; } = properties.GetProperty<double>("profitIntervalSeconds");

    public Currencies ProfitPerStack { get; } = properties.GetProperty<Currencies>("profitPerStack");

    public Currencies Reward { get; } = properties.GetProperty<Currencies>("reward");
}

public sealed class GameStateProperties(IPropertyDictionaryRoot root)
{
    public IReadOnlyList<LevelProperties> AllLevelProperties { get; } =
        root.GetPropertyDictionariesWithType(LevelProperties.PropertiesTypeKey, section => new LevelProperties(section));

    public IReadOnlyList<ParkLevelProperties> AllParkLevelProperties { get; } =
        root.GetPropertyDictionariesWithType(ParkLevelProperties.PropertiesTypeKey, section => new ParkLevelProperties(section));
}
