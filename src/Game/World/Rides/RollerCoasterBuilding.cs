namespace Brambleholt.World;

/// <summary>A roller coaster earns nothing itself. While it runs, everybody around it is in such a good mood that tills fill better.</summary>
public sealed class RollerCoasterBuilding : RideBuilding
{
    private const string BoostKey = "BoostGenerationModule";

    public RollerCoasterBuilding(
        StorageDictionary storage, RollerCoasterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        BoostGenerationModule = KeepModule(BoostKey, node => new BoostGenerationBuildingModule(node, this, properties, services));
    }

    public BoostGenerationBuildingModule BoostGenerationModule { get; }
}
