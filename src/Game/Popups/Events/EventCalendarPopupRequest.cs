namespace Brambleholt.Popups;

/// <summary>What is on in the park, and what comes next.</summary>
public sealed class EventCalendarPopupRequest() : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>Offers have their own places.</summary>
    public static IReadOnlyList<EventType> ExcludedEventTypes { get; } =
        [EventType.ContentPack, EventType.ZooEntranceStyleSale, EventType.CurrencyIAPSale, EventType.SingleIAPSale];
}
