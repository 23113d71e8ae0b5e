/*
 * Asks for a window that hides all HUD regions and needs no data.
 */
namespace Brambleholt.Popups;

public sealed class MovieTheaterPopupRequest() : PopupRequest(hiddenHudRegions: HUDRegionFlags.All);
