namespace Brambleholt.Popups;

/// <summary>Shows the gifts of the week, and lets the player open what is due.</summary>
public sealed class DailyBonusPopupRequest(bool isHomecoming = false) : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>He was away for a while, and hears first how his park has done.</summary>
    public bool IsHomecoming => isHomecoming;

    /// <summary>He needn't hear of them once more.</summary>
    public bool HasAskedForGrownBabies { get; set; }
}
