namespace Brambleholt.World;

/// <summary>A road of the park.</summary>
public sealed class Road(StorageDictionary storage, RoadProperties properties, GridIndex index)
    : RoadBase(storage, properties, index, new RoadTileModule(storage.GetStorageDict(RoadTileModuleKey)))
{
    private const string RoadTileModuleKey = "RoadTileModule";

    private readonly StorageDictionary _storage = storage;

    /// <summary>Guests can leave litter here.</summary>
    public bool IsTrashable => RoadLayers.Any(layer => layer.RoadTypeData.IsTrashable);

    public bool SupportsWalkerType(WalkerType walkerType) => RoadLayers.TryGetConnectingLayer(walkerType.ToRoadType(), out _);

    public override StorageDictionary Serialize()
    {
        _storage.Set(RoadTileModuleKey, RoadTileModule);
        return base.Serialize();
    }
}
