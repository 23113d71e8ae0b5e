namespace Brambleholt.Popups;

/// <summary>Opens a chest before the player's eyes. Only he who collects what was in it closes the window.</summary>
public sealed class ChestPopupRequest(ChestRewards rewards)
    : PopupRequest(enqueue: true, dismissable: false, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public ChestRewards Rewards => rewards;
}
