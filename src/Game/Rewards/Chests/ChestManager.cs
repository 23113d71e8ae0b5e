/*
 * Keeps the player's chest state: when the free one was last taken, what can be opened now and
 * what was opened but not collected. Keys, a film, a purchase or a gift lead to EarnChest, which
 * has the contents generated, keeps them and asks for the popup; only ConsumeRewards pays them. A
 * land chest brings its own contents and goes round EarnChest. Changes of balance, level and ads,
 * and a waiting routine, call UpdateOpenableChests, which refreshes the set that CanOpenChest
 * reads. That set isn't stored but worked out anew at the start.
 */
using System.Collections;

namespace Brambleholt.Rewards;

/// <summary>
/// Knows which chests can be opened now, and opens them. What was in one is kept until the player has collected it, however
/// often he leaves in between.
/// </summary>
public sealed class ChestManager : IStorable, IProductConsumer
{
    private const string LastFreeChestCollectTimeKey = "LastFreeChestCollectTime";
    private const string UnconsumedRewardsKey = "UnconsumedRewards";

    /// <summary>Those that keys open, the simplest first.</summary>
    public static readonly IReadOnlyList<ChestType> PaidChestTypes = [ChestType.Silver, ChestType.Golden, ChestType.Diamond];

    private readonly StorageDictionary _storage;
    private readonly ChestManagerProperties _properties;
    private readonly ChestGenerator _generator;
    private readonly GameState _gameState;
    private readonly GameStats _gameStats;
    private readonly RoutineRunner _routineRunner;
    private readonly PopupManager _popupManager;
    private readonly VideoAdsManager _videoAdsManager;
    private readonly RewardDistributor _rewardDistributor;
    private readonly IAPStore _store;
    /// <summary>
    /// Being in this list is what makes a chest payable: ConsumeRewards pays only what it can
    /// remove from here.
    /// </summary>
    private readonly List<ChestRewards> _unconsumedRewards;
    /// <summary>
    /// What the last UpdateOpenableChests found. Only Free and the paid types get in; land and
    /// challenge chests are opened without asking it.
    /// </summary>
    private readonly HashSet<ChestType> _openableChests = [];
    private DateTime _lastFreeChestCollectTime;
    private IEnumerator? _waitRoutine;

    public ChestManager(
        StorageDictionary storage, Properties properties, ChestGenerator generator, GameState gameState, GameStats gameStats, RoutineRunner routineRunner,
        PopupManager popupManager, VideoAdsManager videoAdsManager, RewardDistributor rewardDistributor, IAPStore store)
    {
        (_storage, _properties, _generator, _gameState, _gameStats) = (storage, properties.ChestManagerProperties, generator, gameState, gameStats);
        (_routineRunner, _popupManager, _videoAdsManager, _rewardDistributor, _store) = (routineRunner, popupManager, videoAdsManager, rewardDistributor, store);
        // Whoever got that far before there were chests finds his first one waiting, too.
        _lastFreeChestCollectTime = storage.GetDateTime(LastFreeChestCollectTimeKey, IsUnlocked ? DateTime.MinValue : AntiCheatDateTime.UtcNow);
        _unconsumedRewards = storage.GetModels(UnconsumedRewardsKey, node => new ChestRewards(node, properties));
        // Must be set before the update below, which looks up the paid chests in it.
        Chests = _properties.AllChestProperties.Select(chest => new Chest(chest, gameState));
        UpdateOpenableChests();
        StartWaiting();
        gameState.BalanceChangedEvent += (_, _, _) => UpdateOpenableChests();
        gameState.LevelUpEvent += OnLevelUp;
        videoAdsManager.AvailabilityChangedEvent += UpdateOpenableChests;
        foreach (var rewards in _unconsumedRewards) popupManager.TellLater(new ChestPopupRequest(rewards));
    }

    /// <summary>A chest can be opened from now on, or can't any more.</summary>
    public event Action<ChestType>? ChestOpenableChangedEvent;

    public event Action<Chest>? ChestOpenedEvent;

    public IReadOnlyList<Chest> Chests { get; }

    /// <summary>The one that isn't a player's to open counts for nothing.</summary>
    public int TotalOpenableChests => _openableChests.Count;

    public DateTime FreeChestRefreshTime => _lastFreeChestCollectTime.AddHours(_properties.FreeChestRefreshTimerHours);

    public bool FreeChestTimeExpired => FreeChestRefreshTime <= AntiCheatDateTime.UtcNow;

    /// <summary>From this level on there are chests.</summary>
    public int FirstLevel => _properties.FreeChestSkipRefreshTimeLevel;

    public bool IsUnlocked => _gameState.Level >= FirstLevel;

    public Chest? GetChest(ChestType type) => Chests.Find(chest => chest.ChestType == type);

