namespace Brambleholt.Popups;

/// <summary>The player shows a guest where he finds what he needs.</summary>
/// <param name="places">All that could have it.</param>
public sealed class GuideGuestPopupRequest(GuestWalker guest, IReadOnlySet<IGridObject> places)
    : PopupRequest(enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public GuestWalker Guest => guest;

    public IReadOnlySet<IGridObject> Places => places;

    public override bool IsValid => guest.CurrentEmotion is { IsProblem: true, SolvableProblem: null };
}
