namespace Brambleholt.Popups;

/// <summary>Opens a chest before the player's eyes. Only he who collects what was in it closes the window.</summary>
/// <param name="isFromShelf">The player chose it among the others, and finds himself there again.</param>
public sealed class ChestPopupRequest(ChestRewards rewards, bool isFromShelf = false)
    : PopupRequest(enqueue: true, dismissable: false, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public ChestRewards Rewards => rewards;

    public bool IsFromShelf => isFromShelf;
}
