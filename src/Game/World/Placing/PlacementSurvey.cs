namespace Brambleholt.World;

/// <summary>What a place lacks for a building. It can't stand where one of the first is true; with the others it stands, but doesn't work.</summary>
public enum PlacementProblem
{
    None = 0,
    LandIsLocked = 1,
    GroundIsWrong = 2,
    TilesAreTaken = 3,
    NoRoad = 4,
    NoPower = 5,
    NoZookeeper = 6,
}

/// <summary>Looks at the place where a building is held, and at everything that it could care for from there.</summary>
public sealed class PlacementSurvey(Island island, BuildingPreview preview)
{
    private readonly ProvisionOutlook _outlook = new(island, preview.BuildingProperties, preview.OriginalBuilding, includesUnfinished: true);

    private BuildingProperties Properties => preview.BuildingProperties;

    private GridArea Area => preview.Area;

    /// <summary>None leads here yet, and the next one isn't far.</summary>
    public bool GetsPath => preview.Approach is not null;

    /// <summary>It would lack nothing, and be there for somebody if that is its business.</summary>
    public bool IsUseful => CountReached() != 0 && FindProblem() == PlacementProblem.None;

    /// <summary>The worst, or none.</summary>
    public PlacementProblem FindProblem()
    {
        var grid = island.IsometricGrid;
        if (!grid.IsWithinBounds(Area) || !island.IsAreaUnlocked(Area)) return PlacementProblem.LandIsLocked;
        if (!Area.Indices.All(tile => grid.IsBuildable(tile.U, tile.V, Properties.SurfaceType))) return PlacementProblem.GroundIsWrong;
        if (!preview.CanPlace) return PlacementProblem.TilesAreTaken;
        if (Properties.CheckForRoad && !grid.ContainsDirectNeighbour(Area, neighbour => neighbour is Road) && !GetsPath) return PlacementProblem.NoRoad;
        if (_outlook.IsProvidedAt(Area)) return PlacementProblem.None;
        if (Properties.Needs == Provision.Power) return PlacementProblem.NoPower;
        // An empty home can wait for its keepers, and before there is a hut no place is better than another.
        return _outlook.HasProviders ? PlacementProblem.NoZookeeper : PlacementProblem.None;
    }

    /// <summary>What stands in the way, if it has a name.</summary>
    public ILocalizedString? FindObstacle()
    {
        foreach (var tile in Area.Indices)
        {
            if (island.IsometricGrid.FindGridObject(tile) is not { } occupant || occupant == preview.OriginalBuilding) continue;
            if (occupant is Building building) return building.BuildingProperties.LocalizedName;
            if (occupant is Road) return Localization.Key("path$1").ToCapital();
        }

        return null;
    }

    /// <summary>Nothing could be better about it: it can be seen, hides nothing, and what is pretty has somebody to look at it.</summary>
    public bool IsGood()
    {
        var view = new PlaceInView(island, Properties, preview.OriginalBuilding);
        return view.IsGood(Area) && (!Properties.BuildingType.IsDecoration() || view.IsPassedByGuests(Area));
    }

    /// <summary>Buildings that it would provide for, or tiles of path for a bin; null when that isn't its business.</summary>
    public int? CountReached() => _outlook.CountReached(Area);
}
