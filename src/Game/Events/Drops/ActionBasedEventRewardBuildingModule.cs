/*
 * Keeps the event rewards that wait on one building and hands them out one for each tap.
 * TrySpawnReward asks the spawner what an action brings, and puts it in the list unless it is to
 * be collected at once. OnPressUp takes the first reward that is still valid, and OnPressed then
 * reports that the tap is used up. Once there is a list, the module listens to the spawner and
 * drops what has become void, until Release.
 */
namespace Brambleholt.Events;

/// <summary>
/// What events have left on a building or a path because something was done there. A tap takes it. Few ever hold anything, so
/// nothing is made or saved before that.
/// </summary>
public sealed class ActionBasedEventRewardBuildingModule : IBuildingInputModule
{
    private const string CurrentRewardsKey = "EventRewards";

    private readonly StorageDictionary _storage;
    private readonly ActionBasedEventRewardSpawner _spawner;
    /// <summary>
    /// Null until something has to wait. The module listens to the spawner only once this exists,
    /// so DropWhatIsVoid can rely on it.
    /// </summary>
    private List<ActionBasedEventReward>? _rewards;
    /// <summary>
    /// Carries the news from OnPressUp to the OnPressed that follows it.
    /// </summary>
    private bool _isCollecting;

    /// <param name="storage">The building's own.</param>
    public ActionBasedEventRewardBuildingModule(StorageDictionary storage, ActionBasedEventRewardSpawner spawner)
    {
        (_storage, _spawner) = (storage, spawner);
        if (!storage.Contains(CurrentRewardsKey)) return;
        _rewards = storage.GetModels(CurrentRewardsKey, node => new ActionBasedEventReward(node));
        spawner.SourcesChangedEvent += DropWhatIsVoid;
    }

    public event Action? RewardStateChangedEvent;

    public event Action<Currency, RequestableAsset?>? RewardCollectedEvent;

    /// <summary>
    /// The oldest valid one, since new ones are added at the end.
    /// </summary>
    public ActionBasedEventReward? CurrentReward => _rewards?.Find(_spawner.IsValid);

    public RequestableAsset? CurrentLook => CurrentReward is { } reward ? _spawner.FindLook(reward) : null;

    public BuildingInputPriority Priority => BuildingInputPriority.ActionBasedEventRewardModule;

    public void TrySpawnReward(ActionType action)
    {
        var spawned = _spawner.TrySpawnRewards(action, _rewards ?? []);
        if (spawned.Count == 0) return;
        foreach (var reward in spawned)
        {
            if (reward.CollectInstant)
            {
                Collect(reward);
                continue;
            }

            // Only with the first that waits: listening again for each further reward would run
            // the handler several times.
            if (_rewards is null) _spawner.SourcesChangedEvent += DropWhatIsVoid;
            (_rewards ??= []).Add(reward);
        }

        RewardStateChangedEvent?.Invoke();
    }

    public bool OnPressUp()
    {
        if (CurrentReward is not { } reward) return false;
        _isCollecting = true;
        // Taken out before it is collected, so that listeners already find the next one in
        // CurrentReward.
        _rewards!.Remove(reward);
        Collect(reward);
        RewardStateChangedEvent?.Invoke();
        return true;
    }

    /// <summary>The tap that took something does nothing else.</summary>
    public bool OnPressed()
    {
        // Reading it also clears it, so only one press is swallowed.
        var wasCollecting = _isCollecting;
        _isCollecting = false;
        return wasCollecting;
    }

    public void Release() => _spawner.SourcesChangedEvent -= DropWhatIsVoid;

    public void Serialize()
    {
        // An empty list leaves no key behind, and the next load then returns early and listens to
        // nothing.
        if (_rewards is { Count: > 0 }) _storage.SetCollection(CurrentRewardsKey, _rewards.Select(reward => reward.Serialize().InternalDictionary));
        else _storage.Remove(CurrentRewardsKey);
    }

    private void Collect(ActionBasedEventReward reward)
    {
        var look = _spawner.FindLook(reward);
        RewardCollectedEvent?.Invoke(_spawner.Collect(reward, this), look);
    }

    private void DropWhatIsVoid()
    {
        if (_rewards!.RemoveAll(reward => !_spawner.IsValid(reward)) > 0) RewardStateChangedEvent?.Invoke();
    }
}
