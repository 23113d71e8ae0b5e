/*
 * Assembles service buildings out of modules. UpgradableBuilding contributes the upgrade module
 * and reports its worker process; ProviderBuilding adds a module that serves the surroundings, and
 * TrashCanBuilding one that collects litter. SpecialDecorationBuilding stands apart as a
 * decoration with a timing and a deterioration module. Base constructors run first, so the upgrade
 * module exists before a subclass adds its own.
 */
namespace Brambleholt.World;

/// <summary>A building whose only business is what one module does, and that can be improved.</summary>
public abstract class UpgradableBuilding : Building
{
    private const string UpgradeKey = "UpgradeModule";

    protected UpgradableBuilding(
        StorageDictionary storage,
        BuildingProperties properties,
        IReadOnlyList<UpgradeBuildingLevelProperties> levels,
        GridTileDependencies services,
        GridIndex index,
        GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        // The module gets its own storage node under UpgradeKey, so renaming the key would cut it
        // off from progress saved under the old name.
        UpgradeModule = KeepModule(UpgradeKey, node => new UpgradeBuildingModule(node, levels, this, services));
    }

    public UpgradeBuildingModule UpgradeModule { get; }

    /// <summary>Its crane would have nowhere to work.</summary>
    public override bool CanMoveToWarehouse => base.CanMoveToWarehouse && UpgradeModule.WorkerProcess is null;

    /// <summary>
    /// A construction process goes before an upgrade process; the result is null when neither is
    /// there.
    /// </summary>
    public override UpspeedableProcess? WorkerProcess => ConstructionProcess ?? UpgradeModule.WorkerProcess;
}

/// <summary>Provides for everything around.</summary>
public abstract class ProviderBuilding : UpgradableBuilding
{
    /// <summary>
    /// The module is made by the subclass and added without a storage key, unlike the upgrade
    /// module: whom it serves is worked out from the grid and needs no saving. The same properties
    /// supply both the upgrade levels and the ranges.
    /// </summary>
    protected ProviderBuilding(
        StorageDictionary storage,
        ProviderBuildingProperties properties,
        ResourceProviderBuildingModule module,
        GridTileDependencies services,
        GridIndex index,
        GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.LevelPropertiesList, services, index, obtainSource) =>
        AddModule(ProviderModule = module);

    public Provision Provides => BuildingProperties.Provides;

    public ResourceProviderBuildingModule ProviderModule { get; }
}

/// <summary>Windmills for shops.</summary>
public sealed class PowerGeneratorBuilding(
    StorageDictionary storage, PowerGeneratorBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : ProviderBuilding(storage, properties, new PowerGenerationBuildingModule(properties), services, index, obtainSource);

/// <summary>Keepers for the animals.</summary>
public sealed class ZookeeperProviderBuilding(
    StorageDictionary storage, ZookeeperProviderBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : ProviderBuilding(storage, properties, new ZookeeperProvisionBuildingModule(properties), services, index, obtainSource);

public sealed class TrashCanBuilding : UpgradableBuilding
{
    private const string TrashCollectorKey = "TrashCollectorModule";

    public TrashCanBuilding(
        StorageDictionary storage, TrashCanBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.LevelPropertiesList, services, index, obtainSource)
    {
        // Takes the same level list as the upgrade module, so the level reached there picks range,
        // capacity and profit from the matching entry here.
        TrashCollectorModule = KeepModule(TrashCollectorKey, node => new TrashCollectorBuildingModule(
            node, properties.LevelPropertiesList, services));
    }

    public TrashCollectorBuildingModule TrashCollectorModule { get; }
}

/// <summary>A flower bed: beautiful as long as somebody waters it.</summary>
public sealed class SpecialDecorationBuilding : DecorationBuilding
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string DeteriorationKey = "DeteriorationModule";

    /// <summary>
    /// Held in a field of its own because the deterioration module is built from its TimeGroup.
    /// </summary>
    private readonly SuspendableTimingBuildingModule _timingModule;

    public SpecialDecorationBuilding(
        StorageDictionary storage, SpecialDecorationBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        // Has to come before the deterioration module, whose factory reads
        // _timingModule.TimeGroup; in the reverse order that field would still be null.
        _timingModule = KeepModule(TimingKey, node => new SuspendableTimingBuildingModule(node));
        DeteriorationModule = KeepModule(DeteriorationKey, node => new DeteriorationBuildingModule(
            node, this, properties, _timingModule.TimeGroup, services));
    }

    public DeteriorationBuildingModule DeteriorationModule { get; }
}
