namespace Brambleholt.World;

/// <summary>What a place must have, or may lack.</summary>
[Flags]
public enum BuildConditions
{
    None = 0,
    RequiresRoad = 1,
    HelpfulNeighbours = 2,
    IncludeLockedExpansions = 4,
    IncludeOccupiedTiles = 8,
    InSight = 16,

    /// <summary>A path can be led here.</summary>
    NearRoad = 32,
}

/// <summary>
/// Finds a good place for a building near where the player looks: ring by ring, the nearest that has all it wants, or else the
/// first that lacks the least.
/// </summary>
public sealed class PlacementSearch
{
    /// <summary>A building that can be seen whole is worth so many steps more.</summary>
    private const int LongestDetour = 6;

    /// <summary>So many tiles behind the gate a bench can't be seen.</summary>
    private const int ShadowOfTowers = 6;

    /// <summary>So many tiles of path are easily led to a building.</summary>
    private const int WayToRoad = 4;

    /// <summary>Only the others look beyond it.</summary>
    private const int CompromisesOnOwnLand = 5;

    private readonly Island _island;
    private readonly BuildingProperties _building;
    private readonly ProvisionOutlook _outlook;
    private readonly BuildConditions _wanted;
    private readonly BuildConditions[] _compromises;
    private readonly GridIndex[] _compromiseIndices;
    private int _bestCompromise;

    public PlacementSearch(Island island, BuildingProperties building)
    {
        (_island, _building, _outlook) = (island, building, new ProvisionOutlook(island, building));
        var road = building.CheckForRoad ? BuildConditions.RequiresRoad : BuildConditions.None;
        var near = building.CheckForRoad ? BuildConditions.NearRoad : BuildConditions.None;
        var help = _outlook.HasNeighboursToFind ? BuildConditions.HelpfulNeighbours : BuildConditions.None;
        _wanted = road | help | BuildConditions.InSight;
        _compromises =
        [
            road | help,
            near | help,
            road,
            near,
            BuildConditions.None,
            BuildConditions.IncludeLockedExpansions,
            BuildConditions.IncludeLockedExpansions | BuildConditions.IncludeOccupiedTiles,
        ];
        _compromiseIndices = new GridIndex[_compromises.Length];
        _bestCompromise = _compromises.Length;
    }

    /// <summary>The hint itself when nothing fits: the player then looks further.</summary>
    public GridIndex Find(GridIndex hint)
    {
        var extent = _island.IsometricGrid.Size;
        if (hint.IsInvalid) hint = new GridIndex(extent.U / 2, extent.V / 2);
        if (IsWanted(hint)) return hint;
        var farthest = Math.Max(Math.Max(hint.U, extent.U - hint.U), Math.Max(hint.V, extent.V - hint.V));
        var endOfOwnLand = FindEndOfOwnLand(hint);
        for (var radius = 1; radius <= farthest; radius++)
        {
            var (best, least) = (hint, int.MaxValue);
            foreach (var index in Ring(hint, radius))
            {
                var distance = hint.DistanceSquaredTo(index);
                if (distance < least && IsWanted(index)) (best, least) = (index, distance);
            }

            if (least < int.MaxValue) return best;
            if (radius >= LongestDetour && _bestCompromise == 0 || radius >= endOfOwnLand && _bestCompromise <= CompromisesOnOwnLand) break;
        }

        return _bestCompromise < _compromises.Length ? _compromiseIndices[_bestCompromise] : hint;
    }

