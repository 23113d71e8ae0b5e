namespace Brambleholt.Films;

/// <summary>What the camera looks at for a while.</summary>
/// <param name="TextKey">What the title says of it.</param>
public sealed record FilmShot(GridArea Area, string TextKey);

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
        Add(newest, "film_animal");
        Add(busiest, "film_shop");
        Add(gate, "film_gate");
        return shots.Count == 0 ? null : new Film(shots);

        void Add(IGridObject? place, string textKey)
        {
            if (place is not null) shots.Add(new FilmShot(place.Area, textKey));
        }
    }
}
