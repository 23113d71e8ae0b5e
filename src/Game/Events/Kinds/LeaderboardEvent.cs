/*
 * Runs a tournament in which points from one kind of action are ranked against rivals and the
 * final place decides the reward. UnlockEvent lets the player in and registers the action with the
 * reward spawner; points then gather in a wallet of the event's own, from which Score is read.
 * GetLeaderboard merges the player with the rivals' entries for the current progress. On expiry
 * the rivals are settled, Pay gives the league's reward, and OnEnded removes the wallet, so the
 * rank must be read before that.
 */
namespace Brambleholt.Events;

public enum LeaderboardEventParticipationState
{
    Eligible = 0,
    BelowUnlockLevel = 1,
    NotLoggedIn = 2,

    /// <summary>The fee is still to be paid.</summary>
    EventLocked = 3,
}

/// <summary>
/// A tournament against the parks around: one kind of work in the park brings points, and the place at the end decides the
/// league, and the league the prize.
/// </summary>
public sealed class LeaderboardEvent : EventBase<LeaderboardEventSpecs>, IHaveActionBasedEventRewards
{
    /// <summary>
    /// Marks the player's own entry in the list, and OwnRank searches for it.
    /// </summary>
    public const string MyUserId = "me";

    private const double DaysOfNews = 7.0;

    private const string HasUnlockedEventKey = "HasUnlockedEvent";
    private const string WasLevelLockedKey = "WasLevelLocked";
    private const string HasCollectedRewardKey = "HasCollectedReward";
    private const string LevelKey = "Level";
    private const string DayKey = "Day";
    private const string ScoreBeforeTodayKey = "ScoreBeforeToday";
    private const string RivalsKey = "Rivals";

    private readonly ILeaderboardRivals _rivals;

    /// <summary>The player's, when he met his neighbours.</summary>
    private readonly int _level;

    /// <summary>On which points were earned last.</summary>
    private int _day;
    /// <summary>
    /// The score at the moment before the first change on _day; PointsToday subtracts it.
    /// </summary>
    private long _scoreBeforeToday;

    public LeaderboardEvent(EventSeed seed) : base(seed)
    {
        // Saved with the event, so the properties are built for the same level at each start, even
        // if the player has risen since.
        _level = Storage.Get(LevelKey, Dependencies.GameState.Level);
        EventProperties = new LeaderboardEventProperties(Specs.EventProperties, Dependencies.Properties, _level);
        HasUnlockedEvent = Storage.Get(HasUnlockedEventKey, false);
        // The fallback is worked out even when a saved value exists, and it reads EventProperties
        // and HasUnlockedEvent, so both must be set above.
        WasLevelLocked = Storage.Get(WasLevelLockedKey, GetParticipationState() == LeaderboardEventParticipationState.BelowUnlockLevel);
        HasCollectedReward = Storage.Get(HasCollectedRewardKey, false);
        (_day, _scoreBeforeToday) = (Storage.Get(DayKey, -1), Storage.Get(ScoreBeforeTodayKey, 0L));
        var neighbours = new NeighbouringParks(Identifier, Dependencies.Properties.WalkersProperties, EventProperties);
        // With a server the rivals come from OnlineRivals, which gets the neighbouring parks as
        // well; without one the neighbouring parks are the rivals themselves.
        _rivals = Dependencies.Server is { } server ? new OnlineRivals(Storage.GetStorageDict(RivalsKey), server, neighbours, this, Dependencies.RoutineRunner) : neighbours;
        AddEndCondition(EventConditions.PopupClosed<LeaderboardEventEndPopupRequest>(Dependencies.PopupManager));
    }

    public event Action? ParticipationStateChangedEvent;

    public override EventType EventType => EventType.Leaderboard;

    public override IReadOnlyList<CurrencyType> EventCurrencies { get; } = [CurrencyType.LeaderboardEventPoint];

    /// <summary>Once the places are settled there is nothing more to do.</summary>
    public override bool IsEventVisible => State == EventState.Active;

    public LeaderboardEventProperties EventProperties { get; }

    public bool HasUnlockedEvent { get; private set; }

    /// <summary>The player had yet to reach the level when it began.</summary>
    public bool WasLevelLocked { get; }

    public bool HasCollectedReward { get; private set; }

    public long Score => Dependencies.GameState.GetBalance(CurrencyType.LeaderboardEventPoint);

    /// <summary>Counted from 0.</summary>
    public int Day => (int)Math.Clamp(Progress * EventProperties.Days, 0.0, EventProperties.Days - 1.0);

