/*
 * Puts together the texts that name an event, its points, its multiplier and its discount. Titles
 * and currency names are first looked for in the event's look and then among the game's own texts;
 * the tooltip stays empty without a look. A discount is what the multiplier leaves out: 0.7 gives
 * (1 − 0.7) × 100 = 30 percent. Nothing is remembered between calls, but asking for a title
 * through an event or an organizer loads its look.
 */
namespace Brambleholt.Events;

/// <summary>How an event is called and what it promises. Its look has the first word, the game the last.</summary>
public static class EventUtils
{
    /// <summary>
    /// Used when the look has no title. A type that is missing here has an empty title then, so a
    /// new type needs an entry unless its looks bring one.
    /// </summary>
    private static readonly Dictionary<EventType, string> DefaultEventTitles = new()
    {
        [EventType.EmergencyExpansions] = "emergency_expansions",
        [EventType.ContentPack] = "exclusive_content",
        [EventType.OrderCenter] = "orderly_orders",
        [EventType.ParkFestival] = "park_festival_event_title",
        [EventType.ZooEntranceStyleSale] = "entrance_styles",
        [EventType.AdventureLand] = "adventure_land_event_title",
        [EventType.AdventCalendar] = "title_anniversary_special",
        [EventType.Leaderboard] = "zoo_tournament_title",
        [EventType.MiningMadness] = "mining_madness_title",
        [EventType.MunchingMadness] = "munching_madness",
    };

    /// <summary>
    /// An event without an asset passes null on and so gets the default title.
    /// </summary>
    public static ILocalizedString GetEventTitle(EventBase liveEvent) => GetEventTitle(liveEvent.EventAsset?.LoadAsset(), liveEvent.EventType);

    public static ILocalizedString GetEventTitle(EventOrganizer organizer) => GetEventTitle(organizer.EventAsset?.LoadAsset(), organizer.EventType);

    /// <summary>
    /// Both other overloads end here. It also serves callers who have loaded the look already, or
    /// who have none and pass null.
    /// </summary>
    public static ILocalizedString GetEventTitle(LoadedAsset? look, EventType eventType) =>
        look is not null && look.TryGetText(EventLookKeys.Title, out var title) ? title : GetDefaultEventTitle(eventType);

    /// <summary>
    /// An unknown type is logged and gives an empty text instead of an exception, so whatever shows
    /// the title goes on working.
    /// </summary>
    public static ILocalizedString GetDefaultEventTitle(EventType eventType)
    {
        if (DefaultEventTitles.TryGetValue(eventType, out var key)) return Localization.Key(key);
        Log.Error($"Missing DefaultEventTitles record for EventType '{eventType}'");
        return Localization.LiteralEmpty;
    }

    /// <summary>"2×".</summary>
    public static ILocalizedString GetMultiplierText(decimal multiplier, int decimals = 2) =>
        Localization.Format(Localization.Key("Xtimes"), Localization.Float(multiplier, decimals));

    /// <summary>"−30%" where the event says by how much, else that there is a sale.</summary>
    public static ILocalizedString GetDiscountPercentageText(EventBase liveEvent) => liveEvent.Specs is MultiplierEventSpecs specs
        ? Localization.Format(Localization.Key("minus_percentage"), Localization.Integer(Math.Round((1m - specs.Multiplier) * 100m)))
        : Localization.Key("sale");

    /// <summary>An event may have a name of its own for its points.</summary>
    public static ILocalizedString GetCurrencyName(EventBase? liveEvent, CurrencyType currency) =>
        liveEvent?.EventAsset?.LoadAsset() is { } look && look.TryGetText(EventLookKeys.GetCurrencyName(currency.ToCurrencyString()), out var name)
            ? name
            : currency.ToLocalizationInSentence(Localization.Many);

    /// <summary>What its points are good for.</summary>
    public static ILocalizedString GetTooltipDescription(EventBase liveEvent, CurrencyType currency) => liveEvent.EventAsset?.LoadAsset() is null
        ? Localization.LiteralEmpty
        : Localization.Format(Localization.Key("gather_x_to_complete_y_event"), GetCurrencyName(liveEvent, currency), GetEventTitle(liveEvent));
}
