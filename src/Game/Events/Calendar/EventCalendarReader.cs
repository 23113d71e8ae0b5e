namespace Brambleholt.Events;

/// <summary>
/// Brings the calendar's events into the park: at the start, and at each midnight for those who stay for weeks. It looks only
/// so far ahead, or a year of events would lie in every save.
/// </summary>
public sealed class EventCalendarReader : IReleasable
{
    public const string CalendarFileName = "events.json";

    private readonly EventRoster _roster;
    private readonly EventDependencies _dependencies;
    private RoutineAction? _midnight;

    public EventCalendarReader(EventRoster roster, EventDependencies dependencies)
    {
        (_roster, _dependencies) = (roster, dependencies);
        ReadPackedCalendar();
    }

    /// <summary>Whether any event of the year gives it away.</summary>
    public static bool HasPrize(string key) => Resources.TryReadText(CalendarFileName)?.Contains(key, StringComparison.Ordinal) == true;

    /// <summary>A calendar as text, and whether it may change or call off what the park already knows: only a server's may.</summary>
    public void Read(string? json, bool isFromServer)
    {
        if (!MiniJsonDictionary.TryParseJson(json, out var document))
        {
            Log.Warning("Can't deserialize LiveOps JSON");
            return;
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
                if (!LiveOpsEventValidator.Validate(specs, _dependencies.Properties, _dependencies.RequestableAssets)) isFullyRead = false;
                else if (_roster.CreateOrUpdateEventOrganizer(eventType, specs) is { } organizer) created.Add(organizer);
            }
        }

        foreach (var organizer in created) organizer.Initialize();
        if (isFromServer && isFullyRead) CancelAllBut(listed);
    }

    public void Release() => _midnight?.CancelAction();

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

    private void ReadPackedCalendar()
    {
        _midnight = new RoutineAction(_dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1).ToUniversalTime(), ReadPackedCalendar);
        Read(Resources.TryReadText(CalendarFileName), isFromServer: false);
    }
}
