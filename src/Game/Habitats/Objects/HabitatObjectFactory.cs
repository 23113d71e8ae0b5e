/*
 * Picks the class by the runtime type of the properties, and the constructor then reads the
 * storage. An empty dictionary gives a new object in the Transporting state; a new kind of
 * properties needs its own arm, or it throws.
 */
namespace Brambleholt.Habitats;

/// <summary>Makes what a record of the balance data describes, new or from a save.</summary>
public static class HabitatObjectFactory
{
    public static HabitatBaseObject DeserializeHabitatObject(
        StorageDictionary storage,
        HabitatGridObjectProperties properties,
        GridIndex index,
        GridObjectObtainSource obtainSource,
        GridTileDependencies services,
        HabitatBuilding? habitat) => properties switch
    {
        AnimalProperties animal => new Animal(storage, animal, index, obtainSource, services, habitat),
        HabitatObjectProperties habitatObject => new HabitatObject(storage, habitatObject, index, obtainSource, services, habitat),
        _ => throw new NotSupportedException($"Unknown IHabitatGridObject: {properties.GetType().Name}"),
    };
}
