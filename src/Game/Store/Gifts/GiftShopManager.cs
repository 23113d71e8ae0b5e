namespace Brambleholt.Store;

public sealed class GiftShopManagerProperties(IPropertyDictionary properties)
{
    public const string PropertiesBaseKey = "giftShopManager";

    public int UnlockLevel { get; } = properties.GetProperty<int>("unlockLevel");

    public Currency GiftCost { get; } = properties.GetProperty<Currency>("giftCost");

    public IReadOnlyList<RewardItemProperties> RewardItemProperties { get; } = RewardItems.ReadAll(properties);
}

/// <summary>
/// One ticket, six boxes, one choice; for a film a second. Where a player was when he left, he finds himself again: what was
/// paid for and what was chosen stay his.
/// </summary>
public sealed class GiftShopManager : IStorable
{
    public enum State
    {
        /// <summary>The counter is empty.</summary>
        PreStart = 1,
        ChooseGift = 2,

        /// <summary>Its prize waits to be taken.</summary>
        GiftChosen = 3,
        ShowOtherRewards = 6,
        ChooseSecondGift = 8,
        SecondGiftChosen = 9,
    }

    public const int RewardAmount = 6;

    private const string StateKey = "State";
    private const string CurrentRewardsKey = "CurrentRewards";
    private const string ChosenGiftsKey = "ChosenGifts";

    private readonly StorageDictionary _storage;
    private readonly GiftShopManagerProperties _properties;
    private readonly FeatureFlagProperties _flags;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private readonly CurrencyRewardLevelSanitizer _sanitizer;
    private readonly VideoAdsManager _videoAdsManager;
    private readonly RewardDistributor _rewardDistributor;
    private readonly List<int> _chosenGifts;

    public GiftShopManager(
        StorageDictionary storage, Properties properties, GameState gameState, GameStats gameStats, CurrencyRewardLevelSanitizer sanitizer,
        VideoAdsManager videoAdsManager, RewardDistributor rewardDistributor, IDiscountableCurrencyFactor discount)
    {
        GiftCost = new DiscountableCurrency(properties.GiftShopManagerProperties.GiftCost, discount);
        (_storage, _properties, _flags) = (storage, properties.GiftShopManagerProperties, properties.FeatureFlagProperties);
        (_gameState, _gameStats, _sanitizer, _videoAdsManager, _rewardDistributor) = (gameState, gameStats, sanitizer, videoAdsManager, rewardDistributor);
        CurrentState = (State)storage.Get(StateKey, (int)State.PreStart);
        CurrentRewards = storage.GetModels(CurrentRewardsKey, node => new Reward(node, properties));
        _chosenGifts = storage.GetList<int>(ChosenGiftsKey);
        if (CurrentRewards.Count == 0 || CurrentState == State.ShowOtherRewards) CompleteRound();
    }

    public event Action? StateChangedEvent;

    public State CurrentState { get; private set; }

    /// <summary>One in each box; none while the counter is empty.</summary>
    public IReadOnlyList<Reward> CurrentRewards { get; private set; }

    /// <summary>In the order in which they were chosen.</summary>
    public IReadOnlyList<int> ChosenGifts => _chosenGifts;

    /// <summary>Less while a boost runs.</summary>
    public DiscountableCurrency GiftCost { get; }

    /// <summary>Closed also when there is nothing that the player could use.</summary>
    public bool IsEnabled => _flags.GiftShopEnabled && _gameState.Level >= _properties.UnlockLevel && FindItems().Count > 0;

    public bool CanStartRound => IsEnabled && CurrentState is State.PreStart or State.ShowOtherRewards && _gameState.CanAfford(GiftCost.DiscountedCurrency);

    /// <summary>A round has begun, and the player has something to take.</summary>
    public bool IsRoundOpen => CurrentState is not (State.PreStart or State.ShowOtherRewards);

