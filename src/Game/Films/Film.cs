namespace Brambleholt.Films;

/// <summary>What the camera looks at for a while.</summary>
/// <param name="TextKey">What the title says of it.</param>
/// <param name="View">Half of what the picture shows of the island's height, when the camera has come near.</param>
public sealed record FilmShot(GridArea Area, string TextKey, float View);

/// <summary>A short film of the player's own park: who came last, where it is busiest, and the gate.</summary>
public sealed record Film(IReadOnlyList<FilmShot> Shots)
{
    public const float SecondsPerShot = 2.5f;

    /// <summary>None when there is nothing to see yet.</summary>
    public static Film? Make(Island? island)
    {
        if (island is null) return null;
        var newest = island.FindBuildings<HabitatBuilding>(habitat => habitat.Grid.AllAnimals.Any(animal => animal.Revealed)).LastOrDefault();
        var busiest = island.FindBuildings<FacilityBuilding>(building => building.IsActive).MaxBy(building => building.ProfitModule.ProfitPerStack[0].Value);
        var gate = island.FindBuilding<ZooEntranceBuilding>();
        List<FilmShot> shots = [];
        // Small, and seldom still: nearer than a house.
        Add(newest, "film_animal", 95f);
        Add(busiest, "film_shop", 170f);
        Add(gate, "film_gate", 200f);
        return shots.Count == 0 ? null : new Film(shots);

        void Add(IGridObject? place, string textKey, float view)
        {
            if (place is not null) shots.Add(new FilmShot(place.Area, textKey, view));
        }
    }
}
