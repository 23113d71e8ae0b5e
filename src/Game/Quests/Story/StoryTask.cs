/*
 * Runs one task of a chapter from its start until its reward is taken. Activate creates the quests
 * through the QuestFactory, their events come back through the two handlers and go out as
 * ChangedEvent, and Complete collects and lets go of them. A task that was active when saved gets
 * its quests back in the constructor. Complete doesn't ask whether all is achieved: its caller has
 * to look at IsAchieved first.
 */
namespace Brambleholt.Quests;

/// <summary>A few things to do, for one of the two who help in the park. Their quests live only as long as it does.</summary>
public sealed class StoryTask : IStorable, IReleasable
{
    private const string StateKey = "State";
    private const string QuestsKey = "Quests";

    private readonly int _chapterIndex;
    private readonly QuestFactory _questFactory;
    private readonly List<Quest> _quests = [];

    public StoryTask(StorageDictionary storage, StoryTaskProperties properties, int chapterIndex, QuestFactory questFactory)
    {
        (Properties, _chapterIndex, _questFactory, State) = (properties, chapterIndex, questFactory, storage.GetEnum(StateKey, StoryState.Inactive));
        // Only an active task has quests to restore. Nothing is reported to Analytics here, as the
        // start was reported by Activate.
        if (State == StoryState.Active) GiveQuests(storage.GetStorageDict(QuestsKey));
    }

    /// <summary>Its state, or that of one of its quests.</summary>
    public event Action? ChangedEvent;

    public StoryTaskProperties Properties { get; }

    public StoryState State { get; private set; }

    public IReadOnlyList<Quest> Quests => _quests;

    /// <summary>Whoever takes his time is paid what his park is worth by then.</summary>
    public Reward Reward => _questFactory.GameState.GrowSince(Properties.MinimumLevel, Properties.Reward);

    public bool IsLevelLocked => _questFactory.GameState.Level < Properties.MinimumLevel;

    public int AchievedCount => _quests.Count(quest => quest.State == QuestState.Achieved);

    /// <summary>All is done, and the reward waits. A task without quests is done as soon as it is given.</summary>
    public bool IsAchieved => State == StoryState.Active && AchievedCount == _quests.Count;

    /// <summary>
    /// The cast keeps the fraction: one of three gives 0.33, where whole numbers would give 0. An
    /// empty list gives 1 whatever the State, and avoids dividing by zero.
    /// </summary>
    public float CompletionPercentage => _quests.Count == 0 ? 1f : AchievedCount / (float)_quests.Count;

    public void Release()
    {
        // The handlers come off before the quest is released, so nothing it does while closing
        // reaches ChangedEvent.
        foreach (var quest in _quests)
        {
            quest.StateChangedEvent -= OnStateChanged;
            quest.ProgressChangedEvent -= OnProgressChanged;
            quest.Release();
        }

        _quests.Clear();
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.SetEnum(StateKey, State);
        // Quests are stored only while the task is active; otherwise the state alone is enough to
        // restore it.
        if (State != StoryState.Active) return storage;
        var quests = new StorageDictionary();
        foreach (var quest in _quests) quests.Set(quest.Identifier, quest);
        storage.Set(QuestsKey, quests);
        return storage;
    }

    internal void Activate()
    {
        if (State != StoryState.Inactive) return;
        State = StoryState.Active;
        // An empty node lets each quest begin without stored progress. The quests must exist
        // before the loop below can report them.
        GiveQuests(new StorageDictionary());
        Analytics.Story("story_chapter_task", "started", Properties.Identifier, _chapterIndex, Properties.Index);
        foreach (var quest in _quests) ReportQuest(quest, "started");
        ChangedEvent?.Invoke();
    }

    internal void Complete()
    {
        // Has to come before Release, which empties the list. The handlers are still attached, so
        // a change of state made by Collect is passed on while the task is still Active.
        foreach (var quest in _quests) quest.Collect();
        State = StoryState.Completed;
        Release();
        ChangedEvent?.Invoke();
    }

    private void GiveQuests(StorageDictionary nodes)
    {
        foreach (var properties in Properties.Quests.Where(quest => quest.IsEnabled))
        {
            // The task pays for all of them together.
            var quest = _questFactory.Create(
                nodes.GetStorageDict(properties.Identifier), properties, properties.Origin, node => new SingleQuestTarget(node, () => properties.Target, () => Currency.Invalid),
                CurrenciesEarnedReason.StoryChapterTaskQuest);
            // A quest that the factory doesn't create isn't counted: with three enabled and one
            // null, two achieved quests complete the task.
            if (quest is null) continue;
            quest.StateChangedEvent += OnStateChanged;
            quest.ProgressChangedEvent += OnProgressChanged;
            _quests.Add(quest);
        }
    }

    private void OnStateChanged(Quest quest, QuestState old)
    {
        // Only the step to Achieved is reported; other changes just go on to the listeners.
        if (quest.State == QuestState.Achieved) ReportQuest(quest, "completed");
        ChangedEvent?.Invoke();
    }

    private void ReportQuest(Quest quest, string deed) => Analytics.Story("story_chapter_task_quest", deed, quest.Identifier, _chapterIndex, Properties.Index);

    private void OnProgressChanged(Quest quest) => ChangedEvent?.Invoke();
}
