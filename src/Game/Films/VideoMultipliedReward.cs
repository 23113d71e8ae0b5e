/*
 * Keeps a prize in two sizes, whole and divided by the multiplier, and goes over from the smaller
 * to the larger one time at most. Both ways there, with a film and without, end in Multiply, which
 * sets the flag that Currency goes by and then raises the event. Nothing is paid out here: whoever
 * holds the prize reads Currency for that.
 */
namespace Brambleholt.Films;

/// <summary>A prize that a film makes larger: until then it is paid divided by as much.</summary>
public sealed class VideoMultipliedReward : IStorable
{
    private const string MultipliedCurrencyKey = "MultipliedCurrency";
    private const string DividedCurrencyKey = "DividedCurrency";
    private const string MultiplierKey = "Multiplier";
    private const string IsMultipliedKey = "IsMultiplied";

    private readonly VideoAdsManager _videoAdsManager;
    private readonly GameEventSequenceManager _gameEventSequenceManager;
    private readonly VideoSource _videoSource;
    private readonly Currency _multipliedCurrency;
    private readonly Currency _dividedCurrency;

    /// <summary>
    /// The prize comes in at its full size and is divided here: 100 with a multiplier of 2 counts
    /// as 50 until it is multiplied.
    /// </summary>
    public VideoMultipliedReward(
        VideoAdsManager videoAdsManager, GameEventSequenceManager gameEventSequenceManager, Currency multipliedCurrency, decimal multiplier, VideoSource videoSource,
        bool isMultiplied)
    {
        (_videoAdsManager, _gameEventSequenceManager, _videoSource) = (videoAdsManager, gameEventSequenceManager, videoSource);
        (_multipliedCurrency, _dividedCurrency) = (multipliedCurrency, multipliedCurrency / multiplier);
        (Multiplier, IsMultiplied) = (multiplier, isMultiplied);
    }

    /// <summary>
    /// Both amounts are read as they were saved, not divided again. A missing multiplier is taken
    /// as 2 and a missing flag as not multiplied.
    /// </summary>
    public VideoMultipliedReward(StorageDictionary storage, VideoAdsManager videoAdsManager, GameEventSequenceManager gameEventSequenceManager, VideoSource videoSource)
    {
        (_videoAdsManager, _gameEventSequenceManager, _videoSource) = (videoAdsManager, gameEventSequenceManager, videoSource);
        (_multipliedCurrency, _dividedCurrency) = (new Currency(storage.GetStorageDict(MultipliedCurrencyKey)), new Currency(storage.GetStorageDict(DividedCurrencyKey)));
        (Multiplier, IsMultiplied) = (storage.Get(MultiplierKey, 2m), storage.Get(IsMultipliedKey, false));
    }

    public event Action? RewardMultipliedEvent;

    public decimal Multiplier { get; }

    public bool IsMultiplied { get; private set; }

    /// <summary>What is shown and paid now.</summary>
    public Currency Currency => IsMultiplied ? _multipliedCurrency : _dividedCurrency;

    public bool CanMultiply => !IsMultiplied && _videoAdsManager.CanShow(_videoSource);

    /// <param name="callback">Whether it is more now.</param>
    public void MultiplyWithVideo(Action<bool>? callback = null)
    {
        // Nothing grows through this call, so no film is shown and the callback hears false.
        if (IsMultiplied)
        {
            callback?.Invoke(false);
            return;
        }

        _videoAdsManager.ShowAd(
            success =>
            {
                // Comes before the callback, so that the callback already reads the larger
                // Currency. After a film that failed the flag stays as it was, and the player can
                // try again.
                if (success) Multiply(byUserInput: true);
                callback?.Invoke(success);
            },
            _videoSource);
    }

    /// <summary>
    /// The argument decides only whether the doubling is logged; the prize grows either way.
    /// </summary>
    public void MultiplyWithoutVideo(bool byUserInput) => Multiply(byUserInput);

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(MultipliedCurrencyKey, _multipliedCurrency);
        storage.Set(DividedCurrencyKey, _dividedCurrency);
        storage.Set(MultiplierKey, Multiplier);
        storage.Set(IsMultipliedKey, IsMultiplied);
        return storage;
    }

    private void Multiply(bool byUserInput)
    {
        // Keeps a second call from logging and raising the event again, for instance when the
        // prize was multiplied without a film while one was running.
        if (IsMultiplied) return;
        IsMultiplied = true;
        if (byUserInput) _gameEventSequenceManager.LogDoubleReward(_videoSource);
        RewardMultipliedEvent?.Invoke();
    }
}
