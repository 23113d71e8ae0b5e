/*
 * Builds the four kinds of favourites for an island once, and gives each guest his own set of
 * choices on top of them. Each FavoriteKind gets a catalogue of everything of its kind and a
 * function that says what a building offers at the moment. Create wraps the same kinds for every
 * guest, so the catalogues are shared while favourites and wishes stay personal.
 */
namespace Brambleholt.World;

/// <summary>What guests of an island have favourites of: animals, rides, and things to eat and to drink.</summary>
public sealed class GuestWalkerFavorites
{
    /// <summary>
    /// The order here is also the order in each array from Create.
    /// </summary>
    private readonly FavoriteKind[] _kinds;

    public GuestWalkerFavorites(Island island, GridTileDependencies services)
    {
        var species = services.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties;
        // Species are entered with level 0, so the level never keeps an animal from being wished
        // for; buildings carry their first unlock level.
        _kinds =
        [
            new(
                island,
                services.GameState,
                WalkerEmotionAngryReason.RemovedFavoriteAnimal,
                GetAnimals,
                species.ToDictionary(static object (kind) => kind, static kind => (ToFavorite(kind), 0))),
            ForBuildings(
                static building => building is RideBuildingProperties, static building => building is RideBuilding { StagesModule.IsOperational: true },
                WalkerEmotionAngryReason.RemovedFavoriteAttraction),
            ForCategory(BuildingCategory.Food, WalkerEmotionAngryReason.RemovedFavoriteFoodFacility),
            ForCategory(BuildingCategory.Drinks, WalkerEmotionAngryReason.RemovedFavoriteDrinksFacility),
        ];

        FavoriteKind ForCategory(BuildingCategory category, WalkerEmotionAngryReason reason) =>
            ForBuildings(building => building.BuildingCategory == category, static building => building.IsActive, reason);

        // The offer must be the very kind of record that keys the catalogue, here the building's
        // properties, or FindOffer won't recognise it. A building without unlock levels gets 0 and
        // can be wished for from the start.
        FavoriteKind ForBuildings(Func<BuildingProperties, bool> isOfKind, Func<Building, bool> isOpen, WalkerEmotionAngryReason reason) => new(
            island,
            services.GameState,
            reason,
            building => isOfKind(building.BuildingProperties) && isOpen(building) ? building.BuildingProperties : null,
            services.Properties.BuildingPropertiesList.AllBuildingProperties
                .Where(isOfKind)
                .ToDictionary(static object (building) => building, static building => (ToFavorite(building), building.UnlockLevels.FirstOrDefault())));
    }

    /// <summary>For one guest, who hasn't thought about them yet.</summary>
    public GuestWalkerFavoriteObject[] Create() => Array.ConvertAll(_kinds, static kind => new GuestWalkerFavoriteObject(kind));

    /// <summary>
    /// A habitat offers nothing until an animal in it has been revealed.
    /// </summary>
    private static SpeciesProperties? GetAnimals(Building building) => building is HabitatBuilding { Grid.HasRevealedAnimal: true } habitat ? habitat.CurrentSpecies : null;

    private static FavoriteObject ToFavorite(BuildingProperties building) => new(building.BaseKey, $"building/{building.BaseKey}", building.StringReference, Building: building);

    private static FavoriteObject ToFavorite(SpeciesProperties species) =>
        new(species.FullBaseKey, $"{species.AssetName}/male", species.StringReference, Species: species);
}
