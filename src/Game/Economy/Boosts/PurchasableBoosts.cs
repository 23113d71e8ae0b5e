namespace Brambleholt.Economy;

/// <summary>One that laboratories sell. It runs once at a time.</summary>
public sealed class PurchasableBoost
{
    private readonly BoostsManager _boostsManager;
    private readonly GameState _gameState;

    public PurchasableBoost(PurchasableBoostProperties properties, BoostsManager boostsManager, GameState gameState)
    {
        (Properties, _boostsManager, _gameState) = (properties, boostsManager, gameState);
        // Bought before the park was closed.
        Follow(boostsManager.Find<BoostShopBoost>(boost => boost.Identifier == properties.Identifier));
    }

    /// <summary>It has begun, or is over.</summary>
    public event Action? ActiveBoostChangedEvent;

    public PurchasableBoostProperties Properties { get; }

    public Boost? Boost { get; private set; }

    public bool IsActive => Boost is { IsActive: true };

    /// <summary>It is of use to the player.</summary>
    public bool IsUnlocked => _gameState.Level >= Properties.UnlockLevel;

    /// <summary>With what the player had before it couldn't have begun.</summary>
    public bool IsJustAffordable(Currencies oldBalance, Currencies newBalance) =>
        IsUnlocked && !IsActive && oldBalance.GetValue(Properties.Cost.Name) < Properties.Cost.Value && newBalance.GetValue(Properties.Cost.Name) >= Properties.Cost.Value;

    /// <param name="again">Once more, when the player has covered what was missing.</param>
    public bool TryPurchase(Action? again = null)
    {
        if (IsActive || !_gameState.SpendCurrencies(Properties.Cost, CurrenciesSpentReason.BoostPurchased, again)) return false;
        Follow(_boostsManager.Start(routineRunner => new BoostShopBoost(routineRunner, Properties.DurationSeconds, Properties.Identifier)));
        ActiveBoostChangedEvent?.Invoke();
        return true;
    }

    private void Follow(Boost? boost)
    {
        Boost = boost;
        if (boost is not null) boost.BoostEndedEvent += OnEnded;
    }

    private void OnEnded(Boost boost)
    {
        Boost = null;
        ActiveBoostChangedEvent?.Invoke();
    }
}

/// <summary>
/// All boosts that can be bought, and how much better things are because of those that run. Whatever can be boosted asks here.
/// </summary>
public sealed class PurchasableBoostsManager
{
    private static readonly Dictionary<EventTimeGroupType, PurchasableBoostBoostingType> SpedUp = new()
    {
        [EventTimeGroupType.OrderCenterSoapOrder] = PurchasableBoostBoostingType.ProduceSoap,
        [EventTimeGroupType.OrderCenterGreaseOrder] = PurchasableBoostBoostingType.ProduceGrease,
        [EventTimeGroupType.OrderCenterDrillsOrder] = PurchasableBoostBoostingType.ProduceDrills,
        [EventTimeGroupType.OrderCenterBroomsOrder] = PurchasableBoostBoostingType.ProduceBrooms,
        [EventTimeGroupType.OrderCenterWaterOrder] = PurchasableBoostBoostingType.ProduceWater,
        [EventTimeGroupType.OrderCenterVegetableOrder] = PurchasableBoostBoostingType.ProduceVegetables,
        [EventTimeGroupType.OrderCenterMeatOrder] = PurchasableBoostBoostingType.ProduceMeat,
        [EventTimeGroupType.OrderCenterFishOrder] = PurchasableBoostBoostingType.ProduceFish,
        [EventTimeGroupType.FoodStorageVegetableProfit] = PurchasableBoostBoostingType.ProduceVegetables,
        [EventTimeGroupType.FoodStorageMeatProfit] = PurchasableBoostBoostingType.ProduceMeat,
        [EventTimeGroupType.FoodStorageFishProfit] = PurchasableBoostBoostingType.ProduceFish,
        [EventTimeGroupType.FacilityUpgrade] = PurchasableBoostBoostingType.UpgradeFacilities,
    };

    public PurchasableBoostsManager(IReadOnlyList<PurchasableBoostProperties> properties, BoostsManager boostsManager, GameState gameState, SpeedUps speedUps)
    {
        PurchasableBoosts = [.. properties.Select(boost => new PurchasableBoost(boost, boostsManager, gameState))];
        speedUps.Add(type => SpedUp.TryGetValue(type, out var boostingType) && IsActive(boostingType) ? PurchasableBoostProperties.SpeedUpMultiplier : 1.0);
        foreach (var boost in PurchasableBoosts)
        {
            boost.ActiveBoostChangedEvent += () =>
            {
                speedUps.Refresh();
                BoostActivityChangedEvent?.Invoke();
            };
        }
    }

    public event Action? BoostActivityChangedEvent;

    public IReadOnlyList<PurchasableBoost> PurchasableBoosts { get; }

    public bool IsActive(PurchasableBoostBoostingType boostingType) => Active(boostingType).Any();

    /// <summary>The share of a price that is saved now. Several don't add to each other.</summary>
    public decimal GetDiscount(PurchasableBoostBoostingType boostingType) => Active(boostingType).Select(boost => boost.Discount).DefaultIfEmpty(0m).Max();

    /// <summary>The same for a price that tells when it changes.</summary>
    public IDiscountableCurrencyFactor GetDiscountFactor(PurchasableBoostBoostingType boostingType) => new DiscountFactor(this, boostingType);

    /// <summary>How many times as much there is of something: what each adds, together.</summary>
    public decimal GetMultiplier(PurchasableBoostBoostingType boostingType) => 1m + Active(boostingType).Sum(boost => boost.Multiplier - 1m);

    private IEnumerable<PurchasableBoostProperties> Active(PurchasableBoostBoostingType boostingType) =>
        PurchasableBoosts.Where(boost => boost.Properties.BoostingType == boostingType && boost.IsActive).Select(boost => boost.Properties);

    private sealed class DiscountFactor(PurchasableBoostsManager boosts, PurchasableBoostBoostingType boostingType) : IDiscountableCurrencyFactor
    {
        public event Action? DiscountPercentageConditionChangedEvent
        {
            add => boosts.BoostActivityChangedEvent += value;
            remove => boosts.BoostActivityChangedEvent -= value;
        }

        public float DiscountPercentage => (float)boosts.GetDiscount(boostingType);
    }
}
