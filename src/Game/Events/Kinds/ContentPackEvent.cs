/*
 * Puts one content pack of the store on sale for as long as the event runs. The specs save the
 * pack's key, and the event and its organizer look the pack up by it each time, so a key that no
 * longer leads anywhere gives no sales and no popup instead of an error. Check is stricter and
 * throws for such a key.
 */
namespace Brambleholt.Events;

/// <summary>One bundle of the store costs less.</summary>
/// <param name="PackKey">The bundle's name in the data.</param>
public sealed record ContentPackEventSpecs(EventIdentity Identity, string PackKey) : EventSpecs(Identity)
{
    private const string PackKeyKey = "PropertiesBaseKey";

    public ContentPackEventSpecs(StorageDictionary storage) : this(new EventIdentity(storage), storage.Get(PackKeyKey, ""))
    {
    }

    public override bool NeedsLook => false;

    public override void Check(Properties properties)
    {
        if (properties.ContentPacksProperties.GetProperties(PackKey) is null) throw new FormatException($"There is no bundle '{PackKey}'.");
    }

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.Set(PackKeyKey, PackKey);
    }
}

public sealed class ContentPackEvent(EventSeed seed) : OfferEvent<ContentPackEventSpecs>(seed)
{
    private const string IsPurchasedKey = "IsPurchased";

    public override EventType EventType => EventType.ContentPack;

    /// <summary>Whoever has bought the bundle needn't be reminded of it.</summary>
    public bool IsPurchased => Storage.Get(IsPurchasedKey, false);

    /// <summary>None when a newer game no longer has it.</summary>
    public ContentPackProperties? Pack => Dependencies.Properties.ContentPacksProperties.GetProperties(Specs.PackKey);

    /// <summary>
    /// Written straight into the event's storage, where IsPurchased reads it back, so no field has
    /// to be kept in step or serialized.
    /// </summary>
    public void SetPurchased() => Storage.Set(IsPurchasedKey, true);

    /// <summary>
    /// One sale for each variant, found by its sale name and bound to the event's own process. The
    /// currency stays null, as the sale is for a named product.
    /// </summary>
    protected override IEnumerable<Sale> MakeSales() => Pack is null
        ? []
        : Pack.ContentPackVariants.Select(variant => new Sale(StoreProductSaleType.Discount25, null, variant.SaleName, EventProcess));
}

public sealed class ContentPackEventOrganizer : EventOrganizer
{
    public ContentPackEventOrganizer(EventOrganizerSeed seed) : base(seed)
    {
        var pack = Dependencies.Properties.ContentPacksProperties.GetProperties(((ContentPackEventSpecs)Specs.EventSpecs).PackKey);
        // The highest first level among the variants counts: with variants from levels 5 and 12
        // the event waits for level 12. A missing pack gives 0.
        AddStartCondition(EventConditions.PlayerLevel(pack?.ContentPackVariants.Max(static variant => variant.FirstLevel) ?? 0, Dependencies.GameState));
    }

    public override EventType EventType => EventType.ContentPack;

    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        ((ContentPackEvent)liveEvent).Pack is { } pack ? new ContentPackPopupRequest(pack) : null;
}