    public bool CanHaveSecondGift =>
        CurrentState == State.GiftChosen
        && _flags.GiftShopWatchVideoForSecondRewardEnabled
        && _videoAdsManager.CanShow(VideoSource.GiftShopBonusReward);

    /// <summary>Takes the ticket, or lets the player hear how to come by one, where that is wanted.</summary>
    public void StartRound()
    {
        if (!IsEnabled || IsRoundOpen || !(CanStartRound || _flags.GiftShopWatchVideoOrSpendGoldEnabled)) return;
        if (!_gameState.SpendCurrencies(GiftCost.DiscountedCurrency, CurrenciesSpentReason.GiftShopPurchaseGift, StartRound)) return;
        _gameStats.AllBuildingStats.PlayedInGiftShop();
        _chosenGifts.Clear();
        CurrentRewards = GenerateRewards();
        SetState(State.ChooseGift);
    }

    public void ChooseGift(int giftIndex)
    {
        if (CurrentState is not (State.ChooseGift or State.ChooseSecondGift) || giftIndex < 0 || giftIndex >= CurrentRewards.Count || _chosenGifts.Contains(giftIndex)) return;
        _chosenGifts.Add(giftIndex);
        SetState(CurrentState == State.ChooseGift ? State.GiftChosen : State.SecondGiftChosen);
    }

    /// <summary>Pays the prize of the last box that was chosen.</summary>
    public void CollectGift()
    {
        if (CurrentState is not (State.GiftChosen or State.SecondGiftChosen)) return;
        Pay();
        SetState(State.ShowOtherRewards);
    }

    /// <summary>Pays the first prize; when the film has been watched, another box may be chosen.</summary>
    public void WatchFilmForSecondGift()
    {
        if (!CanHaveSecondGift) return;
        _videoAdsManager.ShowAd(
            success =>
            {
                if (!success || CurrentState != State.GiftChosen) return;
                Pay();
                SetState(State.ChooseSecondGift);
            },
            VideoSource.GiftShopBonusReward);
    }

    /// <summary>The player has seen what the others held.</summary>
    public void TryCompleteRound()
    {
        if (CurrentState != State.ShowOtherRewards) return;
        CompleteRound();
        StateChangedEvent?.Invoke();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(StateKey, (int)CurrentState);
        _storage.SetModels(CurrentRewardsKey, CurrentRewards);
        _storage.SetCollection(ChosenGiftsKey, _chosenGifts);
        return _storage;
    }

    private void CompleteRound()
    {
        CurrentRewards = [];
        _chosenGifts.Clear();
        CurrentState = State.PreStart;
    }

    private void SetState(State state)
    {
        CurrentState = state;
        StateChangedEvent?.Invoke();
    }

    private void Pay() => _rewardDistributor.AddPendingReward(CurrentRewards[_chosenGifts[^1]], new RewardOrigin(CurrenciesEarnedReason.GiftShop, WarehouseSource.GiftShop));

    /// <summary>Plain things only, and of these what the player has a use for.</summary>
    private List<CurrencyRewardItemProperties> FindItems() =>
        [.. _properties.RewardItemProperties
            .OfType<CurrencyRewardItemProperties>()
            .Where(
                item => item is not EntityCurrencyRewardItemProperties && item.Chance > 0f && _sanitizer.IsValidReward(item.CurrencyType))];

    /// <summary>Each kind comes before any comes again.</summary>
    private List<Reward> GenerateRewards()
    {
        var rewards = new List<Reward>();
        while (rewards.Count < RewardAmount)
        {
            foreach (var item in FindItems())
            {
                for (var count = Rng.Range(Math.Max(1, item.MinDiversityAmount), item.MaxDiversityAmount + 1); count > 0; count--)
                    rewards.Add(new Reward(new CurrenciesRewardOption(new Currency(item.Key, _gameState.GrowWithPark(item.Key, Rng.Range(item.MinAmount, item.MaxAmount + 1))))));
            }
        }

        return [.. rewards.Shuffle().AsEnumerable().Take(RewardAmount)];
    }
}
