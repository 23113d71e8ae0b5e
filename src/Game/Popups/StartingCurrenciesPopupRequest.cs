namespace Brambleholt.Popups;

/// <summary>The first coins and diamonds, which a film may double.</summary>
public sealed class StartingCurrenciesPopupRequest() : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All);
