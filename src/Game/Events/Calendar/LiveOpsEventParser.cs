/*
 * Turns one JSON object into an event type and the specs that an organizer is built from. TryParse
 * reads the common fields through a Record, settles the dates, and then calls the Read function
 * that Kinds holds under the event_type, which takes the fields of its own kind from the same
 * Record. A bad field is reported by throwing, and TryParse logs that and answers false. A caller
 * has three answers to tell apart: false, true with null specs, and true with specs.
 */
namespace Brambleholt.Events;

/// <summary>Reads one event of a calendar file. What can't be read is logged and costs only itself.</summary>
public static class LiveOpsEventParser
{
    /// <summary>By the names that calendars use.</summary>
    private static readonly Dictionary<string, (EventType Type, Func<Record, EventIdentity, EventSpecs> Read)> Kinds = new()
    {
        ["EmergencyExpansionsEvent"] = (EventType.EmergencyExpansions, (record, identity) => new EmergencyExpansionsEventSpecs(
            identity, record.GetFactor("discount_multiplier"), record.GetEnum<ExpansionDiscountType>("discount_type"))),
        ["OrderCenterEvent"] = (EventType.OrderCenter, (record, identity) => new OrderCenterEventSpecs(
            identity, record.GetFactor("multiplier"), record.GetEnum<OrderSupplyType>("supply_type"))),
        ["AdventCalendarEvent"] = (EventType.AdventCalendar, (record, identity) => new AdventCalendarEventSpecs(identity, record.GetProperties())),
        ["LeaderboardEvent"] = (EventType.Leaderboard, (record, identity) => new LeaderboardEventSpecs(identity, record.GetProperties())),
        ["CurrencyIAPSaleEvent"] = (EventType.CurrencyIAPSale, (record, identity) => new CurrencySaleEventSpecs(
            identity, record.GetEnum<CurrencyType>("currencyType"), record.GetEnum<StoreProductSaleType>("eventSaleType"))),
        ["SingleIAPSaleEvent"] = (EventType.SingleIAPSale, (record, identity) => new SingleProductSaleEventSpecs(
            identity, record.Get<string>("gameProductName"), record.GetEnum<StoreProductSaleType>("eventSaleType"))),
        ["ZooEntranceStyleSaleEvent"] = (EventType.ZooEntranceStyleSale, (record, identity) => new EntranceStyleSaleEventSpecs(identity, record.Get<string>("baseKey"))),
        ["ContentPackEvent"] = (EventType.ContentPack, (record, identity) => new ContentPackEventSpecs(identity, record.Get<string>("baseKey"))),
        ["ParkFestivalEvent"] = Festival(MilestonesEventKind.ParkFestival),
        ["AdventureLandEvent"] = Festival(MilestonesEventKind.AdventureLand),
        ["MiningMadnessEvent"] = Festival(MilestonesEventKind.MiningMadness),
        ["MunchingMadnessEvent"] = (EventType.MunchingMadness, (record, identity) => new MunchingMadnessEventSpecs(
            identity, record.GetFactor("multiplier"), record.GetEnum<StoredFoodType>("food_type"))),
    };

