/*
 * Times one delivery between a start and an end on the time group of its first currency. A new
 * order starts at that group's present time, a restored one at its stored start; both then pass
 * through StartWaiting, which runs a routine unless the order is already due. The routine's end or
 * a paid TrySpeedUp raises OrderStateChangedEvent, which the orders module passes on.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>Something that is on its way, or waits to be taken in. It goes by its centre's own time, which stands still without power.</summary>
public sealed class OrderCenterBuildingOrder : IStorable, IProgressTime
{
    private const string IdentifierKey = "Identifier";
    private const string StartTimeKey = "StartTime";
    private const string DurationKey = "OrderDurationSeconds";
    private const string ToCurrenciesKey = "ToCurrencies";

    private readonly GridTileDependencies _services;
    private readonly string _identifier;
    private readonly double _startTime;
    private readonly double _duration;
    private readonly Currency _fullSpeedUpCost;
    private IEnumerator? _routine;

    public OrderCenterBuildingOrder(OrderCenterBuildingOrderProperties properties, bool instant, SuspendableTimingBuildingModule timing, GridTileDependencies services)
    {
        (_services, _identifier, ToCurrencies) = (services, properties.Identifier, properties.ToCurrencies);
        _fullSpeedUpCost = properties.SpeedUpCost;
        // Needs ToCurrencies to be set already, since OrderCurrencyType reads its first entry.
        TimeGroup = timing.GetOrderTimeGroup(OrderCurrencyType);
        _startTime = TimeGroup.GetTime();
        // With a duration of zero the end equals the start, so an instant order can be collected
        // at once and no routine is started.
        _duration = instant ? 0.0 : properties.OrderDurationSeconds;
        StartWaiting();
    }

    /// <param name="options">One of them began it, and knows what hurrying costs.</param>
    public OrderCenterBuildingOrder(
        StorageDictionary storage, IEnumerable<OrderCenterBuildingOrderProperties> options, SuspendableTimingBuildingModule timing, GridTileDependencies services)
    {
        (_services, _identifier) = (services, storage.Get(IdentifierKey, ""));
        ToCurrencies = new Currencies(storage.GetStorageDict(ToCurrenciesKey));
        // If no option has the stored identifier any more, the cost is invalid and the order can't
        // be hurried, but it still arrives, as its load and duration come from storage.
        _fullSpeedUpCost = options.FirstOrDefault(option => option.Identifier == _identifier)?.SpeedUpCost ?? Currency.Invalid;
        TimeGroup = timing.GetOrderTimeGroup(OrderCurrencyType);
        _startTime = storage.Get(StartTimeKey, TimeGroup.GetTime());
        _duration = storage.Get(DurationKey, 0.0);
        StartWaiting();
    }

    public event Action? OrderStateChangedEvent;

    public Currencies ToCurrencies { get; }

    public CurrencyType OrderCurrencyType => ToCurrencies.IsEmpty() ? CurrencyType.Unknown : ToCurrencies[0].ToCurrencyType();

    public ILocalizedString Description => Localization.Format(
        Localization.Key("ordering_x_y"), Localization.Integer(ToCurrencies[0].Value), OrderCurrencyType.ToLocalizationInSentence(ToCurrencies[0].Value));

    /// <summary>Falls while the time passes.</summary>
    public Currency SpeedUpCost => _fullSpeedUpCost.IsValid
        ? _fullSpeedUpCost with { Value = Math.Max(1L, (long)Math.Ceiling(_fullSpeedUpCost.Value * (1f - CompletionPercentage))) }
        : _fullSpeedUpCost;

    public IBaseTimeGroup TimeGroup { get; }

    public double EndTime { get; private set; }

    public double Duration => _duration;

    public double TimeLeft => Math.Max(0.0, EndTime - TimeGroup.GetTime());

    /// <summary>
    /// With a duration of 600 and 150 left this is 1 - 0.25 = 0.75, so a full cost of 10 has fallen
    /// to 2.5, rounded up to 3. A duration of zero counts as complete and avoids the division.
    /// </summary>
    public float CompletionPercentage => _duration > 0.0 ? 1f - (float)Math.Clamp(TimeLeft / _duration, 0.0, 1.0) : 1f;

    public bool CanCollect => TimeLeft <= 0.0;

    public bool CanSpeedUp => !CanCollect && SpeedUpCost.IsValid && _services.Properties.FeatureFlagProperties.SpeedUpOrdersEnabled;

    public bool TrySpeedUp()
    {
        // The callback starts over, so an order that has arrived meanwhile is not paid for, and
        // the cost is worked out anew.
        if (!CanSpeedUp || !_services.GameState.SpendCurrencies(SpeedUpCost, CurrenciesSpentReason.OrderCenter, () => TrySpeedUp())) return false;
        // Stops the routine first, or it could raise the event a second time.
        Release();
        EndTime = TimeGroup.GetTime();
        OrderStateChangedEvent?.Invoke();
        return true;
    }

    public void Release()
    {
        if (_routine is not null) _services.RoutineRunner.StopRoutine(_routine);
        _routine = null;
    }

    /// <summary>
    /// The stored duration comes from EndTime, not _duration: an order begun at 100 for 600 seconds
    /// and hurried at 250 is stored with 150, so it ends at 250 again after loading.
    /// </summary>
    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(IdentifierKey, _identifier);
        storage.Set(StartTimeKey, _startTime);
        // One that was hurried is done for good.
        storage.Set(DurationKey, EndTime - _startTime);
        storage.Set(ToCurrenciesKey, ToCurrencies);
        return storage;
    }

    private void StartWaiting()
    {
        EndTime = _startTime + _duration;
        // An order that is due on loading gets no routine and raises no event; CanCollect alone
        // shows it.
        if (CanCollect) return;
        _routine = Arrive();
        _services.RoutineRunner.StartRoutine(_routine);
    }

    private IEnumerator Arrive()
    {
        yield return new WaitUntilTimeGroupSeconds(TimeGroup, EndTime);
        // Forgotten before the event, because a listener may collect the order and call Release,
        // which would otherwise stop the routine that is still running.
        _routine = null;
        OrderStateChangedEvent?.Invoke();
    }
}
