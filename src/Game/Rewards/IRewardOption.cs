namespace Brambleholt.Rewards;

/// <summary>One kind of prize within a reward.</summary>
public interface IRewardOption : IStorable
{
    bool IsEmpty { get; }

    int RewardCount { get; }

    int DistinctRewardCount { get; }

    bool HasLegendaryReward { get; }

    /// <summary>The first thing in it, taken out if wanted.</summary>
    bool TryGetFirstReward(out object? reward, bool removeReward = false);
}
