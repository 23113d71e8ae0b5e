namespace Brambleholt.World;

/// <summary>A tile of road, placed or being drawn.</summary>
public interface IRoad
{
    RoadTileModule RoadTileModule { get; }

    IReadOnlyList<RoadLayer> RoadLayers => RoadTileModule.RoadLayers;
}
