using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// Fills up stack by stack as its time passes, up to a limit. What a closed game has missed comes in when the owner next sets
/// the pace; time that found no room is lost. Whoever waits for it goes on when the next stack is due.
/// </summary>
public sealed class StackingProfitProcess : Wait, IStorable
{
    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;
    private long _maxStacks;
    private double _secondsPerInterval;
    private double _startTime;
    private IEnumerator? _profitRoutine;

    public StackingProfitProcess(StorageDictionary storage, RoutineRunner routineRunner, IBaseTimeGroup timeGroup)
    {
        (_storage, _routineRunner, TimeGroup) = (storage, routineRunner, timeGroup);
        _startTime = storage.Get("StartTime", timeGroup.GetTime());
        CurrentStacks = storage.Get("CurrentStacks", 0L);
        _maxStacks = storage.Get("MaxStacks", 0L);
        _secondsPerInterval = storage.Get("SecondsPerInterval", 0.0);
    }

    public event Action? CurrentProfitChangedEvent;

    public IBaseTimeGroup TimeGroup { get; }

    public long CurrentStacks { get; private set; }

    public bool IsMaxed => CurrentStacks >= _maxStacks;

    public override bool KeepWaiting => TimeLeft > 0.0;

    /// <summary>When the next stack is due.</summary>
    public double ProfitAtTime => _startTime + _secondsPerInterval;

    public double TimeLeft => Math.Max(0.0, ProfitAtTime - TimeGroup.GetTime());

    public double TimeLeftUntilFull => TimeLeft + _secondsPerInterval * (_maxStacks - CurrentStacks - 1);

    /// <summary>Of the stack that is under way.</summary>
    public float CompletionPercentage => _secondsPerInterval <= 0.0 ? 1f : 1f - (float)Math.Clamp(TimeLeft / _secondsPerInterval, 0.0, 1.0);

    public void UpdateStats(long maxStacks, double secondsPerInterval)
    {
        var wasMaxed = IsMaxed;
        // A wait that is under way keeps the time it has; only the rest is measured anew.
        if (_profitRoutine is null) EarnStacksSinceStartTime();
        else StopProfitRoutine();
        (_maxStacks, _secondsPerInterval) = (maxStacks, secondsPerInterval);
        if (wasMaxed && !IsMaxed) _startTime = TimeGroup.GetTime();
        TryStartProfitRoutine();
    }

    public bool TryCollectStacks(out long collectedStackAmount)
    {
        var wasMaxed = IsMaxed;
        collectedStackAmount = CurrentStacks;
        CurrentStacks = 0;
        CurrentProfitChangedEvent?.Invoke();
        if (wasMaxed) _startTime = TimeGroup.GetTime();
        TryStartProfitRoutine();
        return collectedStackAmount > 0;
    }

    /// <summary>Nothing more comes until it is given a pace again; what is there stays.</summary>
    public void ResetProcess()
    {
        StopProfitRoutine();
        _startTime = TimeGroup.GetTime();
    }

    public void FulfillProcess()
    {
        if (CurrentStacks == _maxStacks) return;
        CurrentStacks = _maxStacks;
        CurrentProfitChangedEvent?.Invoke();
    }

    public void Release() => StopProfitRoutine();

    public StorageDictionary Serialize()
    {
        _storage.Set("StartTime", _startTime);
        _storage.Set("CurrentStacks", CurrentStacks);
        _storage.Set("MaxStacks", _maxStacks);
        _storage.Set("SecondsPerInterval", _secondsPerInterval);
        return _storage;
    }

    private void EarnStacksSinceStartTime()
    {
        if (IsMaxed) return;
        var now = TimeGroup.GetTime();
        // The wait for a stack ends by the same comparison: were rounding to hide the stack here, the wait would never end.
        var intervals = _secondsPerInterval <= 0.0 || now < ProfitAtTime ? 0L : Math.Max(1L, (long)((now - _startTime) / _secondsPerInterval));
        var added = Math.Min(intervals, _maxStacks - CurrentStacks);
        _startTime = Math.Max(_startTime + _secondsPerInterval * intervals, now - _secondsPerInterval);
        if (added <= 0) return;
        CurrentStacks += added;
        CurrentProfitChangedEvent?.Invoke();
    }

    private void TryStartProfitRoutine()
    {
        if (IsMaxed || _secondsPerInterval <= 0.0 || _profitRoutine is not null) return;
        _profitRoutine = WaitForNextStack();
        _routineRunner.StartRoutine(_profitRoutine);
    }

    private void StopProfitRoutine()
    {
        if (_profitRoutine is not null) _routineRunner.StopRoutine(_profitRoutine);
        _profitRoutine = null;
    }

    private IEnumerator WaitForNextStack()
    {
        while (!IsMaxed)
        {
            yield return this;
            EarnStacksSinceStartTime();
        }

        _profitRoutine = null;
    }
}
