/*
 * Runs a single Tweener forwards to show an overlay and backwards to remove it, then calls
 * OnOverlayShown or OnOverlayRemoved for subclasses. Without a Tweener these hooks are called at
 * once.
 */
namespace Brambleholt.Presentation;

/// <summary>A piece of interface that hangs over something in the park. It comes and goes with the same movement.</summary>
public class Overlay : Component
{
    public Tweener? Tweener { get; init; }

    public virtual void Show()
    {
        TryStopTweener();
        if (Tweener is null)
        {
            OnOverlayShown();
            return;
        }

        Node.SetActive(true);
        Tweener.FinishedPlaying += OnShowFinished;
        Tweener.Play();
    }

    public virtual void Remove()
    {
        TryStopTweener();
        // An overlay that is already inactive skips the movement and is removed immediately.
        if (Tweener is null || !Node.ActiveInTree)
        {
            OnOverlayRemoved();
            return;
        }

        Tweener.FinishedPlaying += OnRemoveFinished;
        Tweener.PlayReverse();
    }

    public virtual void TryStopTweener()
    {
        if (Tweener is null) return;
        // Both handlers come off before the stop, so an interrupted movement can't report its end;
        // a Show during removal thus isn't followed by a destroy.
        Tweener.FinishedPlaying -= OnShowFinished;
        Tweener.FinishedPlaying -= OnRemoveFinished;
        Tweener.StopAndReset(resetToEnd: false);
    }

    protected virtual void OnOverlayShown()
    {
    }

    protected virtual void OnOverlayRemoved() => Node.Destroy();

    private void OnShowFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnShowFinished;
        OnOverlayShown();
    }

    private void OnRemoveFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnRemoveFinished;
        OnOverlayRemoved();
    }
}
