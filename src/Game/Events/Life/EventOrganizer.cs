namespace Brambleholt.Events;

/// <summary>
/// An event's place in the calendar. It waits until its day has come and the player is ready, has the director begin it, and
/// stays until the last day, so that nobody plays it twice.
/// </summary>
public abstract partial class EventOrganizer : IStorable
{
    public const string EventTypeKey = "EventType";
    public const string EventOrganizerSpecsKey = "EventOrganizerSpecs";

    private const string StateKey = "State";
    private const string ParticipatedKey = "Participated";
    private const string AnnouncementSeenKey = "StartAnnouncementSeen";
    private const string PreStartAnnouncementSeenKey = "PreStartAnnouncementSeen";

    private readonly StorageDictionary _storage;
    private readonly EventDirector _director;
    private readonly ConditionCollection _tryPreStartConditions;
    private readonly ConditionCollection _tryStartConditions;
    private RoutineAction? _preStartProcess;
    private RoutineAction? _startProcess;
    private RoutineAction? _endProcess;
    private EventBase? _event;

    protected EventOrganizer(EventOrganizerSeed seed)
    {
        (_storage, _director, Specs, Roster, Dependencies) = (seed.Storage, seed.Director, seed.Specs, seed.Roster, seed.Dependencies);
        State = _storage.GetEnum(StateKey, EventOrganizerState.Pending);
        ParticipatedInEvent = _storage.Get(ParticipatedKey, false);
        _isAnnounced = _isStartTold = _storage.Get(AnnouncementSeenKey, false);
        _isPreAnnounced = _isPreStartTold = _storage.Get(PreStartAnnouncementSeenKey, false);
        EventAsset = Dependencies.RequestableAssets.CreateHandle(Specs.EventSpecs.AssetKey);
        _tryPreStartConditions = new ConditionCollection(Advance);
        _tryStartConditions = new ConditionCollection(Advance);
        AddPreStartCondition(EventConditions.DaysPlayed(Specs.MinDaysPlayed, Dependencies.GameStats, Dependencies.RoutineRunner));
        AddPreStartCondition(EventConditions.PlayerLevel(Specs.UnlockLevel, Dependencies.GameState));
        AddPreStartCondition(EventConditions.NoActiveLesson(Dependencies.LessonStatus));
        AddStartCondition(EventConditions.AtHome(Dependencies.ParkVisits));
    }

    public event Action<EventOrganizer>? StateChangedEvent;

    public event Action? EventChangedEvent;

    public abstract EventType EventType { get; }

    public EventOrganizerSpecs Specs { get; private set; }

    public string Identifier => Specs.Identifier;

    public EventOrganizerState State { get; private set; }

    public bool IsInitialized { get; private set; }

    /// <summary>The player has had the event.</summary>
    public bool ParticipatedInEvent { get; private set; }

    /// <summary>The event while it is played.</summary>
    public EventBase? Event
    {
        get => _event;
        private set
        {
            if (_event is not null)
            {
                _event.EventPopupRequestedEvent -= OnEventPopupRequested;
                _event.EventInfoPopupRequestedEvent -= OnEventInfoPopupRequested;
            }

            _event = value;
            if (value is not null)
            {
                value.EventPopupRequestedEvent += OnEventPopupRequested;
                value.EventInfoPopupRequestedEvent += OnEventInfoPopupRequested;
            }

            EventChangedEvent?.Invoke();
        }
    }

    public RequestableAsset? EventAsset { get; }

    /// <summary>Counts down to the start.</summary>
    public IRoutineAction? EventStartProcess => _startProcess;

    /// <summary>Counts down to the end.</summary>
    public IRoutineAction? EventEndProcess => _endProcess;

    /// <summary>What counts at the moment: the time until it begins, or what is left of it.</summary>
    public IRoutineAction? CurrentProcess => State switch
    {
        EventOrganizerState.PreStart => _startProcess,
        EventOrganizerState.Active => Event?.EventProcess,
        _ => null,
    };

    public Condition? FirstAwaitingTryPreStartCondition => _tryPreStartConditions.FindFirstAwaiting();

    /// <summary>The reason under which the event's gifts are counted.</summary>
    public virtual CurrenciesEarnedReason EarnedReason => CurrenciesEarnedReason.LiveOpsEvent;

    /// <summary>Whether the display has a button for it before it begins.</summary>
    public virtual bool ShowPreStartEventButton => false;

    public bool IsDisplayed => !EventCalendarPopupRequest.ExcludedEventTypes.Contains(EventType) && State switch
    {
        EventOrganizerState.Active => Event is { IsEventVisible: true },
        EventOrganizerState.PreStart => ShowPreStartEventButton,
        _ => false,
    };

    /// <summary>Of many running events the display shows those that want most.</summary>
    public virtual int DisplayPriority => 1;

    protected EventRoster Roster { get; }

    protected EventDependencies Dependencies { get; }

    private static DateTime Now => AntiCheatDateTime.UtcNow;

    /// <summary>Whether another event, which is running, does just the same, so that this one has to wait for it.</summary>
    public virtual bool IsMatchingActiveEvent(EventOrganizer other) =>
        other != this && other.EventType == EventType && other.State == EventOrganizerState.Active;

    /// <summary>Once, when the rest of the park is there.</summary>
    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        _director.EventRemovedEvent += OnEventRemoved;
        if (State == EventOrganizerState.Active)
        {
            Event = _director.GetEventById(Identifier);
            if (Event is null) ChangeState(EventOrganizerState.Expired);
        }

