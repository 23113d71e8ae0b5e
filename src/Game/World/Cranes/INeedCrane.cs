namespace Brambleholt.World;

public enum CraneJobType
{
    Building = 0,
    Expansion = 1,
    AttractionMusic = 2,
    AttractionShow = 3,
    AttractionStage = 4,
    Upgrade = 5,
    RollerCoasterMusic = 6,
    RollerCoasterShow = 7,
    RollerCoasterStage = 8,
    Animal = 9,
    HabitatObject = 10,
}

/// <summary>Work that keeps cranes busy while it lasts.</summary>
public interface INeedCrane : INeedLimitedWorker
{
    CraneJobType JobType { get; }

    /// <summary>What is going on, as in "building".</summary>
    ILocalizedString StatusLocalization { get; }

    /// <summary>What is built or improved, or where something is delivered to. Land that is cleared has none.</summary>
    Building? BuildingInfo { get; }

    IslandId IslandId { get; }

    GridPoint Center { get; }
}
