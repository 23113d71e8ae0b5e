namespace Brambleholt.World;

/// <summary>
/// Counts the land that was bought, over all islands: each piece costs more than the one before. Gold that is spent on land
/// makes further land dearer in gold.
/// </summary>
public sealed class ExpansionRequirementManager : IStorable
{
    private const int LeastGoldCostCounter = -3;
    private const string CurrentPositionKey = "CurrentPosition";
    private const string GoldCostCounterKey = "GoldCostCounter";

    private readonly StorageDictionary _storage;
    private readonly IReadOnlyList<ExpansionProperties> _prices;
    private readonly FeatureFlagProperties _featureFlags;

    public ExpansionRequirementManager(StorageDictionary storage, IReadOnlyList<ExpansionProperties> prices, FeatureFlagProperties featureFlags)
    {
        (_storage, _prices, _featureFlags) = (storage, prices, featureFlags);
        CurrentPosition = storage.Get(CurrentPositionKey, 0);
        GoldCostCounter = storage.Get(GoldCostCounterKey, 0);
    }

    /// <summary>How many pieces have been bought.</summary>
    public int CurrentPosition { get; private set; }

    public int GoldCostCounter { get; private set; }

    public ExpansionProperties GetExpansionProperties() => GetExpansionProperties(CurrentPosition);

    public ExpansionProperties GetExpansionProperties(int position) => _prices[Math.Clamp(position - 1, 0, _prices.Count - 1)];

    public void OnExpansionPurchased() => CurrentPosition++;

    public void IncrementGoldCostCounter() => GoldCostCounter = Math.Max(LeastGoldCostCounter, GoldCostCounter + 1);

    public void DecrementGoldCostCounter()
    {
        if (_featureFlags.ExpansionGoldCostCounterSubtractionEnabled) GoldCostCounter--;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(CurrentPositionKey, CurrentPosition);
        _storage.Set(GoldCostCounterKey, GoldCostCounter);
        return _storage;
    }
}
