namespace Brambleholt.Events;

/// <summary>
/// An event while it is played. When its time is up it expires, and it ends as soon as nothing of it is left to be done. The
/// director keeps it; its organizer opens its windows.
/// </summary>
public abstract class EventBase : IStorable
{
    public const string EventTypeKey = "EventType";
    public const string EventSpecsKey = "EventSpecs";

    private const string StateKey = "State";
    private const string EventProcessKey = "EventProcess";

    private readonly ConditionCollection _tryEndConditions;
    private RoutineAction? _eventEndProcess;
    private RoutineAction? _farewellEnd;

    protected EventBase(EventSeed seed)
    {
        (Storage, Specs, Dependencies) = (seed.Storage, seed.Specs, seed.Dependencies);
        _tryEndConditions = new ConditionCollection(TryEndEvent);
        State = Storage.GetEnum(StateKey, EventState.Active);
        EventAsset = Dependencies.RequestableAssets.CreateHandle(Specs.AssetKey);
        if (seed.EndDate is { } end) _eventEndProcess = new RoutineAction(Dependencies.RoutineRunner, end, OnTimeIsUp);
        else if (Storage.TryGetStorageDict(EventProcessKey, out var node)) _eventEndProcess = new RoutineAction(node, Dependencies.RoutineRunner, OnTimeIsUp);
    }

    public event Action<EventBase>? StateChangedEvent;

    public event Action<EventBase, EventPopupRequestData>? EventPopupRequestedEvent;

    public event Action<EventBase, EventPopupRequestData>? EventInfoPopupRequestedEvent;

    public event Action? CollectableChangedEvent;

    public abstract EventType EventType { get; }

    public string Identifier => Specs.Identifier;

    public EventSpecs Specs { get; private set; }

    public EventState State { get; private set; }

    /// <summary>Counts down to the end, while there is time left.</summary>
    public IRoutineAction? EventProcess => _eventEndProcess;

    public RequestableAsset? EventAsset { get; private set; }

    /// <summary>Money that only this event gives.</summary>
    public virtual IReadOnlyList<CurrencyType> EventCurrencies => [];

    /// <summary>Whether the display has a button for it.</summary>
    public virtual bool IsEventVisible => State is EventState.Active or EventState.Expired;

    /// <summary>It only wants to sell something: nobody is interrupted for that.</summary>
    public virtual bool IsOffer => false;

    /// <summary>How much of it can be collected now.</summary>
    public virtual int CollectableAmount => 0;

    /// <summary>How much of the way to its next gift is done; null where nothing leads to one.</summary>
    public virtual float? WayToNextGift => null;

    protected StorageDictionary Storage { get; }

    protected EventDependencies Dependencies { get; }

    public virtual bool CanEarnEventCurrencyOfType(CurrencyType type) => EventCurrencies.Contains(type);

    public bool IsEventCurrency(CurrencyType type) => EventCurrencies.Contains(type);

    /// <summary>Once, when everything else is there. Whoever comes back to an event that has expired meets it where he left it.</summary>
    public virtual void Initialize()
    {
        if (State == EventState.Expired) OnExpired();
    }

    public void RequestEventPopup(EventPopupRequestData? data = null) => EventPopupRequestedEvent?.Invoke(this, data ?? new EventPopupRequestData());

    public void RequestEventInfoPopup(EventPopupRequestData? data = null) => EventInfoPopupRequestedEvent?.Invoke(this, data ?? new EventPopupRequestData());

    /// <summary>The calendar has thought better of it.</summary>
    public void UpdateSpecs(EventSpecs specs, DateTime endDate)
    {
        if (specs.AssetKey != Specs.AssetKey)
        {
            EventAsset?.Dispose();
            EventAsset = Dependencies.RequestableAssets.CreateHandle(specs.AssetKey);
        }

        Specs = specs;
        _eventEndProcess?.Reschedule(endDate);
        OnSpecsChanged();
    }

    public void TryExpireEvent()
    {
        if (State != EventState.Active) return;
        StopClock();
        State = EventState.Expired;
        OnExpiring();
        StateChangedEvent?.Invoke(this);
        OnExpired();
    }

    public void TryEndEvent()
    {
        if (State != EventState.Expired || !_tryEndConditions.TryPassConditions()) return;
        State = EventState.Ended;
        OnEnded();
        StateChangedEvent?.Invoke(this);
    }

    public void Cancel()
    {
        if (State is EventState.Ended or EventState.Cancelled) return;
        _tryEndConditions.Reset();
        StopClock();
        State = EventState.Cancelled;
        OnEnded();
        StateChangedEvent?.Invoke(this);
    }

    public virtual void Release()
    {
        _tryEndConditions.Dispose();
        StopClock();
        _farewellEnd?.CancelAction();
        EventAsset?.Dispose();
    }

    public virtual StorageDictionary Serialize()
    {
        Storage.SetEnum(EventTypeKey, EventType);
        Storage.SetEnum(StateKey, State);
        Storage.SetOrRemove(EventProcessKey, _eventEndProcess);
        Specs.Write(Storage.GetStorageDict(EventSpecsKey));
        return Storage;
    }

    protected void FireCollectableChanged() => CollectableChangedEvent?.Invoke();

    protected void AddEndCondition(Condition condition) => _tryEndConditions.Add(condition);

    /// <summary>Whoever leaves the game open may be away for weeks: the next event of the kind doesn't wait until he has heard of this one.</summary>
    protected void TellFarewell(PopupRequest farewell, DateTime end)
    {
        Dependencies.PopupManager.TellLater(farewell);
        _farewellEnd = new RoutineAction(Dependencies.RoutineRunner, end, () =>
        {
            Dependencies.PopupManager.RemovePopupRequest(farewell);
            TryEndEvent();
        });
    }

    protected virtual void OnSpecsChanged()
    {
    }

    protected virtual void OnExpiring()
    {
    }

    /// <summary>Also after a restart. Most events end at once, or when their window closes.</summary>
    protected virtual void OnExpired() => TryEndEvent();

    /// <summary>Played out or withdrawn.</summary>
    protected virtual void OnEnded()
    {
    }

    private void OnTimeIsUp()
    {
        _eventEndProcess = null;
        TryExpireEvent();
    }

    private void StopClock()
    {
        var process = _eventEndProcess;
        _eventEndProcess = null;
        process?.CancelAction();
    }
}

/// <summary>An event that knows what its kind of specs says.</summary>
public abstract class EventBase<TSpecs>(EventSeed seed) : EventBase(seed) where TSpecs : EventSpecs
{
    public new TSpecs Specs => (TSpecs)base.Specs;
}
