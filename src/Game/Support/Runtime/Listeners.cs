namespace Brambleholt.Support;

/// <summary>
/// Behind an event to which everything in the park listens. A delegate would be copied whole each time that a guest comes or goes.
/// </summary>
public sealed class Listeners<T> where T : Delegate
{
    private readonly List<T> _listeners = [];

    /// <summary>Those of this moment: who is told may come or go meanwhile.</summary>
    public T[] Current => [.. _listeners];

    public void Add(T? listener)
    {
        if (listener is not null) _listeners.Add(listener);
    }

    public void Remove(T? listener)
    {
        var index = listener is null ? -1 : _listeners.LastIndexOf(listener);
        if (index >= 0) _listeners.RemoveAt(index);
    }
}