        SetClocks();
    }

    /// <summary>Goes as far as the day and the park allow. The player hears how the last event ended before he hears of the next.</summary>
    public void Advance()
    {
        if (!IsInitialized) return;
        _director.ExpireOverdue();
        if (State == EventOrganizerState.Pending) TryPreStartEvent();
        if (State == EventOrganizerState.PreStart) AnnounceBeforeStart();
        if (State == EventOrganizerState.PreStart) TryStartEvent();
        if (State == EventOrganizerState.Active) AnnounceStart();
        if (Now >= Specs.EndDate && State is EventOrganizerState.Pending or EventOrganizerState.PreStart or EventOrganizerState.Expired)
            ChangeState(EventOrganizerState.Ended);
    }

    /// <summary>False when the event can't become what the new specs say: then it has to make way for a new one.</summary>
    public bool UpdateSpecs(EventOrganizerSpecs specs)
    {
        if (specs == Specs) return true;
        if (specs.Identifier != Specs.Identifier || specs.EventSpecs.GetType() != Specs.EventSpecs.GetType() || !CanUpdateSpecs(specs)) return false;
        Specs = specs;
        Event?.UpdateSpecs(specs.EventSpecs, specs.EndDate);
        SetClocks();
        Advance();
        return true;
    }

    public void Cancel()
    {
        if (State == EventOrganizerState.Cancelled) return;
        var running = Event;
        Event = null;
        _director.EventRemovedEvent -= OnEventRemoved;
        running?.Cancel();
        ChangeState(EventOrganizerState.Cancelled);
    }

    public virtual void Release()
    {
        _director.EventRemovedEvent -= OnEventRemoved;
        _tryPreStartConditions.Dispose();
        _tryStartConditions.Dispose();
        foreach (var process in new[] { _preStartProcess, _startProcess, _endProcess }) process?.CancelAction();
        Event = null;
        EventAsset?.Dispose();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(StateKey, State);
        _storage.SetEnum(EventTypeKey, EventType);
        _storage.Set(ParticipatedKey, ParticipatedInEvent);
        _storage.Set(AnnouncementSeenKey, _isStartTold);
        _storage.Set(PreStartAnnouncementSeenKey, _isPreStartTold);
        Specs.Write(_storage.GetStorageDict(EventOrganizerSpecsKey));
        return _storage;
    }

    protected void AddPreStartCondition(Condition condition) => _tryPreStartConditions.Add(condition);

    protected void AddStartCondition(Condition condition) => _tryStartConditions.Add(condition);

    /// <summary>Most events need the festival ground, and only one of a kind runs at a time.</summary>
    protected void AddFestivalConditions(bool oneAtATime = true)
    {
        AddPreStartCondition(EventConditions.FestivalGround(Dependencies.Properties.AllEventsProperties.FestivalTerrainUnlockLevel, Dependencies.GameState));
        if (oneAtATime) AddStartCondition(EventConditions.NoMatchingEvent(Roster, this));
    }

    private void TryPreStartEvent()
    {
        if (Now >= Specs.EndDate || Specs.PreStartDate > Now || !_tryPreStartConditions.TryPassConditions()) return;
        ChangeState(EventOrganizerState.PreStart);
    }

    private void TryStartEvent()
    {
        if (Now < Specs.StartDate || Now >= Specs.EndDate || !_tryStartConditions.TryPassConditions()) return;
        ParticipatedInEvent = true;
        // One that can't be played isn't tried again.
        Event = _director.StartEvent(EventType, Specs.EndDate, Specs.EventSpecs);
        ChangeState(Event is null ? EventOrganizerState.Expired : EventOrganizerState.Active);
    }

    /// <summary>What has begun stays begun, and what is over stays over.</summary>
    private bool CanUpdateSpecs(EventOrganizerSpecs specs) => State switch
    {
        EventOrganizerState.Expired or EventOrganizerState.Ended => specs.EndDate == Specs.EndDate || specs.EndDate <= Now,
        EventOrganizerState.Active => specs.StartDate == Specs.StartDate && specs.EndDate == Specs.EndDate || specs.StartDate <= Now && specs.EndDate > Now,
        EventOrganizerState.PreStart => specs.PreStartDate == Specs.PreStartDate || !(specs.PreStartDate > Now),
        EventOrganizerState.Cancelled => false,
        _ => true,
    };

    private void OnEventRemoved(EventBase liveEvent)
    {
        if (State != EventOrganizerState.Active || liveEvent != Event) return;
        Event = null;
        ChangeState(EventOrganizerState.Expired);
        Advance();
    }

    private void ChangeState(EventOrganizerState state)
    {
        _tryPreStartConditions.Reset();
        _tryStartConditions.Reset();
        State = state;
        StateChangedEvent?.Invoke(this);
    }

    private void SetClocks()
    {
        SetClock(ref _preStartProcess, Specs.PreStartDate);
        SetClock(ref _startProcess, Specs.StartDate);
        SetClock(ref _endProcess, Specs.EndDate);
    }

    private void SetClock(ref RoutineAction? process, DateTime? date)
    {
        if (process?.EndTime is not null && process.EndTime == date) return;
        process?.CancelAction();
        process = date > Now ? new RoutineAction(Dependencies.RoutineRunner, date.Value, Advance) : null;
    }
}
