namespace Brambleholt.Core;

/// <summary>
/// Every number of the game, read once when a game begins. Each feature has its own section and adds its line here, in an
/// order in which later ones may use earlier ones.
/// </summary>
public sealed class Properties
{
    public Properties(IReadOnlyList<IPropertyOverrideProvider> propertyOverrideProviders)
    {
        IPropertyDictionaryRoot root = PropertiesFileParser.LoadProperties(propertyOverrideProviders);
        MultiplierProperties = new MultiplierProperties(root);
        FeatureFlagProperties = new FeatureFlagProperties(root);
        GameStateProperties = new GameStateProperties(root);
        StartingCurrenciesProperties = new StartingCurrenciesProperties(root);
        GoldCostBucketsProperties = new GoldCostBucketsProperties(root, MultiplierProperties);
        AnalyticsProperties = new AnalyticsProperties(root);
        AllRoadLayerProperties = RoadLayerProperties.CreateAll(root);
    }

    public MultiplierProperties MultiplierProperties { get; }

    public FeatureFlagProperties FeatureFlagProperties { get; }

    public GameStateProperties GameStateProperties { get; }

    public StartingCurrenciesProperties StartingCurrenciesProperties { get; }

    public GoldCostBucketsProperties GoldCostBucketsProperties { get; }

    public AnalyticsProperties AnalyticsProperties { get; }

    public IReadOnlyList<RoadLayerProperties> AllRoadLayerProperties { get; }
}
