namespace Brambleholt.World;

/// <summary>How a place looks: pretty things want to be seen, huts and workshops leave the view to others, and nothing bars the way.</summary>
/// <param name="moved">It stands on the island already, and is in nobody's way once it has gone.</param>
public sealed class PlaceInView(Island island, BuildingProperties building, Building? moved = null)
{
    /// <summary>So many tiles behind the gate a bench can't be seen.</summary>
    private const int ShadowOfTowers = 6;

    /// <summary>And so many there even a cistern or a home can't.</summary>
    private const int DeepestShadow = 3;

    /// <summary>And so many behind a shop.</summary>
    private const int ShadowOfRoofs = 3;

    /// <summary>And so many behind a tree.</summary>
    private const int ShadowOfTrees = 2;

    /// <summary>So many tiles at the back of a home are as tall as a roof, each way.</summary>
    private const int Trees = 2;

    /// <summary>So many tiles around the gate belong to whoever comes in.</summary>
    private const int Forecourt = 4;

    /// <summary>So far from a path guests still stop to look.</summary>
    private const int Glance = 2;

    /// <summary>A bench stands right beside it.</summary>
    private const int Reach = 1;

    private readonly bool _isPretty = building.BuildingType.IsDecoration();
    private readonly PathRow _row = new(island, building, moved);
    private readonly GridArea _forecourt = (building.BuildingType & BuildingType.AllSpecialBuildings) != 0 && island.FindBuilding<ZooEntranceBuilding>() is { } gate
        ? gate.Area.AddRange(Forecourt)
        : GridArea.Invalid;

    /// <summary>It can be seen there, and hides nothing.</summary>
    public bool IsGood(GridArea area) =>
        !(IsBehindGate(area)
          || (_isPretty ? IsBehindRoofs(area) || HidesDoor(area) || _row.MakesHeap(area) : MakesHeap(area))
          || (_forecourt != GridArea.Invalid && _forecourt.IsOverlapping(area))
          || EndsPath(area));

    public bool IsPassedByGuests(GridArea area)
    {
        foreach (var tile in area.AddRange(_row.IsMeant ? Reach : Glance).Indices)
            if (island.RoadsGrid.GetRoad(tile) is not null) return true;
        return false;
    }

    /// <summary>Wall to wall with another building. A park wants some green in between.</summary>
    public bool IsCrowded(GridArea area)
    {
        foreach (var tile in area.AddRange(1).Indices)
            if (IsBuilt(tile)) return true;
        return false;
    }

    /// <summary>Where a path could go on, nothing should bar its way.</summary>
    private bool EndsPath(GridArea area)
    {
        foreach (var tile in area.AddRange(1).Indices)
        {
            if (area.GetDistance(tile) != 1 || island.RoadsGrid.GetRoad(tile) is null) continue;
            foreach (var onward in DirectionExtensions.OrdinalDirections)
                if (area.IsOverlapping(tile.GetNeighbour(onward)) && IsEnd(tile, onward)) return true;
        }

        return false;
    }

    /// <summary>The only way on from there is straight ahead.</summary>
    private bool IsEnd(GridIndex path, Direction onward)
    {
        foreach (var side in DirectionExtensions.OrdinalDirections)
            if (island.RoadsGrid.GetNeighbourRoad(path, side) is not null != (side == onward.Opposite())) return false;
        return true;
    }

    /// <summary>One would hide half of the other. Beside each other both can be seen.</summary>
    private bool MakesHeap(GridArea area)
    {
        var tall = GetTallPart(area, building.BuildingType);
        for (var step = 1; step <= ShadowOfRoofs; step++)
        {
            var (shadow, before, hidden) = (tall with { Index = tall.Index - new GridIndex(step, step) }, area with { Index = area.Index + new GridIndex(step, step) }, 0);
            foreach (var tile in shadow.Indices)
                if (FindSight(tile) is { } behind && IsHalfOf(behind.Area, shadow)) return true;
            foreach (var tile in before.Indices)
                if (FindBuilt(tile) is { } front && GetTallPart(front.Area, front.BuildingProperties.BuildingType).IsOverlapping(tile)) hidden++;
            if (hidden * 2 >= area.Size.U * area.Size.V) return true;
        }

        return false;
    }

    /// <summary>Of a home that is the farthest corner, with its trees; over the rest one looks away.</summary>
    private static GridArea GetTallPart(GridArea area, BuildingType type) =>
        type == BuildingType.Habitat ? new GridArea(area.Index - new GridIndex(area.Size.U - Trees, area.Size.V - Trees), new GridSize(Trees, Trees)) : area;

    private static bool IsHalfOf(GridArea area, GridArea shadow)
    {
        var hidden = 0;
        foreach (var tile in area.Indices)
            if (shadow.IsOverlapping(tile)) hidden++;
        return hidden * 2 >= area.Size.U * area.Size.V;
    }

    private Building? FindBuilt(GridIndex tile) => FindSight(tile) is { } other && !other.BuildingProperties.BuildingType.IsDecoration() ? other : null;

    /// <summary>Whatever somebody has put there to be seen. Trees look over a roof.</summary>
    private Building? FindSight(GridIndex tile) =>
        island.IsometricGrid.FindGridObject(tile) is Building other and not DecorationBuilding { DecorationType: DecorationType.Tree } && other != moved ? other : null;

    private bool IsBuilt(GridIndex tile) => FindBuilt(tile) is not null;

    /// <summary>Homes have trees of their own, which are as tall as a roof. On wild land there is nearly nothing else.</summary>
    private bool IsBehindRoofs(GridArea area)
    {
        for (var step = 1; step <= ShadowOfRoofs; step++)
            foreach (var tile in (area with { Index = area.Index + new GridIndex(step, step) }).Indices)
                if (IsBuilt(tile) || (step <= ShadowOfTrees && IsTree(tile))) return true;
        return false;
    }

    /// <summary>Of a shop right behind it, or whoever lives there.</summary>
    private bool HidesDoor(GridArea area)
    {
        foreach (var tile in (area with { Index = area.Index - new GridIndex(1, 1) }).Indices)
            if (IsBuilt(tile)) return true;
        return false;
    }

    private bool IsTree(GridIndex tile) => island.IsometricGrid.FindGridObject(tile) is Scenery or DecorationBuilding { DecorationType: DecorationType.Tree };

    /// <summary>
    /// Close behind it, where its towers and roofs would hide the most. Land is too dear to leave more of it free; only what is low
    /// would be lost farther behind, too.
    /// </summary>
    private bool IsBehindGate(GridArea area)
    {
        var reach = _isPretty ? ShadowOfTowers : DeepestShadow;
        for (var step = 1; step <= reach; step++)
            foreach (var tile in (area with { Index = area.Index + new GridIndex(step, step) }).Indices)
                if (island.IsometricGrid.FindGridObject(tile) is ZooEntranceBuilding or ZooEntranceExtensionBuilding) return true;
        return false;
    }
}
