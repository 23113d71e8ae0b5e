using System.Collections;

namespace Brambleholt.World;

/// <summary>How the player reaches the island: for a price, and after a while or at once.</summary>
public sealed partial class Island
{
    private const string UnlockProcessKey = "UnlockUpspeedableProcess";

    private IEnumerator? _unlockRoutine;

    public event Action<IslandId>? IslandUnlockStartedEvent;

    public event Action<IslandId, bool>? IslandUnlockFinishedEvent;

    public UpspeedableProcess? UnlockUpspeedableProcess { get; private set; }

    public bool UnlockInProgress => UnlockUpspeedableProcess is not null && !IsUnlocked;

    public double UnlockTimeRemaining => UnlockUpspeedableProcess?.TimeLeft ?? 0.0;

    public ModifiableCurrency CashPrice { get; }

    /// <summary>In place of all the rest, the wait included.</summary>
    public ModifiableCurrency GoldPrice { get; }

    public ModifiableCurrency ShovelPrice { get; }

    private GoldCostBuckets UnlockBuckets => _services.Properties.GoldCostBucketsProperties.IslandUnlockBuckets;

    /// <param name="started">Called also when it begins later, since something was missing.</param>
    public bool TryStartUnlocking(Currencies toSpend, bool instant, Action? started = null)
    {
        if (IsUnlocked || UnlockInProgress) return false;
        if (!_services.GameState.SpendCurrencies(toSpend, CurrenciesSpentReason.IslandUnlock, () => TryStartUnlocking(toSpend, instant, started))) return false;
        if (instant) IslandUnlockFinishedEvent?.Invoke(IslandId, true);
        else StartUnlocking(IslandProperties.UnlockTimeSeconds);
        started?.Invoke();
        return true;
    }

    public void StartUnlocking(double duration)
    {
        UnlockUpspeedableProcess = new UpspeedableProcess(
            _services.Timing.GetTimeGroup(DeltaTimeType.Game), _services.GameState, UnlockBuckets, duration, CurrenciesSpentReason.UnlockIsland);
        StartUnlockRoutine();
        IslandUnlockStartedEvent?.Invoke(IslandId);
    }

    /// <summary>For the islands manager, when the island has become the player's.</summary>
    internal void Unlock()
    {
        IslandState.AddHappiness(IslandSetup.BaseHappiness);
        PlaceScenery();
    }

    private void RestoreUnlocking()
    {
        if (!Storage.TryGetStorageDict(UnlockProcessKey, out var node)) return;
        UnlockUpspeedableProcess = new UpspeedableProcess(node, _services.Timing.GetTimeGroup(DeltaTimeType.Game), _services.GameState, UnlockBuckets);
        StartUnlockRoutine();
    }

    private void ReleaseUnlocking()
    {
        if (_unlockRoutine is not null) _services.RoutineRunner.StopRoutine(_unlockRoutine);
    }

    private void StartUnlockRoutine()
    {
        _unlockRoutine = WaitForUnlock();
        _services.RoutineRunner.StartRoutine(_unlockRoutine);
    }

    private IEnumerator WaitForUnlock()
    {
        // Nobody listens yet when a wait that ended long ago is loaded.
        yield return null;
        yield return UnlockUpspeedableProcess;
        IslandUnlockFinishedEvent?.Invoke(IslandId, false);
        UnlockUpspeedableProcess = null;
        _unlockRoutine = null;
    }
}
