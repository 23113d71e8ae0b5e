/*
 * Fills the festival's places with quests, replaces them and saves them. The constructor restores
 * what was saved; Initialize then pays for places that are gone, starts the midnight timer, renews
 * the daily quests on a new day and fills what is free. From then on the timer, ended pauses,
 * discards and collected quests bring new ones, which all pass through Fill and Give. Every quest
 * in a place is listened to from Give until Take, and its changes reach the outside through
 * ChangedEvent. Release stops the timers and lets go of the quests.
 */
namespace Brambleholt.Events;

/// <summary>
/// Quests that bring a festival's own money: some are new each day, others follow each other after a pause, with the pass at once.
/// Of those a few may be changed for something else. What was done and never collected is paid when others come in its place.
/// </summary>
public sealed class FestivalTasks : IStorable
{
    private const string DayKey = "Day";
    private const string TasksKey = "Tasks";
    private const string DiscardedKey = "DiscardedToday";
    private const string RecentKey = "Recent";

    private readonly StorageDictionary _storage;
    private readonly MilestonesEvent _festival;
    private readonly EventDependencies _dependencies;
    private readonly FestivalTask[] _tasks;

    /// <summary>What was asked for last, the newest first: it may rest for a while.</summary>
    private readonly List<QuestType> _recent;

    /// <summary>
    /// The day for which the daily quests were last renewed and to which _discarded belongs. A new
    /// festival has the earliest date, so its first RenewDay always does its work.
    /// </summary>
    private DateTime _day;
    private int _discarded;
    private RoutineAction? _midnight;

    public FestivalTasks(StorageDictionary storage, MilestonesEvent festival, EventDependencies dependencies)
    {
        (_storage, _festival, _dependencies) = (storage, festival, dependencies);
        (_day, _discarded) = (storage.GetDateTime(DayKey, DateTime.MinValue), storage.Get(DiscardedKey, 0));
        // Saved as numbers, so the numbers of QuestType mustn't change.
        _recent = [.. storage.GetList<int>(RecentKey).Select(static type => (QuestType)type)];
        _tasks = [.. Properties.Tasks.Select(task => new FestivalTask(Places.GetStorageDict(task.Identifier), task, dependencies.RoutineRunner, OnPauseEnded))];
        // Only after all places exist, because a change of a quest looks for its place among them.
        // One whose quest is no longer in the configuration stays empty until Initialize.
        foreach (var task in _tasks)
            if (Restore(Places.GetStorageDict(task.Properties.Identifier)) is { } quest) Give(task, quest);
    }

    public event Action? ChangedEvent;

    public IReadOnlyList<FestivalTask> All => _tasks;

    /// <summary>Until today's are replaced.</summary>
    public IRoutineAction? Midnight => _midnight;

    /// <summary>None once every gift is reached: they bring nothing more.</summary>
    public int AchievedCount => !_festival.CanEarnEventCurrency ? 0 : _tasks.Count(static task => task.Quest?.State == QuestState.Achieved);

    /// <summary>
    /// Not below 0, even if the configuration now allows fewer than were already used today.
    /// </summary>
    public int DiscardsLeft => Math.Max(0, Properties.TaskDiscardsPerDay - _discarded);

    private MilestonesEventProperties Properties => _festival.Properties;

    /// <summary>
    /// Looked up each time, because Serialize puts a new node in its place.
    /// </summary>
    private StorageDictionary Places => _storage.GetStorageDict(TasksKey);

    public void Initialize()
    {
        // The order matters. Lost places are paid before a save drops them, and the day is renewed
        // before free places are filled, or a daily quest given here could be replaced at once.
        PayForLostPlaces();
        StartDay();
        RenewDay();
        FillFree();
    }

    /// <summary>
    /// Daily quests stay until midnight, and one that is achieved can be collected but not thrown
    /// away.
    /// </summary>
    public bool CanDiscard(FestivalTask task) => task is { IsOngoing: true, Quest.State: QuestState.InProgress } && DiscardsLeft > 0;

    public void Discard(FestivalTask task)
    {
        if (!CanDiscard(task)) return;
        _discarded++;
        Replace(task);
        ChangedEvent?.Invoke();
    }

    /// <summary>A film would end the pause.</summary>
    public bool IsFilmOffered(FestivalTask task) => task.Pause is not null && _dependencies.Films.CanShow(VideoSource.MilestonesEventTaskQuest);

