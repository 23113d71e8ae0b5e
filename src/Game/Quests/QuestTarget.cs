namespace Brambleholt.Quests;

/// <summary>How much a quest asks for, and what it gives.</summary>
public abstract class QuestTarget : IStorable
{
    public abstract long Amount { get; }

    /// <summary>Invalid for quests whose giver pays for all of them together.</summary>
    public abstract Currency Reward { get; }

    /// <summary>There is nothing more to do.</summary>
    public abstract bool IsCompleted { get; }

    /// <summary>The reward was paid: what comes next?</summary>
    public abstract void Advance();

    public abstract StorageDictionary Serialize();
}

/// <summary>Once, and done. It stays what it was when it was given, whatever the balance data say by then.</summary>
public sealed class SingleQuestTarget : QuestTarget
{
    private const string AmountKey = "TargetAmount";
    private const string RewardKey = "Reward";
    private const string CollectedKey = "Collected";

    private readonly StorageDictionary _storage;
    private bool _isCompleted;

    public SingleQuestTarget(StorageDictionary storage, long amount, Currency reward) : this(storage, () => amount, () => reward)
    {
    }

    /// <summary>Both are asked for only when the quest is new.</summary>
    public SingleQuestTarget(StorageDictionary storage, Func<long> amount, Func<Currency> reward)
    {
        _storage = storage;
        Amount = storage.Contains(AmountKey) ? storage.Get(AmountKey, 0L) : amount();
        Reward = storage.Contains(RewardKey) ? storage.GetCurrency(RewardKey) : reward();
        _isCompleted = storage.Get(CollectedKey, false);
    }

    public override long Amount { get; }

    public override Currency Reward { get; }

    public override bool IsCompleted => _isCompleted;

    public override void Advance() => _isCompleted = true;

    public override StorageDictionary Serialize()
    {
        _storage.Set(AmountKey, Amount);
        _storage.Set(RewardKey, Reward);
        _storage.Set(CollectedKey, _isCompleted);
        return _storage;
    }
}
