namespace Brambleholt.Popups;

/// <summary>A window of a running event. It closes as soon as what it shows is over, whoever has it open.</summary>
public abstract class EventPopupRequest(EventBase liveEvent) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public EventBase Event => liveEvent;

    public override bool IsValid => liveEvent.State == EventState.Active;
}
