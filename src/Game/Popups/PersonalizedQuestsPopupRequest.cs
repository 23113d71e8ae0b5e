namespace Brambleholt.Popups;

/// <summary>Opens the player's wishes.</summary>
public sealed class PersonalizedQuestsPopupRequest() : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All);
