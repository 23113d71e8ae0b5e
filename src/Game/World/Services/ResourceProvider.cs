/*
 * Keeps a list of the buildings within a provider's reach and tells each one's receiver when it
 * gains or loses that provider. Level, suspension and leaving the island all end in
 * UpdateProvision, which compares the list with what the grid holds in the area.
 * UpdateBuildingArea and AddToIsland only store their value, so EvaluateArea or EvaluateIsland
 * must follow before the list reflects it. The sealed classes fix the type of building served and
 * where its receiver is found.
 */
namespace Brambleholt.World;

/// <summary>
/// Provides for everything that stands near enough, however much that is. It looks around anew whenever something comes, goes
/// or moves there.
/// </summary>
public abstract class ResourceProviderBuildingModule<TBuilding>(IReadOnlyList<ResourceProviderBuildingLevelProperties> levels)
    : IBuildingAreaModule, IBuildingIslandModule, IBuildingLevelModule, IBuildingSuspendableModule where TBuilding : class, IGridObject
{
    private readonly List<TBuilding> _provided = [];
    private IsometricGrid? _grid;
    private GridArea _buildingArea;
    /// <summary>
    /// False at first, so nobody is provided for until SetSuspensionStatus(false) has been called.
    /// </summary>
    private bool _isWorking;
    private int _level;

    /// <summary>Tiles beyond the building on every side.</summary>
    public int ProvisionRange => GetRange(_level);

    public int ExtraRangeNextLevel => GetRange(_level + 1) - ProvisionRange;

    public GridArea AreaOfEffect => _buildingArea.AddRange(ProvisionRange);

    public IReadOnlyList<TBuilding> ProvidedBuildings => _provided;

    /// <summary>One tile within reach is enough.</summary>
    public bool IsInRange(GridArea area) => AreaOfEffect.IsOverlapping(area);

    public void UpdateBuildingArea(GridArea area) => _buildingArea = area;

    public void EvaluateArea() => UpdateProvision();

    public void AddToIsland(Island island) => _grid = island.IsometricGrid;

    public void RemoveFromIsland(Island island)
    {
        _grid = null;
        UpdateProvision();
    }

    public void EvaluateIsland() => UpdateProvision();

    public void SetBuildingLevel(int level)
    {
        _level = level;
        UpdateProvision();
    }

    public void SetSuspensionStatus(bool isSuspended)
    {
        _isWorking = !isSuspended;
        UpdateProvision();
    }

    protected abstract ResourceProvisionBuildingModule GetReceiver(TBuilding building);

    /// <summary>
    /// Levels count from 0 and stop at the last entry: with three entries, level 3 reads entry 2
    /// again, so ExtraRangeNextLevel is 0 at the top. The list needs at least one entry, because
    /// Math.Clamp throws when its upper bound is -1.
    /// </summary>
    private int GetRange(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)].Range;

    private void UpdateProvision()
    {
        List<IGridObject> inRange = _isWorking && _grid is not null ? _grid.GetInArea(AreaOfEffect) : [];
        // Runs backwards so that RemoveAt doesn't shift entries that are still to be visited.
        for (var i = _provided.Count - 1; i >= 0; i--)
        {
            var building = _provided[i];
            if (inRange.Contains(building)) continue;
            _provided.RemoveAt(i);
            GetReceiver(building).RemoveProvider();
        }

        foreach (var gridObject in inRange)
        {
            if (gridObject is not TBuilding building || _provided.Contains(building)) continue;
            _provided.Add(building);
            GetReceiver(building).AddProvider();
        }
    }
}

public sealed class PowerGenerationBuildingModule(IReadOnlyList<ResourceProviderBuildingLevelProperties> levels)
    : ResourceProviderBuildingModule<INeedPower>(levels)
{
    protected override ResourceProvisionBuildingModule GetReceiver(INeedPower building) => building.PowerModule;
}

public sealed class ZookeeperProvisionBuildingModule(IReadOnlyList<ResourceProviderBuildingLevelProperties> levels)
    : ResourceProviderBuildingModule<INeedZookeeper>(levels)
{
    protected override ResourceProvisionBuildingModule GetReceiver(INeedZookeeper building) => building.ZookeepersModule;
}
