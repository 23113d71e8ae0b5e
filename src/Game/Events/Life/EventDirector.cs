/*
 * Holds the events in play in one list, restores them from storage, starts new ones through
 * EventFactory and answers lookups by type, state, currency or identifier. The constructor only
 * builds and subscribes; Initialize has to follow before restored events are brought into play. An
 * event leaves the list solely through OnEventStateChanged, once its state is Ended or Cancelled,
 * so loops that may change states walk a copy.
 */
namespace Brambleholt.Events;

/// <summary>Keeps the events that are being played.</summary>
public sealed class EventDirector : IStorable, IReleasable
{
    private const string EventsKey = "Events";

    /// <summary>Money that only events give.</summary>
    private static readonly CurrencyType[] EventCurrencies =
    [
        CurrencyType.ParkFestivalEventPoint,
        CurrencyType.AdventureLandEventPoint,
        CurrencyType.LeaderboardEventPoint,
        CurrencyType.MiningMadnessEventPoint,
        CurrencyType.MiningMadnessEventResource,
        CurrencyType.MiningMadnessEventFirstMaterial,
        CurrencyType.MiningMadnessEventSecondMaterial,
        CurrencyType.MiningMadnessEventThirdMaterial,
    ];

    private readonly StorageDictionary _storage;
    private readonly EventDependencies _dependencies;
    private readonly List<EventBase> _events;

    public EventDirector(StorageDictionary storage, EventDependencies dependencies)
    {
        (_storage, _dependencies) = (storage, dependencies);
        // TryRestoreEvent answers false rather than throwing, so a record that can't be read
        // doesn't stop the others from loading.
        _events = storage.GetModelsWithoutNulls<EventBase>(EventsKey, (node, out liveEvent) => EventFactory.TryRestoreEvent(node, dependencies, out liveEvent));
        // Subscribed before Initialize runs, so that an event that ends during it is still taken
        // off the list.
        foreach (var liveEvent in _events) liveEvent.StateChangedEvent += OnEventStateChanged;
    }

    public event Action<EventBase>? EventAddedEvent;

    public event Action<EventBase>? EventRemovedEvent;

    public event Action<EventBase>? EventStateChangedEvent;

    public IReadOnlyList<EventBase> Events => _events;

    public static bool IsEventCurrency(CurrencyType type) => EventCurrencies.Contains(type);

    public void Initialize()
    {
        // One that ends as it begins leaves the list.
        foreach (var liveEvent in _events.ToArray()) TryInitialize(liveEvent);
        ExpireOverdue();
    }

    /// <summary>Their own clocks would do the same within a moment.</summary>
    public void ExpireOverdue()
    {
        // An event without a process is passed over. The copy is needed because expiring may lead
        // on to Ended, which removes the event from the list during the loop.
        foreach (var liveEvent in _events.ToArray())
            if (liveEvent.EventProcess is { IsRunning: true, HasTimeLeft: false }) liveEvent.TryExpireEvent();
    }

    public EventBase? StartEvent(EventType type, DateTime endDate, EventSpecs specs)
    {
        if (EventFactory.CreateEvent(type, new EventSeed(new StorageDictionary(), specs, endDate, _dependencies)) is not { } liveEvent) return null;
        // Subscribed and listed before it is initialized: if that fails, Cancel can reach
        // OnEventStateChanged, which does the removal. The caller then gets null and
        // EventAddedEvent stays silent.
        liveEvent.StateChangedEvent += OnEventStateChanged;
        _events.Add(liveEvent);
        if (!TryInitialize(liveEvent)) return null;
        EventAddedEvent?.Invoke(liveEvent);
        Analytics.EventStarted(liveEvent.Identifier, type);
        return liveEvent;
    }

    /// <summary>Ordinary money can always be earned; an event's only while an event takes it.</summary>
    public bool IsCurrencyAvailable(CurrencyType type, out EventBase? source)
    {
        // Ordinary money gives a null source and true; event money that no event takes gives a
        // null source and false. So a null source alone doesn't mean unavailable.
        source = IsEventCurrency(type) ? GetEvent<EventBase>(liveEvent => liveEvent.CanEarnEventCurrencyOfType(type)) : null;
        return source is not null || !IsEventCurrency(type);
    }

    /// <summary>What belongs to a festival is worth nothing where it leads to no gift any more.</summary>
    public bool IsCurrencySold(CurrencyType type) =>
        !IsEventCurrency(type) || GetActiveEvent<MilestonesEvent>(festival => festival.SellsCurrencies && festival.IsEventCurrency(type)) is not null;

    /// <summary>Of several, the one that ends first.</summary>
    public T? GetEvent<T>(Func<T, bool>? predicate = null) where T : class => _events
        .OfType<T>()
        .Where(liveEvent => predicate is null || predicate(liveEvent))
        .MinBy(static liveEvent => (liveEvent as EventBase)?.EventProcess?.RemainingTimeSeconds ?? 0.0);

    /// <summary>
    /// The state is tested first, so the predicate sees only active events; an object that isn't an
    /// EventBase never matches.
    /// </summary>
    public T? GetActiveEvent<T>(Func<T, bool>? predicate = null) where T : class =>
        GetEvent<T>(liveEvent => liveEvent is EventBase { State: EventState.Active } && (predicate is null || predicate(liveEvent)));

    public EventBase? GetEventById(string identifier) => _events.Find(liveEvent => liveEvent.Identifier == identifier);

    public void Release()
    {
        foreach (var liveEvent in _events) liveEvent.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(EventsKey, _events);
        return _storage;
    }

    /// <summary>An event that can't be played costs itself, not the park.</summary>
    private bool TryInitialize(EventBase liveEvent)
    {
        try
        {
            liveEvent.Initialize();
            // Expired counts as success: such an event stays listed until it is Ended or
            // Cancelled. One that is already Ended here makes StartEvent return null.
            return liveEvent.State is EventState.Active or EventState.Expired;
        }
        catch (Exception exception)
        {
            Log.Error($"The event {liveEvent.Identifier} can't be played and is dropped: {exception}");
            liveEvent.Cancel();
            return false;
        }
    }

    private void OnEventStateChanged(EventBase liveEvent)
    {
        var popups = _dependencies.PopupManager;
        foreach (var open in popups.OpenedPopupRequests.OfType<EventPopupRequest>().Where(request => request.Event == liveEvent && !request.IsValid).ToArray()) popups.ClosePopup(open);
        // The event is still listed here, even in its final state. EventRemovedEvent follows only
        // after the removal, and Release comes last, so listeners get the event before it is
        // released.
        EventStateChangedEvent?.Invoke(liveEvent);
        if (liveEvent.State is not (EventState.Ended or EventState.Cancelled)) return;
        liveEvent.StateChangedEvent -= OnEventStateChanged;
        _events.Remove(liveEvent);
        if (liveEvent.State == EventState.Ended) Analytics.EventCompleted(liveEvent.Identifier, liveEvent.EventType);
        EventRemovedEvent?.Invoke(liveEvent);
        liveEvent.Release();
    }
}
