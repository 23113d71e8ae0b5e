namespace Brambleholt.Popups;

/// <summary>The Gift Shop on the plaza: a ticket, six boxes, one choice.</summary>
public sealed class GiftShopPopupRequest() : PopupRequest(enqueue: false);
