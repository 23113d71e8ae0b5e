namespace Brambleholt.Events;

/// <summary>
/// A festival: what one does in the park brings its points, and they lead along a track of gifts to an animal that no shop sells.
/// Whoever has the pass gets a second gift at most places. What was reached is paid at the end, even if nobody asked for it.
/// </summary>
public sealed class MilestonesEvent : EventBase<MilestonesEventSpecs>, IHaveActionBasedEventRewards
{
    private const string IsGoldPassPurchasedKey = "IsGoldPassPurchased";
    private const string CollectedFreeRewardsKey = "CollectedFreeRewards";
    private const string CollectedGoldPassRewardsKey = "CollectedGoldPassRewards";
    private const string DigKey = "Dig";
    private const string TasksKey = "Tasks";
    private const string BoostsKey = "Boosts";
    private const string LastChanceEndKey = "LastChanceEnd";
    private const string PageKey = "Page";

    private const long FossilsInLump = 2;

    /// <summary>After so many days nobody misses what he nearly had, and the next festival is near.</summary>
    private const double LastChanceDays = 7.0;

    private readonly bool _isNew;
    private bool _isSettling;
    private DateTime? _end;

    public MilestonesEvent(EventSeed seed) : base(seed)
    {
        Properties = new MilestonesEventProperties(Specs, Dependencies.Properties);
        IsGoldPassPurchased = Storage.Get(IsGoldPassPurchasedKey, false);
        _end = EventProcess?.EndTime;
        if (EventProcess is { } process) process.RescheduledEvent += _ => _end = process.EndTime;
        _isNew = !Storage.Contains(CollectedFreeRewardsKey);
        if (Kind == MilestonesEventKind.MiningMadness) Dig = new DigSite(Storage.GetStorageDict(DigKey), Dependencies.Properties.DigProperties, Dependencies.GameState);
        Tasks = new FestivalTasks(Storage.GetStorageDict(TasksKey), this, Dependencies);
        Tasks.ChangedEvent += OnChanged;
        Boosts = new FestivalBoosts(Storage.GetStorageDict(BoostsKey), this, Dependencies);
        Boosts.ChangedEvent += OnChanged;
        DailyGift = new FestivalDailyGift(Storage, this);
        var (free, goldPass) = (Storage.GetHashSet<string>(CollectedFreeRewardsKey), Storage.GetHashSet<string>(CollectedGoldPassRewardsKey));
        Milestones = [.. Properties.Milestones.Select((milestone, place) =>
            new MilestonesEventMilestone(this, milestone, place == 0 ? 0L : Properties.Milestones[place - 1].Target))];
        foreach (var milestone in Milestones)
            (milestone.FreeReward.IsCollected, milestone.GoldPassReward.IsCollected) = (free.Contains(milestone.Identifier), goldPass.Contains(milestone.Identifier));
        AddEndCondition(EventConditions.PopupClosed<MilestonesEventPopupRequest>(Dependencies.PopupManager));
        AddEndCondition(EventConditions.PopupClosed<MilestonesEventEndPopupRequest>(Dependencies.PopupManager));
    }

    /// <summary>Points came, a gift went, or the pass is there.</summary>
    public event Action? ProgressChangedEvent;

    public override EventType EventType => Kind.EventType;

    public override IReadOnlyList<CurrencyType> EventCurrencies => Kind.Currencies;

    public override bool IsEventVisible => State == EventState.Active;

    public override int CollectableAmount => WaitingGifts + Tasks.AchievedCount;

    public override float? WayToNextGift => NextMilestone?.CompletionPercentage ?? 1f;

    public int WaitingGifts => Milestones.Sum(milestone => milestone.Rewards.Count(reward => reward.CanCollect)) + (DailyGift.IsWaiting ? 1 : 0);

    public FestivalDailyGift DailyGift { get; }

    public FestivalTasks Tasks { get; }

    public FestivalBoosts Boosts { get; }

    /// <summary>As it was when something last changed: whoever asks again and again makes no garbage.</summary>
    public bool IsBoostOffered { get; private set; }

    public MilestonesEventKind Kind => Specs.Kind;

    public MilestonesEventProperties Properties { get; }

    public IReadOnlyList<MilestonesEventMilestone> Milestones { get; }

    /// <summary>Only some festivals have one.</summary>
    public DigSite? Dig { get; }

    public MilestonesEventMilestone FinalMilestone => Milestones[^1];

    /// <summary>What the festival is about: the animals to which the pass leads, one after the other.</summary>
    public Reward GrandPrize => new([.. Milestones.Select(static milestone => milestone.GoldPassReward.Reward.Animals)]);

    public MilestonesEventMilestone? NextMilestone => Milestones.FirstOrDefault(milestone => !milestone.IsReached);

