namespace Brambleholt.Events;

/// <summary>
/// A few quests a day that bring a festival's own money. What was done and never collected is paid when midnight brings the next
/// ones.
/// </summary>
public sealed class FestivalTasks : IStorable
{
    private const string DayKey = "Day";
    private const string QuestsKey = "Quests";

    private readonly StorageDictionary _storage;
    private readonly IReadOnlyList<DailyQuestProperties> _choice;
    private readonly EventDependencies _dependencies;
    private readonly CurrenciesEarnedReason _earnedReason;
    private readonly int _count;
    private readonly List<Quest> _quests = [];
    private DateTime _day;
    private RoutineAction? _midnight;

    public FestivalTasks(StorageDictionary storage, IReadOnlyList<DailyQuestProperties> choice, int count, CurrenciesEarnedReason earnedReason, EventDependencies dependencies)
    {
        (_storage, _choice, _count, _earnedReason, _dependencies) = (storage, choice, count, earnedReason, dependencies);
        _day = storage.GetDateTime(DayKey, DateTime.MinValue);
        var nodes = storage.GetStorageDict(QuestsKey);
        foreach (var task in choice)
            if (nodes.TryGetStorageDict(task.Identifier, out var node)) Add(task, node);
    }

    public event Action? ChangedEvent;

    public IReadOnlyList<Quest> Quests => _quests;

    /// <summary>Until there are new ones.</summary>
    public IRoutineAction? ResetProcess => _midnight;

    public int AchievedCount => _quests.Count(quest => quest.State == QuestState.Achieved);

    public void Initialize()
    {
        _midnight = new RoutineAction(_dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1.0).ToUniversalTime(), Initialize);
        if (_day != AntiCheatDateTime.Today) GiveNew();
    }

    public void PayAchieved()
    {
        foreach (var quest in _quests.ToArray()) quest.Collect();
    }

    public void Release()
    {
        _midnight?.CancelAction();
        ReleaseQuests();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(DayKey, _day);
        var nodes = new StorageDictionary();
        foreach (var quest in _quests) nodes.Set(quest.Identifier, quest);
        _storage.Set(QuestsKey, nodes);
        return _storage;
    }

    /// <summary>Others than yesterday, as far as there are any.</summary>
    private void GiveNew()
    {
        PayAchieved();
        var yesterday = _quests.Select(quest => quest.Identifier).ToHashSet();
        ReleaseQuests();
        _day = AntiCheatDateTime.Today;
        foreach (var task in _choice.Where(task => task.UnlockLevel <= _dependencies.GameState.Level).Shuffle().OrderBy(task => yesterday.Contains(task.Identifier)).Take(_count))
            Add(task, new StorageDictionary());
        ChangedEvent?.Invoke();
    }

    private void Add(DailyQuestProperties task, StorageDictionary node)
    {
        var level = _dependencies.GameState.Level;
        var quest = _dependencies.QuestFactory.Create(
            node, task, QuestProgressOriginType.Current, target => new SingleQuestTarget(target, () => task.GetTarget(level), () => task.GetReward(level)), _earnedReason);
        if (quest is null) return;
        quest.StateChangedEvent += OnStateChanged;
        quest.ProgressChangedEvent += OnProgressChanged;
        _quests.Add(quest);
    }

    private void ReleaseQuests()
    {
        foreach (var quest in _quests)
        {
            quest.StateChangedEvent -= OnStateChanged;
            quest.ProgressChangedEvent -= OnProgressChanged;
            quest.Release();
        }

        _quests.Clear();
    }

    private void OnStateChanged(Quest quest, QuestState old) => ChangedEvent?.Invoke();

    private void OnProgressChanged(Quest quest) => ChangedEvent?.Invoke();
}
