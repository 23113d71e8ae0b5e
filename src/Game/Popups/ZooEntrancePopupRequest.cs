namespace Brambleholt.Popups;

public sealed class ZooEntrancePopupRequest(ZooEntranceBuilding building, bool enqueue = true)
    : PopupRequest(enqueue, hiddenHudRegions: HUDRegionFlags.All)
{
    public ZooEntranceBuilding Building => building;
}
