/*
 * Counts litter up to the capacity of the current level and turns a full bin into currency when it
 * is touched. IsApplicableCollector and CanCollectTrash tell whether the bin is in reach and has
 * room, CollectTrash adds one piece, and TryEmpty pays and resets. Range, capacity and profit are
 * looked up through _level on each read. Only the count is stored; area, level and suspension have
 * to be set from outside.
 */
namespace Brambleholt.World;

/// <summary>Catches the litter that guests drop near it. A full bin pays whoever empties it.</summary>
public sealed class TrashCollectorBuildingModule(StorageDictionary storage, IReadOnlyList<TrashCanBuildingLevelProperties> levels, GridTileDependencies services)
    : IBuildingInputModule, IBuildingSuspendableModule, IBuildingLevelModule, IBuildingAreaModule, IStorable
{
    private const string TrashCollectedCountKey = "TrashCollectedCount";

    private GridArea _buildingArea;
    private bool _isSuspended;
    /// <summary>
    /// Carries the result of OnPressUp over to the OnPressed of the same touch.
    /// </summary>
    private bool _hasHandledPress;
    private int _level;

    /// <summary>How much more there is in it.</summary>
    public event Action<int>? TrashCollectedEvent;

    public event Action<Currency>? RewardCollectedEvent;

    public BuildingInputPriority Priority => BuildingInputPriority.TrashCollectorModule;

    public int TrashCollected { get; private set; } = storage.Get(TrashCollectedCountKey, 0);

    /// <summary>Tiles beyond the bin on every side.</summary>
    public int Range => CurrentLevelProperties.Range;

    public int ExtraRangeNextLevel => NextLevelProperties.Range - Range;

    public int Capacity => CurrentLevelProperties.Capacity;

    public int ExtraCapacityNextLevel => NextLevelProperties.Capacity - Capacity;

    public Currency ProfitPerTrash => CurrentLevelProperties.ProfitPerTrash;

    public long ExtraProfitPerTrashNextLevel => NextLevelProperties.ProfitPerTrash.Value - ProfitPerTrash.Value;

    public GridArea AreaOfEffect => _buildingArea.AddRange(Range);

    /// <summary>Without a capacity it never fills.</summary>
    public bool IsFull => Capacity >= 1 && TrashCollected >= Capacity;

    public bool CanCollectTrash => !IsFull;

    public Currency Reward => ProfitPerTrash * TrashCollected;

    private TrashCanBuildingLevelProperties CurrentLevelProperties => GetLevel(_level);

    private TrashCanBuildingLevelProperties NextLevelProperties => GetLevel(_level + 1);

    public bool IsApplicableCollector(GridArea area) => !_isSuspended && AreaOfEffect.IsOverlapping(area);

    /// <summary>
    /// Doesn't look at the capacity itself; CanCollectTrash has the answer to that.
    /// </summary>
    public void CollectTrash()
    {
        TrashCollected++;
        TrashCollectedEvent?.Invoke(1);
    }

    /// <summary>
    /// Takes effect at once, also for litter already inside: a bin with 20 of 20 that rises to a
    /// capacity of 30 is no longer full and has to fill up again before it pays, then at the new
    /// rate.
    /// </summary>
    public void SetBuildingLevel(int level) => _level = level;

    public void SetSuspensionStatus(bool isSuspended) => _isSuspended = isSuspended;

    public void UpdateBuildingArea(GridArea area) => _buildingArea = area;

    public void EvaluateArea()
    {
    }

    public bool OnPressUp() => _hasHandledPress = TryEmpty();

    /// <summary>The tap that emptied it opens nothing else.</summary>
    public bool OnPressed()
    {
        // If the release has just emptied the bin, TryEmpty would now return false and the tap
        // would go on to other modules. The flag claims it, and is cleared so that the next tap is
        // judged afresh.
        var handled = _hasHandledPress || TryEmpty();
        _hasHandledPress = false;
        return handled;
    }

    public StorageDictionary Serialize()
    {
        storage.Set(TrashCollectedCountKey, TrashCollected);
        return storage;
    }

    /// <summary>
    /// Past the last level it repeats the last entry, which makes the extra values for the next
    /// level 0.
    /// </summary>
    private TrashCanBuildingLevelProperties GetLevel(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)];

    private bool TryEmpty()
    {
        if (!IsFull) return false;
        // Read before the count is cleared, since Reward is computed from it: 20 pieces at 3 each
        // give 60, and after the reset it would be 0. The event below hands on the same amount.
        var reward = Reward;
        services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.TrashCan, new FlyingCurrenciesData(this));
        TrashCollected = 0;
        services.GameStats.AllBuildingStats.TrashCanEmptied();
        services.GameStats.IslandsStats.ParkCleaned();
        services.GameStats.Deeds.Report(new Deed(DeedType.BinEmptied, this));
        RewardCollectedEvent?.Invoke(reward);
        return true;
    }
}
