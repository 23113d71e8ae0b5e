/*
 * Keeps two arrows and their badges in step with a list of new entries. Initialize has to come
 * first, since the other methods use the list without a null check. Show then subscribes and draws
 * the counts, Hide unsubscribes and clears them, and a click is passed on to the list.
 */
namespace Brambleholt.Ui;

/// <summary>Arrows at both ends of a list that count the new entries on their side and lead to the nearest.</summary>
public sealed class NewContentArrowsView : Component
{
    private IHighlightNewContent? _contentHighlighter;

    public event Action? ArrowsInteractedEvent;

    public required BadgeView PreviousBadge { get; init; }

    public required BadgeView NextBadge { get; init; }

    public required Node PreviousArrow { get; init; }

    public required Node NextArrow { get; init; }

    public void Initialize(IHighlightNewContent contentHighlighter) => _contentHighlighter = contentHighlighter;

    public void Show()
    {
        // Removing the handlers first means that repeated calls don't subscribe twice; removing
        // one that isn't there does nothing.
        StopListening();
        _contentHighlighter!.OnElementSeenEvent += ShowArrows;
        _contentHighlighter.FocusMovedEvent += ShowArrows;
        ShowArrows();
    }

    public void Hide()
    {
        StopListening();
        // An amount of 0 switches the arrow off as well as resetting the badge.
        Show(PreviousArrow, PreviousBadge, 0);
        Show(NextArrow, NextBadge, 0);
    }

    public void OnArrowClicked(bool ascending)
    {
        _contentHighlighter!.ScrollToNearestNewElement(ascending);
        ArrowsInteractedEvent?.Invoke();
    }

    private void StopListening()
    {
        _contentHighlighter!.OnElementSeenEvent -= ShowArrows;
        _contentHighlighter.FocusMovedEvent -= ShowArrows;
    }

    private void ShowArrows()
    {
        Show(PreviousArrow, PreviousBadge, _contentHighlighter!.GetNewElementsUntil(ascending: false));
        Show(NextArrow, NextBadge, _contentHighlighter.GetNewElementsUntil(ascending: true));
    }

    private static void Show(Node arrow, BadgeView badge, int newAmount)
    {
        arrow.SetActive(newAmount > 0);
        badge.SetAmount(newAmount);
    }
}
