namespace Brambleholt.World;

/// <summary>How an attempt to feed or supply went.</summary>
public enum FulfillNeedsResult
{
    MissingRoad = 0,
    MissingZookeeper = 1,
    Success = 2,
    WrongNeedsType = 3,
    AmountTooLow = 4,
}

/// <summary>
/// A building that must be given something before it works, all of it at once. Its time runs from then until its yield is
/// collected; then it wants more.
/// </summary>
public abstract class NeedsBuildingModule : IBuildingSuspendableModule, IBuildingIslandModule, IStorable
{
    private const string NeedsTypeKey = "CurrentNeedsType";
    private const string NeedsKey = "CurrentNeeds";
    private const string InactiveTimeKey = "InactiveTime";
    private const string TimeGroupKey = "TimeGroup";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private bool _isSuspended = true;
    private bool _isOnIsland;

    protected NeedsBuildingModule(StorageDictionary storage, GameState gameState)
    {
        (_storage, _gameState) = (storage, gameState);
        CurrentNeedsType = storage.GetEnum(NeedsTypeKey, CurrencyType.Vegetable);
        CurrentNeeds = storage.Get(NeedsKey, 0L);
        TimeGroup = new TimeGroup(storage.GetStorageDict(TimeGroupKey));
        if (storage.Contains(InactiveTimeKey)) InactiveTime = storage.GetDateTime(InactiveTimeKey, AntiCheatDateTime.UtcNow);
    }

    public event Action? NeedsChangedEvent;

    public event Action<FulfillNeedsResult, CurrencyType>? FulfillNeedsAttemptedEvent;

    public CurrencyType CurrentNeedsType { get; protected set; }

    /// <summary>What it was given since it last wanted something.</summary>
    public long CurrentNeeds { get; private set; }

    public long MaximumNeeds { get; private set; }

    /// <summary>Since when it waits: guests are patient for a while. Null while it has what it needs.</summary>
    public DateTime? InactiveTime { get; private set; }

    /// <summary>Runs while it is active.</summary>
    public TimeGroup TimeGroup { get; }

    /// <summary>It has worked for a while at some time, or still does.</summary>
    public bool HasBeenFulfilled => TimeGroup.GetTime() >= 1.0;

    public long RequiredNeeds => Math.Max(0, MaximumNeeds - CurrentNeeds);

    public bool IsFulfilled => MaximumNeeds >= 1 && CurrentNeeds >= MaximumNeeds;

    /// <summary>Time passes there: usually only where nothing is missing.</summary>
    public virtual bool IsActive => IsFulfilled;

    /// <summary>Something is wanted, there is enough of it, and somebody can bring it.</summary>
    public bool CanFulfill => RequiredNeeds > 0 && !_isSuspended && _gameState.CanAfford(RequiredNeedsCost);

    public Currency RequiredNeedsCost => new(CurrentNeedsType, RequiredNeeds);

    public Currency MaximumNeedsCost => new(CurrentNeedsType, MaximumNeeds);

    /// <summary>Takes all that is missing, or nothing.</summary>
    public bool TryFulfillNeeds(CurrencyType needsType, long amount)
    {
        var result = needsType != CurrentNeedsType ? FulfillNeedsResult.WrongNeedsType
            : amount < MaximumNeeds - CurrentNeeds
                || !_gameState.SpendCurrencies(
                    new Currency(needsType, amount), CurrenciesSpentReason.FulfillNeedsMode, () => TryFulfillNeeds(needsType, amount))
                ? FulfillNeedsResult.AmountTooLow
                : FulfillNeedsResult.Success;
        if (result == FulfillNeedsResult.Success)
        {
            CurrentNeeds += amount;
            InactiveTime = null;
            UpdateTimeGroup();
            NeedsChangedEvent?.Invoke();
        }

        FulfillNeedsAttemptedEvent?.Invoke(result, needsType);
        return result == FulfillNeedsResult.Success;
    }

    /// <summary>It wants this very thing, and more of it than somebody has.</summary>
    public bool WantsMore(CurrencyType supply, long available) => supply == CurrentNeedsType && RequiredNeeds > available;

    /// <summary>Takes all that is missing from what somebody has in his hand, if that is enough and of the right kind.</summary>
    public bool TryFulfillFrom(CurrencyType supply, long available) => RequiredNeeds > 0 && TryFulfillNeeds(supply, Math.Clamp(available, 0L, RequiredNeeds));

    /// <summary>Nobody could come: the reason is shown, nothing is taken.</summary>
    public void FulfillNeedsAttemptedWhileSuspended(CurrencyType needsType, FulfillNeedsResult reason) => FulfillNeedsAttemptedEvent?.Invoke(reason, needsType);

    public void ResetNeeds()
    {
        OnResetNeeds();
        CurrentNeeds = 0;
        InactiveTime = AntiCheatDateTime.UtcNow;
        UpdateTimeGroup();
        NeedsChangedEvent?.Invoke();
    }

    public void SetSuspensionStatus(bool isSuspended)
    {
        _isSuspended = isSuspended;
        UpdateTimeGroup();
    }

    public void AddToIsland(Island island)
    {
        _isOnIsland = true;
        UpdateTimeGroup();
    }

    public void RemoveFromIsland(Island island)
    {
        _isOnIsland = false;
        UpdateTimeGroup();
    }

    public void EvaluateIsland()
    {
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(NeedsTypeKey, CurrentNeedsType);
        _storage.Set(NeedsKey, CurrentNeeds);
        _storage.Set(TimeGroupKey, TimeGroup);
        _storage.SetOrRemove(InactiveTimeKey, InactiveTime);
        return _storage;
    }

    /// <summary>What is wanted next may be something else.</summary>
    protected virtual void OnResetNeeds()
    {
    }

    /// <summary>Who has what he needs keeps it when more is needed from now on.</summary>
    protected void SetMaximumNeeds(long maximumNeeds)
    {
        MaximumNeeds = maximumNeeds;
        CurrentNeeds = maximumNeeds == 0 || CurrentNeeds == 0 ? 0 : Math.Max(CurrentNeeds, maximumNeeds);
        // Where nothing is needed nobody waits; whoever comes begins to wait then.
        InactiveTime = maximumNeeds == 0 || IsFulfilled ? null : InactiveTime ?? AntiCheatDateTime.UtcNow;
        UpdateTimeGroup();
        NeedsChangedEvent?.Invoke();
    }

    private void UpdateTimeGroup()
    {
        var scale = !_isSuspended && _isOnIsland && IsActive ? 1.0 : 0.0;
        if (TimeGroup.Scale != scale) TimeGroup.SetScale(scale);
    }
}
