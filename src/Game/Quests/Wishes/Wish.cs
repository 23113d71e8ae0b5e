namespace Brambleholt.Quests;

/// <summary>One thing that a wish asks for, with a gift for it.</summary>
public sealed class WishGoal : Quest
{
    private const string RewardKey = "Gift";

    private readonly RewardDistributor _rewards;
    private readonly IslandsManager _islands;
    private readonly Func<Reward> _makeReward;

    /// <param name="amount">How much is asked for, unless that is settled already; so is the gift.</param>
    public WishGoal(
        StorageDictionary storage,
        string identifier,
        ObjectiveType type,
        QuestSubject subject,
        WishTargetProperties target,
        Func<long> amount,
        Func<Reward> reward,
        WishDependencies dependencies)
        : this(
            storage,
            new QuestProperties(identifier, QuestType.Unknown, subject with { Measurement = target.Measurement }),
            WishKinds.Get(type),
            amount,
            reward,
            dependencies)
    {
        Type = type;
        (Lesson, LessonImportance) = (target.Lesson, target.LessonImportance);
        Reward = storage.TryGetStorageDict(RewardKey, out var gift) ? new Reward(gift, dependencies.Properties) : reward();
    }

    private WishGoal(StorageDictionary storage, QuestProperties properties, WishKind kind, Func<long> amount, Func<Reward> makeReward, WishDependencies dependencies)
        : base(
            storage,
            properties,
            kind.ToQuestKind(),
            kind.Count(dependencies.QuestFactory.Sources.On(properties.Subject.Island), properties.Subject),
            kind.IsTotal ? QuestProgressOriginType.Zero : QuestProgressOriginType.Current,
            node => new SingleQuestTarget(node, amount, () => Currency.Invalid),
            CurrenciesEarnedReason.DistributedObjective,
            dependencies.QuestFactory) => (Kind, _makeReward, _rewards, _islands) = (kind, makeReward, dependencies.RewardDistributor, dependencies.IslandsManager);

    public ObjectiveType Type { get; }

    public WishKind Kind { get; }

    /// <summary>What those who wish for it would say just now.</summary>
    public string Voice => Kind.Voice(_islands, Properties.Subject);

    public Reward Reward { get; } = new();

    /// <summary>Shows how it is done; empty without one.</summary>
    public string Lesson { get; } = "";

    public LessonImportance LessonImportance { get; }

    /// <summary>A letter that has waited brings as many coins as one written today, and never fewer than it promised.</summary>
    public void GrowCoins()
    {
        if (State == QuestState.Completed) return;
        var missing = _makeReward().Currencies.Rewards.GetValue(CurrencyType.Cash) - Reward.Currencies.Rewards.GetValue(CurrencyType.Cash);
        if (missing > 0) Reward.Currencies.Add(new Currency(CurrencyType.Cash, missing));
    }

    public override StorageDictionary Serialize()
    {
        var storage = base.Serialize();
        storage.Set(RewardKey, Reward);
        return storage;
    }

    /// <summary>It flies from the card on which the wish stands.</summary>
    protected override void Pay(Currency reward)
    {
        if (!Reward.IsEmpty)
            _rewards.AddPendingReward(
                Reward,
                new RewardOrigin(
                    CurrenciesEarnedReason.DistributedObjective,
                    WarehouseSource.DistributedObjective,
                    EarnSource: this,
                    FlyingCurrencyAmount: 3));
    }
}

/// <summary>What the player might do next. Some ask for more than one thing, one after the other.</summary>
public sealed class Wish : IStorable, IReleasable
{
    private const string GoalsKey = "Goals";
    private const string IdentifierKey = "Identifier";
    private const string SubjectKey = "Subject";

    private readonly StorageDictionary _storage;

    public Wish(StorageDictionary storage, string identifier, Func<StorageDictionary, IReadOnlyList<WishGoal>> makeGoals)
    {
        (_storage, Identifier) = (storage, identifier);
        Goals = makeGoals(storage.GetStorageDict(GoalsKey));
        foreach (var goal in Goals)
        {
            goal.StateChangedEvent += OnStateChanged;
            goal.ProgressChangedEvent += OnProgressChanged;
        }
    }

    public event Action<Wish>? ChangedEvent;

    public static string ReadIdentifier(StorageDictionary storage) => storage.Get(IdentifierKey, "");

    /// <summary>What a rule chose for it.</summary>
    public static QuestSubject ReadSubject(StorageDictionary storage, Properties properties) => QuestSubject.Read(storage.GetStorageDict(SubjectKey), properties);

    /// <summary>That of the first step, or of the rule that made it.</summary>
    public string Identifier { get; }

    public IReadOnlyList<WishGoal> Goals { get; }

    /// <summary>The one to show: the first that isn't done with.</summary>
    public WishGoal? Current => Goals.FirstOrDefault(goal => goal.State != QuestState.Completed);

    public QuestState State => Goals.All(goal => goal.State == QuestState.Completed) ? QuestState.Completed
        : Goals.All(goal => goal.State != QuestState.InProgress) ? QuestState.Achieved
        : QuestState.InProgress;

    /// <summary>A gift waits to be opened.</summary>
    public bool HasGift
    {
        get
        {
            for (var i = 0; i < Goals.Count; i++)
                if (Goals[i].State == QuestState.Achieved) return true;
            return false;
        }
    }

    /// <summary>A lesson takes over if there is one; else the way is shown.</summary>
    /// <param name="teach">Begins it. False when it shows nothing.</param>
    public void ShowWay(Func<string, bool>? teach = null)
    {
        if (Current is not { } goal) return;
        if (goal.Lesson.Length == 0 || teach?.Invoke(goal.Lesson) != true) goal.ShowWay();
    }

    public void Release()
    {
        foreach (var goal in Goals)
        {
            goal.StateChangedEvent -= OnStateChanged;
            goal.ProgressChangedEvent -= OnProgressChanged;
            goal.Release();
        }
    }

    public StorageDictionary Serialize()
    {
        var goals = new StorageDictionary();
        foreach (var goal in Goals) goals.Set(goal.Identifier, goal);
        _storage.Set(GoalsKey, goals);
        _storage.Set(IdentifierKey, Identifier);
        var subject = new StorageDictionary();
        Goals[0].Properties.Subject.Write(subject);
        _storage.Set(SubjectKey, subject);
        return _storage;
    }

    private void OnStateChanged(Quest goal, QuestState old) => ChangedEvent?.Invoke(this);

    private void OnProgressChanged(Quest goal) => ChangedEvent?.Invoke(this);
}
