namespace Brambleholt.Quests;

/// <summary>
/// The best players of one server. What was seen last is kept, and so there at once. The player's own place follows his name and
/// score, whatever the server knows of them.
/// </summary>
public sealed class PlayerBoard(StorageDictionary storage, NimbalServer server, Func<(string Name, long Score)> getOwn, PlayerBoard.Pull pull) : IRanking, IStorable
{
    public const int Players = 100;

    private const string PlacesKey = "Entries";
    private const string OwnPlaceKey = "LastSyncedEntry";

    /// <summary>Nobody's server is asked more often, also when it doesn't answer.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(1.0);

    private List<Place> _places = storage.GetModels(PlacesKey, Place.Restore);
    private Place? _own = storage.GetModelOrDefault(OwnPlaceKey, Place.Restore);
    private DateTime _nextPull;

    public delegate void Pull(Action<GetLeaderboardEntriesResponse> onSuccess, Action<NimbalErrorResponse> onError);

    public event Action? ChangedEvent;

    public IReadOnlyList<RankingEntry> GetEntries()
    {
        var places = _places.Where(place => place.UserId != server.UserId).ToList();
        if (_own is { } own && own.UserId == server.UserId)
        {
            var (name, score) = getOwn();
            var index = places.FindIndex(place => place.Score <= score);
            // Who comes after a full board keeps the place that the server has told.
            var rank = index >= 0 ? index : Math.Max(places.Count, places.Count < Players ? 0 : own.Rank);
            places.Insert(index >= 0 ? index : places.Count, own with { Name = name, Score = score, Rank = rank });
        }

        return [.. places.Select((place, i) => new RankingEntry(
            (int)(place.UserId == server.UserId ? place.Rank : i) + 1,
            Localization.Literal(place.Name),
            place.Score,
            place.UserId == server.UserId)
        {
            UserId = place.UserId,
        })];
    }

    public void Refresh()
    {
        if (!server.IsAuthenticated || AntiCheatDateTime.UtcNow < _nextPull) return;
        _nextPull = AntiCheatDateTime.UtcNow + Rest;
        pull(
            reply =>
            {
                _places = [.. reply.Entries.Select(Place.Read)];
                ChangedEvent?.Invoke();
            },
            static error => error.LogErrorResponse(nameof(PlayerBoard), "Failed to reach the ranking"));
    }

    /// <summary>What the server made of the score that it was told.</summary>
    public void SetOwnPlace(LeaderboardsEntry? entry)
    {
        _own = entry is null ? null : Place.Read(entry);
        ChangedEvent?.Invoke();
    }

    /// <summary>Another one begins.</summary>
    public void Clear() => (_places, _own, _nextPull) = ([], null, default);

    public StorageDictionary Serialize()
    {
        storage.SetModels(PlacesKey, _places);
        storage.SetOrRemove(OwnPlaceKey, _own);
        return storage;
    }

    private sealed record Place(string UserId, string Name, long Score, long Rank) : IStorable
    {
        public static Place Read(LeaderboardsEntry entry) => new(entry.UserId, entry.DisplayName, entry.TotalScore, entry.Rank);

        public static Place Restore(StorageDictionary node) => new(node.Get("userId", ""), node.Get("displayName", ""), node.Get("totalScore", 0L), node.Get("rank", 0L));

        public StorageDictionary Serialize()
        {
            var node = new StorageDictionary();
            node.Set("userId", UserId);
            node.Set("displayName", Name);
            node.Set("totalScore", Score);
            node.Set("rank", Rank);
            return node;
        }
    }
}
