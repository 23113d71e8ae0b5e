/*
 * Finds the price in gold for skipping a wait. GoldCostBucketsProperties reads one price list for
 * each kind of wait from a common section, and GoldCostBuckets searches such a list and applies
 * the multiplier at the moment of asking.
 */
namespace Brambleholt.Core;

/// <summary>What it costs in gold not to wait: a price for up to so many minutes.</summary>
public sealed class GoldCostBuckets(MultiplierProperties multiplierProperties, IReadOnlyList<KeyValuePair<double, long>> buckets)
{
    /// <summary>At least one piece of gold, however little time is left.</summary>
    public long GetGoldCostForSeconds(double seconds, MultiplierType multiplierType)
    {
        // Begins with the last price, which holds for waits longer than the last bucket; an empty
        // list gives 0.
        var gold = buckets.Count > 0 ? buckets[^1].Value : 0L;
        foreach (var (minutes, price) in buckets)
        {
            // The limit itself still belongs to its bucket. With 5 minutes for 1 and 60 for 10,
            // 300 seconds cost 1, 301 cost 10, and two hours also 10. The first match wins, so the
            // list must rise by minutes.
            if (seconds / 60.0 > minutes) continue;
            gold = price;
            break;
        }

        // The minimum is applied after the multiplier, so a price that was reduced to 0 still
        // costs 1.
        return Math.Max(1L, Currency.Multiply(gold, multiplierProperties.GetMultiplier(multiplierType)));
    }
}

public sealed class GoldCostBucketsProperties
{
    public const string PropertyBaseKey = "speedupGoldCost";

    public GoldCostBucketsProperties(IPropertyDictionaryRoot root, MultiplierProperties multiplierProperties)
    {
        var section = root.GetPropertyDictionary(PropertyBaseKey);
        GoldCostBuckets Read(string key) => new(multiplierProperties, section.GetPropertyList<KeyValuePair<double, long>>(key));
        BuildingConstructionBuckets = Read("buildingConstruction");
        BuildingDemolishBuckets = Read("buildingDemolish");
        BuildingUpgradeBuckets = Read("buildingUpgrade");
        ExpansionUnlockBuckets = Read("expansionUnlock");
        IslandUnlockBuckets = Read("islandUnlock");
    }

    public GoldCostBuckets BuildingConstructionBuckets { get; }

    public GoldCostBuckets BuildingDemolishBuckets { get; }

    public GoldCostBuckets BuildingUpgradeBuckets { get; }

    public GoldCostBuckets ExpansionUnlockBuckets { get; }

    public GoldCostBuckets IslandUnlockBuckets { get; }
}
