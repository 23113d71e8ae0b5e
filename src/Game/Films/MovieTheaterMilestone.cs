/*
 * Ties a number of films to a reward and a mark that it was achieved, and carries the three
 * through storage and back.
 */
namespace Brambleholt.Films;

/// <summary>What so many films bring.</summary>
public sealed class MovieTheaterMilestone(int videoAmount, Currency reward, bool isAchieved = false) : IStorable
{
    private const string VideoAmountKey = "videoAmount";
    private const string RewardKey = "reward";
    private const string IsAchievedKey = "isAchieved";

    /// <summary>
    /// A missing amount becomes -1 and a missing reward Currency.Invalid, so an incomplete node
    /// still gives an object.
    /// </summary>
    public MovieTheaterMilestone(StorageDictionary storage)
        : this(storage.Get(VideoAmountKey, -1), storage.TryGetStorageDict(RewardKey, out var reward) ? new Currency(reward) : Currency.Invalid, storage.Get(IsAchievedKey, false))
    {
    }

    public int VideoAmount => videoAmount;

    public Currency Reward => reward;

    /// <summary>The player has got it.</summary>
    public bool IsAchieved { get; private set; } = isAchieved;

    /// <summary>
    /// Sets the mark and no more: the reward isn't paid here, and nothing in this class takes the
    /// mark back.
    /// </summary>
    public void Achieve() => IsAchieved = true;

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(VideoAmountKey, videoAmount);
        storage.Set(RewardKey, reward);
        storage.Set(IsAchievedKey, IsAchieved);
        return storage;
    }
}
