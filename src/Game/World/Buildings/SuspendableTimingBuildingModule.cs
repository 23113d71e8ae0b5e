namespace Brambleholt.World;

/// <summary>The building's own time, which stands still with it.</summary>
/// <param name="multipliers">What can make some of its work go faster.</param>
public sealed class SuspendableTimingBuildingModule(
    StorageDictionary storage, IReadOnlyDictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>>? multipliers = null)
    : IBuildingSuspendableModule, IStorable, IReleasable
{
    private const string TimeGroupKey = "TimeGroup";

    private static readonly Dictionary<CurrencyType, EventTimeGroupType> OrderTimeTypes = new()
    {
        [CurrencyType.Soap] = EventTimeGroupType.OrderCenterSoapOrder,
        [CurrencyType.Grease] = EventTimeGroupType.OrderCenterGreaseOrder,
        [CurrencyType.Drill] = EventTimeGroupType.OrderCenterDrillsOrder,
        [CurrencyType.Broom] = EventTimeGroupType.OrderCenterBroomsOrder,
        [CurrencyType.Water] = EventTimeGroupType.OrderCenterWaterOrder,
        [CurrencyType.Vegetable] = EventTimeGroupType.OrderCenterVegetableOrder,
        [CurrencyType.Meat] = EventTimeGroupType.OrderCenterMeatOrder,
        [CurrencyType.Fish] = EventTimeGroupType.OrderCenterFishOrder,
    };

    /// <summary>Of all supplies whose orders can be sped up.</summary>
    public static EventTimeGroupType[] OrderTimes => [.. OrderTimeTypes.Values];

    public TimeGroup TimeGroup { get; } = multipliers is null
        ? new TimeGroup(storage.GetStorageDict(TimeGroupKey))
        : new TimeGroup(storage.GetStorageDict(TimeGroupKey), multipliers);

    /// <summary>The time of that kind of work, or the building's own.</summary>
    public IBaseTimeGroup GetEventTimeGroup(EventTimeGroupType? type) => TimeGroup.GetEventTimeGroup(type) ?? (IBaseTimeGroup)TimeGroup;

    /// <summary>By which an order of such supplies comes.</summary>
    public IBaseTimeGroup GetOrderTimeGroup(CurrencyType supply) => GetEventTimeGroup(OrderTimeTypes.TryGetValue(supply, out var type) ? type : null);

    public void SetSuspensionStatus(bool isSuspended)
    {
        var scale = isSuspended ? 0.0 : 1.0;
        if (TimeGroup.Scale != scale) TimeGroup.SetScale(scale);
    }

    public void Release() => TimeGroup.Release();

    public StorageDictionary Serialize()
    {
        storage.Set(TimeGroupKey, TimeGroup);
        return storage;
    }
}
