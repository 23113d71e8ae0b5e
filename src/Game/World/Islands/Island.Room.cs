namespace Brambleholt.World;

/// <summary>Whether there is room for one more building, and what would make some.</summary>
public sealed partial class Island
{
    /// <summary>Who is asked to move something aside doesn't carry it far.</summary>
    private const int LongestMove = 3;

    /// <summary>Somewhere on the player's own land, where guests can come if they must.</summary>
    public bool HasRoomFor(BuildingProperties building) => FindRoomFor(building, building.CheckForRoad ? new WaysToRoad(this) : null) is not null;

    /// <summary>Room that is good for nothing until something else makes way for a path.</summary>
    public GridArea? FindWalledInRoomFor(BuildingProperties building) => HasRoomFor(building) ? null : FindRoomFor(building, ways: null);

    /// <summary>
    /// What stands between the guests and that room, and the nearest place where it doesn't: its own if it has to go farther. Null when
    /// there is more than one thing in the way.
    /// </summary>
    public (Building Obstacle, GridIndex To)? FindObstacleBefore(BuildingProperties building)
    {
        var now = new WaysToRoad(this);
        // Rather a bench than a whole meadow.
        Building[] obstacles =
        [
            .. FindBuildings<Building>(other => other is { IsActive: true, CanMove: true } && now.IsBarredBy(other))
                .OrderBy(static other => other.Area.Size.U * other.Area.Size.V),
        ];
        for (var steps = 1; steps <= LongestMove; steps++)
        {
            foreach (var obstacle in obstacles)
            {
                foreach (var (u, v) in (ReadOnlySpan<(int, int)>)[(steps, 0), (0, steps), (-steps, 0), (0, -steps)])
                {
                    var to = obstacle.Area with { Index = obstacle.Area.Index + new GridIndex(u, v) };
                    if (CanPlaceGridObject(to, obstacle.SurfaceType, obstacle) && HasRoomOnce(obstacle, to)) return (obstacle, to.Index);
                }
            }
        }

        return Array.Find(obstacles, obstacle => HasRoomOnce(obstacle, null)) is { } last ? (last, last.Area.Index) : null;

        bool HasRoomOnce(Building obstacle, GridArea? to)
        {
            var ways = new WaysToRoad(this, obstacle, to);
            var isStillReached = to is not { } place || !obstacle.BuildingProperties.CheckForRoad || ways.Measure(place) is not null;
            return isStillReached && FindRoomFor(building, ways, to) is not null;
        }
    }

    /// <summary>Land that is paid for and cleared only waits for a tap: whoever needs it needn't look for it.</summary>
    public bool MakeRoomFor(BuildingProperties building)
    {
        if (HasRoomFor(building)) return true;
        ExpansionManager.TakeOverClearedLand();
        return HasRoomFor(building);
    }

    /// <param name="ways">Null for what needs none.</param>
    /// <param name="taken">Something else is to stand there.</param>
    private GridArea? FindRoomFor(BuildingProperties building, WaysToRoad? ways, GridArea? taken = null)
    {
        foreach (var block in ExpansionManager.AllExpansionBlocks)
        {
            if (!block.IsUnlocked) continue;
            foreach (var index in block.AvailableIndices)
            {
                var area = new GridArea(index, building.Size);
                if (!CanPlaceGridObject(area, building.SurfaceType) || taken?.IsOverlapping(area) == true) continue;
                if (ways is null || ways.Measure(area) is not null) return area;
            }
        }

        return null;
    }
}
