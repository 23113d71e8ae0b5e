/*
 * Reads the settings for film rewards from property dictionaries once, when the objects are built.
 * The manager section makes one chain object out of each nested section of the chain type, and
 * each chain answers for itself whether it can be used at a given level.
 */
namespace Brambleholt.Films;

/// <summary>Rewards for films, one after the other.</summary>
public sealed class MovieTheaterRewardsChainProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "milestoneRewardsChain";

    private readonly bool _enabled = properties.GetProperty<bool>("enabled");
    private readonly int _unlockLevel = properties.GetProperty<int>("unlockLevel");

    public int Weight { get; } = properties.GetProperty<int>("weight");

    public IReadOnlyList<Currency> MilestoneRewards { get; } = properties.GetPropertyList<Currency>("milestoneRewards");

    /// <summary>
    /// One invalid reward rules out the whole chain. The count is checked because All is true for
    /// an empty list. With an unlockLevel of 5, level 5 passes and level 4 doesn't.
    /// </summary>
    public bool IsAvailable(int level) => _enabled && level >= _unlockLevel && MilestoneRewards.Count > 0 && MilestoneRewards.All(reward => reward.IsValid);
}

public sealed class MovieTheaterManagerProperties(IPropertyDictionary properties)
{
    public const string PropertiesBaseKey = "movieTheaterManager";

    public int RewardsChainsPerDay { get; } = properties.GetProperty<int>("rewardsChainsPerDay");

    public IReadOnlyList<MovieTheaterRewardsChainProperties> RewardsChains { get; } = properties.GetAllNestedPropertyDictionariesWithType(
        MovieTheaterRewardsChainProperties.PropertiesTypeKey, section => new MovieTheaterRewardsChainProperties(section));
}
