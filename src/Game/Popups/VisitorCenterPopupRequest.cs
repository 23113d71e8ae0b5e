namespace Brambleholt.Popups;

/// <summary>Shows the house from which guests are helped.</summary>
public sealed class VisitorCenterPopupRequest(ZooEntrancePlazaBuilding building) : PopupRequest(enqueue: true)
{
    public ZooEntrancePlazaBuilding Building => building;
}

/// <summary>Explains how guests are helped.</summary>
public sealed class VisitorCenterInfoPopupRequest(ZooEntrancePlazaBuilding building) : PopupRequest
{
    public ZooEntrancePlazaBuilding Building => building;
}
