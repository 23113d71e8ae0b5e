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

    public bool HasViewedObject(string baseKey) => _viewedObjects.Contains(baseKey);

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

    /// <summary>What the next one costs. Beyond the limit it costs more each time.</summary>
    public DiscountableCurrency GetUnlockCost(HabitatGridObjectProperties properties) => properties.UnlockLevels.Count > 0 && IsObjectLimitReached(properties)
        ? properties.CostAtMax + properties.CostAtMaxPenaltyAmount * GetObtainedObjectCount(properties, GridObjectObtainSource.GoldPurchaseExtra)
        : properties.PurchaseCost;

    /// <summary>With the time that its crate would take.</summary>
    public DiscountableCurrency GetInstantUnlockCost(HabitatGridObjectProperties properties)
    {
        var cost = GetUnlockCost(properties).OriginalCurrency;
        var gold = cost.ToCurrencyType() == CurrencyType.Gold ? cost.Value : 0L;
        var time = _speedupGoldCostBuckets.GetGoldCostForSeconds(properties.UnlockDurationSeconds, MultiplierType.UpspeedGoldCost);
        return Currency.GoldCurrency(Math.Max(gold + time, properties.InstantUnlockCost.Value));
    }

    /// <summary>A home on the open island that would have it, and has room.</summary>
    public bool HasApplicableHabitatOnCurrentIsland(HabitatGridObjectProperties properties) => _islandsManager.CurrentIsland?.FindBuildings<HabitatBuilding>(
        habitat => habitat.CanPlaceHabitatGridObject(properties, gridObject: null, out _) && habitat.TryFindSpace(properties.Size, out _)).Any() ?? false;

    /// <summary>The same in what the player has: cards that are missing are paid for with coins.</summary>
    public Currencies GetPrice(HabitatGridObjectProperties properties)
    {
        var cost = GetUnlockCost(properties).DiscountedCurrency;
        if (properties is not AnimalProperties animal || cost.ToCurrencyType() != CurrencyType.Card) return new Currencies(cost);
        var cards = Math.Min(cost.Value, _gameState.Balance.GetValue(cost.Name));
        var price = new Currencies();
        if (cards > 0) price.SetValue(cost.Name, cards);
        if (cards < cost.Value) price.SetValue(CurrencyType.Cash, animal.SpeciesProperties.Card.GetPurchaseCost(cost.Value - cards, CurrencyType.Cash).Value);
        return price;
    }

    /// <summary>What the builder is to buy. It asks for the price when the player has found a place.</summary>
    public ShopHabitatObjectBuilderRequest CreatePurchase(HabitatGridObjectProperties properties, bool instant, HabitatBuilding? requestOriginator = null) => new(
        properties,
        instant ? new Currencies(GetInstantUnlockCost(properties).DiscountedCurrency) : GetPrice(properties),
        instant ? 0.0 : properties.UnlockDurationSeconds,
        IsObjectLimitReached(properties) ? GridObjectObtainSource.GoldPurchaseExtra : GridObjectObtainSource.ShopPurchase) { RequestOriginator = requestOriginator };

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(ViewedObjectsKey, _viewedObjects);
        return _storage;
    }

    private int GetNewObjectsCount<T>() where T : HabitatGridObjectProperties => _properties.GetHabitatGridObjects<T>(GridObjectAvailability.Shop)
        .Count(properties => properties.IsUnlocked(_gameState.Level) && !HasViewedObject(properties.FullBaseKey));

    /// <summary>What the new level allows once more is new once more.</summary>
    private void OnVisuallyLevelledUp(int level)
    {
        foreach (var properties in _properties.AllHabitatGridObjectProperties)
            if (properties.UnlockLevels.Contains(level)) _viewedObjects.Remove(properties.FullBaseKey);
        ViewStatusChangedEvent?.Invoke();
    }
}
