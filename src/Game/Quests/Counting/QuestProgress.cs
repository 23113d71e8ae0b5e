/*
 * Measures progress as the distance between a count and a remembered start, never below zero. Each
 * change of the count recalculates the amount, and listeners hear only of real differences.
 * Release ends the subscription and releases the count too.
 */
namespace Brambleholt.Quests;

/// <summary>How far a count has come since a quest was given.</summary>
public sealed class QuestProgress : IStorable, IReleasable
{
    private const string StartKey = "Start";
    private const string AmountKey = "Progress";

    private readonly StorageDictionary _storage;
    private readonly QuestCount _count;
    private readonly long _start;

    public QuestProgress(StorageDictionary storage, QuestCount count, QuestProgressOriginType origin)
    {
        (_storage, _count) = (storage, count);
        // For a kept count the start itself is stored. Otherwise it is worked back from the stored
        // amount: a count at 3 with 5 stored gives a start of -2, so the amount is 5 again.
        _start = count.IsKept
            ? storage.Get(StartKey, origin == QuestProgressOriginType.Zero ? 0L : count.Value)
            : count.Value - storage.Get(AmountKey, 0L);
        Amount = Math.Max(0L, count.Value - _start);
        count.ChangedEvent += OnCountChanged;
    }

    /// <summary>With what it was before.</summary>
    public event Action<long>? ChangedEvent;

    public long Amount { get; private set; }

    public void Release()
    {
        _count.ChangedEvent -= OnCountChanged;
        _count.Release();
    }

    public StorageDictionary Serialize()
    {
        if (_count.IsKept) _storage.Set(StartKey, _start);
        _storage.Set(AmountKey, Amount);
        return _storage;
    }

    private void OnCountChanged()
    {
        var old = Amount;
        Amount = Math.Max(0L, _count.Value - _start);
        if (Amount != old) ChangedEvent?.Invoke(old);
    }
}
