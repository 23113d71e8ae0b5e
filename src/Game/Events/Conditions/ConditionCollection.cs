namespace Brambleholt.Events;

/// <summary>
/// What must be true before an event takes its next step. Only the first condition that is still missing is watched; when it
/// comes true, the step is tried again.
/// </summary>
public sealed class ConditionCollection(Action tryAgain)
{
    private readonly List<Condition> _conditions = [];

    public void Add(Condition condition) => _conditions.Add(condition);

    /// <summary>True when nothing is missing any more.</summary>
    public bool TryPassConditions()
    {
        Reset();
        foreach (var condition in _conditions)
        {
            if (condition.TryPass()) continue;
            condition.Await(tryAgain);
            return false;
        }

        return true;
    }

    public Condition? FindFirstAwaiting() => _conditions.Find(static condition => !condition.ConditionsMet);

    /// <summary>True also when nobody waits for it.</summary>
    public bool IsConditionPassed(string name) => _conditions.TrueForAll(condition => condition.Name != name || condition.ConditionsMet);

    public void Reset()
    {
        foreach (var condition in _conditions) condition.Disable();
    }

    public void Dispose()
    {
        Reset();
        _conditions.Clear();
    }
}
