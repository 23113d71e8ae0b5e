namespace Brambleholt.World;

/// <summary>Earns by the building's level.</summary>
public abstract class LevelsProfitBuildingModule(
    StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services, IReadOnlyList<IProfitLevelProperties> levels)
    : ProfitBuildingModule(storage, timeGroup, services), IBuildingLevelModule
{
    private int _level;

    public IProfitLevelProperties CurrentLevelProperties => GetLevel(_level);

    /// <summary>The last level's next one is itself.</summary>
    public IProfitLevelProperties NextLevelProperties => GetLevel(_level + 1);

    public override Currencies ProfitPerStack => CurrentLevelProperties.ProfitPerStack;

    public override int ProfitMaxStacks => CurrentLevelProperties.ProfitMaxStacks;

    public void SetBuildingLevel(int level)
    {
        _level = level;
        StackingProfitProcess.UpdateStats(ProfitMaxStacks, CurrentLevelProperties.ProfitIntervalSeconds);
    }

    private IProfitLevelProperties GetLevel(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)];
}

/// <summary>The till of a shop or a storage, and what the next improvement would make of it.</summary>
public class FacilityLevelsProfitBuildingModule(
    StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services, IReadOnlyList<IProfitLevelProperties> levels)
    : LevelsProfitBuildingModule(storage, timeGroup, services, levels)
{
    public Currency ExtraBaseProfitNextLevel => NextLevelProperties.ProfitPerStack[0] - CurrentBaseProfit;

    /// <summary>What a full till is worth.</summary>
    public long CurrentCapacity => GetCapacity(CurrentLevelProperties);

    public long ExtraCapacityNextLevel => GetCapacity(NextLevelProperties) - CurrentCapacity;

    private static long GetCapacity(IProfitLevelProperties level) => level.ProfitPerStack[0].Value * level.ProfitMaxStacks;
}
