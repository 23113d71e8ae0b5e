using System.Collections;

namespace Brambleholt.Events;

/// <summary>
/// Brings the calendar's events into the park: at the start, and at each midnight for those who stay for weeks. It looks only
/// so far ahead, or a year of events would lie in every save. Where there is a server, it is asked first.
/// </summary>
public sealed class EventCalendarReader : IReleasable
{
    public const string CalendarFileName = "events.json";

    private const long LargestCalendar = 4L << 20;

    private readonly EventRoster _roster;
    private readonly EventDependencies _dependencies;
    private readonly Dictionary<string, RequestableAsset> _awaitedLooks = [];
    private RoutineAction? _midnight;

    public EventCalendarReader(EventRoster roster, EventDependencies dependencies)
    {
        (_roster, _dependencies) = (roster, dependencies);
        ReadToday();
    }

    /// <summary>Whether any event of the year gives it away.</summary>
    public static bool HasPrize(string key)
    {
        if (!MiniJsonDictionary.TryParseJson(Resources.TryReadText(CalendarFileName), out var calendar)) return false;
        foreach (var row in calendar.Dictionary.Values.OfType<List<object?>>().SelectMany(static rows => rows))
            if (MiniJsonDictionary.TryCastObject(row, out MiniJsonDictionary? specs) && specs.TryGetList("properties", out var lines)
                && EventBlocks.Expand(string.Join('\n', lines)).Contains(key, StringComparison.Ordinal)) return true;
        return false;
    }

    /// <summary>A calendar as text, and whether it may change or call off what the park already knows: only a server's may.</summary>
    /// <returns>Whether it is a calendar at all.</returns>
    public bool Read(string? json, bool isFromServer)
    {
        if (!MiniJsonDictionary.TryParseJson(json, out var document))
        {
            Log.Warning("Can't deserialize LiveOps JSON");
            return false;
        }

        var isFullyRead = true;
        var listed = new HashSet<string>();
        var latestStart = AntiCheatDateTime.UtcNow.AddDays(_dependencies.Properties.AllEventsProperties.EventCalendarDaysLimit);
        var created = new List<EventOrganizer>();
        foreach (var member in document.Dictionary.Values)
        {
            if (member is not List<object?> records)
            {
                isFullyRead = false;
                continue;
            }

            foreach (var item in records)
            {
                if (!TryRead(item, out var eventType, out var specs))
                {
                    isFullyRead = false;
                    continue;
                }

                if (specs is null) continue;
                listed.Add(specs.Identifier);
                if (specs.StartDate > latestStart || !isFromServer && _roster.FindEventOrganizerById(specs.Identifier) is not null) continue;
                if (isFromServer && IsLookOnItsWay(specs, json!)) continue;
                if (!LiveOpsEventValidator.Validate(specs, _dependencies.Properties, _dependencies.RequestableAssets)) isFullyRead = false;
                else if (_roster.CreateOrUpdateEventOrganizer(eventType, specs) is { } organizer) created.Add(organizer);
            }
        }

        foreach (var organizer in created)
        {
            organizer.Initialize();
            organizer.Advance();
        }

        if (isFromServer && isFullyRead) CancelAllBut(listed);
        return true;
    }

    public void Release()
    {
        _midnight?.CancelAction();
        foreach (var look in _awaitedLooks.Values) look.Dispose();
    }

    private bool TryRead(object? item, out EventType eventType, out EventOrganizerSpecs? specs)
    {
        (eventType, specs) = (EventType.None, null);
        return MiniJsonDictionary.TryCastObject(item, out var record)
            && LiveOpsEventParser.TryParse(record, AntiCheatDateTime.UtcNow, out eventType, out specs);
    }

    /// <summary>What is over may still owe the player something.</summary>
    private void CancelAllBut(HashSet<string> listed)
    {
        foreach (var organizer in _roster.EventOrganizers.ToArray())
            if (EventIdentifiers.IsLiveOpsID(organizer.Identifier) && !listed.Contains(organizer.Identifier) && organizer.Specs.EndDate > AntiCheatDateTime.UtcNow)
                organizer.Cancel();
    }

    /// <summary>The calendar is read again when it has come.</summary>
    private bool IsLookOnItsWay(EventOrganizerSpecs specs, string json)
    {
        if (!specs.EventSpecs.NeedsLook || _dependencies.RequestableAssets.CreateHandle(specs.EventSpecs.AssetKey) is not { Downloaded: false } look) return false;
        if (_awaitedLooks.TryAdd(look.Key, look))
        {
            look.AssetDownloadedEvent += () => Read(json, isFromServer: true);
            look.DownloadAsset();
        }

        return true;
    }

    private void ReadToday()
    {
        _midnight = new RoutineAction(_dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1).ToUniversalTime(), ReadToday);
        if (_dependencies.Server?.Address is { } server) _dependencies.RoutineRunner.StartRoutine(Ask(server));
        else ReadPackedCalendar();
    }

    /// <summary>Only the game's version is told.</summary>
    private IEnumerator Ask(string server)
    {
        using var request = WebRequest.Send(new WebCall("GET", $"{server}/{GameAddress.CalendarPath}?version={OMBGameVersion.Current}") { MostBytes = LargestCalendar });
        yield return request;
        if (request.Result != WebResult.Success || !Read(request.Text, isFromServer: true)) ReadPackedCalendar();
    }

    private void ReadPackedCalendar() => Read(Resources.TryReadText(CalendarFileName), isFromServer: false);
}
