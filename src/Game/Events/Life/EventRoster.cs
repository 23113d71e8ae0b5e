namespace Brambleholt.Events;

/// <summary>Every event that the park knows of: coming, running, or over but not yet past its last day.</summary>
public sealed class EventRoster : IStorable, IReleasable
{
    private const string EventOrganizersKey = "EventOrganizers";

    private readonly StorageDictionary _storage;
    private readonly EventDirector _director;
    private readonly EventDependencies _dependencies;
    private readonly List<EventOrganizer> _organizers = [];
    private List<EventOrganizer>? _displayed;

    public EventRoster(StorageDictionary storage, EventDirector director, EventDependencies dependencies)
    {
        (_storage, _director, _dependencies) = (storage, director, dependencies);
        foreach (var node in storage.GetModels(EventOrganizersKey, static node => node))
            if (EventFactory.TryRestoreOrganizer(node, this, director, dependencies, out var organizer)) Add(organizer);
        director.EventStateChangedEvent += OnEventStateChanged;
    }

    /// <summary>One has come, gone, or taken a step.</summary>
    public event Action<EventOrganizer>? EventOrganizerChangedEvent;

    public IReadOnlyList<EventOrganizer> EventOrganizers => _organizers;

    /// <summary>Those that the display has buttons for: first those that run, of these the ones that want most, then the ones that end soonest.</summary>
    public IReadOnlyList<EventOrganizer> DisplayedEventOrganizers => _displayed ??= [.. _organizers
        .Where(static organizer => organizer.IsDisplayed)
        .OrderBy(static organizer => (organizer.State != EventOrganizerState.Active, -organizer.DisplayPriority, organizer.Specs.EndDate))];

    /// <summary>Everybody finds his running event again. Nothing begins before what ended meanwhile is paid.</summary>
    public void Initialize()
    {
        foreach (var organizer in _organizers.ToArray()) organizer.Initialize();
    }

    public void Advance()
    {
        // One whose days are over leaves the list.
        foreach (var organizer in _organizers.ToArray()) organizer.Advance();
    }

    /// <summary>Tells an event its new dates, or begins it anew if it can't follow them. Answers only a new one; it is to be initialized.</summary>
    public EventOrganizer? CreateOrUpdateEventOrganizer(EventType type, EventOrganizerSpecs specs)
    {
        if (FindEventOrganizerById(specs.Identifier) is { } known)
        {
            if (known.EventType == type && known.UpdateSpecs(specs)) return null;
            known.Cancel();
        }

        if (EventFactory.CreateOrganizer(type, new EventOrganizerSeed(new StorageDictionary(), specs, this, _director, _dependencies)) is not { } organizer) return null;
        Add(organizer);
        TellChanged(organizer);
        return organizer;
    }

    public EventOrganizer? FindEventOrganizerById(string identifier) => _organizers.Find(organizer => organizer.Identifier == identifier);

    /// <summary>Whether of all that wait for their turn this one ends first.</summary>
    public bool IsFirstAwaitingEventOrganizer(EventOrganizer organizer, Func<EventOrganizer, bool> isWaiting) => organizer == _organizers
        .Where(other => other.EventType == organizer.EventType && isWaiting(other))
        .MinBy(static other => other.Specs.EndDate);

    public bool HasAnyActiveEvent(IReadOnlyList<EventType> excluded) =>
        _organizers.Exists(organizer => organizer.State == EventOrganizerState.Active && !excluded.Contains(organizer.EventType));

    public bool HasScheduledEvents(IReadOnlyList<EventType> excluded, double daysLimit = double.PositiveInfinity) => _organizers.Exists(organizer =>
        organizer.State is EventOrganizerState.Pending or EventOrganizerState.PreStart
        && !excluded.Contains(organizer.EventType)
        && organizer.EventStartProcess is { HasTimeLeft: true } process
        && process.TimeLeft.TotalDays <= daysLimit);

    public void Release()
    {
        foreach (var organizer in _organizers) organizer.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(EventOrganizersKey, _organizers);
        return _storage;
    }

    private void Add(EventOrganizer organizer)
    {
        organizer.StateChangedEvent += OnStateChanged;
        _organizers.Add(organizer);
    }

    private void OnEventStateChanged(EventBase liveEvent)
    {
        if (liveEvent.State == EventState.Expired && FindEventOrganizerById(liveEvent.Identifier) is { } organizer) TellChanged(organizer);
    }

    private void TellChanged(EventOrganizer organizer)
    {
        _displayed = null;
        EventOrganizerChangedEvent?.Invoke(organizer);
    }

    private void OnStateChanged(EventOrganizer organizer)
    {
        var isOver = organizer.State is EventOrganizerState.Ended or EventOrganizerState.Cancelled;
        if (isOver) _organizers.Remove(organizer);
        TellChanged(organizer);
        if (!isOver) return;
        organizer.StateChangedEvent -= OnStateChanged;
        organizer.Release();
    }
}
