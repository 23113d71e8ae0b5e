namespace Brambleholt.World;

/// <summary>What can spoil a visit. Features that can disappoint add their reasons.</summary>
public enum WalkerEmotionAngryReason
{
    None = 0,
    LackOfDecorations = 4,
    LackOfDecorationType = 5,
    DirtyPark = 12,
    WitheredFlowers = 13,
    DisappointingFacility = 14,
    UnpoweredBuilding = 15,
    UnprovisionedHabitat = 17,
    DisappointingHabitatLonelyAnimal = 21,
    DisappointingHabitatHungryAnimals = 22,
}

/// <summary>Why a guest is angry, and at what.</summary>
public sealed record WalkerEmotionAngryProblem(
    WalkerEmotionAngryReason AngryReason, Building? SpecificBuilding = null, DecorationType? SpecificDecorationType = null);
