namespace Brambleholt.Friends;

/// <summary>
/// Fills a quarter as a good gardener would: lanes that everything opens onto, houses of every kind in turn, and green between
/// them. The same plan gives the same quarter.
/// </summary>
public sealed class QuarterBuilder
{
    private const int DeepestRow = 8;

    /// <summary>How much of the room beside a lane holds lamps, benches and flowers, and how much of the rest holds trees.</summary>
    private const float FurnitureShare = 0.5f;
    private const float TreeShare = 0.38f;

    private const int GroveSize = 5;

    private readonly IslandPlanner _island;
    private readonly HomeFurnisher _homes;
    private readonly IRandomProvider _random;

    /// <summary>Whatever was built last stands at the end.</summary>
    private readonly Dictionary<QuarterTheme, List<BuildingProperties>> _kinds = [];

    private readonly BuildingProperties[] _furniture;
    private readonly BuildingProperties[] _trees;

    public QuarterBuilder(IslandPlanner island, HomeFurnisher homes, Properties properties, IRandomProvider random)
    {
        (_island, _homes, _random) = (island, homes, random);
        var all = properties.BuildingPropertiesList.AllBuildingProperties;
        foreach (var theme in Enum.GetValues<QuarterTheme>())
            _kinds[theme] = [.. all.Where(kind => Fits(kind, theme)).ToArray().Shuffle(random)];
        DecorationBuildingProperties[] small = [.. all.OfType<DecorationBuildingProperties>().Where(static kind => kind.Size == GridSize.One)];
        _trees = [.. small.Where(static kind => kind.DecorationType is DecorationType.Tree or DecorationType.Bush)];
        _furniture = [.. small.Where(static kind => kind.DecorationType is not (DecorationType.Tree or DecorationType.Sign or DecorationType.TrashCan)),
            .. all.OfType<SpecialDecorationBuildingProperties>().Where(static kind => kind.Size == GridSize.One)];
    }

    public void Build(PlannedQuarter quarter)
    {
        var kinds = _kinds[quarter.Theme];
        // A theme of which the game knows nothing is a garden.
        if (kinds.Count == 0) kinds = _kinds[QuarterTheme.Garden];
        var depth = Math.Min(DeepestRow, kinds.Max(static kind => kind.Size.V));
        var (from, to) = (quarter.From, quarter.To);
        foreach (var u in (ReadOnlySpan<int>)[from.U, to.U]) _island.BuildRoad(RoadType.Path, new GridIndex(u, from.V), new GridIndex(u, to.V));
        for (var lane = from.V; lane <= to.V; lane += 2 * depth + 1)
        {
            _island.BuildRoad(RoadType.Path, new GridIndex(from.U, lane), new GridIndex(to.U, lane));
            BuildRow(kinds, from.U + 1, to.U - 1, to.V, lane + 1, beginsAtLane: true);
            BuildRow(kinds, from.U + 1, to.U - 1, to.V, lane + 2 * depth, beginsAtLane: false);
        }

        Plant(from, to);
    }

    private static bool Fits(BuildingProperties kind, QuarterTheme theme) => theme switch
    {
        QuarterTheme.Village => kind.BuildingType == BuildingType.Commercial,
        QuarterTheme.Rides => (kind.BuildingType & (BuildingType.Attraction | BuildingType.RollerCoaster | BuildingType.MovieTheater)) != 0,
        QuarterTheme.Garden => kind is DecorationBuildingProperties { DecorationType: not (DecorationType.Sign or DecorationType.TrashCan) },
        _ => kind is HabitatBuildingProperties home && home.BiomeType.ToString() == theme.ToString(),
    };

    /// <param name="edge">The tiles of the row that lie at its lane.</param>
    private void BuildRow(List<BuildingProperties> kinds, int fromU, int toU, int lastV, int edge, bool beginsAtLane)
    {
        for (var u = fromU; u <= toU;)
        {
            var built = 0;
            for (var tried = 0; tried < kinds.Count && built == 0; tried++)
            {
                var kind = kinds[tried];
                var index = new GridIndex(u + kind.Size.U - 1, beginsAtLane ? edge + kind.Size.V - 1 : edge);
                if (index.U > toU || index.V > lastV || _island.Place(kind, index) is not { } node) continue;
                built = kind.Size.U;
                kinds.RemoveAt(tried);
                kinds.Add(kind);
                if (kind is HabitatBuildingProperties home) _homes.Furnish(home, node);
                else if (kind is RideBuildingProperties ride) VisitingLook.Complete(node, ride);
                else if (_random.Range() < 0.5f && kind.Size.U == kind.Size.V && kind.CanMirror) node.Set("Mirrored", true);
            }

            // Houses stand in gardens, not in a row like teeth.
            u += built == 0 ? 1 : built + _random.Range(1, 3);
        }
    }

    private void Plant(GridIndex from, GridIndex to)
    {
        for (var v = from.V; v <= to.V; v++)
        {
            for (var u = from.U; u <= to.U; u++)
            {
                var tile = new GridIndex(u, v);
                var isAtLane = _island.IsRoad(tile.GetNeighbour(Direction.NW)) || _island.IsRoad(tile.GetNeighbour(Direction.SE))
                    || _island.IsRoad(tile.GetNeighbour(Direction.NE)) || _island.IsRoad(tile.GetNeighbour(Direction.SW));
                if (_random.Range() > (isAtLane ? FurnitureShare : TreeShare)) continue;
                // What is alike stands together: a grove here, a bed of roses there.
                var choice = isAtLane ? _furniture : _trees;
                if (choice.Length == 0) continue;
                var patch = Maths.Perlin((float)u / GroveSize, (float)v / GroveSize) * 2f - 0.5f + (_random.Range() - 0.5f) * 0.3f;
                _island.Place(choice[Math.Clamp((int)(patch * choice.Length), 0, choice.Length - 1)], tile);
            }
        }
    }
}
