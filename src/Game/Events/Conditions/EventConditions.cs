/*
 * Builds Conditions, each pairing a test of the fact as it is now with a function that starts
 * watching and answers the action that ends it. Condition runs the test again at a call back, so a
 * watch may call too often without harm, but a change it misses leaves the event waiting. Whatever
 * is subscribed must be the same handler that is later removed, or the watch would outlive its
 * Condition. A passed condition stays passed unless IsLasting is set to false.
 */
namespace Brambleholt.Events;

/// <summary>The facts of the game that events wait for.</summary>
public static class EventConditions
{
    public const string FestivalGroundOpen = "FestivalGroundOpen";
    /// <summary>
    /// Given to the condition made by FirstOfKind, whose test also looks for this name in other
    /// organizers to find those that wait for the same turn.
    /// </summary>
    public const string FirstOfItsKind = "FirstOfItsKind";

    /// <summary>
    /// The watch is a timed action instead of an event: with 3 days it is set for the first play
    /// plus 3 days, and the day count is asked again when it calls back.
    /// </summary>
    public static Condition DaysPlayed(int days, GameStats gameStats, RoutineRunner routineRunner) => new(
        () => gameStats.TotalDaysSinceCleanGame >= days,
        changed => new RoutineAction(routineRunner, gameStats.FirstDateTimePlayed.AddDays(days), changed).CancelAction);

    /// <summary>A new level is celebrated before anything begins that it brings.</summary>
    public static Condition PlayerLevel(int level, GameState gameState) => new(() => gameState.SeenLevel >= level, WatchLevel(gameState));

    /// <summary>
    /// Tests and watches the same as PlayerLevel; the name is what lets others ask about this
    /// condition through IsConditionPassed.
    /// </summary>
    public static Condition FestivalGround(int unlockLevel, GameState gameState) =>
        new(() => gameState.SeenLevel >= unlockLevel, WatchLevel(gameState)) { Name = FestivalGroundOpen };

    public static Condition SessionsPlayed(int times, GameStats gameStats) => Tracked(gameStats.NumberOfTimesPlayed, played => played >= times);

    /// <summary>
    /// Once passed at 0 it counts for good, so a later purchase doesn't take it back. With a
    /// purchase already made, it holds the event up for as long as the count isn't 0.
    /// </summary>
    public static Condition NothingBoughtYet(GameStats gameStats) => Tracked(gameStats.IAPStats.NumberOfIAPsConsumed, static bought => bought == 0);

    public static Condition NoActiveLesson(LessonStatus lessons) => new(() => !lessons.IsActive, changed =>
    {
        lessons.ChangedEvent += changed;
        return () => lessons.ChangedEvent -= changed;
    });

    /// <summary>What begins leads to places in the own park.</summary>
    public static Condition AtHome(ParkVisits visits) => new(() => !visits.IsVisiting, changed =>
    {
        visits.VisitChangedEvent += changed;
        return () => visits.VisitChangedEvent -= changed;
    })
    {
        // Asked anew at each try: a player who was at home earlier but is visiting when a later
        // condition comes true has to return first.
        IsLasting = false,
    };

    /// <summary>There is land left to buy.</summary>
    public static Condition LandLeft(IslandsManager islandsManager) => new(() => !islandsManager.HasUnlockedAllExpansions, changed =>
    {
        islandsManager.AnyExpansionUnlockedEvent += changed;
        return () => islandsManager.AnyExpansionUnlockedEvent -= changed;
    });

    public static Condition IslandLeft(IslandsManager islandsManager) => new(() => islandsManager.IslandsUnlocked < islandsManager.Islands.Count, changed =>
    {
        // The event hands over an island that the test doesn't need. A named function drops it and
        // can be unsubscribed again, which a second, separate lambda could not.
        void OnUnlocked(IslandId island) => changed();
        islandsManager.IslandUnlockedEvent += OnUnlocked;
        return () => islandsManager.IslandUnlockedEvent -= OnUnlocked;
    });

    public static Condition LookAvailable(RequestableAsset asset) => new(() => asset.Downloaded, changed =>
    {
        asset.AssetDownloadedEvent += changed;
        // Watching is also what starts the download. A collection watches just its first missing
        // condition, so the conditions added before this one put the download off until they have
        // passed.
        asset.DownloadAsset();
        return () => asset.AssetDownloadedEvent -= changed;
    });

    /// <summary>No such window is open or waits for its turn.</summary>
    public static Condition PopupClosed<T>(PopupManager popupManager) where T : PopupRequest => new(() => !popupManager.IsPopupRequested<T>(), changed =>
    {
        // The closing of another kind of popup calls back as well; the test for T then decides.
        void OnClosed(PopupRequest request, bool instant) => changed();
        popupManager.PopupClosedEvent += OnClosed;
        return () => popupManager.PopupClosedEvent -= OnClosed;
    });

    /// <summary>
    /// The state must be equal at the moment of the test; one that has already moved on to another
    /// state doesn't count.
    /// </summary>
    public static Condition State(EventBase liveEvent, EventState state) => new(() => liveEvent.State == state, changed =>
    {
        void OnChanged(EventBase changedEvent) => changed();
        liveEvent.StateChangedEvent += OnChanged;
        return () => liveEvent.StateChangedEvent -= OnChanged;
    });

    /// <summary>Nobody else does just the same already.</summary>
    public static Condition NoMatchingEvent(EventRoster roster, EventOrganizer organizer) =>
        new(() => !roster.EventOrganizers.Any(organizer.IsMatchingActiveEvent), Watch(roster));

    /// <summary>Of those that wait for their turn, the one that ends first has it.</summary>
    public static Condition FirstOfKind(EventRoster roster, EventOrganizer organizer) => new(
        () => roster.EventOrganizers.All(other =>
                other.EventType != organizer.EventType
                || other == organizer
                || other is { IsInitialized: true, State: EventOrganizerState.Pending })
            && roster.IsFirstAwaitingEventOrganizer(organizer, other => other.FirstAwaitingTryPreStartCondition is { Name: FirstOfItsKind } || other == organizer),
        Watch(roster))
    {
        // The test above lets those compete whose first missing condition bears this name, along
        // with the organizer itself. The turn can pass to another while this one waits for
        // something else, so it isn't lasting.
        Name = FirstOfItsKind,
        IsLasting = false,
    };

    /// <summary>
    /// The test reads the property's current value both when tried and when called back, so the
    /// values that the event hands over are ignored.
    /// </summary>
    public static Condition Tracked<T>(TrackedPropertyReadOnly<T> property, Func<T, bool> holds) => new(() => holds(property.Value), changed =>
    {
        void OnChanged(T oldValue, T newValue) => changed();
        property.ValueChangedEvent += OnChanged;
        return () => property.ValueChangedEvent -= OnChanged;
    });

    /// <summary>
    /// Calling this subscribes nothing yet; it answers the function that does so once a Condition
    /// starts to wait.
    /// </summary>
    private static Func<Action, Action> WatchLevel(GameState gameState) => changed =>
    {
        void OnLevelledUp(int level) => changed();
        gameState.VisuallyLevelledUpEvent += OnLevelledUp;
        return () => gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
    };

    private static Func<Action, Action> Watch(EventRoster roster) => changed =>
    {
        void OnChanged(EventOrganizer other) => changed();
        roster.EventOrganizerChangedEvent += OnChanged;
        return () => roster.EventOrganizerChangedEvent -= OnChanged;
    };
}
