namespace Brambleholt.World;

/// <summary>
/// What buildings cost in the shop and how many of them the level allows. It remembers which kinds the player has looked at
/// there, so that the others can be marked as new.
/// </summary>
public sealed class BuildingsManager : IStorable
{
    /// <summary>Gold that each further copy beyond the limit costs more than the last.</summary>
    private const long ConstructionCostGoldPenalty = 2L;

    private const string ViewedBuildingHistoryListKey = "ViewedBuildingHistoryList";

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly IslandsManager _islandsManager;
    private readonly ResearchManager _researchManager;
    private readonly IDiscountableCurrencyFactor _rareDecorationDiscount;
    private readonly BuildingPropertiesList _buildingPropertiesList;
    private readonly GoldCostBuckets _constructionSpeedupGoldCostBuckets;
    private readonly List<string> _viewedBuildingHistory;

    public BuildingsManager(
        StorageDictionary storage,
        GameState gameState,
        IslandsManager islandsManager,
        WarehouseManager warehouseManager,
        ResearchManager researchManager,
        PurchasableBoostsManager boosts,
        BuildingPropertiesList buildingPropertiesList,
        GoldCostBucketsProperties goldCostBucketsProperties)
    {
        (_storage, _gameState, _buildingPropertiesList) = (storage, gameState, buildingPropertiesList);
        (_islandsManager, _researchManager) = (islandsManager, researchManager);
        _rareDecorationDiscount = boosts.GetDiscountFactor(PurchasableBoostBoostingType.BuildRareDecorations);
        BuildingStatsTrackers = new BuildingStatsTrackers(islandsManager, warehouseManager);
        _constructionSpeedupGoldCostBuckets = goldCostBucketsProperties.BuildingConstructionBuckets;
        _viewedBuildingHistory = [.. storage.GetList<string>(ViewedBuildingHistoryListKey)];
        gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
    }

    public event Action? ViewedShopBuildingHistoryChangedEvent;

    public BuildingStatsTrackers BuildingStatsTrackers { get; }

    /// <summary>What the next copy costs. Beyond the limit it is gold, and more each time.</summary>
    public DiscountableCurrency GetConstructionCost(BuildingProperties properties) =>
        new(GetFullConstructionCost(properties), properties is { BuildingType: BuildingType.Decoration, BuildingRarity: Rarity.Rare } ? [_rareDecorationDiscount] : []);

    /// <summary>With the time that it would take.</summary>
    public DiscountableCurrency GetInstantConstructionCost(BuildingProperties properties)
    {
        var cost = GetConstructionCost(properties).OriginalCurrency;
        var haste = GetConstructionTimeSpeedupCost(properties).Value;
        // Only coins are made up for: who pays gold anyway would have it for less by hurrying it afterwards.
        return Currency.GoldCurrency(cost.ToCurrencyType() == CurrencyType.Gold ? cost.Value + haste : Math.Max(haste, properties.ConstructionInstantGoldCost));
    }

    public Currency GetConstructionTimeSpeedupCost(BuildingProperties properties) => Currency.GoldCurrency(
        _constructionSpeedupGoldCostBuckets.GetGoldCostForSeconds(properties.ConstructionDurationSeconds, MultiplierType.UpspeedGoldCost));

    public int GetTotalBuildingCount(BuildingProperties properties) => BuildingStatsTrackers.GetTracker(properties).TotalCount;

    public int GetObtainedBuildingCount(BuildingProperties properties, GridObjectObtainSource obtainSource) =>
        BuildingStatsTrackers.GetTracker(properties).GetObtainedCount(obtainSource);

    /// <summary>Good plans can be used as often as any level would allow, and each island brings room for more.</summary>
    public int GetBuildingLimit(BuildingProperties properties)
    {
        var unlocked = properties.NumberOfTimesUnlocked(_researchManager.GetResearch(properties) is { IsUnlocked: true } ? int.MaxValue : _gameState.Level);
        if (unlocked == 0) return 0;
        var more = properties.MoreForEachIsland * Math.Max(0, _islandsManager.IslandsUnlocked - 1);
        return unlocked + more + Math.Min(more, CountMissingHere(properties, unlocked + more));
    }

