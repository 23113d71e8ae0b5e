namespace Brambleholt.Events;

/// <summary>Order centres get one thing so many times as fast.</summary>
public sealed record OrderCenterEventSpecs(EventIdentity Identity, decimal Multiplier, OrderSupplyType SupplyType) : MultiplierEventSpecs(Identity, Multiplier)
{
    private const string SupplyTypeKey = "SupplyType";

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
        var (islands, popups, supply) = (Dependencies.IslandsManager, Dependencies.PopupManager, Enum.Parse<CurrencyType>(SupplyType.ToString()));
        var centers = islands.CurrentIsland?.FindBuildings<OrderCenterBuilding>(center => center.OrderCenterProperties.CanOrderCurrency(supply)) ?? [];
        if (centers.OrderByDescending(static center => center.CanOrder).FirstOrDefault() is { } best)
        {
            islands.ScrollTo(best);
            popups.RequestInActiveSequence(best.CanOrder ? new OrderCenterPopupRequest(best, supply) : new BuildingPopupRequest(best));
        }
        else if (Dependencies.Properties.BuildingPropertiesList.FindOrderCenter(supply) is { } kind)
        {
            popups.RequestSinglePopup(new ShopPopupRequest(kind));
        }
    }
}
