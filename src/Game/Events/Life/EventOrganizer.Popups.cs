namespace Brambleholt.Events;

/// <summary>The windows of an event. The running event asks for them, and so do its button and the calendar.</summary>
public abstract partial class EventOrganizer
{
    private bool _isAnnounced;
    private bool _isPreAnnounced;
    private bool _isStartTold;
    private bool _isPreStartTold;

    /// <summary>What an announcement shows beside its picture.</summary>
    public Reward? HighlightedReward { get; protected init; }

    protected virtual AnnouncementButtonType AnnouncementButtonType => AnnouncementButtonType.ShowMe;

    /// <summary>The player wants to play it.</summary>
    public void HandleEventCalendarPlayAction() => OnStartButtonClicked();

    public void RequestEventPopup(EventPopupRequestData? data = null)
    {
        if (Event is not null) OnEventPopupRequested(Event, data ?? new EventPopupRequestData());
    }

    public void RequestEventInfoPopup(EventPopupRequestData? data = null)
    {
        if (Event is not null) OnEventInfoPopupRequested(Event, data ?? new EventPopupRequestData());
    }

    /// <summary>Needs no running event: it tells what is to come.</summary>
    public void RequestPreStartEventPopup(EventPopupRequestData? data = null) => Show(data, GetPreStartPopupRequest(data ?? new EventPopupRequestData()));

    /// <summary>Leads to where the event is played.</summary>
    protected virtual void OnStartButtonClicked() => RequestEventPopup(
        new EventPopupRequestData(Dependencies.PopupManager.ActivePopupSequence, FirstInQueue: true));

    protected virtual PopupRequest? GetEventPopupRequest(EventBase liveEvent, EventPopupRequestData data) => GetStartedPopupRequest(liveEvent, data);

    protected virtual PopupRequest? GetInfoPopupRequest(EventBase liveEvent, EventPopupRequestData data) => GetStartedPopupRequest(liveEvent, data);

    protected virtual PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        Announce(data, liveEvent.EventProcess, OnStartButtonClicked) is { } announcement ? new SimpleAnnouncementPopupRequest(announcement, HighlightedReward) : null;

    protected virtual PopupRequest? GetPreStartPopupRequest(EventPopupRequestData data) =>
        Announce(data, EventStartProcess, null) is { } announcement ? new SimpleAnnouncementPopupRequest(announcement, HighlightedReward) : null;

    /// <summary>What all announcements have in common; none without a look.</summary>
    protected EventAnnouncement? Announce(EventPopupRequestData data, IRoutineAction? process, Action? onClick)
    {
        if (EventAsset?.LoadAsset() is { } look) return new EventAnnouncement(look, AnnouncementButtonType, process, onClick, data.Enqueue, data.FirstInQueue);
        Log.Warning($"There is no look to announce {Identifier} with.");
        return null;
    }

    /// <summary>Once in a visit, until the player has heard of it.</summary>
    private void AnnounceBeforeStart()
    {
        if (_isPreAnnounced || Specs.PreStartAssetKey.Length == 0 || Now >= Specs.StartDate) return;
        _isPreAnnounced = true;
        if (GetPreStartPopupRequest(new EventPopupRequestData()) is not { } announcement) return;
        announcement.Told = () => _isPreStartTold = true;
        Dependencies.PopupManager.TellLater(announcement);
    }

    /// <inheritdoc cref="AnnounceBeforeStart"/>
    private void AnnounceStart()
    {
        if (_isAnnounced || (Specs.EventSpecs.NeedsLook && Specs.StartAssetKey.Length == 0) || Event is not { State: EventState.Active }) return;
        // Whoever has yet to be led to the festival ground meets his first events there.
        var isLedThere = Dependencies.TutorialProgress.IsDue(TutorialType.HighlightFestivalTerrain);
        // What is on sale he finds in the store as well.
        (_isAnnounced, _isStartTold) = (true, isLedThere || Event.IsOffer);
        if (isLedThere) return;
        if (Event.IsOffer)
        {
            Dependencies.UninvitedOffers.Suggest(() => Event is { State: EventState.Active } running
                ? GetStartedPopupRequest(running, new EventPopupRequestData())
                : null);
        }
        else if (GetStartedPopupRequest(Event, new EventPopupRequestData()) is { } announcement)
        {
            announcement.Told = () => _isStartTold = true;
            Dependencies.PopupManager.TellLater(announcement);
        }
    }

    private void OnEventPopupRequested(EventBase liveEvent, EventPopupRequestData data) => Show(data, GetEventPopupRequest(liveEvent, data));

    private void OnEventInfoPopupRequested(EventBase liveEvent, EventPopupRequestData data) => Show(data, GetInfoPopupRequest(liveEvent, data));

    private void Show(EventPopupRequestData? data, PopupRequest? request) => Dependencies.PopupManager.RequestInSequence(data?.PopupSequence, request);
}
