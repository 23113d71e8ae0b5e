namespace Brambleholt.Popups;

/// <summary>Shows the gifts of the week, and lets the player open what is due.</summary>
public sealed class DailyBonusPopupRequest() : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All);