    /// <summary>For whoever has reached every gift: what he can still make of it.</summary>
    public ILocalizedString? LastUse =>
        !FinalMilestone.IsReached ? null
        : !IsGoldPassPurchased ? Localization.Key("festival_done_pass")
        : Dig is not null ? Localization.Key("festival_done_dig")
        : null;

    public long Points => Dependencies.GameState.GetBalance(Kind.Points);

    public bool IsGoldPassPurchased { get; private set; }

    /// <summary>Where the player left its window; null before he has opened it.</summary>
    public MilestonesEventTab? Page
    {
        get => Storage.Contains(PageKey) ? Storage.GetEnum(PageKey, MilestonesEventTab.Rewards) : null;
        set
        {
            if (value is { } page) Storage.SetEnum(PageKey, page);
        }
    }

    /// <summary>Beyond the last gift points would be good for nothing.</summary>
    public bool CanEarnEventCurrency => State == EventState.Active && !FinalMilestone.IsReached;

    /// <summary>Points, and tools to dig for them. Without the pass nothing more can be bought where only the pass still brings gifts.</summary>
    public bool SellsCurrencies => State == EventState.Active && Milestones.Any(static milestone => milestone.LeadsToGift);

    public int EventCurrencyMultiplier => Boosts.Multiplier;

    public CurrenciesEarnedReason EarnedReason => Kind.EarnedReason;

    /// <summary>Less when there is little time left to use it.</summary>
    public Currency GoldPassCost => State == EventState.Active ? Properties.GoldPass.Cost : Properties.GoldPass.LastChanceCost;

    /// <summary>What the pass would bring at once.</summary>
    public Reward WaitingGoldPassRewards => IsGoldPassPurchased
        ? new Reward()
        : Sum(Milestones
            .Where(milestone => milestone.IsReached)
            .Select(milestone => milestone.GoldPassReward)
            .Where(reward => !reward.IsCollected));

    /// <summary>All that lies on the second row.</summary>
    public Reward AllGoldPassRewards => Sum(Milestones.Select(milestone => milestone.GoldPassReward));

    /// <summary>What the missing points cost when there is no time left to earn them.</summary>
    public Currency LastChanceCost => NextMilestone is { } next ? GetGoldPrice(next.Target - Points) : Currency.Invalid;

    /// <summary>What they would lead to. Nobody pays with diamonds for fewer diamonds.</summary>
    public Reward NextRewards
    {
        get
        {
            if (NextMilestone is not { } next) return new Reward();
            var rewards = Sum(next.Rewards.Where(static reward => reward.IsWithinReach));
            var isOnlyGold = rewards.IsSoleRewardOption(rewards.Currencies) && rewards.Currencies.Rewards is { KeyCount: 1 } won && won.GetValue(CurrencyType.Gold) > 0;
            return isOnlyGold && rewards.Currencies.Rewards.GetValue(CurrencyType.Gold) <= LastChanceCost.Value ? new Reward() : rewards;
        }
    }

    public override bool CanEarnEventCurrencyOfType(CurrencyType type) => base.CanEarnEventCurrencyOfType(type) && CanEarnEventCurrency;

    public override void Initialize()
    {
        if (State is EventState.Active or EventState.Expired) Dependencies.GameState.CreateWallet(Kind.Wallet, Identifier);
        Dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        if (_isNew && Dig is not null)
            Dependencies.GameState.EarnCurrencies(
                new Currency(DigSite.GetCurrency(DigTool.Pickaxe), Dependencies.Properties.DigProperties.StartingPickaxes), EarnedReason, FlyingCurrenciesData.Default);
        if (State == EventState.Active) Dependencies.RewardSpawner.AddEventProperties(this, Properties.ActionBasedRewards);
        if (State == EventState.Active) Tasks.Initialize();
        Boosts.Initialize();
        IsBoostOffered = Boosts.CanStart;
        base.Initialize();
        ExpireWhenDone();
    }

    public void Collect(MilestonesEventMilestoneReward reward)
    {
        if (!reward.CanCollect) return;
        Pay([reward], isTapped: true);
        ExpireWhenDone();
    }

    public void CollectDailyGift()
    {
        if (!DailyGift.IsWaiting) return;
        var gift = DailyGift.Take(AntiCheatDateTime.Today);
        Dependencies.GiveReward(new Reward(new CurrenciesRewardOption(gift)), EarnedReason, Kind.WarehouseSource, GiftBoxType.PurpleYellow, isTapped: true);
        OnChanged();
    }

    /// <summary>To where lumps of earth are cleaned.</summary>
    public void GoToSupplyBarn() => Dependencies.QuestFactory.ShowWay(QuestType.OrderCurrencies, QuestSubject.Anything with { Currency = Kind.Points });

