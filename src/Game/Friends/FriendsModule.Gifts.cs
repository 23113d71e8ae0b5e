namespace Brambleholt.Friends;

/// <summary>A small gift for each friend, so many a day.</summary>
public sealed partial class FriendsModule
{
    private const long GiftLastsSeconds = 86_400;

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
        if (_properties.GiftsProperties.GetGiftProperties(gift.GiftType) is not { } properties) return;
        Call<RedeemGiftRequestResponse>((onReply, onError) => API.RedeemGift(gift.GiftId, onReply, onError), reply =>
        {
            _gameState.EarnCurrencies(properties.Reward, CurrenciesEarnedReason.FriendGift, FlyingCurrenciesData.Default);
            _seenGifts.Remove(gift.GiftId);
            Replace(reply.GameFriend);
            _popupManager.RequestInActiveSequence(new ReceiveRewardPopupRequest(
                new Reward(new CurrenciesRewardOption(properties.Reward)),
                CurrenciesEarnedReason.FriendGift,
                WarehouseSource.Gift,
                enqueue: false) { DistributeRewards = false });
        });
    }

    private bool IsSentToday(FriendGift gift, FriendGiftType type) =>
        gift.InitiatorUserId == MyUserId && gift.GiftType == type && gift.CreationTime.ToLocalTime().Date == AntiCheatDateTime.Today;
}
