/*
 * Links a provider with the clients around it by listing those it serves and raising or lowering
 * the provider count in each one's ProvisionModule. Changes of level or suspension and leaving the
 * island refresh the list at once, while a new area or island is only stored until EvaluateArea or
 * EvaluateIsland is called. Which clients qualify depends on the provision named in the
 * properties, so the sealed subclasses add only their properties type.
 */
namespace Brambleholt.World;

/// <summary>
/// Provides for everything that stands near enough, however much that is. It looks around anew whenever something comes, goes
/// or moves there.
/// </summary>
public abstract class ResourceProviderBuildingModule(ProviderBuildingProperties properties)
    : IBuildingAreaModule, IBuildingIslandModule, IBuildingLevelModule, IBuildingSuspendableModule
{
    private readonly List<INeedProvision> _provided = [];
    private IsometricGrid? _grid;
    private GridArea _buildingArea;
    private bool _isWorking;
    private int _level;

    /// <summary>Tiles beyond the building on every side.</summary>
    public int ProvisionRange => properties.GetRange(_level);

    public int ExtraRangeNextLevel => properties.GetRange(_level + 1) - ProvisionRange;

    public GridArea AreaOfEffect => _buildingArea.AddRange(ProvisionRange);

    public IReadOnlyList<INeedProvision> ProvidedBuildings => _provided;

    /// <summary>One tile within reach is enough.</summary>
    public bool IsInRange(GridArea area) => AreaOfEffect.IsOverlapping(area);

    public void UpdateBuildingArea(GridArea area) => _buildingArea = area;

    public void EvaluateArea() => UpdateProvision();

    public void AddToIsland(Island island) => _grid = island.IsometricGrid;

    public void RemoveFromIsland(Island island)
    {
        // The grid has to go first: UpdateProvision then finds an empty range and withdraws this
        // provider from every client still listed.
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

    private void UpdateProvision()
    {
        List<IGridObject> inRange = _isWorking && _grid is not null ? _grid.GetInArea(AreaOfEffect) : [];
        for (var i = _provided.Count - 1; i >= 0; i--)
        {
            var building = _provided[i];
            if (inRange.Contains(building)) continue;
            _provided.RemoveAt(i);
            // Each listed client was counted once by AddProvider, so leaving the list and lowering
            // the count belong together.
            building.ProvisionModule.RemoveProvider();
        }

        foreach (var gridObject in inRange)
        {
            // RequiresProvision isn't asked here. A client that needs nothing at the moment is
            // counted all the same, so its count is already right when the need arises.
            if (gridObject is not INeedProvision building || building.ProvisionModule.Provision != properties.Provides || _provided.Contains(building)) continue;
            _provided.Add(building);
            building.ProvisionModule.AddProvider();
        }
    }
}

public sealed class PowerGenerationBuildingModule(PowerGeneratorBuildingProperties properties) : ResourceProviderBuildingModule(properties);

public sealed class ZookeeperProvisionBuildingModule(ZookeeperProviderBuildingProperties properties) : ResourceProviderBuildingModule(properties);
