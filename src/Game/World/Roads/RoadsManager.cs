/*
 * Keeps the unlocked kinds of road as one set of flags. The constructor restores the saved set and
 * adds what the present level has reached, each level-up adds more, and nothing here takes a flag
 * away.
 */
namespace Brambleholt.World;

/// <summary>Which kinds of road the player may draw. What is unlocked once stays so.</summary>
public sealed class RoadsManager : IStorable
{
    private const string UnlockedRoadTypesKey = "UnlockedRoadTypes";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private RoadType _unlockedRoadTypes;

    public RoadsManager(StorageDictionary storage, GameState gameState, IReadOnlyList<RoadLayerProperties> allRoadLayerProperties)
    {
        (_storage, _gameState, AllRoadLayerProperties) = (storage, gameState, allRoadLayerProperties);
        _unlockedRoadTypes = storage.GetEnum(UnlockedRoadTypesKey, RoadType.None);
        gameState.LevelUpEvent += (_, _) => UnlockReachedRoadTypes();
        // No level-up comes for levels already reached, so their kinds are unlocked here.
        UnlockReachedRoadTypes();
    }

    public IReadOnlyList<RoadLayerProperties> AllRoadLayerProperties { get; }

    /// <summary>
    /// A crossing needs both its kinds: with only Path (1) unlocked, PathOverCanal (5) gives 1
    /// &amp; 5 = 1, which is not 5. None is asked apart, since 0 would pass that test whatever is
    /// unlocked.
    /// </summary>
    public bool IsRoadTypeUnlocked(RoadType roadType) =>
        roadType == RoadType.None ? _unlockedRoadTypes == RoadType.None : (_unlockedRoadTypes & roadType) == roadType;

    /// <summary>0 for a kind that no level brings.</summary>
    public int GetLevelForRoadType(RoadType roadType)
    {
        foreach (var properties in AllRoadLayerProperties)
            if (properties.RoadType == roadType) return properties.UnlockLevel;
        return 0;
    }

    public void UnlockRoadType(RoadType roadType)
    {
        if (roadType.IsBaseRoad()) _unlockedRoadTypes |= roadType;
        else Log.Error($"Cannot unlock a non base {nameof(RoadType)}: {roadType}");
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(UnlockedRoadTypesKey, _unlockedRoadTypes);
        return _storage;
    }

    private void UnlockReachedRoadTypes()
    {
        // Looks at all levels reached, not just the newest, so a jump over several misses nothing;
        // setting a flag twice changes nothing.
        foreach (var properties in AllRoadLayerProperties)
            if (properties.UnlockLevel <= _gameState.Level) UnlockRoadType(properties.RoadType);
    }
}
