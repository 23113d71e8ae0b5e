namespace Brambleholt.Events;

/// <summary>
/// Tells the park which events are running. The park is made before its events, and they need it: until they have come, none is.
/// </summary>
public sealed class EventQuerier
{
    private readonly Dictionary<(Type Kind, Enum? Subject), IEventQuery> _queries = [];
    private EventDirector? _director;

    /// <summary>The events are there: everybody who asked hears how it really is.</summary>
    public void Fill(EventDirector director)
    {
        _director = director;
        director.EventAddedEvent += _ => Update(isFirst: false);
        director.EventStateChangedEvent += _ => Update(isFirst: false);
        Update(isFirst: true);
    }

    public EventQuery<T> GetActiveEventQuery<T>() where T : EventBase => Get<T>(null, null);

    public bool HasActiveEvent<T>() where T : EventBase => GetActiveEventQuery<T>().ActiveEvent is not null;

    public EventQuery<EmergencyExpansionsEvent> GetEmergencyExpansionsEventByDiscountType(ExpansionDiscountType type) =>
        Get<EmergencyExpansionsEvent>(type, liveEvent => liveEvent.Specs.DiscountType == type);

    public EventQuery<MunchingMadnessEvent> GetMunchingMadnessEventByFoodType(StoredFoodType type) =>
        Get<MunchingMadnessEvent>(type, liveEvent => liveEvent.Specs.FoodType == type);

    public EventQuery<OrderCenterEvent> GetOrderCenterEventBySupplyType(OrderSupplyType type) =>
        Get<OrderCenterEvent>(type, liveEvent => liveEvent.Specs.SupplyType == type);

    /// <summary>Ordinary money always has a use; an event's only while an event takes it.</summary>
    public bool IsCurrencyAvailable(CurrencyType type, out EventBase? source)
    {
        source = null;
        return _director?.IsCurrencyAvailable(type, out source) ?? !EventDirector.IsEventCurrency(type);
    }

    private EventQuery<T> Get<T>(Enum? subject, Func<T, bool>? predicate) where T : EventBase
    {
        if (_queries.TryGetValue((typeof(T), subject), out var known)) return (EventQuery<T>)known;
        var query = new EventQuery<T>(predicate);
        if (_director is not null) query.Update(_director, isFirst: true);
        _queries.Add((typeof(T), subject), query);
        return query;
    }

    private void Update(bool isFirst)
    {
        foreach (var query in _queries.Values) query.Update(_director!, isFirst);
    }
}