    public bool CanOpenChest(ChestType type) => _openableChests.Contains(type);

    public void TryOpenFreeChest()
    {
        // The timer restarts in OnFreeChestPaid, not here, so a film that fails leaves the chest
        // openable.
        if (CanOpenChest(ChestType.Free)) _videoAdsManager.ShowAd(OnFreeChestPaid, VideoSource.OpenFreeChest);
    }

    /// <summary>Answers whether there were enough keys.</summary>
    public bool BuyChestWithKeys(Chest chest)
    {
        // The last argument repeats the whole purchase, not just the payment, so that a repeat
        // that succeeds also earns the chest.
        if (!TrySpend(chest, chest.Properties.Cost, () => BuyChestWithKeys(chest))) return false;
        EarnChest(chest, chest.Properties.Cost);
        return true;
    }

    /// <summary>The same chest, for wildlife points.</summary>
    public StoreProduct? GetStoreProduct(ChestType type, StoreProductSaleType saleType = StoreProductSaleType.Default) =>
        _store.FindProduct(product => Sells(product, type) && product.SaleType == saleType);

    public static bool Sells(StoreProduct product, ChestType type) =>
        product.Category == StoreProductCategory.Chest && product.GameProductName == GetProductName(type);

    public bool ShouldConsumeProduct(StoreProduct product) => product.Category == StoreProductCategory.Chest;

