namespace Brambleholt.World;

/// <summary>Fills its till, and is improved to fill it faster.</summary>
public sealed class FacilityBuilding : Building
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string UpgradeKey = "UpgradeModule";
    private const string ProfitKey = "ProfitModule";

    private readonly StorageDictionary _storage;
    private readonly SuspendableTimingBuildingModule _timingModule;

    public FacilityBuilding(
        StorageDictionary storage, FacilityBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(_timingModule = new SuspendableTimingBuildingModule(storage.GetStorageDict(TimingKey)));
        AddModule(UpgradeModule = new UpgradeBuildingModule(storage.GetStorageDict(UpgradeKey), properties.LevelPropertiesList, this, services));
        AddModule(ProfitModule = new ProfitBuildingModule(
            storage.GetStorageDict(ProfitKey), _timingModule.TimeGroup, services.RoutineRunner, services.GameState, properties.LevelPropertiesList));
    }

    public UpgradeBuildingModule UpgradeModule { get; }

    public ProfitBuildingModule ProfitModule { get; }

    public override UpspeedableProcess? WorkerProcess => ConstructionProcess ?? UpgradeModule.WorkerProcess;

    public override void Release()
    {
        UpgradeModule.Release();
        ProfitModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(TimingKey, _timingModule);
        _storage.Set(UpgradeKey, UpgradeModule);
        _storage.Set(ProfitKey, ProfitModule);
        return _storage;
    }
}

/// <summary>Is there to be looked at.</summary>
public sealed class DecorationBuilding(
    StorageDictionary storage, DecorationBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : Building(storage, properties, services, index, obtainSource)
{
    public DecorationType DecorationType => properties.DecorationType;
}
