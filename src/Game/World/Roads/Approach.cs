namespace Brambleholt.World;

/// <summary>The piece of path that is missing between a building's place and the next one: whoever builds there gets it laid.</summary>
/// <param name="RoadType">Of the path that it joins.</param>
public sealed record Approach(IReadOnlyList<GridIndex> Tiles, RoadType RoadType)
{
    /// <summary>Further away the player decides for himself where his path runs.</summary>
    private const int Longest = 8;

    /// <summary>The shortest over free land. Null when there is none, or nothing is missing.</summary>
    public static Approach? Find(Island island, GridArea place)
    {
        var cameFrom = new Dictionary<GridIndex, GridIndex>();
        var reached = new Queue<(GridIndex Tile, int Length)>();
        foreach (var tile in place.AddRange(1).Indices)
        {
            if (place.GetDistance(tile) != 1) continue;
            if (island.RoadsGrid.GetRoad(tile) is not null) return null;
            TryReach(tile, GridIndex.Invalid, 1);
        }

        while (reached.TryDequeue(out var step))
        {
            foreach (var side in DirectionExtensions.OrdinalDirections)
            {
                var next = step.Tile.GetNeighbour(side);
                if (island.RoadsGrid.GetRoad(next)?.RoadTileModule.RoadLayers.TryGetConnectingLayer(RoadType.Path, out var layer) == true)
                    return new Approach([.. WayBack(step.Tile)], layer.RoadTypeData.RoadType);
                if (step.Length < Longest) TryReach(next, step.Tile, step.Length + 1);
            }
        }

        return null;

        void TryReach(GridIndex tile, GridIndex from, int length)
        {
            if (place.IsOverlapping(tile) || cameFrom.ContainsKey(tile) || !island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) return;
            cameFrom.Add(tile, from);
            reached.Enqueue((tile, length));
        }

        IEnumerable<GridIndex> WayBack(GridIndex tile)
        {
            for (; !tile.IsInvalid; tile = cameFrom[tile]) yield return tile;
        }
    }
}
