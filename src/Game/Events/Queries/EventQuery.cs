namespace Brambleholt.Events;

/// <summary>Whether an event of one kind is running, kept current for everybody who asks.</summary>
public sealed class EventQuery<T>(Func<T, bool>? predicate) : IEventQuery where T : EventBase
{
    public event Action? ActiveEventChangedEvent;

    public T? ActiveEvent { get; private set; }

    public void Update(EventDirector director, bool isFirst)
    {
        var active = director.GetActiveEvent(predicate);
        if (active == ActiveEvent && !isFirst) return;
        ActiveEvent = active;
        ActiveEventChangedEvent?.Invoke();
    }
}

internal interface IEventQuery
{
    /// <param name="isFirst">Whoever remembers an answer from the last session hears in any case.</param>
    void Update(EventDirector director, bool isFirst);
}
