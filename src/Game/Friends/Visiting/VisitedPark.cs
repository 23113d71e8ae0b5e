namespace Brambleholt.Friends;

/// <summary>
/// Makes an island of a friend's park one that can be walked through: a game of its own, in memory only. Whatever happens there,
/// nobody at home is paid for it, counts it or hears of it.
/// </summary>
public static class VisitedPark
{
    public static Game Open(IslandsVisitingData data, IslandId islandId, Device device)
    {
        var storage = new StorageController(files: null, Clock.Device);
        Write(data, islandId, storage.GameRoot);
        var game = UserProperties.AboutSomebodyElse(() => new Game(storage, device, Forever.ForVisits));
        // Nothing hangs over a house that isn't the visitor's.
        game.GameplayModeManager.SetActiveMode(GameplayModeManager.GamePlayMode.Visiting);
        return game;
    }

    private static void Write(IslandsVisitingData data, IslandId islandId, StorageDictionary game)
    {
        var islands = game.GetStorageDict("IslandsManager");
        islands.SetCollection("UnlockedIslands", [(int)islandId]);
        islands.SetEnum("LastOpenedIsland", islandId);
        islands.Set("ZooName", data.ZooName);
        var state = game.GetStorageDict("GameState");
        foreach (var key in (ReadOnlySpan<string>)["Level", "SeenLevel"]) state.Set(key, Math.Max(1, data.Level));
        foreach (var key in (ReadOnlySpan<string>)["ParkAppealLevel", "SeenParkLevel"]) state.Set(key, Math.Max(1, data.ZooLevel));
        var island = game.GetStorageDict(islandId.ToString());
        island.Set("IsometricGrid", data.Grids[islandId]);
        island.Set("OpeningCinematicShown", true);
        island.SetEnum(Island.EntranceLookKey, data.Gates.GetValueOrDefault(islandId));
        foreach (var block in data.Land.GetValueOrDefault(islandId, []))
            island.GetStorageDict("Expansions").GetStorageDict(block.ToString()).SetEnum("State", ExpansionBlockUnlockState.Unlocked);
    }

    /// <summary>Power, keepers, litter, land and troubles are the owner's affairs: his guests see everything at work, and happy people.</summary>
    public sealed class AtItsBest : IPropertyOverrideProvider
    {
        private static readonly Dictionary<string, string> Overrides = new()
        {
            ["featureFlags.powerGenerationEnabled"] = "False",
            ["featureFlags.zookeepersEnabled"] = "False",
            ["featureFlags.trashSystemEnabled"] = "False",
            ["featureFlags.landOffersEnabled"] = "False",
            ["walkers.guestProblemProblematicEmotionUnlockLevel"] = $"{int.MaxValue}",
            // Whoever asks for the way knows nobody here.
            ["visitorQuestManager.unlockLevel"] = $"{int.MaxValue}",
            // The sample friend's park is large, and everybody loves it.
            [$"parkLevel{Friend.DummyFriendZooLevel:000}.guests"] = "140",
        };

        public IReadOnlyDictionary<string, string> GetPropertyOverrides() => Overrides;
    }
}
