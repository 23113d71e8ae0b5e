namespace Brambleholt.Popups;

/// <summary>Opens the book of a story.</summary>
public sealed class StoryChapterPopupRequest(StorySequence sequence) : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public StorySequence Sequence => sequence;

    /// <summary>At the end of its story a ride has opened, and is what there is to see.</summary>
    public override bool IsValid => !sequence.IsCompleted || sequence.Properties.RideKey.Length == 0;
}
