/*
 * Goes through the publisher's news at the start and after each change, and turns new gifts into
 * pending rewards and a newer version into a popup. The pending reward does the paying; the popups
 * only show it, which is why they have DistributeRewards off. What has been dealt with is kept in
 * one set that is saved and loaded again. Release must be called at the end to stop listening.
 */
namespace Brambleholt.Rewards;

/// <summary>Hands out what the server's text promises, each gift once for each park, and tells once of each newer version.</summary>
public sealed class PublisherGifts : IStorable, IReleasable
{
    private const string TakenKey = "Taken";

    private readonly StorageDictionary _storage;
    private readonly PublisherNews? _news;
    private readonly Properties _properties;
    private readonly RewardDistributor _rewards;
    private readonly PopupManager _popupManager;
    /// <summary>
    /// Holds gift ids as well as the names from GetName, whose prefix marks the versions.
    /// </summary>
    private readonly HashSet<string> _taken;
    /// <summary>
    /// The last version popup made, kept so that Look can ask whether it is still waiting.
    /// </summary>
    private PopupRequest? _versionNews;

    public PublisherGifts(StorageDictionary storage, PublisherNews? news, Properties properties, RewardDistributor rewards, PopupManager popupManager)
    {
        (_storage, _news, _properties, _rewards, _popupManager) = (storage, news, properties, rewards, popupManager);
        _taken = storage.GetHashSet<string>(TakenKey);
        // Without news nothing subscribes and Look is never called, so Look may take _news as
        // present.
        if (news is null) return;
        news.ChangedEvent += Look;
        // Catches what the news held before the subscription, for which no event would come.
        Look();
    }

    public void Release()
    {
        if (_news is not null) _news.ChangedEvent -= Look;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(TakenKey, _taken);
        _news?.SetKept(_taken);
        return _storage;
    }

    private static string GetName(OMBGameVersion version) => $"version {version}";

    private void Look()
    {
        // Loops over a copy, so the list may change meanwhile without breaking the loop.
        foreach (var (id, code) in _news!.Gifts.ToArray())
        {
            // Add returns false for an id that is already there. The id is marked before its code
            // is read, so a code that yields nothing isn't read again either.
            if (!_taken.Add(id)) continue;
            var reward = RewardCodes.ParseFromServer(code, _properties);
            if (reward.IsEmpty) continue;
            // Paid and remembered in the same save.
            _rewards.AddPendingReward(reward, new RewardOrigin(CurrenciesEarnedReason.ServerGift, WarehouseSource.Gift));
            // What the player has just asked for he sees at once, whatever else is open.
            if (PublisherNews.IsOwn(id))
                _popupManager.RequestInActiveSequence(
                    new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.ServerGift, WarehouseSource.Gift, enqueue: false)
                    {
                        DistributeRewards = false,
                        IsAwaited = true,
                    });
            else _popupManager.TellLater(new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.ServerGift, WarehouseSource.Gift) { DistributeRewards = false });
        }

        // A version enters the set only once its popup has been told. Until then the check on the
        // waiting request keeps a second change of the news from queueing the same popup twice.
        if (_news.NewerVersion is { } version && !_taken.Contains(GetName(version)) && (_versionNews is null || !_popupManager.IsPopupRequested(_versionNews))) TellVersion(version);
    }

    private void TellVersion(OMBGameVersion version)
    {
        var request = new GenericPopupRequest("new_version") { Told = () => _taken.Add(GetName(version)) }.SetTexts(
            Localization.Key("new_version_title"), Localization.Format(Localization.Key("new_version_x"), Localization.Literal(version.ToString())));
        // With a store address the player can go there or decline; without one there is only an
        // OK.
        _versionNews = PublisherAddresses.Find("store") is { } store
            ? request.SetGreenButton(new ButtonSettings(Localization.Key("new_version_look"), () => WebPages.Open(store))).SetRedCancelButton()
            : request.SetGreenOkButton();
        _popupManager.TellLater(_versionNews);
    }
}
