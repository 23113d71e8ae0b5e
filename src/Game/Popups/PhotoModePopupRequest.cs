namespace Brambleholt.Popups;

/// <summary>Leaves the park alone on the screen, for a picture.</summary>
public sealed class PhotoModePopupRequest() : PopupRequest(enqueue: true, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All);
