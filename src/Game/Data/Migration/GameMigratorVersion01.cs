using System.Globalization;

namespace Brambleholt.Data;

/// <summary>Tutorials got new numbers, and those that the game no longer has are forgotten.</summary>
public sealed class GameMigratorVersion01 : IMigrator
{
    private const string TutorialManagerKey = "TutorialManager";
    private const int LastOldNumber = 68;

    private static readonly Dictionary<int, int> OldToNewNumbers = new()
    {
        [1] = 1, // Introduction
        [54] = 2, // BuildFirstZookeeperProvider
        [59] = 3, // FeedFirstSpecies
        [55] = 4, // BuildFirstFoodStorage
        [5] = 5, // BuildFirstPowerGenerator
        [9] = 6, // CollectFirstAppeal
        [12] = 7, // BuildFirstFacility
        [13] = 8, // BuildFirstDecoration
        [65] = 9, // BuildFirstBreedingCenter
        [66] = 10, // BuildFirstFlower
        [64] = 11, // UpgradeFirstFacility
        [58] = 12, // AddFirstAdultAnimal
        [63] = 13, // AddFirstSleepingHut
        [68] = 17, // BreedFirstSpecies
        [17] = 18, // HighlightChest
        [18] = 19, // HighlightFestivalTerrain
        [19] = 20, // GiftShop
        [24] = 21, // WorldMap
        [50] = 22, // GetMoreXP
        [16] = 23, // ParkFestivalEvent
        [51] = 24, // MiningMadnessEvent
        [23] = 25, // AdventureLandEvent
        [32] = 26, // LeaderboardEventIntro
        [33] = 27, // LeaderboardEventNotEnoughXP
        [34] = 28, // LeaderboardEventLevelReached
        [35] = 29, // LeaderboardEventLogin
        [36] = 30, // LeaderboardEventParticipate
        [37] = 31, // LeaderboardEventUnlocked
    };

    public void Migrate(Dictionary<string, object?> storageRoot)
    {
        if (storageRoot.GetValueOrDefault(TutorialManagerKey) is not Dictionary<string, object?> tutorials) return;
        var renumbered = new Dictionary<string, object?>();
        for (var old = 0; old <= LastOldNumber; old++)
        {
            var key = old.ToString(CultureInfo.InvariantCulture);
            if (!tutorials.Remove(key, out var data) || data is not Dictionary<string, object?>) continue;
            if (OldToNewNumbers.TryGetValue(old, out var number)) renumbered[number.ToString(CultureInfo.InvariantCulture)] = data;
        }

        foreach (var (key, data) in renumbered) tutorials[key] = data;
    }
}
