/*
 * Reacts to two events. A scroll makes the bar interactable and restarts the fade, and the end of
 * the fade takes the interaction away again. Enabling either hides the bar at once or acts as if
 * the area had just scrolled.
 */
namespace Brambleholt.Ui;

/// <summary>Shows a scroll bar while its area moves, and lets it fade afterwards.</summary>
public sealed class ScrollbarTweener : Component
{
    public required ScrollArea ScrollRect { get; init; }

    /// <summary>Fades the bar out.</summary>
    public required Tweener Tweener { get; init; }

    public required Fade CanvasGroup { get; init; }

    public bool StartHidden { get; init; } = true;

    protected override void OnStart()
    {
        ScrollRect.Scrolled += OnScrollRectValueChanged;
        Tweener.FinishedPlaying += OnTweenerFinished;
    }

    protected override void OnEnable()
    {
        if (!StartHidden)
        {
            // No scroll has happened here; the handler is called directly so that the bar shows
            // and then fades.
            OnScrollRectValueChanged(ScrollRect.NormalizedPosition);
            return;
        }

        CanvasGroup.Opacity = 0f;
        CanvasGroup.Interactable = false;
    }

    protected override void OnDestroy()
    {
        ScrollRect.Scrolled -= OnScrollRectValueChanged;
        Tweener.FinishedPlaying -= OnTweenerFinished;
    }

    private void OnScrollRectValueChanged(Vector2 scrollPosition)
    {
        CanvasGroup.Interactable = true;
        // Starting over on each scroll event puts off the end of the fade while the area keeps
        // moving.
        Tweener.PlayFromStart();
    }

    private void OnTweenerFinished(Tweener tweener) => CanvasGroup.Interactable = false;
}
