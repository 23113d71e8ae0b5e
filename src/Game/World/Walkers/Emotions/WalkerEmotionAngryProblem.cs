namespace Brambleholt.World;

/// <summary>What can spoil a visit. Features that can disappoint add their reasons.</summary>
public enum WalkerEmotionAngryReason
{
    None = 0,
    DisappointingAttraction = 1,
    LackOfDecorations = 4,
    LackOfDecorationType = 5,
    DirtyAttraction = 6,
    UnmaintainedAttraction = 7,
    BrokenAttraction = 8,
    RemovedFavoriteAttraction = 10,
    RemovedFavoriteFoodFacility = 11,
    DirtyPark = 12,
    WitheredFlowers = 13,
    DisappointingFacility = 14,
    UnpoweredBuilding = 15,
    RemovedFavoriteAnimal = 16,
    UnprovisionedHabitat = 17,
    DisappointingHabitatMissingSleepingHut = 18,
    DisappointingHabitatMissingToy = 19,
    DisappointingHabitatLackOfDecorations = 20,
    DisappointingHabitatLonelyAnimal = 21,
    DisappointingHabitatHungryAnimals = 22,
    RemovedFavoriteDrinksFacility = 23,
}

/// <summary>Why a guest is angry, and at what.</summary>
public sealed record WalkerEmotionAngryProblem(
    WalkerEmotionAngryReason AngryReason, Building? SpecificBuilding = null, DecorationType? SpecificDecorationType = null, LostFavorite? Lost = null)
{
    /// <summary>The building has left the park, or the animals their home.</summary>
    public bool IsGone => SpecificBuilding is { IsOnIsland: false } or HabitatBuilding { Grid.HasRevealedAnimal: false };
}
