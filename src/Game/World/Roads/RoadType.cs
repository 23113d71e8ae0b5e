/*
 * Gives each kind of road its own bit, so that layers and sides combine with | and are tested with
 * &. The pairs have names because RoadTileAssetCollection makes settings for named values only; a
 * new kind needs a free bit and a name for each crossing.
 */
namespace Brambleholt.World;

/// <summary>Kinds of road, and what two of them make where one crosses the other. Saved as numbers.</summary>
[Flags]
public enum RoadType
{
    All = -1,
    None = 0,
    Path = 1,
    StonePath = 2,
    Canal = 4,
    WoodPath = 8,
    MudPath = 16,
    SnowPath = 32,
    /// <summary>
    /// 2 | 1 = 3, whichever of the two lies above.
    /// </summary>
    StonePathOverPath = StonePath | Path,
    PathOverCanal = Path | Canal,
    StonePathOverCanal = StonePath | Canal,
    WoodPathOverPath = WoodPath | Path,
    WoodPathOverStonePath = WoodPath | StonePath,
    WoodPathOverCanal = WoodPath | Canal,
    MudPathOverPath = MudPath | Path,
    StonePathOverMudPath = StonePath | MudPath,
    MudPathOverCanal = MudPath | Canal,
    WoodPathOverMudPath = WoodPath | MudPath,
    SnowPathOverPath = SnowPath | Path,
    StonePathOverSnowPath = StonePath | SnowPath,
    SnowPathOverCanal = SnowPath | Canal,
    WoodPathOverSnowPath = WoodPath | SnowPath,
    MudPathOverSnowPath = MudPath | SnowPath,
    Any = Path | StonePath | Canal | WoodPath | MudPath | SnowPath,
}
