/*
 * Carries one quest from progress through achievement to payment, again and again for as long as
 * its target has further amounts. QuestProgress raises ChangedEvent, FindState weighs the amount
 * against the target, and State caches the answer, so it must be found anew after each change to
 * the target or to _isAchieved. Collect pays and moves the target on. Serialize writes progress,
 * target and achievement back into the quest's storage, and Release ends the listening.
 */
namespace Brambleholt.Quests;

/// <summary>
/// Something to do, and what it brings. Once it is achieved it stays so, whatever becomes of what was built for it, and its
/// reward is paid once.
/// </summary>
public class Quest : IStorable, IReleasable
{
    private const string ProgressKey = "Progressor";
    private const string TargetKey = "Target";
    private const string IsAchievedKey = "IsAchieved";

    private readonly StorageDictionary _storage;
    private readonly QuestProgress _progress;
    private readonly QuestKind _kind;
    private readonly QuestFactory _factory;
    private readonly CurrenciesEarnedReason _earnedReason;
    /// <summary>
    /// Holds the achievement of the current target amount, so a count that drops later can't undo
    /// it. Collect and SkipWhatIsDone clear it before moving on.
    /// </summary>
    private bool _isAchieved;

    /// <param name="target">Gets its node in the quest's own.</param>
    public Quest(
        StorageDictionary storage,
        QuestProperties properties,
        QuestKind kind,
        QuestCount count,
        QuestProgressOriginType origin,
        Func<StorageDictionary, QuestTarget> target,
        CurrenciesEarnedReason earnedReason,
        QuestFactory factory)
    {
        (_storage, Properties, _kind, _factory, _earnedReason) = (storage, properties, kind, factory, earnedReason);
        Target = target(storage.GetStorageDict(TargetKey));
        _progress = new QuestProgress(storage.GetStorageDict(ProgressKey), count, origin);
        _isAchieved = storage.Get(IsAchievedKey, false);
        _progress.ChangedEvent += OnProgressChanged;
        // Comes last because FindState reads the target, the progress and the stored flag. It may
        // already report an achievement to the factory, before anybody can listen to this quest's
        // events.
        State = FindState();
    }

    /// <summary>
    /// The second argument is the state that was left; State already holds the new one.
    /// </summary>
    public event Action<Quest, QuestState>? StateChangedEvent;

    public event Action<Quest>? ProgressChangedEvent;

    public event Action<Quest>? RewardCollectedEvent;

    public QuestProperties Properties { get; }

    public string Identifier => Properties.Identifier;

    public QuestType QuestType => Properties.QuestType;

    public QuestTarget Target { get; }

    public QuestState State { get; private set; }

    public long TargetAmount => Target.Amount;

    /// <summary>
    /// Once out of progress it shows the full target, even if the count has dropped since.
    /// </summary>
    public long Progress => State == QuestState.InProgress ? Math.Min(_progress.Amount, TargetAmount) : TargetAmount;

    /// <summary>
    /// A target of 0 or less counts as full, which also avoids dividing by zero; 3 of 4 gives 0.75.
    /// </summary>
    public float ProgressPercent => State != QuestState.InProgress || TargetAmount <= 0 ? 1f : Math.Clamp(Progress / (float)TargetAmount, 0f, 1f);

    public ILocalizedString Description => _kind.Text(Properties.Subject, TargetAmount).ToCapital() is var text && Properties.Subject.Island is { } island
        ? Localization.Format("{0} ({1})", text, island.ToLocalization())
        : text;

    /// <summary>Leads to where it can be done.</summary>
    public bool CanShowWay => _kind.Way is not null;

    public bool ShowWay() => _kind.Way?.Invoke(Properties.Subject) is { } way && _factory.WayFinder.Follow(way, Properties.Subject.Island);

    /// <summary>It asks for a film, and there is one to watch.</summary>
    public bool HasFilm => State == QuestState.InProgress && _kind.Film is { Source: var source } && _factory.Films.IsOffered(source) && _factory.Films.CanShow(source);

    /// <summary>One that was broken off doesn't count.</summary>
    public void WatchFilm()
    {
        if (!HasFilm || _kind.Film is not { } film) return;
        _factory.Films.ShowAd(
            isWatched =>
            {
                if (!isWatched) return;
                // The film's own reward is separate from the target's, which still has to be
                // collected.
                film.Watched(_factory.Sources.Stats.VideoStats);
                if (Properties.Subject.FilmReward is { IsValid: true } reward) _factory.GameState.EarnCurrencies(reward, _earnedReason, new FlyingCurrenciesData(this));
            },
            film.Source);
    }

    /// <summary>Pays what is due, once.</summary>
    public bool Collect()
    {
        if (State != QuestState.Achieved) return false;
        // Read before Advance, after which the target may hold the next reward.
        var reward = Target.Reward;
        // Left set, it would make FindState answer Achieved without comparing the next amount.
        _isAchieved = false;
        Target.Advance();
        // Before anybody hears of it: who asks again gets nothing.
        State = FindState();
        Pay(reward);
        _factory.ReportCollected(this);
        RewardCollectedEvent?.Invoke(this);
        StateChangedEvent?.Invoke(this, QuestState.Achieved);
        return true;
    }

    /// <summary>It was done before anybody asked for it.</summary>
    public void Achieve()
    {
        if (State != QuestState.InProgress) return;
        // Set first, so FindState skips the comparison and its own report; the report therefore
        // follows here.
        _isAchieved = true;
        State = FindState();
        _factory.ReportAchieved(this);
        StateChangedEvent?.Invoke(this, QuestState.InProgress);
    }

    /// <summary>What was done long before anybody could ask for it is no task any more.</summary>
    public void SkipWhatIsDone()
    {
        // Pays nothing and raises no event of this quest. With a count of 25 and amounts of 10, 20
        // and 30, it stops at 30, in progress.
        while (State == QuestState.Achieved)
        {
            _isAchieved = false;
            Target.Advance();
            State = FindState();
        }
    }

    public virtual void Release()
    {
        _progress.ChangedEvent -= OnProgressChanged;
        _progress.Release();
    }

    public virtual StorageDictionary Serialize()
    {
        _storage.Set(ProgressKey, _progress);
        _storage.Set(TargetKey, Target);
        _storage.Set(IsAchievedKey, _isAchieved);
        return _storage;
    }

    protected virtual void Pay(Currency reward)
    {
        if (reward.IsValid) _factory.GameState.EarnCurrencies(reward, _earnedReason, new FlyingCurrenciesData(this));
    }

    /// <summary>
    /// Not a pure query: the first time the amount suffices it sets the flag and reports the
    /// achievement. Completion is tested first and overrides both.
    /// </summary>
    private QuestState FindState()
    {
        if (Target.IsCompleted) return QuestState.Completed;
        if (!_isAchieved && _progress.Amount < TargetAmount) return QuestState.InProgress;
        if (!_isAchieved) _factory.ReportAchieved(this);
        _isAchieved = true;
        return QuestState.Achieved;
    }

    private void OnProgressChanged(long old)
    {
        // Changes after achievement are ignored, so listeners hear nothing until Collect has moved
        // the target on.
        if (State != QuestState.InProgress) return;
        State = FindState();
        ProgressChangedEvent?.Invoke(this);
        if (State != QuestState.InProgress) StateChangedEvent?.Invoke(this, QuestState.InProgress);
    }
}
