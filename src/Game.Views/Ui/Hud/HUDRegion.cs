/*
 * Passes the wish to show or hide on to its elements, each of which decides for itself whether it
 * moves, and then tells its listeners.
 */
namespace Brambleholt.Ui;

/// <summary>One part of the display that is hidden as a whole.</summary>
public sealed class HUDRegion : Component
{
    public event Action<bool>? VisibilityChangedEvent;

    public required HUDRegionType HudRegion { get; init; }

    public required IReadOnlyList<HUDRegionElement> HudRegionElements { get; init; }

    public void Show() => SetShowing(true, fastDisappear: false);

    public void Hide(bool fastDisappear) => SetShowing(false, fastDisappear);

    private void SetShowing(bool isShowing, bool fastDisappear)
    {
        foreach (var element in HudRegionElements) element.SetRegionShowing(isShowing, fastDisappear);
        // Raised at every call, even a repeated one, and possibly while elements are still sliding
        // out.
        VisibilityChangedEvent?.Invoke(isShowing);
    }
}
