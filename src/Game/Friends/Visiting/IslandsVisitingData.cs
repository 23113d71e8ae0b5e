namespace Brambleholt.Friends;

/// <summary>A park to visit: whose it is, and what it looks like. It lives as long as the visit.</summary>
public sealed record IslandsVisitingData(string UserId, string DisplayName, string ZooName, int Level, int ZooLevel, int Likes)
{
    /// <summary>What stands on each island that its owner has.</summary>
    public required IReadOnlyDictionary<IslandId, StorageDictionary> Grids { get; init; }

    /// <summary>The squares of land that he has cleared.</summary>
    public required IReadOnlyDictionary<IslandId, IReadOnlyList<GridIndex>> Land { get; init; }

    public bool IsIslandUnlocked(IslandId id) => Grids.ContainsKey(id);
}
