namespace Brambleholt.World;

/// <summary>A tile of road, placed or being drawn. What kind of road it is lies in its layers.</summary>
public abstract class RoadBase : GridTile
{
    protected RoadBase(StorageDictionary storage, RoadProperties properties, GridIndex index, RoadTileModule roadTileModule)
        : base(storage, properties, index)
    {
        RoadTileModule = roadTileModule;
        // The island tells a road of its direct neighbours; nothing else matters to it, and there are many roads.
        AddModule(roadTileModule);
        roadTileModule.UpdateBuildingArea(Area);
    }

    public RoadTileModule RoadTileModule { get; }

    public IReadOnlyList<RoadLayer> RoadLayers => RoadTileModule.RoadLayers;

    public RoadType RoadType => RoadTileModule.RoadType;

    protected override void OnMoved()
    {
        RoadTileModule.UpdateBuildingArea(Area);
        base.OnMoved();
    }

    /// <summary>This tile or one beside it has changed.</summary>
    public void UpdateWithNeighbours() => RoadTileModule.UpdateWithNeighbours();
}
