namespace Brambleholt.Habitats;

/// <summary>
/// A home for animals. They must be fed and looked after; between two meals they make the park famous, and the more there is
/// to see, the more so.
/// </summary>
public sealed partial class HabitatBuilding : Building, INeedZookeeper, IGenerateProfit
{
    private const string GridKey = "HabitatGrid";
    private const string ZookeepersKey = "ZookeepersModule";
    private const string NeedsKey = "HabitatNeedsModule";
    private const string ProfitKey = "HabitatProfitModule";
    private const string LastChangeKey = "LastObjectStateChange";

    private readonly StorageDictionary _storage;
    private readonly HabitatContentsBuildingModule _contents;

    public HabitatBuilding(
        StorageDictionary storage, HabitatBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        (_storage, HabitatProperties) = (storage, properties);
        Grid = new HabitatGrid(storage.GetStorageDict(GridKey), properties.Size, services, this);
        NeedsModule = KeepModule(NeedsKey, node => new HabitatNeedsBuildingModule(node, services.GameState));
        ProfitModule = KeepModule(ProfitKey, node => new HabitatProfitBuildingModule(node, NeedsModule.TimeGroup, services));
        ZookeepersModule = KeepModule(ZookeepersKey, node => new ZookeepersBuildingModule(
            node, () => properties.Needs.IsEnabled(services.Properties.FeatureFlagProperties) && Grid.RequiresZookeeper));
        ZookeepersModule.SuspensionChangedEvent += () => ContentsChangedEvent?.Invoke();
        AddModule(new HabitatCareBuildingModule(this));
        AddModule(_contents = new HabitatContentsBuildingModule(this));
        LastObjectStateChange = storage.GetDateTime(LastChangeKey, AntiCheatDateTime.UtcNow);
        services.HabitatObjectInfoManager.OnHabitatObjectInfoRequestChanged += OnInfoRequestChanged;
        ProfitModule.ProfitCollectedEvent += OnProfitCollected;
        NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
        foreach (var gridObject in Grid.AllGridObjects) gridObject.ObjectStateChangedEvent += OnObjectStateChanged;
        if (Grid.AllGridObjects.Count == 0) PlaceFoodTray();
        UpdateStats();
    }

    public event Action<HabitatBaseObject>? GridObjectAddedEvent;

    public event Action<HabitatBaseObject>? GridObjectRemovedEvent;

    /// <summary>Somebody or something came, went or left its crate, or the keepers did, a pair has withdrawn, or a childhood is over.</summary>
    public event Action? ContentsChangedEvent;

    /// <summary>Who of it tells about itself from now on; null when nobody does.</summary>
    public event Action<HabitatBaseObject?>? InfoRequestedEvent;

    /// <summary>Its animals have eaten.</summary>
    public event Action<HabitatBuilding, CurrencyType>? NeedsFulfilledEvent;

    public event Action<Building, Currencies, bool>? ProfitCollectedEvent;

    public HabitatBuildingProperties HabitatProperties { get; }

    public HabitatBiomeType BiomeType => HabitatProperties.BiomeType;

    public HabitatGrid Grid { get; }

    public HabitatNeedsBuildingModule NeedsModule { get; }

    public HabitatProfitBuildingModule ProfitModule { get; }

    ProfitBuildingModule IGenerateProfit.ProfitModule => ProfitModule;

    public ZookeepersBuildingModule ZookeepersModule { get; }

    public SpeciesProperties? CurrentSpecies => Grid.CurrentSpecies;

    /// <summary>They wait for the player to say so.</summary>
    public IEnumerable<Animal> WhoWantsToGrowUp => Grid.AllAnimals.Where(static animal => animal.MaturingModule is { WantsToGrowUp: true });

    public int AvailableAnimalSlots => HabitatProperties.MaxAnimals - Grid.TotalAnimals;

    /// <summary>The player has yet to meet his first animals.</summary>
    public bool IsBeingIntroduced => !Services.TutorialProgress.IsIntroductionFinished;

    /// <summary>The first home and who lives in it stay where they are until the gate is open.</summary>
    public override bool CanMove => base.CanMove && !IsBeingIntroduced;

    /// <summary>A couple has begun: nobody may take its hut away.</summary>
    public bool HasActiveBreedingProcess => Grid.AllAnimals.Any(animal => animal.IsRequiredByActiveBreedingProcess);

    /// <summary>When something last came or went: guests tire of what never changes.</summary>
    public DateTime LastObjectStateChange { get; private set; }

    /// <summary>Something that the player put here, and that the warehouse doesn't take.</summary>
    public bool HasUnstorableObject =>
        Grid.AllGridObjects.Any(gridObject => gridObject is { ObtainSource: not GridObjectObtainSource.Initial, CanBeStoredInWarehouse: false });

