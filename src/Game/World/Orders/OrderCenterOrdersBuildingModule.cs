namespace Brambleholt.World;

/// <summary>Why something can't be ordered yet.</summary>
public enum OrderOptionState
{
    PlayerLevelLocked = 0,
    BuildingLevelLocked = 1,
    Unlocked = 2,
}

/// <summary>Takes one order at a time. What has arrived is taken in with a tap.</summary>
public sealed class OrderCenterOrdersBuildingModule : IBuildingInputModule, IBuildingLevelModule, IStorable, IReleasable
{
    private const string CurrentOrderKey = "CurrentOrder";
    private const string FilmsKey = "Films";

    private readonly StorageDictionary _storage;
    private readonly OrderCenterBuilding _building;
    private readonly SuspendableTimingBuildingModule _timing;
    private readonly GridTileDependencies _services;
    private readonly OrderFilms _films;
    private int _level;

    public OrderCenterOrdersBuildingModule(StorageDictionary storage, OrderCenterBuilding building, SuspendableTimingBuildingModule timing, GridTileDependencies services)
    {
        (_storage, _building, _timing, _services) = (storage, building, timing, services);
        _films = new OrderFilms(storage.GetStorageDict(FilmsKey), services.Films);
        if (storage.TryGetStorageDict(CurrentOrderKey, out var node)) SetCurrentOrder(new OrderCenterBuildingOrder(node, Options, timing, services));
    }

    /// <summary>Something was ordered, has arrived or was taken in.</summary>
    public event Action? OrderStateChangedEvent;

    public event Action<Currencies>? OrderCollectedEvent;

    public IReadOnlyList<OrderCenterBuildingOrderProperties> Options => _building.OrderCenterProperties.Orders;

    /// <summary>
    /// What only an event needs isn't to be had without it, and comes first while it is on. Of the same supply for the same money and time
    /// there is the largest load that the park has got to.
    /// </summary>
    public IEnumerable<OrderCenterBuildingOrderProperties> Offered =>
        Options.Where(IsOffered)
            .ToLookup(static option => (option.ToCurrencies[0].Name, option.FromCurrencies[0].Name, option.OrderDurationSeconds))
            .Select(loads => loads.LastOrDefault(load => GetState(load) == OrderOptionState.Unlocked) ?? loads.First())
            .OrderByDescending(static option => EventDirector.IsEventCurrency(option.ToCurrencies[0].ToCurrencyType()));

    public OrderCenterBuildingOrder? CurrentOrder { get; private set; }

    public BuildingInputPriority Priority => BuildingInputPriority.OrderCenterOrdersModule;

    public OrderOptionState GetState(OrderCenterBuildingOrderProperties option) =>
        _services.GameState.Level < option.PlayerUnlockLevel ? OrderOptionState.PlayerLevelLocked
        : _level < option.BuildingUnlockLevel ? OrderOptionState.BuildingLevelLocked
        : OrderOptionState.Unlocked;

    public bool CanStartOrder(OrderCenterBuildingOrderProperties option) =>
        CurrentOrder is null && _building.IsActive && IsOffered(option) && GetState(option) == OrderOptionState.Unlocked;

    /// <summary>How many times as fast as usual such an order comes now.</summary>
    public double GetSpeed(OrderCenterBuildingOrderProperties option) => _timing.GetOrderTimeGroup(option.ToCurrencies[0].ToCurrencyType()).Scale;

    /// <param name="instant">It is there at once, for what that costs besides.</param>
    /// <param name="ordered">Called also when that happens later, since something was missing.</param>
    public bool TryStartOrder(OrderCenterBuildingOrderProperties option, bool instant = false, Action? ordered = null)
    {
        if (instant && !option.InstantCost.IsValid) return false;
        var price = new Currencies(option.FromCurrencies);
        if (instant) price += new Currencies(option.InstantCost);
        return TryStartOrder(option, price!, instant, ordered);
    }

    /// <summary>Whether a film would bring it at once now.</summary>
    public bool IsFilmOffered(OrderCenterBuildingOrderProperties option) => _films.IsOffered(option);

    /// <summary>After the film it is there, for its usual price. Who can't pay that hears it before.</summary>
    public void WatchFilmForOrder(OrderCenterBuildingOrderProperties option, Action? ordered = null)
    {
        if (!CanStartOrder(option) || !_films.IsOffered(option)
            || !_services.GameState.CanSpendCurrencies(option.FromCurrencies, () => WatchFilmForOrder(option, ordered))) return;
        _films.Watch(option, () => TryStartOrder(option, option.FromCurrencies, instant: true, ordered));
    }

    public bool TryCollectOrder()
    {
        if (CurrentOrder is not { CanCollect: true, ToCurrencies: var delivery } order) return false;
        order.Release();
        CurrentOrder = null;
        _services.GameState.EarnCurrencies(delivery, CurrenciesEarnedReason.OrderCenter, new FlyingCurrenciesData(this));
        _services.GameStats.CurrenciesEarnedStats.CurrenciesEarned(delivery, _building.BuildingProperties, isStackableCurrency: true);
        _services.GameStats.Deeds.Report(new Deed(DeedType.ProfitCollected, _building, delivery));
        OrderStateChangedEvent?.Invoke();
        OrderCollectedEvent?.Invoke(delivery);
        return true;
    }

    /// <summary>An order for something that is wanted no longer is taken off the list. Answers what it would have brought.</summary>
    public long CloseOrderOf(CurrencyType type)
    {
        if (CurrentOrder is not { } order || order.ToCurrencies.GetValue(type) is not (> 0 and var amount)) return 0;
        order.Release();
        CurrentOrder = null;
        OrderStateChangedEvent?.Invoke();
        return amount;
    }

    /// <summary>Who comes to an idle centre wants to order. What it is like stands behind that.</summary>
    public bool OnPressed()
    {
        if (TryCollectOrder()) return true;
        if (!_building.CanOrder) return false;
        _services.PopupManager.RequestSinglePopup(new BuildingPopupRequest(_building));
        _services.PopupManager.RequestInActiveSequence(new OrderCenterPopupRequest(_building));
        return true;
    }

    public void SetBuildingLevel(int level) => _level = level;

    public void Release() => CurrentOrder?.Release();

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(CurrentOrderKey, CurrentOrder);
        _storage.SetOrRemove(FilmsKey, _films, remove: _films.IsEmpty);
        return _storage;
    }

    private bool IsOffered(OrderCenterBuildingOrderProperties option) => _services.EventQuerier.IsCurrencyAvailable(option.ToCurrencies[0].ToCurrencyType(), out _);

    private bool TryStartOrder(OrderCenterBuildingOrderProperties option, Currencies price, bool instant, Action? ordered)
    {
        if (!CanStartOrder(option)
            || !_services.GameState.SpendCurrencies(price, CurrenciesSpentReason.OrderCenter, () => TryStartOrder(option, price, instant, ordered))) return false;
        SetCurrentOrder(new OrderCenterBuildingOrder(option, instant, _timing, _services));
        OrderStateChangedEvent?.Invoke();
        ordered?.Invoke();
        return true;
    }

    private void SetCurrentOrder(OrderCenterBuildingOrder order)
    {
        CurrentOrder = order;
        order.OrderStateChangedEvent += () => OrderStateChangedEvent?.Invoke();
    }
}
