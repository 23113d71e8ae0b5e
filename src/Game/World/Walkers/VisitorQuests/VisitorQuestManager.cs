/*
 * Runs visitor quests one at a time, in a circle of waiting, asking and ending.
 * TryStartWaitingForNextQuest sets a random delay, or waits for the next day once the limit is
 * reached. After the delay TryStartNewQuest picks a guest and a building, and OnQuestEnded pays
 * for a success and begins the next wait. Below the unlock level the circle stands still until
 * OnLevelUp sets it going. The count of the day and the time of the last quest go through storage
 * together, since the count means nothing without its date.
 */
namespace Brambleholt.World;

/// <summary>Lets a guest ask for the way now and then, so many times a day.</summary>
public sealed class VisitorQuestManager : IStorable, IReleasable
{
    /// <summary>What is nearer to the guest than so many tiles he would find by himself.</summary>
    private const float MinBuildingDistance = 8f;

    private const string QuestsTodayKey = "QuestsToday";
    private const string LastQuestTimestampKey = "LastQuestTimestamp";

    private readonly StorageDictionary _storage;
    private readonly IslandsManager _islandsManager;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private readonly PurchasableBoostsManager _boosts;
    private readonly VisitorQuestManagerProperties _properties;
    private readonly RoutineRunner _routineRunner;
    /// <summary>
    /// Belongs to the date of _lastQuestTimestamp. It is set back only when the next quest starts,
    /// so after midnight it still holds the old day's number; HasReachedQuestLimit therefore
    /// compares the date as well.
    /// </summary>
    private int _questsTodayCount;
    private DateTime _lastQuestTimestamp;
    /// <summary>
    /// Set while a delay or the wait for the next day is running. Its callbacks clear it first,
    /// because TryStartWaitingForNextQuest does nothing while it is set.
    /// </summary>
    private RoutineAction? _waitProcess;

    public VisitorQuestManager(
        StorageDictionary storage,
        IslandsManager islandsManager,
        GameState gameState,
        GameStats gameStats,
        PurchasableBoostsManager boosts,
        VisitorQuestManagerProperties properties,
        RoutineRunner routineRunner)
    {
        (_storage, _islandsManager, _gameState, _gameStats, _boosts, _properties, _routineRunner) =
            (storage, islandsManager, gameState, gameStats, boosts, properties, routineRunner);
        _questsTodayCount = storage.Get(QuestsTodayKey, 0);
        // Without a saved time the start of today is taken, which together with a count of 0 makes
        // NextDay tomorrow's midnight in UTC.
        _lastQuestTimestamp = storage.GetDateTime(LastQuestTimestampKey, AntiCheatDateTime.UtcNow.Date);
        if (IsUnlocked) TryStartWaitingForNextQuest();
        else gameState.LevelUpEvent += OnLevelUp;
        islandsManager.IslandChangedEvent += OnIslandChanged;
    }

    /// <summary>Also with a new day on which guests may ask again.</summary>
    public event Action? ActiveQuestChangedEvent;

    public event Action? QuestCompletedSuccessfullyEvent;

    public VisitorQuest? ActiveVisitorQuest { get; private set; }

    public bool IsUnlocked => _gameState.Level >= _properties.UnlockLevel;

    public bool HasReachedQuestLimit => _lastQuestTimestamp.Date == AntiCheatDateTime.UtcNow.Date && _questsTodayCount >= _properties.MaxQuestsPerDay;

    /// <summary>When somebody else may ask.</summary>
    public DateTime NextQuestTryStartTime => _waitProcess?.EndTime ?? AntiCheatDateTime.UtcNow;

    /// <summary>When the count of the day begins anew.</summary>
    public DateTime NextDay => _lastQuestTimestamp.Date.AddDays(1);

    /// <summary>
    /// One entry for each level from the unlock level on, the last one serving all higher levels.
    /// With unlock level 5 and 3 entries, level 6 takes index 1 and level 9 takes index 2. The list
    /// needs at least one entry, or Clamp throws.
    /// </summary>
    private VisitorQuestRewardProperties CurrentRewardProperties =>
        _properties.RewardProperties[Math.Clamp(_gameState.Level - _properties.UnlockLevel, 0, _properties.RewardProperties.Count - 1)];

