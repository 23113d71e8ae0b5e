namespace Brambleholt.Popups;

/// <summary>What every announcement of an event shows.</summary>
/// <param name="Process">What is counted down: the time until the event begins, or what is left of it.</param>
/// <param name="OnClick">Leads to the event.</param>
public sealed record EventAnnouncement(
    LoadedAsset LoadedAsset, AnnouncementButtonType ButtonType, IRoutineAction? Process, Action? OnClick, bool Enqueue = true, bool FirstInQueue = false);

/// <summary>Tells that an event has begun, or will. It doesn't open once that is no news any more, or the event's look is gone.</summary>
public abstract class EventAnnouncementPopupRequest(EventAnnouncement announcement)
    : PopupRequest(enqueue: announcement.Enqueue, firstInQueue: announcement.FirstInQueue)
{
    public EventAnnouncement Announcement => announcement;

    public override bool IsValid => announcement is { LoadedAsset.IsValid: true, Process: null or { HasTimeLeft: true } };
}

public sealed class SimpleAnnouncementPopupRequest(EventAnnouncement announcement, Reward? highlightedReward = null) : EventAnnouncementPopupRequest(announcement)
{
    public Reward? HighlightedReward => highlightedReward;
}

/// <summary>Land is cheaper, or quicker to clear.</summary>
public sealed class EmergencyExpansionsEventAnnouncementPopupRequest(EventAnnouncement announcement, EmergencyExpansionsEvent liveEvent)
    : EventAnnouncementPopupRequest(announcement)
{
    public EmergencyExpansionsEvent EmergencyExpansionsEvent => liveEvent;
}

/// <summary>Gardens and their like bear more.</summary>
public sealed class MunchingMadnessEventAnnouncementPopupRequest(EventAnnouncement announcement, MunchingMadnessEvent liveEvent)
    : EventAnnouncementPopupRequest(announcement)
{
    public MunchingMadnessEvent MunchingMadnessEvent => liveEvent;
}
