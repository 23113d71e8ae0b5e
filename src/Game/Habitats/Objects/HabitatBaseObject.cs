/*
 * Carries a habitat object from its crate to its revealed state and keeps its place, home and
 * crane work in one storage dictionary. TryStartPreparingReveal starts a timed process, a routine
 * waits for it, OnPressed opens the crate and FinishRevealingObject ends the reveal and pays the
 * reward. These steps change state through SetState, which refreshes the suspendable modules
 * before listeners hear of it. Derived classes add their modules, reasons and orientation. Release
 * ends the routine, the crane tracking and the module subscriptions.
 */
using System.Collections;

namespace Brambleholt.Habitats;

/// <summary>
/// Anything that stands in a habitat, animal or thing. It comes in a crate, which takes time and a crane to prepare; then a tap
/// opens it.
/// </summary>
public abstract class HabitatBaseObject : INeedCrane, IStorablePart
{
    private const string UniqueIdentifierKey = "UniqueIdentifier";
    private const string StateKey = "CurrentObjectState";
    private const string ObtainSourceKey = "BuildingObtainSource";
    private const string RevealProcessKey = "RevealProcess";

    private readonly List<IBuildingSuspensionModule> _suspensionModules = [];
    private readonly List<IBuildingSuspendableModule> _suspendableModules = [];
    private GridIndex _index;
    /// <summary>
    /// Held from StartPreparing until Prepare has done its waiting, so that Release can stop a
    /// routine that is still under way.
    /// </summary>
    private IEnumerator? _revealRoutine;

    protected HabitatBaseObject(
        StorageDictionary storage,
        HabitatGridObjectProperties properties,
        GridIndex index,
        GridObjectObtainSource obtainSource,
        GridTileDependencies services,
        HabitatBuilding? habitat)
    {
        (Storage, HabitatGridObjectProperties, Services, AssignedBuilding) = (storage, properties, services, habitat);
        _index = index;
        UniqueIdentifier = storage.GetIdentifier(UniqueIdentifierKey);
        // A saved source wins over the argument, which counts only when the storage has none.
        ObtainSource = storage.GetEnum(ObtainSourceKey, obtainSource);
        CurrentObjectState = storage.GetEnum(StateKey, ObjectState.Transporting);
        // The crate that was opening when the game ended wants its tap again.
        if (CurrentObjectState == ObjectState.Revealing) CurrentObjectState = ObjectState.ReadyForReveal;
        // Without a saved process there is no crane work to resume, and the object is complete
        // here.
        if (!storage.TryGetStorageDict(RevealProcessKey, out var process)) return;
        // TimeGroup and Buckets read Services, which must therefore be assigned before this. The
        // duration isn't passed again, as the process is restored from its own dictionary.
        RevealProcess = new UpspeedableProcess(process, TimeGroup, services.GameState, Buckets);
        StartPreparing();
    }

    public event Action<HabitatBaseObject>? ObjectStateChangedEvent;

    public event Action<HabitatBaseObject>? MovedEvent;

    public event Action<HabitatBaseObject>? FlippedEvent;

    /// <summary>The habitat that it left, and the one that it came to.</summary>
    public event Action<HabitatBuilding?, HabitatBuilding?>? OnHabitatChangedEvent;

    public HabitatGridObjectProperties HabitatGridObjectProperties { get; }

    public string BaseKey => HabitatGridObjectProperties.FullBaseKey;

    public string UniqueIdentifier { get; }

    /// <summary>Counted from the habitat's own smallest corner.</summary>
    public GridArea Area => new(_index, IsTurned ? HabitatGridObjectProperties.Size.Turned : HabitatGridObjectProperties.Size);

    public GridObjectObtainSource ObtainSource { get; }

    /// <summary>
    /// With a crane it goes 0, 1, 2, 3, 4; an instant one goes 0, 3, 4. Saved at 3, it is loaded as
    /// 2 and needs another tap.
    /// </summary>
    public ObjectState CurrentObjectState { get; private set; }

