/*
 * Turns the wish of a region into sliding in or out. SetRegionShowing stores the wish and calls
 * UpdateVisibility, which a subclass can override to add reasons of its own; SetVisibility then
 * acts only if the result differs from IsVisible.
 */
namespace Brambleholt.Ui;

/// <summary>Something on the display that slides in and out. Turned back half-way, it goes on from where it is.</summary>
public class HUDRegionElement : Component
{
    /// <summary>Forwards it comes, backwards it goes. Without one it is simply there or not.</summary>
    public Tweener? ButtonTweener { get; init; }

    /// <summary>
    /// One that is sliding out counts as gone already, so a wish to show it turns it back.
    /// </summary>
    public bool IsVisible => Node.Active && !IsHiding;

    protected bool RegionShowing { get; private set; } = true;

    private bool IsHiding => ButtonTweener is { IsPlaying: true, IsPlaybackReversed: true };

    public void SetRegionShowing(bool isShowing, bool fastDisappear)
    {
        RegionShowing = isShowing;
        UpdateVisibility(fastDisappear);
    }

    protected virtual void UpdateVisibility(bool fastDisappear) => SetVisibility(RegionShowing, fastDisappear);

    protected void SetVisibility(bool visible, bool fastDisappear)
    {
        if (visible == IsVisible) return;
        if (visible) Show();
        else Hide(animate: !fastDisappear);
    }

    protected override void OnDestroy() => Unsubscribe();

    private void Show()
    {
        Node.SetActive(true);
        if (ButtonTweener is not { } tweener) return;
        // Otherwise the end of the way in would call OnFinishedHiding and switch the node off.
        Unsubscribe();
        tweener.StopIfPlaying();
        // Time runs from the start of the current direction. With 0.2 of 0.5 played backwards, it
        // goes forwards from 0.3.
        tweener.PlayWithOffset(tweener.IsPlaybackReversed ? tweener.AnimationTime - tweener.Time : tweener.Time);
    }

    private void Hide(bool animate)
    {
        if (!animate || ButtonTweener is not { } tweener)
        {
            // Without a slide the node is switched off at once; with one, only OnFinishedHiding
            // does it.
            Node.SetActive(false);
            return;
        }

        tweener.StopIfPlaying();
        tweener.PlayReverseWithOffset(tweener.IsPlaybackReversed ? tweener.Time : tweener.AnimationTime - tweener.Time);
        Unsubscribe();
        tweener.FinishedPlaying += OnFinishedHiding;
    }

    private void OnFinishedHiding(Tweener tweener)
    {
        Unsubscribe();
        Node.SetActive(false);
    }

    private void Unsubscribe()
    {
        if (ButtonTweener is not null) ButtonTweener.FinishedPlaying -= OnFinishedHiding;
    }
}
