/*
 * Bundles the shared services into one constructor argument, so a tile that needs another of them
 * keeps its signature.
 */
namespace Brambleholt.World;

/// <summary>Everything that tiles work with. A feature that tiles need adds itself here.</summary>
public sealed record GridTileDependencies(
    Properties Properties,
    PopupManager PopupManager,
    RoutineRunner RoutineRunner,
    GameState GameState,
    GameStats GameStats,
    GameEventSequenceManager GameEventSequenceManager,
    Timing Timing,
    PurchasableBoostsManager PurchasableBoosts,
    ResearchManager ResearchManager,
    CraneManager CraneManager,
    CurrencyRewardLevelSanitizer CurrencyRewardLevelSanitizer,
    HabitatObjectInfoManager HabitatObjectInfoManager,
    EventQuerier EventQuerier,
    EventTimeGroupMultipliers EventTimeGroupMultipliers,
    TutorialProgress TutorialProgress,
    VideoAdsManager Films,
    RideStories RideStories,
    LandChests LandChests)
{
    /// <summary>
    /// Built once, when the record is constructed. A copy made with a "with" expression keeps this
    /// same object, even if Properties is replaced.
    /// </summary>
    public AnimalNames AnimalNames { get; } = new(Properties.AnimalsProperties);
}
