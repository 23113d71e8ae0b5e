/*
 * Leads the player through a chapter's tasks in the order of its properties, one active at a time,
 * and pays a gift when they are done. Activate opens the chapter, CompleteTask pays the active
 * task and moves on, and Complete closes the chapter once no task is left. TryStartTask is the
 * single place where a task begins; it runs after loading, activation, a completed task and a
 * level-up. Release must be called at the end, because the chapter listens to the game state.
 */
namespace Brambleholt.Quests;

/// <summary>Tasks that follow each other, and a gift at the end.</summary>
public sealed class StoryChapter : IStorable, IReleasable
{
    private const string StateKey = "State";
    private const string TasksKey = "Tasks";

    private readonly StoryTask[] _tasks;

    private readonly StorySources _sources;

    public StoryChapter(StorageDictionary storage, StoryChapterProperties properties, StorySources sources)
    {
        (Properties, _sources, State) = (properties, sources, storage.GetEnum(StateKey, StoryState.Inactive));
        var nodes = storage.GetStorageDict(TasksKey);
        _tasks = [.. properties.Tasks.Select(task => new StoryTask(nodes.GetStorageDict(task.Identifier), task, properties.Index, sources.QuestFactory))];
        foreach (var task in Tasks) task.ChangedEvent += OnTaskChanged;
        _sources.QuestFactory.GameState.LevelUpEvent += OnLevelUp;
        // A chapter saved as active may have been waiting between two tasks, so it tries to go on
        // at once. State and tasks must be set by now; an inactive chapter stays untouched.
        TryStartTask();
    }

    public event Action? ChangedEvent;

    public StoryChapterProperties Properties { get; }

    public StoryState State { get; private set; }

    public IReadOnlyList<StoryTask> Tasks => _tasks;

    public StoryTask? ActiveTask => Array.Find(_tasks, static task => task.State == StoryState.Active);

    /// <summary>Only its gift is left.</summary>
    public bool IsAchieved => State == StoryState.Active && Tasks.All(task => task.State == StoryState.Completed);

    /// <summary>The next task waits for that level; null when it doesn't wait.</summary>
    public int? LockLevel => State == StoryState.Active && ActiveTask is null && Next is { IsLevelLocked: true } next ? next.Properties.MinimumLevel : null;

    /// <summary>
    /// The cast keeps the division from dropping the fraction: one of four tasks done gives 0.25. A
    /// chapter without tasks counts as full, which also avoids dividing by zero.
    /// </summary>
    public float CompletionPercentage => Tasks.Count == 0 ? 1f : Tasks.Count(task => task.State == StoryState.Completed) / (float)Tasks.Count;

    /// <summary>What waits at its end.</summary>
    public Reward Gift => _sources.QuestFactory.GameState.GrowSince(Tasks.Count == 0 ? 1 : Tasks[^1].Properties.MinimumLevel, Properties.Reward);

    public ILocalizedString Title => Localization.Key(Properties.TitleKey);

    /// <summary>
    /// The first inactive task in list order, so reordering the tasks in the balance data changes
    /// what comes next.
    /// </summary>
    private StoryTask? Next => Tasks.FirstOrDefault(task => task.State == StoryState.Inactive);

    /// <summary>Pays what the task brings, and gives the next one. Null when something is left to do.</summary>
    public Reward? CompleteTask()
    {
        if (ActiveTask is not { IsAchieved: true } task) return null;
        var reward = task.Reward;
        // Whoever hears of it may ask again, and gets nothing.
        task.Complete();
        _sources.Rewards.AddPendingReward(
            reward,
            new RewardOrigin(
                CurrenciesEarnedReason.StoryChapterTask, WarehouseSource.StoryChapterTask, EarnSource: this, FlyingCurrencyAmount: 4));
        Analytics.Story("story_chapter_task", "completed", task.Properties.Identifier, Properties.Index, task.Properties.Index);
        // The closing words are told before TryStartTask, which may tell the opening words of the
        // next task.
        _sources.Tell(task.Properties.EndDialog, false);
        TryStartTask();
        return reward;
    }

    /// <summary>Pays the gift at the end. Null when it isn't due.</summary>
    public Reward? Complete()
    {
        if (!IsAchieved) return null;
        // Set before the gift is paid and listeners are told, so a second call from one of them
        // finds IsAchieved false and gets null.
        State = StoryState.Completed;
        var gift = Gift;
        _sources.Rewards.AddPendingReward(gift, new RewardOrigin(CurrenciesEarnedReason.StoryChapter, WarehouseSource.StoryChapter));
        Analytics.Story("story_chapter", "completed", Properties.Identifier, Properties.Index);
        ChangedEvent?.Invoke();
        return gift;
    }

    public void Release()
    {
        // The event would otherwise keep this chapter alive and start tasks in it after its
        // release.
        _sources.QuestFactory.GameState.LevelUpEvent -= OnLevelUp;
        foreach (var task in Tasks) task.Release();
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.SetEnum(StateKey, State);
        var tasks = new StorageDictionary();
        // Tasks are saved under their identifiers, by which the constructor finds them again. Two
        // tasks of a chapter with the same identifier would share one entry.
        foreach (var task in Tasks) tasks.Set(task.Properties.Identifier, task);
        storage.Set(TasksKey, tasks);
        return storage;
    }

    internal void Activate()
    {
        if (State != StoryState.Inactive) return;
        // TryStartTask does nothing unless the chapter is active, so this has to come first.
        State = StoryState.Active;
        Analytics.Story("story_chapter", "started", Properties.Identifier, Properties.Index);
        TryStartTask();
        ChangedEvent?.Invoke();
    }

    private void TryStartTask()
    {
        // Stops when the chapter isn't active, a task is running, none is left, or the next is
        // locked by level. If the next task needs level 5 and the player has 3, nothing starts,
        // LockLevel gives 5, and a later level-up tries again.
        if (State != StoryState.Active || ActiveTask is not null || Next is not { IsLevelLocked: false } task) return;
        task.Activate();
        _sources.Tell(task.Properties.StartDialog, true);
    }

    /// <summary>
    /// The levels don't matter here, as the task checks its own lock; a jump over several levels
    /// still starts one task at most.
    /// </summary>
    private void OnLevelUp(int before, int level) => TryStartTask();

    private void OnTaskChanged() => ChangedEvent?.Invoke();
}
