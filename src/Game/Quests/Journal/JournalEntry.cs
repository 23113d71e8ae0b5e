namespace Brambleholt.Quests;

/// <summary>What happened in the park one day, with the medal for it. Once written it stays as it is.</summary>
public sealed class JournalEntry : IStorable
{
    private const string IdentifierKey = "PropertiesIdentifier";
    private const string TimestampKey = "Timestamp";
    private const string IsUnreadKey = "IsUnread";
    private const string BuildingKey = "BuildingBaseKey";
    private const string AnimalKey = "AnimalBaseKey";
    private const string AmountKey = "TargetAmount";
    private const string TitleKey = "EventTitle";
    private const string AnimalIdKey = "AnimalUniqueIdentifier";
    private const string AnimalNameKey = "CachedAnimalName";

    private readonly StorageDictionary _storage;

    /// <param name="thing">The building or the animal that it is about.</param>
    /// <param name="amount">The step of a ladder, or the level.</param>
    /// <param name="title">Of an event, as it was called then.</param>
    public JournalEntry(MedalProperties properties, object? thing = null, long amount = 0, string? title = null)
    {
        (Properties, _storage, Timestamp, IsUnread) = (properties, new StorageDictionary(), AntiCheatDateTime.UtcNow, true);
        (Thing, Amount, Title) = ((thing as Animal)?.Properties ?? thing, amount, title ?? "");
        _storage.Set(IdentifierKey, properties.Identifier);
        _storage.SetDateTime(TimestampKey, Timestamp);
        _storage.Set(IsUnreadKey, true);
        if (thing is BuildingProperties building) _storage.Set(BuildingKey, building.BaseKey);
        if (Thing is AnimalProperties kind) _storage.Set(AnimalKey, kind.FullBaseKey);
        if (thing is Animal animal) Follow(animal);
        if (amount != 0) _storage.Set(AmountKey, amount);
        if (Title.Length > 0) _storage.Set(TitleKey, Title);
    }

    private JournalEntry(StorageDictionary storage, MedalProperties properties, Properties all, HabitatGridObjectStatsTrackers residents)
    {
        (_storage, Properties) = (storage, properties);
        Timestamp = storage.GetDateTime(TimestampKey, AntiCheatDateTime.UtcNow);
        IsUnread = storage.Get(IsUnreadKey, false);
        (Amount, Title) = (storage.Get(AmountKey, 0L), storage.Get(TitleKey, ""));
        Thing = storage.Contains(BuildingKey) ? all.BuildingPropertiesList.GetBuildingProperties(storage.Get(BuildingKey, ""), allowNull: true)
            : storage.Contains(AnimalKey) ? all.HabitatGridObjectPropertiesList.GetAnimalProperties(storage.Get(AnimalKey, "")) : null;
        if (Thing is AnimalProperties kind && storage.Contains(AnimalIdKey) && storage.Get(AnimalIdKey, "") is var id
            && residents.GetTracker(kind).FindHabitatGridObject(resident => resident.UniqueIdentifier == id) is Animal animal) Follow(animal);
    }

    public MedalProperties Properties { get; }

    public DateTime Timestamp { get; }

    public bool IsUnread { get; private set; }

    public object? Thing { get; }

    public long Amount { get; }

    public string Title { get; }

    /// <summary>As it is called now, or was called last.</summary>
    public string AnimalName => _storage.Get(AnimalNameKey, "");

    public LeaderboardMedalType Medal => Properties.GetMedal(Amount);

    public ILocalizedString Text => MedalKind.Get(Properties.Type).Text(this);

    /// <summary>None when there is no such medal any more.</summary>
    public static JournalEntry? Restore(StorageDictionary storage, IReadOnlyDictionary<string, MedalProperties> medals, Properties all, HabitatGridObjectStatsTrackers residents) =>
        medals.GetValueOrDefault(storage.Get(IdentifierKey, "")) is { IsEnabled: true } properties ? new JournalEntry(storage, properties, all, residents) : null;

    /// <summary>Thousands of entries are saved each time: only what changes is written.</summary>
    public StorageDictionary Serialize() => _storage;

    internal void SetRead()
    {
        IsUnread = false;
        _storage.Remove(IsUnreadKey);
    }

    private void Follow(Animal animal)
    {
        _storage.Set(AnimalIdKey, animal.UniqueIdentifier);
        WriteName();
        animal.NameChangedEvent += WriteName;

        void WriteName() => _storage.Set(AnimalNameKey, animal.Name);
    }
}
