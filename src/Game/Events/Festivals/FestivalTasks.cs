namespace Brambleholt.Events;

/// <summary>
/// A few quests a day that bring a festival's own money. Somebody who doesn't like one gets another after a pause, with the pass at
/// once. What was done and never collected is paid when midnight brings the next ones.
/// </summary>
public sealed class FestivalTasks : IStorable
{
    private const string DayKey = "Day";
    private const string QuestsKey = "Quests";
    private const string DiscardedKey = "Discarded";
    private const string PauseKey = "Pause";

    private readonly StorageDictionary _storage;
    private readonly MilestonesEvent _festival;
    private readonly EventDependencies _dependencies;
    private readonly List<Quest> _quests = [];

    /// <summary>Today's: they only come again when there is nothing else.</summary>
    private readonly HashSet<string> _discarded;

    private DateTime _day;
    private RoutineAction? _midnight;
    private RoutineAction? _pause;

    public FestivalTasks(StorageDictionary storage, MilestonesEvent festival, EventDependencies dependencies)
    {
        (_storage, _festival, _dependencies) = (storage, festival, dependencies);
        _day = storage.GetDateTime(DayKey, DateTime.MinValue);
        _discarded = [.. storage.GetHashSet<string>(DiscardedKey)];
        var nodes = storage.GetStorageDict(QuestsKey);
        foreach (var task in Properties.Tasks)
            if (nodes.TryGetStorageDict(task.Identifier, out var node)) Add(task, node);
    }

    public event Action? ChangedEvent;

    public IReadOnlyList<Quest> Quests => _quests;

    /// <summary>Until there is something new.</summary>
    public IRoutineAction? NextProcess => _pause ?? _midnight;

    public int AchievedCount => _quests.Count(quest => quest.State == QuestState.Achieved);

    private MilestonesEventProperties Properties => _festival.Properties;

    public void Initialize()
    {
        StartDay();
        if (_day != AntiCheatDateTime.Today) GiveNew();
        else if (_storage.TryGetStorageDict(PauseKey, out var pause)) _pause = new RoutineAction(pause, _dependencies.RoutineRunner, EndPause);
    }

    public bool CanDiscard(Quest quest) => quest.State == QuestState.InProgress && _discarded.Count < Properties.TaskDiscardsPerDay;

    public void Discard(Quest quest)
    {
        if (!CanDiscard(quest) || !_quests.Remove(quest)) return;
        _discarded.Add(quest.Identifier);
        Drop(quest);
        if (_festival.IsGoldPassPurchased) Fill(_discarded);
        else _pause ??= new RoutineAction(_dependencies.RoutineRunner, TimeSpan.FromMinutes(Properties.TaskPauseMinutes).TotalSeconds, EndPause);
        ChangedEvent?.Invoke();
    }

    /// <summary>Before its time, as when somebody gets the pass.</summary>
    public void EndPause()
    {
        if (_pause is null) return;
        StopPause();
        Fill(_discarded);
        ChangedEvent?.Invoke();
    }

    public void PayAchieved()
    {
        foreach (var quest in _quests.ToArray()) quest.Collect();
    }

    public void Release()
    {
        _midnight?.CancelAction();
        StopPause();
        ReleaseQuests();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(DayKey, _day);
        _storage.SetCollection(DiscardedKey, _discarded);
        _storage.SetOrRemove(PauseKey, _pause);
        var nodes = new StorageDictionary();
        foreach (var quest in _quests) nodes.Set(quest.Identifier, quest);
        _storage.Set(QuestsKey, nodes);
        return _storage;
    }

    private void StartDay() => _midnight = new RoutineAction(_dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1.0).ToUniversalTime(), OnMidnight);

    private void OnMidnight()
    {
        StartDay();
        GiveNew();
    }

    /// <summary>Others than yesterday, as far as there are any.</summary>
    private void GiveNew()
    {
        PayAchieved();
        StopPause();
        var yesterday = _quests.Select(quest => quest.Identifier).ToHashSet();
        ReleaseQuests();
        _discarded.Clear();
        _day = AntiCheatDateTime.Today;
        Fill(yesterday);
        ChangedEvent?.Invoke();
    }

    /// <param name="avoided">They come last.</param>
    private void Fill(HashSet<string> avoided)
    {
        var level = _dependencies.GameState.Level;
        var free = Properties.Tasks.Where(task => task.UnlockLevel <= level && !_quests.Exists(quest => quest.Identifier == task.Identifier));
        foreach (var task in free.Shuffle().OrderBy(task => avoided.Contains(task.Identifier)).Take(Properties.TasksPerDay - _quests.Count).ToArray())
            Add(task, new StorageDictionary());
    }

    private void Add(DailyQuestProperties task, StorageDictionary node)
    {
        var level = _dependencies.GameState.Level;
        var quest = _dependencies.QuestFactory.Create(
            node, task, QuestProgressOriginType.Current, target => new SingleQuestTarget(target, () => task.GetTarget(level), () => task.GetReward(level)), _festival.Kind.EarnedReason);
        if (quest is null) return;
        quest.StateChangedEvent += OnStateChanged;
        quest.ProgressChangedEvent += OnProgressChanged;
        _quests.Add(quest);
    }

    private void Drop(Quest quest)
    {
        quest.StateChangedEvent -= OnStateChanged;
        quest.ProgressChangedEvent -= OnProgressChanged;
        quest.Release();
    }

    private void ReleaseQuests()
    {
        foreach (var quest in _quests) Drop(quest);
        _quests.Clear();
    }

    private void StopPause()
    {
        _pause?.CancelAction();
        _pause = null;
    }

    private void OnStateChanged(Quest quest, QuestState old) => ChangedEvent?.Invoke();

    private void OnProgressChanged(Quest quest) => ChangedEvent?.Invoke();
}
