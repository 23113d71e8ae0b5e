namespace Brambleholt.Popups;

/// <summary>Opens the day's tasks.</summary>
public sealed class DailyQuestsPopupRequest() : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All);
