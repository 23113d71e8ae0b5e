namespace Brambleholt.Popups;

public enum LeaderboardEventPopupContentType
{
    Participation = 0,

    /// <summary>What each league wins.</summary>
    League = 1,
}

/// <param name="ContentType">Which page the window opens on.</param>
public sealed record LeaderboardEventPopupRequestData(LeaderboardEventPopupContentType? ContentType, PopupSequence? PopupSequence = null)
    : EventPopupRequestData(PopupSequence);

/// <summary>A running tournament. Whoever has the request can turn the window's pages.</summary>
public sealed class LeaderboardEventPopupRequest(LeaderboardEvent liveEvent, LeaderboardEventPopupContentType contentType = LeaderboardEventPopupContentType.Participation)
    : EventPopupRequest(liveEvent)
{
    public event Action? ContentSwitchRequestedEvent;

    public LeaderboardEvent LeaderboardEvent => liveEvent;

    public LeaderboardEventPopupContentType ContentType { get; private set; } = contentType;

    public void RequestContentSwitch(LeaderboardEventPopupContentType targetContent)
    {
        ContentType = targetContent;
        ContentSwitchRequestedEvent?.Invoke();
    }
}

/// <summary>A tournament is over: who has won, and the player's own place.</summary>
public sealed class LeaderboardEventEndPopupRequest(LeaderboardEvent liveEvent) : EventPopupRequest(liveEvent)
{
    public LeaderboardEvent LeaderboardEvent => liveEvent;

    public override bool IsValid => liveEvent.State is EventState.Active or EventState.Expired;
}

/// <summary>Explains a running tournament.</summary>
public sealed class LeaderboardEventInfoPopupRequest(LeaderboardEvent liveEvent) : EventPopupRequest(liveEvent)
{
    public LeaderboardEvent LeaderboardEvent => liveEvent;
}
