namespace Brambleholt.Friends;

/// <summary>A small gift for each friend, so many a day.</summary>
public sealed partial class FriendsModule
{
    private const long GiftLastsSeconds = 86_400;
    private const string PaidGiftsKey = "PaidGifts";
    private const string PaidUserKey = "PaidUser";

    /// <summary>Longer than the server tells of gifts that were opened.</summary>
    private static readonly TimeSpan PaidGiftsRemembered = TimeSpan.FromDays(3.0);

    /// <summary>What this park has been paid for, and when it was sent: saved with what was in it, so that neither is there without the other.</summary>
    private readonly Dictionary<string, long> _paidGifts;

    /// <summary>Whose gifts those were.</summary>
    private string _paidUser;

    /// <summary>The next midnight, when more can be given.</summary>
    public static DateTime NextGiftsResetTime => AntiCheatDateTime.Today.AddDays(1).ToUniversalTime();

    public int GetGiftAmountPerDay(FriendGiftType type) => _properties.GiftsProperties.GetGiftProperties(type)?.GiftsPerDay ?? 0;

    public int GetGiftAmountSent(FriendGiftType type) => _friends.Count(friend => friend.Gifts.Any(gift => IsSentToday(gift, type)));

    /// <summary>There are more tomorrow.</summary>
    public bool HasSentAllGifts(FriendGiftType type) => GetGiftAmountSent(type) >= GetGiftAmountPerDay(type);

    public bool CanSendGift(FriendGiftType type) => IsOnline && !HasSentAllGifts(type);

    /// <summary>One a day, and the last one must have been opened.</summary>
    public bool CanSendGiftToFriend(FriendGiftType type, Friend friend) => friend.IsRealFriend && CanSendGift(type)
        && !friend.Gifts.Any(gift => IsSentToday(gift, type) || gift.InitiatorUserId == MyUserId && gift.GiftType == type && !gift.Redeemed);

    public void SendGift(Friend friend, FriendGiftType type)
    {
        if (!CanSendGiftToFriend(type, friend)) return;
        Call<SendGiftToUserIdRequestResponse>(
            (onReply, onError) => API.SendGiftToUserId(friend.UserId, type.ToString(), GiftLastsSeconds, onReply, onError),
            reply =>
            {
                _stats.FriendGiftSent();
                Replace(reply.GameFriend);
            });
    }

    /// <summary>What a friend has sent and the player hasn't opened. Of what this game doesn't know nothing is shown.</summary>
    public FriendGift? FindIncomingGift(Friend friend) =>
        friend.Gifts.FirstOrDefault(gift => gift.TargetUserId == MyUserId && !gift.Redeemed && _properties.GiftsProperties.GetGiftProperties(gift.GiftType) is not null);

    /// <summary>The server gives each gift away once; what was in it is the player's before he sees it.</summary>
    public void RedeemGift(FriendGift gift)
    {
        if (_properties.GiftsProperties.GetGiftProperties(gift.GiftType) is null) return;
        Call<RedeemGiftRequestResponse>((onReply, onError) => API.RedeemGift(gift.GiftId, onReply, onError), reply =>
        {
            Replace(reply.GameFriend);
            _popupManager.RequestInActiveSequence(Pay(gift));
        });
    }

    /// <summary>
    /// The server has heard that a gift was opened, but its answer was lost, or the program ended before it could be saved. Whatever
    /// was opened before this park had to do with this player was paid elsewhere.
    /// </summary>
    private void PayOpenedGifts()
    {
        if (!_server!.CloudStorage.IsChosen) return;
        foreach (var old in _paidGifts.Where(static paid => paid.Value < (AntiCheatDateTime.UtcNow - PaidGiftsRemembered).Ticks).ToArray()) _paidGifts.Remove(old.Key);
        var isNew = _paidUser != MyUserId;
        _paidUser = MyUserId;
        foreach (var gift in _friends.SelectMany(static friend => friend.Gifts).Where(gift => gift.TargetUserId == MyUserId && gift.Redeemed && !_paidGifts.ContainsKey(gift.GiftId)))
        {
            if (isNew) _paidGifts[gift.GiftId] = gift.CreationTime.Ticks;
            else if (_properties.GiftsProperties.GetGiftProperties(gift.GiftType) is not null) _popupManager.TellLater(Pay(gift));
        }
    }

    /// <returns>What the player may read of it: it is his already.</returns>
    private ReceiveRewardPopupRequest Pay(FriendGift gift)
    {
        var reward = _properties.GiftsProperties.GetGiftProperties(gift.GiftType)!.Reward;
        _paidGifts[gift.GiftId] = gift.CreationTime.Ticks;
        _seenGifts.Remove(gift.GiftId);
        _gameState.EarnCurrencies(reward, CurrenciesEarnedReason.FriendGift, FlyingCurrenciesData.Default);
        return new ReceiveRewardPopupRequest(
            new Reward(new CurrenciesRewardOption(reward)), CurrenciesEarnedReason.FriendGift, WarehouseSource.Gift, enqueue: false) { DistributeRewards = false };
    }

    private bool IsSentToday(FriendGift gift, FriendGiftType type) =>
        gift.InitiatorUserId == MyUserId && gift.GiftType == type && gift.CreationTime.ToLocalTime().Date == AntiCheatDateTime.Today;
}
