namespace Brambleholt.World;

/// <summary>The piece of path that is missing between a building's place and the next one: whoever builds there gets it laid.</summary>
/// <param name="RoadType">Of the path that it joins.</param>
public sealed record Approach(IReadOnlyList<GridIndex> Tiles, RoadType RoadType)
{
    /// <summary>The shortest over free land. Null when there is none, or nothing is missing.</summary>
    /// <param name="carried">It leaves its old place free.</param>
    public static Approach? Find(Island island, GridArea place, IGridObject? carried = null)
    {
        var cameFrom = new Dictionary<GridIndex, GridIndex>();
        var reached = new Queue<GridIndex>();
        foreach (var tile in place.AddRange(1).Indices)
        {
            if (place.GetDistance(tile) != 1) continue;
            if (island.RoadsGrid.GetRoad(tile) is not null) return null;
            TryReach(tile, GridIndex.Invalid);
        }

        while (reached.TryDequeue(out var tile))
        {
            foreach (var side in DirectionExtensions.OrdinalDirections)
            {
                var next = tile.GetNeighbour(side);
                if (island.RoadsGrid.GetRoad(next) is { } road && road.RoadLayers.TryGetConnectingLayer(RoadType.Path, out var layer))
                    return new Approach([.. WayBack(tile)], layer.RoadTypeData.RoadType);
                TryReach(next, tile);
            }
        }

        return null;

        void TryReach(GridIndex tile, GridIndex from)
        {
            if (!place.IsOverlapping(tile) && !cameFrom.ContainsKey(tile) && IsFree(island, tile, carried) && cameFrom.TryAdd(tile, from)) reached.Enqueue(tile);
        }

        IEnumerable<GridIndex> WayBack(GridIndex tile)
        {
            for (; !tile.IsInvalid; tile = cameFrom[tile]) yield return tile;
        }
    }

    /// <summary>Nobody walks on from a canal.</summary>
    public static bool CanJoin(RoadBase road) => road.RoadLayers.TryGetConnectingLayer(RoadType.Path, out _);

    /// <summary>A path could lie there.</summary>
    public static bool IsFree(Island island, GridIndex tile, IGridObject? ignoreObject = null) =>
        island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand, ignoreObject);
}
