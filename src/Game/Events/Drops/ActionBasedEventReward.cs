namespace Brambleholt.Events;

/// <summary>A few points of an event that wait above a building or a guest. They go with their event.</summary>
public sealed record ActionBasedEventReward(string EventIdentifier, Currency Reward, bool CollectInstant = false)
{
    private const string EventIdentifierKey = "EventIdentifier";
    private const string RewardKey = "Reward";

    public ActionBasedEventReward(StorageDictionary storage) : this(storage.Get(EventIdentifierKey, ""), storage.GetCurrency(RewardKey))
    {
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(EventIdentifierKey, EventIdentifier);
        storage.Set(RewardKey, Reward);
        return storage;
    }
}
