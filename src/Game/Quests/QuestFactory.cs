namespace Brambleholt.Quests;

/// <summary>Makes quests of every kind, for whoever hands them out, and knows what they say and where they lead.</summary>
public sealed class QuestFactory(
    GameState gameState,
    GameStats gameStats,
    GameEventSequenceManager gameEventSequenceManager,
    IslandsManager islands,
    Properties properties,
    WayFinder wayFinder,
    VideoAdsManager films)
{
    public QuestSources Sources { get; } = new(gameState, gameStats, islands, properties);

    public GameState GameState => gameState;

    public WayFinder WayFinder => wayFinder;

    public VideoAdsManager Films => films;

    public QuestOpportunities Opportunities { get; } = new(gameState, gameStats, islands, properties);

    /// <summary>None when the balance data don't say what it is about: it would never end.</summary>
    /// <param name="target">Made with the quest's node for it, in which it may stand already.</param>
    public Quest? Create(
        StorageDictionary storage, QuestProperties quest, QuestProgressOriginType origin, Func<StorageDictionary, QuestTarget> target, CurrenciesEarnedReason earnedReason)
    {
        if (QuestKinds.Find(quest.QuestType) is not { } kind || kind.Count(Sources, quest.Subject) is not { } count)
        {
            Log.Error($"The quest '{quest.Identifier}' doesn't say what '{quest.QuestType}' is about.");
            return null;
        }

        var made = new Quest(storage, quest, kind, count, origin, target, earnedReason, this);
        if (quest.Subject.CreatesProblems && made.State == QuestState.InProgress)
            islands.CurrentIsland?.WalkerSpawnerManager.LetGuestsNeedHelp(made.TargetAmount - made.Progress);
        return made;
    }

    /// <summary>Closes what is open and takes the player to where it can be done.</summary>
    public bool ShowWay(QuestProperties quest) => ShowWay(quest.QuestType, quest.Subject);

    public bool ShowWay(QuestType type, QuestSubject? subject = null) =>
        QuestKinds.Find(type)?.Way?.Invoke(subject ?? QuestSubject.Anything) is { } way && wayFinder.Follow(way, subject?.Island);

    public bool ShowWay(ActionType action) => ToQuestType(action) is { } type && ShowWay(type);

    /// <summary>The quest that asks for what an event rewards.</summary>
    public static QuestType? ToQuestType(ActionType action) => action switch
    {
        ActionType.CollectAppeal => QuestType.CollectAppeal,
        ActionType.CollectProfit => QuestType.CollectProfit,
        ActionType.BuildDecorations => QuestType.BuildDecoration,
        ActionType.FulfillAttractionNeeds => QuestType.FulfillAttractionNeeds,
        ActionType.FulfillAnimalNeeds => QuestType.FeedAnimals,
        ActionType.WaterFlowers => QuestType.WaterFlowers,
        ActionType.EmptyTrashCans => QuestType.EmptyTrashcan,
        ActionType.GuideVisitors => QuestType.GuideVisitors,
        ActionType.CleanPark => QuestType.CleanPark,
        ActionType.UpgradeFacilities => QuestType.UpgradeFacilities,
        ActionType.HelpGuests => QuestType.HelpGuests,
        ActionType.HelpAngryGuests => QuestType.HelpAngryGuests,
        _ => null,
    };

    internal void ReportAchieved(Quest quest)
    {
        gameEventSequenceManager.LogEvent("quest_completed", new GameEventSequenceParameter("quest_name", quest.Identifier));
        gameStats.QuestStats.QuestCompleted(quest.Identifier, quest.TargetAmount);
    }

    internal void ReportCollected(Quest quest)
    {
        gameStats.QuestStats.QuestRewardClaimed(quest.Identifier);
        gameEventSequenceManager.LogEvent("quest_collected", new GameEventSequenceParameter("quest_name", quest.Identifier));
    }
}
