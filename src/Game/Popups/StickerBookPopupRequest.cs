namespace Brambleholt.Popups;

/// <param name="collection">The page to open; else the first with something new.</param>
public sealed class StickerBookPopupRequest(StickerCollection? collection = null) : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public StickerCollection? Collection => collection;
}
