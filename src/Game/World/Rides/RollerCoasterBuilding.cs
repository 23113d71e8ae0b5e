namespace Brambleholt.World;

/// <summary>A roller coaster earns nothing itself. While it runs, everybody around it is in such a good mood that tills fill better.</summary>
public sealed class RollerCoasterBuilding : RideBuilding
{
    private const string BoostKey = "BoostGenerationModule";

    private readonly StorageDictionary _storage;

    public RollerCoasterBuilding(
        StorageDictionary storage, RollerCoasterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(BoostGenerationModule = new BoostGenerationBuildingModule(storage.GetStorageDict(BoostKey), this, properties, services));
    }

    public BoostGenerationBuildingModule BoostGenerationModule { get; }

    public override void Release()
    {
        BoostGenerationModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(BoostKey, BoostGenerationModule);
        return _storage;
    }
}
