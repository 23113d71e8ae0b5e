namespace Brambleholt.Events;

/// <summary>One currency of it.</summary>
public sealed record DailyGiftProperties(CurrencyType Currency, Range<int> Amount)
{
    public DailyGiftProperties(IPropertyDictionary section) : this(section.GetProperty<CurrencyType>("rewardCurrencyName"), section.GetProperty<Range<int>>("amountRange"))
    {
    }
}

/// <summary>What owners of the pass find each day: it waits until midnight, when there is another.</summary>
public sealed class FestivalDailyGift(StorageDictionary storage, MilestonesEvent festival)
{
    private const string CollectedDayKey = "DailyGiftCollected";

    private DateTime _collectedDay = storage.GetDateTime(CollectedDayKey, DateTime.MinValue);

    private IReadOnlyList<DailyGiftProperties> Contents => festival.Properties.GoldPass.DailyGift;

    public bool IsWaiting => festival is { IsGoldPassPurchased: true, State: EventState.Active } && Contents.Count > 0 && _collectedDay != AntiCheatDateTime.Today;

    /// <summary>Empty when there is none today, or no longer.</summary>
    public Reward Take()
    {
        if (!IsWaiting) return new Reward();
        _collectedDay = AntiCheatDateTime.Today;
        var found = new Currencies();
        foreach (var (currency, amount) in Contents) found.SetValue(currency, found.GetValue(currency) + amount.PickRandom());
        return new Reward(new CurrenciesRewardOption(found));
    }

    public void Save() => storage.SetDateTime(CollectedDayKey, _collectedDay);
}
