namespace Brambleholt.Friends;

/// <summary>What friends can give each other.</summary>
public enum FriendGiftType
{
    Unknown = -1,
    ResearchToken = 1,
}

public sealed record FriendGift(string GiftId, string InitiatorUserId, string TargetUserId, FriendGiftType GiftType, DateTime CreationTime, bool Redeemed);

/// <summary>Somebody whom the player knows, or who has asked to know him.</summary>
public sealed record Friend(string UserId, string DisplayName, int XPLevel, EGameFriendStatus FriendStatus, IReadOnlyList<FriendGift> Gifts)
{
    public const string DummyFriendUserId = "QUINDLE";
    public const string DummyFriendDisplayName = "Quindle";
    public const string DummyFriendZooName = "Quindle's Park";
    public const int DummyFriendXPLevel = 100;
    public const int DummyFriendZooLevel = 30;

    /// <summary>Lives in the game, not at a server, and is everybody's friend.</summary>
    public static Friend Dummy { get; } = new(DummyFriendUserId, DummyFriendDisplayName, DummyFriendXPLevel, EGameFriendStatus.Friends, []);

    public bool IsRealFriend => !IsDummyFriend(UserId);

    public static bool IsDummyFriend(string userId) => userId == DummyFriendUserId;

    /// <param name="toGameTime">The server's clock may be another.</param>
    public static Friend Create(NimbalGameFriend friend, Func<long, DateTime> toGameTime) => new(friend.UserId, friend.DisplayName, friend.XPLevel, friend.FriendStatus,
        [.. friend.Gifts.Select(gift => new FriendGift(
            gift.GiftId, gift.InitiatorUserId, gift.TargetUserId, Enum.TryParse<FriendGiftType>(gift.GiftType, out var type) ? type : FriendGiftType.Unknown,
            toGameTime(gift.CreationTimeStamp), gift.Redeemed))]);
}
