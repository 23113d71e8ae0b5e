namespace Brambleholt.Friends;

/// <summary>A park to visit: whose it is, and what it looks like. It lives as long as the visit.</summary>
public sealed record IslandsVisitingData(string UserId, string DisplayName, string ZooName, int Level, int ZooLevel, int Likes)
{
    /// <summary>What stands on each island that its owner has.</summary>
    public required IReadOnlyDictionary<IslandId, StorageDictionary> Grids { get; init; }

    /// <summary>The squares of land that he has cleared.</summary>
    public required IReadOnlyDictionary<IslandId, IReadOnlyList<GridIndex>> Land { get; init; }

    /// <summary>How their gates look; the usual one where nothing is said.</summary>
    public IReadOnlyDictionary<IslandId, ZooEntranceStyleType> Gates { get; init; } = new Dictionary<IslandId, ZooEntranceStyleType>();

    /// <summary>From what a server has of somebody else's park, which may be anything. Null for what is no park.</summary>
    public static IslandsVisitingData? CreateFromResponseData(NimbalGetVisitingDataResponse response)
    {
        if (response.VisitingData is not { VisitingDataPayloadBase64.Length: > 0 } visiting) return null;
        if (!StorageController.StringToStorage(NimbalStringCompression.Unpack(visiting.VisitingDataPayloadBase64), out var root)) return null;
        var islands = VisitingLook.ReadIslands(root);
        if (!islands.ContainsKey(IslandId.Island01)) return null;
        var profile = new ProfileData(response.GameProfile);
        return new IslandsVisitingData(
            visiting.OwnerMasterAccountId, profile.DisplayName, profile.GetString(ProfileData.ZooNameKey, IslandsManager.DefaultZooName), profile.PlayerLevel,
            profile.GetInt(ProfileData.ParkLevelKey, 1), profile.GetInt(LikeRegistrar.LikeAmountKey, 0))
        {
            Grids = islands.ToDictionary(static island => island.Key, static island => island.Value.Grid),
            Land = islands.ToDictionary(static island => island.Key, static island => island.Value.Land),
            Gates = islands.ToDictionary(static island => island.Key, static island => island.Value.Gate),
        };
    }

    public bool IsIslandUnlocked(IslandId id) => Grids.ContainsKey(id);
}
