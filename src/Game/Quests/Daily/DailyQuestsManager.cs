/*
 * Turns the daily tasks into quests, follows them through the day and pays a bonus when enough are
 * collected. Quests are restored from storage in the constructor and replaced when a day lapses or
 * the first office is built. A quest's state change arrives in OnStateChanged, which reports it,
 * tries the bonus and then raises ChangedEvent. Tasks above the player's level are held too, but
 * left out of the counts. Release must be called to end the subscriptions and the quests.
 */
namespace Brambleholt.Quests;

/// <summary>
/// The day's tasks, from the Park Office. Every day brings them anew; who does most of them gets something more. While no office
/// stands they wait, and nothing of them is lost: what is done when the day ends is paid.
/// </summary>
public sealed class DailyQuestsManager : DailyManager, IReleasable
{
    private const string QuestsKey = "DailyQuests";
    private const string BonusKey = "Bonus";
    private const string IsBonusPaidKey = "IsBonusPaid";

    private readonly StorageDictionary _storage;
    private readonly QuestFactory _questFactory;
    private readonly IslandsManager _islandsManager;
    private readonly RewardDistributor _rewards;
    private readonly PopupManager _popupManager;
    private readonly DailyQuestsProperties _properties;
    private readonly bool _isAtHome;
    private readonly List<Quest> _quests = [];

    public DailyQuestsManager(
        StorageDictionary storage,
        DailyQuestsProperties properties,
        QuestFactory questFactory,
        IslandsManager islandsManager,
        RewardDistributor rewards,
        PopupManager popupManager,
        RoutineRunner routineRunner,
        bool isAtHome)
        : base(storage, routineRunner)
    {
        (_storage, _properties, _questFactory, _islandsManager, _rewards) = (storage, properties, questFactory, islandsManager, rewards);
        (_popupManager, _isAtHome) = (popupManager, isAtHome);
        Bonus = storage.GetCurrencies(BonusKey);
        IsBonusPaid = storage.Get(IsBonusPaidKey, false);
        // Restored before TryLapseDay, because a lapse pays the quests achieved before it and
        // needs them and the stored bonus in place.
        GiveQuests(storage.GetStorageDict(QuestsKey));
        TryLapseDay();
        questFactory.Sources.Stats.Deeds.DoneEvent += OnDone;
        FindOffice();
        StartLapseDayRoutine();
    }

    public event Action? ChangedEvent;

    /// <summary>Most of the day's tasks are done: this was paid for it.</summary>
    public event Action<Currencies>? BonusPaidEvent;

    public IReadOnlyList<Quest> Quests => _quests;

    public Currencies Bonus { get; private set; }

    public bool IsBonusPaid { get; private set; }

    /// <summary>The office stands and is open.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>
    /// Rounded up: with a share of 0.5 and 5 unlocked tasks, 3 are needed. A level-up that unlocks
    /// more tasks can raise the number during the day.
    /// </summary>
    public int QuestsForBonus => (int)MathF.Ceiling(_properties.ShareForBonus * _quests.Count(IsUnlocked));

    public int CompletedCount => Count(QuestState.Completed);

    public int AchievedCount => Count(QuestState.Achieved);

    /// <summary>Before the first office nobody could ask for anything.</summary>
    private int OfficesOpened => _questFactory.Sources.Stats.AllBuildingStats.GetBuiltCount(BuildingType.OrvaneHq).Value;

    public bool HasUnlocked(QuestState state) => Count(state) > 0;

    public bool IsUnlocked(Quest quest) => _questFactory.GameState.Level >= GetUnlockLevel(quest);

    /// <summary>
    /// Works only for quests made from DailyQuestProperties, as GiveQuests makes them; for others
    /// the cast throws.
    /// </summary>
    public static int GetUnlockLevel(Quest quest) => ((DailyQuestProperties)quest.Properties).UnlockLevel;

    public void Release()
    {
        _questFactory.Sources.Stats.Deeds.DoneEvent -= OnDone;
        ReleaseQuests();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        var nodes = new StorageDictionary();
        // GiveQuests looks each node up by its task's identifier, so these keys must match those.
        foreach (var quest in _quests) nodes.Set(quest.Identifier, quest);
        _storage.Set(QuestsKey, nodes);
        _storage.Set(BonusKey, Bonus);
        _storage.Set(IsBonusPaidKey, IsBonusPaid);
        return _storage;
    }

    protected override void OnDayLapsed(TimeSpan timeSinceLapse)
    {
        // The order matters: paying reads the old quests and the old Bonus, so both are replaced
        // afterwards. The test is the built count of offices and not IsOpen, so an inactive office
        // does not cost the player what is done.
        if (_isAtHome && OfficesOpened > 0) PayWhatIsDone();
        (Bonus, IsBonusPaid) = (_properties.CreateBonus(_questFactory.GameState.Level), false);
        GiveAnew();
    }

