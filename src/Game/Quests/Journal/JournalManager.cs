/*
 * Restores the written entries from storage, then builds a medal for each enabled one in the
 * properties and hands it Write as its callback. When a deed fits or a count reaches a step, the
 * medal calls Write, which appends the entry, raises UnreadCount and fires ChangedEvent. Serialize
 * puts the medals' nodes and the entries back into the same storage. Release ends the medals'
 * listening to events that belong to others.
 */
namespace Brambleholt.Quests;

/// <summary>Remembers the park's great and small days, and counts the medals for them. It never forgets.</summary>
public sealed class JournalManager : IStorable, IReleasable
{
    private const string MedalsKey = "AchievementTriggers";
    private const string EntriesKey = "Achievements";

    private readonly StorageDictionary _storage;
    private readonly List<Medal> _medals = [];
    private readonly List<JournalEntry> _entries = [];

    public JournalManager(StorageDictionary storage, Properties properties, QuestFactory questFactory, HabitatGridObjectStatsTrackers residents)
    {
        (_storage, Properties) = (storage, properties.JournalProperties);
        // Holds disabled medals too, so that entries earned while they were enabled can still be
        // matched.
        var all = Properties.Medals.ToDictionary(medal => medal.Identifier, StringComparer.Ordinal);
        _entries.AddRange(storage.GetModels(EntriesKey, node => JournalEntry.Restore(node, all, properties, residents)).OfType<JournalEntry>());
        UnreadCount = _entries.Count(entry => entry.IsUnread);

        var nodes = storage.GetStorageDict(MedalsKey);
        foreach (var medal in Properties.Medals.Where(medal => medal.IsEnabled))
            _medals.Add(MedalKind.Get(medal.Type).Deed is null
                ? new LadderMedal(nodes.GetStorageDict(medal.Identifier), medal, questFactory, Write)
                : new DeedMedal(medal, questFactory, Write));
        // Waits until the entries are restored, because a step reached here is written behind
        // them. Nobody can listen to ChangedEvent yet, so such an entry shows through UnreadCount.
        foreach (var ladder in _medals.OfType<LadderMedal>()) ladder.Climb();
    }

    public event Action? ChangedEvent;

    public JournalProperties Properties { get; }

    /// <summary>All that can be earned.</summary>
    public IReadOnlyList<Medal> Medals => _medals;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<JournalEntry> Entries => _entries;

    public int UnreadCount { get; private set; }

    /// <summary>The newest first.</summary>
    public IEnumerable<JournalEntry> GetEntriesOfThisMonth() => Enumerable.Reverse(_entries).TakeWhile(entry => GetMonth(entry) == GetMonth(AntiCheatDateTime.UtcNow));

    /// <summary>
    /// Summed as long, because Sum over int throws once the total passes int.MaxValue.
    /// </summary>
    public long GetScore(IEnumerable<JournalEntry> entries) => entries.Sum(entry => (long)Properties.GetScore(entry.Medal));

    public void SetRead(JournalEntry entry)
    {
        // Reading an entry twice would otherwise lower UnreadCount twice.
        if (!entry.IsUnread) return;
        entry.SetRead();
        UnreadCount--;
        ChangedEvent?.Invoke();
    }

    /// <summary>Whoever closes the journal has read as much of it as he wants to.</summary>
    public void SetAllRead()
    {
        if (UnreadCount == 0) return;
        foreach (var entry in _entries) entry.SetRead();
        UnreadCount = 0;
        ChangedEvent?.Invoke();
    }

    public void Release()
    {
        foreach (var medal in _medals) medal.Release();
    }

    public StorageDictionary Serialize()
    {
        var nodes = new StorageDictionary();
        foreach (var medal in _medals) nodes.Set(medal.Properties.Identifier, medal);
        _storage.Set(MedalsKey, nodes);
        _storage.SetModels(EntriesKey, _entries);
        return _storage;
    }

    internal static DateTime GetMonth(JournalEntry entry) => GetMonth(entry.Timestamp);

    /// <summary>
    /// Two times in one month become the same value: the 17th at 14:30 and the 2nd both give the
    /// 1st at 00:00.
    /// </summary>
    private static DateTime GetMonth(DateTime time) => new(time.Year, time.Month, 1, 0, 0, 0, DateTimeKind.Utc);

    private void Write(JournalEntry entry)
    {
        // Must stay at the end: GetEntriesOfThisMonth walks backwards and stops at the first entry
        // of another month.
        _entries.Add(entry);
        UnreadCount++;
        ChangedEvent?.Invoke();
    }
}
