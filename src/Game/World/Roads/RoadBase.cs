namespace Brambleholt.World;

/// <summary>A tile of road, placed or being drawn. What kind of road it is lies in its layers.</summary>
public abstract class RoadBase : GridTile
{
    protected RoadBase(StorageDictionary storage, RoadProperties properties, GridIndex index, RoadTileModule roadTileModule)
        : base(storage, properties, index)
    {
        RoadTileModule = roadTileModule;
        AddModule(roadTileModule);
    }

    public RoadTileModule RoadTileModule { get; }

    public IReadOnlyList<RoadLayer> RoadLayers => RoadTileModule.RoadLayers;

    public RoadType RoadType => RoadTileModule.RoadType;

    /// <summary>This tile or one beside it has changed.</summary>
    public void UpdateWithNeighbours() => RoadTileModule.UpdateWithNeighbours();
}