    /// <summary>It is the player's at once: what is in it is kept until he has collected it.</summary>
    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        if (Chests.Find(chest => GetProductName(chest.ChestType) == product.GameProductName) is not { } bought) return false;
        EarnChest(bought, Currency.Invalid);
        productConsumedCallback(true);
        return true;
    }

    public void OpenChallengesChest() => EarnChest(ChestType.Challenge);

    /// <summary>It lay on the player's new land: what is in it was hidden there.</summary>
    public void OpenLandChest(Reward content)
    {
        // The contents come from the caller, so the generator isn't asked, and ChestOpenedEvent
        // isn't raised.
        var rewards = new ChestRewards(ChestType.Land) { Reward = content };
        _gameStats.ChestStats.ChestOpened(ChestType.Land, Currency.Invalid);
        _unconsumedRewards.Add(rewards);
        _popupManager.RequestInActiveSequence(new ChestPopupRequest(rewards));
    }

    /// <summary>One that was paid for elsewhere, or given.</summary>
    public void EarnChest(ChestType type)
    {
        if (GetChest(type) is { } chest) EarnChest(chest, Currency.Invalid);
        else Log.Error($"There is no {type} chest in the data.");
    }

    /// <summary>The bonus belongs to the chest as soon as the film has ended.</summary>
    /// <param name="callback">Whether there is a bonus now.</param>
    public void GiveBonusRewardWithVideo(ChestRewards rewards, Action<bool> callback)
    {
        // False is also the answer when the bonus was given before, so no second film is shown for
        // it.
        if (rewards.BonusRewardGiven || rewards.BonusReward.IsEmpty)
        {
            callback(false);
            return;
        }

        _videoAdsManager.ShowAd(
            success =>
            {
                // Sets only a flag; ConsumeRewards adds the bonus to the payment.
                if (success) rewards.GiveBonusReward();
                callback(success);
            },
            VideoSource.BonusFreeChestReward);
    }

    /// <summary>What belongs to an event that has ended since is worth nothing any more: nobody is shown it.</summary>
    public void DropEventCurrencies(ChestRewards rewards)
    {
        // The types to go are gathered in a collection of their own first, as the currencies can't
        // well be changed while they are being read.
        foreach (var reward in (ReadOnlySpan<Reward>)[rewards.Reward, rewards.BonusReward])
            reward.Currencies.Remove([.. reward.Currencies.Rewards.Select(static currency => currency.ToCurrencyType()).Where(type => !_generator.Candidates.IsOfUse(type))]);
    }

    /// <summary>Pays what was in a chest, once.</summary>
    public void ConsumeRewards(ChestRewards rewards)
    {
        DropEventCurrencies(rewards);
        // Remove answers false for a chest that was paid already, so a second call pays nothing.
        if (!_unconsumedRewards.Remove(rewards)) return;
        var reason = rewards.ChestType switch
        {
            ChestType.Free => CurrenciesEarnedReason.FreeChest,
            ChestType.Silver => CurrenciesEarnedReason.SilverChest,
            ChestType.Golden => CurrenciesEarnedReason.GoldenChest,
            ChestType.Diamond => CurrenciesEarnedReason.DiamondChest,
            ChestType.Land => CurrenciesEarnedReason.ExpansionChest,
            _ => CurrenciesEarnedReason.ChallengeChest,
        };
        _rewardDistributor.AddPendingReward(
            rewards.BonusRewardGiven ? rewards.Reward + rewards.BonusReward : rewards.Reward,
            new RewardOrigin(reason, WarehouseSource.Chest, GridObjectObtainSource.Chest, FlyingCurrencyAmount: 1));
    }

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(LastFreeChestCollectTimeKey, _lastFreeChestCollectTime);
        _storage.SetModels(UnconsumedRewardsKey, _unconsumedRewards);
        return _storage;
    }

    /// <summary>
    /// Built from the enum name, as in chestGolden, so renaming a ChestType cuts it off from its
    /// store product.
    /// </summary>
    private static string GetProductName(ChestType type) => $"chest{type}";

    private bool TrySpend(Chest chest, Currency cost, Action? again)
    {
        var reason = chest.ChestType switch
        {
            ChestType.Silver => CurrenciesSpentReason.SilverChest,
            ChestType.Golden => CurrenciesSpentReason.GoldenChest,
            ChestType.Diamond => CurrenciesSpentReason.DiamondChest,
            _ => CurrenciesSpentReason.Unknown,
        };
        return _gameState.SpendCurrencies(cost, reason, again);
    }

    private void OnFreeChestPaid(bool success)
    {
        if (!success) return;
        // Set before the update and StartWaiting below: the update then takes the free chest out
        // of the openable ones, and the new routine waits for the next time instead of ending at
        // once.
        _lastFreeChestCollectTime = AntiCheatDateTime.UtcNow;
        EarnChest(ChestType.Free);
        UpdateOpenableChests();
        StartWaiting();
    }

    private void EarnChest(Chest chest, Currency cost)
    {
        _gameStats.ChestStats.ChestOpened(chest.ChestType, cost);
        var rewards = _generator.GenerateChest(chest.Properties);
        // Kept before the event and the popup, so that whoever hears of the chest can already
        // collect it.
        _unconsumedRewards.Add(rewards);
        ChestOpenedEvent?.Invoke(chest);
        // Both answers are taken before the request below, which may change what is on top. A
        // chest paid with keys counts as from the shelf wherever it was bought, any other only
        // with the shop on top.
        var isFromShelf = cost.IsValid || _popupManager.TopPopupRequest is ShopPopupRequest;
        var closesOthers = _popupManager.TopPopupRequest is not (null or ChestPopupRequest);
        _popupManager.RequestInActiveSequence(new ChestPopupRequest(rewards, isFromShelf));
        if (closesOthers) _popupManager.CloseAllOpenPopups();
    }

    /// <summary>The first one waits for whoever gets that far.</summary>
    private void OnLevelUp(int before, int level)
    {
        // Meant for whoever crosses the level without having opened a free chest; a jump counts,
        // too, as from 3 to 6 with 5 as the first level. Putting the time back by the full wait
        // makes the wait end now: with 4 hours, at 12:00, it becomes 08:00.
        if (before < FirstLevel && level >= FirstLevel && _gameStats.ChestStats.GetNumberOfChestsOpened(ChestType.Free).Value == 0)
            _lastFreeChestCollectTime = AntiCheatDateTime.UtcNow.AddHours(-_properties.FreeChestRefreshTimerHours);
        UpdateOpenableChests();
    }

    private void UpdateOpenableChests()
    {
        // The free chest needs both the time and a film to show. A paid one needs its keys, and
        // one that is missing in the data counts as closed.
        SetOpenable(ChestType.Free, FreeChestTimeExpired && _videoAdsManager.CanShow(VideoSource.OpenFreeChest));
        foreach (var type in PaidChestTypes) SetOpenable(type, GetChest(type)?.CanAfford == true);
    }

    private void SetOpenable(ChestType type, bool canOpen)
    {
        // Add and Remove answer true only when the set changes, so the event isn't raised when a
        // player with enough keys gets more. Below FirstLevel every type takes the Remove branch,
        // whatever he can afford.
        if ((canOpen && IsUnlocked ? _openableChests.Add(type) : _openableChests.Remove(type))) ChestOpenableChangedEvent?.Invoke(type);
    }

    private void StartWaiting()
    {
        if (_waitRoutine is not null) _routineRunner.StopRoutine(_waitRoutine);
        // Stored before it starts, because a routine with nothing to wait for sets the field to
        // null itself, perhaps while it is being started.
        _waitRoutine = AwaitFreeChest();
        _routineRunner.StartRoutine(_waitRoutine);
    }

    /// <summary>
    /// The time is checked anew after each wait, since it may have moved meanwhile. If it has
    /// passed already, the loop is skipped and the chests are updated without waiting.
    /// </summary>
    private IEnumerator AwaitFreeChest()
    {
        while (!FreeChestTimeExpired) yield return new WaitUntilUTCDateTime(FreeChestRefreshTime);
        // Cleared so that the next StartWaiting doesn't stop a routine that has ended.
        _waitRoutine = null;
        UpdateOpenableChests();
    }
}
