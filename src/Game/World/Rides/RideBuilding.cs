namespace Brambleholt.World;

/// <summary>A ride of whatever kind: its stages, its music and shows, and the supplies that keep it running.</summary>
public abstract class RideBuilding : Building, INeedPower
{
    public const string StagesKey = "StagesModule";

    private const string EffectsKey = "SpecialEffectsModule";
    private const string NeedsKey = "NeedsModule";
    private const string PowerKey = "PowerModule";
    private const string LastUnlockTimeKey = "LastUnlockTime";

    private readonly StorageDictionary _storage;
    private readonly PowerRecord _powerRecord;

    protected RideBuilding(StorageDictionary storage, RideBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        _storage = storage;
        StagesModule = KeepModule(StagesKey, node => new RideStagesBuildingModule(node, this, services));
        var effects = storage.GetStorageDict(EffectsKey);
        SpecialEffects = [.. properties.SpecialEffects.Select(effect => new RideEffect(effects.GetStorageDict(effect.BaseKey), effect, this, services))];
        NeedsModule = KeepModule(NeedsKey, node => new RideNeedsBuildingModule(
            node, properties.Stages, services.GameState, CanBeHad, services.Properties.FeatureFlagProperties.NewPopularityLoopEnabled));
        PowerModule = KeepModule(PowerKey, node => new PowerBuildingModule(
            node, () => StagesModule.IsOperational && properties.Needs.IsEnabled(services.Properties.FeatureFlagProperties)));
        _powerRecord = new PowerRecord(storage, this, PowerModule, services);
        AddModule(new FinishedEffectsBuildingModule(this));
        AddModule(new RideCareBuildingModule(this));
        LastUnlockTime = storage.GetDateTime(LastUnlockTimeKey, AntiCheatDateTime.UtcNow);
        StagesModule.UpgradedEvent += _ => OnUnlocked();
        foreach (var effect in SpecialEffects) effect.UpgradedEvent += _ => OnUnlocked();
        NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
    }

    /// <summary>A new stage, or music, or a show.</summary>
    public event Action? UnlockStateChangedEvent;

    public RideBuildingProperties RideProperties => (RideBuildingProperties)BuildingProperties;

    public RideStagesBuildingModule StagesModule { get; }

    public IReadOnlyList<RideEffect> SpecialEffects { get; }

    public RideNeedsBuildingModule NeedsModule { get; }

    public PowerBuildingModule PowerModule { get; }

    /// <summary>Guests tire of what never changes.</summary>
    public DateTime LastUnlockTime { get; private set; }

    /// <summary>A stage or an effect keeps a crane busy, or waits to be opened.</summary>
    public bool UnlockInProgress => StagesModule.UpgradeState != UpgradeState.Idle || SpecialEffects.Any(static effect => effect.UpgradeState != UpgradeState.Idle);

    /// <summary>What has to be done before it opens; null for most.</summary>
    public StorySequence? Story => Services.RideStories.Find(this);

    /// <summary>Guests sit in it, and it moves.</summary>
    public bool IsRunning => !IsSuspended && NeedsModule.IsActive;

    /// <summary>What its music and shows add.</summary>
    public long EffectsStrength => SpecialEffects.Sum(static effect => effect.IsUnlocked ? effect.Properties.Strength : 0L);

    /// <summary>First there is only a building site. The ribbon waits for the day on which it turns.</summary>
    public override bool OpensItself => true;

    /// <summary>Its crane would stay busy for ever.</summary>
    public override bool CanMoveToWarehouse => base.CanMoveToWarehouse && !UnlockInProgress;

    public override bool CanBeVisitorQuestTarget => base.CanBeVisitorQuestTarget && StagesModule.IsOperational;

    public override BuildingLack Lack =>
        base.Lack is not BuildingLack.None and var lack ? lack : StagesModule.IsOperational && !NeedsModule.IsActive ? BuildingLack.Supplies : BuildingLack.None;

    public override UpspeedableProcess? WorkerProcess =>
        ConstructionProcess
        ?? StagesModule.WorkerProcess
        ?? SpecialEffects.Select(static effect => effect.WorkerProcess).FirstOrDefault(static process => process is not null);

    /// <inheritdoc cref="RideStories.TryTell"/>
    public bool TryTellStory() => IsActive && Services.RideStories.TryTell(this);

    /// <summary>All at once. Without enough of it the player hears where to get some.</summary>
    public bool Supply() => !IsSuspended && NeedsModule.RequiredNeeds > 0 && NeedsModule.TryFulfillNeeds(NeedsModule.CurrentNeedsType, NeedsModule.RequiredNeeds);

    /// <summary>Offers what the player carries past.</summary>
    public bool Supply(CurrencyType supply, long available) => !IsSuspended && NeedsModule.TryFulfillFrom(supply, available);

    public override void Release()
    {
        foreach (var effect in SpecialEffects) effect.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _powerRecord.Save();
        _storage.SetModels(EffectsKey, SpecialEffects, static effect => effect.Properties.BaseKey);
        _storage.SetDateTime(LastUnlockTimeKey, LastUnlockTime);
        return _storage;
    }

    private bool CanBeHad(CurrencyType supply) =>
        Island?.FindBuildings<OrderCenterBuilding>(centre => centre.OrdersModule.Options.Any(option =>
            option.ToCurrencies[0].IsMatchingName(supply)
            && centre.OrdersModule.GetState(option) == OrderOptionState.Unlocked)).Any() == true;

    private void OnUnlocked()
    {
        LastUnlockTime = AntiCheatDateTime.UtcNow;
        PowerModule.RefreshRequirement();
        UpdateSuspensionStatus();
        UnlockStateChangedEvent?.Invoke();
    }

    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType supply)
    {
        if (result == FulfillNeedsResult.Success) Services.GameStats.Deeds.Report(new Deed(DeedType.RideSupplied, this, Detail: supply));
    }
}

/// <summary>Music or a show that is ready opens as a stage does: before the till, which is seldom empty.</summary>
public sealed class FinishedEffectsBuildingModule(RideBuilding ride) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.UpgradeModule;

    public bool OnPressed() => ride.SpecialEffects.Any(static effect => effect.UpgradeState == UpgradeState.WaitingForUpgradeFinish && effect.OnPressed());
}

/// <summary>A tap brings what the ride asks for. It never spends anything else.</summary>
public sealed class RideCareBuildingModule(RideBuilding ride) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.DeteriorationModule;

    public bool OnPressed() => ride.TryTellStory() || ride.NeedsModule.CanFulfill && ride.Supply();
}
