namespace Brambleholt.Events;

/// <summary>Makes a time run faster while an event of one kind lasts.</summary>
public sealed class EventQueryTimeGroupMultiplier<T>(EventQuery<T> query, Func<T, decimal> getMultiplier) : EventTimeGroupMultiplier where T : EventBase
{
    public override double Multiplier => query.ActiveEvent is { } liveEvent ? (double)getMultiplier(liveEvent) : 1.0;

    public override void Subscribe() => query.ActiveEventChangedEvent += FireMultiplierConditionChanged;

    public override void Unsubscribe() => query.ActiveEventChangedEvent -= FireMultiplierConditionChanged;
}
