namespace Brambleholt.World;

/// <summary>The piece of path that is missing between a building's place and the next one: whoever builds there gets it laid.</summary>
/// <param name="RoadType">Of the path that it joins.</param>
public sealed record Approach(IReadOnlyList<GridIndex> Tiles, RoadType RoadType)
{
    /// <summary>One tile more costs more than a whole way through the open.</summary>
    private const int TileCost = 1000;

    /// <summary>The shortest over free land, of several the one that keeps to what stands there, so that the lawn stays whole. Null when there is none, or nothing is missing.</summary>
    /// <param name="carried">It leaves its old place free.</param>
    public static Approach? Find(Island island, GridArea place, IGridObject? carried = null)
    {
        var cameFrom = new Dictionary<GridIndex, GridIndex>();
        var reached = new PriorityQueue<GridIndex, int>();
        foreach (var tile in place.AddRange(1).Indices)
        {
            if (place.GetDistance(tile) != 1) continue;
            if (island.RoadsGrid.GetRoad(tile) is not null) return null;
            TryReach(tile, GridIndex.Invalid, 0);
        }

        while (reached.TryDequeue(out var tile, out var cost))
        {
            foreach (var side in DirectionExtensions.OrdinalDirections)
            {
                var next = tile.GetNeighbour(side);
                if (island.RoadsGrid.GetRoad(next) is { } road && road.RoadLayers.TryGetConnectingLayer(RoadType.Path, out var layer))
                    return new Approach([.. WayBack(tile)], layer.RoadTypeData.RoadType);
                TryReach(next, tile, cost);
            }
        }

        return null;

        void TryReach(GridIndex tile, GridIndex from, int cost)
        {
            if (place.IsOverlapping(tile) || cameFrom.ContainsKey(tile) || !IsFree(island, tile, carried)) return;
            cameFrom.Add(tile, from);
            reached.Enqueue(tile, cost + TileCost + CountFreeSides(tile));
        }

        int CountFreeSides(GridIndex tile)
        {
            var count = 0;
            foreach (var side in DirectionExtensions.OrdinalDirections)
                if (IsFree(island, tile.GetNeighbour(side), carried)) count++;
            return count;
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
