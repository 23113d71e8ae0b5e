/*
 * Turns stored state and a balance record into a living tile by matching the record's runtime type
 * to a class. Buildings take their own path because their constructors also need the obtain
 * source. Both paths call InitializeState once the constructor has finished, and neither puts the
 * tile on an island: that is left to the caller.
 */
namespace Brambleholt.World;

/// <summary>The gate's income and its clock: one for all islands, whichever gate the player stands at.</summary>
public sealed record ZooEntranceDependencies(ZooEntranceLevelsProfitBuildingModule LevelsProfitModule, SuspendableTimingBuildingModule SuspendableTimingBuildingModule);

/// <summary>Makes the thing that a record of the balance data describes; a new kind adds its line.</summary>
public sealed class GridTileFactory(GridTileDependencies services, ZooEntranceDependencies zooEntrance)
{
    /// <summary>Null, and an entry in the log, for a kind that nobody builds.</summary>
    public GridTile? DeserializeGridTile(StorageDictionary storage, GridTileProperties properties, GridIndex index, GridObjectObtainSource obtainSource)
    {
        // Returns straight away because DeserializeBuilding has already called InitializeState;
        // going on would run it a second time.
        if (properties is BuildingProperties building) return DeserializeBuilding(storage, building, index, obtainSource);
        // The declared type is needed, since the arms share no type that the compiler could infer
        // by itself. The first match wins, so a record type that derives from another listed one
        // must stand above it.
        GridTile? tile = properties switch
        {
            RoadProperties road => new Road(storage, road, services, index),
            EntranceBuildingProperties entrance => new ZooEntranceBuilding(storage, entrance, services, zooEntrance, index),
            EntranceExtensionBuildingProperties extension => new ZooEntranceExtensionBuilding(storage, extension, index),
            ExpansionChestProperties chest => new ExpansionChest(storage, chest, services, index),
            ExpansionSignProperties sign => new ExpansionSign(storage, sign, index),
            SceneryProperties scenery => new Scenery(storage, scenery, index),
            EntrancePlazaBuildingProperties plaza => new ZooEntrancePlazaBuilding(storage, plaza, services, index),
            _ => null,
        };
        if (tile is null) Log.Error($"Unknown GridTileProperties: {properties.GetType().Name}");
        // Called here and not in the base constructor, because it is virtual and reads the upgrade
        // module, which subclasses add in their own constructors.
        tile?.InitializeState();
        return tile;
    }

    /// <summary>
    /// Open to callers that already hold building data and want a Building back without a cast.
    /// They too must be ready for null.
    /// </summary>
    public Building? DeserializeBuilding(StorageDictionary storage, BuildingProperties properties, GridIndex index, GridObjectObtainSource obtainSource)
    {
        // The same rule of order holds here: derived record types go above their base.
        Building? building = properties switch
        {
            FacilityBuildingProperties facility => new FacilityBuilding(storage, facility, services, index, obtainSource),
            PowerGeneratorBuildingProperties generator => new PowerGeneratorBuilding(storage, generator, services, index, obtainSource),
            ZookeeperProviderBuildingProperties hut => new ZookeeperProviderBuilding(storage, hut, services, index, obtainSource),
            BreedingCenterBuildingProperties nursery => new BreedingCenterBuilding(storage, nursery, services, index, obtainSource),
            TrashCanBuildingProperties bin => new TrashCanBuilding(storage, bin, services, index, obtainSource),
            OrderCenterBuildingProperties orders => new OrderCenterBuilding(storage, orders, services, index, obtainSource),
            ResearchBuildingProperties office => new ResearchBuilding(storage, office, services, index, obtainSource),
            BoostLaboratoryBuildingProperties laboratory => new BoostLaboratoryBuilding(storage, laboratory, services, index, obtainSource),
            AttractionBuildingProperties attraction => new AttractionBuilding(storage, attraction, services, index, obtainSource),
            RollerCoasterBuildingProperties coaster => new RollerCoasterBuilding(storage, coaster, services, index, obtainSource),
            ParkOfficeBuildingProperties office => new ParkOfficeBuilding(storage, office, services, index, obtainSource),
            HabitatBuildingProperties habitat => new HabitatBuilding(storage, habitat, services, index, obtainSource),
            MovieTheaterBuildingProperties cinema => new MovieTheaterBuilding(storage, cinema, services, index, obtainSource),
            SpecialDecorationBuildingProperties flowers => new SpecialDecorationBuilding(storage, flowers, services, index, obtainSource),
            DecorationBuildingProperties decoration => new DecorationBuilding(storage, decoration, services, index, obtainSource),
            _ => null,
        };
        // Logs the runtime type, which is the name that lacks an arm in the switch above.
        if (building is null) Log.Error($"Unknown BuildingProperties: {properties.GetType().Name}");
        building?.InitializeState();
        return building;
    }
}
