namespace Brambleholt.Quests;

/// <summary>What a player may do as long as he likes: each ladder counts all that he ever did, and its steps together bring chests.</summary>
public sealed class ChallengesManager : IStorable, IReleasable
{
    private const string QuestsKey = "OngoingQuests";
    private const string PointsKey = "CollectedPoints";

    private readonly StorageDictionary _storage;
    private readonly FeatureFlagProperties _features;
    private readonly GameState _gameState;
    private readonly int _unlockLevel;
    private readonly Action _openChest;

    private readonly QuestOpportunities _opportunities;

    /// <summary>Also those that nobody can climb just now: they forget nothing.</summary>
    private readonly List<Quest> _all = [];

    /// <summary>Those that don't need anybody who may never come.</summary>
    private readonly List<Quest> _awake = [];

    /// <param name="openChest">Gives the player the chest for a full bar.</param>
    public ChallengesManager(StorageDictionary storage, Properties properties, QuestFactory questFactory, Action openChest)
    {
        (_storage, _features, _gameState, _openChest) = (storage, properties.FeatureFlagProperties, questFactory.GameState, openChest);
        (Properties, _unlockLevel, _opportunities) = (properties.ChallengesProperties, properties.HUDProperties.OngoingQuestsUnlockLevel, questFactory.Opportunities);
        Points = storage.Get(PointsKey, 0);
        var nodes = storage.GetStorageDict(QuestsKey);
        foreach (var ladder in Properties.All)
        {
            // One that an older park doesn't know yet.
            var isNew = IsUnlocked && !nodes.Contains(ladder.Identifier);
            if (questFactory.Create(
                nodes.GetStorageDict(ladder.Identifier),
                ladder,
                QuestProgressOriginType.Zero,
                node => new ChallengeTarget(node, ladder),
                CurrenciesEarnedReason.Quest) is not { } quest) continue;
            if (isNew) quest.SkipWhatIsDone();
            quest.StateChangedEvent += OnStateChanged;
            _all.Add(quest);
            if (_opportunities.IsAwake(ladder.QuestType)) _awake.Add(quest);
        }

        _gameState.LevelUpEvent += OnLevelUp;
    }

    public event Action? ChangedEvent;

    public ChallengesProperties Properties { get; }

    /// <summary>What the player can do now, or has done.</summary>
    public IReadOnlyList<Quest> Quests => [.. _awake.Where(IsOffered)];

    /// <summary>Towards the next chest.</summary>
    public int Points { get; private set; }

    public bool IsUnlocked => _features.OngoingQuestsEnabled && _gameState.Level >= _unlockLevel;

    public int AchievedCount
    {
        get
        {
            var count = 0;
            for (var i = 0; i < _awake.Count; i++)
                if (_awake[i].State == QuestState.Achieved) count++;
            return count;
        }
    }

    /// <summary>What is done first, then what is nearly done.</summary>
    public IReadOnlyList<Quest> GetSorted() => [.. Quests.OrderByDescending(quest => quest.ProgressPercent)];

    /// <summary>Pays the step and counts its points, which bring a chest now and then.</summary>
    public void Collect(Quest quest)
    {
        var points = ((ChallengeTarget)quest.Target).Points;
        if (!quest.Collect()) return;
        Points += points;
        if (Points >= Properties.PointsRequiredForReward)
        {
            Points -= Properties.PointsRequiredForReward;
            _openChest();
        }

        ChangedEvent?.Invoke();
    }

    public void Release()
    {
        foreach (var quest in _all) quest.Release();
    }

    public StorageDictionary Serialize()
    {
        var nodes = new StorageDictionary();
        foreach (var quest in _all) nodes.Set(quest.Identifier, quest);
        _storage.Set(QuestsKey, nodes);
        _storage.Set(PointsKey, Points);
        return _storage;
    }

    /// <summary>Nobody is asked for the first time for what he has done already.</summary>
    private void OnLevelUp(int oldLevel, int level)
    {
        if (level != _unlockLevel) return;
        foreach (var quest in _all) quest.SkipWhatIsDone();
        ChangedEvent?.Invoke();
    }

    private bool IsOffered(Quest quest) =>
        quest.State == QuestState.Achieved || quest.State == QuestState.InProgress && _opportunities.CanStart(quest.Properties, quest.TargetAmount - quest.Progress, out _);

    private void OnStateChanged(Quest quest, QuestState old) => ChangedEvent?.Invoke();
}
