/*
 * Keeps a row of gifts that become due day by day, and saves it. The row's day rises with Advance,
 * which unlocks the gifts whose day has been reached; Take hands over the next due one and marks
 * it collected. When the row begins anew, unopened gifts move to a separate list that is served
 * first, and fresh ones come from the function given to the constructor. Paying is left to the
 * caller.
 */
namespace Brambleholt.Quests;

public enum DailyRewardState
{
    Locked = 0,

    /// <summary>Its day has come.</summary>
    Unlocked = 1,
    Collected = 2,
}

/// <summary>What one day brings.</summary>
public sealed class DailyGift(int day, Reward reward, GiftBoxType giftBoxType) : IStorable
{
    public DailyGift(StorageDictionary storage, Properties properties)
        : this(storage.Get("Day", 0), new Reward(storage.GetStorageDict("Rewards"), properties), storage.GetEnum("GiftboxType", GiftBoxType.YellowPurple)) =>
        State = storage.GetEnum("State", DailyRewardState.Locked);

    public int Day => day;

    public Reward Reward => reward;

    public GiftBoxType GiftBoxType => giftBoxType;

    public DailyRewardState State { get; internal set; }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set("Day", day);
        storage.Set("Rewards", reward);
        storage.SetEnum("GiftboxType", giftBoxType);
        storage.SetEnum("State", State);
        return storage;
    }
}

/// <summary>A row of gifts, each for its day. What was due stays due, also when the row begins anew.</summary>
public sealed class DailyGiftTrack : IStorable
{
    private const string DayKey = "day";
    private const string GiftsKey = "dailyBonusRewards";
    private const string LeftKey = "unclaimedRewards";

    private readonly StorageDictionary _storage;
    private readonly Func<IEnumerable<DailyGift>> _makeGifts;
    private readonly List<DailyGift> _left;

    public DailyGiftTrack(StorageDictionary storage, Properties properties, Func<IEnumerable<DailyGift>> makeGifts)
    {
        (_storage, _makeGifts) = (storage, makeGifts);
        Day = storage.Get(DayKey, 0);
        Gifts = storage.GetModels(GiftsKey, node => new DailyGift(node, properties));
        _left = storage.GetModels(LeftKey, node => new DailyGift(node, properties));
    }

    public int Day { get; private set; }

    public IReadOnlyList<DailyGift> Gifts { get; private set; }

    /// <summary>The next to be opened; none when nothing is due.</summary>
    public DailyGift? Due => _left.Count > 0 ? _left[0] : Gifts.FirstOrDefault(gift => gift.State == DailyRewardState.Unlocked);

    /// <summary>True when the row was full and begins anew.</summary>
    public bool Advance()
    {
        // The last gift's day sets the length, not the number of gifts: with gifts for days 5, 10
        // and 30 the row runs for 30 days.
        if (Gifts.Count > 0 && Day < Gifts.Max(gift => gift.Day))
        {
            Day++;
            Unlock();
            return false;
        }

        // An empty row also begins here, but answers false since nothing was completed.
        var wasFull = Gifts.Count > 0;
        BeginAnew();
        return wasFull;
    }

    public void BeginAnew()
    {
        // Has to come before Gifts is replaced, or the unopened gifts would be lost. They join at
        // the end, so the oldest stays first for Due.
        _left.AddRange(Gifts.Where(gift => gift.State == DailyRewardState.Unlocked));
        (Day, Gifts) = (1, [.. _makeGifts()]);
        Unlock();
    }

    public DailyGift? Take()
    {
        if (Due is not { } gift) return null;
        // Does nothing when the gift comes from the current row; there the Collected state keeps
        // Due from offering it again.
        _left.Remove(gift);
        gift.State = DailyRewardState.Collected;
        return gift;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(DayKey, Day);
        _storage.SetModels(GiftsKey, Gifts);
        _storage.SetModels(LeftKey, _left);
        return _storage;
    }

    private void Unlock()
    {
        // Only locked gifts change, so those already collected do not become due again.
        foreach (var gift in Gifts)
            if (gift.State == DailyRewardState.Locked && gift.Day <= Day) gift.State = DailyRewardState.Unlocked;
    }
}
