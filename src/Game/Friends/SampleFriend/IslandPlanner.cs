namespace Brambleholt.Friends;

/// <summary>Builds on one island of a planned park: whatever finds room becomes part of the island's grid, as a save would hold it.</summary>
public sealed class IslandPlanner(IslandSetup setup, Properties properties)
{
    private readonly HashSet<GridIndex> _taken = [];
    private readonly HashSet<GridIndex> _roads = [];
    private readonly HashSet<GridIndex> _land = [];

    public StorageDictionary Grid { get; } = new();

    /// <summary>The squares of land that something stands on.</summary>
    public IReadOnlyList<GridIndex> Land => [.. _land.OrderBy(static block => (block.U, block.V))];

    public bool IsRoad(GridIndex tile) => _roads.Contains(tile);

    public bool IsFree(GridArea area, SurfaceType surface)
    {
        foreach (var tile in area.Indices)
        {
            if (tile.IsInvalid || tile.U >= setup.Size.U || tile.V >= setup.Size.V || _taken.Contains(tile)) return false;
            if (setup[tile] == SurfaceType.None || (setup[tile] & ~surface) != 0 || !IsForSale(tile)) return false;
        }

        return true;
    }

    /// <summary>A straight road; it ends at water and goes on behind it.</summary>
    public void BuildRoad(RoadType kind, GridIndex from, GridIndex to)
    {
        for (var tile = from; ; tile = tile.GetNeighbour(tile.GetSingleMoveDirection(to)))
        {
            if (Place(properties.BuildingPropertiesList.RoadProperties, tile) is { } node)
            {
                node.GetStorageDict("RoadTileModule").SetModels("RoadLayers", kind.CreateLayers());
                _roads.Add(tile);
            }

            if (tile == to) return;
        }
    }

    /// <summary>What its save would say of it, to be filled in; null where it has no room.</summary>
    /// <param name="index">The largest corner.</param>
    public StorageDictionary? Place(GridTileProperties kind, GridIndex index)
    {
        var area = new GridArea(index, kind.Size);
        if (!IsFree(area, kind.SurfaceType)) return null;
        foreach (var tile in area.Indices)
        {
            _taken.Add(tile);
            _land.Add(GetBlock(tile));
        }

        var node = Grid.GetStorageDict(index.ToString());
        node.Set(IsometricGrid.BaseKeyKey, kind.BaseKey);
        node.Set(IsometricGrid.GridTileIndexKey, index);
        var thing = node.GetStorageDict(IsometricGrid.GridTileKey);
        if (kind is BuildingProperties) thing.SetEnum("State", BuildingState.Normal);
        return thing;
    }

    private bool IsForSale(GridIndex tile) => setup.Expansions.Any(expansion => expansion.Index == GetBlock(tile));

    private static GridIndex GetBlock(GridIndex tile) => new(tile.U / ExpansionBlock.Size.U, tile.V / ExpansionBlock.Size.V);
}
