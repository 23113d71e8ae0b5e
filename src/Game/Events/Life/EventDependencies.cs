namespace Brambleholt.Events;

/// <summary>All of the park that events work with.</summary>
public sealed record EventDependencies(
    Properties Properties,
    RoutineRunner RoutineRunner,
    RequestableAssets RequestableAssets,
    PopupManager PopupManager,
    LessonStatus LessonStatus,
    TutorialProgress TutorialProgress,
    GameState GameState,
    GameStats GameStats,
    IslandsManager IslandsManager,
    ParkVisits ParkVisits,
    RewardDistributor RewardDistributor,
    ActionBasedEventRewardSpawner RewardSpawner,
    QuestFactory QuestFactory,
    BoostsManager BoostsManager,
    VideoAdsManager Films,
    Avatars Avatars,
    Sales Sales,
    UninvitedOffers UninvitedOffers,
    ZooEntranceStylesManager EntranceStyles,
    NimbalServer? Server);

/// <summary>What a running event is made from.</summary>
/// <param name="Storage">Empty for one that begins.</param>
/// <param name="EndDate">For one that begins; the others remember theirs.</param>
public sealed record EventSeed(StorageDictionary Storage, EventSpecs Specs, DateTime? EndDate, EventDependencies Dependencies);

/// <summary>What an event's place in the calendar is made from.</summary>
/// <param name="Storage">Empty for one that the park hears of for the first time.</param>
public sealed record EventOrganizerSeed(
    StorageDictionary Storage, EventOrganizerSpecs Specs, EventRoster Roster, EventDirector Director, EventDependencies Dependencies);

/// <summary>How an event's window is to take its turn.</summary>
public record EventPopupRequestData(PopupSequence? PopupSequence = null, bool Enqueue = true, bool FirstInQueue = false);
