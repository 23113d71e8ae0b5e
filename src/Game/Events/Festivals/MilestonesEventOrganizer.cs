/*
 * Ties a calendar entry to its festival: the kind in the entry's specs settles event type and
 * earned reason, and the live event is handed to the popup requests for its windows.
 */
namespace Brambleholt.Events;

/// <summary>A festival's place in the calendar, and its windows.</summary>
public sealed class MilestonesEventOrganizer : EventOrganizer
{
    private readonly MilestonesEventKind _kind;

    public MilestonesEventOrganizer(EventOrganizerSeed seed) : base(seed)
    {
        var specs = (MilestonesEventSpecs)Specs.EventSpecs;
        _kind = specs.Kind;
        AddFestivalConditions();
        // Read from the specs, so no MilestonesEvent is needed; the track must have at least one
        // place, as its last pass gift is taken.
        HighlightedReward = new MilestonesEventProperties(specs, Dependencies.Properties).Milestones[^1].GoldPassReward;
    }

    public override EventType EventType => _kind.EventType;

    /// <summary>It is what the month is about.</summary>
    public override int DisplayPriority => 3;

    public override CurrenciesEarnedReason EarnedReason => _kind.EarnedReason;

    protected override AnnouncementButtonType AnnouncementButtonType => AnnouncementButtonType.PlayNow;

    /// <summary>
    /// Data of any other type, or null, asks for no particular tab.
    /// </summary>
    protected override PopupRequest? GetEventPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        new MilestonesEventPopupRequest((MilestonesEvent)liveEvent, (data as MilestonesEventPopupRequestData)?.Tab);

    protected override PopupRequest? GetInfoPopupRequest(EventBase liveEvent, EventPopupRequestData data) => new MilestonesEventInfoPopupRequest((MilestonesEvent)liveEvent);
}