    public bool TryStartNewQuest()
    {
        if (!IsUnlocked || ActiveVisitorQuest is not null || HasReachedQuestLimit || _islandsManager.CurrentIsland is not { } island) return false;
        var giver = island.WalkerSpawnerManager.FindWalkers<GuestWalker>(guest => guest.Balloon is null && guest.CurrentEmotion is not { IsProblem: true }).PickRandom();
        // Up to here nothing has changed, so a failed try uses up none of the day's quests and
        // leaves a running wait alone.
        if (giver is null || FindTarget(island, giver) is not { } target) return false;
        _waitProcess?.CancelAction();
        _waitProcess = null;
        // Has to come before the timestamp is overwritten, or the new day would go unnoticed and
        // yesterday's count would run on.
        if (_lastQuestTimestamp.Date != AntiCheatDateTime.UtcNow.Date) _questsTodayCount = 0;
        _questsTodayCount++;
        _lastQuestTimestamp = AntiCheatDateTime.UtcNow;
        ActiveVisitorQuest = new VisitorQuest(
            _routineRunner, giver, target, _properties.AskingSeconds, _properties.QuestTimeSeconds, CurrentRewardProperties.RandomRewards.PickRandom());
        ActiveVisitorQuest.QuestEndedEvent += OnQuestEnded;
        ActiveQuestChangedEvent?.Invoke();
        return true;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(QuestsTodayKey, _questsTodayCount);
        _storage.SetDateTime(LastQuestTimestampKey, _lastQuestTimestamp);
        return _storage;
    }

    public void Release() => _islandsManager.IslandChangedEvent -= OnIslandChanged;

    /// <summary>
    /// A building near the guest rules out all others with its key, too: with one shop 5 tiles away
    /// and its twin 20 away, neither is chosen. If that leaves nothing, any candidate will do, even
    /// a near one; null means there are none at all.
    /// </summary>
    private Building? FindTarget(Island island, GuestWalker giver)
    {
        var candidates = island.FindBuildings<Building>(
            building => building.CanBeVisitorQuestTarget && _properties.TargetableBuildingType.Contains(building.BuildingProperties.BuildingType)).ToList();
        var near = candidates.Where(building => building.Center.DistanceTo(giver.Position) < MinBuildingDistance)
            .Select(building => building.BaseKey).ToHashSet();
        return candidates.FindAll(building => !near.Contains(building.BaseKey)).PickRandom() ?? candidates.PickRandom();
    }

    private void TryStartWaitingForNextQuest()
    {
        if (_waitProcess is not null || !IsUnlocked || ActiveVisitorQuest is not null) return;
        if (HasReachedQuestLimit)
        {
            _waitProcess = new RoutineAction(_routineRunner, NextDay, () =>
            {
                _waitProcess = null;
                TryStartWaitingForNextQuest();
                ActiveQuestChangedEvent?.Invoke();
            });
            return;
        }

        // Keeps the upper bound at least 1 above the lower: 60 and 60 become 60 and 61.
        var delay = Rng.Range(_properties.MinDelayTime, Math.Max(_properties.MaxDelayTime, _properties.MinDelayTime + 1));
        _waitProcess = new RoutineAction(_routineRunner, delay, () =>
        {
            _waitProcess = null;
            // Without a suitable guest or building a fresh delay begins. After a success no wait
            // is needed, as OnQuestEnded starts the next.
            if (!TryStartNewQuest()) TryStartWaitingForNextQuest();
        });
    }

    private void OnLevelUp(int previousLevel, int level)
    {
        if (!IsUnlocked) return;
        _gameState.LevelUpEvent -= OnLevelUp;
        TryStartWaitingForNextQuest();
    }

    /// <summary>
    /// The abort comes back through OnQuestEnded as a failure, so there is no reward and the next
    /// wait begins.
    /// </summary>
    private void OnIslandChanged(Island? island) => ActiveVisitorQuest?.AbortQuest();

    private void OnQuestEnded(VisitorQuest quest, bool success)
    {
        if (success)
        {
            _gameState.EarnCurrencies(
                quest.Reward * _boosts.GetMultiplier(PurchasableBoostBoostingType.GuideGuest),
                CurrenciesEarnedReason.VisitorQuest,
                new FlyingCurrenciesData(quest.Walker));
            _gameStats.IslandsStats.VisitorGuided();
            _gameStats.Deeds.Report(new Deed(DeedType.VisitorGuided, quest.Walker));
            QuestCompletedSuccessfullyEvent?.Invoke();
        }

        // Cleared before the wait is started, which would be refused while a quest is active.
        // Listeners to the success event above still see the finished quest here.
        ActiveVisitorQuest = null;
        ActiveQuestChangedEvent?.Invoke();
        TryStartWaitingForNextQuest();
    }
}
