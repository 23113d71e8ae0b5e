/*
 * Tracks which entries have been fully visible and answers where unseen ones remain. Views that
 * appear are queued with their entries; Subscribe and each scroll check the queue and mark as seen
 * what lies wholly inside the view. The position in the list splits the entries into those before
 * and those after, which both the counting and the jump to the nearest rely on. Unsubscribe
 * finally passes the seen entries to SetElementSeen.
 */
namespace Brambleholt.Ui;

/// <summary>A long list that knows which of its entries the player has seen, and tells the feature when it is closed.</summary>
public abstract class NewContentRecyclerScrollRect<TElement, TElementView> : RecyclerScrollRect<TElement, TElementView>, IHighlightNewContent
    where TElement : NewContentItemElement
    where TElementView : Component
{
    private const float ScrollTime = 1f;

    private readonly List<(TElementView View, TElement Element)> _visibleElementsToCheck = [];
    /// <summary>
    /// The last reported dividing index, kept so that FocusMovedEvent is raised only when it
    /// changes.
    /// </summary>
    private int _focused;

    public event Action? OnElementSeenEvent;

    public event Action? FocusMovedEvent;

    /// <summary>Call it when the list has its entries.</summary>
    public void Subscribe()
    {
        foreach (var element in Elements ?? [])
            if (IsUnlockedNewContent(element)) element.OnSeenEvent += OnElementSeen;
        Scrolled += OnScrollPositionChanged;
        // Entries visible from the start need no scrolling to be seen. The handlers are attached
        // by now, so they are reported too.
        CheckVisibleElements();
        OnSubscribe();
    }

    /// <summary>Call it before the list is closed: only now what was seen is remembered.</summary>
    public void Unsubscribe()
    {
        OnUnsubscribe();
        foreach (var element in Elements ?? [])
        {
            element.OnSeenEvent -= OnElementSeen;
            // Covers each entry seen, including locked or old ones that had no handler attached.
            if (element.HasBeenSeen) SetElementSeen(element);
        }

        Scrolled -= OnScrollPositionChanged;
    }

    public int GetNewElementsUntil(bool ascending)
    {
        var (first, end) = GetRange(ascending);
        var count = 0;
        for (var i = first; i < end; i++)
            if (IsUnseenNewContent(Elements![i])) count++;
        return count;
    }

    public void ScrollToNearestNewElement(bool ascending)
    {
        var (first, end) = GetRange(ascending);
        for (var step = 0; step < end - first; step++)
        {
            // Walks away from the dividing index in both directions: upwards from first, or
            // downwards from end - 1, so the first hit is the nearest.
            var element = Elements![ascending ? first + step : end - 1 - step];
            if (!IsUnseenNewContent(element)) continue;
            ScrollToElementOverTime(element, ScrollTime);
            return;
        }
    }

    protected virtual void OnSubscribe()
    {
    }

    protected virtual void OnUnsubscribe()
    {
    }

    protected abstract bool IsNewContent(TElement element);

    /// <summary>The feature remembers it.</summary>
    protected abstract void SetElementSeen(TElement element);

    protected override void InitializeElementView(TElementView view, TElement element)
    {
        if (!element.HasBeenSeen) _visibleElementsToCheck.Add((view, element));
    }

    protected override void DeinitializeElementView(TElementView view)
    {
        // A recycled view may soon show another entry, so its old pair must go, or the wrong entry
        // would be marked as seen.
        var index = _visibleElementsToCheck.FindIndex(pair => pair.View == view);
        if (index >= 0) _visibleElementsToCheck.RemoveAt(index);
    }

    private void OnElementSeen() => OnElementSeenEvent?.Invoke();

    private void OnScrollPositionChanged(Vector2 position)
    {
        CheckVisibleElements();
        var focused = FindFocused();
        if (focused == _focused) return;
        _focused = focused;
        FocusMovedEvent?.Invoke();
    }

    private void CheckVisibleElements()
    {
        // Runs backwards because RemoveAt shifts the later pairs.
        for (var i = _visibleElementsToCheck.Count - 1; i >= 0; i--)
        {
            var (view, element) = _visibleElementsToCheck[i];
            if (!View.Contains(view.Node.RequireBox())) continue;
            _visibleElementsToCheck.RemoveAt(i);
            element.SetSeen();
        }
    }

    private bool IsUnlockedNewContent(TElement element) => !element.IsLocked && IsNewContent(element);

    private bool IsUnseenNewContent(TElement element) => !element.HasBeenSeen && IsUnlockedNewContent(element);

    private (int First, int End) GetRange(bool ascending)
    {
        var focused = FindFocused();
        // The entry at the dividing index belongs to the ascending side; the two ranges never
        // overlap.
        return ascending ? (focused, Elements?.Count ?? 0) : (0, focused);
    }

    /// <summary>The entry that divides those before from those to come.</summary>
    private int FindFocused()
    {
        var count = Elements?.Count ?? 0;
        var position = Horizontal ? Math.Abs(Place.X - Beginning.X) : 1f - Place.Y;
        // With 10 entries and a position of 0.34, 3.4 rounds to 3: entries 0 to 2 lie before, 3 to
        // 9 after. The clamp covers positions beyond the ends; at the very end the result is
        // count, and the ascending range is empty.
        return Math.Clamp((int)MathF.Round(position * count), 0, count);
    }
}
