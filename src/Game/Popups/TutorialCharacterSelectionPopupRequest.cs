namespace Brambleholt.Popups;

/// <summary>Asks who shall show the player around. There is no way round an answer.</summary>
public sealed class TutorialCharacterSelectionPopupRequest() : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All);
