namespace Brambleholt.World;

/// <summary>Who uses a kind of road, and how he keeps to it.</summary>
public sealed record RoadPathData(RoadType RoadType, WalkerType WalkerType, WalkerPathType WalkerPathType);

/// <summary>What stands on a road that joins these sides. The road itself belongs to the ground, which paints it.</summary>
/// <param name="Sprite">By its name.</param>
/// <param name="ForegroundSprite">What hides those who walk there.</param>
public sealed record RoadSpriteData(string? Sprite, string? ForegroundSprite, RoadTile Sides);

/// <summary>A kind of road, or a crossing of two.</summary>
public sealed class RoadTileSettings(string iconSprite, IReadOnlyList<RoadSpriteData> roadTileDatas, IReadOnlyList<RoadPathData> roadPathDatas)
{
    private static readonly RoadSpriteData Nothing = new(null, null, RoadTile.Empty);

    public string IconSprite => iconSprite;

    public IReadOnlyList<RoadPathData> RoadPathDatas => roadPathDatas;

    /// <summary>The one that has most sides in common with the tile; the first of equals.</summary>
    public RoadSpriteData GetRoadSprite(RoadTile roadTile) =>
        roadTileDatas.MaxBy(data => data.Sides.CountMatchingSides(roadTile)) ?? Nothing;
}
