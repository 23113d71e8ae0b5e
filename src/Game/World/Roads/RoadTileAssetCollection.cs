/*
 * Makes one settings object for each named road type except None, Any and All, and finds through
 * it the sprite that fits a tile. A crossing with the canal gets two parapet sprites, one for each
 * diagonal.
 */
namespace Brambleholt.World;

/// <summary>Every kind of road and every crossing of two.</summary>
public sealed class RoadTileAssetCollection : AssetCollection<RoadType, RoadTileSettings, RoadTileAssetCollection>
{
    /// <summary>
    /// All kinds but the canal: 63 &amp; ~4 = 59. A side marked so matches whichever path lies
    /// there.
    /// </summary>
    private const RoadType Footpaths = RoadType.Any & ~RoadType.Canal;

    protected override IEnumerable<(RoadType, RoadTileSettings)> Assets =>
        from roadType in Enum.GetValues<RoadType>()
        where roadType is not (RoadType.None or RoadType.Any or RoadType.All)
        select (roadType, new RoadTileSettings($"road/{roadType.GetUppermost()}", GetSprites(roadType), GetPaths(roadType)));

    /// <summary>
    /// Null for a type without settings; a type that has settings but no sprites gives an object
    /// whose two sprite names are null.
    /// </summary>
    public static RoadSpriteData? GetAsset(RoadType roadType, RoadTile roadTile) => GetAsset(roadType)?.GetRoadSprite(roadTile);

    /// <summary>Where footpaths cross water, the bridge has parapets: one behind those who walk there, one before them.</summary>
    private static RoadSpriteData[] GetSprites(RoadType roadType) => roadType.IsCrossing() && roadType.HasFlag(RoadType.Canal)
        ?
        [
            new("road/parapet/NE", "road/parapet/SW", new RoadTile(NW: Footpaths, NE: RoadType.Canal, SW: RoadType.Canal, SE: Footpaths)),
            new("road/parapet/NW", "road/parapet/SE", new RoadTile(NW: RoadType.Canal, NE: Footpaths, SW: Footpaths, SE: RoadType.Canal)),
        ]
        : [];

    /// <summary>
    /// Canal is matched first, so it gets boats even if IsBaseRoad holds for it too.
    /// </summary>
    private static RoadPathData[] GetPaths(RoadType roadType) => roadType switch
    {
        RoadType.Canal => [new(roadType, WalkerType.Boat, WalkerPathType.Rounded)],
        _ when roadType.IsBaseRoad() => [new(roadType, WalkerType.Pedestrian, WalkerPathType.Sidewalk)],
        _ => [],
    };
}
