namespace Brambleholt.Rewards;

/// <summary>
/// Hands out rewards. What was promised is written down first: a game that ends in between pays it at its next start.
/// </summary>
public sealed class RewardDistributor : IStorable
{
    private const string PendingRewardsKey = "PendingRewards";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly WarehouseManager _warehouseManager;
    private readonly IslandsManager _islandsManager;
    private readonly List<PendingReward> _pendingRewards;

    public RewardDistributor(
        StorageDictionary storage, GameState gameState, WarehouseManager warehouseManager, IslandsManager islandsManager, Properties properties)
    {
        (_storage, _gameState, _warehouseManager, _islandsManager) = (storage, gameState, warehouseManager, islandsManager);
        _pendingRewards = storage.GetModels(PendingRewardsKey, node => new PendingReward(node, properties));
        foreach (var promise in _pendingRewards.ToArray()) Pay(promise);
    }

    public void AddPendingReward(Reward reward, RewardOrigin origin) => Pay(Promise(reward, origin));

    /// <summary>For a reward that is shown before it is paid.</summary>
    public PendingReward Promise(Reward reward, RewardOrigin origin)
    {
        var promise = new PendingReward(reward, origin);
        _pendingRewards.Add(promise);
        return promise;
    }

    public void Pay(PendingReward promise)
    {
        if (_pendingRewards.Remove(promise)) promise.Reward.EarnReward(_gameState, _warehouseManager, _islandsManager, promise.Origin);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(PendingRewardsKey, _pendingRewards);
        return _storage;
    }
}