    /// <summary>Shows what it brings, as long as there is something to offer.</summary>
    public void OfferGoldPass()
    {
        if (!IsGoldPassPurchased) Dependencies.PopupManager.RequestInActiveSequence(new GoldPassPopupRequest(this));
    }

    public bool TryBuyGoldPass()
    {
        if (IsGoldPassPurchased || State is not (EventState.Active or EventState.Expired)) return false;
        if (!Dependencies.GameState.SpendCurrencies(GoldPassCost, Kind.SpentReason, () => TryBuyGoldPass())) return false;
        Settle(() =>
        {
            IsGoldPassPurchased = true;
            Analytics.GoldPassPurchased(Identifier, isLastChance: State == EventState.Expired);
            Tasks.EndPauses();
            if (State == EventState.Expired) PayWhatWasReached(Localization.Key("here_are_the_gold_pass_rewards_you_just_unlocked"));
        });
        return true;
    }

    /// <summary>Spares the rest of the way to the next gift.</summary>
    public bool TrySkip(MilestonesEventMilestone milestone) => milestone.CanSkip && TryBuyWayTo(milestone, milestone.SkipCost, () => TrySkip(milestone));

    /// <summary>After the end: the last gift that was nearly reached.</summary>
    public bool TryBuyNextMilestone()
    {
        if (State != EventState.Expired || NextRewards.IsEmpty || NextMilestone is not { } next) return false;
        var isBought = false;
        Settle(() =>
        {
            isBought = TryBuyWayTo(next, LastChanceCost, () => TryBuyNextMilestone());
            if (isBought) PayWhatWasReached(subtitle: null);
        });
        return isBought;
    }

    public override void Release()
    {
        Dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
        Tasks.Release();
        Boosts.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        Storage.Set(IsGoldPassPurchasedKey, IsGoldPassPurchased);
        Storage.SetCollection(CollectedFreeRewardsKey, Milestones
            .Where(milestone => milestone.FreeReward is { IsValid: true, IsCollected: true })
            .Select(milestone => milestone.Identifier));
        Storage.SetCollection(CollectedGoldPassRewardsKey, Milestones
            .Where(milestone => milestone.GoldPassReward is { IsValid: true, IsCollected: true })
            .Select(milestone => milestone.Identifier));
        Storage.SetOrRemove(DigKey, Dig);
        Storage.Set(TasksKey, Tasks);
        Storage.Set(BoostsKey, Boosts);
        DailyGift.Save();
        return Storage;
    }

    /// <summary>What the pass brought on the last day leads on along the track, too.</summary>
    protected override void OnExpiring()
    {
        var (now, end) = (AntiCheatDateTime.UtcNow, _end ?? DateTime.MaxValue);
        if (end > now) end = now;
        Storage.SetDateTime(LastChanceEndKey, end.AddDays(LastChanceDays));
        Dependencies.GameState.EarnCurrencies(DailyGift.Take(end.AddSeconds(-1.0).ToLocalTime().Date), EarnedReason, FlyingCurrenciesData.Default);
    }

    /// <summary>Whoever comes back later finds it paid.</summary>
    protected override void OnExpired()
    {
        Dependencies.RewardSpawner.RemoveEventProperties(this);
        Tasks.PayAchieved();
        Tasks.Release();
        Boosts.Active?.Cancel();
        CleanLastFinds();
        PayWhatWasReached(Localization.Format(Localization.Key("event_x_ended_collect_rewards"), EventUtils.GetEventTitle(this)));
        if (HasLastChance) TellFarewell(new MilestonesEventEndPopupRequest(this), LastChanceEnd);
        TryEndEvent();
    }

    private DateTime LastChanceEnd => Storage.GetDateTime(LastChanceEndKey, DateTime.MinValue);

    /// <summary>
    /// A price that the player can't pay would be no chance, only a bill. Whoever took no part misses nothing.
    /// </summary>
    private bool HasLastChance => Points > 0
        && AntiCheatDateTime.UtcNow < LastChanceEnd
        && (!WaitingGoldPassRewards.IsEmpty && Dependencies.GameState.CanAfford(GoldPassCost)
            || !NextRewards.IsEmpty && Dependencies.GameState.CanAfford(LastChanceCost));

    protected override void OnEnded()
    {
        Dependencies.RewardSpawner.RemoveEventProperties(this);
        Boosts.Active?.Cancel();
        CleanLastFinds();
        if (State == EventState.Ended && FinalMilestone.IsReached) Congratulate();
        Dependencies.GameState.RemoveWallet(Kind.Wallet, Identifier);
    }

    private void Congratulate() => Dependencies.PopupManager.TellLater(new GenericPopupRequest("festival_completed")
        .SetTexts(Localization.Key("festival_farewell"), Localization.Format(Localization.Key("congratulations_you_completed_0"), EventUtils.GetEventTitle(this)))
        .SetIcon(Sprites.Get("ui/sign/trophy"))
        .SetGreenOkButton());

