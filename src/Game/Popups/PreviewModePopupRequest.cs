namespace Brambleholt.Popups;

/// <summary>Shows the gate in another look, before the player decides. Nothing but the park is seen around it.</summary>
public sealed class PreviewModePopupRequest(ZooEntranceStyle zooEntranceStyle) : PopupRequest(enqueue: true, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public ZooEntranceStyle ZooEntranceStyle => zooEntranceStyle;
}
