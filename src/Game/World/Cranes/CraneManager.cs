namespace Brambleholt.World;

public sealed class StartingCranesAbTestProperties(IPropertyDictionaryRoot root)
    : LocalAbTestProperties<int>(root.GetPropertyDictionary("startingCranesAbTest"))
{
    public override string ValueToString(int value) => value.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public override int StringToValue(string text) =>
        int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : 0;
}

public sealed class CraneManagerProperties(IPropertyDictionaryRoot root)
{
    private readonly IPropertyDictionary _properties = root.GetPropertyDictionary("craneManager");

    public Currency HireCraneCost => _properties.GetProperty<Currency>("hireCraneCost");

    public double HireCraneTimeHours => _properties.GetProperty<double>("hireCraneTimeHours");

    /// <summary>How many the store sells to one park; 0 for as many as anybody likes.</summary>
    public int CranePurchaseLimit => _properties.GetProperty<int>("cranePurchaseLimit");

    /// <summary>The products for the first crane that is bought, for the second and so on.</summary>
    public IReadOnlyList<string> CraneIAPs => _properties.GetPropertyList<string>("craneIAPs");

    public StartingCranesAbTestProperties StartingCranesAbTestProperties { get; } = new(root);
}

/// <summary>How much can be built at a time. Cranes that are earned stay; hired ones leave after a day.</summary>
public sealed class CraneManager(
    StorageDictionary storage,
    CraneManagerProperties properties,
    LocalAbTestManager localAbTestManager,
    RoutineRunner routineRunner,
    GameState gameState,
    GameEventSequenceManager gameEventSequenceManager,
    PopupManager popupManager,
    IAPStore store)
    : LimitedWorkManager<INeedCrane>(storage, routineRunner, localAbTestManager.GetValue(properties.StartingCranesAbTestProperties)), IProductConsumer
{
    private const string CranesPurchasedKey = "CranesPurchased";

    private readonly StorageDictionary _storage = storage;
    private int _cranesPurchased = storage.Get(CranesPurchasedKey, 0);

    /// <summary>The player was asked to hire one and didn't want to.</summary>
    public event Action? CraneHireCanceledEvent;

    public Currency HireCraneCost => properties.HireCraneCost;

    public double TemporaryCraneTimeHours => properties.HireCraneTimeHours;

    public override double TemporaryWorkerTimeSeconds => TemporaryCraneTimeHours * 3600.0;

    /// <summary>Does the work at once, or asks the player to hire a crane and does it then.</summary>
    public void CheckCraneAvailable(
        Action? craneAvailableAction, Action? cancelAction = null, int requiredCraneCount = 1, PopupSequence? linkedPopupSequence = null)
    {
        if (AvailableWorkerCount >= requiredCraneCount)
        {
            craneAvailableAction?.Invoke();
            return;
        }

        var request = new CraneHireBuyPopupRequest(() => CheckCraneAvailable(craneAvailableAction, cancelAction, requiredCraneCount, linkedPopupSequence), Cancel);
        if (linkedPopupSequence is null) popupManager.RequestInActiveSequence(request);
        else popupManager.RequestInSequence(linkedPopupSequence, request);

        void Cancel()
        {
            cancelAction?.Invoke();
            CraneHireCanceledEvent?.Invoke();
        }
    }

    /// <summary>Takes on a crane for a day. It comes as a currency, like every other that is earned.</summary>
    /// <param name="hired">Called also when it comes later, since something was missing.</param>
    /// <param name="again">Once more, when the player has covered what was missing, for whoever has more to check than this.</param>
    public bool TryHireCrane(Action? hired = null, Action? again = null)
    {
        if (!gameState.SpendCurrencies(HireCraneCost, CurrenciesSpentReason.CraneHire, again ?? (() => TryHireCrane(hired)))) return false;
        gameState.EarnCurrencies(Currency.TemporaryCraneCurrency(1), CurrenciesEarnedReason.HireCrane, FlyingCurrenciesData.Default);
        gameEventSequenceManager.LogCraneBoughtOrHired(hired: true);
        hired?.Invoke();
        return true;
    }

    /// <summary>The next one for sale; none when this park has as many as it can have.</summary>
    public StoreProduct? GetCraneStoreProduct()
    {
        if (properties.CraneIAPs.Count == 0 || (properties.CranePurchaseLimit > 0 && _cranesPurchased >= properties.CranePurchaseLimit)) return null;
        var name = properties.CraneIAPs[Math.Clamp(_cranesPurchased, 0, properties.CraneIAPs.Count - 1)];
        return store.FindProduct(product => product.Category == StoreProductCategory.Cranes && product.GameProductName == name);
    }

    public bool ShouldConsumeProduct(StoreProduct product) => product.Category == StoreProductCategory.Cranes;

    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        var cranes = product.Currencies.GetCurrency(CurrencyType.Crane);
        if (cranes.Value <= 0) return false;
        ProductConsumers.Present(
            popupManager, GiftBoxType.BlueYellow, new Reward(new CurrenciesRewardOption(cranes)), CurrenciesEarnedReason.IAP, WarehouseSource.IAP,
            () =>
            {
                _cranesPurchased += (int)cranes.Value;
                productConsumedCallback(true);
            });
        return true;
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(CranesPurchasedKey, _cranesPurchased);
        return _storage;
    }

    public override void AddPermanentWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        base.AddPermanentWorkers(count, flyingCurrenciesData);
        gameEventSequenceManager.LogCranesAcquired(count);
    }

    public override void AddTemporaryWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        base.AddTemporaryWorkers(count, flyingCurrenciesData);
        gameEventSequenceManager.LogCranesAcquired(count);
    }
}
