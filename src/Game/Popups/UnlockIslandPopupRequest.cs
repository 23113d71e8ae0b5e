/*
 * Offers an island's unlocking, until that has begun or is done.
 */
namespace Brambleholt.Popups;

public sealed class UnlockIslandPopupRequest(Island island) : PopupRequest
{
    public Island Island => island;

    public override bool IsValid => !island.IsUnlocked && !island.UnlockInProgress;
}
