namespace Brambleholt.World;

/// <summary>What guests have favourites of: animals, and things to eat and to drink.</summary>
internal static class GuestWalkerFavorites
{
    public static GuestWalkerFavoriteObject[] Create(WalkerDependencies dependencies)
    {
        // One level ahead: guests dream of what the player can have soon.
        var level = dependencies.Services.GameState.Level + 1;
        return
        [
            new(dependencies.Island, RecognizeAnimal, [.. dependencies.Services.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties.Select(ToFavorite)]),
            ForCategory(BuildingCategory.Food),
            ForCategory(BuildingCategory.Drinks),
        ];

        GuestWalkerFavoriteObject ForCategory(BuildingCategory category) => new(
            dependencies.Island,
            building => building.IsActive && building.BuildingProperties.BuildingCategory == category ? ToFavorite(building.BuildingProperties) : null,
            [
                .. from building in dependencies.Services.Properties.BuildingPropertiesList.AllBuildingProperties
                   where building.BuildingCategory == category && (building.UnlockLevels.Count == 0 || building.UnlockLevels[0] <= level)
                   select ToFavorite(building),
            ]);
    }

    private static FavoriteObject? RecognizeAnimal(Building building) =>
        building is HabitatBuilding { Grid.HasRevealedAnimal: true, CurrentSpecies: { } species } ? ToFavorite(species) : null;

    private static FavoriteObject ToFavorite(BuildingProperties building) => new(building.BaseKey, $"building/{building.BaseKey}");

    private static FavoriteObject ToFavorite(SpeciesProperties species) => new(species.FullBaseKey, $"animal/{species.FullBaseKey}/male");
}
