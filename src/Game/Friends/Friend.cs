namespace Brambleholt.Friends;

/// <summary>Somebody whom the player knows.</summary>
public sealed class Friend
{
    public const string DummyFriendUserId = "QUINDLE";
    public const string DummyFriendDisplayName = "Quindle";
    public const string DummyFriendZooName = "Quindle's Park";
    public const int DummyFriendXPLevel = 100;
    public const int DummyFriendZooLevel = 30;

    /// <summary>The sample friend lives in the game, not at a server.</summary>
    public static bool IsDummyFriend(string userId) => userId == DummyFriendUserId;
}
