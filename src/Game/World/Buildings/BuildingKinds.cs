namespace Brambleholt.World;

/// <summary>Fills its till, and is improved to fill it faster. A shop without power stands still.</summary>
public sealed class FacilityBuilding : UpgradableBuilding, INeedPower
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string ProfitKey = "ProfitModule";
    private const string PowerKey = "PowerModule";

    private readonly StorageDictionary _storage;
    private readonly SuspendableTimingBuildingModule _timingModule;

    public FacilityBuilding(
        StorageDictionary storage, FacilityBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.LevelPropertiesList, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(_timingModule = new SuspendableTimingBuildingModule(storage.GetStorageDict(TimingKey)));
        AddModule(ProfitModule = new ProfitBuildingModule(
            storage.GetStorageDict(ProfitKey), _timingModule.TimeGroup, services.RoutineRunner, services.GameState, properties.LevelPropertiesList));
        AddModule(PowerModule = new PowerBuildingModule(
            storage.GetStorageDict(PowerKey), () => services.Properties.FeatureFlagProperties.PowerGenerationEnabled));
    }

    public ProfitBuildingModule ProfitModule { get; }

    public PowerBuildingModule PowerModule { get; }

    public override void Release()
    {
        ProfitModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(TimingKey, _timingModule);
        _storage.Set(ProfitKey, ProfitModule);
        _storage.Set(PowerKey, PowerModule);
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
