namespace Brambleholt.Events;

/// <summary>When an event takes place, and for whom. All times are those of the game's clock.</summary>
/// <param name="PreStartDate">From then on it is announced; without one, as soon as the player is ready for it.</param>
/// <param name="PreStartAssetKey">The look of the announcement before the start.</param>
/// <param name="StartAssetKey">The look of the announcement at the start.</param>
public sealed record EventOrganizerSpecs(
    EventSpecs EventSpecs,
    int MinDaysPlayed,
    int UnlockLevel,
    DateTime? PreStartDate,
    DateTime StartDate,
    DateTime EndDate,
    string PreStartAssetKey,
    string StartAssetKey)
{
    public const int DefaultUnlockLevel = 1;

    private const string EventSpecsKey = "EventSpecs";
    private const string MinDaysPlayedKey = "MinDaysPlayed";
    private const string UnlockLevelKey = "UnlockLevel";
    private const string PreStartDateKey = "PreStartDate";
    private const string StartDateKey = "StartDate";
    private const string EndDateKey = "EndDate";
    private const string PreStartAssetKeyKey = "EventPreStartRequestableAssetKey";
    private const string StartAssetKeyKey = "EventStartRequestableAssetKey";

    public EventOrganizerSpecs(StorageDictionary storage, Func<StorageDictionary, EventSpecs> readEventSpecs) : this(
        readEventSpecs(storage.GetStorageDict(EventSpecsKey)),
        storage.Get(MinDaysPlayedKey, 0),
        storage.Get(UnlockLevelKey, DefaultUnlockLevel),
        storage.GetNullableDateTime(PreStartDateKey),
        storage.GetDateTime(StartDateKey, DateTime.MinValue),
        storage.GetDateTime(EndDateKey, DateTime.MinValue),
        storage.Get(PreStartAssetKeyKey, ""),
        storage.Get(StartAssetKeyKey, ""))
    {
    }

    public string Identifier => EventSpecs.Identifier;

    public void Write(StorageDictionary storage)
    {
        EventSpecs.Write(storage.GetStorageDict(EventSpecsKey));
        storage.Set(MinDaysPlayedKey, MinDaysPlayed);
        storage.Set(UnlockLevelKey, UnlockLevel);
        storage.SetOrRemove(PreStartDateKey, PreStartDate);
        storage.SetDateTime(StartDateKey, StartDate);
        storage.SetDateTime(EndDateKey, EndDate);
        storage.Set(PreStartAssetKeyKey, PreStartAssetKey);
        storage.Set(StartAssetKeyKey, StartAssetKey);
    }
}
