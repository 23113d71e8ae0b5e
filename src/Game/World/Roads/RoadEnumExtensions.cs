/*
 * Holds the rules for kinds of road: which are basic, what data they carry, which lies on top and
 * what they are called. A RoadType is a set of flags, so a crossing is the combination of its
 * basic kinds. Lookups of data want exactly one basic kind, while GetUppermost and
 * ToLocalizedString accept combinations and answer with their first match.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.World;

public static class RoadEnumExtensions
{
    /// <summary>The kinds that are drawn; every other value is made of them.</summary>
    public static IReadOnlyList<RoadType> BaseRoadTypes { get; } =
        [RoadType.Path, RoadType.StonePath, RoadType.Canal, RoadType.WoodPath, RoadType.MudPath, RoadType.SnowPath];

    /// <summary>
    /// The order is the rule: GetUppermost returns the first kind that it finds, so Path with Canal
    /// gives Path, and Path with StonePath gives StonePath.
    /// </summary>
    private static readonly RoadType[] FromTop =
        [RoadType.WoodPath, RoadType.StonePath, RoadType.SnowPath, RoadType.MudPath, RoadType.Path, RoadType.Canal];

    /// <summary>
    /// Must stay below BaseRoadTypes, because static initializers run from top to bottom and this
    /// one reads that list.
    /// </summary>
    private static readonly BaseRoadTypeData[] BaseRoadTypeDatas = [.. BaseRoadTypes.Select(DescribeBaseRoad)];

    public static bool TryGetBaseRoadTypeData(this RoadType roadType, out BaseRoadTypeData roadTypeData)
    {
        foreach (var data in BaseRoadTypeDatas)
        {
            if (data.RoadType != roadType) continue;
            roadTypeData = data;
            return true;
        }

        // Reached for None and for crossings too, since the comparison is exact; split a
        // combination with CreateLayers first.
        Log.Error($"There is no {nameof(BaseRoadTypeData)} available for {nameof(RoadType)} '{roadType}'");
        roadTypeData = default;
        return false;
    }

    public static bool IsBaseRoad(this RoadType roadType) => BaseRoadTypes.Contains(roadType);

    /// <summary>
    /// A combination is valid if the enum has a member for it, so the enum itself decides which
    /// roads may cross.
    /// </summary>
    public static bool IsValid(this RoadType roadType) => Enum.IsDefined(roadType);

    public static bool IsCrossing(this RoadType roadType) => !roadType.IsBaseRoad() && roadType.IsValid();

    /// <summary>Of roads that cross, the one that is seen; nothing covers a canal but a footpath.</summary>
    public static RoadType GetUppermost(this RoadType roadType)
    {
        foreach (var upper in FromTop)
            if (roadType.HasFlag(upper)) return upper;
        return RoadType.None;
    }

    /// <summary>The family of roads that someone moves on.</summary>
    public static RoadType ToRoadType(this WalkerType walkerType)
    {
        switch (walkerType)
        {
            case WalkerType.Pedestrian: return RoadType.Path;
            case WalkerType.Boat: return RoadType.Canal;
            default:
                Log.Error($"Cannot convert {nameof(WalkerType)} to {nameof(RoadType)}: {walkerType}");
                return RoadType.Path;
        }
    }

    public static ILocalizedString ToLocalizedString(this RoadType roadType) => roadType switch
    {
        _ when roadType.HasFlag(RoadType.Path) => Key("path$1"),
        _ when roadType.HasFlag(RoadType.StonePath) => Key("stone_path$1"),
        _ when roadType.HasFlag(RoadType.Canal) => Key("river"),
        _ when roadType.HasFlag(RoadType.WoodPath) => Key("wood_path$1"),
        _ when roadType.HasFlag(RoadType.MudPath) => Key("muddy_path$1"),
        _ when roadType.HasFlag(RoadType.SnowPath) => Key("snow_path$1"),
        _ => Literal(roadType.ToString()),
    };

    /// <summary>
    /// A canal is a family of its own, and the other kinds share the Path family. So a stone path
    /// joins a mud path, but neither joins a canal.
    /// </summary>
    private static BaseRoadTypeData DescribeBaseRoad(RoadType roadType) => roadType == RoadType.Canal
        ? new BaseRoadTypeData(roadType, RoadType.Canal, IsOneWay: false, IsTrashable: false)
        : new BaseRoadTypeData(roadType, RoadType.Path, IsOneWay: false, IsTrashable: true);
}
