namespace Brambleholt.World;

/// <summary>
/// The boats that sail around an island and the duck families on its calm waters. They are always there, and a few only: the
/// first of each near the gate, the others wherever they like.
/// </summary>
public sealed class WaterfrontLife
{
    private const int Boats = 3;
    private const int DuckFamilies = 7;
    private const int MostDucklings = 4;

    /// <summary>Tiles from the gate within which boats begin: further off hardly anybody sees them.</summary>
    private const float BoatsReach = 60f;

    private readonly IslandWaters _waters;
    private readonly List<Swimmer> _swimmers = [];

    /// <param name="gate">Where the player begins.</param>
    public WaterfrontLife(IslandWaters waters, GridIndex gate)
    {
        _waters = waters;
        var sea = FindPlaces(SwimmerKind.Boat, place => !waters.IsLake(place));
        var shallows = FindPlaces(SwimmerKind.Duck, static _ => true);
        foreach (var place in Pick(sea, sea.FindAll(place => GetDistance(place, gate) < BoatsReach), gate, Boats)) _swimmers.Add(new Swimmer(waters, SwimmerKind.Boat, place));
        foreach (var place in Pick(shallows, shallows.FindAll(waters.IsLake), gate, DuckFamilies)) AddDucks(place);
    }

    public IReadOnlyList<Swimmer> Swimmers => _swimmers;

    private static IEnumerable<GridIndex> Pick(List<GridIndex> first, List<GridIndex> others, GridIndex gate, int count)
    {
        if (first.Count > 0) yield return first.MinBy(place => GetDistance(place, gate));
        for (var i = 1; i < count && others.Count > 0; i++) yield return others.PickRandom();
    }

    private static float GetDistance(GridIndex from, GridIndex to) => new GridPoint(from).DistanceTo(new GridPoint(to));

    private List<GridIndex> FindPlaces(SwimmerKind kind, Predicate<GridIndex> condition) =>
        [.. _waters.OpenWater.Where(place => kind.ShoreDistance.ContainsValue(_waters.GetDistanceToShore(place)) && condition(place))];

    private void AddDucks(GridIndex place)
    {
        var last = new Swimmer(_waters, SwimmerKind.Duck, place);
        _swimmers.Add(last);
        for (var i = Rng.Range(1, MostDucklings + 1); i > 0; i--) _swimmers.Add(last = new Swimmer(_waters, SwimmerKind.Duckling, place, last));
    }
}
