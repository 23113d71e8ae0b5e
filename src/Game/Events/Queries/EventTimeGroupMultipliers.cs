/*
 * Builds, for each time asked for, the list of what can speed it up. The public Get takes the
 * event multipliers from the private one and puts the speed-up of that time last. An event
 * multiplier holds a query of the EventQuerier, so it follows events that begin or end later and
 * counts as 1 while none runs.
 */
namespace Brambleholt.Events;

/// <summary>What makes each of the park's times go faster. A new helper adds itself to the times that it speeds up.</summary>
public sealed class EventTimeGroupMultipliers(EventQuerier events, SpeedUps speedUps)
{
    public IReadOnlyDictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>> Get(params ReadOnlySpan<EventTimeGroupType> types)
    {
        var multipliers = new Dictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>>();
        // None gets no entry, and a type given twice makes Add throw. The inner call with a single
        // type picks the private overload, not this method again.
        foreach (var type in types)
            if (type != EventTimeGroupType.None) multipliers.Add(type, [.. Get(type), speedUps.Of(type)]);
        return multipliers;
    }

    /// <summary>
    /// Expansion turns the event's number over, so 0.5 becomes 1 / 0.5 = 2, while food and orders
    /// take theirs as it is. A zero there would throw when the multiplier is read. A type without a
    /// case gets an empty list.
    /// </summary>
    private IReadOnlyList<EventTimeGroupMultiplier> Get(EventTimeGroupType type) => type switch
    {
        EventTimeGroupType.Expansion => [new EventQueryTimeGroupMultiplier<EmergencyExpansionsEvent>(
            events.GetEmergencyExpansionsEventByDiscountType(ExpansionDiscountType.TimerDuration), static liveEvent => 1m / liveEvent.Specs.Multiplier)],
        EventTimeGroupType.FoodStorageVegetableProfit => [ForFood(StoredFoodType.Vegetable)],
        EventTimeGroupType.FoodStorageMeatProfit => [ForFood(StoredFoodType.Meat)],
        EventTimeGroupType.FoodStorageFishProfit => [ForFood(StoredFoodType.Fish)],
        EventTimeGroupType.OrderCenterSoapOrder => [ForOrders(OrderSupplyType.Soap)],
        EventTimeGroupType.OrderCenterGreaseOrder => [ForOrders(OrderSupplyType.Grease)],
        EventTimeGroupType.OrderCenterDrillsOrder => [ForOrders(OrderSupplyType.Drill)],
        EventTimeGroupType.OrderCenterBroomsOrder => [ForOrders(OrderSupplyType.Broom)],
        EventTimeGroupType.OrderCenterWaterOrder => [ForOrders(OrderSupplyType.Water)],
        EventTimeGroupType.OrderCenterVegetableOrder => [ForOrders(OrderSupplyType.Vegetable)],
        EventTimeGroupType.OrderCenterMeatOrder => [ForOrders(OrderSupplyType.Meat)],
        EventTimeGroupType.OrderCenterFishOrder => [ForOrders(OrderSupplyType.Fish)],
        _ => [],
    };

    private EventQueryTimeGroupMultiplier<OrderCenterEvent> ForOrders(OrderSupplyType supply) =>
        new(events.GetOrderCenterEventBySupplyType(supply), static liveEvent => liveEvent.Specs.Multiplier);

    private EventQueryTimeGroupMultiplier<MunchingMadnessEvent> ForFood(StoredFoodType food) =>
        new(events.GetMunchingMadnessEventByFoodType(food), static liveEvent => liveEvent.Specs.Multiplier);
}
