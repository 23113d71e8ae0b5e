/*
 * Queues promised rewards and pays them in the order they came. AddPendingReward puts a reward
 * with its origin at the end of the list, drains the list and then raises RewardGivenEvent. The
 * constructor reads back what the last save still held and drains it at once, so the managers
 * passed in must be ready to take rewards by then. Serialize writes whatever is in the list at
 * that moment.
 */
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
        ReceivePendingRewards();
    }

    public event Action? RewardGivenEvent;

    public void AddPendingReward(Reward reward, RewardOrigin origin)
    {
        _pendingRewards.Add(new PendingReward(reward, origin));
        ReceivePendingRewards();
        RewardGivenEvent?.Invoke();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(PendingRewardsKey, _pendingRewards);
        return _storage;
    }

    private void ReceivePendingRewards()
    {
        while (_pendingRewards.Count > 0)
        {
            var next = _pendingRewards[0];
            // Taken off the list before it is paid: a reward added from inside EarnReward starts a
            // nested drain, which would otherwise pay this one again.
            _pendingRewards.RemoveAt(0);
            next.Reward.EarnReward(_gameState, _warehouseManager, _islandsManager, next.Origin);
        }
    }
}
