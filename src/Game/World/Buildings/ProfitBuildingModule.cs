using System.Collections;

namespace Brambleholt.World;

/// <summary>A building that earns, whatever it does for it.</summary>
public interface IGenerateProfit
{
    /// <summary>What was collected, and whether a boost did it without the player.</summary>
    event Action<Building, Currencies, bool>? ProfitCollectedEvent;

    ProfitBuildingModule ProfitModule { get; }
}

/// <summary>
/// A building's income: stacks pile up, and a tap, or a finger that rests on the building, turns them into coins. What a stack
/// is worth, and how fast the next one comes, each kind knows itself.
/// </summary>
public abstract class ProfitBuildingModule : IBuildingInputModule, IStorable, IReleasable
{
    private const float HoldCollectDelay = 0.13f;
    private const float HoldCollectDragThreshold = 20f;
    private const string StackingProfitProcessKey = "StackingProfitProcess";

    private readonly StorageDictionary _storage;
    private readonly GridTileDependencies _services;
    private Vector2 _pressedDownPosition;
    private IEnumerator? _collectRoutine;
    private bool _didCollectWhileHeld;
    private bool _didDrag;
    private bool _hasHandledPress;

    protected ProfitBuildingModule(StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services)
    {
        (_storage, _services) = (storage, services);
        StackingProfitProcess = new StackingProfitProcess(storage.GetStorageDict(StackingProfitProcessKey), services.RoutineRunner, timeGroup);
        StackingProfitProcess.CurrentProfitChangedEvent += () => AvailableProfitChangedEvent?.Invoke();
    }

    /// <summary>What was collected, and whether a boost did it without the player.</summary>
    public event Action<Currencies, bool>? ProfitCollectedEvent;

    public event Action? AvailableProfitChangedEvent;

    public BuildingInputPriority Priority => BuildingInputPriority.ProfitModule;

    public StackingProfitProcess StackingProfitProcess { get; }

    /// <summary>None for a till that nothing makes worth more.</summary>
    public BoostModule? Boost { get; init; }

    public abstract Currencies ProfitPerStack { get; }

    public virtual int ProfitMaxStacks => 1;

    /// <summary>A till takes one kind of thing, however much of it.</summary>
    public CurrencyType MainProfitCurrencyType
    {
        get
        {
            if (field == CurrencyType.Unknown) field = ProfitPerStack[0].ToCurrencyType();
            return field;
        }
    } = CurrencyType.Unknown;

    /// <summary>What one stack brings.</summary>
    public long CurrentBaseProfit => ProfitPerStack[0].Value;

    /// <summary>What a tap would bring now.</summary>
    public Currency AvailableProfit => new Currency(MainProfitCurrencyType, CurrentBaseProfit * StackingProfitProcess.CurrentStacks) * BoostMultiplier;

    private decimal BoostMultiplier => Boost?.BoostMultiplier ?? 1m;

    public bool HasProfitStacks => StackingProfitProcess.CurrentStacks > 0;

    /// <summary>The till holds more than one sale.</summary>
    public bool IsStackable => ProfitMaxStacks > 1;

    public bool IsFull => HasProfitStacks && StackingProfitProcess.IsMaxed;

    public float CurrentProfitPercentFraction => StackingProfitProcess.CurrentStacks / (float)ProfitMaxStacks;

    public bool TryCollectProfit(bool isCollectedAutomatically = false)
    {
        var wasMaxed = IsFull;
        if (!StackingProfitProcess.TryCollectStacks(out var stacks)) return false;
        var profit = (ProfitPerStack * (stacks * BoostMultiplier))!;
        if (profit.SumValues <= 0) return false;
        _services.GameState.EarnCurrencies(
            profit, CurrenciesEarnedReason.FacilityCollect, new FlyingCurrenciesData(this, PlayOneAudioClipAtATime: isCollectedAutomatically));
        OnProfitCollected(_services.GameStats.AllBuildingStats, profit, wasMaxed);
        ProfitCollectedEvent?.Invoke(profit, isCollectedAutomatically);
        return true;
    }

    public virtual bool OnPressDown(Vector2 pointerPosition)
    {
        _pressedDownPosition = pointerPosition;
        _didCollectWhileHeld = _didDrag = _hasHandledPress = false;
        if (!HasProfitStacks || _collectRoutine is not null) return true;
        _collectRoutine = CollectWhileHeld();
        _services.RoutineRunner.StartRoutine(_collectRoutine);
        return true;
    }

    public bool OnDrag(Vector2 pointerPosition)
    {
        if (_collectRoutine is null || Vector2.Distance(_pressedDownPosition, pointerPosition) < HoldCollectDragThreshold) return false;
        _didDrag = true;
        StopCollecting();
        return false;
    }

    /// <summary>A tap collects when the finger leaves; the tap that the same press becomes is then used up.</summary>
    public virtual bool OnPressUp()
    {
        StopCollecting();
        return _hasHandledPress = _didCollectWhileHeld || _didDrag || TryCollectProfit();
    }

    public virtual bool OnPressed()
    {
        var handled = _hasHandledPress || TryCollectProfit();
        _hasHandledPress = false;
        return handled;
    }

    /// <summary>A finger that collects doesn't lift the building.</summary>
    public bool OnLongPressed() => _didCollectWhileHeld || _collectRoutine is not null;

    public void Release()
    {
        StopCollecting();
        StackingProfitProcess.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(StackingProfitProcessKey, StackingProfitProcess);
        return _storage;
    }

    protected virtual void OnProfitCollected(AllBuildingStats stats, Currencies profit, bool wasMaxed) =>
        stats.CurrenciesCollected(profit, IsStackable);

    private IEnumerator CollectWhileHeld()
    {
        while (HasProfitStacks)
        {
            yield return Wait.RealSeconds(HoldCollectDelay);
            _didCollectWhileHeld |= TryCollectProfit();
        }

        _collectRoutine = null;
    }

    private void StopCollecting()
    {
        if (_collectRoutine is not null) _services.RoutineRunner.StopRoutine(_collectRoutine);
        _collectRoutine = null;
    }
}
