namespace Brambleholt.Popups;

/// <summary>Lets the player choose what a centre orders.</summary>
/// <param name="highlighted">What he is after.</param>
public sealed class OrderCenterPopupRequest(OrderCenterBuilding orderCenter, CurrencyType highlighted = CurrencyType.Unknown) : PopupRequest
{
    public OrderCenterBuilding OrderCenter => orderCenter;

    public CurrencyType Highlighted => highlighted;

    public override bool IsValid => orderCenter.OrdersModule.CurrentOrder is null;
}

/// <summary>All that is ordered, at all centres.</summary>
public sealed class OrderOverviewPopupRequest : PopupRequest;
