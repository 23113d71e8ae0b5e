namespace Brambleholt.World;

/// <summary>Grows on land that nobody has bought, and is strewn anew, in the same places, at every start.</summary>
public sealed class Scenery(StorageDictionary storage, SceneryProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject
{
    /// <summary>Seconds after which its picture goes: a cleared piece of land empties little by little.</summary>
    public float RemoveDelay { get; private set; }

    public void Destroy(float delay)
    {
        RemoveDelay = delay;
        Destroy();
    }
}

/// <summary>The gate and what belongs to it: the same in every park.</summary>
public sealed class SpecialBuilding(StorageDictionary storage, SpecialGridTileProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject;

/// <summary>A piece of a way.</summary>
public sealed class Road(StorageDictionary storage, RoadProperties properties, GridIndex index) : GridTile(storage, properties, index)
{
    private const string RoadTypeKey = "RoadType";

    private readonly StorageDictionary _storage = storage;

    public RoadType RoadType { get; set; } = storage.GetEnum(RoadTypeKey, RoadType.Path);

    public override StorageDictionary Serialize()
    {
        _storage.SetEnum(RoadTypeKey, RoadType);
        return base.Serialize();
    }
}
