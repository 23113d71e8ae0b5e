namespace Brambleholt.Popups;

/// <summary>Opens the book of a story.</summary>
public sealed class StoryChapterPopupRequest(StorySequence sequence) : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public StorySequence Sequence => sequence;
}
