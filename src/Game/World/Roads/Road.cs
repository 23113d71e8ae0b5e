/*
 * Joins the road layers of a placed tile with a module for litter, and saves both. The two modules
 * read their state from sub-dictionaries of the road's storage, and Serialize puts them back under
 * the same keys.
 */
namespace Brambleholt.World;

/// <summary>A road of the park.</summary>
public sealed class Road : RoadBase
{
    private const string RoadTileModuleKey = "RoadTileModule";
    private const string TrashSpawnerModuleKey = "TrashSpawnerModule";

    private readonly StorageDictionary _storage;

    public Road(StorageDictionary storage, RoadProperties properties, GridTileDependencies services, GridIndex index)
        : base(storage, properties, index, new RoadTileModule(storage.GetStorageDict(RoadTileModuleKey)))
    {
        _storage = storage;
        AddModule(TrashSpawnerModule = new TrashSpawnerBuildingModule(storage.GetStorageDict(TrashSpawnerModuleKey), services, Area));
    }

    public TrashSpawnerBuildingModule TrashSpawnerModule { get; }

    /// <summary>Guests can leave litter here.</summary>
    public bool IsTrashable => RoadLayers.Any(layer => layer.RoadTypeData.IsTrashable);

    /// <summary>
    /// The walker is matched by family: a pedestrian needs a layer of the Path family, whatever its
    /// kind, and a boat one of the Canal family.
    /// </summary>
    public bool SupportsWalkerType(WalkerType walkerType) => RoadLayers.TryGetConnectingLayer(walkerType.ToRoadType(), out _);

    public override StorageDictionary Serialize()
    {
        _storage.Set(RoadTileModuleKey, RoadTileModule);
        _storage.Set(TrashSpawnerModuleKey, TrashSpawnerModule);
        return base.Serialize();
    }
}