    public void WatchFilm(FestivalTask task)
    {
        if (!IsFilmOffered(task)) return;
        _dependencies.Films.ShowAd(
            isWatched =>
            {
                // The pause may have run out during the film. The place may then hold a new quest,
                // which mustn't be replaced.
                if (!isWatched || task.Pause is null) return;
                task.StopPause();
                // Stopping a pause doesn't report its end, so that is done by hand.
                OnPauseEnded(task);
            },
            VideoSource.MilestonesEventTaskQuest);
    }

    /// <summary>Nobody who has the pass waits.</summary>
    public void EndPauses()
    {
        // All pauses have to be gone first, as FillFree passes over places that have one.
        foreach (var task in _tasks) task.StopPause();
        FillFree();
        ChangedEvent?.Invoke();
    }

    public void PayAchieved()
    {
        // No state is checked here: whether a quest pays is up to its Collect. An ongoing quest
        // that completes by this is replaced at once through OnStateChanged.
        foreach (var task in _tasks) task.Quest?.Collect();
    }

    /// <summary>
    /// Pays nothing, so PayAchieved has to come before it if anything is owed. The places are empty
    /// afterwards, and so would be a save made then.
    /// </summary>
    public void Release()
    {
        _midnight?.CancelAction();
        foreach (var task in _tasks)
        {
            task.StopPause();
            Take(task);
        }
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(DayKey, _day);
        _storage.Set(DiscardedKey, _discarded);
        _storage.SetCollection(RecentKey, _recent.Select(static type => (int)type));
        // Built anew from the places of today's configuration. Others aren't carried over, which
        // is why Initialize pays for them first.
        var nodes = new StorageDictionary();
        foreach (var task in _tasks) nodes.Set(task.Properties.Identifier, task);
        _storage.Set(TasksKey, nodes);
        return _storage;
    }

