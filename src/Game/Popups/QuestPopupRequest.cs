namespace Brambleholt.Popups;

/// <summary>Opens the challenges.</summary>
public sealed class QuestPopupRequest() : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All);
