namespace Brambleholt.Events;

/// <summary>One fact that an event waits for.</summary>
/// <param name="holds">The fact, as it is now.</param>
/// <param name="watch">Calls back whenever the fact may have changed; what it answers ends that.</param>
public sealed class Condition(Func<bool> holds, Func<Action, Action> watch)
{
    private Action? _unwatch;

    /// <summary>What kind of fact it is, for who wants to know whether just this one is missing.</summary>
    public string Name { get; init; } = "";

    /// <summary>What was true once counts for good, unless it is a turn that others may take.</summary>
    public bool IsLasting { get; init; } = true;

    /// <summary>As it was when somebody last tried to pass.</summary>
    public bool ConditionsMet { get; private set; }

    public bool TryPass() => ConditionsMet = ConditionsMet && IsLasting || holds();

    /// <summary>Calls back, once, when the fact has come true.</summary>
    public void Await(Action becameTrue)
    {
        Disable();
        _unwatch = watch(() =>
        {
            if (_unwatch is null || !holds()) return;
            Disable();
            becameTrue();
        });
    }

    public void Disable()
    {
        var unwatch = _unwatch;
        _unwatch = null;
        unwatch?.Invoke();
    }
}
