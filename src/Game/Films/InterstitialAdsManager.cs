/*
 * Decides when a film may come uninvited, and keeps count of those shown. Each closed popup is the
 * occasion: OnPopupClosed checks the level rule or the playtime rule, and TryShowAd then checks
 * IsReady, which holds the limits common to both. The level threshold is stored; the playtime
 * threshold, the count and the cooldown begin afresh with each new manager.
 */
namespace Brambleholt.Films;

/// <summary>
/// Films that nobody asked for: after a new level, or after a while of play. Never during a lesson, and not soon after a
/// purchase.
/// </summary>
public sealed class InterstitialAdsManager : IStorable
{
    private const string NextLevelUpInterstitialLevelStorageKey = "NextLevelUpInterstitialLevel";

    private readonly StorageDictionary _storage;
    private readonly FilmServices _services;
    private readonly AdProviderCollection _providers;
    private readonly GameState _gameState;
    private readonly PopupManager _popupManager;
    private readonly InterstitialAdsProperties _properties;
    /// <summary>
    /// A set, not a counter: a requester who pushes twice is in it once, and a single pop lets him
    /// go.
    /// </summary>
    private readonly HashSet<object> _disableInterstitialsRequesters = [];
    private int _interstitialsShownCount;
    private int _levelUpNextInterstitialLevel;
    private int _inGameNextInterstitialSecondsPlayed;
    /// <summary>
    /// Starts at the earliest date there is, so nothing is held back before the first purchase.
    /// </summary>
    private DateTime _cooldownEnd;

    public InterstitialAdsManager(
        StorageDictionary storage,
        FilmServices services,
        InterstitialAdsProperties properties,
        GameState gameState,
        PopupManager popupManager,
        IAPStore store,
        LessonStatus lessons)
    {
        (_storage, _services, _properties, _gameState, _popupManager) = (storage, services, properties, gameState, popupManager);
        _providers = new AdProviderCollection(services.Pool, AdType.Interstitial);
        // A new player starts at 1, which leaves LevelMinutesPlayed to hold back the first film.
        _levelUpNextInterstitialLevel = storage.Get(NextLevelUpInterstitialLevelStorageKey, 1);
        // Measured in seconds of this session, so the first film needs a full interval of play
        // after each start.
        _inGameNextInterstitialSecondsPlayed = properties.IngameIntervalSeconds;
        popupManager.PopupClosedEvent += OnPopupClosed;
        store.PurchaseSuccessEvent += OnPurchase;
        lessons.ChangedEvent += () =>
        {
            if (lessons.IsActive) PushDisableInterstitialsRequest(lessons);
            else PopDisableInterstitialsRequest(lessons);
        };
    }

    public bool IsReady => !_services.CriticalProcesses.HasCriticalProcess && _disableInterstitialsRequesters.Count == 0
        && _interstitialsShownCount < _properties.MaxPerSession && _cooldownEnd < AntiCheatDateTime.UtcNow && _providers.IsReady;

    private bool LevelUpInterstitialIsReady =>
        _gameState.TotalMinutesPlayed.Value >= _properties.LevelMinutesPlayed && _gameState.Level >= _levelUpNextInterstitialLevel;

    private bool InGameInterstitialReady => !_popupManager.IsShowingPopup && _gameState.TotalMinutesPlayed.Value >= _properties.IngameMinutesPlayed
        && _gameState.SecondsPlayedInThisSession >= _inGameNextInterstitialSecondsPlayed;

    /// <summary>
    /// Films stay off until each requester has popped the same object that he pushed.
    /// </summary>
    public void PushDisableInterstitialsRequest(object requester) => _disableInterstitialsRequesters.Add(requester);

    public void PopDisableInterstitialsRequest(object requester) => _disableInterstitialsRequesters.Remove(requester);

    public StorageDictionary Serialize()
    {
        _storage.Set(NextLevelUpInterstitialLevelStorageKey, _levelUpNextInterstitialLevel);
        return _storage;
    }

    /// <summary>Whoever has just bought something is left in peace.</summary>
    private void OnPurchase(Purchase purchase) => _cooldownEnd = AntiCheatDateTime.UtcNow.AddSeconds(_properties.CooldownAfterIapSeconds);

    private void OnPopupClosed(PopupRequest request, bool instant)
    {
        // When the level rule holds but no film can be shown, the threshold stays, and the next
        // level-up popup tries again. The playtime rule has no turn at this popup.
        if (request is LevelUpPopupRequest && LevelUpInterstitialIsReady)
        {
            // At level 7 with a LevelAmount of 3, the next one comes at level 10 at the earliest.
            if (TryShowAd()) _levelUpNextInterstitialLevel = _gameState.Level + _properties.LevelAmount;
        }
        else if (InGameInterstitialReady && TryShowAd())
        {
            // Moves on from the present second, not from the old threshold, so a late film does
            // not bring the next one sooner.
            _inGameNextInterstitialSecondsPlayed = _gameState.SecondsPlayedInThisSession + _properties.IngameIntervalSeconds;
        }
    }

    private bool TryShowAd()
    {
        // The thresholds move just when this returns true, that is, when a film has really begun.
        if (!IsReady || !_providers.ShowAd(OnInterstitialWatched, VideoSource.Interstitial)) return false;
        _services.GameStats.AdStats.InterstitialOpened();
        return true;
    }

    private void OnInterstitialWatched(bool success)
    {
        // Counts towards MaxPerSession when the film ends, even if it was broken off.
        _interstitialsShownCount++;
        _services.GameStats.AdStats.InterstitialWatched(success);
    }
}
