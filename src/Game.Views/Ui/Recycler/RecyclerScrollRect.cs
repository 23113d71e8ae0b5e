/*
 * Scrolls through a list whose entries have a view only while they overlap the view rectangle.
 * Initialize and later changes of layout, padding or box size go through UpdateLayout, which
 * computes the rectangles anew, gives back all views, places the content and shows what is seen.
 * After that, movement reaches UpdateVisibleElements through the two position overrides, and views
 * wander between _visibleElementViews, keyed by entry index, and _objectPool. Those indexes are
 * good only for the current _layoutData, so the views must go back whenever it is replaced.
 * Subclasses fill and clear views through InitializeElementView and DeinitializeElementView.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// A list of any length that has views only for what is seen: those that leave are given the next entry that comes. It is
/// laid out once, and scrolling merely compares rectangles.
/// </summary>
public abstract class RecyclerScrollRect<TElement, TElementView> : ScrollArea
    where TElement : IRecyclerElement
    where TElementView : Component
{
    private readonly Queue<TElementView> _objectPool = [];
    private readonly Dictionary<int, TElementView> _visibleElementViews = [];
    private readonly List<int> _leaving = [];
    private RecyclerLayoutData<TElement> _layoutData = RecyclerLayoutData<TElement>.Empty;
    private RecyclerLayout _layout = new();
    private Insets _dynamicPadding;
    private Insets _padding;
    /// <summary>
    /// The reading direction of the last layout, not of the language at this moment, so that scroll
    /// positions agree with the rectangles in _layoutData.
    /// </summary>
    private bool _readsFromRight;
    private Vector2 _laidOutView;
    private Routine? _scrollRoutine;

    public required Template<TElementView> ViewTemplate { get; init; }

    public RecyclerLayout Layout
    {
        get => _layout;
        set
        {
            _layout = value;
            Horizontal = value.ScrollDirection == ScrollDirection.Horizontal;
            Vertical = !Horizontal;
            if (IsInitialized) UpdateLayout();
        }
    }

    public IReadOnlyList<TElement>? Elements { get; private set; }

    public bool IsInitialized => Elements is not null;

    /// <summary>Whether the player may move the list; the game always may.</summary>
    public bool UserScrollingEnabled { get; set; } = true;

    public int VisibleCount => _visibleElementViews.Count;

    /// <summary>The normalized position of a list that nobody has moved yet.</summary>
    public Vector2 Beginning => new(_readsFromRight ? 1f : 0f, 1f);

    /// <summary>The normalized position to come back to.</summary>
    public Vector2 Place => FitsView ? Beginning : NormalizedPosition;

    private bool FitsView { get; set; }

    private Vector2 HiddenSize => Vector2.Max(_layoutData.Size - View.Rect.Size, Vector2.Zero);

    /// <summary>Shows another list; the place stays, as far as it exists.</summary>
    public void Initialize(IReadOnlyList<TElement> elements)
    {
        Deinitialize();
        Elements = elements;
        UpdateLayout();
    }

    public virtual void Deinitialize()
    {
        _scrollRoutine?.Stop();
        ReturnAllViews();
        Elements = null;
        _layoutData = RecyclerLayoutData<TElement>.Empty;
    }

    /// <summary>Room around the entries besides the layout's own, as for the edges of a screen with round corners.</summary>
    public void UpdateDynamicPadding(Insets extra)
    {
        if (_dynamicPadding == extra) return;
        _dynamicPadding = extra;
        if (IsInitialized) UpdateLayout();
    }

    /// <summary>Brings an entry to the list's beginning, at a distance from it. An entry that isn't there means the first.</summary>
    /// <param name="offsetWithPadding">The distance begins where the list's padding ends.</param>
    public TElementView? ScrollToElement(TElement element, Vector2 offset = default, bool offsetWithPadding = false) =>
        ScrollToElement(IndexOf(element), offset, offsetWithPadding);

    /// <summary>
    /// CanScroll clamps an index out of range. The result is null if there are no entries, or if
    /// the entry isn't in sight after the jump.
    /// </summary>
    public TElementView? ScrollToElement(int index, Vector2 offset = default, bool offsetWithPadding = false)
    {
        if (!CanScroll("ScrollToElement", ref index)) return null;
        _scrollRoutine?.Stop();
        ScrollToNormalizedPosition(GetScrollPosition(index, offset, offsetWithPadding));
        return _visibleElementViews.GetValueOrDefault(index);
    }

    /// <summary>
    /// The target is computed once, at the start. If there is nothing to scroll to, or another
    /// scroll replaces this one, arrived isn't called.
    /// </summary>
    public void ScrollToElementOverTime(
        TElement element, float duration, Action? arrived = null, Vector2 offset = default, bool offsetWithPadding = false)
    {
        var index = IndexOf(element);
        if (CanScroll("ScrollToElementOverTime", ref index))
            ScrollToNormalizedPositionOverTime(GetScrollPosition(index, offset, offsetWithPadding), duration, arrived);
    }

    public void ScrollToNormalizedPositionOverTime(Vector2 position, float duration, Action? arrived = null)
    {
        _scrollRoutine?.Stop();
        _scrollRoutine = Run(Scroll(NormalizedPosition, position, duration, arrived));
    }

    /// <summary>
    /// Doesn't stop _scrollRoutine, because that routine itself moves the list through here at each
    /// step.
    /// </summary>
    public void ScrollToNormalizedPosition(Vector2 position)
    {
        StopMovement();
        NormalizedPosition = position;
    }

    public bool TryGetElementView(TElement element, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TElementView? view) =>
        _visibleElementViews.TryGetValue(IndexOf(element), out view);

    /// <summary>
    /// The view is already placed and active, and may have shown another entry before, so whatever
    /// that left behind must be overwritten here or cleared in DeinitializeElementView.
    /// </summary>
    protected abstract void InitializeElementView(TElementView view, TElement element);

    protected abstract void DeinitializeElementView(TElementView view);

    protected override void OnBoxChanged()
    {
        if (IsInitialized && View.Rect.Size != _laidOutView) UpdateLayout();
    }

    public override void OnBeginDrag(Pointer pointer)
    {
        if (UserScrollingEnabled && !FitsView) base.OnBeginDrag(pointer);
    }

    public override void OnScroll(Pointer pointer)
    {
        if (UserScrollingEnabled && !FitsView) base.OnScroll(pointer);
    }

    protected override void SetContentAnchoredPosition(Vector2 position)
    {
        // A list that fits keeps the resting place from PlaceContent, which writes to Content
        // directly and so isn't stopped here.
        if (FitsView) return;
        base.SetContentAnchoredPosition(position);
        UpdateVisibleElements();
    }

    protected override void SetNormalizedPosition(float value, Axis axis)
    {
        base.SetNormalizedPosition(value, axis);
        UpdateVisibleElements();
    }

    private void UpdateLayout()
    {
        // The sums go into a copy: written back to _layout, the dynamic padding would be added
        // again at each call. ReadsFromRight comes from the language, whatever the layout that was
        // set says.
        var padding = _layout.Padding;
        _padding = new Insets(
            padding.Left + _dynamicPadding.Left, padding.Bottom + _dynamicPadding.Bottom,
            padding.Right + _dynamicPadding.Right, padding.Top + _dynamicPadding.Top);
        _readsFromRight = Localization.ReadsFromRight;
        _layoutData = (_layout with { Padding = _padding, ReadsFromRight = _readsFromRight }).Calculate(Elements!);
        StopMovement();
        ReturnAllViews();
        PlaceContent();
        UpdateVisibleElements();
    }

    private void PlaceContent()
    {
        var view = View.Rect.Size;
        _laidOutView = view;
        var (size, anchor) = (_layoutData.Size, _layoutData.Anchor);
        Content.Pivot = Content.AnchorMinimum = Content.AnchorMaximum = anchor;
        Content.SizeDelta = size;
        FitsView = Horizontal ? size.X <= view.X : size.Y <= view.Y;
        var position = Content.AnchoredPosition;
        if (FitsView)
        {
            // A short list rests where it is aligned and can't be dragged.
            position = (RecyclerLayout.ToAnchor(_layout.ContentAlignment) - anchor) * (view - size);
            // The factor (view - size) is the free room: 400 - 300 = 100 wide, centred and
            // anchored at the left, gives 0.5 * 100 = 50. The other axis stays at 0.
            Content.AnchoredPosition = Horizontal ? position with { Y = 0f } : position with { X = 0f };
            return;
        }

        // The old place is kept as far as the new size allows. Content of 1000 in a view of 400
        // may move from 0 to 600 vertically; sideways from -600 to 0 when it hangs at the left,
        // from 0 to 600 at the right.
        Content.AnchoredPosition = Horizontal
            ? new Vector2(Math.Clamp(position.X, (1f - anchor.X) * (view.X - size.X), anchor.X * (size.X - view.X)), 0f)
            : new Vector2(0f, Math.Clamp(position.Y, 0f, size.Y - view.Y));
    }

    private void UpdateVisibleElements()
    {
        if (!IsInitialized) return;
        var view = View.Rect;
        var place = Content.Node.LocalPosition;
        var seen = view with { X = view.X - place.X, Y = view.Y - place.Y };
        _leaving.Clear();
        foreach (var (index, _) in _visibleElementViews)
            if (!_layoutData.LayoutElements[index].IsVisible(seen)) _leaving.Add(index);
        // Removed in a second pass, so that the dictionary isn't changed while it is enumerated,
        // and before anything is shown, so that ShowElement can reuse these views at once.
        foreach (var index in _leaving)
        {
            _visibleElementViews.Remove(index, out var leaving);
            ReturnView(leaving!);
        }

        var (first, end) = FindCandidates(seen);
        var hasNew = false;
        for (var i = first; i < end; i++)
        {
            if (_visibleElementViews.ContainsKey(i) || !_layoutData.LayoutElements[i].IsVisible(seen)) continue;
            ShowElement(i);
            hasNew = true;
        }

        // Later entries lie on earlier ones, wherever the list came from.
        for (var i = first; hasNew && i < end; i++)
            if (_visibleElementViews.TryGetValue(i, out var shown)) shown.Node.SiblingIndex = int.MaxValue;
    }

    /// <summary>
    /// The entries between which all that is seen must lie. Cells stand in order along the way that the list scrolls when it is
    /// filled across it; otherwise every entry may be seen.
    /// </summary>
    private (int First, int End) FindCandidates(Rect seen)
    {
        var elements = _layoutData.LayoutElements;
        // Rows filled from left to right follow each other downwards, columns filled from top to
        // bottom sideways. In the other two cases the index jumps back along the list, and a
        // binary search could miss entries.
        var isOrdered = Horizontal == (_layout.LayoutDirection == LayoutDirection.TopToBottom);
        if (!isOrdered) return (0, elements.Count);
        // Negated so that the values grow in the order of the entries: y grows upwards, and a list
        // read from the right runs towards smaller x.
        var (start, end) = !Horizontal ? (-seen.Top, -seen.Bottom) : _readsFromRight ? (-seen.Right, -seen.Left) : (seen.Left, seen.Right);
        return (FindFirst(elements, start, endOfCell: true), FindFirst(elements, end, endOfCell: false));
    }

    /// <summary>The first cell of which the beginning, or the end, lies beyond a place along the list.</summary>
    private int FindFirst(IReadOnlyList<RecyclerLayoutElement<TElement>> elements, float place, bool endOfCell)
    {
        // Halves the range until one index is left; elements.Count means that no cell qualifies.
        // With one column of rows 100 high, counted from 0, and a view from 250 to 550, the first
        // end beyond 250 is that of row 2 and the first start beyond 550 that of row 6, so rows 2
        // to 5 are candidates.
        var (low, high) = (0, elements.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            // Cells are compared, not ElementRect: the cells of a row share their edges, while
            // entries of different size in one row don't.
            var cell = elements[middle].CellRect;
            var (start, end) = !Horizontal ? (-cell.Top, -cell.Bottom) : _readsFromRight ? (-cell.Right, -cell.Left) : (cell.Left, cell.Right);
            if ((endOfCell ? end : start) > place) high = middle;
            else low = middle + 1;
        }

        return low;
    }

    private void ShowElement(int index)
    {
        var element = _layoutData.LayoutElements[index];
        if (_objectPool.TryDequeue(out var view)) view.Node.SetActive(true);
        else view = ViewTemplate.New(Content.Node);
        var box = view.Node.RequireBox();
        // With the pivot at the lower left corner and the anchors on the content's pivot,
        // ElementRect can be used as it is.
        box.Pivot = Vector2.Zero;
        box.AnchorMinimum = box.AnchorMaximum = _layoutData.Anchor;
        box.SizeDelta = element.ElementRect.Size;
        box.AnchoredPosition = element.ElementRect.Minimum;
        _visibleElementViews.Add(index, view);
        InitializeElementView(view, element.Element);
    }

    private void ReturnView(TElementView view)
    {
        DeinitializeElementView(view);
        view.Node.SetActive(false);
        _objectPool.Enqueue(view);
    }

    private void ReturnAllViews()
    {
        foreach (var view in _visibleElementViews.Values) ReturnView(view);
        _visibleElementViews.Clear();
    }

    private int IndexOf(TElement element)
    {
        for (var i = 0; i < Elements?.Count; i++)
            if (EqualityComparer<TElement>.Default.Equals(Elements[i], element)) return i;
        return -1;
    }

    /// <summary>
    /// The index -1 from IndexOf becomes 0, and 12 in a list of 10 becomes 9. An empty list is
    /// refused without a warning.
    /// </summary>
    private bool CanScroll(string context, ref int index)
    {
        if (Elements is null) Log.Warning($"Failed {context}, since this {GetType().Name} is not yet initialized!");
        if (Elements is not { Count: > 0 } elements) return false;
        index = Math.Clamp(index, 0, elements.Count - 1);
        return true;
    }

    /// <summary>
    /// Content 1000 high in a view of 400 hides 600, so an entry 300 below the top gives 300 / 600
    /// = 0.5, and one at 900 is clamped to the far end, 0. The vertical position is 1 at the top,
    /// hence the subtraction.
    /// </summary>
    private Vector2 GetScrollPosition(int index, Vector2 offset, bool offsetWithPadding)
    {
        if (offsetWithPadding) offset += new Vector2(_readsFromRight ? _padding.Right : _padding.Left, _padding.Top);
        var element = _layoutData.LayoutElements[index];
        var place = _layoutData.GetPositionRelativeToContentTopLeft(element);
        if (_readsFromRight) place.X = _layoutData.Size.X - place.X - element.ElementRect.Width;
        place -= offset;
        var hidden = HiddenSize;
        var x = hidden.X > 0f ? Maths.Clamp01(place.X / hidden.X) : 0f;
        return new Vector2(
            _readsFromRight ? 1f - x : x,
            hidden.Y > 0f ? 1f - Maths.Clamp01(place.Y / hidden.Y) : 1f);
    }

    private IEnumerator Scroll(Vector2 from, Vector2 to, float duration, Action? arrived)
    {
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            ScrollToNormalizedPosition(Vector2.Lerp(from, to, time / duration));
            yield return null;
        }

        // The loop ends before time / duration reaches 1, so the exact target is set here; with a
        // duration of 0 this is the only step.
        ScrollToNormalizedPosition(to);
        arrived?.Invoke();
    }
}