    /// <summary>
    /// Until points change on a new day, _day still names an older one and the result is 0. With 90
    /// points before today and 120 now it is 30.
    /// </summary>
    public long PointsToday => _day == Day ? Score - _scoreBeforeToday : 0L;

    /// <summary>The rest of the day is for other things.</summary>
    public bool IsEnoughForToday => PointsToday >= EventProperties.PointsPerDay;

    public int PlayerLevel => Dependencies.GameState.Level;

    public bool IsGoldPassPurchased => false;

    /// <summary>
    /// Reaching the daily amount stops the earning until Day moves on, as PointsToday then falls
    /// back to 0.
    /// </summary>
    public bool CanEarnEventCurrency => State == EventState.Active && HasUnlockedEvent && !IsEnoughForToday;

    public int EventCurrencyMultiplier => 1;

    public CurrenciesEarnedReason EarnedReason => CurrenciesEarnedReason.LeaderboardEvent;

    /// <summary>Other players could be met here.</summary>
    public bool MaySignIn => Dependencies.Server is { Address: not null, IsAuthenticated: false };

    /// <summary>
    /// Runs from 0 to 1 over the event. With 7 days and 1.75 left it is 0.75, and Day becomes 5,
    /// the whole part of 5.25. Without time left it is 1, which Day clamps to the last day.
    /// </summary>
    private float Progress => EventProcess is { HasTimeLeft: true } process ? 1f - (float)(process.TimeLeft.TotalDays / EventProperties.Days) : 1f;

    public override bool CanEarnEventCurrencyOfType(CurrencyType type) => base.CanEarnEventCurrencyOfType(type) && CanEarnEventCurrency;

    public override void Initialize()
    {
        // An expired event needs its wallet too, because Pay may still have to read the score for
        // the final place.
        if (State is EventState.Active or EventState.Expired) Dependencies.GameState.CreateWallet(WalletType.LeaderboardEvent, Identifier);
        Dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        // Takes up the action again after a restart; a player who joins later is registered by
        // UnlockEvent.
        if (HasUnlockedEvent && State == EventState.Active) Dependencies.RewardSpawner.AddEventProperties(this, EventProperties.ActionBasedReward);
        base.Initialize();
    }

    /// <summary>
    /// The level is asked first, so a player below it counts as such even if the event is unlocked.
    /// </summary>
    public LeaderboardEventParticipationState GetParticipationState() =>
        Dependencies.GameState.Level < EventProperties.UnlockLevel ? LeaderboardEventParticipationState.BelowUnlockLevel
        : HasUnlockedEvent ? LeaderboardEventParticipationState.Eligible
        : LeaderboardEventParticipationState.EventLocked;

    /// <summary>Pays the fee; after the end it would be wasted.</summary>
    public void UnlockEvent()
    {
        // These checks also make a repeated call harmless, which matters because the method hands
        // itself to SpendCurrencies below.
        if (HasUnlockedEvent || State != EventState.Active || GetParticipationState() != LeaderboardEventParticipationState.EventLocked) return;
        // A fee of 0 skips the spending altogether. If the spending doesn't succeed, the event
        // stays locked and nothing has changed.
        if (EventProperties.UnlockCost.Value > 0 && !Dependencies.GameState.SpendCurrencies(EventProperties.UnlockCost, CurrenciesSpentReason.LeaderboardEvent, UnlockEvent)) return;
        HasUnlockedEvent = true;
        Dependencies.RewardSpawner.AddEventProperties(this, EventProperties.ActionBasedReward);
        ParticipationStateChangedEvent?.Invoke();
    }

    /// <summary>Leads to where points are earned.</summary>
    public void HandleLeaderboardAction() => Dependencies.QuestFactory.ShowWay(EventProperties.ActionBasedReward.ActionType);

    /// <summary>Counted from 0. Only who takes part has one.</summary>
    public long OwnRank => GetLeaderboard().First(static entry => entry.UserId == MyUserId)!.Rank;

    /// <summary>Everybody in order of their points. Who draws level with a neighbour is ahead of him, but not for having done nothing.</summary>
    public IReadOnlyList<LeaderboardEntry> GetLeaderboard()
    {
        IEnumerable<LeaderboardEntry> entries = _rivals.GetEntries(Progress);
        if (HasUnlockedEvent)
        {
            var own = new LeaderboardEntry(MyUserId, Dependencies.IslandsManager.ZooName, Dependencies.Avatars.ActiveAvatarPortrait.PortraitType, Score, 0);
            // The sort below is stable, so the position before it decides ties: at 50 points each
            // the player stands ahead of a rival, at 0 points behind.
            entries = Score > 0 ? entries.Prepend(own) : entries.Append(own);
        }

        // Ranks are given after sorting, from 0 upward, and replace whatever the entries held
        // before, such as the 0 in the player's own.
        return [.. entries.OrderByDescending(entry => entry.TotalScore).Select((entry, rank) => entry with { Rank = rank })];
    }

