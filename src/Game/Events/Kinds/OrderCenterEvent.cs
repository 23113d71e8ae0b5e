/*
 * Lets an event name one supply for order centres, together with a multiplier. The specs save and
 * restore that supply, and the organizer uses it both to match events and to guide the player. The
 * running event adds only its type and takes its life cycle from EventBase.
 */
namespace Brambleholt.Events;

/// <summary>Order centres get one thing so many times as fast.</summary>
public sealed record OrderCenterEventSpecs(EventIdentity Identity, decimal Multiplier, OrderSupplyType SupplyType) : MultiplierEventSpecs(Identity, Multiplier)
{
    private const string SupplyTypeKey = "SupplyType";

    /// <summary>
    /// A missing multiplier reads as 1 and a missing supply as soap.
    /// </summary>
    public OrderCenterEventSpecs(StorageDictionary storage)
        : this(new EventIdentity(storage), storage.Get(MultiplierKey, 1m), storage.GetEnum(SupplyTypeKey, OrderSupplyType.Soap))
    {
    }

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.SetEnum(SupplyTypeKey, SupplyType);
    }
}

public sealed class OrderCenterEvent(EventSeed seed) : EventBase<OrderCenterEventSpecs>(seed)
{
    public override EventType EventType => EventType.OrderCenter;
}

public sealed class OrderCenterEventOrganizer : EventOrganizer
{
    public OrderCenterEventOrganizer(EventOrganizerSeed seed) : base(seed) => AddFestivalConditions();

    public override EventType EventType => EventType.OrderCenter;

    private OrderSupplyType SupplyType => ((OrderCenterEventSpecs)Specs.EventSpecs).SupplyType;

    public override bool IsMatchingActiveEvent(EventOrganizer other) =>
        base.IsMatchingActiveEvent(other) && ((OrderCenterEventOrganizer)other).SupplyType == SupplyType;

    /// <summary>To a centre that can order it, or to the shop that has one.</summary>
    protected override void OnStartButtonClicked()
    {
        // The two enums are joined by name: Soap becomes CurrencyType.Soap. A supply without a
        // currency of the same name throws here, when the button is clicked.
        var supply = Enum.Parse<CurrencyType>(SupplyType.ToString());
        // Buying is tried only when GoTo returns false. A centre that can't order now opens its
        // own window instead of the order window.
        Dependencies.QuestFactory.WayFinder.Follow(guide =>
            guide.GoTo<OrderCenterBuilding>(
                center => center.OrderCenterProperties.CanOrderCurrency(supply),
                static center => center.CanOrder,
                center => guide.Open(center.CanOrder ? new OrderCenterPopupRequest(center, supply) : new BuildingPopupRequest(center)))
            || Dependencies.Properties.BuildingPropertiesList.FindOrderCenter(supply) is { } kind && guide.Buy(kind));
    }
}
