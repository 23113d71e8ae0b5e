/*
 * Puts one look of the zoo entrance on sale while the event runs. The specs save the look's key,
 * and the event searches the entrance styles for it whenever Style is read. A look that isn't
 * found yields no sale, and the organizer's preview popup appears just for one that exists and
 * isn't bought yet.
 */
namespace Brambleholt.Events;

/// <summary>One of the gate's looks costs less.</summary>
/// <param name="StyleKey">Its name in the data.</param>
public sealed record EntranceStyleSaleEventSpecs(EventIdentity Identity, string StyleKey) : EventSpecs(Identity)
{
    private const string StyleKeyKey = "PropertiesBaseKey";

    public EntranceStyleSaleEventSpecs(StorageDictionary storage) : this(new EventIdentity(storage), storage.Get(StyleKeyKey, ""))
    {
    }

    public override bool NeedsLook => false;

    public override void Check(Properties properties)
    {
        // All is also true for an empty list, so data without any looks is refused as well.
        if (properties.AllZooEntranceStyleProperties.All(style => style.FullBaseKey != StyleKey)) throw new FormatException($"The gate has no look '{StyleKey}'.");
    }

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.Set(StyleKeyKey, StyleKey);
    }
}

public sealed class EntranceStyleSaleEvent : OfferEvent<EntranceStyleSaleEventSpecs>
{
    /// <summary>
    /// The preview popup is the one the organizer opens for this sale, so its closing is made a
    /// condition of the end.
    /// </summary>
    public EntranceStyleSaleEvent(EventSeed seed) : base(seed) => AddEndCondition(EventConditions.PopupClosed<PreviewModePopupRequest>(Dependencies.PopupManager));

    public override EventType EventType => EventType.ZooEntranceStyleSale;

    /// <summary>None when a newer game no longer has it.</summary>
    public ZooEntranceStyle? Style => Dependencies.EntranceStyles.Styles.AsEnumerable().FirstOrDefault(style => style.Properties.FullBaseKey == Specs.StyleKey);

    /// <summary>
    /// The single sale is found by the style's sale name, with no currency, and shares the event's
    /// process.
    /// </summary>
    protected override IEnumerable<Sale> MakeSales() => Style is { } style ? [new Sale(StoreProductSaleType.Discount25, null, style.Properties.SaleName, EventProcess)] : [];
}

public sealed class EntranceStyleSaleEventOrganizer(EventOrganizerSeed seed) : EventOrganizer(seed)
{
    public override EventType EventType => EventType.ZooEntranceStyleSale;

    /// <summary>Whoever has it already needn't hear of it.</summary>
    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        ((EntranceStyleSaleEvent)liveEvent).Style is { IsPurchased: false } style ? new PreviewModePopupRequest(style) : null;
}
