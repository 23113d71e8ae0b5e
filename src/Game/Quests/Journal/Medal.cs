namespace Brambleholt.Quests;

/// <summary>Watches what the player does, and tells the journal when it earns a medal.</summary>
public abstract class Medal(MedalProperties properties, QuestFactory questFactory) : IStorable, IReleasable
{
    public MedalProperties Properties => properties;

    public ILocalizedString Goal => Kind.Goal(properties);

    public bool CanShowWay => Kind.Way is not null;

    protected MedalKind Kind { get; } = MedalKind.Get(properties.Type);

    public bool ShowWay() => Kind.Way is { } way && questFactory.WayFinder.Follow(way(properties));

    public abstract void Release();

    public abstract StorageDictionary Serialize();
}

/// <summary>One for each deed that fits.</summary>
public sealed class DeedMedal : Medal
{
    private readonly Deeds _deeds;
    private readonly Action<JournalEntry> _write;

    public DeedMedal(MedalProperties properties, QuestFactory questFactory, Action<JournalEntry> write) : base(properties, questFactory)
    {
        (_deeds, _write) = (questFactory.Sources.Stats.Deeds, write);
        _deeds.DoneEvent += OnDone;
    }

    public override void Release() => _deeds.DoneEvent -= OnDone;

    public override StorageDictionary Serialize() => new();

    private void OnDone(Deed deed)
    {
        if (deed.Type != Kind.Deed || Kind.Read!(Properties, deed) is not var (thing, amount)) return;
        _write(new JournalEntry(Properties, thing, amount, thing as string));
    }
}

/// <summary>One for each step of a ladder. Whoever jumps over some gets the one that he was after.</summary>
public sealed class LadderMedal : Medal
{
    private const string AmountKey = "CurrentAmount";

    private readonly StorageDictionary _storage;
    private readonly QuestCount _count;
    private readonly Action<JournalEntry> _write;
    private long _amount;

    public LadderMedal(StorageDictionary storage, MedalProperties properties, QuestFactory questFactory, Action<JournalEntry> write) : base(properties, questFactory)
    {
        (_storage, _write) = (storage, write);
        _count = QuestKinds.Find(Kind.Counted!.Value)!.Count(questFactory.Sources, properties.Subject)!;
        // What came before the journal isn't written down.
        _amount = storage.Get(AmountKey, _count.Value);
        _count.ChangedEvent += Climb;
    }

    /// <summary>Some things are counted before anybody listens, such as days.</summary>
    public void Climb()
    {
        var (before, now) = (_amount, _count.Value);
        if (now < before)
        {
            // Hearts that are lost have been won all the same. Only days in a row begin below once they break off.
            if (Properties.Type != AchievementType.PlayDaysStreak) return;
            before = 0;
        }

        _amount = now;
        if (Properties.GetNextStep(before) is { } step && step <= now) _write(new JournalEntry(Properties, amount: step));
    }

    public override void Release()
    {
        _count.ChangedEvent -= Climb;
        _count.Release();
    }

    public override StorageDictionary Serialize()
    {
        _storage.Set(AmountKey, _amount);
        return _storage;
    }
}
