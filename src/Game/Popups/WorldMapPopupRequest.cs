namespace Brambleholt.Popups;

/// <param name="showUnlockIsland">Offered at once when the map opens; none for a look around.</param>
public sealed class WorldMapPopupRequest(IslandId showUnlockIsland = IslandId.None)
    : PopupRequest(enqueue: true, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public override bool OpensOnVisits => true;

    public IslandId ShowUnlockIsland => showUnlockIsland;
}