    public bool Revealed => CurrentObjectState == ObjectState.Revealed;

    public HabitatBuilding? AssignedBuilding { get; private set; }

    /// <summary>Null unless a crane is busy with the crate.</summary>
    public UpspeedableProcess? RevealProcess { get; private set; }

    public UpspeedableProcess? WorkerProcess => RevealProcess;

    public Currency RevealReward => HabitatGridObjectProperties.UnlockReward;

    public abstract CurrenciesEarnedReason RevealReason { get; }

    public abstract CurrenciesSpentReason PrepareRevealReason { get; }

    public abstract CurrenciesSpentReason SpeedupPrepareRevealReason { get; }

    public virtual ILocalizedString LocalizedName => HabitatGridObjectProperties.LocalizedName;

    /// <summary>What is said of it while it waits.</summary>
    public abstract ILocalizedString SpeedUpLocalization { get; }

    /// <summary>A family that is about to begin needs it where it is.</summary>
    public abstract bool IsRequiredByActiveBreedingProcess { get; }

    /// <summary>
    /// All four conditions must hold. An object without a habitat passes the last one, because the
    /// pattern fails only for a home that is being introduced.
    /// </summary>
    public bool CanBeStoredInWarehouse =>
        HabitatGridObjectProperties.CanBeStoredInWarehouse && Revealed && !IsRequiredByActiveBreedingProcess && AssignedBuilding is not { IsBeingIntroduced: true };

    /// <summary>
    /// One suspended module is enough: of two, both must be free again before this turns false.
    /// </summary>
    public bool IsSuspended => _suspensionModules.Exists(module => module.IsSuspended);

    public abstract CraneJobType JobType { get; }

    public ILocalizedString StatusLocalization => Localization.Key("transferring");

    public Building? BuildingInfo => AssignedBuilding;

    public IslandId IslandId => AssignedBuilding?.IslandId ?? IslandId.None;

    public GridPoint Center => AssignedBuilding?.Center ?? default;

    public StorageDictionary Storage { get; }

    /// <summary>It lies across.</summary>
    protected virtual bool IsTurned => false;

    protected GridTileDependencies Services { get; }

    private IBaseTimeGroup TimeGroup => Services.Timing.GetTimeGroup(DeltaTimeType.Game);

    private GoldCostBuckets Buckets => Services.Properties.GoldCostBucketsProperties.BuildingUpgradeBuckets;

    /// <summary>Begins with the crate. What takes no time opens at once.</summary>
    public bool TryStartPreparingReveal(bool instant)
    {
        // Preparation can begin only once. A second call changes nothing and returns false, so no
        // second process or routine is started.
        if (CurrentObjectState != ObjectState.Transporting)
        {
            Log.Error($"Cannot purchase {BaseKey} while it is in the {CurrentObjectState} state!");
            return false;
        }

        if (instant)
        {
            // Neither process nor crane is involved here. The object stays in this state until
            // FinishRevealingObject is called.
            SetState(ObjectState.Revealing);
            return true;
        }

        RevealProcess = new UpspeedableProcess(
            TimeGroup, Services.GameState, Buckets, HabitatGridObjectProperties.UnlockDurationSeconds, SpeedupPrepareRevealReason);
        // The process is already in place, so listeners to this change can read RevealProcess.
        SetState(ObjectState.PreparingReveal);
        StartPreparing();
        return true;
    }

    /// <summary>Opens the crate; one that isn't ready can be hurried.</summary>
    public void OnPressed()
    {
        // A tap does nothing in the other states, where the crate isn't ready and no process
        // exists to be hurried.
        if (CurrentObjectState == ObjectState.ReadyForReveal) SetState(ObjectState.Revealing);
        else if (RevealProcess is not null) Services.PopupManager.RequestInActiveSequence(new SpeedUpPopupRequest(this));
    }

