namespace Brambleholt.Quests;

/// <summary>What wishes are made from.</summary>
public sealed record WishDependencies(
    QuestFactory QuestFactory,
    GameState GameState,
    GameStats GameStats,
    IslandsManager IslandsManager,
    BuildingsManager BuildingsManager,
    HabitatGridObjectsManager HabitatGridObjectsManager,
    StarterSpeciesManager StarterSpeciesManager,
    RewardDistributor RewardDistributor,
    CurrencyRewardLevelSanitizer CurrencyRewardLevelSanitizer,
    StoryManager StoryManager,
    EventQuerier EventQuerier,
    VisitorQuestManager VisitorQuestManager,
    Properties Properties);
