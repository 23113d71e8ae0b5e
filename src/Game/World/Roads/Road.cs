namespace Brambleholt.World;

/// <summary>A tile of a way.</summary>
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
