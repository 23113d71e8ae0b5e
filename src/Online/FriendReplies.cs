namespace Brambleholt.Online;

/// <summary>How somebody stands to the player.</summary>
public enum EGameFriendStatus
{
    None = -1,
    Unknown = 0,

    /// <summary>The player has asked.</summary>
    OutgoingPending = 1,

    /// <summary>The player was asked.</summary>
    IncomingPending = 2,
    Friends = 3,
}

public sealed record NimbalGameGift(string GiftId, string InitiatorUserId, string TargetUserId, string GiftType, long CreationTimeStamp, bool Redeemed);

public sealed record NimbalGameFriend
{
    public string DisplayName { get; init; } = "";

    public int XPLevel { get; init; }

    public string UserId { get; init; } = "";

    public EGameFriendStatus FriendStatus { get; init; }

    /// <summary>In both directions; those of the last days are still there when they have been opened.</summary>
    public List<NimbalGameGift> Gifts { get; init; } = [];
}

/// <summary>Of a request that was sent or accepted.</summary>
public sealed record GameFriendResponse : NimbalBaseAPIResponse
{
    public NimbalGameFriend? GameFriend { get; init; }
}

/// <summary>Of a request that was declined or taken back.</summary>
public sealed record GameFriendRequestEndedResponse : NimbalBaseAPIResponse
{
    public string FriendUserId { get; init; } = "";
}

public sealed record DeleteGameFriendResponse : NimbalBaseAPIResponse
{
    public string DeletedFriendUserId { get; init; } = "";
}

public sealed record GetGameFriendsListResponse : NimbalBaseAPIResponse
{
    public List<NimbalGameFriend> Friends { get; init; } = [];
}

public sealed record GetGameFriendsInviteCodeResponse : NimbalBaseAPIResponse
{
    public string InviteCode { get; init; } = "";
}

public sealed record GetGameFriendsSuggestionResponse : NimbalBaseAPIResponse
{
    public List<NimbalGameFriend> SuggestedFriends { get; init; } = [];
}

public sealed record SendGiftToUserIdRequestResponse : NimbalBaseAPIResponse
{
    public NimbalGameFriend? GameFriend { get; init; }

    public string SentGiftType { get; init; } = "UNKNOWN";
}

public sealed record RedeemGiftRequestResponse : NimbalBaseAPIResponse
{
    public NimbalGameFriend? GameFriend { get; init; }

    public string RedeemedGiftId { get; init; } = "";
}

public sealed record RedeemGiftsRequestResponse : NimbalBaseAPIResponse
{
    public List<NimbalGameFriend> GameFriends { get; init; } = [];

    public List<string> RedeemedGiftIds { get; init; } = [];
}