    /// <summary>First somebody must live there, then they must eat.</summary>
    public override BuildingLack Lack =>
        base.Lack is not BuildingLack.None and var lack ? lack
        : CurrentSpecies is null ? BuildingLack.Animals
        : NeedsModule.RequiredNeeds > 0 ? BuildingLack.Food
        : BuildingLack.None;

    public override bool CanMoveToWarehouse => base.CanMoveToWarehouse && !HasUnstorableObject;

    public override bool CanBeVisitorQuestTarget => base.CanBeVisitorQuestTarget && Grid.HasRevealedAnimal;

    /// <summary>All at once. Without enough food the player hears where to get some.</summary>
    public bool Feed() => NeedsModule.TryFulfillNeeds(NeedsModule.CurrentNeedsType, NeedsModule.RequiredNeeds);

    /// <summary>Offers what the player carries past. Where nobody can bring it to the animals, the habitat says why.</summary>
    public bool Feed(CurrencyType food, long available)
    {
        if (!IsActive) return false;
        if (!ZookeepersModule.IsProvided) NeedsModule.FulfillNeedsAttemptedWhileSuspended(food, FulfillNeedsResult.MissingZookeeper);
        else if (RoadModule is { HasRoad: false }) NeedsModule.FulfillNeedsAttemptedWhileSuspended(food, FulfillNeedsResult.MissingRoad);
        else if (!IsSuspended) return NeedsModule.TryFulfillFrom(food, available);
        return false;
    }

    /// <param name="touched">Who or what in it is under the finger. What the whole home wants comes first.</param>
    public void OnPressed(HabitatBaseObject? touched) => Touch(touched, OnPressed);

    /// <inheritdoc cref="OnPressed(HabitatBaseObject?)"/>
    public void OnLongPressed(HabitatBaseObject? touched) => Touch(touched, OnLongPressed);

    public void RequestHabitatObjectInfo(HabitatBaseObject gridObject) => Services.HabitatObjectInfoManager.RequestInfoForHabitatObject(this, gridObject);

    internal void TellContentsChanged() => ContentsChangedEvent?.Invoke();

    public override void Release()
    {
        Services.HabitatObjectInfoManager.OnHabitatObjectInfoRequestChanged -= OnInfoRequestChanged;
        foreach (var gridObject in Grid.AllGridObjects)
        {
            gridObject.ObjectStateChangedEvent -= OnObjectStateChanged;
            gridObject.Release();
        }

        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(GridKey, Grid);
        _storage.SetDateTime(LastChangeKey, LastObjectStateChange);
        return _storage;
    }

    private void Touch(HabitatBaseObject? touched, Func<bool> touch)
    {
        _contents.Touched = touched;
        touch();
        _contents.Touched = null;
    }

    private void OnInfoRequestChanged(HabitatBuilding? habitat, HabitatBaseObject? gridObject) => InfoRequestedEvent?.Invoke(habitat == this ? gridObject : null);

    private void UpdateStats()
    {
        NeedsModule.UpdateStats(Grid);
        ProfitModule.UpdateStats(Grid);
        ZookeepersModule.RefreshRequirement();
        UpdateSuspensionStatus();
        Report(DeedType.ParkChanged);
        ContentsChangedEvent?.Invoke();
    }

    private void Report(DeedType type, object? thing = null, Currencies? profit = null) => Services.GameStats.Deeds.Report(new Deed(type, thing, profit));

    private void OnObjectStateChanged(HabitatBaseObject gridObject)
    {
        if (!gridObject.Revealed) return;
        UpdateStats();
        Services.GameStats.AllHabitatGridObjectStats.HandleObjectAdded(gridObject.HabitatGridObjectProperties);
        Report(gridObject is Animal ? DeedType.AnimalAdded : DeedType.HabitatObjectAdded, gridObject);
    }

    private void OnProfitCollected(Currencies profit, bool isCollectedAutomatically)
    {
        var stats = Services.GameStats.CurrenciesEarnedStats;
        if (CurrentSpecies is { } species) stats.CurrenciesEarned(profit, species);
        stats.CurrenciesEarned(profit, HabitatProperties, ProfitModule.IsStackable);
        Report(DeedType.ProfitCollected, this, profit);
        CountBoostedProfit(profit, ProfitModule.IsStackable);
        NeedsModule.ResetNeeds();
        ProfitCollectedEvent?.Invoke(this, profit, isCollectedAutomatically);
    }

    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType currencyType)
    {
        if (result != FulfillNeedsResult.Success) return;
        if (CurrentSpecies is { } species) Services.GameStats.AllHabitatGridObjectStats.HandleNeedsFulfilled(species, currencyType);
        Report(DeedType.AnimalsFed, this);
        NeedsFulfilledEvent?.Invoke(this, currencyType);
    }
}
