using System.Collections;

namespace Brambleholt.World;

public enum BuildingState
{
    Preview = 0,
    Constructing = 1,
    WaitingForConstructionFinish = 2,
    Normal = 3,
    Demolishing = 4,
    Destroyed = 5,
}

/// <summary>
/// Anything that players build. It takes time and cranes to build, then waits for a tap; from then on its modules make it
/// what it is.
/// </summary>
public abstract partial class Building : GridTile, INeedCrane
{
    private const string ConstructionKey = "ConstructionUpspeedableProcess";
    private const string RoadModuleKey = "RoadModule";

    private readonly StorageDictionary _storage;
    private IEnumerator? _constructionRoutine;

    protected Building(
        StorageDictionary storage, BuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, index)
    {
        (_storage, BuildingProperties, Services) = (storage, properties, services);
        if (properties.CheckForRoad) AddModule(RoadModule = new RoadBuildingModule(storage.GetStorageDict(RoadModuleKey), services.PopupManager));
        if (properties.ShowBuildingPopup) AddModule(new BuildingPopupBuildingModule(this, services.PopupManager));
        ObtainSource = storage.GetEnum("BuildingObtainSource", obtainSource);
        // What a new park begins with stands there finished.
        State = storage.GetEnum("State", ObtainSource == GridObjectObtainSource.Initial ? BuildingState.Normal : BuildingState.Preview);
        if (State == BuildingState.Constructing && storage.TryGetStorageDict(ConstructionKey, out var node))
            ConstructionProcess = new UpspeedableProcess(node, ConstructionTimeGroup, services.GameState, Buckets);
        RestoreDemolishing();
    }

    public event Action<Building, BuildingState>? StateChangedEvent;

    public event Action? ConstructionFinishedEvent;

    public BuildingProperties BuildingProperties { get; }

    public RoadBuildingModule? RoadModule { get; }

    public GridObjectObtainSource ObtainSource { get; }

    public BuildingState State { get; private set; }

    public UpspeedableProcess? ConstructionProcess { get; private set; }

    public bool IsActive => State == BuildingState.Normal;

    public bool IsConstructing => State is BuildingState.Constructing or BuildingState.WaitingForConstructionFinish;

    public override bool IsSuspended => !IsActive || base.IsSuspended;

    public int Level => BuildingUpgradeModule?.Level ?? 0;

    public virtual bool CanMoveToWarehouse => BuildingProperties.Movable;

    public virtual UpspeedableProcess? WorkerProcess => ConstructionProcess;

    public ILocalizedString StatusLocalization => Localization.Key("constructing_verb");

    public GridPoint Center => Area.Center;

    protected GridTileDependencies Services { get; }

    private IBaseTimeGroup ConstructionTimeGroup => Services.Timing.GetTimeGroup(DeltaTimeType.VIPGame);

    private GoldCostBuckets Buckets => Services.Properties.GoldCostBucketsProperties.BuildingConstructionBuckets;

    public override void InitializeState()
    {
        if (State == BuildingState.Constructing) StartConstructionRoutine();
        else if (State == BuildingState.Demolishing) StartDemolishRoutine();
        base.InitializeState();
    }

    /// <summary>Begins to build; what takes no time, or was paid for, waits for its tap at once.</summary>
    public void StartConstructing(bool instant)
    {
        if (!instant && BuildingProperties.ConstructionDurationSeconds >= 1) StartConstructionRoutine();
        else CompleteConstruction();
    }

    /// <summary>The tap that opens the building, and its reward.</summary>
    public virtual void FinishConstruction()
    {
        Services.GameEventSequenceManager.LogBuildingUnlock(Area.Index, IslandId);
        SetState(BuildingState.Normal);
        var reward = BuildingProperties.ConstructionReward;
        if (reward.IsValid) Services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingConstruction, new FlyingCurrenciesData(this));
    }

    /// <summary>Off the island and onto a shelf, with all that it is.</summary>
    public bool TryMoveToWarehouse(WarehouseManager warehouseManager)
    {
        if (!IsOnIsland || !CanMoveToWarehouse) return false;
        Services.GameEventSequenceManager.LogMoveBuildingToWarehouse(Area.Index, IslandId);
        RemoveFromIsland();
        warehouseManager.AddBuilding(this, showAddedAnimationPling: true);
        return true;
    }

    public override bool OnPressed()
    {
        switch (State)
        {
            case BuildingState.Normal:
                return base.OnPressed();
            case BuildingState.WaitingForConstructionFinish:
                FinishConstruction();
                return true;
            case BuildingState.Constructing:
                if (ConstructionProcess is { } process) Services.PopupManager.RequestSinglePopup(new SpeedUpPopupRequest(this, process));
                return true;
            default:
                return false;
        }
    }

    /// <summary>Whatever isn't busy with the finger lets itself be carried away.</summary>
    public override bool OnLongPressed()
    {
        if (IsActive && !base.OnLongPressed()) RequestMoveBuilding(closePopups: false);
        return IsActive;
    }

    public void RequestMoveBuilding(bool closePopups)
    {
        if (!CanMove || Island is null) return;
        Services.PopupManager.RequestInActiveSequence(new BuildConfirmPopupRequest(Island.BuildingBuilder, new MoveBuildingBuilderRequest(this)));
        if (closePopups) Services.PopupManager.CloseAllOpenPopups();
    }

    public override void Release()
    {
        if (_constructionRoutine is not null) Services.RoutineRunner.StopRoutine(_constructionRoutine);
        StopDemolishRoutine();
        Services.CraneManager.FinishTracking(UniqueIdentifier);
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.SetEnum("State", State);
        _storage.SetEnum("BuildingObtainSource", ObtainSource);
        _storage.SetOrRemove(ConstructionKey, ConstructionProcess);
        _storage.SetOrRemove(DemolishKey, DemolishProcess);
        _storage.SetOrRemove(RoadModuleKey, RoadModule);
        return _storage;
    }

    private void SetState(BuildingState state)
    {
        if (State == state) return;
        State = state;
        UpdateSuspensionStatus();
        StateChangedEvent?.Invoke(this, state);
    }

    private void StartConstructionRoutine()
    {
        if (_constructionRoutine is not null) Services.RoutineRunner.StopRoutine(_constructionRoutine);
        _constructionRoutine = Construct();
        Services.RoutineRunner.StartRoutine(_constructionRoutine);
    }

    private IEnumerator Construct()
    {
        ConstructionProcess ??= new UpspeedableProcess(
            ConstructionTimeGroup, Services.GameState, Buckets, BuildingProperties.ConstructionDurationSeconds, CurrenciesSpentReason.SpeedupBuild);
        Services.CraneManager.StartTracking(this, BuildingProperties.ConstructionCranes);
        SetState(BuildingState.Constructing);
        yield return ConstructionProcess;
        // After a long absence the island must be whole before its buildings change.
        yield return null;
        ConstructionProcess = null;
        _constructionRoutine = null;
        CompleteConstruction();
    }

    private void CompleteConstruction()
    {
        Services.CraneManager.FinishTracking(UniqueIdentifier);
        SetState(BuildingState.WaitingForConstructionFinish);
        ConstructionFinishedEvent?.Invoke();
    }
}
