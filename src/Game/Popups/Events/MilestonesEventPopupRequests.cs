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
public sealed class MilestonesEventPopupRequest(MilestonesEvent liveEvent, MilestonesEventTab? tab = null) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public MilestonesEvent MilestonesEvent => liveEvent;

    public MilestonesEventTab? Tab => tab;

    public override bool IsValid => liveEvent.State == EventState.Active;
}

/// <summary>A festival's last offers, when it is over.</summary>
public sealed class MilestonesEventEndPopupRequest(MilestonesEvent liveEvent) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public MilestonesEvent MilestonesEvent => liveEvent;

    public override bool IsValid => liveEvent.State is EventState.Active or EventState.Expired;
}
