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

    public bool IsWaiting => festival.State == EventState.Active && IsDue(AntiCheatDateTime.Today);

    /// <summary>Empty when there was none on that day, or no longer is.</summary>
    public Currencies Take(DateTime day)
    {
        var found = new Currencies();
        if (!IsDue(day)) return found;
        _collectedDay = day;
        foreach (var (currency, amount) in Contents) found.SetValue(currency, found.GetValue(currency) + amount.PickRandom());
        return found;
    }

    private bool IsDue(DateTime day) => festival.IsGoldPassPurchased && Contents.Count > 0 && day > _collectedDay;

    public void Save() => storage.SetDateTime(CollectedDayKey, _collectedDay);
}
