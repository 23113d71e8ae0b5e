/*
 * Runs the timed gift offers on the display, together with the settings they are drawn from. A
 * routine waits until an offer is due, draws a currency and an amount by weight, and publishes
 * them as CurrentOffer with a timer that takes the offer away again. WatchVideo plays a film for
 * the current offer and pays it out on success. The minute of the last offer is stored, so the
 * interval carries over to the next start, while the offer itself is not.
 */
using System.Collections;

namespace Brambleholt.Films;

/// <summary>What the display may offer for a film.</summary>
public sealed class HUDVideoButtonRewardProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "hudVideoButtonReward";

    /// <summary>
    /// The name of the section is itself the currency; the amount 0 is there just to have it
    /// converted.
    /// </summary>
    public CurrencyType CurrencyType { get; } = new Currency(properties.BaseKey, 0).ToCurrencyType();

    public int MinimumAmount { get; } = properties.GetProperty<int>("minimumAmount");

    /// <summary>One more than there ever is.</summary>
    public int MaximumAmount { get; } = properties.GetProperty<int>("maximumAmount");

    /// <summary>
    /// A disabled reward stays in the list, but weighs nothing in the draw.
    /// </summary>
    public float Weight { get; } = properties.GetProperty<bool>("enabled") ? properties.GetProperty<float>("weight") : 0f;
}

public sealed class HUDVideoButtonProperties(IPropertyDictionary properties)
{
    public const string PropertiesBaseKey = "hudVideoButton";

    /// <summary>Of play, from one offer to the next.</summary>
    public long AvailableIntervalMinutes { get; } = properties.GetProperty<long>("availableIntervalMinutes");

    public double AvailableDurationSeconds { get; } = properties.GetProperty<double>("availableDurationSeconds");

    /// <summary>Nobody is asked as soon as he comes in.</summary>
    public double ShowAfterSeconds { get; } = properties.GetProperty<double>("showAfterSeconds");

    public IReadOnlyList<HUDVideoButtonRewardProperties> RewardProperties { get; } = properties.GetAllNestedPropertyDictionariesWithType(
        HUDVideoButtonRewardProperties.PropertiesTypeKey, section => new HUDVideoButtonRewardProperties(section));
}

/// <summary>A small gift for a film, for a minute.</summary>
public sealed record HUDVideoButtonOffer(Currency Reward, RoutineAction Process);

/// <summary>Now and then offers a small gift for a film, on the display.</summary>
public sealed class HUDVideoButtonManager : IStorable
{
    private const string LastShownKey = "LastShownAtMinutesPlayed";

    private readonly StorageDictionary _storage;
    private readonly HUDVideoButtonProperties _properties;
    private readonly VideoAdsManager _videoAdsManager;
    private readonly GameState _gameState;
    private readonly PopupManager _popupManager;
    private readonly RoutineRunner _routineRunner;
    private readonly CurrencyRewardLevelSanitizer _sanitizer;
    private readonly UninvitedOffers _uninvitedOffers;
    /// <summary>
    /// In minutes of total play, not of the clock: time away from the game does not bring the next
    /// offer nearer.
    /// </summary>
    private long _lastShownAtMinutesPlayed;

    public HUDVideoButtonManager(
        StorageDictionary storage, Properties properties, VideoAdsManager videoAdsManager, GameState gameState, PopupManager popupManager,
        RoutineRunner routineRunner, CurrencyRewardLevelSanitizer sanitizer, UninvitedOffers uninvitedOffers)
    {
        (_storage, _properties, _videoAdsManager, _gameState) = (storage, properties.HUDVideoButtonProperties, videoAdsManager, gameState);
        (_popupManager, _routineRunner, _sanitizer, _uninvitedOffers) = (popupManager, routineRunner, sanitizer, uninvitedOffers);
        _lastShownAtMinutesPlayed = storage.Get(LastShownKey, 0L);
        // Comes last, as the routine reads the fields set above. With the feature off no routine
        // runs, so CurrentOffer stays null and WatchVideo does nothing.
        if (properties.FeatureFlagProperties.HUDVideoButtonEnabled) routineRunner.StartRoutine(MakeOffers());
    }

    public HUDVideoButtonOffer? CurrentOffer { get; private set; }

    /// <summary>Asks first, for it takes a while.</summary>
    public void WatchVideo()
    {
        // Kept in a local, because CurrentOffer may be gone or replaced by the time the film ends.
        if (CurrentOffer is not { } offer) return;
        Analytics.FilmButton("clicked");
        _videoAdsManager.ShowAdWithConfirmation(
            success =>
            {
                if (!success) return;
                // Its minute may have ended before the film did: what was promised is paid all the same.
                if (CurrentOffer == offer) RemoveOffer();
                // Pays here; the popup below merely shows the gift, and DistributeRewards is off
                // so that it is not paid twice.
                _gameState.EarnCurrencies(offer.Reward, CurrenciesEarnedReason.HUDVideoButton, FlyingCurrenciesData.Default);
                _popupManager.RequestInActiveSequence(new ReceiveRewardPopupRequest(
                    new Reward(new CurrenciesRewardOption(offer.Reward)),
                    CurrenciesEarnedReason.HUDVideoButton,
                    WarehouseSource.HUDVideoButton,
                    enqueue: false) { DistributeRewards = false });
            },
            VideoSource.HUDVideoButton, activeSequence: null, offer.Reward);
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(LastShownKey, _lastShownAtMinutesPlayed);
        return _storage;
    }

    private IEnumerator MakeOffers()
    {
        yield return Wait.RealSeconds((float)_properties.ShowAfterSeconds);
        while (true)
        {
            // IsTimeForAnOffer wants CurrentOffer to be null, so the loop rests here for as long
            // as an offer stands.
            yield return Wait.Until(IsTimeForAnOffer);
            var possible = _properties.RewardProperties.Where(reward => _sanitizer.IsValidReward(reward.CurrencyType));
            // When nothing can be drawn the routine ends, and no more offers come from this
            // manager.
            if (possible.PickWeightedRandom(reward => reward.Weight) is not { } drawn) yield break;
            // Counted from the moment the offer appears, whether or not it is taken up.
            _lastShownAtMinutesPlayed = _gameState.TotalMinutesPlayed.Value;
            CurrentOffer = new HUDVideoButtonOffer(
                new Currency(drawn.CurrencyType, Rng.Range(drawn.MinimumAmount, drawn.MaximumAmount)),
                new RoutineAction(_routineRunner, _properties.AvailableDurationSeconds, RemoveOffer));
            Analytics.FilmButton("show");
        }
    }

    /// <summary>
    /// Last shown at minute 40 with an interval of 15, the next offer may come from minute 55 on,
    /// once the other conditions hold too.
    /// </summary>
    private bool IsTimeForAnOffer() =>
        CurrentOffer is null && _gameState.TotalMinutesPlayed.Value >= _lastShownAtMinutesPlayed + _properties.AvailableIntervalMinutes
        && _uninvitedOffers.HasSettled && _videoAdsManager.IsReady;

    /// <summary>
    /// Reached when the timer runs out and when the film has been watched. Cancelling the timer
    /// keeps that of a watched offer from later removing the next one.
    /// </summary>
    private void RemoveOffer()
    {
        CurrentOffer?.Process.CancelAction();
        CurrentOffer = null;
    }
}
