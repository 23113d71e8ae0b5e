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

    private readonly StorageDictionary _storage;

    /// <param name="thing">The building or the animal that it is about.</param>
    /// <param name="amount">The step of a ladder, or the level.</param>
    /// <param name="title">Of an event, as it was called then.</param>
    public JournalEntry(MedalProperties properties, object? thing = null, long amount = 0, string? title = null)
    {
        (Properties, _storage, Timestamp, IsUnread) = (properties, new StorageDictionary(), AntiCheatDateTime.UtcNow, true);
        (Thing, Amount, Title) = (thing, amount, title ?? "");
        _storage.Set(IdentifierKey, properties.Identifier);
        _storage.SetDateTime(TimestampKey, Timestamp);
        _storage.Set(IsUnreadKey, true);
        if (thing is BuildingProperties building) _storage.Set(BuildingKey, building.BaseKey);
        if (thing is AnimalProperties animal) _storage.Set(AnimalKey, animal.FullBaseKey);
        if (amount != 0) _storage.Set(AmountKey, amount);
        if (Title.Length > 0) _storage.Set(TitleKey, Title);
    }

    private JournalEntry(StorageDictionary storage, MedalProperties properties, Properties all)
    {
        (_storage, Properties) = (storage, properties);
        Timestamp = storage.GetDateTime(TimestampKey, AntiCheatDateTime.UtcNow);
        IsUnread = storage.Get(IsUnreadKey, false);
        (Amount, Title) = (storage.Get(AmountKey, 0L), storage.Get(TitleKey, ""));
        Thing = storage.Contains(BuildingKey) ? all.BuildingPropertiesList.GetBuildingProperties(storage.Get(BuildingKey, ""), allowNull: true)
            : storage.Contains(AnimalKey) ? all.HabitatGridObjectPropertiesList.GetAnimalProperties(storage.Get(AnimalKey, "")) : null;
    }

    public MedalProperties Properties { get; }

    public DateTime Timestamp { get; }

    public bool IsUnread { get; private set; }

    public object? Thing { get; }

    public long Amount { get; }

    public string Title { get; }

    public LeaderboardMedalType Medal => Properties.GetMedal(Amount);

    public ILocalizedString Text => MedalKind.Get(Properties.Type).Text(this);

    /// <summary>None when there is no such medal any more.</summary>
    public static JournalEntry? Restore(StorageDictionary storage, IReadOnlyDictionary<string, MedalProperties> medals, Properties all) =>
        medals.GetValueOrDefault(storage.Get(IdentifierKey, "")) is { IsEnabled: true } properties ? new JournalEntry(storage, properties, all) : null;

    /// <summary>Thousands of entries are saved each time: only what changes is written.</summary>
    public StorageDictionary Serialize() => _storage;

    internal void SetRead()
    {
        IsUnread = false;
        _storage.Remove(IsUnreadKey);
    }
}
