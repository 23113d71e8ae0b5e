/*
 * Takes a decoration through two states: restored until a countdown in the building's own time
 * ends, then deteriorated, and so suspended, until the player spends water on it. The constructor
 * takes up the saved state and end time, and the Wither routine runs only while the decoration is
 * restored. TryRestore pays the reward and begins the next countdown; both changes of state go
 * through SetState, which tells the listeners.
 */
using System.Collections;

namespace Brambleholt.World;

public enum SpecialDecorationState
{
    Deteriorated = 0,
    Restored = 1,
}

/// <summary>Flowers wither after a while. A can of water brings them back, and they thank for it.</summary>
public sealed class DeteriorationBuildingModule : IBuildingSuspensionModule, IBuildingInputModule, IStorable, IReleasable
{
    public static readonly Currency DefaultWaterCost = new(CurrencyType.Water, 1);

    private const string CurrentStateKey = "CurrentState";
    private const string DeteriorationTimeKey = "DeteriorationTime";

    private readonly StorageDictionary _storage;
    private readonly Building _building;
    private readonly SpecialDecorationBuildingProperties _properties;
    private readonly IBaseTimeGroup _timeGroup;
    private readonly GridTileDependencies _services;
    /// <summary>
    /// A moment on the clock of _timeGroup, not a length: restored at 500 with an interval of 3600,
    /// it would be 4100.
    /// </summary>
    private double _deteriorationTime;
    private IEnumerator? _routine;

    /// <param name="timeGroup">The building's own time: what stands in the warehouse doesn't wither.</param>
    public DeteriorationBuildingModule(
        StorageDictionary storage, Building building, SpecialDecorationBuildingProperties properties, IBaseTimeGroup timeGroup, GridTileDependencies services)
    {
        (_storage, _building, _properties, _timeGroup, _services) = (storage, building, properties, timeGroup, services);
        CurrentState = storage.GetEnum(CurrentStateKey, SpecialDecorationState.Restored);
        // Without a saved value the interval itself is the end time, counted from 0 of the
        // building's time.
        _deteriorationTime = storage.Get(DeteriorationTimeKey, properties.DeteriorationIntervalSeconds);
        // A deteriorated decoration needs no countdown, as only TryRestore leads out of that
        // state.
        if (CurrentState == SpecialDecorationState.Restored) StartCountdown();
    }

    public event Action<SpecialDecorationState>? StateChangedEvent;

    public event Action<Currency>? RewardReceivedEvent;

    public event Action? SuspensionChangedEvent;

    public SpecialDecorationState CurrentState { get; private set; }

    public bool IsSuspended => CurrentState == SpecialDecorationState.Deteriorated;

    /// <summary>Seconds until it is thirsty.</summary>
    public double TimeLeft => IsSuspended ? 0.0 : Math.Max(0.0, _deteriorationTime - _timeGroup.GetTime());

    /// <summary>What a can of water brings.</summary>
    public Currency Thanks => _properties.RestoreReward;

    public BuildingInputPriority Priority => BuildingInputPriority.DeteriorationModule;

    public bool OnPressed() => TryRestore();

    /// <summary>Without water the player hears where to get some.</summary>
    public bool TryRestore()
    {
        // The state is tested first, so no water is spent on a restored decoration, not even when
        // the callback runs this method again later.
        if (CurrentState != SpecialDecorationState.Deteriorated
            || !_services.GameState.SpendCurrencies(DefaultWaterCost, CurrenciesSpentReason.WaterMode, () => TryRestore())) return false;
        _services.GameState.EarnCurrencies(_properties.RestoreReward, CurrenciesEarnedReason.WaterFlowers, new FlyingCurrenciesData(this));
        RewardReceivedEvent?.Invoke(_properties.RestoreReward);
        _services.GameStats.AllBuildingStats.RestoredSpecialDecoration();
        _services.GameStats.Deeds.Report(new Deed(DeedType.FlowersWatered, _building));
        SetState(SpecialDecorationState.Restored);
        // Has to be set before the countdown starts: Wither waits for this moment, and the old one
        // has already passed.
        _deteriorationTime = _timeGroup.GetTime() + _properties.DeteriorationIntervalSeconds;
        StartCountdown();
        return true;
    }

    public void Release()
    {
        if (_routine is not null) _services.RoutineRunner.StopRoutine(_routine);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(CurrentStateKey, CurrentState);
        _storage.Set(DeteriorationTimeKey, _deteriorationTime);
        return _storage;
    }

    private void StartCountdown()
    {
        // Stops a countdown that may still be running, so that there is never more than one.
        Release();
        _routine = Wither();
        _services.RoutineRunner.StartRoutine(_routine);
    }

    private IEnumerator Wither()
    {
        yield return new WaitUntilTimeGroupSeconds(_timeGroup, _deteriorationTime);
        // Cleared before the listeners are told. One of them might restore the decoration at once
        // and start a new countdown; clearing afterwards would lose that routine, and Release
        // could not stop it.
        _routine = null;
        SetState(SpecialDecorationState.Deteriorated);
    }

    private void SetState(SpecialDecorationState state)
    {
        // Set before the events, so that listeners who read CurrentState or IsSuspended find the
        // new state.
        CurrentState = state;
        StateChangedEvent?.Invoke(state);
        SuspensionChangedEvent?.Invoke();
    }
}