    /// <summary>
    /// What lies in lumps of earth, or is being cleaned, is ready in time. Where it leads to no gift any more, it is worth what
    /// missing points cost.
    /// </summary>
    private void CleanLastFinds()
    {
        if (Dig is null) return;
        var lumps = new Currency(CurrencyType.MiningMadnessEventResource, Dig.Lumps);
        var fossils = Dependencies.IslandsManager.FindBuildings<OrderCenterBuilding>().Sum(center => center.OrdersModule.CloseOrderOf(Kind.Points));
        if (lumps.Value > 0 && Dependencies.GameState.SpendCurrencies(lumps, Kind.SpentReason, deed: null)) fossils += lumps.Value * FossilsInLump;
        if (fossils == 0) return;
        var worth = State == EventState.Expired && !FinalMilestone.IsReached ? new Currency(Kind.Points, fossils) : GetGoldPrice(fossils);
        Dependencies.GiveReward(new Reward(new CurrenciesRewardOption(worth)), EarnedReason, Kind.WarehouseSource, GiftBoxType.BlueYellow, Localization.Key("dig_last_finds"));
    }

    private Currency GetGoldPrice(long points) => Currency.GoldCurrency(Math.Max(1L, (long)Math.Round(points * Properties.PointToGoldPrice)));

    private static Reward Sum(IEnumerable<MilestonesEventMilestoneReward> rewards) => rewards.Aggregate(new Reward(), (sum, reward) => sum + reward.Reward);

    private bool TryBuyWayTo(MilestonesEventMilestone milestone, Currency cost, Action again)
    {
        if (!Dependencies.GameState.SpendCurrencies(cost, Kind.SpentReason, again)) return false;
        Dependencies.GameState.EarnCurrencies(new Currency(Kind.Points, milestone.Target - Points), EarnedReason, new FlyingCurrenciesData(this));
        return true;
    }

    private void PayWhatWasReached(ILocalizedString? subtitle) => Pay([.. Milestones.SelectMany(milestone => milestone.Rewards).Where(reward => reward.CanCollect)], subtitle);

    private void Pay(IReadOnlyList<MilestonesEventMilestoneReward> rewards, ILocalizedString? subtitle = null, bool isTapped = false)
    {
        if (rewards.Count == 0) return;
        foreach (var reward in rewards)
        {
            reward.IsCollected = true;
            if (reward.Milestone.State == MilestonesEventMilestoneState.Completed) Analytics.FestivalMilestone("completed", Identifier, EventType, reward.Milestone.Identifier);
            if (IsLast(reward))
            {
                Dependencies.GameStats.Deeds.Report(new Deed(
                    DeedType.FestivalCompleted,
                    Localization.Translate(EventUtils.GetEventTitle(this)),
                    Detail: reward.NeedsGoldPass ? FestivalPass.Gold : FestivalPass.Free));
            }
        }

        var boxType = rewards.Any(reward => reward.NeedsGoldPass) ? GiftBoxType.PurpleYellow : GiftBoxType.BlueYellow;
        Dependencies.GiveReward(Sum(rewards), EarnedReason, Kind.WarehouseSource, boxType, subtitle, isTapped);
        OnChanged();
    }

    /// <summary>Whoever gets it has earned all that his pass gives.</summary>
    private bool IsLast(MilestonesEventMilestoneReward reward) =>
        Milestones.SelectMany(milestone => milestone.Rewards).Last(other => other.IsValid && other.NeedsGoldPass == reward.NeedsGoldPass) == reward;

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData)
    {
        var (before, after) = (oldBalance.GetValue(Kind.Points), newBalance.GetValue(Kind.Points));
        if (before == after) return;
        foreach (var milestone in Milestones)
            if (before < milestone.Target && after >= milestone.Target) Analytics.FestivalMilestone("reached", Identifier, EventType, milestone.Identifier);
        OnChanged();
    }

    /// <summary>
    /// Nobody hears of a purchase before all that it brings is paid: the farewell closes when it has nothing left to offer, and with it the
    /// festival ends.
    /// </summary>
    private void Settle(Action purchase)
    {
        _isSettling = true;
        try
        {
            purchase();
        }
        finally
        {
            _isSettling = false;
        }

        OnChanged();
    }

    private void OnChanged()
    {
        if (_isSettling) return;
        IsBoostOffered = Boosts.CanStart;
        ProgressChangedEvent?.Invoke();
        FireCollectableChanged();
    }

    /// <summary>There is nothing more to win, with or without the pass. A dig goes on while there are tools for it.</summary>
    private void ExpireWhenDone()
    {
        if (Dig is not { HasTools: true } && Milestones.All(milestone => milestone.State == MilestonesEventMilestoneState.Completed)) TryExpireEvent();
    }
}