    /// <summary>Whoever shows it says when the crate is open.</summary>
    public void FinishRevealingObject()
    {
        if (CurrentObjectState != ObjectState.Revealing) return;
        // Leaving Revealing before paying means that a second call returns above and the reward is
        // earned once. RevealWithoutCrate doesn't come through here and pays nothing.
        SetState(ObjectState.Revealed);
        if (RevealReward.IsValid) Services.GameState.EarnCurrencies(RevealReward, RevealReason, new FlyingCurrenciesData(this));
    }

    /// <summary>For what a habitat begins with.</summary>
    public void RevealWithoutCrate() => SetState(ObjectState.Revealed);

    public void MoveTo(GridIndex index)
    {
        // The index is local to the habitat. When an object changes homes, the builder calls this
        // after removing it from the old one and before adding it to the new one.
        _index = index;
        MovedEvent?.Invoke(this);
    }

    public void SetHabitatBuilding(HabitatBuilding? habitat)
    {
        // Kept for the event, since listeners already find the new habitat in AssignedBuilding.
        // Setting the same habitat again raises the event too.
        var old = AssignedBuilding;
        AssignedBuilding = habitat;
        OnHabitatChangedEvent?.Invoke(old, habitat);
    }

    public virtual void Release()
    {
        // A routine left running would go on to change the state of an object that has been
        // released. Overrides must keep this base work.
        if (_revealRoutine is not null) Services.RoutineRunner.StopRoutine(_revealRoutine);
        _revealRoutine = null;
        Services.CraneManager.FinishTracking(UniqueIdentifier);
        foreach (var module in _suspensionModules) module.SuspensionChangedEvent -= UpdateSuspensionStatus;
    }

    public virtual StorageDictionary Serialize()
    {
        Storage.Set(UniqueIdentifierKey, UniqueIdentifier);
        Storage.SetEnum(StateKey, CurrentObjectState);
        Storage.SetEnum(ObtainSourceKey, ObtainSource);
        // The process is null once preparation ends. Its key must then go, or the constructor
        // would start the crane again for a finished crate.
        Storage.SetOrRemove(RevealProcessKey, RevealProcess);
        return Storage;
    }

    public override string ToString() => BaseKey;

    protected void AddModule(object module)
    {
        if (module is IBuildingSuspensionModule suspensionModule)
        {
            _suspensionModules.Add(suspensionModule);
            suspensionModule.SuspensionChangedEvent += UpdateSuspensionStatus;
        }

        // Tested apart from the first interface, since a module may be both. It isn't told the
        // present status here, but at the next UpdateSuspensionStatus.
        if (module is IBuildingSuspendableModule suspendableModule) _suspendableModules.Add(suspendableModule);
    }

    protected void UpdateSuspensionStatus()
    {
        // Read once before the loop, so that each module gets the same answer even if one of them
        // reacts to it.
        var isSuspended = IsSuspended;
        foreach (var module in _suspendableModules) module.SetSuspensionStatus(isSuspended);
    }

    protected void TellFlipped() => FlippedEvent?.Invoke(this);

    private void SetState(ObjectState state)
    {
        if (CurrentObjectState == state) return;
        CurrentObjectState = state;
        // The state is stored first because modules may depend on it, and they are refreshed
        // before the event so that its listeners meet them up to date.
        UpdateSuspensionStatus();
        ObjectStateChangedEvent?.Invoke(this);
    }

    private void StartPreparing()
    {
        Services.CraneManager.StartTracking(this, workerCount: 1);
        // Calling Prepare only creates the iterator. Storing it before it runs keeps a later
        // assignment from overwriting the null that Prepare sets at its end.
        _revealRoutine = Prepare();
        Services.RoutineRunner.StartRoutine(_revealRoutine);
    }

    private IEnumerator Prepare()
    {
        yield return RevealProcess;
        // After a long absence the island must be whole before its animals change.
        yield return null;
        // Both fields are cleared before the state changes, so a listener finds neither a routine
        // to stop nor a process to hurry. Until then a save still holds the process, and loading
        // resumes it.
        _revealRoutine = null;
        RevealProcess = null;
        SetState(ObjectState.ReadyForReveal);
        Services.CraneManager.FinishTracking(UniqueIdentifier);
    }
}
