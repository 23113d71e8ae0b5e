namespace Brambleholt.World;

/// <summary>A tile on which the player draws. It never comes to the island: it lives in the drawing's own graph.</summary>
public sealed class RoadPreview : RoadBase
{
    public RoadPreview(RoadProperties properties, Road? existingRoad, GridIndex index, RoadsGrid previewRoadsGrid)
        : this(properties, index, new PreviewRoadTileModule(existingRoad, previewRoadsGrid))
    {
    }

    private RoadPreview(RoadProperties properties, GridIndex index, PreviewRoadTileModule module)
        : base(new StorageDictionary(), properties, index, module) => PreviewRoadTileModule = module;

    public PreviewRoadTileModule PreviewRoadTileModule { get; }

    public override StorageDictionary Serialize() => throw new InvalidOperationException("A RoadPreview should not be serialized!");
}
