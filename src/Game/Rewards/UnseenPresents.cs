namespace Brambleholt.Rewards;

/// <summary>
/// Presents that are the player's already and wait until he is at leisure to see them. Whoever leaves before finds them at his next
/// start, among what has happened meanwhile.
/// </summary>
public sealed class UnseenPresents : IStorable
{
    private const string PresentsKey = "Presents";
    private const string WordsKey = "Words";

    private readonly StorageDictionary _storage;
    private readonly PopupManager _popupManager;

    public UnseenPresents(StorageDictionary storage, PopupManager popupManager, Properties properties)
    {
        (_storage, _popupManager) = (storage, popupManager);
        foreach (var present in storage.GetModels(PresentsKey, node => Read(node, properties))) popupManager.TellLater(present);
    }

    public StorageDictionary Serialize()
    {
        // A box on the screen hides what is in it until its lid is off.
        var unseen = _popupManager.OpenedPopupRequests.OfType<GiftBoxRewardPopupRequest>().Concat(_popupManager.News);
        _storage.SetCollection(PresentsKey, unseen.Select(FindPresent).OfType<ReceiveRewardPopupRequest>().Select(present => Write(present).InternalDictionary));
        return _storage;
    }

    /// <summary>What is still to be paid, whoever owes it keeps.</summary>
    private static ReceiveRewardPopupRequest? FindPresent(PopupRequest news) =>
        (news is GiftBoxRewardPopupRequest box ? box.Content : news) is ReceiveRewardPopupRequest { DistributeRewards: false, OnCollect: null, Reward.IsEmpty: false } present
            ? present
            : null;

    private static ReceiveRewardPopupRequest Read(StorageDictionary node, Properties properties)
    {
        var (paid, words) = (new PendingReward(node, properties), node.Get(WordsKey, ""));
        return new ReceiveRewardPopupRequest(paid.Reward, paid.Origin.CurrenciesEarnedReason, paid.Origin.WarehouseSource)
        {
            DistributeRewards = false,
            SubTitleText = words.Length > 0 ? Localization.Literal(words) : null,
        };
    }

    private static StorageDictionary Write(ReceiveRewardPopupRequest present)
    {
        var node = new PendingReward(present.Reward!, new RewardOrigin(present.CurrenciesEarnedReason, present.WarehouseSource)).Serialize();
        if (present.SubTitleText is { } words) node.Set(WordsKey, Localization.Translate(words));
        return node;
    }
}
