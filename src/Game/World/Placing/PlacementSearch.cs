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

    /// <summary>A short path is all that is missing.</summary>
    NearRoad = 32,

    /// <summary>A path can be led here.</summary>
    Reachable = 64,

    /// <summary>Guests come by and look at it.</summary>
    OnShow = 128,

    /// <summary>What lies around it stays within reach.</summary>
    LeavesWays = 256,

    /// <summary>No other building's wall stands right beside it.</summary>
    Airy = 512,

    /// <summary>The next of a row, as far on as the one before.</summary>
    InRow = 1024,
}

/// <summary>
/// Finds a good place for a building near where the player looks: ring by ring, the nearest that has all it wants, or else the
/// first that lacks the least.
/// </summary>
public sealed class PlacementSearch
{
    /// <summary>A building that can be seen whole, with some green around it, is worth so many steps more.</summary>
    private const int LongestDetour = 6;

    /// <summary>And so many more where guests come by and look at it.</summary>
    private const int DetourToGuests = 14;

    /// <summary>Beyond that nobody is led only so that it can be seen better.</summary>
    private const int OutOfView = 16;

    /// <summary>So much farther from where the player looks a windmill may stand if it then reaches more shops.</summary>
    private const int DetourForOthers = 8;

    /// <summary>So many tiles of path are easily led to a building.</summary>
    private const int WayToRoad = 4;

    /// <summary>The last ones, which look beyond one's own land.</summary>
    private const int CompromisesElsewhere = 2;

    private readonly Island _island;
    private readonly BuildingProperties _building;
    private readonly ProvisionOutlook _outlook;
    private readonly PlaceInView _view;
    private readonly PathRow _row;
    private readonly Lazy<WaysToRoad> _ways;
    private readonly BuildConditions _wanted;
    private readonly BuildConditions[] _compromises;
    private readonly GridIndex[] _compromiseIndices;

    /// <summary>The first so many have all that it needs to work, and to be looked at if that is what it is for.</summary>
    private readonly int _sufficient;

    /// <summary>And so many of them are as good as what was wanted, but for the looks or a short path.</summary>
    private readonly int _nearlyPerfect;
    private int _bestCompromise;
    private int _step;
    private (GridArea Area, bool LeavesWays) _lastAsked;

    public PlacementSearch(Island island, BuildingProperties building)
    {
        (_island, _building, _outlook, _view) = (island, building, new ProvisionOutlook(island, building), new PlaceInView(island, building));
        _row = new PathRow(island, building);
        _ways = new Lazy<WaysToRoad>(() => new WaysToRoad(island));
        var help = _outlook.HasNeighboursToFind ? BuildConditions.HelpfulNeighbours : BuildConditions.None;
        BuildConditions[] roads = building.CheckForRoad ? [BuildConditions.RequiresRoad, BuildConditions.NearRoad, BuildConditions.Reachable] : [BuildConditions.None];
        var isPretty = building.BuildingType.IsDecoration();
        var row = _row.IsMeant ? BuildConditions.InRow : BuildConditions.None;
        _wanted = roads[0] | help | row | BuildConditions.LeavesWays | BuildConditions.InSight | (isPretty ? BuildConditions.OnShow : BuildConditions.Airy);
        // Whatever has a door rather gets a path of its own than a place where nobody sees it. What is pretty stands where somebody comes by.
        BuildConditions[] sufficient = isPretty ? [BuildConditions.OnShow | BuildConditions.InSight, BuildConditions.OnShow | row, BuildConditions.OnShow]
            : [roads[0] | help | BuildConditions.InSight, .. roads.Skip(1).Select(road => road | help | BuildConditions.InSight), .. roads.Select(road => road | help)];
        BuildConditions[] ownLand = [.. sufficient, .. isPretty ? [BuildConditions.InSight] : (BuildConditions[])[], .. roads];
        _sufficient = sufficient.Length;
        _nearlyPerfect = Math.Min(2, _sufficient);
        _compromises =
        [
            .. ownLand.Select(static conditions => conditions | BuildConditions.LeavesWays),
            .. ownLand,
            BuildConditions.IncludeLockedExpansions,
            BuildConditions.IncludeLockedExpansions | BuildConditions.IncludeOccupiedTiles,
        ];
        _compromiseIndices = new GridIndex[_compromises.Length];
        _bestCompromise = _compromises.Length;
    }

    private bool HasPlaceOnOwnLand => _bestCompromise < _compromises.Length - CompromisesElsewhere;

    /// <summary>The hint itself when nothing fits: the player then looks further.</summary>
    public GridIndex Find(GridIndex hint)
    {
        var extent = _island.IsometricGrid.Size;
        if (hint.IsInvalid) hint = new GridIndex(extent.U / 2, extent.V / 2);
        _step = _row.FindStep(hint);
        var farthest = Math.Max(Math.Max(hint.U, extent.U - hint.U), Math.Max(hint.V, extent.V - hint.V));
        var longestDetour = (_wanted & BuildConditions.OnShow) != 0 ? DetourToGuests : LongestDetour;
        var endOfOwnLand = FindEndOfOwnLand(hint);
        var (best, most, least) = (GridIndex.Invalid, 0, int.MaxValue);
        for (var radius = 0; radius <= farthest; radius++)
        {
            foreach (var index in Ring(hint, radius))
            {
                if (!IsWanted(index)) continue;
                var (helped, distance) = (_outlook.CountReached(new GridArea(index, _building.Size)) ?? 0, hint.DistanceSquaredTo(index));
                if (helped > most || (helped == most && distance < least)) (best, most, least) = (index, helped, distance);
            }

            // A few steps farther it may help more of them.
            if (!best.IsInvalid) farthest = Math.Min(farthest, most == 0 ? radius : (int)MathF.Sqrt(least) + DetourForOthers);
            else if (radius >= longestDetour && _bestCompromise < _nearlyPerfect || radius >= OutOfView && _bestCompromise < _sufficient || radius >= endOfOwnLand && HasPlaceOnOwnLand) break;
        }

        return !best.IsInvalid ? best : _bestCompromise < _compromises.Length ? _compromiseIndices[_bestCompromise] : hint;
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
        // Own land that was good for nothing so far is walled in.
        var candidates = obstacles == BuildConditions.None ? Math.Min(_bestCompromise, _compromises.Length - CompromisesElsewhere) : _bestCompromise;
        for (var i = 0; i < candidates; i++)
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
        if (obstacles != BuildConditions.None && HasPlaceOnOwnLand) return null;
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
        && ((conditions & BuildConditions.OnShow) == 0 || _view.IsPassedByGuests(area))
        && ((conditions & BuildConditions.InRow) == 0 || _row.KeepsStep(area, _step))
        && ((conditions & BuildConditions.InSight) == 0 || _view.IsGood(area))
        && ((conditions & BuildConditions.Airy) == 0 || !_view.IsCrowded(area))
        && ((conditions & BuildConditions.NearRoad) == 0 || _ways.Value.Measure(area) <= WayToRoad)
        && ((conditions & BuildConditions.Reachable) == 0 || _ways.Value.Measure(area) is not null)
        && ((conditions & BuildConditions.LeavesWays) == 0 || LeavesWays(area));

    /// <summary>One compromise after the other asks about the same place.</summary>
    private bool LeavesWays(GridArea area)
    {
        if (_lastAsked.Area != area) _lastAsked = (area, !_ways.Value.LosesLandTo(area));
        return _lastAsked.LeavesWays;
    }
}