    /// <summary>In steps from there. Farther out only wilderness is left.</summary>
    private int FindEndOfOwnLand(GridIndex hint) => _island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked)
        .Select(block => Math.Max(Math.Abs(block.Area.Index.U - hint.U), Math.Abs(block.Area.Index.V - hint.V)) + ExpansionBlock.Size.U).DefaultIfEmpty().Max();

    /// <summary>The rows above and below first, then the sides.</summary>
    private static IEnumerable<GridIndex> Ring(GridIndex middle, int radius)
    {
        for (var u = -radius; u <= radius; u++)
        {
            yield return middle + new GridIndex(u, -radius);
            yield return middle + new GridIndex(u, radius);
        }

        for (var v = 1 - radius; v < radius; v++)
        {
            yield return middle + new GridIndex(-radius, v);
            yield return middle + new GridIndex(radius, v);
        }
    }

    /// <summary>Notes on the way what would do if nothing better came.</summary>
    private bool IsWanted(GridIndex index)
    {
        var area = new GridArea(index, _building.Size);
        if (!_island.IsometricGrid.IsWithinBounds(index) || !_island.IsometricGrid.IsWithinBounds(area) || FindObstacles(area) is not { } obstacles) return false;
        if (obstacles == BuildConditions.None && IsApplicable(area, _wanted)) return true;
        for (var i = 0; i < _bestCompromise; i++)
        {
            if ((obstacles & ~_compromises[i]) != 0 || !IsApplicable(area, _compromises[i])) continue;
            (_bestCompromise, _compromiseIndices[i]) = (i, index);
            break;
        }

        return false;
    }

    /// <summary>Most of an island is out of the question, and is asked about no further: what would have to be overlooked, or null where that isn't enough.</summary>
    private BuildConditions? FindObstacles(GridArea area)
    {
        var (grid, obstacles) = (_island.IsometricGrid, _island.IsAreaUnlocked(area) ? BuildConditions.None : BuildConditions.IncludeLockedExpansions);
        if (obstacles != BuildConditions.None && _bestCompromise <= CompromisesOnOwnLand) return null;
        foreach (var tile in area.Indices)
        {
            if (!grid.IsBuildable(tile.U, tile.V, _building.SurfaceType)) return null;
            if (grid.ContainsGridObject(tile)) obstacles |= BuildConditions.IncludeOccupiedTiles;
        }

        return obstacles;
    }

    /// <summary>What is quickly found out is asked first.</summary>
    private bool IsApplicable(GridArea area, BuildConditions conditions) =>
        ((conditions & BuildConditions.HelpfulNeighbours) == 0 || _outlook.IsHelpfulAt(area))
        && ((conditions & BuildConditions.RequiresRoad) == 0 || _island.IsometricGrid.ContainsDirectNeighbour(area, static neighbour => neighbour is Road))
        && ((conditions & BuildConditions.NearRoad) == 0 || IsNearRoad(area))
        && ((conditions & BuildConditions.InSight) == 0 || !(IsBehindGate(area) || MakesHeap(area) || EndsPath(area)));

    private bool IsNearRoad(GridArea area)
    {
        foreach (var tile in area.AddRange(WayToRoad).Indices)
            if (_island.RoadsGrid.GetRoad(tile) is not null) return true;
        return false;
    }

    /// <summary>Where a path could go on, nothing should bar its way.</summary>
    private bool EndsPath(GridArea area)
    {
        foreach (var tile in area.AddRange(1).Indices)
        {
            if (area.GetDistance(tile) != 1 || _island.RoadsGrid.GetRoad(tile) is null) continue;
            foreach (var onward in DirectionExtensions.OrdinalDirections)
                if (area.IsOverlapping(tile.GetNeighbour(onward)) && IsEnd(tile, onward)) return true;
        }

        return false;
    }

    /// <summary>The only way on from there is straight ahead.</summary>
    private bool IsEnd(GridIndex path, Direction onward)
    {
        foreach (var side in DirectionExtensions.OrdinalDirections)
            if (_island.RoadsGrid.GetNeighbourRoad(path, side) is not null != (side == onward.Opposite())) return false;
        return true;
    }

    /// <summary>Straight before or behind something else that is tall. Beside each other both can be seen.</summary>
    private bool MakesHeap(GridArea area)
    {
        if (_building.BuildingType.IsDecoration()) return false;
        var (front, back) = (area.Index, area.Index - new GridIndex(area.Size.U - 1, area.Size.V - 1));
        for (var step = 1; step <= 2; step++)
            if (IsTall(front + new GridIndex(step, step)) || IsTall(back - new GridIndex(step, step))) return true;
        return false;
    }

    private bool IsTall(GridIndex tile) =>
        _island.IsometricGrid.GetInArea(new GridArea(tile, GridSize.One)).Exists(tile => tile is Building building && !building.BuildingProperties.BuildingType.IsDecoration());

    /// <summary>
    /// Directly behind it, where its towers and roofs would hide the most. Land is too dear to leave more of it free; only what is low
    /// would be lost farther behind, too.
    /// </summary>
    private bool IsBehindGate(GridArea area)
    {
        var reach = _building.BuildingType.IsDecoration() ? ShadowOfTowers : 1;
        for (var step = 1; step <= reach; step++)
            if (_island.IsometricGrid.GetInArea(area with { Index = area.Index + new GridIndex(step, step) }).Exists(tile => tile is ZooEntranceBuilding or ZooEntranceExtensionBuilding)) return true;
        return false;
    }
}