    /// <summary>
    /// Runs once, at the next local midnight given in universal time. OnMidnight has to start it
    /// again for the day after.
    /// </summary>
    private void StartDay() => _midnight = new RoutineAction(_dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1.0).ToUniversalTime(), OnMidnight);

    private void OnMidnight()
    {
        StartDay();
        RenewDay();
        ChangedEvent?.Invoke();
    }

    private void RenewDay()
    {
        // Loading the park again on the same day keeps its quests and the count of discards, and
        // so does a date that lies before the saved one.
        if (AntiCheatDateTime.Today <= _day) return;
        (_day, _discarded) = (AntiCheatDateTime.Today, 0);
        foreach (var task in _tasks)
        {
            if (task.IsOngoing) continue;
            // Collected before Rest releases it. OnStateChanged replaces ongoing quests only, so
            // the daily place is emptied and filled here.
            task.Quest?.Collect();
            Rest(task);
            Fill(task);
        }
    }

    private void FillFree()
    {
        // A place in its pause is left alone: its end brings the quest.
        foreach (var task in _tasks)
            if (task is { Quest: null, Pause: null }) Fill(task);
    }

    /// <summary>A newer game may have fewer of them than the one in which something was done.</summary>
    private void PayForLostPlaces()
    {
        // Copied to an array, since the loop removes keys from the dictionary that it goes
        // through.
        foreach (var place in Places.InternalDictionary.Keys.Except(_tasks.Select(static task => task.Properties.Identifier)).ToArray())
        {
            // This quest never gets a place or listeners, so collecting it neither starts a
            // replacement nor raises ChangedEvent.
            var quest = Restore(Places.GetStorageDict(place));
            quest?.Collect();
            quest?.Release();
            Places.Remove(place);
        }
    }

    private void OnPauseEnded(FestivalTask task)
    {
        Fill(task);
        ChangedEvent?.Invoke();
    }

    private void Replace(FestivalTask task)
    {
        // First, so that the old quest counts as asked for lately and no longer as one that is
        // held when Fill compares.
        Rest(task);
        if (_festival.IsGoldPassPurchased) Fill(task);
        else task.StartPause();
    }

    /// <summary>What it asked for isn't asked for again so soon.</summary>
    private void Rest(FestivalTask task)
    {
        if (task.Quest is not { } quest) return;
        _recent.Insert(0, quest.QuestType);
        // The oldest go. With 3 at rest and 3 in the list, the new one makes 4 and the last is cut
        // off. A type may stand in it twice.
        if (_recent.Count > Properties.QuestTypesAtRest) _recent.RemoveRange(Properties.QuestTypesAtRest, _recent.Count - Properties.QuestTypesAtRest);
        Take(task);
    }

    /// <summary>Nothing twice at a time and nothing that was asked for lately, as long as there is anything else.</summary>
    private void Fill(FestivalTask task)
    {
        // Once nothing more can be earned, places that become free stay empty.
        if (!_festival.CanEarnEventCurrency) return;
        var level = _dependencies.GameState.Level;
        // Shuffled first and then sorted by staleness. OrderBy keeps the order of equals, so the
        // first is a random one of the least stale: of 2, 0, 1 and 0 it is one of the two with 0.
        // Where all have 2, one of those is taken all the same.
        var possible = _dependencies.Properties.FestivalQuests
            .Where(quest => task.Properties.Difficulties.HasFlag(quest.Difficulty)
                && quest.UnlockLevel <= level
                && _dependencies.QuestFactory.Opportunities.CanStart(quest, quest.GetTarget(level), out _))
            .ToArray().Shuffle().OrderBy(GetStaleness).ToArray();
        if (possible.Length > 0)
        {
            if (Create(possible[0], new StorageDictionary()) is { } quest) Give(task, quest);
            Tell("started", possible[0].Identifier);
        }
        else Log.Error($"The festival has no quest for '{task.Properties.Identifier}' at level {level}.");
    }

    /// <summary>
    /// 2 for a type that some place holds now, 1 for one that was asked for lately, 0 for the rest.
    /// Types are compared, not single quests.
    /// </summary>
    private int GetStaleness(FestivalQuestProperties quest) =>
        _tasks.Any(task => task.Quest?.QuestType == quest.QuestType) ? 2 : _recent.Contains(quest.QuestType) ? 1 : 0;

    /// <summary>What was asked for when the park was left; null if nobody asks for such things any more.</summary>
    private Quest? Restore(StorageDictionary place) =>
        FestivalTask.ReadQuest(place) is { } stored && _dependencies.Properties.FestivalQuests.FirstOrDefault(quest => quest.Identifier == stored.Identifier) is { } quest
            ? Create(quest, stored.Storage)
            : null;

    /// <summary>
    /// A new quest comes with an empty node, a restored one with its saved node. In both cases the
    /// target is worked out from the level that the player has now, and the reward is in the
    /// festival's own currency.
    /// </summary>
    private Quest? Create(FestivalQuestProperties properties, StorageDictionary node)
    {
        var level = _dependencies.GameState.Level;
        return _dependencies.QuestFactory.Create(
            node,
            properties,
            QuestProgressOriginType.Current,
            target => new SingleQuestTarget(target, properties.GetTarget(level), new Currency(_festival.Kind.Earned, properties.Reward)),
            _festival.Kind.EarnedReason);
    }

    /// <summary>
    /// Take has to undo this. A quest that is dropped in any other way would go on calling the
    /// handlers.
    /// </summary>
    private void Give(FestivalTask task, Quest quest)
    {
        quest.StateChangedEvent += OnStateChanged;
        quest.ProgressChangedEvent += OnProgressChanged;
        task.Give(quest);
    }

    private void Take(FestivalTask task)
    {
        // The handlers go before the quest is released, so nothing that it reports on the way out
        // can start a replacement.
        if (task.Quest is { } quest)
        {
            quest.StateChangedEvent -= OnStateChanged;
            quest.ProgressChangedEvent -= OnProgressChanged;
        }

        task.Take();
    }

    private void OnStateChanged(Quest quest, QuestState old)
    {
        // Completed means that the reward was collected, so it is told as claimed. Any other
        // change is told as completed.
        Tell(quest.State == QuestState.Completed ? "reward_claimed" : "completed", quest.Identifier);
        // A daily quest keeps its place after it is collected, until midnight. An ongoing one
        // makes room at once for a pause or, with the pass, for the next.
        if (quest.State == QuestState.Completed && Array.Find(_tasks, task => task.Quest == quest) is { IsOngoing: true } task) Replace(task);
        ChangedEvent?.Invoke();
    }

    private void Tell(string deed, string quest) => Analytics.FestivalTask(deed, _festival.Identifier, _festival.EventType, quest);

    private void OnProgressChanged(Quest quest) => ChangedEvent?.Invoke();
}
