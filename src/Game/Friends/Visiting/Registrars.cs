namespace Brambleholt.Friends;

/// <summary>What a server knows of parks to visit. Answers come on the main thread.</summary>
public interface IVisitingApi
{
    void GetVisitingData(string userId, Action<IslandsVisitingData> onSuccess, Action onError);

    void AddLike(string userId, Action onSuccess, Action onError);

    void AddUniqueVisit(string userId, Action onSuccess, Action onError);
}

/// <summary>Remembers to whom the player has given a heart: each gets one.</summary>
public sealed class LikeRegistrar(StorageDictionary storage, IVisitingApi server, SocialStats stats) : IStorable
{
    /// <summary>Under which a server tells how many hearts somebody has.</summary>
    public const string LikeAmountKey = "LikeAmount";

    private const string LikedUserIdsKey = "LikedUserIds";

    private readonly HashSet<string> _likedUserIds = storage.GetHashSet<string>(LikedUserIdsKey);

    public bool HasLikedUser(string userId) => _likedUserIds.Contains(userId);

    /// <summary>It counts once it has arrived; one that got lost can be given again.</summary>
    public void UserAddedLike(string userId, Action? onSuccess = null, Action? onError = null)
    {
        if (HasLikedUser(userId))
        {
            onError?.Invoke();
            return;
        }

        server.AddLike(
            userId,
            () =>
            {
                if (_likedUserIds.Add(userId)) stats.UniquePlayerLiked(1);
                onSuccess?.Invoke();
            },
            () => onError?.Invoke());
    }

    public StorageDictionary Serialize()
    {
        storage.SetCollection(LikedUserIdsKey, _likedUserIds);
        return storage;
    }
}

/// <summary>Remembers whose parks the player has seen: each owner hears of it once.</summary>
public sealed class UniqueVisitRegistrar(StorageDictionary storage, IVisitingApi server, SocialStats stats) : IStorable
{
    /// <summary>Under which a server tells how many people have seen somebody's park.</summary>
    public const string UniqueVisitsKey = "UniqueVisits";

    private const string VisitedUserIdsKey = "VisitedUserIds";

    private readonly HashSet<string> _visitedUserIds = storage.GetHashSet<string>(VisitedUserIdsKey);

    public void VisitedUser(string userId, Action? onSuccess = null, Action? onError = null)
    {
        if (_visitedUserIds.Contains(userId)) return;
        server.AddUniqueVisit(
            userId,
            () =>
            {
                if (_visitedUserIds.Add(userId)) stats.UniquePlayerVisited();
                onSuccess?.Invoke();
            },
            () => onError?.Invoke());
    }

    public StorageDictionary Serialize()
    {
        storage.SetCollection(VisitedUserIdsKey, _visitedUserIds);
        return storage;
    }
}
