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
        if (properties.CheckForRoad)
        {
            AddModule(RoadModule = new RoadBuildingModule(storage.GetStorageDict(RoadModuleKey), services.PopupManager));
            RoadModule.SuspensionChangedEvent += () => Stats.BuildingRoadConnectionChanged(BaseKey, RoadModule.HasRoad);
        }

        if (properties.ShowBuildingPopup) AddModule(BuildingPopupModule = new BuildingPopupBuildingModule(this, services.PopupManager));
        ObtainSource = storage.GetEnum("BuildingObtainSource", obtainSource);
        // What a new park begins with stands there finished.
        State = storage.GetEnum("State", ObtainSource == GridObjectObtainSource.Initial ? BuildingState.Normal : BuildingState.Preview);
        if (State == BuildingState.Constructing && storage.TryGetStorageDict(ConstructionKey, out var node))
            ConstructionProcess = new UpspeedableProcess(node, ConstructionTimeGroup, services.GameState, Buckets);
        RestoreDemolishing();
    }

    public event Action<Building, BuildingState>? StateChangedEvent;

    public event Action? ConstructionFinishedEvent;

    public event Action<Currency>? ConstructionRewardEarnedEvent;

    public BuildingProperties BuildingProperties { get; }

    public RoadBuildingModule? RoadModule { get; }

    public BuildingPopupBuildingModule? BuildingPopupModule { get; }

    public GridObjectObtainSource ObtainSource { get; }

    public BuildingState State { get; private set; }

    public UpspeedableProcess? ConstructionProcess { get; private set; }

    public bool IsActive => State == BuildingState.Normal;

    public bool IsConstructing => State is BuildingState.Constructing or BuildingState.WaitingForConstructionFinish;

    public override bool IsSuspended => !IsActive || base.IsSuspended;

    public int Level => BuildingUpgradeModule?.Level ?? 0;

    public virtual bool CanMoveToWarehouse => BuildingProperties.Movable;

    /// <summary>The most pressing one.</summary>
    public virtual BuildingLack Lack =>
        RoadModule is { IsSuspended: true } ? BuildingLack.Road
        : this is INeedProvision { ProvisionModule: { IsProvided: false, Provision: var missing } } ? missing == Provision.Power ? BuildingLack.Power : BuildingLack.Zookeepers
        : BuildingLack.None;

    public virtual UpspeedableProcess? WorkerProcess => ConstructionProcess;

    public ILocalizedString StatusLocalization => Localization.Key("constructing_verb");

    public GridPoint Center => Area.Center;

    protected GridTileDependencies Services { get; }

    protected AllBuildingStats Stats => Services.GameStats.AllBuildingStats;

    /// <summary>It has been opened, and so it is one of the player's buildings.</summary>
    private bool IsOpened => State >= BuildingState.Normal;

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

    /// <summary>The tap that opens the building, and its reward: experience or appeal, as long as there is a level to reach.</summary>
    public virtual void FinishConstruction()
    {
        if (State != BuildingState.WaitingForConstructionFinish) return;
        Services.GameEventSequenceManager.LogBuildingUnlock(Area.Index, IslandId);
        SetState(BuildingState.Normal);
        Stats.HandleNewBuilding(this);
        var (reward, gameState) = (BuildingProperties.ConstructionReward, Services.GameState);
        var isEarned = reward.ToCurrencyType() switch
        {
            CurrencyType.XP => !gameState.ReachedMaxLevel,
            CurrencyType.Appeal => !gameState.ReachedMaxParkLevel,
            _ => false,
        };
        if (!isEarned) return;
        gameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingConstruction, new FlyingCurrenciesData(this));
        ConstructionRewardEarnedEvent?.Invoke(reward);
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

    /// <summary>Stands on an island again, with all that it was.</summary>
    public void PlacedFromWarehouse()
    {
        if (IsOpened) Stats.HandleWarehouseBuilding(this);
    }

    public void CountAsRemoved()
    {
        if (IsOpened) Stats.BuildingRemoved(this);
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
                RequestSpeedUp();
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

    protected override void OnRemovedFromIsland(Island island)
    {
        base.OnRemovedFromIsland(island);
        CountAsRemoved();
    }

    protected override void OnMoved()
    {
        base.OnMoved();
        if (IsOnIsland) Stats.BuildingMoved(this);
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

    private void RequestSpeedUp()
    {
        if (ConstructionProcess is { } process) Services.PopupManager.RequestSinglePopup(new SpeedUpPopupRequest(this, process));
    }

    private IEnumerator Construct()
    {
        var isNew = ConstructionProcess is null;
        ConstructionProcess ??= new UpspeedableProcess(
            ConstructionTimeGroup, Services.GameState, Buckets, BuildingProperties.ConstructionDurationSeconds, CurrenciesSpentReason.SpeedupBuild);
        Services.CraneManager.StartTracking(this, BuildingProperties.ConstructionCranes);
        SetState(BuildingState.Constructing);
        if (isNew && Services.Properties.FeatureFlagProperties.ShowSpeedUpPopupAfterConstructingBuilding) RequestSpeedUp();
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
