/*
 * Keeps a player's place on one ladder. Amount, points and completion are looked up for the
 * current step each time, so they follow changed properties, while the reward is held and saved
 * beside the step and changes only in Advance.
 */
namespace Brambleholt.Quests;

/// <summary>The step of a ladder on which the player stands. Its reward stays what it was when he came there.</summary>
public sealed class ChallengeTarget : QuestTarget
{
    private const string StepKey = "TargetIndex";
    private const string RewardKey = "Reward";

    private readonly StorageDictionary _storage;
    private readonly ChallengeProperties _properties;
    private int _step;
    private Currency _reward;

    public ChallengeTarget(StorageDictionary storage, ChallengeProperties properties)
    {
        (_storage, _properties, _step) = (storage, properties, storage.Get(StepKey, 0));
        // A saved reward goes before the one in the properties; only a ladder without one looks it
        // up.
        _reward = storage.Contains(RewardKey) ? storage.GetCurrency(RewardKey) : properties.GetReward(_step);
    }

    public override long Amount => _properties.GetTarget(_step);

    public override Currency Reward => _reward;

    public override bool IsCompleted => !_properties.HasStep(_step);

    public int Points => _properties.GetPoints(_step);

    /// <summary>
    /// The step grows first, so going from step 2 fetches the reward of step 3.
    /// </summary>
    public override void Advance() => _reward = _properties.GetReward(++_step);

    public override StorageDictionary Serialize()
    {
        _storage.Set(StepKey, _step);
        _storage.Set(RewardKey, _reward);
        return _storage;
    }
}
