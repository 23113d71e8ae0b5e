/*
 * Turns the open sides of a layer into the routes that can be taken over its tile. GeneratePaths
 * picks the pattern set for the walker path type and tries pairs of sides; CanAddPath turns down
 * those that don't fit. The layer's Connections are just read here, so they must be up to date
 * before the call.
 */
namespace Brambleholt.World;

/// <summary>Finds the patterns that fit a layer: those whose sides are open.</summary>
public static class RoadsGridPathGenerator
{
    private static readonly Direction[] Sides = [.. DirectionExtensions.OrdinalDirections];

    public static List<RoadAgentPath> GeneratePaths(GridIndex gridIndex, RoadLayer roadLayer, RoadPathData roadPathData)
    {
        var paths = new List<RoadAgentPath>();
        if (RoadPathAssetCollection.GetAsset(roadPathData.WalkerPathType) is not { } assets) return paths;
        foreach (var entry in Sides)
        {
            if (!roadLayer.Connections.GetConnectionInDirection(entry).CanEnter) continue;
            var count = paths.Count;
            foreach (var exit in Sides) TryAdd(entry, exit);
            // With no way out for this entry, a pattern that ends on the tile itself is tried
            // instead.
            if (paths.Count == count) TryAdd(entry, Direction.None);
        }

        // Nobody can come in, but whoever appears here must find his way out.
        foreach (var exit in Sides)
            if (paths.Count == 0) TryAdd(Direction.None, exit);
        return paths;

        void TryAdd(Direction entry, Direction exit)
        {
            if (assets.GetPathAsset((entry, exit)) is { } asset && CanAddPath(asset, roadLayer)) paths.Add(new RoadAgentPath(gridIndex, asset));
        }
    }

    private static bool CanAddPath(RoadAgentPathAsset asset, RoadLayer roadLayer)
    {
        var connections = roadLayer.Connections;
        if (asset.EntryDirection != Direction.None && !connections.GetConnectionInDirection(asset.EntryDirection).CanEnter) return false;
        if (asset.ExitDirection != Direction.None && !connections.GetConnectionInDirection(asset.ExitDirection).CanExit) return false;
        foreach (var side in Sides)
        {
            // The neighbour's value holds its kind and its family, so masking it with this layer's
            // family shows whether a road joins here. A pattern that blocks such a side doesn't
            // fit.
            var isRoad = (connections.GetConnectionInDirection(side).ConnectingRoadType & roadLayer.RoadTypeData.ConnectingRoadType) != 0;
            if (isRoad && asset.GetNeighbourType(side) == NeighbourType.Block) return false;
        }

        return true;
    }
}