    /// <summary>Kinds that can't be had for gold beyond their limit have none.</summary>
    public bool IsBuildingLimitReached(BuildingProperties properties) =>
        properties.GoldCostAtMax >= 1 && GetObtainedBuildingCount(properties, GridObjectObtainSource.ShopPurchase) >= GetBuildingLimit(properties);

    /// <summary>Not even gold buys one more.</summary>
    public bool IsSoldOut(BuildingProperties properties) => properties.IsLimitedBuilding && IsBuildingLimitReached(properties);

    /// <summary>
    /// Lets the player look for its place. He pays when he has found one; whoever can't hears it now, before he hires somebody for it.
    /// </summary>
    public void TryPurchaseBuilding(BuildingProperties properties, Currency purchaseCost, bool instant)
    {
        if (!_gameState.CanSpendCurrencies(new Currencies(purchaseCost), () => TryPurchaseBuilding(properties, purchaseCost, instant))) return;
        _islandsManager.TryPurchaseBuilding(
            properties,
            purchaseCost,
            instant,
            IsBuildingLimitReached(properties) ? GridObjectObtainSource.GoldPurchaseExtra : GridObjectObtainSource.ShopPurchase,
            () => (instant ? GetInstantConstructionCost(properties) : GetConstructionCost(properties)).DiscountedCurrency);
    }

    /// <summary>Kinds that the player could have and hasn't seen in the shop. Of which he has all, he needs no news.</summary>
    public int GetNewBuildingCount(BuildingType buildingType) => _buildingPropertiesList
        .GetBuildings(GridObjectAvailability.Shop, buildingType)
        .Count(building => building.IsUnlocked(_gameState.Level) && !HasViewedShopBuilding(building) && !IsBuildingLimitReached(building));

    /// <summary>What could be had from the first day on has never been news.</summary>
    public bool HasViewedShopBuilding(BuildingProperties properties) => properties.FirstUnlockLevel <= 1 || _viewedBuildingHistory.Contains(properties.BaseKey);

    public void AddViewedShopBuilding(BuildingProperties properties)
    {
        if (HasViewedShopBuilding(properties)) return;
        _viewedBuildingHistory.Add(properties.BaseKey);
        ViewedShopBuildingHistoryChangedEvent?.Invoke();
    }

    public void RemoveViewedShopBuilding(BuildingProperties properties)
    {
        if (_viewedBuildingHistory.Remove(properties.BaseKey)) ViewedShopBuildingHistoryChangedEvent?.Invoke();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetCollection(ViewedBuildingHistoryListKey, _viewedBuildingHistory);
        return _storage;
    }

    /// <summary>Guests of a further island want shops there, however many stand at home already.</summary>
    private int CountMissingHere(BuildingProperties properties, int limit)
    {
        if (_islandsManager.CurrentIsland is not { } island || island == _islandsManager.Islands[0]) return 0;
        var free = limit - GetObtainedBuildingCount(properties, GridObjectObtainSource.ShopPurchase);
        return Math.Max(0, properties.MoreForEachIsland - BuildingStatsTrackers.GetTracker(properties).CountOn(island.IslandId) - free);
    }

    private Currency GetFullConstructionCost(BuildingProperties properties)
    {
        var cost = properties.GetConstructionCost(GetObtainedBuildingCount(properties, GridObjectObtainSource.ShopPurchase));
        if (!cost.IsValid || properties.UnlockLevels.Count == 0 || !IsBuildingLimitReached(properties)) return cost;
        var extra = GetObtainedBuildingCount(properties, GridObjectObtainSource.GoldPurchaseExtra);
        return properties.CostAtMaxOverride is { IsValid: true } price
            ? new Currency(price.Name, price.Value + (long)properties.CostAtMaxOverridePenalty * extra)
            : Currency.GoldCurrency((cost.ToCurrencyType() == CurrencyType.Gold ? cost.Value : properties.GoldCostAtMax) + ConstructionCostGoldPenalty * extra);
    }

    /// <summary>What opens up is new, even to those who have seen it locked. One more of a known kind is no news.</summary>
    private void OnVisuallyLevelledUp(int level)
    {
        foreach (var building in _buildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings))
            if (building.FirstUnlockLevel == level) RemoveViewedShopBuilding(building);
        ViewedShopBuildingHistoryChangedEvent?.Invoke();
    }
}
