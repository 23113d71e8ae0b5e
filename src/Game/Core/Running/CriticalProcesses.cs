namespace Brambleholt.Core;

/// <summary>What must not be interrupted while it goes on, such as a purchase.</summary>
public sealed class CriticalProcesses
{
    private readonly List<object> _criticalProcesses = [];

    /// <summary>The first has begun, or the last has ended.</summary>
    public event Action? HasProcessChangedEvent;

    public bool HasCriticalProcess => _criticalProcesses.Count > 0;

    public void RegisterCriticalProcess(object process)
    {
        _criticalProcesses.Add(process);
        if (_criticalProcesses.Count == 1) HasProcessChangedEvent?.Invoke();
    }

    public void UnregisterCriticalProcess(object process)
    {
        if (_criticalProcesses.Remove(process) && !HasCriticalProcess) HasProcessChangedEvent?.Invoke();
    }
}
