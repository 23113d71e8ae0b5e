namespace Brambleholt.World;

/// <summary>A building whose only business is what one module does, and that can be improved.</summary>
public abstract class UpgradableBuilding : Building
{
    private const string UpgradeKey = "UpgradeModule";

    private readonly StorageDictionary _storage;

    protected UpgradableBuilding(
        StorageDictionary storage,
        BuildingProperties properties,
        IReadOnlyList<UpgradeBuildingLevelProperties> levels,
        GridTileDependencies services,
        GridIndex index,
        GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(UpgradeModule = new UpgradeBuildingModule(storage.GetStorageDict(UpgradeKey), levels, this, services));
    }

    public UpgradeBuildingModule UpgradeModule { get; }

    public override UpspeedableProcess? WorkerProcess => ConstructionProcess ?? UpgradeModule.WorkerProcess;

    public override void Release()
    {
        UpgradeModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(UpgradeKey, UpgradeModule);
        return _storage;
    }
}

/// <summary>Provides for everything around.</summary>
public abstract class ProviderBuilding : UpgradableBuilding
{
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

    private readonly StorageDictionary _storage;

    public TrashCanBuilding(
        StorageDictionary storage, TrashCanBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.LevelPropertiesList, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(TrashCollectorModule = new TrashCollectorBuildingModule(
            storage.GetStorageDict(TrashCollectorKey), properties.LevelPropertiesList, services));
    }

    public TrashCollectorBuildingModule TrashCollectorModule { get; }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(TrashCollectorKey, TrashCollectorModule);
        return _storage;
    }
}

/// <summary>A flower bed: beautiful as long as somebody waters it.</summary>
public sealed class SpecialDecorationBuilding : DecorationBuilding
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string DeteriorationKey = "DeteriorationModule";

    private readonly StorageDictionary _storage;
    private readonly SuspendableTimingBuildingModule _timingModule;

    public SpecialDecorationBuilding(
        StorageDictionary storage, SpecialDecorationBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(_timingModule = new SuspendableTimingBuildingModule(storage.GetStorageDict(TimingKey)));
        AddModule(DeteriorationModule = new DeteriorationBuildingModule(
            storage.GetStorageDict(DeteriorationKey), this, properties, _timingModule.TimeGroup, services));
    }

    public DeteriorationBuildingModule DeteriorationModule { get; }

    public override void Release()
    {
        DeteriorationModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(TimingKey, _timingModule);
        _storage.Set(DeteriorationKey, DeteriorationModule);
        return _storage;
    }
}