    public override void Release()
    {
        Dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        Storage.Set(HasUnlockedEventKey, HasUnlockedEvent);
        Storage.Set(WasLevelLockedKey, WasLevelLocked);
        Storage.Set(HasCollectedRewardKey, HasCollectedReward);
        Storage.Set(LevelKey, _level);
        Storage.Set(DayKey, _day);
        Storage.Set(ScoreBeforeTodayKey, _scoreBeforeToday);
        return Storage;
    }

    /// <summary>
    /// Paid once, for the place that the list shows; who has won is told before the gift is opened, if need be at the next start. Who never
    /// took part has nothing to wait for.
    /// </summary>
    protected override void OnExpired()
    {
        // Pay is handed over as a callback, since the rivals decide when the places are settled.
        if (HasUnlockedEvent) _rivals.Settle(Pay);
        else TryEndEvent();
    }

    private void Pay()
    {
        // The callback may find the event in another state by then, and paying is right just
        // between expiry and end.
        if (State != EventState.Expired) return;
        var news = new LeaderboardEventEndPopupRequest(this);
        TellFarewell(news, AntiCheatDateTime.UtcNow.AddDays(DaysOfNews));
        // OwnRank needs the player's entry in the list, which is there because OnExpired leads
        // here just for those who unlocked the event.
        var league = EventProperties.GetLeague(OwnRank);
        if (!HasCollectedReward)
        {
            // Saved with the event: if the game stops before the end, the next start shows the
            // news and the reward again but doesn't pay twice.
            HasCollectedReward = true;
            Dependencies.PayReward(league.Rewards, EarnedReason, WarehouseSource.LeaderboardEvent);
        }

        Dependencies.ShowReward(
            league.Rewards, EarnedReason, WarehouseSource.LeaderboardEvent, league.LeagueType.GetGiftBoxType(), league.LeagueType.GetRewardSubtitle(), news: news);
        // Comes last, as ending removes the wallet from which the rank was worked out.
        TryEndEvent();
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData)
    {
        var before = oldBalance.GetValue(CurrencyType.LeaderboardEventPoint);
        // The first change of points on a new day sets the base. If points go from 90 to 100 on
        // day 3, day 3 and 90 are kept, and PointsToday is 10. Changes in other currencies are
        // passed over, and later ones that day leave the base alone.
        if (_day != Day && before != newBalance.GetValue(CurrencyType.LeaderboardEventPoint)) (_day, _scoreBeforeToday) = (Day, before);
    }

    protected override void OnEnded()
    {
        // Undoes what UnlockEvent or Initialize registered, so the action brings no more points
        // once their wallet is gone.
        Dependencies.RewardSpawner.RemoveEventProperties(this);
        Dependencies.GameState.RemoveWallet(WalletType.LeaderboardEvent, Identifier);
    }
}

public sealed class LeaderboardEventOrganizer : EventOrganizer
{
    public LeaderboardEventOrganizer(EventOrganizerSeed seed) : base(seed)
    {
        AddFestivalConditions();
        var lines = ((LeaderboardEventSpecs)Specs.EventSpecs).EventProperties;
        // The first league's rewards are the ones highlighted. No saved level exists yet, so the
        // properties are built without one.
        HighlightedReward = new LeaderboardEventProperties(lines, Dependencies.Properties).Leagues[0].Rewards;
    }

    public override EventType EventType => EventType.Leaderboard;

    public override int DisplayPriority => 2;

    public override CurrenciesEarnedReason EarnedReason => CurrenciesEarnedReason.LeaderboardEvent;

    protected override AnnouncementButtonType AnnouncementButtonType => AnnouncementButtonType.PlayNow;

    /// <summary>
    /// Data of another type, or none, opens the popup on the participation page.
    /// </summary>
    protected override PopupRequest? GetEventPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        new LeaderboardEventPopupRequest((LeaderboardEvent)liveEvent, (data as LeaderboardEventPopupRequestData)?.ContentType ?? LeaderboardEventPopupContentType.Participation);

    protected override PopupRequest? GetInfoPopupRequest(EventBase liveEvent, EventPopupRequestData data) => new LeaderboardEventInfoPopupRequest((LeaderboardEvent)liveEvent);
}
