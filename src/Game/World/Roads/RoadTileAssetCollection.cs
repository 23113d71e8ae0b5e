namespace Brambleholt.World;

/// <summary>Every kind of road and every crossing of two.</summary>
public sealed class RoadTileAssetCollection : AssetCollection<RoadType, RoadTileSettings, RoadTileAssetCollection>
{
    private const RoadType Footpaths = RoadType.Any & ~RoadType.Canal;

    protected override IEnumerable<(RoadType, RoadTileSettings)> Assets =>
        from roadType in Enum.GetValues<RoadType>()
        where roadType is not (RoadType.None or RoadType.Any or RoadType.All)
        select (roadType, new RoadTileSettings($"road/{roadType}", GetSprites(roadType), GetPaths(roadType)));

    public static RoadSpriteData? GetAsset(RoadType roadType, RoadTile roadTile) => GetAsset(roadType)?.GetRoadSprite(roadTile);

    /// <summary>Footpaths cross water on bridges.</summary>
    private static RoadSpriteData[] GetSprites(RoadType roadType)
    {
        if (!roadType.IsCrossing() || !roadType.HasFlag(RoadType.Canal)) return [];
        var path = roadType & Footpaths;
        return
        [
            new($"road/{path}Bridge/NW_SE", $"road/{path}Bridge/NW_SE/front", new RoadTile(Footpaths, RoadType.Canal, RoadType.Canal, Footpaths)),
            new($"road/{path}Bridge/SW_NE", $"road/{path}Bridge/SW_NE/front", new RoadTile(RoadType.Canal, Footpaths, Footpaths, RoadType.Canal)),
        ];
    }

    private static RoadPathData[] GetPaths(RoadType roadType) => roadType switch
    {
        RoadType.Canal => [new(roadType, WalkerType.Boat, WalkerPathType.Rounded)],
        _ when roadType.IsBaseRoad() => [new(roadType, WalkerType.Pedestrian, WalkerPathType.Sidewalk)],
        _ => [],
    };
}
