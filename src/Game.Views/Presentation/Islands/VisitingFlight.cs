namespace Brambleholt.Presentation;

/// <summary>How a friend's island is first seen: from high above its homes, and down towards the gate.</summary>
public static class VisitingFlight
{
    private const float FarZoom = 900f;
    private const float NearZoom = 480f;
    private const float Seconds = 4f;

    /// <summary>How much of the way to the gate the flight covers; the arrival does the rest.</summary>
    private const float Way = 0.6f;

    public static IReadOnlyList<IslandAnimationSettings> Over(Island island, Vector2 gate)
    {
        Vector2[] homes = [.. island.FindBuildings<HabitatBuilding>()
            .Select(static home => GridGeometry.ToPosition(home.Area.Center))
            .Select(static place => new Vector2(place.X, place.Y))];
        if (homes.Length == 0) return [];
        var middle = homes.Aggregate(static (sum, place) => sum + place) / homes.Length;
        return [new IslandAnimationSettings(middle, FarZoom, Vector2.Lerp(middle, gate, Way), NearZoom, Seconds)];
    }
}
