/*
 * Maps each event type to three functions that read its specs, build its organizer and build the
 * event itself. EventRoster and EventDirector use it both for new events and for those restored
 * from storage. Every path goes through Make, which looks up the type and turns an unknown one, or
 * an exception, into a log entry and null. Callers therefore have to handle null or false.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Events;

/// <summary>Makes events and their places in the calendar. A new kind of event adds its line here.</summary>
public static class EventFactory
{
    /// <summary>
    /// The functions run only when called, so filling the table builds no event. A type entered
    /// twice would not fail: with this initializer the later entry replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<EventType, EventKind> Kinds = new()
    {
        [EventType.EmergencyExpansions] = new(
            node => new EmergencyExpansionsEventSpecs(node), seed => new EmergencyExpansionsEventOrganizer(seed), seed => new EmergencyExpansionsEvent(seed)),
        [EventType.OrderCenter] = new(
            node => new OrderCenterEventSpecs(node), seed => new OrderCenterEventOrganizer(seed), seed => new OrderCenterEvent(seed)),
        [EventType.AdventCalendar] = new(
            node => new AdventCalendarEventSpecs(node), seed => new AdventCalendarEventOrganizer(seed), seed => new AdventCalendarEvent(seed)),
        [EventType.Leaderboard] = new(
            node => new LeaderboardEventSpecs(node), seed => new LeaderboardEventOrganizer(seed), seed => new LeaderboardEvent(seed)),
        [EventType.MunchingMadness] = new(
            node => new MunchingMadnessEventSpecs(node), seed => new MunchingMadnessEventOrganizer(seed), seed => new MunchingMadnessEvent(seed)),
        [EventType.CurrencyIAPSale] = new(
            node => new CurrencySaleEventSpecs(node), seed => new CurrencySaleEventOrganizer(seed), seed => new CurrencySaleEvent(seed)),
        [EventType.SingleIAPSale] = new(
            node => new SingleProductSaleEventSpecs(node), seed => new SingleProductSaleEventOrganizer(seed), seed => new SingleProductSaleEvent(seed)),
        [EventType.ContentPack] = new(
            node => new ContentPackEventSpecs(node), seed => new ContentPackEventOrganizer(seed), seed => new ContentPackEvent(seed)),
        [EventType.ZooEntranceStyleSale] = new(
            node => new EntranceStyleSaleEventSpecs(node), seed => new EntranceStyleSaleEventOrganizer(seed), seed => new EntranceStyleSaleEvent(seed)),
        [EventType.ParkFestival] = Festival(MilestonesEventKind.ParkFestival),
        [EventType.AdventureLand] = Festival(MilestonesEventKind.AdventureLand),
        [EventType.MiningMadness] = Festival(MilestonesEventKind.MiningMadness),
    };

    /// <summary>None for a kind that nobody knows, or whose numbers make no sense: an event costs itself, not the park.</summary>
    public static EventOrganizer? CreateOrganizer(EventType type, EventOrganizerSeed seed) => Make(() => type, kind => kind.CreateOrganizer(seed));

    public static EventBase? CreateEvent(EventType type, EventSeed seed) => Make(() => type, kind => kind.CreateEvent(seed));

    /// <summary>
    /// EventRoster calls this from its constructor, so the roster passed on holds only the
    /// organizers restored before this one.
    /// </summary>
    public static bool TryRestoreOrganizer(
        StorageDictionary storage, EventRoster roster, EventDirector director, EventDependencies dependencies, [NotNullWhen(true)] out EventOrganizer? organizer)
    {
        organizer = Make(() => storage.GetEnum(EventOrganizer.EventTypeKey, EventType.None), kind => kind.CreateOrganizer(new EventOrganizerSeed(
            storage,
            new EventOrganizerSpecs(storage.GetStorageDict(EventOrganizer.EventOrganizerSpecsKey), kind.ReadSpecs),
            roster,
            director,
            dependencies)));
        return organizer is not null;
    }

    public static bool TryRestoreEvent(StorageDictionary storage, EventDependencies dependencies, [NotNullWhen(true)] out EventBase? liveEvent)
    {
        // A record without a type reads as None, which has no entry in Kinds, so Find logs it and
        // the answer is false. The end date is null here, whereas EventDirector.StartEvent passes
        // one for a new event.
        liveEvent = Make(() => storage.GetEnum(EventBase.EventTypeKey, EventType.None), kind => kind.CreateEvent(
            new EventSeed(storage, kind.ReadSpecs(storage.GetStorageDict(EventBase.EventSpecsKey)), EndDate: null, dependencies)));
        return liveEvent is not null;
    }

    /// <summary>
    /// The festivals share their classes and differ here only in the kind given to the specs;
    /// organizer and event get nothing but the seed.
    /// </summary>
    private static EventKind Festival(MilestonesEventKind kind) =>
        new(node => new MilestonesEventSpecs(node, kind), seed => new MilestonesEventOrganizer(seed), seed => new MilestonesEvent(seed));

    /// <summary>
    /// The type comes as a function so that reading it from storage happens inside the try as well;
    /// read by the caller beforehand, a failure would escape.
    /// </summary>
    private static T? Make<T>(Func<EventType> getType, Func<EventKind, T> make) where T : class
    {
        try
        {
            return Find(getType()) is { } kind ? make(kind) : null;
        }
        catch (Exception exception)
        {
            Log.Error($"An {typeof(T).Name} makes no sense and is dropped: {exception}");
            return null;
        }
    }

    private static EventKind? Find(EventType type)
    {
        if (Kinds.TryGetValue(type, out var kind)) return kind;
        Log.Error($"[EventFactory] There is no event of type '{type}'.");
        return null;
    }

    /// <summary>
    /// The three belong together: what ReadSpecs returns reaches CreateOrganizer and CreateEvent
    /// through their seeds, so an entry must not mix functions of different event types.
    /// </summary>
    private sealed record EventKind(
        Func<StorageDictionary, EventSpecs> ReadSpecs, Func<EventOrganizerSeed, EventOrganizer> CreateOrganizer, Func<EventSeed, EventBase> CreateEvent);
}
