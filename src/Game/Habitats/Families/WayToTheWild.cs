namespace Brambleholt.Habitats;

/// <summary>How an animal leaves the park for good: over paths and free ground, into the nearest land that nobody has cleared.</summary>
public static class WayToTheWild
{
    /// <summary>So far it is seen among the trees.</summary>
    private const int StepsIntoTheWild = 3;

    /// <summary>Tiles that a house hides behind it.</summary>
    private const int Shadow = 2;

    /// <summary>Tile by tile, from its own place, nowhere behind a house: everybody wants to wave. Where there is no such way it says goodbye at home.</summary>
    public static IReadOnlyList<GridIndex> Find(Island island, HabitatBuilding home, Animal animal)
    {
        var start = home.ToIslandIndex(animal.Area.Index);
        var (comesFrom, waiting) = (new Dictionary<GridIndex, GridIndex> { [start] = start }, new Queue<GridIndex>([start]));
        GridIndex end;
        while (waiting.TryDequeue(out end) && !IsWild(island, end))
        {
            foreach (var direction in DirectionExtensions.OrdinalDirections)
            {
                var next = end.GetNeighbour(direction);
                if (!comesFrom.ContainsKey(next) && IsOpen(island, home, next) && !IsHidden(island, home, next)) waiting.Enqueue(next);
                comesFrom.TryAdd(next, end);
            }

            if (waiting.Count == 0) return [start];
        }

        var way = new List<GridIndex> { end };
        while (way[^1] != start) way.Add(comesFrom[way[^1]]);
        way.Reverse();
        var step = end - way[^2];
        for (var i = 1; i < StepsIntoTheWild && IsLand(island, end + step); i++) way.Add(end += step);
        return way;
    }

    private static bool IsWild(Island island, GridIndex tile) => island.ExpansionManager.GetBlockForIndex(tile) is { IsUnlocked: false };

    private static bool IsLand(Island island, GridIndex tile) => island.IsometricGrid.IsBuildable(tile.U, tile.V, SurfaceType.AnyTypeOfLand);

    private static bool IsHidden(Island island, HabitatBuilding home, GridIndex tile)
    {
        for (var i = 1; i <= Shadow; i++)
        {
            if (island.IsometricGrid.FindGridObject(tile + new GridIndex(i, i)) is Building house
                && house != home
                && house.BuildingProperties.BuildingType != BuildingType.Decoration)
            {
                return true;
            }
        }

        return false;
    }

    private static bool IsOpen(Island island, HabitatBuilding home, GridIndex tile) =>
        IsLand(island, tile) && (IsWild(island, tile) || home.Area.IsWithinBounds(tile) || island.IsometricGrid.FindGridObject(tile) is null or Road);
}
