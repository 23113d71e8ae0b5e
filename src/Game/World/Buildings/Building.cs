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
    private const string RoadModuleKey = "RoadModule";
    private const string BoostPercentageKey = "BoostedPercentage";

    private readonly StorageDictionary _storage;
    private readonly int _boostPercentage;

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
        _boostPercentage = storage.Get(BoostPercentageKey, 0);
        RestoreConstructing();
        RestoreDemolishing();
    }

    public event Action<Building, BuildingState>? StateChangedEvent;

    public BuildingProperties BuildingProperties { get; }

    public RoadBuildingModule? RoadModule { get; }

    public BuildingPopupBuildingModule? BuildingPopupModule { get; }

    public GridObjectObtainSource ObtainSource { get; }

    public BuildingState State { get; private set; }

    public bool IsActive => State == BuildingState.Normal;

    public bool IsActiveAndOnIsland => IsActive && IsOnIsland;

    public bool IsConstructing => State is BuildingState.Constructing or BuildingState.WaitingForConstructionFinish;

    public override bool IsSuspended => !IsActive || base.IsSuspended;

    public int Level => BuildingUpgradeModule?.Level ?? 0;

    public Rarity Rarity => BuildingProperties.BuildingRarity;

    /// <summary>Nobody complains of a marvel.</summary>
    public bool CanDisappoint => Rarity is Rarity.Common or Rarity.Rare;

    public int ClampedBoostPercentage => Math.Clamp(_boostPercentage, 0, 100);

    public virtual bool CanMoveToWarehouse => BuildingProperties.Movable && IsActive;

    /// <summary>There is something to see for guests who ask the way.</summary>
    public virtual bool CanBeVisitorQuestTarget => IsActive;

    /// <summary>The most pressing one.</summary>
    public virtual BuildingLack Lack =>
        RoadModule is { IsSuspended: true } ? BuildingLack.Road
        : this is INeedProvision { ProvisionModule: { IsProvided: false, Provision: var missing } } ? missing == Provision.Power ? BuildingLack.Power : BuildingLack.Zookeepers
        : BuildingLack.None;

    public virtual UpspeedableProcess? WorkerProcess => ConstructionProcess;

    public CraneJobType JobType => CraneJobType.Building;

    public Building BuildingInfo => this;

    public ILocalizedString StatusLocalization => Localization.Key("constructing_verb");

    public GridPoint Center => Area.Center;

    protected GridTileDependencies Services { get; }

    protected AllBuildingStats Stats => Services.GameStats.AllBuildingStats;

    /// <summary>It has been opened, and so it is one of the player's buildings.</summary>
    private bool IsOpened => State >= BuildingState.Normal;

    public override void InitializeState()
    {
        if (State == BuildingState.Constructing) StartConstructionRoutine();
        else if (State == BuildingState.Demolishing) StartDemolishRoutine();
        base.InitializeState();
    }

    /// <summary>It has stood here finished since the island was new.</summary>
    public void StartingBuildingConstructed() => Stats.HandleNewBuilding(this);

    /// <summary>What stood here locked works from now on.</summary>
    public void BuildingActivated() => Stats.HandleNewBuilding(this);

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
        if (!IsOpened) return;
        Stats.HandleWarehouseBuilding(this);
        Services.GameStats.Deeds.Report(new Deed(DeedType.ParkChanged));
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

    /// <param name="proposed">A better place: the player is taken there.</param>
    public void RequestMoveBuilding(bool closePopups, GridIndex? proposed = null)
    {
        if (!IsActive || !CanMove || Island is null) return;
        var request = new BuildConfirmPopupRequest(Island.BuildingBuilder, new MoveBuildingBuilderRequest(this, proposed), moveCameraToTarget: proposed is not null);
        if (!closePopups)
        {
            Services.PopupManager.RequestInActiveSequence(request);
            return;
        }

        // Whoever has just answered a question has closed its window already: what closes next would be this one.
        Services.PopupManager.CloseAllOpenPopups();
        Services.PopupManager.RequestSinglePopup(request);
    }

    public override void Release()
    {
        StopConstructionRoutine();
        StopDemolishRoutine();
        Services.CraneManager.FinishTracking(UniqueIdentifier);
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.SetEnum("State", State);
        _storage.SetEnum("BuildingObtainSource", ObtainSource);
        _storage.Set(BoostPercentageKey, _boostPercentage);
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

    protected void CountBoostedProfit(Currencies profit, bool isStackable)
    {
        if (ClampedBoostPercentage > 0) Stats.BoostedCurrenciesCollected(profit, isStackable);
    }

    private void SetState(BuildingState state)
    {
        if (State == state) return;
        State = state;
        UpdateSuspensionStatus();
        StateChangedEvent?.Invoke(this, state);
    }
}