    /// <summary>Paid first, and told when the player has time.</summary>
    private void PayWhatIsDone()
    {
        // ToArray fixes the list before Collect changes the states; a lazy query would be filtered
        // again for the sum and miss them. The earlier IsBonusPaid is remembered because
        // collecting can lead to TryPayBonus, and only a bonus paid in this round belongs in the
        // message.
        var (done, hadBonus) = (_quests.Where(quest => quest.State == QuestState.Achieved && IsUnlocked(quest)).ToArray(), IsBonusPaid);
        if (done.Length == 0) return;
        foreach (var quest in done) quest.Collect();
        var paid = new Currencies([.. done.Select(static quest => quest.Target.Reward)]);
        if (IsBonusPaid && !hadBonus) paid += Bonus;
        // Tells the sum only: DistributeRewards is false because the rewards have been paid by
        // now.
        _popupManager.TellLater(new ReceiveRewardPopupRequest(
            new Reward(new CurrenciesRewardOption(paid)), CurrenciesEarnedReason.DailyQuest, WarehouseSource.DailyQuest)
        {
            RewardHeaderTitleType = RewardHeaderTitleType.Finish,
            DistributeRewards = false,
        });
    }

    private void GiveAnew()
    {
        ReleaseQuests();
        // An empty dictionary, so no progress of the previous quests is restored.
        GiveQuests(new StorageDictionary());
        ChangedEvent?.Invoke();
    }

    private void GiveQuests(StorageDictionary nodes)
    {
        // Read once for all tasks, so a later level-up does not change what the target and base
        // reward functions below answer. GrowWithPark, however, asks the game state when the
        // reward is worked out.
        var level = _questFactory.GameState.Level;
        foreach (var task in _properties.All)
        {
            var quest = _questFactory.Create(
                nodes.GetStorageDict(task.Identifier), task, QuestProgressOriginType.Current,
                node => new SingleQuestTarget(node, () => task.GetTarget(level), () => GrowWithPark(task.GetReward(level))), CurrenciesEarnedReason.DailyQuest);
            // A task for which the factory has no quest is left out and counts towards nothing.
            if (quest is null) continue;
            quest.StateChangedEvent += OnStateChanged;
            quest.ProgressChangedEvent += OnProgressChanged;
            _quests.Add(quest);
        }
    }

    private Currency GrowWithPark(Currency reward) => reward with { Value = _questFactory.GameState.GrowWithPark(reward.Name, reward.Value) };

    private void ReleaseQuests()
    {
        foreach (var quest in _quests)
        {
            // Unsubscribed before Release, so that nothing a quest raises while it is let go
            // reaches this manager.
            quest.StateChangedEvent -= OnStateChanged;
            quest.ProgressChangedEvent -= OnProgressChanged;
            quest.Release();
        }

        _quests.Clear();
    }

    private void OnDone(Deed deed)
    {
        // Either deed can change whether an active office stands. If the building was the first
        // office, the quests are then given anew and earlier progress is dropped; with a second
        // one OfficesOpened is 2 and they stay.
        if (deed.Type is DeedType.ParkChanged or DeedType.BuildingBuilt) FindOffice();
        // What was done before anybody could ask for it is no task any more.
        if (deed is { Type: DeedType.BuildingBuilt, Thing: ParkOfficeBuilding } && OfficesOpened == 1) GiveAnew();
    }

    private void FindOffice() => IsOpen = _islandsManager.FindBuildings<ParkOfficeBuilding>(office => office.IsActive).Any();

    private int Count(QuestState state)
    {
        var count = 0;
        for (var i = 0; i < _quests.Count; i++)
            if (_quests[i].State == state && IsUnlocked(_quests[i])) count++;
        return count;
    }

    private void OnStateChanged(Quest quest, QuestState old)
    {
        if (quest.State == QuestState.Achieved) Analytics.DailyQuestCompleted(quest.Identifier);
        if (quest.State == QuestState.Completed)
        {
            Analytics.DailyQuestClaimed(quest.Identifier);
            TryPayBonus();
        }

        // Raised last, so listeners find the bonus already settled.
        ChangedEvent?.Invoke();
    }

    private void OnProgressChanged(Quest quest) => ChangedEvent?.Invoke();

    private void TryPayBonus()
    {
        if (IsBonusPaid || CompletedCount < QuestsForBonus) return;
        // Set before paying, so the bonus goes out only once even if a reaction to the payment
        // leads back here. OnDayLapsed clears it for the next day.
        IsBonusPaid = true;
        _rewards.AddPendingReward(new Reward(new CurrenciesRewardOption(Bonus)), new RewardOrigin(CurrenciesEarnedReason.DailyQuest, WarehouseSource.DailyQuest));
        BonusPaidEvent?.Invoke(Bonus);
    }
}
