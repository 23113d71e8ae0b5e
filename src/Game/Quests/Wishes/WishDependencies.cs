namespace Brambleholt.Quests;

/// <summary>What wishes are made from.</summary>
public sealed record WishDependencies(
    QuestFactory QuestFactory,
    GameState GameState,
    GameStats GameStats,
    IslandsManager IslandsManager,
    BuildingsManager BuildingsManager,
    HabitatGridObjectsManager HabitatGridObjectsManager,
    RewardDistributor RewardDistributor,
    CurrencyRewardLevelSanitizer CurrencyRewardLevelSanitizer,
    Properties Properties);