    /// <summary>True without specs for an event that has been called off.</summary>
    /// <param name="now">Of what comes each year, the next occurrence is meant.</param>
    public static bool TryParse(MiniJsonDictionary json, DateTime now, out EventType eventType, out EventOrganizerSpecs? specs)
    {
        (eventType, specs) = (EventType.None, null);
        // Exceptions of other types than the three caught below go on to the caller, so a reader
        // in Kinds has to report bad data with one of those three.
        try
        {
            var record = new Record(json);
            var id = record.Get<long>("id");
            var kindName = record.Get<string>("event_type");
            if (!Kinds.TryGetValue(kindName, out var kind)) throw new FormatException($"Unknown event_type '{kindName}'");
            // Set before the rest is read, so after a later failure the caller gets false together
            // with the kind, while specs is still null.
            eventType = kind.Type;
            var isCancelled = record.Get<bool>("cancelled");
            var minDaysPlayed = (int)record.Get<long>("minimum_days_played");
            var dates = new EventDates(record.Get<string>("date_format"), now);
            // The texts of start and end have to be there, but the times are taken from the
            // timestamps beside them.
            record.CheckText("start_date");
            var start = record.Get<long>("start_timestamp");
            record.CheckText("end_date");
            var end = record.Get<long>("end_timestamp");
            // A called-off event still needs readable common fields, or the answer is false. Its
            // date order, its announcement and the fields of its kind are not looked at.
            if (isCancelled) return true;

            var occurrence = dates.GetOccurrence(start, end);
            // An equal start and end is refused too, as such an event would last no time.
            if (occurrence.Start >= occurrence.End) throw new FormatException($"It ends at {occurrence.End:s}, before it starts at {occurrence.Start:s}.");
            // A missing or blank announcement_date means no announcement, and the timestamp is
            // then not read. With a text there, the timestamp is required.
            DateTime? preStart = string.IsNullOrWhiteSpace(json.GetValue("announcement_date", "")) ? null : dates.Get(record.Get<long>("announcement_timestamp"), occurrence.Year);
            // Comparing null with >= gives false, so an event without an announcement passes. One
            // announced at 10:00 that also starts at 10:00 is refused.
            if (preStart >= occurrence.Start) throw new FormatException($"It is announced at {preStart:s}, after it starts at {occurrence.Start:s}.");
            var identity = new EventIdentity(EventIdentifiers.CreateFromLiveOpsID(dates.GetIdentifier(id, occurrence.Year)), json.GetValue("event_key", ""));
            // Assigned after kind.Read has returned, so a bad field of the kind leaves specs null.
            // The fields read with GetValue are optional and fall back to the default given here.
            specs = new EventOrganizerSpecs(
                kind.Read(record, identity),
                minDaysPlayed,
                json.GetValue("unlock_level", EventOrganizerSpecs.DefaultUnlockLevel),
                preStart,
                occurrence.Start,
                occurrence.End,
                preStart is null ? "" : json.GetValue("pre_start_announcement_key", ""),
                json.GetValue("announcement_key", ""));
            return true;
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            // The id is read with a default here, since a missing id may be the very failure, and
            // record.Get would throw again inside the catch.
            Log.Error($"[LiveOpsEvent-{json.GetValue("id", 0L)}] {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// The festivals differ in nothing but their kind, which also supplies the event type, so they
    /// share one reader.
    /// </summary>
    private static (EventType Type, Func<Record, EventIdentity, EventSpecs> Read) Festival(MilestonesEventKind kind) =>
        (kind.EventType, (record, identity) => new MilestonesEventSpecs(identity, record.GetProperties(), kind));

    /// <summary>The event's fields; one that is missing or of another kind makes the event unreadable.</summary>
    private sealed class Record(MiniJsonDictionary json)
    {
        /// <summary>
        /// A failed read doesn't say why, so the key is looked up again to choose the word: a key
        /// that is there gives Invalid, an absent one Missing.
        /// </summary>
        public T Get<T>(string key) => MiniJSONHelper.TryGetFromDictionary<T>(key, json.Dictionary, out var value)
            ? value
            : throw new FormatException($"{(json.Dictionary.ContainsKey(key) ? "Invalid" : "Missing")} key '{key}'");

        public T GetEnum<T>(string key) where T : struct, Enum
        {
            var name = Get<string>(key);
            // Enum.Parse alone would also take numbers and lists, such as "1" or "A,B", so the
            // text must first match one declared name, including its case.
            return Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name) : throw new FormatException($"Invalid key '{key}': there is no '{name}'");
        }

        /// <summary>Something is divided or multiplied by it: nothing or less would stop the park's clocks.</summary>
        public decimal GetFactor(string key) => json.TryGetValue(key, out decimal factor) && factor > 0m
            ? factor
            : throw new FormatException($"Missing or invalid key '{key}': a factor above 0 is needed");

        /// <summary>All lines, joined into one text.</summary>
        public string GetProperties() => json.TryGetList("properties", out var lines)
            ? string.Join('\n', lines)
            : throw new FormatException("Missing or invalid key 'properties': a list of texts is needed");

        public void CheckText(string key)
        {
            // A missing key fails inside Get already; this adds the refusal of blank text.
            if (string.IsNullOrWhiteSpace(Get<string>(key))) throw new FormatException($"{key} cannot be null, empty or just whitespace(s).");
        }
    }
}
