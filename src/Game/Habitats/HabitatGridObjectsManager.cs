namespace Brambleholt.Habitats;

/// <summary>
/// What animals and things for habitats cost, how many of them the level allows, and which of them the player hasn't looked at
/// in the shop yet.
/// </summary>
public sealed class HabitatGridObjectsManager : IStorable
{
    private const string ViewedObjectsKey = "ViewedObjects";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly IslandsManager _islandsManager;
    private readonly HabitatGridObjectPropertiesList _properties;
    private readonly GoldCostBuckets _speedupGoldCostBuckets;
    private readonly HashSet<string> _viewedObjects;

    public HabitatGridObjectsManager(
        StorageDictionary storage, GameState gameState, GameStats gameStats, IslandsManager islandsManager, WarehouseManager warehouseManager, Properties properties)
    {
        (_storage, _gameState, _islandsManager) = (storage, gameState, islandsManager);
        StatsTrackers = new HabitatGridObjectStatsTrackers(islandsManager, warehouseManager);
        Census = new HabitatCensus(islandsManager);
        if (!gameStats.AllHabitatGridObjectStats.HasCounted) StatsTrackers.CountAsAdded(gameStats.AllHabitatGridObjectStats);
        _properties = properties.HabitatGridObjectPropertiesList;
        _speedupGoldCostBuckets = properties.GoldCostBucketsProperties.BuildingConstructionBuckets;
        _viewedObjects = storage.GetHashSet<string>(ViewedObjectsKey);
        gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
    }

    public event Action? ViewStatusChangedEvent;

    public HabitatGridObjectStatsTrackers StatsTrackers { get; }

    public HabitatCensus Census { get; }

    public int NewAnimalsCount => GetNewObjectsCount<AnimalProperties>();

    public int NewHabitatObjectsCount => GetNewObjectsCount<HabitatObjectProperties>();

    /// <summary>What could be had from the first day on has never been news.</summary>
    public bool HasViewedObject(HabitatGridObjectProperties properties) => properties.FirstUnlockLevel <= 1 || _viewedObjects.Contains(properties.FullBaseKey);

    public void TryAddViewedObject(string baseKey)
    {
        if (_viewedObjects.Add(baseKey)) ViewStatusChangedEvent?.Invoke();
    }

    public int GetPurchaseLimit(HabitatGridObjectProperties properties) => properties.UnlockLevels.Count(level => level <= _gameState.Level);

    /// <summary>All that the player has now, on the islands and in the warehouse: who lets some go may buy again.</summary>
    public int GetObtainedObjectCount(HabitatGridObjectProperties properties, GridObjectObtainSource obtainSource) =>
        StatsTrackers.GetTracker(properties).GetObtainedCount(obtainSource);

    public bool IsObjectLimitReached(HabitatGridObjectProperties properties) =>
        properties.CostAtMax is { IsValid: true, Value: > 0 } && GetObtainedObjectCount(properties, GridObjectObtainSource.ShopPurchase) >= GetPurchaseLimit(properties);

    /// <summary>For one more than the level allows; each time it is more. Null within the limit.</summary>
    public Currency? GetExtraCost(HabitatGridObjectProperties properties) => properties.UnlockLevels.Count > 0 && IsObjectLimitReached(properties)
        ? properties.CostAtMax + properties.CostAtMaxPenaltyAmount * GetObtainedObjectCount(properties, GridObjectObtainSource.GoldPurchaseExtra)
        : null;

    /// <summary>Gold for a crate that needn't be waited for.</summary>
    public Currency GetHasteCost(HabitatGridObjectProperties properties) => Currency.GoldCurrency(
        _speedupGoldCostBuckets.GetGoldCostForSeconds(properties.UnlockDurationSeconds, MultiplierType.UpspeedGoldCost));

    /// <summary>A home on the open island that would have it, and has room.</summary>
    public bool HasApplicableHabitatOnCurrentIsland(HabitatGridObjectProperties properties) =>
        _islandsManager.CurrentIsland?.FindBuildings<HabitatBuilding>(habitat => habitat.HasRoomFor(properties)).Any() ?? false;

    /// <summary>One that will have room as soon as it is built and its ribbon is cut: on the open island, or where no other home has any.</summary>
    public HabitatBuilding? FindHomeToCome(HabitatGridObjectProperties properties)
    {
        var first = _islandsManager.FindBuildings<HabitatBuilding>(home => home.IsToWelcome(properties) || home.HasRoomFor(properties))
            .OrderBy(home => home.Island != _islandsManager.CurrentIsland)
            .ThenBy(home => home.IsConstructing)
            .ThenBy(home => home.State == BuildingState.Constructing)
            .FirstOrDefault();
        return first is { IsConstructing: true } ? first : null;
    }

    /// <summary>Where a baby has room: with its parents, else on the open island, else on any.</summary>
    public HabitatBuilding? FindFamilyHome(AnimalProperties baby, IReadOnlyCollection<string> parents) =>
        _islandsManager.FindBuildings<HabitatBuilding>(home => home.HasRoomFor(baby))
            .OrderBy(home => !home.Grid.AllAnimals.Any(animal => parents.Contains(animal.UniqueIdentifier)))
            .ThenBy(home => home.Island != _islandsManager.CurrentIsland)
            .ThenBy(home => home.CurrentSpecies != baby.SpeciesProperties)
            .FirstOrDefault();

    /// <summary>
    /// What the next one costs, in what the player has: cards that are missing are paid for with coins. Gold never takes the place
    /// of an animal's cards; it only makes room for one too many, and saves time.
    /// </summary>
    public Currencies GetPrice(HabitatGridObjectProperties properties, bool instant = false)
    {
        var extra = GetExtraCost(properties);
        var price = properties is AnimalProperties animal ? _gameState.GetPriceWithCards(animal, animal.CardCost) : new Currencies(extra ?? properties.PurchaseCost);
        if (properties is AnimalProperties && extra is { } more) price += new Currencies(more);
        return (instant ? price + new Currencies(GetHasteCost(properties)) : price)!;
    }

    /// <summary>What the builder is to buy. It asks for the price when the player has found a place.</summary>
    public ShopHabitatObjectBuilderRequest CreatePurchase(HabitatGridObjectProperties properties, bool instant, HabitatBuilding? requestOriginator = null) => new(
        properties,
        GetPrice(properties, instant),
        instant ? 0.0 : properties.UnlockDurationSeconds,
        IsObjectLimitReached(properties) ? GridObjectObtainSource.GoldPurchaseExtra : GridObjectObtainSource.ShopPurchase) { RequestOriginator = requestOriginator };

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(ViewedObjectsKey, _viewedObjects);
        return _storage;
    }

    private int GetNewObjectsCount<T>() where T : HabitatGridObjectProperties => _properties.GetHabitatGridObjects<T>(GridObjectAvailability.Shop)
        .Count(properties => properties.IsUnlocked(_gameState.Level) && !HasViewedObject(properties) && !IsObjectLimitReached(properties));

    /// <summary>What opens up is new, even to those who have seen it locked. One more of a known kind is no news.</summary>
    private void OnVisuallyLevelledUp(int level)
    {
        foreach (var properties in _properties.AllHabitatGridObjectProperties)
            if (properties.FirstUnlockLevel == level) _viewedObjects.Remove(properties.FullBaseKey);
        ViewStatusChangedEvent?.Invoke();
    }
}
