namespace Brambleholt.World;

/// <summary>One thing that may lie in a chest on new land; its key is the currency's name.</summary>
public sealed class ExpansionChestRewardProperties(IPropertyDictionary properties)
{
    private readonly long _minimumReward = properties.GetProperty<long>("minimumReward");
    private readonly long _maximumReward = properties.GetProperty<long>("maximumReward");

    public string CurrencyName { get; } = properties.BaseKey;

    public float Weight { get; } = properties.GetProperty<float>("weight");

    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");

    /// <summary>Draws anew each time.</summary>
    public Currency GetReward() => new(CurrencyName, Rng.Range((int)_minimumReward, (int)_maximumReward + 1));
}

public sealed class ExpansionChestProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesBaseKey = "ExpansionChest";

    /// <summary>Buildings, in the order of the islands.</summary>
    public IReadOnlyList<string> Treasures { get; } = properties.GetPropertyList<string>("treasures");

    public IReadOnlyList<ExpansionChestRewardProperties> RewardProperties { get; } =
        properties.GetAllNestedPropertyDictionariesWithType("expansionChestReward", section => new ExpansionChestRewardProperties(section));

    /// <summary>What the first chest on an island holds.</summary>
    public string GetTreasure(IslandId island) => Treasures[(int)island % Treasures.Count];

    /// <summary>What a chest holds when it is opened.</summary>
    public Currency PickReward(CurrencyRewardLevelSanitizer sanitizer)
    {
        ExpansionChestRewardProperties[] useful = [.. RewardProperties.Where(reward => sanitizer.IsValidReward(reward.GetReward()))];
        // A chest is never empty: at worst it holds something for later.
        return (useful.Length > 0 ? useful : RewardProperties).PickWeightedRandom(reward => reward.Enabled ? reward.Weight : 0f)!.GetReward();
    }
}
