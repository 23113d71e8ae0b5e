namespace Brambleholt.Popups;

public enum MilestonesEventTab
{
    Rewards = 0,
    Tasks = 1,
    Mining = 3,
}

/// <param name="Tab">Which page the window opens on.</param>
public sealed record MilestonesEventPopupRequestData(MilestonesEventTab? Tab, PopupSequence? PopupSequence = null) : EventPopupRequestData(PopupSequence);

/// <summary>A running festival.</summary>
public sealed class MilestonesEventPopupRequest(MilestonesEvent liveEvent, MilestonesEventTab? tab = null) : EventPopupRequest(liveEvent)
{
    public MilestonesEvent MilestonesEvent => liveEvent;

    /// <summary>The page that it opens on, and then the one that is open.</summary>
    public MilestonesEventTab? Tab { get; set; } = tab;
}

/// <summary>A festival's last offers, when it is over.</summary>
public sealed class MilestonesEventEndPopupRequest(MilestonesEvent liveEvent) : EventPopupRequest(liveEvent)
{
    public MilestonesEvent MilestonesEvent => liveEvent;

    public override bool IsValid => liveEvent.State is EventState.Active or EventState.Expired;
}

/// <summary>All that a festival's pass brings, and its price.</summary>
public sealed class GoldPassPopupRequest(MilestonesEvent liveEvent) : EventPopupRequest(liveEvent)
{
    public MilestonesEvent MilestonesEvent => liveEvent;

    public override bool IsValid => base.IsValid && !liveEvent.IsGoldPassPurchased;
}

/// <summary>How a festival works, and all that brings its points.</summary>
public sealed class MilestonesEventInfoPopupRequest(MilestonesEvent liveEvent) : EventPopupRequest(liveEvent)
{
    public MilestonesEvent MilestonesEvent => liveEvent;
}
