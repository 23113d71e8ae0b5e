/*
 * Keeps a reward for early players until it can be shown and has been collected. It comes in two
 * ways, by the date of the first game in the constructor or as a store product through
 * ConsumeProduct, and both end in Add, which merges it into the one pending reward. TryShow opens
 * the popup when the player is far enough; a level-up, a change in the story, the end of the
 * introduction and a collected gift all ask it again. Release must be called to detach from the
 * three events.
 */
namespace Brambleholt.Store;

/// <summary>What they get, and from when on it is too late.</summary>
public sealed class EarlyPlayerGiftProperties(IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
{
    public const string PropertiesBaseKey = "preOrder";

    public Reward Reward { get; } = new(
        new BuildingsRewardOption([.. properties.GetOptionalPropertyList<string>("buildingReward")
            .Select(key => buildings.GetBuildingProperties(key))
            .OfType<BuildingProperties>()]),
        new AnimalsRewardOption(habitatGridObjects.GetAllAnimalProperties(properties.GetOptionalPropertyList<string>("animalReward"))),
        new HabitatObjectsRewardOption(habitatGridObjects.GetAllHabitatObjectProperties(properties.GetOptionalPropertyList<string>("habitatObjectReward"))));

    /// <summary>
    /// Without a date in the data this is the earliest there is, so a first game on any later day
    /// earns nothing.
    /// </summary>
    public DateTime EndDate { get; } = properties.GetOptionalProperty("rewardByInstallingEndDate", DateTime.MinValue);

    public int UnlockLevel { get; } = properties.GetOptionalProperty("progressLockLevel", 0);
}

/// <summary>
/// Thanks those who were there early: whoever has begun before a day in the data, and whomever a publisher's store knows as one who
/// couldn't wait. The gift is kept until the player has come far enough for it, and until he has collected it.
/// </summary>
public sealed class EarlyPlayerGift : IStorable, IProductConsumer, IReleasable
{
    private const string IsGivenKey = "PreOrderRewardDistributed";
    private const string PendingKey = "PendingReward";

    private readonly StorageDictionary _storage;
    private readonly Properties _properties;
    private readonly PopupManager _popupManager;
    private readonly GameState _gameState;
    private readonly TutorialProgress _tutorialProgress;
    private readonly StoryManager _storyManager;
    /// <summary>
    /// Set by Add, whichever way the reward came, and saved. It keeps the gift by date from being
    /// added again at the next start.
    /// </summary>
    private bool _isGiven;
    /// <summary>
    /// Null when nothing waits. It is saved until collected, so a gift that was shown but not taken
    /// comes back after a restart.
    /// </summary>
    private Reward? _pending;
    /// <summary>
    /// Not saved: it stands for the popup of this session.
    /// </summary>
    private bool _isShown;

    public EarlyPlayerGift(
        StorageDictionary storage,
        Properties properties,
        PopupManager popupManager,
        GameState gameState,
        GameStats gameStats,
        TutorialProgress tutorialProgress,
        StoryManager storyManager)
    {
        (_storage, _properties, _popupManager, _gameState, _tutorialProgress, _storyManager) = (storage, properties, popupManager, gameState, tutorialProgress, storyManager);
        _isGiven = storage.Get(IsGivenKey, false);
        if (storage.TryGetStorageDict(PendingKey, out var pending)) _pending = new Reward(pending, properties);
        // The end date itself still counts. Add is used instead of an assignment because a
        // restored reward may already wait in _pending.
        if (!_isGiven && gameStats.FirstDateTimePlayed <= Gift.EndDate) Add(Gift.Reward);
        gameState.LevelUpEvent += OnLevelUp;
        storyManager.ChangedEvent += OnStoryChanged;
        tutorialProgress.IntroductionFinishedEvent += TryShow;
        TryShow();
    }

    /// <summary>
    /// Reads _properties, so the constructor has to set that field before it asks for the gift.
    /// </summary>
    private EarlyPlayerGiftProperties Gift => _properties.EarlyPlayerGiftProperties;

    /// <summary>Who has just been shown around has enough to look at.</summary>
    private bool IsFarEnough => _tutorialProgress.IsIntroductionFinished
        && (!_properties.FeatureFlagProperties.PreOrderRewardProgressLockedEnabled
            || _gameState.Level >= Gift.UnlockLevel
            || _storyManager.Main is { ActiveChapter: { } chapter } story && story.GetNumber(chapter) > 1);

    public bool ShouldConsumeProduct(StoreProduct product) => product.Category == StoreProductCategory.PreOrderReward;

    /// <summary>It is the player's at once, and kept for him.</summary>
    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        // A product that yields no reward, or an empty one, is refused and the callback isn't
        // called.
        if (product.ToReward(_gameState, _properties.BuildingPropertiesList) is not { IsEmpty: false } reward) return false;
        Add(reward);
        // Reported as consumed as soon as the reward is in _pending, however long the player must
        // still wait to see it.
        productConsumedCallback(true);
        TryShow();
        return true;
    }

    public void Release()
    {
        // These must name the same methods as the constructor did; a lambda written anew here
        // would detach nothing.
        _gameState.LevelUpEvent -= OnLevelUp;
        _storyManager.ChangedEvent -= OnStoryChanged;
        _tutorialProgress.IntroductionFinishedEvent -= TryShow;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(IsGivenKey, _isGiven);
        // Null removes the key, and the constructor then finds nothing pending.
        _storage.SetOrRemove(PendingKey, _pending);
        return _storage;
    }

    private void Add(Reward reward)
    {
        _isGiven = true;
        // Two gifts that wait together become one reward in one box.
        _pending = _pending is null ? reward : _pending + reward;
    }

    private void OnLevelUp(int before, int level) => TryShow();

    private void OnStoryChanged(StorySequence story) => TryShow();

    private void TryShow()
    {
        // Far enough means that the introduction is over and, if the feature flag locks the gift,
        // that the level or the story suffices. With an UnlockLevel of 5, a player at level 3 in
        // the second chapter of the main story gets it; one at level 3 in the first chapter waits.
        if (_isShown || _pending is not { IsEmpty: false } pending || !IsFarEnough) return;
        _isShown = true;
        // The popup holds the reward as it is now, and OnCollect gives back this same one.
        // _pending can grow in the meantime, so it must not be read there instead.
        var present = new ReceiveRewardPopupRequest(pending, CurrenciesEarnedReason.PreOrder, WarehouseSource.PreOrder, enqueue: false)
        {
            SubTitleText = Localization.Key("early_player_gift"),
            OnCollect = _ => Forget(pending),
        };
        _popupManager.RequestSinglePopup(GiftBoxRewardPopupRequest.For(_popupManager, GiftBoxType.PurpleYellow, present));
    }

    /// <summary>Another may have come while this one was open.</summary>
    private void Forget(Reward collected)
    {
        // If A was open when B came, _pending is A + B, and taking away A leaves B for the next
        // popup. If nothing was added, the two are equal and the field goes back to null.
        _pending = _pending is null || _pending == collected ? null : _pending - collected;
        // Has to be reset before TryShow, which otherwise returns at once and leaves the rest
        // unseen.
        _isShown = false;
        TryShow();
    }
}
