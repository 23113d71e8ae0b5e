namespace Brambleholt.Popups;

/// <summary>Who is to be the first to move in?</summary>
public sealed class StarterSpeciesPopupRequest() : PopupRequest(enqueue: true, dismissable: false, showModalBackground: false, hiddenHudRegions: HUDRegionFlags.All);
